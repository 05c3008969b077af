namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>Powers of two sink into five columns; what lands joins all equal bricks that it touches, again and again.</summary>
public sealed class FallingRules(Random random) : Rules<GameStateFallingBricks>(random)
{
    public const int Columns = 5, Rows = 7;
    const int Highest = 1 << 30, TightRows = 2;
    /// <summary>Where each brick begins.</summary>
    public static readonly Spot Start = new(Columns / 2, Rows - 1);
    static readonly MergeRule rule = new(2, (number, size) => (int)Math.Min(Highest, (long)number * Nearest(size)));

    public Field Field { get; } = new(Columns, Rows);
    /// <summary>The sinking brick, which is not on the field yet; 0 when there was no room for it.</summary>
    public int Current { get; private set; }
    public Spot At { get; private set; } = Start;
    public int Next { get; private set; }

    public override bool IsOver => Current == 0;
    /// <summary>The column in which bricks begin has hardly room.</summary>
    public override bool IsTight => Field[new(Start.X, Rows - 1 - TightRows)] != 0;

    /// <summary>The power of two nearest to the size of a group, the larger one of two.</summary>
    public static int Nearest(int size)
    {
        int below = 1;
        while (below * 2 <= size) below *= 2;
        return size - below >= below * 2 - size ? below * 2 : below;
    }

    const int HighestDealt = 16;
    int GetRandomNumber() => 2 << Random.Next(4);
    /// <summary>In the lesson each brick can join the last one: 2 and 2, 4 and 4, 8 and 8.</summary>
    int NewNext()
    {
        IsLesson &= Field.Highest < HighestDealt;
        if (!IsLesson) return GetRandomNumber();
        return Math.Min(HighestDealt, Field.Highest == 0 ? Current : Field.Highest == Current ? 2 * Current : Field.Highest);
    }

    public override void Begin()
    {
        Field.Clear();
        Spawn(IsLesson ? 2 : GetRandomNumber());
        Next = NewNext();
    }

    void Spawn(int number) => (Current, At) = (Field[Start] == 0 ? number : 0, Start);
    void Follow()
    {
        Spawn(Next);
        if (Current != 0) Next = NewNext();
    }

    // ------------------------------------------------------------------ the sinking brick

    public bool CanSink => Field.IsFree(At.Down);
    public void Sink() { if (CanSink) At = At.Down; }
    /// <summary>Where it would come to lie.</summary>
    public Spot Landing { get { var s = At; while (Field.IsFree(s.Down)) s = s.Down; return s; } }

    /// <summary>Where the sinking brick would join an equal one, best on its top; nothing when there is no such column.</summary>
    public int? JoiningColumn
    {
        get
        {
            bool Equal(int x, int y) => Field.Has(new(x, y)) && Field[new(x, y)] == Current;
            var tops = Enumerable.Range(0, Columns).Select(x => (X: x, Y: Field.Bricks.Count(s => s.X == x))).Where(t => t.Y < Rows).ToArray();
            foreach (var (x, y) in tops) if (Equal(x, y - 1)) return x;
            foreach (var (x, y) in tops) if (Equal(x - 1, y) || Equal(x + 1, y)) return x;
            return null;
        }
    }

    /// <summary>Slides it along its row; it never passes over a brick and never stops short.</summary>
    public bool Steer(int column)
    {
        if (column is < 0 or >= Columns) return false;
        for (int x = At.X; x != column;) if (!Field.IsFree(new(x += Math.Sign(column - x), At.Y))) return false;
        At = new(column, At.Y);
        return true;
    }

    /// <summary>It falls to where it comes to lie and joins what it touches; then the next one is there.</summary>
    public IReadOnlyList<Step> Land()
    {
        var at = Landing;
        Field[at] = Current;
        var steps = Settle([at]);
        Follow();
        return steps;
    }

    IReadOnlyList<Step> Settle(IEnumerable<Spot> tested)
    {
        Step[] steps = [.. Chain.Run(Field, tested, rule, falls: true)];
        Gain(steps.OfType<Step.Merge>().Sum(m => m.Points));
        return steps;
    }

    IReadOnlyList<Step> After(Step.Clear? clear)
    {
        List<Step> steps = [];
        if (clear != null) steps.Add(clear);
        if (Chain.Fall(Field) is { } fall)
        {
            steps.Add(fall);
            steps.AddRange(Settle(fall.Moves.Select(m => m.To)));
        }
        return steps;
    }

    // ------------------------------------------------------------------ help

    public override IReadOnlyList<Step>? Boost(BoosterType booster, Spot at) => Clearing.Of(booster, Field, at) is { } clear ? After(clear) : null;

    /// <summary>The next brick needs its place, whatever the last chance has cleared.</summary>
    public override IReadOnlyList<Step> GoOn(LastChance chance)
    {
        List<Step> steps = [.. After(Clearing.Of(chance, Field, topRows: true))];
        if (Field[Start] != 0) steps.AddRange(After(Clearing.Take(Field, [Start, Start.Down, Start.Down.Down])));
        Follow();
        return steps;
    }

    // ------------------------------------------------------------------ stored

    static bool IsNumber(int n) => n is >= 2 and <= Highest && (n & (n - 1)) == 0;

    public override bool Read(GameStateFallingBricks state)
    {
        if (!Fits(state.Field, Field, IsNumber) || !IsNumber(state.CurrentBrick) || !IsNumber(state.NextBrick)) return false;
        Field.Set(state.Field);
        (Next, At) = (state.NextBrick, Start);
        Spawn(state.CurrentBrick);
        return true;
    }

    public override void Write(GameStateFallingBricks state)
    {
        state.Field = Field.ToArray();
        (state.CurrentBrickCoords, state.CurrentBrick, state.NextBrick) = (new(At.X, At.Y), Current, Next);
    }
}
