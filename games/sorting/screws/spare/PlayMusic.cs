namespace Tessarine.Games.Sorting.Screws;

/// <summary>Starts a piece of music by standing in a scene.</summary>
public sealed class PlayMusic : Component
{
    public Clip? musicClip;
    protected override void OnStart() => Scene.Find<MusicManagerGameBase>()?.PlayMusic(musicClip);
}

/// <summary>Plays a sound each time its object appears.</summary>
public sealed class PlayOnAwake : Component
{
    public Clip? audioClip;
    protected override void OnEnabled() => Scene.Find<MusicManagerGameBase>()?.PlayOneShot(audioClip, MusicManagerGameBase.SourceAudio.Effect);
}
