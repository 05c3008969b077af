/*
 * Lays out rooms in which the hero is swung or carried across, each method filling the plan it is
 * given with ground, dangers, chains and a script of cuts. Chains and balls only hang until Then
 * puts them into the script, and the script keeps the order of the calls. So whatever must fall
 * first is scripted before Fling, which adds the two cuts of the swing, and a loop's chain comes
 * after it. The later layouts join these parts, some by calling an earlier layout and adding to
 * it.
 */
using Tessarine.Games.Rescue.Rope;
using static Tessarine.Levels.RopePlan;

namespace Tessarine.Levels;

/// <summary>From the tenth level on he has to be flung over something deadly, each time in another way.</summary>
static partial class RopeLayouts
{
    // ------------------------------------------------------------------ parts that return

    /// <summary>From the left over the lava; whatever has to be done first stands before it in the script.</summary>
    static void Fling(RopePlan p, float hero = -2.1f, float pivot = -.7f, float depth = 1.35f)
    {
        // The offsets keep two rooms of one layout from being equal. With the defaults the hero's
        // X lies from -2.2 to -1.95, the pivot's from -0.82 to -0.58 and the depth from 1.25 to
        // 1.5.
        var (a, b) = p.Swing(hero + p.Any(-.1f, .15f), pivot + p.Any(-.12f, .12f), depth + p.Any(-.1f, .15f));
        // The number depends on what is already scripted: 1 if the swing opens the room, 1.6 after
        // another cut. Calling Fling too early changes both the order and this number. The second
        // cut gets no number here.
        p.Then(p.Script.Count == 0 ? 1 : 1.6f, a).Then(null, b);
    }

    /// <summary>
    /// The door stands a little right of the middle: from 1 to 2.5 it is at 1.75 + 0.25 = 2.
    /// </summary>
    static void Islet(RopePlan p, float left, float right, float y = Low) => p.Stand(left, right, y, (left + right) / 2 + .25f);

    /// <summary>An enemy who hangs in a chain of his own.</summary>
    static ChainLine HangingEnemy(RopePlan p, float x, float feet, float leaps)
    {
        p.Enemy(x, feet, leaps);
        // The chain is returned but not scripted; the caller decides whether cutting it belongs to
        // the answer.
        return p.Chain(x, Top, "enemy");
    }

    /// <summary>A ball over an enemy on the ground, dropped first.</summary>
    static void Guard(RopePlan p, float x, float y = Low, Look look = Look.Ball)
    {
        // He leaps 1.1 to the left, towards a hero who comes from there. The ball below shares his
        // X, so both must move together.
        p.Enemy(x, y, x - 1.1f);
        p.Then(1, p.Ball(x, p.Any(2.2f, 2.9f), look));
    }

    /// <summary>A robot in a chain over the plate that takes its power.</summary>
    static void Robot(RopePlan p, float x, float ground)
    {
        p.Add(new(Look.Station, x, ground + .16f));
        p.Level = p.Level with { SpecialEnemy = new(x, ground + 1.9f) };
        // Plate, robot and chain share one X, so that he comes down on the plate when the chain is
        // cut.
        p.Then(1, p.Chain(x, Top, "special"));
    }

    // ------------------------------------------------------------------ one new thing each

    static void LongSwing(RopePlan p)
    {
        p.Stand(.9f, Wall, door: 2.4f);
        Fling(p);
    }

    static void Islet(RopePlan p)
    {
        // With edges given this is the helper above, not a call of itself.
        Islet(p, 1, 2.5f);
        Fling(p);
    }

    static void HookedUp(RopePlan p)
    {
        p.Stand(1.5f, Wall, door: 2.45f);
        // The first two places lie on the beam and return as chains in the script below; whoever
        // moves one must move it in both.
        p.Add(new(Look.Hook, .1f, -2.2f) { Points = [new(-1.4f, Top), new(.9f, Top), new(-.75f, 1.25f)] });
        var (a, b) = p.Swing(-2.35f, -1.5f, 1.7f);
        // The last two chains do not hang at the start, so they are named by place and not made
        // with p.Chain, which would hang them at once.
        p.Then(1, a).Then(null, b).Then(1.6f, new ChainLine(-1.4f, Top)).Then(null, new ChainLine(.9f, Top));
    }

