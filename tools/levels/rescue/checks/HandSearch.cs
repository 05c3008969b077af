using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>What a way has to keep clear of.</summary>
/// <param name="Hand">Free room between the hand and any trap; nothing ignores them all.</param>
/// <param name="Arm">The same for the arm; nothing lets it lie anywhere.</param>
readonly record struct Care(float? Hand, float? Arm)
{
    /// <summary>Looks only at the furniture.</summary>
    public static readonly Care None = new(null, null);
    /// <summary>Leads the hand past every trap and forgets the arm.</summary>
    public static readonly Care OfHand = new(.12f, null);
    public static readonly Care Full = new(.36f, .36f);
    /// <summary>Sees no trap, but every way.</summary>
    public static readonly Care Any = new(-99, -99);
}

/// <summary>
/// Looks for the shortest way of the hand to the loot. Two ways that lead to the same place are different ones when the arm lies
/// round other corners, so a state is a cell together with the corners that hold the arm.
/// </summary>
sealed class HandSearch
{
    const float Cell = .42f, Free = .1f, Piece = .15f;
    const int MostStates = 5000, MostCorners = 6;
    /// <summary>What waits for the way back is met with so much to spare.</summary>
    const float Caught = PickTheObject.Small + BasicDrag.Radius - .3f;
    /// <summary>From here a hand has certainly touched what is won by a touch.</summary>
    const float Touched = PickTheObject.Radius + BasicDrag.Radius - .3f;

    readonly HandRoom room;
    readonly Shape[] furniture;
    readonly (Shape Shape, Vector2 Middle, float Reach)[] traps;
    readonly RopeWrapController rope;

    public HandSearch(HandRoom room)
    {
        this.room = room;
        furniture = [.. room.Furniture.Select(f => f.Outline)];
        // a walker is passed while it stands, at either end of its track
        traps = [.. room.Traps.SelectMany(t => t.Kind == TrapKind.Walker ? new[] { Outlines.Of(t), Shape.Disc(t.Goal, Outlines.Round) } : [Outlines.Of(t)])
            .Select(s => (s, s.Middle, s.Points.Max(p => Vector2.Distance(p, s.Middle)) + s.Round))];
        rope = new(furniture);
    }

    /// <param name="Got">A bit for each loot that sticks to the hand.</param>
    sealed record Node(Vector2 Place, RopeWrapController.State Arm, Node? Before, float Cost, int Got = 0);

    /// <summary>The arm as it lies when the room begins.</summary>
    RopeWrapController.State Begin()
    {
        var play = new HandPlay(room);
        while (!play.Rope.isRopeAnchored && play.Age < 2) play.Step(1 / 60f, null);
        return play.Rope.Keep();
    }

    /// <summary>How the arm lies at the end of the way that was found last.</summary>
    public IReadOnlyList<Vector2> Arm { get; private set; } = [];

    public IReadOnlyList<Vector2>? Find(Care care) => Ways(care).FirstOrDefault();

    /// <summary>The shortest first; the others end with the arm round other corners, if that matters to who looks.</summary>
    public IEnumerable<IReadOnlyList<Vector2>> Ways(Care care)
    {
        bool touch = room.Loot[^1].Kind >= LootKind.Balloon;
        var open = new PriorityQueue<Node, float>();
        var done = new HashSet<(int, int, int)>();
        var ends = new HashSet<int>();
        open.Enqueue(new(room.Start, Begin(), null, 0), 0);
        int states = 0;
        while (open.TryDequeue(out var node, out _) && states < MostStates * room.Loot.Length)
        {
            if (!done.Add(Key(node, care))) continue;
            states++;
            if (Last(node.Got) is { } goal && Vector2.Distance(node.Place, goal) < (touch ? Touched : Cell * 1.5f)
                && (Reaches(node, goal, care) ?? (touch ? node : null)) is { } end && Brings(end.Arm.Line, care) && ends.Add(Key(end, care).Arm))
            {
                var way = Smooth(Way(end), care);
                Arm = [.. rope.Line];
                yield return way;
            }
            for (int i = -1; i <= 1; i++) for (int j = -1; j <= 1; j++)
            {
                if (i == 0 && j == 0) continue;
                var to = node.Place + new Vector2(i, j) * Cell;
                if (Reaches(node, to, care) is { } next && !done.Contains(Key(next, care))) open.Enqueue(next, next.Cost + Left(next));
            }
        }
    }

    /// <summary>What is taken by letting go, once all else sticks to the hand.</summary>
    Vector2? Last(int got)
    {
        if (room.Loot.Length == 1) return room.Loot[0].Place;
        int left = Enumerable.Range(0, room.Loot.Length).Where(i => (got & 1 << i) == 0).DefaultIfEmpty(-1).First();
        return left >= 0 && (got | 1 << left) == (1 << room.Loot.Length) - 1 ? room.Loot[left].Place : null;
    }

    /// <summary>At least so far is what still has to be taken.</summary>
    float Left(Node n)
    {
        float far = 0;
        for (int i = 0; i < room.Loot.Length; i++) if ((n.Got & 1 << i) == 0) far = MathF.Max(far, Vector2.Distance(n.Place, room.Loot[i].Place));
        return far;
    }

