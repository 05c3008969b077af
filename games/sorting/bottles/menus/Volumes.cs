namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The game's own volumes, 0 to 1. They work beneath the hub's switches; a new player hears everything.</summary>
public sealed class Volumes(Session session)
{
    const string MusicKey = "musicVolume", SoundKey = "soundVolume";

    public float Music
    {
        get => Read(MusicKey);
        set { session.Progress.Set(MusicKey, value); BackgroundMusic.Of(session)?.Apply(); }
    }
    public float Sound
    {
        get => Read(SoundKey);
        set { session.Progress.Set(SoundKey, value); BackgroundMusic.Of(session)?.Apply(); }
    }

    float Read(string key)
    {
        float v = session.Progress.GetFloat(key, 1);
        return v is >= 0 and <= 1 ? v : 1;
    }
}
