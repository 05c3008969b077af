/*
 * Paints the small tokens back to front from Kit's shapes; all but Confetti are measured in shares
 * of r and so scale as a whole. Star and Hint turn the canvas about x, y and have to restore it
 * afterwards, while Coin, Mark and Confetti turn single shapes only. Mark picks its shape by the
 * name of the hue. Confetti draws from a seeded random source, so equal arguments give an equal
 * scatter.
 */
namespace Tessarine.Engine;

/// <summary>Coins, stars, hearts, hints, confetti, and the marks of the colours.</summary>
public static partial class Kit
{
    public static void Coin(SKCanvas c, float x, float y, float r)
    {
        using var coin = Circle(x, y, r);
        Toy(c, coin, Pal.Honey, r * .16f);
        using var edge = Circle(x, y, r * .72f);
        Fill(c, edge, Pal.Mix(Pal.Honey.Body, Pal.Honey.Lip, .4f));
        // Shifted down, the floor leaves .09 r of the darker edge showing at the top and none at
        // the bottom, so the face looks sunken.
        using var floor = Circle(x, y + r * .05f, r * .68f);
        Fill(c, floor, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .22f));
        // On its corner the square reaches .55 r from the centre, within the floor of .68 r.
        using var tile = Turned(Block(x, y, r * .78f, r * .78f, r * .24f), 45, x, y);
        Toy(c, tile, Pal.Honey with { Body = Pal.Honey.Light, Light = SKColors.White }, r * .1f, 0, false);
    }

    public static void Star(SKCanvas c, float x, float y, float r, bool lit = true, float turn = 0)
    {
        c.Save();
        // Turning the canvas instead of the path takes the glint along with the star.
        c.RotateDegrees(turn, x, y);
        using var star = StarPath(x, y, r);
        if (lit)
        {
            // Joined disposes its parts, so it gets a copy of the star, which is still needed
            // below. The tube alone would be a ring; the copy fills its middle.
            using var outer = Joined(Tube(star, r * .16f), new SKPath(star));
            Shadow(c, outer, r * .26f, r * .3f, Pal.Honey.Shadow.A(.45f));
            for (float at = r * .13f; at >= 0; at -= Slice) Fill(c, outer, Pal.Tangerine.Lip, down: at);
            Toy(c, star, Pal.Honey, r * .04f, 0, false);
            Glint(c, x - r * .2f, y - r * .3f, r * .2f, r * .09f, -38, .8f);
        }
        else Well(c, star, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), r * .09f);
        c.Restore();
    }

    public static void Heart(SKCanvas c, float x, float y, float r, Hue? hue = null)
    {
        using var p = HeartPath(x, y, r);
        Toy(c, p, hue ?? Pal.Cherry, r * .17f);
        // Comes last, on the left lobe, or the body would cover it.
        Glint(c, x - r * .5f, y - r * .46f, r * .22f, r * .13f, -35, .85f);
    }

    /// <summary>The hint token: a bulb on a small honey tile. The collection's only currency.</summary>
    public static void Hint(SKCanvas c, float x, float y, float r)
    {
        var dark = Deep(Pal.Tangerine);
        using var tile = Turned(Block(x, y, r * 1.72f, r * 1.72f, r * .54f), -8, x, y);
        Toy(c, tile, Pal.Honey, r * .18f);
        c.Save();
        // The same turn as the tile's, so the bulb can be laid out upright below and still stand
        // square on it. The two angles must stay equal.
        c.RotateDegrees(-8, x, y);
        using var glass = Circle(x, y - r * .16f, r * .46f);
        using var neck = Block(x, y + r * .32f, r * .46f, r * .44f, r * .1f);
        // Glass and neck are merged for the outline only, so no dark line runs between them; each
        // is then painted in its own colour.
        using var bulb = glass.Op(neck, SKPathOp.Union)!;
        Line(c, bulb, dark, r * .2f);
        Fill(c, bulb, dark);
        Grade(c, glass, SKColors.White, Pal.Honey.Light);
        // The neck has to follow the glass, since they overlap from .1 r to .3 r below y.
        Fill(c, neck, Pal.Steel.Body);
        using var thread = Block(x, y + r * .3f, r * .56f, r * .08f, r * .04f);
        Fill(c, thread, dark);
        using var spark = StarPath(x, y - r * .16f, r * .27f, .5f);
        Fill(c, spark, Pal.Tangerine.Body);
        c.Restore();
    }

    /// <summary>The shape that belongs to a piece colour, pressed into its face, so colours are never the only difference.</summary>
    public static void Mark(SKCanvas c, Hue h, float x, float y, float r)
    {
        // The choice hangs on the name alone: a hue copied with other tones keeps its mark, and a
        // name not listed here, such as Wood, gets the plus. The triangle is moved down because
        // its centre isn't halfway up: before rounding it reaches 1.15 r above that centre but
        // only .575 r below.
        using var p = h.Name switch
        {
            "Cherry" => HeartPath(x, y, r * .92f),
            "Honey" => StarPath(x, y, r * 1.08f),
            "Fern" => Ngon(x, y + r * .12f, r * 1.15f, 3, r * .3f),
            "Sky" => Circle(x, y, r * .86f),
            "Guava" => Turned(Block(x, y, r * 1.5f, r * 1.5f, r * .4f), 45, x, y),
            "Tangerine" => Block(x, y, r * 1.6f, r * 1.6f, r * .46f),
            "Grape" => Ngon(x, y, r, 6, r * .24f),
            _ => Tube(Svg("M-.6 0 H.6 M0 -.6 V.6", x, y, r), r * .6f),
        };
        Well(c, p, Pal.Mix(h.Body, h.Lip, .55f), r * .16f);
    }

    /// <summary>Confetti that lies still; see <c>scene.Confetti()</c> for the kind that falls.</summary>
    public static void Confetti(SKCanvas c, SKRect r, int count = 90, int seed = 7, float grow = 1)
    {
        Hue[] hues = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape];
        // The order of the draws below is part of the look: one more or one fewer shifts all that
        // come after it.
        var random = new Random(seed);
        // one piece in each cell of a loose grid: even, never clumped
        int columns = Math.Max(1, (int)MathF.Round(MathF.Sqrt(count * r.Width / r.Height))), rows = (count + columns - 1) / columns;
        // Stays between .12 and .88 of the cell, so centres in neighbouring columns or rows keep
        // at least .24 of a cell apart.
        float Within(int cell) => cell + .12f + random.NextSingle() * .76f;
        for (int i = 0; i < count; i++)
        {
            // For 90 pieces on 1600 by 900 there are 13 columns and 7 rows; piece 15 falls in
            // column 2, row 1, both counted from 0. Only the centres keep within the rectangle, so
            // pieces may stick out over its edge.
            float x = r.Left + Within(i % columns) * r.Width / columns, y = r.Top + Within(i / columns) * r.Height / rows;
            // Half a turn covers every look, as circles and blocks repeat after 180 degrees and
            // stars after 72.
            float s = (14 + random.NextSingle() * 16) * grow, turn = random.NextSingle() * 180;
            var hue = hues[random.Next(hues.Length)];
            using var upright = random.Next(4) switch
            {
                0 => Circle(x, y, s * .5f),
                1 => Block(x, y, s * 1.7f, s * .7f, s * .22f),
                2 => StarPath(x, y, s * .8f),
                _ => Block(x, y, s, s, s * .28f),
            };
            using var piece = Turned(upright, turn, x, y);
            Toy(c, piece, hue, 4, 0, false);
        }
    }
}
