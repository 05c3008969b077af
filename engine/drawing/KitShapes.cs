namespace Tessarine.Engine;

/// <summary>Shapes, and what can be done with them. Whoever asks for one disposes it.</summary>
public static partial class Kit
{
    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var b = new SKPathBuilder();
        draw(b);
        return b.Detach();
    }

    public static SKPath Svg(string d) => SKPath.ParseSvgPathData(d)!;

    /// <summary>A shape given around 0,0 by units of <paramref name="r"/>.</summary>
    public static SKPath Svg(string d, float x, float y, float r) => Moved(Scaled(Svg(d), r), x, y);

    public static SKPath Circle(float x, float y, float r) => Build(b => b.AddCircle(x, y, r));
    public static SKPath Oval(float x, float y, float rx, float ry) => Build(b => b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry)));
    public static SKPath Round(SKRect r, float radius) => Build(b => b.AddRoundRect(r, radius, radius));
    /// <summary>Rounded rectangle around a centre.</summary>
    public static SKPath Block(float x, float y, float w, float h, float radius) => Round(Box(x, y, w, h), radius);
    public static SKRect Box(float x, float y, float w, float h) => new(x - w / 2, y - h / 2, x + w / 2, y + h / 2);

    /// <summary>Closed polygon with every corner rounded.</summary>
    public static SKPath Poly(float radius, params (float X, float Y)[] corners) => Build(b =>
    {
        var last = corners[^1];
        b.MoveTo((last.X + corners[0].X) / 2, (last.Y + corners[0].Y) / 2);
        for (int i = 0; i < corners.Length; i++)
        {
            var (at, next) = (corners[i], corners[(i + 1) % corners.Length]);
            b.ArcTo(at.X, at.Y, (at.X + next.X) / 2, (at.Y + next.Y) / 2, radius);
        }
        b.Close();
    });

    /// <summary>Regular polygon (6 = hexagon) with rounded corners; turn in degrees.</summary>
    public static SKPath Ngon(float x, float y, float r, int n, float radius, float turn = -90) =>
        Poly(radius, [.. Enumerable.Range(0, n).Select(i => At(x, y, r, turn + 360f * i / n))]);

    /// <summary>Its corners are rounded in proportion, unless a <paramref name="radius"/> is given.</summary>
    public static SKPath StarPath(float x, float y, float r, float inner = .56f, float? radius = null) =>
        Poly(radius ?? r * .16f, [.. Enumerable.Range(0, 10).Select(i => At(x, y, i % 2 == 0 ? r : r * inner, -90 + 36 * i))]);

    public static SKPath HeartPath(float x, float y, float r) => Svg("""
        M0 .92 C-.2 .78 -1.02 .2 -1.02 -.34 C-1.02 -.72 -.76 -.92 -.48 -.92 C-.26 -.92 -.08 -.8 0 -.62
        C.08 -.8 .26 -.92 .48 -.92 C.76 -.92 1.02 -.72 1.02 -.34 C1.02 .2 .2 .78 0 .92 Z
        """, x, y, r);

    /// <summary>A line as a solid shape: round ends, round joints. Feed the result to <see cref="Toy"/>.</summary>
    public static SKPath Tube(SKPath line, float width)
    {
        using var pen = Pen(width);
        using var raw = pen.GetFillPath(line)!;
        return raw.Simplify() ?? new SKPath(raw);
    }

    /// <summary>One outline around all parts, which it disposes.</summary>
    public static SKPath Joined(params ReadOnlySpan<SKPath> parts)
    {
        var all = parts[0];
        foreach (var part in parts[1..])
            using (part) using (var before = all) all = before.Op(part, SKPathOp.Union)!;
        return all;
    }

    /// <summary>The place at a distance and an angle from another one.</summary>
    public static (float X, float Y) At(float x, float y, float r, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (x + r * cos, y + r * sin);
    }

    public static SKPath Moved(SKPath p, float dx, float dy) => With(p, SKMatrix.CreateTranslation(dx, dy));
    public static SKPath Scaled(SKPath p, float s) => With(p, SKMatrix.CreateScale(s, s));
    public static SKPath Turned(SKPath p, float degrees, float x, float y) => With(p, SKMatrix.CreateRotationDegrees(degrees, x, y));
    /// <summary>Laid wherever a matrix takes it.</summary>
    public static SKPath With(SKPath p, SKMatrix m) => Build(b =>
    {
        // a ring keeps its hole
        b.FillType = p.FillType;
        b.AddPath(p, in m);
        // often nobody else holds it, and it must not be cleared away while it is copied
        GC.KeepAlive(p);
    });
}
