using Tessarine.Services;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>
/// The game's own sound: its switches and its volume work on top of the hub's.
/// Copies of one effect that sound together grow quieter, and the eighth is left out.
/// </summary>
public sealed class SoundController : Component
{
    public enum PlayingState { Playing, Paused, Stopped }

    const string MUTE_PREF_KEY = "MutePreference", MUSIC_PREF_KEY = "MusicPreference", VolumeKey = "Sound";
    /// <summary>Share of a clip's length after which it no longer counts as sounding.</summary>
    const float Counts = .7f;

    readonly Dictionary<Clip, int> simultaneousPlayCount = [];
    AudioSource audioSource = null!, mainBg = null!;

    public static SoundController? Instance => Session.Current.Scene.Find<SoundController>();

    public int maxSimultaneousSounds = 7;
    public PlayingState musicState { get; private set; } = PlayingState.Stopped;
    public event Action<bool>? MuteStatusChanged, MusicStatusChanged;

    public bool IsMuted() => Session.Progress.GetInt(MUTE_PREF_KEY) == 1;
    public bool IsMusicOff() => Session.Progress.GetInt(MUSIC_PREF_KEY, 1) == 0;

    public float Volume
    {
        get => Math.Clamp(Session.Progress.GetFloat(VolumeKey, 1), 0, 1);
        set { Session.Progress.Set(VolumeKey, value); audioSource.Volume = mainBg.Volume = value; }
    }

    protected override void OnCreated()
    {
        audioSource = Object.Add<AudioSource>(a => (a.Volume, a.Mute) = (Volume, IsMuted()));
        mainBg = Object.Add("music").Add<AudioSource>(a => (a.Bus, a.Loop, a.Volume) = (Bus.Music, true, Volume));
        PlayMusic(Tunes.Sorting);
    }

    public void PlaySound(Clip clip, bool autoScaleVolume = true, float maxVolumeScale = 1)
    {
        int playing = simultaneousPlayCount.GetValueOrDefault(clip);
        if (playing >= maxSimultaneousSounds) return;
        simultaneousPlayCount[clip] = playing + 1;
        audioSource.PlayOneShot(clip, autoScaleVolume ? maxVolumeScale / (playing + 1) : maxVolumeScale);
        Call(() => simultaneousPlayCount[clip]--, clip.Seconds * Counts);
    }

    public void PlayMusic(Clip music, bool loop = true)
    {
        (mainBg.Clip, mainBg.Loop) = (music, loop);
        if (IsMusicOff()) return;
        mainBg.Play();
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

    public void StopMusic() { mainBg.Stop(); musicState = PlayingState.Stopped; }

    public void ToggleMute()
    {
        bool muted = !IsMuted();
        Session.Progress.Set(MUTE_PREF_KEY, muted ? 1 : 0);
        audioSource.Mute = muted;
        MuteStatusChanged?.Invoke(muted);
    }

    /// <summary>Does nothing while the hub has music off: there would be nothing to hear.</summary>
    public void ToggleMusic()
    {
        if (StaticsForEvents.isMusicOnOff) return;
        bool on = IsMusicOff();
        Session.Progress.Set(MUSIC_PREF_KEY, on ? 1 : 0);
        if (!on) PauseMusic();
        else if (musicState == PlayingState.Paused) ResumeMusic();
        else if (mainBg.Clip is { } clip) PlayMusic(clip, mainBg.Loop);
        MusicStatusChanged?.Invoke(on);
    }
}
