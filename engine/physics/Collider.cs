using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Tessarine.Engine;

/// <summary>A shape that other things bump into, or a sensor that only notices them. Measured in the object's own units.</summary>
public abstract class Collider : Component
{
    /// <summary>World units; the library's own tolerance is of this size.</summary>
    const float SamePoint = .005f;
    protected const float LeastArea = 1e-5f;

    readonly List<Fixture> fixtures = [];
    float friction = .4f, bounce, density = 1;
    int layer, number;
    bool sensor;
    Matrix3x2 shaped;

    public Body? Body { get; private set; }
    /// <summary>Rises with each collider that comes into the scene; gives every answer a fixed order.</summary>
    public int Number => number != 0 ? number : number = Scene.Physics().NextNumber();

    public float Friction { get => friction; set { friction = value; foreach (var f in fixtures) f.Friction = value; } }
    public float Bounce { get => bounce; set { bounce = value; foreach (var f in fixtures) f.Restitution = value; } }
    public float Density { get => density; set { density = value; Renew(); } }
    /// <summary>0 to 31; <see cref="Physics.LetMeet"/> says which meet.</summary>
    public int Layer { get => layer; set { if (layer == value) return; layer = value; Refilter(); } }
    public bool IsSensor { get => sensor; set { if (sensor == value) return; if (On) { Enabled = false; sensor = value; Enabled = true; } else sensor = value; } }

    /// <summary>Holds only what comes down onto its upper side (its object's own "up"); everything else passes.</summary>
    public bool OneWay { get; set; }

    /// <summary>The point of it that is nearest to a place in the world: the place itself when it lies inside.</summary>
    public Vector2 Nearest(Vector2 place)
    {
        var (nearest, least) = (Object.WorldPosition, float.MaxValue);
        foreach (var f in fixtures)
        {
            f.Body.GetTransform(out var at);
            for (int i = 0; i < f.Shape.ChildCount; i++)
            {
                Distance.ComputeDistance(out var found, out _, new()
                {
                    ProxyA = new(f.Shape, i), TransformA = at, ProxyB = new(point, 0), TransformB = new(place.Theirs(), 0), UseRadii = f.Shape is CircleShape,
                });
                if (found.Distance >= least) continue;
                (nearest, least) = (found.Distance < SamePoint ? place : found.PointA.Ours(), found.Distance);
            }
        }
        return nearest;
    }
    static readonly CircleShape point = new(1e-4f, 1);

    /// <summary>Its shapes, with every point taken through <paramref name="m"/> (which also scales).</summary>
    internal abstract IEnumerable<Shape> Shapes(Matrix3x2 m, float density);

    internal IReadOnlyList<Fixture> Fixtures => fixtures;

    /// <summary>Whether anybody on its object or its body's wants news of contacts, or of sensors.</summary>
    internal bool Hears(bool sensors)
    {
        if (heardAt != Session.Changes)
        {
            heardAt = Session.Changes;
            (hearsContacts, hearsSensors) = (false, false);
            Ask(Object);
            if (Body?.Object is { } o && o != Object) Ask(o);
        }
        return sensors ? hearsSensors : hearsContacts;

        void Ask(SceneObject o)
        {
            for (int i = 0; i < o.Components.Count; i++)
            {
                hearsContacts |= o.Components[i] is IContacts;
                hearsSensors |= o.Components[i] is ISensing;
            }
        }
    }
    int heardAt = -1;
    bool hearsContacts, hearsSensors;

    protected override void OnEnabled()
    {
        _ = Number;
        Body = FindBody();
        Body.Attach(this);
    }

    protected override void OnDisabled()
    {
        if (Scene.Physics().Ending) return;
        Body?.Detach(this);
        Scene.Physics().Leave(this);
    }

    /// <summary>The nearest body above it; without one it gets a still one of its own.</summary>
    Body FindBody()
    {
        for (var o = Object; o != null; o = o.Parent)
            for (int i = 0; i < o.Components.Count; i++)
                if (o.Components[i] is Body { Alive: true, Implied: false } b) return b;
        return Object.Get<Body>() ?? Object.Add<Body>(b => (b.Implied, b.Kind) = (true, BodyKind.Static));
    }

