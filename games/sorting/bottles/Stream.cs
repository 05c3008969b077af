using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>
/// The liquid between two bottles, painted by the lower one between its glass and its lip ring.
/// It falls from the lip, runs, and its tail falls after the last drop.
/// </summary>
public sealed class Stream
{
    /// <summary>Share of the whole fall that head and tail make in a second, at first and in the end.</summary>
    const float Fall = 6, Faster = 30;

    readonly (float X, float Y, float Size)[] drops = [(-34, -24, 7), (32, -34, 8), (44, -10, 5), (-22, -48, 5)];
    readonly (float X, float Y, float Size)[] bubbles = [(-24, 42, 7), (16, 34, 9), (34, 58, 6)];
    float head, headPace = Fall, tail, tailPace = Fall, time;

    public required Hue Hue { get; init; }
    /// <summary>The lip of the upper bottle as the lower one sees it.</summary>
    public required Vector2 From { get; init; }
    /// <summary>The source gives no more.</summary>
    public bool IsCut { get; set; }
    public bool Arrived => head >= 1;
    public bool Gone => tail >= 1;

    public void Step()
    {
        time += Clock.StepSeconds;
        if (head < 1) { head += headPace * Clock.StepSeconds; headPace += Faster * Clock.StepSeconds; }
        if (IsCut && tail < 1) { tail += tailPace * Clock.StepSeconds; tailPace += Faster * Clock.StepSeconds; }
    }

    public void Paint(SKCanvas c, float surface)
    {
        float x = From.X, y = From.Y, s = MathF.Sign(x);
        float top = y - 40, way = surface + 10 - top;
        float wave = 1.5f * MathF.Sin(time * 31);
        if (Arrived && !Gone) Splash(c, surface);
        c.Save();
        c.ClipRect(new(-200, top + way * MathF.Min(1, tail), 200, top + way * MathF.Min(1, head)));
        // thick at the lip, thinner as it falls
        using var b = new SKPathBuilder();
        b.MoveTo(x + 6 * s, y - 28);
        b.CubicTo(x - 18 * s, y - 30, -18 * s, y - 8, -15 * s, y + 60);
        b.LineTo((-10 + wave) * s, surface);
        b.QuadTo(0, surface + 9, (10 + wave) * s, surface);
        b.LineTo(13 * s, y + 70);
        b.CubicTo(14 * s, y + 20, x - 8 * s, y + 8, x + 6 * s, y + 8);
        b.Close();
        using var path = b.Detach();
        using var body = new SKPaint { IsAntialias = true, Color = Hue.Body };
        c.DrawPath(path, body);
        using var edge = new SKPaint { IsAntialias = true, Color = Pal.Mix(Hue.Body, Hue.Lip, .35f), StrokeWidth = 4, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        c.DrawLine(11 * s, y + 66, (8 + wave) * s, surface - 4, edge);
        (edge.Color, edge.StrokeWidth) = (SKColors.White.A(.7f), 5);
        c.DrawLine(-7 * s, y + 44, (-4 + wave) * s, surface - 24, edge);
        c.Restore();
    }

    void Splash(SKCanvas c, float surface)
    {
        using var p = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 4 };
        for (int i = 0; i < 2; i++)
        {
            float t = (time * 2.4f + i * .5f) % 1, r = 18 + 34 * t;
            p.Color = SKColors.White.A(.9f * (1 - t));
            c.DrawOval(0, surface, r, r * .2f, p);
        }
        p.IsStroke = false;
        for (int i = 0; i < drops.Length; i++)
        {
            // each drop jumps out of the water and falls back
            var (x, y, size) = drops[i];
            float t = (time * 3 + i * .27f) % 1, up = 4 * t * (1 - t);
            p.Color = Hue.Body;
            c.DrawCircle(x * (.5f + .6f * t), surface + y * up * 1.3f, size * (.5f + .5f * up), p);
        }
        for (int i = 0; i < bubbles.Length; i++)
        {
            var (x, y, size) = bubbles[i];
            float t = (time * 1.7f + i * .35f) % 1;
            p.Color = Hue.Light.A(.75f * (1 - t));
            c.DrawCircle(x + 5 * MathF.Sin(time * 9 + i), surface + y * (1.2f - t), size, p);
        }
    }
}
