namespace Tessarine.Games.Sorting.Bottles;

/// <summary>
/// The liquid between two bottles, painted by the lower one between its glass and its lip ring.
/// It falls from the lip, runs, and its tail falls after the last drop.
/// </summary>
public sealed class Stream
{
    /// <summary>Share of the whole fall that head and tail make in a second, at first and in the end.</summary>
    const float Fall = 6, Faster = 30;
    /// <summary>The bow over the lip: how long it is, and how far down it reaches.</summary>
    const float Bow = 84, Bend = 70;
    /// <summary>The stream ends in a round drop below and in a point above, and dips into the surface.</summary>
    const float HeadLength = 22, TailLength = 90, Dip = 8;
    const int Points = 40;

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
        if (Arrived && !Gone) Splash(c, surface);
        float whole = Bow + MathF.Max(0, surface + Dip - Start.Y - Bend), from = whole * MathF.Min(1, tail), to = whole * MathF.Min(1, head);
        if (to - from < 4) return;
        SKPoint[] edges = new SKPoint[2 * Points], light = new SKPoint[Points], dark = new SKPoint[Points];
        for (int i = 0; i < Points; i++)
        {
            // closest together at both ends, which are round
            float way = from + (to - from) * (1 - MathF.Cos(MathF.PI * i / (Points - 1))) / 2;
            var (middle, across) = At(way, whole);
            float half = Half(way, whole) * Round((to - way) / HeadLength) * (tail > 0 ? Round((way - from) / TailLength) : 1);
            SKPoint Aside(float share) { var p = middle + across * half * share; return new(p.X, p.Y); }
            (edges[i], edges[^(i + 1)], light[i], dark[i]) = (Aside(-1), Aside(1), Aside(-.4f), Aside(.75f));
        }
        using var path = Line(edges, 0, edges.Length);
        using var p = new SKPaint { IsAntialias = true, Color = Hue.Body };
        c.DrawPath(path, p);
        using var shade = Line(dark, 5, Points - 5);
        (p.IsStroke, p.StrokeCap, p.StrokeWidth, p.Color) = (true, SKStrokeCap.Round, 4, Pal.Mix(Hue.Body, Hue.Lip, .35f));
        c.DrawPath(shade, p);
        using var shine = Line(light, 8, Points - 8);
        (p.StrokeWidth, p.Color) = (5, SKColors.White.A(.7f));
        c.DrawPath(shine, p);
    }

    static SKPath Line(SKPoint[] points, int from, int to)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(points[from]);
        for (int i = from + 1; i < to; i++) b.LineTo(points[i]);
        return b.Detach();
    }

    /// <summary>Just within the lip, where the upper bottle's ring hides it.</summary>
    Vector2 Start => From + new Vector2(6 * MathF.Sign(From.X), -10);

    /// <summary>Over the lip in a bow, then straight down, trembling a little the further it falls.</summary>
    (Vector2 Middle, Vector2 Across) At(float way, float whole)
    {
        float t = MathF.Min(1, way / Bow), left = 1 - t;
        var along = Vector2.Normalize(new Vector2(-left * Start.X, t * Bend));
        float tremble = 1.5f * MathF.Sin(time * 31) * way / whole;
        return (new(Start.X * left * left + tremble, Start.Y + Bend * t * t + MathF.Max(0, way - Bow)), new(along.Y, -along.X));
    }

    /// <summary>Thick at the lip, thinner as it falls.</summary>
    static float Half(float way, float whole) => way < Bow ? 18 - 4 * way / Bow : 14 - 4 * (way - Bow) / MathF.Max(1, whole - Bow);
    static float Round(float share) => share >= 1 ? 1 : MathF.Sqrt(MathF.Max(0, share * (2 - share)));

    void Splash(SKCanvas c, float surface)
    {
        c.Save();
        c.ClipPath(BottleShape.Inner, SKClipOperation.Intersect, true);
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
        c.Restore();
    }
}
