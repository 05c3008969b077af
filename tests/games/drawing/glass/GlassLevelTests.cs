/*
 * Plays the glass levels through GlassTrial to judge the levels themselves, not the classes behind
 * them. The tests turn level numbers into strokes, play them in parallel queries and keep the
 * results that matter. AsParallel gives no order, so what may end up in a failure message is
 * sorted first. The rules pull from both sides: the solution kept with a level has to win, while
 * crude lines may win early on and seldom later.
 */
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
        // A level that wanders is played once for each wait, any other once with 0. Ink has to
        // stay above 75 because 75 percent is already worth only two stars.
        var failed = from play in (from n in Numbers
                                   from wait in GlassLevels.Get(n).Wanders ? Waits : [0]
                                   select (Level: n, wait)).AsParallel()
                     let t = GlassTrial.Play(play.Level, GlassLevels.Get(play.Level).Solution, wait: play.wait)
                     where !t.Won || t.Ink <= 75 || t.FirstDrop > 2.6f || !t.Clear
                     select $"{play}: {t}";
        Assert.Empty(failed.Order());
    }

    [Fact]
    public void MostRampsOfABeginnerFillTheFirstGlasses()
    {
        var won = from n in new[] { 1, 2, 7, 10 }.AsParallel()
                  let ramps = Ramps(GlassLevels.Get(n)).ToArray()
                  select (Level: n, Share: (float)ramps.Count(r => GlassTrial.Play(n, r).Won) / ramps.Length);
        Assert.All(won.Order(), w => Assert.True(w.Share > .7f, $"{w}"));

        // from somewhere beneath the tap to somewhere above the glass
        static IEnumerable<Solution> Ramps(GlassLevel level)
        {
            // Three starts and three ends make nine ramps, so a share above .7 asks for seven
            // wins: 6 / 9 is only .67. With over at .3 a ramp ends 1.45 before the middle of the
            // glass, with 1.3 only .45 before it.
            float tap = level.Taps[0].X, side = Math.Sign(level.Glass.X - tap), rim = level.Glass.Y + 3.8f;
            foreach (float back in new[] { .4f, .8f, 1.2f })
                foreach (float over in new[] { .3f, .8f, 1.3f })
                    yield return GlassTrial.Line(new(tap - side * back, level.Taps[0].Y - 1.6f), new(level.Glass.X - side * (1.75f - over), rim + .3f));
        }
    }

    [Theory]
    [InlineData("ramp")]
    [InlineData("flat")]
    public void AfterTheTenthALineThatMindsNothingSeldomWins(string player)
    {
        var won = from n in Numbers.Skip(10).AsParallel()
                  where GlassTrial.Cheap(GlassLevels.Get(n)).First(p => p.Name == player).Tries.Any(l => GlassTrial.Play(n, GlassTrial.Line(l)).Won)
                  select n;
        Assert.InRange(won.Count(), 0, 6);
    }

    [Fact]
    public void NoGlassFillsByItself() =>
        Assert.Empty(Numbers.AsParallel().Where(n => GlassTrial.Play(n, GlassTrial.Corner).Won).Order());
}
