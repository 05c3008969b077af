using Tessarine.Services;

namespace Tessarine.Games.Sorting.Bottles;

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
        musicIsPlaying = Object.Add<AudioSource>(a => (a.Bus, a.Loop, a.Clip) = (Bus.Music, true, Tunes.Sorting));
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
