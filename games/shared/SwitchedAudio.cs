using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.Games;

/// <summary>A game's sounds behind two pairs of switches: the hub's say whether a clip starts at all, the game's own only mute its sources.</summary>
public abstract class SwitchedAudio : ZOZAudioManager
{
    protected static bool Music => !StaticsForEvents.isMusicOnOff;
    protected static bool Sound => !StaticsForEvents.isSoundOnOff;

    protected void AddSources(Clip music, float volume)
    {
        musicSource = Object.Add<AudioSource>(a => (a.Bus, a.Clip, a.Volume) = (Bus.Music, music, volume));
        soundSource = Object.Add<AudioSource>();
    }

    protected void Once(Clip clip) { if (Sound) PlayOneShotSoundClip(clip); }

    /// <summary>The same, softer or at another pitch.</summary>
    protected void Once(Clip clip, float share, float pitch) { if (Sound && soundSource is { Mute: false }) Session.Mixer.PlayOnce(clip, share, pitch); }
}
