using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Tessarine.Engine;

/// <summary>A shape that other things bump into, or a sensor that only notices them. Measured in the object's own units.</summary>
public abstract class Collider : Component
{
    readonly List<Fixture> fixtures = [];
    float friction = .4f, bounce, density = 1;
    int layer;
    bool sensor;
    Matrix3x2 shaped;

    public Body? Body { get; private set; }
    /// <summary>Rises with each collider that comes into the scene; gives every answer a fixed order.</summary>
    public int Number { get; private set; }

    public float Friction { get => friction; set { friction = value; foreach (var f in fixtures) f.Friction = value; } }
    public float Bounce { get => bounce; set { bounce = value; foreach (var f in fixtures) f.Restitution = value; } }
    public float Density { get => density; set { density = value; Renew(); } }
    /// <summary>0 to 31; <see cref="Physics.LetMeet"/> says which meet.</summary>
    public int Layer { get => layer; set { layer = value; Refilter(); } }
    public bool IsSensor { get => sensor; set { sensor = value; if (On) { Enabled = false; Enabled = true; } } }

    /// <summary>Its shapes, with every point taken through <paramref name="m"/> (which also scales).</summary>
    internal abstract IEnumerable<Shape> Shapes(Matrix3x2 m, float density);

    internal IReadOnlyList<Fixture> Fixtures => fixtures;

    protected override void OnEnabled()
    {
        Number = Scene.Physics().Join(this);
        Body = Object.InParents<Body>() ?? Object.Add<Body>(b => b.Kind = BodyKind.Static);
        Body.Attach(this);
    }

    protected override void OnDisabled()
    {
        Body?.Detach(this);
        Scene.Physics().Leave(this);
    }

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
    }

    internal void Unshape()
    {
        foreach (var f in fixtures) f.Body?.Remove(f);
        fixtures.Clear();
    }

    /// <summary>Follows a change of size, or of its place on the body.</summary>
    internal void Reshape()
    {
        var now = ToBody;
        if (Close(now.M11, shaped.M11) && Close(now.M12, shaped.M12) && Close(now.M21, shaped.M21) && Close(now.M22, shaped.M22)
            && Close(now.M31, shaped.M31) && Close(now.M32, shaped.M32)) return;
        Shape();

        static bool Close(float a, float b) => MathF.Abs(a - b) < 1e-3f;
    }

    protected void Renew() { if (Body?.Native != null && On) Shape(); }

    internal void Refilter()
    {
        foreach (var f in fixtures)
        {
            f.CollisionCategories = (Category)(1u << layer);
            // the library looks at its pairs again only when the value changes
            f.CollidesWith = Category.None;
            f.CollidesWith = Scene.Physics().Partners(layer);
        }
    }

    internal static Vertices Corners(IEnumerable<Vector2> points, Matrix3x2 m)
    {
        var v = new Vertices(points.Select(p => Vector2.Transform(p, m).Theirs()));
        if (!v.IsCounterClockWise()) v.Reverse();
        return v;
    }

    internal static float Scale(Matrix3x2 m) => MathF.Sqrt(MathF.Abs(m.GetDeterminant()));

    internal static CircleShape Disc(Vector2 at, float radius, Matrix3x2 m, float density) =>
        new(radius * Scale(m), density) { Position = Vector2.Transform(at, m).Theirs() };
}
