/*
 * Describes the game to the engine and puts its scene together. Build begins the run, picks the
 * level from it, then makes the board, the view and the manager, each needing what came before.
 * GridOf serves both Build and SolutionOf, so the gestures of a solution pass through the same
 * places as the cells on the stage.
 */
namespace Tessarine.Games.Blocks.PairLines;

/// <summary>Friends of one colour want to meet: draw them a way, and none may cross.</summary>
public static class PairScene
{
    const string SceneName = "Lissandre";

    public static GameRecord Record => new()
    {
        Name = GameName.Lissandre,
        Title = "Join the Pairs",
        Type = GameType.Puzzle,
        Scenes = [(SceneName, Build)],
        Picture = PairArt.Card,
        Ground = Pal.Cream,
        EventName = "Lissandre",
        IsDragging = s => s.Find<LissandreManager>()?.currentLevel.isUpdating == true,
        Proves = () => Proof.Of(GameName.Lissandre, SceneName, LissandreManager.Rules, (_, n) => SolutionOf(LissandreManager.Levels[n - 1])),
    };

    /// <summary>As large as the stage allows; the tray's rim comes around it.</summary>
    static CellGrid GridOf(LineLevel level) => new CellGrid(level.Columns, level.Rows).Fit(54, 219, 1026, 1839);

    /// <summary>
    /// Makes one gesture for each way, through the places of its cells. Time grows with length: a
    /// way of 6 cells takes .3 seconds.
    /// </summary>
    static Solution SolutionOf(LineLevel level)
    {
        var grid = GridOf(level);
        return new([.. level.Ways.Select(w => new Gesture([.. w.Select(grid.Place)]) { Pause = .1f, Seconds = .05f * w.Count })]);
    }

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, LissandreManager.Rules);
        // Run numbers count from 1 and the list from 0, so Number must lie between 1 and
        // Levels.Count.
        var level = LissandreManager.Levels[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Blocks);
        Board board = new(level, isTutorialOn: run.Number == 1);
        // FirstHue moves the colours on by one with each level. Whole division gives levels 1 to
        // 10 the first rim and 11 to 20 the second; with eight rims, level 81 starts over.
        var view = scene.Stage.Add("board").Add(new BoardView
        {
            Board = board,
            Grid = GridOf(level),
            Level = level,
            FirstHue = run.Number - 1,
            Rim = PairArt.Rims[(run.Number - 1) / 10 % PairArt.Rims.Length],
        });
        // Manager and view get the same board, so what the finger changes is what is shown.
        scene.Stage.Add("game").Add(new LissandreManager { LevelRun = run, currentLevel = board, View = view });
        var bar = TopBar.Add(scene, $"LEVEL {run.Label}", gear: () => PausePanel.Show(scene, run.Retry), tokens: false).AskFirst();
        // the board takes the room of a foot row
        bar.Object.IconButton("retry", 984, 92, 54, Pal.Sky, Kit.Retry, () => { if (!run.Ended) run.Retry(); });
    }
}
