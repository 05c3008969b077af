using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>
/// Makes car parks from their plans. Everybody wants the place of somebody who still stands there: waiting doesn't help, only
/// the right way does. A plan is written only when its answer wins, also when it is drawn aside or with a trembling finger.
/// </summary>
static class ParkingMaker
{
    const string File_ = "drawing/parking/levels/parking.json";
    /// <summary>Of nine places, and of ten trembling drives, one may go wrong.</summary>
    const int Places = 9, Trembling = 10;

    [Makes("parking")]
    public static string Make(Wanted w)
    {
        var plans = ParkingPlans.Read(w);
        var proofs = plans.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select((p, i) => (Placed: ParkingPlayers.Placed(p.Level), Trembling: ParkingPlayers.Trembling(p.Level, new(w.Seed + i), Trembling))).ToArray();
        List<string> weak = [];
        for (int i = 0; i < plans.Length; i++)
            if (proofs[i].Placed < Places - 1 || proofs[i].Trembling < Trembling - 1) weak.Add($"{i + 1} {plans[i].Title}: {proofs[i].Placed} of {Places} places, {proofs[i].Trembling} of {Trembling} trembling drives");
        if (weak.Count > 0) throw new InvalidOperationException("Answers that don't hold:\n" + string.Join("\n", weak));
        File.WriteAllText(w.Game(File_), "[\n" + string.Join(",\n", plans.Select(p => JsonSerializer.Serialize(p.Level, ParkingJson.Default.ParkingLevel))) + "\n]\n");
        return $"{plans.Length} car parks; their answers won {proofs.Sum(p => p.Placed)} of {plans.Length * Places} drives drawn aside and {proofs.Sum(p => p.Trembling)} of {plans.Length * Trembling} trembling ones";
    }

    /// <summary>From this level on nobody wins by a trick.</summary>
    const int First = 11;

    /// <summary>Measures the plans: what each cheap player wins, and how often somebody who sees the streets does.</summary>
    [Makes("parking-table")]
    public static string Table(Wanted w)
    {
        var plans = ParkingPlans.Read(w);
        int[] numbers = w.Numbers is { Length: > 0 } some ? some : [.. Enumerable.Range(1, plans.Length)];
        Tricks tricks = new("parking-table", First, ("short", 0), ("queue", 0), ("stagger over .03", 0), ("keep", 0), ("round", 6), ("corner over .3", 0), ("luck over .3", 0));
        LevelTable table = new("parking-table", "stagger", "corner", "blind", "cars", "title");
        var all = numbers.AsParallel().AsOrdered().WithDegreeOfParallelism(3).WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(n =>
        {
            ParkingTricks players = new(plans[n - 1].Level);
            Random random = new(w.Seed + n);
            double stagger = players.Stagger(random), corner = players.Corner(random), luck = players.Luck(random);
            tricks.Add(n, players.Short(), players.Queue(), stagger >= .03, players.Keep(), players.Round(), corner > .3, luck > .3);
            return (Number: n, Stagger: stagger, Corner: corner, Luck: luck, Blind: players.Blind(random), Learner: players.Learner(random));
        });
        List<(int, double, double, double, double, double Learner)> measured = [];
        foreach (var m in all)
        {
            measured.Add(m);
            Console.WriteLine($"{m.Number,3} stagger {m.Stagger:0.00} corner {m.Corner:0.00} luck {m.Luck:0.00} blind {m.Blind:0.00} learner {m.Learner:0.00}  {plans[m.Number - 1].Title}");
            table.Add(m.Luck, m.Learner, $"{m.Stagger:0.00}", $"{m.Corner:0.00}", $"{m.Blind:0.00}", plans[m.Number - 1].Level.Cars.Length, plans[m.Number - 1].Title);
        }
        // a part is only looked at
        if (numbers.Length == plans.Length)
        {
            table.Save(w.Beside("drawing/parking.txt"));
            tricks.Save(w, "drawing/parking");
        }
        return $"{numbers.Length} car parks measured";
    }
}
