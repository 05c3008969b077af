namespace Tessarine.Services;

/// <summary>A row of a pause panel: sign and name, and at the right what the player turns.</summary>
public abstract record PanelRow(string Text, Hue Hue, Sign Sign)
{
    public abstract void Lay(SceneObject panel, float y);
}

/// <summary>A switch, and where its answer lies.</summary>
public sealed record GameSwitch(string Text, Hue Hue, Sign Sign, Func<bool> IsOn, Action<bool> Turn) : PanelRow(Text, Hue, Sign)
{
    /// <summary>For a game that buzzes; the pause panel shows it only where something can.</summary>
    public static GameSwitch Vibration(Func<bool> isOn, Action<bool> turn) => new("Vibration", Pal.Guava, Kit.Buzz, isOn, turn) { Buzzes = true };
    public bool Buzzes { get; private init; }

    public override void Lay(SceneObject panel, float y) => panel.SwitchRow(y, Text, Hue, Sign, IsOn(), Turn);
}

/// <summary>A slider from 0 to 1.</summary>
public sealed record GameSlider(string Text, Hue Hue, Sign Sign, Func<float> Value, Action<float> Changed) : PanelRow(Text, Hue, Sign)
{
    public override void Lay(SceneObject panel, float y) => panel.SliderRow(y, Text, Hue, Sign, Value(), Changed);
}

/// <summary>
/// A game's music, its own switches and its own loudness. Effects need no player: <c>Session.Play(clip)</c>, or an
/// <see cref="AudioSource"/> for what lasts. The game's switches work on top of the hub's: a sound is heard when both say
/// so. They show what is heard, so one that is turned on turns the hub's on, too.
/// </summary>
public sealed class GameSound : Component
{
    AudioSource source = null!;
    Section store = null!;
    string? musicKey, soundKey, musicLevelKey, soundLevelKey;
    float volume = 1;
    bool mutes;

    /// <summary>Heard from now on; the same clip runs on from scene to scene.</summary>
    public Clip? Music
    {
        get => source.Clip;
        set { if (source.Clip == value && source.IsPlaying) return; source.Clip = value; if (value == null) source.Stop(); else source.Play(); }
    }
    /// <summary>The player has turned a switch: true is on.</summary>
    public event Action<Bus, bool>? Switched;
    /// <summary>How loud the game wants its music, before the player's own level.</summary>
    public float Volume { get => volume; set { volume = value; Apply(); } }

    /// <param name="musicKey">The game's own switch (1 is on); without a key the panel turns the hub's.</param>
    /// <param name="section">Where the switches lie; nothing is the game's own section.</param>
    /// <param name="mutes">The sound key says 1 for silence.</param>
    /// <param name="levels">Keys of the loudness that the player sets with sliders; one key may hold both.</param>
    public static GameSound Add(Scene scene, Clip? music = null, string? musicKey = null, string? soundKey = null, string? section = null,
        float volume = 1, bool mutes = false, (string Music, string Sound)? levels = null) =>
            scene.Stage.Add("game sound", o => o.Add<AudioSource>(a => (a.Bus, a.Loop, a.Clip, a.PlayOnEnable) = (Bus.Music, true, music, true)))
                .Add<GameSound>(s =>
                {
                    (s.musicKey, s.soundKey, s.mutes, s.volume) = (musicKey, soundKey, mutes, volume);
                    (s.musicLevelKey, s.soundLevelKey) = (levels?.Music, levels?.Sound);
                    s.store = section == null ? scene.Session.Progress : scene.Session.Store.Section(section);
                });

    protected override void OnCreated() { source = Get<AudioSource>()!; Apply(); }
    protected override void OnDestroyed()
    {
        HouseSwitches.Apply(Session);
        Session.Mixer[Bus.Effects].Volume = 1;
    }

