namespace Tessarine.Games.Arcade.Snake;

/// <summary>A numbered block: so many beads it costs.</summary>
public sealed class SnakeAutoDestroy(Vector2 at, int life)
{
    public const float Half = .525f, Corner = .25f;

    public Vector2 At { get; } = at;
    public int life { get; internal set; } = life;
    public int Full { get; private set; } = life;

    internal void Cheapen(int to) => Full = life = to;

    /// <summary>Room between the block and a head there; below 0 they overlap.</summary>
    public float Gap(Vector2 head)
    {
        var q = Vector2.Abs(head - At) - new Vector2(Half - Corner);
        return Vector2.Max(q, default).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0) - Corner - SnakeMovement.Radius;
    }
}

/// <summary>A bar between two lanes.</summary>
public readonly record struct Post(float X, float Low, float High) { public const float HalfWidth = .075f; }

/// <summary>Puts full rows and single blocks in the snake's way. It works far ahead of the snake.</summary>
public sealed class SnakeBlocksManager
{
    const float blockHeight = 1.05f;
    /// <summary>Above the head a row comes into sight; what appears lies a little further off.</summary>
    internal const float Sight = 5.6f, Hidden = 6.2f;
    /// <summary>The cheapest block of a full row costs at most so much of the beads: no wall is the end by itself.</summary>
    const float Dearest = .9f;
    const int minSpawnDist = 12;
    /// <summary>One bar in so many stays.</summary>
    const int BarChance = 6;
    /// <summary>Bars hang from both sides of a block, so far below its middle.</summary>
    const float BarFrom = .3f, BarTo = 1.35f;
    /// <summary>Nothing stands so near the finish line.</summary>
    const float FreeEnd = 2;

    readonly SnakeTrack track;
    readonly float longest;
    readonly int apart;
    /// <summary>Heights of the full rows that have not been seen yet.</summary>
    readonly Queue<float> rows = [];
    float thisTime, randomTime, previousSnakePos, recount;

    internal SnakeBlocksManager(SnakeTrack track, int level)
    {
        this.track = track;
        (apart, longest) = ApplyLevel(level, track.Kind.maxSpawnTime);
        nextSpawnY = track.SM.Height + 5;
        SpawnBarrier();
        randomTime = Wait();
    }

    public List<SnakeAutoDestroy> Blocks { get; } = [];
    public List<Post> Posts { get; } = [];
    public float nextSpawnY { get; private set; }

    /// <summary>Higher levels have more full rows and shorter waits between single blocks.</summary>
    public static (int minSpawnDist, float maxSpawnTime) ApplyLevel(int level, float maxSpawnTime = 1.2f) =>
        (Math.Clamp(minSpawnDist - level, 9, 20), Math.Clamp(maxSpawnTime - .03f * level, .85f, 1.1f));

    float Wait() => track.Kind.minSpawnTime + (longest - track.Kind.minSpawnTime) * track.Random.NextSingle();

    /// <summary>Just before a full row is seen.</summary>
    void Spare(float head)
    {
        while (rows.TryPeek(out float y) && y <= head + Sight)
        {
            rows.Dequeue();
            var cheapest = Blocks.Where(b => b.At.Y == y).MinBy(b => b.life);
            int most = Math.Max(1, (int)(Dearest * track.SM.BodyParts.Count));
            if (cheapest?.life > most) cheapest.Cheapen(most);
        }
    }

    internal void Step(float seconds)
    {
        float head = track.SM.Height;
        Blocks.RemoveAll(b => b.life <= 0 || b.At.Y < head - 10);
        Posts.RemoveAll(p => p.High < head - 10);
        Spare(head);
        if (recount > 0 && (recount -= seconds) <= 0) previousSnakePos = head;
        if (head >= track.MaxDist - 15) return;
        if (thisTime < randomTime) thisTime += seconds;
        else
        {
            SpawnBlock();
            (thisTime, randomTime) = (0, Wait());
        }
        if (head - previousSnakePos > apart) SpawnBarrier();
    }

    /// <summary>For a snake that goes on after its end: a moment later, full rows are counted from where it is then.</summary>
    public void SetPreviousSnakePosAfterGameover() => recount = .5f;

    /// <summary>Nothing appears in sight, and nothing stands beyond the finish line.</summary>
    bool HasPlace()
    {
        nextSpawnY = MathF.Max(nextSpawnY, track.SM.Height + Hidden);
        return nextSpawnY < track.Finish - FreeEnd;
    }

    public void SpawnBarrier()
    {
        previousSnakePos = track.SM.Height;
        if (!HasPlace()) return;
        for (int k = -2; k <= 2; k++) Put(k, track.Random.Next(1, track.Score / 2 + 5));
        rows.Enqueue(nextSpawnY);
        nextSpawnY += blockHeight + track.Kind.distanceSnakeBarrier;
    }

    public void SpawnBlock()
    {
        int k = track.Random.Next(-2, 3);
        if (!HasPlace()) return;
        Put(k, track.Random.Next(5, 50));
        nextSpawnY += blockHeight + track.Kind.distanceSnakeBarrier;
    }

    void Put(int lane, int life)
    {
        var at = new Vector2(SnakeTrack.LaneAt(lane), nextSpawnY);
        Blocks.Add(new(at, life));
        foreach (int side in new[] { -1, 1 })
        {
            var post = new Post(at.X + side * SnakeTrack.Lane / 2, at.Y - BarTo, at.Y - BarFrom);
            if (track.Random.Next(BarChance) == 1 && lane * side < 2 && !Posts.Contains(post)) Posts.Add(post);
        }
        track.Food?.Clear();
    }

    /// <summary>Another block stands right beside it, so that no head passes there.</summary>
    internal bool IsBeside(SnakeAutoDestroy block, float side)
    {
        float x = block.At.X + MathF.CopySign(SnakeTrack.Lane, side);
        if (MathF.Abs(x) > SnakeTrack.HalfWidth) return true;
        foreach (var b in Blocks) if (b.life > 0 && MathF.Abs(b.At.X - x) < .1f && MathF.Abs(b.At.Y - block.At.Y) < blockHeight) return true;
        return false;
    }
}
