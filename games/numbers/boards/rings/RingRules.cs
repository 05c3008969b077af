namespace Tessarine.Games.Numbers.Rings;

/// <summary>
/// Three rings fit into one another in each cell. A cell of one colour takes that colour off the whole board; a line with a
/// common colour loses it and scores. New colours come with the score; it ends when every cell is full.
/// </summary>
public sealed class RingRules(Random random) : Rules<GameStateRings>(random)
{
    public const int Size = 3, Sizes = 3, emptyColor = -1, startColorsCount = 3, colorsCount = 8;
    const int maxRingsToSpawn = 2;
    static readonly int[] scoresForUpgrade = [10, 30, 60, 100, 150];
    static readonly float[] colorsProbabilities = [.. Enumerable.Repeat(1f, colorsCount)];

    /// <summary>The piece lies in a cell.</summary>
    public sealed record Put(Spot At, IReadOnlyList<int> Rings) : Step;
    /// <summary>A cell has come to one colour: these rings go everywhere.</summary>
    public sealed record OneColour(Spot Cell, int Colour, IReadOnlyList<(Spot At, int Size)> Gone) : Step { public override bool Earns => true; }
    public sealed record Lines(IReadOnlyList<Line> All, IReadOnlyList<(Spot At, int Size)> Gone, int Points) : Step { public override bool Earns => Points > 0; }
    public sealed record Line(IReadOnlyList<Spot> Cells, IReadOnlyList<int> Colours);

    int[][] rings = Empty();
    public int[] Next { get; private set; } = [emptyColor, emptyColor, emptyColor];
    public int Colours => Math.Clamp(scoresForUpgrade.Count(s => s <= Score) + startColorsCount, 0, colorsCount);

    static int[][] Empty() => [.. Enumerable.Range(0, Size * Size).Select(_ => new[] { emptyColor, emptyColor, emptyColor })];
    public static IEnumerable<Spot> Cells => from x in Enumerable.Range(0, Size) from y in Enumerable.Range(0, Size) select new Spot(x, y);
    public int[] this[Spot s] => rings[s.X * Size + s.Y];

    /// <summary>As long as any cell has room, the piece fits somewhere.</summary>
    public override bool IsOver => !Cells.Any(CanMerge);
    public bool CanMerge(Spot at) => Next.Any(c => c != emptyColor) && Enumerable.Range(0, Sizes).All(i => Next[i] == emptyColor || this[at][i] == emptyColor);

    public override void Begin()
    {
        rings = Empty();
        SetNextRing();
    }

    /// <summary>One or two rings of different colours that fit into at least one cell.</summary>
    void SetNextRing()
    {
        static int FreeStates(int[] cell) => cell.Count(c => c == emptyColor);
        Next = [emptyColor, emptyColor, emptyColor];
        int most = Math.Min(maxRingsToSpawn, rings.Max(FreeStates)), count = Math.Max(1, Random.Next(Math.Max(1, most)) + 1);
        int[][] candidates = [.. rings.Where(r => FreeStates(r) >= count)];
        // a full board has no place for any piece
        int[] pattern = candidates.Length > 0 ? candidates[Random.Next(candidates.Length)] : [emptyColor, emptyColor, 1];
        var free = Enumerable.Range(0, Sizes).Where(i => pattern[i] == emptyColor).ToList();
        var colours = Enumerable.Range(0, Colours).ToList();
        for (; count > 0 && free.Count > 0 && colours.Count > 0; count--)
        {
            int size = free[Random.Next(free.Count)], colour = Probabilities.GetRandomValue(Random, colours, [.. colours.Select(c => colorsProbabilities[c])]);
            Next[size] = colour;
            free.Remove(size);
            colours.Remove(colour);
        }
    }

