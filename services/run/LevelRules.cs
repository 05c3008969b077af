namespace Tessarine.Services;

/// <summary>What sets one game's levels apart: how many there are, where progress lies, what a win brings.</summary>
/// <param name="Name">The game's name in the events; nothing for a game that only tells the services which level is played.</param>
public sealed record LevelRules(string? Name)
{
    /// <summary>The count of a game that makes each level anew, as many as anybody plays.</summary>
    public const int Endless = int.MaxValue / 4;
    /// <summary>No level asks the gate.</summary>
    public const int Never = int.MaxValue;

    public required int Count { get; init; }
    /// <summary>Section of the store; nothing is the game's own. Games of one template may share one.</summary>
    public string? Section { get; init; }
    /// <summary>Holds the level that is played next.</summary>
    public string LevelKey { get; init; } = "Level";
    /// <summary>What stands there for the first level.</summary>
    public int First { get; init; } = 1;
    /// <summary>Only so many come in order, the others just at random; 0 is all.</summary>
    public int Ordered { get; init; }
    internal int InOrder => Ordered > 0 ? Ordered : Count;
    /// <summary>Past the end of the list, levels from this number on come at random; 0 lets the list begin anew.</summary>
    public int RandomFrom { get; init; }
    /// <summary>The last level is played again and again, each time as a new one: the stored number stops there.</summary>
    public bool LastStays { get; init; }
    /// <summary>Where the list begins anew: this level comes in place of the first, once, under the number behind the last one.</summary>
    public int Encore { get; init; }
    /// <summary>Which of the random ones may come; nothing lets all come.</summary>
    public Func<int, bool>? ComesAtRandom { get; init; }
    /// <summary>For games that store their first level again after the last one: here they remember that all are open.</summary>
    public string? AllWonKey { get; init; }
    /// <summary>A number that counts on past the end of the list, for the label; nothing shows the level's own.</summary>
    public string? LabelKey { get; init; }
    /// <summary>The stored level rises with every win, also where levels come at random and a label counts; else it stays behind the last one.</summary>
    public bool CountsOn { get; init; }
    /// <summary>Levels that come at random bear their own number, instead of one that counts on; one that was won before stays so.</summary>
    public bool NamesDrawn { get; init; }
    /// <summary>For a game whose levels are scenes of their own: the name of one. Each can be opened at any time.</summary>
    public Func<int, string>? SceneOf { get; init; }
    /// <summary>A counter of the hub that each first win raises, such as "MiniPuzzle9".</summary>
    public string? HubCounter { get; init; }
    /// <summary>Paid once, with the first win of a level.</summary>
    public Action<int>? Pay { get; init; }

    /// <summary>
    /// The number under which the level is reported, or nothing: asked when it starts (without an outcome yet), when it is won
    /// or lost, and when it is skipped, which is reported as completed.
    /// </summary>
    public Func<LevelRun, int?> Reports { get; init; } = run => run.IsSkipped ? null : run.Label;
    /// <summary>The game's key at the gate before interstitials, where it isn't the name.</summary>
    public string? GateKey { get; init; }
    /// <summary>False for games that ask the gate only after a win, or never.</summary>
    public bool GateAfterLoss { get; init; } = true;
    /// <summary>The first level whose win asks the gate, or <see cref="Never"/>; those that come at random behind the list all do.</summary>
    public int GateFrom { get; init; } = 1;

    /// <summary>Seconds from the move that decides to the panel.</summary>
    public float WinPause { get; init; } = 1.1f;
    public float LosePause { get; init; } = 1;
}
