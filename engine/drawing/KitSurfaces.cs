namespace Tessarine.Engine;

/// <summary>Grounds, boards and bars.</summary>
public static partial class Kit
{
    /// <summary>The large soft tiles of the backdrop: place and size in stage widths (y in heights), turn, strength.</summary>
    static readonly (float X, float Y, float Size, float Turn, float Strength)[] BackdropTiles =
    [
        (-.44f, .1f, .5f, 20, .10f), (.42f, .3f, .62f, -16, .08f), (-.36f, .62f, .66f, 28, .07f), (.44f, .9f, .56f, 12, .08f),
        (1.02f, .62f, .6f, 24, .07f), (-1.02f, .32f, .6f, -18, .07f), (1.1f, .06f, .4f, 8, .08f), (-1.0f, .95f, .5f, 14, .07f),
    ];

    /// <summary>Calm backdrop: gentle gradient with a few very large, very soft rounded tiles. Fills any rectangle.</summary>
    public static void Backdrop(SKCanvas c, SKRect r, (SKColor Top, SKColor Bottom) day)
    {
        using var all = Build(b => b.AddRect(r));
        Grade(c, all, day.Top, day.Bottom);
        c.Save();
        c.ClipRect(r);
        foreach (var tile in BackdropTiles)
        {
            float x = r.MidX + tile.X * Camera.StageWidth, y = r.Top + tile.Y * r.Height, s = tile.Size * Camera.StageWidth;
            using var p = Turned(Block(x, y, s, s, s * .3f), tile.Turn, x, y);
            Fill(c, p, SKColors.White.A(tile.Strength), 60);
        }
        c.Restore();
    }

    /// <summary>A burst of light.</summary>
    public static void Rays(SKCanvas c, float x, float y, float strength = .1f)
    {
        // beyond the corners of the widest window
        const float length = 4200;
        for (int i = 0; i < 12; i++)
        {
            var (a, b) = (At(x, y, length, i * 30 - 7), At(x, y, length, i * 30 + 7));
            using var ray = Build(p => p.AddPoly([new(x, y), new(a.X, a.Y), new(b.X, b.Y)], true));
            Fill(c, ray, SKColors.White.A(strength), 14);
        }
        using var glow = Circle(x, y, 420);
        Fill(c, glow, SKColors.White.A(strength * 2.4f), 300);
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
    public static void Plaque(SKCanvas c, string text, float x, float y, float w, Hue h, float size = 84)
    {
        using var p = Block(x, y, w, size * 1.75f, 52);
        Toy(c, p, h, 16);
        Title(c, text, x, y, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .45f), h.Shadow, rim: .2f);
    }

    /// <summary>Cream card with lip; the body of every tile and list row.</summary>
    public static void Card(SKCanvas c, SKRect r, float radius = 40, float lip = 14, float press = 0, Hue? hue = null)
    {
        using var p = Round(r, radius);
        Toy(c, p, hue ?? Pal.Cream, lip, press);
    }

    /// <summary>Tilted sticker for the corner of a tile.</summary>
    public static void Badge(SKCanvas c, string text, float x, float y, Hue h, float size = 34, float turn = 7)
    {
        c.Save();
        c.RotateDegrees(turn, x, y);
        float w = TitleWidth(text, size) + size * 1.15f, height = size * 1.5f;
        using var rim = Block(x, y + 3, w + 12, height + 18, height * .62f);
        Shadow(c, rim, 6, 10, Pal.Ink.Shadow.A(.4f));
        Fill(c, rim, SKColors.White);
        using var p = Block(x, y, w, height, height * .5f);
        Toy(c, p, h, 6, 0, false);
        Title(c, text, x, y, size, SKColors.White, SKColors.White, Pal.Mix(h.Lip, h.Shadow, .4f), rim: .18f, lip: .03f);
        c.Restore();
    }

    public static void Progress(SKCanvas c, SKRect r, float value, Hue h)
    {
        using var track = Round(r, r.Height / 2);
        Shadow(c, track, 5, 2, SKColors.White.A(.25f));
        Well(c, track, Pal.Ink.Body, 9);
        var f = SKRect.Inflate(r, -10, -10);
        f.Right = f.Left + MathF.Max(f.Height, f.Width * value);
        using var fill = Round(f, f.Height / 2);
        Grade(c, fill, h.Light, h.Body, h.Body, h.Lip);
        c.Save();
        c.ClipPath(fill, SKClipOperation.Intersect, true);
        for (float x = f.Left - f.Height; x < f.Right; x += f.Height * 1.3f)
        {
            using var stripe = Build(b => b.AddPoly([new(x, f.Bottom), new(x + f.Height * .6f, f.Bottom),
                new(x + f.Height * 1.5f, f.Top), new(x + f.Height * .9f, f.Top)], true));
            Fill(c, stripe, SKColors.White.A(.22f));
        }
        c.Restore();
        Bevel(c, fill, 6, SKColors.White.A(.6f), h.Lip.A(.5f));
    }
}
