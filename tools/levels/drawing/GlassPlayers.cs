using System.Numerics;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Levels;

/// <summary>Two players who ask even less than those of <see cref="GlassTrial.Cheap"/>.</summary>
static class GlassPlayers
{
    /// <summary>A long level bar in the middle; if it doesn't help, higher or lower.</summary>
    public static IEnumerable<Vector2[]> Bar() => new[] { 0, 1.5f, -1.5f, 3, -3 }.Select(y => new Vector2[] { new(-2.6f, y), new(2.6f, y) });

    /// <summary>From beneath the tap to the rim by the shortest way, round whatever stands there.</summary>
    public static IEnumerable<Vector2[]> Round(GlassLevel level) =>
        from tap in level.Taps
        where !tap.Lava
        let side = level.Glass.X > tap.X ? 1 : -1
        from room in new[] { .3f, .6f }
        from back in new[] { .4f, .9f }
        from over in new[] { .3f, 1.2f }
        let way = new FreeWay(new(-4.2f, -5.3f), new(4.2f, 5.2f), (a, b) => IsClear(level, a, b, room))
            .Find(new(tap.X - back * side, tap.Y - 1.2f), new(level.Glass.X - 1.1f * side * level.Glass.Size, level.Glass.Y + 3.8f * level.Glass.Size + over))
        where way != null
        select way.Select(p => Vector2.Clamp(p, new(-4.25f, -5.4f), new(4.25f, 5.3f))).ToArray();

    static bool IsClear(GlassLevel level, Vector2 a, Vector2 b, float room)
    {
        int steps = Math.Max(1, (int)(Vector2.Distance(a, b) / .1f));
        return Enumerable.Range(0, steps + 1).All(i => !level.Pieces.Any(p =>
        {
            var (sin, cos) = MathF.SinCos(-p.Turn * MathF.PI / 180);
            var d = Vector2.Lerp(a, b, (float)i / steps) - new Vector2(p.X, p.Y);
            return MathF.Abs(d.X * cos - d.Y * sin) < p.W / 2 + room && MathF.Abs(d.X * sin + d.Y * cos) < p.H / 2 + room;
        }));
    }
}
