namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Turns the drawn outline of a plank into corners for the physics.</summary>
public static class Outline
{
    /// <summary>Stage units that the corners may lie beside the curve.</summary>
    const float Tolerance = 2.5f;
    const float SampleEvery = 7;

    /// <summary>The corners of the largest contour: cut-outs lie within it and stop nothing.</summary>
    public static Vector2[] Corners(SKPath path)
    {
        Vector2[] best = [];
        float most = 0;
        using var measure = new SKPathMeasure(path, true);
        do
        {
            int n = Math.Max(8, (int)(measure.Length / SampleEvery));
            var points = new Vector2[n];
            for (int i = 0; i < n; i++) { measure.GetPosition(measure.Length * i / n, out var p); points[i] = new(p.X, p.Y); }
            float area = MathF.Abs(Area(points));
            if (area > most) (best, most) = (points, area);
        }
        while (measure.NextContour());
        return Thin(best);
    }

    public static float Area(ReadOnlySpan<Vector2> p)
    {
        float sum = 0;
        for (int i = 0; i < p.Length; i++) { var (a, b) = (p[i], p[(i + 1) % p.Length]); sum += a.X * b.Y - b.X * a.Y; }
        return sum / 2;
    }

    /// <summary>Leaves out the points that lie on the line between their neighbours.</summary>
    static Vector2[] Thin(Vector2[] p)
    {
        if (p.Length < 4) return p;
        int far = 0;
        for (int i = 1; i < p.Length; i++) if (Vector2.DistanceSquared(p[0], p[i]) > Vector2.DistanceSquared(p[0], p[far])) far = i;
        List<Vector2> kept = [];
        Add(0, far);
        Add(far, p.Length);
        return [.. kept];

        void Add(int from, int to)
        {
            var (a, b) = (p[from], p[to % p.Length]);
            var along = Vector2.Normalize(b - a);
            int worst = -1;
            float off = Tolerance;
            for (int i = from + 1; i < to; i++)
            {
                var d = p[i] - a;
                float beside = MathF.Abs(d.X * along.Y - d.Y * along.X);
                if (beside > off) (worst, off) = (i, beside);
            }
            if (worst < 0) { kept.Add(a); return; }
            Add(from, worst);
            Add(worst, to);
        }
    }
}
