using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Shield;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the shield game: a plan of each kind is tried until its stroke holds out against any swarm, also a
/// little aside, and careless strokes mostly don't.
/// </summary>
static class ShieldMaker
{
    const int Tries = 60, Strokes = 24, Swarms = 12, Swarm = 7;
    /// <summary>From here on a careless player wins one game in four at most, and half a bow towards the bees is not enough.</summary>
    const int Hard = 10;
    /// <summary>Seconds that a calm hand draws, in the hard levels.</summary>
    const float Least = 2.5f, Most = 3.8f;

    static readonly string[] Kinds =
    [
        "open", "open", "pair", "post", "roof", "spikes", "islands", "cradle", "pair", "post",
        "towers", "tall", "cradle2", "stack", "bells", "stairs", "thorns", "tall", "mixed", "cradle2",
        "high", "bells", "stack", "stairs", "towers", "mixed", "thorns", "cradle2", "bells",
        // these come only at random
        "tall", "stairs", "towers", "stack", "mixed", "cradle2", "high", "bells", "thorns", "stairs", "mixed", "tall",
    ];

    [Makes("shield")]
    public static string Make(Wanted w)
    {
        string file = w.Game("drawing/shield/levels/shield.json");
        var levels = new ShieldLevel[Kinds.Length];
        int[] numbers = w.Numbers;
        if (numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), ShieldJson.Default.ShieldLevelArray)!.CopyTo(levels, 0);
        else numbers = [.. Enumerable.Range(1, Kinds.Length)];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            (levels[n - 1], string note) = Find(n, w.Seed);
            Console.WriteLine($"{n,3} {Kinds[n - 1],-9} {note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, ShieldJson.Default.ShieldLevel))) + "\n]\n");
        return $"{numbers.Length} levels for shields";
    }

    static (ShieldLevel, string) Find(int n, int seed)
    {
        ShieldLevel? best = null;
        string why = "";
        double least = 9;
        for (int t = 0; t < Tries; t++)
        {
            var level = new ShieldPlan(new Random(seed + n * 1000 + t)).Make(Kinds[n - 1]);
            if (Fault(level, n) is { } fault) { if (best == null) (best, why) = (level, fault); continue; }
            double share = ShieldTrial.Careless(level, Strokes, n).Count(s => ShieldTrial.Play(level, s).Won) / (double)Strokes;
            if (share < least) (best, why, least) = (level, $"after {t + 1} tries, careless {share:0.00}, {level.Solution.Touches[0].Seconds} s", share);
            if (share <= (n > Hard ? .2 : .5)) break;
        }
        return (best!, why);
    }

    static string? Fault(ShieldLevel level, int n)
    {
        var way = level.Solution.FirstWay;
        if (n > Hard && level.Solution.Touches[0].Seconds is < Least or > Most) return $"takes {level.Solution.Touches[0].Seconds} s";
        for (int seed = 1; seed <= Swarms; seed++)
        {
            var r = ShieldTrial.Play(level, way, seed);
            if (!r.Won) return $"lost with seed {seed}";
            if (r.Stars < 3) return $"{r.Stars} stars";
            // now and then one bee is late
            if (seed <= Swarms / 4 && r.Arrived < Swarm) return $"only {r.Arrived} bees come";
        }
        foreach (var aside in new Vector2[] { new(.1f, 0), new(-.1f, 0), new(0, .1f), new(0, -.1f) }) if (!ShieldTrial.Play(level, way, 1, aside).Won) return $"lost when {aside} aside";
        if (ShieldTrial.Play(level, ShieldTrial.Careless(level, 1, 1).First()).Won) return "a stray line wins";
        return n > Hard && ShieldTrial.Play(level, ShieldTrial.HalfBow(level)).Won ? "half a bow wins" : null;
    }
}
