/*
 * Gathers the points of a way and paints them as a rounded band with chevrons. Add lengthens the
 * way and notes when each chevron is due; the instance Paint turns the points into a path and
 * hands it to the static Paint, which can draw any path without a ribbon. Eaten is a length but
 * Shown a share, so only Eaten is divided by the length.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>The drawn way: a soft ribbon in the child's hue. Its chevrons pop up one by one and are eaten up behind the child.</summary>
public sealed class Ribbon : Drawer
{
    public const float Width = 56, Every = 54;
    const float Pop = .08f;

    readonly List<double> born = [];
    List<Vector2> points = [];
    float length;

    public Hue Hue { get; set; } = Pal.Sky;
    /// <summary>So much of it is gone.</summary>
    public float Eaten { get; set; }
    /// <summary>Shown up to this share: it rolls back when the way led nowhere.</summary>
    public float Shown { get; set; } = 1;
    public float Length => length;
    public IReadOnlyList<Vector2> Points => points;

    /// <summary>
    /// Starts a new list instead of emptying the old one, so whoever still holds Points keeps the
    /// former way.
    /// </summary>
    public void Clear() { points = []; born.Clear(); (length, Eaten, Shown) = (0, 0, 1); }

    public void Add(Vector2 p)
    {
        if (points.Count > 0) length += Vector2.Distance(points[^1], p);
        points.Add(p);
        while (born.Count * Every + Every < length) born.Add(Time.Now);
    }

    static Coat[] Coats(Hue h) =>
    [
        new(Pal.Ink.Shadow.A(.2f)) { Down = .24f },
        new(h.Lip) { Down = .125f },
        new(h.Body),
        new(Pal.Mix(h.Body, h.Light, .45f), .72f) { Down = -.06f },
        new(Pal.Mix(h.Body, h.Light, .2f), .6f) { Down = .02f },
    ];

    protected override void Paint(SKCanvas canvas)
    {
        if (points.Count < 2 || length < 1) return;
        using var way = Build(b =>
        {
            b.MoveTo(points[0].X, points[0].Y);
            // Inner points only pull the curve, which runs from middle to middle; with two points
            // the loop is skipped and the line is straight.
            for (int i = 1; i < points.Count - 1; i++)
            {
                var mid = (points[i] + points[i + 1]) / 2;
                b.QuadTo(points[i].X, points[i].Y, mid.X, mid.Y);
            }
            b.LineTo(points[^1].X, points[^1].Y);
        });
        Paint(canvas, way, Hue, Eaten / length, Shown, i => i < born.Count ? Math.Clamp((float)(Time.Now - born[i]) / Pop, 0, 1) : 1);
    }

    public static void Paint(SKCanvas c, SKPath way, Hue h, float from = 0, float to = 1, Func<int, float>? size = null)
    {
        Line(c, way, Width, Coats(h), null, from, to);
        using var measure = new SKPathMeasure(way, false, 2);
        using var sign = Svg("M-6 -12 L7 0 L-6 12");
        int number = 0;
        // Chevron n needs 34 + 54 * n + 20 = 54 * (n + 1) of way, the same bound at which Add
        // notes its birth. The number also counts the eaten ones skipped below, or the rest would
        // take wrong birth times.
        for (float at = 34; at < measure.Length * to - 20; at += Every, number++)
        {
            if (at < measure.Length * from + 6) continue;
            measure.GetPositionAndTangent(at, out var p, out var t);
            c.Save();
            c.Translate(p.X, p.Y);
            c.RotateDegrees(MathF.Atan2(t.Y, t.X) * 180 / MathF.PI);
            c.Scale(MathF.Max(.01f, size?.Invoke(number) ?? 1));
            Line(c, sign, SKColors.White.A(.75f), 9);
            c.Restore();
        }
    }
}
