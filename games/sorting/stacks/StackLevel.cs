namespace Tessarine.Games.Sorting.Stacks;

/// <summary>How a level of stacks begins: posts of screws, bottles of layers. Colours run from the bottom of a post to its top.</summary>
public sealed record StackLevel(IReadOnlyList<StackPost> Posts, IReadOnlyList<StackObstacle> Obstacles)
{
    public StackLevel(params IReadOnlyList<StackPost> posts) : this(posts, []) { }
}

public readonly record struct StackPost(int Capacity, params IReadOnlyList<int> Colours);

public enum StackObstacleKind { None, Bomb, Lock }

/// <summary>An obstacle on the piece `FromTop` places below the top of its post.</summary>
/// <param name="Value">Of a bomb: the moves it lasts. Of a lock: the colour that opens it.</param>
public readonly record struct StackObstacle(StackObstacleKind Kind, int Post, int FromTop, int Value);
