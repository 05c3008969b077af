using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>Finds a way that wins a room and can be drawn by a hand.</summary>
static class HandProof
{
    const float Clear = .3f;
    static readonly float[] lates = [0, .5f, 1];
    static readonly Vector2[] sides = [default, new(.15f, 0), new(-.15f, 0), new(0, .15f), new(0, -.15f)];

    /// <summary>A way that wins, also when it is drawn late or a little beside; nothing when there is none.</summary>
    public static IReadOnlyList<Vector2>? WayOf(HandRoom room)
    {
        var search = new HandSearch(room);
        // whether the hand alone comes through is known much sooner
        return search.Find(Care.Full with { Arm = null }) != null && search.Find(Care.Full) is { } way && Holds(room with { Way = HandTrial.Write(way) }) ? way : null;
    }

    /// <summary>Wins whenever it is begun and a little beside, and keeps clear of all traps.</summary>
    static bool Holds(HandRoom room) => HandTrial.Clearance(room) >= Clear && lates.All(late => HandTrial.Wins(room, late)) && sides.All(s => HandTrial.Wins(room, 0, s));
}
