namespace Tessarine.Common;

/// <summary>
/// What several games build their sound on: a music and an effects source, silent when the game's own
/// switches "Music" and "Sound" say so. Any source may be missing.
/// </summary>
public class ZOZAudioManager : Component
{
    public AudioSource? musicSource, soundSource, lvlStart;

    protected override void OnStart() => CheckPreferences();

    public virtual void CheckPreferences()
    {
        if (musicSource != null) musicSource.Mute = Session.Progress.GetInt("Music", 1) == 0;
        if (soundSource != null) soundSource.Mute = Session.Progress.GetInt("Sound", 1) == 0;
    }

    public virtual void PlayMusicClip(bool loop, bool isInterrupt = false)
    {
        if (musicSource == null) return;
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
