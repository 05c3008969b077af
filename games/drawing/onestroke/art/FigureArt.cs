/*
 * Paints the board of a one-stroke figure: the ground, the paper picture, its grooves and the
 * finished whole. Figure points are scaled by Unit, while Area and the folds are already in stage
 * units. The methods that return a Picture give it a name listing what it varies with and a
 * callback that paints; DrawPaper, Details and DrawGrooves paint straight onto a canvas, so
 * Finished can stack them in one picture. Tones settles how light each facet is for both DrawPaper
 * and Filled, so a facet keeps its place in the shading when it takes colour.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The board, the folded-paper picture on it, and the grooves of its paths. Everything round the board's middle.</summary>
static class FigureArt
{
    /// <summary>
    /// A figure point (1, -2) lands at (96, -192). Way scales the stroke by the same Unit, so line
    /// and grooves stay aligned. StrokeArt's line (62) and corner discs (47) are slightly larger
    /// than Groove and Corner here, so they cover the groove; change them together.
    /// </summary>
    public const float Unit = 96, Groove = 54, Corner = 45;
    public static readonly SKRect Area = new(-500, -680, 500, 680);
    /// <summary>How light a facet is; neighbours differ.</summary>
    static readonly float[] tones = [.3f, .48f, .16f, .62f];

    /// <summary>The board is folded paper too: broad facets from its edges to the middle.</summary>
    static readonly (string Shape, float Strength)[] folds =
    [
        ("M-500 -680 L-60 -680 L-250 -300 Z", .13f), ("M-60 -680 L500 -680 L180 -390 Z", .07f), ("M500 -680 L500 -120 L180 -390 Z", .15f), ("M-500 -680 L-250 -300 L-500 40 Z", .06f),
        ("M-500 40 L-290 330 L-500 680 Z", .13f), ("M-500 680 L-290 330 L60 680 Z", .06f), ("M60 680 L270 360 L500 680 Z", .14f), ("M500 -120 L500 680 L270 360 Z", .07f),
    ];

    /// <summary>
    /// Each mix reads the hue passed in, not the copy being made, so the order of the three doesn't
    /// matter.
    /// </summary>
    static Hue Board(Hue h) => h with { Light = Pal.Mix(h.Body, h.Lip, .25f), Body = Pal.Mix(h.Body, h.Lip, .62f), Lip = Pal.Mix(h.Lip, h.Shadow, .7f) };
    static SKPoint Px(Vector2 p) => new(p.X * Unit, p.Y * Unit);
    public static SKPath Path(IReadOnlyList<Vector2> points, bool closed = false) => Build(b => b.AddPoly([.. points.Select(Px)], closed));

    public static Picture Ground(Hue h) => new($"board {h.Name}", Area, c =>
    {
        using var board = Round(Area, 70);
        Toy(c, board, Board(h), 22);
        using var light = Circle(0, -76, 380);
        c.Save();
        // The folds reach the square corners of Area, so they are clipped to the rounded board;
        // Restore lifts the clip again.
        c.ClipPath(board, SKClipOperation.Intersect, true);
        foreach (var (shape, strength) in folds) { using var fold = Svg(shape); Grade(c, fold, h.Light.A(strength), h.Light.A(strength * .3f)); }
        Fill(c, light, h.Light.A(.28f), 300);
        c.Restore();
    });

    /// <summary>What lies beneath the paths: asleep on the board, awake in the colour of the stroke when all is traced.</summary>
    public static Picture Paper(Figure f, Hue h) => new($"paper {f.Name} {h.Name}", Area, c => DrawPaper(c, f, h));
    public static Picture Awake(Figure f, Hue h) => new($"awake {f.Name} {h.Name}", Area, c => Details(c, f, h, true));
    public static Picture Grooves(Figure f, Hue h) => new($"grooves {f.Name} {h.Name}", Area, c => DrawGrooves(c, f, h));

    /// <summary>Awake, with the whole stroke on it: all that a finished figure shows.</summary>
    public static Picture Finished(Tracing t, Hue h, Hue stroke)
    {
        var f = t.Figure;
        var way = new Way();
        // The way is taken now, not in the callback, so later moves of the tracing can't change
        // the picture. The order in the name is read now too, and tells two solutions of one
        // figure apart.
        way.Take(t);
        // where the stroke has begun and ended can be seen
        return new($"finished {f.Name} {h.Name} {stroke.Name} {string.Join(' ', t.Order)}", Area, c =>
        {
            DrawPaper(c, f, h);
            // Colour goes over the sleeping paper but under the awake details; grooves, stroke and
            // studs follow, each covering what is before it.
            for (int i = 0; i < f.Facets.Count; i++) Filled(f, i, stroke).Paint(c);
            Details(c, f, stroke, true);
            DrawGrooves(c, f, h);
            StrokeArt.Draw(c, way, way.Length, stroke);
            var stud = StrokeArt.Stud(stroke);
            foreach (var corner in f.Corners)
            {
                // The stud is drawn round (0, 0), so the canvas is moved to each corner and put
                // back before the next.
                c.Save();
                c.Translate(corner.X * Unit, corner.Y * Unit);
                stud.Paint(c);
                c.Restore();
            }
        });
    }

    public static void DrawPaper(SKCanvas c, Figure f, Hue h)
    {
        foreach (var d in f.Details.Where(d => d.Kind == "soft")) { using var p = Shape(d); Grade(c, p, h.Light.A(.1f), h.Light.A(.22f)); }
        var tone = Tones(f);
        for (int i = 0; i < f.Facets.Count; i++)
        {
            using var p = Path(f.Facets[i].Outline, true);
            Grade(c, p, h.Light.A(tone[i]), h.Light.A(tone[i] * .6f));
        }
        Details(c, f, h, false);
    }

    /// <summary>A facet filled with the colour of the stroke.</summary>
    public static Picture Filled(Figure f, int facet, Hue h)
    {
        var outline = f.Facets[facet].Outline;
        // The smallest and largest x and y, taken separately: (-1, 0), (1, 0), (0, -1) give (-96,
        // -96) to (96, 0). An empty outline would throw here.
        var low = outline.Aggregate(Vector2.Min) * Unit;
        var high = outline.Aggregate(Vector2.Max) * Unit;
        float tone = Tones(f)[facet];
        return new($"filled {f.Name} {facet} {h.Name}", new(low.X, low.Y, high.X, high.Y), c =>
        {
            using var p = Path(outline, true);
            Colour(c, p, h, tone);
        })
        { Margin = 8 };
    }

    /// <summary>
    /// A lighter tone moves both ends of the gradient: .16 gives weights of .112 and .546, .62
    /// gives .434 and .822.
    /// </summary>
    static void Colour(SKCanvas c, SKPath p, Hue h, float tone) => Grade(c, p, Pal.Mix(h.Light, SKColors.White, tone * .7f), Pal.Mix(h.Body, h.Light, .45f + tone * .6f));

    /// <summary>Twins have the same, neighbours different ones.</summary>
    static float[] Tones(Figure f)
    {
        // The mean of the outline's points, which is enough to compare facets with their mirror
        // images.
        var middles = f.Facets.Select(a => a.Outline.Aggregate((sum, p) => sum + p) / a.Outline.Count).ToArray();
        // Twins mirror each other across x = 0, to within a tenth of a figure unit.
        bool AreTwins(int a, int b) => Vector2.Distance(middles[a], middles[b] with { X = -middles[b].X }) < .1f;
        var tone = new int[f.Facets.Count];
        for (int i = 0; i < tone.Length; i++)
        {
            // Only earlier facets are searched, as they already have a tone, and a facet on the
            // axis can't find itself. The default is -1 because 0 is a valid index.
            int twin = Enumerable.Range(0, i).FirstOrDefault(k => AreTwins(i, k), -1);
            var beside = Enumerable.Range(0, i).Where(k => f.Facets[k].Paths.Intersect(f.Facets[i].Paths).Any()).Select(k => tone[k]).ToHashSet();
            // A twin's tone goes before the neighbours' claims. Otherwise the first tone that no
            // earlier facet sharing a path has: with 0 and 1 taken it is 2, or .16. The last index
            // is accepted even if taken, so First finds one.
            tone[i] = twin >= 0 ? tone[twin] : Enumerable.Range(0, tones.Length).First(t => !beside.Contains(t) || t == tones.Length - 1);
        }
        return [.. tone.Select(t => tones[t])];
    }

    /// <summary>All paths as one joined groove, with a dimple in each corner.</summary>
    public static void DrawGrooves(SKCanvas c, Figure f, Hue h)
    {
        // Tubes and corner circles become one path first, so shadow and rim follow the outline of
        // the whole.
        using var one = Joined([.. f.Paths.Select(p => { using var way = Path(p.Points); return Tube(way, Groove); }), .. f.Corners.Select(q => Circle(q.X * Unit, q.Y * Unit, Corner))]);
        Shadow(c, one, 5, 2, h.Light.A(.4f));
        Well(c, one, Pal.Mix(h.Light, SKColors.White, .42f), 11);
        foreach (var q in f.Corners)
        {
            using var dot = Circle(q.X * Unit, q.Y * Unit, 17);
            Well(c, dot, Pal.Mix(h.Light, h.Body, .45f), 5);
        }
    }

    // ------------------------------------------------------------------ eyes, noses, windows

    static SKPath Shape(Detail d)
    {
        // For shapes, Size serves as a sign: zero or less mirrors the path across x = 0, and the
        // unmirrored one is disposed.
        var p = Svg(d.Shape, 0, 0, Unit);
        if (d.Size > 0) return p;
        using (p) return With(p, SKMatrix.CreateScale(-1, 1));
    }

    static void Details(SKCanvas c, Figure f, Hue h, bool awake)
    {
        var dark = h with { Light = h.Lip, Body = Pal.Mix(h.Lip, h.Shadow, .7f), Lip = h.Shadow };
        // what no path closes takes the colour, too
        if (awake) foreach (var d in f.Details.Where(d => d.Kind == "soft")) { using var p = Shape(d); Colour(c, p, h, tones[0]); }
        // Soft shapes match no case here; they are painted above or in DrawPaper.
        foreach (var d in f.Details)
        {
            float x = d.Place.X * Unit, y = d.Place.Y * Unit;
            switch (d.Kind)
            {
                case "eye":
                    // The closed lid is path text, so Invariant keeps the decimal point in every
                    // culture. At (0, 0) with Size 1 it runs from (-42, -20) to (42, -20) and sags
                    // to y = 8.
                    if (awake) OpenEye(c, x, y, 40 * d.Size);
                    else { using var lid = Svg(Invariant($"M{x - 42 * d.Size} {y - 20 * d.Size} Q{x} {y + 36 * d.Size} {x + 42 * d.Size} {y - 20 * d.Size}")); Press(c, lid, h); }
                    break;
                case "nose":
                    using (var nose = Poly(26 * d.Size, (x - 66 * d.Size, y - 50 * d.Size), (x + 66 * d.Size, y - 50 * d.Size), (x, y + 50 * d.Size))) Toy(c, nose, dark, 8);
                    using (var shine = Oval(x - 10 * d.Size, y - 29 * d.Size, 20 * d.Size, 7 * d.Size)) Fill(c, shine, SKColors.White.A(.55f));
                    break;
                case "dot":
                    // Here Size is a radius in figure units; for eyes and noses it is a factor on
                    // fixed measures.
                    using (var dot = Circle(x, y, d.Size * Unit)) Well(c, dot, h.Shadow.A(.85f), 5);
                    break;
                case "line":
                    using (var line = Shape(d)) Press(c, line, h);
                    break;
            }
        }
    }

    static void Press(SKCanvas c, SKPath line, Hue h) { using var t = Tube(line, 17); Well(c, t, h.Shadow.A(.85f), 4); }

    static void OpenEye(SKCanvas c, float x, float y, float r)
    {
        using SKPath white = Oval(x, y, r, r * 1.15f), pupil = Circle(x, y + r * .1f, r * .62f), spark = Circle(x + r * .2f, y - r * .18f, r * .22f);
        Shadow(c, white, 4, 6, Pal.Ink.Lip.A(.4f));
        Fill(c, white, SKColors.White);
        Fill(c, pupil, Pal.Ink.Lip);
        Fill(c, spark, SKColors.White);
    }
}
