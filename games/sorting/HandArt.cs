/*
 * Builds the hand from four simple outlines joined into one silhouette, which gets the shadow and
 * the dark rim, so that no rim shows where the parts meet.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting;

/// <summary>The gloved hand that shows first moves; the tip of its finger is 0,0.</summary>
static class HandArt
{
    public static Picture Hand { get; } = new("hand", new(-80, -40, 220, 270), c =>
    {
        // Turning about 0,0 leaves the fingertip in place and swings the wrist to the right.
        c.RotateDegrees(-22);
        using var finger = Tube(Svg("M0 26 L0 120"), 50);
        using var fist = Block(36, 148, 122, 104, 42);
        using var thumb = Tube(Svg("M-20 142 L-44 112"), 40);
        using var a = finger.Op(fist, SKPathOp.Union)!;
        using var glove = a.Op(thumb, SKPathOp.Union)!;
        using var cuff = Block(40, 212, 104, 44, 18);
        using var all = glove.Op(cuff, SKPathOp.Union)!;
        Shadow(c, all, 14, 16, Pal.Ink.Shadow.A(.5f));
        Line(c, all, Pal.Ink.Lip, 12);
        // The cuff comes first, so that the glove covers its upper edge.
        Toy(c, cuff, Pal.Tangerine, 5, 0, false);
        Toy(c, glove, Pal.Cream, 5, 0, false);
        foreach (float x in new[] { 32f, 62f }) { using var fold = Svg($"M{x} 104 L{x} 136"); Line(c, fold, Pal.Cream.Lip, 6); }
    });
}
