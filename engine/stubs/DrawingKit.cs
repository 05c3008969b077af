// Stands in until engine/drawing lands; whoever lands it deletes this file.
using SkiaSharp;

namespace Tessarine.Engine;

/// <summary>One named colour family: light (top of a face), body, lip (the thick lower edge) and shadow.</summary>
public readonly record struct Hue(string Name, SKColor Light, SKColor Body, SKColor Lip, SKColor Shadow);

/// <summary>The palette. Every picture uses only these hues and mixes of their own four tones.</summary>
public static class Pal
{
    /// <summary>
    /// The numbers run light, body, lip, shadow, as 0xRRGGBB. The name is more than a label:
    /// Kit.Mark picks a shape by it, so a renamed hue would get another mark.
    /// </summary>
    public static readonly Hue Cherry = H("Cherry", 0xFF9A8F, 0xF4505A, 0xB92545, 0x6B1336);
    public static readonly Hue Tangerine = H("Tangerine", 0xFFC276, 0xFF8B2E, 0xCB5413, 0x732C12);
    public static readonly Hue Honey = H("Honey", 0xFFEE9E, 0xFFCB37, 0xD78E12, 0x7A4A10);
    public static readonly Hue Pear = H("Pear", 0xDDF58A, 0xA2D93F, 0x629E20, 0x335A18);
    public static readonly Hue Fern = H("Fern", 0x8DEBAE, 0x37C274, 0x178852, 0x0C4B37);
    public static readonly Hue Lagoon = H("Lagoon", 0x8AEDE2, 0x27C2BD, 0x10868F, 0x0A4A5C);
    public static readonly Hue Sky = H("Sky", 0xABE4FF, 0x4BB8F8, 0x217CCB, 0x154780);
    public static readonly Hue Blueberry = H("Blueberry", 0x9CB2FF, 0x4F6DEC, 0x3044B2, 0x1D2A70);
    public static readonly Hue Grape = H("Grape", 0xD4B0FF, 0x9A66EE, 0x673BB8, 0x3B2272);
    public static readonly Hue Guava = H("Guava", 0xFFB6D2, 0xFA6BA3, 0xC23B79, 0x70204F);
    public static readonly Hue Wood = H("Wood", 0xF6D2A0, 0xD99F60, 0x9E6132, 0x54301C);
    public static readonly Hue Cream = H("Cream", 0xFFFFFF, 0xFFF3DF, 0xDCBB94, 0x7C5C48);
    public static readonly Hue Ink = H("Ink", 0x6A6FA6, 0x363B6E, 0x20244E, 0x12142F);
    public static readonly Hue Steel = H("Steel", 0xFFFFFF, 0xC9D6EA, 0x8093B8, 0x3A4672);

    /// <summary>Backdrop tones, top and bottom, for the three shelves of the collection.</summary>
    public static readonly (SKColor Top, SKColor Bottom) DayCasual = (Rgb(0x63C3D6), Rgb(0x2F6FB0));
    public static readonly (SKColor Top, SKColor Bottom) DayPuzzle = (Rgb(0x8C93E6), Rgb(0x4A4FA8));
    public static readonly (SKColor Top, SKColor Bottom) DayCalm = (Rgb(0x7FD3B4), Rgb(0x2F8A8E));

    /// <summary>
    /// The OR makes the colour opaque: 0xF4505A becomes 0xFFF4505A.
    /// </summary>
    public static SKColor Rgb(uint v) => new(0xFF000000u | v);
    static Hue H(string n, uint l, uint b, uint p, uint s) => new(n, Rgb(l), Rgb(b), Rgb(p), Rgb(s));

    /// <summary>
    /// Moves each channel, alpha included, from a (t = 0) to b (t = 1) and cuts off the fraction:
    /// red 200 and 100 at t = .25 give 175. Keep t within 0 to 1, since it isn't clamped here.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));
    /// <summary>
    /// Replaces the colour's alpha and doesn't multiply it: .5 gives 127 whatever the alpha was
    /// before.
    /// </summary>
    public static SKColor A(this SKColor c, float alpha) => c.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
}

/// <summary>A white sign for buttons: centre, half size, rim colour.</summary>
public delegate void Sign(SKCanvas c, float x, float y, float r, SKColor rim);

/// <summary>
/// Face gives these their look: Joy and Sleepy close the eyes, Worried and Sad add brows, and each
/// value has its own mouth. A new value needs a case in the switch there, or the face stays without
/// a mouth.
/// </summary>
public enum Mood { Happy, Joy, Worried, Sad, Sleepy, Wow }

/// <summary>Reusable drawing functions. All measures are stage units (stage 1080 x 1920).</summary>
public static class Kit
{
    // ------------------------------------------------------------------ shapes

