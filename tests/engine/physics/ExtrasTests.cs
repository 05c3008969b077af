/*
 * Exercises the rarer physics features: contact forces, breakable rods, slides, one-way boxes,
 * shifted balance points, nearest points and self-crossing polygons. Each test builds its own
 * stage, adjusts bodies before time passes, advances the simulation with Run or Steps, and then
 * reads the scene. The expected values are worked out from gravity, radii and box sizes, so
 * changing those in a setup means recomputing the check.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using static Tessarine.Tests.Engine.Physics.Things;

namespace Tessarine.Tests.Engine.Physics;

public class ExtrasTests
{
    sealed class Scales : Component, IContacts
    {
        /// <summary>
        /// Rest is overwritten by each stay report and so ends as the latest force; Blow keeps the
        /// force of the last contact that began.
        /// </summary>
        public float Rest, Blow;
        public void ContactEnter(Contact c) => Blow = c.Force;
        public void ContactStay(Contact c) => Rest = c.Force;
    }

    [Fact]
    public void AContactTellsTheWeightOfWhatRestsAndTheForceOfABlow()
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "ball", 0, 4).Add<Scales>(); });
        var (ball, scales) = (stage.Scene.Child("ball")!.Need<Body>(), stage.Find<Scales>());
        ball.Mass = 3;
        ball.MaySleep = false;
        stage.Run(4);
        Assert.Equal(3 * 9.81f, scales.Rest, .5f);
        Assert.True(scales.Blow > 20 * scales.Rest, $"{scales.Blow}");
    }

    /// <summary>Weighs 10: a stronger thread holds it.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(12, false)]
    public void ATieBreaksUnderTooMuchLoadAndTellsItOnce(float strength, bool breaks)
    {
        using var stage = Stage.Of(s => Ball(s.World, "ball", 0, 0).Add<Rod>(r => (r.Place, r.Strength) = (new Vector2(0, 3), strength)));
        stage.Scene.Child("ball")!.Need<Body>().Mass = 10 / 9.81f;
        int told = 0;
        stage.Find<Rod>().Broke += () => told++;
        stage.Run(1);
        Assert.Equal((breaks ? 1 : 0, !breaks), (told, stage.Find<Rod>().Holds));
        // A freed ball drops about 4.9 in the one second, a held one stays near 0.
        Assert.Equal(breaks, stage.Scene.Child("ball")!.Y < -2);
    }

    [Fact]
    public void ASlideKeepsToItsLineAndSwingsBack()
    {
        using var stage = Stage.Of(s => Ball(s.World, "ball", 0, 0).Add<Slide>(t => (t.Direction, t.Swings, t.Damping) = (90, 2, .3f)));
        var ball = stage.Scene.Child("ball")!;
        // The push is slanted and off centre, so it would carry the ball sideways and spin it if
        // the slide did not hold X and Turn.
        ball.Need<Body>().AddImpulse(new(5, 3), new(.4f, 0));
        float highest = 0;
        // The peak is sampled after every step, because the damped swing has died away by the
        // final check.
        for (int i = 0; i < 30; i++) { stage.Steps(1); highest = MathF.Max(highest, ball.Y); }
        stage.Run(4);
        Assert.InRange(highest, .05f, 1);
        Assert.Equal((0f, 0f), (MathF.Round(ball.X, 2), MathF.Round(ball.Turn, 1)));
        // its weight stretches the spring a little
        Assert.Equal(-9.81f / MathF.Pow(4 * MathF.PI, 2), ball.Y, .01f);
    }

    [Fact]
    public void AOneWayPlatformLetsThingsUpAndHoldsThemThen()
    {
        using var stage = Stage.Of(s =>
        {
            s.World.Add("shelf", 0, 0, o => o.Add<BoxCollider>(b => (b.Size, b.OneWay) = (new(6, .3f), true)));
            Ball(s.World, "ball", 0, -2);
        });
        var ball = stage.Scene.Child("ball")!;
        ball.Need<Body>().Velocity = new(0, 9);
        stage.Run(.35f);
        // Starting at -2 with speed 9, the centre is near .55 after .35 seconds, already above the
        // shelf's top at .15.
        Assert.True(ball.Y > .2f);
        stage.Run(4);
        // Shelf top .15 plus the ball's radius .5.
        Assert.Equal(.65f, ball.Y, .03f);
    }

    [Fact]
    public void WeightLowDownSetsAThingUprightAgain()
    {
        using var stage = Stage.Of(s => { Floor(s.World); Ball(s.World, "tumbler", 0, 1).Need<Body>().Balance = new(0, -.4f); });
        var tumbler = stage.Scene.Child("tumbler")!;
        tumbler.Need<Body>().SpinDamping = 2;
        tumbler.Turn = 100;
        stage.Run(12);
        Assert.Equal(0, tumbler.Turn, 4f);
    }

    /// <summary>
    /// Beside the box, inside it, and off its corner; a point inside is its own nearest point.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 1, 0)]
    [InlineData(.2f, .1f, .2f, .1f)]
    [InlineData(3, 5, 1, 1)]
    public void TheNearestPointOfAShape(float x, float y, float toX, float toY)
    {
        using var stage = Stage.Of(s => s.World.Add("box", 0, 0, o => o.Add<BoxCollider>(b => b.Size = new(2, 2))));
        stage.Steps(1);
        var near = stage.Find<BoxCollider>().Nearest(new(x, y));
        Assert.True(Vector2.Distance(near, new(toX, toY)) < .01f, $"{near}");
    }

    [Fact]
    public void TangledOutlinesAreShapesToo()
    {
        var chance = new Random(5);
        using var stage = Stage.Of(s =>
        {
            for (int i = 0; i < 300; i++)
                s.World.Add($"{i}", 0, 0, o => o.Add<PolygonCollider>(p => p.Outline = [.. Enumerable.Range(0, 5 + i % 9).Select(_ => new Vector2(chance.NextSingle(), chance.NextSingle()) * 4)]));
        });
        stage.Steps(1);
        // The circle reaches 3 from the middle of the 4 by 4 square that holds the corners, past
        // its own corners at 2.83, so each outline must be found.
        Assert.Equal(300, stage.Scene.Physics().Circle(new(2, 2), 3).Count);
    }
}
