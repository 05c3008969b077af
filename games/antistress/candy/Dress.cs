using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Candy;

/// <summary>What the faces of a bar wear. The first bar has nothing on; each later one brings somebody else.</summary>
static class Dress
{
    /// <summary>More than there are seats at the table's edge: nobody sits there twice.</summary>
    public const int Count = 6;

    /// <summary>Worn by a candy of that radius, over its face; painted at its own size, so that a full tray costs little.</summary>
    public static SceneObject Put(this SceneObject candy, int dress, float radius) => candy.Add("dress", o =>
    {
        o.Order = 1;
        if (dress > 0) o.Show(Look(dress, radius));
    });

    public static Picture Look(int dress, float radius) =>
        new($"candy dress {dress} {radius}", Box(0, 0, 1.5f * radius, 1.5f * radius), c => { c.Scale(radius / 100); Draw(c, dress); }) { Margin = 10 };

    /// <summary>On a face in the middle of a candy with radius 100.</summary>
    public static void Draw(SKCanvas c, int dress)
    {
        switch (dress)
        {
            case 1: Glasses(c, Pal.Sky, SKColors.White.A(.3f)); break;
            case 2:
                using (var bow = Joined(Poly(7, (-26, -44), (-54, -60), (-52, -28)), Poly(7, (-26, -44), (2, -60), (0, -28)))) Toy(c, bow, Pal.Honey, 4);
                using (var knot = Circle(-26, -44, 8)) Toy(c, knot, Pal.Tangerine, 3, 0, false);
                break;
            case 3:
                using (var hair = Svg("M0 9 C-8 2 -24 4 -33 18 C-22 22 -8 22 0 15 C8 22 22 22 33 18 C24 4 8 2 0 9 Z"))
                    Toy(c, hair, Pal.Wood with { Light = Pal.Wood.Lip, Body = Pal.Wood.Lip, Lip = Pal.Wood.Shadow }, 3);
                break;
            case 4: Glasses(c, Pal.Ink, Pal.Ink.Shadow); break;
            case 5: Signs.Crown(c, -18, -48, 24, -14); break;
        }
    }

    static void Glasses(SKCanvas c, Hue frame, SKColor glass)
    {
        using var bridge = Svg("M-8 -8 Q0 -14 8 -8 M-34 -9 L-44 -14 M34 -9 L44 -14");
        Line(c, bridge, frame.Lip, 5);
        foreach (int side in new[] { -1, 1 })
        {
            using var lens = Circle(20 * side, -6, 14);
            Fill(c, lens, glass);
            Line(c, lens, frame.Lip, 5);
            using var shine = Svg(FormattableString.Invariant($"M{20 * side - 7} -6 L{20 * side + 1} -14"));
            Line(c, shine, SKColors.White.A(.75f), 3);
        }
    }
}
