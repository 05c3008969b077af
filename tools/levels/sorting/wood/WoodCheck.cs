/*
 * Checks a level's geometry without playing it, and finds places for further holes. Faults sets
 * each plank's outline at its board position, matches its holes to the board's and returns a
 * message for each broken rule; WoodMaker goes on with a level only when that list is empty. Room
 * tests a grid of points against the same kind of outlines and returns the usable ones, cheapest
 * first. Nothing is kept between calls.
 */
using System.Numerics;
using SkiaSharp;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>What a picture has to keep to before anybody tries to play it.</summary>
static class WoodCheck
{
    const float Apart = 100, Gap = 2.5f, Trigger = 29, Edge = 37, Roomy = 150, Clear = 52;
    static readonly SKRect Board = new(46, 196, 1034, 1668);

    public static List<string> Faults(WoodLevel level)
    {
        var faults = new List<string>();
        var paths = level.Planks.Select(p => { using var s = Kit.Svg(p.Shape); return Kit.Moved(Outer(s), p.X, p.Y); }).ToArray();
        var holes = level.Planks.Select(p => p.Holes.Select(h => Number(level, p, h)).ToArray()).ToArray();
        for (int i = 0; i < paths.Length; i++)
        {
            if (!Board.Contains(paths[i].Bounds)) faults.Add($"plank {i} leaves the board: {paths[i].Bounds}");
            if (holes[i].Count(h => level.Holes[h].Screw) < 2 && !Balanced(level.Planks[i])) faults.Add($"plank {i} has one screw and would swing");
            // A shared hole exempts the pair only while it has a screw, which pins both planks
            // where they overlap.
            using var wide = Grown(paths[i], Gap);
            for (int k = 0; k < i; k++)
                if (!holes[i].Intersect(holes[k]).Any(h => level.Holes[h].Screw) && Meet(wide, paths[k])) faults.Add($"planks {k} and {i} touch and share no screw");
            for (int h = 0; h < level.Holes.Length; h++)
            {
                var at = level.Holes[h];
                using var hole = Kit.Circle(at.X, at.Y, Trigger);
                bool covers = Meet(paths[i], hole);
                if (holes[i].Contains(h))
                {
                    // A plank's own hole needs wood around it: up to 30 square units of the larger
                    // circle may stick out. Other holes are tested with the smaller circle and
                    // matter only with a screw in them, so a plank may cover a free hole.
                    using var full = Kit.Circle(at.X, at.Y, Edge);
                    using var rest = full.Op(paths[i], SKPathOp.Difference);
                    if (rest is { IsEmpty: false } && Area(rest) > 30) faults.Add($"hole {at.X},{at.Y} lies at the edge of plank {i}");
                }
                else if (covers && at.Screw) faults.Add($"the screw at {at.X},{at.Y} goes through plank {i}");
            }
        }
        for (int i = 0; i < level.Holes.Length; i++)
            for (int k = 0; k < i; k++)
                if (Vector2.Distance(new(level.Holes[i].X, level.Holes[i].Y), new(level.Holes[k].X, level.Holes[k].Y)) < Apart)
                    faults.Add($"holes {level.Holes[k].X},{level.Holes[k].Y} and {level.Holes[i].X},{level.Holes[i].Y} are too close");
        return faults;
    }

    /// <summary>Places for one more free hole: far from everything, best where nothing falls past, or across from another one.</summary>
    public static List<BoardHole> Room(WoodLevel level, float clear = Clear)
    {
        var paths = level.Planks.Select(p => { using var s = Kit.Svg(p.Shape); return Kit.Moved(Outer(s), p.X, p.Y); }).ToArray();
        var found = new List<(BoardHole Hole, float Cost)>();
        for (float x = 110; x <= 970; x += 43)
            for (float y = 270; y <= 1590; y += 55)
            {
                if (level.Holes.Any(o => Vector2.Distance(new(o.X, o.Y), new(x, y)) < Roomy)) continue;
                using var c = Kit.Circle(x, y, clear);
                if (paths.Any(p => Meet(p, c))) continue;
                int above = paths.Count(p => p.Bounds.MidY < y && p.Bounds.Left - 40 < x && p.Bounds.Right + 40 > x);
                bool across = level.Holes.Any(o => !o.Screw && MathF.Abs(o.X + x - 1080) < 2 && MathF.Abs(o.Y - y) < 2) && x != 540;
                // With a free hole at 110,765 and no plank above, 970,765 costs 17.5 + 33 - 300 =
                // -249.5. A single plank above adds 400, more than the mirrored place saves.
                found.Add((new(x, y), above * 400 + MathF.Abs(y - 800) * .5f + MathF.Min(x, 1080 - x) * .3f - (across ? 300 : 0)));
            }
        // Empty when no grid point fits, which makes WoodMaker.WithFree give up.
        return [.. found.OrderBy(f => f.Cost).Select(f => f.Hole)];
    }

    /// <summary>A wheel turns about its middle, a pan hangs from its string: they need no second screw.</summary>
    static bool Balanced(Plank p)
    {
        using var path = Kit.Svg(p.Shape);
        if (p.Holes.Length != 1) return false;
        // Both points are relative to the plank's position. The centre may lie at most 2 above the
        // pin and must be within 2 sideways.
        var hang = WoodRim.Centre(Outline.Corners(path)) - new Vector2(p.Holes[0][0], p.Holes[0][1]);
        return MathF.Abs(hang.X) < 2 && hang.Y > -2;
    }

    /// <summary>
    /// Gives -1 when no board hole is within 2 units on both axes. Faults uses the result as an
    /// index, so each plank hole needs its board hole.
    /// </summary>
    public static int Number(WoodLevel level, Plank p, float[] at) =>
        Array.FindIndex(level.Holes, h => MathF.Abs(h.X - p.X - at[0]) < 2 && MathF.Abs(h.Y - p.Y - at[1]) < 2);

    /// <summary>Cut-outs stop nothing, so the whole outline counts.</summary>
    static SKPath Outer(SKPath p)
    {
        var c = Outline.Corners(p);
        return Kit.Build(b => b.AddPoly([.. c.Select(v => new SKPoint(v.X, v.Y))], true));
    }

    static SKPath Grown(SKPath p, float by) { using var edge = Kit.Tube(p, by * 2); return edge.Op(p, SKPathOp.Union)!; }
    /// <summary>
    /// Overlaps of up to 4 square units don't count, so outlines that merely graze each other pass.
    /// </summary>
    static bool Meet(SKPath a, SKPath b) { using var both = a.Op(b, SKPathOp.Intersect); return both is { IsEmpty: false } && Area(both) > 4; }
    static float Area(SKPath p) => MathF.Abs(Outline.Area(Outline.Corners(p)));
}