    /// <summary>What the hand has touched by then sticks to it, but never the last.</summary>
    int Sticks(int got, Vector2 hand)
    {
        for (int i = 0; i < room.Loot.Length && Last(got) == null; i++) if (Vector2.Distance(hand, room.Loot[i].Place) < Touched) got |= 1 << i;
        return got;
    }

    (int X, int Y, int Arm) Key(Node n, Care care)
    {
        var cell = (n.Place - room.Start) / Cell;
        int corners = 17 + n.Got;
        if (care.Arm != null) foreach (var (piece, corner) in n.Arm.Held) corners = HashCode.Combine(corners, piece, corner.X, corner.Y);
        return ((int)MathF.Round(cell.X), (int)MathF.Round(cell.Y), corners);
    }

    /// <summary>Whether the hand, running back along the arm, meets everything that waits there and nothing else.</summary>
    bool Brings(IReadOnlyList<Vector2> arm, Care care)
    {
        if (care.Arm is null or < 0 || room.WayBack.Length == 0) return true;
        foreach (var loot in room.WayBack)
            if (!Enumerable.Range(1, arm.Count - 1).Any(i => Vector2.Distance(loot.Place, Shape.OnStretch(loot.Place, arm[i - 1], arm[i])) < Caught)) return false;
        for (int i = 1; i < arm.Count; i++) foreach (var (shape, _, _) in traps) if (shape.Distance(arm[i - 1], arm[i]) < BasicDrag.Radius + .2f) return false;
        return true;
    }

    Node? Reaches(Node from, Vector2 to, Care care)
    {
        if (!IsFree(from.Place, to)) return null;
        rope.Restore(from.Arm);
        if (!Drag(from.Place, to, care)) return null;
        return new(to, rope.Keep(), from, from.Cost + Vector2.Distance(from.Place, to), Sticks(from.Got, to));
    }

    /// <summary>Whether the hand passes between the furniture and stays in the room.</summary>
    bool IsFree(Vector2 a, Vector2 b)
    {
        const float r = BasicDrag.Radius;
        if (MathF.Abs(b.X) > HandField.Side - r || b.Y < HandField.Bottom + r || b.Y > HandField.Wall - r) return false;
        foreach (var f in furniture) if (f.Distance(a, b) < r + Free) return false;
        return true;
    }

    /// <summary>Draws the hand there and looks after hand and arm on the way.</summary>
    bool Drag(Vector2 from, Vector2 to, Care care)
    {
        int pieces = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / Piece));
        for (int i = 1; i <= pieces; i++)
        {
            var hand = Vector2.Lerp(from, to, (float)i / pieces);
            rope.Follow(hand);
            if (rope.pivotsAdded > MostCorners || !IsClear(hand, care)) return false;
        }
        return true;
    }

    bool IsClear(Vector2 hand, Care care)
    {
        foreach (var (shape, middle, reach) in traps)
        {
            if (care.Hand is { } h && Near(shape, middle, reach, hand, hand, BasicDrag.Radius + h)) return false;
            if (care.Arm is not { } a) continue;
            for (int i = 1; i < rope.Line.Count; i++) if (Near(shape, middle, reach, rope.Line[i - 1], rope.Line[i], RopeWrapController.Width / 2 + a)) return false;
        }
        return true;
    }

    static bool Near(Shape s, Vector2 middle, float reach, Vector2 a, Vector2 b, float than) =>
        Vector2.DistanceSquared(middle, Shape.OnStretch(middle, a, b)) < (reach + than) * (reach + than) && s.Distance(a, b) < than;

    static List<Vector2> Way(Node end)
    {
        List<Vector2> way = [];
        for (Node? n = end; n != null; n = n.Before) way.Add(n.Place);
        way.Reverse();
        return way;
    }

    // ------------------------------------------------------------------ made straight

    /// <summary>Leaves out every place that isn't needed, as a hand would.</summary>
    List<Vector2> Smooth(List<Vector2> way, Care care)
    {
        var begin = Begin();
        for (int skip = way.Count / 2; skip >= 1; skip /= 2)
            for (int i = 1; i + skip < way.Count;)
            {
                List<Vector2> shorter = [.. way[..i], .. way[(i + skip)..]];
                if (Works(shorter, care, begin)) way = shorter; else i++;
            }
        Works(way, care, begin);
        return way;
    }

    bool Takes(List<Vector2> way) =>
        room.Loot.Length == 1 || room.Loot.All(l => Enumerable.Range(1, way.Count - 1).Any(i => Vector2.Distance(l.Place, Shape.OnStretch(l.Place, way[i - 1], way[i])) < Touched));

    bool Works(List<Vector2> way, Care care, RopeWrapController.State begin)
    {
        for (int i = 1; i < way.Count; i++) if (!IsFree(way[i - 1], way[i])) return false;
        rope.Restore(begin);
        for (int i = 1; i < way.Count; i++) if (!Drag(way[i - 1], way[i], care)) return false;
        // a way that no longer comes by all of them is too short
        return Takes(way) && Brings(rope.Line, care);
    }
}
