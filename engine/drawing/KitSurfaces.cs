namespace Tessarine.Engine;

public static partial class Kit
{
    /// <summary>Calm backdrop: gentle gradient with a few very large, very soft rounded tiles. Fills any rectangle.</summary>
    public static void Backdrop(SKCanvas c, SKRect r, (SKColor Top, SKColor Bottom) day)
    {
        using (var all = Build(b => b.AddRect(r)))
            Grade(c, all, day.Top, day.Bottom);
        c.Save();
        c.ClipRect(r);
        float u = 1080, cx = r.MidX;
        (float X, float Y, float S, float T, float A)[] big = 
        [
            (-.44f, .1f, .5f, 20, .10f), (.42f, .3f, .62f, -16, .08f), (-.36f, .62f, .66f, 28, .07f), (.44f, .9f, .56f, 12, .08f),
            (1.02f, .62f, .6f, 24, .07f), (-1.02f, .32f, .6f, -18, .07f), (1.1f, .06f, .4f, 8, .08f), (-1.0f, .95f, .5f, 14, .07f),
        ];
        foreach (var q in big)
        {
            float x = cx + q.X * u, y = r.Top + q.Y * r.Height, s = q.S * u;
            using var t = Turned(Block(x, y, s, s, s * .3f), q.T, x, y);
            Fill(c, t, SKColors.White.A(q.A), 60);
        }

        c.Restore();
    }

    /// <summary>Large cream board for dialogs.</summary>
    public static void Panel(SKCanvas c, SKRect r, float radius = 64, float lip = 20)
    {
        using var p = Round(r, radius);
        Shadow(c, p, 44, 70, Pal.Ink.Shadow.A(.5f));
        Toy(c, p, Pal.Cream, lip, 0, false);
        using var inner = Round(SKRect.Inflate(r, -18, -18), radius - 18);
        Line(c, inner, Pal.Wood.Light.A(.55f), 5);
    }

    /// <summary>Coloured plaque with a title, sits across the upper edge of a panel.</summary>
    public static void Plaque(SKCanvas c, string s, float cx, float cy, float w, Hue h, float size = 84)
    {
        using var p = Block(cx, cy, w, size * 1.75f, 52);
        Toy(c, p, h, 16);
        Title(c, s, cx, cy, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .45f), h.Shadow, rim: .2f);
    }

    /// <summary>Cream card with lip; the body of every tile and list row.</summary>
    public static void Card(SKCanvas c, SKRect r, float radius = 40, float lip = 14, float press = 0, Hue? hue = null)
    {
        using var p = Round(r, radius);
        Toy(c, p, hue ?? Pal.Cream, lip, press);
    }

    /// <summary>Tilted sticker for the corner of a tile.</summary>
    public static void Badge(SKCanvas c, string s, float cx, float cy, Hue h, float size = 34, float turn = 7)
    {
        c.Save();
        c.RotateDegrees(turn, cx, cy);
        float w = TextWidth(s, size, .045f) + size * 1.15f, hh = size * 1.5f;
        using var rim = Block(cx, cy + 3, w + 12, hh + 18, hh * .62f);
        Shadow(c, rim, 6, 10, Pal.Ink.Shadow.A(.4f));
        Fill(c, rim, SKColors.White);
        using var p = Block(cx, cy, w, hh, hh * .5f);
        Toy(c, p, h, 6, 0, false);
        Title(c, s, cx, cy, size, SKColors.White, SKColors.White, Pal.Mix(h.Lip, h.Shadow, .4f), rim: .18f, lip: .03f);
        c.Restore();
    }

    public static void Progress(SKCanvas c, SKRect r, float value, Hue h)
    {
        using var t = Round(r, r.Height / 2);
        Shadow(c, t, 5, 2, SKColors.White.A(.25f));
        Well(c, t, Pal.Ink.Body, 9);
        var f = SKRect.Inflate(r, -10, -10);
        f.Right = f.Left + MathF.Max(f.Height, f.Width * value);
        using var p = Round(f, f.Height / 2);
        Grade(c, p, h.Light, h.Body, h.Body, h.Lip);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        for (float x = f.Left - f.Height; x < f.Right; x += f.Height * 1.3f)
        {
            using var s = Build(b => b.AddPoly([new(x, f.Bottom), new(x + f.Height * .6f, f.Bottom),
                new(x + f.Height * 1.5f, f.Top), new(x + f.Height * .9f, f.Top)], true));
            Fill(c, s, SKColors.White.A(.22f));
        }

        c.Restore();
        Bevel(c, p, 6, SKColors.White.A(.6f), h.Lip.A(.5f));
    }

    public static void Rays(SKCanvas c, float x, float y, float a = .1f)
    {
        // beyond the corners of the widest window
        const float length = 4200;
        for (int i = 0; i < 12; i++)
        {
            var p = At(x, y, length, i * 30 - 7);
            var q = At(x, y, length, i * 30 + 7);
            using var r = Build(b => b.AddPoly([new(x, y), new(p.X, p.Y), new(q.X, q.Y)], true));
            Fill(c, r, SKColors.White.A(a), 14);
        }

        using var g = Circle(x, y, 420);
        Fill(c, g, SKColors.White.A(a * 2.4f), 300);
    }
}
