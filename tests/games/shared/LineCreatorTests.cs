using Tessarine.Engine;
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
        var pen = Assert.Single(stage.Scene.All<LineCreator>());
        void Draw(float y) => stage.Drag((300, y), (700, y), .3f);
        Draw(500);
        Draw(600);
        Assert.Equal(.5f, Assert.Single(stage.Scene.All<MLine>()).Object.Alpha);
        pen.Object.SetActive(true);
        Draw(700);
        Assert.Equal(2, stage.Scene.All<MLine>().Count());
    }

    [Fact]
    public void TheLastTryIsSeenUntilTheLevelIsWon()
    {
        using var stage = Stage.Of(s =>
        {
            LastTry.Add(LevelRun.Begin(s, new("Test") { Count = 3 }), 1);
            s.World.Add("pen").Add<LineCreator>();
        });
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
}
