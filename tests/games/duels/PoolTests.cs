/*
 * Checks the pool game on three levels: the rolling of balls on a bare PoolBalls table, points and
 * turns in a PoolMatch, and the pulling of the cue on a stage. The match tests place balls with
 * Left, shoot with Play, which steps the match until all balls rest, and only then read points,
 * turn and winner. Ball 0 is the cue ball; Types and Balls run side by side, so the same index
 * gives a ball and its colour. The red side is the player, the blue side the robot.
 */
using System.Numerics;
using Tessarine.Games.Duels.Pool;

namespace Tessarine.Tests.Games.Duels;

public class PoolTests
{
    const float Step = 1 / 60f;

    static PoolBalls Table(params Vector2[] places)
    {
        // A bare table knows no rules. The first place given is ball 0, the one the tests strike.
        var t = new PoolBalls();
        foreach (var p in places) t.Balls.Add(new() { Position = p });
        return t;
    }

    /// <summary>Plays one shot; gives the seconds until all balls rest.</summary>
    static float Play(PoolMatch match, Vector2 direction, float power)
    {
        // The direction is brought to length 1, so the power alone sets the speed; a zero
        // direction has no length to divide by and would give NaN.
        match.StrikeBall(Vector2.Normalize(direction), power);
        float seconds = 0;
        while (!match.Step(Step)) seconds += Step;
        return seconds;
    }

    /// <summary>A match in which only those balls are left; the others are gone without points.</summary>
    static PoolMatch Left(Vector2 cue, params (BallType Type, Vector2 Place)[] balls)
    {
        var match = new PoolMatch();
        // The cue ball is skipped and stays in. The others are only marked as gone, which scores
        // nothing, because points arise while the match is stepped.
        foreach (var b in match.Table.Balls.Skip(1)) b.IsIn = false;
        match.Cue.Position = cue;
        foreach (var (type, place) in balls)
        {
            // Takes the first ball of that colour which is not yet in, so naming a colour twice
            // gives two different balls. First throws when the colour is used up.
            var ball = match.Table.Balls[Enumerable.Range(1, 15).First(i => match.Types[i] == type && !match.Table.Balls[i].IsIn)];
            (ball.Position, ball.IsIn) = (place, true);
        }
        return match;
    }

    [Fact]
    public void ClothCushionsAndTurningAreTrue()
    {
        var table = Table(new Vector2(.7f, -2.5f));
        table.Strike(0, new(0, 2 * 3.16f));
        float way = 0;
        // Adds up speed times step, which is the length of the way and not the distance from the
        // start. It is longer than the table, so bounces off the cushions are part of it.
        for (; !table.AreAllBallsStopped(); table.Step(Step)) way += table.Balls[0].Velocity.Length() * Step;
        Assert.InRange(way, 11.5f, 14.5f);

        // full on another ball it nearly stops, then its turning carries it along
        table = Table(new(0, -2), new(0, -1));
        table.Strike(0, new(0, 2.5f * 3.16f));
        while (table.Hits.Count == 0) table.Step(Step);
        // The place at the moment of the hit is kept, since the roll that follows is measured from
        // here.
        float at = table.Balls[0].Position.Y, furthest = at;
        Assert.InRange(table.Balls[0].Velocity.Length(), 0, .4f);
        // Hits holds the contacts of the latest step only; if it kept the first one, this loop
        // would end after a single step. It stops at the next contact between balls, because a
        // push from another ball would falsify the measure.
        do { table.Step(Step); furthest = MathF.Max(furthest, table.Balls[0].Position.Y); } while (!table.Hits.Any(h => h.Kind == HitKind.Ball) && !table.AreAllBallsStopped());
        Assert.InRange(furthest - at, 1.4f, 2.4f);
    }

    [Fact]
    public void ABreakScatters()
    {
        var match = new PoolMatch();
        Vector2[] before = [.. match.Table.Balls.Select(b => b.Position)];
        Assert.InRange(Play(match, new(.03f, 1), 4), 1, 12);
        // Of the 16 balls, the cue ball included, at least ten must have been sunk or moved by
        // more than .15.
        Assert.True(match.Table.Balls.Zip(before).Count(p => !p.First.IsIn || Vector2.Distance(p.First.Position, p.Second) > .15f) >= 10);
    }

