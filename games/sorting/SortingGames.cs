namespace Tessarine.Games.Sorting;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class SortingGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Screws.ScrewGame.Record,
        Bottles.BottleScene.Record,
        WoodScrews.WoodScene.Record,
        Rings.RingScene.Record,
    ];
}
