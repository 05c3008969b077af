namespace Tessarine.Engine;

/// <summary>Lines in several coats, with a width and a colour that can change along the way. <see cref="Stroke"/> draws with it.</summary>
public static partial class Kit
{
    /// <param name="taper">Gets the place on the line, 0 to 1; gives its share of the width.</param>
    /// <param name="from">With <paramref name="to"/>, the shown share of the line.</param>
    /// <param name="run">How far the dashes have moved on.</param>
    public static void Line(SKCanvas c, SKPath way, float width, ReadOnlySpan<Coat> coats, Func<float, float>? taper = null, float from = 0, float to = 1, float run = 0)
    {
        using var measure = new SKPathMeasure(way, false, 2);
        float length = measure.Length, start = length * Math.Clamp(from, 0, 1), end = length * Math.Clamp(to, 0, 1);
        if (end <= start || width <= 0) return;
        using var part = start > 0 || end < length ? Piece(measure, start, end) : null;
        foreach (var coat in coats)
        {
            c.Save();
            c.Translate(0, coat.Down * width);
            using var pen = Pen(width * coat.Wide);
            using var soft = coat.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, coat.Blur * width / 2) : null;
            (pen.Color, pen.MaskFilter) = (coat.Colour, soft);
            if (coat.Cut) pen.StrokeCap = SKStrokeCap.Butt;
            float dash = MathF.Max(.1f, coat.Dash * width), period = dash + coat.Gap * width;
            bool even = taper == null && coat.Tail == null;
            if (coat.Gap <= 0 && even) c.DrawPath(part ?? way, pen);
            else if (coat.Gap <= 0) Ribbon.Draw(c, measure, start, end, pen, coat, taper);
            else if (even)
            {
                using var dashes = SKPathEffect.CreateDash([dash, period - dash], (start - run) % period);
                pen.PathEffect = dashes;
                c.DrawPath(part ?? way, pen);
            }
            else Dashes(c, measure, start, end, pen, coat, taper, dash, period, run % period);
            c.Restore();
        }
    }

    static SKPath Piece(SKPathMeasure measure, float start, float end) => Build(b => measure.GetSegment(start, end, b, true));

    /// <summary>Each dash has the width and colour of its middle.</summary>
    static void Dashes(SKCanvas c, SKPathMeasure measure, float start, float end, SKPaint pen, in Coat coat, Func<float, float>? taper, float dash, float period, float run)
    {
        float full = pen.StrokeWidth;
        for (float at = MathF.Floor((start - run) / period) * period + run; at < end; at += period)
        {
            float a = MathF.Max(start, at), b = MathF.Min(end, at + dash), t = (a + b) / 2 / measure.Length;
            if (b <= a) continue;
            pen.StrokeWidth = full * (taper?.Invoke(t) ?? 1);
            pen.Color = coat.At(t);
            using var piece = Piece(measure, a, b);
            if (pen.StrokeWidth > 0) c.DrawPath(piece, pen);
        }
    }
}
