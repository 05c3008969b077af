namespace Tessarine.Games.Numbers;

/// <summary>What a move does to the board, in order. The rules have decided it all before the first step is shown.</summary>
public abstract record Step
{
    /// <summary>This is what the game is about.</summary>
    public virtual bool Earns => false;

    /// <summary>Equal bricks run together; each group's target is raised.</summary>
    public sealed record Merge(IReadOnlyList<Merged> Groups) : Step { public long Points => Groups.Sum(g => (long)g.Number); public override bool Earns => true; }
    /// <summary>Bricks fall into the holes below them.</summary>
    public sealed record Fall(IReadOnlyList<(Spot From, Spot To)> Moves) : Step;
    /// <summary>New bricks come onto the board.</summary>
    public sealed record Come(IReadOnlyList<(Spot To, int Number)> Bricks) : Step;
    /// <summary>New pieces wait.</summary>
    public sealed record Deal : Step;
    /// <summary>Bricks are taken away; with a middle they are blown up from there.</summary>
    public sealed record Clear(IReadOnlyList<Spot> Spots, Spot? Middle = null) : Step;
}

/// <summary>A group that became one brick.</summary>
/// <param name="Ways">The way of each other brick, from its own cell to the target.</param>
/// <param name="Number">What the target bears now.</param>
public sealed record Merged(Spot Target, IReadOnlyList<IReadOnlyList<Spot>> Ways, int Number)
{
    public int Size => Ways.Count + 1;
    /// <summary>The target first, then the cells that it left empty.</summary>
    public IEnumerable<Spot> Cells => Ways.Select(w => w[0]).Prepend(Target);
}
