using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji;

/// <summary>The family's card in the menu.</summary>
static class HubCard
{
    /// <summary>Star and cool face have become one.</summary>
    public static void Paint(SKCanvas c)
    {
        for (int i = 0; i < 12; i++)
        {
            using var ray = Poly(1, (0, 0), At(0, 0, 240, i * 30 - 6), At(0, 0, 240, i * 30 + 7));
            Fill(c, ray, Pal.Honey.Light.A(.3f));
        }
        using (var halo = Circle(0, 0, 78)) Fill(c, halo, Pal.Honey.Light.A(.8f), 50);
        Sketch.Paint(c, Catalogue.Bodies["star"], -124, 44, .56f, -8);
        Sketch.Paint(c, "cream o 0 0 46 45; at 0 0 1.12; face cool", 124, 44, .52f, 8);
        Sketch.Paint(c, Catalogue.Bodies["star"] + "; face cool", 0, 2, 1.85f, -6);
    }
}