    /// <summary>Nothing when the piece doesn't fit there.</summary>
    public IReadOnlyList<Step>? Place(Spot at)
    {
        if (!CanMerge(at)) return null;
        List<Step> steps = [new Put(at, [.. Next])];
        var cell = this[at];
        for (int i = 0; i < Sizes; i++) if (Next[i] != emptyColor) cell[i] = Next[i];
        if (cell[0] != emptyColor && cell.All(c => c == cell[0])) { int colour = cell[0]; steps.Add(new OneColour(at, colour, Take(Cells, colour))); }
        if (CheckLines() is { } lines) steps.Add(lines);
        SetNextRing();
        steps.Add(new Step.Deal());
        return steps;
    }

    /// <summary>Columns, rows, then both diagonals.</summary>
    static IEnumerable<Spot[]> AllLines()
    {
        var range = Enumerable.Range(0, Size).ToArray();
        foreach (int x in range) yield return [.. range.Select(y => new Spot(x, y))];
        foreach (int y in range) yield return [.. range.Select(x => new Spot(x, y))];
        yield return [.. range.Select(i => new Spot(i, i))];
        yield return [.. range.Select(i => new Spot(i, Size - 1 - i))];
    }

    Lines? CheckLines()
    {
        Line[] lines = [.. from cells in AllLines() let colours = this[cells[0]].Where(c => c != emptyColor && cells.All(s => this[s].Contains(c))).Distinct().ToArray()
            where colours.Length > 0 select new Line(cells, colours)];
        if (lines.Length == 0) return null;
        // what two lines share is counted by the first of them
        (Spot, int)[] gone = [.. lines.SelectMany(l => l.Colours.SelectMany(c => Take(l.Cells, c)))];
        int points = gone.Length * lines.Length;
        Gain(points);
        return new(lines, gone, points);
    }

    /// <summary>Takes a colour, or all of them, off these cells.</summary>
    (Spot, int)[] Take(IEnumerable<Spot> cells, int? colour = null)
    {
        (Spot At, int Size)[] gone = [.. from s in cells from i in Enumerable.Range(0, Sizes) where this[s][i] != emptyColor && (colour == null || this[s][i] == colour) select (s, i)];
        foreach (var (s, i) in gone) this[s][i] = emptyColor;
        return gone;
    }

    // ------------------------------------------------------------------ help

    public override IReadOnlyList<Step>? Boost(BoosterType booster, Spot at)
    {
        if (booster == BoosterType.RemoveFigure) { SetNextRing(); return [new Step.Deal()]; }
        return Clear(booster switch
        {
            BoosterType.ClearBrick => [at],
            BoosterType.ClearHorizontalLine => Cells.Where(s => s.Y == at.Y),
            BoosterType.ClearVerticalLine => Cells.Where(s => s.X == at.X),
            BoosterType.Explosion => [new(1, 1)],
            _ => [],
        });
    }

    IReadOnlyList<Step>? Clear(IEnumerable<Spot> cells) => Take(cells) is { Length: > 0 } gone ? [new Lines([], gone, 0)] : null;

    /// <summary>The waiting piece fits into what has been emptied.</summary>
    public override IReadOnlyList<Step> GoOn(LastChance chance) => Clear(chance.LastChanceType switch
    {
        LastChanceType.CrossLines => Cells.Where(s => s.X == 1 || s.Y == 1),
        LastChanceType.LinesHorizontal => Cells.Where(s => s.Y == 1),
        LastChanceType.LinesVertical => Cells.Where(s => s.X == 1),
        _ => [new(1, 1)],
    }) ?? [];

    // ------------------------------------------------------------------ stored

    static bool IsCell(int[]? state) => state is { Length: Sizes } && state.All(c => c is >= emptyColor and < colorsCount);

    public override bool Read(GameStateRings state)
    {
        if (state.Rings.Length != Size * Size || state.Rings.Any(r => !IsCell(r?.State)) || !IsCell(state.NextRing) || state.NextRing.All(c => c == emptyColor)) return false;
        rings = [.. state.Rings.Select(r => r.State.ToArray())];
        Next = [.. state.NextRing];
        return true;
    }

    public override void Write(GameStateRings state)
    {
        state.Rings = [.. rings.Select(r => new RingState { State = [.. r] })];
        (state.NextRing, state.Colors) = ([.. Next], Colours);
    }
}
