/*
 * Paints the pictures of the four boosters around the origin, one method each. Shuffle and LevelUp
 * go through Sticker, while Knife and RainbowBall lay a shadow first and paint the rest
 * themselves. OnButton wraps such a painter; its shift and scale stay on the canvas afterwards, so
 * Save and Restore belong to the caller.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The stickers on the four boosters.</summary>
static class BoosterArt
{
    /// <summary>In the middle of its button, a little aside of the badge in the corner.</summary>
    public static Action<SKCanvas> OnButton(Action<SKCanvas> sticker) => c => { c.Translate(-8, 4); c.Scale(1.08f); sticker(c); };

    static void Sticker(SKCanvas c, SKPath p, Hue h) { Line(c, p, SKColors.White, 14); Toy(c, p, h, 5, 0, false); }

    public static void Knife(SKCanvas c)
    {
        c.Save();
        c.RotateDegrees(40);
        using var blade = Svg("M-15 8 L-15 -34 Q-14 -52 4 -60 Q17 -44 17 -26 L17 8 Z");
        using var grip = Block(1, 32, 27, 48, 12);
        // Blade and grip meet at y 8. United they get one shadow and one white rim; outlined
        // apart, the rim of one would cross the other.
        using var all = blade.Op(grip, SKPathOp.Union)!;
        Shadow(c, all, 5, 6, Pal.Sky.Shadow.A(.5f));
        Line(c, all, SKColors.White, 14);
        Toy(c, blade, Pal.Steel, 3, 0, false);
        Toy(c, grip, Pal.Cherry, 4, 0, false);
        c.Restore();
    }

    /// <summary>Two arrows that swap places.</summary>
    public static void Shuffle(SKCanvas c)
    {
        foreach (int d in new[] { 1, -1 })
        {
            using var arrow = Joined(Tube(Svg("M-38 20 C-38 -26 -10 -30 10 -30"), 17), Poly(5, (6, -56), (42, -30), (6, -4)));
            // The second arrow is the same shape turned half round about the origin.
            using var turned = Turned(arrow, d > 0 ? 0 : 180, 0, 0);
            Sticker(c, turned, d > 0 ? Pal.Honey : Pal.Guava);
        }
    }

    public static void LevelUp(SKCanvas c)
    {
        using var up = Poly(9, (0, -54), (46, -8), (20, -8), (20, 46), (-20, 46), (-20, -8), (-46, -8));
        Sticker(c, up, Pal.Fern);
        using var star = StarPath(0, 2, 15);
        Fill(c, star, SKColors.White);
    }

    public static void RainbowBall(SKCanvas c)
    {
        using var edge = Circle(0, -2, 51);
        Shadow(c, edge, 5, 6, Pal.Sky.Shadow.A(.5f));
        c.Save();
        c.Translate(0, -2);
        // The bare name would mean this method, so the type is reached through its namespace.
        Fruits.RainbowBall.Paint(c, 51, 0);
        c.Restore();
    }
}
