/*
 * Covers the everyday behaviour of the physics: falling, sleeping, sensors, hinges, layers,
 * queries, contact data and repeatable results. Each test opens its own stage, lets time pass, and
 * reads positions or the messages that an Ear on each ball has collected. Where no step lies
 * between an action and its check, the test also demands that the news arrives during the action
 * itself. Balls have radius .5 unless told otherwise and the floor's top is at .5, so a resting
 * ball lies at 1.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using static Tessarine.Tests.Engine.Physics.Things;

namespace Tessarine.Tests.Engine.Physics;

public class PhysicsTests
{
    [Fact]
    public void AThingFallsTouchesAndIsLeftBehindWhenItsGroundGoes()
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "ball", 0, 3); });
        var ball = stage.Scene.Child("ball")!;
        stage.Run(4);
        Assert.Equal(1, ball.Y, .02f);
        Assert.False(ball.Need<Body>().IsAwake);
        // The ball is asleep here, so losing its ground must also wake it. The farewell has to be
        // heard inside Destroy, before another step.
        stage.Scene.Child("floor")!.Destroy();
        Assert.Equal(["touches floor", "leaves floor"], ball.Need<Ear>().Heard);
        stage.Run(1);
        Assert.True(ball.Y < -1);
    }

    [Fact]
    public void SensorsReportEveryPairAlsoStillOnesAndEachOther()
    {
        using var stage = Stage.Of(s =>
        {
            Ball(s.World, "one", 0, 0, BodyKind.Static, sensor: true);
            Ball(s.World, "two", 3, 0, BodyKind.Static, sensor: true);
        });
        var (one, two) = (stage.Scene.Child("one")!, stage.Scene.Child("two")!);
        stage.Steps(2);
        Assert.Empty(one.Need<Ear>().Heard);
        // At 3 apart the balls are clear of each other; at .8 they overlap, since their radii add
        // up to 1.
        two.X = .8f;
        stage.Steps(2);
        // No step follows, so both misses must be reported during SetActive.
        two.SetActive(false);
        Assert.Equal(["notices two", "misses two"], one.Need<Ear>().Heard);
        Assert.Equal(["notices one", "misses one"], two.Need<Ear>().Heard);
    }

    [Fact]
    public void CodeMovesOnlyTheAxisItTouchesAndKeepsTheVelocity()
    {
        using var stage = Stage.Of(s => Ball(s.World, "ball", 0, 10));
        var ball = stage.Scene.Child("ball")!;
        stage.Run(.5f);
        var (y, v) = (ball.Y, ball.Need<Body>().Velocity.Y);
        // X alone is written between two steps; the fall must go on as if nothing had been set.
        ball.X = 5;
        stage.Steps(1);
        Assert.Equal(5, ball.X, 1e-4);
        Assert.True(ball.Y < y && ball.Need<Body>().Velocity.Y < v);
    }

    [Fact]
    public void AGrownThingHasGrownShapes()
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "ball", 0, 5).Scale = new(2); });
        stage.Run(3);
        // Scale 2 makes the radius 1, which rests on the floor's top at .5.
        Assert.Equal(1.5f, stage.Scene.Child("ball")!.Y, .02f);
    }

    [Fact]
    public void AHandMovedThingPushesOthers()
    {
        using var stage = Stage.Of(s => { s.Physics().Gravity = default; Ball(s.World, "hand", 0, 0, BodyKind.Moved); Ball(s.World, "ball", 1.1f, 0); });
        stage.Scene.Child("hand")!.MoveXTo(2, .5f);
        stage.Run(1);
        // The hand's edge ends at 2.5, so a ball merely shoved along would stop at 3; going beyond
        // shows that it kept its speed. The hand itself must arrive unhindered.
        Assert.True(stage.Scene.Child("ball")!.X > 3);
        Assert.Equal(2, stage.Scene.Child("hand")!.X, 1e-3);
    }

    [Fact]
    public void AHingeHoldsWhileItIsOn()
    {
        using var stage = Stage.Of(s => s.World.Add("plank", 0, 0, o =>
        {
            o.Add<Body>();
            o.Add<BoxCollider>(b => b.Size = new(4, .5f));
            // The hinge sits on a child 1.5 left of the plank's centre, so the weight swings the
            // plank round while the pin stays put.
            o.Add("pin", -1.5f, 0).Add<Hinge>();
        }));
        var plank = stage.Scene.Child("plank")!;
        var pin = stage.Scene.Child("pin")!;
        stage.Run(2);
        Assert.True(Vector2.Distance(pin.WorldPosition, new(-1.5f, 0)) < .02f);
        Assert.True(MathF.Abs(plank.Turn) > 20);
        pin.Need<Hinge>().Enabled = false;
        stage.Run(1);
        Assert.True(pin.WorldPosition.Y < -2);
    }

    [Fact]
    public void LayersAndIgnoredPairsPassThroughEachOther()
    {
        using var stage = Stage.Of(s =>
        {
            Floor(s.World);
            Ball(s.World, "ghost", -3, 2).Need<CircleCollider>().Layer = 3;
            Ball(s.World, "friend", 3, 2);
            Ball(s.World, "ball", 0, 2);
            s.Physics().LetMeet(3, 0, false);
        });
        var floor = stage.Scene.Child("floor")!.Need<BoxCollider>();
        stage.Scene.Physics().Ignore(floor, stage.Scene.Child("friend")!.Need<CircleCollider>());
        stage.Run(2);
        // The third ball is the control: the floor must still carry it, at 1.
        Assert.Equal([true, true, false], new[] { "ghost", "friend", "ball" }.Select(n => stage.Scene.Child(n)!.Y < -1));
    }

    [Fact]
    public void QuestionsSeeSensorsWhenAskedAndAnswerInAFixedOrder()
    {
        using var stage = Stage.Of(s =>
        {
            s.Physics().Gravity = default;
            // Made from right to left, "0" at x 3 down to "2" at x 1, so the order of creation
            // differs from the order along the ray.
            for (int i = 0; i < 3; i++) Ball(s.World, $"{i}", 3 - i, 0, BodyKind.Static, sensor: i == 1);
            s.World.Add("line", 0, 5).Add<LineCollider>(l => l.Points = [new(-2, 0), new(2, 0), new(-2, -1), new(2, -1)]);
        });
        var physics = stage.Scene.Physics();
        Assert.Equal(["0", "1", "2"], physics.Circle(new(2, 0), 1).Select(c => c.Object.Name));
        // Rays are sorted by distance and leave out the sensor "1", whereas Circle found it
        // without being asked.
        Assert.Equal(["2", "0"], physics.Rays(new(-5, 0), new(9, 0)).Select(h => h.Collider.Object.Name));
        Assert.Equal("2", physics.Ray(new(-5, 0), new(9, 0), sensors: true)!.Value.Collider.Object.Name);
        Assert.Single(physics.At(new(0, 5)));
    }

    [Fact]
    public void ContactsSayWhereAndHowHard()
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "ball", 0, 3); });
        stage.Run(1.5f);
        var c = stage.Find<Ear>().First;
        Assert.Equal((1, .5f, 0), (MathF.Round(c.Normal.Y, 2), MathF.Round(c.Point.Y, 1), MathF.Round(c.Point.X, 2)));
        // The ball falls 2 units, from 3 to 1, so it lands at the root of 2 * 9.81 * 2, about
        // 6.26.
        Assert.Equal(MathF.Sqrt(2 * 9.81f * 2), c.Speed, .2f);
    }

    [Fact]
    public void SwitchedOffAndOnAgainAThingKeepsItsSensorsHingesAndIgnoredPairs()
    {
        using var stage = Stage.Of(s =>
        {
            Floor(s.World);
            Ball(s.World, "ghost", 0, 3);
            Ball(s.World, "gate", 5, 5, sensor: true).Add<Hinge>();
        });
        Collider Of(string name) => stage.Scene.Child(name)!.Need<Collider>();
        stage.Scene.Physics().Ignore(Of("floor"), Of("ghost"));
        foreach (string name in new[] { "ghost", "gate" })
        {
            // Chained assignments run from right to left: the body is switched before its
            // collider, off as well as on.
            Of(name).Enabled = Of(name).Body!.Enabled = false;
            stage.Steps(1);
            Of(name).Enabled = Of(name).Body!.Enabled = true;
        }
        stage.Run(1);
        Assert.True(stage.Scene.Child("ghost")!.Y < 0);
        // Gravity would have pulled the gate down by now if its hinge had been lost in the
        // switching.
        Assert.Equal(5, stage.Scene.Child("gate")!.Y, .01f);
        stage.Scene.Child("floor")!.Y = 5;
        stage.Steps(1);
        Assert.Equal(["notices floor"], stage.Scene.Child("gate")!.Need<Ear>().Heard);
    }

    sealed class Bomb : Component, IContacts
    {
        /// <summary>
        /// The floor has no Bomb, so a ball that lands there destroys just itself. When two balls
        /// meet, one callback destroys both, the other one first.
        /// </summary>
        public void ContactEnter(Contact c) { c.Other.Object.Get<Bomb>()?.Object.Destroy(); Object.Destroy(); }
    }

    [Fact]
    public void CallbacksMayDestroyWhatTheyHearOf()
    {
        using var stage = Stage.Of(s => { Floor(s.World); for (int i = 0; i < 20; i++) Ball(s.World, $"{i}", i % 5 * .3f, 1 + i * .3f, radius: .2f).Add<Bomb>(); });
        stage.Run(4);
        Assert.Empty(stage.All<Bomb>());
    }

    [Fact]
    public void LeavingTheSceneIsNoNews()
    {
        using var stage = Stage.Of(s => { Ball(s.World, "one", 0, 0, BodyKind.Static, sensor: true); Ball(s.World, "two", 0, 0, BodyKind.Static); });
        stage.Steps(1);
        // The array is taken before the reload, since a later search would look in the new scene.
        var ears = stage.All<Ear>().ToArray();
        stage.Session.Reload();
        stage.Steps(1);
        // Both sides hear of the overlap, the solid ball too, and no "misses" follows although
        // both are gone.
        Assert.Equal(["notices two", "notices one"], ears.SelectMany(e => e.Heard));
    }

    [Fact]
    public async Task TheSameInputGivesTheSameResultToTheLastBit()
    {
        static (int, int, int)[] Play()
        {
            using var stage = Stage.Of(s =>
            {
                s.World.Add("bowl", 0, -4, o => o.Add<WallCollider>(w => w.Points = [new(-4, 9), new(-4, 0), new(4, 0), new(4, 9)]));
                s.World.Add("mill", 0, -2, o => { o.Add<Body>(); o.Add<BoxCollider>(b => b.Size = new(3, .3f)); o.Add<Hinge>(h => h.Motor = (90, 500)); });
                // Rows of 12, every third thing a box, drop into a walled bowl with a turning
                // mill, so a great many contacts shape the outcome.
                for (int i = 0; i < 200; i++)
                {
                    var thing = s.World.Add($"{i}", i % 12 * .5f - 3, i / 12 * .6f - 1);
                    thing.Add<Body>();
                    if (i % 3 == 0) thing.Add<BoxCollider>(b => b.Size = new(.4f, .3f)); else thing.Add<CircleCollider>(c => c.Radius = .2f);
                }
            });
            stage.Run(4);
            return [.. stage.All<Body>().Select(b => (Bits(b.Object.X), Bits(b.Object.Y), Bits(b.Object.Turn)))];
        }
        // Comparing bits is stricter than comparing floats, where 0 and -0 count as equal.
        static int Bits(float f) => BitConverter.SingleToInt32Bits(f);
        // side by side, so that anything they shared would show
        var plays = await Task.WhenAll(Task.Run(Play), Task.Run(Play));
        Assert.Equal(plays[0], plays[1]);
    }
}
