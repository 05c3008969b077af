/*
 * Plays single glass levels on a Stage, with strokes and presses as a player makes them, and
 * checks what is stored, reported and shown. Open can fill the game's section of the store for the
 * scene, whose name is the level's number; the test then draws, lets time run and reads the
 * scene's objects or the store. PlayHint is the short way to a win that several tests begin with.
 * A change of scene takes a few steps, so objects are looked up anew after it.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Glass;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing.Glass;

public class GlassPlayTests
{
    static Stage Open(int level = 1, Action<Section>? fill = null) => Stage.Open("FillTheBottle", $"{level}", s => fill?.Invoke(s.Section("FillTheBottle")));
    static Section Kept(Stage s) => s.Store.Section("FillTheBottle");

    static void PlayHint(Stage s)
    {
        s.Play(GlassLevels.Get(int.Parse(s.SceneName)).Solution);
        Assert.True(s.RunUntil(() => s.Find<BrimwellGameManager>().Outcome != null));
    }

    /// <summary>
    /// With 1 stored, winning level 1 raises it to 2; with 9 stored it stays 9, and next leads to
    /// level 9 rather than 2. The first check comes before any further press, so the win has to be
    /// stored by then.
    /// </summary>
    [Theory]
    [InlineData(1, 2)] // the stored level
    [InlineData(9, 9)] // an old one again
    public void AWinIsStoredOnceAndAtOnceWhateverIsPressedNext(int stored, int after)
    {
        using var s = Open(1, k => k.Set("BrimwellLevel", stored));
        PlayHint(s);
        Assert.Equal((after, 100, 3, 1), (Kept(s).GetInt("BrimwellLevel"), Kept(s).GetInt("BrimwellCoins"), Kept(s).GetInt("Star1"), Kept(s).GetInt("Scene1")));
        s.Run(6);
        s.Press("next");
        s.Steps(2);
        Assert.Equal($"{after}", s.SceneName);
        Assert.Equal(100, Kept(s).GetInt("BrimwellCoins"));
        Assert.Equal(["LevelStarted Level1", "LevelCompleted Level1", $"LevelStarted Level{after}"], Told(s));
        Assert.Equal((after, 1), (EventsManager.LevelNumber, s.Store.Common.GetInt("LevelDoDieBrimwell")));
    }

    /// <summary>
    /// Winning level 50 with 50 stored moves the number to 51, which stands for a finished list.
    /// From there the same win neither raises it nor reports.
    /// </summary>
    [Theory]
    [InlineData(50, 1)] // the last level is progress like any other
    [InlineData(51, 0)]
    public void OnceAllLevelsAreDoneNoMoreProgressIsReported(int stored, int reports)
    {
        using var s = Open(50, k => k.Set("BrimwellLevel", stored));
        PlayHint(s);
        Assert.Equal((51, reports), (Kept(s).GetInt("BrimwellLevel"), s.Events.Count(e => e.Name == "LevelCompleted")));
    }

    /// <summary>
    /// Calls the static methods directly, with no stroke drawn. Skip(1) passes over the first
    /// event; with 51 stored, told is an empty array and nothing may follow.
    /// </summary>
    [Theory]
    [InlineData(50, "LevelCompleted Level50", "LevelFailed Level50")]
    [InlineData(51)]
    public void ALevelWithoutARunIsReportedTheSameWay(int stored, params string[] told)
    {
        using var s = Open(50, k => k.Set("BrimwellLevel", stored));
        BrimwellStatic.LevelComplete(50);
        BrimwellStatic.LevelFail(50);
        Assert.Equal(told, Told(s).Skip(1));
    }

    /// <summary>
    /// BrimwellLevel stops at 51, so a number of its own carries the label on, and level 7 opens
    /// under 63. Picking 7 from the list has to bring its own number back.
    /// </summary>
    [Fact]
    public void OnceAllLevelsAreDoneTheLabelCountsOnExceptOverOneChosenFromTheList()
    {
        using var s = Open(7, k => { k.Set("BrimwellLevel", 51); k.Set("BrimwellLevelNumber", 63); });
        Assert.Equal("L e v e l  63", s.Find<TopBar>().Title);
        s.Session.Load(LevelSelect.SceneName);
        s.Steps(2);
        s.All<LockedLevels>().First(l => l.Object.Name == "7").LevelMenu();
        s.Steps(2);
        Assert.Equal("L e v e l  7", s.Find<TopBar>().Title);
    }

    [Fact]
    public void TheNextLevelOpensOnlyOnceThisOneIsWon()
    {
        using var s = Open();
        s.Find<ButtonManager>().NextLevel();
        s.Steps(2);
        Assert.Equal("1", s.SceneName);
        PlayHint(s);
        s.Find<ButtonManager>().NextLevel();
        s.Steps(2);
        Assert.Equal(("2", 100), (s.SceneName, Kept(s).GetInt("BrimwellCoins")));
    }

    [Fact]
    public void NoDropGetsPastTheLid()
    {
        using var s = Open();
        PlayHint(s);
        Assert.True(s.RunUntil(() => s.Find<GlassView>().Face == GlassFace.Happy));
        s.Run(.3f);
        // Counts by place, independently of the glass's own counter. ToLocal turns a drop's
        // position into the glass's coordinates, so the box, 3 wide and 3.5 high, holds wherever
        // the glass stands.
        int Inside() => s.Find<BlurController>().Drops.Count(d => s.Find<GlassView>().Object.ToLocal(d.Object.WorldPosition) is { Y: > 0 and < 3.5f, X: > -1.5f and < 1.5f });
        int drops = Inside(), counted = s.Find<GlassFill>().trigCont;
        s.Run(5);
        Assert.InRange(Inside(), drops - 2, drops + 2); // they settle a little
        Assert.Equal(counted, s.Find<GlassFill>().trigCont);
    }

    [Fact]
    public void AWonGlassIsSeenFullThoughItsDropsLieLower()
    {
        using var s = Open();
        PlayHint(s);
        var surface = s.Find<GlassSurface>();
        // Seen turns the water's level into the height that is shown, here taken as a share of the
        // glass. Right after the win it is .4 to .85, and 1.5 seconds later above .9, while Level
        // itself stays more than .2 lower.
        float share = surface.Seen(surface.Level) * Field.Unit / GlassArt.Height;
        Assert.InRange(share, .4f, .85f);
        s.Run(1.5f);
        Assert.True(surface.Seen(surface.Level) * Field.Unit / GlassArt.Height > .9f);
        Assert.True(surface.Level < surface.Seen(surface.Level) - .2f);
    }

    [Fact]
    public void ALossIsFinalAndTheSameLevelStartsAnew()
    {
        using var s = Open();
        s.Play(GlassTrial.Line(new(-4.25f, 5.35f), new(-3.5f, 5.35f)));
        var manager = s.Find<BrimwellGameManager>();
        Assert.True(s.RunUntil(() => manager.Outcome == LevelStatus.Fail, 3.2f));
        Assert.Equal(GlassFace.Sad, s.Find<GlassView>().Face);
        // a late flood changes nothing
        var water = s.Scene.World.Child("water")!;
        // Sixty drops start just above the place that counts them, each .01 higher than the last
        // so that no two share a spot. If a loss were not final, they could still turn it into a
        // win.
        for (int i = 0; i < 60; i++) water.Add("drop", o => { o.Position = s.Find<GlassFill>().Object.WorldPosition + new Vector2(0, 1 + i * .01f); o.Add<DynamicParticle>(); });
        s.Run(6);
        Assert.Equal((LevelStatus.Fail, 1), (manager.Outcome, Kept(s).GetInt("BrimwellLevel", 1)));
        s.Press("retry");
        s.Steps(3);
        Assert.Equal(("1", null), (s.SceneName, s.Find<BrimwellGameManager>().Outcome));
        Assert.Equal(["LevelStarted Level1", "LevelFailed Level1", "LevelStarted Level1"], Told(s));
        Assert.Equal(1, s.Store.Common.GetInt("LevelDoDieBrimwell"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void AGlassThatOnlyLooksFullAsksToKeepLinesAndLidsOut(bool line)
    {
        var lid = new LevelPiece("shelf") { Y = -3.6f, W = 2.6f, H = .3f }; // one that has wedged itself in
        using var s = GlassTrial.Open(1, new() { Taps = [new()], Pieces = line ? [] : [lid] });
        s.Play(line ? GlassTrial.Line(new(-1.35f, -2), new(1.35f, -2)) : GlassTrial.Line(new(-4.25f, 5.35f), new(-3.5f, 5.35f)));
        Assert.True(s.RunUntil(() => s.Find<BrimwellGameManager>().Outcome == LevelStatus.Fail));
        Assert.True(s.RunUntil(() => s.Session.Scene.All<Label>().Any(l => l.Text == "Keep things out of the glass"), 3));
    }

    [Fact]
    public void ATwitchThatLosesBeginsAnewByItself()
    {
        using var s = Open();
        s.Play(GlassTrial.Corner);
        s.Run(5);
        Assert.Equal(["LevelStarted Level1", "LevelFailed Level1", "LevelStarted Level1"], Told(s));
        Assert.Null(s.Find<BrimwellGameManager>().Outcome);
    }

    [Fact]
    public void AShortStrokeIsThrownAwayAndTheNextOneCounts()
    {
        // A length of .15 is too short, .26 is enough. Pouring begins only with a stroke that
        // counts, and the .3 seconds in between give the rejected line time to go.
        using var s = Open();
        var pen = s.Find<LineCreator>();
        s.Play(GlassTrial.Line(new(0, 3), new(.15f, 3)));
        Assert.False(s.Find<BrimwellGameManager>().IsPouring);
        s.Run(.3f);
        Assert.Empty(s.All<MLine>());
        s.Play(GlassTrial.Line(new(0, 3), new(.26f, 3)));
        Assert.True(s.Find<BrimwellGameManager>().IsPouring);
        Assert.Equal(3, s.Find<MLine>().Points.Count);
        Assert.False(pen.On);
    }

    [Fact]
    public void APressOnTheGlassDrawsNothingButIsAnswered()
    {
        using var s = Open();
        s.Run(.1f);
        var at = s.Scene.Camera.ToStage(s.Find<GlassView>().FaceObject.WorldPosition);
        s.Press(at.X, at.Y);
        Assert.Empty(s.All<MLine>());
        Assert.Equal("Plip", s.Session.Mixer.Played[^1].Name);
    }

    [Theory]
    [InlineData(6, "glass")]
    [InlineData(10)] // crates upon each other
    [InlineData(11)] // a lid on a glass
    [InlineData(14, "glass")] // on a seesaw
    [InlineData(17, "ball")]
    public void WhatWillFallSwaysUntilThePencilLifts(int level, params string[] falls)
    {
        using var s = Open(level);
        s.Run(.3f);
        Sway[] all = [.. s.Session.Scene.All<Sway>()];
        // Only the picture sways; the object's own Turn stays at 0, so nothing is really tilted
        // before the stroke. Names must match in number and order, and levels 10 and 11 pass none,
        // so nothing may sway there.
        Assert.Equal(falls, all.Where(w => MathF.Abs(w.Picture.Turn) > .5f).Select(w => w.Object.Name));
        Assert.All(all, w => Assert.Equal(0, w.Object.Turn, .01f));
        s.Play(GlassLevels.Get(level).Solution);
        s.Run(.5f);
        Assert.All(all, w => Assert.Equal(0, w.Picture.Turn, .05f));
    }

    [Fact]
    public void AQuickStrokeCostsAsMuchInkAsASlowOne()
    {
        // The same way is drawn in .02 seconds, hardly more than one frame at 60 a second, and in
        // a whole second. If only the places where the finger is seen were charged, the quick
        // stroke would be far cheaper. The range from 50 to 95 rules out that both agree because
        // nothing was drawn or the ink ran out.
        int[] ink = [.. new[] { .02f, 1f }.Select(seconds =>
        {
            using var s = Open();
            s.Drag((200, 1200), (600, 1300), seconds);
            return s.Find<BrimwellGameManager>().InkPercent;
        })];
        Assert.InRange(ink[0] - ink[1], -1, 1);
        Assert.InRange(ink[0], 50, 95);
    }

    [Fact]
    public void AnObstacleHoldsTheStrokeBackUntilTheWayIsClear()
    {
        using var s = Open();
        var shelf = GlassLevels.Get(1).Pieces[0];
        Vector2 At(float x, float y) => s.Scene.Camera.ToStage(new(shelf.X + x, shelf.Y + y));
        // Half the shelf's width plus .4, so right and free lie clear of its end. The finger goes
        // from above into the shelf, out below, round the end and up again without being lifted.
        float past = shelf.W / 2 + .4f;
        Vector2 above = At(0, .8f), inside = At(0, 0), below = At(0, -.9f), right = At(past, -.9f), free = At(past, .8f);
        s.Drag((above.X, above.Y), (inside.X, inside.Y), .3f, release: false);
        var pen = s.Find<LineCreator>();
        int points = pen.activeLine!.Points.Count;
        Assert.True(pen.isColliding);
        void Go(Vector2 to) { s.Session.Input.Move(0, to); s.Steps(2); }
        Go(below);
        Go(right);
        Assert.True(pen.isColliding); // the straight way back still crosses the shelf
        Assert.Equal(points, pen.activeLine.Points.Count);
        // Only from here does the straight line back to the last point, above the shelf, miss it,
        // so the pen can catch up in one piece.
        Go(free);
        Assert.False(pen.isColliding);
        // the piece across costs its ink like any other
        Assert.True(pen.activeLine.Points.Count > points + 5);
        s.Release(free.X, free.Y);
        Assert.True(s.Find<BrimwellGameManager>().IsPouring);
    }

    [Fact]
    public void ADrainCannotBeCrossedInOneStraightStroke()
    {
        // The drain reaches .8 to either side of its middle, and the stroke runs from 1.4 left of
        // it to 1.4 right. The finger ends where drawing is free again, so testing the end alone
        // would let the line jump across.
        var drain = new LevelPiece("drain") { Y = -1, W = 1.6f, H = .7f };
        using var s = GlassTrial.Open(33, new() { Taps = [new()], Pieces = [drain] });
        var c = s.Scene.Camera;
        Vector2 left = c.ToStage(new(drain.X - 1.4f, drain.Y)), right = c.ToStage(new(drain.X + 1.4f, drain.Y));
        s.Drag((left.X, left.Y), (right.X, right.Y), release: false);
        Assert.All(s.Find<MLine>().Points, p => Assert.True(p.X < drain.X));
        s.Release(right.X, right.Y);
    }

    [Fact]
    public void ALineEndsAtTheFrameAndCostsNothingBeyondIt()
    {
        using var s = Open();
        s.Session.Resize(800, 600);
        var c = s.Scene.Camera;
        Vector2 inside = c.ToStage(new(2, 1)), beside = c.ToStage(new(9, 1));
        s.Stroke([inside, beside], .3f);
        var line = s.Find<MLine>();
        int points = s.Find<LineCreator>().pointsCount;
        // pointsCount takes two for each point, so this allows 18 to 26 points from x 2 to the
        // wall. The whole way to x 9 is 7 long and would cost far more.
        Assert.InRange(points, 2 * 18, 2 * 26);
        Assert.InRange(line.Points[^1].X, 4, Field.Wall - .15f);
    }

    [Fact]
    public void TheEndOfTheInkIsTheEndOfTheStroke()
    {
        using var s = Open();
        // With 40 to spend and two taken for each point, the line ends at 20 points. Pouring has
        // begun before Release, so running dry counts as lifting the finger.
        s.Find<BrimwellGameManager>().maxPoints = 40;
        s.Drag((200, 1200), (600, 1300), .5f, release: false);
        var manager = s.Find<BrimwellGameManager>();
        Assert.True(manager.IsPouring);
        Assert.Equal((0, 20), (manager.InkPercent, s.Find<MLine>().Points.Count));
        s.Release(600, 1300);
    }

    /// <summary>
    /// maxPoints is 100 and pointsCount the part used, so percent is exactly the ink left. More
    /// than 75, 50 and 25 are needed for three, two and one stars. At exactly 75 and 50 the gauge
    /// shows one star more than is earned, which onTheGauge states; left out, it equals stars.
    /// </summary>
    [Theory]
    [InlineData(76, 3), InlineData(75, 2, 3), InlineData(51, 2), InlineData(50, 1, 2), InlineData(26, 1), InlineData(25, 0)]
    public void TheInkThatIsLeftDecidesTheStars(int percent, int stars, int? onTheGauge = null)
    {
        using var s = Open();
        var manager = s.Find<BrimwellGameManager>();
        (manager.maxPoints, manager.lineCreator.pointsCount) = (100, 100 - percent);
        Assert.Equal(stars, manager.StarsForInk);
        int Hanging() { s.Run(.5f); return manager.gauge.Stars.Count(o => o.Active); }
        manager.gauge.Set(manager.Ink);
        Assert.Equal(onTheGauge ?? stars, Hanging());
        // a stroke that is thrown away gives them back
        manager.gauge.Set(1);
        Assert.Equal(3, Hanging());
    }

    /// <summary>
    /// From 1 the skip raises the stored level to 2, while 7 stays 7 and becomes the next scene. A
    /// skip must not look like a win, so neither coins nor LevelCompleted may appear.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(7, 7)]
    public void ASkipRaisesOnlyTheStoredLevelAndPaysNothing(int stored, int after)
    {
        using var s = Open(1, k => k.Set("BrimwellLevel", stored));
        s.Press("skip");
        Assert.True(s.RunUntil(() => s.SceneName == $"{after}", 5));
        Assert.Equal((after, 0), (Kept(s).GetInt("BrimwellLevel"), Kept(s).GetInt("BrimwellCoins")));
        Assert.DoesNotContain(s.Events, e => e.Name == "LevelCompleted");
    }

    [Fact]
    public void ALostLevelCanBeSkippedFromItsPanel()
    {
        using var s = Open();
        s.Play(GlassTrial.Line(new(-4.25f, 5.35f), new(-3.5f, 5.35f)));
        s.PressWhenReady("second");
        Assert.True(s.RunUntil(() => s.SceneName == "2", 5));
        Assert.Equal(2, Kept(s).GetInt("BrimwellLevel"));
    }

    /// <summary>
    /// Both sources are checked, because the switch for sound may not silence the music. GetInt
    /// falls back to 1 for a missing key, so 0 proves that something was written.
    /// </summary>
    [Fact]
    public void ThePanelOfSettingsSwitchesTheGamesOwnSound()
    {
        using var s = Stage.Open("FillTheBottle", "BrimwellLevels");
        s.Press("settings");
        s.Run(.5f);
        s.Press("Sound");
        Assert.Equal((0, true, false), (Kept(s).GetInt("Sound", 1), s.Find<BrimwellAudio>().soundSource!.Mute, s.Find<BrimwellAudio>().musicSource!.Mute));
    }

    /// <summary>
    /// 51 is what a finished list leaves behind; -3 and 9999 lie beyond either end. int.Parse needs
    /// a scene with a number, so the splash has to have moved on within .2 seconds.
    /// </summary>
    [Theory]
    [InlineData(51), InlineData(-3), InlineData(9999)]
    public void AnyStoredLevelLeadsIntoALevelThatExists(int stored)
    {
        using var s = Stage.Open("FillTheBottle", BrimwellSplashLoading.SceneName, k => k.Section("FillTheBottle").Set("BrimwellLevel", stored));
        s.Run(.2f);
        Assert.InRange(int.Parse(s.SceneName), 1, 50);
        Assert.True(s.Find<LineCreator>().enable_to_drawing);
    }

    /// <summary>
    /// Two pairs stand five apart so that they do not touch: water over a hot plate, and water over
    /// a drop of lava. Both waters get the gas flag, but only the one over lava changes its state
    /// to GAS.
    /// </summary>
    [Fact]
    public void WaterBecomesGasOnLavaAndSteamOnAHotPlate()
    {
        using var s = Stage.Of(_ => { });
        var world = s.Scene.World;
        world.Add("hot", 0, -2, o => { o.Add<BoxCollider>(b => b.Size = new(4, .5f)); o.Add<Hot>(); });
        world.Add("wet", 0, -1, o => o.Add<DynamicParticle>());
        world.Add("lava", 5, -1, o => { o.Add<DynamicParticle>(); o.Add<Lava>(); }).Need<DynamicParticle>().SetState(STATES.LAVA);
        world.Add("meets lava", 5, -.5f, o => o.Add<DynamicParticle>());
        DynamicParticle Drop(string name) => s.Scene.World.Child(name)!.Need<DynamicParticle>();
        DynamicParticle wet = Drop("wet"), meets = Drop("meets lava");
        Assert.True(s.RunUntil(() => wet.gas && meets.gas, 2));
        Assert.Equal((STATES.WATER, STATES.GAS, STATES.LAVA), (wet.currentState, meets.currentState, Drop("lava").currentState));
        s.Run(1.6f);
        Assert.True(wet.Alive && !meets.Alive); // gas lasts half as long
        s.Run(1.6f);
        Assert.False(wet.Alive);
    }

    [Fact]
    public void TheFirstDropOfLavaHurtsTheGlass()
    {
        using var s = Open();
        s.Play(GlassTrial.Corner);
        var inside = s.Find<GlassFill>();
        // This drop burns the glass without being counted. The run has no outcome at that moment,
        // so the sad face does not wait for one.
        s.Scene.World.Add("lava", o => o.Position = inside.Object.WorldPosition + new Vector2(0, 2.5f)).Add<DynamicParticle>().SetState(STATES.LAVA);
        Assert.True(s.RunUntil(() => inside.IsBurnt, 2));
        Assert.Equal((GlassFace.Sad, null, 0), (s.Find<GlassView>().Face, s.Find<BrimwellGameManager>().Outcome, inside.trigCont));
    }

    [Fact]
    public void ADrainSwallowsWaterAndASecondContainerRisesNoHigherThanItsRim()
    {
        using var s = Stage.Of(_ => { });
        var world = s.Scene.World;
        world.Add("drain", 0, 0, o => { o.Add<BoxCollider>(b => b.IsSensor = true); o.Add<Collector>(); });
        var drop = world.Add("drop", 0, 1, o => o.Add<DynamicParticle>());
        var foam = world.Add("foam");
        var bowl = world.Add("bowl", 5, 0, o => { o.Add<BoxCollider>(b => b.IsSensor = true); o.Add(new GlassOut { foam = foam, minY = -1, maxY = 1 }); }).Need<GlassOut>();
        world.Add("drop", 5, 1, o => o.Add<DynamicParticle>());
        s.Run(1);
        Assert.Equal((false, 1), (drop.Active, bowl.trigCount));
        // Set by hand to far more than the one drop that fell in. The foam has to climb to maxY,
        // which is 1, and stop there.
        bowl.trigCount = 500;
        s.Run(5);
        Assert.InRange(foam.Y, .99f, 1);
    }
}
