using System.Numerics;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Tests.Games.Drawing.Glass;

[Trait("Category", "Levels")]
public class GlassLevelTests
{
    static readonly IEnumerable<int> Numbers = Enumerable.Range(1, GlassLevels.Count);
    /// <summary>Seconds that a player may think; what wanders is elsewhere then.</summary>
    static readonly float[] Waits = [0, .7f, 1.4f, 2.3f];

    [Fact]
    public void EveryHintIsClearAndSparingAndWinsAlsoLater()
    {
        Assert.Equal(GlassLevels.Count, GlassLevels.All.Count);
        var failed = from play in (from n in Numbers
                                   from wait in GlassLevels.Get(n).Wanders ? Waits : [0]
                                   select (Level: n, wait)).AsParallel()
                     let t = GlassTrial.Play(play.Level, GlassLevels.Get(play.Level).Solution, wait: play.wait)
                     where !t.Won || t.Ink <= 75 || t.FirstDrop > 2 || !t.Clear
                     select $"{play}: {t}";
        Assert.Empty(failed.Order());
    }

    [Fact]
    public void MostRampsOfABeginnerFillTheFirstGlasses()
    {
        var won = from n in Enumerable.Range(1, 5).AsParallel()
                  let ramps = Ramps(GlassLevels.Get(n)).ToArray()
                  select (Level: n, Share: (float)ramps.Count(r => GlassTrial.Play(n, r).Won) / ramps.Length);
        Assert.All(won.Order(), w => Assert.True(w.Share > .7f, $"{w}"));

        // from somewhere beneath the tap to somewhere above the glass
        static IEnumerable<Solution> Ramps(GlassLevel level)
        {
            float tap = level.Taps[0].X, side = Math.Sign(level.Glass.X - tap), rim = level.Glass.Y + 3.8f;
            foreach (float back in new[] { .4f, .8f, 1.2f })
                foreach (float over in new[] { .3f, .8f, 1.3f })
                    yield return GlassTrial.Line(new(tap - side * back, level.Taps[0].Y - 1.6f), new(level.Glass.X - side * (1.75f - over), rim + .3f));
        }
    }

    [Fact]
    public void FromTheEleventhOnAStraightLineToTheGlassSeldomWins()
    {
        var won = from n in Numbers.Skip(10).AsParallel()
                  select (Level: n, Share: GlassTrial.StraightLines(GlassLevels.Get(n)).Average(l => GlassTrial.Play(n, GlassTrial.Line(l)).Won ? 1f : 0));
        Assert.Empty(won.Where(w => w.Share >= .25f).Order());
    }

    /// <summary>What a level brings is more than an ornament: without it the hint fails, or many straight lines end otherwise.</summary>
    [Fact]
    public void TheNewPieceOfALevelDecides()
    {
        var decides = from n in Numbers.Skip(GlassLevels.FirstWithNewPiece - 1).AsParallel() select (Level: n, Share: GlassTrial.NewPieceDecides(n, GlassLevels.Get(n)));
        Assert.Empty(decides.Where(d => d.Share < .25f).Order());
    }

    [Fact]
    public void NoGlassFillsByItself() =>
        Assert.Empty(Numbers.AsParallel().Where(n => GlassTrial.Play(n, GlassTrial.Corner).Won).Order());
}
