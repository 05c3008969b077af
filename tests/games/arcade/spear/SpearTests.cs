/*
 * Checks the spear game from two sides. The rule tests build small rooms by hand, and Throw
 * carries SpearLevelManager through one whole throw: aim, let go, then steps of 1/60 s until the
 * game rests. The later tests open the running game in a Stage through Open, which writes the
 * wanted level into the store first, and then work it with fingers, presses and passing time.
 * There the order matters: a room usually gets half a second before it is touched, and results are
 * read only after the spears have come to rest.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.Spear;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Arcade;

public class SpearTests
{
    /// <summary>
    /// One unit short of the floor, so a spear starts inside the room and is thrown up the middle.
    /// Y grows downwards: Top is where it arrives.
    /// </summary>
    static readonly Vector2 onFloor = new(540, SpearRoom.Bottom - 1);
    /// <summary>
    /// Stands clear of the column x = 540 in which most spears here fly, so it doesn't get in the
    /// way of what is being tested.
    /// </summary>
    static readonly Figure aside = new(220, 700);

    /// <summary>
    /// One full throw in a room. A room that names no figure gets the one at the side. The angle is
    /// divided by TurnOfWidth because Aim takes a drag and not degrees, and it is put into both
    /// parts of the drag, so that it counts in whichever direction the spear listens to.
    /// </summary>
    static SpearLevelManager Throw(SpearRoom room, float degrees = 0)
    {
        var game = new SpearLevelManager(room with { Figures = room.Figures.Length > 0 ? room.Figures : [aside] }, new(1));
        game.Aim(new Vector2(degrees, degrees) / SpearLevelManager.TurnOfWidth);
        game.OnInputUp();
        // 600 steps are ten seconds of play. The bound and the assertion after it make a spear
        // that never stops fail the test instead of hanging it.
        for (int i = 0; i < 600 && !game.Rests; i++) game.Step(1 / 60f);
        Assert.True(game.Rests);
        return game;
    }

    /// <summary>
    /// Straight up from x = 540 the tip must end exactly on Top. A Pointing.Y of 1 is straight
    /// down, so the next throw leads back into the room.
    /// </summary>
    [Fact]
    public void ItSticksInWoodAndThenPointsBack()
    {
        var spear = Throw(new() { Spears = [onFloor] }).spears[0];
        Assert.Equal((540, SpearRoom.Top), (spear.refPoint.X, spear.refPoint.Y));
        Assert.Equal(1, spear.Pointing.Y, 3);
    }

    [Fact]
    public void SlantingSteelThrowsItOffMoreSteeplyThanAMirror()
    {
        // A mirror turned by 45 degrees would send a rising spear level to the left, (-1, 0).
        // Steel gives (-2, 1) / √5 = (-.894, .447) instead, which also leads downwards. line[1] is
        // the point of the hit and line[2] the next one, so their difference is the way after the
        // bounce.
        List<Vector2> line = [];
        var room = new SpearRoom { Spears = [onFloor], Figures = [aside], Walls = [new WallReflect(540, 500, 300, 54) { Turn = 45 }] };
        var game = new SpearLevelManager(room, new(1));
        game.ReflectionUpdate(game.spears[0], line);
        var away = Vector2.Normalize(line[2] - line[1]);
        Assert.Equal((-.894f, .447f), (away.X, away.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < .01f);
        // and it flies just as the line has shown
        Assert.Equal(line[^1], Throw(room).spears[0].refPoint, (a, b) => Vector2.Distance(a, b) < .5f);
    }

    [Fact]
    public void BiscuitsAreGoneAtTheTouchAndTheSpearHangsWhereTheyWere()
    {
        // The block is 216 high around y = 900, so its lower edge is at 900 + 108 = 1008. The
        // spear must stop there although the block is gone. It then points down, and the second
        // throw carries it to the floor.
        var game = Throw(new() { Spears = [onFloor], Walls = [new WallBreak(540, 900, 152, 216)] });
        Assert.Equal(1008, game.spears[0].refPoint.Y, 1);
        game.OnInputUp();
        for (int i = 0; i < 600 && !game.Rests; i++) game.Step(1 / 60f);
        Assert.Equal(SpearRoom.Bottom, game.spears[0].refPoint.Y, 1);
    }

    /// <summary>Two plates that would throw it to and fro for ever.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterTwentyBouncesItSticksInSteelAndInRubber(bool rubber)
    {
        // The plates are 54 high, so the gap runs from 813 + 27 = 840 to 907 - 27 = 880. The spear
        // starts at 880 and flies up: odd touches are at 840, even ones at 880. Twenty of them
        // bounce and the 21st holds, which is why it ends at 840.
        WallBase Plate(float y) => rubber ? new WallReflectRandom(540, y, 880, 54) : new WallReflect(540, y, 880, 54);
        var spear = Throw(new() { Spears = [new(540, 880)], Walls = [Plate(813), Plate(907)] }).spears[0];
        Assert.Equal(20, spear.Bounces);
        Assert.Equal(840, spear.refPoint.Y);
    }

    [Fact]
    public void LostBetweenSlantingPlatesItIsBackAtTheLastWallItCanBeTurnedAt()
    {
        WallReflect Plate(float x, float y) => new(x, y, 500, 54) { Turn = 45 };
        // It flies left from the right wall into the two plates. After more than 20 bounces it is
        // put back at the wall it came from, exactly on Right and with the normal (-1, 0) into the
        // room. The count of bounces isn't reset by that.
        var spear = Throw(new() { Spears = [new(SpearRoom.Right - 1, 900)], Walls = [Plate(550, 840), Plate(727, 663)] }).spears[0];
        Assert.Equal((SpearRoom.Right, 900, -1, 0), (spear.refPoint.X, spear.refPoint.Y, spear.normalVector.X, spear.normalVector.Y));
        Assert.True(spear.Bounces > 20);
    }

    /// <summary>
    /// The number asked for is held between 2 and 5: 1 gives 2 and 7 gives 5. Fan spreads the
    /// spears evenly around 0, and leaves 0 out when their number is even, so that of two or four
    /// none flies straight on.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "-1 1")]
    [InlineData(3, 3, "-1 0 1")]
    [InlineData(4, 4, "-2 -1 1 2")]
    [InlineData(7, 5, "-2 -1 0 1 2")]
    public void AGateMakesTwoToFiveSpearsOfOne(int asked, int made, string fan)
    {
        var game = Throw(new() { Spears = [onFloor], Gates = [new(GateKind.Multiply, 540, 1000, asked)] });
        Assert.Equal(made, game.spears.Count);
        Assert.Equal(fan, string.Join(' ', Enumerable.Range(0, made).Select(i => SpearLevelManager.Fan(i, made))));
    }

    [Fact]
    public void SocketsDrawTheSpear()
    {
        // The sockets lie 90 to either side of the wall's middle, at 450 and 630, and the lower
        // edge is at 300 + 27 = 327. A lean of 3 degrees meets the wall right of the middle, so
        // the spear is drawn to exactly 630.
        var game = Throw(new() { Spears = [onFloor], Walls = [new WallBase(540, 300, 400, 54) { Trigger = new(-90, 90) }] }, 3);
        Assert.Equal((630, 327), (game.spears[0].refPoint.X, game.spears[0].refPoint.Y));
    }

    [Fact]
    public void ASpearNeverTurnsIntoItsWall()
    {
        var game = new SpearLevelManager(new() { Spears = [onFloor], Figures = [aside] }, new(1));
        // Nine widths would turn it far past the wall, so the lean stops at 75 degrees. Aim takes
        // the whole drag since the touch and not a further step: an empty drag brings the lean
        // back to 0.
        game.Aim(new(9, 0));
        Assert.Equal(75, game.spears[0].Lean);
        game.Aim(default);
        Assert.Equal(0, game.spears[0].Lean);
    }

    [Fact]
    public void ShortDotsShowTheWaysThatSpearsTakeOutOfARing()
    {
        List<Vector2> line = [];
        // The ring stands 20 beside the spear's way, so it isn't met in its middle.
        // ReflectionUpdate must fill the line before Prongs can read it. The ends of the prongs
        // have to come in the same order as the spears that the real throw makes.
        var room = new SpearRoom { Spears = [onFloor], Figures = [aside], Gates = [new(GateKind.Multiply, 560, 1000, 2)] };
        var game = new SpearLevelManager(room, new(1));
        game.ReflectionUpdate(game.spears[0], line);
        var prongs = game.Prongs(line).ToArray();
        Assert.Equal(2, prongs.Length);
        Assert.Equal(prongs.Select(p => p.To), Throw(room).spears.Select(s => s.refPoint), (a, b) => Vector2.Distance(a, b) < .5f);
    }

    /// <summary>Neither spears nor figures that hang or stand one above the other touch at the start.</summary>
    [Fact]
    public void RoomsAreTidy()
    {
        Assert.Equal(64, SpearRooms.All.Count);
        // A figure reaches from 357 above its point to 20 below it, and two whose X differ by less
        // than 90 count as one above the other. Under a figure at y = 700 the next may therefore
        // stand at 700 + 20 + 357 = 1077 or lower.
        const float apart = 60, horns = 357, feet = 20, wide = 90;
        foreach (var (i, room) in SpearRooms.All.Index())
        {
            var spears = new SpearLevelManager(room, new(1)).spears;
            // Points are taken every 20 units along b and measured against the whole length of a.
            // The loops meet each pair both ways round, so either spear is once the sampled one.
            foreach (var a in spears)
                foreach (var b in spears.Where(b => b != a))
                    for (float far = 0; far <= Spear.Whole; far += 20)
                        Assert.True(Directions.ToSegment(b.refPoint + b.Pointing * far, a.refPoint, a.refPoint + a.Pointing * Spear.Whole) >= apart, $"spears in room {i + 1}");
            foreach (var above in room.Figures)
                Assert.DoesNotContain(room.Figures, f => f.Y > above.Y && MathF.Abs(f.X - above.X) < wide && f.Y - horns < above.Y + feet);
        }
    }

    /// <summary>
    /// The level is kept twice, as an index from 0 and as a number from 1. Both must be written
    /// together, before the scene reads them.
    /// </summary>
    static Stage Open(int level = 0) => Stage.Open("RidizOrerav", "RidizOrerav", s =>
    {
        s.Section("RidizOrerav").Set("RidizOreravLevel", level);
        s.Section("RidizOrerav").Set("RidizOreravLevelNumber", level + 1);
    });

    [Fact]
    public void AWinIsStoredAtTheLastHitAndOnce()
    {
        using var stage = Open();
        stage.Play(SpearRooms.All[0].Solution!);
        // The store is read as soon as the run has ended, without waiting for a panel: whoever
        // closes the game at this moment must keep the win.
        stage.RunUntil(() => stage.Find<LevelRun>().Ended, 3);
        int Stored(string key) => stage.Store.Section("RidizOrerav").GetInt(key);
        Assert.Equal((1, 2), (Stored("RidizOreravLevel"), Stored("RidizOreravLevelNumber")));
        stage.Run(4);
        // Time has to run at its normal pace again. Then one more drag in the room already won
        // must not raise the level a second time.
        Assert.Equal(1, stage.Session.Time.Scale);
        stage.Drag((540, 900), (700, 900), .2f);
        stage.Run(2);
        Assert.Equal(1, Stored("RidizOreravLevel"));
    }

    /// <summary>
    /// With a par of 1 the second and the third throw cost a star each; with a par of 2 four throws
    /// still earn two stars. The text names the par, however many throws were made.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 3, "Three stars: 1 throw")]
    [InlineData(2, 1, 2, "Three stars: 1 throw")]
    [InlineData(3, 1, 1, "Three stars: 1 throw")]
    [InlineData(4, 2, 2, "Three stars: 2 throws")]
    [InlineData(5, 2, 1, "Three stars: 2 throws")]
    public void StarsCountThrows(int thrown, int par, int stars, string missing)
    {
        // Takes the first room with this par, so the rows don't depend on the order of the rooms.
        // The throws are only counted, not played.
        using var stage = Open(SpearRooms.All.Index().First(r => r.Item.Par == par).Index);
        var count = stage.Find<SpearPar>();
        for (int i = 0; i < thrown; i++) count.Count();
        Assert.Equal((stars, missing), (count.Stars, count.Missing));
    }

    [Fact]
    public void AfterAMissTheSmallSpearsBeginTheRoomAnewAndAllStarsCanBeWon()
    {
        using var stage = Open(4);
        stage.Run(.5f);
        stage.Drag((540, 900), (540, 1500));
        stage.RunUntil(() => stage.Find<SpearManager>().Game.Rests, 4);
        // both spears fly, but it was one throw
        Assert.Equal((2, 1), (stage.Find<SpearManager>().Game.spears.Count, stage.Find<SpearPar>().Thrown));
        stage.Press("throws");
        // A count of 0 shows that the new room is open. If the solution were played before, its
        // throws would be added to the miss and three stars would be out of reach.
        stage.RunUntil(() => stage.Find<SpearPar>().Thrown == 0, 3);
        stage.Run(.5f);
        stage.Play(SpearRooms.All[4].Solution!);
        Assert.True(stage.RunUntil(() => stage.Session.Find<WinPanel>() != null, 8));
        Assert.Equal(3, stage.Find<WinPanel>().Stars);
    }

    /// <summary>
    /// The first room asks for a real drag, so a tap there costs nothing. In the tenth a tap is a
    /// throw straight ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 1)]
    public void ATapThrowsButNotInTheFirstRoom(int level, int thrown)
    {
        using var stage = Open(level);
        stage.Run(.5f);
        stage.Press(540, 1200);
        Assert.Equal(thrown, stage.Find<SpearPar>().Thrown);
    }

    /// <summary>In the running game, with a finger that lets go beside its place.</summary>
    [Theory, Trait("Category", "Levels")]
    [InlineData(4)]
    [InlineData(-4)]
    public void EveryAnswerEarnsThreeStarsWithAnUnsteadyFinger(float off)
    {
        // The rooms are played side by side, each in a stage of its own. The query runs only when
        // the assertion below reads it, and that sorts the numbers because they come in any order.
        var failed = Enumerable.Range(0, SpearRooms.All.Count).AsParallel().Where(level =>
        {
            using var stage = Open(level);
            var solution = SpearRooms.All[level].Solution!;
            // Only the first and the last point of each stroke are kept, and the last is moved by
            // 4 units in both directions. The next touch waits until the spears rest.
            stage.Play(solution with { Touches = [.. solution.Touches.Select(t => t with { Way = [t.Way[0], t.Way[^1] + new Vector2(off)] })] }, () => stage.Find<SpearManager>().Game.Rests, default);
            return !stage.RunUntil(() => stage.Session.Find<LevelRun>()?.Outcome == LevelStatus.Win, 4) || stage.Find<SpearPar>().Stars < 3;
        });
        Assert.Equal([], failed.Select(level => level + 1).Order());
    }

    [Fact]
    public void TheHandOfTheFirstRoomComesBackAfterAMissAndShowsAThrowThatMeets()
    {
        using var stage = Open();
        var manager = stage.Find<SpearManager>();
        var spear = manager.Game.spears[0];
        stage.Run(.5f);
        stage.Drag((500, 900), (500, 1300));
        Assert.True(stage.RunUntil(() => manager.Game.Rests, 4));
        Assert.False(manager.Aims(spear));
        // Right after the miss nothing aims. Within eight seconds the hand must turn the spear
        // again, and to a lean whose line meets a figure: a result other than 0 from
        // ReflectionUpdate.
        Assert.True(stage.RunUntil(() => manager.Aims(spear) && manager.Game.ReflectionUpdate(spear, []) != 0, 8));
        // a touch that doesn't drag throws straight ahead, whatever the hand has shown
        stage.Press(300, 1500);
        Assert.Equal(spear.Rest, spear.Lean, 2);
    }

    /// <summary>
    /// The first room is turned by a drag downwards, the second by one sideways. Each row gives the
    /// wrong drag, which must cost nothing and bring the hand within a second; with x and y
    /// exchanged it is the right one and counts as a throw.
    /// </summary>
    [Theory]
    [InlineData(0, 200, 5)]
    [InlineData(1, 5, 200)]
    public void AtFirstADragThatTurnsNothingCostsNoThrowAndAHandShowsTheOtherOne(int stored, float x, float y)
    {
        using var stage = Open(stored);
        var manager = stage.Find<SpearManager>();
        stage.Run(.5f);
        stage.Drag((500, 900), (500 + x, 900 + y));
        Assert.True(manager.Game.Rests && stage.RunUntil(() => manager.Aims(manager.Game.spears[0]), 1));
        Assert.Equal(0, stage.Find<SpearPar>().Thrown);
        stage.Drag((500, 900), (500 + y, 900 + x));
        Assert.Equal(1, stage.Find<SpearPar>().Thrown);
    }

    /// <summary>What the services are told counts from 0; the stored level rises also where levels come at random.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(14)]
    public void LevelsCountOnPastTheLastOne(int past)
    {
        // With 64 rooms, 14 past the last is a stored level of 78: the services hear 78, the title
        // says "Level 79" and a win stores 79. The room itself is drawn from 2 to 64, never the
        // first.
        int last = SpearRooms.All.Count, stored = past < 0 ? 0 : last + past;
        using var stage = Open(stored);
        var run = stage.Find<LevelRun>();
        Assert.InRange(run.Number, past < 0 ? 1 : 2, past < 0 ? 1 : last);
        Assert.Equal((stored, $"Level {stored + 1}"), (EventsManager.LevelNumber, run.Title));
        run.Won();
        Assert.Equal(stored + 1, stage.Store.Section("RidizOrerav").GetInt("RidizOreravLevel"));
    }

    [Fact]
    public void NeitherAPauseInMidStrokeNorASecondFingerCostsAThrow()
    {
        using var stage = Open(4);
        var (game, input) = (stage.Find<SpearManager>().Game, stage.Session.Input);
        stage.Run(.5f);
        stage.Drag((540, 900), (640, 900), release: false);
        // A second finger comes and goes while the first still holds. The spear must keep its lean
        // and stay where it is.
        input.Press(1, new(300, 1500));
        stage.Run(.1f);
        input.Release(1, new(200, 1500));
        stage.Run(.1f);
        Assert.True(game.Rests && game.spears[0].Lean != 0);
        // The pause opens while the finger is down, and the finger lets go under it. That stroke
        // is dropped: no throw is counted, and the lean is back at 0 after the pause.
        input.KeyDown(Key.Escape);
        stage.Run(.1f);
        input.KeyUp(Key.Escape);
        stage.Release(640, 900);
        stage.PressWhenReady("go on");
        stage.Run(1);
        Assert.Equal((0, 0, true), (stage.Find<SpearPar>().Thrown, game.spears[0].Lean, game.Rests));
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(60, false)]
    public void WhoeverHoldsOnWhileASpearComesToRestThrowsItOnlyIfHeMeansIt(float moved, bool rests)
    {
        using var stage = Open(20);
        var game = stage.Find<SpearManager>().Game;
        stage.Run(.5f);
        stage.Press(540, 1000);
        Assert.False(game.Rests);
        // This stroke begins while the spear is still flying and is held until it rests. Letting
        // go 10 units further on is taken for a hand that only waited, 60 units for an aim.
        stage.Stroke([new(540, 1100), new(545, 1100)], .1f, release: false);
        stage.RunUntil(() => game.Rests, 4);
        stage.Run(.2f);
        stage.Release(545 + moved, 1100);
        Assert.Equal(rests, game.Rests);
    }
}
