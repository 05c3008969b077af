namespace Tessarine.Games.Duels.Pool;

/// <summary>A ball in motion: it slides until it rolls as fast as it moves.</summary>
public sealed class RollingBall
{
    public Vector2 Position, Velocity;
    /// <summary>The speed at which its lower side rolls on the cloth.</summary>
    public Vector2 Rolling;
    /// <summary>How it has been turned, for what is painted on it.</summary>
    public Quaternion Turn = Quaternion.Identity;
    /// <summary>It lies on the table and takes part.</summary>
    public bool IsIn = true;
    public bool IsMoving => IsIn && (Velocity != default || Rolling != default);
}

/// <summary>What touched what, and how hard.</summary>
public readonly record struct Hit(HitKind Kind, int Ball, int Other, float Speed);
public enum HitKind { Ball, Cushion, Pocket }

/// <summary>
/// The cloth, the cushions and the balls, moved by plain rules: every meeting is found at its exact moment within a step.
/// </summary>
public sealed class PoolBalls
{
    /// <summary>Units a second that the cloth takes each second.</summary>
    const float Cloth = 1;
    /// <summary>Units a second by which turning speeds a ball up each second, while it doesn't roll.</summary>
    const float Grip = 3;
    /// <summary>Of a ball's final speed two parts come from its turning, five from its way.</summary>
    const float TurningGrip = Grip * 5 / 2;
    const float Cushion = .75f, Bounce = .96f;
    const float Stopped = .03f;
    /// <summary>The speed with which a hanging ball starts on its way in; the cloth leaves enough of it.</summary>
    const float Tip = .6f;
    const int MostMeetings = 200;

    readonly List<Hit> hits = [];
    public List<RollingBall> Balls { get; } = [];
    public IReadOnlyList<Hit> Hits => hits;

    public bool AreAllBallsStopped() => Balls.All(b => !b.IsIn || b.Velocity.Length() <= Stopped && b.Rolling.Length() <= Stopped);

    public void Strike(int ball, Vector2 velocity) => Balls[ball].Velocity = Balls[ball].Rolling = velocity;

    /// <summary>The hits of the step stand in <see cref="Hits"/>.</summary>
    public void Step(float seconds)
    {
        hits.Clear();
        Travel(seconds);
        foreach (var b in Balls) if (b.IsMoving) { Slow(b, seconds); Spin(b, seconds); }
        if (AreAllBallsStopped()) TipIn();
    }

    /// <summary>What has come to rest over the edge of a hole rolls in after all, if its way is free. Only the cue ball, the first one, holds on.</summary>
    void TipIn()
    {
        for (int i = 1; i < Balls.Count; i++)
            foreach (var pocket in PoolTable.Pockets)
            {
                var way = pocket - Balls[i].Position;
                if (!Balls[i].IsIn || way.Length() > PoolTable.PocketLip) continue;
                Strike(i, Vector2.Normalize(way) * Tip);
                if (Next(1) is not { Kind: HitKind.Pocket } next || next.Ball != i) Strike(i, default);
            }
    }

    void Travel(float left)
    {
        for (int n = 0; left > 0 && n < MostMeetings; n++)
        {
            var (at, kind, ball, other, normal) = Next(left);
            foreach (var b in Balls) if (b.IsIn) b.Position += b.Velocity * at;
            left -= at;
            switch (kind)
            {
                case null: return;
                case HitKind.Ball: Meet(ball, other); break;
                case HitKind.Cushion: Rebound(ball, normal); break;
                case HitKind.Pocket: Balls[ball].IsIn = false; hits.Add(new(HitKind.Pocket, ball, other, Balls[ball].Velocity.Length())); break;
            }
        }
    }

