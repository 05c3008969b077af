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
    /// <summary>Each unit that the bat is further off the net than <see cref="Close"/> forgives it so much speed aside; right at the net it has as much as <see cref="Least"/> units off.</summary>
    const float Forgiven = 3, Close = 2.5f, Least = .45f;
    /// <summary>Below this push the ball is a gift: a bat drawn back or wiped hard aside only pops it up.</summary>
    const float Pops = -6;
    /// <summary>A serve has this share of the force: nobody wins by his serves alone.</summary>
    const float Serve = .55f;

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
    /// <summary>
    /// Only a push gives the ball force and aim. This is how much faster the bat goes forwards than aside, in world units a second:
    /// from 1 on it plays as it is swung, from 0 down it just brushes the ball, which hops softly to the middle.
    /// </summary>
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
        Push = isStart ? 1 : Forgiven * MathF.Max(Least, MathF.Abs(At.Y) - Close) + swing.Y * Up - MathF.Abs(swing.X);
        sinceDown += seconds;
    }

    internal Shot Shot(PingPongBall ball)
    {
        float push = Math.Clamp(Push, 0, 1);
        var middle = Vector2.Normalize(new Vector2(0, PingPongTable.HalfLength * Up) - ball.At);
        return new(Vector2.Normalize(Vector2.Lerp(middle, ballDirection, push)), 1 + (multiplier - 1) * push * (ball.isMoving ? 1 : Serve), Push < Pops);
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
