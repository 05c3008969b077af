using Tessarine.Games.Template;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>
/// Honeycomb: drag pieces of wax from the tray until every cell of the comb is full. Bees sleep on the closed ones.
/// </summary>
public static class HexagonScene
{
    public const string SceneName = "Plondrith", OtherName = "Main";

    static readonly LevelRules rules = new("Vavo Zaruzu") { Count = GameLevel.All.Count, LevelKey = GameState.LevelKey, AllWonKey = "AllLevelsWon" };

    public static GameRecord Record => new()
    {
        Name = GameName.HexaPuzzle,
        Title = "Honeycomb",
        Type = GameType.Puzzle,
        Scenes = [(SceneName, Build), (OtherName, Build), (WorldController.SceneName, WorldController.Build), (SelectLevelController.SceneName, SelectLevelController.Build)],
        Picture = HexagonArt.Card,
        Ground = Pal.Tangerine,
        EventName = "HexaPuzzle",
        IsDragging = s => s.Find<MainController>()?.Held != null,
        Proves = () => HexagonProof.Of(rules),
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, rules);
        var level = GameLevel.Get(run.Number);
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        MainController game = null!;
        scene.Stage.Add("game", o =>
        {
            game = o.Add<MainController>(g => (g.Level, g.Board) = (run, new(level, GameState.Placement(run.Number))));
            game.Comb = o.Add<CombView>(c => (c.Level, c.Board, c.Layout, c.Game) = (level, game.Board, new(level), game));
        });
        var bar = TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry, CUtils.HasSocialPage ? [new("Our page", CUtils.LikeFacebookPage)] : []), counter: new("hexa hints", (c, x, y, r, _) => Kit.Hint(c, x, y, r), () => GameState.hint.GetValue(), game.AskForHint)).AskFirst();
        game.Counter = bar.Object.Child("tokens");
        var name = bar.Object.All<Label>().First().Object;
        name.Add<Touch>(t => t.Area = Kit.Box(0, 0, 420, 116)).Clicked += () =>
        {
            scene.Session.Play(Sounds.Tap);
            scene.Session.Load(WorldController.SceneName);
        };
        game.HintButton = FootRow.Add(scene, run.Retry).HintPill(540, FootRow.Y, FootRow.Pill, FootRow.Height, game.ShowHint);
    }

    /// <summary>Home, and the way back to the screen before.</summary>
    internal static void MenuBar(Scene scene, string title, string back)
    {
        var bar = TopBar.Add(scene, title, tokens: false);
        bar.Home.Shortcut = default;
        bar.Object.IconButton("back", 226, 92, 54, Pal.Sky, Kit.Back, () => scene.Session.Load(back)).Shortcut = Key.Escape;
    }
}
