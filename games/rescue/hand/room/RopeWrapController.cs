namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>
/// The arm: a line from the hand over the corners of furniture to its end at the thief. It bends where something comes
/// between, and a corner goes once the hand has swung back past it.
/// </summary>
public sealed class RopeWrapController(IReadOnlyList<Shape> furniture)
{
    /// <summary>World units; what touches a trap is as wide as what is seen.</summary>
    public const float Width = .42f;
    /// <summary>The hand's way is taken in pieces of this length, each with a look at what lies between, so that a quick hand skips no corner.</summary>
    public const float Piece = .1f;
    const float minDistance = .1f, pushOutIncrement = Width / 10;

    /// <summary>The hand, the corners from the newest on, and the end at the thief.</summary>
    public List<Vector2> Line { get; } = [];
    /// <summary>To which side the arm bent at each corner, the oldest first.</summary>
    public List<bool> pivotSwingList { get; } = [];
    /// <summary>The corner of which piece of furniture each one is, the oldest first.</summary>
    public List<(int Furniture, Vector2 Corner)> Held { get; } = [];
    public int pivotsAdded => pivotSwingList.Count;
    public bool isRopeShot { get; private set; }
    public bool isRopeAnchored { get; private set; }
    /// <summary>The arm runs back and bends no more.</summary>
    public bool isStart { get; set; }
    public float oldAngle { get; private set; }
    public float currentAngle { get; private set; }

    public bool Holds(int piece) { foreach (var h in Held) if (h.Furniture == piece) return true; return false; }
    public float Length { get { float all = 0; for (int i = 1; i < Line.Count; i++) all += Vector2.Distance(Line[i - 1], Line[i]); return all; } }

    public void RopeIsJustShot(Vector2 hand)
    {
        RopeIsReleased();
        Line.AddRange([hand, hand]);
        isRopeShot = true;
    }

    /// <summary>False when the end would lie inside something: then the arm stays loose.</summary>
    public bool RopeIsAnchored(Vector2 end)
    {
        Line[^1] = end;
        return isRopeAnchored = !furniture.Any(f => f.Contains(end));
    }

    public void RopeIsReleased()
    {
        (isRopeAnchored, isRopeShot) = (false, false);
        Line.Clear(); pivotSwingList.Clear(); Held.Clear();
    }

    public void SetRopeEndPoints(Vector2 hand, Vector2 end) => (Line[0], Line[^1]) = (hand, end);

    /// <summary>The hand has come one piece further.</summary>
    public void Follow(Vector2 hand)
    {
        Line[0] = hand;
        if (!isRopeAnchored || isStart) return;
        if (Blocked(hand, Line[1]) is { } hit) Wrap(hand, hit.Furniture, hit.Point);
        else if (MayUnwrap(hand)) DeleteLastLineRenderBendPoint();
    }

    (int Furniture, Vector2 Point)? Blocked(Vector2 from, Vector2 to)
    {
        (int, float)? first = null;
        for (int i = 0; i < furniture.Count; i++)
            if (furniture[i].Enters(from, to) is { } at && (first is not { } f || at < f.Item2)) first = (i, at);
        return first is { } hit ? (hit.Item1, Vector2.Lerp(from, to, hit.Item2)) : null;
    }

    void Wrap(Vector2 hand, int piece, Vector2 hit)
    {
        var points = furniture[piece].Points;
        int nearest = 0;
        for (int i = 1; i < points.Length; i++) if (Vector2.DistanceSquared(points[i], hit) < Vector2.DistanceSquared(points[nearest], hit)) nearest = i;
        var v = points[nearest];
        var c = Line[1];
        if (Vector2.Distance(v, c) <= minDistance) return;
        // the furniture lies inside the bend; the hand itself may still be level with the corner
        pivotSwingList.Add(Shape.Cross(c - v, furniture[piece].Middle - v) > 0);
        Held.Add((piece, v));
        // half its width out of the corner, evenly beside both edges
        Vector2 a = Vector2.Normalize(v - points[(nearest + 1) % points.Length]), b = Vector2.Normalize(v - points[(nearest + points.Length - 1) % points.Length]);
        Line.Insert(1, v + Vector2.Normalize(a + b) * (5 * pushOutIncrement));
    }

    bool MayUnwrap(Vector2 hand)
    {
        if (pivotsAdded < 1 || Line.Count < 3) return false;
        Vector2 a = Line[1], b = Line[2];
        if (Blocked(hand, Vector2.Lerp(hand, b, .95f)) != null) return false;
        oldAngle = currentAngle;
        currentAngle = GetAngleBtwPoints(hand, a, b);
        return currentAngle > oldAngle && Shape.Cross(b - a, hand - a) >= 0 != pivotSwingList[^1];
    }

    /// <summary>How far the line bends at b, in degrees; 0 where it runs straight through.</summary>
    public static float GetAngleBtwPoints(Vector2 a, Vector2 b, Vector2 c)
    {
        float ab = Vector2.Distance(a, b), bc = Vector2.Distance(b, c);
        if (ab == 0 || bc == 0) return 0;
        return MathF.Acos(Math.Clamp((Vector2.DistanceSquared(a, c) - ab * ab - bc * bc) / (2 * ab * bc), -1, 1)) * 180 / MathF.PI;
    }

    public void DeleteLastLineRenderBendPoint()
    {
        if (pivotSwingList.Count > 0) { pivotSwingList.RemoveAt(pivotSwingList.Count - 1); Held.RemoveAt(Held.Count - 1); }
        if (Line.Count > 2) Line.RemoveAt(1);
    }

    // ------------------------------------------------------------------ for those who try many ways

    /// <summary>All that says how the arm lies, to go back to.</summary>
    public sealed record State(Vector2[] Line, bool[] Swings, (int, Vector2)[] Held, float Angle);
    public State Keep() => new([.. Line], [.. pivotSwingList], [.. Held], currentAngle);
    public void Restore(State s)
    {
        RopeIsReleased();
        Line.AddRange(s.Line); pivotSwingList.AddRange(s.Swings); Held.AddRange(s.Held);
        (currentAngle, isRopeShot, isRopeAnchored) = (s.Angle, true, true);
    }
}