    public bool MusicOn
    {
        get => !StaticsForEvents.isMusicOnOff && IsOn(Bus.Music);
        set { if (value || !HasOwn(musicKey)) StaticsForEvents.isMusicOnOff = !value; Turn(Bus.Music, value); }
    }
    public bool SoundOn
    {
        get => !StaticsForEvents.isSoundOnOff && IsOn(Bus.Effects);
        set { if (value || !HasOwn(soundKey)) StaticsForEvents.isSoundOnOff = !value; Turn(Bus.Effects, value); }
    }

    (Func<Bus, bool> IsOn, Action<Bus, bool> Turn)? kept;

    /// <summary>For a game that keeps its two switches in a way of its own, in place of the keys.</summary>
    public void KeepSwitches(Func<Bus, bool> isOn, Action<Bus, bool> turn)
    {
        if (kept != null) return;
        kept = (isOn, turn);
        Apply();
    }

    bool HasOwn(string? key) => kept != null || key != null;

    bool IsOn(Bus bus) => kept?.IsOn(bus) ??
        (bus == Bus.Music ? musicKey == null || store.GetInt(musicKey, 1) != 0 : soundKey == null || store.GetInt(soundKey, mutes ? 0 : 1) != 0 != mutes);

    void Turn(Bus bus, bool on)
    {
        if (kept is { } own) own.Turn(bus, on);
        else if (bus == Bus.Music && musicKey != null) store.Set(musicKey, on ? 1 : 0);
        else if (bus == Bus.Effects && soundKey != null) store.Set(soundKey, on != mutes ? 1 : 0);
        Apply();
        Switched?.Invoke(bus, on);
    }

    /// <summary>The player's own loudness, 0 to 1; full where the game keeps none.</summary>
    public float MusicLevel { get => Level(musicLevelKey); set => SetLevel(musicLevelKey, value); }
    public float SoundLevel { get => Level(soundLevelKey); set => SetLevel(soundLevelKey, value); }

    float Level(string? key) => key != null && store.GetFloat(key, 1) is >= 0 and <= 1 and var level ? level : 1;
    void SetLevel(string? key, float level)
    {
        if (key != null) store.Set(key, Math.Clamp(level, 0, 1));
        Apply();
    }

    /// <summary>The rows that the pause panel begins with: switches for music and sound, or sliders where the game has only these.</summary>
    public PanelRow[] Rows =>
    [
        .. musicLevelKey == null || musicKey != null ? (PanelRow[])
        [
            new GameSwitch("Music", Pal.Grape, Kit.Note, () => MusicOn, on => MusicOn = on),
            new GameSwitch("Sound", Pal.Tangerine, Kit.Speaker, () => SoundOn, on => SoundOn = on),
        ] : [],
        .. musicLevelKey == null ? (PanelRow[])[] : musicLevelKey == soundLevelKey ? [new GameSlider("Volume", Pal.Lagoon, Kit.Speaker, () => MusicLevel, v => MusicLevel = v)] :
        [
            new GameSlider("Music", Pal.Grape, Kit.Note, () => MusicOn ? MusicLevel : 0, v => { MusicLevel = v; if (v > 0 && !MusicOn) MusicOn = true; }),
            new GameSlider("Sound", Pal.Tangerine, Kit.Speaker, () => SoundOn ? SoundLevel : 0, v => { SoundLevel = v; if (v > 0 && !SoundOn) SoundOn = true; }),
        ],
    ];

    /// <summary>Lets the switches hold for both buses and for every source of the scene.</summary>
    public void Apply()
    {
        HouseSwitches.Apply(Session);
        Session.Mixer[Bus.Music].Muted |= !MusicOn;
        Session.Mixer[Bus.Effects].Muted |= !SoundOn;
        Session.Mixer[Bus.Effects].Volume = SoundLevel;
        source.Volume = volume * MusicLevel;
        foreach (var s in Scene.All<AudioSource>()) s.Mute = s.Bus == Bus.Music ? !MusicOn : !SoundOn;
    }
}
