namespace Tessarine.Games.Tiles;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class TilesGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        TileScene.Record,
    ];
}
