/*
 * Checks the snake game in two ways: a SnakeTrack is built and stepped directly for the rules of
 * blocks and levels, and the whole scene is opened with prepared progress for what is stored at a
 * finish or a failure. In the scene a tiny drag starts the run, and the track is then taken from
 * the controller, whose track is replaced when the next run begins. The last test sends many
 * simulated players through the full cycle of levels to hold the difficulty in a band.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.Snake;

namespace Tessarine.Tests.Games.Arcade;

public class SnakeTests
{
    /// <summary>The first row stands ahead of the snake; every other block is taken away.</summary>
    static SnakeTrack Before(int beads, int life)
    {
        var track = new SnakeTrack(new(1), 1, 40, 0, beads);
        // With food and posts gone, only blocks can change the number of beads and the score.
        track.Food.Items.Clear();
        track.BM.Posts.Clear();
        foreach (var b in track.BM.Blocks) b.life = life;
        return track;
    }

    [Theory]
    [InlineData(5, 3, 2, 0)]
    [InlineData(4, 6, 0, 2)]
    public void ABlockCostsABeadForEachPointUntilOneOfThemIsGone(int beads, int life, int left, int rest)
    {
        var track = Before(beads, life);
        var block = track.BM.Blocks[2];
        for (int i = 0; i < 60 * 4 && !track.IsOver; i++) track.Step(1 / 60f, 0);
        // Beads and block shrink together until one is used up, and the score counts the steps: 5
        // beads against 3 leave 2 and a score of 3, while 4 against 6 leave a block of 2 and end
        // the run.
        Assert.Equal((left, rest, Math.Min(beads, life)), (track.SM.BodyParts.Count, block.life, track.Score));
        Assert.Equal(left == 0, track.IsOver);
    }

    [Fact]
    public void BesideABlockOnlyTheFirstTouchCostsABead()
    {
        var track = Before(9, 5);
        // Removing the block straight ahead opens a gap, so the snake gets in between the others
        // before it is pushed sideways for 20 steps.
        track.BM.Blocks.RemoveAt(2);
        while (track.SM.Height < track.BM.Blocks[0].At.Y) track.Step(1 / 60f, 0);
        for (int i = 0; i < 20; i++) track.Step(1 / 60f, .05f);
        Assert.Equal(8, track.SM.BodyParts.Count);
    }

    [Theory]
    [InlineData(5, 9, 1.05f)]
    [InlineData(1, 11, 1.1f)]
    [InlineData(24, 9, .85f)]
    public void LevelsBringRowsSooner(int level, int apart, float wait)
    {
        var (rows, longest) = SnakeBlocksManager.ApplyLevel(level);
        Assert.Equal(apart, rows);
        Assert.Equal(wait, longest, 3);
    }

    [Fact]
    public void TheFinishStoresEverythingAtOnceAndTheCycleBeginsAnew()
    {
        using var stage = Stage.Open("Ophrent", "Ophrent", s =>
        {
            // Level 24 is the last of the cycle, and 3000 beads carry the snake through it
            // whatever it meets.
            var p = s.Section("Ophrent");
            (string, int)[] keys = [("Ophrent_Lvls", 24), ("Ophrent_maxDist", 270), ("OPHRENT_SCORE", 70), ("InitAmount", 3000), ("SNAKE_LVL_NO", 23)];
            foreach (var (key, value) in keys) p.Set(key, value);
        });
        stage.Drag((540, 1400), (541, 1400), .1f);
        var track = stage.Find<SnakeGameController>().Track;
        stage.Run(20);
        // nothing is stored on the way
        Assert.Equal(70, stage.Session.Progress.GetInt("OPHRENT_SCORE"));
        Assert.True(stage.RunUntil(() => track.IsFinished, 600));
        var store = stage.Session.Progress;
        Assert.Equal((1, 40, track.Score, track.SM.BodyParts.Count, 24),
            (store.GetInt("Ophrent_Lvls"), store.GetInt("Ophrent_maxDist"), store.GetInt("OPHRENT_SCORE"), store.GetInt("InitAmount"), store.GetInt("SNAKE_LVL_NO")));
        stage.PressWhenReady("next");
        // The pattern passes over a moment without a track as well as over the old one.
        Assert.True(stage.RunUntil(() => stage.Find<SnakeGameController>().Track is { } t && t != track, 3));
        Assert.Equal(58, stage.Find<SnakeGameController>().Track.Finish);
    }

    [Fact]
    public void AFailureIsStoredAtOnceAndTheNextRunBeginsSmall()
    {
        using var stage = Stage.Open("Ophrent", "Ophrent", s => { s.Section("Ophrent").Set("OPHRENT_SCORE", 400); s.Section("Ophrent").Set("Ophrent_Lvls", 3); });
        stage.Drag((540, 1400), (541, 1400), .1f);
        Assert.True(stage.RunUntil(() => stage.Find<SnakeGameController>().Track.IsOver, 60));
        // The loop above stops as soon as the track is over; the controller gets one more step to
        // store the failure.
        stage.Steps(1);
        // Score and beads fall back to 0 and 4, but the level stays at 3: a failure costs the run,
        // not the way already made.
        Assert.Equal((0, 4, 3), (stage.Session.Progress.GetInt("OPHRENT_SCORE"), stage.Session.Progress.GetInt("InitAmount"), stage.Session.Progress.GetInt("Ophrent_Lvls")));
        Assert.Equal(stage.Find<SnakeGameController>().Track.Score, stage.Session.Progress.GetInt("HighestScore"));
        stage.PressWhenReady("retry");
        stage.Run(1);
        Assert.Equal("Score 0", stage.Find<Tessarine.Services.TopBar>().Title);
        Assert.Equal(["LevelStarted Level1", "LevelCompleted Level1", "LevelStarted Level2"], Told(stage));
    }

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void ValuesThatNoRunCanHaveStoredBeginARunLikeTheFirst(int value)
    {
        string[] keys = ["Ophrent_Lvls", "Ophrent_maxDist", "OPHRENT_SCORE", "InitAmount", "SNAKE_LVL_NO", "SNAKE_COLOR_NO", "OphrentLevel"];
        using var stage = Stage.Open("Ophrent", "Ophrent", s => { foreach (string key in keys) s.Section("Ophrent").Set(key, value); });
        var track = stage.Find<SnakeGameController>().Track;
        // Extreme values must give the same finish, score and beads as an empty store would.
        Assert.Equal((58, 0, 4), (track.Finish, track.Score, track.SM.BodyParts.Count));
        Assert.Equal(1, stage.Session.Progress.GetInt("OphrentLevel"));
    }

    [Fact, Trait("Category", "Levels")]
    public void ASimplePlayerFailsSomeTimesOnHisWayThroughTheCycle()
    {
        // one cycle differs from the next by some 1.7 failures: fewer cycles would leave the average to luck
        var all = Enumerable.Range(1, 40).AsParallel().Select(seed => new SnakePlayer(new(seed)).Cycle()).ToArray();
        // With a spread of 1.7, the average of 40 cycles strays by only about .27, since 1.7 is
        // divided by the root of 40. Each seed has its own player, so running them in parallel
        // changes nothing.
        Assert.True(all.Average(a => a.Failures) is > 5 and < 10, string.Join(" ", all));
    }
}
