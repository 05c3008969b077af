using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>
/// A level as its file has it. Cells are "column,row", parted by "|"; a third field closes the cell. A piece is its cells as
/// they lie in the solution, then the cell of the tray at which it waits, all parted by "-"; a last "r" marks one too many.
/// </summary>
public sealed record GameLevel(string positions, string pieces)
{
    static readonly Lazy<GameLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("blocks/hexagon/levels/hexagon.json"), HexaPuzzleJson.Default.GameLevelArray)!);
    public static IReadOnlyList<GameLevel> All => all.Value;
    /// <summary>A missing level is the first.</summary>
    public static GameLevel Get(int number) => All[number >= 1 && number <= All.Count ? number - 1 : 0];

    static string[] Parts(string text, char separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    [JsonIgnore] public IEnumerable<HexCell> Open => Parts(positions, '|').Where(p => Parts(p, ',').Length == 2).Select(p => HexCell.Read(p)!.Value);
    [JsonIgnore] public IEnumerable<HexCell> Stones => Parts(positions, '|').Where(p => Parts(p, ',').Length > 2).Select(p => HexCell.Read(p)!.Value);

    [JsonIgnore] public IEnumerable<Piece> Pieces => Parts(pieces, '|').Select((text, id) =>
    {
        var parts = Parts(text, '-');
        bool spare = parts[^1] == "r";
        HexCell[] cells = [.. (spare ? parts[..^1] : parts).Select(p => HexCell.Read(p)!.Value)];
        return new Piece(id, cells[..^1], cells[^1], spare);
    });

    public static GameLevel Of(IEnumerable<HexCell> open, IEnumerable<HexCell> stones, IEnumerable<Piece> pieces) => new(
        string.Join('|', open.Select(c => $"{c}").Concat(stones.Select(c => $"{c},s"))),
        string.Join('|', pieces.Select(p => $"{string.Join('-', p.defaultPositions)}-{p.bottomPosition}{(p.isRedundant ? "-r" : "")}")));
}

/// <summary>The placement with which a level was filled.</summary>
public sealed record LevelPrefs
{
    public List<PiecePrefs> piecesPrefs { get => field ?? []; init; } = [];

    public static LevelPrefs Read(string text)
    {
        try { return JsonSerializer.Deserialize(text, HexaPuzzleJson.Default.LevelPrefs) ?? new(); }
        catch (JsonException) { return new(); }
    }
    public override string ToString() => JsonSerializer.Serialize(this, HexaPuzzleJson.Default.LevelPrefs);
}

/// <param name="boardPosition">The piece's first cell, as "column,row".</param>
public sealed record PiecePrefs(int id, string boardPosition);

[JsonSourceGenerationOptions(RespectNullableAnnotations = true)]
[JsonSerializable(typeof(GameLevel[]))]
[JsonSerializable(typeof(LevelPrefs))]
public sealed partial class HexaPuzzleJson : JsonSerializerContext;
