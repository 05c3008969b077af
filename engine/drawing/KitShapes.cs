namespace Tessarine.Engine;

public static partial class Kit
{
    public static SKPath Circle(float x, float y, float r) => Build(b => b.AddCircle(x, y, r));

    public static SKPath Oval(float x, float y, float rx, float ry) => Build(b => b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry)));

    public static SKPath Round(SKRect r, float radius) => Build(b => b.AddRoundRect(r, radius, radius));

    /// <summary>Rounded rectangle around a centre.</summary>
    public static SKPath Block(float cx, float cy, float w, float h, float radius) => Round(Box(cx, cy, w, h), radius);

    public static SKRect Box(float cx, float cy, float w, float h) => new(cx - w / 2, cy - h / 2, cx + w / 2, cy + h / 2);

    public static SKPath Svg(string d) => SKPath.ParseSvgPathData(d)!;

    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var b = new SKPathBuilder();
        draw(b);
        return b.Detach();
    }

    /// <summary>Closed polygon with every corner rounded.</summary>
    public static SKPath Poly(float radius, params (float X, float Y)[] p) => Build(b =>
    {
        int n = p.Length;
        b.MoveTo((p[n - 1].X + p[0].X) / 2, (p[n - 1].Y + p[0].Y) / 2);
        for (int i = 0; i < n; i++)
        {
            var q = p[(i + 1) % n];
            b.ArcTo(p[i].X, p[i].Y, (p[i].X + q.X) / 2, (p[i].Y + q.Y) / 2, radius);
        }

        b.Close();
    });

    /// <summary>Regular polygon (6 = hexagon) with rounded corners; turn in degrees.</summary>
    public static SKPath Ngon(float x, float y, float r, int n, float radius, float turn = -90) =>
        Poly(radius, Enumerable.Range(0, n).Select(i => At(x, y, r, turn + 360f * i / n)).ToArray());

    public static SKPath StarPath(float x, float y, float r, float inner = .56f, float radius = -1) =>
        Poly(radius < 0 ? r * .16f : radius, Enumerable.Range(0, 10).Select(i => At(x, y, i % 2 == 0 ? r : r * inner, -90 + 36 * i)).ToArray());

    public static SKPath HeartPath(float x, float y, float r) => Moved(Scaled(Svg(
        "M0 .92 C-.2 .78 -1.02 .2 -1.02 -.34 C-1.02 -.72 -.76 -.92 -.48 -.92 C-.26 -.92 -.08 -.8 0 -.62 C.08 -.8 .26 -.92 .48 -.92 C.76 -.92 1.02 -.72 1.02 -.34 C1.02 .2 .2 .78 0 .92 Z"), r), x, y);

    /// <summary>A line as a solid shape: round ends, round joints. Feed the result to Toy.</summary>
    public static SKPath Tube(SKPath line, float width)
    {
        using var p = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round
        };
        using var raw = p.GetFillPath(line)!;
        return raw.Simplify() ?? new SKPath(raw);
    }

    public static (float X, float Y) At(float x, float y, float r, float degrees)
    {
        var (s, k) = MathF.SinCos(degrees * MathF.PI / 180);
        return (x + r * k, y + r * s);
    }

    public static SKPath Moved(SKPath p, float dx, float dy) => With(p, SKMatrix.CreateTranslation(dx, dy));

    public static SKPath Scaled(SKPath p, float s) => With(p, SKMatrix.CreateScale(s, s));

    public static SKPath Turned(SKPath p, float degrees, float x, float y) => With(p, SKMatrix.CreateRotationDegrees(degrees, x, y));

    static SKPath With(SKPath p, SKMatrix m) => Build(b => b.AddPath(p, in m));
}
