namespace Tessarine.Games.Tiles;

/// <summary>A music and a sound source, under the switches of the scene's <see cref="GameSound"/>. Either may be missing.</summary>
public class AudioManager : Component
{
    public AudioSource? musicSource, soundSource;

    /// <summary>Beside the switches and the music of the house.</summary>
    protected static T Add<T>(Scene scene) where T : AudioManager, new()
    {
        var sound = GameSound.Add(scene, Tunes.Tiles, "Music", "Sound");
        return sound.Object.Add<T>(a => a.soundSource = sound.Object.Add("sounds").Add<AudioSource>());
    }

    protected override void OnStart() => CheckPreferences();

    public virtual void CheckPreferences() => Scene.Find<GameSound>()?.Apply();

    public virtual void PlayMusicClip(Clip? audioClip, bool loop, bool isInterrupt)
    {
        if (musicSource == null || audioClip == null || musicSource.IsPlaying && !isInterrupt) return;
        (musicSource.Loop, musicSource.Clip) = (loop, audioClip);
        musicSource.Play();
    }

    /// <summary>Takes the place of whatever the source was playing.</summary>
    public virtual void PlaySoundClip(Clip? audioClip, bool loop = false, bool isInterrupt = true, float pitch = 1)
    {
        if (soundSource == null || audioClip == null || soundSource.IsPlaying && !isInterrupt) return;
        (soundSource.Clip, soundSource.Loop, soundSource.Pitch) = (audioClip, loop, pitch);
        soundSource.Play();
    }

    /// <summary>Over whatever the source is playing.</summary>
    public virtual void PlayOneShotSoundClip(Clip? audioClip) { if (audioClip != null) soundSource?.PlayOneShot(audioClip); }
    public virtual void PlayOneShotMusicClip(Clip? audioClip) { if (audioClip != null) musicSource?.PlayOneShot(audioClip); }

    public void StopMusic() => musicSource?.Stop();
    public void StopSound() => soundSource?.Stop();
}
