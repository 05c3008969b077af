namespace Tessarine.Engine;

public sealed partial class Session
{
    /// <summary>Plays an effect once, a little different each time.</summary>
    public void Play(Clip? clip, float volume = 1) { if (clip != null) Mixer.PlayOnce(clip, volume); }
}
