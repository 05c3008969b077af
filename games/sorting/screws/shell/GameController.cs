namespace Tessarine.Games.Sorting.Screws;

/// <summary>The game's root: what every screen of it shares. It is made anew with each level.</summary>
public sealed class GameController : Component
{
    public static GameController? Instance => Session.Current.Find<GameController>();

    public MusicManagerGameBase musicManager = null!;

    protected override void OnStart() => musicManager.Init();
}
