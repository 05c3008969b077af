namespace Tessarine.Games.Sorting.Stacks;

public enum StackOutcome { Playing, Won, Lost }

/// <summary>All that one move did. Obstacles are named by their place in the level's list, pieces by the board's numbers.</summary>
public sealed class StackMove(int from, int to, int[] pieces)
{
    public int From => from;
    public int To => to;
    /// <summary>The moved pieces in the order they left: the former top first.</summary>
    public IReadOnlyList<int> Pieces => pieces;
    public int Count => pieces.Length;

    /// <summary>The target is now full of one colour.</summary>
    public bool Completed { get; internal set; }
    public List<int> OpenedLocks { get; } = [];
    public List<int> DefusedBombs { get; } = [];
    /// <summary>Bombs that counted this move, also those that went off; <see cref="StackBoard.MovesLeft"/> tells their count.</summary>
    public List<int> TickedBombs { get; } = [];
    public List<int> ExplodedBombs { get; } = [];
    public StackOutcome Outcome { get; internal set; }
}

/// <summary>One move as a solution stores it; a list of them is written "0>2 1>0".</summary>
public readonly record struct StackStep(int From, int To)
{
    public override string ToString() => $"{From}>{To}";

    public static string Write(IEnumerable<StackStep> steps) => string.Join(' ', steps);

    public static StackStep[] Read(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(s => s.Split('>')).Select(p => new StackStep(int.Parse(p[0]), int.Parse(p[1])))];
}
