using Tessarine.Engine.Testing;
using Tessarine.Games;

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
}
