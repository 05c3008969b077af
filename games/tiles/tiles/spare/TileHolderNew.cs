namespace Tessarine.Games.Tiles;

/// <summary>
/// Another tray with the same job, which no level uses yet. It keeps its six slots, takes out one triple at a time, counts none
/// of them for the stars, and explains itself when only one slot is left for the first time.
/// </summary>
/// <param name="seen">Whether that has been explained, and how it is remembered.</param>
public sealed class TileHolderNew(Func<bool> seen, Action see) : TileHolder
{
    LevelManager? waiting;

    public override bool CountsStars => false;
    /// <summary>It explains itself; the board waits.</summary>
    public bool IsTutorialOpen => waiting != null;

    public override void CheckForCollection(Action<IReadOnlyList<Tile>, int> collected)
    {
        CheckTypeAndCount();
        int first = typeCounts.FindIndex(c => c >= 3);
        if (first >= 0) Collect(holdTypes[first], collected);
    }

    public override void CheckForLowSpace(LevelManager level)
    {
        if (!IsNearlyFull || seen()) return;
        see();
        waiting = level;
        level.Busy++;
    }

    public void CloseTutorial()
    {
        if (waiting != null) waiting.Busy--;
        waiting = null;
    }
}
