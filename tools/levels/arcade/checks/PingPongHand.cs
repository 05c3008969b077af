using System.Numerics;
using Tessarine.Games.Arcade.PingPong;

namespace Tessarine.Levels;

/// <summary>A good player: sees the ball a quarter of a second late, has a hand's speed, and swings into the free corner.</summary>
/// <param name="off">How far beside the ball he may guess.</param>
sealed class PingPongHand(Random chance, float off = .45f)
{
    const float Reaction = .25f, Speed = 15, Waits = 5.2f, Meets = Waits - PingPongPlayer.Radius - PingPongBall.Radius;
    /// <summary>Seconds of swing before the ball.</summary>
    const float Swing = .1f;
    /// <summary>First he runs; he swings only when he is as near as this.</summary>
    const float Near = .9f;
    readonly Queue<(Vector2 At, Vector2 Way, bool Comes)> seen = [];
    Vector2 hand = PingPongPlayer.Rest(Player.Player1);
    float beside;
    bool came;

    public static bool Wins(PingPongManager match, Func<PingPongManager, float, Vector2> finger)
    {
        for (int i = 0; !match.isCompleted; i++)
        {
            match.Step(1 / 60f, finger(match, 1 / 60f));
            if (i > 60 * 1200) throw new InvalidOperationException("The match never ends.");
        }
        return match.player1Score > match.player2Score;
    }

    public Vector2 Finger(PingPongManager match, float seconds)
    {
        var ball = match.ball;
        seen.Enqueue((ball.At, ball.direction * ball.Speed, ball.IsShown && ball.isMoving && ball.playerHit != Player.Player1));
        var (at, way, comes) = seen.Count > Reaction * 60 ? seen.Dequeue() : seen.Peek();
        if (comes && !came) beside = (chance.NextSingle() * 2 - 1) * off;
        came = comes;
        var goal = new Vector2(0, -Waits);
        float free = hand.X > 0 ? -1 : 1;
        if (comes && way.Y < 0)
        {
            // he knows where it will meet the waiting bat; just before it does he swings forwards and to the free side
            float meets = (at.Y + Meets) / -way.Y, x = at.X + way.X * meets + beside;
            free = x > 0 ? -1 : 1;
            goal = meets - Reaction > Swing || MathF.Abs(hand.X - x) > Near ? new(x - free * .6f, -Waits) : new(x + free * 1.6f, -Waits + 2.4f);
        }
        else if (ball is { IsShown: true, isMoving: false } && match.playerTurn == 1) goal = ball.At + new Vector2(free * .5f, 1);
        var to = goal - hand;
        float most = Speed * seconds;
        hand += to.Length() > most ? Vector2.Normalize(to) * most : to;
        return hand;
    }
}

/// <summary>A beginner: goes where he sees the ball, a little beside it, and pushes it back.</summary>
sealed class PingPongBeginner(Random chance)
{
    const float Reaction = .3f, Speed = 8, Off = .8f;
    readonly Queue<(Vector2 At, bool Mine, bool Moves)> seen = [];
    Vector2 hand = PingPongPlayer.Rest(Player.Player1);
    float off;
    bool came;

    public Vector2 Finger(PingPongManager match, float seconds)
    {
        var ball = match.ball;
        bool comes = ball.IsShown && (ball.isMoving ? ball.playerHit != Player.Player1 : match.playerTurn == 1);
        if (comes && !came) off = (chance.NextSingle() * 2 - 1) * Off;
        came = comes;
        seen.Enqueue((ball.At, comes, ball.isMoving));
        var (at, mine, moves) = seen.Count > Reaction * 60 ? seen.Dequeue() : seen.Peek();
        var goal = !mine ? new(0, -4.4f) : !moves ? at + new Vector2(0, .8f) : new(at.X + off, at.Y < -1.5f ? -3.4f : -4.6f);
        var to = goal - hand;
        float most = Speed * seconds;
        return hand += to.Length() > most ? Vector2.Normalize(to) * most : to;
    }
}
