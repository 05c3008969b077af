using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>What a picture asks of the player's stroke. All in world units round the picture's middle, y up.</summary>
public sealed class MissingPart : IDisposable
{
    public const float Unit = 108;
    const float Grown = .2f, LeastGrown = .8f, MostGrown = 1.7f;
    /// <summary>Of the target area's box, so many points a stroke needs; the hint path has half as many again.</summary>
    const float Share = .4f, Spare = 1.5f;
    const float Step = .03f, HintStep = .12f, EdgeStep = .1f;

    readonly SKPath shape;
    readonly List<Vector2> edge;
    readonly float grown;

    /// <summary>Of the area in which the stroke stays from its first point to its last.</summary>
    public SKRect Bounds { get; }
    /// <summary>Size of the area: width times height of its box.</summary>
    public float count => Bounds.Width * Bounds.Height;
    /// <summary>A stroke needs more points than that.</summary>
    public int Few => (int)(Share * count);
    /// <summary>Distance between two points that count.</summary>
    public float linePointMinDis { get; }
    /// <summary>A stroke that would do.</summary>
    public IReadOnlyList<Vector2> Hint { get; }
    /// <summary>How wide the line swells before the colour runs out of it.</summary>
    public float Width { get; }

    public MissingPart(DrawnPicture picture)
    {
        Part[] parts = [.. picture.Parts.Where(p => p.Layer == Layer.Missing && p.Kind != PartKind.Face)];
        using var whole = Joined([.. parts.Select(Outline)]);
        shape = With(whole, SKMatrix.CreateScale(DrawnPicture.Scale / Unit, -DrawnPicture.Scale / Unit));
        edge = [.. Contours(shape, EdgeStep).SelectMany(c => c)];
        grown = Math.Clamp(Grown * MathF.Max(shape.Bounds.Width, shape.Bounds.Height), LeastGrown, MostGrown);
        Bounds = SKRect.Inflate(shape.Bounds, grown, grown);
        Width = Limb(parts[0]) is { } limb ? limb.Width * DrawnPicture.Scale : 60;
        var way = Way(picture, parts[0], shape);
        Hint = [.. way.Where((_, i) => i % (int)(HintStep / Step) == 0), way[^1]];
        linePointMinDis = Spacing(Hint, (int)MathF.Ceiling((Few + 1) * Spare));
    }

    public bool Contains(Vector2 at)
    {
        if (shape.Contains(at.X, at.Y)) return true;
        foreach (var p in edge) if (Vector2.DistanceSquared(p, at) <= grown * grown) return true;
        return false;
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

    static (float Width, string Line)? Limb(Part p) => p switch
    {
        { Kind: PartKind.Seam } => (p.Size, p.Shape),
        _ when p.Shape.StartsWith("l ") => (float.Parse(p.Shape[2..p.Shape.IndexOf('M')], System.Globalization.CultureInfo.InvariantCulture), p.Shape[p.Shape.IndexOf('M')..]),
        _ => null,
    };

    // ------------------------------------------------------------------ the hint

    /// <summary>A limb's middle line, else the part's outline as far as nothing in front hides it.</summary>
    static List<Vector2> Way(DrawnPicture picture, Part first, SKPath shape)
    {
        if (Limb(first) is { } limb)
        {
            using var line = Svg(limb.Line);
            using var middle = With(line, SKMatrix.CreateScale(DrawnPicture.Scale / Unit, -DrawnPicture.Scale / Unit));
            return Walk(middle);
        }
        var all = Walk(shape);
        SKPath[] front = [.. picture.Parts.Where(p => p.Layer == Layer.Before && p.Kind == PartKind.Shape).Select(Outline)];
        bool IsHidden(Vector2 p) => front.Any(f => f.Contains(p.X * Unit / DrawnPicture.Scale, -p.Y * Unit / DrawnPicture.Scale));
        var hidden = all.Select(IsHidden).ToArray();
        foreach (var f in front) f.Dispose();
        int start = Array.IndexOf(hidden, true);
        if (start < 0) return all;
        // the longest visible stretch, round and round
        List<Vector2> best = [], now = [];
        for (int i = 0; i <= all.Count; i++)
        {
            int k = (start + i) % all.Count;
            if (!hidden[k]) now.Add(all[k]);
            else { if (now.Count > best.Count) best = now; now = []; }
        }
        return best;
    }

    /// <summary>Places along the longest contour.</summary>
    static List<Vector2> Walk(SKPath path) => Contours(path, Step).MaxBy(c => c.Count)!;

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

    /// <summary>The widest spacing that still gives so many points on the way.</summary>
    static float Spacing(IReadOnlyList<Vector2> way, int points)
    {
        float low = Step, high = 4;
        for (int i = 0; i < 24; i++)
        {
            float middle = (low + high) / 2;
            if (Points(way, middle) >= points) low = middle; else high = middle;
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
