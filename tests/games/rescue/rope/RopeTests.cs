using System.Numerics;
using Tessarine.Engine;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.Rope;
using Tessarine.Services;
using RopeLevel = Tessarine.Games.Rescue.Rope.Levels;

namespace Tessarine.Tests.Games.Rescue.Rope;

public class RopeTests
{
    const int LosesAtOnceFrom = 4;

    static Stage Open(int level, Action<Section>? fill = null) => Stage.Open("Veskarn", RopeScene.SceneName, s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("Veskarn").Set("level", level - 1);
        fill?.Invoke(s.Section("Veskarn"));
    });

    [Fact, Trait("Category", "Levels")]
    public void EveryLevelIsWonALittleLateTooAndNotByCuttingEverythingAtOnce()
    {
        var failed = RopeLevels.All.Select((level, i) => (level, Number: i + 1)).AsParallel().SelectMany(l => new[]
        {
            RopeTrial.Wins(l.level, l.level.Swipes, late: .1f) == true ? "" : $"{l.Number} is lost when late",
            l.Number < LosesAtOnceFrom || RopeTrial.Wins(l.level, RopeTrial.AllAtOnce(l.level)) == false ? "" : $"{l.Number} all at once",
        }).Where(s => s != "").ToArray();
        Assert.True(failed.Length == 0, string.Join("\n", failed));
    }
}
