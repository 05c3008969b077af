using System.Numerics;
using SkiaSharp;
using Tessarine.Engine;
using Tessarine.Games.Drawing.Missing;

namespace Tessarine.Levels;

/// <summary>
/// Whether the judge of the missing parts knows a drawing from a scribble. The strokes of missingstrokes.txt were drawn by hand:
/// those behind "=" weren't known when the rule was made.
/// </summary>
static class MissingJudge
{
    const float Unit = MissingPart.Unit, Aside = 130;

    /// <summary>What each may win of all pictures.</summary>
    static readonly (string, int?)[] limits = [("knot 54", 0), ("knot 110", 3), ("scribble 160", 32), ("all asides", 3), ("some aside", 16), ("dash 200", 14), ("dash 300", 32)];

    [Makes("missing-judge")]
    public static string Run(Wanted wanted)
    {
        Tricks tricks = new("missing-judge", 1, limits);
        var strokes = File.ReadAllLines(wanted.Beside("drawing/missingstrokes.txt"));
        float known = 0, fresh = 0;
        for (int n = 1; n <= PictureText.All.Count; n++)
        {
            using MissingPart part = new(PictureText.All[n - 1]);
            bool Wins(IEnumerable<Vector2> way) { Vector2[] all = [.. way]; return all.All(part.Contains) && MissingPart.Points(all, part.linePointMinDis) > part.Few; }
            var hint = part.Hint;
            Vector2 low = new(hint.Min(p => p.X), hint.Min(p => p.Y)), high = new(hint.Max(p => p.X), hint.Max(p => p.Y)), middle = (low + high) / 2;
            // a coil that fills its circle, and a straight line in the best of its directions
            bool Coil(float wide) => Wins(Enumerable.Range(0, 120).Select(i => middle + Round(i / 12f, wide / 2 / Unit * (.3f + .7f * i / 120))));
            bool Dash(float far) => Enumerable.Range(0, 4).Any(d => Wins(Enumerable.Range(0, 21).Select(i => middle + Round(d / 8f, far / Unit * (i / 20f - .5f)))));
            bool[] sides = [.. Enumerable.Range(0, 4).Select(d => Wins(hint.Select(p => p + Round(d / 4f, Aside / Unit))))];
            tricks.Add(n, Coil(54), Coil(110), Coil(160), sides.All(s => s), sides.Any(s => s), Dash(200), Dash(300));
            var (tuned, last) = strokes[n - 1][(strokes[n - 1].IndexOf(' ') + 1)..].Split('=') is [var a, var b] ? (a, b) : throw new FormatException(strokes[n - 1]);
            known += Share(tuned, Wins);
            fresh += Share(last, Wins);
        }
        tricks.Save(wanted, "drawing/missing");
        return FormattableString.Invariant($"{PictureText.All.Count} pictures; of strokes that the rule was made with {100 * known / PictureText.All.Count:0} in a hundred count, of new ones {100 * fresh / PictureText.All.Count:0}");
    }

    static Vector2 Round(float turns, float far) { var (y, x) = MathF.SinCos(turns * MathF.Tau); return far * new Vector2(x, y); }

    /// <summary>How many of the strokes count, each drawn in nine ways: as it is, and a little aside.</summary>
    static float Share(string strokes, Func<IEnumerable<Vector2>, bool> wins) => strokes.Split('|').Average(text =>
    {
        using var path = SKPath.ParseSvgPathData(text.Trim());
        using var measure = new SKPathMeasure(path, false, 4);
        List<Vector2> way = [];
        for (float at = 0; at <= measure.Length; at += 1) { var p = measure.GetPosition(at); way.Add(new Vector2(p.X, -p.Y) * DrawnPicture.Scale / Unit); }
        return Enumerable.Range(0, 9).Average(i => wins(way.Select(p => p + (i == 0 ? default : Round(i / 8f, 25 / Unit)))) ? 1f : 0);
    });
}
