/*
 * Runs the motion components in a bare stage and compares where their objects stand after known
 * times. Put adds an object at (1, 0) unless told otherwise, with one component that is set up
 * before the first step. The tests then let the stage run and read position, turn or scale, with a
 * tolerance where a movement is still under way.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Common;

public class MotionHelperTests
{
    static SceneObject Put<T>(Stage stage, Action<T>? setup = null, float x = 1) where T : Component, new() =>
        stage.Scene.World.Add("o", x, 0, o => o.Add(setup));

    public static TheoryData<ToTransform, bool, float, float, float> Ways => new()
    {
        { ToTransform.To, false, 1, 2, 3 },   // from 1 to 3 in a second
        { ToTransform.From, false, 3, 2, 1 }, // from 3 back to 1
        { ToTransform.To, true, 1, 1, 1 },    // waits for somebody to call it
    };

    [Theory, MemberData(nameof(Ways))]
    public void AMoveGoesToItsEndOrComesFromIt(ToTransform way, bool once, float start, float middle, float end)
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<TweenMoveHelper>(stage, t => (t.EndPoint, t.how, t.playOnce) = (new(3, 0), TweenHelp.Plain with { toTransform = way }, once));
        // One step has hardly moved the object, half a second brings it to the middle, and two
        // more seconds are well past the end.
        stage.Steps(1);
        Assert.Equal(start, o.X, .05f);
        stage.Run(.5f);
        Assert.Equal(middle, o.X, .05f);
        stage.Run(2);
        Assert.Equal(end, o.X, 1e-3f);
    }

    [Fact]
    public void ATurnSwitchedOffHalfwayStandsAsAtFirstAndAScaleBecomesSmall()
    {
        using var stage = Stage.Of(_ => { });
        var turned = Put<TweenRotateHelper>(stage, t => t.EndingRotation = 90);
        var scaled = Put<TweenScaleHelper>(stage, t => (t.EndPoint, t.shrinksOnDisable) = (new(2), true));
        stage.Run(.5f);
        // Half a second is about halfway, near 45 degrees and a scale of 1.5, with room for the
        // curve of the movement.
        Assert.InRange(turned.Turn, 30, 60);
        Assert.InRange(scaled.Scale.X, 1.3f, 1.7f);
        turned.SetActive(false);
        scaled.SetActive(false);
        // Switching off takes the turn back to 0 at once, while shrinksOnDisable leaves the scale
        // at .1.
        Assert.Equal((0, .1f), (turned.Turn, scaled.Scale.X));
    }

    [Fact]
    public void OneOutingLeadsBackAndAShuttleSetsOutAgain()
    {
        using var stage = Stage.Of(_ => { });
        int ends = 0;
        SceneObject once = Put<TweenMoveAndReturn>(stage, t => (t.targetPos, t.moveTime, t.stayTime, t.returns) = (new(3, 0), .5f, .5f, true)),
            again = Put<TweenMoveAndReturn>(stage, t => (t.targetPos, t.moveTime, t.stayTime, t.shuttles, t.CompleteEvent) = (new(3, 0), .5f, .5f, true, () => ends++));
        stage.Run(.8f);
        // Out until .5 seconds, then a stay until 1, so at .8 both stand at the target.
        Assert.Equal((3, 3), (once.X, again.X));
        stage.Run(1);
        // At 1.8 both are back since 1.5. The shuttle has reported two arrivals, one at each end.
        Assert.Equal((1, 1, 2), (once.X, again.X, ends));
        stage.Run(1);
        // The shuttle sets out again at 2 and arrives at 2.5, while the single outing stays at
        // home.
        Assert.Equal((1, 3), (once.X, again.X));
    }

    [Fact]
    public void APathThatSnapsStartsAnewFromItsFirstPoint()
    {
        using var stage = Stage.Of(_ => { });
        var o = Put<PathMoveLoop>(stage, p => (p.usePointsDirectly, p.points, p.speed, p.snapToStart) = (true, [new(0, 0), new(1, 0), new(1, 1)], 200, true));
        List<Vector2> seen = [];
        for (int i = 0; i < 4; i++) { stage.Steps(1); seen.Add(o.Position); }
        // The speed covers a whole stretch in one step. The last point, (1, 1), is not seen,
        // because the step that would end there already puts the object on the first.
        Assert.Equal([new(1, 0), new(0, 0), new(1, 0), new(0, 0)], seen);
    }

    [Fact]
    public void ASwingWithoutAWidthLeavesTheAngleAlone()
    {
        using var stage = Stage.Of(_ => { });
        SceneObject still = Put<TrignometricRotation>(stage, t => t.RotationFrequency = 2), swings = Put<TrignometricRotation>(stage, t => (t.AngleLimit, t.RotationFrequency) = (30, MathF.PI));
        // Without an AngleLimit an angle set from elsewhere must survive the component's steps.
        still.Turn = 12;
        stage.Run(.5f);
        // The swing follows a sine: after half a second it is 30 * sin(pi / 2), the full 30
        // degrees.
        Assert.Equal((12, 30), (still.Turn, MathF.Round(swings.Turn)));
    }
}
