namespace Tessarine.Services;

/// <summary>A switch of a settings row: what it is called, and where its answer lies.</summary>
public sealed record GameSwitch(string Text, Hue Hue, Sign Sign, Func<bool> IsOn, Action<bool> Turn);

/// <summary>
/// A game's music and its own switches. Effects need no player: <c>Session.Play(clip)</c>, or an <see cref="AudioSource"/> for
/// what lasts. The game's switches work on top of the hub's: a sound is heard when both say so.
/// </summary>
public sealed class GameSound : Component
{
    AudioSource? source;
    Section store = null!;
    string? musicKey, soundKey;

    /// <summary>Heard from now on; the same clip runs on from scene to scene.</summary>
    public Clip? Music
    {
        get => source?.Clip;
        set { if (source == null || source.Clip == value) return; source.Clip = value; if (value == null) source.Stop(); else source.Play(); }
    }
    public float Volume { get => source?.Volume ?? 1; set { if (source != null) source.Volume = value; } }

    /// <param name="musicKey">The game's own switch (1 is on); without a key the panel turns the hub's.</param>
    /// <param name="section">Where the switches lie; nothing is the game's own section.</param>
    public static GameSound Add(Scene scene, Clip? music = null, string? musicKey = null, string? soundKey = null, string? section = null, float volume = 1) =>
        scene.Stage.Add("game sound", o => o.Add<AudioSource>(a => (a.Bus, a.Loop, a.Clip, a.Volume, a.PlayOnEnable) = (Bus.Music, true, music, volume, true)))
            .Add<GameSound>(s => (s.musicKey, s.soundKey, s.store) = (musicKey, soundKey, section == null ? scene.Session.Progress : scene.Session.Store.Section(section)));

    protected override void OnCreated() { source = Get<AudioSource>(); Apply(); }
    protected override void OnDestroyed() => HouseSwitches.Apply(Session);

    public bool MusicOn
    {
        get => musicKey == null ? !StaticsForEvents.isMusicOnOff : store.GetInt(musicKey, 1) != 0;
        set { if (musicKey == null) StaticsForEvents.isMusicOnOff = !value; else store.Set(musicKey, value ? 1 : 0); Apply(); }
    }
    public bool SoundOn
    {
        get => soundKey == null ? !StaticsForEvents.isSoundOnOff : store.GetInt(soundKey, 1) != 0;
        set { if (soundKey == null) StaticsForEvents.isSoundOnOff = !value; else store.Set(soundKey, value ? 1 : 0); Apply(); }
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
