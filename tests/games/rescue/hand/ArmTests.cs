/*
 * Checks the stretchy hand without a scene, by stepping HandPlay frame by frame with the finger's
 * place, or null when nothing touches. Begin lets a room come to rest, Draw leads the hand through
 * places and keeps holding it, and Release lets the play run on without a finger. The arm is a
 * rope that gains pivots at furniture corners and loses them on the way back, and traps react to
 * it as well as to the hand. Outcome is null while the play is open, true when won and false when
 * lost.
 */
using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Tests.Games.Rescue.Hand;

/// <summary>Arm, traps and loot in plain data.</summary>
public class ArmTests
{
    /// <summary>A box in the middle; the thief stands at the lower left.</summary>
    static readonly HandRoom Room = new() { Furniture = [new(0, 0, 3, 2)], Loot = [new("gem", 2.5f, 4)] };
    const float Frame = 1 / 60f;

    /// <summary>
    /// Half a second without a finger, so that the rope is anchored before a test draws.
    /// </summary>
    static HandPlay Begin(HandRoom? room = null)
    {
        var play = new HandPlay(room ?? Room);
        for (int i = 0; i < 30; i++) play.Step(Frame, null);
        return play;
    }

    /// <summary>Draws the hand through these places, and holds it.</summary>
    static HandPlay Draw(HandPlay play, params Vector2[] way)
    {
        var at = play.Hand.Place;
        play.Step(Frame, at);
        foreach (var to in way) { for (int i = 1; i <= 60; i++) play.Step(Frame, Vector2.Lerp(at, to, i / 60f)); at = to; }
        for (int i = 0; i < 30; i++) play.Step(Frame, at);
        return play;
    }

    /// <summary>
    /// Four seconds without a finger, enough for the hand to run back in these rooms.
    /// </summary>
    static void Release(HandPlay play) { for (int i = 0; i < 240; i++) play.Step(Frame, null); }

    [Fact]
    public void TheArmBendsRoundCornersAndLetsGoOnTheWayBack()
    {
        var play = Begin();
        Assert.Equal((true, 0), (play.Rope.isRopeAnchored, play.Rope.pivotsAdded));
        // Goes round the right side and over the top of the box, so the rope must bend at two
        // corners and stay outside the furniture. The second route runs back the same way and has
        // to free both.
        Draw(play, new(3.2f, -2), new(3.2f, 2.2f), new(0, 2.6f));
        Assert.Equal(2, play.Rope.pivotsAdded);
        Assert.True(play.Rope.Holds(0));
        Assert.All(play.Rope.Line, p => Assert.False(play.Furniture[0].Contains(p)));
        Draw(play, new(3.2f, 2.2f), new(3.2f, -3.4f), Room.Start);
        Assert.Equal(0, play.Rope.pivotsAdded);
    }

    [Fact]
    public void ACornerThatTheHandHadHardlyPassedLetsGoToo()
    {
        var rope = new RopeWrapController([Shape.Box(new(-3.2f, -1.2f), 2.6f, 1.5f)]);
        // The way must be a whole number of steps of .1; otherwise x would miss the end by more
        // than .01 and the loop would run on for ever. Going back from -2.99 instead of -2.98 puts
        // the places .01 beside the earlier ones, so the corner isn't freed merely because the
        // same points are met again.
        void Go(float from, float to) { for (float x = from; MathF.Abs(x - to) > .01f; x += MathF.Sign(to - from) * .1f) rope.Follow(new(x, -2.4f)); }
        rope.RopeIsJustShot(new(1, -2.4f));
        Assert.True(rope.RopeIsAnchored(new(-1.97f, .75f)));
        Go(1.02f, -2.98f);
        Assert.Equal(1, rope.pivotsAdded);
        Go(-2.99f, 1.01f);
        Assert.Equal(0, rope.pivotsAdded);
    }

    [Fact]
    public void AFlickSkipsNoCorner()
    {
        var play = Begin();
        // The finger jumps to each place at once instead of gliding. When the hand can't be
        // dragged, the finger is put on the hand's own place to take hold of it again, and the
        // rope must still find both corners.
        foreach (var to in new Vector2[] { new(3.4f, -2.2f), new(3.4f, 2.4f), new(-1, 2.6f) }) for (int i = 0; i < 25; i++) play.Step(Frame, play.Hand.is_dragable ? to : play.Hand.Place);
        Assert.Equal(2, play.Rope.pivotsAdded);
    }

