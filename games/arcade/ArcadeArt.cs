using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade;

/// <summary>Marks of speed and force that the arcade games share.</summary>
static class ArcadeArt
{
    /// <summary>Motion trail along a line: broad and clear at its end, thin and faint at its start.</summary>
    public static void Trail(SKCanvas c, SKPath line, float width, SKColor col, float strength = .6f, int steps = 26)
    {
        using var m = new SKPathMeasure(line, false, 2);
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        SKPoint from = default, to = default;
        for (int i = 0; i <= steps; i++)
        {
            float k = i / (float)steps;
            m.GetPositionAndTangent(m.Length * k, out var p, out var t);
            float w = width / 2 * (.06f + .94f * k);
            left.Add(new(p.X - t.Y * w, p.Y + t.X * w));
            right.Insert(0, new(p.X + t.Y * w, p.Y - t.X * w));
            if (i == 0) from = p;
            to = p;
        }
        using var strip = Build(b => b.AddPoly([.. left, .. right], true));
        using var cap = Circle(to.X, to.Y, width / 2);
        using var body = strip.Op(cap, SKPathOp.Union)!;
        using var sh = SKShader.CreateLinearGradient(from, to, [col.A(0), col.A(strength)], SKShaderTileMode.Clamp);
        using var q = new SKPaint { IsAntialias = true, Shader = sh };
        c.DrawPath(body, q);
    }

    /// <summary>Pieces thrown out on an arc round a point; near ones large, far ones small.</summary>
    public static void Chips(SKCanvas c, float x, float y, float near, float far, int n, float from, float to, int seed, float size, params Hue[] hues)
    {
        var rnd = new Random(seed);
        for (int i = 0; i < n; i++)
        {
            float k = rnd.NextSingle(), a = from + (to - from) * (i + .2f + rnd.NextSingle() * .6f) / n, s = size * (1.25f - .7f * k);
            var p = At(x, y, near + (far - near) * k, a);
            using var q = Turned(rnd.Next(3) == 0 ? Circle(p.X, p.Y, s * .55f) : Block(p.X, p.Y, s * 1.35f, s, s * .32f), rnd.Next(180), p.X, p.Y);
            Toy(c, q, hues[i % hues.Length], s * .22f, 0, false);
        }
    }

    /// <summary>The blink of a hit: spiky star, coloured outside, white inside.</summary>
    public static void Flash(SKCanvas c, float x, float y, float r, SKColor outer, int spikes = 9, float turn = 0)
    {
        SKPath Spiky(float k) => Poly(5, Enumerable.Range(0, spikes * 2).Select(i => At(x, y, r * k * (i % 2 == 1 ? .52f : i % 4 == 0 ? 1 : .8f), turn + i * 180f / spikes)).ToArray());
        using var a = Spiky(1);
        using var b = Spiky(.7f);
        Fill(c, a, outer.A(.5f), r * .35f);
        Fill(c, a, outer);
        Fill(c, b, SKColors.White);
    }
}
