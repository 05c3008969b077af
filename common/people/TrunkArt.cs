/*
 * Paints a figure's clothed trunk from a Dress, back to front: trousers, then the shirt or skirt,
 * then what lies on the cloth, clipped to its outline, and last the scarf. Heights are negative
 * upwards, with the neck near -106. Draw scales the canvas by the dress's width and leaves that
 * scale in force when it returns.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Shirt and trousers, or a dress, as the figure stands upright.</summary>
static class TrunkArt
{
    const string Shirt = "M-23 -106 Q0 -112 23 -106 Q31 -84 31 -60 Q31 -52 22 -51 Q0 -48 -22 -51 Q-31 -52 -31 -60 Q-31 -84 -23 -106 Z";
    const string Skirt = "M-22 -106 Q0 -112 22 -106 Q28 -78 42 -46 Q44 -38 34 -37 Q0 -31 -34 -37 Q-44 -38 -42 -46 Q-28 -78 -22 -106 Z";

    public static void Draw(SKCanvas c, Dress d)
    {
        c.Scale(d.Wide, 1);
        if (!d.Skirt)
        {
            using var trousers = Block(0, -50, 56, 26, 12);
            Costume.Part(c, trousers, d.Legs, 3);
        }
        using var body = Svg(d.Skirt ? Skirt : Shirt);
        Costume.Part(c, body, d.Top);
        // Bands run out to x 40 or 46 while the shirt ends at 31: the clip trims them, so their
        // ends need not follow the outline.
        c.Save();
        c.ClipPath(body, SKClipOperation.Intersect, true);
        if (d.Stripes is { } stripes) Band(c, "M-40 -90 Q0 -82 40 -90 M-40 -70 Q0 -62 40 -70", stripes.Body, 9);
        if (d.Skirt) Band(c, "M-46 -45 Q0 -36 46 -45", d.Top.Light, 6);
        if (d.Style == Hair.Cap)
        {
            using var tie = Poly(2, (-5, -104), (5, -104), (7, -72), (0, -64), (-7, -72));
            Fill(c, tie, Pal.Ink.Lip);
        }
        if (d.Style == Hair.Hood) Band(c, "M-40 -58 Q0 -54 40 -58", Pal.Honey.Body, 9);
        if (d.Style == Hair.Horns)
        {
            Band(c, "M-40 -58 L40 -58", Pal.Honey.Lip, 10);
            using var buckle = Block(0, -58, 17, 14, 4);
            Fill(c, buckle, Pal.Honey.Body);
        }
        using var chin = Oval(0, -106, 34, 13);
        Fill(c, chin, d.Top.Shadow.A(.4f), 8);
        c.Restore();
        // The scarf waits for the Restore, since it is wider than the neck and the clip would cut
        // its ends.
        if (d.Scarf is not { } scarf) return;
        using var ring = Block(0, -104, 60, 20, 10);
        Costume.Part(c, ring, scarf);
    }

    static void Band(SKCanvas c, string way, SKColor colour, float width)
    {
        using var p = Svg(way);
        Line(c, p, colour, width);
    }
}
