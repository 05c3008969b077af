/*
 * Draws three pictures straight onto the canvas, each centred on x, y and scaled by r, so that one
 * set of proportions serves any size. Each builds its outlines as paths and hands them to the
 * painting helpers of Kit.
 */
using SkiaSharp;
using static Tessarine.Engine.Kit;

namespace Tessarine.App;

/// <summary>The pictures of the three shelves.</summary>
static class ShelfArt
{
    /// <summary>A beach ball.</summary>
    public static void Casual(SKCanvas c, float x, float y, float r)
    {
        Ball(c, x, y, r, Pal.Cream with { Lip = Pal.Cherry.Light }, false);
        using var ball = Circle(x, y, r);
        // Drawn for a ball of radius 1 around 0,0; it reaches out to 1.4, and the clip trims it to
        // the rim.
        using var strip = Svg("M0 0 Q.5 -.35 .5 -1.4 L-.3 -1.4 Q.1 -.5 0 0 Z");
        c.Save();
        c.ClipPath(ball, SKClipOperation.Intersect, true);
        c.Translate(x, y);
        c.Scale(r);
        c.RotateDegrees(-20);
        foreach (var hue in (ReadOnlySpan<Hue>)[Pal.Cherry, Pal.Sky, Pal.Honey])
        {
            Fill(c, strip, hue.Body);
            c.RotateDegrees(120);
        }
        // Ends the clip, shift, scale and turn together; the bevel and cap below are given in the
        // caller's coordinates again.
        c.Restore();
        Bevel(c, ball, r * .12f, SKColors.White.A(.6f), Pal.Cherry.Shadow.A(.45f));
        using var cap = Circle(x, y, r * .16f);
        Fill(c, cap, SKColors.White);
    }

    /// <summary>A piece of a jigsaw puzzle.</summary>
    public static void Puzzle(SKCanvas c, float x, float y, float r)
    {
        using var whole = Joined(Block(x - r * .08f, y + r * .1f, r * 1.5f, r * 1.5f, r * .3f),
            Circle(x + r * .74f, y + r * .1f, r * .32f), Circle(x - r * .08f, y - r * .72f, r * .32f));
        // The block's left edge lies at x - .83r and this circle spans -1.03r to -.49r, so the cut
        // opens to the outside.
        using var notch = Circle(x - r * .76f, y + r * .1f, r * .27f);
        using var piece = whole.Op(notch, SKPathOp.Difference)!;
        Toy(c, piece, Pal.Honey, r * .2f);
    }

    /// <summary>A sleepy cloud.</summary>
    public static void Antistress(SKCanvas c, float x, float y, float r)
    {
        using var puffs = Build(b =>
        {
            b.AddCircle(x - r * .55f, y + r * .2f, r * .5f);
            b.AddCircle(x + r * .58f, y + r * .22f, r * .46f);
            b.AddCircle(x, y - r * .15f, r * .68f);
            b.AddRoundRect(new(x - r * .9f, y, x + r * .9f, y + r * .7f), r * .34f, r * .34f);
        });
        // Merges the overlapping puffs into one outline, so that no inner edges are left for the
        // painting to follow.
        using var cloud = puffs.Simplify()!;
        Toy(c, cloud, Pal.Cream with { Lip = Pal.Sky.Light }, r * .2f);
        Face(c, x, y + r * .12f, r * .72f, Mood.Sleepy);
    }
}
