namespace Tessarine.Games.Tiles;

/// <summary>The board: all tiles, those that still lie there, and those that lie free.</summary>
public sealed partial class TileGenerator
{
    /// <summary>Where the middle of the tiles comes to lie, before the level's own offset.</summary>
    static readonly Vector2 offset = new(0, -1);
    /// <summary>From cell to cell, so that there is room between them.</summary>
    const int OrderStep = 6;

    readonly Random random;
    readonly ITileShow show;
    readonly List<Spot> spots = [];

    public LevelData levelData { get; }
    public GridData gridData => levelData.grid;
    /// <summary>The queues of the dispensers; play changes them, so they are a copy.</summary>
    public DropData dropData { get; }
    public LevelDataSaved levelDataSaved { get; } = new();

    public List<Tile> allTiles { get; } = [];
    public List<Tile> presentTiles { get; } = [];
    public List<Tile> readyTiles { get; } = [];
    /// <summary>What the star bar counts, queues included.</summary>
    public int Triples { get; }
    /// <summary>Moves so far.</summary>
    internal int Move;
    int tutorialLayer = -1;

    public TileGenerator(LevelData level, Random random, ITileShow? show = null, bool isPlayingDailyChallenge = false)
    {
        (levelData, this.random, this.show) = (level, random, show ?? NoShow.Instance);
        dropData = new() { drops = [.. level.drop.drops.Select(d => new DropTiles { index = d.index, types = [.. d.types] })] };
        GenerateLevel();
        if (level.isRandom) RandomizeTileTypes(isPlayingDailyChallenge);
        Triples = (allTiles.Count - level.Cells.Count(c => c.special == SpecialTile.TileDrop) + dropData.drops.Sum(d => d.types.Count - d.index)) / 3;
    }

    // ------------------------------------------------------------------ building

    void GenerateLevel()
    {
        for (int i = 0; i < levelData.layers.Count; i++)
        {
            int order = 0;
            foreach (var cell in levelData.layers[i].values)
            {
                if (cell.baseType != EditorTileType.Empty) Add(new() { type = cell.type, baseType = cell.baseType, bombCount = cell.bombCount, spot = NewSpot(i + 1, cell.position, order) });
                order += OrderStep;
            }
        }
        if (spots.Count == 0) return;
        var middle = spots.Aggregate(Vector2.Zero, (sum, s) => sum + s.worldPosition) / spots.Count;
        foreach (var s in spots) s.worldPosition += offset - middle + new Vector2(gridData.levelOffset.x, gridData.levelOffset.y);
    }

    Spot NewSpot(int layer, Cell cell, int order, Vector2? at = null)
    {
        var (pitch, shift) = (gridData.Pitch, gridData.offsets[layer - 1]);
        var spot = new Spot
        {
            layer = layer,
            position = cell,
            sortingOrder = order,
            worldPosition = at ?? pitch * new Vector2(cell.x, cell.y) + new Vector2(shift.x, shift.y),
            HalfX = 2 * cell.x + (int)MathF.Round(2 * shift.x / pitch.X),
            HalfY = 2 * cell.y + (int)MathF.Round(2 * shift.y / pitch.Y),
        };
        foreach (var other in spots)
        {
            if (other.layer == layer || !other.Overlaps(spot)) continue;
            var (above, below) = other.layer > layer ? (other, spot) : (spot, other);
            above.Cover(below);
        }
        spots.Add(spot);
        return spot;
    }

    void Add(Tile tile)
    {
        allTiles.Add(tile);
        presentTiles.Add(tile);
        tile.spot.Put(tile);
    }

    /// <summary>Deals faces in threes to all cells, whatever the file says.</summary>
    void RandomizeTileTypes(bool daily)
    {
        int count = allTiles.Count, faces = levelData.typesCount;
        if (faces <= 0)
        {
            faces = count / 3;
            if (count > 14) faces = Math.Clamp(random.Next(faces - (daily ? 2 : 4), faces), 5, daily ? 10 : 7);
        }
        var drawn = Enum.GetValues<TileType>().RandomElementsArray(faces, mayRepeat: true, random)!;
        var deal = Enumerable.Range(0, count).Select(i => drawn[i / 3 % drawn.Length]).ToList();
        foreach (var tile in allTiles) tile.type = deal.RandomElementAndRemove(random);
    }

