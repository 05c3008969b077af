/*
 * Measures drawn ways and the gaps between straight pieces; a crossing counts as distance 0, and
 * other gaps are taken from the ends.
 */
namespace Tessarine.Games.Drawing;

/// <summary>Distances between straight pieces: rules of drawn ways are made of them.</summary>
public static class Segments
{
    public static float Length(IReadOnlyList<Vector2> way)
    {
        float length = 0;
        for (int i = 1; i < way.Count; i++) length += Vector2.Distance(way[i - 1], way[i]);
        return length;
    }

    public static Vector2 Nearest(Vector2 p, Vector2 a, Vector2 b)
    {
        var along = b - a;
        float length = along.LengthSquared();
        // A piece shorter than about .00003 counts as the point a, so nothing divides by zero; the
        // clamp stops at the ends.
        return length < 1e-9f ? a : a + along * Math.Clamp(Vector2.Dot(p - a, along) / length, 0, 1);
    }

    public static float Distance(Vector2 p, Vector2 a, Vector2 b) => Vector2.Distance(p, Nearest(p, a, b));

    public static float Distance(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => Cross(a, b, c, d) ? 0 :
        MathF.Min(MathF.Min(Distance(a, c, d), Distance(b, c, d)), MathF.Min(Distance(c, a, b), Distance(d, a, b)));

    /// <summary>
    /// Strict on purpose of the sign: a mere touch gives 0, not below, and is left to the end
    /// distances.
    /// </summary>
    public static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
}