    public static SKPath Circle(float x, float y, float r) => Build(b => b.AddCircle(x, y, r));
    public static SKPath Oval(float x, float y, float rx, float ry) => Build(b => b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry)));
    public static SKPath Round(SKRect r, float radius) => Build(b => b.AddRoundRect(r, radius, radius));
    /// <summary>Rounded rectangle around a centre.</summary>
    public static SKPath Block(float cx, float cy, float w, float h, float radius) => Round(Box(cx, cy, w, h), radius);
    /// <summary>
    /// Takes a centre and full sizes, not half sizes: Box(100, 50, 40, 20) runs from (80, 40) to
    /// (120, 60).
    /// </summary>
    public static SKRect Box(float cx, float cy, float w, float h) => new(cx - w / 2, cy - h / 2, cx + w / 2, cy + h / 2);
    /// <summary>
    /// Path data needs a point as the decimal sign, so callers that put numbers into it format them
    /// with FormattableString.Invariant; a culture with decimal commas would change the shape.
    /// </summary>
    public static SKPath Svg(string d) => SKPath.ParseSvgPathData(d)!;
    /// <summary>
    /// The builder ends here, but the detached path belongs to the caller, who disposes it.
    /// </summary>
    public static SKPath Build(Action<SKPathBuilder> draw) { using var b = new SKPathBuilder(); draw(b); return b.Detach(); }

    /// <summary>Closed polygon with every corner rounded.</summary>
    public static SKPath Poly(float radius, params (float X, float Y)[] p) => Build(b =>
    {
        int n = p.Length;
        // Starts in the middle of the edge between the last and the first corner, so that the
        // first corner can be rounded like the others. For the square (0,0), (10,0), (10,10),
        // (0,10) that is (0,5).
        b.MoveTo((p[n - 1].X + p[0].X) / 2, (p[n - 1].Y + p[0].Y) / 2);
        // Each arc is tangent to the two edges that meet in p[i]; the middle of the next edge only
        // gives the direction. The index wraps, so the last arc heads for the starting point and
        // Close adds the remaining stretch. Keep the radius small enough for the rounding to end
        // before the middle of an edge, or the outline doubles back.
        for (int i = 0; i < n; i++) { var q = p[(i + 1) % n]; b.ArcTo(p[i].X, p[i].Y, (p[i].X + q.X) / 2, (p[i].Y + q.Y) / 2, radius); }
        b.Close();
    });

    /// <summary>Regular polygon (6 = hexagon) with rounded corners; turn in degrees.</summary>
    public static SKPath Ngon(float x, float y, float r, int n, float radius, float turn = -90) =>
        Poly(radius, Enumerable.Range(0, n).Select(i => At(x, y, r, turn + 360f * i / n)).ToArray());

    /// <summary>
    /// Ten corners at steps of 36 degrees, the first straight up, alternate between r and r *
    /// inner. A negative radius stands for 16 % of r: with r = 100 the tips lie at 100, the notches
    /// at 56, and corners are rounded by 16.
    /// </summary>
    public static SKPath StarPath(float x, float y, float r, float inner = .56f, float radius = -1) =>
        Poly(radius < 0 ? r * .16f : radius, Enumerable.Range(0, 10).Select(i => At(x, y, i % 2 == 0 ? r : r * inner, -90 + 36 * i)).ToArray());

    /// <summary>
    /// The outline is drawn around the origin, 1.02 to either side and .92 up and down, so r is
    /// roughly half the width. It is scaled first and moved second; the other way round, x and y
    /// would be scaled too.
    /// </summary>
    public static SKPath HeartPath(float x, float y, float r) => Moved(Scaled(Svg(
        "M0 .92 C-.2 .78 -1.02 .2 -1.02 -.34 C-1.02 -.72 -.76 -.92 -.48 -.92 C-.26 -.92 -.08 -.8 0 -.62 C.08 -.8 .26 -.92 .48 -.92 C.76 -.92 1.02 -.72 1.02 -.34 C1.02 .2 .2 .78 0 .92 Z"), r), x, y);

    /// <summary>A line as a solid shape: round ends, round joints. Feed the result to Toy.</summary>
    public static SKPath Tube(SKPath line, float width)
    {
        using var p = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var raw = p.GetFillPath(line)!;
        // The outline of a stroke overlaps itself at bends and crossings. Simplify merges the
        // overlaps, so that a later rim or bevel follows only the outer edge. If it gives null, a
        // copy is returned, because raw is disposed on leaving.
        return raw.Simplify() ?? new SKPath(raw);
    }

    /// <summary>
    /// Degrees count from the right and, as y grows downwards, run clockwise on the screen: with r
    /// = 10 around the origin, 0 gives (10, 0), 90 gives (0, 10) and -90 gives (0, -10).
    /// </summary>
    public static (float X, float Y) At(float x, float y, float r, float degrees)
    {
        var (s, k) = MathF.SinCos(degrees * MathF.PI / 180);
        return (x + r * k, y + r * s);
    }
    public static SKPath Moved(SKPath p, float dx, float dy) => With(p, SKMatrix.CreateTranslation(dx, dy));
    /// <summary>
    /// Scales about the origin and not about the middle of the shape, so it suits paths that
    /// haven't been moved yet.
    /// </summary>
    public static SKPath Scaled(SKPath p, float s) => With(p, SKMatrix.CreateScale(s, s));
    /// <summary>
    /// Turns about the point (x, y), clockwise for positive degrees. To turn a shape in place, pass
    /// its own centre.
    /// </summary>
    public static SKPath Turned(SKPath p, float degrees, float x, float y) => With(p, SKMatrix.CreateRotationDegrees(degrees, x, y));
    /// <summary>
    /// The result is a new path; p is neither changed nor disposed and stays with its owner.
    /// </summary>
    static SKPath With(SKPath p, SKMatrix m) => Build(b => b.AddPath(p, in m));

    // ------------------------------------------------------------------ paint

    public static void Fill(SKCanvas c, SKPath p, SKColor col, float blur = 0)
    {
        using var q = new SKPaint { IsAntialias = true, Color = col };
        // Skia wants a sigma, for which half the blur is taken: 20 gives 10. Without blur the
        // filter stays null and the edge is sharp.
        using var m = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2) : null;
        q.MaskFilter = m;
        c.DrawPath(p, q);
    }

    public static void Line(SKCanvas c, SKPath p, SKColor col, float width)
    {
        using var q = new SKPaint { IsAntialias = true, Color = col, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        c.DrawPath(p, q);
    }

    /// <summary>Vertical gradient over the bounds of the shape.</summary>
    public static void Grade(SKCanvas c, SKPath p, params SKColor[] cols)
    {
        var b = p.Bounds;
        // No positions are given, so the colours are spread evenly from top to bottom: four lie at
        // 0, 1/3, 2/3 and 1. Naming a colour twice in a row therefore keeps it flat over that
        // stretch, which Toy and TitlePath use.
        using var sh = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom), cols, SKShaderTileMode.Clamp);
        using var q = new SKPaint { IsAntialias = true, Shader = sh };
        c.DrawPath(p, q);
    }

    /// <summary>The one soft ambient shadow: straight below, tinted, never black.</summary>
    public static void Shadow(SKCanvas c, SKPath p, float dy, float blur, SKColor col)
    {
        // The canvas is shifted and not the path, so the caller's shape needs no copy.
        c.Save(); c.Translate(0, dy); Fill(c, p, col, blur); c.Restore();
    }

    /// <summary>Soft light along the upper inner edge, soft shade along the lower inner edge.</summary>
    public static void Bevel(SKCanvas c, SKPath p, float depth, SKColor light, SKColor shade)
    {
        // The margin keeps the outer border of the hole's rectangle well away from the shape, even
        // after the shift and the blur below. A depth of 5 gives 28.
        var b = p.Bounds; b.Inflate(depth * 4 + 8, depth * 4 + 8);
        // Even-odd filling leaves a plate with the shape cut out of it. Under the clip to the
        // shape this plate is out of sight until it is shifted; then its inner edge slides over
        // the shape and leaves a soft band there.
        using var hole = Build(q => { q.FillType = SKPathFillType.EvenOdd; q.AddRect(b); q.AddPath(p); });
        c.Save(); c.ClipPath(p, SKClipOperation.Intersect, true);
        // Shifted up, the plate covers the lower inner edge; shifted down, in the next step, the
        // upper one. A colour with alpha 0 skips its pass, which Ball uses to get one band only.
        if (shade.Alpha > 0) { c.Save(); c.Translate(0, -depth); Fill(c, hole, shade, depth * .9f); c.Restore(); }
        if (light.Alpha > 0) { c.Save(); c.Translate(0, depth); Fill(c, hole, light, depth * .5f); c.Restore(); }
        c.Restore();
    }

    /// <summary>THE piece: any closed shape becomes a moulded toy with lip, light, and shadow.
    /// press 0..1 sinks the face into its lip.</summary>
    public static void Toy(SKCanvas c, SKPath p, Hue h, float lip = 10, float press = 0, bool shadow = true)
    {
        // Has to come first, under the lip and the face. Callers that draw a wider shadow of their
        // own, or lay the piece on another one, switch it off.
        if (shadow) Shadow(c, p, lip * 1.7f, lip * 1.5f, h.Shadow.A(.42f));
        float sink = lip * press;
        // Builds the lip from copies of the shape, lowest first, 1.5 apart, with the lowest one
        // darker as an edge. With lip 10 and press 0 they lie at 10, 8.5, 7, 5.5, 4, 2.5 and 1;
        // with press 1 there are none, as the face itself lies at 10. The lip hangs below the
        // bounds of p, so leave room for it.
        for (float y = lip; y > sink; y -= 1.5f) { c.Save(); c.Translate(0, y); Fill(c, p, y > lip - 1.5f ? Pal.Mix(h.Lip, h.Shadow, .25f) : h.Lip); c.Restore(); }
        c.Save(); c.Translate(0, sink);
        // Body appears twice, which keeps the middle third of the face flat between the light top
        // and the darker bottom.
        Grade(c, p, Pal.Mix(h.Light, h.Body, .35f), h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .18f));
        Bevel(c, p, MathF.Max(2, lip * .42f), Pal.Mix(h.Light, SKColors.White, .55f).A(.85f), h.Lip.A(.4f));
        c.Restore();
    }

    /// <summary>A well pressed into a surface: tracks, empty cells, trays.</summary>
    public static void Well(SKCanvas c, SKPath p, SKColor floor, float depth = 8)
    {
        Fill(c, p, floor);
        var b = p.Bounds; b.Inflate(depth * 4 + 8, depth * 4 + 8);
        using var hole = Build(q => { q.FillType = SKPathFillType.EvenOdd; q.AddRect(b); q.AddPath(p); });
        c.Save(); c.ClipPath(p, SKClipOperation.Intersect, true);
        // The reverse of Bevel, which makes the surface look sunken: shifting the plate up puts
        // the light on the lower inner edge.
        c.Translate(0, -depth * .35f); Fill(c, hole, SKColors.White.A(.28f), depth * .4f);
        // This shift adds to the one before: with depth 8 the plate goes from -2.8 to +6.8, and
        // the shade falls along the upper inner edge. Its alpha follows that of the floor, so a
        // translucent well gets a weaker shade.
        c.Translate(0, depth * 1.2f); Fill(c, hole, Pal.Mix(floor, Pal.Ink.Shadow, .5f).WithAlpha((byte)(floor.Alpha * .62f)), depth * 1.5f);
        c.Restore();
    }


    /// <summary>Glossy ball: body, bounce light below, window of light above left.</summary>
    public static void Ball(SKCanvas c, float x, float y, float r, Hue h, bool shadow = true)
    {
        using var p = Circle(x, y, r);
        if (shadow) { using var s = Oval(x, y + r * .92f, r * .86f, r * .3f); Fill(c, s, h.Shadow.A(.45f), r * .3f); }
        // The centre of the gradient lies about r / 2 up and to the left of the ball's. With a
        // radius of 1.5 r the last and darkest stop falls just about on the opposite rim, at the
        // lower right.
        using (var sh = SKShader.CreateRadialGradient(new(x - r * .28f, y - r * .42f), r * 1.5f,
            [Pal.Mix(h.Light, h.Body, .1f), h.Body, Pal.Mix(h.Body, h.Lip, .55f), h.Lip], [0, .42f, .82f, 1], SKShaderTileMode.Clamp))
        using (var q = new SKPaint { IsAntialias = true, Shader = sh }) c.DrawPath(p, q);
        // The light pass is skipped, and the place of the shade is taken by a light colour: that
        // is the bounce light along the lower edge.
        Bevel(c, p, r * .1f, SKColors.Transparent, h.Light.A(.35f));
        // The oval is turned about its own centre, hence the same two sums again at the end; any
        // other point would carry the gloss away.
        using var g = Turned(Oval(x - r * .36f, y - r * .5f, r * .27f, r * .16f), -32, x - r * .36f, y - r * .5f);
        Fill(c, g, SKColors.White.A(.85f), r * .05f);
    }

    /// <summary>Wooden piece: a Toy in Wood with broad, quiet grain.</summary>
    public static void Wood(SKCanvas c, SKPath p, float lip = 10, float grain = 22, float turn = 0)
    {
        Toy(c, p, Pal.Wood, lip);
        // The larger side serves for both directions, so a long piece still gets grain over its
        // length when the lines are turned.
        var b = p.Bounds; float cx = b.MidX, cy = b.MidY, w = MathF.Max(b.Width, b.Height);
        c.Save(); c.ClipPath(p, SKClipOperation.Intersect, true); c.RotateDegrees(turn, cx, cy);
        int k = 0;
        // Grain is the distance between lines and must be above zero, or the loop never ends.
        for (float y = cy - w / 2 + grain * .6f; y < cy + w / 2; y += grain, k++)
        {
            // Bends each line differently but without chance, so a piece looks the same at every
            // painting. The first three offsets are -30, 7 and -16, and the range is -30 to 29.
            float o = (k * 37 % 60) - 30;
            using var l = Svg(FormattableString.Invariant($"M{cx - w} {y} C{cx - w * .3f + o} {y - 5} {cx + o} {y + 7} {cx + w} {y - 2}"));
            Line(c, l, Pal.Wood.Lip.A(.26f), grain * .16f);
        }
        c.Restore();
    }

    /// <summary>Clear glass over whatever lies inside: rim, two light strips, soft tint.</summary>
    public static void Glass(SKCanvas c, SKPath p, float rim = 6)
    {
        Fill(c, p, SKColors.White.A(.06f));
        Bevel(c, p, rim * .9f, SKColors.White.A(.55f), Pal.Sky.Light.A(.5f));
        // A stroke is centred on its path, so half of the rim lies outside the shape: 3 units at
        // the default of 6.
        Line(c, p, SKColors.White.A(.9f), rim);
        var b = p.Bounds;
float x = b.Left + rim * 1.7f;
        // The strip of light follows the rim in place and width but the shape in height: with rim
        // 6 it begins 10.2 from the left edge, is 7.2 wide and runs from 20 to 66 % of the height.
        using var s = Round(new(x, b.Top + b.Height * .2f, x + rim * 1.2f, b.Top + b.Height * .66f), rim);
        Fill(c, s, SKColors.White.A(.55f));
    }

    // ------------------------------------------------------------------ text

    static SKTypeface? bold = Inter();
    /// <summary>Inter Bold, handed in once at start.</summary>
    public static void UseFont(SKTypeface face) => bold = face;

    /// <summary>Text as one path around x; baseline 0. align 0 left, .5 centre, 1 right.</summary>
    public static SKPath TextPath(string s, float size, float align = .5f, float track = .025f)
    {
        // TextWidth sets up its font in the same way. The two must agree, or boxes measured there
        // won't match the letters drawn here.
        using var f = new SKFont(bold, size) { Hinting = SKFontHinting.None, Subpixel = true };
        var g = f.GetGlyphs(s); var w = f.GetGlyphWidths(s);
        // Track is extra space between letters as a share of the size: four glyphs at size 100 and
        // .025 gain 7.5. The start is then moved left by align times the total.
        float total = w.Sum() + size * track * (g.Length - 1), x = -total * align;
        return Build(b =>
        {
            // A glyph that has no path draws nothing, but the pen still moves on by its width.
            for (int i = 0; i < g.Length; i++) { using var q = f.GetGlyphPath(g[i]); if (q != null) b.AddPath(q, x, 0); x += w[i] + size * track; }
        });
    }

    /// <summary>
    /// Pass the track that the drawing uses. Text draws with the default, but Title draws with
    /// .045, so Pill and Badge measure with .045. The stroke around the letters isn't counted.
    /// </summary>
    public static float TextWidth(string s, float size, float track = .025f)
    {
        using var f = new SKFont(bold, size) { Hinting = SKFontHinting.None, Subpixel = true };
        return f.GetGlyphWidths(s).Sum() + size * track * (s.Length - 1);
    }

    /// <summary>Chunky text, cap height centred on y. The 5 % round stroke makes the letters plump.</summary>
    public static void Text(SKCanvas c, string s, float x, float y, float size, SKColor col, float align = .5f, float plump = .05f)
    {
        // Puts the baseline .364 of the size below y, about half a capital's height: at size 100
        // it is 36.4 lower.
        using var p = Moved(TextPath(s, size, align), x, y + size * .364f);
        // The stroke goes half outwards and half inwards: size 100 with plump .05 makes each
        // letter 2.5 thicker on all sides.
        Fill(c, p, col); if (plump > 0) Line(c, p, col, size * plump);
    }

    /// <summary>Display text for titles and buttons: plump letters, thick dark outline with its own lip.</summary>
    public static void Title(SKCanvas c, string s, float x, float y, float size, SKColor top, SKColor bottom, SKColor outline, float align = .5f, float rim = .2f, float lip = .07f)
    {
        using var p = Moved(TextPath(s, size, align, .045f), x, y + size * .364f);
        TitlePath(c, p, size, top, bottom, outline, rim, lip);
    }

    /// <summary>The name as a logo, left edge at x, cap centre at y. The dot of the i is Tess's leafed tile. Returns the width.</summary>
    public static float Logo(SKCanvas c, float x, float y, float size)
    {
        // Each letter has one entry in hop (shift down, as a share of the size) and one in lean
        // (degrees). The letter at index 6 is an i without a dot and stands upright, as the tile
        // takes the dot's place. Another text needs both arrays and that index changed with it.
        const string name = "Tessar\u0131ne"; float[] hop = [0, -.03f, .03f, -.025f, .025f, -.03f, .02f, -.02f, .02f], lean = [-5, 4, -3, 4, -4, 3, 0, -3, 5];
        using var f = new SKFont(bold, size) { Hinting = SKFontHinting.None, Subpixel = true };
        var g = f.GetGlyphs(name); var w = f.GetGlyphWidths(name); float at = x, dot = 0, baseY = y + size * .364f;
        using var all = Build(b =>
        {
            for (int i = 0; i < g.Length; i++)
            {
                using var q = f.GetGlyphPath(g[i])!; float dy = baseY + hop[i] * size;
                // The letter turns about a point on its middle axis, .3 of the size above its
                // baseline, so that it leans on the spot and doesn't drift into its neighbour.
                using var m = Turned(Moved(q, at, dy), lean[i], at + w[i] / 2, dy - size * .3f); b.AddPath(m);
                if (i == 6) dot = at + w[i] / 2;
                // The first letter is followed by a pull back, the others by a gap: at size 100
                // that is -3.5 against 5.
                at += w[i] + size * (i == 0 ? -.035f : .05f);
            }
        });
        TitlePath(c, all, size, SKColors.White, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .45f), Pal.Ink.Lip, .24f, .1f);
        // The tile's centre is measured from the common baseline, without the hop of the letter
        // below it.
        float dy2 = baseY - size * .755f, r = size * .14f;
        // Painted from back to front: dark rim, tile, dark outline of the leaf, leaf. The rim is a
        // larger block, 2.9 r against 2 r, and turned by the same 12 degrees, so that it shows
        // evenly around the tile.
        using (var rim = Turned(Block(dot, dy2, r * 2.9f, r * 2.9f, r), 12, dot, dy2)) { Fill(c, rim, Pal.Ink.Lip); }
        using (var tile = Turned(Block(dot, dy2, r * 2, r * 2, r * .66f), 12, dot, dy2)) Toy(c, tile, Pal.Tangerine, r * .22f, 0, false);
        // This is the outline that Leaf draws, with the same size, turn and place as in the call
        // below. Change them together, or the rim no longer fits the leaf.
        using (var under = Turned(Scaled(Svg("M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z"), r * 1.25f), 0, 0, 0)) using (var u = Moved(under, dot + r * .1f, dy2 - r * 1.1f)) { Line(c, u, Pal.Ink.Lip, r * .8f); }
        Leaf(c, dot + r * .1f, dy2 - r * 1.1f, r * 1.25f, 0, r * .1f);
        // The width includes the gap after the last letter but not the outline, which reaches
        // beyond on both sides.
        return at - x;
    }

    public static void TitlePath(SKCanvas c, SKPath p, float size, SKColor top, SKColor bottom, SKColor outline, float rim = .2f, float lip = .07f)
    {
        // Stacks outlined copies from the lip's depth up to zero. The maximum makes the last copy
        // land exactly on the letters: size 84 with lip .07 gives 5.88, 4.38, 2.88, 1.38 and 0.
        for (float d = size * lip; ; d -= 1.5f) { d = MathF.Max(0, d); c.Save(); c.Translate(0, d); Line(c, p, outline, size * rim); Fill(c, p, outline); c.Restore(); if (d <= 0) break; }
        using var fat = Tube(p, size * .05f);
        // The tube is only a band along the edges of the letters, so it is joined with them to get
        // full, plumper shapes for the gradient and the bevel. If the union gives null, a copy of
        // the letters does instead.
        using var all = p.Op(fat, SKPathOp.Union) ?? new SKPath(p);
        // With top named twice, the upper half stays flat and the blend happens in the lower half.
        Grade(c, all, top, top, bottom);
        Bevel(c, all, size * .03f, SKColors.White.A(.8f), Pal.Mix(bottom, outline, .5f).A(.35f));
    }

    // ------------------------------------------------------------------ surfaces

    /// <summary>Calm backdrop: gentle gradient with a few very large, very soft rounded tiles. Fills any rectangle.</summary>
    public static void Backdrop(SKCanvas c, SKRect r, (SKColor Top, SKColor Bottom) day)
    {
        using (var all = Build(b => b.AddRect(r))) Grade(c, all, day.Top, day.Bottom);
        c.Save(); c.ClipRect(r);
        // Sideways the tiles are placed from the middle in units of the stage's width, and
        // downwards by shares of r's height. Their size follows the stage and not r, so a wide
        // window shows more tiles instead of larger ones.
        float u = 1080, cx = r.MidX;
        (float X, float Y, float S, float T, float A)[] big = [(-.44f, .1f, .5f, 20, .10f), (.42f, .3f, .62f, -16, .08f), (-.36f, .62f, .66f, 28, .07f), (.44f, .9f, .56f, 12, .08f), (1.02f, .62f, .6f, 24, .07f), (-1.02f, .32f, .6f, -18, .07f), (1.1f, .06f, .4f, 8, .08f), (-1.0f, .95f, .5f, 14, .07f)];
        foreach (var q in big)
        {
            float x = cx + q.X * u, y = r.Top + q.Y * r.Height, s = q.S * u;
            using var t = Turned(Block(x, y, s, s, s * .3f), q.T, x, y);
            Fill(c, t, SKColors.White.A(q.A), 60);
        }
        c.Restore();
    }

    /// <summary>Large cream board for dialogs.</summary>
    public static void Panel(SKCanvas c, SKRect r, float radius = 64, float lip = 20)
    {
        using var p = Round(r, radius);
        Shadow(c, p, 44, 70, Pal.Ink.Shadow.A(.5f));
        // Toy's own shadow is off because the wider one is already painted. The lip adds its
        // height below r.
        Toy(c, p, Pal.Cream, lip, 0, false);
        // The radius shrinks by the same 18 as the rectangle, which keeps the line parallel to the
        // edge in the corners: 64 becomes 46. The radius given must therefore be larger than 18.
        using var inner = Round(SKRect.Inflate(r, -18, -18), radius - 18);
        Line(c, inner, Pal.Wood.Light.A(.55f), 5);
    }

    /// <summary>Coloured plaque with a title, sits across the upper edge of a panel.</summary>
    public static void Plaque(SKCanvas c, string s, float cx, float cy, float w, Hue h, float size = 84)
    {
        // The height follows the text (size 84 gives 147) but the width doesn't: w has to be wide
        // enough for the title.
        using var p = Block(cx, cy, w, size * 1.75f, 52);
        Toy(c, p, h, 16);
        Title(c, s, cx, cy, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .45f), h.Shadow, rim: .2f);
    }

    /// <summary>Cream card with lip; the body of every tile and list row.</summary>
    public static void Card(SKCanvas c, SKRect r, float radius = 40, float lip = 14, float press = 0, Hue? hue = null)
    {
        using var p = Round(r, radius);
        Toy(c, p, hue ?? Pal.Cream, lip, press);
    }

    // ------------------------------------------------------------------ controls

    public static void Pill(SKCanvas c, string s, SKRect r, Hue h, float press = 0, float size = 0, Sign? icon = null)
    {
        // A size of zero or less means 43 % of the height: a pill 100 high gets text of 43.
        if (size <= 0) size = r.Height * .43f;
        // Toy lowers its face by lip * press. The same amount is worked out here because gloss,
        // icon and text have to sink along with it.
        float lip = r.Height * .12f, sink = lip * press, rad = r.Height * .42f;
        using var p = Round(r, rad);
        Toy(c, p, h, lip, press);
        using var gloss = Round(new(r.Left + rad * .7f, r.Top + r.Height * .1f + sink, r.Right - rad * .7f, r.Top + r.Height * .26f + sink), r.Height * .1f);
        Fill(c, gloss, SKColors.White.A(.28f));
        // Room for the icon and the gap behind it, taken into account when the pair is centred.
        float cx = r.MidX, iw = icon == null ? 0 : size * 1.35f;
        if (icon != null)
        {
            float tw = TextWidth(s, size, .045f);
            // Icon and text are centred as one. With size 50 and text 200 wide the pair takes
            // 267.5: the icon's centre lies 108.75 left of the middle, and the text's centre moves
            // 33.75 to the right.
            icon(c, cx - (tw + iw) / 2 + size * .5f, r.MidY + sink, size * .5f, Deep(h));
            cx += iw / 2;
        }
        Title(c, s, cx, r.MidY + sink, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .3f), Deep(h), rim: .2f, lip: .05f);
    }

    /// <summary>Round icon button; r = radius of the face, at least 52.</summary>
    public static void RoundButton(SKCanvas c, float x, float y, float r, Hue h, Sign icon, float press = 0)
    {
        float lip = r * .2f;
        using var p = Block(x, y, r * 2, r * 2, r * .72f);
        Toy(c, p, h, lip, press);
        // The icon follows the face down when pressed. With r = 54 the lip is 10.8 and the icon's
        // half size about 30.
        icon(c, x, y + lip * press, r * .56f, Deep(h));
    }

    public static void Toggle(SKCanvas c, float cx, float cy, bool on, float w = 176, float h = 92)
    {
        using var t = Block(cx, cy, w, h, h / 2);
        Well(c, t, on ? Pal.Fern.Body : Pal.Mix(Pal.Ink.Light, Pal.Steel.Body, .55f), 8);
        // The knob's centre keeps half a height from either end: 176 by 92 puts it 42 left or
        // right of the middle.
        float x = cx + (on ? 1 : -1) * (w - h) / 2;
        // Raised by 5, half of the knob's lip of 10, so that knob and lip together are centred in
        // the track.
        using var k = Circle(x, cy - 5, h * .47f);
        Toy(c, k, Pal.Cream, 10);
        // The tick and the dot have fixed measures that don't grow with w and h. They tell on from
        // off by shape as well as colour.
        if (on) { using var tick = Svg(FormattableString.Invariant($"M{x - 15} {cy - 5} L{x - 4} {cy + 7} L{x + 16} {cy - 17}")); Line(c, tick, Pal.Fern.Lip, 11); }
        else { using var d = Circle(x, cy - 5, 9); Fill(c, d, Pal.Steel.Lip); }
    }

    /// <summary>Tilted sticker for the corner of a tile.</summary>
    public static void Badge(SKCanvas c, string s, float cx, float cy, Hue h, float size = 34, float turn = 7)
    {
        c.Save(); c.RotateDegrees(turn, cx, cy);
        float w = TextWidth(s, size, .045f) + size * 1.15f, hh = size * 1.5f;
        // The white rim shows 6 at the sides and above. Below it reaches 12 further than the
        // plate, since the plate's lip of 6 covers half of that.
        using var rim = Block(cx, cy + 3, w + 12, hh + 18, hh * .62f);
        Shadow(c, rim, 6, 10, Pal.Ink.Shadow.A(.4f)); Fill(c, rim, SKColors.White);
        using var p = Block(cx, cy, w, hh, hh * .5f);
        Toy(c, p, h, 6, 0, false);
        Title(c, s, cx, cy, size, SKColors.White, SKColors.White, Pal.Mix(h.Lip, h.Shadow, .4f), rim: .18f, lip: .03f);
        c.Restore();
    }

    public static void Progress(SKCanvas c, SKRect r, float value, Hue h)
    {
        using var t = Round(r, r.Height / 2);
        // A white shadow, which reads as light caught by the lower edge of the trough.
        Shadow(c, t, 5, 2, SKColors.White.A(.25f));
        Well(c, t, Pal.Ink.Body, 9);
        // The bar is inset by 10 and never shorter than it is high, so its round ends stay whole.
        // In a trough of 400 by 60, value 0 gives 40, .5 gives 190 and 1 gives 380. Value isn't
        // clamped: keep it within 0 to 1.
        var f = SKRect.Inflate(r, -10, -10); f.Right = f.Left + MathF.Max(f.Height, f.Width * value);
        using var p = Round(f, f.Height / 2);
        Grade(c, p, h.Light, h.Body, h.Body, h.Lip);
        c.Save(); c.ClipPath(p, SKClipOperation.Intersect, true);
        // Slanted stripes, begun one height before the bar so that its left end is covered; the
        // clip cuts off what sticks out. They advance by a multiple of the inner height, so r must
        // be higher than 20 or the loop won't end.
        for (float x = f.Left - f.Height; x < f.Right; x += f.Height * 1.3f)
        {
            using var s = Build(b => b.AddPoly([new(x, f.Bottom), new(x + f.Height * .6f, f.Bottom), new(x + f.Height * 1.5f, f.Top), new(x + f.Height * .9f, f.Top)], true));
            Fill(c, s, SKColors.White.A(.22f));
        }
        c.Restore();
        Bevel(c, p, 6, SKColors.White.A(.6f), h.Lip.A(.5f));
    }

    /// <summary>The hint tokens in the corner of every screen; right = right edge.</summary>
    public static void HintCounter(SKCanvas c, float right, float cy, int n)
    {
        using var t = Round(new(right - 168, cy - 44, right, cy + 44), 44); Well(c, t, Pal.Ink.Body.A(.85f), 7);
        // The token's centre lies only 8 inside the left end of the well, so it hangs over the
        // edge. The count is centred in the room to its right.
        Hint(c, right - 160, cy - 4, 56); Text(c, n.ToString(), right - 58, cy, 54, SKColors.White);
    }

    /// <summary>Top bar of every game: back, title, hints. Occupies y 30 to 160; the board starts at 190.</summary>
    public static void TopBar(SKCanvas c, string title, int hints, Hue? back = null)
    {
        RoundButton(c, 96, 92, 54, back ?? Pal.Sky, Back);
        // Centred on 500 and not on the stage's middle at 540, as the counter reaches further in
        // than the button does. The size is fixed, so a title must be short enough to fit between
        // them.
        Title(c, title, 500, 94, 72, SKColors.White, SKColors.White, Pal.Ink.Lip, rim: .22f);
        HintCounter(c, 1036, 96, hints);
    }

    // ------------------------------------------------------------------ tokens

    public static void Coin(SKCanvas c, float x, float y, float r)
    {
        using var p = Circle(x, y, r); Toy(c, p, Pal.Honey, r * .16f);
        using var i = Circle(x, y, r * .72f); Fill(c, i, Pal.Mix(Pal.Honey.Body, Pal.Honey.Lip, .4f));
        // Smaller than the disc beneath and set slightly lower: with r = 100, a dark crescent of 9
        // stays visible at the top and none at the bottom, so the face looks sunken.
        using var i2 = Circle(x, y + r * .05f, r * .68f); Fill(c, i2, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .22f));
        // With makes a changed copy of the hue; the palette itself keeps its values.
        using var t = Turned(Block(x, y, r * .78f, r * .78f, r * .24f), 45, x, y); Toy(c, t, Pal.Honey with { Body = Pal.Honey.Light, Light = SKColors.White }, r * .1f, 0, false);
    }

    public static void Star(SKCanvas c, float x, float y, float r, bool lit = true, float turn = 0)
    {
        c.Save(); c.RotateDegrees(turn, x, y);
        using var p = StarPath(x, y, r);
        if (!lit) Well(c, p, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), r * .09f);
        else
        {
            // The tube covers only the star's outline, .08 r to either side; joined with the star
            // it gives a larger solid star for the dark backing.
            using var rim = Tube(p, r * .16f); using var all = rim.Op(p, SKPathOp.Union)!;
            Shadow(c, all, r * .26f, r * .3f, Pal.Honey.Shadow.A(.45f));
            // The copies form the thick backing. The golden star follows without a shadow, since
            // the backing has already cast one.
            for (float d = r * .13f; d >= 0; d -= 1.5f) { c.Save(); c.Translate(0, d); Fill(c, all, Pal.Tangerine.Lip); c.Restore(); }
            Toy(c, p, Pal.Honey, r * .04f, 0, false);
            using var g = Turned(Oval(x - r * .2f, y - r * .3f, r * .2f, r * .09f), -38, x - r * .2f, y - r * .3f); Fill(c, g, SKColors.White.A(.8f));
        }
        c.Restore();
    }

    public static void Heart(SKCanvas c, float x, float y, float r, Hue? hue = null)
    {
        using var p = HeartPath(x, y, r); Toy(c, p, hue ?? Pal.Cherry, r * .17f);
        using var g = Turned(Oval(x - r * .5f, y - r * .46f, r * .22f, r * .13f), -35, x - r * .5f, y - r * .46f); Fill(c, g, SKColors.White.A(.85f));
    }

    /// <summary>The hint token: a bulb on a small honey tile. The collection's only currency.</summary>
    public static void Hint(SKCanvas c, float x, float y, float r)
    {
        using var t = Turned(Block(x, y, r * 1.72f, r * 1.72f, r * .54f), -8, x, y); Toy(c, t, Pal.Honey, r * .18f);
        // The tile's path was turned by itself; from here the canvas is turned by the same -8
        // degrees, so that bulb, neck and spark can be given upright.
        c.Save(); c.RotateDegrees(-8, x, y);
        using var bulb = Circle(x, y - r * .16f, r * .46f); using var neck = Block(x, y + r * .32f, r * .46f, r * .44f, r * .1f);
        // Bulb and neck are outlined as one shape and filled separately afterwards. Outlined one
        // by one, they would show a dark seam between them.
        using var all = bulb.Op(neck, SKPathOp.Union)!; Line(c, all, Deep(Pal.Tangerine), r * .2f); Fill(c, all, Deep(Pal.Tangerine));
        Grade(c, bulb, SKColors.White, Pal.Honey.Light); Fill(c, neck, Pal.Steel.Body);
        using var cut = Block(x, y + r * .3f, r * .56f, r * .08f, r * .04f); Fill(c, cut, Deep(Pal.Tangerine));
        using var spark = StarPath(x, y - r * .16f, r * .27f, .5f); Fill(c, spark, Pal.Tangerine.Body);
        c.Restore();
    }

    /// <summary>The shape that belongs to a piece colour, pressed into its face, so colours are never the only difference.</summary>
    public static void Mark(SKCanvas c, Hue h, float x, float y, float r)
    {
        // The factors differ because r means something else to each shape: half a width, the
        // distance to a tip or half a side. Hues that aren't named share the plus, made of two
        // crossing strokes, each 1.2 r long before the round ends.
        using var p = h.Name switch
        {
            "Cherry" => HeartPath(x, y, r * .92f), "Honey" => StarPath(x, y, r * 1.08f), "Fern" => Ngon(x, y + r * .12f, r * 1.15f, 3, r * .3f),
            "Sky" => Circle(x, y, r * .86f), "Guava" => Turned(Block(x, y, r * 1.5f, r * 1.5f, r * .4f), 45, x, y), "Tangerine" => Block(x, y, r * 1.6f, r * 1.6f, r * .46f),
            "Grape" => Ngon(x, y, r, 6, r * .24f), _ => Tube(Svg(FormattableString.Invariant($"M{x - r * .6f} {y} h{r * 1.2f} m{-r * .6f} {-r * .6f} v{r * 1.2f}")), r * .6f),
        };
        Well(c, p, Pal.Mix(h.Body, h.Lip, .55f), r * .16f);
    }

    public static void Confetti(SKCanvas c, SKRect r, int count = 90, int seed = 7, float grow = 1)
    {
        // The same seed gives the same picture, so that confetti doesn't jump between paintings.
        // This depends on the order of the calls to rnd: one more or one fewer changes the pieces
        // that follow.
        var rnd = new Random(seed); Hue[] hs = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape];
        // Chooses columns so that the cells are roughly square, and rounds the rows up so that the
        // pieces all find a cell: 90 pieces on 1080 by 1920 give 7 columns and 13 rows.
        int cols = Math.Max(1, (int)MathF.Round(MathF.Sqrt(count * r.Width / r.Height))), rows = (count + cols - 1) / cols;
        for (int i = 0; i < count; i++)
        {   // one piece per cell of a loose grid: even, never clumped
            // A piece stays within the middle 76 % of its cell, from .12 to .88. Its base size is
            // 14 to 30, times grow.
            float x = r.Left + (i % cols + .12f + rnd.NextSingle() * .76f) * r.Width / cols, y = r.Top + (i / cols + .12f + rnd.NextSingle() * .76f) * r.Height / rows, s = (14 + rnd.NextSingle() * 16) * grow, t = rnd.NextSingle() * 180;
            var h = hs[rnd.Next(hs.Length)];
            using var p = rnd.Next(4) switch { 0 => Circle(x, y, s * .5f), 1 => Block(x, y, s * 1.7f, s * .7f, s * .22f), 2 => StarPath(x, y, s * .8f), _ => Block(x, y, s, s, s * .28f) };
            using var q = Turned(p, t, x, y); Toy(c, q, h, 4, 0, false);
        }
    }

    // ------------------------------------------------------------------ characters

    /// <summary>The collection's face: wide-set eyes with a spark, small mouth, warm cheeks. s = half width of the face.</summary>
    public static void Face(SKCanvas c, float x, float y, float s, Mood m, SKColor? ink = null)
    {
        // The measures hang on s: at 100 the eyes sit 42 to either side and 8 above the middle,
        // with a radius of 17.5.
        var k = ink ?? Pal.Ink.Lip; float ex = s * .42f, ey = y - s * .08f, er = s * .175f;
        foreach (int d in new[] { -1, 1 })
        {
            float px = x + d * ex;
            if (m is Mood.Joy or Mood.Sleepy)
            {
                // The sign flips the curve: Joy bends the closed eye upwards like an arch, Sleepy
                // lets it hang like a bowl.
                float b = m == Mood.Joy ? -1 : 1;
                using var a = Svg(FormattableString.Invariant($"M{px - er * 1.1f} {ey - b * er * .5f} Q{px} {ey + b * er * 1.5f} {px + er * 1.1f} {ey - b * er * .5f}")); Line(c, a, k, s * .11f);
            }
            else
            {
                using var e = Oval(px, ey, er, er * 1.25f); Fill(c, e, k);
                // The spark isn't mirrored with d: both eyes catch the light from the same side.
                using var g = Circle(px + er * .3f, ey - er * .5f, er * .42f); Fill(c, g, SKColors.White);
            }
            // The sign d mirrors the brows. Their inner ends are the higher ones, which gives the
            // worried look; swapping the heights would make the face angry.
            if (m is Mood.Worried or Mood.Sad) { using var br = Svg(FormattableString.Invariant($"M{px - d * er * 1.1f} {ey - er * 2.5f} L{px + d * er * 1.1f} {ey - er * 1.8f}")); Line(c, br, k, s * .09f); }
            using var ch = Oval(x + d * s * .64f, y + s * .2f, s * .14f, s * .1f); Fill(c, ch, Pal.Cherry.Body.A(.5f));
        }
        float my = y + s * .24f;
        switch (m)
        {
            case Mood.Happy: { using var q = Svg(FormattableString.Invariant($"M{x - s * .22f} {my} Q{x} {my + s * .3f} {x + s * .22f} {my}")); Line(c, q, k, s * .11f); break; }
            case Mood.Joy:
                {
                    using var q = Svg(FormattableString.Invariant($"M{x - s * .26f} {my - s * .03f} L{x + s * .26f} {my - s * .03f} Q{x + s * .22f} {my + s * .36f} {x} {my + s * .36f} Q{x - s * .22f} {my + s * .36f} {x - s * .26f} {my - s * .03f} Z"));
                    Fill(c, q, k); Line(c, q, k, s * .08f);
                    // The tongue is an oval centred on the lower edge of the mouth. The clip
                    // leaves only the part that lies inside.
                    c.Save(); c.ClipPath(q, SKClipOperation.Intersect, true); using var t = Oval(x, my + s * .36f, s * .18f, s * .16f); Fill(c, t, Pal.Cherry.Body); c.Restore(); break;
                }
            case Mood.Sad: { using var q = Svg(FormattableString.Invariant($"M{x - s * .18f} {my + s * .18f} Q{x} {my - s * .06f} {x + s * .18f} {my + s * .18f}")); Line(c, q, k, s * .11f); break; }
            // T repeats the control point mirrored, so the second half bends the other way and the
            // mouth becomes a wave.
            case Mood.Worried: { using var q = Svg(FormattableString.Invariant($"M{x - s * .24f} {my + s * .1f} Q{x - s * .12f} {my - s * .04f} {x} {my + s * .1f} T{x + s * .24f} {my + s * .1f}")); Line(c, q, k, s * .1f); break; }
            case Mood.Sleepy: { using var q = Circle(x, my + s * .06f, s * .08f); Fill(c, q, k); break; }
            case Mood.Wow: { using var q = Oval(x, my + s * .1f, s * .13f, s * .17f); Fill(c, q, k); break; }
        }
    }

    public static void Leaf(SKCanvas c, float x, float y, float s, float turn = 0, float lip = 4)
    {
        // (x, y) is the base of the leaf and not its middle: unturned, the tip lies 1.15 s to the
        // right and .6 s up. As the canvas is turned, the lip turns along.
        c.Save(); c.Translate(x, y); c.RotateDegrees(turn); 
        using var p = Scaled(Svg("M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z"), s); Toy(c, p, Pal.Pear, lip, 0, false);
        c.Restore();
    }

    /// <summary>Tess, the mascot: a tangerine-coloured tile with a leaf. r = half width.</summary>
    public static void Tess(SKCanvas c, float x, float y, float r, Mood m, float turn = 0)
    {
        c.Save(); c.RotateDegrees(turn, x, y);
        using var p = Block(x, y, r * 2, r * 1.9f, r * .66f);
        Toy(c, p, Pal.Tangerine, r * .17f);
        using var g = Block(x - r * .34f, y - r * .7f, r * .66f, r * .16f, r * .08f); Fill(c, g, SKColors.White.A(.6f));
        // The stalk starts just inside the body's upper edge, at .92 r against .95 r, so no gap
        // shows. The leaf is painted after it and covers its upper end.
        using var st = Svg(FormattableString.Invariant($"M{x} {y - r * .92f} Q{x - r * .02f} {y - r * 1.1f} {x + r * .08f} {y - r * 1.2f}")); Line(c, st, Pal.Fern.Lip, r * .13f);
        Leaf(c, x + r * .06f, y - r * 1.12f, r * .56f, -4, r * .06f);
        Face(c, x, y + r * .1f, r * .86f, m);
        c.Restore();
    }

    // ------------------------------------------------------------------ signs for buttons (white with dark rim, r = half size)

    /// <summary>Outline colour for white text and signs that stand on a hue.</summary>
    public static SKColor Deep(Hue h) => Pal.Mix(h.Lip, h.Shadow, .6f);

    public static void Cut(SKCanvas c, SKPath p, float r, SKColor rim, bool line = false, float w = .36f)
    {
        // With line set, p is a bare line that first needs a body, r * w thick. Otherwise p is
        // already a shape and is copied, so that the disposal here doesn't touch the caller's
        // path.
        using var s = line ? Tube(p, r * w) : new SKPath(p);
        // The stroke reaches .14 r beyond the sign, and the copies carry it as far down again. A
        // sign therefore takes more room than r.
        for (float d = r * .14f; d >= 0; d -= 1.5f) { c.Save(); c.Translate(0, d); Line(c, s, rim, r * .28f); Fill(c, s, rim); c.Restore(); }
        Grade(c, s, SKColors.White, SKColors.White, Pal.Cream.Body);
    }
    /// <summary>
    /// For outlines drawn about the origin in units of r, so that 1 in the data becomes the sign's
    /// half size.
    /// </summary>
    static SKPath Unit(string d, float x, float y, float r) => Moved(Scaled(Svg(d), r), x, y);

    public static void Close(SKCanvas c, float x, float y, float r, SKColor rim) { using var p = Unit("M-.62 -.62 L.62 .62 M.62 -.62 L-.62 .62", x, y, r); Cut(c, p, r, rim, true, .46f); }
    /// <summary>
    /// The corners average out to x - .07 r, so the triangle looks centred although it reaches
    /// further to the right than to the left.
    /// </summary>
    public static void Play(SKCanvas c, float x, float y, float r, SKColor rim) { using var p = Poly(r * .22f, (x - r * .6f, y - r * .95f), (x + r, y), (x - r * .6f, y + r * .95f)); Cut(c, p, r, rim); }
    public static void Back(SKCanvas c, float x, float y, float r, SKColor rim) { using var p = Unit("M.3 -.75 L-.45 0 L.3 .75", x, y, r); Cut(c, p, r, rim, true, .46f); }
    public static void Pause(SKCanvas c, float x, float y, float r, SKColor rim) { using var p = Unit("M-.42 -.6 L-.42 .6 M.42 -.6 L.42 .6", x, y, r); Cut(c, p, r, rim, true, .5f); }
    /// <summary>
    /// The door is painted after Cut in the rim colour and looks like an opening; painted before,
    /// it would be covered by the white face.
    /// </summary>
    public static void Home(SKCanvas c, float x, float y, float r, SKColor rim) { using var p = Poly(r * .16f, (x, y - r * 1.05f), (x + r * 1.12f, y), (x + r * .74f, y + r * .06f), (x + r * .74f, y + r * .9f), (x - r * .74f, y + r * .9f), (x - r * .74f, y + r * .06f), (x - r * 1.12f, y)); Cut(c, p, r, rim); using var d = Block(x, y + r * .58f, r * .42f, r * .62f, r * .14f); Fill(c, d, rim); }
    public static void Retry(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // The arc starts at 50 degrees, written as -310, and sweeps 262 to end at -48, on a circle
        // of radius .72 r.
        using var a = Build(b => b.AddArc(Box(x, y, r * 1.44f, r * 1.44f), -310, 262)); using var t = Tube(a, r * .4f);
        // The head sits on the same circle at -40 degrees, over the end of the arc. Drawn pointing
        // down (90) and turned by -40, it points to 50 degrees, which is the circle's clockwise
        // direction there.
        var e = At(x, y, r * .72f, -40); using var h = Turned(Poly(r * .1f, (e.X - r * .56f, e.Y - r * .1f), (e.X + r * .56f, e.Y - r * .1f), (e.X, e.Y + r * .56f)), -40, e.X, e.Y);
        using var all = t.Op(h, SKPathOp.Union)!; Cut(c, all, r, rim);
    }
    public static void Gear(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // Each bar runs right through the centre and makes two teeth, so four bars at steps of 45
        // degrees give eight.
        using var teeth = Build(b => { for (int i = 0; i < 4; i++) { using var t = Turned(Block(x, y, r * .52f, r * 2.1f, r * .16f), i * 45, x, y); b.AddPath(t); } b.AddCircle(x, y, r * .78f); });
        // Bars and disc are merged before the hole is taken out. Left overlapping, their inner
        // edges would also get a rim from Cut.
        using var one = teeth.Simplify()!; using var hole = Circle(x, y, r * .34f); using var g = one.Op(hole, SKPathOp.Difference)!; Cut(c, g, r, rim);
    }
    public static void Note(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // One line makes the left stem, the beam and the right stem. The two heads are joined to
        // its feet, so that Cut draws one rim around the whole note.
        using var l = Unit("M-.34 .62 L-.34 -.6 L.62 -.82 L.62 .4", x, y, r); using var t = Tube(l, r * .3f);
        using var a = Turned(Oval(x - r * .56f, y + r * .66f, r * .38f, r * .3f), -20, x - r * .56f, y + r * .66f); using var b = Turned(Oval(x + r * .4f, y + r * .44f, r * .38f, r * .3f), -20, x + r * .4f, y + r * .44f);
        using var u = t.Op(a, SKPathOp.Union)!; using var v = u.Op(b, SKPathOp.Union)!; Cut(c, v, r, rim);
    }
    public static void Speaker(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var s = Poly(r * .14f, (x - r, y - r * .36f), (x - r * .56f, y - r * .36f), (x + r * .04f, y - r * .86f), (x + r * .04f, y + r * .86f), (x - r * .56f, y + r * .36f), (x - r, y + r * .36f));
        // The waves don't touch the cone, but they are put into the same path, so that Cut lays
        // the rims of the whole sign beneath its white face.
        using var w = Unit("M.42 -.34 Q.66 0 .42 .34 M.74 -.66 Q1.16 0 .74 .66", x, y, r); using var t = Tube(w, r * .24f); using var a = s.Op(t, SKPathOp.Union)!; Cut(c, a, r, rim);
    }
    public static void Buzz(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var s = Turned(Block(x, y, r * .92f, r * 1.6f, r * .26f), 12, x, y); using var w = Unit("M-.84 -.5 L-1 -.1 L-.8 .1 L-.98 .5 M.98 -.5 L.8 -.1 L1 .1 L.84 .5", x, y, r);
        // The screen is turned about the body's centre and not about its own, which keeps it in
        // line with the tilted body.
        using var t = Tube(w, r * .2f); using var a = s.Op(t, SKPathOp.Union)!; Cut(c, a, r, rim); using var k = Turned(Block(x, y - r * .12f, r * .5f, r * .9f, r * .1f), 12, x, y); Fill(c, k, rim);
    }
    public static void Rays(SKCanvas c, float x, float y, float a = .1f)
    {
        // Twelve wedges of 14 degrees at steps of 30 leave gaps of 16. A length of 1700 reaches
        // past the corners when the rays start from the middle of the stage, as a corner is about
        // 1101 away.
        for (int i = 0; i < 12; i++) { var p = At(x, y, 1700, i * 30 - 7); var q = At(x, y, 1700, i * 30 + 7); using var r = Build(b => b.AddPoly([new(x, y), new(p.X, p.Y), new(q.X, q.Y)], true)); Fill(c, r, SKColors.White.A(a), 14); }
        using var g = Circle(x, y, 420); Fill(c, g, SKColors.White.A(a * 2.4f), 300);
    }
    public static void CasualPic(SKCanvas c, float x, float y, float r)
    {   // beach ball
        Ball(c, x, y, r, Pal.Cream with { Lip = Pal.Cherry.Light }, false);
        // From here the ball is a circle of radius 1 around the origin, so the wedge can be given
        // in plain units; the clip cuts its outer end to the round edge.
        c.Save(); using var p = Circle(x, y, r); c.ClipPath(p, SKClipOperation.Intersect, true); c.Translate(x, y); c.Scale(r); c.RotateDegrees(-20);
        foreach (var (a, h) in new[] { (0f, Pal.Cherry), (120f, Pal.Sky), (240f, Pal.Honey) }) { c.Save(); c.RotateDegrees(a); using var s = Svg("M0 0 Q.5 -.35 .5 -1.4 L-.3 -1.4 Q.1 -.5 0 0 Z"); Fill(c, s, h.Body); c.Restore(); }
        // Restore ends the clip and the scale first: under the scale, the bevel's depth and blur
        // would be multiplied by r.
        c.Restore(); Bevel(c, p, r * .12f, SKColors.White.A(.6f), Pal.Cherry.Shadow.A(.45f));
        // Covers the point where the three wedges meet.
        using var cap = Circle(x, y, r * .16f); Fill(c, cap, SKColors.White);
    }
    public static void PuzzlePic(SKCanvas c, float x, float y, float r)
    {
        using var a = Block(x - r * .08f, y + r * .1f, r * 1.5f, r * 1.5f, r * .3f); using var n1 = Circle(x + r * .74f, y + r * .1f, r * .32f); using var n2 = Circle(x - r * .08f, y - r * .72f, r * .32f); using var h = Circle(x - r * .76f, y + r * .1f, r * .27f);
        // The knobs at the right and the top are added before the socket at the left is taken
        // away. Toy then gets one outline, and its lip and bevel run around knobs and socket
        // alike.
        using var u = a.Op(n1, SKPathOp.Union)!; using var v = u.Op(n2, SKPathOp.Union)!; using var w = v.Op(h, SKPathOp.Difference)!; Toy(c, w, Pal.Honey, r * .2f);
    }
    public static void CalmPic(SKCanvas c, float x, float y, float r)
    {   // sleepy cloud
        using var b = Build(q => { q.AddCircle(x - r * .55f, y + r * .2f, r * .5f); q.AddCircle(x + r * .58f, y + r * .22f, r * .46f); q.AddCircle(x, y - r * .15f, r * .68f); q.AddRoundRect(new(x - r * .9f, y, x + r * .9f, y + r * .7f), r * .34f, r * .34f); });
        // Simplify merges the three circles and the base, so that the bevel follows the outside of
        // the cloud and not the circles' edges within it.
        using var one = b.Simplify()!; Toy(c, one, Pal.Cream with { Lip = Pal.Sky.Light }, r * .2f); Face(c, x, y + r * .12f, r * .72f, Mood.Sleepy);
    }
