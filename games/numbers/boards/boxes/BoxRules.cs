/*
 * Keeps the rules of the box puzzle on a square Field, where 0 is an empty square and 1 to Hues a
 * colour. Begin deals figures and scatters some bricks; Complete clears what a placed figure has
 * filled, and Preview finds the same squares beforehand through GetCompleteLines. Read and Write
 * carry field and figures from and to the stored state.
 */
namespace Tessarine.Games.Numbers.Boxes;

/// <summary>Figures of boxes; full rows and columns are cleared, on the board of nine also its nine squares.</summary>
public sealed class BoxRules(Random random, int side) : FigureRules<GameStateTenByTen>(random, side, side, Shapes)
{
    readonly int size = side;
    public const int Hues = 6, Square = 3;
    const int StartingBricks = 9;
    static readonly string[][] Shapes =
    [
        ["#"], ["##"], ["###"], ["####"], ["#.", "##"], ["##", "##"], ["#..", "###"], ["..#", "###"], [".##", "##."], ["##.", ".##"], [".#.", "###"],
    ];

    /// <summary>These are full, and gone.</summary>
    public sealed record Full(IReadOnlyList<Spot> Spots) : Step { public override bool Earns => true; }

    bool HasSquares => size == Square * Square;

    public override void Begin()
    {
        Field.Clear();
        SpawnNewFigures();
        var free = Field.All.ToList();
        for (int i = 0; i < StartingBricks; i++)
        {
            int at = Random.Next(free.Count);
            Field[free[at]] = Random.Next(1, Hues + 1);
            // A drawn square leaves the list, so the bricks land on different squares.
            free.RemoveAt(at);
        }
    }

    protected override int[] Numbers(string[] shape)
    {
        int hue = Random.Next(1, Hues + 1);
        // One hue for the whole figure; Write relies on it and stores the first number only.
        return [.. Figure.CellsOf(shape).Select(_ => hue)];
    }

    IEnumerable<IEnumerable<Spot>> Lines()
    {
        var range = Enumerable.Range(0, size);
        foreach (int x in range) yield return range.Select(y => new Spot(x, y));
        foreach (int y in range) yield return range.Select(x => new Spot(x, y));
        if (!HasSquares) yield break;
        for (int x = 0; x < size; x += Square) for (int y = 0; y < size; y += Square)
        {
            Spot corner = new(x, y);
            // i counts through the square column by column: 5 gives corner + (1, 2).
            yield return Enumerable.Range(0, Square * Square).Select(i => corner + new Spot(i / Square, i % Square));
        }
    }

    /// <summary>
    /// A square where two lines cross counts once: a row and a column on a board of ten give 19,
    /// not 20.
    /// </summary>
    Spot[] GetCompleteLines() => [.. Lines().Where(line => line.All(s => Field[s] != 0)).SelectMany(line => line).Distinct()];

    /// <summary>What the figure would fill there; nothing has changed afterwards.</summary>
    public IReadOnlyList<Spot> Preview(Figure figure, Spot at)
    {
        Spot[] cells = [.. figure.Cells.Select(c => c + at)];
        foreach (var s in cells) Field[s] = 1;
        var full = GetCompleteLines();
        // Resets to empty, so the figure must fit at that spot; bricks beneath it would be lost.
        foreach (var s in cells) Field[s] = 0;
        return full;
    }

    protected override IEnumerable<Step> Complete(IReadOnlyList<Spot> placed)
    {
        var full = GetCompleteLines();
        if (full.Length == 0) return [];
        // All full lines were collected before this, so clearing one can't break another that
        // crosses it.
        foreach (var s in full) Field[s] = 0;
        Gain(full.Length);
        return [new Full(full)];
    }

    public override bool Read(GameStateTenByTen state)
    {
        if (!Fits(state.Field, Field, n => n is >= 1 and <= Hues) || state.FigureIndexes.Length != Slots) return false;
        if (!ReadFigures(state.Figures, state.FigureRotations, (slot, count) => [.. Enumerable.Repeat(state.FigureIndexes[slot], count)], Hues)) return false;
        // The field is set last, so a state that is refused leaves it as it was.
        Field.Set(state.Field);
        return true;
    }

    public override void Write(GameStateTenByTen state)
    {
        state.Field = Field.ToArray();
        (state.Figures, state.FigureRotations) = (StoredShapes, StoredTurns);
        state.FigureIndexes = [.. Figures.Select(f => f?.Numbers[0] ?? 0)];
    }
}
