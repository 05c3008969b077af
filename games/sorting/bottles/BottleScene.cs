using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>
/// Colour Pour: tap a bottle, tap another, and the colour on top runs over if there is room and nothing or the same
/// colour on top. The level is won when every bottle is empty or full of one colour.
/// </summary>
public static class BottleScene
{
    public const string Name = "ColorSortGame", Title = "Colour Pour";

    public static GameRecord Record => new()
    {
        Name = GameName.WaterSort, Title = Title, Type = GameType.Puzzle,
        Scenes = [(Name, Build), (BottleMenus.StartName, BottleMenus.BuildStart), (BottleMenus.LevelsName, BottleMenus.BuildLevels)],
        Picture = BottleArt.Card, Ground = Pal.Blueberry, EventName = Name, Proves = () => BottleProof.Proof,
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        BackgroundMusic.Begin(scene);
        var level = LevelRun.Begin(scene, LevelsController.Rules);
        var board = new StackBoard(BottleLevels.All[level.Number - 1].ToStacks());
        var levels = scene.Stage.Add("levels").Add(new LevelsController { Level = level });
        GameControllerColorSorting game = null!;
        scene.Stage.Add("game", o =>
        {
            game = o.Add(new GameControllerColorSorting { Board = board, Levels = levels });
            o.Add<Touch>(t => (t.Shape, t.Order) = (_ => true, -10)).Pressed += _ => game.TapNothing();
            BottleRack.Fill(o, game);
        });
        var pause = scene.Stage.Add("pause").Add(new PauseGame { Game = game });
        TopBar.Add(scene, level.Title, levels.HomeBtnFunc, gear: pause.Pause, tokens: false).AskFirst();
        // a won level goes on by its panel
        var foot = FootRow.Add(scene, () => { if (!game.IsWon) levels.PlayAgain(); }, skip: level.Number < BottleLevels.All.Count ? levels.SkipLevel : null);
        game.Skip = foot.Child("skip");
        WayOn.Tell(scene, () => game.IsStuck, "Can't be solved any more: start again", [foot.Child("retry")]);
        // whoever comes round again knows how
        if (LevelRun.Done(scene.Session, LevelsController.Rules) == 0) Tutorial.Add(game);
    }
}