    /// <summary>
    /// The arm is fastened in the middle of the sleeve. Its end has to come out at the edge, at
    /// most .02 away, even when the hand gives no point outside to aim for.
    /// </summary>
    [Theory]
    [InlineData(.6f, 0)] // towards the hand
    [InlineData(.05f, 0)] // the hand is inside as well
    public void TheArmsEndIsPushedOutOfWhatItHoldsOnTo(float x, float y)
    {
        var sleeve = Shape.Box(default, .4f, .4f);
        var end = RopeShootController.PushAnchorOutOfColliderBoundaries(sleeve, default, new(x, y));
        Assert.False(sleeve.Contains(end));
        Assert.InRange(sleeve.Distance(end, end), 0, .02f);
    }

    /// <summary>
    /// A shield fails against the bomb alone and freezing against the barrier alone, so those two
    /// rows tell the helps apart.
    /// </summary>
    public static TheoryData<Trap, bool, bool, bool> Traps => new()
    {
        // hand and arm, with shield, with freeze: does it end?
        { new(TrapKind.Dog, 3, -2), true, false, false },
        { new(TrapKind.Guard, 3, -2), true, false, false },
        { new(TrapKind.Barrier, 2, -3, 2, 0), true, false, true },
        { new(TrapKind.Beam, 3, -3.2f, 3, 0), true, false, false },
        { new(TrapKind.Bomb, 3, -2), true, true, false },
        { new(TrapKind.Water, 3, -2, W: 2, H: 1.4f), true, false, false },
    };

