using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji;

/// <summary>The family's card in the menu.</summary>
static class HubCard
{
    /// <summary>Two who belong together, joined by a rubber band; hearts fly.</summary>
    public static void Paint(SKCanvas c)
    {
        using (var halo = Circle(0, 0, 84)) Fill(c, halo, Pal.Guava.Light.A(.8f), 60);
        FaceFamily.Band(c, new(-62, 44), new(62, 44), Pal.Fern, 26, 28);
        Sketch.Paint(c, Catalogue.Bodies["kitty"] + "; face happy", -80, 22, 1.18f, -8);
        Sketch.Paint(c, Catalogue.Bodies["ball"] + "; face love", 80, 22, 1.14f, 8);
        Heart(c, 0, -22, 22, Pal.Cherry);
        Heart(c, -20, -64, 13, Pal.Cherry);
        Heart(c, 24, -58, 16, Pal.Cherry);
    }
}
