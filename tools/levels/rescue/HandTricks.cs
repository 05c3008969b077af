/*
 * Plays rooms with simple recipes to show which of them a player could win without thinking. Each
 * recipe turns a room into corner points or, when a search finds nothing, into null; Wins puts the
 * start in front, writes the points as a touch and lets HandTrial play it. Measure does this for
 * all finished rooms and saves the table.
 */
using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>Players of the stretchy hand who know one trick. Each tries it at once, and again when everybody who walks has gone over.</summary>
static class HandTricks
{
    const float Edge = .05f;
    /// <summary>
    /// The middle of the finger stays a radius inside the field, and by Edge more at the side walls
    /// and the bottom.
    /// </summary>
    const float Wide = HandField.Side - BasicDrag.Radius - Edge, High = HandField.Wall - BasicDrag.Radius, Low = HandField.Bottom + BasicDrag.Radius + Edge;

    /// <summary>A finger that goes its way, whatever stands there: the hand slides past it.</summary>
    static readonly (string Name, Func<HandRoom, Vector2[]?> Way)[] players =
    [
        ("straight", r => [Loot(r)]),
        ("up first", r => [new(r.Start.X, Loot(r).Y), Loot(r)]),
        ("across first", r => [new(Loot(r).X, r.Start.Y), Loot(r)]),
        ("his wall", r => [new(Behind(r), r.Start.Y), new(Behind(r), Loot(r).Y), Loot(r)]),
        ("far wall", r => [new(-Behind(r), r.Start.Y), new(-Behind(r), Loot(r).Y), Loot(r)]),
        ("over the top", r => [new(r.Start.X, High), new(Loot(r).X, High), Loot(r)]),
        ("along the floor", r => [new(r.Start.X, Low), new(Loot(r).X, Low), Loot(r)]),
        ("round by his wall", r => Round(r, Behind(r))),
        ("round by the far wall", r => Round(r, -Behind(r))),
        ("shortest", r => Found(r, Care.None)),
        ("hand only", r => Found(r, Care.OfHand)),
        ("wide berth", r => new[] { 1.4f, 1, .7f, .4f }.Select(far => Found(r, new(far, null))).FirstOrDefault(w => w != null)),
    ];

    /// <summary>
    /// The last loot is the goal of the recipes, so a room needs at least one.
    /// </summary>
    static Vector2 Loot(HandRoom r) => r.Loot[^1].Place;
    /// <summary>
    /// He looks away from this wall: looking left, he has the right one, at +Wide, behind him.
    /// </summary>
    static float Behind(HandRoom r) => r.LooksLeft ? Wide : -Wide;
    /// <summary>Along the walls as far as the other end of the room, and to the loot from there.</summary>
    static Vector2[] Round(HandRoom r, float wall)
    {
        // A loot above the start is passed along the wall up to High and reached from there;
        // otherwise the turn is at Low.
        float end = Loot(r).Y > r.Start.Y ? High : Low;
        return [new(wall, r.Start.Y), new(wall, end), new(Loot(r).X, end), Loot(r)];
    }
    /// <summary>
    /// The first point is dropped because Wins puts room.Start in front again.
    /// </summary>
    static Vector2[]? Found(HandRoom r, Care care) => new HandSearch(r).Find(care) is { } way ? [.. way.Skip(1)] : null;

    /// <summary>
    /// The flags keep the order of players, on which the names in Measure rely; a recipe without a
    /// way counts as lost.
    /// </summary>
    public static bool[] Wins(HandRoom room) => [.. players.Select(p => p.Way(room) is { } way && Wins(room, way))];

    static bool Wins(HandRoom room, Vector2[] way)
    {
        // The time at which the slowest walker has gone over, and .1 more; 0 without walkers, and
        // then there is only one try.
        float gone = room.Traps.Where(t => t.Kind == TrapKind.Walker).Select(t => Walker.Rest + Walker.Walk(t) + .1f).DefaultIfEmpty(0).Max();
        return (gone > 0 ? new[] { HandTrial.Begins, gone } : [HandTrial.Begins]).Any(begins => HandTrial.Play(room, HandTrial.Write([room.Start, .. way], begins).Touches[0]).Outcome == true);
    }

    [Makes("hand-tricks")]
    public static string Measure(Wanted w)
    {
        const int from = 11;
        var tricks = new Tricks("hand-tricks", from, [.. players.Select(p => (p.Name, (int?)null))]);
        int[] ranks = new int[HandRooms.All.Count];
        // Three rooms are played at once, so Tricks.Add has to bear calls from several threads and
        // in any order. Each room writes only its own place in ranks.
        Parallel.For(0, HandRooms.All.Count, new() { MaxDegreeOfParallelism = 3 }, i => { tricks.Add(i + 1, Wins(HandRooms.All[i])); ranks[i] = new HandSearch(HandRooms.All[i]).Tries(); });
        tricks.Save(w, "rescue/hand");
        Console.WriteLine(string.Join(' ', ranks));
        return "see tools/levels/rescue/hand-tricks.txt";
    }
}