    /// <summary>
    /// The cue ball stands at (.6, -.7) from the ball, so a shot along the difference of the two
    /// drives the ball straight on into the corner.
    /// </summary>
    static readonly Vector2 beforePocket = new(-1.75f, 2.95f), cueBehind = new(-1.15f, 2.25f);

    [Theory]
    [InlineData(BallType.RedBall, BilliardTurn.RedTurn, 1, 0)]
    [InlineData(BallType.BlueBall, BilliardTurn.BlueTurn, 0, 1)]
    public void AnOwnBallGivesAnotherShotAndEachBallCountsForItsColour(BallType ball, BilliardTurn next, int red, int blue)
    {
        var match = Left(cueBehind, (ball, beforePocket));
        Play(match, beforePocket - cueBehind, 1);
        // A blue ball sunk by red's opening shot scores for blue and hands over the turn; a red
        // one scores for red, who goes on.
        Assert.Equal((red, blue, next), (match.RedPoints, match.BluePoints, match.billiardTurn));
        Assert.True(match.Cue.IsIn);
    }

    [Theory, InlineData(6, BilliardTurn.BlueTurn), InlineData(7, BilliardTurn.RedTurn)]
    public void TheBlackBallWinsAfterTheSevenOwnOnesAndLosesBefore(int sunk, BilliardTurn winner)
    {
        var match = Left(cueBehind);
        // Each pass lays the next red ball before the pocket and puts the cue ball back. Red keeps
        // the turn after an own ball, so it is also red who shoots at the black one.
        for (int i = 0; i < sunk; i++)
        {
            var red = match.Table.Balls[Enumerable.Range(1, 15).Where(k => match.Types[k] == BallType.RedBall).ElementAt(i)];
            (match.Cue.Position, red.Position, red.IsIn) = (cueBehind, beforePocket, true);
            Play(match, beforePocket - cueBehind, 1);
        }
        Assert.Equal(sunk, match.RedPoints);
        var black = match.Table.Balls[match.Types.ToList().IndexOf(BallType.BlackBall)];
        (match.Cue.Position, black.Position, black.IsIn) = (cueBehind, beforePocket, true);
        Play(match, beforePocket - cueBehind, 1);
        // With seven sunk red wins; with six one red ball is still left, so the black one gives
        // the match to blue.
        Assert.Equal(winner, match.Winner);
    }

    [Theory, InlineData(5, true), InlineData(6, false)]
    public void AShotThatSinksTheLastOwnBallBeforeTheBlackOneIsNotTooEarly(int sunk, bool early)
    {
        var match = Left(cueBehind);
        RollingBall Ball(BallType type, int nth = 0) => match.Table.Balls[Enumerable.Range(1, 15).Where(k => match.Types[k] == type).ElementAt(nth)];
        for (int i = 0; i < sunk; i++)
        {
            Lay(i);
            Play(match, beforePocket - cueBehind, 1);
        }
        // This red ball is laid but not yet played, and the question is about the coming shot.
        // After five it would be the sixth, so the black ball falls too early; after six it is the
        // seventh, and the black ball may fall.
        Lay(sunk);
        // it hangs over a hole, and falls when all the others rest
        (Ball(BallType.BlackBall).Position, Ball(BallType.BlackBall).IsIn) = (PoolTable.Pockets[5] + .42f * Vector2.Normalize(new(-1, 1)), true);
        Assert.Equal((sunk, early), (match.RedPoints, match.WouldSinkBlackTooEarly(Vector2.Normalize(beforePocket - cueBehind), 1)));

        void Lay(int red) => (match.Cue.Position, Ball(BallType.RedBall, red).Position, Ball(BallType.RedBall, red).IsIn) = (cueBehind, beforePocket, true);
    }

