using System.Globalization;
using System.Text.Json;
using Tessarine.Games.Drawing.Drop;

namespace Tessarine.Levels;

/// <summary>
/// Makes the tap-to-drop levels. Each plan lays out a kind of shelter with some chance in it; the physics then tell which
/// orders of taps win, and a level is kept when few of them do and the meant one does at any pace.
/// </summary>
static class DropMaker
{
    const int Tries = 40;
    /// <summary>Of the levels that everybody wins, and from where on a careless player wins one game in four at most.</summary>
    const int Easy = 2, Hard = 10;
    static readonly float[] Paces = [1.2f, 4, 2, .7f];

    /// <summary>Which shelter, and how many balls where that is open, level by level.</summary>
    static readonly string[] Plans =
    [
        "roof", "lid", "feed", "cave", "lid2", "feed", "feed2", "twin", "bridge", "cavespare",
        "sump", "feed2spare", "cavelid", "cavespare", "sump2", "bridge", "sump", "cavespare", "sump", "cavelid",
        "cavelid", "sumpspare", "feed2spare", "bridgespare", "sumpspare", "sump2", "cavelid", "twinfeedspare", "bridge", "sumpspare",
        "bridge", "sump2spare", "cavelidspare", "feed2spare", "bridgespare", "sump2", "bridgespare", "cavelid", "cavelidspare", "sump2spare",
    ];

    [Makes("drop")]
    public static string Run(Wanted wanted)
    {
        string file = wanted.Game("drawing/drop/levels/drop.json");
        int[] numbers = wanted.Numbers;
        var levels = new DropLevel[Plans.Length];
        if (File.Exists(file) && numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), DropJson.Default.DropLevelArray)!.CopyTo(levels, 0);
        if (numbers.Length == 0) numbers = [.. Enumerable.Range(1, Plans.Length)];
        var lines = new string[Plans.Length];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 3 }, n =>
        {
            (levels[n - 1], string note) = Make(n);
            Console.WriteLine($"{n,3} {Plans[n - 1],-11} {note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, DropJson.Default.DropLevel))) + "\n]\n");
        return $"{numbers.Length} levels to drop things in";
    }

    static (DropLevel, string) Make(int n)
    {
        (DropLevel Level, double Share)? best = null;
        string why = "";
        for (int t = 0; t < Tries; t++)
        {
            var level = new DropPlan(new Random(n * 1000 + t)).Lay(Plans[n - 1], n);
            if (Paces.FirstOrDefault(p => !DropTrial.Wins(level, level.Order, p)) is var bad and > 0) { why = $"fails at {bad}"; continue; }
            if (n <= Easy) return (level, $"try {t}");
            int[][] orders = [.. DropTrial.Orders(level)];
            // of many orders a part tells enough
            if (orders.Length > 60) orders = [.. orders.OrderBy(o => string.Join(',', o).GetHashCode(StringComparison.Ordinal) * 31 % 997).Take(60)];
            double share = (double)orders.Count(o => DropTrial.Wins(level, o)) / orders.Length;
            if (best == null || share < best.Value.Share) best = (level, share);
            if (share <= (n <= Hard ? .55 : .25)) return (level, FormattableString.Invariant($"try {t}, wins {share:0.00} of {orders.Length}"));
            why = FormattableString.Invariant($"too easy {share:0.00}");
        }
        return best is { } b ? (b.Level, FormattableString.Invariant($"TOO EASY {b.Share:0.00}")) : (new DropPlan(new Random(n * 1000)).Lay(Plans[n - 1], n), $"NONE, {why}");
    }
}
