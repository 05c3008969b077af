using System.Text.Json.Serialization;

namespace Tessarine.Games.Arcade.Spear;

/// <summary>Plain wood: the spear sticks in it. X and Y are its middle, in stage units with y down; walls that touch overlap.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "is")]
[JsonDerivedType(typeof(WallBase), "wood")]
[JsonDerivedType(typeof(WallReflect), "steel")]
[JsonDerivedType(typeof(WallReflectRandom), "rubber")]
[JsonDerivedType(typeof(WallBreak), "biscuit")]
public record WallBase(float X, float Y, float W, float H)
{
    /// <summary>Only steel slants, by 45 degrees with or against the clock: a spear that stuck there could not be turned.</summary>
    public float Turn { get; init; }
    /// <summary>Sockets that draw the spear; only in upright and level walls of wood or steel.</summary>
    public WallTrigger? Trigger { get; init; }

    [JsonIgnore] public bool IsLevel => W > H;
    [JsonIgnore] public SKRect Area => new(X - W / 2, Y - H / 2, X + W / 2, Y + H / 2);

    /// <summary>Where a ray enters the wall, if that is nearer than <paramref name="distance"/>. Rays that leave it, or begin in it, pass.</summary>
    internal bool Cross(Vector2 from, Vector2 way, ref float distance, ref Vector2 normal)
    {
        const float hair = .02f;
        Vector2 o = from - new Vector2(X, Y), d = way;
        if (Turn != 0) (o, d) = (o.Turned(-Turn), d.Turned(-Turn));
        float enter = float.NegativeInfinity, exit = float.PositiveInfinity;
        bool side = false;
        if (!Slab(o.X, d.X, W / 2, ref enter, ref exit)) return false;
        float before = enter;
        if (!Slab(o.Y, d.Y, H / 2, ref enter, ref exit)) return false;
        side = enter == before;
        if (enter < -hair || enter >= exit || enter >= distance) return false;
        distance = MathF.Max(0, enter);
        normal = side ? new(-MathF.Sign(d.X), 0) : new(0, -MathF.Sign(d.Y));
        if (Turn != 0) normal = normal.Turned(Turn);
        return true;
    }

    static bool Slab(float o, float d, float half, ref float enter, ref float exit)
    {
        if (MathF.Abs(d) < 1e-6f) return MathF.Abs(o) < half;
        float a = (-half - o) / d, b = (half - o) / d;
        enter = MathF.Max(enter, MathF.Min(a, b));
        exit = MathF.Min(exit, MathF.Max(a, b));
        return enter < exit;
    }
}

/// <summary>A steel plate: a mirror.</summary>
public sealed record WallReflect(float X, float Y, float W, float H) : WallBase(X, Y, W, H);

/// <summary>Rubber: throws the spear back the way it came, more or less.</summary>
public sealed record WallReflectRandom(float X, float Y, float W, float H) : WallBase(X, Y, W, H)
{
    /// <summary>Degrees to each side.</summary>
    const float angleRange = 10;

    public static float GetRandom(Random random) => angleRange * (2 * random.NextSingle() - 1);
}

/// <summary>Biscuit blocks: gone at the touch. A spear that hits them hangs where they were.</summary>
public sealed record WallBreak(float X, float Y, float W, float H) : WallBase(X, Y, W, H)
{
    public const float Block = 76, Row = 72;
}

/// <summary>Sockets along a wall, measured from its middle; they are there on both of its long sides.</summary>
public sealed record WallTrigger(params float[] placePoints)
{
    public Vector2 GetClosestPoint(WallBase wall, Vector2 hit, Vector2 normal)
    {
        bool level = wall.IsLevel;
        if (level ? normal.Y == 0 : normal.X == 0) return hit;
        float middle = level ? wall.X : wall.Y, along = (level ? hit.X : hit.Y) - middle;
        float place = middle + placePoints.MinBy(p => MathF.Abs(p - along));
        return level ? new(place, hit.Y) : new(hit.X, place);
    }
}

static class Directions
{
    /// <summary>With the clock, since y points down.</summary>
    public static Vector2 Turned(this Vector2 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// <summary>Degrees from one direction to another, with the clock.</summary>
    public static float Angle(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    /// <summary>Walls steer by whole numbers: what slants by 45 degrees throws back more steeply than a mirror.</summary>
    public static Vector2 Rounded(Vector2 normal) => new(MathF.Round(normal.X), MathF.Round(normal.Y));
    public static Vector2 Reflected(Vector2 way, Vector2 normal) => Vector2.Normalize(way - 2 * Vector2.Dot(way, normal) * normal);

    public static float ToSegment(Vector2 p, Vector2 a, Vector2 b)
    {
        var way = b - a;
        float length = way.LengthSquared(), t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(p - a, way) / length, 0, 1);
        return Vector2.Distance(p, a + way * t);
    }
}
