/*
 * Paints eleven fruits through a RollingBrush, each around the origin with a body about 100 units
 * in radius. A painter gives its outline to Skin, often with a callback for the markings, and
 * draws leaves, crowns and openings on the canvas b.C. Order is depth: what comes before Skin is
 * covered where the body overlaps it, what comes after lies on top. Hues and All run in the same
 * order, so one index finds both the colour and the painter of a fruit.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The eleven fruits, without their faces.</summary>
static class FruitArt
{
    /// <summary>
    /// Ruby, Shell and Netted must stand above Hues: static fields are filled from top to bottom,
    /// and Hues would otherwise copy them while they are still unset.
    /// </summary>
    static readonly Hue Ruby = new("Ruby", Pal.Guava.Light, Pal.Mix(Pal.Guava.Lip, Pal.Cherry.Body, .45f), Pal.Mix(Pal.Guava.Shadow, Pal.Cherry.Lip, .4f), Pal.Guava.Shadow);
    internal static readonly Hue Shell = new("Shell", Pal.Mix(Pal.Wood.Body, Pal.Wood.Light, .3f), Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .75f),
        Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .7f), Pal.Wood.Shadow);
    static readonly Hue Netted = new("Netted", Pal.Mix(Pal.Honey.Light, SKColors.White, .4f), Pal.Mix(Pal.Pear.Light, Pal.Honey.Light, .45f),
        Pal.Mix(Pal.Pear.Body, Pal.Honey.Lip, .4f), Pal.Pear.Shadow);

    /// <summary>What flies when one is cut or merges.</summary>
    public static readonly Hue[] Hues = [Pal.Blueberry, Pal.Honey, Pal.Cherry, Pal.Tangerine, Pal.Pear, Pal.Fern, Ruby, Netted, Shell,
        Pal.Honey with { Name = "Pineapple", Body = Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .28f) }, Pal.Fern];
    /// <summary>
    /// A new or moved entry needs the same change in Hues, in the eleven kinds of DonutArt, and in
    /// Pineapple, which reads Hues[9].
    /// </summary>
    public static readonly Action<RollingBrush>[] All = [Blueberry, Lemon, Tomato, Orange, Apple, Kiwi, Pomegranate, Melon, Coconut, Pineapple, Watermelon];

    static void Blueberry(RollingBrush b)
    {
        using var p = Circle(0, 0, 100);
        b.Skin(p, Pal.Blueberry);
        // Twelve points, 30 degrees apart and by turns 46 and 25 from the middle, make a star of
        // six tips. Only the height is pressed to .52, as if seen aslant: the tips at top and
        // bottom come to y -86 and -38 around the middle at -62.
        using var crown = Poly(4, [.. Enumerable.Range(0, 12).Select(i => { var q = At(0, 0, i % 2 == 0 ? 46 : 25, -90 + i * 30); return (q.X, -62 + q.Y * .52f); })]);
        Toy(b.C, crown, Pal.Blueberry with { Body = Pal.Blueberry.Lip }, 5, 0, false);
        using var hole = Oval(0, -62, 17, 8);
        Fill(b.C, hole, Pal.Blueberry.Shadow);
    }

    static void Lemon(RollingBrush b)
    {
        using var p = Joined(Circle(0, 0, 97), Oval(98, 0, 22, 25), Oval(-98, 0, 22, 25));
        b.Skin(p, Pal.Honey, () => b.Dots(Pal.Honey.Lip.A(.5f), 4.5f, (56, -56), (78, -22), (66, 40), (-74, 34), (-40, 74), (30, 78)));
        Leaf(b.C, 2, -90, 46, -14);
    }

    static void Tomato(RollingBrush b)
    {
        using var p = Circle(0, 0, 100);
        b.Skin(p, Pal.Cherry);
        b.Calyx(-72, 62, 32);
        b.Stalk("M0 -74 Q2 -92 12 -104", 12);
    }

    static void Orange(RollingBrush b)
    {
        using var p = Circle(0, 0, 100);
        // Fifteen dots at steps of 24 degrees close the round exactly.
        b.Skin(p, Pal.Tangerine, () => b.Dots(Pal.Tangerine.Lip.A(.55f), 3.6f, [.. Enumerable.Range(0, 15).Select(i => At(0, 0, i % 2 == 0 ? 84 : 68, i * 24 + 8))]));
        b.Calyx(-82, 20, 11);
        Leaf(b.C, 6, -88, 62, -8);
    }

    static void Apple(RollingBrush b)
    {
        using var p = Svg("M0 -80 C22 -106 104 -100 101 -14 C98 54 58 100 26 99 Q12 98 0 93 Q-12 98 -26 99 C-58 100 -98 54 -101 -14 C-104 -100 -22 -106 0 -80 Z");
        b.Skin(p, Pal.Pear, () =>
        {
            using var blush = Oval(70, 34, 54, 70);
            Fill(b.C, blush, Pal.Cherry.Body.A(.42f), 50);
            using var dip = Oval(0, -84, 34, 16);
            Fill(b.C, dip, Pal.Pear.Shadow.A(.55f), 12);
        });
        b.Stalk("M0 -78 Q-2 -104 -14 -120", 12);
        Leaf(b.C, 0, -92, 58, 4);
    }

    static void Kiwi(RollingBrush b)
    {
        using var p = Circle(0, 0, 100);
        b.Skin(p, Shell);
        using var flesh = Circle(0, 0, 87);
        var green = Pal.Mix(Pal.Pear.Body, Pal.Fern.Body, .25f);
        // Two equal colours side by side make a flat band: cream up to .4 of 87, about radius 35,
        // and green from .72 to .9, about 63 to 78. The rim of Shell stays visible from 87 to 100.
        using (var sh = SKShader.CreateRadialGradient(new(0, 0), 87, [Pal.Cream.Body, Pal.Cream.Body, Pal.Pear.Light, green, green, Pal.Mix(Pal.Pear.Lip, Pal.Fern.Lip, .3f)],
            [0, .4f, .56f, .72f, .9f, 1], SKShaderTileMode.Clamp))
        using (var q = new SKPaint { IsAntialias = true, Shader = sh }) b.C.DrawPath(flesh, q);
        for (int i = 0; i < 18; i++)
        {
            var (from, to) = (At(0, 0, 42, i * 20 + 10), At(0, 0, 80, i * 20 + 10));
            // Invariant keeps the decimal point; a comma from the user's culture would split one
            // number of the path into two.
            b.Stripe(Invariant($"M{from.X} {from.Y} L{to.X} {to.Y}"), Pal.Pear.Light.A(.45f), 5);
            // Seeds stand at whole steps of 20 degrees, the rays halfway between them. Turning
            // each seed by its own angle points its long side away from the middle.
            var s = At(0, 0, i % 2 == 0 ? 62 : 69, i * 20);
            using var seed = Turned(Oval(s.X, s.Y, 7, 4), i * 20, s.X, s.Y);
            Fill(b.C, seed, Pal.Ink.Shadow);
        }
        Bevel(b.C, flesh, 5, SKColors.White.A(.5f), Pal.Fern.Shadow.A(.4f));
    }

    static void Pomegranate(RollingBrush b)
    {
        // Painted before the skin: the crown reaches down to y -78 and the body begins at -96, so
        // its straight foot is hidden.
        using var crown = Poly(6, (-34, -122), (-17, -104), (0, -126), (17, -104), (34, -122), (26, -78), (-26, -78));
        Toy(b.C, crown, Ruby, 5, 0, false);
        using var p = Circle(0, 2, 98);
        b.Skin(p, Ruby, () => { using var warm = Oval(-50, 60, 60, 36); Fill(b.C, warm, Pal.Tangerine.Body.A(.4f), 40); });
        // a piece of the peel is missing: pith and seeds
        b.C.Save();
        // The cut reaches past the body, as at (112, -12), and so does the last seed. The clip
        // ends both at the round edge, and Restore lifts it again.
        b.C.ClipPath(p, SKClipOperation.Intersect, true);
        using var cut = Poly(16, (30, -92), (80, -84), (112, -12), (72, -22), (46, -44));
        Fill(b.C, cut, Pal.Cream.Body);
        Bevel(b.C, cut, 4, Ruby.Shadow.A(.6f), SKColors.White);
        foreach (var (x, y) in new[] { (50f, -70f), (69f, -58f), (61f, -44f), (78f, -38f), (88f, -22f) })
        {
            using var s = Circle(x, y, 10);
            Toy(b.C, s, Pal.Cherry, 2, 0, false);
            b.Dots(SKColors.White, 3, (x - 3, y - 3));
        }
        b.C.Restore();
    }

    static void Melon(RollingBrush b)
    {
        using var p = Circle(0, 0, 100);
        b.Skin(p, Netted, () =>
        {
            // The curve bulges to three quarters of its control points: for k = 84 they lie at x
            // 105, the rib passes x 79.
            foreach (float k in new[] { -84f, -50, -17, 17, 50, 84 }) b.Stripe(Invariant($"M0 -108 C{k * 1.25f} -60 {k * 1.25f} 60 0 108"), Pal.Pear.Lip.A(.5f), 7);
            // Eight bends of 26 lead from x -104 to 104, and each t mirrors the bend before it,
            // which gives the wave.
            for (int i = 0; i < 9; i++) b.Stripe($"M-104 {-84 + i * 21} q13 -13 26 0 t26 0 t26 0 t26 0 t26 0 t26 0 t26 0 t26 0", SKColors.White.A(.6f), 4.5f);
        });
        using var t = Tube(Svg("M0 -92 L0 -114 M-22 -116 Q0 -110 22 -118"), 12);
        Toy(b.C, t, Pal.Fern, 4, 0, false);
    }

    static void Coconut(RollingBrush b)
    {
        using var p = Circle(0, 0, 100);
        // A fixed seed gives the same hairs at each painting; another order of the Next calls
        // would change them all.
        var rnd = new Random(4);
        b.Skin(p, Shell, () =>
        {
            for (int i = 0; i < 46; i++)
            {
                var q = At(0, 0, 72 + rnd.Next(26), rnd.Next(360));
                // Hairs lean towards the middle as they fall: one that starts at x 80 ends 4 to
                // the left, one at -80 ends 4 to the right.
                b.Stripe(Invariant($"M{q.X} {q.Y} q{q.X * .06f + 3} 11 {-q.X * .05f} 24"), (i % 3 == 0 ? Shell.Light : Shell.Lip).A(.55f), 4);
            }
        });
        // opened at the top: white flesh, milk
        using var rim = Oval(0, -60, 76, 33);
        Fill(b.C, rim, Shell.Shadow);
        // Each oval is smaller than the one before, so an edge of shell stays around the meat and
        // one of meat around the milk.
        using var meat = Oval(0, -61, 69, 28);
        Grade(b.C, meat, Pal.Cream.Lip, SKColors.White, SKColors.White);
        using var milk = Oval(0, -57, 46, 16);
        Grade(b.C, milk, Pal.Mix(Pal.Sky.Light, Pal.Steel.Body, .5f), SKColors.White);
        using var g = Oval(-18, -58, 12, 4);
        Fill(b.C, g, SKColors.White);
    }

    static void Pineapple(RollingBrush b)
    {
        // The outer leaves come first and the tallest last, in front. Each is drawn upright and
        // then turned about (0, -76), a point the body covers afterwards, so they seem to grow
        // from one spot.
        foreach (var (a, l) in new[] { (-58f, 50f), (58, 50), (-32, 66), (32, 66), (0, 74) })
        {
            using var leaf = Turned(Svg(Invariant($"M-17 -78 Q-20 {-88 - l * .5f} 0 {-88 - l} Q20 {-88 - l * .5f} 17 -78 Z")), a, 0, -76);
            Toy(b.C, leaf, Pal.Fern, 4, 0, false);
        }
        using var p = Circle(0, 2, 98);
        b.Skin(p, Hues[9], () =>
        {
            for (int i = -5; i <= 5; i++)
                foreach (int d in new[] { -1, 1 }) b.Stripe($"M{i * 36 - d * 90} -110 Q{i * 42} 0 {i * 36 + d * 90} 110", Pal.Tangerine.Lip.A(.5f), 5.5f);
        });
    }

    static void Watermelon(RollingBrush b)
    {
        using var vine = Tube(Svg("M0 -94 C-2 -122 26 -126 30 -110 C32 -98 16 -98 18 -108"), 9);
        Toy(b.C, vine, Pal.Pear, 3, 0, false);
        using var p = Circle(0, 0, 100);
        b.Skin(p, Pal.Fern, () =>
        {
            foreach (float k in new[] { -112f, -62, -14, 34, 84 })
            {
                // One closed band: down from the upper pole to the lower and back a little further
                // right. For k = 34 it goes down through x 43 and returns through x 59. S mirrors
                // the control point before it, so the wobbling edge has no corners there.
                using var s = Svg(Invariant($"M0 -104 C{k * .8f} -84 {k * 1.1f - 8} -52 {k * 1.12f + 7} -26 S{k * 1.12f - 8} 16 {k * 1.1f + 6} 44 S{k * .6f} 90 0 106 C{k * .9f + 20} 84 {k * 1.12f + 34} 52 {k * 1.1f + 22} 26 S{k * 1.12f + 34} -18 {k * 1.1f + 18} -46 S{k * .7f + 14} -88 0 -104 Z"));
                Fill(b.C, s, Pal.Mix(Pal.Fern.Lip, Pal.Fern.Shadow, .2f));
            }
            // Comes after the stripes to mute them in the middle; at .85 they still shine through
            // a little.
            using var calm = Oval(0, 14, 62, 44);
            Fill(b.C, calm, Pal.Fern.Body.A(.85f), 26);
        });
    }
}
