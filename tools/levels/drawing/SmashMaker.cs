using System.Numerics;
using System.Text.Json;
using Tessarine.Engine;
using Tessarine.Games.Drawing.Smash;

namespace Tessarine.Levels;

/// <summary>
/// Makes the draw-to-smash levels: a plan of each kind is tried until its stroke wins, also a little aside and a little later,
/// and careless strokes mostly lose.
/// </summary>
static class SmashMaker
{
    const int Tries = 60, Strokes = 24;
    /// <summary>From here on a careless player wins one game in four at most.</summary>
    const int Hard = 10;
    /// <summary>Seconds that the solution has to spare.</summary>
    const float Spare = 2;
    /// <summary>A win is certain so long after the last hit.</summary>
    const float Certain = 1;

    static readonly string[] Kinds =
    [
        "first", "pair", "pit", "slot", "wheel", "pits", "bomb", "weight", "roof", "lift",
        "fuse", "bridge", "span", "wheelgood", "ferry", "bombgood", "bowling", "roofs", "weightgood", "steps",
        "swing", "slotgood", "gear", "liftgood", "fuselong", "bridgegood", "far", "wheelgood", "ferrybomb", "bombgood",
        "bowlingtwo", "roofs", "weightgood", "gate", "swing", "slotgood", "gear", "liftgood", "fuselong", "bridgegood",
        "three", "wheelgood", "ferrybomb", "bombgood", "steps", "roofs", "weightgood", "gate", "swing", "slotgood",
        "gear", "liftgood",
    ];

    [Makes("smash")]
    public static string Make(Wanted w)
    {
        string file = w.Game("drawing/smash/levels/smash.json");
        var levels = new SmashLevel[Kinds.Length];
        int[] numbers = w.Numbers;
        if (numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), SmashJson.Default.SmashLevelArray)!.CopyTo(levels, 0);
        else numbers = [.. Enumerable.Range(1, Kinds.Length)];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            (levels[n - 1], string note) = Find(n, w.Seed);
            Console.WriteLine($"{n,3} {Kinds[n - 1],-11} {note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, new SmashJson(new(SmashJson.Default.Options) { WriteIndented = false }).SmashLevel))) + "\n]\n");
        return $"{numbers.Length} levels to smash";
    }

    static (SmashLevel, string) Find(int n, int seed)
    {
        SmashLevel? best = null;
        string why = "";
        double least = 9;
        for (int t = 0; t < Tries; t++)
        {
            var level = new SmashPlan(new Random(seed + n * 1000 + t)).Make(Kinds[n - 1]);
            if (Timed(level) is not { } timed) { why = best == null ? "its stroke never wins" : why; best ??= level; continue; }
            if (!IsSure(timed)) { if (least > 5) (best, why, least) = (timed, "not sure", 5); continue; }
            var strokes = SmashTrial.Careless(timed, Strokes, n).ToArray();
            if (n > 2 && SmashTrial.Wins(timed, strokes[0])) { if (least > 4) (best, why, least) = (timed, "a straight line wins", 4); continue; }
            double share = strokes.Count(s => SmashTrial.Wins(timed, s)) / (double)Strokes;
            if (share < least) (best, why, least) = (timed, $"after {t + 1} tries, careless {share:0.00}", share);
            if (share <= (n > Hard ? .2 : .6)) break;
        }
        return (best!, why);
    }

    /// <summary>With the time that it needs and some to spare; nothing if its stroke doesn't win.</summary>
    static SmashLevel? Timed(SmashLevel level)
    {
        if (!level.Reverse) return SmashTrial.Time(level, level.Solution) is { } t ? level with { Time = Round(t - Certain + Spare) } : null;
        // the danger comes when it hits somebody who has only drawn a bit in the corner
        var a = level.Areas[0];
        var idle = new Solution(new Gesture(new Vector2(a.Left + .1f, a.High - .1f), new Vector2(a.Left + .1f, a.High - 1.9f)) { Pause = .4f }) { InWorld = true };
        if (SmashTrial.Loss(level, idle) is not { } hit) return null;
        var timed = level with { Time = Round(hit + Spare) };
        return SmashTrial.Wins(timed, timed.Solution) ? timed : null;
        static float Round(float seconds) => MathF.Ceiling(seconds * 10) / 10;
    }

    static bool IsSure(SmashLevel level)
    {
        foreach (var aside in new Vector2[] { new(.11f, 0), new(-.11f, 0), new(0, .11f), new(0, -.11f), new(.08f, .08f), new(-.08f, -.08f) })
            if (!SmashTrial.Wins(level, level.Solution, aside)) return false;
        return SmashTrial.Wins(level, SmashTrial.Later(level.Solution, .5f)) && SmashTrial.Wins(level, SmashTrial.Later(level.Solution, 1.3f));
    }
}
