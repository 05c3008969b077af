/*
 * Checks the rules of the wood screw board through real taps, drags and simulated time. Each test
 * describes a small level as data, opens it with Open, which builds only the board and lets .3
 * seconds pass, and then acts through Tap, stage.Press, stage.Drag or WoodReplay.Turn. Screws are
 * addressed by the index of their hole in level.holes, so the order of the holes in a WoodLevel
 * matters to the test. Flying screws, swinging planks and undo all need time, so a check made
 * before stage.Run sees the state at the tap and one made after it sees the result.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.WoodScrews;
using static Tessarine.Tests.Games.Sorting.WoodScrews.WoodHands;

namespace Tessarine.Tests.Games.Sorting.WoodScrews;

/// <summary>The board alone, without clock and buttons: screws, holes and planks.</summary>
public sealed class WoodBoardTests
{
    /// <summary>A beam on two screws (0 and 1), a block below its left half that hides an empty hole (2), and free holes 3 to 5; 6 is locked.</summary>
    static readonly WoodLevel Small = new("small",
        [new(340, 500, true), new(740, 500, true), new(340, 1100), new(140, 300), new(540, 300), new(940, 300), new(940, 900, Locked: true), new(240, 1100, true), new(440, 1100, true)],
        [
            new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 500, 0, 0, [[-200, 0], [200, 0]]),
            new("M-160 -60 H160 V60 H-160 Z", "Birch", 340, 1100, 0, 0, [[-100, 0], [100, 0]]),
        ], []);

    /// <summary>
    /// Builds the board directly from the given level, so nothing stored decides which one opens.
    /// The caller owns the stage and must dispose it.
    /// </summary>
    static Stage Open(WoodLevel level)
    {
        var stage = Stage.Of(scene => WoodScene.BuildLevel(scene, level, level.Name));
        stage.Run(.3f);
        return stage;
    }

    [Fact]
    public void AScrewIsLiftedPutBackExchangedAndRefusedBySolidWood()
    {
        using var stage = Open(Small);
        var level = Level(stage);
        Tap(stage, 0);
        Assert.Equal(level.holes[0], level.holdingScrew);
        Assert.Equal(2, level.woods[0].ScrewCount); // it still holds
        Tap(stage, 0);
        Assert.Null(level.holdingScrew);
        Tap(stage, 0);
        stage.Press(340, 340); // its head
        Assert.Null(level.holdingScrew);
        Tap(stage, 0);
        // Tapping another screw while one is lifted puts the first back and lifts the second, so
        // the hand holds one screw at a time.
        Tap(stage, 1);
        Assert.Equal(level.holes[1], level.holdingScrew);
        // Hole 2 lies at (340, 1100), the middle of the block, whose own holes are 100 to either
        // side. The tap meets solid wood: screw 1 stays lifted, and the hole counts neither as
        // free nor as filled.
        Tap(stage, 2); // hidden under the block
        stage.Run(1);
        Assert.Equal((level.holes[1], false, false), (level.holdingScrew, level.holes[2].IsFree, level.holes[2].HasScrew));
        Tap(stage, 3);
        stage.Run(.3f);
        Assert.Equal((true, false, 1), (level.holes[3].HasScrew, level.holes[1].HasScrew, level.woods[0].ScrewCount));
        Assert.Null(level.holdingScrew);
        // A drag that ends where no screw can go leaves the screw lifted from its old hole, so the
        // next drag can start from the same place.
        stage.Drag((340, 500), (340, 1100)); // into solid wood
        Assert.Equal(level.holes[0], level.holdingScrew);
        stage.Drag((340, 500), (540, 300));
        stage.Run(.3f);
        Assert.True(level.holes[4].HasScrew);
    }

    [Fact]
    public void ATapThatSlipsTowardsTheNextHoleOnlyLiftsTheScrew()
    {
        WoodLevel level = new("close", [new(500, 500, true), new(640, 500)], [new("M-50 -50 H50 V300 H-50 Z", "Oak", 500, 500, 0, 0, [[0, 0]])], []);
        using var stage = Open(level);
        // The holes are 140 apart, with their middle at x = 570. The finger comes down at 567,
        // nearer to the screw, and leaves at 575, which is 75 from the screw but 65 from the empty
        // hole. Such a short slip must count as a tap on the screw and not as a move.
        stage.Drag((567, 500), (575, 500), .05f);
        Assert.Equal((Level(stage).holes[0], false), (Level(stage).holdingScrew, Level(stage).holes[1].HasScrew));
    }

    [Fact]
    public void APlankSwingsAboutItsLastScrewAndCalmsDownThenFallsWithoutAny()
    {
        using var stage = Open(Small);
        var (level, beam) = (Level(stage), Level(stage).woods[0]);
        Tap(stage, 0);
        Tap(stage, 3);
        stage.Run(.3f);
        // Both limits are needed: the first shows that the beam really swings, the second that the
        // swing dies down instead of going on.
        Assert.True(MathF.Abs(beam.rb.Spin) > 60);
        stage.Run(2.5f);
        Assert.InRange(MathF.Abs(beam.rb.Spin), 0, 20);
        // The beam's second hole must stay on screw 1 through the whole swing, or the joint would
        // have drifted.
        Assert.InRange(Vector2.Distance(beam.holes[1].Object.WorldPosition, level.holes[1].Object.WorldPosition), 0, .03f);
        // a quick player is ahead of the flying screw
        Tap(stage, 1);
        Tap(stage, 4);
        Tap(stage, 7);
        stage.Run(.3f);
        // No time passes between the three taps. The beam has already lost its last screw although
        // that screw is still on its way to hole 4, and screw 7 can be lifted at once.
        Assert.Equal((0, level.holes[7]), (beam.ScrewCount, level.holdingScrew));
        Assert.True(stage.RunUntil(() => beam.IsCollected, 4));
        // The block still hangs on its two screws, so one collected plank does not end the level.
        Assert.Equal((1, true), (level.woodCollected, level.isPlaying));
    }

    [Fact]
    public void AHangingPlankTakesAScrewWhereItsHolesLineUpAndUndoTakesItBack()
    {
        // The beam's holes are 400 apart. Once screw 0 is gone it hangs straight down from hole 1
        // at (740, 400), which brings its free hole to (740, 800), exactly over hole 2.
        WoodLevel level = new("hanging", [new(340, 400, true), new(740, 400, true), new(740, 800), new(140, 1200)],
            [new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 400, 0, 0, [[-200, 0], [200, 0]])], []);
        using var stage = Open(level);
        var (game, beam) = (Level(stage), Level(stage).woods[0]);
        WoodReplay.Turn(stage, game, 0, 3);
        stage.Run(4);
        var hanging = beam.Object.Position;
        Assert.True(WoodReplay.Turn(stage, game, 1, 2)); // from its upper hole to its lower one
        stage.Run(.05f);
        Assert.Equal((1, game.holes[2]), (beam.ScrewCount, beam.ScrewHole));
        stage.Run(2);
        Assert.True(Vector2.Distance(hanging, beam.Object.Position) > .5f); // it stood on end and tips over
        game.UndoLastMove();
        stage.Run(2.5f);
        Assert.Equal((1, game.holes[1]), (beam.ScrewCount, beam.ScrewHole));
        Assert.InRange(Vector2.Distance(hanging, beam.Object.Position), 0, .1f);
        // After the undo the beam hangs as before, so a second screw fits through its lower hole
        // as well and both hold it.
        Assert.True(WoodReplay.Turn(stage, game, 3, 2));
        stage.Run(.3f);
        Assert.Equal(2, beam.ScrewCount);
    }

    [Fact]
    public void ARewardOpensALockedHole()
    {
        using var stage = Open(Small);
        Tap(stage, 6);
        stage.Run(4);
        Assert.False(Level(stage).holes[6].isAdBlocked);
        Tap(stage, 0);
        Tap(stage, 6);
        // Read without letting time pass: a hole counts as filled from the tap on, while the screw
        // is still flying.
        Assert.True(Level(stage).holes[6].HasScrew);
    }

    [Fact]
    public void APlankThatLosesItsLastScrewToTheScrewdriverFallsWithoutAJump()
    {
        using var stage = Open(Small);
        var (level, beam) = (Level(stage), Level(stage).woods[0]);
        WoodReplay.Turn(stage, level, 0, 3);
        stage.Run(3);
        level.ReadyScrewDriver();
        Tap(stage, 1);
        // The place is taken after the tap, while the screwdriver is still turning and the screw
        // still holds. Three steps after it lets go, the beam must have moved a little, at least
        // .001, but no more than .1, which a jump would exceed.
        var place = beam.Object.Position;
        Assert.True(stage.RunUntil(() => beam.ScrewCount == 0, 2));
        stage.Steps(3);
        Assert.InRange(Vector2.Distance(place, beam.Object.Position), .001f, .1f);
    }

    [Fact]
    public void UndoTakesBackWhatFellSoThatNoScrewGoesThroughSolidWood()
    {
        using var stage = Open(Small);
        var (level, beam) = (Level(stage), Level(stage).woods[0]);
        WoodReplay.Turn(stage, level, 0, 3);
        stage.Run(3);
        var place = beam.Object.Position;
        WoodReplay.Turn(stage, level, 1, 4);
        stage.Run(.5f);
        // The undo has to come while the beam is in the air: held by nothing, but not yet
        // collected.
        Assert.Equal((0, false), (beam.ScrewCount, beam.IsCollected));
        Assert.True(Vector2.Distance(place, beam.Object.Position) > 1);
        level.UndoLastMove();
        stage.Run(2.5f);
        Assert.Equal((1, level.holes[1]), (beam.ScrewCount, beam.ScrewHole));
        Assert.InRange(Vector2.Distance(place, beam.Object.Position), 0, .1f);
    }

    [Fact]
    public void AScrewAndItsHoleTappedDuringAnUndoAreAMoveAfterIt()
    {
        using var stage = Open(Small);
        var level = Level(stage);
        WoodReplay.Turn(stage, level, 0, 3);
        stage.Run(.5f);
        level.UndoLastMove();
        stage.Run(.3f);
        // Both taps come .3 seconds into the undo. They are kept and carried out once it has
        // ended, so screw 7 lands in hole 4.
        WoodReplay.Turn(stage, level, 7, 4);
        stage.Run(2.5f);
        Assert.Equal((true, false), (level.holes[4].HasScrew, level.holes[7].HasScrew));
    }

    [Fact]
    public void ABoardIsStuckWhenNoHoleTakesAScrew()
    {
        // Hole 2 is covered by the solid middle of the beam and hole 3 is locked, so neither screw
        // has anywhere to go until the lock is removed.
        WoodLevel full = new("full", [new(340, 500, true), new(740, 500, true), new(540, 500), new(540, 900, Locked: true)],
            [new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 500, 0, 0, [[-200, 0], [200, 0]])], []);
        using var stage = Open(full);
        Assert.True(Level(stage).IsStuck);
        Level(stage).holes[3].RemoveAdBlock();
        Assert.False(Level(stage).IsStuck);
    }

    [Fact]
    public void ScrewsThatOnlyGoRoundAreNoticedUntilAPlankHasRoomToFall()
    {
        WoodLevel tight = new("tight", [new(340, 500, true), new(740, 500, true), new(340, 1100, true), new(540, 1100), new(940, 900, Locked: true)],
            [new("M-260 -60 H260 V60 H-260 Z", "Oak", 540, 500, 0, 0, [[-200, 0], [200, 0]])], []);
        using var stage = Open(tight);
        var level = Level(stage);
        for (int i = 0; i < 10; i++)
        {
            Assert.False(level.IsGoingRound);
            // The loose screw goes from 2 to 3 when i is even and back from 3 to 2 when it is odd.
            // The flag must stay down before each of the ten moves and be up after the tenth.
            Assert.True(WoodReplay.Turn(stage, level, 2 + i % 2, 3 - i % 2));
            stage.Run(.3f);
        }
        Assert.True(level.IsGoingRound);
        level.holes[4].RemoveAdBlock();
        Assert.False(level.IsGoingRound);
    }

    [Fact]
    public void ATappedWheelTurnsAndAPlankStays()
    {
        WoodLevel wheel = new("wheel", [new(340, 500, true), new(740, 500, true), new(940, 500, true)],
        [
            new("M-100 0 A100 100 0 0 1 100 0 A100 100 0 0 1 -100 0 Z", "Oak", 340, 500, 0, 0, [[0, 0]]),
            new("M-60 -60 H260 V60 H-60 Z", "Oak", 740, 500, 0, 0, [[0, 0], [200, 0]]),
        ], []);
        using var stage = Open(wheel);
        // The point is 90 to the left of the wheel's only screw and inside its radius of 100, so
        // the push turns it. The second press falls midway between two screws, which hold their
        // plank still.
        stage.Press(250, 500);
        stage.Press(840, 500);
        stage.Run(1);
        Assert.InRange(MathF.Abs(Level(stage).woods[0].Object.Turn), 45, 360);
        Assert.InRange(MathF.Abs(Level(stage).woods[1].Object.Turn), 0, .01f);
    }
}
