/*
 * Keeps two sorts of drawing: finished pictures in static properties, and Sign delegates that
 * paint a booster's symbol at any place and size. The three tokens share a disc from Token and
 * differ in hue and in what is drawn on it. The booster signs are given in units of r around x, y.
 * They join their parts into a path before Cut, and use rim again for details that should look cut
 * out of the white.
 */
using Tessarine.Games.Sorting.Stacks;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Signs over the posts, sparks, and the white signs of the booster buttons.</summary>
static class SignArt
{
    public static Picture Spark { get; } = new("screw spark", Box(0, 0, 60, 60), c => StackArt.Glint(c, 26, Pal.Honey.Light));

    public static Picture SpinLines { get; } = new("screw spin lines", new(-180, -110, 180, 60), c =>
    {
        // Two arcs on each side. They keep at least 106 from the middle, outside a nut's half
        // width of 88, so they stay visible around it.
        foreach (string d in new[] { "M108 -50 Q128 -18 114 20", "M134 -62 Q160 -16 142 36", "M-106 -74 Q-128 -46 -116 -8", "M-132 -86 Q-156 -52 -144 -10" })
        {
            using var l = Svg(d);
            Line(c, l, SKColors.White.A(.6f), 8);
        }
    });

    /// <summary>Over a finished post.</summary>
    public static Picture Stars { get; } = new("post stars", new(-190, -150, 190, 120), c =>
    {
        using (var g = Circle(0, 0, 80)) Fill(c, g, Pal.Honey.Light.A(.5f), 70);
        Star(c, -80, 16, 44, true, -18);
        Star(c, 80, 16, 44, true, 18);
        Star(c, 0, -14, 68);
    });

    // ------------------------------------------------------------------ may this screw go there?

    public static Picture Fits { get; } = Token("fits", Pal.Fern, "M-20 2 L-5 17 L22 -16");
    public static Picture Differs { get; } = Token("differs", Pal.Cherry, "M-16 -16 L16 16 M16 -16 L-16 16");
    public static Picture Full { get; } = Token("full", Pal.Steel with { Body = Pal.Steel.Lip, Lip = Pal.Steel.Shadow }, c => Text(c, "Full", 0, 0, 36, SKColors.White));

    /// <summary>
    /// Strokes the sign twice along one line, 18 wide in the deep hue and then 11 in white, which
    /// leaves a dark edge of 3.5 on either side.
    /// </summary>
    static Picture Token(string name, Hue hue, string sign) => Token(name, hue, c =>
    {
        using var line = Svg(sign);
        Line(c, line, Deep(hue), 18);
        Line(c, line, SKColors.White, 11);
    });

    static Picture Token(string name, Hue hue, Action<SKCanvas> sign) => new($"screw sign {name}", Box(0, 0, 140, 160), c =>
    {
        using var p = Circle(0, 0, 44);
        // Larger than the disc by 8 and 3 lower, so the white shows 5 above and 11 below.
        using var rim = Circle(0, 3, 52);
        Shadow(c, rim, 6, 10, Pal.Ink.Shadow.A(.5f));
        Fill(c, rim, SKColors.White);
        Toy(c, p, hue, 6, 0, false);
        sign(c);
    });

    // ------------------------------------------------------------------ boosters

    public static readonly Sign Undo = (c, x, y, r, rim) =>
    {
        using var a = Tube(Moved(Scaled(Svg("M-.3 -.42 L.3 -.42 C1.05 -.42 1.05 .66 .3 .66 L-.42 .66"), r), x, y), r * .38f);
        // The arrowhead's tip is at the height of the curve's start, -.42 r, and its base at -.2 r
        // overlaps the tube there, so the union leaves no gap.
        using var h = Poly(r * .12f, (x - r * .2f, y - r * 1.05f), (x - r * .2f, y + r * .2f), (x - r * 1.02f, y - r * .42f));
        using var all = a.Op(h, SKPathOp.Union)!;
        Cut(c, all, r, rim);
    };

    public static readonly Sign AddPost = (c, x, y, r, rim) =>
    {
        using var foot = Block(x - r * .34f, y + r * .76f, r * 1.24f, r * .36f, r * .16f);
        using var rod = Block(x - r * .34f, y - r * .1f, r * .42f, r * 1.8f, r * .18f);
        using var p = foot.Op(rod, SKPathOp.Union)!;
        Cut(c, p, r, rim);
        // Three slanted grooves, .36 r apart, are the thread; they stay within the rod's width.
        for (int i = 0; i < 3; i++) { using var l = Svg($"M{x - r * .5f} {y - r * .52f + i * r * .36f} l{r * .32f} {r * .1f}"); Line(c, l, rim, r * .1f); }
        using var plus = Tube(Moved(Scaled(Svg("M-.4 0 L.4 0 M0 -.4 L0 .4"), r), x + r * .66f, y - r * .3f), r * .3f);
        Cut(c, plus, r, rim);
    };

    public static readonly Sign NoBomb = (c, x, y, r, rim) =>
    {
        using var b = Circle(x - r * .12f, y + r * .2f, r * .76f);
        using var f = Tube(Moved(Scaled(Svg("M.3 -.42 Q.46 -.94 .92 -.86"), r), x, y), r * .24f);
        using var all = b.Op(f, SKPathOp.Union)!;
        Cut(c, all, r, rim);
        // Moved by the same offset as the ball, to stay in its middle.
        using var cross = Moved(Scaled(Svg("M-.28 -.28 L.28 .28 M.28 -.28 L-.28 .28"), r), x - r * .12f, y + r * .2f);
        Line(c, cross, rim, r * .24f);
    };

    public static readonly Sign OpenLock = (c, x, y, r, rim) =>
    {
        using var b = Block(x - r * .1f, y + r * .42f, r * 1.56f, r * 1.16f, r * .34f);
        // The left leg ends at -.1 r, inside the body, whose top is at -.16 r. The right one stops
        // at -.36 r and stands beyond the body's right edge at .68 r, and this makes the lock look
        // open.
        using var s = Tube(Moved(Scaled(Svg("M.3 -.1 L.3 -.5 C.3 -1.05 1.02 -1.05 1.02 -.5 L1.02 -.36"), r), x, y), r * .27f);
        using var all = b.Op(s, SKPathOp.Union)!;
        Cut(c, all, r, rim);
        using var k = Circle(x - r * .1f, y + r * .34f, r * .2f);
        Fill(c, k, rim);
        using var k2 = Block(x - r * .1f, y + r * .56f, r * .18f, r * .42f, r * .08f);
        Fill(c, k2, rim);
    };
}
