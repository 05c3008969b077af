namespace Tessarine.Games;

/// <summary>
/// The calls by which several games name their sounds. Music, switches and loudness are those of the scene's
/// <see cref="GameSound"/>. Any source may be missing.
/// </summary>
public class ZOZAudioManager : Component
{
    public AudioSource? musicSource, soundSource, lvlStart;

    /// <summary>A game's sounds with its music, under the game's own switches "Music" and "Sound".</summary>
    public static T Add<T>(Scene scene, Clip music, float volume = 1) where T : ZOZAudioManager, new()
    {
        var house = GameSound.Add(scene, music, "Music", "Sound", volume: volume);
        var o = house.Object.Add("sounds");
        return o.Add<T>(a => (a.musicSource, a.soundSource) = (house.Get<AudioSource>(), o.Add<AudioSource>()));
    }

    protected override void OnStart() => CheckPreferences();

    public virtual void CheckPreferences() => Scene.Find<GameSound>()?.Apply();

    /// <summary>Music that plays already runs on.</summary>
    public virtual void PlayMusicClip(bool loop, bool isInterrupt = false)
    {
        if (musicSource is not { IsPlaying: false }) return;
        musicSource.Loop = loop;
        musicSource.Play();
    }

    public virtual void PlaySoundClip(Clip? audioClip, bool loop = false, bool isInterrupt = false) =>
        Play(soundSource, audioClip, loop, isInterrupt);

    /// <summary>An interrupt changes what comes next, but lets the running clip end.</summary>
    public virtual void PlayStartLevelClip(Clip? audioClip, bool loop = false, bool isInterrupt = false)
    {
        if (lvlStart == null || audioClip == null || lvlStart.IsPlaying && !isInterrupt) return;
        (lvlStart.Clip, lvlStart.Loop) = (audioClip, loop);
        if (!lvlStart.IsPlaying) lvlStart.Play();
    }

    public virtual void PlayOneShotSoundClip(Clip? audioClip) { if (audioClip != null) soundSource?.PlayOneShot(audioClip); }

    /// <summary>A short piece of music that belongs to what happens, so it is heard with the effects.</summary>
    public virtual void PlayOneShotMusicClip(Clip? audioClip)
    {
        if (audioClip != null && musicSource is { Mute: false }) Session.Mixer.Play(audioClip, Bus.Effects, musicSource.Volume);
    }

    public void StopMusic() => musicSource?.Object.SetActive(false);
    public void StopSound() => soundSource?.Stop();

    static void Play(AudioSource? source, Clip? clip, bool loop, bool isInterrupt)
    {
        if (source == null || clip == null || source.IsPlaying && !isInterrupt) return;
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
    }
}
