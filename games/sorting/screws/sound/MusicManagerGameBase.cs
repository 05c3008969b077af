namespace Tessarine.Games.Sorting.Screws;

public enum NameMusic { None, Fly, FlyOut, Idle, Beep }

/// <summary>A named sound that is not heard again before its time is up.</summary>
public sealed class MusicData
{
    public NameMusic name;
    /// <summary>Seconds between two plays, and what is left of them.</summary>
    public float spaceDelayTime, timmer;
    public bool isActiving;
    public Clip? audioClip;
}

/// <summary>The game's sounds: music, effects and clicks, each from one source, under the switches of the scene's <see cref="GameSound"/>.</summary>
public sealed class MusicManagerGameBase : Component
{
    public enum SourceAudio { Music, Effect, UI }
    const float MusicLevel = .7f;

    public readonly Dictionary<NameMusic, MusicData> clips = new[]
    {
        Named(NameMusic.Fly, ScrewSounds.Glide, .1f), Named(NameMusic.FlyOut, ScrewSounds.Out, .2f),
        Named(NameMusic.Idle, ScrewSounds.Locked, 1), Named(NameMusic.Beep, ScrewSounds.Tick, .3f),
    }.ToDictionary(d => d.name);
    static MusicData Named(NameMusic name, Clip clip, float apart) => new() { name = name, audioClip = clip, spaceDelayTime = apart };
    public AudioSource effectSource = null!, musicSource = null!, soundUISource = null!;
    public float lowPitchRange = .95f, highPitchRange = 1.05f, delayTime = .5f;
    public Clip winMusic = Sounds.Win, confetti_sfx = Sounds.Confetti, failMusic = Sounds.Lose, BGMusic = Tunes.Sorting,
        clickSound = Sounds.Tap, scewIn = ScrewSounds.In, scewOut = ScrewSounds.Out;
    public Clip? _currentMusic;
    GameSound house = null!;

    protected override void OnCreated()
    {
        house = Scene.Find<GameSound>() ?? GameSound.Add(Scene, null, UseProfile.MusicKey, UseProfile.SoundKey, nameof(GameName.NutGame), MusicLevel);
        musicSource = house.Get<AudioSource>()!;
        effectSource = Object.Add<AudioSource>();
        soundUISource = Object.Add<AudioSource>();
    }

    /// <summary>Another manager in the scene goes on with the house's player.</summary>
    protected override void OnDestroyed() { if (Scene.Find<MusicManagerGameBase>() == null) house.Object.Destroy(); }

    public static float MusicVolume => UseProfile.OnMusic ? 1 : 0;
    public static float SoundVolume => UseProfile.OnSound ? 1 : 0;
    public float MasterVolume => Session.Progress.GetFloat("MASTER_KEY");

    public void Init()
    {
        house.Apply();
        PlayBGMusic();
    }

    /// <summary>It runs on unheard while a switch is off, so that switching it on brings it back.</summary>
    public void PlayBGMusic() => house.Music = BGMusic;

    /// <summary>Restarts the source with the clip: whatever it played is cut.</summary>
    public void PlaySingle(Clip? clip, SourceAudio source)
    {
        if (clip == null || (source == SourceAudio.Music ? MusicVolume : SoundVolume) == 0) return;
        Start(source switch { SourceAudio.Music => musicSource, SourceAudio.UI => soundUISource, _ => effectSource }, clip);
    }

    /// <summary>Over whatever plays. Clicks don't come this way.</summary>
    public void PlayOneShot(Clip? clip, SourceAudio source)
    {
        if (clip == null) return;
        if (source == SourceAudio.Effect && SoundVolume != 0) effectSource.PlayOneShot(clip);
        else if (source == SourceAudio.Music && MusicVolume != 0) musicSource.PlayOneShot(clip);
    }

    /// <summary>For what is silent by itself: a button taps as it sinks, and twice would stutter.</summary>
    public void PlayClickSound() => PlaySingle(clickSound, SourceAudio.UI);
    public void PlayWinSound() => PlaySingle(winMusic, SourceAudio.Effect);
    public void PlayFailSound() => PlaySingle(failMusic, SourceAudio.Effect);
    public void PlayConfetti() => PlayOneShot(confetti_sfx, SourceAudio.Effect);
    /// <summary>These two ask no switch: only the source's volume silences them.</summary>
    public void PlayScrewInSound(float share = 1) => effectSource.PlayOneShot(scewIn, share);
    public void PlayScrewOutSound() => effectSource.PlayOneShot(scewOut);
    /// <summary>Goes by the music switch, though it is an effect.</summary>
    public void PlaySound(Clip? clip) { if (UseProfile.OnMusic) PlaySingle(clip, SourceAudio.Effect); }

    // ------------------------------------------------------------------ music

    public void PlayMusic(Clip? clip)
    {
        if (clip == null || clip == _currentMusic) return;
        house.Volume = 1;
        Change(clip);
    }

    public void RandomizeMusic(params Clip[] choice)
    {
        if (choice.Length > 0 && choice[Session.Looks.Next(choice.Length)] is var clip && clip != _currentMusic) Change(clip);
    }

    void Change(Clip clip)
    {
        _currentMusic = clip;
        musicSource.Stop();
        musicSource.Clip = clip;
        CancelCalls(musicSource.Play);
        Call(musicSource.Play, delayTime);
    }

    public void PauseBGMusic() => musicSource.Pause();
    public void ResumeBGMusic() => musicSource.Resume();
    public void PauseMusic() => musicSource.Pause();
    public void UnPauseMusic() => musicSource.Resume();
    public void StopMusic() => musicSource.Stop();
    public bool IsMusicPlaying => musicSource is { IsPlaying: true, Mute: false };
    public void SetMusicVolume(float v) => house.Volume = v;
    public void SetSoundVolume(float v) => effectSource.Volume = v;
    public void SetMasterVolume(float v) { }
    public void PlayInGameSound() { }

    // ------------------------------------------------------------------ named and varied sounds

    public void RandomizeSfx(params Clip[] choice)
    {
        if (choice.Length == 0) return;
        effectSource.Pitch = lowPitchRange + (highPitchRange - lowPitchRange) * Session.Looks.NextSingle();
        Start(effectSource, choice[Session.Looks.Next(choice.Length)]);
    }

    public void PlayOneShot(NameMusic name) { if (Ready(name) is { } d) Start(effectSource, d.audioClip); }
    public void PlayOneShot(NameMusic name, Clip clip) { if (Ready(name) != null) Start(effectSource, clip); }
    public void PlayOneShot(NameMusic name, Clip clip, AudioSource source)
    {
        if (Ready(name) == null) return;
        source.Volume = 1;
        Start(source, clip);
    }

    public void PlayOneShot(Clip clip, AudioSource source, float volume)
    {
        if (SoundVolume == 0) return;
        source.Volume = volume;
        Start(source, clip);
    }

    MusicData? Ready(NameMusic name)
    {
        if (SoundVolume == 0 || !clips.TryGetValue(name, out var d) || d.timmer > 0) return null;
        (d.timmer, d.isActiving) = (d.spaceDelayTime, true);
        return d;
    }

    protected override void OnStep()
    {
        foreach (var d in clips.Values)
            if (d.isActiving && (d.timmer -= Time.Delta) < 0) (d.timmer, d.isActiving) = (0, false);
    }

    static void Start(AudioSource source, Clip? clip)
    {
        source.Clip = clip;
        source.Play();
    }
}
