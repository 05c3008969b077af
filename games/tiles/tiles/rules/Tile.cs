namespace Tessarine.Games.Tiles;

/// <summary>A place in the pile. It stays when its tile goes, so that another may come.</summary>
public sealed class Spot
{
    public required int layer { get; init; }
    public required Cell position { get; init; }
    /// <summary>Within the layer, later ones lie above.</summary>
    public required int sortingOrder { get; init; }
    public required Vector2 worldPosition { get; set; }
    /// <summary>In half cells, layers being shifted against one another by such halves.</summary>
    public required int HalfX { get; init; }
    public required int HalfY { get; init; }

    /// <summary>What a tile here covers.</summary>
    readonly List<Spot> below = [];
    /// <summary>How many tiles lie above it.</summary>
    public int Covers { get; private set; }
    public Tile? Tile { get; private set; }

    /// <summary>How many tiles would lie free without this one.</summary>
    public int Opens => below.Count(b => b is { Covers: 1, Tile: not null });

    public bool Overlaps(Spot other) => Math.Abs(HalfX - other.HalfX) < 2 && Math.Abs(HalfY - other.HalfY) < 2;

    internal void Cover(Spot other)
    {
        below.Add(other);
        if (Tile != null) other.Covers++;
    }

    public void Put(Tile? tile)
    {
        int change = (tile == null ? 0 : 1) - (Tile == null ? 0 : 1);
        Tile = tile;
        if (change != 0) foreach (var b in below) b.Covers += change;
    }
}

/// <summary>A tile: what it is and where, no picture.</summary>
public sealed class Tile
{
    public const int LeafStages = 3;

    public TileType type;
    public EditorTileType baseType;
    public SpecialTile special;
    /// <summary>Where it lies, or lay before it was taken.</summary>
    public required Spot spot;
    public int layer => spot.layer;
    public Cell position => spot.position;

    /// <summary>Off the board: in the tray, or gone.</summary>
    public bool isTaken;
    /// <summary>Nothing lies above it.</summary>
    public bool isReady;
    public bool isCollected;
    public bool isForTutorial;
    public int leafIndex, bombCount;
    public bool isCurtainOpen;
    /// <summary>Once open, its curtain stays so.</summary>
    public bool keepCurtainOpen;
    public bool isBugLocked;
    public Glue? glue;

    /// <summary>The move that uncovered it: what changes with each move leaves it alone in that one.</summary>
    internal int FreeSince;
    /// <summary>A dispenser's number, from its first registration on.</summary>
    internal int Queue = -1;

    /// <summary>It lies free and still can't be taken.</summary>
    public bool IsHeld => special switch
    {
        SpecialTile.Locked or SpecialTile.Leaf or SpecialTile.TileDrop => true,
        SpecialTile.Curtain => !isCurtainOpen,
        _ => isBugLocked,
    };
    public bool CanBeTaken => isReady && !isTaken && !IsHeld && glue is not { IsFree: false };
}

/// <summary>Two neighbours that can only be taken together.</summary>
public sealed record Glue(Tile tile1, Tile tile2)
{
    public bool IsFree => (tile1.isReady || tile1.isTaken) && (tile2.isReady || tile2.isTaken);
}

/// <summary>A special tile, and the tiles whose taking changes it.</summary>
public sealed record SpecialTileContact(Tile specialTile, params List<Tile> contactTiles);
