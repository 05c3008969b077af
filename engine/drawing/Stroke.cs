namespace Tessarine.Engine;

/// <summary>
/// A line along any way, painted anew each time: rope, trail, hint, aim. Points and widths are in the units of its object:
/// world units with y up in the world, stage units with y down on the stage.
/// </summary>
public sealed class Stroke : Drawer
{
    public IReadOnlyList<Vector2> Points { get; set; } = [];
    public float Width { get; set; } = .2f;
    /// <summary>Its layers of paint, the lowest first.</summary>
    public Coat[] Coats { get; set; } = [new(SKColors.White)];
    /// <summary>Width along the line: gets 0 at its first point to 1 at its last, gives a share of <see cref="Width"/>.</summary>
    public Func<float, float>? Taper { get; set; }
    /// <summary>How far its corners are rounded: as far as it is wide if nothing is said, through the middles of its pieces at most.</summary>
    public float? Round { get; set; }
    /// <summary>The shown share of the line: a line grows while <see cref="To"/> rises to 1, and is used up while <see cref="From"/> does.</summary>
    public float From { get; set; }
    public float To { get; set; } = 1;
    /// <summary>Its dashes run so far in a second.</summary>
    public float Speed { get; set; }

    protected internal override void Paint(SKCanvas canvas)
    {
        if (Points.Count == 0 || To <= From) return;
        bool world = Object.InWorldUnits;
        float unit = world ? Units(1) : 1;
        using var way = Way(new(unit, world ? -unit : unit), (Round ?? Width) * unit);
        Kit.Line(canvas, way, Width * unit, Coats, Taper, From, To, (float)(Time.Now * Speed % 1000) * unit);
    }

    SKPath Way(Vector2 units, float round) => Kit.Build(b =>
    {
        SKPoint At(Vector2 p) => new(p.X * units.X, p.Y * units.Y);
        b.MoveTo(At(Points[0]));
        for (int i = 1; i < Points.Count - 1; i++)
        {
            SKPoint before = At(Points[i - 1]), corner = At(Points[i]), after = At(Points[i + 1]);
            b.LineTo(Towards(corner, before, round));
            if (round > 0) b.QuadTo(corner, Towards(corner, after, round));
        }
        // a single point is a dot
        b.LineTo(At(Points[^1]) + (Points.Count == 1 ? new SKPoint(.1f, 0) : default));
    });

    static SKPoint Towards(SKPoint from, SKPoint to, float far)
    {
        float length = SKPoint.Distance(from, to), share = length > 0 ? MathF.Min(.5f, far / length) : 0;
        return new(from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share);
    }
}

public static class Strokes
{
    /// <summary>Draws a line on the object; see <see cref="Coat"/> for ready looks.</summary>
    public static Stroke Line(this SceneObject o, IReadOnlyList<Vector2> points, float width, params Coat[] coats) =>
        o.Add<Stroke>(s => (s.Points, s.Width, s.Coats) = (points, width, coats));
}
