/*
 * Runs small physics scenes and compares bodies with values worked out by hand. The scenes are
 * built in Stage.Of, mostly from the Floor and Ball helpers, then changed and stepped on. The
 * tests cover waking, forces and mass, which body a collider belongs to, and the ties Rod, Weld
 * and Cord. Gravity is switched off where it would blur the numbers.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using static Tessarine.Tests.Engine.Physics.Things;

namespace Tessarine.Tests.Engine.Physics;

public class BodyTests
{
    /// <summary>
    /// Ways to take the support from under a resting ball, by filter, by shape, by place or by
    /// switching the body off. Each gets the floor and the ball, and must be noticed without anyone
    /// waking the ball.
    /// </summary>
    public static TheoryData<string, Action<SceneObject, SceneObject>> Changes => new()
    {
        { "other layer", (floor, _) => { floor.Need<Collider>().Layer = 5; floor.Scene.Physics().LetMeet(5, 0, false); } },
        { "layers part", (floor, _) => floor.Scene.Physics().LetMeet(0, 0, false) },
        { "pair ignored", (floor, ball) => floor.Scene.Physics().Ignore(floor.Need<Body>(), ball.Need<Body>()) },
        { "only a sensor now", (floor, _) => floor.Need<Collider>().IsSensor = true },
        { "thinner", (floor, _) => floor.Need<BoxCollider>().Size = new(20, .1f) },
        { "scaled", (floor, _) => floor.Scale = new(1, .1f) },
        { "moved away", (floor, _) => floor.X = 30 },
        { "body off", (floor, _) => floor.Need<Body>().Enabled = false },
    };

    [Theory, MemberData(nameof(Changes))]
    public void WhatSleepsOnAThingNoticesItsChange(string change, Action<SceneObject, SceneObject> make)
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "ball", 0, 1.05f); });
        var ball = stage.Scene.Child("ball")!;
        stage.Run(3);
        // The ball has to be asleep here, or its later fall would say nothing about waking.
        Assert.False(ball.Need<Body>().IsAwake);
        make(stage.Scene.Child("floor")!, ball);
        stage.Run(1);
        // At rest the ball's centre is 1 above the floor's. On a floor just .1 thick it comes to
        // .05 + .5 = .55, so .7 tells even the mildest change from none.
        Assert.True(ball.Y < .7f, change);
    }

    [Fact]
    public void ForcesActAtTheCentreOfMassForOneStepHoweverFineTheSolver()
    {
        static (Vector2, float) Push(int subSteps)
        {
            using var stage = Stage.Of(s =>
            {
                (s.Physics().Gravity, s.Physics().SubSteps) = (default, subSteps);
                // The collider sits 1 aside, which puts the centre of mass away from the object's
                // own place. A push applied at that place instead would make the body spin.
                s.World.Add("a", o => { o.Add<Body>(b => { b.Mass = 2; b.AddImpulse(new(4, 0)); }); o.Add<CircleCollider>(c => c.Offset = new(1, 0)); });
            });
            var body = stage.Scene.Child("a")!.Need<Body>();
            // While time stands still the large force must be used up without effect. If it were
            // kept for the next moving step, the velocity would be far off.
            stage.Session.Time.Scale = 0;
            body.AddForce(new(0, 9999));
            stage.Steps(1);
            stage.Session.Time.Scale = 1;
            body.AddForce(new(0, 120));
            stage.Steps(5);
            return (body.Velocity, body.Spin);
        }
        foreach (int n in new[] { 1, 4 })
        {
            var (v, spin) = Push(n);
            // The impulse gives 4 / 2 = 2 along x. The force acts for one step of 1/60 second and
            // gives 120 / 2 / 60 = 1 along y, although five steps follow and whatever the number
            // of substeps.
            Assert.True(Vector2.Distance(v, new(2, 1)) < 1e-3f && MathF.Abs(spin) < 1e-2f, $"{n}: {v} {spin}");
        }
    }

    [Fact]
    public void AMassOfItsOwnStaysAndTurnsAsHeavily()
    {
        using var stage = Stage.Of(s => { s.Physics().Gravity = default; Ball(s.World, "ball", 0, 0, radius: .1f).Need<Body>().Mass = 5; });
        var body = stage.Scene.Child("ball")!.Need<Body>();
        body.AddImpulse(new(0, .1f), new(.1f, 0));
        // The push of .1 at an arm of .1 gives .01 of turning, and a disc of mass 5 and radius .1
        // resists with .5 · 5 · .01 = .025. That makes .4 radians, about 23 degrees, a second.
        Assert.Equal(.01f / (.5f * 5 * .01f) * 180 / MathF.PI, body.Spin, .1f);
        // Scaling and fixing the turn could both make the mass be worked out anew from the shape,
        // so both are done before it is read again.
        body.Object.Scale = new(2);
        stage.Steps(1);
        body.FixedTurn = true;
        Assert.Equal(5, body.Mass);
    }

    [Fact]
    public void CollidersGoWithTheNearestBodyAboveThem()
    {
        using var stage = Stage.Of(s =>
        {
            s.Physics().Gravity = default;
            s.World.Add("cup", o => { o.Add("left", -1, 0).Add<BoxCollider>(); o.Add("right", 1, 0).Add<BoxCollider>(); });
            Ball(s.World, "ball", 0, 5);
        });
        var (cup, ball) = (stage.Scene.Child("cup")!, stage.Scene.Child("ball")!);
        // The boxes were there before the body, which must gather both from below it: two unit
        // squares weigh 2.
        var body = cup.Add<Body>();
        Assert.Equal(2, body.Mass, 1e-3);
        cup.Child("left")!.MoveTo(ball);
        stage.Steps(1);
        Assert.Equal(1, body.Mass, 1e-3);
        // The ball now carries the box as well as its own disc, whose area is π · .5² = π / 4.
        Assert.Equal(1 + MathF.PI / 4, ball.Need<Body>().Mass, 1e-2);
        body.Destroy();
        // Without a moving body above it the right box falls back to a static one. It must be
        // found exactly once at its place, neither lost nor entered twice.
        Assert.Equal(BodyKind.Static, cup.Child("right")!.Need<Body>().Kind);
        Assert.Single(stage.Scene.Physics().At(new(1, 0)));
    }

    [Fact]
    public void ABodyBelowAMovingBodyGoesItsOwnWay()
    {
        // The ball is a child of the cart in the scene but has a body of its own, so its world
        // position must stay while the parent moves away by 2.
        using var stage = Stage.Of(s => { s.Physics().Gravity = default; Ball(Ball(s.World, "cart", 0, 0), "ball", 0, 3); });
        stage.Scene.Child("cart")!.Need<Body>().Velocity = new(2, 0);
        stage.Run(1);
        Assert.Equal(2, stage.Scene.Child("cart")!.X, .01f);
        Assert.Equal(0, stage.Scene.Child("ball")!.WorldPosition.X, 1e-3);
    }

    [Fact]
    public void ALiftCarriesWhatRestsOnIt()
    {
        // The floor is moved by code rather than by forces. It rises by 3, and the ball, which
        // rests 1 above its centre, must end at 4.
        using var stage = Stage.Of(s => { Floor(s.World).Add<Body>(b => b.Kind = BodyKind.Moved); Ball(s.World, "ball", 0, 1); });
        stage.Run(2);
        stage.Scene.Child("floor")!.MoveYTo(3, 2);
        stage.Run(3);
        Assert.Equal(4, stage.Scene.Child("ball")!.Y, .03f);
    }

    [Fact]
    public void RodsAndWeldsHold()
    {
        using var stage = Stage.Of(s =>
        {
            // The rod takes its length from where the ball is when it is added, here 2 from the
            // pivot, and must keep it while the ball swings down.
            Ball(s.World, "pendulum", 2, 0).Add<Rod>(r => r.Place = new(0, 0));
            var fixedOne = Ball(s.World, "fixed", 6, 0, BodyKind.Static);
            // The welded ball hangs in the air beside a static one, so nothing but the weld holds
            // it against gravity.
            Ball(s.World, "welded", 7.5f, 0).Add<Weld>(w => w.To = fixedOne.Need<Body>());
        });
        stage.Run(.7f);
        var pendulum = stage.Scene.Child("pendulum")!;
        Assert.True(pendulum.Y < -1);
        Assert.Equal(2, pendulum.Position.Length(), .03f);
        Assert.Equal(0, stage.Scene.Child("welded")!.Y, .05f);
    }

    [Fact]
    public void ABarWithItsBalanceAsideTipsOverTheEdgeOnWhichItRested()
    {
        static float Turned(Vector2? balance)
        {
            using var stage = Stage.Of(s =>
            {
                Floor(s.World);
                s.World.Add("bar", 0, 2, o =>
                {
                    o.Add<BoxCollider>(b => b.Size = new(4, .2f));
                    o.Add<Body>(b => (b.Mass, b.Balance) = (3, balance));
                });
                // The post reaches from -.5 to .5 and its top is just below the bar. With the
                // balance in the middle the bar lies still, and at 1.5 its weight is beyond the
                // edge and tips it.
                s.World.Add("post", 0, 1).Add<BoxCollider>(b => b.Size = new(1, 1.6f));
            });
            stage.Run(2);
            return MathF.Abs(stage.Scene.Child("bar")!.Turn);
        }
        Assert.InRange(Turned(null), 0, 1);
        Assert.InRange(Turned(new(1.5f, 0)), 10, 180);
    }

    [Fact]
    public void ATieTakesHoldWhereCodeHasJustPutTheBody()
    {
        SceneObject ball = null!;
        using var stage = Stage.Of(s => ball = Things.Ball(s.World, "ball", 0, 0));
        stage.Run(.5f);
        // No step runs between this and the rod, so the rod must measure from the new place, 1
        // below its pivot, and not from where the fall had taken the ball. The velocity of that
        // fall is cleared as well.
        ball.Position = new(3, 3);
        ball.Need<Body>().Velocity = default;
        ball.Add<Rod>(r => r.Place = new(3, 4));
        stage.Run(1);
        Assert.Equal(3, ball.Y, .05f);
    }

    [Fact]
    public void ACordHoldsOnlyWhenItIsTaut()
    {
        SceneObject ball = null!;
        using var stage = Stage.Of(s => ball = Things.Ball(s.World, "ball", 0, 0));
        ball.Add<Cord>(c => (c.Place, c.Length) = (new(0, 1), 2));
        stage.Run(.2f);
        // The cord is slack at first, so the ball falls freely: about ½ · 9.8 · .2² ≈ .2 in this
        // time. It goes taut 2 below its pivot, at -1, where the ball comes to rest.
        Assert.InRange(ball.Y, -.25f, -.15f);
        stage.Run(2);
        Assert.Equal(-1, ball.Y, .02f);
    }
}
