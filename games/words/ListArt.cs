/*
 * Paints the pieces of a list row straight onto the canvas it is given: a card, a round tick and a
 * padlock. Nothing is kept between calls except what Card does to the canvas.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words;

/// <summary>What the lists of both word games have in common.</summary>
static class ListArt
{
    /// <summary>A cream card with a coloured end on its left.</summary>
    public static void Card(SKCanvas c, SKRect area, Hue hue, float press)
    {
        using var card = Round(area, 48);
        Toy(c, card, Pal.Cream, 13, press);
        // The move isn't undone here, so whatever the caller draws next sinks with the card: by 13
        // at a press of 1.
        c.Translate(0, 13 * press);
        using var end = Round(new(area.Left + 10, area.Top + 10, area.Left + 172, area.Bottom - 10), 38);
        Grade(c, end, Pal.Mix(hue.Light, hue.Body, .3f), hue.Body);
    }

    public static void Done(SKCanvas c, float x, float y)
    {
        using var p = Circle(x, y, 38);
        Toy(c, p, Pal.Fern, 7);
        using var mark = Svg("M-17 2 L-5 14 L18 -12", x, y, 1);
        Line(c, mark, SKColors.White, 10);
    }

    public static void Lock(SKCanvas c, float x, float y)
    {
        using var bow = Svg("M-16 -4 V-16 A16 16 0 0 1 16 -16 V-4", x, y, 1);
        Line(c, bow, Pal.Steel.Lip, 9);
        using var body = Block(x, y + 14, 54, 42, 12);
        Toy(c, body, Pal.Steel, 6);
    }
}
