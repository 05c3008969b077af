namespace Tessarine.Games.Arcade.PingPong;

/// <summary>A bat that follows a finger: the speed of the swing is the speed of the ball, its way the ball's way.</summary>
public sealed class PingPongPlayer(Player player)
{
    public const float Radius = 1.1f;
    const float moveSpeed = 20, StartTime = .1f, StartHaste = 5;
    /// <summary>A shot never goes past the far corners.</summary>
    static readonly Vector2 point1 = new(2.5f, PingPongTable.HalfLength), point2 = new(-2.5f, PingPongTable.HalfLength);
    static readonly Vector2 center = new(0, .9f);
    const float Forward = .5f;
    /// <summary>
    /// Who stirs without looking makes his bat dizzy: his finger never rests, while one that looks rests between its swings, however
    /// hard they are. What counts is the share of the last two seconds in which it was on its way, at this speed in world units a
    /// second or more: up to the first the bat plays as it is swung, from the second on it only pushes the ball to the middle.
    /// </summary>
    const float Fresh = .78f, Dizzy = .84f, Remembers = 2, Brisk = 7;

    /// <summary>How much the finger was on its way in each of those steps, from 0 to 1.</summary>
    readonly Queue<float> shares = [];
    /// <summary>Its ways in the two steps before: a slow picture brings those of three steps at once.</summary>
    (float Last, float Earlier) ways;
    Vector2? lastFinger;
    float sinceDown;

    /// <summary>1 for the side that plays upwards.</summary>
    int Up => player == Player.Player1 ? 1 : -1;
    public static Vector2 Rest(Player player) => new(0, player == Player.Player1 ? -4.2f : 4.2f);

    public Player player { get; } = player;
    public Vector2 At { get; private set; } = Rest(player);
    public Vector2 lastPos { get; private set; } = Rest(player);
    public bool isMoving { get; private set; }
    /// <summary>The finger has only just come down: the bat is on its way to it, that is no swing.</summary>
    public bool isStart => isMoving && sinceDown < StartTime;
    public Vector2 ballDirection { get; private set; } = Vector2.Normalize(center - Rest(player));
    public float multiplier { get; private set; } = 1;
    /// <summary>0 for a bat that plays as it is swung, 1 for one that only pushes.</summary>
    public float Dizziness { get; private set; }
    public Shot Shot => new(Vector2.Normalize(Vector2.Lerp(ballDirection, Vector2.Normalize(center - At), Dizziness)), 1 + (multiplier - 1) * (1 - Dizziness));

    internal void Step(float seconds, Vector2? finger)
    {
        lastPos = At;
        float way = finger is { } now && lastFinger is { } before ? Vector2.Distance(before, now) : 0;
        shares.Enqueue(MathF.Min(1, (way + ways.Last + ways.Earlier) / (3 * seconds * Brisk)));
        if (shares.Count * seconds > Remembers + seconds / 2) shares.Dequeue();
        (lastFinger, ways) = (finger, (way, ways.Last));
        Dizziness = Math.Clamp((shares.Sum() * seconds / Remembers - Fresh) / (Dizzy - Fresh), 0, 1);
        if (finger is not { } place) { (isMoving, multiplier) = (false, 1); return; }
        if (!isMoving) (isMoving, sinceDown) = (true, 0);
        var target = PingPongTable.Reach(player, place);
        multiplier = Math.Clamp(2.5f * Vector2.Distance(lastPos, target), 1, 2);
        At = Vector2.Lerp(At, target, Math.Clamp(moveSpeed * (isStart ? StartHaste : 1) * seconds, 0, 1));
        ballDirection = isStart ? Vector2.Normalize(center - At) : Aim();
        sinceDown += seconds;
    }

    /// <summary>Along the swing, but always forwards and never past the markers; a bat at rest plays straight on.</summary>
    Vector2 Aim()
    {
        var swing = At - lastPos;
        swing = swing.Length() > .00001f ? Vector2.Normalize(swing) : default;
        var way = new Vector2(swing.X, Math.Clamp(MathF.Abs(swing.Y), Forward, 1));
        // seen from the upper end everything is mirrored at the net
        var from = new Vector2(At.X, At.Y * Up);
        Vector2 right = point1 - from, left = point2 - from;
        float angle = Angle(way);
        way = Vector2.Normalize(angle < Angle(right) ? right : angle > Angle(left) ? left : way);
        return way with { Y = way.Y * Up };

        static float Angle(Vector2 v) => MathF.Atan2(v.Y, v.X);
    }
}