    (float At, HitKind? Kind, int Ball, int Other, Vector2 Normal) Next(float within)
    {
        (float At, HitKind? Kind, int Ball, int Other, Vector2 Normal) first = (within, null, 0, 0, default);
        for (int i = 0; i < Balls.Count; i++)
        {
            var a = Balls[i];
            if (!a.IsIn) continue;
            for (int j = i + 1; j < Balls.Count; j++)
            {
                var b = Balls[j];
                if (b.IsIn && Touching(a.Position - b.Position, a.Velocity - b.Velocity, 2 * PoolTable.Radius) is { } t && t < first.At) first = (t, HitKind.Ball, i, j, default);
            }
            if (a.Velocity == default) continue;
            for (int p = 0; p < PoolTable.Pockets.Length; p++)
                if (Touching(a.Position - PoolTable.Pockets[p], a.Velocity, PoolTable.PocketReach) is { } t && t < first.At) first = (t, HitKind.Pocket, i, p, default);
            foreach (var (from, to) in PoolTable.Edges)
                if (Edge(a, from, to) is { } e && e.At < first.At) first = (e.At, HitKind.Cushion, i, 0, e.Normal);
        }
        return first;
    }

    /// <summary>When the distance has shrunk to so much; nothing for what moves apart.</summary>
    static float? Touching(Vector2 apart, Vector2 speed, float distance)
    {
        float b = Vector2.Dot(apart, speed);
        if (b >= 0) return null;
        float a = speed.LengthSquared(), c = apart.LengthSquared() - distance * distance;
        if (c <= 0) return 0;
        float d = b * b - a * c;
        return d < 0 ? null : (-b - MathF.Sqrt(d)) / a;
    }

    /// <summary>A ball against a straight edge or one of its ends.</summary>
    static (float At, Vector2 Normal)? Edge(RollingBall ball, Vector2 from, Vector2 to)
    {
        Vector2 way = Vector2.Normalize(to - from), normal = new(-way.Y, way.X), off = ball.Position - from;
        float away = Vector2.Dot(off, normal);
        if (away < 0) (away, normal) = (-away, -normal);
        float speed = -Vector2.Dot(ball.Velocity, normal);
        (float, Vector2)? found = null;
        if (speed > 0)
        {
            float t = MathF.Max(0, (away - PoolTable.Radius) / speed), along = Vector2.Dot(off + ball.Velocity * t, way);
            if (along >= 0 && along <= Vector2.Distance(from, to)) found = (t, normal);
        }
        foreach (var end in new[] { from, to })
            if (Touching(ball.Position - end, ball.Velocity, PoolTable.Radius) is { } t && (found == null || t < found.Value.Item1))
                found = (t, Vector2.Normalize(ball.Position + ball.Velocity * t - end));
        return found;
    }

    void Meet(int i, int j)
    {
        RollingBall a = Balls[i], b = Balls[j];
        var normal = Vector2.Normalize(b.Position - a.Position);
        float speed = Vector2.Dot(a.Velocity - b.Velocity, normal), push = speed * (1 + Bounce) / 2;
        // each keeps its turning; the cloth takes it along again
        a.Velocity -= push * normal;
        b.Velocity += push * normal;
        hits.Add(new(HitKind.Ball, i, j, speed));
    }

    void Rebound(int i, Vector2 normal)
    {
        var b = Balls[i];
        float speed = -Vector2.Dot(b.Velocity, normal);
        b.Velocity += (1 + Cushion) * speed * normal;
        b.Rolling = b.Velocity;
        hits.Add(new(HitKind.Cushion, i, 0, speed));
    }

    static void Slow(RollingBall b, float seconds)
    {
        var slip = b.Rolling - b.Velocity;
        float length = slip.Length(), most = (Grip + TurningGrip) * seconds;
        if (length > most)
        {
            b.Velocity += slip / length * Grip * seconds;
            b.Rolling -= slip / length * TurningGrip * seconds;
            return;
        }
        b.Velocity += slip * (Grip / (Grip + TurningGrip));
        float speed = b.Velocity.Length(), slower = speed - Cloth * seconds;
        b.Velocity = slower <= Stopped / 2 ? default : b.Velocity * (slower / speed);
        b.Rolling = b.Velocity;
    }

    static void Spin(RollingBall b, float seconds)
    {
        float way = b.Rolling.Length() * seconds;
        if (way <= 0) return;
        // the axis lies on the cloth, square to the way; z looks up at the player
        var axis = Vector3.Normalize(new(-b.Rolling.Y, b.Rolling.X, 0));
        b.Turn = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(axis, way / PoolTable.Radius) * b.Turn);
    }
}
