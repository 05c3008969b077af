namespace Tessarine.Games.Drawing.Missing;

public enum PlayType { PlayMusicClip, QueuePlay, PlaySoundOneShot, PlaySoundOneShotRepeat }

/// <summary>One sound of a picture, and how it is played.</summary>
public sealed record AudioListing(PlayType currentPlayType, Clip audioClip, bool isLoop = false, float startDelayTime = 0, float repeatTime = 0)
{
    public void Play()
    {
        if (StaticsForEvents.isSoundOnOff || KSQGameAudio.instance is not { } player) return;
        switch (currentPlayType)
        {
            case PlayType.PlayMusicClip: player.PlayMusicClip(audioClip, isLoop); break;
            case PlayType.QueuePlay: player.QueueSoundClip(audioClip, isLoop); break;
            case PlayType.PlaySoundOneShot: player.PlayOneShotSoundClip(audioClip); break;
            default: player.PlaySoundOneShotRepeat(audioClip, startDelayTime, true, repeatTime); break;
        }
    }
}

/// <summary>What a picture lets hear as a sketch, and once it is whole.</summary>
public sealed class KSQAudioCaller : Component
{
    public List<AudioListing> beforeAudioListings { get; } = [];
    public List<AudioListing> afterAudioListings { get; } = [];
    /// <summary>Its voice, for when the colour has reached its face.</summary>
    public AudioListing? _audioListing;

    protected override void OnStart() => PlayBeforeAudioList();

    public void PlayBeforeAudioList() => PlayAll(beforeAudioListings);
    public void PlayAfterAudioList()
    {
        if (!StaticsForEvents.isSoundOnOff) KSQGameAudio.instance?.StopAllSoundSources();
        PlayAll(afterAudioListings);
    }
    public void AudioPlay() => _audioListing?.Play();

    static void PlayAll(List<AudioListing> list) { if (!StaticsForEvents.isSoundOnOff) foreach (var sound in list) sound.Play(); }
}
