namespace Tessarine.Games.Arcade.Snake;

/// <summary>What sets a level apart from its neighbours; three kinds take turns.</summary>
/// <param name="appearanceFrequency">In a hundred: 100 fills each row of food.</param>
/// <param name="distanceSnakeBarrier">Free way behind a row of blocks.</param>
public sealed record SnakeKind(string Name, int appearanceFrequency, float timeBetweenFoodSpawn, float distanceSnakeBarrier = 1.2f, float minSpawnTime = .5f, float maxSpawnTime = 1.2f)
{
    static readonly SnakeKind[] all =
    [
        new("Feast!", 100, 2.2f),
        new("Crowd!", 98, 2.2f, distanceSnakeBarrier: .8f, minSpawnTime: .2f, maxSpawnTime: 1),
        new("Hunger!", 97, 4.5f),
    ];

    /// <summary>Levels count from 1.</summary>
    public static SnakeKind Of(int level) => all[(level - 1) % all.Length];
}
