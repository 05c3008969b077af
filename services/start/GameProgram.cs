namespace Tessarine.Services;

/// <summary>The program around a list of games: the services behind them, and the two scenes that lead to them.</summary>
public static class GameProgram
{
    /// <summary>The scenes in front of all games: the start, and the menu to which every way home leads.</summary>
    public const string Splash = "TessarineSplash", Hub = "TessarineMain";

    /// <summary>Without <paramref name="splash"/> and <paramref name="hub"/> these are empty scenes, as the tests of a single family want them.</summary>
    public static Engine.Program Of(IReadOnlyList<GameRecord> games, Action<Scene>? splash = null, Action<Scene>? hub = null)
    {
        var book = new SceneBook();
        book.Add("", Splash, splash ?? Empty);
        book.Add("", Hub, hub ?? (s => s.Stage.Add("hub").Add<EmptyHub>()));
        foreach (var game in games) foreach (var (name, build) in game.Scenes) book.Add(game.Key, name, build);
        return new(book, session =>
        {
            GameTable.Of(session).Games = games;
            foreach (var game in games) game.Starts?.Invoke(session);
            HouseSwitches.Apply(session);
            session.Lasting.Stage.Add("memory").Add<LowMemoryHandler>();
            session.Lasting.Stage.Add("absence").Add<Absence>();
            LoadingOnHomeBtn.Install(session);
            RateUsPanel.Install(session);
            ReportServices.Install(session);
            AdServices.Install(session);
            UmpManager.Install(session);
            PlayFile.Install(session);
        });
    }

    static void Empty(Scene scene) { }

    /// <summary>All that a menu must do: it ends the way home.</summary>
    sealed class EmptyHub : Component { protected override void OnStart() => LoadingOnHomeBtn.instance?.DisableLoading(); }
}
