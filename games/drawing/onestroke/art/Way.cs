namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The stroke as it is seen: one line through all corners that it has passed, in stage units round the board's middle.</summary>
sealed class Way
{
    readonly List<SKPoint> points = [];
    readonly List<float> lengths = [];
    readonly List<(SKPoint Place, float At)> corners = [];

    public float Length => lengths.Count == 0 ? 0 : lengths[^1];
    public IReadOnlyList<(SKPoint Place, float At)> Corners => corners;

    public void Clear() { points.Clear(); lengths.Clear(); corners.Clear(); }

    public void Add(Vector2 place)
    {
        var p = new SKPoint(place.X * FigureArt.Unit, place.Y * FigureArt.Unit);
        lengths.Add(points.Count == 0 ? 0 : Length + SKPoint.Distance(points[^1], p));
        points.Add(p);
    }

    /// <summary>The last point is a corner.</summary>
    public void Mark() => corners.Add((points[^1], Length));

    public void Take(Tracing t)
    {
        Clear();
        if (t.Corner < 0) return;
        Add(t.Figure.Corners[t.Order.Count > 0 ? t.Order[0].From : t.Corner]);
        Mark();
        foreach (var (path, from) in t.Order)
        {
            var way = t.Figure.Paths[path].From(from);
            for (int i = 1; i < way.Length; i++) Add(way[i]);
            Mark();
        }
        if (!t.IsOnPath) return;
        // along the path as far as the point before the one next to the finger, then to the finger
        var on = t.Figure.Paths[t.Path].From(t.Corner);
        int near = 0;
        for (int i = 1; i < on.Length; i++) if (Vector2.DistanceSquared(on[i], t.Tip) < Vector2.DistanceSquared(on[near], t.Tip)) near = i;
        for (int i = 1; i < near; i++) Add(on[i]);
        Add(t.Tip);
    }

    /// <summary>Its beginning up to that length.</summary>
    public SKPath Part(float length) => Kit.Build(b =>
    {
        b.MoveTo(points[0]);
        for (int i = 1; i < points.Count && lengths[i] < length; i++) b.LineTo(points[i]);
        // a stroke that has only begun is a dot
        b.LineTo(At(length).Place + new SKPoint(.1f, 0));
    });

    /// <summary>The place so far along it, and the direction there.</summary>
    public (SKPoint Place, SKPoint Heading) At(float length)
    {
        var heading = new SKPoint(0, -1);
        for (int i = 1; i < points.Count; i++)
        {
            float piece = lengths[i] - lengths[i - 1];
            if (piece <= 0) continue;
            heading = new((points[i].X - points[i - 1].X) / piece, (points[i].Y - points[i - 1].Y) / piece);
            float along = length - lengths[i - 1];
            if (along <= piece) return (points[i - 1] + new SKPoint(heading.X * along, heading.Y * along), heading);
        }
        return (points[^1], heading);
    }
}
