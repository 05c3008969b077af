using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>
/// What a picture asks of the player's stroke: it stays near the part or a way in which people draw it, and spans enough of it.
/// Two or three points far apart tell a drawing from a knot, however simple it is.
/// </summary>
public sealed class MissingPart : IDisposable
{
    /// <summary>Stage units of a unit of the world.</summary>
    public const float Unit = 108;
    /// <summary>By this share of its longer side the part is widened, in stage units at least and at most so much.</summary>
    const float Grown = .15f, LeastGrown = 75, MostGrown = 110;
    /// <summary>Of the target area, so many points a stroke needs; a drawing may be so much smaller than the way.</summary>
    const float Share = .4f, Smaller = .615f;
    /// <summary>Three points, unless they would lie nearer together than that; then two. The areas that ask for as many.</summary>
    const float Nearest = 125, OfThree = 6, OfTwo = 3.75f;
    const float WayStep = 3, EdgeStep = 10, HintStep = 12;

    readonly SKPath shape;
    readonly List<List<Vector2>> ways;
    readonly List<Vector2> edge;
    readonly float grown;

    /// <summary>Of the area in which the stroke stays from its first point to its last, in the world.</summary>
    public SKRect Bounds { get; }
    /// <summary>Size of the area: width times height of its box, in units that belong to the picture.</summary>
    public float count { get; }
    /// <summary>A stroke needs more points than that.</summary>
    public int Few => (int)(Share * count);
    /// <summary>Distance between two points that count.</summary>
    public float linePointMinDis { get; }
    /// <summary>A stroke that would do.</summary>
    public IReadOnlyList<Vector2> Hint { get; }
    /// <summary>All ways in which people draw it, in the world.</summary>
    public IEnumerable<Vector2[]> Ways => ways.Select(w => w.Select(p => p / Unit).ToArray());
    /// <summary>How wide the line swells before the colour runs out of it.</summary>
    public float Width { get; }

    public MissingPart(DrawnPicture picture)
    {
        Part[] parts = [.. picture.Parts.Where(p => p.Layer == Layer.Missing && p.Kind != PartKind.Face)];
        var scale = SKMatrix.CreateScale(DrawnPicture.Scale, -DrawnPicture.Scale);
        var whole = Joined([.. parts.Select(Outline)]);
        // what others cover isn't drawn
        foreach (var p in picture.Parts.Where(p => p.Layer == Layer.Before && p.Kind == PartKind.Shape))
            using (var front = Outline(p)) using (var before = whole) whole = before.Op(front, SKPathOp.Difference) ?? new(before);
        using (whole) shape = With(whole, scale);
        ways = [.. picture.Ways.Select(w => { using var line = Svg(w); using var way = With(line, scale); return Contours(way, WayStep).MaxBy(c => c.Count)!; })];
        edge = [.. Contours(shape, EdgeStep).SelectMany(c => c), .. ways.SelectMany(w => w)];
        grown = Math.Clamp(Grown * MathF.Max(shape.Bounds.Width, shape.Bounds.Height), LeastGrown, MostGrown);
        SKRect box = new(edge.Min(p => p.X) - grown, edge.Min(p => p.Y) - grown, edge.Max(p => p.X) + grown, edge.Max(p => p.Y) + grown);
        Bounds = new(box.Left / Unit, box.Top / Unit, box.Right / Unit, box.Bottom / Unit);
        Width = Limb(parts[0]) is { } limb ? limb * DrawnPicture.Scale : 60;
        float three = Smaller * Spacing(3);
        (count, linePointMinDis) = three >= Nearest ? (OfThree, three / Unit) : (OfTwo, Smaller * Spacing(2) / Unit);
        Hint = [.. ways[0].Where((_, i) => i % (int)(HintStep / WayStep) == 0).Append(ways[0][^1]).Select(p => p / Unit)];
    }

    public bool Contains(Vector2 at)
    {
        at *= Unit;
        if (shape.Contains(at.X, at.Y)) return true;
        foreach (var p in edge) if (Vector2.DistanceSquared(p, at) <= grown * grown) return true;
        return false;
    }

    /// <summary>Where a stroke that was too short goes on: along the way that it follows, away from where it began. Nothing for a knot. All in the world.</summary>
    public Vector2[] Rest(IReadOnlyList<Vector2> stroke)
    {
        const float apart = 60 / Unit, part = .2f;
        if (stroke.Count < 2 || Vector2.Distance(stroke[0], stroke[^1]) < apart) return [];
        Vector2[] way = Ways.MinBy(w => stroke.Average(p => w.Min(q => Vector2.Distance(p, q))))!;
        int Near(Vector2 p) => Enumerable.Range(0, way.Length).MinBy(i => Vector2.DistanceSquared(way[i], p));
        int from = Near(stroke[0]), to = Near(stroke[^1]);
        if (Math.Abs(to - from) < part * way.Length) return [];
        return to > from ? way[to..] : [.. way[..(to + 1)].Reverse()];
    }

    /// <summary>The middle of the gap, in units of the picture.</summary>
    public static Vector2 Middle(DrawnPicture picture)
    {
        using var outline = Outline(picture.Parts.First(p => p.Layer == Layer.Missing && p.Kind != PartKind.Face));
        return new(outline.Bounds.MidX, outline.Bounds.MidY);
    }

    static SKPath Outline(Part p)
    {
        if (p.Kind != PartKind.Seam) return Shapes.Outline(p.Shape);
        using var line = Svg(p.Shape);
        return Tube(line, p.Size);
    }

    static float? Limb(Part p) => p switch
    {
        { Kind: PartKind.Seam } => p.Size,
        _ when p.Shape.StartsWith("l ") => float.Parse(p.Shape[2..p.Shape.IndexOf('M')], System.Globalization.CultureInfo.InvariantCulture),
        _ => null,
    };

    static List<List<Vector2>> Contours(SKPath path, float step)
    {
        using var measure = new SKPathMeasure(path, false, 4);
        List<List<Vector2>> all = [];
        do
        {
            List<Vector2> way = [];
            for (float at = 0; at <= measure.Length; at += step) { var p = measure.GetPosition(at); way.Add(new(p.X, p.Y)); }
            all.Add(way);
        }
        while (measure.NextContour());
        return all;
    }

    // ------------------------------------------------------------------ the pen

    /// <summary>The widest spacing, in stage units, that still gives so many points on each way, from both ends.</summary>
    float Spacing(int points)
    {
        float low = WayStep, high = 1200;
        for (int i = 0; i < 24; i++)
        {
            float middle = (low + high) / 2;
            if (ways.TrueForAll(w => Points(w, middle) >= points && Points(Enumerable.Reverse(w), middle) >= points)) low = middle; else high = middle;
        }
        return low;
    }

    public static int Points(IEnumerable<Vector2> way, float spacing)
    {
        var line = new Line(spacing);
        foreach (var p in way) line.AddLinePoints(p);
        return line.PointCount;
    }

    public void Dispose() => shape.Dispose();
}
