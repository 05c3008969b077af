/*
 * Paints jewels straight onto a canvas, each round a given centre and sized by its width, so the
 * same code serves the board, the pieces and the small card. BlocksJewel is the base. BlocksPiece
 * first melts its cells into one outline for shadow and rim, then lays a jewel on each cell; Card
 * puts both together into a picture.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Placing;

/// <summary>Cut jewels, single and joined to pieces.</summary>
static class JewelArt
{
    // cell pitch, centre of the upper left cell
    public const float BlocksStep = 120, BlocksX = 120, BlocksY = 442;

    /// <summary>One cut jewel: four bevels round a flat table. s = width; lit = part of a line about to clear.</summary>
    public static void BlocksJewel(SKCanvas c, float x, float y, float s, Hue h, bool lit = false)
    {
        using var p = Block(x, y, s, s, s * .2f);
        // Half the jewel, half its table, and the thickness of the side below it: at a width of
        // 114 these are 57, about 33 and 11.4.
        float a = s / 2, b = s * .29f, lip = s * .1f;
        // The side is built from the lowest copy upwards, so each covers the one before but for a
        // thin strip. Only the first is darker and stays as the bottom edge.
        for (float d = lip; d > 0; d -= 1.5f)
        {
            c.Save();
            c.Translate(0, d);
            Fill(c, p, d > lip - 1.5f ? Pal.Mix(h.Lip, h.Shadow, .3f) : h.Lip);
            c.Restore();
        }
        Fill(c, p, h.Body);
        c.Save();
        // The bevels run out to square corners; without the clip they would stick out past the
        // round ones.
        c.ClipPath(p, SKClipOperation.Intersect, true);
        void Bevel4(SKColor col, float x0, float y0, float x1, float y1, float x2, float y2, float x3, float y3)
        {
            using var f = Build(q => q.AddPoly([new(x + x0, y + y0), new(x + x1, y + y1), new(x + x2, y + y2), new(x + x3, y + y3)], true));
            Fill(c, f, col);
        }
        // Top, left, right and bottom, each darker than the last, as if light fell from the upper
        // left. When lit, all four move towards the brighter colour.
        Bevel4(Pal.Mix(h.Light, SKColors.White, lit ? .75f : .35f), -a, -a, a, -a, b, -b, -b, -b);
        Bevel4(Pal.Mix(h.Light, h.Body, lit ? .1f : .45f), -a, -a, -b, -b, -b, b, -a, a);
        Bevel4(Pal.Mix(h.Body, h.Lip, lit ? .12f : .34f), a, -a, a, a, b, b, b, -b);
        Bevel4(Pal.Mix(h.Body, h.Lip, lit ? .42f : .72f), -a, a, -b, b, b, b, a, a);
        c.Restore();
        Bevel(c, p, s * .03f, SKColors.White.A(.75f), h.Shadow.A(.25f));
        // Drawn after the bevels, it covers the square hole they leave in the middle.
        using var table = Block(x, y, b * 2, b * 2, s * .09f);
        Grade(c, table, Pal.Mix(h.Body, h.Light, lit ? .9f : .5f), Pal.Mix(h.Body, h.Light, lit ? .45f : 0));
        c.Save();
        c.ClipPath(table, SKClipOperation.Intersect, true);
        using (var g = Build(q => q.AddPoly([new(x - b, y + b * .5f), new(x - b, y - b * .1f), new(x + b * .1f, y - b), new(x + b * .7f, y - b)], true))) Fill(c, g, SKColors.White.A(.42f));
        c.Restore();
        using var dot = Turned(Oval(x - a * .66f, y - a * .74f, s * .09f, s * .05f), -38, x - a * .66f, y - a * .74f);
        Fill(c, dot, SKColors.White);
    }

    /// <param name="held">Its shadow lies far below.</param>
    /// <param name="rim">The white one of a piece that would land where it is.</param>
    public static void BlocksPiece(SKCanvas c, float x, float y, float step, Hue h, (int X, int Y)[] cells, float high, bool held = false, bool rim = false)
    {
        using var one = Build(b =>
        {
            // Each box is one unit larger than its cell, so neighbours overlap and Simplify joins
            // them without a seam.
            foreach (var q in cells) b.AddRect(Box(x + q.X * step, y + q.Y * step, step + 1, step + 1));
        }).Simplify()!;
        // grown again with round corners
        using var thin = Tube(one, step * .36f);
        // Taking a band off the outline leaves a slimmer core. The band put back round it is
        // wider, .5 of a step against .36, so the shape ends a little outside the cells.
        using var core = one.Op(thin, SKPathOp.Difference)!;
        using var fat = Tube(core, step * .5f);
        using var all = fat.Op(core, SKPathOp.Union)!;
        Shadow(c, all, high, high * (held ? .8f : 1.4f), Pal.Ink.Shadow.A(held ? .55f : .32f));
        if (rim)
        {
            // The rim is a full white shape; the jewels drawn afterwards cover all but its edge.
            Shadow(c, all, step * .1f, 0, SKColors.White);
            Fill(c, all, SKColors.White);
        }
        foreach (var q in cells) BlocksJewel(c, x + q.X * step, y + q.Y * step, step * .965f, h);
    }

    /// <summary>The golden piece fits the gap: two rows are about to go.</summary>
    public static void Card(SKCanvas c)
    {
        const float s = 42;
        var gold = Pal.Honey;
        string[] rows = ["sgf.cps", "tcs.gft"];
        Hue Of(char k) => k switch { 's' => Pal.Sky, 'g' => Pal.Guava, 'f' => Pal.Fern, 'c' => Pal.Cherry, 'p' => Pal.Grape, _ => Pal.Tangerine };
        // Runs one cell past the seven letters on either side; the index wraps, so -1 takes the
        // last letter and 7 the first, and the rows seem to go on.
        for (int j = 0; j < 2; j++) for (int i = -1; i < 8; i++)
        {
            float x = (i - 3) * s, y = 34 + j * s;
            // The dot stands at index 3 in both rows, so it never reaches Of, whose default is
            // left for 't'.
            if (i == 3)
            {
                using var w = Block(x, y, s - 3, s - 3, 9);
                Well(c, w, Pal.Ink.Lip, 5);
            }
            else BlocksJewel(c, x, y, s - 1.5f, Of(rows[j][(i + 7) % 7]));
        }
        foreach (int d in new[] { -1, 0, 1 }) BoardParts.Streak(c, d * s, -118, d * s, -72, 14, SKColors.White.A(.5f));
        // The piece is drawn at a step of 120 and scaled by 42 / 120, which makes its cells as
        // large as those of the rows.
        Frames.Small(c, 0, -56, s / 120, () => BlocksPiece(c, 0, 0, 120, gold, [(-1, 0), (0, 0), (1, 0), (0, 1)], 46, true, true));
    }
}
