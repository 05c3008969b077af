using System.Globalization;
using System.Text;
using System.Text.Json;
using Tessarine.Games.Sorting.Bottles;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

/// <summary>
/// Bottle levels: every colour fills one bottle, two more are empty. Each level takes a search more effort than the one before.
/// </summary>
static class BottleMaker
{
    const int Deals = 400, Tries = 1000;
    // levels for each number of colours, from two on
    static readonly int[] levelsByColours = [1, 2, 4, 6, 8, 9, 10, 10, 10, 10, 10];
    // the oddest deals are left out at both ends
    const double EasiestRank = .05, HardestRank = .97;

    sealed record Made(int Colours, StackLevel Level, StackStep[] Solution, double Effort);

    [Makes("bottles")]
    public static string Make(Wanted w) => $"{Write(w.Game("sorting/bottles/levels/bottles.json"), w.Beside("bottles.txt"), w.Seed)} bottle levels, see tools/levels/bottles.txt";

    static int Write(string file, string reportFile, int seed)
    {
        var levels = new List<Made>();
        for (int i = 0; i < levelsByColours.Length; i++)
        {
            var pool = Pool(i + 2, seed);
            double last = levels.Count == 0 ? 0 : levels[^1].Effort;
            var harder = pool[(int)(EasiestRank * pool.Count)..(int)(HardestRank * pool.Count)].Where(m => m.Effort > last).ToList();
            int n = levelsByColours[i];
            levels.AddRange(Enumerable.Range(0, n).Select(k => harder[n == 1 ? harder.Count / 2 : k * (harder.Count - 1) / (n - 1)]));
        }
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(Line)) + "\n]\n");
        Report(levels, seed).Save(reportFile);
        return levels.Count;
    }

    /// <summary>Winnable deals, the easiest first.</summary>
    static List<Made> Pool(int colours, int seed) => [.. Enumerable.Range(0, Deals).AsParallel().AsOrdered().Select(deal =>
    {
        var random = new Random(ScrewMaker.HashCode(seed, colours, deal));
        int[] palette = [.. Enumerable.Range(0, BottleLevels.Colours)];
        // the first levels keep to the colours that differ most
        random.Shuffle(palette.AsSpan(0, Math.Min(palette.Length, colours + 2)));
        palette = LookAlikes.Last(palette);
        var level = Deal.Posts(random, palette[..colours], BottleLevel.Layers, empty: 2);
        var solution = StackSolver.Solve(new(level));
        return solution == null ? null : new Made(colours, level, solution, RandomPlay.Effort(new(level), deal));
    }).OfType<Made>().OrderBy(m => m.Effort)];

    static string Line(Made m)
    {
        string bottles = string.Join(", ", m.Level.Posts.Select(p => JsonSerializer.Serialize(p.Colours)));
        return $$"""  {"bottles": [{{bottles}}], "solution": "{{StackStep.Write(m.Solution)}}"}""";
    }

    /// <summary>Effort: positions that a simple search tries before it wins.</summary>
    static LevelTable Report(List<Made> levels, int seed)
    {
        var table = new LevelTable("bottles", "colours", "moves", "effort");
        foreach (var m in levels) table.Add(RandomPlay.WinRate(new(m.Level), Tries, seed), null, m.Colours, m.Solution.Length, $"{m.Effort:0}");
        return table;
    }
}
