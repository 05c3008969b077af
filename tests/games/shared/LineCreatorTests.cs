/*
 * Tests the pen LineCreator, which turns a drag into an MLine. The tests put pens on a small
 * stage, mostly let it run for a moment first, then drag a finger and look at the lines, the pen's
 * flags or the strokes kept by LastTry. The last one destroys a line amid changes of window size.
 */
using SkiaSharp;
using Tessarine.Engine.Testing;
using Tessarine.Games;
using Tessarine.Services;

namespace Tessarine.Tests.Games;

public class LineCreatorTests
{
    [Fact]
    public void APenDrawsOneLineAndIsReadyAgainWhenItIsSwitchedOn()
    {
        using var stage = Stage.Of(s =>
        {
            s.World.Add("pen").Add<LineCreator>(p => p.alpha = .5f);
            s.World.Add("second pen").Add<LineCreator>();
        });
        stage.Run(.1f);
        // Of two pens one remains, and the line's alpha of .5 shows that it is the first.
        var pen = Assert.Single(stage.Scene.All<LineCreator>());
        void Draw(float y) => stage.Drag((300, y), (700, y), .3f);
        Draw(500);
        Draw(600);
        Assert.Equal(.5f, Assert.Single(stage.Scene.All<MLine>()).Object.Alpha);
        // The stroke at 600 left no line, since the pen is spent after one. Switching its object
        // on makes it ready again.
        pen.Object.SetActive(true);
        Draw(700);
        Assert.Equal(2, stage.Scene.All<MLine>().Count());
    }

    [Fact]
    public void APanelTakesTheStrokeAwayAtNoCost()
    {
        using var stage = Stage.Of(s => s.World.Add("pen").Add<LineCreator>());
        stage.Run(.1f);
        var pen = stage.Find<LineCreator>();
        stage.Drag((300, 500), (700, 500), .3f, release: false);
        Assert.True(pen.is_drawing);
        var panel = Panel.Show(stage.Scene, "pause", p => { }).Pause();
        stage.Run(.2f);
        // The finger is lifted while the panel is open, so the pen must drop the stroke by itself
        // and not wait for a release.
        stage.Release(700, 800);
        panel.Close();
        stage.Run(.6f);
        Assert.Equal((false, true, 0, 0), (pen.is_drawing, pen.enable_to_drawing, pen.pointsCount, stage.Scene.All<MLine>().Count()));
        stage.Drag((300, 500), (700, 500), .3f);
        Assert.Single(stage.Scene.All<MLine>());
    }

    [Fact]
    public void TheLastTryIsSeenUntilTheLevelIsWon()
    {
        using var stage = Stage.Of(s =>
        {
            LastTry.Add(LevelRun.Begin(s, new("Test") { Count = 3 }), 1);
            s.World.Add("pen").Add<LineCreator>();
        });
        // The strokes are counted before end is called, so a call shows what the previous call's
        // ending left behind. The checks below therefore depend on their order: Won in the third
        // is why the fourth sees 0.
        int[] Seen(Action<LevelRun> end)
        {
            stage.Run(.1f);
            stage.Drag((300, 500), (700, 500), .3f);
            int seen = stage.Find<LastTry>().Object.All<Stroke>().Count();
            end(stage.Find<LevelRun>());
            stage.Run(.2f);
            return [seen, stage.Find<LevelRun>().Number];
        }
        Assert.Equal([0, 1], Seen(run => run.Slipped(0)));
        Assert.Equal([1, 1], Seen(run => { run.Lost(); run.Retry(); }));
        Assert.Equal([1, 1], Seen(run => { run.Won(); run.Retry(); }));
        Assert.Equal([0, 2], Seen(run => { run.Lost(); run.Skip(); }));
        Assert.Equal([0, 2], Seen(run => run.Retry()));
    }

    /// <summary>In a window of another size it is painted anew on another thread, which may go on after the line.</summary>
    [Fact]
    public void ALineMayGoWhileItIsBeingPainted()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1600, 1600));
        // Whether the painting is still going on when the line is destroyed is a matter of timing,
        // so it is tried thirty times.
        for (int round = 0; round < 30; round++)
        {
            using var stage = Stage.Of(s => s.World.Add("pen").Add<LineCreator>());
            stage.Session.Resize(400, 800);
            stage.Stroke([new(100, 500), new(900, 700), new(200, 900), new(900, 1400)], .3f);
            stage.Session.Draw(surface.Canvas);
            stage.Session.Resize(800, 1600);
            for (int i = 0; i < 13; i++) stage.Session.Draw(surface.Canvas);
            Assert.Single(stage.Scene.All<MLine>()).Object.Destroy();
            stage.Steps(1);
        }
    }
}
