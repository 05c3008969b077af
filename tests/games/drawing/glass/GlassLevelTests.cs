using System.Numerics;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Tests.Drawing;

public class GlassLevelTests
{
    [Fact]
    public void EveryHintFillsItsGlassAlsoWhenDrawnALittleAside()
    {
        Vector2[] shifts = [default, new(.1f, 0), new(-.1f, 0), new(0, .1f), new(0, -.1f)];
        var failed = from n in Enumerable.Range(1, GlassLevels.All.Count).AsParallel()
                     from shift in shifts
                     let t = GlassTrial.Play(n, GlassLevels.Get(n).Stroke, shift)
                     where !t.Won || t.Ink <= 75 || t.FirstDrop > 2
                     select $"level {n} shifted by {shift}: {t}";
        Assert.Empty(failed.Order());
    }
}
