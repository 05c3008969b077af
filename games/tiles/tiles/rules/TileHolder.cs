namespace Tessarine.Games.Tiles;

/// <summary>The tray: equal tiles side by side, three of a kind go.</summary>
public class TileHolder
{
    const int FirstSlots = 6;
    public const int AllSlots = 7, MostSlots = 8;

    public List<Tile> holdTiles { get; } = [];
    public List<TileType> holdTypes { get; } = [];
    public List<int> typeCounts { get; } = [];
    public TileHolderData holderData { get; private set; } = new();
    /// <summary>How many slots there are.</summary>
    public int points { get; protected set; } = FirstSlots;
    /// <summary>The slot that a reward or an extra slot brings, once a level.</summary>
    public bool HasExtraSlot { get; private set; }

    public bool IsFull => holdTiles.Count >= points;
    public bool IsNearlyFull => holdTiles.Count == points - 1;

    /// <summary>Adds the seventh slot.</summary>
    public void ConvertTo8Tile() => points++;

    /// <summary>Adds the slot at the end. It can be had once.</summary>
    public bool HolderUnlockReward()
    {
        if (HasExtraSlot) return false;
        points++;
        return HasExtraSlot = true;
    }

    /// <summary>The slot of the last tile of that face, or the number of tiles when there is none.</summary>
    public int IsPresentAndLastIndex(TileType type) => holdTiles.FindLastIndex(t => t.type == type) is >= 0 and var i ? i : holdTiles.Count;
    public int IsPresentAndFirstIndex(TileType type) => holdTiles.FindIndex(t => t.type == type);

    /// <summary>Behind the last one of its face, else at the end.</summary>
    public void AddTile(Tile tile)
    {
        int last = IsPresentAndLastIndex(tile.type);
        holdTiles.Insert(Math.Min(holdTiles.Count, last + 1), tile);
    }

    public void CheckTypeAndCount()
    {
        holdTypes.Clear();
        typeCounts.Clear();
        foreach (var tile in holdTiles)
        {
            int i = holdTypes.IndexOf(tile.type);
            if (i >= 0) { typeCounts[i]++; continue; }
            holdTypes.Add(tile.type);
            typeCounts.Add(1);
        }
    }

    /// <summary>Takes out every three of a kind and tells of each: the tiles, and the slot of the first.</summary>
    public virtual void CheckForCollection(Action<IReadOnlyList<Tile>, int> collected)
    {
        CheckTypeAndCount();
        for (int i = 0; i < holdTypes.Count; i++) if (typeCounts[i] >= 3) Collect(holdTypes[i], collected);
    }

    /// <summary>Its triples fill the star bar.</summary>
    public virtual bool CountsStars => true;
    /// <summary>After each check of a tray that isn't full.</summary>
    public virtual void CheckForLowSpace(LevelManager level) { }

    protected void Collect(TileType type, Action<IReadOnlyList<Tile>, int> collected)
    {
        int slot = IsPresentAndFirstIndex(type);
        var three = holdTiles.GetRange(slot, 3);
        holdTiles.RemoveRange(slot, 3);
        foreach (var tile in three) tile.isCollected = true;
        collected(three, slot);
    }

    // ------------------------------------------------------------------ the snapshot

    public void UpdateHolderData() => holderData = new()
    {
        values = [.. holdTiles.Select(t => new TileValueSaved { isTaken = true, layer = $"{t.layer}", baseType = t.baseType, position = t.position, type = t.type })],
    };

    public void PlaceTilesFromSavedData(IReadOnlyList<Tile> tiles)
    {
        holdTiles.Clear();
        foreach (var v in holderData.values)
            if (tiles.FirstOrDefault(t => $"{t.layer}" == v.layer && t.position == v.position) is { } tile) holdTiles.Add(tile);
    }
}
