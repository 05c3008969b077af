/*
 * Tests the game in which pairs of balls are joined by lines that must not cross. The first tests
 * drive a DotsBoard directly, without a scene: a stroke begins with TryStartLine, goes on with
 * DrawLine and ends when it joins its pair, or through EndLine or Cancel. Only an EndLine after
 * real drawing costs a move. The last two tests open the scene and follow the lesson and the step
 * from the last level to the first.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Dots;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing.Dots;

public class DotsTests
{
    /// <summary>
    /// The two straight ways cross at (0, 0), so joining one pair breaks the other.
    /// </summary>
    static readonly DotsLevel Crossed = new() { Pairs = [new(new(-3, 0), new(3, 0)), new(new(0, -3), new(0, 3))], Moves = 2 };

    /// <summary>
    /// Draws in 60 small steps, since crossings and balls are found along the way, and stops as
    /// soon as the board ends the line by joining. A stroke that ends short of a ball stays open
    /// until the caller uses EndLine or Cancel.
    /// </summary>
    static Touching Draw(DotsBoard board, Vector2 from, Vector2 to)
    {
        Assert.True(board.TryStartLine(from));
        var touching = Touching.Nothing;
        for (int i = 1; i <= 60 && board.isDrawing; i++) touching = board.DrawLine(Vector2.Lerp(from, to, i / 60f));
        return touching;
    }

    [Fact]
    public void ACrossingBreaksAPairOnlyOnce()
    {
        DotsBoard board = new(Crossed);
        Assert.Equal(Touching.Joined, Draw(board, new(-3, 0), new(3, 0)));
        Assert.Equal(new(3, 0), board.dotsPairData[0].points[^1]);
        Draw(board, new(0, -3), new(0, 3));
        Assert.Equal((false, true), (board.dotsPairData[0].isConnected, board.dotsPairData[1].isConnected));
        // Pair 0 now breaks pair 1 in return. Pair 0 has been broken once already, so the last
        // stroke can cross it without harm and both end up joined.
        Draw(board, new(-3, 0), new(3, 0));
        Assert.False(board.dotsPairData[1].isConnected);
        Draw(board, new(0, -3), new(0, 3));
        Assert.True(board.AllScriptsDone);
        // Joining and being broken cost nothing: after four strokes both moves are left.
        Assert.Equal(2, board.totalMoves);
    }

    [Fact]
    public void ALineOverTheBallThatIsReachedIsCrossedToo()
    {
        // The first line runs .3 below the centre of the ball at (0, 3), so the second may have
        // reached its ball before the hand gets there. The crossing has to count even so.
        DotsBoard board = new(new() { Pairs = [new(new(-3, 2.7f), new(3, 2.7f)), new(new(0, -3), new(0, 3))], Moves = 2 });
        Draw(board, new(-3, 2.7f), new(3, 2.7f));
        Draw(board, new(0, -3), new(0, 3));
        Assert.Equal((false, true), (board.dotsPairData[0].isConnected, board.dotsPairData[1].isConnected));
    }

    [Fact]
    public void LettingGoCostsAMoveAndAJoinedPairItsLine()
    {
        DotsBoard board = new(Crossed);
        Draw(board, new(-3, 0), new(3, 0));
        Draw(board, new(-3, 0), new(0, 0));
        board.EndLine();
        Assert.Equal((1, false), (board.totalMoves, board.dotsPairData[0].isConnected));
        // Starts from the pair's second ball, as a line may begin at either end. Letting go here
        // uses up the last of the two moves.
        Draw(board, new(0, 3), new(0, 1));
        board.EndLine();
        Assert.True(board.IsLost);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATapCostsNothingAndAStrokeThatIsTakenAwayGivesBackWhatItBroke(bool taken)
    {
        DotsBoard board = new(Crossed);
        Draw(board, new(-3, 0), new(3, 0));
        // The stroke passes (0, 0) and breaks pair 0 before it is cancelled, so there is something
        // to give back.
        if (taken) { Draw(board, new(0, -3), new(0, 2)); board.Cancel(); }
        else { board.TryStartLine(new(-3, 0)); board.EndLine(); }
        Assert.Equal((2, true, false), (board.totalMoves, board.dotsPairData[0].isConnected, board.dotsPairData[0].isLineHit));
        Assert.Equal(new(3, 0), board.dotsPairData[0].points[^1]);
    }

    [Fact]
    public void ALineWaitsOutsideItsField()
    {
        DotsBoard board = new(new() { Pairs = [new(new(DotsBoard.High.X, 0), new(0, 3))], Moves = 1 });
        // the outer half of a ball on the rim
        Assert.True(board.TryStartLine(new(DotsBoard.High.X + .5f, 0)));
        board.DrawLine(new(DotsBoard.High.X + .4f, 1));
        // The hand is still beyond the rim, so the line keeps only its starting point until the
        // hand returns.
        Assert.Single(board.dotsConnect!.points);
        board.DrawLine(new(2, 1));
        Assert.Equal(2, board.dotsConnect.points.Count);
    }

    [Fact]
    public void ShippedWaysCrossNothing() => Assert.All(DotsLevels.All, level =>
    {
        DotsBoard board = new(level);
        foreach (var touch in level.Solution.Touches)
        {
            Assert.True(board.TryStartLine(touch.Way[0]));
            // The callback fails the test at the first crossing, even if the board would count as
            // done in the end. Each leg is drawn in 100 steps, and a joined pair ends its stroke
            // early.
            for (int i = 1; i < touch.Way.Count; i++)
                for (int k = 1; k <= 100 && board.isDrawing; k++) board.DrawLine(Vector2.Lerp(touch.Way[i - 1], touch.Way[i], k / 100f), (_, _) => Assert.Fail("crossed"));
        }
        Assert.True(board.AllScriptsDone);
    });

    [Fact]
    public void TheLessonComesBackUntilSomebodyHoldsHands()
    {
        using var s = Stage.Open("ConnectBall", DotsScene.SceneName, k => k.Common.Set("AgePanelPuzzle", 1));
        var (lines, way) = (s.Find<DotConnectLineController>(), DotsLevels.All[0].Solution.Touches[0].Way);
        Vector2 from = s.Scene.Camera.ToStage(way[0]), to = s.Scene.Camera.ToStage(way[^1]);
        s.Stroke([from, Vector2.Lerp(from, to, .5f)], release: false);
        // The lesson hides while a line is drawn and returns if the hand lets go too soon; joining
        // the pair removes it for good.
        Assert.Equal(0, lines.Lesson!.Alpha);
        s.Release(from.X, from.Y);
        s.Run(.3f);
        Assert.Equal(1, lines.Lesson!.Alpha);
        s.Stroke([from, to]);
        Assert.Null(lines.Lesson);
    }

    [Fact]
    public void AfterTheLastTrayTheFirstOneComesAgain()
    {
        int last = DotsLevels.All.Count;
        // The stored index starts at 0 and the level's number at 1, so last - 1 is the last level.
        using var s = Stage.Open("ConnectBall", DotsScene.SceneName, k => k.Section("ConnectBall").Set("LevelIndex", last - 1));
        s.Play(DotsLevels.All[last - 1].Solution);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Outcome == LevelStatus.Win));
        s.PressWhenReady("next");
        s.Run(.5f);
        // The default of -1 tells a stored 0 from a missing value.
        Assert.Equal((1, 0), (s.Find<LevelRun>().Number, s.Store.Section("ConnectBall").GetInt("LevelIndex", -1)));
        // the last one isn't reported as completed
        Assert.Equal(["LevelStarted", "LevelStarted"], s.Events.Select(e => e.Name).Where(n => n.StartsWith("Level")));
    }
}
