using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Tessarine.Engine;

public readonly record struct RayHit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance);

/// <summary>Questions to the world. Answers come in the order in which the colliders came into the scene; rays, by distance.</summary>
public sealed partial class Physics
{
    public const uint AllLayers = uint.MaxValue;
    readonly List<Collider> near = [];
    readonly List<Fixture> boxed = [];
    QueryReportFixtureDelegate? keep;

    /// <summary>Everything at a point, sensors included unless said otherwise.</summary>
    public List<Collider> At(Vector2 point, uint layers = AllLayers, bool sensors = true) => Circle(point, .001f, layers, sensors);

    public List<Collider> Circle(Vector2 centre, float radius, uint layers = AllLayers, bool sensors = true) =>
        Overlapping(new CircleShape(radius, 1), centre, 0, layers, sensors);

    public List<Collider> Box(Vector2 centre, Vector2 size, float turn = 0, uint layers = AllLayers, bool sensors = true) =>
        Overlapping(new PolygonShape(PolygonTools.CreateRectangle(size.X / 2, size.Y / 2), 1), centre, turn, layers, sensors);

    /// <summary>The nearest thing on the way, or nothing.</summary>
    public RayHit? Ray(Vector2 from, Vector2 to, uint layers = AllLayers, bool sensors = false) =>
        Rays(from, to, layers, sensors) is [var first, ..] ? first : null;

    /// <summary>All things on the way, nearest first, each once.</summary>
    public List<RayHit> Rays(Vector2 from, Vector2 to, uint layers = AllLayers, bool sensors = false)
    {
        List<RayHit> hits = [];
        if (from == to) return hits;
        float length = Vector2.Distance(from, to);
        Native.RayCast((fixture, point, normal, share) =>
        {
            if (Wanted(fixture, layers, sensors)) hits.Add(new((Collider)fixture.Tag, point.Ours(), normal.Ours(), share * length));
            return 1;
        }, from.Theirs(), to.Theirs());
        hits.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Number.CompareTo(b.Collider.Number));
        HashSet<Collider> seen = [];
        hits.RemoveAll(h => !seen.Add(h.Collider));
        return hits;
    }

    /// <summary>What overlaps a collider now, sensors and still things included; not its own body. The list is good until the next question.</summary>
    List<Collider> Near(Collider c)
    {
        near.Clear();
        foreach (var own in c.Fixtures)
        {
            own.Body.GetTransform(out var at);
            for (int i = 0; i < own.Shape.ChildCount; i++)
            {
                own.Shape.ComputeAABB(out var box, ref at, i);
                Gather(own.Shape, i, at, box, new(c, 0, true));
            }
        }
        near.Sort(static (a, b) => a.Number.CompareTo(b.Number));
        return near;
    }

    List<Collider> Overlapping(Shape shape, Vector2 centre, float turn, uint layers, bool sensors)
    {
        near.Clear();
        var at = new Transform(centre.Theirs(), turn * MathF.PI / 180);
        shape.ComputeAABB(out var box, ref at, 0);
        Gather(shape, 0, at, box, new(null, layers, sensors));
        near.Sort(static (a, b) => a.Number.CompareTo(b.Number));
        return [.. near];
    }

    static bool Wanted(Fixture f, uint layers, bool sensors) => f.Tag is Collider c && (sensors || !c.IsSensor) && (layers & 1u << c.Layer) != 0;

    /// <summary>Who asks: a collider for what it meets, or a question with layers. A value, because sensors ask in every step.</summary>
    readonly record struct Asker(Collider? Who, uint Layers, bool Sensors);

    bool Wanted(Fixture f, Collider other, Asker asker) => asker.Who is not { } who ? Wanted(f, asker.Layers, asker.Sensors)
        : other.Body != who.Body && Meet(who.Layer, other.Layer) && !IsIgnored(who, other);

    void Gather(Shape shape, int child, Transform at, AABB box, Asker asker)
    {
        boxed.Clear();
        Native.QueryAABB(keep ??= f => { boxed.Add(f); return true; }, ref box);
        foreach (var f in boxed)
        {
            if (f.Tag is not Collider other || near.Contains(other) || !Wanted(f, other, asker)) continue;
            f.Body.GetTransform(out var there);
            for (int i = 0; i < f.Shape.ChildCount; i++)
                if (Collision.TestOverlap(shape, child, f.Shape, i, ref at, ref there)) { near.Add(other); break; }
        }
    }
}
