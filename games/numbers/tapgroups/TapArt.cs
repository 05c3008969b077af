/*
 * Paints the tap puzzle with Skia: the framed board, the numbered cubes and a small picture of the
 * game. Nothing is kept between calls. Jelly draws around (0, 0), so its caller moves the canvas
 * first, as Card does for each cube; Board draws at the fixed stage place of Frame.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.TapGroups;

/// <summary>Jelly cubes with their numbers, and the frame they lie in.</summary>
static class TapArt
{
    public static readonly SKRect Frame = new(40, 664, 1040, 1684);

    /// <summary>The hue of a cube that a tap would merge.</summary>
    public static Hue Lit(Hue h) => h with { Light = SKColors.White, Body = Pal.Mix(h.Body, h.Light, .55f), Lip = Pal.Mix(h.Lip, h.Body, .3f) };

    /// <summary>
    /// Only the shadow grows with high, so a lifted cube keeps its size: at 1.8 the 20 and 16
    /// become 36 and 28.8.
    /// </summary>
    public static void Jelly(SKCanvas c, int n, Hue h, float high = 1)
    {
        using (var p = Block(0, 0, 176, 170, 56))
        {
            Shadow(c, p, 20 * high, 16 * high, Pal.Tangerine.Shadow.A(.5f));
            Toy(c, p, h, 18, 0, false);
        }
        using (var core = Block(0, 10, 128, 116, 44)) Fill(c, core, Pal.Mix(h.Light, SKColors.White, .2f).A(.5f), 34);
        using (SKPath gloss = Block(-8, -62, 104, 15, 7.5f), dot = Circle(62, -61, 7.5f)) { Fill(c, gloss, SKColors.White.A(.75f)); Fill(c, dot, SKColors.White.A(.75f)); }
        NumberArt.Digit(c, n, 0, 6, n > 9 ? 84 : 104, h);
    }

    public static void Board(SKCanvas c, Hue frame)
    {
        using (var p = Round(Frame, 78)) { Shadow(c, p, 26, 34, Pal.Tangerine.Shadow.A(.55f)); Toy(c, p, frame, 20, 0, false); }
        using var floor = Round(new(58, 682, 1022, 1664), 64);
        Well(c, floor, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .4f), 12);
    }

    /// <summary>A tap, and three equal jellies are one.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .42f, () =>
    {
        // The ring leaves out (0, 0); the merged 4 goes there afterwards, and at 1.32 it laps a
        // little over its neighbours.
        foreach (var (x, y, n) in new[] { (-1, -1, 2), (0, -1, 1), (1, -1, 5), (-1, 0, 1), (1, 0, 2), (-1, 1, 5), (0, 1, 2), (1, 1, 1) })
            Frames.Small(c, x * 190, y * 188, 1, () => Jelly(c, n, NumberArt.Of(n)));
        Frames.Small(c, 0, -6, 1.32f, () => Jelly(c, 4, NumberArt.Of(4), 1.8f));
        PointingHand.Draw(c, 50, 56, 1.3f);
    });
}
