using SkiaSharp;

namespace Tessarine.Services;

/// <summary>The small badge at the corner of a booster's button.</summary>
public sealed class TokenBadge : Component
{
    const float Size = 32;
    static readonly SKRect Area = new(-80, -34, 80, 40);
    Sprite sprite = null!;

    protected override void OnCreated() => sprite = Object.Show(Video);

    static readonly Picture Video = new("badge video", Area, c =>
    {
        using var p = Kit.Block(0, 0, 62, 54, 24);
        Kit.Toy(c, p, Pal.Guava, 6, 0, false);
        Kit.Play(c, 2, 0, 15, Kit.Deep(Pal.Guava));
    });

    public void Show(bool on, string text = "", bool coin = false)
    {
        Object.SetActive(on);
        if (on && text != "") sprite.Picture = new($"badge {text} {coin}", Area, c => Paint(c, text, coin));
    }

    static void Paint(SKCanvas c, string text, bool coin)
    {
        float width = MathF.Max(54, Kit.TextWidth(text, Size) + 28 + (coin ? 34 : 0));
        using var p = Kit.Block(0, 0, width, 54, 25);
        Kit.Toy(c, p, coin ? Pal.Honey : Pal.Cherry, 6, 0, false);
        if (coin) Kit.Hint(c, -width / 2 + 26, -1, 20);
        Kit.Title(c, text, coin ? 16 : 0, 0, Size, SKColors.White, SKColors.White, coin ? Pal.Honey.Shadow : Pal.Cherry.Shadow, rim: .18f, lip: .03f);
    }
}
