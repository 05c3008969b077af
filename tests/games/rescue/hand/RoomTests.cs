/*
 * Checks the list of rooms as plain data and by simulated plays, without opening a stage. Some
 * tests play a room's own way, or a deliberately simple one, and look at the outcome; others
 * compare furniture, traps and loot across the list. The order of HandRooms.All matters
 * throughout, because room numbers, first appearances and streaks of wins are taken from it. Wins
 * turns the plays of several tricks into one text per trick, which both trick tests then search
 * for streaks.
 */
using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;
using Tessarine.Levels;

namespace Tessarine.Tests.Games.Rescue.Hand;

/// <summary>Every room, in plain data: its way wins, and a careless one mostly doesn't.</summary>
public class RoomTests
{
    /// <summary>
    /// The exact way and the same way shifted by .15 in each of four directions.
    /// </summary>
    static readonly Vector2[] sides = [default, new(.15f, 0), new(-.15f, 0), new(0, .15f), new(0, -.15f)];

    [Fact]
    public void EveryWayWinsAlsoLateAndBeside()
    {
        // Seven plays a room: five shifts on time, then the unshifted way half a second and a
        // whole second late.
        var failed = from room in HandRooms.All.Select((r, i) => (Room: r, Number: i + 1)).AsParallel()
                     from play in sides.Select(s => (Late: 0f, Aside: s)).Append((.5f, default)).Append((1f, default))
                     where !HandTrial.Wins(room.Room, play.Late, play.Aside)
                     select $"{room.Number} {play}";
        // Parallel results come in no fixed order, so they are sorted to keep the message the same
        // from run to run.
        Assert.True(!failed.Any(), string.Join("\n", failed.Order()));
    }

    [Fact]
    public void EveryWayKeepsClearOfAllTraps()
    {
        var near = HandRooms.All.Select((r, i) => (Number: i + 1, Clear: HandTrial.Clearance(r))).Where(r => r.Clear < .3f);
        Assert.Empty(near);
    }

    /// <summary>
    /// Goes by the order of LootKind, from Balloon upwards. The planned end of the touch may lie at
    /// most half a second after the play is over: a pause of 1 and a stroke of 3 seconds against an
    /// age of 3.6 leaves .4, which passes.
    /// </summary>
    [Fact]
    public void NoWayGoesOnBehindWhatIsWonByATouch() =>
        Assert.All(HandRooms.All.Where(r => r.Loot[^1].Kind >= LootKind.Balloon), r =>
            Assert.InRange(r.Way.Touches[0].Pause + r.Way.Touches[0].Seconds!.Value - HandWay.Play(r, r.Way.Touches[0]).Age, 0, .5f));

    /// <summary>
    /// Each trap is taken out of its room before it is fitted in again, or it would be in its own
    /// way.
    /// </summary>
    [Fact]
    public void NobodyIsCoveredAndNoGuardSleepsBelowFurniture() =>
        Assert.All(HandRooms.All, r => Assert.All(r.Traps, t => Assert.True(HandPlan.Fits(r with { Traps = [.. r.Traps.Where(o => o != t)] }, t), $"{t}")));

    /// <summary>Along the walls, the shortest way, far from everything that sleeps: each trick wins a quarter at most, and never five in a row.</summary>
    [Fact]
    public void NoTrickWinsMoreThanAFewRooms()
    {
        foreach (var (name, won) in Wins(HandTricks.Names, HandTricks.Ways))
            Assert.True(won.Count(c => c == 'W') <= HandTricks.Most && !won.Contains("WWWWW"), $"{name} {won}");
    }

    /// <summary>Always the long way round, always by the outside: whoever has learned that wins more, but no five in a row either.</summary>
    [Fact, Trait("Category", "Levels")]
    public void NoLearnedTrickWinsFiveRoomsInARow() =>
        Assert.All(Wins(HandTricks.Learned, HandTricks.LearnedWays), trick => Assert.DoesNotContain("WWWWW", trick.Won));

