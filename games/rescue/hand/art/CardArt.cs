/*
 * Paints the game's card from back to front, with the hand last so that its wrist at -28 covers
 * the end of the arm at -24; it needs at least one skin.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.StretchyHand;

static class CardArt
{
    /// <summary>The long arm reaches round a corner for the gem.</summary>
    public static void Paint(SKCanvas c)
    {
        using (var shelf = Round(new(-40, -26, 160, 34), 14)) Toy(c, shelf, Pal.Wood, 16);
        Catalogue.Draw(c, "gem", 74, -66, 40);
        using (var arm = Svg("M-66 130 L-66 -16 Q-66 -62 -24 -66"))
            Line(c, arm, 30, HandArt.Arm(HandSkin.All[0], .2f, false));
        c.Save();
        c.Translate(-28, -66);
        HandArt.Draw(c, HandSkin.All[0], .5f);
        c.Restore();
    }
}