    // ------------------------------------------------------------------ what lies free

    /// <summary>The readiness check: after every change of the board.</summary>
    public void CheckAllTilesForReady()
    {
        for (int i = 0; i < allTiles.Count; i++) if (allTiles[i] is { isTaken: false } tile) SetReadyState(tile, tile.spot.Covers == 0);
        readyTiles.Clear();
        foreach (var tile in presentTiles) if (tile.isReady) readyTiles.Add(tile);
        if (!bugsCovered) return;
        bugsCovered = false;
        CheckForLadybug(null);
    }

    void SetReadyState(Tile tile, bool free)
    {
        if (tile.isReady == free) return;
        tile.isReady = free;
        if (free) tile.FreeSince = Move;
        // it comes off by itself as soon as it can
        if (free && tile.special == SpecialTile.Wrapper) SetSpecialNone(tile);
        if (!free && tile.isBugLocked) bugsCovered = true;
    }

    /// <summary>The next tile that the first level points at: free, and in the layer of the first one.</summary>
    public Tile? GetTileForTutorials()
    {
        var tile = presentTiles.Find(t => t.isReady && (tutorialLayer == -1 || t.layer == tutorialLayer));
        if (tile == null) return null;
        tutorialLayer = tile.layer;
        tile.isForTutorial = true;
        return tile;
    }

    // ------------------------------------------------------------------ leaving and coming back

    /// <summary>The tile is off the board; what that does to its neighbours happens here, too.</summary>
    internal void Take(Tile tile)
    {
        if (tile.isBugLocked) LadybugJump(tile);
        else if (tile.special != SpecialTile.None) SetSpecialNone(tile);
        (tile.isTaken, tile.isReady) = (true, false);
        tile.spot.Put(null);
        presentTiles.Remove(tile);
        CheckForLocked(tile);
        CheckForDropTile(tile);
    }

    internal void PutBack(Tile tile)
    {
        if (tile.spot.Tile is { } there) PutIntoQueue(there);
        tile.isTaken = false;
        tile.spot.Put(tile);
        presentTiles.Add(tile);
        Undispense(tile);
    }

    /// <summary>Plain tiles exchange places; the special ones stay where they are. False when there is nothing to exchange.</summary>
    internal bool CallShuffle()
    {
        var plain = presentTiles.Where(t => t.special == SpecialTile.None && !t.isBugLocked && t.glue == null).ToArray();
        if (plain.Length < 2) return false;
        var places = plain.Select(t => t.spot).ToList();
        foreach (var tile in plain) tile.spot = places.RandomElementAndRemove(random);
        foreach (var tile in plain) { tile.spot.Put(tile); tile.isReady = tile.spot.Covers == 0; }
        GetLockedAndDropTilesAgain();
        CheckAllTilesForReady();
        show.Shuffled(plain);
        return true;
    }

    /// <summary>Deals the faces of the board anew, without moving a tile.</summary>
    public void ShufflePresentTiles()
    {
        var faces = presentTiles.Select(t => t.type).ToList();
        foreach (var tile in presentTiles) tile.type = faces.RandomElementAndRemove(random);
    }

    // ------------------------------------------------------------------ the snapshot

    static TileValueSaved Saved(Tile t) => new()
    {
        type = t.type,
        baseType = t.baseType,
        special = t.special,
        position = t.position,
        leafIndex = t.leafIndex,
        bombCount = t.bombCount,
        layer = $"{t.layer}",
        isTaken = t.isTaken,
        isCollected = t.isCollected,
    };

    /// <summary>All tiles that have not been collected, as they are now.</summary>
    public void UpdateLevelData()
    {
        levelDataSaved.drop = new() { drops = [.. dropData.drops.Select(d => new DropTiles { index = d.index, types = [.. d.types] })] };
        levelDataSaved.layers = [.. levelData.layers.Select((_, i) => new LevelLayerSaved { values = [.. allTiles.Where(t => t.layer == i + 1 && !t.isCollected).Select(Saved)] })];
    }
}
