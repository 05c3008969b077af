namespace Tessarine.Games.Arcade;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class ArcadeGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Snake.SnakeScene.Record,
        Knives.KnifeScene.Record,
        PingPong.PingPongScene.Record,
        Balloon.BalloonScene.Record,
        Spear.SpearScene.Record,
    ];
}
