using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Duels.TicTacToe;

/// <summary>How marks and card are drawn.</summary>
static class TicArt
{
    /// <summary>A mark, r = half its width. Cross for the player, ring for the bot.</summary>
    public static void Mark(SKCanvas c, char m, float x, float y, float r, float turn = 0)
    {
        using var line = m == 'x'
            ? Svg(Invariant($"M{x - r * .68f} {y - r * .68f} L{x + r * .68f} {y + r * .68f} M{x + r * .68f} {y - r * .68f} L{x - r * .68f} {y + r * .68f}")) : Circle(x, y, r * .7f);
        using var p = Turned(Tube(line, r * .54f), turn, x, y);
        var h = m == 'x' ? Pal.Cherry : Pal.Blueberry;
        Toy(c, p, h, r * .16f);
        using var g = m == 'x' ? Svg(Invariant($"M{x - r * .74f} {y - r * .58f} L{x - r * .56f} {y - r * .74f} M{x + r * .56f} {y - r * .74f} L{x + r * .66f} {y - r * .8f}"))
            : Build(b => b.AddArc(Box(x, y - r * .02f, r * 1.56f, r * 1.56f), 200, 62));
        Line(c, g, SKColors.White.A(.75f), r * .1f);
    }

    /// <summary>Three crosses in a row.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .95f, () =>
    {
        using (var tray = Block(0, -5, 190, 186, 30)) Wood(c, tray, 9, 14);
        const string g = "o.xoxox..";
        float X(int i) => (i % 3 - 1) * 59;
        float Y(int i) => (i / 3 - 1) * 58 - 5;
        for (int i = 0; i < 9; i++)
        {
            using var cell = Block(X(i), Y(i), 54, 53, 14);
            Well(c, cell, Pal.Cream.Body, 4);
        }
        using (var line = Svg($"M{X(2) + 8} {Y(2) - 8} L{X(6) - 8} {Y(6) + 8}")) using (var band = Tube(line, 22))
        {
            Fill(c, band, Pal.Honey.Body, 12);
            Toy(c, band, Pal.Honey, 3, 0, false);
        }
        for (int i = 0; i < 9; i++) if (g[i] != '.') Mark(c, g[i], X(i), Y(i) - 1, g[i] == 'x' ? 25 : 21);
    });

    /// <summary>The first bar of a cross.</summary>
    public static void Bar(SKCanvas c, float r)
    {
        using var line = Svg(Invariant($"M{-r * .68f} {-r * .68f} L{r * .68f} {r * .68f}"));
        using var p = Tube(line, r * .54f);
        Toy(c, p, Pal.Cherry, r * .16f);
    }
}
