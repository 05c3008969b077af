using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Parts that boards of numbers and blocks share: the frame, big digits, and the colour of each power of two.</summary>
public static class BoardParts
{
    public static readonly Hue Night = new("Night", Pal.Mix(Pal.Ink.Light, Pal.Blueberry.Light, .3f), Pal.Mix(Pal.Ink.Body, Pal.Blueberry.Lip, .3f), Pal.Ink.Lip, Pal.Ink.Shadow);

    /// <summary>Dark enough for white digits.</summary>
    static readonly Hue silver = Pal.Steel with { Name = "Silver", Light = Pal.Steel.Body, Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .5f), Lip = Pal.Mix(Pal.Steel.Lip, Pal.Steel.Shadow, .4f) };
    /// <summary>Colours of the powers of two, warm to cool: 2, 4, 8 and so on.</summary>
    static readonly Hue[] powers = [Pal.Honey, Pal.Tangerine, Pal.Cherry, Pal.Guava, Pal.Grape, Pal.Blueberry, Pal.Sky, Pal.Lagoon, Pal.Fern, Pal.Pear, Pal.Ink, silver, Pal.Wood];

    /// <summary>After 8192 they begin anew: no two that lie side by side in a long game look alike.</summary>
    public static Hue Power(int n) => n < 2 ? Pal.Cream : powers[((int)MathF.Round(MathF.Log2(n)) - 1) % powers.Length];

    /// <summary>Board: a thick frame with a pressed-in floor.</summary>
    public static void Frame(SKCanvas c, SKRect r, float radius, Hue frame, SKColor floor, float edge = 16, float lip = 20)
    {
        using var p = Round(r, radius);
        Shadow(c, p, 30, 40, Pal.Ink.Shadow.A(.4f));
        Toy(c, p, frame, lip, 0, false);
        using var w = Round(SKRect.Inflate(r, -edge, -edge), radius - edge);
        Well(c, w, floor, 11);
    }

    /// <summary>Digits on a coloured piece: white, plump, outlined in the piece's own dark tone.</summary>
    public static void Number(SKCanvas c, string n, float x, float y, float size, Hue h, float rim = .17f) =>
        Title(c, n, x, y, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .25f), Pal.Mix(h.Lip, h.Shadow, .35f), rim: rim, lip: .05f);

    /// <summary>Rays round something that has just happened.</summary>
    public static void Rays(SKCanvas c, float x, float y, float r0, float r1, SKColor col, int n = 12)
    {
        for (int i = 0; i < n; i++)
        {
            float a = 360f / n * i, r = r1 * (i % 2 == 0 ? 1 : .86f);
            using var ray = Poly(6, At(x, y, r0, a), At(x, y, r, a - 6), At(x, y, r, a + 6));
            Fill(c, ray, col, 5);
        }
    }

    /// <summary>Speed streak: thin and clear at (x0,y0), full width at (x1,y1).</summary>
    public static void Streak(SKCanvas c, float x0, float y0, float x1, float y1, float w, SKColor col)
    {
        float dx = x1 - x0, dy = y1 - y0, l = MathF.Sqrt(dx * dx + dy * dy), nx = -dy / l * w / 2, ny = dx / l * w / 2;
        using var p = Build(b =>
        {
            b.MoveTo(x0, y0);
            b.LineTo(x1 + nx, y1 + ny);
            b.LineTo(x1 - nx, y1 - ny);
            b.Close();
        });
        using var sh = SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), [col.A(0), col], SKShaderTileMode.Clamp);
        using var q = new SKPaint { IsAntialias = true, Shader = sh };
        c.DrawPath(p, q);
    }
}
