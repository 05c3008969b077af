namespace Tessarine.Engine;

/// <summary>
/// A scene object's own sound: it plays one clip at a time and falls silent with its object. Only looped music outlives
/// it for a moment: when the next scene asks for the same, it runs on as if nothing had happened.
/// </summary>
public sealed class AudioSource : Component
{
    const float Fade = .15f, MusicFade = .6f;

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

    bool IsMusic => Bus == Bus.Music && Loop;

    /// <summary>Plays the clip from its start, unless it is the music of the scene before, or of an earlier one.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !On) return;
        float place = IsMusic ? Session.Mixer.Onwards(Clip) : 0;
        voice = IsMusic ? Session.Mixer.TakeUp(Clip) : null;
        if (voice != null) { (voice.Volume, voice.Pitch, voice.Muted) = (volume, pitch, mute); return; }
        voice = Session.Mixer.Play(Clip, Bus, volume, pitch, Loop, muted: mute);
        if (place > 0) voice.Position = place;
    }

    /// <summary>Once more, over whatever plays.</summary>
    public void PlayOneShot(Clip clip, float share = 1) { if (!mute && On) Session.Mixer.PlayOnce(clip, volume * share, pitch, bus: Bus); }

    public void Pause() { if (voice != null) voice.Paused = true; }
    public void Resume() { if (voice != null) voice.Paused = false; }
    public void Stop(float fade = 0) { voice?.Stop(fade); voice = null; }

    protected override void OnEnabled() { if (PlayOnEnable) Play(); }
    protected override void OnDisabled()
    {
        if (voice != null && IsMusic) Session.Mixer.Leave(voice, MusicFade); else voice?.Stop(Fade);
        voice = null;
    }
}
