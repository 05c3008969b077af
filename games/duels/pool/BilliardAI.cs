namespace Tessarine.Games.Duels.Pool;

/// <summary>The bot hits straight at the ball that lies nearest to a pocket.</summary>
public sealed class BilliardAI(Random random)
{
    const float LeastPower = 2, MostPower = 3;
    /// <summary>So many powers it thinks of, until one does not throw the match away.</summary>
    const int Tries = 8;

    /// <summary>Its own balls; with all of them in, the black one. Of two equally near the first one found.</summary>
    public static int? FindNearestBall(PoolMatch match)
    {
        var wanted = match.BluePoints < PoolMatch.PerSide ? BallType.BlueBall : BallType.BlackBall;
        (int? Ball, float Distance) nearest = (null, float.MaxValue);
        foreach (var pocket in PoolTable.Pockets)
            for (int i = 1; i < match.Types.Count; i++)
            {
                var ball = match.Table.Balls[i];
                if (!ball.IsIn || match.Types[i] != wanted) continue;
                float distance = Vector2.Distance(ball.Position, pocket);
                if (distance < nearest.Distance) nearest = (i, distance);
            }
        return nearest.Ball;
    }

    public (Vector2 Direction, float Power) MakeMove(PoolMatch match)
    {
        var target = FindNearestBall(match) is { } i ? match.Table.Balls[i].Position : PoolTable.RackSpot;
        var direction = Vector2.Normalize(target - match.Cue.Position);
        for (int t = 1; ; t++)
        {
            float power = LeastPower + (MostPower - LeastPower) * random.NextSingle();
            if (t == Tries || match.BluePoints >= PoolMatch.PerSide || !match.WouldSinkBlack(direction, power)) return (direction, power);
        }
    }
}
