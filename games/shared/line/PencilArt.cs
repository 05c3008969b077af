/*
 * Builds the pencil picture from vector shapes, with the lead's tip near the origin and the shaft
 * rising into negative y. One outline of the whole gives the shadow and the rim; the parts are
 * then painted over it, so their order decides what stays visible.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games;

/// <summary>The pencil that follows the finger, shows hints and stands beside the ink.</summary>
public static class PencilArt
{
    /// <summary>Around its tip.</summary>
    public static readonly Picture Pencil = new("pencil", new(-40, -180, 40, 10), c =>
    {
        using var all = Svg("M0 0 L-26 -46 L-26 -150 Q-26 -168 -8 -168 L8 -168 Q26 -168 26 -150 L26 -46 Z");
        Shadow(c, all, 10, 12, Pal.Ink.Shadow.A(.4f));
        Line(c, all, Pal.Ink.Lip, 12);
        using var cone = Poly(4, (0, 0), (-26, -50), (26, -50));
        Fill(c, cone, Pal.Wood.Light);
        using var lead = Poly(3, (0, 2), (-10, -18), (10, -18));
        Fill(c, lead, Pal.Blueberry.Lip);
        using var body = Build(b => b.AddRect(new(-26, -130, 26, -46)));
        Fill(c, body, Pal.Blueberry.Body);
        using var light = Build(b => b.AddRect(new(-26, -130, -9, -46)));
        Fill(c, light, Pal.Blueberry.Light);
        // The light strip ends at x = -9 and this one starts at 10, so the plain body colour is
        // left showing between them.
        using var dark = Build(b => b.AddRect(new(10, -130, 26, -46)));
        Fill(c, dark, Pal.Blueberry.Lip);
        using var band = Build(b => b.AddRect(new(-26, -142, 26, -124)));
        Fill(c, band, Pal.Steel.Body);
        using var rubber = Svg("M-26 -142 L-26 -150 Q-26 -168 -8 -168 L8 -168 Q26 -168 26 -150 L26 -142 Z");
        Fill(c, rubber, Pal.Guava.Body);
    });
}
