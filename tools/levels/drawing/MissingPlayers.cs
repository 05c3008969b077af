using System.Numerics;
using SkiaSharp;
using Tessarine.Common;
using Tessarine.Games.Drawing.Missing;
using static Tessarine.Engine.Kit;

namespace Tessarine.Levels;

/// <summary>Who draws on one picture: people with their strokes, and cheap players who don't look. All in stage units round its middle, y up.</summary>
sealed class MissingPlayers : IDisposable
{
    readonly MissingPart part;
    readonly Vector2[] outline;
    /// <summary>Where the cheap ones scribble: a part has several middles.</summary>
    readonly Vector2[] middles;

    public MissingPlayers(DrawnPicture picture)
    {
        part = new(picture);
        outline = Outline(picture);
        Vector2 low = new(outline.Min(p => p.X), outline.Min(p => p.Y)), high = new(outline.Max(p => p.X), outline.Max(p => p.Y));
        middles = [new Vector2(part.Bounds.MidX, part.Bounds.MidY) * MissingPart.Unit, (low + high) / 2, outline[outline.Length / 2]];
    }

    public bool Wins(IEnumerable<Vector2> stroke)
    {
        Vector2[] way = [.. Fine([.. stroke.Select(p => p / MissingPart.Unit)])];
        return way.All(part.Contains) && MissingPart.Points(way, part.linePointMinDis) > part.Few;
    }

