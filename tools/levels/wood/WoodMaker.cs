using System.Globalization;
using System.Text;
using System.Text.Json;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// Wood screw levels: pictures that keep to the rules and are won in the real physics. Each is tried with few free holes,
/// which asks for thought, and with more, which doesn't; the course takes the one that fits its place.
/// </summary>
static class WoodMaker
{
    const int Tries = 8, Enough = 2, MostMoves = 30, MostFree = 10, Variants = 3, Games = 20, LockFrom = 7, LockBelow = 320, LockClear = 78;
    const float LongestPlay = 115;
    /// <summary>How quickly luck stops being enough along the course, and how many moves a level without luck is worth.</summary>
    const float Steepness = 1.2f, ThoughtInMoves = 16;
    static readonly float[] paces = [.3f, .2f, .5f, .9f, 1.6f];

    /// <param name="Luck">The share of games that are won without thinking.</param>
    sealed record Made(WoodLevel Level, float Seconds, float Luck);

    [Makes("wood")]
    public static string Make(Wanted w) => $"{Write(w.Beside("wood/pictures.txt"), w.Game("sorting/woodscrews/levels/woodscrews.json"), w.Beside("woodscrews.txt"), w.Seed)} wood screw levels, see tools/levels/woodscrews.txt";

    static int Write(string pictures, string file, string reportFile, int seed)
    {
        var made = WoodPictures.Read(pictures).AsParallel().AsOrdered().WithDegreeOfParallelism(6).Select(p => Make(p, seed)).Where(m => m.Count > 0).ToList();
        var levels = Course(made);
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(m => JsonSerializer.Serialize(m.Level, WoodJson.Default.WoodLevel))) + "\n]\n");
        Report(levels).Save(reportFile);
        return levels.Count;
    }

    /// <summary>Small pictures come first and leave room for everything; the later, the more has to be thought out.</summary>
    static List<Made> Course(List<List<Made>> pictures) =>
    [
        .. pictures.OrderBy(p => p[0].Level.Planks.Length + Screws(p[0].Level))
            .Select((p, i) => p.MinBy(m => MathF.Abs(m.Luck - (1 - Steepness * i / pictures.Count)))!)
            .OrderBy(m => m.Level.Solution.Length / 2 + m.Level.Planks.Length / 2f + ThoughtInMoves * (1 - m.Luck)),
    ];

    static int Screws(WoodLevel level) => level.Holes.Count(h => h.Screw);

    static List<Made> Make(WoodLevel picture, int seed)
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        var faults = WoodCheck.Faults(picture);
        if (faults.Count == 0 && !WoodPlayer.IsStill(picture)) faults.Add("something moves before the first tap");
        if (faults.Count > 0)
        {
            Console.WriteLine($"{picture.Name}:\n  {string.Join("\n  ", faults)}");
            return [];
        }
        int own = picture.Holes.Count(h => !h.Screw && !h.Locked);
        var made = new List<Made>();
        for (int free = 1; free <= MostFree && made.Count < Variants && WithFree(picture, free) is { } level; free++)
        {
            if (Solve(level, seed) is not { } best) continue;
            // where nothing has to be thought out anyway, the picture keeps the holes it was drawn with
            if (free <= own) made.RemoveAll(m => m.Luck == 1);
            made.Add(new(Locked(level, best.Taps.Length / 2) with { Solution = best.Taps }, best.Seconds, Luck(level, seed)));
        }
        Console.WriteLine($"{picture.Name}: {(made.Count == 0 ? "nobody won it" : string.Join(", ", made.Select(m => $"{m.Level.Solution.Length / 2} moves with luck {m.Luck:0.00}")))}, {clock.Elapsed.TotalSeconds:0} s");
        return made;
    }

    /// <summary>The picture's own free holes first, then where there is room.</summary>
    static WoodLevel? WithFree(WoodLevel picture, int free)
    {
        var level = picture with { Holes = [.. picture.Holes.Where(h => h.Screw || h.Locked), .. picture.Holes.Where(h => !h.Screw && !h.Locked).Take(free)] };
        for (int n = level.Holes.Count(h => !h.Screw && !h.Locked); n < free; n++)
        {
            if (WoodCheck.Room(level) is not [var hole, ..]) return null;
            level = level with { Holes = [.. level.Holes, hole] };
        }
        return level;
    }

    /// <summary>The shortest of the first solutions that hold at every pace.</summary>
    static WoodPlayer.Game? Solve(WoodLevel level, int seed)
    {
        var games = new List<WoodPlayer.Game>();
        for (int i = 0; i < Tries && games.Count < Enough; i++)
            if (WoodPlayer.Play(level, seed + i) is { Seconds: < LongestPlay, Taps.Length: <= 2 * MostMoves } g && paces.All(p => WoodPlayer.Proves(level, g.Taps, p))) games.Add(g);
        return games.MinBy(g => g.Taps.Length);
    }

    static float Luck(WoodLevel level, int seed) => Enumerable.Range(seed, Games).Count(s => WoodPlayer.WinsByChance(level, s)) / (float)Games;

    /// <summary>Longer levels offer one more hole for a short pause; no solution needs it.</summary>
    static WoodLevel Locked(WoodLevel level, int moves) =>
        moves >= LockFrom && !level.Holes.Any(h => h.Locked) && WoodCheck.Room(level, LockClear).Find(h => h.Y > LockBelow) is { } hole ? level with { Holes = [.. level.Holes, hole with { Locked = true }] } : level;

    /// <summary>Seconds: the length of the shipped solution, played calmly.</summary>
    static LevelTable Report(List<Made> levels)
    {
        var table = new LevelTable("wood", "planks", "screws", "free", "moves", "seconds", "picture");
        foreach (var (l, seconds, luck) in levels)
            table.Add(luck, null, l.Planks.Length, Screws(l), l.Holes.Count(h => !h.Screw && !h.Locked), l.Solution.Length / 2, $"{seconds:0}", l.Name);
        return table;
    }
}
