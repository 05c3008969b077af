/*
 * Checks table tennis from the inside out: a ball alone, then the rules of a match fed with one
 * finger position per step of a sixtieth of a second, then the whole scene with presses and drags.
 * Player 1 stands at negative y and strikes towards positive y. Tests that need a certain stroke
 * first hold the finger still for a while, then place or hit the ball themselves, so that neither
 * the bat's arrival nor an earlier rally disturbs the result. Shares of wins come from many seeded
 * matches played by simulated hands.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.PingPong;
using Tessarine.Levels;

namespace Tessarine.Tests.Games.Arcade;

public class PingPongTests
{
    [Fact, Trait("Category", "Levels")]
    public void AGoodPlayerWinsAboutHalfOfHisMatchesAndABeginnerAThird()
    {
        // Dividing the wins of 300 matches by 3 gives percent: 150 wins are 50. Each seed builds
        // its own match and its own player, so the parallel order cannot change the count.
        static float Share(Func<Random, Func<PingPongManager, float, Vector2>> player) =>
            Enumerable.Range(1, 300).AsParallel().Count(seed => PingPongHand.Wins(new(new(seed)), player(new(seed)))) / 3f;
        Assert.InRange(Share(r => new PingPongHand(r).Finger), 40, 70);
        Assert.InRange(Share(r => new PingPongBeginner(r).Finger), 25, 50);
    }

    [Fact]
    public void EachSideServesThreeBallsInARowAndNobodyAfterTheLastPoint()
    {
        var match = new PingPongManager(new(3));
        var hand = new PingPongHand(new(3));
        List<Player> serves = [];
        while (!match.isCompleted)
        {
            match.Step(1 / 60f, hand.Finger(match, 1 / 60f));
            serves.AddRange(match.News.Where(n => n.What == PingPongEvent.Served).Select(n => n.By));
        }
        // One serve belongs to each point, so a serve after the last point would make the counts
        // differ.
        Assert.Equal(match.player1Score + match.player2Score, serves.Count);
        // Serves 0 to 2 belong to whoever began, 3 to 5 to the other, 6 to 8 to the first again:
        // for serve 4, 4 / 3 is 1, which is odd, so the other side must have it.
        Assert.All(serves.Select((by, i) => (by, i)), s => Assert.Equal(serves[0] == s.by, s.i / 3 % 2 == 0));
        for (int i = 0; i < 300; i++) match.Step(1 / 60f, new(0, -3));
        Assert.False(match.ball.IsShown);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(12, 1.5f)]
    [InlineData(30, 2)]
    public void TheSpeedOfTheSwingIsTheSpeedOfTheBall(float speed, float multiplier)
    {
        var match = new PingPongManager(new(1));
        // Half a second in one place lets the bat come to rest there, so that only the swing below
        // is measured.
        for (int i = 0; i < 30; i++) match.Step(1 / 60f, new(-3, -4));
        // A step of speed / 60 in a sixtieth of a second makes the hand move at exactly the given
        // speed; at 30 that is half a unit per step.
        for (float x = -3; x < 2.5f; x += speed / 60) match.Step(1 / 60f, new(x, -4));
        Assert.Equal(multiplier, match.player1.multiplier, .06f);
    }

    /// <summary>Wiping from side to side, stirring, rubbing at the net, or drawing wide eights, all without a look at the ball.</summary>
    [Theory, InlineData(-3.3f, 2.5f, 0, 1, 9), InlineData(-3.3f, 2.5f, 1.5f, 1, 8), InlineData(-1.7f, .5f, .4f, 1, 4), InlineData(-3.3f, 2.2f, -1.4f, 2, 5)]
    public void ABlindHandHardlyEverWins(float y, float width, float height, int loops, float radians)
    {
        bool Wins(int seed)
        {
            // The seed also sets where on its path the hand begins, and each match keeps its own
            // angle.
            float turn = seed;
            // Stretching the cosine by 1.3 and cutting it at 1 makes the hand rest a moment at
            // each side. One loop gives a line or an oval, two give an eight.
            return PingPongHand.Wins(new(new(seed)), (_, s) => new(width * Math.Clamp(1.3f * MathF.Cos(turn += radians * s), -1, 1), y + height * MathF.Sin(loops * turn)));
        }
        Assert.InRange(Enumerable.Range(1, 100).AsParallel().Count(Wins), 0, 22);
    }

    /// <summary>A serve pushed to the right goes there, one that is only wiped to the right hops softly to the middle.</summary>
    [Theory, InlineData(.6f, 1, true), InlineData(1, 0, false)]
    public void OnlyAPushGivesForceAndAim(float aside, float forwards, bool aims)
    {
        var match = new PingPongManager(new(1), PlayMode.Players);
        // The hand starts 2.2 units behind the ball's place, against its own direction, so its
        // straight path leads through the ball. Both cases move .3 per step; only the direction
        // differs.
        Vector2 way = Vector2.Normalize(new(aside, forwards)), at = new Vector2(0, -3) - 2.2f * way;
        for (int i = 0; i < 30; i++) match.Step(1 / 60f, at);
        match.ball.ResetBall(new(0, -3));
        while (!match.ball.isMoving) match.Step(1 / 60f, at += way * .3f);
        Assert.Equal(aims, match.ball.direction.X > .3f);
        Assert.Equal(aims, match.ball.multiplierFromPlayer > 1.2f);
    }

    [Fact]
    public void ABallPassesThroughBatsUntilItHasBounced()
    {
        var ball = new PingPongBall();
        ball.ResetBall(new(0, -2));
        ball.Hit(Player.Player1, new(Vector2.UnitY, 1.5f));
        Assert.False(ball.isColliding);
        while (!ball.Step(1 / 60f)) Assert.False(ball.isColliding);
        Assert.True(ball.isColliding);
        // Hit from y = -2, the ball must come down on the other half, and only that bounce makes
        // it touchable again.
        Assert.InRange(ball.At.Y, 2.4f, 2.8f);
    }

    [Theory]
    [InlineData(3.4f, .3f)]
    [InlineData(-3.6f, -.6f)]
    public void ABallHitBesideTheTableStillLandsOnTheOtherHalf(float x, float aside)
    {
        // Both cases start beside the table and aim further outwards, so a ball flying straight on
        // would miss it.
        var ball = new PingPongBall();
        ball.ResetBall(new(x, -4));
        ball.Hit(Player.Player1, new(Vector2.Normalize(new(aside, 1)), 2));
        while (!PingPongTable.IsLost(ball.At)) ball.Step(1 / 60f);
        Assert.True(ball.IsGood);
    }

    [Fact]
    public void AShotThatDropsBesideTheOwnHalfIsNotHitAgainAndIsTheOthersPoint()
    {
        var match = new PingPongManager(new(1));
        Vector2 place = new(2.6f, -4);
        for (int i = 0; i < 60; i++) match.Step(1 / 60f, place);
        match.ball.ResetBall(place);
        // Hit straight to the side, the ball cannot reach the other half. The bat stays where the
        // ball was, so a second touch would show up in the news.
        match.ball.Hit(Player.Player1, new(Vector2.UnitX, 1));
        while (match.ball.IsShown)
        {
            match.Step(1 / 60f, place);
            Assert.DoesNotContain(match.News, n => n.What == PingPongEvent.Hit);
        }
        Assert.Equal((0, 1), (match.player1Score, match.player2Score));
    }

    [Fact]
    public void TheLastPointBringsTheResultAndThenTheMenu()
    {
        using var stage = Stage.Open("PingPong", "PingPong", seed: 5);
        // nobody returns anything
        stage.Press(540, 1700);
        var match = stage.Find<PingPongMatch>();
        var hand = new PingPongHand(new(1));
        Assert.True(stage.RunUntil(() =>
        {
            // Strokes only when player 1 has to serve and the ball lies waiting; no ball is ever
            // returned, so the points come quickly.
            if (match.Rules.playerTurn == 1 && match.Rules.ball is { IsShown: true, isMoving: false }) stage.Drag((540, 1760), (540, 1400), .2f);
            return match.Rules.isCompleted;
        }, 300));
        stage.Run(2.5f);
        Assert.NotNull(stage.Scene.Child("result"));
        // each point has brought its side a friend
        Assert.Equal([3 + match.Rules.player1Score, 3 + match.Rules.player2Score], stage.Find<PingPongCrowd>().Visit.Fans);
        // nobody is sent away while he reads
        stage.Run(4);
        Assert.NotNull(stage.Scene.Child("result"));
        // The result has now stood untouched for more than 6 seconds; only then may the menu take
        // over by itself.
        Assert.True(stage.RunUntil(() => stage.Scene.Game == "", 6));
    }

    [Fact]
    public void PointsFromOutsideEndAMatchAndATouchedResultStays()
    {
        using var stage = Stage.Open("PingPong", "PingPong", seed: 5);
        var match = stage.Find<PingPongMatch>();
        stage.Run(.5f);
        for (int i = 0; i < PingPongManager.maxScore; i++) match.Rules.GiveScorePlayer1();
        stage.Run(2.5f);
        Assert.NotNull(stage.Scene.Child("result"));
        stage.Press(540, 1700);
        stage.Run(6);
        Assert.NotNull(stage.Scene.Child("result"));
        stage.PressWhenReady("retry");
        // A retry builds a new match object, so a changed reference is the sign that it has begun.
        Assert.True(stage.RunUntil(() => stage.Find<PingPongMatch>() != match, 3));
    }

    [Fact]
    public void EachSideTellsWhenItsFingerComesAndGoesAlsoWhenTheNextOneComesAtOnce()
    {
        using var stage = Stage.Open("PingPong", "PingPong");
        var input = stage.Session.Input;
        MultiTouchRayInput touches = new(input);
        List<string> told = [];
        touches.OnPlayer1Down += () => told.Add("1 down");
        touches.OnPlayer1Up += () => told.Add("1 up");
        touches.OnPlayer2Down += () => told.Add("2 down");
        touches.OnPlayer2Up += () => told.Add("2 up");
        // The stage goes first so that the input has taken in the presses before the touches
        // compare it with what they saw last.
        void Step() { stage.Steps(1); touches.Step(); }
        input.Press(0, new(500, 1500));
        input.Press(1, new(500, 500));
        Step();
        input.Release(0, new(500, 1500));
        // One finger leaves and another comes on the same side within one step. The side is never
        // seen empty between two steps, yet both the up and the down must be told, in this order.
        input.Press(2, new(300, 1500));
        Step();
        input.Release(1, new(500, 500));
        Step();
        Assert.Equal(["1 down", "2 down", "1 up", "1 down", "2 up"], told);
    }
}
