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
    const int Tries = 90, Games = 48;
    /// <summary>The first levels, which everybody may win.</summary>
    const int Easy = 2;
    /// <summary>Seconds between the taps.</summary>
    static readonly float[] Paces = [1.2f, 4, 2, 1];

    /// <summary>How often somebody may win who taps the right things in any order.</summary>
    static double Allowed(int n) => n switch { 3 => .8, <= 10 => .6, <= 20 => .25, <= 30 => .21, _ => .17 };

    /// <summary>Which shelter, and how many balls where that is open, level by level.</summary>
    static readonly string[] Plans =
    [
        "roof", "lid", "twin", "cave", "feed", "lid2", "feed", "cavespare", "cavelid", "feed2",
        "sump", "hall", "bridge", "overpass", "catapult", "dominosump", "lake",
        "sumplid", "hallspare", "bridgelid", "overpasssump", "catapult", "dominosump", "lake",
        "sumpspare", "hallspare", "bridgespare", "overpassspare", "catapultspare", "dominosumpspare", "lakespare",
        "sump2spare", "hallspare", "bridgelidspare", "overpasssumpspare", "catapultspare", "dominosumpspare", "lakespare",
        "sumplidspare", "hallspare",
    ];

    [Makes("drop")]
    public static string Run(Wanted wanted)
    {
        string file = wanted.Game("drawing/drop/levels/drop.json");
        int[] numbers = wanted.Numbers;
        var levels = new DropLevel[Plans.Length];
        if (File.Exists(file) && numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), DropJson.Default.DropLevelArray)!.CopyTo(levels, 0);
        if (numbers.Length == 0) numbers = [.. Enumerable.Range(1, Plans.Length)];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 3 }, n =>
        {
            (levels[n - 1], string note) = Make(n);
            Console.WriteLine($"{n,3} {Plans[n - 1],-11} {note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, DropJson.Default.DropLevel))) + "\n]\n");
        return $"{numbers.Length} levels to drop things in";
    }

    /// <summary>The share of rows of taps that win, when the things that had better stay asleep are tapped, too; of many rows a part tells enough.</summary>
    static double Rows(DropLevel level)
    {
        int[][] rows = [.. DropTrial.Orders(level)];
        int step = Math.Max(1, rows.Length / 24);
        return rows.Where((_, i) => i % step == 0).Average(o => DropTrial.Wins(level, o) ? 1.0 : 0);
    }

    /// <summary>A door that falls over closes nothing.</summary>
    static bool Stands(DropLevel level)
    {
        using var stage = DropTrial.Open(level);
        stage.Play(level.Taps(level.Order));
        stage.Run(1.5f);
        return stage.All<SaveBallGamePlayObjects>().All(b => MathF.Abs(b.Object.Turn) < 30);
    }

    static (DropLevel, string) Make(int n)
    {
        (DropLevel Level, double Share)? best = null;
        string why = "";
        for (int t = 0; t < Tries; t++)
        {
            var level = new DropPlan(new Random(n * 1000 + t)).Lay(Plans[n - 1], n);
            if (Paces.FirstOrDefault(p => !DropTrial.Wins(level, level.Order, p)) is var bad and > 0) { why = $"fails at {bad}"; continue; }
            if (!Plans[n - 1].StartsWith("domino", StringComparison.Ordinal) && !Stands(level)) { why = "a door falls over"; continue; }
            if (n <= Easy) return (level, $"try {t}");
            double share = DropTrial.Careless(level, Games, t);
            if (best == null || share < best.Value.Share) best = (level, share);
            if (share <= Allowed(n) && Rows(level) <= Allowed(n)) return (level, FormattableString.Invariant($"try {t}, wins {share:0.00}"));
            why = FormattableString.Invariant($"too easy {share:0.00}");
        }
        return best is { } b ? (b.Level, FormattableString.Invariant($"TOO EASY {b.Share:0.00}")) : (new DropPlan(new Random(n * 1000)).Lay(Plans[n - 1], n), $"NONE, {why}");
    }
}
