namespace Tessarine.Engine;

public static partial class Kit
{
    public static void Fill(SKCanvas c, SKPath p, SKColor col, float blur = 0)
    {
        using var q = new SKPaint
        {
            IsAntialias = true,
            Color = col
        };
        using var m = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2) : null;
        q.MaskFilter = m;
        c.DrawPath(p, q);
    }

    public static void Line(SKCanvas c, SKPath p, SKColor col, float width)
    {
        using var q = new SKPaint
        {
            IsAntialias = true,
            Color = col,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round
        };
        c.DrawPath(p, q);
    }

    /// <summary>Vertical gradient over the bounds of the shape.</summary>
    public static void Grade(SKCanvas c, SKPath p, params SKColor[] cols)
    {
        var b = p.Bounds;
        using var sh = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom), cols, SKShaderTileMode.Clamp);
        using var q = new SKPaint
        {
            IsAntialias = true,
            Shader = sh
        };
        c.DrawPath(p, q);
    }

    /// <summary>The one soft ambient shadow: straight below, tinted, never black.</summary>
    public static void Shadow(SKCanvas c, SKPath p, float dy, float blur, SKColor col)
    {
        c.Save();
        c.Translate(0, dy);
        Fill(c, p, col, blur);
        c.Restore();
    }

    /// <summary>A frame that leaves just the shape open; moved a little, its soft edge lights or shades the inside.</summary>
    static SKPath Around(SKPath p, float width) => Build(q =>
    {
        q.FillType = SKPathFillType.EvenOdd;
        q.AddRect(SKRect.Inflate(p.Bounds, width, width));
        q.AddPath(p);
    });

    /// <summary>Soft light along the upper inner edge, soft shade along the lower inner edge.</summary>
    public static void Bevel(SKCanvas c, SKPath p, float depth, SKColor light, SKColor shade)
    {
        using var hole = Around(p, depth * 4 + 8);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        if (shade.Alpha > 0)
        {
            c.Save();
            c.Translate(0, -depth);
            Fill(c, hole, shade, depth * .9f);
            c.Restore();
        }

        if (light.Alpha > 0)
        {
            c.Save();
            c.Translate(0, depth);
            Fill(c, hole, light, depth * .5f);
            c.Restore();
        }

        c.Restore();
    }

    /// <summary>THE piece: any closed shape becomes a moulded toy with lip, light, and shadow.
    /// press 0..1 sinks the face into its lip.</summary>
    public static void Toy(SKCanvas c, SKPath p, Hue h, float lip = 10, float press = 0, bool shadow = true)
    {
        if (shadow)
            Shadow(c, p, lip * 1.7f, lip * 1.5f, h.Shadow.A(.42f));
        float sink = lip * press;
        for (float y = lip; y > sink; y -= 1.5f)
        {
            c.Save();
            c.Translate(0, y);
            Fill(c, p, y > lip - 1.5f ? Pal.Mix(h.Lip, h.Shadow, .25f) : h.Lip);
            c.Restore();
        }

        c.Save();
        c.Translate(0, sink);
        Grade(c, p, Pal.Mix(h.Light, h.Body, .35f), h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .18f));
        Bevel(c, p, MathF.Max(2, lip * .42f), Pal.Mix(h.Light, SKColors.White, .55f).A(.85f), h.Lip.A(.4f));
        c.Restore();
    }

    /// <summary>A well pressed into a surface: tracks, empty cells, trays.</summary>
    public static void Well(SKCanvas c, SKPath p, SKColor floor, float depth = 8)
    {
        Fill(c, p, floor);
        using var hole = Around(p, depth * 4 + 8);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.Translate(0, -depth * .35f);
        Fill(c, hole, SKColors.White.A(.28f), depth * .4f);
        c.Translate(0, depth * 1.2f);
        Fill(c, hole, Pal.Mix(floor, Pal.Ink.Shadow, .5f).WithAlpha((byte)(floor.Alpha * .62f)), depth * 1.5f);
        c.Restore();
    }

    /// <summary>Glossy ball: body, bounce light below, window of light above left.</summary>
    public static void Ball(SKCanvas c, float x, float y, float r, Hue h, bool shadow = true)
    {
        using var p = Circle(x, y, r);
        if (shadow)
        {
            using var s = Oval(x, y + r * .92f, r * .86f, r * .3f);
            Fill(c, s, h.Shadow.A(.45f), r * .3f);
        }

        using (var sh = SKShader.CreateRadialGradient(new(x - r * .28f, y - r * .42f), r * 1.5f,
            [Pal.Mix(h.Light, h.Body, .1f), h.Body, Pal.Mix(h.Body, h.Lip, .55f), h.Lip], [0, .42f, .82f, 1], SKShaderTileMode.Clamp))
        using (var q = new SKPaint { IsAntialias = true, Shader = sh })
            c.DrawPath(p, q);
        Bevel(c, p, r * .1f, SKColors.Transparent, h.Light.A(.35f));
        using var g = Turned(Oval(x - r * .36f, y - r * .5f, r * .27f, r * .16f), -32, x - r * .36f, y - r * .5f);
        Fill(c, g, SKColors.White.A(.85f), r * .05f);
    }

    /// <summary>Wooden piece: a Toy in Wood with broad, quiet grain.</summary>
    public static void Wood(SKCanvas c, SKPath p, float lip = 10, float grain = 22, float turn = 0)
    {
        Toy(c, p, Pal.Wood, lip);
        var b = p.Bounds;
        float cx = b.MidX, cy = b.MidY, w = MathF.Max(b.Width, b.Height);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.RotateDegrees(turn, cx, cy);
        int k = 0;
        for (float y = cy - w / 2 + grain * .6f; y < cy + w / 2; y += grain, k++)
        {
            float o = (k * 37 % 60) - 30;
            using var l = Svg($"M{cx - w} {y} C{cx - w * .3f + o} {y - 5} {cx + o} {y + 7} {cx + w} {y - 2}");
            Line(c, l, Pal.Wood.Lip.A(.26f), grain * .16f);
        }

        c.Restore();
    }

    /// <summary>Clear glass over whatever lies inside: rim, two light strips, soft tint.</summary>
    public static void Glass(SKCanvas c, SKPath p, float rim = 6)
    {
        Fill(c, p, SKColors.White.A(.06f));
        Bevel(c, p, rim * .9f, SKColors.White.A(.55f), Pal.Sky.Light.A(.5f));
        Line(c, p, SKColors.White.A(.9f), rim);
        var b = p.Bounds;
        float x = b.Left + rim * 1.7f;
        using var s = Round(new(x, b.Top + b.Height * .2f, x + rim * 1.2f, b.Top + b.Height * .66f), rim);
        Fill(c, s, SKColors.White.A(.55f));
    }
}
