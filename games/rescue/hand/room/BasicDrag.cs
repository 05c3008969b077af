namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>The hand follows the finger, keeps its distance to it, and slides along furniture.</summary>
public sealed class BasicDrag(HandPlay play)
{
    /// <summary>The catching disc.</summary>
    public const float Radius = .42f;
    /// <summary>Gain from the way that is left to the speed, each second.</summary>
    public float velocityMultiplier = 25;
    const float retractForce = 9;
    /// <summary>Units a second; one that comes free behind furniture is seen to fly to the finger, it doesn't jump.</summary>
    const float Fastest = 40;

    public Vector2 Place { get; internal set; }
    public bool isAllowedToDrag { get; internal set; }
    public bool is_dragable { get; internal set; }
    /// <summary>The hand lies on loot.</summary>
    public bool isPickedup { get; internal set; }
    public Vector2 offset { get; private set; }

    public void AllowDrag() => isAllowedToDrag = true;

    /// <summary>Somebody took the press over: the hand stays where it is and takes nothing.</summary>
    public void Drop() => is_dragable = false;

    /// <param name="finger">Where it is in the world; nothing while it is up.</param>
    public void Step(Vector2? finger, float seconds)
    {
        if (!isAllowedToDrag) return;
        if (finger is not { } at)
        {
            if (!is_dragable) return;
            is_dragable = false;
            if (isPickedup) play.ActionUpEvent();
            return;
        }
        if (!is_dragable)
        {
            (is_dragable, offset) = (true, Place - at);
            play.Tell(HandNews.Stretch, null);
        }
        var way = at + offset - Place;
        Go(way * MathF.Min(MathF.Min(1, velocityMultiplier * seconds), Fastest * seconds / MathF.Max(.001f, way.Length())));
    }

    void Go(Vector2 way)
    {
        int pieces = (int)MathF.Ceiling(way.Length() / RopeWrapController.Piece);
        for (int i = 0; i < pieces && isAllowedToDrag; i++)
        {
            Place = Free(Place + way / pieces, play.Furniture);
            play.HandMoved();
        }
    }

    /// <summary>The arm pulls the hand towards its nearest corner, for those who hold a key instead of dragging back.</summary>
    public void Reel(float seconds)
    {
        if (!isAllowedToDrag || !play.Rope.isRopeAnchored) return;
        var way = play.Rope.Line[1] - Place;
        if (way.Length() > Radius) Go(Vector2.Normalize(way) * (retractForce * seconds));
    }

    /// <summary>The nearest place at which it lies on no furniture and within the room.</summary>
    public static Vector2 Free(Vector2 p, IReadOnlyList<Shape> furniture)
    {
        for (int again = 0; again < 2; again++)
            foreach (var f in furniture)
            {
                bool inside = f.Contains(p);
                if (!inside && f.Distance(p, p) >= Radius) continue;
                var edge = f.Nearest(p);
                var away = inside ? edge - p : p - edge;
                if (away != default) p = edge + Vector2.Normalize(away) * (Radius + .001f);
            }
        return Vector2.Clamp(p, new(Radius - HandField.Side, HandField.Bottom + Radius), new(HandField.Side - Radius, HandField.Wall - Radius));
    }
}

public enum MovementType
{
    /// <summary>Straight, at a steady pace.</summary>
    MoveTowards,
    /// <summary>In a bow round 0,0; each stretch takes the same time.</summary>
    Slerp,
}

/// <summary>Carries the hand back along the arm, corner by corner, and shortens it on the way.</summary>
public sealed class LineFollowerCustom(HandPlay play)
{
    public const float speed = 25, Delay = .2f;
    readonly Vector2[] points = [.. play.Rope.Line];
    float wait = Delay, current;
    public MovementType movement { get; init; }
    /// <summary>Never arrives, but begins again at the first point.</summary>
    public bool isLoop { get; init; }
    public int currentIndex { get; private set; }
    public bool startMove { get; private set; } = true;

    public void Step(float seconds)
    {
        if (!startMove || (wait -= seconds) > 0) return;
        current += speed * seconds;
        // short pieces take no longer than their length
        while (startMove)
        {
            int nextIndex = (currentIndex + 1) % points.Length;
            Vector2 a = points[currentIndex], b = points[nextIndex];
            float length = movement == MovementType.Slerp ? 1 : Vector2.Distance(a, b);
            if (current < length) { Move(movement == MovementType.Slerp ? Bow(a, b, current) : Vector2.Lerp(a, b, current / length)); return; }
            Move(b);
            if (play.Outcome != null) return;
            current -= length;
            currentIndex = nextIndex;
            if (isLoop && currentIndex == 0) return;
            if (isLoop) continue;
            if (currentIndex < points.Length - 1) { play.Rope.DeleteLastLineRenderBendPoint(); play.Tell(HandNews.Loose, null); continue; }
            startMove = false;
            play.CompleteCallback();
        }
    }

    static Vector2 Bow(Vector2 a, Vector2 b, float share)
    {
        float from = MathF.Atan2(a.Y, a.X), turn = MathF.IEEERemainder(MathF.Atan2(b.Y, b.X) - from, 2 * MathF.PI), length = a.Length() + (b.Length() - a.Length()) * share;
        return new Vector2(MathF.Cos(from + turn * share), MathF.Sin(from + turn * share)) * length;
    }

    /// <summary>In short pieces too, so that loot beside the way is not flown past.</summary>
    void Move(Vector2 to)
    {
        var from = play.Hand.Place;
        int pieces = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / .2f));
        for (int i = 1; i <= pieces && play.Outcome == null; i++)
        {
            play.Hand.Place = play.Rope.Line[0] = Vector2.Lerp(from, to, (float)i / pieces);
            play.HandReturns();
        }
    }
}
