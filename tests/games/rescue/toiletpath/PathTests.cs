/*
 * Tests a game in which children walk along drawn ways to their toilets. The first tests build a
 * PathWalk, connect a list of points to its walkers, call Begin and then Step by sixtieths of a
 * second, reading IsWon, IsLost or PlaceOf; Play bundles this for hand-made and shipped levels
 * alike. Two tests in between measure MovePath alone and the gaps in the level data. The later
 * ones use Open to start the whole scene, drag a finger over it, and read CarController, LevelRun
 * and the store.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.ToiletPath;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.ToiletPath;

public class PathTests
{
    /// <summary>
    /// Y grows downwards: both start at 1500 and have their toilets 900 higher at 600. The columns
    /// are 600 apart, so straight ways never meet.
    /// </summary>
    static readonly PathChild Boy = new(200, 1500, 200, 600), Girl = new(800, 1500, 800, 600);

    /// <summary>Both walk straight up unless told otherwise.</summary>
    static PathWalk Play(PathLevel level, Vector2[]? boy = null, Vector2[]? girl = null)
    {
        var walk = new PathWalk(level);
        // The default way ends 60 above the toilet's point. A walker that isn't the boy takes the
        // girl's points, and null means the default.
        foreach (var w in walk.Walkers) walk.Connect(w, (w.Kind == ParkingColor.Boy ? boy : girl) ?? [w.Child.Place, w.Child.Toilet - new Vector2(0, 60)]);
        walk.Begin();
        // 1200 steps make 20 seconds. A walk still undecided by then is neither won nor lost, so
        // both flags must be read as "has happened", not as opposites.
        for (int i = 0; i < 1200; i++) walk.Step(1 / 60f, i / 60f);
        return walk;
    }

    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below Boy and Girl or
    /// it would copy nulls.
    /// </summary>
    static readonly PathLevel Two = new() { Boy = Boy, Girl = Girl };

    [Fact]
    public void AllArriveUnlessTheyMeetOrEnterTheWrongToilet()
    {
        Assert.True(Play(Two).IsWon);
        // both cross the middle at the same moment
        Assert.True(Play(Two, [Boy.Place, new(500, 1100), Boy.Toilet], [Girl.Place, new(500, 1100), Girl.Toilet]).IsLost);
        // The boy is led to a point 200 above the girl's toilet before he turns back to his own.
        Assert.True(Play(Two, [Boy.Place, new(800, 400), Boy.Toilet]).IsLost);
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)] // closed
    [InlineData(true, true, true)] // opened on the way
    public void ACurtainOpensBySwitchesOfItsKindOnly(bool curtain, bool hers, bool won)
    {
        // The curtain bars the boy's column, and both switches lie where a child walks over them.
        // With hers false each child crosses only a switch of the other kind, so the curtain stays
        // shut and the boy never arrives; with hers true the girl opens it for him.
        var level = Two with
        {
            Things = curtain ? [new(Thing.Curtain, 200, 900, 260, 64, Girl: true)] : [],
            Switches = [new(800, 1300, hers), new(200, 1300, true)],
        };
        Assert.Equal(won, Play(level).IsWon);
    }

    /// <summary>
    /// Both children walk at one pace from 1500. When she reaches 1300 he has gone 200 too and is
    /// still 200 short of the curtain at 1100; when she reaches 700 he is 400 beyond it.
    /// </summary>
    [Theory]
    [InlineData(1300, false)] // she presses first: what hung open is shut now
    [InlineData(700, true)] // he has passed by then
    public void AButtonShutsWhatHungOpen(float button, bool won) =>
        Assert.Equal(won, Play(Two with { Things = [new(Thing.Curtain, 200, 1100, 260, 64, Girl: true, Open: true)], Switches = [new(800, button, true)] }).IsWon);

    [Fact]
    public void AShutCurtainHoldsImpsUp()
    {
        // The imp walks down from 500 to 1500. The curtain's upper edge is at 900 - 32 = 868 and
        // the imp's lower edge is 59 below its middle, so it has to stop near 868 - 59 = 809. The
        // girl's switch at 800 is reached only after that check, and then the imp goes on.
        var level = Two with
        {
            Things = [new(Thing.Imp, 500, 500, 124, 118, 500, 1500), new(Thing.Curtain, 500, 900, 260, 64, Girl: true)],
            Switches = [new(800, 800, true)],
        };
        var walk = new PathWalk(level);
        foreach (var w in walk.Walkers) walk.Connect(w, [w.Child.Place, w.Child.Toilet - new Vector2(0, 60)]);
        walk.Begin();
        // 330 a second would have brought it to 896
        for (int i = 0; i < 72; i++) walk.Step(1 / 60f, 0);
        Assert.InRange(walk.PlaceOf(0, 0).Y, 790, 810);
        for (int i = 0; i < 40; i++) walk.Step(1 / 60f, 0);
        Assert.True(walk.PlaceOf(0, 0).Y > 850);
    }

    [Fact]
    public void TheToiletTakesAChildOnlyWhenAllOfItsWayIsNear()
    {
        // through its own cabin, far away, and back
        var walk = new PathWalk(Two with { Girl = null });
        // The first leg is 940 long and the trip to (700, 800) about 555 each way. Being taken on
        // the first pass would end the walk by 940, below the 1400 that is asked for.
        walk.Connect(walk.Walkers[0], [Boy.Place, new(200, 560), new(700, 800), new(200, 560)]);
        walk.Begin();
        int steps = 0;
        for (; !walk.IsWon; steps++) walk.Step(1 / 60f, 0);
        Assert.True(steps / 60f * MovePath.Speed > 900 + 500);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(90)]
    public void ThePaceDoesNotDependOnThePoints(int pieces)
    {
        // The same 900 are cut into one piece or into 90 of 10 each. What a step has left over at
        // a point must carry into the next piece, or the fine path would fall behind. The check
        // needs a Speed below 900.
        var path = new MovePath([.. Enumerable.Range(0, pieces + 1).Select(i => new Vector2(900f * i / pieces, 0))]);
        for (int i = 0; i < 60; i++) path.Step(1 / 60f);
        Assert.Equal(MovePath.Speed, path.Place.X, .5f);
    }

    [Fact]
    public void TheLastLevelWhichOnlyComesByChanceCanBeWon()
    {
        var last = PathLevels.All[^1];
        var ways = last.Solution.Touches.Select(t => t.Way).ToArray();
        // The child's own place replaces the first point of the solution's touch. The boy takes
        // the first touch and the girl the last, which is the same one when there is only one
        // child.
        Vector2[] From(PathChild? child, int i) => child == null ? [] : [child.Place, .. ways[i].Skip(1)];
        Assert.True(Play(last, From(last.Boy, 0), From(last.Girl, ways.Length - 1)).IsWon);
    }

    /// <summary>
    /// Gives the larger of the distances along x and y, below zero when the boxes overlap. Two
    /// boxes of 64 by 64 at one height with middles 164 apart give 100 along x and -64 along y, so
    /// 100.
    /// </summary>
    static float Gap(PathThing a, PathThing b)
    {
        // what goes somewhere needs its whole way
        static (Vector2 Low, Vector2 High) Box(PathThing t) => (Vector2.Min(t.Place, t.Goal) - new Vector2(t.W, t.H) / 2, Vector2.Max(t.Place, t.Goal) + new Vector2(t.W, t.H) / 2);
        var (p, q) = (Box(a), Box(b));
        return MathF.Max(MathF.Max(p.Low.X - q.High.X, q.Low.X - p.High.X), MathF.Max(p.Low.Y - q.High.Y, q.Low.Y - p.High.Y));
    }

    /// <summary>A child seems to fit between two things, or nobody thinks of it.</summary>
    [Fact]
    public void GapsAreWideOrNone()
    {
        // Touching or overlapping things pass, as do gaps of exactly 10 or 80. Imps are left out.
        var narrow = from l in PathLevels.All.Index()
                     let still = l.Item.Things.Where(t => t.Kind != Thing.Imp).ToArray()
                     from a in still
                     from b in still
                     where a != b && Gap(a, b) is > 10 and < 80
                     select $"{l.Index + 1}: {a.Kind} {a.Place}, {b.Kind} {b.Place}";
        Assert.Empty(narrow);
    }

    /// <summary>
    /// Index comes before Skip, so the numbers reported are those of the whole list. A level
    /// undecided after Play's 20 seconds counts as not won.
    /// </summary>
    [Fact]
    public void FromTheFourthLevelOnStraightLinesLose() => Assert.Empty(PathLevels.All.Index().Skip(3).Where(l => Play(l.Item).IsWon).Select(l => l.Index + 1));

    /// <summary>
    /// The values are written into the store before the test uses the scene; fill comes after
    /// LevelHighest and may overwrite it.
    /// </summary>
    static Stage Open(int level, Action<Section>? fill = null) => Stage.Open("Skellion", PathScene.SceneName, s =>
    {
        s.Section("Toilet").Set("LevelHighest", level);
        fill?.Invoke(s.Section("Toilet"));
    });

    [Fact]
    public void AWayCountsOnlyFromTheFigureToTheRightToilet()
    {
        using var s = Open(1);
        var car = s.Find<CarController>();
        var feet = car.Walker.Child.Place;
        s.Drag((feet.X, feet.Y - 150), (100, 900));
        Assert.False(car.isReadyToGo);
        // The refused line isn't gone at once, so the stage runs on before its points are counted.
        s.Run(.4f);
        Assert.Empty(car.Line.Points);
        // the sign above the toilet is part of it
        s.Drag((feet.X, feet.Y - 200), (car.Walker.Child.Toilet.X, car.Walker.Child.Toilet.Y - PathWalk.CabinUp - 30));
        Assert.True(car.isReadyToGo);
        // The finger came down 200 above the feet, yet the way begins at the feet, and later
        // points that still lie on the figure are dropped.
        Assert.Equal(feet, car.Walker.Path!.Points[0]);
        Assert.DoesNotContain(car.Walker.Path.Points.Skip(1), p => CarController.IsOnFigure(p - feet));
    }

    /// <summary>Draws a child a way straight to its toilet.</summary>
    static CarController Draw(Stage s, ParkingColor kind)
    {
        var car = s.All<CarController>().Single(c => c.Walker.Kind == kind);
        var (feet, toilet) = (car.Walker.Child.Place, car.Walker.Child.Toilet);
        s.Drag((feet.X, feet.Y - 150), (toilet.X, toilet.Y - 100));
        return car;
    }

    [Fact]
    public void TheLastTryLiesThereUntilEachChildHasANewWay()
    {
        // Level 4 is the first that straight ways don't win, so the run ends with something to
        // retry.
        using var s = Open(4);
        int Dots() => s.Find<LastTry>().Object.All<Stroke>().Count();
        Draw(s, ParkingColor.Boy);
        Draw(s, ParkingColor.Girl);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Ended));
        s.Press("retry");
        s.Run(1);
        Assert.Equal(2, Dots());
        Draw(s, ParkingColor.Girl);
        s.Run(1);
        Assert.Equal(1, Dots());
    }

    [Fact]
    public void AHintGivesBackTheWayThatWasTakenAndComesTooLateForAll()
    {
        using var s = Open(4);
        var game = s.Find<GameManagerSkellion>();
        var boy = Draw(s, ParkingColor.Boy);
        Assert.True(boy.isReadyToGo && game.CanHint);
        game.HintActive();
        s.Run(1);
        Assert.False(boy.isReadyToGo || boy.Line.Points.Count > 0);
        Draw(s, ParkingColor.Boy);
        Draw(s, ParkingColor.Girl);
        // With both ways drawn the walk starts by itself, and hints are refused from that moment.
        Assert.False(game.CanHint);
        Assert.True(s.RunUntil(() => game.Walk.IsWalking, 1));
    }

    [Fact]
    public void OnlyTheFingerThatBeganAWayDrawsIt()
    {
        using var s = Open(1);
        var car = s.Find<CarController>();
        var feet = car.Walker.Child.Place;
        s.Drag((feet.X, feet.Y - 150), (feet.X, 900), release: false);
        int points = car.Line.Points.Count;
        var input = s.Session.Input;
        // The second finger also comes down on the figure, so only its number can tell it from the
        // one that is drawing. Press, move and release get a step each, so that the game meets
        // them one after the other.
        input.Press(1, feet - new Vector2(0, 100));
        s.Steps(1);
        input.Move(1, new(200, 1200));
        s.Steps(1);
        input.Release(1, new(200, 1200));
        s.Steps(1);
        Assert.True(car.isDrawningLine);
        Assert.Equal(points, car.Line.Points.Count);
    }

    [Fact]
    public void APauseInMidStrokeDropsTheWay()
    {
        using var s = Open(1);
        var car = s.Find<CarController>();
        var feet = car.Walker.Child.Place;
        // The finger is held over the toilet: letting go there would normally finish the way and
        // start the walk. The release under the pause must do neither.
        s.Drag((feet.X, feet.Y - 150), (feet.X, car.Walker.Child.Toilet.Y - 100), release: false);
        s.Session.Input.KeyDown(Key.Escape);
        s.Steps(3);
        s.Session.Input.KeyUp(Key.Escape);
        s.Release(feet.X, car.Walker.Child.Toilet.Y - 100);
        s.Press("go on");
        s.Run(1);
        Assert.False(car.isReadyToGo || car.isDrawningLine || s.Find<LevelRun>().Ended);
        Assert.Empty(car.Line.Points);
    }

    [Theory]
    [InlineData(1, 2, 2)]
    [InlineData(99, 99, 1)] // all are won, so whatever is drawn was won before
    public void ASkipPassesTheNewestLevelOnly(int level, int next, int counted)
    {
        using var s = Open(level);
        s.Find<GameManagerSkellion>().SkipLevel();
        s.Steps(2);
        var kept = s.Store.Section("Toilet");
        // The first skip moves both numbers from 1 to 2. At 99 neither is touched, so the counter
        // was never stored and reads as its default of 1.
        Assert.Equal((next, counted), (kept.GetInt("LevelHighest"), kept.GetInt("SkellionCurrentLevel", 1)));
    }

    [Theory]
    [InlineData(1, 20)]
    [InlineData(2, 0)] // a game of the three has been won before
    public void TheVeryFirstWinsBringPoints(int bridge, int points)
    {
        // A stored 2 for the other game still leaves the 20 points to be won, a stored 3 doesn't.
        // The 7 shows that points are added to what was there.
        using var s = Open(1, k => { k.Set("DrawBridgeCurrentLevel", bridge + 1); k.Set("ToiletPoints", 7); });
        int coins = PathLevels.All[0].Coins.Length;
        s.Play(PathLevels.All[0].Solution);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Ended));
        var kept = s.Store.Section("Toilet");
        Assert.Equal((2, 2, 1), (kept.GetInt("LevelHighest"), kept.GetInt("SkellionCurrentLevel"), s.Store.Common.GetInt("MiniPuzzle5")));
        // Coins picked up on the way may add up to one point each, hence a range.
        Assert.InRange(kept.GetInt("ToiletPoints"), 7 + points, 7 + points + coins);
    }
}