    /// <summary>A hand leaves out nothing between two places.</summary>
    static IEnumerable<Vector2> Fine(Vector2[] way)
    {
        const float step = .05f;
        yield return way[0];
        for (int i = 1; i < way.Length; i++)
        {
            int pieces = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(way[i - 1], way[i]) / step));
            for (int k = 1; k <= pieces; k++) yield return Vector2.Lerp(way[i - 1], way[i], (float)k / pieces);
        }
    }

    // ------------------------------------------------------------------ cheap players

    public bool Knot(float radius) => middles.Any(m => Wins(Enumerable.Range(0, 60).Select(i => m + radius * new Vector2(MathF.Sin(2.4f * i), MathF.Cos(1.9f * i)))));

    /// <summary>Twelve strokes to and fro, from top to bottom.</summary>
    public bool Scribble(float wide) => middles.Any(m => Wins(Enumerable.Range(0, 13).Select(i => m + wide * new Vector2(i % 2 - .5f, .5f - i / 12f))));

    /// <summary>Three rounds about the middle of the page, wherever the gap is.</summary>
    public bool Rings => new[] { 54f, 108, 162 }.Any(r => Wins(Enumerable.Range(0, 109).Select(i => Turned(i / 36f, r))));

    public bool Ring(Vector2 middle, float radius) => Wins(Enumerable.Range(0, 37).Select(i => middle + Turned(i / 36f, radius)));

    public bool Dash(float far) => Enumerable.Range(0, 4).Any(d => Wins([middles[0] - Turned(d / 8f, far / 2), middles[0] + Turned(d / 8f, far / 2)]));

    /// <summary>One shape in the middle of every gap, whatever is missing there. Half as wide as its size says.</summary>
    public bool Same(string shape, float size) => middles[..2].Any(m => Wins(shapes[shape].Select(p => m + size * p)));

    public static IEnumerable<string> ShapeNames => shapes.Keys;
    static readonly Dictionary<string, Vector2[]> shapes = new()
    {
        ["ring"] = [.. Enumerable.Range(0, 37).Select(i => Turned(i / 36f, 1))],
        ["oval"] = [.. Enumerable.Range(0, 37).Select(i => Turned(i / 36f, 1) * new Vector2(1, .6f))],
        ["egg"] = [.. Enumerable.Range(0, 37).Select(i => Turned(i / 36f, 1) * new Vector2(.6f, 1))],
        ["square"] = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1), new(-1, -1)],
        ["tent"] = [new(-1, -1), new(0, 1), new(1, -1)],
        ["V"] = [new(-1, 1), new(0, -1), new(1, 1)],
        ["arch"] = [.. Enumerable.Range(0, 19).Select(i => Turned(i / 36f, 1) - new Vector2(0, .5f))],
        ["bowl"] = [.. Enumerable.Range(18, 19).Select(i => Turned(i / 36f, 1) + new Vector2(0, .5f))],
        ["S"] = [.. Enumerable.Range(0, 41).Select(i => new Vector2(.5f * MathF.Sin(i / 40f * MathF.Tau), i / 20f - 1))],
        ["eight"] = [.. Enumerable.Range(0, 41).Select(i => new Vector2(.6f * MathF.Sin(i / 20f * MathF.Tau), MathF.Cos(i / 40f * MathF.Tau)))],
        ["zigzag"] = [.. Enumerable.Range(0, 5).Select(i => new Vector2(i / 2f - 1, i % 2 - .5f))],
        // six times to and fro
        ["upright scratch"] = [.. Enumerable.Range(0, 7).Select(i => new Vector2(0, i % 2 * 2 - 1))],
        ["level scratch"] = [.. Enumerable.Range(0, 7).Select(i => new Vector2(i % 2 * 2 - 1, 0))],
        ["rising scratch"] = [.. Enumerable.Range(0, 7).Select(i => .7f * new Vector2(i % 2 * 2 - 1, i % 2 * 2 - 1))],
        ["falling scratch"] = [.. Enumerable.Range(0, 7).Select(i => .7f * new Vector2(i % 2 * 2 - 1, 1 - i % 2 * 2))],
    };

    /// <summary>The part's outline, drawn beside its place: to the right, up, to the left and down.</summary>
    public bool[] Aside(float far) => Aside(outline, far);

    /// <summary>The same with the hint, which may run through the middle of a thick part.</summary>
    public bool[] HintAside(float far) => Aside(part.Hint.Select(p => p * MissingPart.Unit), far);

    bool[] Aside(IEnumerable<Vector2> way, float far) => [.. Enumerable.Range(0, 4).Select(d => Wins(way.Select(p => p + Turned(d / 4f, far))))];

    // ------------------------------------------------------------------ people

    /// <summary>Of strokes like "M0 0 L9 9 | M...", the share that counts: as it stands and in eight other ways, or at random.</summary>
    public float Share(string strokes, Random? random = null) => strokes.Split('|').Average(text =>
    {
        using var path = Svg(text.Trim());
        Vector2[] way = [.. Walk(path, 1)];
        Vector2 middle = new((way.Min(p => p.X) + way.Max(p => p.X)) / 2, (way.Min(p => p.Y) + way.Max(p => p.Y)) / 2);
        var all = random == null ? Nine(way, middle) : Enumerable.Range(0, 60).Select(i => Shaky(way, middle, random, i % 2 == 1));
        return all.Average(w => Wins(w) ? 1f : 0);
    });

    static IEnumerable<IEnumerable<Vector2>> Nine(Vector2[] way, Vector2 middle) =>
    [
        way, way.Reverse(),
        .. Enumerable.Range(0, 4).Select(d => way.Select(p => p + Turned(d / 4f, 25))),
        way.Select(p => middle + .88f * (p - middle)), way.Select(p => middle + 1.12f * (p - middle)),
        Shaken(way, 15, 300, 240, 0),
    ];

    static IEnumerable<Vector2> Shaky(Vector2[] way, Vector2 middle, Random random, bool backwards)
    {
        float Between(float low, float high) => low + (high - low) * random.NextSingle();
        var turn = Matrix3x2.CreateRotation(Between(-8, 8) * MathF.PI / 180);
        Vector2 size = new(Between(.85f, 1.15f), Between(.85f, 1.15f)), moved = Turned(random.NextSingle(), 25);
        var drawn = Shaken([.. way.Select(p => middle + moved + Vector2.Transform(size * (p - middle), turn))], 10, Between(200, 400), Between(200, 400), Between(0, MathF.Tau));
        return backwards ? drawn.Reverse() : drawn;
    }

    /// <summary>A hand that trembles in slow waves, each way in its own.</summary>
    static IEnumerable<Vector2> Shaken(Vector2[] way, float by, float acrossLength, float upLength, float phase)
    {
        float gone = 0;
        for (int i = 0; i < way.Length; i++)
        {
            if (i > 0) gone += Vector2.Distance(way[i - 1], way[i]);
            yield return way[i] + by * new Vector2(MathF.Sin(phase + MathF.Tau * gone / acrossLength), MathF.Cos(phase + MathF.Tau * gone / upLength));
        }
    }

    // ------------------------------------------------------------------ lines

    static Vector2 Turned(float turns, float far) { var (y, x) = MathF.SinCos(turns * MathF.Tau); return far * new Vector2(x, y); }

    /// <summary>A limb's middle line, else the part's outline as far as nothing in front hides it.</summary>
    static Vector2[] Outline(DrawnPicture picture)
    {
        Part[] missing = [.. picture.Parts.Where(p => p.Layer == Layer.Missing && p.Kind != PartKind.Face)];
        string first = missing[0].Shape;
        if (missing[0].Kind == PartKind.Seam || first.StartsWith("l ")) { using var line = Svg(first[first.IndexOf('M')..]); return Walk(line, 1); }
        using var whole = Joined([.. missing.Select(p => { if (p.Kind != PartKind.Seam) return Shapes.Outline(p.Shape); using var line = Svg(p.Shape); return Tube(line, p.Size); })]);
        SKPath[] front = [.. picture.Parts.Where(p => p.Layer == Layer.Before && p.Kind == PartKind.Shape).Select(p => Shapes.Outline(p.Shape))];
        var all = Walk(whole, 1);
        bool[] hidden = [.. all.Select(p => front.Any(f => f.Contains(p.X / DrawnPicture.Scale, -p.Y / DrawnPicture.Scale)))];
        foreach (var f in front) f.Dispose();
        int start = Array.IndexOf(hidden, true);
        if (start < 0) return all;
        // the longest visible stretch, round and round
        List<Vector2> best = [], now = [];
        for (int i = 0; i <= all.Length; i++)
        {
            int k = (start + i) % all.Length;
            if (!hidden[k]) now.Add(all[k]);
            else { if (now.Count > best.Count) best = now; now = []; }
        }
        return [.. best];
    }

    /// <summary>Places along the longest contour of a picture's line, in stage units.</summary>
    static Vector2[] Walk(SKPath path, float step)
    {
        using var measure = new SKPathMeasure(path, false, 4);
        List<Vector2> best = [];
        do
        {
            List<Vector2> way = [];
            for (float at = 0; at <= measure.Length; at += step) { var p = measure.GetPosition(at); way.Add(new Vector2(p.X, -p.Y) * DrawnPicture.Scale); }
            if (way.Count > best.Count) best = way;
        }
        while (measure.NextContour());
        return [.. best];
    }

    public void Dispose() => part.Dispose();
}
