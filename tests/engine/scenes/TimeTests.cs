/*
 * Runs routines, delayed calls, tweens and easing curves on a test stage and checks where objects
 * stand and what was called. Most tests build a stage, put an Actor on it with Put, start
 * something and then advance time with Steps, Run or RunUntil; time stands still between those
 * calls. Sixty steps make a second. Results are compared exactly once a motion has ended, mostly
 * with a tolerance while it is under way.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine;

public class TimeTests
{
    sealed class Actor : Component;

    static Actor Put(Stage stage) => stage.Scene.World.Add("actor").Add<Actor>();

    [Fact]
    public void ARoutineRunsToItsFirstWaitAtOnceAndEndsWithItsObjectsActivity()
    {
        using var stage = Stage.Of(_ => { });
        var actor = Put(stage);
        int at = 0;
        IEnumerator<Wait> Steps() { at = 1; yield return Wait.Seconds(.5f); at = 2; yield return Wait.Seconds(.5f); at = 3; }
        var routine = actor.Run(Steps());
        Assert.Equal(1, at);
        // Half a second takes 30 steps: after 29 the routine is still in its first wait, and one
        // more lets it go on.
        stage.Steps(29);
        Assert.Equal(1, at);
        stage.Steps(1);
        Assert.Equal(2, at);
        actor.Object.SetActive(false);
        actor.Object.SetActive(true);
        stage.Run(1);
        Assert.True(routine.Ended);
        Assert.Equal(2, at);
    }

    [Fact]
    public void DelayedCallsSurviveADeactivationButNotTheirObject()
    {
        using var stage = Stage.Of(_ => { });
        var actor = Put(stage);
        int once = 0, often = 0;
        actor.Call(() => once++, .5f);
        actor.Repeat(() => often++, 0, .25f);
        actor.Object.SetActive(false);
        stage.Run(1);
        // Unlike a routine, calls run on while the object is off. With no delay and a gap of .25 s
        // the repeat is heard at 0, .25, .5, .75 and 1 s: five times.
        Assert.Equal((1, 5), (once, often));
        actor.Object.Destroy();
        stage.Run(1);
        Assert.Equal(5, often);
    }

    [Fact]
    public void DroppingItsCallsAComponentLeavesThoseOfItsNeighbours()
    {
        using var stage = Stage.Of(_ => { });
        var actor = Put(stage);
        var neighbour = actor.Object.Add<Actor>();
        List<string> heard = [];
        actor.Call(() => heard.Add("own"), .1f);
        neighbour.Call(() => heard.Add("neighbour"), .1f);
        actor.CancelCalls();
        stage.Run(.2f);
        Assert.Equal(["neighbour"], heard);
    }

    [Fact]
    public void APauseStopsGameTimeOnly()
    {
        using var stage = Stage.Of(_ => { });
        var actor = Put(stage);
        int game = 0, real = 0;
        IEnumerator<Wait> Count() { while (true) { yield return Wait.Unscaled(.1f); real++; } }
        actor.Run(Count());
        actor.Repeat(() => game++, .1f, .1f);
        var move = actor.Object.MoveTo(new Vector2(10, 0), 1);
        stage.Session.Time.Scale = 0;
        stage.Run(1);
        Assert.Equal((0, 0f), (game, actor.Object.X));
        // The unscaled waits go on at Scale 0. Ten of .1 s fill the second exactly, so the last
        // may end just after it.
        Assert.InRange(real, 9, 10);
        stage.Session.Time.Scale = 1;
        stage.Run(1);
        Assert.True(move.Ended);
        Assert.Equal(10, actor.Object.X);
    }

    [Fact]
    public void AKilledTweenStaysWhereItIsAndCallsNothing()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put(stage).Object;
        bool arrived = false;
        o.MoveTo(new Vector2(10, 0), 1).Eased(Eases.Linear).Then(() => arrived = true);
        stage.Run(.5f);
        o.KillTweens();
        stage.Run(1);
        Assert.Equal(5, o.X, 1e-3);
        Assert.False(arrived);
    }

    [Fact]
    public void ATweenReadsItsStartAfterItsDelayAndLoopsBackAndForth()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put(stage).Object;
        o.MoveXTo(1, .5f).Eased(Eases.Linear).After(.5f).Loop(2);
        // Moved while the tween still waits, so its start must be 3 and not the place where it was
        // made. It reaches 1 after .5 s of delay and .5 s of motion, and the second loop brings it
        // back to 3.
        o.X = 3;
        stage.Run(1);
        Assert.Equal(1, o.X, .05);
        stage.Run(.5f);
        Assert.Equal(3, o.X, 1e-3);
        Assert.Empty(o.Tweens());
    }

    [Fact]
    public void TwoShakesAndTwoPunchesAtOnceLeaveNothingBehind()
    {
        using var stage = Stage.Of(scene => scene.Stage.Add("o", 300, 0));
        var o = stage.Scene.Stage.Child("o")!;
        for (int i = 0; i < 5; i++) { o.Shake(); o.Punch(); stage.Steps(4); }
        stage.Run(1);
        Assert.Equal((300d, 1d), (Math.Round(o.X, 3), Math.Round(o.Scale.X, 4)));
    }

    [Fact]
    public void TheLaterOfTwoMotionsGoesOnAloneAndShakesLeaveNothingBehind()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put(stage).Object;
        o.ScaleTo(2, .4f);
        o.MoveTo(10, 10, .4f);
        stage.Run(.1f);
        o.ScaleTo(1, .2f);
        // Takes over X alone: the older motion keeps Y and still brings it to 10.
        o.MoveXTo(-5, .2f);
        o.Punch();
        o.Shake();
        o.Squash(.3f, .2f);
        stage.Run(1);
        Assert.Equal((Vector2.One, new Vector2(-5, 10)), (o.Scale, o.Position));
        Assert.Equal(o.LocalMatrix, o.ShownMatrix);
    }

    [Fact]
    public void ANewMotionEndsAnOldPlanThatStillWaitsButNotItsOwn()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put(stage).Object;
        o.MoveTo(10, 10, .1f).After(.4f);
        stage.Run(.1f);
        // The plan for (10, 10) would start at .4 s. This motion begins at .1 s and has to cancel
        // it, or the object would leave (5, 0) again.
        o.MoveTo(5, 0, .1f);
        stage.Run(1);
        Assert.Equal(new(5, 0), o.Position);

        // a kept press is played in the step in which the board opens, and that board may have plans of its own
        bool open = false;
        o.Need<Actor>().AsSoonAs(() => open, () => o.MoveTo(0, 0, .1f));
        // At .1 s this opens the board and plans a move to (10, 10). The condition above then
        // holds, and its move to (0, 0) must win over that plan.
        o.Need<Actor>().Call(() => { open = true; o.MoveTo(10, 10, .1f).After(.05f); }, .1f);
        stage.Run(1);
        Assert.Equal(new(0, 0), o.Position);

        // a hop is up and down: the first one's way down leaves the second alone
        float top = 0;
        // The first hop is up at .1 s and down at .2 s, the second waits until .3 s. The first way
        // down thus starts while the second hop is waiting, and must not cancel it.
        for (int i = 0; i < 2; i++) o.MoveYTo(3, .1f).After(.3f * i).Then(() => o.MoveYTo(0, .1f));
        stage.Run(.25f);
        Assert.Equal(0, o.Y);
        for (int i = 0; i < 20; i++) { stage.Steps(1); top = MathF.Max(top, o.Y); }
        Assert.Equal(3, top, .01);
    }

    [Fact]
    public void GameTimeRunsOnOnlyWhenNobodyHoldsIt()
    {
        using var stage = Stage.Of(_ => { });
        var time = stage.Session.Time;
        time.Scale = .5f;
        time.Hold("panel");
        time.Hold("way home");
        // One of two holders is left, so time still stands. The last release brings back the .5
        // set before the holds.
        time.LetGo("panel");
        stage.Run(1);
        Assert.Equal(0, time.Scale);
        time.LetGo("way home");
        Assert.Equal(.5f, time.Scale);
    }

    [Fact]
    public void ARoutineEndsWithItsComponentAndShortRepeatsCatchUp()
    {
        using var stage = Stage.Of(_ => { });
        var actor = Put(stage);
        int calls = 0, steps = 0;
        IEnumerator<Wait> Forever() { while (true) { steps++; yield return Wait.Step; } }
        actor.Repeat(() => calls++, 0, .005f);
        actor.Run(Forever());
        stage.Run(1);
        // A gap of .005 s is shorter than a step of 1/60 s, so a step has to make three or four
        // calls to reach about 200 in the second.
        Assert.InRange(calls, 198, 202);
        actor.Destroy();
        int before = steps;
        stage.Run(1);
        Assert.Equal(before, steps);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void APieceFallsDownwardsAndLandsOnceWhereItBelongs(bool world)
    {
        using var stage = Stage.Of(_ => { });
        var o = (world ? stage.Scene.World : stage.Scene.Stage).Add("piece");
        // Y grows upwards in the world and downwards on the stage, so the way down has a different
        // sign in each.
        float down = world ? -5 : 540;
        int landings = 0;
        o.FallTo(down, landed: () => landings++);
        Assert.True(stage.RunUntil(() => landings > 0, 1));
        Assert.InRange(o.Y / down, .8f, 1);
        stage.Run(1);
        Assert.Equal((1, down), (landings, o.Y));
    }

    [Fact]
    public void AMotionMayGoOnFromWhereItHasGotToOrKeepASpeed()
    {
        using var stage = Stage.Of(_ => { });
        var (a, b) = (Put(stage).Object, Put(stage).Object);
        // Each loop goes on from the end of the last: 2, 4, 6. After 1.25 s it is halfway through
        // the third, at 5. The other object has 5 units to go at speed 10, so it is 2.5 away after
        // .25 s.
        a.MoveBy(new(2, 0), .5f).Loop(3, LoopKind.Onwards);
        b.MoveAt(new(3, 4), speed: 10);
        stage.Run(.25f);
        Assert.Equal(2.5, b.Position.Length(), .01);
        stage.Run(1);
        Assert.Equal(5, a.X, .01);
        stage.Run(1);
        Assert.Equal((6f, new Vector2(3, 4)), (a.X, b.Position));
    }

    public static TheoryData<string> Curves => [.. typeof(Eases).GetFields().Select(f => f.Name)];

    [Theory, MemberData(nameof(Curves))]
    public void EveryCurveLeadsFromStartToEndWithoutAJump(string name)
    {
        var ease = (Ease)typeof(Eases).GetField(name)!.GetValue(null)!;
        Assert.Equal((0, 1), (Math.Round(ease(0), 3), Math.Round(ease(1), 3)));
        for (float t = 0; t < .999f; t += .001f) Assert.True(MathF.Abs(ease(t + .001f) - ease(t)) < .03f, $"{name} jumps at {t}");
    }
}
