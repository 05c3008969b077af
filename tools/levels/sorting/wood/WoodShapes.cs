/*
 * Turns a line of words into one Skia path by joining and cutting shapes in the order written.
 * Read splits the text at the signs and One builds each piece from its name and arguments, with
 * Spiked and Gear working out corners. Numbers are parsed in the invariant culture, whatever the
 * machine's language.
 */
using System.Globalization;
using SkiaSharp;

namespace Tessarine.Levels;

/// <summary>
/// The words that pictures are written in, all in stage units:
/// bar 200,300 700,300 90 | box 540,600 400 200 30 15 | disc 540,600 120 | oval 540,600 200 90 15 | poly 20 x,y x,y ... |
/// star 540,600 150 .56 5 0 | gear 540,600 150 105 11 | arc 540,600 200 80 180 360 | heart 540,600 150 | path 20 M...
/// They are joined with " + " and cut with " - "; "turn 20 540,600" after one turns all before it.
/// </summary>
static class WoodShapes
{
    public static SKPath Read(string text)
    {
        SKPath? all = null;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string how = "+";
        for (int i = 0; i < words.Length;)
        {
            // Only a sign standing alone ends a shape, so -5 stays a number. Work goes from left
            // to right: A - B + C cuts B from A, then adds C even where B was.
            int end = i;
            while (end < words.Length && words[end] is not ("+" or "-")) end++;
            var one = One(words[i], words[(i + 1)..end]);
            all = all == null ? one : all.Op(one, how == "+" ? SKPathOp.Union : SKPathOp.Difference)!;
            if (end < words.Length) how = words[end];
            i = end + 1;
        }
        return all!;
    }

    static SKPath One(string what, string[] w)
    {
        float N(int i, float or = 0) => i < w.Length ? float.Parse(w[i], CultureInfo.InvariantCulture) : or;
        SKPoint P(int i) => Point(w[i]);
        switch (what)
        {
            case "bar":
            {
                var (a, b, width) = (P(0), P(1), N(2));
                var (d, mid) = (b - a, new SKPoint((a.X + b.X) / 2, (a.Y + b.Y) / 2));
                // Half a width is added beyond each point: 200,300 to 700,300 at 90 gives 590 by
                // 90. Corners default to 45 there, which is also their cap.
                using var flat = Kit.Block(mid.X, mid.Y, d.Length + width, width, MathF.Min(N(3, width / 2), width / 2));
                return Kit.Turned(flat, MathF.Atan2(d.Y, d.X) * 180 / MathF.PI, mid.X, mid.Y);
            }
            case "box": { using var p = Kit.Block(P(0).X, P(0).Y, N(1), N(2), N(3, 24)); return Kit.Turned(p, N(4), P(0).X, P(0).Y); }
            case "disc": return Kit.Circle(P(0).X, P(0).Y, N(1));
            case "oval": { using var p = Kit.Oval(P(0).X, P(0).Y, N(1), N(2)); return Kit.Turned(p, N(3), P(0).X, P(0).Y); }
            case "poly": return Kit.Poly(N(0), [.. w.Skip(1).Select(t => (Point(t).X, Point(t).Y))]);
            case "star": return Spiked(P(0), N(1), N(1) * N(2, .56f), (int)N(3, 5), N(4), N(1) * .1f);
            // Each tooth has four corners, and its tip takes .28 of the step: with 11 teeth, about
            // 9 of 32.7 degrees.
            case "gear": return Gear(P(0), N(1), N(2), (int)N(3, 10));
            case "arc":
            {
                // AddArc takes a sweep and not an end, so 180 to 360 becomes 180 from 180.
                using var line = Kit.Build(b => b.AddArc(Kit.Box(P(0).X, P(0).Y, N(1) * 2, N(1) * 2), N(3), N(4) - N(3)));
                return Kit.Tube(line, N(2));
            }
            case "heart": return Kit.HeartPath(P(0).X, P(0).Y, N(1));
            case "line": { using var line = Kit.Svg(string.Join(' ', w.Skip(1))); return Kit.Tube(line, N(0)); }
            case "path":
            {
                using var p = Kit.Svg(string.Join(' ', w.Skip(1)));
                // The using disposes p on return, so a copy is handed out.
                if (N(0) == 0) return new(p);
                // Half of the edge falls inside the path, so doubling the number makes the shape
                // grow outwards by the number itself.
                using var edge = Kit.Tube(p, N(0) * 2);
                return edge.Op(p, SKPathOp.Union)!;
            }
            default: throw new FormatException($"No shape is called \"{what}\".");
        }
    }

    /// <summary>
    /// Corners alternate between r and inner, starting at the top when turn is 0: five spikes make
    /// ten corners, 36 degrees apart.
    /// </summary>
    static SKPath Spiked(SKPoint at, float r, float inner, int n, float turn, float soft) =>
        Kit.Poly(soft, [.. Enumerable.Range(0, 2 * n).Select(i => Kit.At(at.X, at.Y, i % 2 == 0 ? r : inner, -90 + turn + 180f / n * i))]);

    /// <summary>Blunt teeth.</summary>
    static SKPath Gear(SKPoint at, float r, float inner, int n) => Kit.Poly(9, [.. Enumerable.Range(0, 4 * n).Select(i =>
        Kit.At(at.X, at.Y, i % 4 is 1 or 2 ? r : inner, -90 + 360f / n * (i / 4 + (i % 4) switch { 0 => 0, 1 => .14f, 2 => .42f, _ => .56f })))]);

    public static SKPoint Point(string text)
    {
        var p = text.Split(',');
        return new(float.Parse(p[0], CultureInfo.InvariantCulture), float.Parse(p[1], CultureInfo.InvariantCulture));
    }
}