    static void BalloonLift(RopePlan p)
    {
        p.Stand(.9f, Wall, door: 2.5f);
        // His chain is left out of the script on purpose of the room: the cut goes to the
        // balloon's chain below.
        HangingEnemy(p, 1.5f, .9f, .6f);
        p.Add(new(Look.Balloon, 1.5f, -.35f));
        // "a1" is the second piece of the arena, counted from 0: the ground is a0, the balloon a1.
        // Another arena piece added before the balloon would make this chain hold the wrong thing.
        p.Then(1, p.Chain(1.5f, Low + .05f, "a1"));
        Fling(p);
    }

    static void SawInTheAir(RopePlan p)
    {
        p.Stand(.8f, Wall, door: 2.45f);
        p.Add(new(Look.Saw, p.Any(.05f, .45f), p.Any(-.5f, .2f), .85f));
        Fling(p);
    }

    static void CannonShot(RopePlan p)
    {
        p.Stand(.8f, Wall, door: 2.5f);
        p.Add(new(Look.Cannon, -2.7f, Low + .75f) { To = 2.2f });
        // The enemy at 1.5 hangs between the cannon at -2.7 and its To at 2.2, and is cut loose
        // before the swing.
        p.Then(1, HangingEnemy(p, 1.5f, .6f, .6f));
        Fling(p);
    }

    static void PullTheLever(RopePlan p)
    {
        p.Stand(.9f, Wall, door: 2.5f);
        // Neither enemy nor lever has a cut of its own; the script holds only the two of the
        // swing, which therefore starts at 1.
        p.Enemy(1.45f, Low, .6f);
        p.Add(new(Look.Lever, .45f, 1.6f));
        Fling(p);
    }

    /// <summary>His only chain travels along the beam.</summary>
    static void Trolley(RopePlan p)
    {
        Islet(p, .2f, 1.45f);
        p.Level = p.Level with { Player = new(-2.2f, .6f) };
        // The upper end travels 4.4 units and is over the islet from 2.4 to 3.65 of them, so the
        // one cut must fall in between. No number is given for it.
        p.Then(null, p.Chain(new(-2.2f, Top) { EndPoint = new(2.2f, Top), Speed = p.Any(1.9f, 2.3f), WaitTime = .4f }));
    }

    static void ThroughTheLoop(RopePlan p)
    {
        Islet(p, 1, 2.5f);
        p.Add(new(Look.Snare, 1.55f, p.Any(.9f, 1.3f)) { Points = [new(1.55f, Top)] });
        p.Add(new(Look.Spikes, .5f, Low, .9f));
        Fling(p);
        // The same place as the loop's point above, scripted after the swing because the chain is
        // there only once the loop has caught him.
        p.Then(1.6f, new ChainLine(1.55f, Top));
    }

    static void OutOfPower(RopePlan p)
    {
        p.Stand(.8f, Wall, door: 2.55f);
        Robot(p, 1.35f, Low);
        Fling(p);
    }

    static void BombDrop(RopePlan p)
    {
        Islet(p, .9f, 2.7f);
        Guard(p, 1.4f, look: Look.Bomb);
        Fling(p);
    }

    /// <summary>A robot sees whoever flies past; a ball shuts its eyes.</summary>
    static void Watched(RopePlan p)
    {
        p.Stand(1, Wall, door: 2.5f);
        p.Stand(-.25f, .7f, -1.7f);
        // Eye, robot and ball share the X of the small stand's middle, so the ball falls on the
        // robot.
        p.Add(new(Look.Eye, .22f, .9f, 1.3f, 2));
        p.Level = p.Level with { SpecialEnemy = new(.22f, -1.7f) };
        p.Then(1, p.Ball(.22f, 3.2f));
        // The pivot lies 0.4 further left than usual, away from the stand in the middle.
        Fling(p, pivot: -1.1f);
    }

    static void BladeTrap(RopePlan p)
    {
        p.Stand(.6f, Wall, door: 2.5f);
        // Just inside the edge of the ground at 0.6, where a short flight would end.
        p.Add(new(Look.Blade, .65f, Low + .5f, .35f));
        Fling(p);
    }

    static void SwingToSpring(RopePlan p)
    {
        p.Stand(1.5f, Wall, .3f, door: 2.45f);
        // The path starts 0.1 above the spring, rises to 1.8 and ends at X 2, 0.3 above the high
        // ground that begins at 1.5.
        p.Add(new(Look.Spring, .75f, -2.3f) { Points = [new(.75f, -2.2f), new(.8f, .6f), new(1.3f, 1.8f), new(1.8f, 1.6f), new(2, .6f)] });
        Fling(p, pivot: -1.2f, depth: 1.7f);
    }

