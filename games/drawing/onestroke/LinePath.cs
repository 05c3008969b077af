namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>One path of a figure, straight or an arc, between two of its corners. Units are those of the board, y down.</summary>
public sealed class LinePath
{
    /// <summary>Between two points of an arc.</summary>
    const float Step = .35f;

    public int A { get; }
    public int B { get; }
    /// <summary>From A to B.</summary>
    public Vector2[] Points { get; }
    readonly Vector2[] back;
    public float Length { get; }
    /// <summary>The mean of its points: what may not be touched again once it is traced.</summary>
    public Vector2 Middle { get; }

    /// <summary>Through these points.</summary>
    LinePath(int a, int b, Vector2[] points)
    {
        (A, B, Points) = (a, b, points);
        back = [.. Points.Reverse()];
        for (int i = 1; i < Points.Length; i++) Length += Vector2.Distance(Points[i - 1], Points[i]);
        Middle = Points.Aggregate((sum, p) => sum + p) / Points.Length;
    }

    /// <param name="bulge">How far the arc leaves the straight way, to the left of who walks from a to b.</param>
    public LinePath(int a, int b, Vector2 from, Vector2 to, float bulge = 0) : this(a, b, bulge == 0 ? [from, to] : Arc(from, to, bulge)) { }

    /// <summary>The same without its ends: a short way keeps a tenth of itself round its middle, a longer one loses its outer points.</summary>
    public LinePath Shortened()
    {
        var middle = Points.Length == 2 ? Middle : Points[1];
        return new(A, B, Points.Length > 3 ? Points[1..^1] : [.. Points.Select(p => middle + (p - middle) * .1f)]);
    }

    static Vector2[] Arc(Vector2 from, Vector2 to, float bulge)
    {
        float chord = Vector2.Distance(from, to), high = MathF.Abs(bulge), radius = (chord * chord / 4 + high * high) / (2 * high);
        float all = 4 * MathF.Atan(2 * high / chord) * MathF.Sign(bulge);
        var left = new Vector2(to.Y - from.Y, from.X - to.X) / chord;
        var middle = (from + to) / 2 + left * (bulge - radius * MathF.Sign(bulge));
        int steps = Math.Max(2, (int)MathF.Ceiling(MathF.Abs(all) * radius / Step));
        return [.. Enumerable.Range(0, steps + 1).Select(i => i == 0 ? from : i == steps ? to : middle + Vector2.Transform(from - middle, Matrix3x2.CreateRotation(all * i / steps)))];
    }

    public bool Ends(int corner) => corner == A || corner == B;
    public int Other(int corner) => corner == A ? B : A;
    /// <summary>Its points as a stroke meets them that enters at that corner.</summary>
    public Vector2[] From(int corner) => corner == A ? Points : back;

    public Vector2 Nearest(Vector2 at)
    {
        var best = Points[0];
        for (int i = 1; i < Points.Length; i++)
        {
            Vector2 a = Points[i - 1], along = Points[i] - a;
            var p = a + along * Math.Clamp(Vector2.Dot(at - a, along) / along.LengthSquared(), 0, 1);
            if (Vector2.DistanceSquared(p, at) < Vector2.DistanceSquared(best, at)) best = p;
        }
        return best;
    }
}
