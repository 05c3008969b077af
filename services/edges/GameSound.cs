namespace Tessarine.Services;

/// <summary>A switch of a settings row: what it is called, and where its answer lies.</summary>
public sealed record GameSwitch(string Text, Hue Hue, Sign Sign, Func<bool> IsOn, Action<bool> Turn)
{
    /// <summary>For a game that has a player of its own in place of <see cref="GameSound"/>: its music and its sound, on top of the hub's.</summary>
    public static GameSwitch[] Pair(Func<bool> music, Action<bool> turnMusic, Func<bool> sound, Action<bool> turnSound) =>
    [
        new("Music", Pal.Grape, Kit.Note, () => music() && !StaticsForEvents.isMusicOnOff, on => { if (on) StaticsForEvents.isMusicOnOff = false; Turned(turnMusic, on); }),
        new("Sound", Pal.Tangerine, Kit.Speaker, () => sound() && !StaticsForEvents.isSoundOnOff, on => { if (on) StaticsForEvents.isSoundOnOff = false; Turned(turnSound, on); }),
    ];

    static void Turned(Action<bool> turn, bool on)
    {
        HouseSwitches.Apply(Session.Current);
        turn(on);
    }
}

/// <summary>
/// A game's music and its own switches. Effects need no player: <c>Session.Play(clip)</c>, or an <see cref="AudioSource"/> for
/// what lasts. The game's switches work on top of the hub's: a sound is heard when both say so. They show what is heard, so
/// one that is turned on turns the hub's on, too.
/// </summary>
public sealed class GameSound : Component
{
    AudioSource? source;
    Section store = null!;
    string? musicKey, soundKey;
    bool mutes;

    /// <summary>Heard from now on; the same clip runs on from scene to scene.</summary>
    public Clip? Music
    {
        get => source?.Clip;
        set { if (source == null || source.Clip == value) return; source.Clip = value; if (value == null) source.Stop(); else source.Play(); }
    }
    public float Volume { get => source?.Volume ?? 1; set { if (source != null) source.Volume = value; } }

    /// <param name="musicKey">The game's own switch (1 is on); without a key the panel turns the hub's.</param>
    /// <param name="section">Where the switches lie; nothing is the game's own section.</param>
    /// <param name="mutes">The sound key says 1 for silence.</param>
    public static GameSound Add(Scene scene, Clip? music = null, string? musicKey = null, string? soundKey = null, string? section = null, float volume = 1, bool mutes = false) =>
        scene.Stage.Add("game sound", o => o.Add<AudioSource>(a => (a.Bus, a.Loop, a.Clip, a.Volume, a.PlayOnEnable) = (Bus.Music, true, music, volume, true)))
            .Add<GameSound>(s => (s.musicKey, s.soundKey, s.mutes, s.store) = (musicKey, soundKey, mutes, section == null ? scene.Session.Progress : scene.Session.Store.Section(section)));

    protected override void OnCreated() { source = Get<AudioSource>(); Apply(); }
    protected override void OnDestroyed() => HouseSwitches.Apply(Session);

    public bool MusicOn
    {
        get => !StaticsForEvents.isMusicOnOff && (musicKey == null || store.GetInt(musicKey, 1) != 0);
        set { if (value || musicKey == null) StaticsForEvents.isMusicOnOff = !value; if (musicKey != null) store.Set(musicKey, value ? 1 : 0); Apply(); }
    }
    public bool SoundOn
    {
        get => !StaticsForEvents.isSoundOnOff && (soundKey == null || store.GetInt(soundKey, mutes ? 0 : 1) != 0 != mutes);
        set { if (value || soundKey == null) StaticsForEvents.isSoundOnOff = !value; if (soundKey != null) store.Set(soundKey, value != mutes ? 1 : 0); Apply(); }
    }

    /// <summary>The two rows that every pause panel has.</summary>
    public GameSwitch[] Switches =>
    [
        new("Music", Pal.Grape, Kit.Note, () => MusicOn, on => MusicOn = on),
        new("Sound", Pal.Tangerine, Kit.Speaker, () => SoundOn, on => SoundOn = on),
    ];

    void Apply()
    {
        HouseSwitches.Apply(Session);
        Session.Mixer[Bus.Music].Muted |= !MusicOn;
        Session.Mixer[Bus.Effects].Muted |= !SoundOn;
    }
}
