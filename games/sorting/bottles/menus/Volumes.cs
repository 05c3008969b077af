using Tessarine.Services;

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

/// <summary>Plays on through levels and menus until the player leaves the game.</summary>
public sealed class BackgroundMusic : Component
{
    AudioSource musicIsPlaying = null!;

    public static BackgroundMusic? Of(Session session) => session.Lasting.Find<BackgroundMusic>();

    /// <summary>Every scene of the game calls it; the first one starts the music.</summary>
    public static void Begin(Session session)
    {
        if (Of(session) == null) session.Lasting.Stage.Add("bottle music").Add<BackgroundMusic>();
    }

    protected override void OnCreated()
    {
        musicIsPlaying = Object.Add<AudioSource>(a => (a.Bus, a.Loop, a.Clip) = (Bus.Music, true, Tunes.Calm));
        Apply();
        musicIsPlaying.Play();
    }

    public void Apply()
    {
        var volumes = new Volumes(Session);
        musicIsPlaying.Volume = volumes.Music;
        // buttons and panels belong to the effects too
        Session.Mixer[Bus.Effects].Volume = volumes.Sound;
    }

    protected override void OnStep() { if (Session.Scene.Game != nameof(GameName.WaterSort)) Object.Destroy(); }
    protected override void OnDestroyed() => Session.Mixer[Bus.Effects].Volume = 1;
}

static class VolumeSliders
{
    /// <summary>Two rows of sign and slider, 130 apart.</summary>
    public static void Add(SceneObject panel, float y)
    {
        var volumes = new Volumes(panel.Scene.Session);
        Row(panel, "music volume", Pal.Grape, Kit.Note, y, volumes.Music, v => volumes.Music = v);
        Row(panel, "sound volume", Pal.Tangerine, Kit.Speaker, y + 130, volumes.Sound, v => volumes.Sound = v);
    }

    static void Row(SceneObject panel, string name, Hue hue, Sign sign, float y, float value, Action<float> changed)
    {
        panel.Add("sign", 250, y, o => o.Show(new($"volume {name}", Kit.Box(0, 0, 110, 110), c =>
        {
            using var chip = Kit.Block(0, 0, 104, 104, 34);
            Kit.Toy(c, chip, hue, 10);
            sign(c, 0, 0, 32, Kit.Deep(hue));
        }), 1));
        panel.Slider(name, 600, y, 520, value, changed).Object.Order = 1;
    }
}
