/*
 * Draws its text onto a plate as wide as the text needs, and keeps the finished picture until text
 * or colour changes.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>A line of text on a dark plate, readable over anything.</summary>
public sealed class Notice : Drawer
{
    const float Widest = 740, Size = 48, Height = 100;
    public string Text { get; set; } = "";
    public SKColor Colour { get; set; } = SKColors.White;
    Picture? picture;
    (string, SKColor) painted;

    protected override bool FadesItself => true;
    protected override void Paint(SKCanvas canvas)
    {
        if (Text == "") return;
        if (picture == null || painted != (Text, Colour)) (picture, painted) = (Draw(Text, Colour), (Text, Colour));
        Session.Pictures.Draw(canvas, picture, 0, 0, Alpha);
    }

    static Picture Draw(string text, SKColor colour)
    {
        // TextWidth at size 1 gives the width per unit of size: 10 would allow 74, so 48 holds; 20
        // gives 740 / 20 = 37, and the plate is about 740 + 90 = 830 wide.
        float size = MathF.Min(Size, Widest / Kit.TextWidth(text, 1)), width = Kit.TextWidth(text, size) + 90;
        return new($"notice {text} {colour}", Kit.Box(0, 0, width, Height), c =>
        {
            using var p = Kit.Block(0, 0, width, Height, 44);
            Kit.Toy(c, p, Pal.Ink, 10);
            Kit.Text(c, text, 0, 0, size, colour);
        });
    }
}
