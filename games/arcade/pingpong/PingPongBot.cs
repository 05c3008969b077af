namespace Tessarine.Games.Arcade.PingPong;

/// <summary>
/// Stays level with the ball, and steps up to it once it has bounced deep enough. What outruns it sideways is a point. Points
/// that it wins make it careless: it plays softly and straight on, and stands beside the ball now and then.
/// </summary>
public sealed class PingPongBot(Random random, Difficulty difficulty)
{
    public const float Radius = .89f, stayPoint = 4.4f;
    const float ballTipPoint = 2.2f, startYSpeed = 6;
    /// <summary>After a point it glides home, up to so far beside the middle, and wakes a little later.</summary>
    const float Glide = 1, Sleep = 2, Beside = 2;
    /// <summary>Its shots go anywhere along your edge of the table, a little past the corners too.</summary>
    const float Aim = 3.2f;
    /// <summary>Wide awake it seldom plays straight on or softly: it leaves out this share of its shots.</summary>
    const float Keen = .24f;
    /// <summary>More careless with each point that it wins; one that it loses wakes it up, unless it is very careless.</summary>
    const float Up = .4f, Down = .2f;
    /// <summary>So much force and width its shots lose at most, and so far beside the ball it stands then.</summary>
    const float Softer = .75f, Straighter = .5f, Misjudges = 3;

    /// <summary>Shares of the way that is left, a second.</summary>
    readonly record struct Pace(int LeastX, int MostX, float LeastY, float MostY);
    Pace Serving => difficulty switch { Difficulty.Easy => new(2, 3, 1, 1.5f), Difficulty.Medium => new(3, 4, 1, 2), _ => new(5, 7, 2, 4) };
    Pace Tracking => difficulty switch { Difficulty.Easy => new(2, 3, 1, 1.5f), Difficulty.Medium => new(3, 4, 1, 2), _ => new(5, 6, 1.5f, 3) };

    /// <summary>From 0 to 1.</summary>
    float careless;
    float asleep, off;
    Vector2 startPos, home;

    public Vector2 At { get; private set; } = new(0, stayPoint);
    public Vector2 lastPos { get; private set; } = new(0, stayPoint);
    public bool isActive => asleep <= 0;

    internal void ResetBot(bool won)
    {
        asleep = Sleep;
        careless = won ? MathF.Min(1, careless + Up) : MathF.Max(0, MathF.Min(careless - Down, 2 * careless - 1));
        (startPos, home) = (At, new((random.NextSingle() * 2 - 1) * Beside, stayPoint));
    }

    /// <summary>A shot comes: it judges where.</summary>
    internal void Watch() => off = (random.NextSingle() * 2 - 1) * Misjudges * careless;

    internal void Step(float seconds, PingPongBall ball, bool serves)
    {
        lastPos = At;
        if (!isActive)
        {
            asleep -= seconds;
            float way = Math.Clamp((Sleep - asleep) / Glide, 0, 1);
            At = Vector2.Lerp(startPos, home, way * way * (3 - 2 * way));
            return;
        }
        bool serve = serves && ball.IsShown && !ball.isMoving;
        var pace = serve ? Serving : Tracking;
        float xSpeed = random.Next(pace.LeastX, pace.MostX + 1), moveSpeed = pace.LeastY + (pace.MostY - pace.LeastY) * random.NextSingle();
        bool meets = serve || ball.playerHit == Player.Player1 && ball.isMoving && ball.isColliding && ball.At.Y >= ballTipPoint;
        At = new(Near(At.X, ball.At.X + (serve ? 0 : off), xSpeed), meets ? Near(At.Y, ball.At.Y, moveSpeed) : Near(At.Y, stayPoint, startYSpeed));

        float Near(float from, float to, float speed) => from + (to - from) * Math.Clamp(speed * seconds, 0, 1);
    }

    internal Shot Shot(Vector2 ball)
    {
        float keen = careless > 0 ? 0 : Keen, aside = (random.Next(2) * 2 - 1) * Least(keen) * Aim * (1 - Straighter * careless);
        return new(Vector2.Normalize(new Vector2(aside, -PingPongTable.HalfLength) - ball), 1 + Least(keen) * (1 - Softer * careless));

        float Least(float share) => share + (1 - share) * random.NextSingle();
    }
}
