using static Tessarine.Engine.Kit;
using static Tessarine.Common.Sketch;

namespace Tessarine.Common;

/// <summary>
/// Outlines as text, joined by &amp; and cut out by %:
/// <code>
/// o x y rx ry turn           oval                  b x y width height radius turn     block
/// p radius x y x y ...       polygon               s x y r points inner rounding      star
/// f x y r petals             flower                h x y r                            heart
/// l width M...               line                  M...                               any path
/// </code>
/// </summary>
public static class Shapes
{
    public static SKPath Outline(string text)
    {
        SKPath? all = null;
        int from = 0;
        while (from < text.Length)
        {
            int to = text.IndexOfAny(['&', '%'], from);
            if (to < 0) to = text.Length;
            var shape = One(text[from..to].Trim());
            if (all == null) all = shape;
            else
                using (shape) using (var before = all)
                    all = before.Op(shape, text[from - 1] == '&' ? SKPathOp.Union : SKPathOp.Difference)!;
            from = to + 1;
        }
        return all!;
    }

    static SKPath One(string text)
    {
        if (text[0] == 'M') return Svg(text);
        if (text[0] == 'l')
        {
            int way = text.IndexOf('M');
            using var line = Svg(text[way..]);
            return Tube(line, Numbers(text[1..way])[0]);
        }
        var n = Numbers(text[1..]);
        return text[0] switch
        {
            'o' => Turned(Oval(n[0], n[1], n[2], n.Or(3, n[2])), n.Or(4, 0), n[0], n[1]),
            'b' => Turned(Block(n[0], n[1], n[2], n[3], n.Or(4, 6)), n.Or(5, 0), n[0], n[1]),
            'h' => HeartPath(n[0], n[1], n[2]),
            'p' => Poly(n[0], [.. Enumerable.Range(0, n.Length / 2).Select(i => (n[1 + 2 * i], n[2 + 2 * i]))]),
            's' => Star(n[0], n[1], n[2], (int)n.Or(3, 5), n.Or(4, .55f), n.Or(5, .12f)),
            'f' => Flower(n[0], n[1], n[2], (int)n[3]),
            _ => throw new FormatException($"no shape begins like \"{text}\""),
        };
    }

    static SKPath Star(float x, float y, float r, int points, float inner, float rounding) =>
        Poly(r * rounding, [.. Enumerable.Range(0, points * 2).Select(i => At(x, y, i % 2 == 0 ? r : r * inner, -90 + 180f * i / points))]);

    static SKPath Flower(float x, float y, float r, int petals)
    {
        float petal = r * MathF.Sin(MathF.PI / petals) * 1.12f;
        return Joined([Circle(x, y, r - petal * .4f), .. Enumerable.Range(0, petals).Select(i =>
        {
            var (px, py) = At(x, y, r - petal * .55f, -90 + 360f * i / petals);
            return Circle(px, py, petal);
        })]);
    }
}
