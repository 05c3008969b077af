namespace Tessarine.Games.Numbers;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class NumbersGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        TapGroups.GameControllerTapGroups.Record,
        SumOfTen.GameControllerSumOfTen.Record,
        MergeThree.GameControllerMergeThree.Record,
        FallingBricks.GameControllerFallingBricks.Record,
    ];
}
