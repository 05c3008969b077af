using Tessarine.Games.Sorting.Rings;

namespace Tessarine.Levels;

/// <summary>Ring Match's levels come from chance, so only their table is made: how often they are won at which colours.</summary>
static class RingTable
{
    const int Levels = 70, Games = 400, Threads = 3;

    [Makes("rings")]
    public static string Make(Wanted w)
    {
        var table = new LevelTable("rings", "colours", "one more every");
        foreach (int level in Enumerable.Range(1, Levels)) table.Add(Wins(level, sees: false), Wins(level, sees: true), RingLevels.Colors(level), RingLevels.NewColorEvery(level));
        table.Save(w.Beside("sorting/rings.txt"));
        return $"{Levels} levels, {Games} games each";
    }

    static double Wins(int level, bool sees) => Enumerable.Range(0, Games).AsParallel().WithDegreeOfParallelism(Threads).Count(seed => Wins(level, sees, new(seed))) / (double)Games;

    /// <summary>Any dot that takes the set, or of them the one where most rings clear at once. Neither uses a booster.</summary>
    static bool Wins(int level, bool sees, Random random)
    {
        var round = new Round(random, RingArt.ringColors.Count, RingLevels.Colors(level), newColorEvery: RingLevels.NewColorEvery(level));
        round.Start();
        while (round.Offered.Count > 0)
            round.Drop(Enumerable.Range(0, round.Board.Dots.Count).Where(round.AllowDrop).MaxBy(d => (sees ? round.Board.WouldClear(round.Offered, d).Count : 0) + random.NextDouble()));
        return round.Won;
    }
}
