using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// Reads the pictures that levels are made from. A picture begins with "= Name"; then
/// "plank Tone SHAPE : x,y x,y ~ GROOVES" with a screw at each place ("x,y?" is a hole without one) and an eye at each "@x,y" of
/// the grooves, "pair" for a plank and its mirror image, "free x,y ..." and "lock x,y ..." for empty holes in the board. The first plank lies lowest.
/// </summary>
static partial class WoodPictures
{
    const float Same = 2, Middle = 540, Aslant = 6;

    public static List<WoodLevel> Read(string file)
    {
        var all = new List<WoodLevel>();
        var (name, holes, planks) = ("", new List<BoardHole>(), new List<Plank>());
        foreach (string raw in File.ReadLines(file).Append("= "))
        {
            string line = raw.Trim();
            if (line == "" || line[0] == '#') continue;
            var (word, rest) = line.Split(' ', 2) is [var w, var r] ? (w, r) : (line, "");
            switch (word)
            {
                case "=":
                    if (name != "") all.Add(new(name, [.. holes], [.. planks], []));
                    (name, holes, planks) = (rest, [], []);
                    break;
                case "plank": Add(rest, false); break;
                case "pair": Add(rest, false); Add(rest, true); break;
                case "free" or "lock":
                    foreach (string p in rest.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Hole(WoodShapes.Point(p), false, word == "lock");
                    break;
                default: throw new FormatException($"{name}: {line}");
            }
        }
        return all;

        void Add(string text, bool mirrored)
        {
            string[] parts = text.Split(" ~ ");
            string[] halves = parts[0].Split(" : ");
            var (tone, shape) = halves[0].Split(' ', 2) is [var t, var s] ? (t, s) : throw new FormatException(text);
            if (!Timber.Tones.Contains(tone)) throw new FormatException($"{name}: no tone {tone}");
            var path = WoodShapes.Read(shape);
            path = path.ToWinding() ?? path; // a file has no fill rule
            var carve = parts.Length > 1 ? Kit.Svg(Eye().Replace(parts[1], "M$1 m-5 0 a5 5 0 1 1 10 0 a5 5 0 1 1 -10 0 m-8 0 a13 13 0 1 1 26 0 a13 13 0 1 1 -26 0")) : null;
            var places = halves[1].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(p => (At: WoodShapes.Point(p.TrimEnd('?')), Screw: !p.EndsWith('?'))).ToArray();
            if (mirrored)
            {
                var over = new SKMatrix(-1, 0, 2 * Middle, 0, 1, 0, 0, 0, 1);
                path = Kit.Build(b => b.AddPath(path, in over));
                if (carve != null) carve = Kit.Build(b => b.AddPath(carve, in over));
                for (int i = 0; i < places.Length; i++) places[i].At.X = 2 * Middle - places[i].At.X;
            }
            if (places is [var only]) path = Hang(path, only.At);
            foreach (var p in places) Hole(p.At, p.Screw, false);
            var b = path.Bounds;
            float x = MathF.Round(b.MidX), y = MathF.Round(b.MidY);
            planks.Add(new(Text(path, x, y), tone, x, y, 0, Grain(path), [.. places.Select(p => new[] { p.At.X - x, p.At.Y - y })], carve == null ? null : Text(carve, x, y)));
        }

        void Hole(SKPoint at, bool screw, bool locked)
        {
            int i = holes.FindIndex(h => MathF.Abs(h.X - at.X) < Same && MathF.Abs(h.Y - at.Y) < Same);
            if (i < 0) holes.Add(new(at.X, at.Y, screw, locked));
            else if (screw && !holes[i].Screw) holes[i] = holes[i] with { Screw = true };
        }
    }

    /// <summary>What hangs on one screw hangs straight: its weight lies exactly below it.</summary>
    static SKPath Hang(SKPath path, SKPoint pin)
    {
        var off = WoodRim.Centre(Outline.Corners(path)) - new System.Numerics.Vector2(pin.X, pin.Y);
        return MathF.Abs(off.X) > Aslant ? path : Kit.Moved(path, -off.X, MathF.Abs(off.Y) > Aslant ? 0 : 1 - off.Y);
    }

    static string Text(SKPath path, float x, float y)
    {
        using var moved = Kit.Moved(path, -x, -y);
        return Numbers().Replace(moved.ToSvgPathData(), m => float.Parse(m.Value, CultureInfo.InvariantCulture).ToString("0.#", CultureInfo.InvariantCulture)).Replace(",", " ");
    }

    /// <summary>Along the plank, as a carpenter would cut it.</summary>
    static float Grain(SKPath path)
    {
        var corners = Outline.Corners(path);
        var mid = corners.Aggregate((a, b) => a + b) / corners.Length;
        float xx = 0, yy = 0, xy = 0;
        foreach (var c in corners) { var d = c - mid; xx += d.X * d.X; yy += d.Y * d.Y; xy += d.X * d.Y; }
        float angle = MathF.Atan2(2 * xy, xx - yy) / 2 * 180 / MathF.PI;
        return MathF.Round(angle);
    }

    [GeneratedRegex(@"-?\d*\.?\d+(e-?\d+)?")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"@(\S+)")]
    private static partial Regex Eye();
}
