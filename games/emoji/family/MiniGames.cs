namespace Tessarine.Games.Emoji;

/// <summary>Which scene holds which place of quiz and tic-tac-toe, and the way to the game that is due.</summary>
static class MiniGames
{
    public const string Match = "MiniGameMatch", Mixer = "VadUzuzi", Draw = "DrawEmoji", ConnectImage = "ConnectImage";
    /// <summary>Places 0 to 28.</summary>
    public const int Places = 29;

    /// <summary>The scene of a place; nothing past the last one. The numbers don't simply run on: stored games rely on it.</summary>
    public static string? SceneOf(int place) => place switch
    {
        0 or 4 or 6 or 20 => "MiniGame1",
        1 or 2 or 3 => $"MiniGame{place + 1}",
        5 or >= 7 and <= 19 or 22 => $"MiniGame{place}",
        21 => "MiniGame6",
        23 => "MiniGame24",
        24 => "MiniGame26",
        25 => "MiniGame21",
        26 => "MiniGame23",
        27 => "MiniGame25",
        28 => "MiniGame20",
        _ => null,
    };

    /// <summary>All these scenes, each with a quiz or a tic-tac-toe.</summary>
    public static IEnumerable<(string Name, Action<Scene> Build)> Scenes =>
        Enumerable.Range(0, Places).Select(n => (SceneOf(n)!, (Action<Scene>)(Quiz.Game1Sublevels.All.ContainsKey(n) ? Quiz.QuizScene.Build : TicTacToe.TicTacScene.Build))).DistinctBy(s => s.Item1);

    /// <summary>Opens whichever game is due; with nothing due it leads to matching, and does nothing there.</summary>
    public static void LoadMiniGames(Session session)
    {
        var progress = FamilyProgress.Of(session);
        if (progress.IsImageDue) session.Load(ConnectImage);
        else if (progress.IsQuizDue) LoadPlace(session);
        else if (session.Scene.Name != Match) session.Load(Match);
    }

    /// <summary>Opens the next quiz or tic-tac-toe, due or not. Past the last one the whole family starts over.</summary>
    public static void LoadPlace(Session session)
    {
        var progress = FamilyProgress.Of(session);
        if (SceneOf(progress.Level1SubLevel) is { } scene) { session.Load(scene); return; }
        progress.StartOver();
        session.Load(Match);
    }
}
