namespace Tessarine.Games.Numbers;

/// <summary>What the boards share onto which waiting figures are dragged: three slots, dealt anew when all are empty.</summary>
/// <param name="shapes">The game's table; rows from the top, # is a brick.</param>
public abstract class FigureRules<TState>(Random random, int columns, int rows, IReadOnlyList<string[]> shapes) : Rules<TState>(random) where TState : PuzzleGameState
{
    public const int Slots = 3;

    public Field Field { get; } = new(columns, rows);
    public Figure?[] Figures { get; protected set; } = new Figure?[Slots];

    public bool IsCanPlaceFigure(Figure figure, Spot at) => figure.Cells.All(c => Field.IsFree(c + at));
    public bool FitsAnywhere(Figure figure) => Field.All.Any(s => IsCanPlaceFigure(figure, s));
    public override bool IsOver => !Figures.Any(f => f != null && FitsAnywhere(f));

    /// <summary>A piece fits nowhere, or all together have hardly a place left.</summary>
    public override bool IsTight => Figures.Any(f => f != null && !FitsAnywhere(f)) || Figures.Sum(f => f == null ? 0 : Field.All.Count(s => IsCanPlaceFigure(f, s))) <= FewMoves;

    /// <summary>The numbers of a new figure, in the order of the shape's cells.</summary>
    protected abstract int[] Numbers(string[] shape);
    /// <summary>Clears what a placed figure or a booster has completed.</summary>
    protected abstract IEnumerable<Step> Complete(IReadOnlyList<Spot> placed);

    /// <summary>So many shapes of the table can come now, from the first on.</summary>
    protected virtual int ShapesNow => shapes.Count;

    protected void SpawnNewFigures() => Figures = [.. Figures.Select(_ =>
    {
        int shape = Random.Next(ShapesNow), turn = 90 * Random.Next(4);
        return Make(shape, turn, Numbers(shapes[shape]));
    })];

    protected Figure Make(int shape, int turn, IReadOnlyList<int> numbers) => new(shape, turn, numbers, Figure.Turned(Figure.CellsOf(shapes[shape]), turn));

    /// <summary>Nothing when it doesn't fit there.</summary>
    public IReadOnlyList<Step>? Place(int slot, Spot at)
    {
        if (Figures[slot] is not { } figure || !IsCanPlaceFigure(figure, at)) return null;
        Spot[] cells = [.. figure.Cells.Select(c => c + at)];
        for (int i = 0; i < cells.Length; i++) Field[cells[i]] = figure.Numbers[i];
        Gain(cells.Length);
        Figures[slot] = null;
        return [.. Complete(cells), .. Deal()];
    }

    IEnumerable<Step> Deal()
    {
        if (Figures.Any(f => f != null)) yield break;
        SpawnNewFigures();
        yield return new Step.Deal();
    }

    /// <summary>Throws a waiting figure away; the slots are counted from the left.</summary>
    public override IReadOnlyList<Step>? Boost(BoosterType booster, Spot at)
    {
        if (booster == BoosterType.RemoveFigure)
        {
            if (Figures[at.X] == null) return null;
            Figures[at.X] = null;
            return [.. Deal()];
        }
        return Clearing.Of(booster, Field, at) is { } clear ? [clear, .. Complete([])] : null;
    }

    public override IReadOnlyList<Step> GoOn(LastChance chance) => [.. Clearing.Of(chance, Field) is { } clear ? new Step[] { clear } : [], .. Complete([])];

    // ------------------------------------------------------------------ stored slots: -1 is an empty one

    protected int[] StoredShapes => [.. Figures.Select(f => f?.Shape ?? -1)];
    protected float[] StoredTurns => [.. Figures.Select(f => (float)(f?.Rotation ?? 0))];

    /// <summary>False, and nothing has changed, when the slots make no sense.</summary>
    protected bool ReadFigures(int[] stored, float[] turns, Func<int, int, int[]> numbers, int highest)
    {
        if (stored.Length != Slots || turns.Length != Slots || stored.All(s => s == -1)) return false;
        var read = new Figure?[Slots];
        for (int i = 0; i < Slots; i++)
        {
            if (stored[i] == -1) continue;
            if (stored[i] < 0 || stored[i] >= shapes.Count || turns[i] is not (0 or 90 or 180 or 270)) return false;
            int count = Figure.CellsOf(shapes[stored[i]]).Count();
            int[] all = numbers(i, count);
            if (all.Length != count || all.Any(n => n < 1 || n > highest)) return false;
            read[i] = Make(stored[i], (int)turns[i], all);
        }
        Figures = read;
        return true;
    }
}
