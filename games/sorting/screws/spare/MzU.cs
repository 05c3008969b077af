/*
 * Steps timers that belong to the caller, and measures boxes around objects. A timer is a float
 * passed by reference, moved by the step's Delta at each call; when it is done it is set to
 * IniValue, so its end is told once. The caller starts it again by writing a number into it.
 * isUIOverLaps compares two boxes from GetBounds.
 */
using SkiaSharp;
using System.Numerics;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Timers that are stepped by hand, and boxes.</summary>
public static class MzU
{
    /// <summary>A timer that rests.</summary>
    public const float IniValue = float.NegativeInfinity;
    static float Delta => Session.Current.Time.Delta;

    /// <summary>1 when the time is up, 0 before, -1 at rest.</summary>
    public static int ManualInvoke(ref float timer, float delay)
    {
        // A negative delay is up at every call, even for a resting timer, which it leaves
        // untouched.
        if (delay < 0) return 1;
        if (timer == IniValue) return -1;
        // The slack forgives rounding in the summed steps. From 0, with a delay of 0.5 and steps
        // of 0.1, the fifth call gives 1 and the sixth -1.
        if ((timer += Delta) < delay - 1e-5f) return 0;
        timer = IniValue;
        return 1;
    }

    public static int ManualCoutdown(ref float timer)
    {
        if (timer == IniValue) return -1;
        if ((timer -= Delta) > 1e-5f) return 0;
        timer = IniValue;
        return 1;
    }

    /// <summary>
    /// Floor, unlike a bare cast, takes -0.5 to -1 and not to 0.
    /// </summary>
    public static (int X, int Y) VectorToInt(Vector2 v) => ((int)MathF.Floor(v.X), (int)MathF.Floor(v.Y));

    /// <summary>The upright box around an object's collider, or else its touch area, in the units of the world it stands in.</summary>
    public static SKRect GetBounds(SceneObject o)
    {
        (IReadOnlyList<Vector2> points, float thick) = o.Get<Collider>() switch
        {
            BoxCollider b => (Corners(b.Offset, b.Size / 2), 0f),
            CircleCollider c => ([c.Offset], c.Radius),
            PolygonCollider p => (p.Outline, 0),
            LineCollider l => (l.Points, l.Radius),
            WallCollider w => (w.Points, 0),
            _ => (Corners(default, o.Get<Touch>() is { } t ? new Vector2(t.Area.Width, t.Area.Height) / 2 : default), 0),
        };
        // Points go to the world before least and most are taken, so a turned shape still gets an
        // upright box around it.
        Vector2[] all = points.Count == 0 ? [o.WorldPosition] : [.. points.Select(o.ToWorld)];
        // Abs keeps a mirrored object from shrinking its box: radius 10 at scale -2 adds 20.
        var round = Vector2.Abs(o.WorldScale) * thick;
        Vector2 least = all.Aggregate(Vector2.Min) - round, most = all.Aggregate(Vector2.Max) + round;
        return new(least.X, least.Y, most.X, most.Y);

        static Vector2[] Corners(Vector2 at, Vector2 half) => [at - half, at + half, at + new Vector2(half.X, -half.Y), at + new Vector2(-half.X, half.Y)];
    }

    public static bool isUIOverLaps(SceneObject a, SceneObject b)
    {
        var (p, q) = (GetBounds(a), GetBounds(b));
        // Boxes that merely share an edge count as overlapping.
        return p.Left <= q.Right && q.Left <= p.Right && p.Top <= q.Bottom && q.Top <= p.Bottom;
    }

    public readonly record struct ValueObject(float min, float max)
    {
        /// <summary>
        /// Equal ends return without drawing, which leaves the session's random sequence where it
        /// was.
        /// </summary>
        public float GetValue() => min == max ? min : min + (max - min) * Session.Current.Random.NextSingle();
    }
}
