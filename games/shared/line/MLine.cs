namespace Tessarine.Games;

/// <summary>
/// A drawn line. It grows with the pencil and then hardens into one body, a capsule for each piece, so that a line
/// that crosses itself holds too.
/// </summary>
public sealed class MLine : Component
{
    public float Width { get; set; } = .315f;
    public float Spacing { get; set; } = .1f;
    public float Density { get; set; } = 2;
    public Hue Hue { get; set; } = Pal.Blueberry;

    readonly List<Vector2> mpoints = [];
    public IReadOnlyList<Vector2> Points => mpoints;
    /// <summary>Points of the band around the line: what the ink is measured in.</summary>
    public int OutlineCount => mpoints.Count * 2;
    public Body? rigidbody2D { get; private set; }
    /// <summary>How firm it is, for games in which lines wear; see LineResistanceManager.</summary>
    public float lineResistance = 100, MlevellineValue;
    public void setlineResistance(float value) => lineResistance = value;

    LineDrawer drawer = null!;

    protected override void OnCreated() => drawer = Object.Add(new LineDrawer { Line = this, Order = 40 });

    protected override void OnStart() => MlevellineValue = lineResistance;

    /// <summary>Offers a place of the pencil; true when it became a point.</summary>
    public bool Updateline(Vector2 p)
    {
        if (mpoints.Count > 0 && Vector2.Distance(mpoints[^1], p) <= Spacing) return false;
        setPoint(p);
        return true;
    }

    public void setPoint(Vector2 p) { mpoints.Add(p); drawer.Changed(); }

    public LineDrawer GetLineRenderer() => drawer;
    public void SetRigidBodyType(BodyKind type) { if (rigidbody2D != null) rigidbody2D.Kind = type; }

    /// <summary>Falls from now on.</summary>
    public void Harden()
    {
        rigidbody2D = Object.Add<Body>();
        Object.Add<LineCollider>(l => (l.Points, l.Radius, l.Density, l.Friction) = (Thinned(mpoints), Width / 2, Density, .5f));
        drawer.Finish();
    }

    /// <summary>Points on a straight way between their neighbours add nothing to the shape, only work.</summary>
    public static List<Vector2> Thinned(IReadOnlyList<Vector2> points)
    {
        const float Bend = .02f;
        List<Vector2> kept = [points[0]];
        int from = 0;
        for (int i = 2; i < points.Count; i++)
            for (int k = from + 1; k < i; k++)
                if (Distance(points[k], points[from], points[i]) > Bend) { kept.Add(points[from = i - 1]); break; }
        if (points.Count > 1) kept.Add(points[^1]);
        return kept;
    }

    static float Distance(Vector2 p, Vector2 a, Vector2 b)
    {
        var d = b - a;
        float t = d == default ? 0 : Math.Clamp(Vector2.Dot(p - a, d) / d.LengthSquared(), 0, 1);
        return Vector2.Distance(p, a + d * t);
    }
}
