namespace Tessarine.Games.Numbers.SumOfTen;

/// <summary>Figures of small numbers; a row or column that adds up to exactly ten is cleared.</summary>
public sealed class SumRules(Random random) : FigureRules<GameStateSumOfTen>(random, Size, Size, Shapes)
{
    public const int Size = 5, minValue = 1, maxValue = 6, maxNumber = 10;
    static readonly string[][] Shapes = [["#"], ["##"], ["###"], ["#.", "##"], ["##", "##"]];

    /// <summary>The lesson ends with that score; up to then the figures have one brick or two.</summary>
    const int LessonScore = 25, Small = 2;
    protected override int ShapesNow => IsLesson && Score < LessonScore ? Small : base.ShapesNow;

    /// <summary>A line has come to ten: all its bricks run into one, which is gone then.</summary>
    /// <param name="IsDouble">A row and a column at once.</param>
    public sealed record Ten(Spot Target, IReadOnlyList<IReadOnlyList<Spot>> Ways, bool IsDouble) : Step { public override bool Earns => true; }

    public override void Begin()
    {
        Field.Clear();
        SpawnNewFigures();
        // the first two make a ten, wherever in a line they lie
        if (IsLesson) Figures = [Single(4), Single(6), Single(5)];
    }
    Figure Single(int number) => Make(0, 0, [number]);

    /// <summary>No row and no column of a figure comes to ten by itself, and every brick has room for at least a one.</summary>
    protected override int[] Numbers(string[] shape)
    {
        int rows = shape.Length, columns = shape[0].Length;
        int[] below = new int[columns], left = new int[rows];
        return [.. Figure.CellsOf(shape).Select(c =>
        {
            int most = Math.Min(maxValue, Math.Min(maxNumber - below[c.X] - (rows - c.Y), maxNumber - left[c.Y] - (columns - c.X))), n = Random.Next(minValue, most + 1);
            below[c.X] += n;
            left[c.Y] += n;
            return n;
        })];
    }

    // ------------------------------------------------------------------ lines

    public int RowSum(int y) => Row(y).Sum(s => Field[s]);
    public int ColumnSum(int x) => Column(x).Sum(s => Field[s]);
    static IEnumerable<Spot> Row(int y) => Enumerable.Range(0, Size).Select(x => new Spot(x, y));
    static IEnumerable<Spot> Column(int x) => Enumerable.Range(0, Size).Select(y => new Spot(x, y));

    int Lines(Spot s) => (RowSum(s.Y) == maxNumber ? 1 : 0) + (ColumnSum(s.X) == maxNumber ? 1 : 0);

    /// <summary>The brick on the most full lines, the first one among equals; nothing when no line is full.</summary>
    Spot? Target(IEnumerable<Spot> tested)
    {
        Spot? best = null;
        foreach (var s in tested) if (Field[s] != 0 && Lines(s) > (best is { } b ? Lines(b) : 0)) best = s;
        return best;
    }

    protected override IEnumerable<Step> Complete(IReadOnlyList<Spot> placed)
    {
        List<Step> steps = [];
        while ((Target(placed) ?? Target(Field.All)) is { } target)
        {
            bool row = RowSum(target.Y) == maxNumber, column = ColumnSum(target.X) == maxNumber;
            Spot[] line = [.. (row ? Row(target.Y) : []).Concat(column ? Column(target.X) : []).Where(s => Field[s] != 0 && s != target)];
            foreach (var s in line) Field[s] = 0;
            Field[target] = 0;
            steps.Add(new Ten(target, [.. line.Select(s => WaveAlgorithm.GetPath(s, target, Field.GetAdjacentCoords, n => Field[n] == 0))], row && column));
            Gain(1);
            placed = [];
        }
        return steps;
    }

    /// <summary>What a figure would clear there: the brick that all run to, with its full lines. Nothing has changed afterwards.</summary>
    public (Spot Target, bool Row, bool Column)? Preview(Figure figure, Spot at)
    {
        Spot[] cells = [.. figure.Cells.Select(c => c + at)];
        for (int i = 0; i < cells.Length; i++) Field[cells[i]] = figure.Numbers[i];
        var target = Target(cells);
        (Spot, bool, bool)? found = target is { } t ? (t, RowSum(t.Y) == maxNumber, ColumnSum(t.X) == maxNumber) : null;
        foreach (var s in cells) Field[s] = 0;
        return found;
    }

    /// <summary>Which waiting figure would make ten now, and where: best right beside other bricks. Nothing when none would.</summary>
    public (int Slot, Spot At)? NextTen()
    {
        var ways = from slot in Enumerable.Range(0, Slots) where Figures[slot] != null
                   from s in Field.All where IsCanPlaceFigure(Figures[slot]!, s) && Preview(Figures[slot]!, s) != null
                   orderby Figures[slot]!.Cells.Count(c => Field.GetAdjacentCoords(c + s).Any(n => Field[n] != 0)) descending
                   select ((int, Spot)?)(slot, s);
        return ways.FirstOrDefault();
    }

    // ------------------------------------------------------------------ stored

    public override bool Read(GameStateSumOfTen state)
    {
        if (!Fits(state.Field, Field, n => n is >= minValue and <= maxValue) || state.FigureStates.Length != Slots) return false;
        if (!ReadFigures(state.Figures, state.FigureRotations, (slot, _) => state.FigureStates[slot]?.State ?? [], maxValue)) return false;
        Field.Set(state.Field);
        return true;
    }

    public override void Write(GameStateSumOfTen state)
    {
        state.Field = Field.ToArray();
        (state.Figures, state.FigureRotations) = (StoredShapes, StoredTurns);
        state.FigureStates = [.. Figures.Select(f => new FigureState { State = [.. f?.Numbers ?? []] })];
    }
}
