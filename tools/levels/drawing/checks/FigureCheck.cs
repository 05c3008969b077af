/*
 * Tests a one-stroke figure and puts what makes it impossible, too easy or too crowded into
 * messages. Faults goes from the whole to the details: the stroke and its odd corners, the
 * corners, paths against corners, then paths in pairs through Fault and Crossing. It is lazy, so a
 * check runs only when the caller enumerates that far, and an empty sequence means that the figure
 * passed.
 */
using System.Numerics;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>What is wrong with a figure: whoever draws a new one asks here, and so do the tests.</summary>
static class FigureCheck
{
    const float Apart = 2, Clear = 1, Beside = .9f;
    /// <summary>So far from the board's middle a corner may lie.</summary>
    static readonly Vector2 Room = new(4.45f, 6.2f);
    /// <summary>From this figure on a stroke wins only from two of its corners.</summary>
    public const int Begun = 10;

    public static IEnumerable<string> Faults(Figure f, int index)
    {
        int odd = f.OddCorners.Count();
        if (f.Order.Count < f.Paths.Count) yield return $"no stroke traces all paths: odd corners {string.Join(' ', f.OddCorners.Select(c => f.Corners[c]))}";
        if (odd > 2) yield return $"{odd} odd corners: {string.Join(' ', f.OddCorners.Select(c => f.Corners[c]))}";
        // With two odd corners a full stroke must begin at one of them; with none it may begin
        // anywhere, which is why none also counts as too easy here.
        if (index >= Begun && (odd != 2 || f.Corners.Count < 8)) yield return $"too easy: {f.Corners.Count} corners, {odd} odd";
        for (int i = 0; i < f.Corners.Count; i++)
        {
            var c = f.Corners[i];
            if (MathF.Abs(c.X) > Room.X || MathF.Abs(c.Y) > Room.Y) yield return $"corner {c} lies off the board";
            for (int k = 0; k < i; k++) if (Vector2.Distance(c, f.Corners[k]) < Apart) yield return $"corners {f.Corners[k]} and {c} are {Vector2.Distance(c, f.Corners[k]):0.00} apart";
        }
        foreach (var p in f.Paths)
            foreach (var c in f.Corners)
                if (c != f.Corners[p.A] && c != f.Corners[p.B] && Vector2.Distance(c, p.Nearest(c)) is < Beside and var by) yield return $"path {Name(f, p)} passes corner {c} by {by:0.00}";
        for (int i = 0; i < f.Paths.Count; i++)
            for (int k = 0; k < i; k++)
                if (Fault(f, f.Paths[k], f.Paths[i]) is { } fault) yield return fault;
    }

    /// <summary>What is wrong between two paths.</summary>
    public static string? Fault(Figure f, LinePath a, LinePath b)
    {
        if (a.Ends(b.A) || a.Ends(b.B))
        {
            // Paths with a common corner must come close to each other there, so nearness is
            // measured only from the middle of each.
            if (Vector2.Distance(a.Middle, b.Nearest(a.Middle)) is < Clear and var near) return $"path {Name(f, b)} comes within {near:0.00} of the middle of {Name(f, a)}";
            if (Vector2.Distance(b.Middle, a.Nearest(b.Middle)) is < Clear and var close) return $"path {Name(f, a)} comes within {close:0.00} of the middle of {Name(f, b)}";
        }
        return Crossing(f, a, b) is { } at ? $"paths {Name(f, a)} and {Name(f, b)} cross at {at}" : null;
    }

    static string Name(Figure f, LinePath p) => $"{f.Corners[p.A]}{f.Corners[p.B]}";

    /// <summary>Where two paths meet outside their common corners.</summary>
    static Vector2? Crossing(Figure f, LinePath a, LinePath b)
    {
        for (int i = 1; i < a.Points.Length; i++)
            for (int k = 1; k < b.Points.Length; k++)
            {
                Vector2 p = a.Points[i - 1], d = a.Points[i] - p, q = b.Points[k - 1], e = b.Points[k] - q;
                float cross = d.X * e.Y - d.Y * e.X;
                // Parallel segments have no single meeting point, and the division below needs a
                // cross that isn't zero.
                if (MathF.Abs(cross) < 1e-6f) continue;
                // Solves p + d * s = q + e * t; the segments meet only if both results lie in 0 to
                // 1. With p (0, 0), d (2, 0), q (1, -1) and e (0, 2), cross is 4, both are .5 and
                // the place is (1, 0).
                float s = ((q.X - p.X) * e.Y - (q.Y - p.Y) * e.X) / cross, t = ((q.X - p.X) * d.Y - (q.Y - p.Y) * d.X) / cross;
                if (s is < 0 or > 1 || t is < 0 or > 1) continue;
                var at = p + d * s;
                // A meeting within .05 of a corner where both paths end is their common corner,
                // not a crossing.
                if (!f.Corners.Any(c => Vector2.Distance(c, at) < .05f && (a.Ends(f.NearestCorner(c)) && b.Ends(f.NearestCorner(c))))) return at;
            }
        return null;
    }
}
