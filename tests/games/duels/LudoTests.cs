/*
 * Checks the path, the dice and the catching of Ludo on bare LudoPlayer objects, then plays whole
 * matches with the AI and on the stage. A turn has a fixed order: GetNumberFromDice takes the
 * roll, remembers it and gives the tokens that may move, MoveToken moves one of them by that
 * remembered roll, and PlaysAgain then tells whether the side keeps the turn. Positions are steps
 * along a side's own path, and a negative step means the token is not on the board.
 */
using Tessarine.Games.Duels;
using Tessarine.Games.Duels.Ludo;

namespace Tessarine.Tests.Games.Duels;

public class LudoTests
{
    static LudoPlayer Side(bool red, params int[] steps)
    {
        // The given steps fill the first tokens; the others keep their starting value, which is
        // off the board.
        var side = new LudoPlayer(red);
        steps.CopyTo(side.stepNum, 0);
        return side;
    }

    [Fact]
    public void BothPathsShareTheRingAndEndInTheGoal()
    {
        Assert.Equal(52, LudoBoard.Ring.Distinct().Count());
        foreach (bool red in new[] { true, false })
        {
            var path = Enumerable.Range(0, LudoBoard.PathLength).Select(i => LudoBoard.Cell(red, i)).ToArray();
            Assert.Equal(57, path.Distinct().Count());
            // each step goes to a neighbour, only the last one leaps over the gate
            for (int i = 1; i < path.Length; i++)
                Assert.Equal(i == LudoBoard.Goal ? 4 : 1, Math.Max(Math.Abs(path[i].X - path[i - 1].X), Math.Abs(path[i].Y - path[i - 1].Y)));
        }
    }

    [Theory]
    // on an ordinary cell all who stand there are caught, and the mover plays again
    [InlineData(5, 4, new[] { 35, 35 }, 2)]
    // a safe cell, and coming out, catch nobody
    [InlineData(5, 3, new[] { 34 }, 0)]
    [InlineData(-1, 6, new[] { 26 }, 0)]
    public void TokensAreCaughtOutsideSafeCells(int from, int roll, int[] others, int caught)
    {
        // Blue's path runs 26 cells apart from red's on the shared ring. Red goes from 5 by 4 to
        // step 9, and blue's 35 is the same cell, since 35 - 26 = 9. Coming out puts red on step
        // 0, which is blue's 26.
        var (red, blue) = (Side(true, from), Side(false, others));
        Assert.Contains(0, red.GetNumberFromDice(roll));
        var move = red.MoveToken(0, blue);
        Assert.Equal(caught, move.Captured.Count);
        Assert.Equal(caught, others.Length - blue.stepNum.Count(s => s >= 0));
        Assert.Equal(caught > 0 || roll == 6, red.PlaysAgain());
    }

    [Fact]
    public void TheThirdSixInARowIsLostUntilAnotherNumberOrANewStart()
    {
        // No token is moved here, only rolls are handed in. The fourth six fails like the third,
        // so the count of sixes is not cleared by the lost one.
        var red = Side(true, 10);
        foreach (bool may in new[] { true, true, false, false })
        {
            Assert.Equal(may, red.GetNumberFromDice(6).Count > 0);
            Assert.Equal(may, red.PlaysAgain());
        }
        red.GetNumberFromDice(2);
        Assert.NotEmpty(red.GetNumberFromDice(6));
        // caught with its last token, it begins anew
        red.GetNumberFromDice(6);
        // Blue stands on 33 and goes by 3 to 36, which is red's 10. Red has by then rolled two
        // sixes since the 2, so the next would be lost if being caught did not clear the count.
        var blue = Side(false, 10 + 26 - 3);
        blue.GetNumberFromDice(3);
        Assert.Single(blue.MoveToken(0, red).Captured);
        Assert.NotEmpty(red.GetNumberFromDice(6));
    }

    [Fact]
    public void OnlyTheExactNumberReachesTheGoal()
    {
        var red = Side(true, 53);
        // The goal is step 56, so from 53 only a 3 fits; a 4 would go past it and moves nothing.
        Assert.Equal([3], red.WinningRolls);
        Assert.Equal((true, false), (red.IsStuck(4), red.IsStuck(3)));
        Assert.Empty(red.GetNumberFromDice(4));
        Assert.Equal([0], red.GetNumberFromDice(3));
        Assert.True(red.MoveToken(0, Side(false)).Won);
    }

    [Fact]
    public void AThousandMatchesEnd()
    {
        int redWins = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var chance = new Random(seed);
            LudoPlayer[] sides = [new(true), new(false)];
            var ai = new LudoAI(chance) { currentDifficulty = (DifficultyEnum)(seed % 3) };
            int turn = 0, rolls = 0;
            for (bool won = false; !won; rolls++)
            {
                Assert.True(rolls < 5000, $"match {seed}");
                LudoPlayer own = sides[turn], other = sides[1 - turn];
                int value = own.Roll(chance);
                var may = own.GetNumberFromDice(value);
                // Without a token that may move, MoveToken is not called and PlaysAgain alone
                // decides whose turn follows.
                if (may.Count > 0) won = own.MoveToken(ai.Choose(own, other, may, value), other).Won;
                if (won && turn == 0) redWins++;
                if (!own.PlaysAgain()) turn = 1 - turn;
            }
        }
        // Both sides are played by the same AI at the same strength, so the wins should be near
        // half; the range leaves room for chance and for red's first throw.
        Assert.InRange(redWins, 400, 600);
    }

    /// <summary>The player throws by pressing, each time anew; the bot by itself.</summary>
    [Fact]
    public void TwentyMatchesOnTheStageEnd()
    {
        using var stage = MatchTests.Open("Ludo", 4);
        var chance = new Random(4);
        for (int i = 0; i < 20; i++)
        {
            stage.RunUntil(() => stage.Scene.Find<LudoManager>() is { HasBegun: true }, 5);
            var match = stage.Find<LudoManager>();
            for (float until = (float)stage.Session.Time.Unscaled + 3000; match.currentState != GameStateEnum.GameOver; stage.Run(.15f))
            {
                // The limit is 3000 seconds of the stage's own clock, so a match that hangs fails
                // with its number and does not run forever.
                Assert.True(stage.Session.Time.Unscaled < until, $"match {i} stalls");
                if (match.View.Dice(true).Prompts) stage.Press(LudoBoard.Tray(true).MidX, LudoBoard.Tray(true).MidY);
                var open = match.View.Tokens(true).Where(t => t.IsOpen).ToArray();
                if (open.Length > 0) { var at = open[chance.Next(open.Length)].Centre; stage.Press(at.X, at.Y); }
            }
            stage.Session.Reload();
            stage.Run(.1f);
        }
    }
}
