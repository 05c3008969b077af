/*
 * Builds the pictures for the level's pieces as named Picture objects with bounds and a paint
 * callback. Pieces passes sizes already turned into stage units, and y grows downwards. The names
 * include the size, and the colour where it can vary, so that different drawings get different
 * names. Plank and Paddle paint a Peg on top as their screw, and Wall serves vessels of any
 * outline.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The pictures of all that stands in the water's way; sizes in stage units, around the middle.</summary>
public static class PieceArt
{
    /// <summary>How far a hot plate shines.</summary>
    const float Glow = 180;
    /// <summary>
    /// Picked by hue modulo the count, so 8 gives the third one, Fern. The number must not be
    /// negative, as the remainder would then be an invalid index.
    /// </summary>
    static readonly Hue[] Hues = [Pal.Grape, Pal.Guava, Pal.Fern, Pal.Sky, Pal.Tangerine, Pal.Honey];

    public static Picture Crate(float w, float h, int hue) => new($"crate {w:0.0}x{h:0.0} {hue}", Box(0, 0, w, h), c =>
    {
        var k = Hues[hue % Hues.Length];
        float lip = 10, s = MathF.Min(w, h);
        // Shorter than the box by the lip and moved up by half of it, which leaves room for the
        // lip below: at h 100 the block covers -50 to 40.
        using var b = Block(0, -lip / 2, w, h - lip, MathF.Min(30, s * .25f));
        Shadow(c, b, 16, 18, Pal.Wood.Shadow.A(.3f));
        Toy(c, b, k, lip, 0, false);
        using var well = Block(0, -lip / 2, w - s * .42f, h - lip - s * .42f, s * .12f);
        Well(c, well, Pal.Mix(k.Body, k.Lip, .45f), 5);
    });

    public static Picture Ball(float r, int hue) => new($"loose ball {r:0.0} {hue}", Box(0, 0, r * 2, r * 2), c => Kit.Ball(c, 0, 0, r, Hues[hue % Hues.Length]));

    /// <summary>A board that is pinned to the wall with a screw at each end.</summary>
    public static Picture Shelf(float w, float h) => new($"shelf {w:0.0}x{h:0.0}", Box(0, 0, w, h), c =>
    {
        using var b = Block(0, -5, w, h - 10, MathF.Min(26, MathF.Min(w, h) * .35f));
        Wood(c, b, 11, 22, w >= h ? 0 : 90);
        float r = MathF.Min(17, MathF.Min(w, h) * .3f);
        // The screws go along the longer side, so one of x and y is 0. For 200 by 40, r is 12 and
        // x is 74.8.
        float x = w >= h ? w / 2 - r * 2.1f : 0, y = w >= h ? 0 : h / 2 - r * 2.1f;
        Screw(c, -x, -5 - y, r, 30);
        // Leaves out the second screw on a short board, where the two would overlap. At 40 by 40,
        // x is -5.2 and the limit 19.2, so one screw remains.
        if (x + y > r * 1.6f) Screw(c, x, -5 + y, r, -50);
    });

    static void Screw(SKCanvas c, float x, float y, float r, float turn)
    {
        using var head = Circle(x, y, r);
        Toy(c, head, Pal.Steel, r * .25f);
        // Turned about the centre of the head, so the slot stays in its middle at any angle.
        using var slot = Turned(Block(x, y, r * 1.2f, r * .36f, r * .18f), turn, x, y);
        Fill(c, slot, Pal.Steel.Shadow);
    }

    public static Picture Peg(float r) => new($"peg {r:0.0}", Box(0, 0, r * 2, r * 2), c =>
    {
        using var p = Circle(0, 0, r);
        Toy(c, p, Pal.Honey, r * .24f);
        using var cross = Svg($"M{-r * .4f} 0 H{r * .4f} M0 {-r * .4f} V{r * .4f}");
        using var slot = Turned(Tube(cross, r * .26f), 20, 0, 0);
        Well(c, slot, Pal.Honey.Lip, 4);
    });

    /// <summary>A plank that turns about a screw in its middle.</summary>
    public static Picture Plank(float w, float h) => new($"plank {w:0.0}x{h:0.0}", Box(0, 0, w, h), c =>
    {
        using var b = Block(0, -4, w, h - 8, h * .45f);
        Toy(c, b, Pal.Tangerine, 10);
        foreach (int d in new[] { -1, 1 }) { using var dot = Circle(d * (w / 2 - h * .6f), -4, h * .2f); Well(c, dot, Pal.Mix(Pal.Tangerine.Body, Pal.Tangerine.Lip, .6f), 4); }
        Peg(h * .62f).Paint(c);
    });

    /// <summary>Four oars round a screw.</summary>
    public static Picture Paddle(float r) => new($"paddle {r:0.0}", Box(0, 0, r * 2, r * 2), c =>
    {
        // All below is drawn for a radius of 158 and scaled to r, including the Peg at the end: at
        // r 79 the scale is .5 and the peg comes out with radius 25.
        float k = r / 158;
        c.Scale(k);
        const float R = 158;
        var star = Circle(0, 0, 44);
        for (int i = 0; i < 4; i++)
        {
            // The round end has its centre at .74 of R and a radius of 42, so it reaches about
            // 159, just the edge of the wheel. The dots further down use the same .74.
            using var oar = Turned(Svg($"M20 -24 C{R * .5f} -22 {R * .5f} -42 {R * .74f} -42 A42 42 0 0 1 {R * .74f} 42 C{R * .5f} 42 {R * .5f} 22 20 24 Z"), i * 90, 0, 0);
            // Op returns a new path, so the old star is disposed before it is replaced. Being
            // reassigned, star can't be a using variable, and the last one is disposed by hand
            // after it is painted.
            var u = star.Op(oar, SKPathOp.Union)!;
            star.Dispose();
            star = u;
        }
        Toy(c, star, Pal.Tangerine, 14);
        star.Dispose();
        for (int i = 0; i < 4; i++)
        {
            var p = At(0, 0, R * .74f, i * 90);
            using var dot = Circle(p.X, p.Y, 20);
            Well(c, dot, Pal.Mix(Pal.Tangerine.Body, Pal.Tangerine.Lip, .6f), 4);
        }
        Peg(50).Paint(c);
    });

    /// <summary>
    /// Glow is added to the whole width and height, which leaves 90 units on each side for the blur
    /// of 60 around the plate.
    /// </summary>
    public static Picture HotPlate(float w, float h) => new($"hot plate {w:0.0}x{h:0.0}", Box(0, 0, w + Glow, h + Glow), c =>
    {
        using (var foot = Block(0, h * .42f, w * .82f, h * .8f, 14)) Toy(c, foot, Pal.Ink, 6);
        using var hot = Block(0, -h * .12f, w, h * .8f, h * .4f);
        Fill(c, hot, Pal.Cherry.Body.A(.6f), Glow / 3);
        Toy(c, hot, Pal.Cherry with { Light = Pal.Honey.Light, Body = Pal.Tangerine.Body, Lip = Pal.Cherry.Lip }, 12, 0, false);
    });

    /// <summary>A grille in the table or on the wall that swallows water.</summary>
    public static Picture Drain(float w, float h) => new($"drain {w:0.0}x{h:0.0}", Box(0, 0, w, h), c =>
    {
        using var rim = Block(0, 0, w, h, MathF.Min(w, h) * .4f);
        Toy(c, rim, Pal.Steel, 9);
        using var hole = Block(0, -2, w - 26, h - 26, MathF.Min(w, h) * .28f);
        Well(c, hole, Pal.Ink.Body, 8);
        c.Save();
        // The bars are as tall as the whole drain, and the clip trims them to the hole.
        c.ClipPath(hole, SKClipOperation.Intersect, true);
        // One less than this number is drawn, evenly spread: w 200 gives 5, so 4 bars at -60, -20,
        // 20 and 60. The minimum of 2 keeps one bar in the middle of a narrow drain.
        int bars = Math.Max(2, (int)(w / 40));
        for (int i = 1; i < bars; i++) { using var bar = Block(-w / 2 + w * i / bars, -2, 10, h, 4); Toy(c, bar, Pal.Steel, 4, 0, false); }
        c.Restore();
    });

    /// <summary>A thick line along points, for bowls and buckets.</summary>
    public static Picture Wall(IReadOnlyList<Vector2> points, float width, Hue hue, string name)
    {
        // Serves just to measure the bounds and is disposed when the method returns. The paint
        // callback can run after that, so it builds its own path from the points, which therefore
        // must not change later.
        using var line = Build(b => b.AddPoly([.. points.Select(p => new SKPoint(p.X, p.Y))], false));
        // The path's bounds cover its centre line alone, so half the width is added on every side.
        var bounds = SKRect.Inflate(line.Bounds, width / 2, width / 2);
        return new($"{name} {hue.Name} {bounds}", bounds, c =>
        {
            using var path = Build(b => b.AddPoly([.. points.Select(p => new SKPoint(p.X, p.Y))], false));
            using var wall = Tube(path, width);
            Toy(c, wall, hue, 10);
            using var gloss = Moved(path, -width * .12f, -width * .2f);
            Line(c, gloss, SKColors.White.A(.35f), width * .16f);
        });
    }
}
