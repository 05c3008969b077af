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
}
