namespace Tessarine.Engine;

public static partial class Kit
{
    public static void Pill(SKCanvas c, string s, SKRect r, Hue h, float press = 0, float size = 0, Sign? icon = null)
    {
        if (size <= 0)
            size = r.Height * .43f;
        float lip = r.Height * .12f, sink = lip * press, rad = r.Height * .42f;
        using var p = Round(r, rad);
        Toy(c, p, h, lip, press);
        using var gloss = Round(new(r.Left + rad * .7f, r.Top + r.Height * .1f + sink, r.Right - rad * .7f, r.Top + r.Height * .26f + sink), r.Height * .1f);
        Fill(c, gloss, SKColors.White.A(.28f));
        float cx = r.MidX, iw = icon == null ? 0 : size * 1.35f;
        if (icon != null)
        {
            float tw = TextWidth(s, size, .045f);
            icon(c, cx - (tw + iw) / 2 + size * .5f, r.MidY + sink, size * .5f, Deep(h));
            cx += iw / 2;
        }

        Title(c, s, cx, r.MidY + sink, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .3f), Deep(h), rim: .2f, lip: .05f);
    }

    /// <summary>Round icon button; r = radius of the face, at least 52.</summary>
    public static void RoundButton(SKCanvas c, float x, float y, float r, Hue h, Sign icon, float press = 0)
    {
        float lip = r * .2f;
        using var p = Block(x, y, r * 2, r * 2, r * .72f);
        Toy(c, p, h, lip, press);
        icon(c, x, y + lip * press, r * .56f, Deep(h));
    }

    public static void Toggle(SKCanvas c, float cx, float cy, bool on, float w = 176, float h = 92)
    {
        using var t = Block(cx, cy, w, h, h / 2);
        Well(c, t, on ? Pal.Fern.Body : Pal.Mix(Pal.Ink.Light, Pal.Steel.Body, .55f), 8);
        float x = cx + (on ? 1 : -1) * (w - h) / 2;
        using var k = Circle(x, cy - 5, h * .47f);
        Toy(c, k, Pal.Cream, 10);
        if (on)
        {
            using var tick = Svg($"M{x - 15} {cy - 5} L{x - 4} {cy + 7} L{x + 16} {cy - 17}");
            Line(c, tick, Pal.Fern.Lip, 11);
        }
        else
        {
            using var d = Circle(x, cy - 5, 9);
            Fill(c, d, Pal.Steel.Lip);
        }
    }

    /// <summary>The hint tokens in the corner of every screen; right = right edge.</summary>
    public static void HintCounter(SKCanvas c, float right, float cy, int n)
    {
        using var t = Round(new(right - 168, cy - 44, right, cy + 44), 44);
        Well(c, t, Pal.Ink.Body.A(.85f), 7);
        Hint(c, right - 160, cy - 4, 56);
        string text = n.ToString();
        Text(c, text, right - 58, cy, MathF.Min(54, 54 * 92 / TextWidth(text, 54)), SKColors.White);
    }

    /// <summary>Top bar of every game: back, title, hints. Occupies y 30 to 160; the board starts at 190.</summary>
    public static void TopBar(SKCanvas c, string title, int hints, Hue? back = null)
    {
        RoundButton(c, 96, 92, 54, back ?? Pal.Sky, Back);
        Title(c, title, 500, 94, 72, SKColors.White, SKColors.White, Pal.Ink.Lip, rim: .22f);
        HintCounter(c, 1036, 96, hints);
    }
}
