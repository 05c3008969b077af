using System.Diagnostics;
using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Takes finished rooms away from those who have learned a trick: a trap moves, or one more comes, while furniture and loot stay.
/// Much quicker than a new room.
/// </summary>
static class HandMoves
{
    /// <summary>Tries and seconds for a room; so few learned ones may win in the end that it is good enough.</summary>
    const int Tries = 60, Seconds = 45, Enough = 3;

    /// <summary>Nothing when no other place makes the room any better.</summary>
    public static HandRoom? Of(HandRoom room, int number, Random chance)
    {
        HandRoom? best = null;
        int least = Learned(room), winners = HandTwist.Winners(room).Count;
        var clock = Stopwatch.StartNew();
        for (int t = 0; t < Tries && least > Enough && clock.Elapsed.TotalSeconds < Seconds; t++)
        {
            var now = room.Traps.Length > 1 && chance.Next(5) > 0 ? room with { Traps = [.. room.Traps.Where((_, i) => i != t % room.Traps.Length)] } : room;
            if (new HandSearch(now).Find(Care.Full) == null) continue;
            var kinds = HandWish.Kinds(HandWish.Of(number, t) with { Setting = room.Setting, Main = room.Traps[0].Kind }, chance);
            for (int again = 0; again < 2 && now.Traps.Length < HandTwist.Most; again++)
            {
                List<IReadOnlyList<Vector2>> win = [.. HandTwist.Winners(now), .. HandTricks.LearnedWays(now).OfType<IReadOnlyList<Vector2>>().Where(way => HandTricks.Wins(now, way))];
                if (win.Count == 0 || HandTwist.Add(now, win, kinds, chance) is not { } next) break;
                now = next;
                if (Learned(now) is var left && left < least && HandTwist.Winners(now).Count <= winners)
                    (best, least) = (now with { Furniture = [.. now.Furniture.Select(f => HandPlan.Arranged(f, now))] }, left);
            }
        }
        return best;
    }

    /// <summary>So many of them win.</summary>
    static int Learned(HandRoom room) => HandTricks.LearnedWays(room).Count(way => HandTricks.Wins(room, way));
}
