namespace Tessarine.Games.Duels.Pool;

public enum BallType { CueBall, RedBall, BlueBall, BlackBall }
public enum BilliardTurn { RedTurn, BlueTurn }

/// <summary>The plain rules of a match: what a shot brings, whose turn comes next, who has won and who sank the black ball.</summary>
public sealed class PoolMatch
{
    public const int PerSide = 7;
    /// <summary>Units a second for each unit of power.</summary>
    const float CueForce = 3.16f;
    /// <summary>A potted cue ball comes back after so many seconds.</summary>
    const float Return = .5f;
    /// <summary>Between the balls of the rack: a tight triangle hardly scatters.</summary>
    const float Apart = .16f;

    float cueOut;

    public PoolBalls Table { get; } = new();
    public IReadOnlyList<BallType> Types { get; }
    public RollingBall Cue => Table.Balls[0];
    public int RedPoints { get; private set; }
    public int BluePoints { get; private set; }
    public BilliardTurn billiardTurn { get; private set; }
    /// <summary>The side on turn has sunk a ball of its own in this shot.</summary>
    public bool ballPocketed { get; private set; }
    public bool IsRolling { get; private set; }
    public BilliardTurn? Winner { get; private set; }

    public PoolMatch()
    {
        List<BallType> types = [BallType.CueBall];
        Table.Balls.Add(new() { Position = PoolTable.CueSpot });
        const float step = 2 * PoolTable.Radius + Apart;
        // the black ball in the middle, both colours at the lower corners
        const string rack = "r" + "br" + "rkb" + "brbr" + "rbrbb";
        for (int row = 0, i = 0; row < 5; row++)
            for (int k = 0; k <= row; k++, i++)
            {
                Table.Balls.Add(new() { Position = PoolTable.RackSpot + new Vector2((k - row / 2f) * step, row * step * .866f) });
                types.Add(rack[i] switch { 'r' => BallType.RedBall, 'b' => BallType.BlueBall, _ => BallType.BlackBall });
            }
        Types = types;
    }

    /// <summary>The balls that the side on turn has to sink: its own, and the black one when they are all in.</summary>
    public IEnumerable<int> Wanted()
    {
        bool red = billiardTurn == BilliardTurn.RedTurn;
        var type = (red ? RedPoints : BluePoints) >= PerSide ? BallType.BlackBall : red ? BallType.RedBall : BallType.BlueBall;
        return Enumerable.Range(1, Types.Count - 1).Where(i => Types[i] == type && Table.Balls[i].IsIn);
    }

    public void StrikeBall(Vector2 direction, float power)
    {
        if (IsRolling || Winner != null) return;
        Table.Strike(0, direction * power * CueForce);
        IsRolling = true;
    }

    /// <summary>Plays the shot on a table of its own. A shot that sinks the side's last balls first may sink the black one too.</summary>
    public bool WouldSinkBlackTooEarly(Vector2 direction, float power)
    {
        const float step = 1 / 60f, longest = 6;
        var (own, left) = billiardTurn == BilliardTurn.RedTurn ? (BallType.RedBall, PerSide - RedPoints) : (BallType.BlueBall, PerSide - BluePoints);
        if (left <= 0) return false;
        var table = new PoolBalls();
        foreach (var b in Table.Balls) table.Balls.Add(new() { Position = b.Position, IsIn = b.IsIn });
        table.Strike(0, direction * power * CueForce);
        for (float t = 0; t < longest && !table.AreAllBallsStopped(); t += step)
        {
            table.Step(step);
            foreach (var hit in table.Hits.Where(h => h.Kind == HitKind.Pocket))
            {
                if (Types[hit.Ball] == own) left--;
                if (Types[hit.Ball] == BallType.BlackBall) return left > 0;
            }
        }
        return false;
    }

    /// <summary>True in the step in which the shot has ended and the turn is decided.</summary>
    public bool Step(float seconds)
    {
        if (!IsRolling) return false;
        Table.Step(seconds);
        foreach (var hit in Table.Hits) if (hit.Kind == HitKind.Pocket) Pocketed(Types[hit.Ball]);
        if (!Cue.IsIn && (cueOut += seconds) >= Return) ResetCueBall();
        if (!Cue.IsIn || !Table.AreAllBallsStopped()) return false;
        foreach (var b in Table.Balls) b.Velocity = b.Rolling = default;
        IsRolling = false;
        if (Winner == null) ChangePlayerTurn();
        return true;
    }

    /// <summary>The potted cue ball lies on its spot again, at rest.</summary>
    public void ResetCueBall()
    {
        cueOut = 0;
        Cue.Position = PoolTable.FreePlace(PoolTable.CueSpot, Table.Balls.Where(b => b.IsIn).Select(b => b.Position));
        Cue.Velocity = Cue.Rolling = default;
        Cue.IsIn = true;
    }

    void Pocketed(BallType ball)
    {
        bool red = billiardTurn == BilliardTurn.RedTurn;
        switch (ball)
        {
            case BallType.RedBall: RedPoints++; ballPocketed |= red; break;
            case BallType.BlueBall: BluePoints++; ballPocketed |= !red; break;
            // too early, it is lost
            case BallType.BlackBall: Winner ??= red == (red ? RedPoints : BluePoints) >= PerSide ? BilliardTurn.RedTurn : BilliardTurn.BlueTurn; break;
        }
    }

    void ChangePlayerTurn()
    {
        if (!ballPocketed) billiardTurn = billiardTurn == BilliardTurn.RedTurn ? BilliardTurn.BlueTurn : BilliardTurn.RedTurn;
        ballPocketed = false;
    }
}
