using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>Takes a room away from those who know one trick: a further trap lies in their way or under their arm, and another way stays free.</summary>
static class HandTwist
{
    /// <summary>So many traps a room may have.</summary>
    public const int Most = 5;
    /// <summary>Places to try, searches for another way, and places that are good enough to choose from.</summary>
    const int Spots = 3000, Searches = 16, Good = 2;

    /// <summary>Nothing when no trap does it, or a room where none is needed.</summary>
    /// <param name="kinds">The first ones are tried first.</param>
    /// <param name="leaves">So many of them may win all the same.</param>
    public static HandRoom? Of(HandRoom room, IReadOnlyList<TrapKind> kinds, int leaves, Random chance)
    {
        // a way has to be there from the start
        if (new HandSearch(room).Find(Care.Full) == null) return null;
        for (var now = room; ;)
        {
            var winners = Winners(now);
            if (winners.Count <= leaves) return now.Traps.Length == 0 ? null : Needed(now, winners.Count);
            if (now.Traps.Length == Most || Add(now, winners, kinds, chance) is not { } next) return null;
            now = next;
        }
    }

    /// <summary>Without those that keep nobody from winning; the main one stays.</summary>
    static HandRoom Needed(HandRoom room, int winners)
    {
        foreach (var trap in room.Traps.Skip(1).ToArray())
        {
            var without = room with { Traps = [.. room.Traps.Where(t => t != trap)] };
            if (Winners(without).Count <= winners) room = without;
        }
        return room;
    }

    public static List<IReadOnlyList<Vector2>> Winners(HandRoom room) => [.. HandTricks.Ways(room).OfType<IReadOnlyList<Vector2>>().Where(way => HandTricks.Wins(room, way))];

    /// <summary>One trap more, in the way of those who would win or under their arm: of a few places the one that stops most of them.</summary>
    public static HandRoom? Add(HandRoom room, List<IReadOnlyList<Vector2>> winners, IReadOnlyList<TrapKind> kinds, Random chance)
    {
        HandRoom? best = null;
        IReadOnlyList<Vector2>[] arms = [.. winners.Select(w => HandWay.Arm(room with { Way = HandTrial.Write(w) }))];
        for (int i = 0, least = winners.Count, good = 0, searches = 0; i < Spots && good < Good && searches < Searches && least > 0; i++)
        {
            int who = chance.Next(winners.Count);
            var line = chance.Next(4) > 0 ? arms[who] : winners[who];
            if (line.Count < 2) continue;
            var on = line == arms[who] && line.Count > 2 && chance.Next(2) == 0 ? line[1 + chance.Next(line.Count - 2)] : HandWay.Along(line, .1f + .8f * chance.NextSingle());
            if (HandMaker.Trap(kinds[i * kinds.Count / Spots], room, on, chance) is not { } trap || !HandPlan.Fits(room, trap)) continue;
            var tried = room with { Traps = [.. room.Traps, trap] };
            int left = winners.Count(w => HandTricks.Wins(tried, w));
            if (left >= least) continue;
            searches++;
            if (HandProof.WayOf(tried) is not { } way) continue;
            (best, least) = (tried with { Way = HandTrial.Write(way) }, left);
            good++;
        }
        return best;
    }
}
