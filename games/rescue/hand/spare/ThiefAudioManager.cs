using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.Games.Rescue.StretchyHand;

public enum PlayType { PlayMusicClip, QueuePlay, PlaySoundOneShot, PlaySoundOneShotRepeat }

/// <summary>One sound of a room's list.</summary>
public readonly record struct AudioListing(PlayType currentPlayType, Clip audioClip, bool isLoop = false, float startDelayTime = 0, float repeatTime = 0)
{
    public void Play(ThiefAudioManager by)
    {
        if (StaticsForEvents.isSoundOnOff) return;
        switch (currentPlayType)
        {
            case PlayType.PlayMusicClip: by.PlayMusicClip(audioClip, isLoop); break;
            case PlayType.QueuePlay: by.QueueSoundClip(audioClip, isLoop); break;
            case PlayType.PlaySoundOneShot: by.PlayOneShotSoundClip(audioClip); break;
            default: by.PlaySoundOneShotRepeat(audioClip, startDelayTime, repeatTime); break;
        }
    }
}

/// <summary>Three sources that take turns, for rooms with sounds of their own. None has any yet: what is heard goes straight to the mixer.</summary>
public class ThiefAudioManager : Component
{
    /// <summary>Which source has the next turn; the third comes twice.</summary>
    static readonly int[] turns = [2, 1, 0, 2];
    int index;

    public AudioSource musicSource { get; private set; } = null!;
    public IReadOnlyList<AudioSource> soundSources { get; private set; } = [];
    /// <summary>The source that played last, for whoever wants to know.</summary>
    public int Last { get; private set; } = -1;

    protected override void OnCreated()
    {
        musicSource = Object.Add<AudioSource>(a => a.Bus = Bus.Music);
        soundSources = [.. Enumerable.Range(0, 3).Select(_ => Object.Add<AudioSource>())];
    }

    protected override void OnStart() => CheckPreferences();
    protected override void OnDisabled() => CancelCalls();

    public void CheckPreferences() => Scene.Find<GameSound>()?.Apply();

    public void PlayMusicClip(Clip clip, bool loop)
    {
        if (StaticsForEvents.isMusicOnOff) return;
        (musicSource.Clip, musicSource.Loop) = (clip, loop);
        musicSource.Play();
    }

    public void PlaySoundClip(Clip clip)
    {
        soundSources[0].Clip = clip;
        soundSources[0].Play();
    }

    public void PlayOneShotMusicClip(Clip clip) => musicSource.PlayOneShot(clip);

    public void PlayOneShotSoundClip(Clip clip)
    {
        Last = turns[index];
        index = (index + 1) % turns.Length;
        soundSources[Last].PlayOneShot(clip);
    }

    /// <summary>On the first source that is idle; when all are busy, nothing is heard.</summary>
    public bool QueueSoundClip(Clip clip, bool loop)
    {
        if (soundSources.FirstOrDefault(s => !s.IsPlaying) is not { } idle) return false;
        (idle.Clip, idle.Loop) = (clip, loop);
        idle.Play();
        return true;
    }

    public void PlaySoundOneShotRepeat(Clip clip, float startTime, float repeatTime) => Repeat(() => PlayOneShotSoundClip(clip), startTime, MathF.Max(0, repeatTime));

    public void StopAllSoundSources() { foreach (var s in soundSources) { s.Loop = false; s.Stop(); } }
}

/// <summary>The music of a home scene that somebody stays in; the one there is leads straight on.</summary>
public sealed class HomeAudio : ThiefAudioManager
{
    public Clip homeBGM = Tunes.Rescue, sfx_click = Sounds.Click;

    protected override void OnStart() { base.OnStart(); PlayHomeBGM(); }
    public void PlayHomeBGM() => PlayMusicClip(homeBGM, loop: true);
    public void PlayClick() => PlayOneShotMusicClip(sfx_click);
}

/// <summary>The sounds of a room: while it is played, when it is won, and when it is lost.</summary>
public sealed class ThiefAudioCaller : Component
{
    public ThiefAudioManager Manager = null!;
    public AudioListing[] beforeAudioListings = [], afterWinAudioListings = [], afterLoseAudioListings = [];
    /// <summary>For a button or a piece of the room that has just one.</summary>
    public AudioListing? _audioListing;

    protected override void OnStart() => PlayBeforeAudioList();
    public void AudioPlay() => _audioListing?.Play(Manager);
    public void PlayBeforeAudioList() { foreach (var l in beforeAudioListings) l.Play(Manager); }
    public void PlayAfterWinAudioList() => After(afterWinAudioListings);
    public void PlayAfterLoseAudioList() => After(afterLoseAudioListings);

    void After(AudioListing[] list)
    {
        if (StaticsForEvents.isSoundOnOff) return;
        Manager.StopAllSoundSources();
        foreach (var l in list) l.Play(Manager);
    }
}
