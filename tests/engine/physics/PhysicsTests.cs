using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Physics;

public class PhysicsTests
{
    sealed class Ear : Component, IContacts, ISensing
    {
        public List<string> Heard = [];
        public void ContactEnter(Contact c) => Heard.Add($"touches {c.Other.Object.Name}");
        public void ContactExit(Contact c) => Heard.Add($"leaves {c.Other.Object.Name}");
        public void SensorEnter(Collider own, Collider other) => Heard.Add($"notices {other.Object.Name}");
        public void SensorExit(Collider own, Collider other) => Heard.Add($"misses {other.Object.Name}");
    }

    static SceneObject Ball(SceneObject parent, string name, float x, float y, BodyKind kind = BodyKind.Dynamic, float radius = .5f, bool sensor = false) =>
        parent.Add(name, x, y, o =>
        {
            o.Add<Ear>();
            o.Add<Body>(b => b.Kind = kind);
            o.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (radius, sensor));
        });

    static SceneObject Floor(SceneObject parent, float y = 0) => parent.Add("floor", 0, y, o => o.Add<BoxCollider>(b => b.Size = new(20, 1)));

    [Fact]
    public void AThingFallsTouchesAndIsLeftBehindWhenItsGroundGoes()
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "ball", 0, 3); });
        var ball = stage.Scene.Child("ball")!;
        stage.Run(4);
        Assert.Equal(1, ball.Y, .02f);
        Assert.False(ball.Need<Body>().IsAwake);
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
        two.X = .8f;
        stage.Steps(2);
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
        Assert.Equal(1.5f, stage.Scene.Child("ball")!.Y, .02f);
    }

    [Fact]
    public void AHandMovedThingPushesOthers()
    {
        using var stage = Stage.Of(s => { s.Physics().Gravity = default; Ball(s.World, "hand", 0, 0, BodyKind.Moved); Ball(s.World, "ball", 1.1f, 0); });
        stage.Scene.Child("hand")!.MoveXTo(2, .5f);
        stage.Run(1);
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
        Assert.Equal([true, true, false], new[] { "ghost", "friend", "ball" }.Select(n => stage.Scene.Child(n)!.Y < -1));
    }

    [Fact]
    public void QuestionsSeeSensorsWhenAskedAndAnswerInAFixedOrder()
    {
        using var stage = Stage.Of(s =>
        {
            s.Physics().Gravity = default;
            for (int i = 0; i < 3; i++) Ball(s.World, $"{i}", 3 - i, 0, BodyKind.Static, sensor: i == 1);
            s.World.Add("line", 0, 5).Add<LineCollider>(l => l.Points = [new(-2, 0), new(2, 0), new(-2, -1), new(2, -1)]);
        });
        var physics = stage.Scene.Physics();
        Assert.Equal(["0", "1", "2"], physics.Circle(new(2, 0), 1).Select(c => c.Object.Name));
        Assert.Equal(["2", "0"], physics.Rays(new(-5, 0), new(9, 0)).Select(h => h.Collider.Object.Name));
        Assert.Equal("2", physics.Ray(new(-5, 0), new(9, 0), sensors: true)!.Value.Collider.Object.Name);
        Assert.Single(physics.At(new(0, 5)));
    }

    [Fact]
    public void TheSameInputGivesTheSameResultToTheLastBit()
    {
        static Vector2[] Play()
        {
            using var stage = Stage.Of(s =>
            {
                s.World.Add("bowl", 0, -4, o => o.Add<WallCollider>(w => w.Points = [new(-4, 9), new(-4, 0), new(4, 0), new(4, 9)]));
                for (int i = 0; i < 200; i++) Ball(s.World, $"{i}", i % 12 * .5f - 3, i / 12 * .6f, radius: .2f);
            });
            stage.Run(4);
            return [.. stage.All<Body>().Select(b => b.Object.Position)];
        }
        Assert.Equal(Play(), Play());
    }
}
