/*
 * Paints the badge that tells what a booster costs, and swaps the sprite's picture whenever that
 * changes. Show picks between hidden, the video sign and a text; ShowStock turns two counts into
 * such a text, and ShowPrice paints a coin with a price. The painted badges are laid out from the
 * same right edge, so a longer text moves just the left one.
 */
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>The small badge at the upper right corner of a booster's button. It grows to the left, over the button.</summary>
public sealed class TokenBadge : Component
{
    const float Size = 32, Right = 29, Edge = 14, Bulb = 38, Gap = 10, Widest = 200;
    static readonly SKRect Area = new(Right - Widest - 10, -34, Right + 14, 40);
    Sprite sprite = null!;

    protected override void OnCreated() => sprite = Object.Show(Video);

    /// <summary>
    /// Has to stand below Area: static fields are initialized in textual order, and above it this
    /// picture would get an empty rectangle.
    /// </summary>
    static readonly Picture Video = new("badge video", Area, c =>
    {
        using var p = Kit.Block(0, 0, 62, 54, 24);
        Kit.Toy(c, p, Pal.Guava, 6, 0, false);
        Kit.Play(c, 2, 0, 15, Kit.Deep(Pal.Guava));
    });

    public void ShowPrice(int price)
    {
        Object.SetActive(true);
        sprite.Picture = new($"badge price {price}", Area, c =>
        {
            float width = Kit.TextWidth($"{price}", Size) + 2 * Edge + Bulb;
            using var p = Kit.Block(Right - width / 2, 0, width, 54, 25);
            Kit.Toy(c, p, Pal.Honey, 6, 0, false);
            Kit.Coin(c, Right - width + Edge + 13, 0, 18);
            Kit.Title(c, $"{price}", (Right - width + Bulb + Edge + Right - Edge) / 2, 0, Size, SKColors.White, SKColors.White, Pal.Honey.Shadow, rim: .18f, lip: .03f);
        });
    }

    public void Show(bool on, string text = "", bool coin = false)
    {
        Object.SetActive(on);
        if (on && text == "") sprite.Picture = Video;
        if (on && text != "") sprite.Picture = new($"badge {text} {coin}", Area, c => Paint(c, text, coin));
    }

    /// <summary>What pays for a booster: its own uses, hint tokens, both, or a rewarded pause.</summary>
    public void ShowStock(int own, int tokens) => Show(true, own > 0 && tokens > 0 ? $"+{own} {tokens}" : own + tokens > 0 ? $"{own + tokens}" : "", coin: tokens > 0);

    /// <summary>A bulb stands before the number of tokens; "+2 5" are two uses of one's own and five tokens.</summary>
    static void Paint(SKCanvas c, string text, bool coin)
    {
        // "+2 5" splits into "+2" and "5". Without a space IndexOf gives -1, so the last part
        // starts at 0 and is the whole text.
        string own = text.Contains(' ') ? text[..text.IndexOf(' ')] : "", last = text[(text.IndexOf(' ') + 1)..];
        float ownWidth = own == "" ? 0 : Kit.TextWidth(own, Size) + Gap, bulb = coin ? Bulb : 0;
        float width = MathF.Max(58, 2 * Edge + ownWidth + bulb + Kit.TextWidth(last, Size)), left = Right - width;
        // Shrinks about the right edge: at a width of 250 the scale is .8, and the left end moves
        // from -221 to -171 while the right one stays at 29.
        if (width > Widest) { c.Translate(Right, 0); c.Scale(Widest / width); c.Translate(-Right, 0); }
        using var p = Kit.Block(Right - width / 2, 0, width, 54, 25);
        Kit.Toy(c, p, coin ? Pal.Honey : Pal.Cherry, 6, 0, false);
        if (coin) Kit.Hint(c, left + Edge + ownWidth + 13, -1, 20);
        var shade = coin ? Pal.Honey.Shadow : Pal.Cherry.Shadow;
        if (own != "") Kit.Title(c, own, left + Edge + (ownWidth - Gap) / 2, 0, Size, SKColors.White, SKColors.White, shade, rim: .18f, lip: .03f);
        // Centred in the room that is left, not placed after the bulb, so a single digit in a
        // badge of the least width, 58, sits at 0.
        Kit.Title(c, last, (left + Edge + ownWidth + bulb + Right - Edge) / 2, 0, Size, SKColors.White, SKColors.White, shade, rim: .18f, lip: .03f);
    }
}
