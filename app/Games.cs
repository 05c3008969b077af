/*
 * Lists games with their hub badges and builds a runnable program from that list or a given one.
 * Program files the scenes of splash, hub and games in a SceneBook, then hands over a callback
 * that equips a session with its game table, switches and services.
 */
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>Every game of the program. A game appears in the hub when its record stands here.</summary>
public static class Games
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Tessarine.Games.Sorting.Rings.RingScene.Record,
        Tessarine.Games.Sorting.Screws.ScrewGame.Record with { Badge = BadgeType.Hot },
        Tessarine.Games.Sorting.Bottles.BottleScene.Record,
        Tessarine.Games.Sorting.WoodScrews.WoodScene.Record,
        Tessarine.Games.Drawing.Glass.GlassGame.Record with { Badge = BadgeType.New },
        Tessarine.Games.Antistress.Bubbles.BubbleScene.Record,
    ];

    /// <summary>The whole program: splash, hub, all games, and the services behind them.</summary>
    public static Engine.Program Program(IReadOnlyList<GameRecord>? games = null)
    {
        games ??= All;
        var book = new SceneBook();
        book.Add("", SplashScene.Name, SplashScene.Build);
        book.Add("", HubScene.Name, HubScene.Build);
        // Filed under the game's key as well as the scene's name, because LoadingTessarine asks
        // for a scene by both.
        foreach (var game in games) foreach (var (name, build) in game.Scenes) book.Add(game.Key, name, build);
        return new(book, session =>
        {
            // The hub fills its shelves from this table, so it must be the list whose scenes are
            // in the book.
            GameTable.Of(session).Games = games;
            Tessarine.Games.Sorting.Screws.ApplicationStart.OnStartBeforeSceneLoad(session);
            HouseSwitches.Apply(session);
            session.Lasting.Stage.Add("memory").Add<LowMemoryHandler>();
            LoadingOnHomeBtn.Install(session);
            RateUsPanel.Install(session);
            ReportServices.Install(session);
            AdServices.Install(session);
            UmpManager.Install(session);
        });
    }
}
