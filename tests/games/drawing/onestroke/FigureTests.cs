/*
 * Checks the figures that are drawn in one stroke, from the bare data up to the played level.
 * FigureCheck and FigurePlayers judge whether a figure can be traced and how often careless ways
 * or simple rules win it. Walk then makes finger positions along a figure's trail and feeds them
 * to Tracing without a scene. The last check plays each level's solution on a Stage of its own, as
 * fast as a finger can go.
 */
using System.Numerics;
using Tessarine.Games.Drawing.OneStroke;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing;

public class FigureTests
{
    [Fact]
    public void EveryFigureCanBeTracedAndNoneTricksTheFinger()
    {
        var faults = FigureText.All.SelectMany((f, i) => FigureCheck.Faults(f, i).Select(fault => $"{f.Name}: {fault}"));
        Assert.True(!faults.Any(), string.Join("\n", faults));
        Assert.Distinct(FigureText.All.Select(f => f.Name));
        Assert.All(FigureText.All, f =>
            Assert.All(f.Trail.SelectMany((a, i) => f.Trail.Skip(i + 1).Where(b => b != a).Select(b => Vector2.Distance(a, b))), d => Assert.True(d > OneLineHint.jumpFactor, $"{f.Name}: {d}")));
    }

    /// <summary>Who takes any corner and any open path wins seldom, and more and more seldom.</summary>
    [Fact, Trait("Category", "Levels")]
    public void FiguresBecomeHarderFromTenToTen()
    {
        // The first figures, as many as Begun, are for learning and may be easy. After them a
        // careless player wins at most one time in four, with a hair more for rounding.
        Assert.All(FigureText.All.Skip(FigureCheck.Begun), f => Assert.InRange(FigurePlayers.Careless(f), 0, .2501));
        double[] tens = [.. FigureText.All.Chunk(10).Select(ten => ten.Where(f => !f.IsHard).Average(FigurePlayers.Careless))];
        double[] hard = [.. FigureText.All.Where(f => f.IsHard).Select(FigurePlayers.Careless)];
        // A list that equals its own descending order never rises, though equal neighbours pass.
        // Hard figures are kept out of the averages and form a row of their own.
        Assert.Equal(tens.OrderDescending(), tens);
        Assert.Equal(hard.OrderDescending(), hard);
    }

    [Fact]
    public void NoRuleOfThumbWinsManyFiguresOrFiveInARow()
    {
        foreach (var (name, wins) in FigurePlayers.All)
        {
            // The lambda carries row from one figure to the next, so they have to be visited in
            // order. Wins of yes, yes, no, yes give 1, 2, 0, 1, and the longest row is 2.
            int row = 0, longest = FigureText.All.Skip(FigureCheck.Begun).Max(f => row = wins(f) ? row + 1 : 0);
            Assert.True(longest < 5, $"{name}: {longest}");
            Assert.InRange(FigureText.All.Skip(FigureCheck.Begun).Count(wins), 0, FigurePlayers.Most);
        }
    }

    /// <summary>Slowly, and with a hand that runs past every corner.</summary>
    [Theory]
    [InlineData(.05f, 0)]
    [InlineData(.16f, .8f)]
    public void OneStrokeAlongTheTrailTracesEverything(float pace, float past)
    {
        foreach (var figure in FigureText.All)
        {
            var tracing = new Tracing(figure);
            var result = Trace.Nothing;
            foreach (var at in Walk(figure, pace, past))
                if (tracing.Corner < 0) tracing.Begin(at);
                else if ((result = tracing.Move(at)) is Trace.Done or Trace.DeadEnd or Trace.Overlap) break;
            Assert.True(result == Trace.Done, $"{figure.Name}: {result} after {tracing.Order.Count} of {figure.Paths.Count} paths");
        }
    }

    /// <summary>One step from each point of the trail to the next, and the finger is lifted in the last one.</summary>
    [Fact, Trait("Category", "Levels")]
    public void TheQuickestHandWinsToo()
    {
        var record = OneStrokeScene.Record;
        var failed = Enumerable.Range(1, FigureText.All.Count).AsParallel().Where(n =>
        {
            using var stage = record.OpenLevel(n);
            var way = record.Proof!.Solution(stage.Session, n).FirstWay;
            // One step of a sixtieth of a second for each leg: a way of 6 points takes 5 / 60
            // seconds.
            stage.Play(new(new Gesture(way) { Seconds = (way.Count - 1) / 60f }) { InWorld = true });
            return record.Proof.Ending(stage.Session) != LevelStatus.Win;
        });
        Assert.Empty(failed);
    }

    static IEnumerable<Vector2> Walk(Figure figure, float pace, float past)
    {
        var trail = figure.Trail;
        var at = trail[0];
        yield return at;
        for (int i = 1; i < trail.Count; i++)
        {
            var ahead = Vector2.Normalize(trail[i] - trail[i - 1]);
            // With past above 0 the finger shoots over each corner but the last, straight on, and
            // comes back before it turns. Two equal neighbours in the trail would give no
            // direction to go on in.
            Vector2[] stops = past > 0 && figure.Corners.Contains(trail[i]) && i < trail.Count - 1 ? [trail[i], trail[i] + ahead * past, trail[i]] : [trail[i]];
            foreach (var stop in stops)
                while (at != stop)
                {
                    float left = Vector2.Distance(at, stop);
                    // The last step lands on the stop itself instead of adding a remainder,
                    // because the loop ends only when both are exactly equal. With .12 left and a
                    // pace of .05 the steps are .05, .05 and .02.
                    yield return at = left <= pace ? stop : at + (stop - at) * (pace / left);
                }
        }
    }
}
