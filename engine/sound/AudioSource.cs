namespace Tessarine.Engine;

/// <summary>A scene object's own sound: it plays one clip at a time and falls silent with its object.</summary>
public sealed class AudioSource : Component
{
    Voice? voice;
    float volume = 1, pitch = 1;
    bool mute;

    public Clip? Clip { get; set; }
    public Bus Bus { get; set; } = Bus.Effects;
    public bool Loop { get; set; }
    public bool PlayOnEnable { get; set; }
    public float Volume { get => volume; set { volume = value; if (voice != null) voice.Volume = value; } }
    public float Pitch { get => pitch; set { pitch = value; if (voice != null) voice.Pitch = value; } }
    public bool Mute { get => mute; set { mute = value; if (voice != null) voice.Muted = value; } }
    public bool IsPlaying => voice is { IsPlaying: true };

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !On) return;
        voice = Session.Mixer.Play(Clip, Bus, volume, pitch, Loop, muted: mute);
    }

    /// <summary>Once more, over whatever plays.</summary>
    public void PlayOneShot(Clip clip, float share = 1) { if (!mute && On) Session.Mixer.PlayOnce(clip, volume * share, pitch, bus: Bus); }

    public void Pause() { if (voice != null) voice.Paused = true; }
    public void Resume() { if (voice != null) voice.Paused = false; }
    public void Stop(float fade = 0) { voice?.Stop(fade); voice = null; }

    protected override void OnEnabled() { if (PlayOnEnable) Play(); }
    protected override void OnDisabled() => Stop(.15f);
}
