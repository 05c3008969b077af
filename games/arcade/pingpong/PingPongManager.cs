namespace Tessarine.Games.Arcade.PingPong;

/// <summary>What has happened in the last step, for eyes and ears.</summary>
public enum PingPongEvent { Served, Hit, Bounce, Point, Won }
public readonly record struct PingPongNews(PingPongEvent What, Vector2 At, Player By);

/// <summary>The rules of a match as plain data: serves, hits, points. Nothing here knows how it looks.</summary>
public sealed class PingPongManager
{
    public const int maxScore = 7;
    const int ServesInRow = 3;
    const float ServePause = 2;
    /// <summary>The ball waits so far in front of the resting bat.</summary>
    const float ServeDistance = 1.6f;
    /// <summary>A ball that waits is hit by a swing, not by a bat that happens to lie there.</summary>
    const float Swing = .01f;

    static readonly Vector2 redSpawn = PingPongPlayer.Rest(Player.Player1) + new Vector2(0, ServeDistance), blueSpawn = new(0, PingPongBot.stayPoint - ServeDistance);
    readonly List<PingPongNews> news = [];
    float serveIn;

    public PingPongManager(Random random, PlayMode mode = PlayMode.Bot, Difficulty difficulty = Difficulty.Hard, int wins = 0)
    {
        this.mode = mode;
        if (mode == PlayMode.Bot) bot = new(random, difficulty, wins); else player2 = new(Player.Player2);
        playerTurn = random.Next(1, 3);
        serveIn = ServePause;
    }

    public PlayMode mode { get; }
    public PingPongPlayer player1 { get; } = new(Player.Player1);
    /// <summary>One of them plays at the upper end.</summary>
    public PingPongPlayer? player2 { get; }
    public PingPongBot? bot { get; }
    public PingPongBall ball { get; } = new();
    public int player1Score { get; private set; }
    public int player2Score { get; private set; }
    /// <summary>1 while the lower side serves, 2 while the upper one does; each serves three balls in a row.</summary>
    public int playerTurn { get; private set; }
    public int turnCount { get; private set; }
    public bool isCompleted { get; private set; }
    public bool IsMatchPoint => !isCompleted && Math.Max(player1Score, player2Score) == maxScore - 1;
    public IReadOnlyList<PingPongNews> News => news;

    /// <summary>The bot needn't sleep out its pause after a point.</summary>
    public void StartBot() => bot?.Wake();

    /// <summary>A sixtieth of a second, with the places of the fingers that hold the bats.</summary>
    public void Step(float seconds, Vector2? finger1, Vector2? finger2 = null)
    {
        news.Clear();
        if (isCompleted) (finger1, finger2) = (null, null);
        player1.Step(seconds, finger1);
        player2?.Step(seconds, finger2);
        bot?.Step(seconds, ball, playerTurn == 2);
        if (serveIn > 0 && (serveIn -= seconds) <= 0) Serve();
        if (!ball.IsShown) return;
        if (ball.Step(seconds)) news.Add(new(PingPongEvent.Bounce, ball.At, ball.playerHit));
        Meet(player1);
        if (player2 != null) Meet(player2);
        if (bot != null && Touches(Player.Player2, bot.lastPos, bot.At, PingPongBot.Radius)) Hit(Player.Player2, bot.Shot(ball, player2Score - player1Score, player1.At));
        if (PingPongTable.IsLost(ball.At)) Point();
    }

    void Serve()
    {
        ball.ResetBall(playerTurn == 1 ? redSpawn : blueSpawn);
        news.Add(new(PingPongEvent.Served, ball.At, playerTurn == 1 ? Player.Player1 : Player.Player2));
    }

    void Meet(PingPongPlayer p)
    {
        // on its way to a new finger the bat is moved, not swung: what lies between is left alone
        if (Touches(p.player, p.isStart ? p.At : p.lastPos, p.At, PingPongPlayer.Radius) && (ball.isMoving || Vector2.Distance(p.lastPos, p.At) > Swing)) Hit(p.player, p.Shot(ball));
    }

    /// <summary>Whether they met at any moment of the step. Whoever hit the ball last has had his turn, wherever it bounced.</summary>
    bool Touches(Player by, Vector2 from, Vector2 to, float radius)
    {
        if (!ball.isColliding || ball.isMoving && ball.playerHit == by) return false;
        Vector2 a = ball.Last - from, way = ball.At - to - a;
        float t = way.LengthSquared() > 1e-9f ? Math.Clamp(-Vector2.Dot(a, way) / way.LengthSquared(), 0, 1) : 0;
        return (a + way * t).Length() < radius + PingPongBall.Radius;
    }

    void Hit(Player by, Shot shot)
    {
        ball.Hit(by, shot);
        news.Add(new(PingPongEvent.Hit, ball.At, by));
    }

    void Point()
    {
        ball.Hide();
        bot?.ResetBot();
        if (++turnCount == ServesInRow) (playerTurn, turnCount) = (3 - playerTurn, 0);
        // a ball that never came down beyond the net is the other side's point
        var winner = ball.IsGood ? ball.playerHit : ball.playerHit == Player.Player1 ? Player.Player2 : Player.Player1;
        if (winner == Player.Player1) GiveScorePlayer1(); else GiveScorePlayer2();
        if (!isCompleted) serveIn = ServePause;
    }

    public void GiveScorePlayer1() { player1Score++; CheckScore(Player.Player1); }
    public void GiveScorePlayer2() { player2Score++; CheckScore(Player.Player2); }

    void CheckScore(Player winner)
    {
        news.Add(new(PingPongEvent.Point, ball.At, winner));
        if (isCompleted || Math.Max(player1Score, player2Score) < maxScore) return;
        isCompleted = true;
        news.Add(new(PingPongEvent.Won, ball.At, winner));
    }
}
