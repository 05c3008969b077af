/*
 * Turns requests for clips into calls on audio sources, which the derived player adds to its own
 * object on creation and the base class tolerates as null. Callers reach that player through the
 * static instance, looked up in the current session on each use. The base class's play methods do
 * not read the on/off flags; PlayGameMusic and PlayButtonClick do, and AudioListing checks before
 * it calls.
 */
namespace Tessarine.Games.Drawing.Missing;

/// <summary>Music and three effect sources: one for single clips, all three for a queue, the last for clips that lie over each other.</summary>
public class KSQAudioManager : Component
{
    public AudioSource? musicSource, soundSource1, soundSource2, soundSource3;
    /// <summary>The scene's own music.</summary>
    public AudioSource? mainMusic;
    /// <summary>What <see cref="ClipOneShot"/> plays.</summary>
    public Clip? clip;

    protected override void OnStart()
    {
        mainMusic = Scene.Find<GameSound>()?.Get<AudioSource>();
        CheckPreferences();
    }

    protected override void OnDisabled() => CancelCalls(ClipOneShot);

    public virtual void CheckPreferences() => Scene.Find<GameSound>()?.Apply();

    public virtual void PlayMusicClip(Clip clip, bool loop) => Play(musicSource, clip, loop);
    /// <summary>
    /// Keeps the loop setting the source already has, so a looping clip queued there earlier makes
    /// this one loop too.
    /// </summary>
    public virtual void PlaySoundClip(Clip clip) => Play(soundSource1, clip, soundSource1?.Loop ?? false);
    public virtual void PlayOneShotSoundClip(Clip clip) => soundSource3?.PlayOneShot(clip);
    public virtual void PlayOneShotMusicClip(Clip clip) => musicSource?.PlayOneShot(clip);

    /// <summary>On the first source that is idle; when all are busy, nothing is heard.</summary>
    public virtual void QueueSoundClip(Clip clip, bool loop)
    {
        AudioSource?[] sources = [soundSource1, soundSource2, soundSource3];
        // A null source fails the pattern and is passed over like a busy one. With the first
        // playing and the second idle, idle is 1 and the log names source 2.
        int idle = Array.FindIndex(sources, s => s is { IsPlaying: false });
        if (idle >= 0) Play(sources[idle], clip, loop);
        Log.Info(idle >= 0 ? $"Source {idle + 1} Playing" : "All Sounds Playing");
    }

    public virtual void PlaySoundOneShotRepeat(Clip clip, float startTime, bool isRepeat, float repeatTime)
    {
        if (startTime < 0) return;
        // ClipOneShot takes no argument, so it reads this field when the call fires, not when it
        // is set up.
        this.clip = clip;
        if (isRepeat) Repeat(ClipOneShot, startTime, repeatTime); else Call(ClipOneShot, startTime);
    }

    public void ClipOneShot() { if (clip != null) PlayOneShotSoundClip(clip); }

    public virtual void StopAllSoundSources()
    {
        // Loop is cleared because PlaySoundClip would inherit it; musicSource is left out, so
        // music plays on.
        foreach (var s in new[] { soundSource1, soundSource2, soundSource3 }) if (s != null) { s.Loop = false; s.Stop(); }
    }

    static void Play(AudioSource? source, Clip clip, bool loop)
    {
        if (source == null) return;
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
    }
}

/// <summary>The game's player; one a scene.</summary>
public sealed class KSQGameAudio : KSQAudioManager
{
    public static KSQGameAudio? instance => Session.Current.Find<KSQGameAudio>();
    public Clip gameMusic = Tunes.Drawing, sfx_buttonClick = Sounds.Click;

    protected override void OnCreated()
    {
        // When the lookup finds another player, this object goes before it gets any sources.
        if (instance != this) { Object.Destroy(); return; }
        musicSource = Object.Add<AudioSource>(a => a.Bus = Bus.Music);
        (soundSource1, soundSource2, soundSource3) = (Object.Add<AudioSource>(), Object.Add<AudioSource>(), Object.Add<AudioSource>());
    }

    public void PlayGameMusic() { if (!StaticsForEvents.isMusicOnOff) PlayMusicClip(gameMusic, true); }
    public void PlayButtonClick() { if (!StaticsForEvents.isSoundOnOff) PlayOneShotSoundClip(sfx_buttonClick); }
}