    [Theory]
    [MemberData(nameof(Traps))]
    public void WhatEndsARoomAndWhoHelps(Trap trap, bool plain, bool shielded, bool frozen)
    {
        // Plays the room anew for each kind of help, which is given after Begin and before the
        // hand moves. The last place is repeated to stay there a second longer, and a play that is
        // still open counts as not ended.
        bool Ends(Action<HandPlay> help)
        {
            var play = Begin(Room with { Traps = [trap] });
            help(play);
            Draw(play, new Vector2(3, -2), new(3.2f, 2), new(3.2f, 2));
            return play.Outcome == false;
        }
        Assert.Equal((plain, shielded, frozen), (Ends(_ => { }), Ends(p => p.isHandProtected = true), Ends(FreezeAllObjects.Freeze)));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void WhatRisesInWaterSinksAgainUnlessItRisesJustOnce(bool once, float size)
    {
        Trap away = new(TrapKind.Dog, 4, 6), pool = new(TrapKind.Water, 0, 0);
        var play = new HandPlay(Room);
        var fish = new Obstacle(away, Outlines.Of(away));
        var water = new ObstacleTrigger(pool, Shape.Disc(default, 1)) { isWater = true, callOnlyOnce = once, target = fish, scaleValue = 2, scaleDuration = .5f };
        // A second of contact is twice the scaling time, so the fish reaches its full size of 2.
        // Touch is repeated before each Step because a frame without it counts as having left the
        // water, as the second loop shows.
        for (int i = 0; i < 60; i++) { water.Touch(play, default); water.Step(play, Frame); }
        Assert.Equal(2, fish.Size);
        for (int i = 0; i < 60; i++) water.Step(play, Frame);
        Assert.Equal(size, fish.Size);
    }

    [Fact]
    public void AFirstTouchCanStartSomething()
    {
        int started = 0;
        var piece = new ObstacleTrigger(new(TrapKind.Dog, 0, 0), Shape.Disc(default, 1)) { animator = () => started++ };
        var play = new HandPlay(Room);
        // Five frames of contact start the animation once, and touching this piece doesn't end the
        // play.
        for (int i = 0; i < 5; i++) { piece.Touch(play, default); piece.Step(play, Frame); }
        Assert.Equal((1, null), (started, play.Outcome));
    }

    [Fact]
    public void TheArmAloneIsCaughtToo()
    {
        // the hand passes at a distance, the arm tightens onto the dog
        var play = Draw(Begin(Room with { Furniture = [], Traps = [new(TrapKind.Dog, -1, 1)] }), new(3, -3.5f), new(3.4f, 2));
        Assert.Null(play.Outcome);
        // Moving to the top swings the straight arm across the dog at (-1, 1), while the hand
        // stays more than 1.5 away from it. The check fails on null too, so the play must really
        // be lost.
        Draw(play, new Vector2(0, 4));
        Assert.False(play.Outcome);
        Assert.True(Vector2.Distance(play.Hand.Place, new(-1, 1)) > 1.5f);
    }

    [Fact]
    public void LettingGoOnLootBringsItBackAndElsewhereNothing()
    {
        var play = Draw(Begin(), new(3.2f, -2), new(3, 1.5f));
        // There is no loot where the hand is let go, so no way back begins and the play stays open
        // for another try.
        Release(play);
        Assert.Equal((null, null), (play.Back, play.Outcome));
        Draw(play, new Vector2(2.5f, 4));
        Release(play);
        Assert.True(play.Outcome);
        // Two points mean a straight arm: the corners were freed on the way back.
        Assert.Equal(2, play.Rope.Line.Count);
    }

    [Fact]
    public void AHandThatIsDroppedOnLootTakesNothing()
    {
        var play = Draw(Begin(), new(3.2f, -2), new(3.2f, 2), new(2.5f, 4));
        // The loot is touched, but Drop ends the hold without a grab, so Back stays null until the
        // hand is drawn there and let go properly.
        play.Hand.Drop();
        Release(play);
        Assert.Equal((true, null), (play.Hand.isPickedup, play.Back));
        Draw(play, new Vector2(2.5f, 4));
        Release(play);
        Assert.True(play.Outcome);
    }

    /// <summary>
    /// The follower is stepped by hand for four seconds. Without a loop it stops, wins and leaves
    /// the hand at the last point of the rope's line; with one it is still moving and the play
    /// stays open.
    /// </summary>
    [Theory]
    [InlineData(MovementType.MoveTowards, false)]
    [InlineData(MovementType.Slerp, false)]
    [InlineData(MovementType.MoveTowards, true)]
    public void TheHandRunsBackStraightInABowOrForEver(MovementType movement, bool loops)
    {
        var play = Draw(Begin(Room with { Furniture = [] }), new Vector2(3, 1));
        var back = new LineFollowerCustom(play) { movement = movement, isLoop = loops };
        for (int i = 0; i < 240; i++) back.Step(Frame);
        Assert.Equal((loops, loops ? null : (bool?)true), (back.startMove, play.Outcome));
        if (!loops) Assert.Equal(0, Vector2.Distance(play.Hand.Place, play.Rope.Line[^1]), .01f);
    }

    /// <summary>
    /// The loot is brought home in both cases, so the coin decides. Missing it gives a loss and not
    /// an open play.
    /// </summary>
    [Theory]
    [InlineData(2.2f, 0f, true)] // lies on the arm's way
    [InlineData(-3.5f, 2f, false)]
    public void WhatWaitsForTheWayBackHasToBeMet(float x, float y, bool won)
    {
        var play = Draw(Begin(Room with { WayBack = [new("coin", x, y)] }), new(3.2f, -2), new(3.2f, 2), new(2.5f, 4));
        Release(play);
        Assert.Equal(won, play.Outcome);
    }

    [Fact]
    public void OfSeveralThingsTheFirstStickAndTheLastIsGrabbed()
    {
        var play = Draw(Begin(Room with { Loot = [new("gem", 3, -2), new("ring", 2.5f, 4)] }), new(3, -2), new(3.2f, 1.2f));
        // The gem is taken in passing while the finger is still down; the ring needs the release,
        // and the win comes after that.
        Assert.Equal((true, false), (play.Targets[0].isPicked, play.Targets[1].isPicked));
        Draw(play, new Vector2(2.5f, 4));
        Release(play);
        Assert.True(play.Outcome);
    }

    [Theory]
    [InlineData(LootKind.Touch)]
    [InlineData(LootKind.Balloon)]
    public void SomeThingsAreWonByTouch(LootKind kind)
    {
        // There is no Release here, so the win has to come from contact alone.
        var play = Draw(Begin(Room with { Loot = [new("balloon", 3, -2, kind)] }), new Vector2(3, -2), new(3, -2));
        Assert.True(play.Outcome);
    }

    [Fact]
    public void AWalkerStandsSixSecondsAtEachEnd()
    {
        var trap = new Trap(TrapKind.Walker, 0, 3, 2.2f, 3);
        var walker = (Walker)LevelPiece.Of(trap).Single();
        var play = new HandPlay(Room with { Traps = [trap] });
        // Runs the same play forward until the given age, so the ages must be asked in rising
        // order.
        float At(float age) { while (play.Age < age) play.Step(Frame, null); return play.Pieces[0].Place.X; }
        Assert.Equal(0, At(5.9f), .01f);
        // He sets off after 6 seconds and needs about one for the 2.2, so at 6.5 he is half way.
        // At 12.9 he still stands at the far end, and by 14.1 he is back.
        Assert.Equal(1.1f, At(6.5f), .1f);
        Assert.Equal(2.2f, At(7.1f), .01f);
        Assert.Equal(2.2f, At(12.9f), .01f);
        Assert.Equal(0, At(14.1f), .01f);
        Assert.False(walker.IsFrozen);
        // a way is free while he stands long enough, and once he is frozen
        var crossed = new HandPlay(Room with { Traps = [trap], Way = HandTrial.Write([Room.Start, new(3, 3)]) });
        while (crossed.Age < 5.5f) crossed.Step(Frame, null);
        // At 5.5 seconds he stands still but will soon set off, too soon for the stored way to
        // count as free. Freezing him takes that limit away.
        Assert.False(crossed.IsWayFree);
        FreezeAllObjects.Freeze(crossed);
        Assert.True(crossed.IsWayFree);
    }
}
