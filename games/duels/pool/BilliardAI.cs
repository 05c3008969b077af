namespace Tessarine.Games.Duels.Pool;

/// <summary>The bot hits straight at the ball that lies nearest to a pocket.</summary>
public sealed class BilliardAI(Random random)
{
    const float LeastPower = 2, MostPower = 3;
    /// <summary>So often it thinks again before a shot that would throw the match away.</summary>
    const int Tries = 5;
    /// <summary>Each time it may aim a little more aside.</summary>
    const float Aside = .06f;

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
        Vector2 straight = Vector2.Normalize(target - match.Cue.Position), direction = straight;
        float power = 0;
        for (int t = 0; t < Tries; t++)
        {
            power = LeastPower + (MostPower - LeastPower) * random.NextSingle();
            direction = Vector2.Transform(straight, Matrix3x2.CreateRotation(t * Aside * (random.NextSingle() - .5f)));
            if (match.BluePoints >= PoolMatch.PerSide || !match.WouldSinkBlack(direction, power)) break;
        }
        return (direction, power);
    }
}
