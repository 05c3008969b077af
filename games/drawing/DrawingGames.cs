namespace Tessarine.Games.Drawing;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class DrawingGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Glass.GlassGame.Record,
        OneStroke.OneStrokeScene.Record,
        Missing.MissingScene.Record,
        Drop.DropScene.Record,
        Smash.SmashScene.Record,
        Shield.ShieldScene.Record,
        Parking.ParkingScene.Record,
        Dots.DotsScene.Record,
    ];
}
