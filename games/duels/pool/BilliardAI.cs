namespace Tessarine.Games.Duels.Pool;

/// <summary>The bot hits straight at the ball that lies nearest to a pocket.</summary>
public sealed class BilliardAI(Random random)
{
    const float LeastPower = 2, MostPower = 3;
    /// <summary>So many powers it thinks of for each ball.</summary>
    const int Powers = 2;

    /// <summary>Of its own balls; with all of them in, the black one. Of two equally near the first one found.</summary>
    /// <param name="leaves">Balls at which it doesn't aim.</param>
    public static int? FindNearestBall(PoolMatch match, IReadOnlyList<int> leaves) =>
        (from pocket in PoolTable.Pockets from i in match.Wanted() where !leaves.Contains(i) orderby Vector2.Distance(match.Table.Balls[i].Position, pocket) select (int?)i).FirstOrDefault();

    /// <summary>It leaves a ball whose shot would sink the black one too early, unless all are like that.</summary>
    public (Vector2 Direction, float Power) MakeMove(PoolMatch match)
    {
        List<int> leaves = [];
        while (FindNearestBall(match, leaves) is { } ball)
        {
            for (int i = 0; i < Powers; i++)
            {
                var shot = Shot(match, ball);
                if (!match.WouldSinkBlackTooEarly(shot.Direction, shot.Power)) return shot;
            }
            leaves.Add(ball);
        }
        return Shot(match, leaves.Count > 0 ? leaves[0] : null);
    }

    (Vector2 Direction, float Power) Shot(PoolMatch match, int? ball)
    {
        var target = ball is { } i ? match.Table.Balls[i].Position : PoolTable.RackSpot;
        return (Vector2.Normalize(target - match.Cue.Position), PowerToApply(random));
    }

    internal static float PowerToApply(Random random) => LeastPower + (MostPower - LeastPower) * random.NextSingle();
}
