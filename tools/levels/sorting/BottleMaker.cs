using System.Text.Json;
using Tessarine.Games.Sorting.Bottles;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

/// <summary>
/// Bottle levels after <see cref="BottlePlan"/>. Each kind of shelf is dealt many times, once for all levels that want it;
/// every level takes the deal whose effort suits its place in the course.
/// </summary>
static class BottleMaker
{
    // with a single empty bottle few deals can be won: there it takes more of them for a choice
    const int Deals = 240, Choice = 24, MostDeals = 4000, Threads = 3;
    const int Searches = 6, QuickWidth = 120, Tries = 1000;
    // the effort of a plain level grows evenly from here to there; the waves go below and above
    const double FirstEffort = 8, LastEffort = 420, EasyEffort = .5, HardEffort = 1.8;
    // nobody gets stuck in the first levels; then thoughtless play wins less and less, and after the tenth level at most one try in four, breathers excepted
    const int LastGentleLevel = 5, LastSlopingLevel = 10;
    // of many deals the luckiest measurement passes, so the limit lies lower
    const double MostLuck = .22, FirstSloping = .85, LastSloping = .4;

    sealed record Dealt(StackLevel Level, double Effort);
    sealed record Made(BottleWish Wish, StackLevel Level, StackStep[] Solution, double Effort, double WinRate);

    /// <summary>With numbers behind it only those levels are made anew.</summary>
    [Makes("bottles")]
    public static string Make(Wanted w) => $"{Write(w.Game("sorting/bottles/levels/bottles.json"), w.Beside("sorting/bottles.txt"), w.Seed, w.Numbers)} bottle levels, see tools/levels/sorting/bottles.txt";

    static int Write(string file, string reportFile, int seed, int[] numbers)
    {
        var wanted = BottlePlan.Wishes.ToLookup(w => numbers.Length == 0 || numbers.Contains(w.Level));
        var made = wanted[true].GroupBy(w => w.Shelf).OrderByDescending(g => g.Key).AsParallel().WithDegreeOfParallelism(Threads).SelectMany(wishes => Make([.. wishes], seed));
        var kept = wanted[false].AsParallel().WithDegreeOfParallelism(Threads).Select(wish => Measured(wish, BottleLevels.All[wish.Level - 1], seed));
        var levels = made.ToList().Concat(kept).OrderBy(m => m.Wish.Level).ToList();
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(Line)) + "\n]\n");
        Report(levels).Save(reportFile);
        return levels.Count;
    }

    /// <summary>A level that is there already.</summary>
    static Made Measured(BottleWish wish, BottleLevel there, int seed)
    {
        var level = there.ToStacks();
        return new(wish, level, there.Steps, RandomPlay.Effort(new(level), 1, Searches), RandomPlay.WinRate(new(level), Tries, seed));
    }

    /// <summary>All levels of one kind of shelf.</summary>
    static List<Made> Make(BottleWish[] wishes, int seed)
    {
        var pool = new List<Dealt>();
        for (int deal = 0; deal < Deals || pool.Count < Choice && deal < MostDeals; deal++)
            if (Try(wishes[0], new Random(ScrewMaker.HashCode(seed, wishes[0].Colours, wishes[0].Empty, wishes[0].Half, deal))) is { } dealt) pool.Add(dealt);
        var made = new List<Made>();
        foreach (var wish in wishes)
        {
            double effort = FirstEffort * Math.Pow(LastEffort / FirstEffort, wish.Level / (double)BottlePlan.Wishes.Count)
                * wish.Mood switch { Mood.Easy => EasyEffort, Mood.Hard => HardEffort, _ => 1 };
            (Dealt Deal, double Luck) WithLuck(Dealt d) => (d, RandomPlay.WinRate(new(d.Level), Tries, seed));
            var suits = wish.Mood != Mood.Easy && wish.Level is > LastGentleLevel and <= LastSlopingLevel
                ? pool.Select(WithLuck).MinBy(d => Math.Abs(d.Luck - Sloping(wish.Level)))
                : pool.OrderBy(d => Math.Abs(Math.Log(d.Effort / effort))).Select(WithLuck)
                    .FirstOrDefault(d => wish.Level <= LastGentleLevel || wish.Mood == Mood.Easy || d.Luck <= MostLuck);
            if (suits.Deal == null)
            {
                suits = pool.Select(WithLuck).MinBy(d => d.Luck);
                Console.WriteLine($"level {wish.Level}: none of {pool.Count} deals of {wish.Shelf} is won by luck less often than {suits.Luck:0.00}");
            }
            pool.Remove(suits.Deal);
            made.Add(new(wish, suits.Deal.Level, StackSolver.Solve(new(suits.Deal.Level))!, suits.Deal.Effort, suits.Luck));
        }
        return made;
    }

    /// <summary>How often luck should win a level on the way from the gentle ones to the others.</summary>
    static double Sloping(int level) => FirstSloping + (LastSloping - FirstSloping) * (level - LastGentleLevel - 1) / (LastSlopingLevel - LastGentleLevel - 1);

    static Dealt? Try(BottleWish wish, Random random)
    {
        int[] palette = [.. Enumerable.Range(0, BottleLevels.Colours)];
        // the first levels keep to the colours that differ most
        random.Shuffle(palette.AsSpan(0, Math.Min(palette.Length, wish.Colours + 2)));
        int[] colours = LookAlikes.Last(palette)[..wish.Colours];
        var level = wish.IsFigure ? Deal.Figure(random, colours, BottleLevel.Layers, wish.Empty) : Deal.Posts(random, colours, BottleLevel.Layers, wish.Empty, wish.Half);
        return StackCheck.Fault(level) != null || StackSolver.Solve(new(level), QuickWidth) == null ? null : new(level, RandomPlay.Effort(new(level), 1, Searches));
    }

    static string Line(Made m)
    {
        string bottles = string.Join(", ", m.Level.Posts.Select(p => JsonSerializer.Serialize(p.Colours)));
        return $$"""  {"bottles": [{{bottles}}], "solution": "{{StackStep.Write(m.Solution)}}"}""";
    }

    /// <summary>Effort: positions that a simple search tries before it wins.</summary>
    static LevelTable Report(List<Made> levels)
    {
        var table = new LevelTable("bottles", "colours", "empty", "half full", "mood", "moves", "effort");
        foreach (var m in levels) table.Add(m.WinRate, null, m.Wish.Colours, m.Wish.Empty, m.Wish.Half, m.Wish.Mood, m.Solution.Length, $"{m.Effort:0}");
        return table;
    }
}
