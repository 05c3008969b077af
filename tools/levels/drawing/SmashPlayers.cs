/*
 * Plays a level with fixed shapes and makes the shaky copies of a solution. Wins takes each name
 * in All, lets Tries place that shape in the level's areas, and lets Orders combine each placed
 * line with the taps of the level's own solution; the first winning try settles it. Trembling is
 * separate: it draws its noise from the caller's Random, so the same seed gives the same hand.
 */
using System.Numerics;
using Tessarine.Games.Drawing.Smash;

namespace Tessarine.Levels;

/// <summary>Players who know one shape each and draw it all over the place; a level is theirs when any of their tries wins.</summary>
static class SmashPlayers
{
    const float Apart = .7f, Edge = .02f;

    /// <summary>What each may win of the levels from 11 on. The first seven are the plain shapes.</summary>
    public static readonly (string Name, int? Most)[] All =
        [("dash", 1), ("bar", 1), ("span", 0), ("stick", 1), ("pole", 3), ("slash", 3), ("ring", 1), ("tyre", 3), ("carpet", 3), ("tee", 10), ("arch", 20), ("loop", 5)];
    /// <summary>
    /// Plain counts from the start of All, so the plain shapes have to stay in front there.
    /// </summary>
    public const int Plain = 7, MostPlain = 5;

    /// <summary>
    /// The answers stand in the order of All; SmashMaker matches them to names by index.
    /// </summary>
    public static bool[] Wins(SmashLevel level) => [.. All.Select(p => Tries(p.Name, level).Any(way => Orders(level, way).Any(s => SmashTrial.Wins(level, s))))];

    /// <summary>Where knots are: taps first, or the line first.</summary>
    static IEnumerable<Solution> Orders(SmashLevel level, Vector2[] way)
    {
        // A touch with a single point is a tap. Its own pause is replaced, so these players don't
        // profit from the solution's timing.
        Gesture[] taps = [.. level.Solution.Touches.Where(t => t.Way.Count == 1).Select((t, i) => t with { Pause = i == 0 ? .5f : .3f })];
        yield return new([.. taps, new Gesture(way) { Pause = .4f }]) { InWorld = true };
        // After the line the first tap waits 1.8 s, which gives the line time to fall; without
        // taps this order would only repeat the other.
        if (taps.Length > 0) yield return new([new Gesture(way) { Pause = .5f }, .. taps.Select((t, i) => i == 0 ? t with { Pause = 1.8f } : t)]) { InWorld = true };
    }

    static IEnumerable<Vector2[]> Tries(string shape, SmashLevel level)
    {
        foreach (var w in level.Areas)
        {
            // Drawn in a little from the border, so that rounding doesn't put a point outside.
            DrawArea a = new(w.Left + Edge, w.Low + Edge, w.Right - Edge, w.High - Edge);
            float middle = (a.Low + a.High) / 2, high = a.High - a.Low;
            var shapes = shape switch
            {
                "dash" => Across(a, [new(-.9f, middle), new(.9f, middle)]),
                "bar" => Across(a, [new(-1.9f, middle), new(1.9f, middle)]),
                "span" => [[new(a.Left, middle), new(a.Right, middle)]],
                "stick" => Across(a, [new(0, middle + .9f), new(0, middle - .9f)]),
                "pole" => Across(a, [new(0, a.High), new(0, a.Low)]),
                "slash" => Across(a, [new(-.9f, middle + .9f), new(.9f, middle - .9f)]).Concat(Across(a, [new(.9f, middle + .9f), new(-.9f, middle - .9f)])),
                "ring" => Across(a, Ring(new(0, middle), .6f, 90, 450)),
                "tyre" => Across(a, Ring(new(0, middle), 1.3f, 90, 450)),
                "carpet" => [Carpet(a)],
                "tee" => Across(a, [new(-1, a.High - .2f), new(1, a.High - .2f), new(0, a.High - .2f), new(0, a.High - 2.3f)]),
                "arch" => new[] { 2, 3.4f, 5 }.SelectMany(apart =>
                    Across(a, [new(-apart / 2, a.High - 2.5f), new(-apart / 2, a.High - .1f), new(apart / 2, a.High - .1f), new(apart / 2, a.High - 2.5f)])),
                _ => Nails(level).SelectMany(n => new[] { Loop(n, 1), Loop(n, -1) }),
            };
            // One point outside drops the whole try, except for loops, which go where the nail is.
            foreach (var way in shapes) if (way.All(p => shape == "loop" || a.Holds(p))) yield return way;
            // Loops don't depend on the area, so a second area would only repeat them.
            if (shape == "loop") yield break;
        }
    }

