namespace Tessarine.Games.Arcade.Snake;

/// <summary>What has happened on the track since the last step, for eyes and ears.</summary>
public enum SnakeEvent { Bite, Burst, Food, Finish, Dead }
public readonly record struct SnakeNews(SnakeEvent What, Vector2 At, int Number = 0);

/// <summary>
/// The rules of one run as plain data: snake, blocks, posts and food on five lanes, in world units with y up. The head begins
/// at 0. Nothing here knows how it looks.
/// </summary>
public sealed class SnakeTrack
{
    public const int Lanes = 5;
    public const float ViewHeight = 10, Lane = ViewHeight * .5625f / Lanes, HalfWidth = Lane * Lanes / 2;
    /// <summary>The finish line lies so far behind the level's distance.</summary>
    public const float Run = 18;

    readonly List<SnakeNews> news = [];

    public SnakeTrack(Random random, int level, int maxDist, int score, int beads)
    {
        (Random, MaxDist, Score, Kind) = (random, maxDist, score, SnakeKind.Of(level));
        SM = new(this, beads);
        BM = new(this, level);
        Food = new(this);
        Food.Clear();
    }

    public SnakeKind Kind { get; }
    public Random Random { get; }
    public SnakeMovement SM { get; }
    public SnakeBlocksManager BM { get; }
    public SnakeFoodManager Food { get; }
    public int MaxDist { get; }
    public float Finish => MaxDist + Run;
    /// <summary>Points of blocks destroyed, carried over completed levels.</summary>
    public int Score { get; internal set; }
    public bool IsFinished { get; internal set; }
    public bool IsOver => SM.BodyParts.Count == 0;
    public float Progress => Math.Clamp(SM.Height / Finish, 0, 1);
    public IReadOnlyList<SnakeNews> News => news;

    public static float LaneAt(int k) => k * Lane;

    /// <summary>A sixtieth of a second; <paramref name="finger"/> is how far the finger has gone sideways in it.</summary>
    public void Step(float seconds, float finger)
    {
        news.Clear();
        if (IsOver) return;
        SM.Steer(finger);
        SM.Step(seconds);
        if (IsOver || IsFinished) return;
        BM.Step(seconds);
        Food.Step(seconds);
    }

    internal void Tell(SnakeEvent what, Vector2 at, int number = 0) => news.Add(new(what, at, number));
}