    [Fact]
    public void AStraightShotIntoAnOpenCornerGoesIn()
    {
        int tried = 0, sunk = 0;
        for (float x = -1.4f; x <= 1.4f; x += .2f)
            for (float y = .4f; y <= 2.6f; y += .2f)
                foreach (var pocket in PoolTable.Pockets.Take(2))
                {
                    var ball = new Vector2(x, y);
                    // The cue ball is set one unit behind the ball on the line to the pocket, so a
                    // full hit sends the ball along that line.
                    var way = Vector2.Normalize(pocket - ball);
                    var match = Left(ball - way, (BallType.RedBall, ball));
                    Play(match, way, 2);
                    // The shots are counted as they are made, since adding .2 to a float again and
                    // again may include or miss the last place. Only one red ball is left in each
                    // match, so RedPoints adds 0 or 1.
                    tried++;
                    sunk += match.RedPoints;
                }
        Assert.True(sunk > tried * .85f, $"{sunk} of {tried}");
    }

    [Theory, InlineData(0, 1, -1), InlineData(0, 1, -.3f), InlineData(3, -1, 0), InlineData(5, -1, 1)]
    public void ABallThatHangsOverAHoleFalls(int pocket, float x, float y)
    {
        // x and y give only the side from which the ball hangs over; its distance from the
        // pocket's centre is .42 each time.
        var hanging = PoolTable.Pockets[pocket] + .42f * Vector2.Normalize(new(x, y));
        var match = Left(PoolTable.CueSpot, (BallType.RedBall, hanging));
        Play(match, new(0, 1), .3f);
        Assert.Equal((1, BilliardTurn.RedTurn), (match.RedPoints, match.billiardTurn));
    }

    [Fact]
    public void APottedCueBallComesBackToTheFreePlaceNextToItsSpot()
    {
        // The blue ball occupies the cue ball's spot, so the cue ball cannot return exactly there.
        var match = Left(cueBehind, (BallType.BlueBall, PoolTable.CueSpot));
        Play(match, PoolTable.Pockets[0] - cueBehind, 1);
        Assert.True(match.Cue.IsIn);
        // Two radii apart the balls just touch; anything less would overlap.
        Assert.InRange(Vector2.Distance(match.Cue.Position, PoolTable.CueSpot), 2 * PoolTable.Radius, 3 * PoolTable.Radius);
        Assert.Equal(BilliardTurn.BlueTurn, match.billiardTurn);
    }

    [Fact]
    public void WhoPullsAndComesBackHasNotShot()
    {
        using var stage = MatchTests.Open("Billiard");
        stage.Press(540, 900);
        stage.Run(.5f);
        // The finger ends where it began, so no pull is left at the release and the turn is not
        // used up.
        stage.Stroke([new(200, 600), new(900, 1500), new(200, 600)], 1.2f);
        stage.Run(.5f);
        Assert.Equal((true, false), (stage.Find<BilliardTurnManager>().canShoot, stage.Find<BilliardTurnManager>().Match.IsRolling));
    }

    [Fact]
    public void APullStartsAnywhereOnTheTableAndAPanelEndsIt()
    {
        using var stage = MatchTests.Open("Billiard");
        stage.Press(540, 900);
        stage.Run(.5f);
        var turns = stage.Find<BilliardTurnManager>();
        // The key is held for .1 seconds so that a frame sees it, and the longer run lets the
        // panel come or go. The first call opens the panel, the second closes it.
        void Escape() { stage.Session.Input.KeyDown(Engine.Key.Escape); stage.Run(.1f); stage.Session.Input.KeyUp(Engine.Key.Escape); stage.Run(.6f); }
        stage.Drag((200, 600), (200, 1100), .2f, release: false);
        Assert.True(turns.Cue.isAiming);
        Escape();
        // The finger leaves while the panel is open, and this must not count as a shot.
        stage.Release(200, 1100);
        Escape();
        Assert.Equal((true, false), (turns.canShoot, turns.Match.IsRolling));
        stage.Drag((200, 600), (200, 1100), .2f);
        stage.Run(.3f);
        Assert.True(turns.Match.IsRolling);
    }

