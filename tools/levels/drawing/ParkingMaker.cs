using System.Text.Json;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>
/// Makes car parks from their plans. Everybody wants the place of somebody who still stands there: waiting doesn't help, only
/// the right way does. A plan is written only when its answer wins, also when it is drawn aside or with a trembling finger.
/// </summary>
static class ParkingMaker
{
    const string LevelFile = "drawing/parking/levels/parking.json";
    /// <summary>Of nine places, and of ten trembling drives, one may go wrong.</summary>
    const int Places = 9, Trembling = 10;

    [Makes("parking")]
    public static string Make(Wanted w)
    {
        var plans = ParkingPlans.Read(w);
        var proofs = plans.AsParallel().AsOrdered().WithDegreeOfParallelism(3)
            .Select((p, i) => (Placed: ParkingPlayers.Placed(p.Level), Trembling: ParkingPlayers.Trembling(p.Level, new(w.Seed + i), Trembling))).ToArray();
        List<string> weak = [];
        for (int i = 0; i < plans.Length; i++)
            if (proofs[i].Placed < Places - 1 || proofs[i].Trembling < Trembling - 1)
                weak.Add($"{i + 1} {plans[i].Title}: {proofs[i].Placed} of {Places} places, {proofs[i].Trembling} of {Trembling} trembling drives");
        if (weak.Count > 0) throw new InvalidOperationException("Answers that don't hold:\n" + string.Join("\n", weak));
        File.WriteAllText(w.Game(LevelFile), "[\n" + string.Join(",\n", plans.Select(p => JsonSerializer.Serialize(p.Level, ParkingJson.Default.ParkingLevel))) + "\n]\n");
        return $"{plans.Length} car parks; their answers won {proofs.Sum(p => p.Placed)} of {plans.Length * Places} drives drawn aside and {proofs.Sum(p => p.Trembling)} of {plans.Length * Trembling} trembling ones";
    }

    /// <summary>From this level on nobody wins by a trick.</summary>
    const int First = 11;
    /// <summary>What a player wins by a trick, and how many levels he may win; of the others a share of games says it.</summary>
    static readonly (string Player, int? Most)[] players = [("short", 0), ("queue", 0), ("stagger over .03", 0), ("keep", 2),
        ("round", 6), ("round then wait", 14), ("corner over .3", 1), ("luck over .3", 0)];

    sealed record Measures(bool[] Wins, double Stagger, double Corner, double Luck, double Blind, double Learner);

    /// <summary>Measures the plans: what each cheap player wins, and how often somebody who sees the streets does.</summary>
    [Makes("parking-table")]
    public static string Table(Wanted w)
    {
        var plans = ParkingPlans.Read(w);
        int[] numbers = w.Numbers is { Length: > 0 } some ? some : [.. Enumerable.Range(1, plans.Length)];
        Tricks tricks = new("parking-table", First, players);
        LevelTable table = new("parking-table", "stagger", "corner", "blind", "cars", "title");
        foreach (var (n, m) in numbers.AsParallel().AsOrdered().WithDegreeOfParallelism(3).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(n => (n, Measure(plans[n - 1].Level, new(w.Seed + n)))))
        {
            var (title, level) = plans[n - 1];
            tricks.Add(n, m.Wins);
            table.Add(m.Luck, m.Learner, $"{m.Stagger:0.00}", $"{m.Corner:0.00}", $"{m.Blind:0.00}", level.Cars.Length, title);
            Console.WriteLine($"{n,3} {title,-20} learner {m.Learner:0.00}, luck {m.Luck:0.00}, corner {m.Corner:0.00}; won by {string.Join(", ", players.Where((_, i) => m.Wins[i]).Select(p => p.Player).DefaultIfEmpty("no trick"))}");
        }
        // a part is only looked at
        if (numbers.Length < plans.Length) return $"{numbers.Length} car parks measured";
        table.Save(w.Beside("drawing/parking.txt"));
        tricks.Save(w, "drawing/parking");
        return $"{plans.Length} car parks measured";
    }

    static Measures Measure(ParkingLevel level, Random random)
    {
        ParkingTricks all = new(level);
        double stagger = all.Stagger(random), corner = all.Corner(random), luck = all.Luck(random);
        return new([all.Short(), all.Queue(), stagger >= .03, all.Keep(), all.Round(), all.RoundPatient(random) > .5, corner > .3, luck > .3],
            stagger, corner, luck, all.Blind(random), all.Learner(random));
    }
}
