/*
 * Plays pin levels in simulation and checks how they end. The sweeps number the levels of
 * PinLevels.All from 1, play them in parallel through PinTrial.Play or a bare stage, and assert on
 * the numbers that fail. Other tests build small boards from the shared shaft, the two rods and
 * Heap, then pull pins by their index in Pins. The last ones open the real scene on a prepared
 * store and go through input, so they also cover saving, points, hints and tokens.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.Pins;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.Pins;

public class PinTests
{
    /// <summary>
    /// Coordinates grow downwards: the shaft runs from y 254 to 1250, so High at 600 lies above Low
    /// at 900. Heap uses the same x range, 264 to 440, so a heap spans the whole width.
    /// </summary>
    const string Shaft = "264,254 440,254 440,1250 264,1250";
    static readonly PinRod Low = new(244, 900, 250, 0), High = new(244, 600, 250, 0);
    static PinHeap Heap(HeapKind kind, float top, float bottom, int count) => new(kind, 264, top, 440, bottom, count);

    /// <summary>Balls that jam somewhere do so at some paces only.</summary>
    [Fact, Trait("Category", "Levels")]
    public void EveryLevelIsWonAtAnyPace()
    {
        // The number is attached before the parallel filter, which may return levels in another
        // order. One lost pace is enough: a level that loses only at a pause of 5 is listed.
        var lost = PinLevels.All.Select((level, i) => (level, Number: i + 1)).AsParallel().WithDegreeOfParallelism(3)
            .Where(l => new float[] { 1, 4, 5, 8 }.Any(pause => !PinTrial.Play(l.level, l.level.Order, pause).Won));
        Assert.Empty(lost.Select(l => l.Number));
    }

    /// <summary>All its pins belong to the answer, from the top down: nobody has a reason to wait.</summary>
    [Fact]
    public void RunningOverIsWonAlsoByWhoPullsAtOnce()
    {
        // Single also fails the test if no level, or more than one, has an idea that begins this
        // way.
        var level = PinLevels.All.Single(l => l.Idea.StartsWith("Running over"));
        Assert.All([.1f, .3f, .5f, .6f, .7f, .85f], pause => Assert.True(PinTrial.Play(level, level.Order, pause).Won));
    }

    [Fact, Trait("Category", "Levels")]
    public void NothingFallsBeforeAPinIsPulled()
    {
        var leaking = PinLevels.All.Select((level, i) => (level, Number: i + 1)).AsParallel().WithDegreeOfParallelism(3).Where(l =>
        {
            // Filled by the builder that Stage.Of runs, so it is set before the condition below
            // first reads it. Each level gets its own stage and disposes it, which keeps the
            // parallel runs apart.
            LevelManager manager = null!;
            using var stage = Stage.Of(scene => manager = PinScene.Fill(scene, l.level, LevelRun.Begin(scene, PinScene.Rules)));
            // True means trouble here: a ball got in, the board stuck or the play ended although
            // no pin was pulled. A quiet board runs into the limit of 4 and yields false.
            return stage.RunUntil(() => manager.ballGot > 0 || manager.IsStuck || manager.Play.Ended, 4);
        });
        Assert.Empty(leaking.Select(l => l.Number));
    }

    [Fact, Trait("Category", "Levels")]
    public void FromTheFourthLevelOnTheOrderMatters()
    {
        // Pulls the pins in reverse index order, 2, 1, 0 for three pins. Skip comes after the
        // numbering, so the first level tried is still called 4.
        var easy = PinLevels.All.Select((level, i) => (level, Number: i + 1)).Skip(3).AsParallel().WithDegreeOfParallelism(3)
            .Where(l => PinTrial.Play(l.level, [.. Enumerable.Range(0, l.level.Pins.Length).Reverse()]).Won);
        Assert.Empty(easy.Select(l => l.Number));
        // Applies from level 11 on; with fewer than three pins there would be too few orders to
        // choose from.
        Assert.All(PinLevels.All.Skip(10), l => Assert.True(l.Pins.Length >= 3));
    }

    /// <summary>From the top down, and never red: it once won nearly all of them.</summary>
    [Fact, Trait("Category", "Levels")]
    public void NobodyGetsFarFromTheTopDown()
    {
        // Sorting by the ring's Y gives top to bottom, and dangerous pins are left out, so the
        // order can be shorter than Pins. Rings at 900, 600 and 750 with the last one dangerous
        // give [1, 0].
        var won = PinLevels.All.Select((level, i) => (level, Number: i + 1)).Skip(10).AsParallel().WithDegreeOfParallelism(3)
            .Where(l => PinTrial.Play(l.level, [.. Enumerable.Range(0, l.level.Pins.Length).Where(i => !l.level.Pins[i].Danger).OrderBy(i => l.level.Pins[i].Ring.Y)], PinTrial.UntilStill).Won);
        // Up to three such levels are tolerated; the message lists their numbers.
        Assert.True(won.Count() <= 3, string.Join(' ', won.Select(l => l.Number)));
    }

    /// <summary>
    /// The number is the index of the pin pulled first. With 0 the upper heap drops onto the lower
    /// one before anything reaches the jar; with 1 the lower heap goes down alone and arrives as it
    /// is.
    /// </summary>
    [Theory]
    [InlineData(HeapKind.Coloured, HeapKind.Grey, 0, true)] // colour spreads to what it touches
    [InlineData(HeapKind.Coloured, HeapKind.Grey, 1, false)] // a grey ball in the jar
    [InlineData(HeapKind.Coloured, HeapKind.Bomb, 0, false)] // a ball touches a bomb
    [InlineData(HeapKind.Coloured, HeapKind.Bomb, 1, false)] // a bomb in the jar
    public void WhatComesIntoTheJarDecides(HeapKind up, HeapKind low, int first, bool wins)
    {
        // High holds the heap that ends at 580 and Low the one that ends at 880. The second pull
        // is the other index, 1 - first.
        var level = new PinLevel { Rooms = Shaft, Heaps = [Heap(up, 400, 580, 4), Heap(low, 700, 880, low == HeapKind.Bomb ? 1 : 3)], Pins = [High, Low] };
        Assert.Equal(wins ? LevelStatus.Win : LevelStatus.Fail, PinTrial.Play(level, [first, 1 - first]).Outcome);
    }

    [Fact]
    public void ABombOpensPaper()
    {
        // The lower pin goes first, so the bomb drops from 780 to the sheet at 1000 while the
        // balls still rest on the pin at 500. Only then does pin 0 let them through the opening.
        var level = new PinLevel { Rooms = Shaft, Heaps = [Heap(HeapKind.Coloured, 300, 480, 4), Heap(HeapKind.Bomb, 600, 760, 1)],
            Pins = [new(244, 500, 250, 0), new(244, 780, 250, 0)], Sheets = [new(264, 1000, 176)] };
        Assert.True(PinTrial.Play(level, [1, 0]).Won);
    }

    [Fact]
    public void AWallMayStandFreeInTheHollow()
    {
        // Two uprights and two beams overlap into a frame. What they leave uncovered, x 300 to 500
        // and y 450 to 750, is the free wall.
        using var hollow = new Hollow("100,300 300,300 300,900 100,900;500,300 700,300 700,900 500,900;100,300 700,300 700,450 100,450;100,750 700,750 700,900 100,900");
        // The first point lies inside the free wall, the second in the upper beam. The two walls
        // are the outer edge and that inner block.
        Assert.False(hollow.Outline.Contains(400, 600));
        Assert.True(hollow.Outline.Contains(400, 380));
        Assert.Equal(2, hollow.Walls.Count);
    }

    [Fact]
    public void ABoardThatCanOnlyLieThereIsStuckButNotLost()
    {
        // the balls are held by a third pin, which is no part of the solution
        var level = new PinLevel { Rooms = Shaft, Heaps = [Heap(HeapKind.Coloured, 300, 480, 4)], Pins = [High, Low, new(244, 500, 250, 0)], Order = [0, 1] };
        // Order names pins 0 and 1 only, while the pin at 500 carries the balls. Pulling both
        // therefore moves nothing.
        using var stage = PinTrial.Open(level, out var manager);
        manager.pins[0].Click();
        stage.Run(4);
        // One pin of the order is still in, so the board must not count as stuck yet; this is
        // checked before the second click.
        Assert.False(manager.IsStuck);
        manager.pins[1].Click();
        Assert.True(stage.RunUntil(() => manager.IsStuck, 3));
        // Being stuck sets no outcome. If it did, the pull of the third pin below could no longer
        // win.
        Assert.Null(manager.Play.Outcome);
        // whoever finds a way all the same has won
        manager.pins[2].Click();
        Assert.True(stage.RunUntil(() => manager.Play.Outcome == LevelStatus.Win));
    }

    /// <summary>
    /// The level is written before the scene opens and counts from 1: Open(1) shows
    /// PinLevels.All[0].
    /// </summary>
    static Stage Open(int level) => Stage.Open("PinPulling", PinScene.SceneName, s => s.Section("Toilet").Set("PinPullLevel", level));

    [Fact]
    public void AWinIsStoredAtTheFullJarAndPaidOnce()
    {
        using var s = Open(1);
        s.Play(PinScene.Solution(PinLevels.All[0], 1));
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Ended));
        // Read as soon as the run has ended, with no further time, so the win must already be in
        // the store at that moment.
        var kept = s.Store.Section("Toilet");
        var all = (kept.GetInt("PinPullLevel"), kept.GetInt("PinPullCurrentLevel"), kept.GetInt("ToiletPoints"), s.Store.Common.GetInt("MiniPuzzle8"));
        Assert.Equal((2, 2, 20, 1), all);
        s.PressWhenReady("replay");
        s.Run(1);
        // The second win has to leave the same four values; paying again would show as more than
        // 20 points.
        s.Play(PinScene.Solution(PinLevels.All[0], 1));
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Ended));
        Assert.Equal(all, (kept.GetInt("PinPullLevel"), kept.GetInt("PinPullCurrentLevel"), kept.GetInt("ToiletPoints"), s.Store.Common.GetInt("MiniPuzzle8")));
    }

    [Fact]
    public void AHintThatWasNotFollowedComesBackWhenTheLevelBeginsAnew()
    {
        using var s = Open(6);
        var level = s.Find<LevelManager>();
        level.hintManager.HintActive();
        Assert.Equal(level.pins[0], level.hintManager.Shown);
        // Pulls the second pin although the hint points at the first, which takes the hint away.
        s.Press(level.pins[1].Rod.Ring.X, level.pins[1].Rod.Ring.Y);
        Assert.Null(level.hintManager.Shown);
        level.Play.Retry();
        s.Run(.5f);
        // The manager has to be looked up again, because the retry sets up the level anew.
        level = s.Find<LevelManager>();
        Assert.Equal(level.pins[0], level.hintManager.Shown);
    }

    /// <summary>The bomb is wasted: from here the hand would lead nowhere.</summary>
    [Fact]
    public void AHintOnASpoiledBoardBeginsItAnew()
    {
        using var s = Stage.Open("PinPulling", PinScene.SceneName, store => { store.Section("Toilet").Set("PinPullLevel", 12); store.Common.Set(Purse.TokensKey, 3); });
        var spoiled = s.Find<LevelManager>();
        s.PressWorld(s.Scene.Camera.ToWorld(spoiled.pins[1].Rod.Ring));
        s.Run(1);
        // Pulling pin 1 first has left the path to the solution, and this flag is what makes the
        // next press restart the board.
        Assert.True(spoiled.hintManager.IsAstray);
        s.Press("Hint");
        // A different manager object is the sign that the board was rebuilt.
        Assert.True(s.RunUntil(() => s.Find<LevelManager>() != spoiled, 3));
        s.Run(.5f);
        var anew = s.Find<LevelManager>();
        // The restart and the new hint together cost one token, 3 down to 2.
        Assert.Equal((2, anew.pins[0]), (s.Store.Common.GetInt(Purse.TokensKey), anew.hintManager.Shown));
    }

    [Fact]
    public void AHintThatHasNothingLeftToShowIsRefusedUnpaid()
    {
        using var s = Stage.Open("PinPulling", PinScene.SceneName, store => store.Common.Set(Purse.TokensKey, 3));
        s.Play(PinScene.Solution(PinLevels.All[0], 1));
        // The pins are out but the level has not ended yet, so the press below meets a running
        // level with no pin left to point at.
        Assert.False(s.Find<LevelRun>().Ended);
        s.Press("Hint");
        Assert.Equal((3, false), (s.Store.Common.GetInt(Purse.TokensKey), s.Find<LevelManager>().hintManager.isHintActive));
    }
}
