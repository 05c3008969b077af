using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Tiles;

/// <summary>The faces. Files hold the numbers.</summary>
public enum TileType { Bee, Bolt, Cap, Carrot, Compass, Cone, Corn, Crown, Eggplant, Field, Fire, Flower1, Flower, Flower2, Gem, Gift, Grapes, Axe, Honey, Leaf }
public enum EditorTileType { Empty, Type, Random }
/// <summary>What lies on a tile: ice, glue, a dispenser, leaves, a curtain, a bomb, a ladybug, a wrapper.</summary>
public enum SpecialTile { None, Locked, Sticky, TileDrop, Leaf, Curtain, Bomb, Ladybug, Wrapper }

public record struct Units(float x, float y);
/// <summary>Column and row; row 0 is the lowest.</summary>
public record struct Cell(int x, int y);

/// <summary>The level set, as its file has it.</summary>
public sealed class SaveData
{
    public int currentLevel { get; set; }
    public float build { get; set; }
    public List<LevelData> levelDatas { get; set; } = [];
    public List<LevelData> dailyChallengeLevels { get; set; } = [];
    /// <summary>Levels in reserve; only the level maker uses them.</summary>
    public List<LevelData> swapLevels { get; set; } = [];
    public LevelDataSaved currentLevelData { get; set; } = new();
    public TileHolderData tileHolderData { get; set; } = new();
}

public sealed class LevelData
{
    public GridData grid { get; set; } = new();
    public DropData drop { get; set; } = new();
    /// <summary>Faces of a random level; 0 lets the board choose.</summary>
    public int typesCount { get; set; }
    public bool isRandom { get; set; }
    /// <summary>The lowest first.</summary>
    public List<LevelLayer> layers { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<TileValue> Cells => layers.SelectMany(l => l.values).Where(v => v.baseType != EditorTileType.Empty);
}

public sealed class GridData
{
    /// <summary>By this the camera is set.</summary>
    public int size { get; set; }
    /// <summary>World units from column to column; rows lie <see cref="RowsCloser"/> closer together.</summary>
    public Units tileSize { get; set; }
    public Units levelOffset { get; set; }
    /// <summary>One for each layer.</summary>
    public List<Units> offsets { get; set; } = [];

    public const float RowsCloser = .06f;
    [JsonIgnore]
    public Vector2 Pitch => new(tileSize.x, tileSize.y - RowsCloser);
}

public sealed class DropData { public List<DropTiles> drops { get; set; } = []; }

/// <summary>The queue of a dispenser.</summary>
public sealed class DropTiles
{
    /// <summary>The next face to come.</summary>
    public int index { get; set; }
    public List<TileType> types { get; set; } = [];
}

/// <summary>Its cells in drawing order: later ones lie above.</summary>
public sealed class LevelLayer { public List<TileValue> values { get; set; } = []; }

public sealed class TileValue
{
    public TileType type { get; set; }
    public EditorTileType baseType { get; set; }
    public SpecialTile special { get; set; }
    public Cell position { get; set; }
    public int bombCount { get; set; }
}

/// <summary>A board in play.</summary>
public sealed class LevelDataSaved
{
    public DropData drop { get; set; } = new();
    public List<LevelLayerSaved> layers { get; set; } = [];
}

public sealed class LevelLayerSaved { public List<TileValueSaved> values { get; set; } = []; }

public sealed class TileValueSaved
{
    public TileType type { get; set; }
    public EditorTileType baseType { get; set; }
    public SpecialTile special { get; set; }
    public Cell position { get; set; }
    public int leafIndex { get; set; }
    public int bombCount { get; set; }
    /// <summary>"1" is the lowest.</summary>
    public string layer { get; set; } = "";
    public bool isTaken { get; set; }
    public bool isCollected { get; set; }
}

public sealed class TileHolderData { public List<TileValueSaved> values { get; set; } = []; }

[JsonSerializable(typeof(SaveData))]
[JsonSerializable(typeof(LevelData))]
[JsonSerializable(typeof(DropData))]
[JsonSourceGenerationOptions(RespectNullableAnnotations = true)]
public sealed partial class TileMatchJson : JsonSerializerContext
{
    public static string Write<T>(T data) => JsonSerializer.Serialize(data, typeof(T), Default);
    public static T Read<T>(string text) where T : new() => (T?)JsonSerializer.Deserialize(text, typeof(T), Default) ?? new();
}
