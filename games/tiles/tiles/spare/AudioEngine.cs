/*
 * Keeps one pool of sources for music and one for sounds, so that several clips can run at once.
 * PlayMusicClip and PlaySoundClip both end in Play, where the Interruption value decides what
 * happens to sources already playing before an idle one is taken or the pool grows. OnCreated
 * fills both pools, and the one-shot methods rely on that.
 */
using Tessarine.Services;

namespace Tessarine.Games.Tiles;

/// <summary>What a play does to sources that play the same clip already.</summary>
public enum Interruption { None, Self, ReturnIfPlaying, All }

public readonly record struct PlayProperties(bool loop, float volume, float pitch, Interruption interruption);

/// <summary>Plays each clip on the first source that is free, and makes another one when all are busy.</summary>
public sealed class AudioEngine : Component
{
    public const int defaultMusicPoolSize = 2, defaultSoundPoolSize = 2;
    /// <summary>
    /// These stand in when the caller passes no properties. Under Interruption.None a clip that is
    /// already playing starts a second time, on another source.
    /// </summary>
    static readonly PlayProperties musicProperties = new(true, 1, 1, Interruption.None), soundProperties = new(false, 1, 1, Interruption.None);

    SceneObject musicObject = null!, soundObject = null!;

    public List<AudioSource> musicSources { get; } = [];
    public List<AudioSource> soundSources { get; } = [];

    protected override void OnCreated()
    {
        (musicObject, soundObject) = (Object.Add("Music"), Object.Add("Sound"));
        for (int i = 0; i < defaultMusicPoolSize; i++) GenerateMusicSource();
        for (int i = 0; i < defaultSoundPoolSize; i++) GenerateSoundSource();
        CheckPreferences();
    }

    public void CheckPreferences() => Scene.Find<GameSound>()?.Apply();

    void GenerateMusicSource() => musicSources.Add(musicObject.Add<AudioSource>(s => s.Bus = Bus.Music));
    void GenerateSoundSource() => soundSources.Add(soundObject.Add<AudioSource>());

    public void PlayMusicClip(Clip? audioClip, PlayProperties? play = null) => Play(musicSources, GenerateMusicSource, audioClip, play ?? musicProperties);
    public void PlaySoundClip(Clip? audioClip, PlayProperties? play = null) => Play(soundSources, GenerateSoundSource, audioClip, play ?? soundProperties);

    static void Play(List<AudioSource> pool, Action grow, Clip? clip, PlayProperties play)
    {
        if (clip == null) return;
        var same = pool.Find(s => s.IsPlaying && s.Clip == clip);
        if (play.interruption == Interruption.ReturnIfPlaying && same != null) return;
        if (play.interruption == Interruption.All) Stop(pool);
        // Self starts the clip afresh on the source that is playing it; when there is none, the
        // search for an idle source goes on as usual.
        var source = play.interruption == Interruption.Self ? same : null;
        source ??= pool.Find(s => !s.IsPlaying);
        // With both of two sources busy, grow appends a third, which is then pool[^1]. It stays in
        // the pool for later clips.
        if (source == null) { grow(); source = pool[^1]; }
        (source.Loop, source.Clip, source.Volume, source.Pitch) = (play.loop, clip, play.volume, play.pitch);
        source.Play();
    }

    /// <summary>
    /// Uses the first source even when it is busy, since a one-shot needs no source to itself.
    /// OnCreated must have run, or index 0 doesn't exist.
    /// </summary>
    public void PlayOneShotSoundClip(Clip? audioClip) { if (audioClip != null) soundSources[0].PlayOneShot(audioClip); }
    public void PlayOneShotMusicClip(Clip? audioClip) { if (audioClip != null) musicSources[0].PlayOneShot(audioClip); }

    /// <summary>All of the pool, or those that play the clip.</summary>
    public void StopSound(Clip? clip = null) => Stop(soundSources, clip);
    public void StopMusic(Clip? clip = null) => Stop(musicSources, clip);
    static void Stop(List<AudioSource> pool, Clip? clip = null) { foreach (var s in pool) if (clip == null || s.IsPlaying && s.Clip == clip) s.Stop(); }
}
