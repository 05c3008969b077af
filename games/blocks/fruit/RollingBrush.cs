using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>
/// Paints round things of radius 100 around 0,0 that may have rolled by <paramref name="Lean"/> degrees: pattern and outline
/// turn with the canvas, the light on them stays at the upper left.
/// </summary>
readonly record struct RollingBrush(SKCanvas C, float Lean)
{
    /// <summary>Glossy round body: light from above left, pattern inside, dark and a bounce of light below, one window.</summary>
    public void Skin(SKPath shape, Hue h, Action? pattern = null, float gloss = .88f)
    {
        var c = C;
        c.Save();
        c.RotateDegrees(-Lean);
        using var p = Turned(shape, Lean, 0, 0);
        using (var sh = SKShader.CreateRadialGradient(new(-26, -40), 152, [Pal.Mix(h.Light, h.Body, .25f), h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .8f)], [0, .38f, .7f, 1], SKShaderTileMode.Clamp))
        using (var q = new SKPaint { IsAntialias = true, Shader = sh }) c.DrawPath(p, q);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        if (pattern != null)
        {
            c.Save();
            c.RotateDegrees(Lean);
            pattern();
            c.Restore();
        }
        using (var sh = SKShader.CreateRadialGradient(new(-14, -30), 140, [h.Shadow.A(0), h.Shadow.A(0), h.Shadow.A(.45f)], [0, .66f, 1], SKShaderTileMode.Clamp))
        using (var q = new SKPaint { IsAntialias = true, Shader = sh }) c.DrawPaint(q);
        c.Restore();
        Bevel(c, p, 5, Pal.Mix(h.Light, SKColors.White, .4f).A(.6f), h.Light.A(.3f));
        Window(gloss);
        c.Restore();
    }

    void Window(float strength)
    {
        using var large = Turned(Oval(-45, -58, 23, 12), -36, -45, -58);
        Fill(C, large, SKColors.White.A(strength));
        using var small = Circle(-70, -34, 5.5f);
        Fill(C, small, SKColors.White.A(strength * .9f));
    }

    public void Stalk(string d, float width = 11)
    {
        using var s = Tube(Svg(d), width);
        Line(C, s, Pal.Wood.Shadow, 4);
        Fill(C, s, Pal.Wood.Lip);
    }

    /// <summary>Green star of pointed leaves lying on the top of a fruit.</summary>
    public void Calyx(float y, float width, float height)
    {
        using var s = Poly(5, [.. Enumerable.Range(0, 10).Select(i => { var p = At(0, 0, i % 2 == 0 ? 1 : .34f, 90 + i * 36f); return (p.X * width, y + p.Y * height); })]);
        Toy(C, s, Pal.Fern, 5, 0, false);
    }

    public void Dots(SKColor colour, float r, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places) { using var d = Circle(x, y, r); Fill(C, d, colour); }
    }

    public void Stripe(string d, SKColor colour, float width) { using var l = Svg(d); Line(C, l, colour, width); }
}
