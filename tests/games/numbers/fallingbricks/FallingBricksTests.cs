/*
 * Checks the falling bricks game at two depths. The first tests fill FallingRules from a text
 * board or a seed and call Land, Steer or JoiningColumn directly, without a stage or running time.
 * The later ones open a Stage, send presses and strokes at pixel positions, let time run and read
 * the rules behind the controller. Moves are animated there, so a test either waits for IsOpen or
 * acts on purpose while isAnimating is still true.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.FallingBricks;

namespace Tessarine.Tests.Games.Numbers;

public class FallingBricksTests
{
    static Stage Open() => Stage.Open("NumberFall", "NumberFall", s => s.Section("Numbers").Set("NumberFallTutorial", 1));
    /// <summary>
    /// Column 2 has its middle at 540 and the others follow 186 apart, so column 0 is at 168 and
    /// column 4 at 912.
    /// </summary>
    static float Column(int x) => 540 + (x - 2) * 186;

    /// <summary>
    /// Rows are written from top to bottom and empty ones are put above them up to seven, so the
    /// last row written is y = 0. The brick after the current one is a 2, which the landing test
    /// expects in Current.
    /// </summary>
    static FallingRules Rules(string board, int current)
    {
        FallingRules rules = new(new(1));
        string[] rows = [.. board.Split(' ')];
        Assert.True(rules.Read(new() { Field = ChainTests.Of([.. Enumerable.Repeat(".....", 7 - rows.Length), .. rows]).ToArray(), CurrentBrick = current, NextBrick = 2 }));
        return rules;
    }

    /// <summary>
    /// A size halfway between two powers goes up: 3 gives 4, 6 gives 8 and 12 gives 16, while 5 is
    /// nearer to 4.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 4)]
    [InlineData(5, 4)]
    [InlineData(6, 8)]
    [InlineData(12, 16)]
    public void AGroupMultipliesByTheNearestPowerOfTwo(int size, int factor) => Assert.Equal(factor, FallingRules.Nearest(size));

    /// <summary>
    /// In the second case the 2 joins the 2 below it to make 4, that joins the 4 on its left to
    /// make 8, and that the 8 beneath to make 16, so the score is 4 + 8 + 16 = 28.
    /// </summary>
    [Theory]
    [InlineData("..8..", 8, 16, 16)]
    // raised, fallen and merged again, three times
    [InlineData(".42.. .28..", 2, 28, 16)]
    public void WhatLandsJoinsAllEqualBricks(string board, int current, int score, int made)
    {
        var rules = Rules(board, current);
        rules.Land();
        Assert.Equal((score, made), (rules.Score, rules.Field[new(2, 0)]));
        Assert.Equal((FallingRules.Start, 2), (rules.At, rules.Current));
    }

    /// <summary>
    /// Five landings give four merges, because the first brick has nothing to join; the lesson must
    /// have ended by itself after the last.
    /// </summary>
    [Fact]
    public void InTheLessonEachBrickJoinsTheLast()
    {
        FallingRules rules = new(new(1)) { IsLesson = true };
        rules.Begin();
        for (int i = 0; i < 5; i++) rules.Land();
        Assert.Equal((4 + 8 + 16 + 32, 32, false), (rules.Score, rules.Field.Highest, rules.IsLesson));
    }

    /// <summary>
    /// In the last case the 2 is covered, but a brick landing in the empty column 1 still touches
    /// it from the side. In the second case a 4 stands there too, so no column is left and the
    /// answer is null.
    /// </summary>
    [Theory]
    // a buried one is no goal; on its top is better than beside it
    [InlineData("4.... 2...2", 2, 4)]
    [InlineData("44... 24...", 2, null)]
    [InlineData("....4 .2..2", 2, 1)]
    [InlineData("4.... 2....", 2, 1)]
    public void TheHandShowsWhereEqualBricksMeet(string board, int current, int? column) => Assert.Equal(column, Rules(board, current).JoiningColumn);

    [Fact]
    public void ItNeverPassesOverABrick()
    {
        // Column 3 is filled through all seven rows, which shuts the way from 2 to 4; a refused
        // Steer must leave At as it was.
        var rules = Rules("...2. ...4. ...2. ...4. ...2. ...4. ...2.", 8);
        Assert.False(rules.Steer(4));
        Assert.Equal(2, rules.At.X);
        Assert.True(rules.Steer(0));
    }

    [Fact]
    public void AFingerSteersAndItsReleaseDrops()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerFallingBricks>();
        stage.Stroke([new(Column(0), 900), new(Column(3), 900)], .3f, release: false);
        stage.Run(3);
        // held, it neither sinks nor lands
        Assert.Equal((3, 0), (game.Rules.At.X, game.Rules.Field.Bricks.Count()));
        stage.Release(Column(3), 900);
        Assert.NotEqual(0, game.Rules.Field[new(3, 0)]);
        stage.RunUntil(() => game.IsOpen, 3);
        stage.Press("Undo");
        Assert.Empty(game.Rules.Field.Bricks);
        // The brick that was taken back starts again in column 2 near the top, not in column 3
        // where it was let go.
        Assert.Equal((2, true), (game.Rules.At.X, game.Rules.At.Y >= FallingRules.Rows - 2));
    }

    [Fact]
    public void APressHeldWhileTheBoardMovesSteersTheNextBrick()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerFallingBricks>();
        stage.Press(Column(2), 900);
        // The finger comes down while the first brick is still animated and then rests, so the
        // next brick must go to a place for which no new movement arrives.
        stage.Stroke([new(Column(4), 900)], .02f, release: false);
        Assert.True(game.isAnimating);
        Assert.True(stage.RunUntil(() => game.IsOpen && game.Rules.At.X == 4, 2));
        stage.Release(Column(4), 900);
        Assert.NotEqual(0, game.Rules.Field[new(4, 0)]);
    }

    [Fact]
    public void ATapWhileABrickLandsDropsTheNextOneThere()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerFallingBricks>();
        stage.Press(Column(2), 900);
        Assert.True(game.isAnimating);
        stage.Press(Column(4), 900);
        Assert.True(stage.RunUntil(() => game.Rules.Field[new(4, 0)] != 0, 1));
    }

    [Fact]
    public void WhoSlidesOffTheBoardKeepsTheBooster()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerFallingBricks>();
        stage.Press(Column(2), 900);
        stage.RunUntil(() => game.IsOpen, 3);
        stage.Press("Hammer");
        // The press begins on the board and is let go far above it, so neither the brick nor the
        // aimed hammer may be used up.
        stage.Drag((Column(2), 1560), (Column(2), 250), .2f);
        stage.Run(.5f);
        Assert.Equal((1, BoosterType.ClearBrick), (game.Rules.Field.Bricks.Count(), game.Aimed));
    }

    [Fact]
    public void LeftAloneEveryBrickLandsInTheMiddleAndALastChanceMakesRoom()
    {
        using var stage = Open();
        var game = stage.Find<GameControllerFallingBricks>();
        // Without input the bricks sink by themselves until the round ends; 300 is just the limit
        // for waiting.
        Assert.True(stage.RunUntil(() => game.Round.Ended, 300));
        stage.PressWhenReady("second");
        Assert.True(stage.RunUntil(() => game.IsOpen, 6));
        Assert.True(game.Rules.CanSink);
    }
}
