/*
 * Sets up the honeycomb game: Record describes it, and Build puts one level together. Build takes
 * the level number from the run, makes the controller with its board and the comb view, and then
 * adds the bars, whose buttons call the controller.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>
/// Honeycomb: drag pieces of wax from the tray until every cell of the comb is full. Bees sleep on the closed ones.
/// </summary>
public static class HexagonScene
{
    public const string SceneName = "Plondrith";

    public static readonly LevelRules Rules = new("Vavo Zaruzu") { Count = GameLevel.All.Count, LevelKey = GameState.LevelKey, AllWonKey = GameState.AllWonKey, GateFrom = LevelRules.Never };

    public static GameRecord Record => new()
    {
        Name = GameName.HexaPuzzle,
        Title = "Honeycomb",
        Type = GameType.Puzzle,
        Scenes = [(SceneName, Build)],
        Picture = HexagonArt.Card,
        Ground = Pal.Tangerine,
        EventName = "HexaPuzzle",
        IsDragging = s => s.Find<MainController>()?.Held != null,
        Proves = () => HexagonProof.Of(Rules),
    };

    static void Build(Scene scene)
    {
        GameState.FindPlace();
        var run = LevelRun.Begin(scene, Rules);
        var level = GameLevel.Get(run.Number);
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        // Set inside the callback below; it has to be there before the bars take its methods.
        MainController game = null!;
        scene.Stage.Add("game", o =>
        {
            // The board may begin with the pieces of an earlier win on it; the controller sends
            // them back to the tray in OnStart.
            game = o.Add(new MainController { Level = run, Board = new(level, GameState.Placement(run.Number)) });
            game.Comb = o.Add(new CombView { Level = level, Board = game.Board, Layout = new(level), Game = game });
        });
        // A press here only adds a hint; the button at the foot also shows one.
        var bar = TopBar.Add(scene, "", gear: () => PausePanel.Show(scene, run.Retry, CUtils.HasSocialPage ? [new("Our page", CUtils.LikeFacebookPage)] : []),
            counter: new("hexa hints", (c, x, y, r, _) => Kit.Hint(c, x, y, r), () => GameState.hint.GetValue(), game.AskForHint)).AskFirst();
        bar.Object.Pill(run.Title, 535, 92, 400, 104, Pal.Sky, game.ShowLevels, size: 58, name: "levels");
        game.HintButton = FootRow.Add(scene, run.Retry).HintPill(540, FootRow.Y, FootRow.Pill, FootRow.Height, game.PressHint);
        // OnStart reads this badge through ShowPrice, so it must be set before the controller
        // starts.
        game.Price = game.HintButton.Object.Add("price", FootRow.Pill / 2 - 30, 4 - FootRow.Height / 2).Add<TokenBadge>();
    }
}
