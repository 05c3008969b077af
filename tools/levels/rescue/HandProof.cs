using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>What a room asks of its player, found by playing it.</summary>
/// <param name="Way">The way that wins; nothing when there is none that a hand can draw.</param>
/// <param name="Corners">How many of them hold the arm in the end.</param>
/// <param name="Straight">Whether the straight line wins, the shortest way round the furniture, and the shortest that is free for the hand alone.</param>
sealed record HandProof(IReadOnlyList<Vector2>? Way, int Corners, bool Straight, bool Shortest, bool HandOnly)
{
    const float Clear = .3f;
    static readonly float[] lates = [0, .5f, 1];
    static readonly Vector2[] sides = [default, new(.15f, 0), new(-.15f, 0), new(0, .15f), new(0, -.15f)];

    public static HandProof Of(HandRoom room)
    {
        var search = new HandSearch(room);
        var way = WayOf(room, search);
        int corners = search.Arm.Count - 2;
        return new(way, corners, Wins(room, [room.Start, room.Loot[^1].Place]), Wins(room, search.Find(Care.None)), Wins(room, search.Find(Care.OfHand)));
    }

    /// <summary>A way that wins, also when it is drawn late or a little beside; nothing when there is none.</summary>
    public static IReadOnlyList<Vector2>? WayOf(HandRoom room, HandSearch? search = null)
    {
        search ??= new(room);
        // whether the hand alone comes through is known much sooner
        return search.Find(Care.Full with { Arm = null }) != null && search.Find(Care.Full) is { } way && Holds(room with { Way = HandTrial.Write(way) }) ? way : null;
    }

    /// <summary>Wins whenever it is begun and a little beside, and keeps clear of all traps.</summary>
    static bool Holds(HandRoom room) => HandTrial.Clearance(room) >= Clear && lates.All(late => HandTrial.Wins(room, late)) && sides.All(s => HandTrial.Wins(room, 0, s));

    static bool Wins(HandRoom room, IReadOnlyList<Vector2>? way) => way != null && HandTrial.Play(room, HandTrial.Write(way).Touches[0]).Outcome == true;
}
