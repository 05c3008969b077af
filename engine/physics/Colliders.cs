using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common.ConvexHull;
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
        return Solid(Corners([offset + new Vector2(-x, -y), offset + new Vector2(x, -y), offset + new Vector2(x, y), offset + new Vector2(-x, y)], m), density);
    }
}

/// <summary>Any outline; hollow corners are cut into convex pieces. One that crosses itself counts as what a ribbon round it would hold.</summary>
public sealed class PolygonCollider : Collider
{
    IReadOnlyList<Vector2> outline = [];
    public IReadOnlyList<Vector2> Outline { get => outline; set { outline = value; Renew(); } }
    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density)
    {
        var points = Corners(outline, m);
        if (points.Count < 3 || MathF.Abs(points.GetSignedArea()) < LeastArea) return [];
        if (points.IsConvex() && points.Count <= Physics.MostCorners) return [new PolygonShape(points, density)];
        // the library cuts a tangled outline for ever
        if (!points.IsSimple()) return Solid(GiftWrap.GetConvexHull(points), density);
        var pieces = Triangulate.ConvexPartition(points, TriangulationAlgorithm.Bayazit, true, .001f, false);
        if (pieces.Count == 0) pieces = Triangulate.ConvexPartition(points, TriangulationAlgorithm.Earclip, true, .001f, false);
        return pieces.SelectMany(p => Solid(p, density));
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
            // joints lie within their rods: only the two half ends add weight, however many points the line has
            yield return Disc(points[i], radius, m, points.Count == 1 ? density : i == 0 || i == points.Count - 1 ? density / 2 : 0);
            if (i == 0 || points[i - 1] == points[i]) continue;
            var along = Vector2.Normalize(points[i] - points[i - 1]);
            var side = new Vector2(-along.Y, along.X) * radius;
            foreach (var rod in Solid(Corners([points[i - 1] - side, points[i] - side, points[i] + side, points[i - 1] + side], m), density)) yield return rod;
        }
    }
}

/// <summary>
/// A line without thickness or weight, for grounds and borders that stand still. Two of them never meet:
/// what moves, such as a glass that can tip, is a <see cref="LineCollider"/>.
/// </summary>
public sealed class WallCollider : Collider
{
    IReadOnlyList<Vector2> points = [];
    bool closed;
    public IReadOnlyList<Vector2> Points { get => points; set { points = value; Renew(); } }
    public bool Closed { get => closed; set { closed = value; Renew(); } }
    internal override IEnumerable<Shape> Shapes(Matrix3x2 m, float density)
    {
        // not the library's chain: it works in static fields, and scenes that run side by side would disturb each other
        var path = closed ? Corners(points, m) : Path(points, m);
        bool ring = closed && path.Count > 2;
        int edges = ring ? path.Count : path.Count - 1;
        for (int i = 0; i < edges; i++)
        {
            var edge = new EdgeShape(path[i], path[(i + 1) % path.Count]);
            // an edge that knows its neighbours lets things slide over the joint
            if (ring || i > 0) (edge.HasVertex0, edge.Vertex0) = (true, path[(i + path.Count - 1) % path.Count]);
            if (ring || i < edges - 1) (edge.HasVertex3, edge.Vertex3) = (true, path[(i + 2) % path.Count]);
            yield return edge;
        }
    }
}