    /// <summary>Goes over to another body when one has come or gone above it.</summary>
    internal void Rehome()
    {
        housedAt = Session.Changes;
        var (old, home) = (Body, FindBody());
        if (!On || home == old) return;
        old?.Detach(this);
        Body = home;
        home.Attach(this);
        if (old is { Implied: true, Colliders.Count: 0 }) old.Destroy();
    }
    int housedAt;

    /// <summary>From the collider's units to those of its body, which has a place and a turn but no scale.</summary>
    Matrix3x2 ToBody
    {
        get
        {
            var o = Body!.Object;
            Matrix3x2.Invert(Matrix3x2.CreateRotation(o.WorldTurn * MathF.PI / 180) * Matrix3x2.CreateTranslation(o.WorldPosition), out var back);
            return Object.Matrix * back;
        }
    }

    internal void Shape()
    {
        Unshape();
        if (Body?.Native is not { } native || !On) return;
        shaped = ToBody;
        foreach (var s in Shapes(shaped, density))
        {
            var f = new Fixture(s) { Tag = this, Friction = friction, Restitution = bounce, IsSensor = sensor };
            native.Add(f);
            fixtures.Add(f);
            f.CollisionCategories = (Category)(1u << layer);
            f.CollidesWith = Scene.Physics().Partners(layer);
        }
        Body.Weigh();
        if (sensor) Scene.Physics().Sense(this);
    }

    internal void Unshape()
    {
        foreach (var f in fixtures) f.Body?.Remove(f);
        fixtures.Clear();
    }

    /// <summary>Follows a change of size, or of its place on the body.</summary>
    internal void Reshape()
    {
        if (housedAt != Session.Changes) Rehome();
        var now = ToBody;
        if (Close(now.M11, shaped.M11) && Close(now.M12, shaped.M12) && Close(now.M21, shaped.M21) && Close(now.M22, shaped.M22)
            && Close(now.M31, shaped.M31) && Close(now.M32, shaped.M32)) return;
        Renew();

        static bool Close(float a, float b) => MathF.Abs(a - b) < 1e-3f;
    }

    protected void Renew()
    {
        if (Body?.Native == null || !On) return;
        // what rested on the old shape has to find out about the new one
        Body.WakeNeighbours();
        Shape();
        Body.Wake();
    }

    internal void Refilter()
    {
        Body?.Wake();
        Body?.WakeNeighbours();
        foreach (var f in fixtures)
        {
            f.CollisionCategories = (Category)(1u << layer);
            // the library looks at its pairs again only when the value changes
            f.CollidesWith = Category.None;
            f.CollidesWith = Scene.Physics().Partners(layer);
        }
    }

    /// <summary>Against the clock, without points that lie on one another: the library can't stand them.</summary>
    internal static Vertices Corners(IEnumerable<Vector2> points, Matrix3x2 m)
    {
        var v = Path(points, m);
        if (v.Count > 1 && Same(v[0], v[^1])) v.RemoveAt(v.Count - 1);
        if (!v.IsCounterClockWise()) v.Reverse();
        return v;
    }

    internal static Vertices Path(IEnumerable<Vector2> points, Matrix3x2 m)
    {
        var v = new Vertices();
        foreach (var p in points)
        {
            var next = Vector2.Transform(p, m).Theirs();
            if (v.Count == 0 || !Same(v[^1], next)) v.Add(next);
        }
        return v;
    }

    static bool Same(nkast.Aether.Physics2D.Common.Vector2 a, nkast.Aether.Physics2D.Common.Vector2 b) => (a - b).LengthSquared() < SamePoint * SamePoint;

    /// <summary>A closed outline with some room inside; a flat one is no shape.</summary>
    internal static IEnumerable<Shape> Solid(Vertices v, float density)
    {
        if (v.Count < 3 || MathF.Abs(v.GetSignedArea()) < LeastArea) return [];
        return [new PolygonShape(v, density)];
    }

    internal static float Scale(Matrix3x2 m) => MathF.Sqrt(MathF.Abs(m.GetDeterminant()));

    internal static CircleShape Disc(Vector2 at, float radius, Matrix3x2 m, float density) =>
        new(radius * Scale(m), density) { Position = Vector2.Transform(at, m).Theirs() };
}
