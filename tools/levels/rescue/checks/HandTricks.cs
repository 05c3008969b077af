using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Players of the stretchy hand who know one trick. Each tries it at once, with a flick, and when everybody who walks has gone over.
/// Of several things they take the nearest first.
/// </summary>
static class HandTricks
{
    /// <summary>The first room that counts, and how many of those one trick may win, and one that takes long to learn.</summary>
    public const int From = 11, Most = 32, LearnedMost = 43;
    const float Edge = .05f, Beside = .75f, Soon = .25f, Flick = 22;
    const float Wide = HandField.Side - BasicDrag.Radius - Edge, High = HandField.Wall - BasicDrag.Radius, Low = HandField.Bottom + BasicDrag.Radius + Edge;

    /// <summary>Where the finger goes on its way from one place to the next thing, whatever stands there: the hand slides past it.</summary>
    static readonly (string Name, Func<Vector2, Vector2, float, Vector2[]> Leg)[] blind =
    [
        ("straight", (_, to, _) => [to]),
        ("up first", (from, to, _) => [new(from.X, to.Y), to]),
        ("across first", (from, to, _) => [new(to.X, from.Y), to]),
        ("his wall", (from, to, his) => [new(his, from.Y), new(his, to.Y), to]),
        ("far wall", (from, to, his) => [new(-his, from.Y), new(-his, to.Y), to]),
        ("over the top", (from, to, _) => [new(from.X, High), new(to.X, High), to]),
        ("along the floor", (from, to, _) => [new(from.X, Low), new(to.X, Low), to]),
        ("round by his wall", (from, to, his) => Round(from, to, his)),
        ("round by the far wall", (from, to, his) => Round(from, to, -his)),
    ];

    /// <summary>These see the room, but think of one thing only.</summary>
    static readonly (string Name, Func<HandSearch, IReadOnlyList<Vector2>?> Way)[] seeing =
    [
        ("shortest", s => s.Find(Care.None)),
        ("hand only", s => s.Find(Care.OfHand)),
        // as far from everything that sleeps or shines as it can be
        ("wide berth", s => new[] { 1.4f, 1, .7f, .4f }.Select(far => s.Find(new(far, null))).FirstOrDefault(w => w != null)),
    ];

    public static IEnumerable<string> Names => [.. blind.Select(p => p.Name), .. seeing.Select(p => p.Name)];

    /// <summary>Along the walls as far as the other end of the room, and to the loot from there.</summary>
    static Vector2[] Round(Vector2 from, Vector2 to, float wall)
    {
        float end = to.Y > from.Y ? High : Low;
        return [new(wall, from.Y), new(wall, end), new(to.X, end), to];
    }

    /// <summary>The way that each of them takes, in the order of the names; nothing where he sees none.</summary>
    public static IEnumerable<IReadOnlyList<Vector2>?> Ways(HandRoom room)
    {
        float his = room.LooksLeft ? Wide : -Wide;
        foreach (var (_, leg) in blind)
        {
            List<Vector2> way = [room.Start];
            for (var left = room.Loot.ToList(); left.Count > 0;)
            {
                var next = left.MinBy(l => Vector2.Distance(l.Place, way[^1]))!;
                way.AddRange(leg(way[^1], next.Place, his));
                left.Remove(next);
            }
            yield return way;
        }
        var search = new HandSearch(room);
        foreach (var (_, way) in seeing) yield return way(search);
    }

    public static bool Wins(HandRoom room, IReadOnlyList<Vector2>? way)
    {
        if (way == null) return false;
        float gone = room.Traps.Where(t => t.Kind == TrapKind.Walker).Select(t => Walker.Rest + Walker.Walk(t) + .1f).DefaultIfEmpty(0).Max();
        return Plays(HandTrial.Begins) || Plays(Soon, Flick) || gone > 0 && Plays(gone);
        bool Plays(float begins, float pace = HandWay.Pace) => HandWay.Play(room, HandTrial.Write(way, begins, pace).Touches[0]).Outcome == true;
    }

