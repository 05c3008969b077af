namespace Tessarine.Games.Arcade.PingPong;

/// <summary>What a bat gives to the ball: a direction of length 1, and 1 to 2 times the ordinary speed.</summary>
/// <param name="Gift">It pops up and begs for a hard answer.</param>
public readonly record struct Shot(Vector2 Direction, float Multiplier, bool Gift = false);

/// <summary>Flies straight on, and must bounce once before it can be returned.</summary>
public sealed class PingPongBall
{
    public const float Radius = .23f;
    /// <summary>World units a second. Below 9 the hard bot never misses.</summary>
    const float speed = 12;
    /// <summary>Each hit of a rally is so much faster than the last.</summary>
    const float Faster = 1.1f, Fastest = 2.2f;
    /// <summary>So far behind the net a shot lands, times its multiplier; at once where it is more than xRange beside the middle, and never more than Widest.</summary>
    const float Depth = 1.6f, xRange = 2.5f, Widest = 2.75f;

    Vector2? firstPos;
    bool tipDone;

    public Vector2 At { get; private set; }
    public Vector2 Last { get; private set; }
    /// <summary>In this rally, its serve among them.</summary>
    public int Hits { get; private set; }
    public bool IsShown { get; private set; }
    public bool isMoving { get; private set; }
    /// <summary>A bat may hit it now.</summary>
    public bool isColliding { get; private set; }
    public Player playerHit { get; private set; }
    /// <summary>It has bounced beyond the net: unless it is returned it is a point.</summary>
    public bool IsGood { get; private set; }
    public Vector2 direction { get; private set; }
    public float multiplierFromPlayer { get; private set; } = 1;
    public bool IsGift { get; private set; }
    public float Speed => speed * multiplierFromPlayer * MathF.Min(Fastest, MathF.Pow(Faster, Hits - 1));
    /// <summary>Where the last shot began, and where it lands or has landed.</summary>
    public Vector2 From { get; private set; }
    public Vector2 Landing { get; private set; }

    public void Hide() => (IsShown, isMoving) = (false, false);

    public void ResetBall(Vector2 at)
    {
        At = Last = at;
        IsShown = isColliding = true;
        (isMoving, IsGift, Hits) = (false, false, 0);
        (firstPos, tipDone) = (null, false);
    }

    public void Hit(Player by, Shot shot)
    {
        (firstPos, tipDone, isMoving, isColliding) = (null, false, true, false);
        (playerHit, direction, multiplierFromPlayer, IsGift, From) = (by, shot.Direction, shot.Multiplier, shot.Gift, At);
        Hits++;
        IsGood = false;
        // across the net, then on by its depth
        float toNet = MathF.Abs(direction.Y) > .01f ? MathF.Max(0, -At.Y / direction.Y) : 0;
        Landing = At + direction * (toNet + Depth * multiplierFromPlayer);
        if (toNet == 0 || MathF.Abs(Landing.X) <= Widest) return;
        // hit with the edge of a bat it would pass beside the table: it still reaches its side
        Landing = Landing with { X = Math.Clamp(Landing.X, -Widest, Widest) };
        direction = Vector2.Normalize(Landing - At);
    }

    /// <summary>True in the step in which it bounces.</summary>
    public bool Step(float seconds)
    {
        Last = At;
        if (!isMoving) return false;
        At += direction * Speed * seconds;
        return !tipDone && (PingPongTable.Holds(Last) && !PingPongTable.Holds(At) || Lands()) && Tip();
    }

    bool Lands()
    {
        if (playerHit == Player.Player1 ? At.Y <= 0 : At.Y >= 0) return false;
        firstPos ??= At;
        return PingPongTable.Holds(At) && (Vector2.Distance(firstPos.Value, At) >= Depth * multiplierFromPlayer || MathF.Abs(At.X) > xRange);
    }

    bool Tip()
    {
        Landing = At;
        IsGood = playerHit == Player.Player1 ? At.Y > 0 : At.Y < 0;
        return tipDone = isColliding = true;
    }
}
