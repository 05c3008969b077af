/*
 * Paints effects round an event, keeping nothing between calls. The Trail that takes text parses
 * it and passes the path to the other Trail, which Ticks also uses for each of its strokes. Crumbs
 * and Flash build their own shapes.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Small flourishes round what happens: where something came from, sparks of light, crumbs.</summary>
public static class Flourish
{
    /// <summary>A tail that swells towards its end: where a flying piece came from.</summary>
    public static void Trail(SKCanvas c, string curve, float w0, float w1, SKColor col, float alpha = .6f)
    {
        using var p = Svg(curve);
        Trail(c, p, w0, w1, col, alpha);
    }

    /// <summary>
    /// Needs at least one step, since each position is divided by steps.
    /// </summary>
    public static void Trail(SKCanvas c, SKPath curve, float w0, float w1, SKColor col, float alpha = .6f, int steps = 40)
    {
        using var m = new SKPathMeasure(curve, false, 2);
        var l = new List<SKPoint>();
        var r = new List<SKPoint>();
        for (int i = 0; i <= steps; i++)
        {
            m.GetPositionAndTangent(m.Length * i / steps, out var q, out var t);
            float w = (w0 + (w1 - w0) * i / steps) / 2;
            l.Add(new(q.X - t.Y * w, q.Y + t.X * w));
            // Right-hand points go in at the front, so that l followed by r runs once round the
            // outline without crossing itself at the end.
            r.Insert(0, new(q.X + t.Y * w, q.Y - t.X * w));
        }
        m.GetPosition(0, out var a);
        m.GetPosition(m.Length, out var z);
        using var s = Joined(Build(b => b.AddPoly([.. l, .. r], true)), Circle(z.X, z.Y, w1 / 2));
        // The fade follows the straight line from first to last point, not the curve's length.
        using var g = SKShader.CreateLinearGradient(a, z, [col.A(0), col.A(alpha)], SKShaderTileMode.Clamp);
        using var ink = new SKPaint { IsAntialias = true, Shader = g };
        c.DrawPath(s, ink);
    }

    /// <summary>Short ticks round something that has just appeared; from, to in degrees, clockwise from the right.</summary>
    public static void Ticks(SKCanvas c, float x, float y, float r0, float r1, SKColor col, int n = 12, float w = 18, float from = 8, float to = 368)
    {
        for (int i = 0; i < n; i++)
        {
            // Divides by n, so to itself gets no tick: the defaults give 8, 38 and so on up to
            // 338, and 368 would repeat 8.
            float t = from + (to - from) / n * i;
            var a = At(x, y, i % 2 == 0 ? r1 : r0 + (r1 - r0) * .66f, t);
            var b = At(x, y, r0, t);
            Trail(c, $"M{b.X} {b.Y} L{a.X} {a.Y}", w * .3f, w, col, 1);
        }
    }

    /// <summary>Crumbs thrown out between two angles.</summary>
    public static void Crumbs(SKCanvas c, float x, float y, float near, float far, float from, float to, int n, float size, int seed, params Hue[] hues)
    {
        // The seed makes each redraw give the same crumbs; adding or reordering draws from rnd
        // changes the picture.
        var rnd = new Random(seed);
        for (int i = 0; i < n; i++)
        {
            // k sets both size and distance: crumbs at near are 1.3 times size, those at far only
            // half.
            float k = rnd.NextSingle(), s = size * (1.3f - .8f * k);
            // Each crumb keeps to the middle .15 to .85 of its own slice of the angle, so they
            // spread evenly.
            var p = At(x, y, near + (far - near) * k, from + (to - from) * (i + .15f + rnd.NextSingle() * .7f) / n);
            using var q = Turned(rnd.Next(3) == 0 ? Circle(p.X, p.Y, s * .6f) : Poly(s * .2f, (p.X - s * .7f, p.Y - s * .4f),
                (p.X + s * .5f, p.Y - s * .6f), (p.X + s * .8f, p.Y + s * .3f), (p.X - s * .3f, p.Y + s * .6f)), rnd.Next(360), p.X, p.Y);
            // At least one hue is needed as soon as n is above zero.
            Toy(c, q, hues[i % hues.Length], MathF.Max(3, s * .2f), 0, false);
        }
    }

    /// <summary>The blink of a hit: spiky star, coloured outside, white inside.</summary>
    public static void Flash(SKCanvas c, float x, float y, float r, SKColor outer, int spikes = 9, float turn = 0)
    {
        // Odd points are the valleys. Nine spikes make 18 points, 20 degrees apart.
        SKPath Spiky(float k) => Poly(5, Enumerable.Range(0, spikes * 2).Select(i => At(x, y, r * k * (i % 2 == 1 ? .52f : i % 4 == 0 ? 1 : .8f), turn + i * 180f / spikes)).ToArray());
        using var a = Spiky(1);
        using var b = Spiky(.7f);
        Fill(c, a, outer.A(.5f), r * .35f);
        Fill(c, a, outer);
        Fill(c, b, SKColors.White);
    }
}
