/*
 * Holds the field and the three waiting numbers, and makes each move at once, returning steps that
 * tell the scene what to show. Go moves a brick along a free way and merges at its end; only a
 * walk without a merge brings the waiting bricks, through Drop. Boosters and the last chance clear
 * cells and also call Drop if the board is left empty. Steps must stay in the order in which the
 * field changed.
 */
namespace Tessarine.Games.Numbers.Walk;

/// <summary>A brick walks over free cells; four equal ones become one of four times the number, else three more bricks come.</summary>
public sealed class WalkRules(Random random, int columns, int rows, bool hexagonal) : Rules<PuzzleGameState>(random)
{
    public const int bricksToMerge = 4, nextBricksCount = 3;
    const int StartingBricks = 5, Highest = 1 << 30;
    /// <summary>
    /// The size of the group does not count: five 8s make 32 just as four do. The product is taken
    /// as long, since 2^29 * 4 would overflow an int before Min could hold it at 2^30.
    /// </summary>
    static readonly MergeRule rule = new(bricksToMerge, (number, _) => (int)Math.Min(Highest, (long)number * bricksToMerge));

    public sealed record Walk(IReadOnlyList<Spot> Way) : Step;

    public Field Field { get; } = new(columns, rows, hexagonal);
    public int[] Next { get; private set; } = [];
    public override bool IsOver => !Field.Free.Any();

    /// <summary>
    /// 1, 2, 4 or 8, equally likely.
    /// </summary>
    int GetRandomNumber() => 1 << Random.Next(4);
    int[] NewNext() => [.. Enumerable.Range(0, nextBricksCount).Select(_ => GetRandomNumber())];

    public override void Begin()
    {
        Field.Clear();
        // Free cells are listed anew for each brick, so no two share one. The five are 2, 4, 8, 16
        // and 32.
        for (int p = 1; p <= StartingBricks; p++) { Spot[] free = [.. Field.Free]; Field[free[Random.Next(free.Length)]] = 1 << p; }
        Next = NewNext();
    }

    /// <summary>With both its ends; nothing when there is none.</summary>
    public List<Spot> Way(Spot from, Spot to) => from == to || Field[from] == 0 || !Field.IsFree(to) ? [] : WaveAlgorithm.GetPath(from, to, Field.GetAdjacentCoords, s => Field[s] == 0);

    /// <summary>The bricks that would merge with it there.</summary>
    public IReadOnlyList<Spot> Friends(Spot from, Spot to)
    {
        int number = Field[from];
        // Lifted out while counting, or the brick might count itself at its old cell; it is put
        // back below.
        Field[from] = 0;
        var group = WaveAlgorithm.GetArea(to, Field.GetAdjacentCoords, s => Field[s] == number);
        Field[from] = number;
        // The goal cell is first in the group and stands for the walker, so three equal neighbours
        // make the four.
        return group.Count >= bricksToMerge ? group[1..] : [];
    }

    public IReadOnlyList<Step>? Go(Spot from, Spot to)
    {
        var way = Way(from, to);
        if (way.Count < 2) return null;
        (Field[to], Field[from]) = (Field[from], 0);
        var merges = Merge(to);
        return [new Walk(way), .. merges.Length > 0 ? merges : Drop()];
    }

    Step[] Merge(Spot at)
    {
        Step[] steps = [.. Chain.Run(Field, [at], rule, falls: false)];
        Gain(steps.OfType<Step.Merge>().Sum(m => m.Points));
        return steps;
    }

    IEnumerable<Step> Drop()
    {
        var falling = Next;
        Next = NewNext();
        List<Step> steps = [];
        List<(Spot, int)> together = [];
        // Bricks that came without a merge between them appear together. If the second of three
        // merges, the steps are Come with two, the merge, Come with one, Deal.
        void Flush() { if (together.Count > 0) steps.Add(new Step.Come([.. together])); together.Clear(); }
        foreach (int number in falling)
        {
            // Listed again each time, as the last brick took a cell and a merge may have freed
            // some. On a full board the remaining numbers are given up.
            Spot[] free = [.. Field.Free];
            if (free.Length == 0) break;
            // the last free cell stays free as long as there is another one
            var at = free[Random.Next(Math.Max(1, free.Length - 1))];
            Field[at] = number;
            together.Add((at, number));
            if (Merge(at) is not { Length: > 0 } merges) continue;
            Flush();
            steps.AddRange(merges);
        }
        Flush();
        steps.Add(new Step.Deal());
        return steps;
    }

    /// <summary>An empty board gets new bricks at once.</summary>
    IReadOnlyList<Step> After(Step.Clear clear) => Field.Bricks.Any() ? [clear] : [clear, .. Drop()];
    public override IReadOnlyList<Step>? Boost(BoosterType booster, Spot at) => Clearing.Of(booster, Field, at) is { } clear ? After(clear) : null;
    public override IReadOnlyList<Step> GoOn(LastChance chance) => Clearing.Of(chance, Field) is { } clear ? After(clear) : [];

    /// <summary>
    /// A power of two has a single bit: 8 &amp; 7 is 0, while 12 &amp; 11 is 8 and fails.
    /// </summary>
    static bool IsNumber(int n) => n is >= 1 and <= Highest && (n & (n - 1)) == 0;
    public override bool Read(PuzzleGameState state)
    {
        // All is checked before anything is set, so a refused state leaves the game as it was.
        if (!Fits(state.Field, Field, IsNumber) || state.NextBricks.Length != nextBricksCount || !state.NextBricks.All(IsNumber)) return false;
        Field.Set(state.Field);
        Next = [.. state.NextBricks];
        // The steps are not needed here: Drop does its work at once, and Field and Next hold the
        // result.
        if (!Field.Bricks.Any()) Drop();
        return true;
    }
    public override void Write(PuzzleGameState state) => (state.Field, state.NextBricks) = (Field.ToArray(), [.. Next]);
}