    /// <summary>
    /// Gives one text per trick with a letter per room, starting at room HandTricks.From: a trick
    /// that wins the first and third of three rooms reads "W.W". Names and ways are matched by
    /// position, so both must come in the same order and each room needs a way, possibly null, for
    /// every name.
    /// </summary>
    static IEnumerable<(string Name, string Won)> Wins(IEnumerable<string> names, Func<HandRoom, IEnumerable<IReadOnlyList<Vector2>?>> ways)
    {
        // AsOrdered keeps the rooms in their sequence; without it five W in a row would say
        // nothing about neighbouring rooms.
        var wins = HandRooms.All.Skip(HandTricks.From - 1).AsParallel().AsOrdered().Select(r => ways(r).Select(way => HandTricks.Wins(r, way)).ToArray()).ToArray();
        return names.Select((name, i) => (name, string.Concat(wins.Select(w => w[i] ? 'W' : '.'))));
    }

    [Fact]
    public void NobodyIsCaughtWhoWaits() => Assert.All(HandRooms.All, r =>
    {
        // Twenty seconds in steps of a thirtieth with no finger down must end neither in a loss
        // nor in a win.
        var play = new HandPlay(r);
        while (play.Age < 20) play.Step(1 / 30f, null);
        Assert.Null(play.Outcome);
    });

    [Fact]
    public void EveryRoomIsAnotherAndLeavesAChoiceOfWays()
    {
        // Takes X without its sign, so a room that is merely the mirror image of another counts as
        // the same.
        Assert.Equal(HandRooms.All.Count, HandRooms.All.DistinctBy(r => string.Join(' ', r.Furniture.Select(f => $"{MathF.Abs(f.X)} {f.Y} {f.W} {f.H}"))).Count());
        Assert.All(HandRooms.All.Skip(10), r => Assert.True(HandPlan.HasWays(r)));
        // Within a setting each room is compared with those before it, so every pair is measured
        // once.
        Assert.All(HandRooms.All.GroupBy(r => r.Setting), rooms =>
            Assert.DoesNotContain(rooms.SelectMany((r, i) => rooms.Take(i).Select(o => HandPlan.Difference(r, o))), d => d < HandPlan.Alike));
    }

    [Fact]
    public void NoTrapIsInNearlyEveryRoomAndEachSettingHasItsOwnMix()
    {
        int In(IEnumerable<HandRoom> rooms, TrapKind kind) => rooms.Count(r => r.Traps.Any(t => t.Kind == kind));
        // In a set of 140 rooms each kind of trap has to appear in 17 to 67.
        Assert.All(Enum.GetValues<TrapKind>(), k => Assert.InRange(In(HandRooms.All, k) / (float)HandRooms.All.Count, .12f, .48f));
        // A setting's mix is its three commonest traps in order of frequency, so the same three in
        // another order count as a different mix.
        var mixes = HandRooms.All.Skip(10).GroupBy(r => r.Setting).Select(s => string.Join(' ', Enum.GetValues<TrapKind>().OrderByDescending(k => In(s, k)).Take(3)));
        Assert.True(mixes.Distinct().Count() >= 10);
    }

    [Fact]
    public void NewThingsComeOneAtATime()
    {
        Func<HandRoom, bool>[] things =
        [
            .. Enum.GetValues<TrapKind>().Select(k => (Func<HandRoom, bool>)(r => r.Traps.Any(t => t.Kind == k))),
            .. new[] { LootKind.Balloon, LootKind.Hole, LootKind.Locker, LootKind.Touch }.Select(k => (Func<HandRoom, bool>)(r => r.Loot.Any(l => l.Kind == k))),
            r => r.Traps.Any(t => t.Covered), r => r.WayBack.Length > 0, r => r.Loot.Length > 1,
        ];
        // A thing found in no room gets the length of the list plus 1.
        int[] first = [.. things.Select(t => HandRooms.All.TakeWhile(r => !t(r)).Count() + 1)];
        // No two things may make their first appearance in the same room; which of them comes
        // first is left open.
        Assert.Equal(first.Distinct(), first);
        Assert.All(first, n => Assert.InRange(n, 3, 50));
    }

    /// <summary>
    /// A line from the start straight to the last loot. A play that ends undecided passes as well,
    /// since only a win is ruled out.
    /// </summary>
    [Fact]
    public void FromTheThirdOnTheStraightLineLoses() =>
        Assert.DoesNotContain(HandRooms.All.Skip(2), r => HandWay.Play(r, HandTrial.Write([r.Start, r.Loot[^1].Place]).Touches[0]).Outcome == true);
}
