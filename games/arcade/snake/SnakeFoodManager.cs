namespace Tessarine.Games.Arcade.Snake;

/// <summary>A bead on the track that brings so many new ones.</summary>
public readonly record struct SnakeFood(Vector2 At, int foodAmount) { public const float Radius = .33f; }

/// <summary>Lays rows of food across the lanes, ahead of the snake.</summary>
public sealed class SnakeFoodManager
{
    /// <summary>The first row lies above the place where the head begins.</summary>
    const float FirstRow = 2.4f;

    readonly SnakeTrack track;
    float thisTime;

    internal SnakeFoodManager(SnakeTrack track)
    {
        this.track = track;
        Lay(FirstRow);
    }

    public List<SnakeFood> Items { get; } = [];

    internal void Step(float seconds)
    {
        float head = track.SM.Height;
        Items.RemoveAll(f => f.At.Y < head - 10);
        if (head >= track.MaxDist) return;
        if (thisTime < track.Kind.timeBetweenFoodSpawn) { thisTime += seconds; return; }
        thisTime = 0;
        Lay(SnakeTrack.Lane + MathF.Truncate(head) + 10);
    }

    void Lay(float y)
    {
        for (int k = -2; k <= 2; k++)
            if (track.Kind.appearanceFrequency >= 100 || track.Random.Next(100 - track.Kind.appearanceFrequency) == 1) Items.Add(new(new(SnakeTrack.LaneAt(k), y), track.Random.Next(1, 10)));
        Clear();
    }

    /// <summary>Food that lies under a block or post is gone.</summary>
    internal void Clear() => Items.RemoveAll(f =>
        track.BM?.Blocks.Any(b => b.Gap(f.At) < 0) == true
        || track.BM?.Posts.Any(p => MathF.Abs(p.X - f.At.X) < SnakeFood.Radius && f.At.Y > p.Low - SnakeFood.Radius && f.At.Y < p.High + SnakeFood.Radius) == true);

    internal SnakeFood? Take(Vector2 head, float radius)
    {
        int i = Items.FindIndex(f => Vector2.Distance(f.At, head) < radius + SnakeFood.Radius);
        if (i < 0) return null;
        var food = Items[i];
        Items.RemoveAt(i);
        return food;
    }
}
