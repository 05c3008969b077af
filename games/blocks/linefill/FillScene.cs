/*
 * Describes the game to the engine and puts its one scene together. Build takes the level from the
 * run's number and gives one BoardFill to both view and manager, so the two share the same line.
 * The proof draws a level's first way through the same GridOf that places the view's cells.
 */
namespace Tessarine.Games.Blocks.LineFill;

/// <summary>A mint rolls over every sweet tile once and lays a candy rope behind it.</summary>
public static class FillScene
{
    const string SceneName = "DudovUraz";

    /// <summary>
    /// With no manager in the scene, IsDragging is false, since null == true does not hold.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.DudovUraz,
        Title = "Mint Trail",
        Type = GameType.Puzzle,
        Scenes = [(SceneName, Build)],
        Picture = FillArt.Card,
        Ground = Pal.Cherry,
        EventName = "DudovUraz",
        IsDragging = s => s.Find<LissandreManagerFill>()?.currentLevel.isUpdating == true,
        Proves = () => Proof.Of(GameName.DudovUraz, SceneName, LissandreManagerFill.Rules, (_, n) => SolutionOf(LissandreManagerFill.Levels[n - 1])),
    };

    static CellGrid GridOf(LineLevel level) => new CellGrid(level.Columns, level.Rows).Fit(54, 208, 1026, 1650);

    static Solution SolutionOf(LineLevel level)
    {
        var way = level.Ways[0];
        // The time grows with the way: 20 cells take .05 * 20 = 1 second.
        return new(new Gesture([.. way.Select(GridOf(level).Place)]) { Seconds = .05f * way.Count });
    }

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, LissandreManagerFill.Rules);
        LissandreManagerFill.Welcome(scene.Session);
        // Run numbers count from 1, the list from 0: run 1 plays Levels[0].
        var level = LissandreManagerFill.Levels[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Blocks);
        BoardFill board = new(level);
        var view = scene.Stage.Add("board").Add(new FillView { Board = board, Grid = GridOf(level), Hue = FillArt.Themes[LissandreManagerFill.selectColor(scene.Session)] });
        var manager = scene.Stage.Add("game").Add(new LissandreManagerFill { LevelRun = run, currentLevel = board, View = view });
        TopBar.Add(scene, $"LEVEL {run.Number}", gear: () => PausePanel.Show(scene, run.Retry)).AskFirst();
        var row = FootRow.Add(scene, run.Retry, (LissandreManagerFill.HintKey, () => manager.CanHint, manager.GiveHint), manager.skipAfterReward, () => !run.Ended);
        // Set last, because the row's callbacks need the manager first.
        manager.HintButton = row.Child("Hint");
    }
}
