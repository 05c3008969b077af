namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>A rubber bubble from dome to dent. The crown gives way first; from there the dent spreads to the rim.</summary>
public static class BubbleArt
{
    /// <summary>So many pictures lead from dome to dent.</summary>
    public const int Stages = 8;
    const float RingRadius = 84;

    /// <summary>Stage 0 is the dome, <see cref="Stages"/> the dent. The room around the bounds is part of the picture.</summary>
    public static Picture Bubble(Hue hue, float radius, int stage) =>
        new($"bubble {hue.Name} {radius:0.0} {stage}", Kit.Box(0, 0, radius * 1.1f, radius * 1.1f), c => Paint(c, radius, hue, (float)stage / Stages));

    /// <summary>One that has left its board.</summary>
    public static Picture Friend(Hue hue, float radius, Mood mood) => new($"bubble friend {hue.Name} {mood}", Kit.Box(0, 0, radius * 2.2f, radius * 2.4f), c =>
    {
        Dome(c, radius, hue, 0);
        Kit.Face(c, 0, radius * .12f, radius * .9f, mood);
    });

    static void Paint(SKCanvas c, float r, Hue h, float press)
    {
        if (press < 1) Dome(c, r, h, press);
        if (press <= 0) return;
        float size = MathF.Pow(press, .55f);
        if (press < 1)
        {   // the fold that runs outwards catches the light
            using var fold = Kit.Circle(0, 0, r * .95f * size);
            Kit.Line(c, fold, Pal.Mix(h.Light, SKColors.White, .3f).A(.7f), r * .1f);
        }
        c.Save();
        c.Scale(size);
        Dent(c, r, h);
        c.Restore();
    }

    /// <summary>The groove around a bubble; it belongs to the board.</summary>
    public static void Seat(SKCanvas c, Spot s, float r)
    {
        using var seat = Kit.Circle(s.At.X, s.At.Y, r * 1.06f);
        Kit.Fill(c, seat, Pal.Mix(s.Hue.Body, s.Hue.Lip, .62f), r * .04f);
        using var far = Kit.Build(b => b.AddArc(Kit.Box(s.At.X, s.At.Y, r * 2.1f, r * 2.1f), 25, 130));
        Kit.Line(c, far, s.Hue.Light.A(.75f), r * .07f);
    }

    static void Dome(SKCanvas c, float r, Hue h, float press)
    {
        using var seat = Kit.Circle(0, 0, r * 1.06f);
        c.Save();
        c.ClipPath(seat, SKClipOperation.Intersect, true);
        using (var shadow = Kit.Circle(0, r * .12f * (1 - press), r * .95f)) Kit.Fill(c, shadow, h.Shadow.A(.55f), r * .16f);
        c.Restore();
        Disc(c, r * .93f, -r * .03f, -r * .46f * (1 - press), r * 1.6f,
            [Pal.Mix(h.Light, SKColors.White, .22f), Pal.Mix(h.Light, h.Body, .62f), h.Body, Pal.Mix(h.Body, h.Lip, .75f)], [0, .34f, .64f, 1]);
        float shine = 1 - press;
        using var window = Kit.Turned(Kit.Oval(-r * .34f, -r * .52f, r * .25f, r * .13f), -30, -r * .34f, -r * .52f);
        Kit.Fill(c, window, SKColors.White.A(.9f * shine), r * .05f);
        using var dot = Kit.Circle(-r * .64f, -r * .2f, r * .06f);
        Kit.Fill(c, dot, SKColors.White.A(.8f * shine), r * .03f);
    }

    static void Dent(SKCanvas c, float r, Hue h)
    {
        Disc(c, r * .95f, 0, r * .42f, r * 1.55f,
            [Pal.Mix(h.Body, h.Light, .35f), Pal.Mix(h.Body, h.Lip, .18f), Pal.Mix(h.Body, h.Lip, .8f), Pal.Mix(h.Lip, h.Shadow, .45f)], [0, .36f, .72f, 1]);
        using var rim = Kit.Circle(0, 0, r * .97f);
        Kit.Bevel(c, rim, r * .1f, h.Shadow.A(.55f), h.Light.A(.55f));
        using var arc = Kit.Build(b => b.AddArc(Kit.Box(0, 0, r * 1.36f, r * 1.36f), 22, 50));
        Kit.Line(c, arc, SKColors.White.A(.8f), r * .11f);
        var (x, y) = Kit.At(0, 0, r * .68f, 88);
        using var dot = Kit.Circle(x, y, r * .055f);
        Kit.Fill(c, dot, SKColors.White.A(.8f));
    }

    static void Disc(SKCanvas c, float r, float y, float light, float reach, SKColor[] tones, float[] at)
    {
        using var shader = SKShader.CreateRadialGradient(new(0, light), reach, tones, at, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawCircle(0, y, r, paint);
    }

    /// <summary>A raised bubble for boards a hand wide: no blur, few layers.</summary>
    public static void Small(SKCanvas c, Spot s, float r)
    {
        var (x, y, h) = (s.At.X, s.At.Y, s.Hue);
        using var seat = Kit.Circle(x, y + r * .08f, r);
        Kit.Fill(c, seat, Pal.Mix(h.Lip, h.Body, .2f));
        using var dome = Kit.Circle(x, y - r * .06f, r * .86f);
        Kit.Grade(c, dome, Pal.Mix(h.Light, SKColors.White, .2f), Pal.Mix(h.Light, h.Body, .6f), h.Body);
        using var shine = Kit.Circle(x - r * .28f, y - r * .42f, r * .22f);
        Kit.Fill(c, shine, SKColors.White);
    }

    /// <summary>The ring that flies off a pop, for a bubble of that radius at scale 1.</summary>
    public static float RingScale(float radius) => radius / RingRadius;
    public static Picture Ring { get; } = new("bubble ring", Kit.Box(0, 0, RingRadius * 1.6f, RingRadius * 1.6f), c =>
    {
        using var ring = Kit.Circle(0, 0, RingRadius);
        Kit.Line(c, ring, SKColors.White.A(.5f), 26);
        Kit.Line(c, ring, SKColors.White, 10);
        for (int i = 0; i < 10; i++)
        {
            var (ax, ay) = Kit.At(0, 0, RingRadius * 1.22f, i * 36 + 10);
            var (bx, by) = Kit.At(0, 0, RingRadius * (i % 2 == 0 ? 1.48f : 1.36f), i * 36 + 10);
            using var tick = Kit.Build(b => { b.MoveTo(ax, ay); b.LineTo(bx, by); });
            Kit.Line(c, tick, SKColors.White, 10);
        }
    });
}
