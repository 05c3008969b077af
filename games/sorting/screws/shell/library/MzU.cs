using System.Collections.Concurrent;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Waits for routines, one for each length.</summary>
public static class Yielders
{
    static readonly ConcurrentDictionary<float, Wait> waits = new(1, 100);
    public static Wait EndOfFrame => Wait.Step;
    public static Wait FixedUpdate => Wait.Step;
    public static Wait Get(float seconds) => waits.GetOrAdd(seconds, Wait.Seconds);
}

/// <summary>Timers that are stepped by hand, and boxes.</summary>
public static class MzU
{
    /// <summary>A timer that rests.</summary>
    public const float IniValue = float.NegativeInfinity;
    static float Delta => Session.Current.Time.Delta;

    /// <summary>1 when the time is up, 0 before, -1 at rest.</summary>
    public static int ManualInvoke(ref float timer, float delay)
    {
        if (delay < 0) return 1;
        if (timer == IniValue) return -1;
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

    public static (int X, int Y) VectorToInt(Vector2 v) => ((int)MathF.Floor(v.X), (int)MathF.Floor(v.Y));

    /// <summary>An object's collider, or else its touch area, in the units of the world it stands in.</summary>
    public static SKRect GetBounds(SceneObject o)
    {
        var (size, offset) = o.Get<Collider>() switch
        {
            BoxCollider b => (b.Size, b.Offset),
            CircleCollider c => (new(2 * c.Radius), c.Offset),
            _ => (o.Get<Touch>() is { } t ? new Vector2(t.Area.Width, t.Area.Height) : default, Vector2.Zero),
        };
        var (at, half) = (o.ToWorld(offset), size * o.WorldScale * .5f);
        return new(at.X - half.X, at.Y - half.Y, at.X + half.X, at.Y + half.Y);
    }

    public static bool isUIOverLaps(SceneObject a, SceneObject b)
    {
        var (p, q) = (GetBounds(a), GetBounds(b));
        return p.Left <= q.Right && q.Left <= p.Right && p.Top <= q.Bottom && q.Top <= p.Bottom;
    }

    public readonly record struct ValueObject(float min, float max)
    {
        public float GetValue() => min == max ? min : min + (max - min) * Session.Current.Random.NextSingle();
    }
}