    static IEnumerable<Vector2> Nails(SmashLevel level) => level.Things.Where(t => t.Kind == SmashKind.Plank && t is { W: < .42f, H: < .42f }).Select(t => new Vector2(t.X, t.Y));

    /// <summary>The same shape at places over the whole width; what doesn't fit is left out.</summary>
    static IEnumerable<Vector2[]> Across(DrawArea a, Vector2[] shape)
    {
        // How far the shape can be shifted: a dash from -.9 to .9 in an area from -4 to 4 may go
        // from -3.1 to 3.1.
        float left = a.Left - shape.Min(p => p.X), right = a.Right - shape.Max(p => p.X);
        if (left > right || shape.Min(p => p.Y) < a.Low - .001f || shape.Max(p => p.Y) > a.High + .001f) yield break;
        // Rounded up, so places are at most Apart from each other: 6.2 / .7 gives 9 steps and 10
        // places. At least 1 keeps the division below valid when the shape fits exactly.
        int steps = Math.Max(1, (int)MathF.Ceiling((right - left) / Apart));
        for (int i = 0; i <= steps; i++) { float x = left + (right - left) * i / steps; yield return [.. shape.Select(p => p with { X = Math.Clamp(p.X + x, a.Left, a.Right) })]; }
    }

    static Vector2[] Ring(Vector2 at, float r, float from, float to)
    {
        // A point every 30 degrees: 90 to 450 gives 13, the last on top of the first, which closes
        // the ring.
        int steps = (int)(MathF.Abs(to - from) / 30);
        return [.. Enumerable.Range(0, steps + 1).Select(i => (from + (to - from) * i / steps) * MathF.PI / 180).Select(t => at + r * new Vector2(MathF.Cos(t), MathF.Sin(t)))];
    }

    /// <summary>Round the nail, open where the arm leaves it up to one side.</summary>
    static Vector2[] Loop(Vector2 nail, int side)
    {
        // Ends at 30 degrees, having begun at 60, so the gap lies where the arm goes out.
        var ring = Ring(default, .85f, 60, 390);
        var arm = ring[^1] + 4 * new Vector2(MathF.Cos(MathF.PI / 6), MathF.Sin(MathF.PI / 6));
        // Mirrored about the nail before it is moved there.
        return [.. ring.Append(arm).Select(p => nail + p with { X = p.X * side })];
    }

    static Vector2[] Carpet(DrawArea a)
    {
        List<Vector2> way = [];
        // Rounded down, so neighbouring strokes are at least .49 apart: a width of 8.16 gives 16
        // turns of .51.
        int turns = (int)((a.Right - a.Left) / .49f);
        for (int i = 0; i <= turns; i++) way.Add(new(a.Left + (a.Right - a.Left) * i / Math.Max(1, turns), i % 2 == 0 ? a.High : a.Low));
        return [.. way];
    }

    // ------------------------------------------------------------------ hands that tremble

    /// <summary>In short pieces, each a little aside, on a slow wave, and late.</summary>
    public static Solution Trembling(Solution s, Random random, float late)
    {
        const float piece = .4f, jump = .115f, wave = .12f;
        float Any(float from, float to) => from + (to - from) * random.NextSingle();
        Gesture Shake(Gesture g)
        {
            // Taps stay exact and get no delay; only lines shake.
            if (g.Way.Count == 1) return g;
            // Wave lengths and phases are drawn once for a line, and gone carries the length over
            // its corners, so the wave doesn't jump there.
            var (x, y, px, py, gone) = (Any(1.1f, 3.9f), Any(1.1f, 3.9f), Any(0, 6.3f), Any(0, 6.3f), 0f);
            List<Vector2> way = [];
            for (int i = 1; i < g.Way.Count; i++)
            {
                float far = Vector2.Distance(g.Way[i - 1], g.Way[i]);
                int steps = Math.Max(1, (int)MathF.Ceiling(far / piece));
                // Later pieces skip their first point, which is the last of the piece before. A
                // piece of length 1 gets 3 steps.
                for (int k = i == 1 ? 0 : 1; k <= steps; k++)
                {
                    float at = gone + far * k / steps;
                    // Jump and wave together move a point by at most .235 each way.
                    way.Add(Vector2.Lerp(g.Way[i - 1], g.Way[i], (float)k / steps)
                        + new Vector2(Any(-jump, jump) + wave * MathF.Sin(px + at * MathF.Tau / x), Any(-jump, jump) + wave * MathF.Sin(py + at * MathF.Tau / y)));
                }
                gone += far;
            }
            return new([.. way]) { Pause = g.Pause + late };
        }
        return s with { Touches = [.. s.Touches.Select(Shake)] };
    }
}