    /// <summary>What somebody may learn who has played a hundred rooms: never the shortest way, and always the same kind of way.</summary>
    public static IEnumerable<string> Learned => ["second way", "behind the next", "a longer way", .. kinds.Select(k => k.Name)];

    /// <summary>So many ways past the furniture he sees at a glance, whatever sleeps or shines there.</summary>
    const int Glance = 7;

    /// <summary>Of the ways that he sees he takes the one of which he can say this most.</summary>
    static readonly (string Name, Func<HandRoom, IReadOnlyList<Vector2>, IReadOnlyList<Vector2>, float> Most)[] kinds =
    [
        ("longest", (_, _, arm) => HandWay.Length(arm)),
        ("most corners", (_, _, arm) => arm.Count),
        ("outside", (_, way, _) => Mean(way, Outside)),
        ("arm outside", (_, _, arm) => Mean(arm, Outside)),
        ("near side", (r, _, arm) => Mean(arm, p => r.LooksLeft ? p.X : -p.X)),
        ("far side", (r, _, arm) => Mean(arm, p => r.LooksLeft ? -p.X : p.X)),
        ("above", (_, _, arm) => Mean(arm, p => p.Y)),
        ("below", (_, _, arm) => Mean(arm, p => -p.Y)),
        ("clockwise", (_, _, arm) => Turn(arm)),
        ("anticlockwise", (_, _, arm) => -Turn(arm)),
        ("bent to him", (r, _, arm) => r.LooksLeft ? Turn(arm) : -Turn(arm)),
        ("bent away", (r, _, arm) => r.LooksLeft ? -Turn(arm) : Turn(arm)),
    ];

    public static IEnumerable<IReadOnlyList<Vector2>?> LearnedWays(HandRoom room)
    {
        var search = new HandSearch(room);
        var seen = search.Ways(Care.Any).Take(Glance).Select(way => (Way: way, Arm: search.Arm)).ToList();
        yield return seen.Count > 1 ? seen[1].Way : null;
        yield return BehindTheNext(room);
        yield return seen.Count > 0 ? seen.Take(3).MaxBy(s => HandWay.Length(s.Arm)).Way : null;
        foreach (var (_, most) in kinds) yield return seen.Count > 0 ? seen.MaxBy(s => most(room, s.Way, s.Arm)).Way : null;
    }

    /// <summary>Leads the arm behind what stands next to the thief, and the hand past all traps from there.</summary>
    static IReadOnlyList<Vector2>? BehindTheNext(HandRoom room)
    {
        var next = room.Furniture.MinBy(f => Vector2.Distance(new(f.X, f.Y), room.Start))!;
        Loot there = new("", next.X + MathF.Sign(next.X - room.Start.X) * (next.W / 2 + Beside), next.Y);
        return new HandSearch(room with { Loot = [there, .. room.Loot], WayBack = [] }).Find(Care.OfHand);
    }

    /// <summary>1 at the walls, 0 in the middle of the room.</summary>
    static float Outside(Vector2 p) => MathF.Max(MathF.Abs(p.X) / Wide, MathF.Abs(2 * p.Y - High - Low) / (High - Low));

    static float Mean(IReadOnlyList<Vector2> line, Func<Vector2, float> of)
    {
        float all = 0;
        for (int i = 1; i < line.Count; i++) all += Vector2.Distance(line[i - 1], line[i]) * (of(line[i - 1]) + of(line[i])) / 2;
        return all / HandWay.Length(line);
    }

    /// <summary>How far a line bends against the clock.</summary>
    static float Turn(IReadOnlyList<Vector2> line)
    {
        float all = 0;
        for (int i = 2; i < line.Count; i++)
        {
            Vector2 before = line[i - 1] - line[i - 2], next = line[i] - line[i - 1];
            all += MathF.Atan2(Shape.Cross(before, next), Vector2.Dot(before, next));
        }
        return all;
    }
}
