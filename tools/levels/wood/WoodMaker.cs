using System.Globalization;
using System.Text;
using System.Text.Json;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>Wood screw levels: pictures that keep to the rules and are won in the real physics, the easiest first.</summary>
static class WoodMaker
{
    const int Tries = 10, Enough = 2, MostFree = 9, LockFrom = 7, LockBelow = 320, LockClear = 78;
    const float LongestPlay = 115;
    static readonly float[] paces = [.3f, .2f, .5f, .9f, 1.6f];

    sealed record Made(WoodLevel Level, float Seconds, double Effort);

    public static int Write(string pictures, string file, string reportFile, int seed)
    {
        var levels = WoodPictures.Read(pictures).AsParallel().AsOrdered().WithDegreeOfParallelism(6).Select(l => Make(l, seed)).OfType<Made>().ToList();
        levels = [.. levels.OrderBy(Hardness)];
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(m => JsonSerializer.Serialize(m.Level, WoodJson.Default.WoodLevel))) + "\n]\n");
        File.WriteAllText(reportFile, Report(levels));
        return levels.Count;
    }

    /// <summary>How long it takes, how much there is to see, and how easily one goes astray.</summary>
    static double Hardness(Made m) => m.Level.Solution.Length + m.Level.Planks.Length + 2 * Math.Log2(m.Effort);

    static Made? Make(WoodLevel picture, int seed)
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        var faults = WoodCheck.Faults(picture);
        if (faults.Count == 0 && !WoodPlayer.IsStill(picture)) faults.Add("something moves before the first tap");
        if (faults.Count > 0)
        {
            Console.WriteLine($"{picture.Name}:\n  {string.Join("\n  ", faults)}");
            return null;
        }
        // as few free holes as it can be won with
        for (var level = picture; level.Holes.Count(h => !h.Screw) <= MostFree; level = level with { Holes = [.. level.Holes, .. WoodCheck.Room(level).Take(1)] })
        {
            if (!level.Holes.Any(h => !h.Screw && !h.Locked)) continue;
            var games = new List<WoodPlayer.Game>();
            for (int i = 0; i < Tries && games.Count < Enough; i++)
                if (WoodPlayer.Play(level, seed + i) is { Seconds: < LongestPlay } g && paces.All(p => WoodPlayer.Proves(level, g.Taps, p))) games.Add(g);
            if (games.MinBy(g => g.Taps.Length) is { } best)
            {
                Console.WriteLine($"{level.Name}: {best.Taps.Length / 2} moves, {level.Holes.Count(h => !h.Screw)} free, {clock.Elapsed.TotalSeconds:0.0} s to make");
                return new(Locked(level, best.Taps.Length / 2) with { Solution = best.Taps }, best.Seconds, new WoodPlan(level).Effort(seed));
            }
            if (WoodCheck.Room(level).Count == 0) break;
        }
        Console.WriteLine($"{picture.Name}: nobody won it, {clock.Elapsed.TotalSeconds:0.0} s");
        return null;
    }

    /// <summary>Longer levels offer one more hole for a short pause; no solution needs it.</summary>
    static WoodLevel Locked(WoodLevel level, int moves) =>
        moves >= LockFrom && !level.Holes.Any(h => h.Locked) && WoodCheck.Room(level, LockClear).Find(h => h.Y > LockBelow) is { } hole ? level with { Holes = [.. level.Holes, hole with { Locked = true }] } : level;

    static string Report(List<Made> levels)
    {
        var text = new StringBuilder("""
            Made by `dotnet run --project tools/levels -- wood` from tools/levels/wood/pictures.txt.
            seconds: length of the shipped solution, played calmly. effort: moves of a player who does what comes to mind.

            level  planks  screws  free  moves  seconds  effort  picture

            """);
        for (int i = 0; i < levels.Count; i++)
        {
            var (l, seconds, effort) = levels[i];
            text.AppendLine(CultureInfo.InvariantCulture, $"{i + 1,5}  {l.Planks.Length,6}  {l.Holes.Count(h => h.Screw),6}  {l.Holes.Count(h => !h.Screw && !h.Locked),4}  {l.Solution.Length / 2,5}  {seconds,7:0}  {effort,6:0}  {l.Name}");
        }
        return text.ToString().ReplaceLineEndings("\n");
    }
}
