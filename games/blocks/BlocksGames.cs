namespace Tessarine.Games.Blocks;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class BlocksGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Placing.BlockScene.Record,
        Slide.SlideScene.Record,
        MergeLine.MergeLineScene.Record,
        PairLines.PairScene.Record,
        Fruits.FruitScene.Record,
        LineFill.FillScene.Record,
        Hexagon.HexagonScene.Record,
    ];
}
