/*
 * Plays music and effects through two lists of audio sources, each held by its own child object.
 * OnStart makes the objects and fills the lists; the clip methods then take the first idle source
 * or add another, so they must not run before it. Nothing here removes a source, so a list stays
 * as large as its busiest moment.
 */
using Tessarine.Services;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>Two pools of sources that grow when all are busy, so that no clip ends for another. No scene has it: the mixer does the same.</summary>
public class ZOZAudioEngine : Component
{
    public List<AudioSource> musicSources { get; } = [];
    public List<AudioSource> soundSources { get; } = [];
    public SceneObject musicObject { get; private set; } = null!;
    public SceneObject soundObject { get; private set; } = null!;
    /// <summary>
    /// Read once in OnStart. With 0 the list starts empty and grows at the first looping or plain
    /// clip, but one-shots stay silent until then.
    /// </summary>
    public int defaultMusicPoolSize = 2, defaultSoundPoolSize = 2;

    protected override void OnStart()
    {
        (musicObject, soundObject) = (Object.Add("Music"), Object.Add("Sound"));
        for (int i = 0; i < defaultMusicPoolSize; i++) GenerateMusicSource(musicObject);
        for (int i = 0; i < defaultSoundPoolSize; i++) GenerateSoundSource(soundObject);
        CheckPreferences();
    }

    /// <summary>
    /// An override must also add its source to the list, or it will be neither reused nor stopped.
    /// </summary>
    public virtual AudioSource GenerateMusicSource(SceneObject holder) => Made(musicSources, holder, Bus.Music);
    public virtual AudioSource GenerateSoundSource(SceneObject holder) => Made(soundSources, holder, Bus.Effects);

    static AudioSource Made(List<AudioSource> pool, SceneObject holder, Bus bus)
    {
        pool.Add(holder.Add<AudioSource>(a => a.Bus = bus));
        return pool[^1];
    }

    public virtual void CheckPreferences() => Scene.Find<GameSound>()?.Apply();

    /// <summary>
    /// A null clip is ignored. With two sources both busy, a third is made and kept.
    /// </summary>
    public virtual void PlayMusicClip(Clip? clip, bool loop) { if (clip != null) Play(Idle(musicSources) ?? GenerateMusicSource(musicObject), clip, loop); }
    public virtual void PlaySoundClip(Clip? clip, bool loop) { if (clip != null) Play(Idle(soundSources) ?? GenerateSoundSource(soundObject), clip, loop); }
    /// <summary>
    /// Goes to the first source, busy or not, and does nothing while the list is empty.
    /// </summary>
    public virtual void PlayOneShotSoundClip(Clip clip) => soundSources.FirstOrDefault()?.PlayOneShot(clip);
    public virtual void PlayOneShotMusicClip(Clip clip) => musicSources.FirstOrDefault()?.PlayOneShot(clip);

    static AudioSource? Idle(List<AudioSource> pool) => pool.Find(s => !s.IsPlaying);
    static void Play(AudioSource source, Clip clip, bool loop)
    {
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
    }

    /// <summary>All sources, or those that play this clip.</summary>
    public void StopMusic(Clip? clip = null) => Stop(musicSources, clip);
    public void StopSound(Clip? clip = null) => Stop(soundSources, clip);
    /// <summary>
    /// Without a clip each source is stopped; with one, each source playing it, not just the first.
    /// </summary>
    static void Stop(List<AudioSource> pool, Clip? clip) { foreach (var s in pool) if (clip == null || s.IsPlaying && s.Clip == clip) s.Stop(); }
}
