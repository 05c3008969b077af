/*
 * Checks that polygon, line and wall colliders get a sensible mass and stay stable for awkward
 * outlines, and that a line can hold a pile of small bodies. Most of it goes through Mass, which
 * drops a single body with the given collider, checks the fall and returns the mass. Mass is
 * compared directly with area, so the tests count on a default density of 1.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Physics;

public class ShapeTests
{
    static float Mass<T>(Action<T> set) where T : Collider, new()
    {
        using var stage = Stage.Of(s => s.World.Add("a", o => { o.Add<Body>(); o.Add(set); }));
        var body = stage.Scene.Child("a")!.Need<Body>();
        stage.Run(.5f);
        // A shape that spoiled its body would show here, as a body that does not fall or whose
        // place is no longer finite.
        Assert.True(body.Object.Y < 0 && float.IsFinite(body.Object.Y));
        return body.Mass;
    }

    /// <summary>
    /// Odd corners are scaled to the inner radius: 1 gives a regular polygon, and .6 with 40
    /// corners a star of 20 points.
    /// </summary>
    static Vector2[] Round(int corners, float inner) =>
        [.. Enumerable.Range(0, corners).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / corners), MathF.Sin(i * MathF.Tau / corners)) * (i % 2 == 0 ? 1 : inner))];

    static float Area(Vector2[] v)
    {
        float area = 0;
        // Adds up twice the signed area, edge by edge. The L of the first outline gives 2 + 1 + 1
        // + 2 = 6, so 3; the sign depends on the winding and is dropped below.
        for (int i = 0; i < v.Length; i++) area += v[i].X * v[(i + 1) % v.Length].Y - v[i].Y * v[(i + 1) % v.Length].X;
        return MathF.Abs(area / 2);
    }

    public static TheoryData<Vector2[]> Outlines => new(
        (Vector2[])[new(0, 0), new(2, 0), new(2, 1), new(1, 1), new(1, 2), new(0, 2)],
        [new(0, 0), new(0, 0), new(0, 1), new(1, 1), new(1, 1), new(1, .5f), new(1, 0), new(0, 0)],
        Round(40, 1), Round(40, .6f));

    [Theory, MemberData(nameof(Outlines))]
    public void AnyOutlineIsFilledWhole(Vector2[] outline) =>
        Assert.Equal(Area(outline), Mass<PolygonCollider>(c => c.Outline = outline), .01f * Area(outline));

    /// <summary>What a hand can draw: nothing, a dot, a flat stroke, a crossing one. None may stop the game or break other bodies.</summary>
    [Fact]
    public void AnyStrokeIsSafe()
    {
        foreach (Vector2[] points in (Vector2[][])[[], [new(0, 0)], [new(0, 0), new(0, 0)], [new(0, 0), new(1, 0), new(2, 0)], [new(0, 0), new(2, 2), new(2, 0), new(0, 2)]])
        {
            // The returned masses are ignored; the checks inside Mass are the test.
            Mass<PolygonCollider>(c => c.Outline = points);
            Mass<LineCollider>(c => c.Points = points);
            Mass<WallCollider>(c => (c.Points, c.Closed) = (points, true));
        }
    }

    [Fact]
    public void ALineWeighsTheSameHoweverSlowlyItWasDrawn()
    {
        // The same 4 units in one piece or in 40 of .1; counting the joints between pieces twice
        // would make the second heavier.
        static float Drawn(int pieces) => Mass<LineCollider>(c => c.Points = [.. Enumerable.Range(0, pieces + 1).Select(i => new Vector2(4f * i / pieces, 0))]);
        Assert.Equal(Drawn(1), Drawn(40), .02f);
    }

    sealed class Tap : Component
    {
        int poured;
        protected override void OnStep()
        {
            // One drop per step, at x 0, .02 and .04 in turn, so they don't fall in one exact
            // column.
            if (poured < 120) Scene.World.Add("drop", poured++ % 3 * .02f, 6, o => { o.Add<Body>(b => b.AddForce(new(0, -10))); o.Add<CircleCollider>(c => (c.Radius, c.Friction) = (.1f, .05f)); });
        }
    }

    [Theory, InlineData(BodyKind.Static), InlineData(BodyKind.Dynamic)]
    public void AGlassHoldsItsWater(BodyKind kind)
    {
        using var stage = Stage.Of(s =>
        {
            Things.Floor(s.World, -5.6f);
            // The glass's underside is at -5.08 and the floor's top at -5.1, so the dynamic glass
            // has just .02 to settle.
            s.World.Add("glass", 0, -5, o => { o.Add<Body>(b => b.Kind = kind); o.Add<LineCollider>(l => (l.Points, l.Radius) = ([new(-1.2f, 3), new(-1, 0), new(1, 0), new(1.2f, 3)], .08f)); });
            s.World.Add("tap").Add<Tap>();
        });
        stage.Run(5);
        var glass = stage.Scene.Child("glass")!;
        // Counted in the glass's own coordinates, so a glass that shifted or tilted a little still
        // counts as holding its drops.
        Assert.Equal(120, stage.All<CircleCollider>().Count(d => glass.ToLocal(d.Object.WorldPosition) is { Y: > 0 and < 3.5f, X: > -1.3f and < 1.3f }));
    }
}
