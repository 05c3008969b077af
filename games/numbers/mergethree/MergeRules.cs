namespace Tessarine.Games.Numbers.MergeThree;

/// <summary>Pieces of one or two numbers; three that touch become one higher number, and what rises above seven bursts.</summary>
public sealed class MergeRules(Random random) : Rules<PuzzleGameState>(random)
{
    public const int Size = 5, MaxNumber = 7, nextBrickMaxCount = 2;
    const int HighestDealt = 6;
    /// <summary>The lesson is over with the first of these: three twos have made a three, three threes a four.</summary>
    const int Learnt = 4;
    static readonly MergeRule rule = new(3, (number, _) => number + 1);

    public Field Field { get; } = new(Size, Size);
    /// <summary>The waiting piece, the left brick first.</summary>
    public int[] Next { get; private set; } = [];

    /// <summary>The piece can be turned, so two free neighbours in any direction are enough for two; there is never a piece that was too large when it was dealt.</summary>
    public override bool IsOver => !IsCanPlaceBricks(Next.Length);
    public override bool IsTight => Field.Free.Count() < rule.Least;
    bool IsCanPlaceBricks(int count) => Field.Free.Any(s => count == 1 || Field.GetAdjacentCoords(s).Any(Field.IsFree));

    public override void Begin()
    {
        Field.Clear();
        SpawnNextBricks();
    }

    void SpawnNextBricks()
    {
        IsLesson &= Field.Highest < Learnt;
        if (IsLesson) { Next = [Math.Max(2, Field.Highest)]; return; }
        int count = Random.Next(1, nextBrickMaxCount + 1);
        if (!IsCanPlaceBricks(count)) count = 1;
        int first = Random.Next(1, HighestDealt + 1), second = Random.Next(1, HighestDealt);
        // two of a piece always differ
        Next = count == 1 ? [first] : [first, second < first ? second : second + 1];
    }

    /// <summary>Puts the piece there, a cell for each of its bricks; nothing when it doesn't fit.</summary>
    public IReadOnlyList<Step>? Place(IReadOnlyList<Spot> cells)
    {
        if (cells.Count != Next.Length || !cells.All(Field.IsFree)) return null;
        for (int i = 0; i < cells.Count; i++) Field[cells[i]] = Next[i];
        List<Step> steps = [];
        Queue<Spot> raised = [];
        // each placed brick merges once, the smaller first; only then come the chains
        foreach (var s in cells.OrderBy(c => Field[c]).ToArray()) Merge(s, steps, raised);
        while (raised.TryDequeue(out var s)) Merge(s, steps, raised);
        SpawnNextBricks();
        steps.Add(new Step.Deal());
        return steps;
    }

    void Merge(Spot s, List<Step> steps, Queue<Spot> raised)
    {
        if (Chain.Pass(Field, [s], rule) is not { } merge) return;
        Gain(merge.Points);
        steps.Add(merge);
        if (Field[s] <= MaxNumber) raised.Enqueue(s); else steps.Add(Clearing.Blast(Field, s)!);
    }

    /// <summary>Free cells in which the piece's number would come to three: beside the largest group of it, or in the middle of an empty board.</summary>
    public IReadOnlyList<Spot> Wanted()
    {
        List<Spot> group = [.. Field.Bricks.Where(s => Field[s] == Next[0]).Select(Field.Group).MaxBy(g => g.Count) ?? [new(Size / 2, Size / 2)]];
        var free = group.Where(Field.IsFree).ToList();
        for (int i = 0; i < group.Count; i++)
            foreach (var s in Field.GetAdjacentCoords(group[i]).OrderBy(s => Math.Abs(s.Y - group[i].Y)).Where(s => Field.IsFree(s) && !group.Contains(s)))
                if (group.Count < rule.Least) { group.Add(s); free.Add(s); }
        return free;
    }

    public override IReadOnlyList<Step>? Boost(BoosterType booster, Spot at)
    {
        if (booster != BoosterType.RemoveFigure) return Clearing.Of(booster, Field, at) is { } clear ? [clear] : null;
        // who throws the lesson's piece away wants another one
        IsLesson = false;
        SpawnNextBricks();
        return [new Step.Deal()];
    }

    public override IReadOnlyList<Step> GoOn(LastChance chance) => Clearing.Of(chance, Field) is { } clear ? [clear] : [];

    public override bool Read(PuzzleGameState state)
    {
        if (!Fits(state.Field, Field, n => n is > 0 and <= MaxNumber) || state.NextBricks.Length is < 1 or > nextBrickMaxCount || state.NextBricks.Any(n => n is < 1 or > HighestDealt)) return false;
        Field.Set(state.Field);
        Next = [.. state.NextBricks];
        return true;
    }
    public override void Write(PuzzleGameState state) => (state.Field, state.NextBricks) = (Field.ToArray(), [.. Next]);
}
