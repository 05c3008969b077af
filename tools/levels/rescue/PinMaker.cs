using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.Pins;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the pins: lays one out with some chance in it, lets the physics prove its order at many paces, and
/// keeps it when few of the other orders win.
/// </summary>
static class PinMaker
{
    const int Tries = 12;
    /// <summary>Stage units between two rings: a finger shall find the one that it means.</summary>
    const float Apart = 110;
    /// <summary>Seconds between two pins: a heap that jams does so at some of them only.</summary>
    static readonly float[] Paces = [1, 1.2f, 2, 3, 3.8f, 4, 5, 6, 8];
    /// <summary>From here on a careless player wins one game in four at most; the levels before only get gently harder.</summary>
    const int Hard = 11;

    static readonly string[] Plans =
    [
        "single", "storeys", "reverse", "storeysbomb", "twins", "paper", "reversegrey", "pit", "cellar", "twinsbomb",
        "sluice", "ladder", "paperlow", "bombtwins", "threebomb", "cellarbomb", "triplets", "sluicebomb", "attic", "wall",
        "guards", "ladderbomb", "reversebomb", "pit", "cellarbomb", "paperlow", "attic", "threebomb", "wall", "triplets", "ladderbomb", "sluicebomb",
    ];

    [Makes("pins")]
    public static string Make(Wanted wanted)
    {
        string file = wanted.Game("rescue/pins/levels/pins.json");
        var levels = new PinLevel[Plans.Length];
        int[] numbers = wanted.Numbers;
        if (numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), PinJson.Default.PinLevelArray)!.AsSpan(0, Plans.Length).CopyTo(levels);
        else numbers = [.. Enumerable.Range(1, Plans.Length)];
        var shares = new double[Plans.Length];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            (levels[n - 1], shares[n - 1], string note) = Make(n, wanted.Seed);
            Console.WriteLine($"{n,3} {Plans[n - 1],-12} {note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize([l], PinJson.Default.PinLevelArray)[1..^1])) + "\n]\n");
        if (wanted.More.Count == 0)
        {
            var table = new LevelTable("pins", "pins", "pulled", "plan");
            for (int i = 0; i < levels.Length; i++) table.Add(shares[i], null, levels[i].Pins.Length, levels[i].Order.Length, Plans[i]);
            table.Save(wanted.Beside("rescue/pins.txt"));
        }
        return $"{numbers.Length} levels of pins, see tools/levels/rescue/pins.txt";
    }

    static (PinLevel, double, string) Make(int n, int seed)
    {
        string why = "";
        for (int t = 0; t < Tries; t++)
        {
            var level = new PinPlan(new Random(seed * 1000 + n * 50 + t)).Lay(Plans[n - 1], n);
            if (level.Pins.Any(a => level.Pins.Any(b => a != b && Vector2.Distance(a.Ring, b.Ring) < Apart))) { why += " rings overlap"; continue; }
            if (Paces.FirstOrDefault(pause => !PinTrial.Play(level, level.Order, pause).Won) is var bad and > 0) { why += $" fails at {bad}"; continue; }
            double careless = PinTrial.Careless(level);
            if (careless <= (n >= Hard ? .25 : n >= 4 ? .7 : 1)) return (level, careless, FormattableString.Invariant($"try {t}, careless {careless:0.00}"));
            why += FormattableString.Invariant($" careless {careless:0.00}");
        }
        return (new PinPlan(new Random(seed * 1000 + n * 50)).Lay(Plans[n - 1], n), 1, "NONE:" + why);
    }
}
