namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>A convex outline, against the clock, with <paramref name="Round"/> units of padding; one point makes a disc, two make a bar.</summary>
public sealed record Shape(Vector2[] Points, float Round = 0)
{
    public static Shape Disc(Vector2 middle, float radius) => new([middle], radius);
    public static Shape Bar(Vector2 a, Vector2 b, float round) => new([a, b], round);
    /// <summary>A box of that size on the outside, however round its corners are.</summary>
    public static Shape Box(Vector2 middle, float width, float height, float round = 0)
    {
        float w = width / 2 - round, h = height / 2 - round;
        return new([middle + new Vector2(-w, -h), middle + new Vector2(w, -h), middle + new Vector2(w, h), middle + new Vector2(-w, h)], round);
    }

    public Vector2 Middle { get; } = Points.Aggregate((a, b) => a + b) / Points.Length;

    public bool Contains(Vector2 p)
    {
        if (Points.Length < 3) return false;
        for (int i = 0; i < Points.Length; i++) if (Cross(Points[(i + 1) % Points.Length] - Points[i], p - Points[i]) < 0) return false;
        return true;
    }

    /// <summary>From its edge to the nearest point of a stretch; below 0 where they overlap.</summary>
    public float Distance(Vector2 a, Vector2 b)
    {
        if (Contains(a) || Contains(b)) return -Round;
        float near = float.MaxValue;
        int edges = Points.Length < 3 ? 1 : Points.Length;
        for (int i = 0; i < edges; i++) near = MathF.Min(near, Between(a, b, Points[i], Points[(i + 1) % Points.Length]));
        return near - Round;
    }

    /// <summary>The point of its edge that is nearest to one outside; padding is left out.</summary>
    public Vector2 Nearest(Vector2 p)
    {
        var best = Points[0];
        for (int i = 0; i < Points.Length; i++)
        {
            var q = OnStretch(p, Points[i], Points[(i + 1) % Points.Length]);
            if (Vector2.DistanceSquared(p, q) < Vector2.DistanceSquared(p, best)) best = q;
        }
        return best;
    }

    /// <summary>The share of the way from a to b at which it enters the outline; nothing when it passes by.</summary>
    public float? Enters(Vector2 a, Vector2 b)
    {
        float from = 0, to = 1;
        for (int i = 0; i < Points.Length; i++)
        {
            var edge = Points[(i + 1) % Points.Length] - Points[i];
            float start = Cross(edge, a - Points[i]), change = Cross(edge, b - a);
            if (change == 0) { if (start < 0) return null; continue; }
            float at = -start / change;
            if (change > 0) from = MathF.Max(from, at); else to = MathF.Min(to, at);
            if (from >= to) return null;
        }
        return from;
    }

    // ------------------------------------------------------------------ stretches

    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 OnStretch(Vector2 p, Vector2 a, Vector2 b)
    {
        float length = Vector2.DistanceSquared(a, b);
        return length == 0 ? a : a + (b - a) * Math.Clamp(Vector2.Dot(p - a, b - a) / length, 0, 1);
    }

    static float Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        float s1 = Cross(d - c, a - c), s2 = Cross(d - c, b - c), s3 = Cross(b - a, c - a), s4 = Cross(b - a, d - a);
        if (s1 * s2 < 0 && s3 * s4 < 0) return 0;
        return MathF.Sqrt(MathF.Min(MathF.Min(Far(a, c, d), Far(b, c, d)), MathF.Min(Far(c, a, b), Far(d, a, b))));
        static float Far(Vector2 p, Vector2 a, Vector2 b) => Vector2.DistanceSquared(p, OnStretch(p, a, b));
    }
}
