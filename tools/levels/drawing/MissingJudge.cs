using System.Numerics;
using Tessarine.Games.Drawing.Missing;

namespace Tessarine.Levels;

/// <summary>
/// Whether the judge of the missing parts knows a drawing from a scribble. The strokes of missing-strokes.txt were drawn by hand:
/// those behind "=" weren't known when the rule was made.
/// </summary>
static class MissingJudge
{
    const float Aside = 130;

    /// <summary>What each may win of all pictures.</summary>
    static readonly (string, int?)[] limits =
    [
        ("knot 54", 0), ("knot 110", 3), ("scribble 160", 32), ("rings", 8), ("same ring", 13), ("aside everywhere", 3), ("aside somewhere", 16),
        ("hint aside", null), ("dash 200", 14), ("dash 300", 32),
        ("scratch 360", null), ("ring in gap 240", null), ("tent 240", null), ("V 200", null), ("arch 240", null),
    ];

    [Makes("missing-judge")]
    public static string Run(Wanted wanted)
    {
        Tricks tricks = new("missing-judge", 1, limits);
        var strokes = File.ReadAllLines(wanted.Beside("drawing/missing-strokes.txt"));
        MissingPlayers[] all = [.. PictureText.All.Select(p => new MissingPlayers(p))];
        var ring = BestRing(all);
        Random random = new(wanted.Seed);
        float[] share = new float[4];
        for (int i = 0; i < all.Length; i++)
        {
            var p = all[i];
            bool[] aside = p.Aside(Aside);
            tricks.Add(i + 1, p.Knot(27), p.Knot(55), p.Scribble(160), p.Rings, ring[i], aside.All(s => s), aside.Any(s => s), p.HintAside(Aside).Any(s => s), p.Dash(200), p.Dash(300),
                p.Same("upright scratch", 180), p.Same("ring", 120), p.Same("tent", 120), p.Same("V", 100), p.Same("arch", 120));
            var (known, fresh) = strokes[i][(strokes[i].IndexOf(' ') + 1)..].Split('=') is [var a, var b] ? (a, b) : throw new FormatException(strokes[i]);
            float[] now = [p.Share(fresh), p.Share(fresh, random), p.Share(known), p.Share(known, random)];
            for (int k = 0; k < share.Length; k++) share[k] += 100 * now[k] / all.Length;
        }
        var (shape, row) = LongestRow(all);
        foreach (var p in all) p.Dispose();
        tricks.Save(wanted, "drawing/missing");
        return FormattableString.Invariant($"""
            Of a hundred strokes by hand count, each drawn in nine ways and at random:
            new ones {share[0]:0.0} (at least 90) and {share[1]:0.0} (88); those that the rule was made with {share[2]:0.0} (97) and {share[3]:0.0} (94)
            The same shape in every gap wins {row} pictures in a row at most: {shape}
            """);
    }

    /// <summary>Who draws one shape in every gap, as large as he likes, but always the same.</summary>
    static (string Shape, int Row) LongestRow(MissingPlayers[] all) =>
        (from shape in MissingPlayers.ShapeNames
         from size in Enumerable.Range(4, 22).Select(i => 12.5f * i)
         select ($"{shape} {2 * size:0}", Row(all.Select(p => p.Same(shape, size))))).MaxBy(s => s.Item2);

    static int Row(IEnumerable<bool> wins)
    {
        int row = 0;
        return wins.Max(won => row = won ? row + 1 : 0);
    }

    /// <summary>The one ring that, drawn on every page alike, wins the most pictures: which ones.</summary>
    static bool[] BestRing(MissingPlayers[] all)
    {
        int[] radii = [60, 90, 120, 150, 180, 220, 260, 300, 350, 400];
        var rings = from x in Enumerable.Range(-6, 13) from y in Enumerable.Range(-9, 18) from r in radii select (new Vector2(x, y) * 80, r);
        return rings.AsParallel().WithDegreeOfParallelism(3).Select(r => all.Select(p => p.Ring(r.Item1, r.r)).ToArray()).MaxBy(w => w.Count(won => won))!;
    }
}
