/*
 * Tests the smash game, where one drawn line falls and must destroy the level's targets without
 * hurting friends. SmashPlayTests opens the scene at a stored level, draws in world places and
 * follows VovaZarudLevelManager to the outcome in LevelRun and the store. SmashLevelTests judges
 * the level list through SmashTrial: solutions must win even when drawn a little aside or later,
 * while careless strokes must seldom do so. Its faults are gathered as text, so one run reports
 * them all.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Smash;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing.Smash;

public class SmashPlayTests
{
    /// <summary>
    /// The store counts from zero: Open(2) writes 1, and a win on level 2 then writes 2.
    /// </summary>
    static Stage Open(int level = 1, Action<Section>? fill = null) => Stage.Open("VovaZarud", "VovaZarudGame", store =>
    {
        store.Section("VovaZarud").Set("DrawLevel", level - 1);
        fill?.Invoke(store.Section("VovaZarud"));
    });

    static Solution Stroke(params Vector2[] way) => new(new Gesture(way)) { InWorld = true };

    [Fact]
    public void AStrokeTooShortIsThrownAwayAndTheNextOneCounts()
    {
        using var stage = Open();
        stage.Run(.5f);
        // This stroke is 1.4 long and is dropped; the one of 1.7 further down counts, so the least
        // length lies between them.
        stage.Play(Stroke(new(0, 4), new(1.4f, 4)));
        Assert.False(stage.Find<VovaZarudLevelManager>().IsDrawn);
        // outside the squared place nothing begins
        stage.Play(Stroke(new(0, 1), new(3, 1)));
        Assert.False(stage.Find<VovaZarudLevelManager>().IsDrawn);
        stage.Play(Stroke(new(0, 4), new(1.7f, 4)));
        Assert.True(stage.Find<VovaZarudLevelManager>().IsDrawn);
        // one line a level
        stage.Play(Stroke(new(-3, 4), new(0, 4)));
        // The third stroke is long enough by itself, so only the line already drawn can keep it
        // from counting.
        Assert.Single(stage.All<VovaZarudLineDraw>());
    }

    [Fact]
    public void ALineThatLeavesThePlaceGoesOnWhereItComesBack()
    {
        using var stage = Open();
        var pen = stage.Find<SplineDrawer>();
        stage.Play(new(new Gesture(new(-3, 4), new(-3, 1), new(2, 1), new(2, 4)) { Stays = true }) { InWorld = true });
        // The finger ends inside at (2, 4) after crossing below the edge, and the tip must have
        // caught up with it there.
        Assert.Equal(4, pen.Tip!.Value.Y, .2f);
        // down to the edge, across in one, up again
        Assert.InRange(pen.Points, 4, 7);
    }

    [Fact]
    public void ALineThatLiesStillWithoutAHitHasLostBeforeTheTimeIsUp()
    {
        using var stage = Open(22);
        var (run, level) = (stage.Find<LevelRun>(), stage.Find<VovaZarudLevelManager>());
        stage.Play(Stroke(new(-3.1f, 6.1f), new(-.4f, 6.1f)));
        // The wait ends half a second before the level's time does, so a loss seen here cannot
        // come from the clock.
        Assert.True(stage.RunUntil(() => run.Outcome == LevelStatus.Fail, level.totalLevelTime - .5f));
    }

    [Fact]
    public void AFriendHurtAfterTheLastHitStillLoses()
    {
        // Picks the first level that is not reversed and holds a friend, so the test does not hang
        // on a fixed number.
        int number = Enumerable.Range(1, SmashLevels.All.Count).First(n => SmashLevels.Get(n) is { Reverse: false } l && l.Things.Any(t => t.Kind == SmashKind.Good));
        using var stage = Open(number);
        stage.Play(SmashLevels.Get(number).Solution);
        var level = stage.Find<VovaZarudLevelManager>();
        Assert.True(stage.RunUntil(() => level.smashItems.TrueForAll(i => i.selected.isDestroyed), 5));
        stage.Run(.5f);
        // All targets are destroyed, yet the win is not given at once. A loss reported in this gap
        // must still decide the level.
        Assert.Null(stage.Find<LevelRun>().Outcome);
        level.CallLevelFailed();
        stage.Run(3);
        Assert.Equal(LevelStatus.Fail, stage.Find<LevelRun>().Outcome);
        // The stored index is the one the level was opened with, so the loss has not moved the
        // player on.
        Assert.Equal(number - 1, stage.Store.Section("VovaZarud").GetInt("DrawLevel"));
    }

    [Fact]
    public void AWinIsStoredOnceAndAnotherFruitChangesOnlyTheLook()
    {
        using var stage = Open(2, s => s.Set("ItemIndex", 99));
        var level = stage.Find<VovaZarudLevelManager>();
        // 99 is beyond the looks on offer; each item must fall back to index 7 instead of failing.
        Assert.All(level.smashItems, i => Assert.Equal(7, i.index));
        stage.Play(SmashLevels.Get(2).Solution);
        stage.RunUntil(() => level.smashItems.TrueForAll(i => i.selected.isDestroyed), 5);
        VovaZarudPreferences.ItemIndex = 1;
        level.ReselectSkin();
        // Changing the look swaps what is selected, so the new one must take over the destroyed
        // state, or the win would be lost.
        Assert.All(level.smashItems, i => Assert.True(i.selected.isDestroyed));
        stage.RunUntil(() => stage.Find<LevelRun>().Outcome != null, 3);
        Assert.Equal((LevelStatus.Win, 2), (stage.Find<LevelRun>().Outcome, stage.Store.Section("VovaZarud").GetInt("DrawLevel")));
        stage.PressWhenReady("next");
        stage.Run(1);
        Assert.Equal(3, stage.Find<LevelRun>().Number);
    }

    [Fact]
    public void ASkippedLevelCountsInTheHubWhileLevelsComeInOrder()
    {
        using var stage = Open(SmashLevels.All.Count);
        // Skips from the last level twice. The shared counter must stand at 1 after the first skip
        // and still at 1 after the second.
        for (int i = 0; i < 2; i++)
        {
            stage.Find<VovaZarudGameManager>().SkipLevelReward();
            stage.Run(1);
            Assert.Equal(1, stage.Store.Common.GetInt("MiniPuzzle0"));
        }
        // the first levels show no way when they come again
        Assert.True(stage.Find<VovaZarudGameManager>().HasHintButton);
        Assert.False(stage.Find<VovaZarudLevelManager>().hint.IsShown);
    }

    [Fact]
    public void TheHintPointsAtTheRopeOnlyOnceTheBridgeIsDrawn()
    {
        using var stage = Open(18);
        var solution = SmashLevels.Get(18).Solution;
        stage.Find<VovaZarudGameManager>().HintReward();
        stage.Run(.5f);
        Assert.Empty(stage.All<PointingHand>());
        // Plays only the first touch of the solution, the bridge; the hand may show only for the
        // step after it.
        stage.Play(solution with { Touches = [solution.Touches[0]] });
        Assert.Single(stage.All<PointingHand>());
    }

    [Fact]
    public void WithoutALineTheLevelWaits()
    {
        // With no stroke drawn, twelve seconds must bring neither a win nor a loss on any of these
        // levels.
        foreach (int n in new[] { 9, 20, 48 })
        {
            using var stage = Open(n);
            stage.Run(12);
            Assert.Null(stage.Find<LevelRun>().Outcome);
        }
    }

    /// <summary>
    /// A number below the first leads to level 1. One far past the end may lead to any level from 3
    /// to 52, so the number found is remembered and must survive a retry.
    /// </summary>
    [Theory]
    [InlineData(-7, 1, 1)]
    [InlineData(900, 3, 52)]
    public void AnyStoredLevelLeadsIntoAPlayableOne(int stored, int least, int most)
    {
        using var stage = Open(stored);
        Assert.InRange(stage.Find<LevelRun>().Number, least, most);
        int first = stage.Find<LevelRun>().Number;
        stage.Press("retry");
        stage.Run(1);
        Assert.Equal(first, stage.Find<LevelRun>().Number);
    }
}

[Trait("Category", "Levels")]
public class SmashLevelTests
{
    /// <summary>
    /// With 24 careless strokes and a share of .25, six wins are allowed and the seventh is a
    /// fault; this limit holds only above level 10.
    /// </summary>
    const int Strokes = 24, Hard = 10;
    const double Careless = .25;

    [Fact]
    public void EachSolutionWinsAlsoAsideAndLaterAndCarelessStrokesRarely()
    {
        Assert.True(SmashLevels.All.Count >= 50);
        Assert.Empty(SmashLevels.All.Select((level, i) => (level, n: i + 1)).AsParallel().SelectMany(l => Faults(l.level, l.n)).Order());
    }

    static IEnumerable<string> Faults(SmashLevel level, int n)
    {
        // The solution is tried as stored and then moved by .1 to each of the four sides, so it
        // may not depend on an exact hand.
        foreach (var aside in new Vector2[] { default, new(.1f, 0), new(-.1f, 0), new(0, .1f), new(0, -.1f) })
            if (!SmashTrial.Wins(level, level.Solution, aside)) yield return $"{n} fails when drawn {aside} aside";
        if (!SmashTrial.Wins(level, SmashTrial.Later(level.Solution, .5f))) yield return $"{n} fails when drawn later";
        // The first of these strokes stands for the straight line and is judged alone, except on
        // levels 1 and 2.
        bool[] wins = [.. SmashTrial.Careless(level, Strokes, n).Select(s => SmashTrial.Wins(level, s))];
        if (n > 2 && wins[0]) yield return $"{n} is won by a straight line";
        // Holds on the early levels too: at least one careless stroke must fail, or the level asks
        // for nothing.
        if (wins.All(w => w)) yield return $"{n} is won by anything";
        if (n > Hard && wins.Count(w => w) > Careless * Strokes) yield return $"{n} is won by {wins.Count(w => w)} of {Strokes} careless strokes";
    }
}
