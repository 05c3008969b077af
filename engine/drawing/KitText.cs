namespace Tessarine.Engine;

public static partial class Kit
{
    /// <summary>Text as one path around x; baseline 0. align 0 left, .5 centre, 1 right.</summary>
    public static SKPath TextPath(string s, float size, float align = .5f, float track = .025f)
    {
        using var f = HouseFont.At(size);
        var g = f.GetGlyphs(s);
        var w = f.GetGlyphWidths(s);
        float total = w.Sum() + size * track * (g.Length - 1), x = -total * align;
        return Build(b =>
        {
            for (int i = 0; i < g.Length; i++)
            {
                using var q = f.GetGlyphPath(g[i]);
                if (q != null)
                    b.AddPath(q, x, 0);
                x += w[i] + size * track;
            }
        });
    }

    public static float TextWidth(string s, float size, float track = .025f)
    {
        using var f = HouseFont.At(size);
        return f.GetGlyphWidths(s).Sum() + size * track * (s.Length - 1);
    }

    /// <summary>Chunky text, cap height centred on y. The 5 % round stroke makes the letters plump.</summary>
    public static void Text(SKCanvas c, string s, float x, float y, float size, SKColor col, float align = .5f, float plump = .05f)
    {
        using var p = Moved(TextPath(s, size, align), x, y + size * .364f);
        Fill(c, p, col);
        if (plump > 0)
            Line(c, p, col, size * plump);
    }

    /// <summary>Display text for titles and buttons: plump letters, thick dark outline with its own lip.</summary>
    public static void Title(SKCanvas c, string s, float x, float y, float size, SKColor top, SKColor bottom, SKColor outline,
        float align = .5f, float rim = .2f, float lip = .07f)
    {
        using var p = Moved(TextPath(s, size, align, .045f), x, y + size * .364f);
        TitlePath(c, p, size, top, bottom, outline, rim, lip);
    }

    /// <summary>The name as a logo, left edge at x, cap centre at y. The dot of the i is Tess's leafed tile. Returns the width.</summary>
    public static float Logo(SKCanvas c, float x, float y, float size)
    {
        const string name = "Tessar\u0131ne";
        float[] hop = [0, -.03f, .03f, -.025f, .025f, -.03f, .02f, -.02f, .02f], lean = [-5, 4, -3, 4, -4, 3, 0, -3, 5];
        using var f = HouseFont.At(size);
        var g = f.GetGlyphs(name);
        var w = f.GetGlyphWidths(name);
        float at = x, dot = 0, baseY = y + size * .364f;
        using var all = Build(b =>
        {
            for (int i = 0; i < g.Length; i++)
            {
                using var q = f.GetGlyphPath(g[i])!;
                float dy = baseY + hop[i] * size;
                using var m = Turned(Moved(q, at, dy), lean[i], at + w[i] / 2, dy - size * .3f);
                b.AddPath(m);
                if (i == 6)
                    dot = at + w[i] / 2;
                at += w[i] + size * (i == 0 ? -.035f : .05f);
            }
        });
        TitlePath(c, all, size, SKColors.White, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .45f), Pal.Ink.Lip, .24f, .1f);
        float dy2 = baseY - size * .755f, r = size * .14f;
        using (var rim = Turned(Block(dot, dy2, r * 2.9f, r * 2.9f, r), 12, dot, dy2))
        {
            Fill(c, rim, Pal.Ink.Lip);
        }

        using (var tile = Turned(Block(dot, dy2, r * 2, r * 2, r * .66f), 12, dot, dy2))
            Toy(c, tile, Pal.Tangerine, r * .22f, 0, false);
        using (var under = Turned(Scaled(Svg("M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z"), r * 1.25f), 0, 0, 0))
        using (var u = Moved(under, dot + r * .1f, dy2 - r * 1.1f))
        {
            Line(c, u, Pal.Ink.Lip, r * .8f);
        }

        Leaf(c, dot + r * .1f, dy2 - r * 1.1f, r * 1.25f, 0, r * .1f);
        return at - x;
    }

    public static void TitlePath(SKCanvas c, SKPath p, float size, SKColor top, SKColor bottom, SKColor outline, float rim = .2f, float lip = .07f)
    {
        for (float d = size * lip;; d -= 1.5f)
        {
            d = MathF.Max(0, d);
            c.Save();
            c.Translate(0, d);
            Line(c, p, outline, size * rim);
            Fill(c, p, outline);
            c.Restore();
            if (d <= 0)
                break;
        }

        using var fat = Tube(p, size * .05f);
        using var all = p.Op(fat, SKPathOp.Union) ?? new SKPath(p);
        Grade(c, all, top, top, bottom);
        Bevel(c, all, size * .03f, SKColors.White.A(.8f), Pal.Mix(bottom, outline, .5f).A(.35f));
    }
}
