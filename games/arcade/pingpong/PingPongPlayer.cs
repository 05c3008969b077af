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
    /// Only a push gives the ball force and aim: a bat that wipes aside faster than forwards just brushes it, and it hops softly to
    /// the middle. This share of its speed forwards makes up for its speed aside, and so many world units a second are forgiven;
    /// over the last of them the push fades.
    /// </summary>
    const float Forwards = .7f, Forgiven = 8, Fades = 3;
    /// <summary>So near to the net a bat has no room to push; so much further off it has all it needs.</summary>
    const float Cramped = 2.6f, Room = .8f;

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
    /// <summary>1 for a bat that plays as it is swung, 0 for one that only brushes the ball.</summary>
    public float Push { get; private set; } = 1;

    internal void Step(float seconds, Vector2? finger)
    {
        lastPos = At;
        if (finger is not { } place) { (isMoving, multiplier, Push) = (false, 1, 1); return; }
        if (!isMoving) (isMoving, sinceDown) = (true, 0);
        var target = PingPongTable.Reach(player, place);
        multiplier = Math.Clamp(2.5f * Vector2.Distance(lastPos, target), 1, 2);
        At = Vector2.Lerp(At, target, Math.Clamp(moveSpeed * (isStart ? StartHaste : 1) * seconds, 0, 1));
        ballDirection = isStart ? Vector2.Normalize(center - At) : Aim();
        var swing = (At - lastPos) / seconds;
        Push = isStart ? 1 : Math.Clamp((Forgiven + Forwards * swing.Y * Up - MathF.Abs(swing.X)) / Fades, 0, 1) * Math.Clamp((MathF.Abs(At.Y) - Cramped) / Room, 0, 1);
        sinceDown += seconds;
    }

    /// <param name="aims">Otherwise it has the force of the swing, but goes to the middle.</param>
    internal Shot Shot(PingPongBall ball, bool aims)
    {
        var middle = Vector2.Normalize(new Vector2(0, PingPongTable.HalfLength * Up) - ball.At);
        return new(aims ? Vector2.Normalize(Vector2.Lerp(middle, ballDirection, Push)) : middle, 1 + (multiplier - 1) * Push);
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
