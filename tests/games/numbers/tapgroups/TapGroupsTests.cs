/*
 * Checks the game in which a tapped group of equal bricks runs together into one. One test asks
 * TapRules directly; the others open a Stage with the tutorial marked as done, tap cells by pixel
 * position and compare rules, shown bricks and booster stock. Much of it is about timing: rules
 * change at the tap, the merge is shown after that, and cubes may still fall when isAnimating is
 * already false. Taps, undos and boosters that come in between are kept and take effect once the
 * board allows them.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.TapGroups;

namespace Tessarine.Tests.Games.Numbers;

public class TapGroupsTests
{
    static Stage Open() => Stage.Open("FillNumber", "FillNumber", s => s.Section("Numbers").Set("FillNumberTutorial", 1));
    /// <summary>
    /// Cell (2, 2) lies at (540, 1167), columns are 190 and rows 192 apart, and y counts upwards
    /// while the stage counts down, so (0, 4) is at (160, 783). Waiting for IsSettled lets the next
    /// tap meet resting bricks.
    /// </summary>
    static void Tap(Stage stage, int x, int y)
    {
        stage.Press(540 + (x - 2) * 190, 1167 + (2 - y) * 192);
        stage.RunUntil(() => stage.Find<GameControllerTapGroups>().IsSettled, 5);
    }

    [Theory]
    [InlineData(2, 2, 3, 4)]
    [InlineData(0, 4, 2, 2)]
    public void AGroupRunsIntoTheTappedBrick(int x, int y, int score, int size)
    {
        TapRules rules = new(new(1));
        rules.Begin();
        Assert.Equal(size, rules.Tap(new(x, y))!.OfType<Step.Merge>().Single().Groups[0].Size);
        // The field is full again with 25 bricks when Tap returns, because the refill belongs to
        // the same move.
        Assert.Equal((score, 25), (rules.Score, rules.Field.Bricks.Count()));
    }

    [Fact]
    public void AnUndoThatComesWhileTheMoveIsStillSeenCounts()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        int[] before = game.Rules.Field.ToArray();
        stage.Press(540, 1167);
        Assert.True(game.isAnimating);
        stage.Press("Undo");
        // Right after the press the move still stands; the undo is remembered and carried out when
        // the animation is over.
        Assert.NotEqual(before, game.Rules.Field.ToArray());
        stage.Run(2);
        Assert.Equal(before, game.Rules.Field.ToArray());
    }

    [Fact]
    public void UndoGivesBoardAndScoreBackAndCostsOnlyThen()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        int Stock() => BoostersController.GetBoosterPurchaseCount(BoosterPreset.Undo);
        // There is no move to take back yet, so this press must not use up one of the three.
        stage.Press("Undo");
        Assert.Equal(3, Stock());
        Tap(stage, 2, 2);
        var (board, score) = (game.Rules.Field.ToArray(), game.Rules.Score);
        var next = game.Rules.Field.Bricks.First(c => game.Rules.Field.Group(c).Count > 1);
        Tap(stage, next.X, next.Y);
        Assert.NotEqual(score, game.Rules.Score);
        stage.Press("Undo");
        stage.Run(.2f);
        Assert.Equal((score, 2), (game.Rules.Score, Stock()));
        Assert.Equal(board, game.Rules.Field.ToArray());
        // Counts the brick objects as well, since a leftover from the undone move would show here
        // and not in the rules.
        Assert.Equal(game.Rules.Field.Bricks.Count(), stage.All<NumberedBrick>().Count());
    }

    [Fact]
    public void ATapDuringAMergeCountsWhenItHasLanded()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        stage.Press(540, 1167);
        Assert.True(game.isAnimating);
        int score = game.Rules.Score;
        // Takes a group below the tapped row whose shown number already equals the one in the
        // rules, so the second tap hits a brick that really is there during the merge.
        var other = game.Rules.Field.Bricks.First(s => game.Rules.Field.Group(s).Count > 1 && game.Board[s]?.Number == game.Rules.Field[s] && s.Y < 2);
        stage.Press(540 + (other.X - 2) * 190, 1167 + (2 - other.Y) * 192);
        // The score stands still at first and rises within .6 seconds, so the tap is delayed and
        // not lost.
        Assert.Equal(score, game.Rules.Score);
        Assert.True(stage.RunUntil(() => game.Rules.Score > score, .6f));
    }

    [Fact]
    public void ABoosterWaitsForItsTargetAndAPressBesideTheBoardPutsItBack()
    {
        using var stage = Open();
        stage.Press("Hammer");
        // The top row has its middle at 783, so this press is well above the board; the hammer
        // goes back and the stock stays at 2.
        stage.Press(540, 330);
        Assert.Equal(2, BoostersController.GetBoosterPurchaseCount(BoosterPreset.Hammer));
        stage.Press("Hammer");
        Tap(stage, 0, 0);
        // Using the booster costs one and leaves no hold on the stage's time.
        Assert.Equal((1, false), (BoostersController.GetBoosterPurchaseCount(BoosterPreset.Hammer), stage.Session.Time.IsHeld));
    }

    [Fact]
    public void ABoosterIsAimedAtWhatLiesStillAndADoubleClickDoesntPutItBack()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        stage.Press(160, 1167);
        // isAnimating ends before the cubes have come to rest, which is the moment this test
        // needs.
        stage.RunUntil(() => !game.isAnimating, 2);
        stage.Press("Hammer");
        stage.Press("Hammer");
        // The first press waits for the falling cubes, and the second must not cancel it. Aimed is
        // set when the bricks lie within one pixel of their places.
        Assert.Null(game.Aimed);
        Assert.True(stage.RunUntil(() => game.Aimed != null, 2));
        Assert.All(game.Board.All, b => Assert.Equal(game.Board.Place(b.Key).Y, b.Value.Object.Y, 1f));
        stage.Press(413, 1796);
        stage.Run(.2f);
        Assert.NotNull(game.Aimed);
    }

    [Fact]
    public void WhatIsTappedRightAfterABoosterIsHitWhenTheCubesHaveFallen()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        stage.Press(160, 1167);
        stage.RunUntil(() => !game.isAnimating, 2);
        stage.Press("Magnet");
        Assert.Null(game.Aimed);
        // This is cell (2, 0), tapped before the magnet is aimed. The tap has to wait together
        // with the booster, and the spent magnet shows that it was used.
        stage.Press(540, 1551);
        stage.Run(2);
        Assert.Equal((0, true), (BoostersController.GetBoosterPurchaseCount(BoosterPreset.Magnet), game.IsOpen));
    }

    [Fact]
    public void ACubeThatFallsUnderTheFingerIsTheOneThatWasTapped()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        var cube = game.Board[new(0, 4)]!;
        stage.Press(160, 1167);
        stage.Session.Input.Press(0, new(160, 783));
        // Keeps the finger down until another cube has taken the cell, then releases at the same
        // point. The cube that got the press is the one checked, as its face must return to 0.
        stage.RunUntil(() => game.Board[new(0, 4)] != cube, 2);
        stage.Session.Input.Release(0, new(160, 783));
        stage.Run(.3f);
        Assert.Equal(0, cube.Face.Y);
    }

    [Fact]
    public void AFinishedGameGoesOnWithAPair()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerTapGroups>();
        for (int i = 0; i < 2000 && !game.Round.Ended; i++)
        {
            // First throws when no group is left, so the loop relies on the round having ended by
            // then; the wait below gives it time to do so.
            var s = game.Rules.Field.Bricks.First(c => game.Rules.Field.Group(c).Count > 1);
            Tap(stage, s.X, s.Y);
            stage.RunUntil(() => game.IsOpen || game.Round.Ended, 3);
        }
        Assert.True(game.Rules.IsOver);
        stage.PressWhenReady("second");
        stage.Run(4);
        Assert.Equal((false, true), (game.Rules.IsOver, game.IsOpen));
    }
}