    static void SwingToPlank(RopePlan p)
    {
        p.Stand(-Wall, -1.6f, -2.5f, door: -2.5f);
        p.Add(new(Look.Plank, 1.5f, -1.2f, 1.5f) { To = 3 });
        p.Add(new(Look.Plank, -.4f, -1.5f, 1.3f) { To = -2 });
        // This one goes from right to left: the hero starts at 2.2 and the door is at -2.5.
        var (a, b) = p.Swing(2.2f, .95f, 1.5f);
        p.Then(1, a).Then(null, b);
    }

    /// <summary>The chain of the shutter must stay: a robot stands behind it.</summary>
    static void DoNotTouch(RopePlan p)
    {
        Islet(p, .9f, 2.7f);
        p.Stand(-Wall, -2, -2.1f);
        p.Level = p.Level with { SpecialEnemy = new(-2.65f, -2.1f), IsBarrierActive = true };
        p.Add(new(Look.Barrier, -2.12f, -1.2f, 1, 1.7f));
        // Ground is a0, the left stand a1, the shutter a2. The chain is hung but never scripted,
        // so the answer leaves it whole.
        p.Chain(-2.12f, Top, "a2");
        // The swing starts at about -0.7, to the right of the shutter at -2.12 and of the robot
        // behind it.
        Fling(p, -.7f, .3f, 1.35f);
    }

    static void SwingToFerry(RopePlan p)
    {
        p.Stand(1.6f, Wall, door: 2.5f);
        p.Add(new(Look.Ferry, 1.2f, -1.96f, 1.2f) { Points = [new(-.1f, -1.96f), new(2.4f, -1.96f)], Speed = 1.2f, Wait = 1.4f });
        Fling(p, pivot: -1.3f, depth: 1.7f);
    }

    // ------------------------------------------------------------------ known things together

    static void LeverAndSaw(RopePlan p) { PullTheLever(p); p.Add(new(Look.Saw, p.Any(-.5f, .1f), p.Any(-2.6f, -2), .9f)); p.Add(new(Look.Spikes, 2.85f, Low + .1f, .4f)); Door(p, 2.2f); }

    static void BallOnWheels(RopePlan p)
    {
        p.Stand(.8f, Wall, door: 2.5f);
        p.Enemy(1.6f, Low, .6f);
        p.Add(new(Look.Ball, .4f, 2.6f));
        // "0" is the first danger, the ball. Its chain is made by hand because it travels: after
        // 1.2 of its 2.3 units it is above the enemy at 1.6.
        p.Then(null, p.Chain(new(.4f, Top, "0") { EndPoint = new(2.7f, Top), Speed = .9f, WaitTime = .4f }));
        Fling(p);
    }

    /// <summary>The winner throws him to where the enemy stood.</summary>
    static void PrisonersPlace(RopePlan p)
    {
        Islet(p, 1, 2.6f);
        Guard(p, 1.4f);
        p.Add(new(Look.Saw, p.Any(.1f, .4f), p.Any(-.4f, .1f), .8f));
        p.Level = p.Level with { FightEnds = FightEnds.HeroAtEnemysPlace };
        Fling(p);
    }

    static void HookOverSaws(RopePlan p) { HookedUp(p); p.Add(new(Look.Saw, .95f, -2.7f, .8f)); p.Add(new(Look.Saw, -.9f, -2.7f, .8f)); }

    static void CannonIslet(RopePlan p)
    {
        Islet(p, 1, 2.6f);
        p.Add(new(Look.Cannon, -2.7f, Low + .75f) { To = 2.2f });
        p.Then(1, HangingEnemy(p, 1.5f, .6f, .6f));
        Fling(p);
    }

    static void LoopAndBall(RopePlan p)
    {
        Islet(p, .95f, 2.6f);
        p.Add(new(Look.Snare, 1.5f, p.Any(.9f, 1.3f)) { Points = [new(1.5f, Top)] });
        p.Enemy(2.15f, Low, 1.2f);
        p.Then(1, p.Ball(2.15f, 2.6f));
        Fling(p);
        // Third step of the answer: the ball clears the enemy, the swing brings him into the loop,
        // and this cut lets him down.
        p.Then(1.6f, new ChainLine(1.5f, Top));
    }

    static void TwoGuards(RopePlan p)
    {
        p.Stand(.8f, Wall, door: 2.6f);
        p.Enemy(1.3f, Low, .4f);
        var ball = p.Ball(1.3f, 2.7f);
        p.Add(new(Look.Station, 2.05f, Low + .16f));
        p.Level = p.Level with { SpecialEnemy = new(2.1f, 0) };
        // Guard and Robot would both script with 1; here the second cut has 1.4, so the parts are
        // put together by hand.
        p.Then(1, ball).Then(1.4f, p.Chain(2.1f, Top, "special"));
        Fling(p);
    }

