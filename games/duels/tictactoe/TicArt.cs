/*
 * Draws the marks, the pattern on them, the game's card and the single bar with which a cross
 * begins. Mark and Bar build a thin line, thicken it into a tube, paint that as a toy and hand the
 * same outline to Iced. Iced clips to the outline, moves the canvas to the middle of the mark and
 * runs one pattern from icings, so the patterns draw round the origin and may run over the edge.
 * Callers get the pattern's number from Icing and pass it in.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Duels.TicTacToe;

/// <summary>How marks and card are drawn.</summary>
static class TicArt
{
    /// <summary>
    /// Icing gives an index into this array: level 1 gives 0, level 4 gives 3, level 5 starts again
    /// at 0, and levels below 1 give 0 as well. Entry 0 must stay the plain one, because Iced
    /// returns early for it.
    /// </summary>
    static readonly Action<SKCanvas, float>[] icings = [(_, _) => { }, Stripes, Sprinkles, Dots];

    /// <summary>What is on the sweets: each win brings the next kind.</summary>
    public static int Icing(int level) => Math.Max(0, level - 1) % icings.Length;

    static void Iced(SKCanvas c, SKPath sweet, float x, float y, float r, int icing)
    {
        if (icing == 0) return;
        c.Save();
        // The clip comes before the move, since the outline is in the caller's coordinates.
        // Restore takes back both; without it they would stay on for whatever is drawn next.
        c.ClipPath(sweet, SKClipOperation.Intersect, true);
        c.Translate(x, y);
        icings[icing](c, r);
        c.Restore();
    }

    /// <summary>Of a candy cane.</summary>
    static void Stripes(SKCanvas c, float r)
    {
        // Seven slanting stripes, with middles from -1.3 r to 1.1 r.
        for (float y = -1.3f * r; y < 1.4f * r; y += .4f * r)
        {
            // Invariant keeps the decimal point: a culture with decimal commas would spoil the
            // path text.
            using var stripe = Svg(Invariant($"M{-r} {y - .4f * r} L{r} {y + .4f * r}"));
            Line(c, stripe, SKColors.White.A(.72f), r * .15f);
        }
    }

    static void Sprinkles(SKCanvas c, float r)
    {
        // The fixed seed gives the same sprinkles at each drawing, so they don't jump when a mark
        // is painted again.
        var random = new Random(4);
        Hue[] hues = [Pal.Honey, Pal.Cream, Pal.Pear, Pal.Guava, Pal.Lagoon];
        for (int i = 0; i < 64; i++)
        {
            // An eight by eight grid from -.875 r to .875 r, each place shifted by up to 5 units
            // that don't grow with r.
            float x = (i % 8 - 3.5f) * r * .25f + random.Next(-5, 6), y = (i / 8 - 3.5f) * r * .25f + random.Next(-5, 6);
            using var one = Block(x, y, r * .17f, r * .065f, r * .032f);
            using var turned = Turned(one, random.Next(180), x, y);
            Fill(c, turned, hues[i % hues.Length].Light);
        }
    }

    static void Dots(SKCanvas c, float r)
    {
        for (int i = -4; i <= 4; i++)
            for (int k = -4; k <= 4; k++)
            {
                // Odd rows move half a step aside. In C# -3 % 2 is -1, so rows above the middle
                // move left and those below it right, which staggers them just the same.
                using var dot = Circle((i + k % 2 * .5f) * r * .3f, k * r * .26f, r * .075f);
                Fill(c, dot, SKColors.White.A(.85f));
            }
    }

    /// <summary>A mark, r = half its width. Cross for the player, ring for the bot.</summary>
    public static void Mark(SKCanvas c, char m, float x, float y, float r, float turn = 0, int icing = 0)
    {
        using var line = m == 'x'
            ? Svg(Invariant($"M{x - r * .68f} {y - r * .68f} L{x + r * .68f} {y + r * .68f} M{x + r * .68f} {y - r * .68f} L{x - r * .68f} {y + r * .68f}")) : Circle(x, y, r * .7f);
        using var p = Turned(Tube(line, r * .54f), turn, x, y);
        var h = m == 'x' ? Pal.Cherry : Pal.Blueberry;
        Toy(c, p, h, r * .16f);
        Iced(c, p, x, y, r, icing);
        // The shine comes after the icing so that it lies on top: two short strokes at the upper
        // ends of a cross, an arc at the upper left of a ring.
        using var g = m == 'x' ? Svg(Invariant($"M{x - r * .74f} {y - r * .58f} L{x - r * .56f} {y - r * .74f} M{x + r * .56f} {y - r * .74f} L{x + r * .66f} {y - r * .8f}"))
            : Build(b => b.AddArc(Box(x, y - r * .02f, r * 1.56f, r * 1.56f), 200, 62));
        Line(c, g, SKColors.White.A(.75f), r * .1f);
    }

    /// <summary>Three crosses in a row.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .95f, () =>
    {
        using (var tray = Block(0, -5, 190, 186, 30)) Wood(c, tray, 9, 14);
        // Read row by row: the crosses stand at 2, 4 and 6, the rising diagonal, and the band
        // below runs from cell 2 to cell 6. Change both together.
        const string g = "o.xoxox..";
        float X(int i) => (i % 3 - 1) * 59;
        float Y(int i) => (i / 3 - 1) * 58 - 5;
        for (int i = 0; i < 9; i++)
        {
            using var cell = Block(X(i), Y(i), 54, 53, 14);
            Well(c, cell, Pal.Cream.Body, 4);
        }
        using (var line = Svg($"M{X(2) + 8} {Y(2) - 8} L{X(6) - 8} {Y(6) + 8}")) using (var band = Tube(line, 22))
        {
            Fill(c, band, Pal.Honey.Body, 12);
            Toy(c, band, Pal.Honey, 3, 0, false);
        }
        for (int i = 0; i < 9; i++) if (g[i] != '.') Mark(c, g[i], X(i), Y(i) - 1, g[i] == 'x' ? 25 : 21);
    });

    /// <summary>The first bar of a cross.</summary>
    public static void Bar(SKCanvas c, float r, int icing)
    {
        // The same stroke and thickness as the first one in Mark, so the view can swap this
        // picture for the whole cross without a jump.
        using var line = Svg(Invariant($"M{-r * .68f} {-r * .68f} L{r * .68f} {r * .68f}"));
        using var p = Tube(line, r * .54f);
        Toy(c, p, Pal.Cherry, r * .16f);
        Iced(c, p, 0, 0, r, icing);
    }
}
