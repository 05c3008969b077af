namespace Tessarine.Games.Sorting.Rings;

/// <summary>
/// The game's effects: copies of one that sound together grow quieter, and the eighth is left out. Music, switches and
/// volume are those of the scene's <see cref="GameSound"/>, under the game's own keys.
/// </summary>
public sealed class SoundController : Component
{
    public enum PlayingState { Playing, Paused, Stopped }

    const string MUTE_PREF_KEY = "MutePreference", MUSIC_PREF_KEY = "MusicPreference", VolumeKey = "Sound";
    /// <summary>Share of a clip's length after which it no longer counts as sounding.</summary>
    const float Counts = .7f;

    readonly Dictionary<Clip, int> simultaneousPlayCount = [];
    GameSound house = null!;
    AudioSource mainBg = null!;

    public static SoundController? Instance => Session.Current.Scene.Find<SoundController>();

    public int maxSimultaneousSounds = 7;
    public PlayingState musicState { get; private set; } = PlayingState.Stopped;
    public event Action<bool>? MuteStatusChanged, MusicStatusChanged;

    public bool IsMuted() => Session.Progress.GetInt(MUTE_PREF_KEY) == 1;
    public bool IsMusicOff() => Session.Progress.GetInt(MUSIC_PREF_KEY, 1) == 0;
    public float Volume { get => house.SoundLevel; set => house.SoundLevel = value; }

    protected override void OnCreated()
    {
        house = GameSound.Add(Scene, null, MUSIC_PREF_KEY, MUTE_PREF_KEY, mutes: true, levels: (VolumeKey, VolumeKey));
        house.Switched += Switched;
        mainBg = house.Get<AudioSource>()!;
        PlayMusic(Tunes.Sorting);
    }

    void Switched(Bus bus, bool on)
    {
        if (bus == Bus.Effects) { MuteStatusChanged?.Invoke(!on); return; }
        if (on) ResumeMusic(); else PauseMusic();
        MusicStatusChanged?.Invoke(on);
    }

    public void PlaySound(Clip clip, bool autoScaleVolume = true, float maxVolumeScale = 1)
    {
        int playing = simultaneousPlayCount.GetValueOrDefault(clip);
        if (playing >= maxSimultaneousSounds) return;
        simultaneousPlayCount[clip] = playing + 1;
        Session.Play(clip, autoScaleVolume ? maxVolumeScale / (playing + 1) : maxVolumeScale);
        Call(() => simultaneousPlayCount[clip]--, clip.Seconds * Counts);
    }

    public void PlayMusic(Clip music, bool loop = true)
    {
        mainBg.Loop = loop;
        house.Music = music;
        mainBg.Resume();
        musicState = PlayingState.Playing;
    }

    public void PauseMusic()
    {
        if (musicState != PlayingState.Playing) return;
        mainBg.Pause();
        musicState = PlayingState.Paused;
    }

    public void ResumeMusic()
    {
        if (musicState != PlayingState.Paused) return;
        mainBg.Resume();
        musicState = PlayingState.Playing;
    }

    public void StopMusic() { house.Music = null; musicState = PlayingState.Stopped; }

    public void ToggleMute() => house.SoundOn = IsMuted();

    /// <summary>Does nothing while the hub has music off: there would be nothing to hear.</summary>
    public void ToggleMusic() { if (!StaticsForEvents.isMusicOnOff) house.MusicOn = IsMusicOff(); }
}
