/*
 * Checks the components that move, fade, scale or turn an object over time. A test makes an empty
 * stage, adds an object with such a component to the world, lets time pass with Steps or Run and
 * reads the object's position, scale, turn or opacity. Many tests also switch the object or the
 * component off on its way, to see whether what was begun stays, goes back or runs on. The checks
 * are tied to the moments between the calls, so the order and the lengths of the runs belong to
 * what is tested.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Common;

public class MotionTests
{
    /// <summary>
    /// Gives no place, so the object begins at the origin, which the positions expected below count
    /// on.
    /// </summary>
    static SceneObject Put<T>(Stage stage, Action<T> setup) where T : Component, new() => stage.Scene.World.Add("o", o => o.Add(setup));

    [Fact]
    public void APathIsALoopAndOneStepReachesEachPointAtHighSpeed()
    {
        using var stage = Stage.Of(_ => { });
        // At speed 200 a single step would cover far more than the ways of length 1 between the
        // points. The expected list therefore shows that a step ends at the next point and doesn't
        // skip any, and that the fourth step begins the second round.
        var o = Put<PathMoveLoop>(stage, p => (p.usePointsDirectly, p.points, p.speed) = (true, [new(0, 0), new(1, 0), new(1, 1)], 200));
        List<Vector2> seen = [];
        for (int i = 0; i < 4; i++) { stage.Steps(1); seen.Add(o.Position); }
        Assert.Equal([new(1, 0), new(1, 1), new(0, 0), new(1, 0)], seen);
    }

    [Fact]
    public void APathMayEndAtItsLastPointAndCanBeHeld()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<PathMoveLoop>(stage, p => (p.usePointsDirectly, p.points, p.speed, p.movement, p.stopsAtEnd) = (true, [new(0, 0), new(1, 0), new(1, 1)], 2, PathMovement.Lerp, true));
        // A quarter of a second at speed 2 is about .5 of the first way, hence the range from .3
        // to .7 after the pause. Had the pause not held, the next second would have added 2 units
        // and left that range.
        stage.Run(.25f);
        ITweenBase path = o.Need<PathMoveLoop>();
        path.PauseTween();
        stage.Run(1);
        Assert.InRange(o.Position.X, .3f, .7f);
        path.PlayTween();
        // Three seconds at speed 2 are 6 units, much more than the 1.5 that are left, so a path
        // that went round would not rest at the last point.
        stage.Run(3);
        Assert.Equal(new(1, 1), o.Position);
    }

    /// <summary>
    /// The first step leads to b, the second to c, and the third decides: the path ends at (2, 1),
    /// walks back to a at (0, 0), or jumps to a and reaches b at (2, 0) within the same step.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, 2, 1)]
    [InlineData(true, false, true, 0, 0)] // round again
    [InlineData(false, true, true, 2, 0)] // and anew from the first
    public void APathInItsParentStopsAtItsEndOrBeginsAgain(bool circle, bool jump, bool moves, float x, float y)
    {
        using var stage = Stage.Of(_ => { });
        // The parent stands away from the origin so that world and local places differ: the end is
        // expected at (2, 1) within the parent, not at (7, 6).
        var parent = stage.Scene.World.Add("parent", 5, 5);
        List<SceneObject> points = [parent.Add("a"), parent.Add("b", 2, 0), parent.Add("c", 2, 1)];
        var path = parent.Add("o").Add<PathMoveLoopDefault>(p => (p.locationTransforms, p.speed, p.doLoopCircle, p.doLoopJump) = (points, 200, circle, jump));
        stage.Steps(3);
        Assert.Equal((moves, new Vector2(x, y)), (path.startMove, path.Object.Position));
    }

    [Fact]
    public void AFadeThatCountsItsLoopsGoesAfterTheLast()
    {
        using var stage = Stage.Of(_ => { });
        // One loop is the way out and the way back, so two loops of .25 each way last 1 second.
        // The object must still be active at .9 and be switched off by 1.2.
        var o = stage.Scene.World.Add("o", o => { o.Add<Sprite>(); o.Add<TweenAlphaLoop>(t => (t.duration, t.loops) = (.25f, 2)); });
        stage.Run(.9f);
        Assert.True(o.Active);
        stage.Run(.3f);
        Assert.False(o.Active);
    }

    [Fact]
    public void AMoveThatResetsIsBackWhenSwitchedOff()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<TweenMoveOnceVector>(stage, t => (t.target, t.duration, t.resetOnDisable) = (new(4, 0), 1, true));
        stage.Run(.5f);
        // Halfway to 4 is 2; the wide range leaves room for easing.
        Assert.InRange(o.Position.X, 1, 3);
        // No step runs between switching off and the check, so the way back has to happen within
        // SetActive itself.
        o.SetActive(false);
        Assert.Equal(Vector2.Zero, o.Position);
    }

    [Fact]
    public void AnEmptyPathMovesNothing()
    {
        using var stage = Stage.Of(_ => { });
        // The points are left unset while the speed is not zero, so that it is the lack of points
        // which keeps the object in place.
        var o = Put<PathMoveLoop>(stage, p => (p.usePointsDirectly, p.speed) = (true, 1));
        stage.Run(.1f);
        Assert.Equal(Vector2.Zero, o.Position);
    }

    [Fact]
    public void AWandererKeepsItsOffsetWhenSwitchedOnAgain()
    {
        using var stage = Stage.Of(_ => { });
        // The move takes .5 and the stay 10 seconds, so after 1 second the object rests at 2.
        // Switched on again it doesn't wait for the rest of the stay but moves anew, and the
        // target counts from where it stands: 2 + 2 = 4.
        var o = Put<TweenPathMoveDefault>(stage, t => (t.targetPos, t.moveTime, t.stayTime) = (new(2, 0), .5f, 10));
        stage.Run(1);
        Assert.Equal(2, o.X, 1e-3);
        o.SetActive(false);
        stage.Run(1);
        o.SetActive(true);
        stage.Run(1);
        Assert.Equal(4, o.X, 1e-3);
    }

    [Fact]
    public void AWandererSwitchedOffAndOnAgainOnItsWayHasOneWayToGo()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<TweenPathMoveDefault>(stage, t => (t.targetPos, t.moveTime, t.stayTime) = (new(2, 0), 1, 10));
        stage.Run(.5f);
        o.SetActive(false);
        o.SetActive(true);
        // Read after the object is on again, so that the full way of 2 is measured from where the
        // new move begins. A first move still running beside the second would spoil the sum or be
        // left among the tweens.
        float start = o.X;
        stage.Run(1.1f);
        Assert.Equal(start + 2, o.X, 1e-3);
        Assert.Empty(o.Tweens());
    }

    /// <summary>
    /// The picture starts at .8 and is switched off halfway through its fade, at .4. With neither
    /// flag it stays there, with one of them it returns to .8, and with both it ends at full
    /// opacity, not at its own start.
    /// </summary>
    [Theory]
    [InlineData(false, false, .4f)]
    [InlineData(true, false, .8f)]
    [InlineData(false, true, .8f)]
    [InlineData(true, true, 1)]
    public void AFadingLoopStaysOrComesBackWhenSwitchedOff(bool reset, bool back, float alpha)
    {
        using var stage = Stage.Of(_ => { });
        var o = stage.Scene.World.Add("o", o => { o.Add<Sprite>(s => s.Opacity = .8f); o.Add<TweenAlphaLoop>(t => (t.duration, t.resetOnDisable, t.comesBack) = (1, reset, back)); });
        stage.Run(.5f);
        o.SetActive(false);
        // Time goes on while the object is off; a fade that still ran would move the opacity away
        // from the expected value.
        stage.Run(.3f);
        Assert.Equal(alpha, o.Need<Sprite>().Opacity, .05f);
    }

    [Fact]
    public void AScaleComesBackWhenSwitchedOffHalfway()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<TweenScale>(stage, t => (t.scaleTo, t.scaleTime, t.resetOnDisable) = (new(3), 1, true));
        stage.Run(.5f);
        // Halfway from 1 to 3 is 2. Being inside this range proves that the scale had changed
        // before it is put back.
        Assert.InRange(o.Scale.X, 1.5f, 2.5f);
        o.SetActive(false);
        Assert.Equal(Vector2.One, o.Scale);
    }

    [Fact]
    public void AScaleMayGoOnAfterItWasSwitchedOff()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<TweenScale>(stage, t => (t.scaleTo, t.scaleTime, t.goesOnWhenOff) = (new(3), 1, true));
        stage.Run(.5f);
        // Only the component is switched off here, the object stays active. The two runs make 1.1
        // seconds, just beyond the scaleTime of 1, so the end is reached only if the tween goes
        // on.
        o.Need<TweenScale>().Enabled = false;
        stage.Run(.6f);
        Assert.Equal(new Vector2(3), o.Scale);
    }

    [Fact]
    public void WhatAFadingPictureCoversWorksOnlyWhileThePictureIsGone()
    {
        using var stage = Stage.Of(_ => { });
        var covered = stage.Scene.World.Add("covered").Add<Touch>();
        // At .3 the fade of .5 is still under way, at .6 the picture is gone and its return lies a
        // whole second off. Both checks thus fall well inside their phase.
        var o = stage.Scene.World.Add("o", o => { o.Add<Sprite>(); o.Add<TweenAlphaLoop>(t => (t.duration, t.returnDelay, t.pickObstacle) = (.5f, 1, covered)); });
        stage.Run(.3f);
        Assert.False(covered.Enabled);
        stage.Run(.3f);
        Assert.True(covered.Enabled);
    }

    [Fact]
    public void AFadeWithoutAPictureDoesNothingAndTellsNobody()
    {
        using var stage = Stage.Of(_ => { });
        bool told = false;
        var bare = Put<TweenAlphaOnce>(stage, t => t.CompleteEvent = () => told = true);
        stage.Run(.2f);
        // Must come before the second object is added, because both callbacks set the same flag.
        Assert.False(told);
        var drawn = stage.Scene.World.Add("drawn", o => { o.Add<Sprite>(); o.Add<TweenAlphaOnce>(t => (t.duration, t.CompleteEvent) = (.1f, () => told = true)); });
        stage.Run(.2f);
        Assert.True(told);
        Assert.Equal(0, drawn.Need<Sprite>().Opacity);
    }

    [Fact]
    public void ATurnWithoutLoopStartsAtOnceAndGoesTheShortWay()
    {
        using var stage = Stage.Of(_ => { });
        // A delay of 5 seconds would leave the object unturned after .6, so the result shows that
        // it is not waited for. 350 degrees and -10 are the same direction, and the short way
        // there is 10 degrees back.
        var o = Put<TweenRotate>(stage, t => (t.rotation, t.duration, t.initialDelay) = (350, .5f, 5));
        stage.Run(.6f);
        Assert.Equal(-10, o.Turn, 1e-3);
    }
}
