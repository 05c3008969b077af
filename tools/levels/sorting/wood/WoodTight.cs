using System.Numerics;
using SkiaSharp;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// Makes a puzzle of a picture, one small change after the other: a free hole elsewhere, one more or one less, one more screw
/// or hole in a plank. What makes it harder for who doesn't think, and not for who does, stays. Planks that swing or fall
/// then block what is needed next.
/// </summary>
sealed class WoodTight
{
    const float Apart = 112, FreeApart = 142, Solid = 38, Middle = 540;
    const int MostFree = 8, MostMore = 9, MostScrews = 18;

    readonly WoodLevel bare;
    /// <summary>Where one more hole may be, in the board or in a plank.</summary>
    readonly List<BoardHole> board, wood = [];
    readonly SKPath[] paths;

    public WoodTight(WoodLevel picture)
    {
        bare = picture with { Holes = [.. picture.Holes.Where(h => h.Screw || h.Locked)] };
        board = WoodCheck.Room(bare);
        paths = [.. picture.Planks.Select(p => { using var s = Kit.Svg(p.Shape); return Kit.Moved(s, p.X, p.Y); })];
        // in line with the screws that are there, and anywhere in broad planks
        foreach (var p in picture.Planks)
            foreach (var a in p.Holes)
                foreach (var b in p.Holes)
                    for (int parts = 2; parts <= 4 && a != b; parts++)
                        Add(p.X + a[0] + (b[0] - a[0]) / parts, p.Y + a[1] + (b[1] - a[1]) / parts);
        for (float x = 110; x <= 970; x += 43)
            for (float y = 270; y <= 1600; y += 38) Add(x, y);

        void Add(float x, float y)
        {
            if (bare.Holes.All(h => Distance(h, new(x, y)) >= Apart) && wood.TrueForAll(w => Distance(w, new(x, y)) > 20) && PlankAt(x, y) >= 0) wood.Add(new(x, y, true));
        }
    }

    /// <summary>The only plank there, if it is solid; a wheel keeps its one screw.</summary>
    int PlankAt(float x, float y)
    {
        using var spot = Kit.Circle(x, y, Solid);
        int[] met = [.. Enumerable.Range(0, paths.Length).Where(i => paths[i].Op(spot, SKPathOp.Intersect) is { IsEmpty: false })];
        if (met is not [var plank] || bare.Planks[plank].Holes.Length < 2) return -1;
        using var rest = spot.Op(paths[plank], SKPathOp.Difference);
        return rest is null or { IsEmpty: true } ? plank : -1;
    }

    /// <summary>The picture with more screws in its planks and free holes around them, as chance will have it.</summary>
    public WoodLevel Deal(Random random)
    {
        int more = Math.Clamp(MostScrews - bare.Holes.Length, 0, MostMore), free = random.Next(2, MostFree + 1);
        var level = bare;
        for (int i = random.Next(more + 1); i > 0; i--) level = Drill(level, wood, Apart, random);
        for (int i = 0; i < free; i++) level = Drill(level, board, FreeApart, random);
        return level;
    }

    /// <summary>The level with one or two small changes.</summary>
    public WoodLevel Change(WoodLevel level, Random random)
    {
        for (int n = random.Next(1, 3); n > 0; n--)
        {
            BoardHole[] own = [.. level.Holes.Where(h => !bare.Holes.Any(b => Distance(b, h) < 2))];
            BoardHole[] free = [.. own.Where(h => !IsWood(h))], drilled = [.. own.Where(IsWood)];
            int what = random.Next(10);
            if (what < 4 && free.Length > 0) level = Drill(Fill(level, free, random), board, FreeApart, random);
            else if (what == 4 && free.Length < MostFree) level = Drill(level, board, FreeApart, random);
            else if (what == 5 && free.Length > 1) level = Fill(level, free, random);
            else if (what < 8 && drilled.Length < MostMore) level = Drill(level, random.Next(3) > 0 ? wood : [.. wood.Select(h => h with { Screw = false })], Apart, random);
            else if (drilled.Length > 0) level = Fill(level, drilled, random);
        }
        return level;
    }

    bool IsWood(BoardHole hole) => wood.Exists(w => Distance(w, hole) < 2);

    /// <summary>One of the places that lie far enough from all other holes; best across from another one.</summary>
    WoodLevel Drill(WoodLevel level, List<BoardHole> places, float apart, Random random)
    {
        var fit = places.FindAll(p => level.Holes.All(h => Distance(h, p) >= apart));
        if (fit.Count == 0) return level;
        var across = fit.FindAll(p => level.Holes.Any(h => h.Screw == p.Screw && h.Y == p.Y && h.X == 2 * Middle - p.X));
        var hole = across.Count > 0 && random.Next(2) == 0 ? across[random.Next(across.Count)] : fit[random.Next(fit.Count)];
        level = level with { Holes = [.. level.Holes, hole] };
        if (!IsWood(hole)) return level;
        var planks = level.Planks.ToArray();
        ref var p = ref planks[PlankAt(hole.X, hole.Y)];
        p = p with { Holes = [.. p.Holes, [hole.X - p.X, hole.Y - p.Y]] };
        return level with { Planks = planks };
    }

    static WoodLevel Fill(WoodLevel level, BoardHole[] some, Random random)
    {
        var hole = some[random.Next(some.Length)];
        return level with
        {
            Holes = [.. level.Holes.Where(h => h != hole)],
            Planks = [.. level.Planks.Select(p => p with { Holes = [.. p.Holes.Where(h => Distance(hole, new(p.X + h[0], p.Y + h[1])) >= 2)] })],
        };
    }

    static float Distance(BoardHole a, BoardHole b) => Vector2.Distance(new(a.X, a.Y), new(b.X, b.Y));
}
