/*
 * Paints a small still scene from the game's own post, nut and sign pictures, with the flying nut
 * last so that it lies over the rest.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The game's picture in the hub: a nut flies to the post of its colour.</summary>
static class CardArt
{
    const float Size = .52f, PostX = -42, PostY = 76;
    const int Sky = 2, Cherry = 0;

    public static void Paint(SKCanvas c)
    {
        GamePicture.Floor(c, Pal.Honey, 60);
        c.Save();
        c.Translate(PostX, PostY);
        c.Scale(Size);
        PostArt.Foot.Paint(c);
        float top = 0;
        foreach (int colour in new[] { Cherry, Sky })
        {
            Nut(c, colour, 0, top - 5 - NutArt.Height / 2);
            top -= NutArt.Step;
        }
        // After two nuts top is -222, so the clip ends at -212. Only the rod from its tip at -268
        // down to there covers the nuts, and it seems to rise from the upper hole.
        c.ClipRect(new(-60, -400, 60, top + 10));
        PostArt.Rod(2, 0).Paint(c);
        c.Restore();

        c.Save();
        c.Translate(52, -34);
        c.RotateDegrees(12);
        c.Scale(Size);
        SignArt.SpinLines.Paint(c);
        Nut(c, Sky, 0, 0);
        c.Restore();
    }

    static void Nut(SKCanvas c, int colour, float x, float y)
    {
        c.Save();
        c.Translate(x, y);
        NutArt.Resting(colour, false).Paint(c);
        c.Restore();
    }
}
