namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Three voices for effects that may run out, and the scene's music. What of it is heard, the game's switches say.</summary>
public class AudioManager : Component
{
    readonly AudioSource[] sources = new AudioSource[3];
    GameSound? Background => Scene.Find<GameSound>();

    protected override void OnCreated() { for (int i = 0; i < sources.Length; i++) sources[i] = Object.Add<AudioSource>(); }

    /// <summary>Without an interrupt what plays already plays on.</summary>
    public virtual void PlayMusicClip(Clip clip, bool isInterrupt)
    {
        if (Background is { } music && (isInterrupt || music.Music == null)) music.Music = clip;
    }

    /// <summary>The first free voice; when all are busy nothing is heard.</summary>
    public virtual void PlaySoundClip(Clip clip, bool loop = false)
    {
        int free = Array.FindIndex(sources, s => !s.IsPlaying);
        Log.Info(free < 0 ? "All Sounds Busy Playing" : $"Source {free + 1} Playing");
        if (free < 0) return;
        (sources[free].Clip, sources[free].Loop) = (clip, loop);
        sources[free].Play();
    }

    /// <summary>Needs no voice, so it is heard in any case.</summary>
    public virtual void PlayOneShotSoundClip(Clip clip, float volume = 1) => Session.Play(clip, volume);

    public void StopMusic() { if (Background is { } music) music.Music = null; }
    public void StopSounds() { foreach (var s in sources) s.Stop(); }
}