/// <summary>
/// Gives bold its first value, so it runs while Kit is being initialised; an exception from here
/// reaches the first user of Kit wrapped in a TypeInitializationException.
/// </summary>
static SKTypeface Inter()
{
    using var library = System.Reflection.Assembly.GetExecutingAssembly().GetManifestResourceStream("inter")!;
    var bytes = new byte[library.Length];
    library.ReadExactly(bytes);
    // The embedded resource is itself an assembly. It is loaded from memory only to reach the
    // resource bundle inside it, which holds the font.
    using var fonts = System.Reflection.Assembly.Load(bytes).GetManifestResourceStream("!AvaloniaResources")!;
    using var read = new BinaryReader(fonts);
    // The first number is needed below to find where the data begins. The second is read only to
    // move on to the third, the number of entries.
    int index = read.ReadInt32(); read.ReadInt32();
    for (int left = read.ReadInt32(); left > 0; left--)
    {
        // The three parts must be read in this order and for each entry, even an unwanted one, as
        // the next entry starts where this one ends.
        var (path, offset, length) = (read.ReadString(), read.ReadInt32(), read.ReadInt32());
        if (!path.EndsWith("Inter-Bold.ttf")) continue;
        // Offsets count from the end of the index, which follows the first number of 4 bytes: an
        // index of 100 and an offset of 20 lead to position 124.
        fonts.Position = 4 + index + offset;
        return SKTypeface.FromData(SKData.CreateCopy(read.ReadBytes(length)));
    }
    throw new InvalidDataException("Inter Bold is missing from its package");
}

}