    static void StationIslet(RopePlan p)
    {
        Islet(p, .9f, 2.7f);
        Robot(p, 1.3f, Low);
        p.Add(new(Look.Saw, p.Any(.1f, .4f), p.Any(-.5f, 0), .8f));
        Fling(p);
    }

    /// <summary>The enemy ends behind him.</summary>
    static void BehindHim(RopePlan p)
    {
        p.Stand(.6f, Wall, door: 2.5f);
        Guard(p, 1.9f, look: Look.Bomb);
        p.Add(new(Look.Blade, .65f, Low + .5f, .35f));
        p.Level = p.Level with { FightEnds = FightEnds.EnemyBehindHero };
        Fling(p);
    }

    /// <summary>
    /// The saw is added last and leaves the balloon's index "a1" as it was.
    /// </summary>
    static void BalloonAndSaw(RopePlan p) { BalloonLift(p); p.Add(new(Look.Saw, p.Any(0, .3f), p.Any(-1, -.5f), .8f)); }

    /// <summary>
    /// Both dangers lie left of the spring at 0.75, on the side he comes from.
    /// </summary>
    static void SpringPastSpikes(RopePlan p) { SwingToSpring(p); p.Add(new(Look.Spikes, -.25f, -2.3f, .6f)); p.Add(new(Look.Saw, -.6f, -.9f, .6f)); }

    static void TrolleyAndBall(RopePlan p)
    {
        Islet(p, .1f, 1.9f);
        p.Enemy(1, Low, 1.4f);
        // The hero's chain sets off by itself, so the ball has to go early; his chain is also
        // slower than in Trolley, 1.4 to 1.7 against 1.9 to 2.3.
        p.Then(.5f, p.Ball(1, 3.35f));
        p.Level = p.Level with { Player = new(-2.2f, .5f) };
        p.Then(null, p.Chain(new(-2.2f, Top) { EndPoint = new(2.2f, Top), Speed = p.Any(1.4f, 1.7f), WaitTime = .5f }));
    }

    static void HookAndLever(RopePlan p) { HookedUp(p); p.Enemy(2, Low, 1.4f); p.Add(new(Look.Lever, 1.05f, 1.5f)); }

    static void WatchedIslet(RopePlan p)
    {
        Islet(p, 1.1f, 2.7f);
        p.Stand(-.25f, .7f, -1.7f);
        p.Add(new(Look.Eye, .22f, .9f, 1.3f, 2));
        p.Level = p.Level with { SpecialEnemy = new(.22f, -1.7f) };
        p.Then(1, p.Ball(.22f, 3.2f));
        p.Enemy(1.6f, Low, .8f);
        p.Then(1.4f, p.Ball(1.6f, 2.6f, Look.Bomb));
        Fling(p, pivot: -1.1f);
    }

    /// <summary>
    /// The second saw reaches from 2.5 to 3.2 and so begins where the islet ends.
    /// </summary>
    static void LoopOverSaws(RopePlan p) { ThroughTheLoop(p); p.Add(new(Look.Saw, p.Any(.2f, .5f), p.Any(-.7f, -.3f), .8f)); p.Add(new(Look.Saw, 2.85f, Low - .3f, .7f)); }

    /// <summary>Everything he has learned; a winner goes back to his place and bows.</summary>
    static void LastShow(RopePlan p)
    {
        Islet(p, .95f, 2.7f);
        p.Add(new(Look.Cannon, -2.7f, Low + .75f) { To = 2.2f });
        p.Then(1, HangingEnemy(p, 1.4f, .6f, .6f));
        p.Level = p.Level with { FightEnds = FightEnds.EnemyBack };
        // The islet's door is at 1.825 + 0.25 = 2.075, so the loop hangs almost straight above it.
        p.Add(new(Look.Snare, 2.05f, p.Any(.9f, 1.3f)) { Points = [new(2.05f, Top)] });
        // whoever flies low comes to the door without the loop
        p.Add(new(Look.Saw, .8f, .15f, .7f));
        Fling(p);
        p.Then(1.6f, new ChainLine(2.05f, Top));
    }

    /// <summary>
    /// Moves the door sideways and keeps its height, so it must be called after the ground that
    /// sets the door.
    /// </summary>
    static void Door(RopePlan p, float x) => p.Level = p.Level with { Door = new(x, p.Level.Door.Y) };
}
