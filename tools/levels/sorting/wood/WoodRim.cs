/*
 * Tells how a plank's polygon, already moved to its place, lies towards another plank or a point.
 * WoodPlan asks the cheap IsNear before Crosses and stores the crossing under the pair of
 * instances, which compare by reference. The corners must therefore stay as given, since min and
 * max are taken from them just once.
 */
using System.Numerics;

namespace Tessarine.Levels;

/// <summary>The outline of a plank where it lies.</summary>
sealed class WoodRim(Vector2[] corners)
{
    readonly Vector2[] corners = corners;
    readonly Vector2 min = corners.Aggregate(Vector2.Min), max = corners.Aggregate(Vector2.Max);

    public bool IsNear(WoodRim other) => max.X >= other.min.X && min.X <= other.max.X && max.Y >= other.min.Y && min.Y <= other.max.Y;

    /// <summary>Where it crosses another one, from left to right: nothing lies between when it doesn't.</summary>
    public (float Left, float Right) Crosses(WoodRim other)
    {
        // This empty span has left above right, which Stops in WoodPlan reads as free, and merging
        // it into another span changes nothing.
        var (left, right) = (float.MaxValue, float.MinValue);
        var (a, b) = (corners, other.corners);
        for (int i = 0; i < a.Length; i++)
        {
            var (p, d) = (a[i], a[(i + 1) % a.Length] - a[i]);
            if (MathF.Max(p.X, p.X + d.X) < other.min.X || MathF.Min(p.X, p.X + d.X) > other.max.X || MathF.Max(p.Y, p.Y + d.Y) < other.min.Y || MathF.Min(p.Y, p.Y + d.Y) > other.max.Y) continue;
            for (int k = 0; k < b.Length; k++)
            {
                var (q, e) = (b[k], b[(k + 1) % b.Length] - b[k]);
                float cross = d.X * e.Y - d.Y * e.X;
                // Parallel edges have no single crossing, and the division below would blow up.
                if (MathF.Abs(cross) < 1e-4f) continue;
                var off = q - p;
                float t = (off.X * e.Y - off.Y * e.X) / cross, u = (off.X * d.Y - off.Y * d.X) / cross;
                if (t is >= 0 and <= 1 && u is >= 0 and <= 1) (left, right) = (MathF.Min(left, p.X + d.X * t), MathF.Max(right, p.X + d.X * t));
            }
        }
        return (left, right);
    }

    public static Vector2 Centre(Vector2[] p)
    {
        var (sum, area) = (Vector2.Zero, 0f);
        for (int i = 0; i < p.Length; i++)
        {
            var (a, b) = (p[i], p[(i + 1) % p.Length]);
            float cross = a.X * b.Y - b.X * a.Y;
            (sum, area) = (sum + (a + b) * cross, area + cross);
        }
        // The cross terms add up to twice the area, hence 3 and not 6, and their sign cancels, so
        // corners may run either way round. The square 0,0 2,0 2,2 0,2 gives 24,24 over 24, which
        // is 1,1.
        return sum / (3 * area);
    }

    /// <summary>From a place to the plank; nothing inside it.</summary>
    public float Away(Vector2 at)
    {
        var p = corners;
        bool inside = false;
        float away = float.MaxValue;
        for (int i = 0, k = p.Length - 1; i < p.Length; k = i++)
        {
            var (a, b) = (p[i], p[k]);
            // An edge to the right of the place flips the answer. Its ends lie on different sides
            // of at.Y, which keeps the divisor from zero.
            if (a.Y > at.Y != b.Y > at.Y && at.X < (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
            var d = b - a;
            float t = Math.Clamp(Vector2.Dot(at - a, d) / MathF.Max(1e-3f, d.LengthSquared()), 0, 1);
            away = MathF.Min(away, Vector2.Distance(a + d * t, at));
        }
        return inside ? 0 : away;
    }
}
