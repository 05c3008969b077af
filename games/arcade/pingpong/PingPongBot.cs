namespace Tessarine.Games.Arcade.PingPong;

/// <summary>
/// Stays level with the ball, and steps up to it once it has bounced deep enough. What outruns it sideways is a point. It plays
/// as it is played to: a soft ball comes back softly and near the middle, a hard one hard and into the corners.
/// </summary>
/// <param name="wins">Of the player, in a row: they wake it up. Below 0 they are his losses, and it takes care.</param>
public sealed class PingPongBot(Random random, Difficulty difficulty, int wins = 0)
{
    public const float Radius = .89f, stayPoint = 4.4f;
    const float ballTipPoint = 2.2f, startYSpeed = 6;
    /// <summary>After a point it glides home, up to so far beside the middle, and wakes a little later.</summary>
    const float Glide = 1, Sleep = 2, Beside = 2;
    /// <summary>It answers a ball so much faster than the slowest as hard as it can; its serve is an answer to one of that speed.</summary>
    const float Hard = .5f, Serve = .2f;
    /// <summary>One answer in so many is hard all the same: no bat that only lies there plays on forever.</summary>
    const int Surprise = 6, MostSurprise = 4, LeastSurprise = 10;
    /// <summary>Who still stands nearer to the net than this, except after his serve, leaves the corners free: it plays there as hard as it can.</summary>
    const float Front = -1.7f;
    /// <summary>So many points ahead it begins to take care, sooner after each match that the player has lost; each further point takes so much of its force.</summary>
    const int Ahead = 1;
    const float Gentler = .35f;
    /// <summary>Goals of its soft and its hard shots, at most so far beside the middle of your edge of the table: a little past the corners.</summary>
    const float Inner = 1.2f, Outer = 3;
    /// <summary>Force of its soft shots at most, beside that of its hard ones; and the share of its hard shots that it leaves out, the weakest and straightest.</summary>
    const float Soft = .4f, Keen = .1f;

    /// <summary>Shares of the way that is left, a second.</summary>
    readonly record struct Pace(int LeastX, int MostX, float LeastY, float MostY);
    Pace Serving => difficulty switch { Difficulty.Easy => new(2, 3, 1, 1.5f), Difficulty.Medium => new(3, 4, 1, 2), _ => new(5, 7, 2, 4) };
    Pace Tracking => difficulty switch { Difficulty.Easy => new(2, 3, 1, 1.5f), Difficulty.Medium => new(3, 4, 1, 2), _ => new(5, 6, 1.5f, 3) };

    float asleep;
    Vector2 startPos, home;

    public Vector2 At { get; private set; } = new(0, stayPoint);
    public Vector2 lastPos { get; private set; } = new(0, stayPoint);
    public bool isActive => asleep <= 0;

    internal void Wake() => asleep = 0;

    internal void ResetBot()
    {
        asleep = Sleep;
        (startPos, home) = (At, new((random.NextSingle() * 2 - 1) * Beside, stayPoint));
    }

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
        At = new(Near(At.X, ball.At.X, xSpeed), meets ? Near(At.Y, ball.At.Y, moveSpeed) : Near(At.Y, stayPoint, startYSpeed));

        float Near(float from, float to, float speed) => from + (to - from) * Math.Clamp(speed * seconds, 0, 1);
    }

    /// <param name="lead">Points by which it is ahead.</param>
    /// <param name="bat">Where the player's is.</param>
    internal Shot Shot(PingPongBall ball, int lead, Vector2 bat)
    {
        float care = Math.Clamp(1 - Gentler * (lead - Ahead - Math.Min(0, wins)), 0, 1);
        bool smashes = ball.IsGift || ball.Hits > 1 && bat.Y > Front || random.Next(Math.Clamp(Surprise - wins, MostSurprise, LeastSurprise)) == 0;
        float hard = smashes ? 1 : care * Math.Clamp((ball.isMoving ? ball.multiplierFromPlayer - 1 : Serve) / Hard, 0, 1);
        float aside = (random.Next(2) * 2 - 1) * Share() * (Inner + (Outer - Inner) * hard);
        return new(Vector2.Normalize(new Vector2(aside, -PingPongTable.HalfLength) - ball.At), 1 + Share() * (Soft + (1 - Soft) * hard));

        float Share() => Keen * hard + (1 - Keen * hard) * random.NextSingle();
    }
}
