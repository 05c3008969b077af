namespace Tessarine.Games.Rescue;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class RescueGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        ToiletPath.PathScene.Record,
        StretchyHand.HandScene.Record,
        Rope.RopeScene.Record,
        Pins.PinScene.Record,
        Bridge.BridgeScene.Record,
    ];
}
