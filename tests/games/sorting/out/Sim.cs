/*
 * Plays 600 seeded rounds for each pairing of colour count and preset rings, once with random
 * drops and once with a greedy player, and writes the shares won to a text file. Gain tries a drop
 * on a copied board, so the greedy player looks one move ahead.
 */
using Tessarine.Games.Sorting.Rings;
namespace Tessarine.Tests.Games.Sorting;
public sealed class Sim
{
    static int Gain(Round round, int dot)
    {
        var copy = new Board();
        for (int i = 0; i < 9; i++) if (round.Board.Dots[i].Rings.Count > 0) copy.Drop(round.Board.Dots[i].Rings, i);
        return copy.Drop(round.Offered, dot).Rings.Count;
    }
    [Fact]
    public void Careless()
    {
        var jobs = from c in new[] { 4, 5, 6, 7, 8 } from k in new[] { 0, 2, 4, 6 } select (c, k);
        var lines = jobs.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(j =>
        {
            var (colours, preset) = j;
            int won = 0, clever = 0; const int n = 600;
            for (int seed = 0; seed < n; seed++)
                foreach (bool smart in new[] { false, true })
                {
                    // Both players begin from the same seed and so from the same preset rings.
                    var r = new Random(seed);
                    var round = new Round(r, 9, colours);
                    // Sorting by random keys shuffles the dots, so the preset rings land on
                    // different ones.
                    foreach (int dot in Enumerable.Range(0, 9).OrderBy(_ => r.Next()).Take(preset))
                        round.Board.Drop([Ring.Plain((RingType)r.Next(3), r.Next(colours))], dot);
                    round.Start();
                    while (round.Offered.Count > 0)
                    {
                        int[] free = [.. Enumerable.Range(0, 9).Where(round.AllowDrop)];
                        // NextDouble stays below 1, so it only breaks ties between whole gains.
                        round.Drop(smart ? free.MaxBy(d => Gain(round, d) + r.NextDouble()) : free[r.Next(free.Length)]);
                    }
                    if (round.Won) { if (smart) clever++; else won++; }
                }
            return $"{colours} colours {preset} preset: random {100f * won / n:0.0} %, greedy {100f * clever / n:0.0} %";
        });
        File.WriteAllLines("/tmp/sim.txt", lines);
    }
}
