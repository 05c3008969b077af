using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>What the number games share: one colour a number, their digits, the ground in a game's own hue.</summary>
static class NumberArt
{
    /// <summary>Numbers 1 to 13; the doubling games count 2, 4, 8 and so on in the same order.</summary>
    static readonly Hue[] hues = [Pal.Sky, Pal.Fern, Pal.Honey, Pal.Tangerine, Pal.Cherry, Pal.Guava, Pal.Grape, Pal.Blueberry, Pal.Lagoon, Pal.Pear, Pal.Wood, Pal.Steel, Pal.Ink];

    public static Hue Of(int n) => hues[Math.Clamp(n, 1, hues.Length) - 1];
    /// <summary>Which of the hues a power of two has: 1 for 2, 2 for 4.</summary>
    public static int Power(int number) => (int)MathF.Round(MathF.Log2(number));

    public static (SKColor, SKColor) Day(Hue g) => (Pal.Mix(g.Light, g.Body, .7f), Pal.Mix(g.Body, g.Lip, .72f));

    /// <summary>White digits with the deep tone of their brick round them.</summary>
    public static void Digit(SKCanvas c, int n, float x, float y, float size, Hue h) =>
        Title(c, n.ToString(), x, y, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .3f), Deep(h), rim: .2f, lip: .06f);
}
