namespace Tessarine.Engine;

/// <summary>The drawing kit: what every picture is made of. This part is the paint and the materials.</summary>
public static partial class Kit
{
    /// <summary>A thick edge is painted as copies of its shape, this far apart.</summary>
    const float Slice = 1.5f;

    /// <summary>Paints the inside; <paramref name="down"/> moves it, for edges and shadows.</summary>
    public static void Fill(SKCanvas c, SKPath p, SKColor colour, float blur = 0, float down = 0)
    {
        using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2) : null;
        using var paint = new SKPaint { IsAntialias = true, Color = colour, MaskFilter = soft };
        Draw(c, p, paint, down);
    }

    public static void Line(SKCanvas c, SKPath p, SKColor colour, float width, float down = 0)
    {
        using var pen = Pen(width);
        pen.Color = colour;
        Draw(c, p, pen, down);
    }

    static SKPaint Pen(float width) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    static void Draw(SKCanvas c, SKPath p, SKPaint paint, float down)
    {
        c.Save();
        c.Translate(0, down);
        c.DrawPath(p, paint);
        c.Restore();
    }

    /// <summary>Vertical gradient over the bounds of the shape.</summary>
    public static void Grade(SKCanvas c, SKPath p, params SKColor[] colours)
    {
        var b = p.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom), colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawPath(p, paint);
    }

    /// <summary>The one soft ambient shadow: straight below, tinted, never black.</summary>
    public static void Shadow(SKCanvas c, SKPath p, float down, float blur, SKColor colour) => Fill(c, p, colour, blur, down);

    /// <summary>A frame that leaves just the shape open; moved a little, its soft edge lights or shades the inside.</summary>
    static SKPath Around(SKPath p, float depth) => Build(b =>
    {
        float width = depth * 4 + 8;
        b.FillType = SKPathFillType.EvenOdd;
        b.AddRect(SKRect.Inflate(p.Bounds, width, width));
        b.AddPath(p);
    });

    /// <summary>Soft light along the upper inner edge, soft shade along the lower inner edge.</summary>
    public static void Bevel(SKCanvas c, SKPath p, float depth, SKColor light, SKColor shade)
    {
        using var frame = Around(p, depth);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        void Edges()
        {
            if (shade.Alpha > 0) Fill(c, frame, shade, depth * .9f, -depth);
            if (light.Alpha > 0) Fill(c, frame, light, depth * .5f, depth);
        }
        float reach = depth * 2.5f + 2;
        if (p.IsRoundRect && p.Bounds is var r && MathF.Min(r.Width, r.Height) > 8 * reach)
        {
            using var round = p.GetRoundRect();
            Along(c, r, reach + .3f * round.Radii.Max(k => MathF.Max(k.X, k.Y)), Edges);
        }
        else Edges();
        c.Restore();
    }

    /// <summary>
    /// Paints only along the edges of a large area, so far inwards and a little outwards. What is soft is computed for all that
    /// may show it, and the middle would cost ten times as much.
    /// </summary>
    public static void Along(SKCanvas c, SKRect r, float reach, Action paint, float outwards = 4)
    {
        float top = r.Top + reach, bottom = r.Bottom - reach;
        var (left, right) = (r.Left - outwards, r.Right + outwards);
        foreach (var strip in new SKRect[] { new(left, r.Top - outwards, right, top), new(left, top, r.Left + reach, bottom), new(r.Right - reach, top, right, bottom), new(left, bottom, right, r.Bottom + outwards) })
        {
            c.Save();
            c.ClipRect(strip);
            paint();
            c.Restore();
        }
    }

    /// <summary>
    /// THE piece: any closed shape becomes a moulded toy with lip, light and shadow.
    /// <paramref name="press"/> from 0 to 1 sinks the face into its lip.
    /// </summary>
    public static void Toy(SKCanvas c, SKPath p, Hue h, float lip = 10, float press = 0, bool shadow = true)
    {
        if (shadow) Shadow(c, p, lip * 1.7f, lip * 1.5f, h.Shadow.A(.42f));
        float sink = lip * press;
        for (float y = lip; y > sink; y -= Slice) Fill(c, p, y > lip - Slice ? Pal.Mix(h.Lip, h.Shadow, .25f) : h.Lip, down: y);
        c.Save();
        c.Translate(0, sink);
        Grade(c, p, Pal.Mix(h.Light, h.Body, .35f), h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .18f));
        Bevel(c, p, MathF.Max(2, lip * .42f), Pal.Mix(h.Light, SKColors.White, .55f).A(.85f), h.Lip.A(.4f));
        c.Restore();
    }

    /// <summary>How far lip and shadow of a toy reach beyond its shape.</summary>
    public static float ToyReach(float lip) => lip * 3.3f + 4;

    /// <summary>A well pressed into a surface: tracks, empty cells, trays.</summary>
    public static void Well(SKCanvas c, SKPath p, SKColor floor, float depth = 8)
    {
        Fill(c, p, floor);
        using var frame = Around(p, depth);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        Fill(c, frame, SKColors.White.A(.28f), depth * .4f, -depth * .35f);
        Fill(c, frame, Pal.Mix(floor, Pal.Ink.Shadow, .5f).WithAlpha((byte)(floor.Alpha * .62f)), depth * 1.5f, depth * .85f);
        c.Restore();
    }

    /// <summary>Glossy ball: body, bounce light below, window of light above left.</summary>
    public static void Ball(SKCanvas c, float x, float y, float r, Hue h, bool shadow = true)
    {
        if (shadow)
        {
            using var ground = Oval(x, y + r * .92f, r * .86f, r * .3f);
            Fill(c, ground, h.Shadow.A(.45f), r * .3f);
        }
        using var ball = Circle(x, y, r);
        using var shader = SKShader.CreateRadialGradient(new(x - r * .28f, y - r * .42f), r * 1.5f,
            [Pal.Mix(h.Light, h.Body, .1f), h.Body, Pal.Mix(h.Body, h.Lip, .55f), h.Lip], [0, .42f, .82f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawPath(ball, paint);
        Bevel(c, ball, r * .1f, SKColors.Transparent, h.Light.A(.35f));
        Glint(c, x - r * .36f, y - r * .5f, r * .27f, r * .16f, -32, .85f, r * .05f);
    }

    /// <summary>The small window of light on something glossy.</summary>
    static void Glint(SKCanvas c, float x, float y, float rx, float ry, float turn, float strength, float blur = 0)
    {
        using var p = Turned(Oval(x, y, rx, ry), turn, x, y);
        Fill(c, p, SKColors.White.A(strength), blur);
    }

    /// <summary>Wooden piece: a toy with broad, quiet grain.</summary>
    public static void Wood(SKCanvas c, SKPath p, float lip = 10, float grain = 22, float turn = 0)
    {
        Toy(c, p, Pal.Wood, lip);
        var b = p.Bounds;
        float x = b.MidX, y = b.MidY, w = MathF.Max(b.Width, b.Height);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.RotateDegrees(turn, x, y);
        int n = 0;
        for (float at = y - w / 2 + grain * .6f; at < y + w / 2; at += grain)
        {
            float sway = n++ * 37 % 60 - 30;
            using var line = Svg($"M{x - w} {at} C{x - w * .3f + sway} {at - 5} {x + sway} {at + 7} {x + w} {at - 2}");
            Line(c, line, Pal.Wood.Lip.A(.26f), grain * .16f);
        }
        c.Restore();
    }

    /// <summary>Turned metal: light and dark wedges around the centre.</summary>
    public static void Brushed(SKCanvas c, SKPath p, float x, float y)
    {
        SKColor even = Pal.Steel.Body, bright = Pal.Mix(even, SKColors.White, .9f), dull = Pal.Mix(even, Pal.Steel.Lip, .38f);
        using var shader = SKShader.CreateSweepGradient(new(x, y), [even, dull, even, bright, even, dull, even, bright, even],
            [0, .1f, .24f, .36f, .5f, .6f, .74f, .88f, 1]);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawPath(p, paint);
        Bevel(c, p, 4, Pal.Steel.Lip.A(.55f), SKColors.White.A(.8f));
    }

    /// <summary>Clear glass over whatever lies inside: rim, a strip of light, soft tint.</summary>
    public static void Glass(SKCanvas c, SKPath p, float rim = 6)
    {
        Fill(c, p, SKColors.White.A(.06f));
        Bevel(c, p, rim * .9f, SKColors.White.A(.55f), Pal.Sky.Light.A(.5f));
        Line(c, p, SKColors.White.A(.9f), rim);
        var b = p.Bounds;
        float x = b.Left + rim * 1.7f;
        using var strip = Round(new(x, b.Top + b.Height * .2f, x + rim * 1.2f, b.Top + b.Height * .66f), rim);
        Fill(c, strip, SKColors.White.A(.55f));
    }
}
