/*
 * Plays the game of drawing a figure in one stroke on a Stage and checks how strokes fail,
 * recover, win and are stored. Most of it uses the kite, whose corners are named by letters that
 * Corners turns into places on the stage. isUpdating tells whether the level listens to the
 * finger, and Tracing.Corner which corner the stroke has reached, or -1 before it has begun. Tests
 * often keep the finger down with release: false, since the moment of lifting matters here.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.OneStroke;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing;

public class OneLineTests
{
    static readonly int Kite = LevelOf("kite");
    /// <summary>
    /// Levels count from 1 and the list from 0. An unknown name gives -1 + 1, so 0, which is no
    /// level.
    /// </summary>
    static int LevelOf(string name) => FigureText.All.ToList().FindIndex(f => f.Name == name) + 1;

    static Stage Open(int level, int seed = 1) => Stage.Open("OneLineDraw", "OneLine", store =>
    {
        store.Common.Set("AgePanelPuzzle", 1);
        // OneLineLevel holds the last level done, so it is one less than the level to open.
        // Winning the kite therefore stores its own number there and the next one as the label.
        store.Section("OneLineDraw").Set("OneLineLevel", level - 1);
        store.Section("OneLineDraw").Set("OneLineLevelNumber", level);
    }, seed);

    /// <summary>
    /// Figures count y the other way from the world, so it is turned round before the camera
    /// converts the place.
    /// </summary>
    static Vector2[] On(Stage stage, params Vector2[] places) => [.. places.Select(p => stage.Session.Scene.Camera.ToStage(p with { Y = -p.Y }))];
    /// <summary>
    /// A letter's place in "tlLb" is the number of its corner: t is 0, l is 1, L is 2 and b is 3.
    /// So "tlbLt" walks through 0, 1, 3, 2, 0.
    /// </summary>
    static Vector2[] Corners(Stage stage, string way) => On(stage, [.. way.Select(c => FigureText.All[Kite - 1].Corners["tlLb".IndexOf(c)])]);
    static int Stored(Stage stage, string key) => stage.Store.Section("OneLineDraw").GetInt(key);

    [Fact]
    public void ADeadEndClearsItselfAndAPressThatCameTooEarlyBeginsTheNextStroke()
    {
        using var stage = Open(Kite);
        stage.Run(.5f);
        var level = stage.Find<OneLineLevel>();
        // This way goes once round the rim and ends at t, where no untraced path is left, while
        // the one between l and L is still missing. The winning "lLtlbL" draws that path first and
        // then has the whole rim before it.
        var way = Corners(stage, "tlbLt");
        stage.Stroke(way, 2, release: false);
        Assert.False(level.isUpdating);
        // the finger that failed is lifted, and another comes down while the red stroke still shows
        stage.Release(way[^1].X, way[^1].Y);
        // The finger comes down at l and stays. Once the failed stroke has cleared, the level has
        // to pick it up there without a new press, hence corner 1 below.
        stage.Stroke([Corners(stage, "l")[0]], .1f, release: false);
        Assert.False(level.isUpdating);
        stage.Run(.7f);
        Assert.Equal(1, level.Tracing.Corner);
    }

    [Fact]
    public void LiftingAFingerThatHasBegunNothingSinceTheFailureFailsNothing()
    {
        using var stage = Open(Kite);
        stage.Run(.5f);
        var level = stage.Find<OneLineLevel>();
        var way = Corners(stage, "tlbLt");
        stage.Stroke(way, 2, release: false);
        // The level has cleared itself while the failed finger still rests on the glass. Lifting
        // it ends no stroke, so it may not count as a second failure.
        stage.Run(1);
        Assert.True(level.isUpdating);
        stage.Release(way[^1].X, way[^1].Y);
        Assert.True(level.isUpdating);
        // a tap does
        stage.Press(way[0].X, way[0].Y);
        Assert.False(level.isUpdating);
        stage.Run(.15f);
        Assert.True(level.isUpdating);
    }

    [Fact]
    public void AWayThatWasShownComesBackAfterAStrokeThatFailed()
    {
        using var stage = Open(1);
        stage.Run(.5f);
        var hint = stage.Find<OneLineLevel>().hint.Object;
        stage.Press(540, 900);
        Assert.False(hint.Active);
        stage.Run(.2f);
        Assert.True(hint.Active);
    }

    [Fact]
    public void AWinIsStoredWhenItIsDecidedAndASecondOneRaisesNothing()
    {
        using var stage = Open(Kite);
        stage.Run(.5f);
        stage.Stroke(Corners(stage, "lLtlbL"), 2);
        Assert.Equal((Kite, Kite + 1, 1), (Stored(stage, "OneLineLevel"), Stored(stage, "OneLineLevelNumber"), Stored(stage, "lvlprogress")));
        // The same level is won a second time after a retry. The stored level, the label and
        // lvlprogress have to stay as the first win left them.
        stage.Find<LevelRun>().Retry();
        stage.Run(1);
        stage.Stroke(Corners(stage, "lLtlbL"), 2);
        Assert.Equal(LevelStatus.Win, stage.Find<LevelRun>().Outcome);
        Assert.Equal((Kite, Kite + 1, 1), (Stored(stage, "OneLineLevel"), Stored(stage, "OneLineLevelNumber"), Stored(stage, "lvlprogress")));
    }

    /// <summary>Also when the way home or a panel comes in the middle of a stroke.</summary>
    [Fact]
    public void TheHumEndsWithTheGame()
    {
        using var stage = Open(Kite);
        stage.Run(.5f);
        // The finger stops halfway between two corners and stays down, so the looping sound is
        // still on when the game is left. The source is kept in a variable because it has to be
        // asked after that.
        stage.Stroke([Corners(stage, "t")[0], (Corners(stage, "t")[0] + Corners(stage, "l")[0]) / 2], .4f, release: false);
        var hum = stage.Find<OneLineAudio>().Object.All<AudioSource>().Single(a => a.Loop);
        Assert.True(hum.IsPlaying);
        HomeBtnScript.Home();
        stage.Run(.5f);
        Assert.False(hum.IsPlaying);
    }

    [Fact]
    public void AHardFigureIgnoresTheFingerWhileItsBannerStands()
    {
        using var stage = Open(10);
        stage.Run(1);
        // The finger stays down through both checks. While the banner stands no corner is taken;
        // .6 seconds later the same touch has begun a stroke.
        stage.Stroke([new(540, 900)], release: false);
        Assert.Equal(-1, stage.Find<OneLineLevel>().Tracing.Corner);
        // it lies before the figure no longer: a finger that still waits begins its stroke
        stage.Run(.6f);
        Assert.True(stage.Find<OneLineLevel>().Tracing.Corner >= 0);
    }

    [Fact]
    public void PastTheListComeFiguresThatAreNotHard()
    {
        for (int seed = 1; seed <= 12; seed++)
        {
            using var stage = Open(FigureText.All.Count + 1, seed);
            int number = stage.Find<LevelRun>().Number;
            Assert.True(number >= 15 && !FigureText.All[number - 1].IsHard, $"{number}");
            Assert.Null(stage.Session.Scene.Stage.Child("progress"));
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, .5f)]
    [InlineData(4, 1)]
    [InlineData(5, .5f)]
    [InlineData(6, 1)]
    [InlineData(7, 0)]
    public void TheBarFillsFromOneHardFigureToTheNext(int level, float share)
    {
        // Index 4 and 6 are hard. Levels 0 to 4 fill the bar by quarters, so 2 gives .5; after the
        // hard one it starts afresh, and 5 is halfway to 6. At 7 no hard figure lies ahead, so it
        // stays empty.
        bool[] hard = [false, false, false, false, true, false, true, false];
        Assert.Equal(share, OneLineManager.Progress(hard, level));
    }
}
