using System.Numerics;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Tests.Drawing;

public class GlassLevelTests
{
    static readonly IEnumerable<int> Numbers = Enumerable.Range(1, GlassLevels.Count);
    static readonly Vector2[] Shifts = [default, new(.1f, 0), new(-.1f, 0), new(0, .1f), new(0, -.1f)];
    /// <summary>Seconds that a player may think; what wanders is elsewhere then.</summary>
    static readonly float[] Waits = [0, .7f, 1.4f, 2.3f];

    [Fact]
    public void EveryHintFillsItsGlassAlsoWhenDrawnALittleAsideOrLater()
    {
        Assert.Equal(GlassLevels.Count, GlassLevels.All.Count);
        var failed = from play in (from n in Numbers
                                   from shift in Shifts
                                   from wait in GlassLevels.Get(n).Wanders && shift == default ? Waits : [0]
                                   select (Level: n, shift, wait)).AsParallel()
                     let t = GlassTrial.Play(play.Level, GlassLevels.Get(play.Level).Stroke, play.shift, wait: play.wait)
                     where !t.Won || t.Ink <= 75 || t.FirstDrop > 2 || play.shift == default && !t.Clear
                     select $"{play}: {t}";
        Assert.Empty(failed.Order());
    }

    [Fact]
    public void NoGlassFillsByItself() =>
        Assert.Empty(Numbers.AsParallel().Where(n => GlassTrial.Play(n, GlassTrial.Corner).Won).Order());
}
