using System.Numerics;
using SkiaSharp;
using Tessarine.Engine;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// Makes a puzzle of a picture: more screws in its planks, and no more free holes than it takes, wherever they may lie.
/// Planks that swing or fall then block what is needed next.
/// </summary>
sealed class WoodTight
{
    const float Apart = 112, FreeApart = 142, Solid = 44, Middle = 540;
    const int MostFree = 8, MostMore = 9, MostScrews = 18, Plays = 4, Plans = 1500, QuickGames = 6, QuickWins = 2, Looks = 300, PlannedGames = 20;
    /// <summary>Deals that are won by chance more often than that even in the plan are left out.</summary>
    const float PlannedLuck = .6f;

    readonly WoodLevel bare;
    /// <summary>Where one more hole may be, in the board or in a plank.</summary>
    readonly List<BoardHole> board, wood = [];
    readonly SKPath[] paths;

    public WoodTight(WoodLevel picture)
    {
        bare = picture with { Holes = [.. picture.Holes.Where(h => h.Screw || h.Locked)] };
        board = WoodCheck.Room(bare);
        paths = [.. picture.Planks.Select(p => { using var s = Kit.Svg(p.Shape); return Kit.Moved(s, p.X, p.Y); })];
        for (float x = 110; x <= 970; x += 43)
            for (float y = 270; y <= 1600; y += 38)
                if (bare.Holes.All(h => Vector2.Distance(new(h.X, h.Y), new(x, y)) >= Apart) && PlankAt(x, y) >= 0) wood.Add(new(x, y, true));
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

    /// <summary>One of many ways to make it hard. Null when that one can't be won, or is won too often without thinking.</summary>
    public WoodLevel? Try(Random random)
    {
        for (int i = 0; i < Looks; i++)
        {
            var level = More(random);
            level = level with { Holes = [.. level.Holes, .. Pick(board, random.Next(1, MostFree + 1), FreeApart, random)] };
            // won now and then: there is a way, and it isn't any way
            if (new WoodPlan(level).Luck(random, PlannedGames) is > 0 and <= PlannedLuck) return IsWon(level) && IsHard(level) ? level : null;
        }
        return Tight(More(random), Pick(board, MostFree, FreeApart, random), random);
    }

    /// <summary>The picture with more screws in its planks, and no free hole yet.</summary>
    WoodLevel More(Random random)
    {
        var level = bare;
        int more = Math.Clamp(MostScrews - bare.Holes.Count(h => h.Screw), 0, MostMore);
        foreach (var hole in Pick(wood, random.Next(more / 3, more + 1), Apart, random))
        {
            var planks = level.Planks.ToArray();
            ref var p = ref planks[PlankAt(hole.X, hole.Y)];
            p = p with { Holes = [.. p.Holes, [hole.X - p.X, hole.Y - p.Y]] };
            level = level with { Holes = [.. level.Holes, hole], Planks = planks };
        }
        return level;
    }

    /// <summary>The same with the screws of a level that has turned out too easy.</summary>
    public static WoodLevel? Again(WoodLevel easy, Random random)
    {
        BoardHole[] free = [.. easy.Holes.Where(IsFree)];
        random.Shuffle(free);
        // with all of them it is the level that it was
        return Tight(easy with { Holes = [.. easy.Holes.Where(h => !IsFree(h))] }, free[..^1], random);
    }

    /// <summary>The same level with one or two of its free holes elsewhere.</summary>
    public static WoodLevel? Moved(WoodLevel easy, Random random)
    {
        BoardHole[] free = [.. easy.Holes.Where(IsFree)];
        random.Shuffle(free);
        int moved = Math.Min(free.Length, random.Next(1, 3));
        var level = easy with { Holes = [.. easy.Holes.Where(h => !IsFree(h)), .. free[moved..]] };
        for (int i = 0; i < moved && WoodCheck.Room(level) is { Count: > 0 } room; i++) level = level with { Holes = [.. level.Holes, room[random.Next(room.Count)]] };
        return IsWon(level) && IsHard(level) ? level : null;
    }

    static bool IsFree(BoardHole h) => !h.Screw && !h.Locked;

    static WoodLevel? Tight(WoodLevel level, IReadOnlyList<BoardHole> free, Random random)
    {
        for (int n = 1; n <= free.Count; n++)
        {
            var tight = level with { Holes = [.. level.Holes, .. free.Take(n)] };
            var plan = new WoodPlan(tight);
            if (plan.Solve(plan.Start, random, Plans) == null || !IsWon(tight)) continue;
            return IsHard(tight) ? tight : null;
        }
        return null;
    }

    static bool IsWon(WoodLevel level) => Enumerable.Range(0, Plays).Any(s => WoodPlayer.Play(level, s) != null);
    static bool IsHard(WoodLevel level) => Enumerable.Range(0, QuickGames).Where(s => WoodPlayer.WinsByChance(level, s)).Take(QuickWins + 1).Count() <= QuickWins;

    /// <summary>Two holes lie across from each other where there is room for both.</summary>
    static List<BoardHole> Pick(List<BoardHole> from, int count, float apart, Random random)
    {
        var picked = new List<BoardHole>();
        for (int tries = 0; tries < 40 && picked.Count < count && from.Count > 0; tries++)
        {
            var one = from[random.Next(from.Count)];
            if (!Fits(one)) continue;
            picked.Add(one);
            if (picked.Count < count && from.Find(o => o.Y == one.Y && o.X == 2 * Middle - one.X) is { } across && Fits(across)) picked.Add(across);
        }
        return picked;

        bool Fits(BoardHole one) => picked.TrueForAll(p => Vector2.Distance(new(p.X, p.Y), new(one.X, one.Y)) >= apart);
    }
}
