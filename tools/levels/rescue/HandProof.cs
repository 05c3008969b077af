using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>What a room asks of its player, found by playing it.</summary>
/// <param name="Way">The way that wins; nothing when there is none that a hand can draw.</param>
/// <param name="Straight">Whether the straight line wins, the shortest way round the furniture, and the shortest that is free for the hand alone.</param>
sealed record HandProof(IReadOnlyList<Vector2>? Way, bool Straight, bool Shortest, bool HandOnly)
{
    static readonly float[] lates = [0, .5f, 1];
    static readonly Vector2[] sides = [default, new(.15f, 0), new(-.15f, 0), new(0, .15f), new(0, -.15f)];

    public static HandProof Of(HandRoom room)
    {
        var search = new HandSearch(room);
        var way = search.Find(Care.Full);
        if (way != null && !Holds(room with { Way = HandTrial.Write(way) })) way = null;
        return new(way, Wins(room, [room.Start, room.Loot[^1].Place]), Wins(room, search.Find(Care.None)), Wins(room, search.Find(Care.OfHand)));
    }

    /// <summary>Wins whenever it is begun and a little beside.</summary>
    public static bool Holds(HandRoom room) => lates.All(late => HandTrial.Wins(room, late)) && sides.All(s => HandTrial.Wins(room, 0, s));

    static bool Wins(HandRoom room, IReadOnlyList<Vector2>? way) => way != null && HandTrial.Play(room, HandTrial.Write(way).Touches[0]).Outcome == true;
}