    [Fact]
    public void AFingerThatCameTooEarlyPullsAsSoonAsItMay()
    {
        using var stage = MatchTests.Open("Billiard");
        stage.Press(540, 900);
        stage.Run(.5f);
        var turns = stage.Find<BilliardTurnManager>();
        // a soft shot that reaches nothing: it is the robot's turn
        stage.Drag((200, 600), (200, 660), .2f);
        stage.RunUntil(() => turns.Match.billiardTurn == BilliardTurn.BlueTurn, 10);
        stage.Drag((200, 600), (200, 700), .2f, release: false);
        Assert.False(turns.Cue.isAiming);
        Assert.True(stage.RunUntil(() => turns.canShoot, 30));
        stage.Run(.1f);
        Assert.True(turns.Cue.isAiming);
        // The pull began only when the turn came, at the place where the finger already lay.
        // Released there, it has no length and shoots nothing, though a pull of 60 was enough
        // above.
        stage.Release(200, 700);
        stage.Run(.3f);
        Assert.False(turns.Match.IsRolling);
    }

    static void PlayToTheEnd(int seed)
    {
        var (match, chance) = (new PoolMatch(), new Random(seed));
        var ai = new BilliardAI(chance);
        for (int shots = 0; match.Winner == null; shots++)
        {
            Assert.True(shots < 2000, $"match {seed}");
            // Blue is played by the AI. Red shoots blindly, turning 2.4 radians further with each
            // shot and starting at an angle set by the seed, with a power from 1 to 4.
            var (direction, power) = match.billiardTurn == BilliardTurn.BlueTurn ? ai.MakeMove(match)
                : (new(MathF.Cos(shots * 2.4f + seed), MathF.Sin(shots * 2.4f + seed)), 1 + 3 * chance.NextSingle());
            Assert.InRange(Play(match, direction, power), 0, 12);
            Assert.All(match.Table.Balls, b => Assert.True(!b.IsIn || MathF.Abs(b.Position.X) < 2.2f && MathF.Abs(b.Position.Y) < 3.45f));
        }
    }

    [Fact]
    public void MatchesEndAndNothingLeavesTheTable() { for (int seed = 0; seed < 40; seed++) PlayToTheEnd(seed); }

    /// <summary>
    /// Each seed has its own match and its own Random, so the matches can run side by side.
    /// Parallel.For wraps a failed check in an AggregateException.
    /// </summary>
    [Fact, Trait("Category", "Levels")]
    public void AThousandMatchesEnd() => Parallel.For(0, 1000, PlayToTheEnd);

    [Fact]
    public void TwentyMatchesOnTheStageEnd()
    {
        using var stage = MatchTests.Open("Billiard", 4);
        for (int i = 0; i < 20; i++)
        {
            stage.RunUntil(() => stage.Scene.Find<BilliardManager>() is { HasBegun: true }, 5);
            var turns = stage.Find<BilliardTurnManager>();
            for (float until = (float)stage.Session.Time.Unscaled + 4000; turns.isBattleTime; stage.Run(.2f))
            {
                Assert.True(stage.Session.Time.Unscaled < until, $"match {i} stalls");
                // Skipping still runs the stage for .2 seconds, because that stands in the loop's
                // header; so time passes while the robot plays or balls roll.
                if (!turns.canShoot) continue;
                // it plays like the bot, at the nearest red ball
                var (from, to) = (turns.Match.Cue.Position, turns.Match.Table.Balls.Skip(1).Where((b, k) => b.IsIn && turns.Match.Types[k + 1] != BallType.BlueBall).Select(b => b.Position).First());
                // The target is the first ball in the list's order that is in and not blue, the
                // black one included; k + 1 makes up for the skipped cue ball. The finger is drawn
                // away from the target, since a pull shoots the opposite way.
                Vector2 a = PoolTable.ToStage(from), b = PoolTable.ToStage(from - Vector2.Normalize(to - from) * 2.4f);
                // Held within the stage's edges, for the end of a long pull could lie outside; the
                // shot may then be weaker or turned a little.
                stage.Drag((a.X, a.Y), (Math.Clamp(b.X, 10, 1070), Math.Clamp(b.Y, 10, 1910)), .1f);
                stage.Run(.2f);
            }
            Assert.True(turns.Manager.IsOver);
            stage.Session.Reload();
            stage.Run(.1f);
        }
    }
}
