using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.Decomposition;
using Vector2 = System.Numerics.Vector2;

namespace Tessarine.Engine;

public sealed class CircleCollider : Collider
{
    float radius = .5f;
    Vector2 offset;
    public float Radius { get => radius; set { radius = value; Renew(); } }
    public Vector2 Offset { get => offset; set { offset = value; Renew(); } }
    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density) => [Disc(offset, radius, m, density)];
}

public sealed class BoxCollider : Collider
{
    Vector2 size = Vector2.One, offset;
    public Vector2 Size { get => size; set { size = value; Renew(); } }
    public Vector2 Offset { get => offset; set { offset = value; Renew(); } }
    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density)
    {
        float x = size.X / 2, y = size.Y / 2;
        return [new PolygonShape(Corners([offset + new Vector2(-x, -y), offset + new Vector2(x, -y), offset + new Vector2(x, y), offset + new Vector2(-x, y)], m), density)];
    }
}

/// <summary>Any outline that does not cross itself; hollow corners are cut into convex pieces.</summary>
public sealed class PolygonCollider : Collider
{
    IReadOnlyList<Vector2> outline = [];
    public IReadOnlyList<Vector2> Outline { get => outline; set { outline = value; Renew(); } }
    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density)
    {
        var points = Corners(outline, m);
        if (points.IsConvex() && points.Count <= 8) return [new PolygonShape(points, density)];
        var pieces = Triangulate.ConvexPartition(points, TriangulationAlgorithm.Bayazit, true, .001f, false);
        if (pieces.Count == 0) pieces = Triangulate.ConvexPartition(points, TriangulationAlgorithm.Earclip, true, .001f, false);
        return pieces.Select(p => new PolygonShape(p, density));
    }
}

/// <summary>A thick line with round ends and joints, one capsule a piece: rods, drawn strokes, ropes at rest.</summary>
public sealed class LineCollider : Collider
{
    IReadOnlyList<Vector2> points = [];
    float radius = .1f;
    public IReadOnlyList<Vector2> Points { get => points; set { points = value; Renew(); } }
    public float Radius { get => radius; set { radius = value; Renew(); } }

    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density)
    {
        for (int i = 0; i < points.Count; i++)
        {
            yield return Disc(points[i], radius, m, density);
            if (i == 0 || Vector2.DistanceSquared(points[i - 1], points[i]) < 1e-6f) continue;
            var along = Vector2.Normalize(points[i] - points[i - 1]);
            var side = new Vector2(-along.Y, along.X) * radius;
            yield return new PolygonShape(Corners([points[i - 1] - side, points[i] - side, points[i] + side, points[i - 1] + side], m), density);
        }
    }
}

/// <summary>A thin wall without inside: grounds, glasses, borders.</summary>
public sealed class WallCollider : Collider
{
    IReadOnlyList<Vector2> points = [];
    bool closed;
    public IReadOnlyList<Vector2> Points { get => points; set { points = value; Renew(); } }
    public bool Closed { get => closed; set { closed = value; Renew(); } }
    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density) =>
        points.Count < 2 ? [] : [new ChainShape(new Vertices(points.Select(p => Vector2.Transform(p, m).Theirs())), closed)];
}
