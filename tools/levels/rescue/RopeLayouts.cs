/*
 * Describes arenas as methods that fill the RopePlan they are given: first the stands and dangers,
 * then the chains, and last the script of cuts that solves the arena. Chains come back from Swing
 * and Ball so that Then can name them in the script. A method that sets p.Level afresh must do so
 * first, because Stand, Swing and Enemy write the door, the hero and the bandit into that same
 * level.
 */
using Tessarine.Games.Rescue.Rope;
using static Tessarine.Levels.RopePlan;

namespace Tessarine.Levels;

/// <summary>The arenas of the rope rescue, in the order of play. Each brings in one thing, or sets known ones together anew.</summary>
static partial class RopeLayouts
{
    public static readonly IReadOnlyList<Action<RopePlan>> All =
    [
        First, OverTheGap, WrongSide, BallFirst, Planks, FerryRide, TwoBalls, TheShow, Springboard, LongSwing,
        SwingToPlank, OutOfPower, DoNotTouch, Islet, CannonShot, PullTheLever, Watched, BombDrop, ThroughTheLoop, HookedUp,
        SawInTheAir, TwoGuards, SwingToSpring, BalloonLift, LeverAndSaw, CannonIslet, LoopAndBall, Trolley, PrisonersPlace, WatchedIslet,
        StationIslet, BladeTrap, HookAndLever, LoopOverSaws, BehindHim, BallOnWheels, SwingToFerry, TrolleyAndBall, HookOverSaws, SpringPastSpikes,
        BalloonAndSaw, LastShow,
    ];

    static void First(RopePlan p)
    {
        p.Level = new() { Zoom = 1, Hint = "One swipe through both" };
        p.Stand(-2.3f, 2.3f, -1, door: 1.5f);
        var (a, b) = p.Swing(-.6f, -.4f, 1.5f, 3);
        // Comes after Swing, which works out a place for the hero from the depth; this one
        // replaces it, while the chains stay where Swing hung them.
        p.Level = p.Level with { Player = new(-.5f, .07f) };
        p.Then(1, a, b);
    }

    static void OverTheGap(RopePlan p)
    {
        p.Level = new() { Zoom = 1 };
        p.Stand(-.1f, 2.3f, -1.1f, door: 1.65f);
        var (a, b) = p.Swing(-1.3f, .35f, 1.25f, 3);
        // The first cut sets him swinging; null leaves the moment of letting go to be searched
        // for.
        p.Then(1, a).Then(null, b);
    }

    static void WrongSide(RopePlan p)
    {
        p.Stand(-Wall, -.9f);
        p.Stand(.5f, Wall, door: 2.4f);
        // The pivot is drawn at random, so the moment of the second cut can't be a fixed number
        // here.
        var (a, b) = p.Swing(-1.8f, p.Any(.3f, .6f), 1.6f);
        p.Then(1, a).Then(null, b);
    }

    static void BallFirst(RopePlan p)
    {
        p.Stand(-2.4f, Wall, door: 2.4f);
        // Hangs at the same x as the bandit below, so it falls on him; move both together.
        var ball = p.Ball(.7f, 2.9f);
        p.Enemy(.7f, Low, -.8f);
        var (a, b) = p.Swing(-1.5f, -1.3f, 2.5f);
        p.Then(1, ball).Then(1.5f, a, b);
    }

    static void Planks(RopePlan p)
    {
        p.Stand(.9f, Wall, -2.5f, door: 2.4f);
        p.Add(new(Look.Plank, -1.7f, -1.3f, 1.6f) { To = -3 });
        p.Add(new(Look.Plank, .3f, -1.3f, 1.7f) { To = 1.9f });
        var (a, b) = p.Swing(-1.7f, .25f, 1.6f);
        p.Then(1, a).Then(null, b);
    }

    static void Springboard(RopePlan p)
    {
        p.Stand(1.5f, Wall, -.9f, door: 2.45f);
        p.Add(new(Look.Spikes, -1.9f, -2.2f, 1.1f));
        // Both routes must end over the stand: 1.95 and 2.05 lie between 1.5 and Wall, and -.7 is
        // just above its height of -.9.
        p.Add(new(Look.Spring, -.2f, -2.3f) { Points = [new(-.2f, -2.2f), new(.2f, .2f), new(.9f, 1.1f), new(1.6f, .6f), new(1.95f, -.7f)] });
        p.Add(new(Look.Spring, .55f, -2.3f) { Points = [new(.55f, -2.2f), new(.7f, .2f), new(1.2f, 1.1f), new(1.7f, .6f), new(2.05f, -.7f)] });
        var (a, b) = p.Swing(-1.9f, -.2f, 1.7f);
        p.Then(1, a).Then(null, b);
    }

    static void TheShow(RopePlan p)
    {
        p.Stand(-Wall, -1.2f);
        p.Stand(.75f, Wall, door: 2.4f);
        p.Add(new(Look.Saw, -.25f, -2.9f, .95f));
        var ball = p.Ball(-2.3f, 1.3f);
        p.Enemy(-2.3f, Low, .9f);
        var (a, b) = p.Swing(-.3f, 1.45f, 1.6f);
        p.Then(1, ball).Then(1.5f, a).Then(null, b);
    }

    static void FerryRide(RopePlan p)
    {
        p.Stand(1.2f, Wall, door: 2.4f);
        p.Add(new(Look.Ferry, 1.8f, -1.96f, 1.3f) { Points = [new(-1.7f, -1.96f), new(2, -1.96f)], Speed = 1.5f, Wait = 1.5f });
        var (a, b) = p.Swing(-1.7f, -1.5f, 2.3f);
        // Both chains go in one cut, so he drops instead of swinging; the moment is left open
        // because the ferry has to be below him.
        p.Then(null, a, b);
    }

    static void TwoBalls(RopePlan p)
    {
        p.Stand(-2.7f, Wall, door: 2.45f);
        // A decoy: its chain is in the arena but in no cut of the script.
        p.Ball(-.2f, 1.6f);
        var ball = p.Ball(1.2f, 2.9f);
        p.Enemy(1.2f, Low, -.8f);
        var (a, b) = p.Swing(-1.7f, -1.5f, 2.5f);
        p.Then(1, ball).Then(1.5f, a, b);
    }
}
