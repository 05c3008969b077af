using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Frames and boards that toys lie in: a moulded window, sawn wood with its grain.</summary>
public static class Frames
{
    /// <summary>A framed window: toy frame, picture clipped to its inside, soft shade under the upper edge.</summary>
    public static void Window(SKCanvas c, SKRect r, float radius, float rim, Hue frame, Action inside)
    {
        using var f = Round(r, radius);
        Shadow(c, f, 26, 40, Pal.Ink.Shadow.A(.4f));
        Toy(c, f, frame, 18, 0, false);
        using var w = Round(SKRect.Inflate(r, -rim, -rim), radius - rim * .8f);
        c.Save();
        c.ClipPath(w, SKClipOperation.Intersect, true);
        inside();
        c.Restore();
        Bevel(c, w, 9, Pal.Ink.Shadow.A(.45f), SKColors.White.A(.25f));
    }

    /// <summary>A plank: toy body, flowing grain that bends round its knots, light edge on top of the grain.</summary>
    public static void Timber(SKCanvas c, SKPath p, Hue h, float turn, int seed, float lip = 17, float high = 1, params (float X, float Y)[] knots)
    {
        Shadow(c, p, lip * 1.9f * high, lip * 2.1f * high, Pal.Ink.Shadow.A(.5f));
        Toy(c, p, h, lip, 0, false);
        var b = p.Bounds;
        float cx = b.MidX, cy = b.MidY, w = MathF.Sqrt(b.Width * b.Width + b.Height * b.Height) / 2 + 20;
        var rnd = new Random(seed);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.Translate(cx, cy);
        c.RotateDegrees(turn);
        float ph = rnd.NextSingle() * 6;
        float Warp(float x, float y)
        {
            float o = 7 * MathF.Sin(x / 170 + ph + y / 130) + 4 * MathF.Sin(x / 71 + ph * 2);
            foreach (var k in knots)
            {
                float d = y - k.Y;
                o += MathF.Sign(d == 0 ? 1 : d) * 24 * MathF.Exp(-(x - k.X) * (x - k.X) / 6000) * MathF.Exp(-MathF.Abs(d) / 44);
            }
            return y + o;
        }
        for (float y = -w; y < w;)
        {
            float step = 17 + rnd.NextSingle() * 17, wide = 4.5f + rnd.NextSingle() * 3.5f, a = .2f + rnd.NextSingle() * .2f;
            float from = rnd.Next(3) == 0 ? -w + rnd.NextSingle() * w : -w, to = rnd.Next(3) == 0 ? w - rnd.NextSingle() * w : w;
            using var l = Build(q =>
            {
                bool first = true;
                for (float x = from; x <= to; x += 14)
                {
                    float yy = Warp(x, y);
                    if (first) q.MoveTo(x, yy);
                    else q.LineTo(x, yy);
                    first = false;
                }
            });
            if (rnd.Next(4) == 0) Line(c, l, h.Light.A(.22f), step * .8f);
            else Line(c, l, h.Lip.A(a), wide);
            y += step;
        }
        foreach (var k in knots)
        {
            using var o1 = Oval(k.X, k.Y, 25, 13);
            Fill(c, o1, h.Lip.A(.42f));
            using var o2 = Oval(k.X + 1, k.Y, 12, 6);
            Fill(c, o2, Pal.Mix(h.Lip, h.Shadow, .6f).A(.7f));
        }
        c.Restore();
        Bevel(c, p, lip * .36f, Pal.Mix(h.Light, SKColors.White, .5f).A(.8f), h.Lip.A(.45f));
    }

    /// <summary>A groove cut into a plank: dark line, light on its lower edge.</summary>
    public static void Carve(SKCanvas c, SKPath l, Hue h, float w = 9)
    {
        c.Save();
        c.Translate(0, w * .55f);
        Line(c, l, Pal.Mix(h.Light, SKColors.White, .3f).A(.75f), w * .8f);
        c.Restore();
        Line(c, l, Pal.Mix(h.Lip, h.Shadow, .25f).A(.85f), w);
    }

    /// <summary>Paints something round another place, smaller and turned: large drawings on small cards.</summary>
    public static void Small(SKCanvas c, float x, float y, float size, Action draw, float turn = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(size);
        draw();
        c.Restore();
    }
}
