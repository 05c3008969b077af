namespace Tessarine.Games.Arcade.Snake;

/// <summary>One bead of the snake; the light and the dark ones take turns.</summary>
public struct Bead { public Vector2 At; public bool Light; }

/// <summary>The snake: a head that climbs and is steered, beads that follow it, and what the head runs into.</summary>
public sealed class SnakeMovement
{
    public const float Radius = .34f;
    /// <summary>Food is taken by all of the head that is seen; at blocks it is as slim as its beads.</summary>
    const float Reach = .5f;
    public const float minDistance = .54f;
    const float rotationSpeed = 50;
    /// <summary>Together they let the head go exactly as far as the finger, a few steps later.</summary>
    const float Damping = 20, Mass = rotationSpeed / 60 / Damping;
    /// <summary>Seconds a bead, for a head that is held back by a block: each of a long row is bitten off a little sooner.</summary>
    const float ChewTime = .1f, Quickest = .045f, Sooner = .004f;
    /// <summary>A touch ends only when there is so much room between.</summary>
    const float Room = .04f;
    /// <summary>World units a step.</summary>
    const float Slip = .03f;

    readonly SnakeTrack track;
    readonly HashSet<SnakeAutoDestroy> touched = [];
    float sideways, chewing, slack, pace = ChewTime;

    internal SnakeMovement(SnakeTrack track, int beads)
    {
        this.track = track;
        SpawnBodyParts(beads);
        // laid out below the head, as if it had come up here
        for (int i = 1; i < BodyParts.Count; i++) BodyParts[i] = BodyParts[i] with { At = new(0, -minDistance * i) };
    }

    public void SpawnBodyParts(int beads) { for (int i = 0; i < beads; i++) AddBodyPart(); }

    /// <summary>The head first.</summary>
    public List<Bead> BodyParts { get; } = [];
    public Vector2 Head => BodyParts.Count > 0 ? BodyParts[0].At : last;
    public float Height => Head.Y;
    Vector2 last;
    /// <summary>World units a second: it rises with the way that is done.</summary>
    public float speed => 2 + Math.Clamp(Height / track.MaxDist * 1.15f, 0, 1);
    /// <summary>Sideways, for the tilt of the head.</summary>
    public float Drift => sideways;
    /// <summary>The head is held back by this block.</summary>
    public SnakeAutoDestroy? Before { get; private set; }
    static float Bound => SnakeTrack.HalfWidth - .4f;

    /// <summary>New beads come out at the tail.</summary>
    public void AddBodyPart() => BodyParts.Add(BodyParts.Count == 0 ? new() : new() { At = BodyParts[^1].At, Light = !BodyParts[^1].Light });

    internal void Steer(float finger) => sideways += rotationSpeed * finger / Mass / 60;

    internal void Step(float seconds)
    {
        sideways /= 1 + Damping * seconds;
        var head = Head + new Vector2(sideways * seconds, speed * seconds);
        if (MathF.Abs(head.X) > Bound) (head.X, sideways) = (Math.Clamp(head.X, -Bound + .01f, Bound - .01f), 0);
        chewing -= seconds;
        SetHead(track.IsFinished ? head : Meet(head));
        if (BodyParts.Count == 0) return;
        Follow(seconds);
        Eat();
        if (!track.IsFinished && Height + Radius >= track.Finish)
        {
            track.IsFinished = true;
            track.Tell(SnakeEvent.Finish, new(0, track.Finish), BodyParts.Count);
        }
    }

    void SetHead(Vector2 at)
    {
        if (BodyParts.Count > 0) BodyParts[0] = BodyParts[0] with { At = last = at };
    }

    /// <summary>Each bead keeps its distance to the one before it; after a bite the chain closes up.</summary>
    void Follow(float seconds)
    {
        slack = MathF.Max(0, slack - minDistance / pace * seconds);
        for (int i = 1; i < BodyParts.Count; i++)
        {
            float length = i == 1 ? minDistance + slack : minDistance;
            var away = BodyParts[i].At - BodyParts[i - 1].At;
            float d = away.Length();
            if (d > length) BodyParts[i] = BodyParts[i] with { At = BodyParts[i - 1].At + away / d * length };
        }
    }

    // ------------------------------------------------------------------ blocks and posts

    /// <summary>Keeps the head out of blocks and posts. In front a block holds it, at its side it only slides along.</summary>
    Vector2 Meet(Vector2 head)
    {
        Before = null;
        foreach (var post in track.BM.Posts)
        {
            var nearest = new Vector2(post.X, Math.Clamp(head.Y, post.Low, post.High));
            var away = head - nearest;
            float d = away.Length(), least = Radius + Post.HalfWidth;
            if (d >= least) continue;
            float side = Head.X == post.X ? (post.X > 0 ? -1 : 1) : MathF.Sign(Head.X - post.X);
            // below its round end it slips off to the side where it was, however hard it is steered the other way
            float x = head.Y < post.Low ? MathF.Min(least, MathF.Max(MathF.Abs(away.X), MathF.Abs(Head.X - post.X) + Slip)) : least;
            head = new(post.X + side * x, head.Y < post.Low ? post.Low - MathF.Sqrt(MathF.Max(0, least * least - x * x)) : head.Y);
            if (sideways * side < 0) sideways = 0;
        }
        touched.RemoveWhere(b => b.life <= 0 || b.Gap(head) > Room);
        for (int again = 0; again < 2; again++)
            foreach (var block in track.BM.Blocks)
            {
                if (block.life <= 0 || MathF.Abs(block.At.Y - head.Y) > 1.5f || block.Gap(head) >= 0) continue;
                float side = head.X - block.At.X;
                bool front = head.Y < block.At.Y && (MathF.Abs(side) < SnakeAutoDestroy.Half || track.BM.IsBeside(block, side));
                if (front)
                {
                    // of two in front, the one that covers more of it
                    if (Before == null || MathF.Abs(side) < MathF.Abs(head.X - Before.At.X)) Before = block;
                    while (block.Gap(head) < 0) head.Y -= .01f;
                }
                else
                {
                    head.X = block.At.X + MathF.CopySign(SnakeAutoDestroy.Half + Radius, side);
                    if (sideways * side < 0) sideways = 0;
                    if (touched.Add(block)) Bite(block, new(head.X - MathF.CopySign(Radius, side), head.Y));
                    if (BodyParts.Count == 0) return head;
                }
            }
        if (Before != null && chewing <= 0) Bite(Before, head + new Vector2(0, Radius));
        return head;
    }

    /// <summary>A bead for a point. The head stays where it is, and the bead behind it is swallowed: nothing jumps.</summary>
    void Bite(SnakeAutoDestroy block, Vector2 at)
    {
        // a moment without a bite ends the row
        pace = chewing < -ChewTime ? ChewTime : MathF.Max(Quickest, pace - Sooner);
        chewing = pace;
        track.Score++;
        block.life--;
        last = Head;
        BodyParts.RemoveAt(BodyParts.Count > 1 ? 1 : 0);
        slack += minDistance;
        track.Tell(SnakeEvent.Bite, at, block.life);
        if (block.life <= 0) track.Tell(SnakeEvent.Burst, block.At, block.Full);
        if (BodyParts.Count == 0) track.Tell(SnakeEvent.Dead, last);
    }

    void Eat()
    {
        if (track.Food.Take(Head, Reach) is not { } food) return;
        for (int i = 0; i < food.foodAmount; i++) AddBodyPart();
        track.Tell(SnakeEvent.Food, food.At, food.foodAmount);
    }
}
