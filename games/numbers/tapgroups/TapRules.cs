namespace Tessarine.Games.Numbers.TapGroups;

/// <summary>A tap makes a group of equal numbers one higher number; the holes fill from above. It ends when no two neighbours are equal.</summary>
public sealed class TapRules(Random random) : Rules<PuzzleGameState>(random)
{
    public const int Size = 5;
    const int Highest = 40;
    /// <summary>Column after column, from the foot up.</summary>
    static readonly int[] startingNumbers = [1, 2, 3, 3, 1, 3, 1, 2, 2, 1, 3, 1, 2, 2, 3, 1, 2, 1, 3, 3, 2, 3, 2, 3, 2];
    static readonly MergeRule rule = new(2, (number, _) => number + 1);

    public Field Field { get; } = new(Size, Size);
    public override bool IsOver => !Field.Bricks.Any(s => Field.Group(s).Count >= rule.Least);
    public override bool IsTight => Field.Bricks.Select(Field.Group).Where(g => g.Count >= rule.Least).Select(g => g.MinBy(s => s.X * Size + s.Y)).Distinct().Count() <= FewMoves;
    public override void Begin() => Field.Set(startingNumbers);

    /// <summary>Nothing for a brick without an equal neighbour.</summary>
    public IReadOnlyList<Step>? Tap(Spot at)
    {
        if (Chain.Pass(Field, [at], rule) is not { } merge) return null;
        Gain(merge.Points);
        return [merge, .. Refill()];
    }

    IEnumerable<Step> Refill(bool withPair = false)
    {
        if (Chain.Fall(Field) is { } fall) yield return fall;
        Spot[] holes = [.. Field.Free.OrderBy(s => s.Y).ThenBy(s => s.X)];
        do foreach (var s in holes) { Field[s] = 0; Field[s] = GetRandomNumber(); }
        while (withPair && holes.Length > 0 && IsOver);
        if (holes.Length > 0) yield return new Step.Come([.. holes.Select(s => (s, Field[s]))]);
    }

    /// <summary>The higher the board has grown, the higher are the new ones.</summary>
    int GetRandomNumber() => Random.Next(1, Field.Highest switch { <= 4 => 4, 5 => 5, _ => 6 });

    public override IReadOnlyList<Step>? Boost(BoosterType booster, Spot at) => Clearing.Of(booster, Field, at) is { } clear ? [clear, .. Refill()] : null;
    public override IReadOnlyList<Step> GoOn(LastChance chance) => [.. Clearing.Of(chance, Field) is { } clear ? new Step[] { clear } : [], .. Refill(withPair: true)];

    public override bool Read(PuzzleGameState state)
    {
        if (!Fits(state.Field, Field, n => n is > 0 and <= Highest)) return false;
        Field.Set(state.Field);
        return true;
    }
    public override void Write(PuzzleGameState state) => state.Field = Field.ToArray();
}
