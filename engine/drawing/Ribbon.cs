namespace Tessarine.Engine;

/// <summary>
/// A line whose width or colour changes along its way: a strip of triangles, four places across. The outer two are clear,
/// so that its edge is as soft as any other.
/// </summary>
sealed class Ribbon
{
    /// <summary>Stage units between two places at which width and colour are looked at; longer lines have longer steps.</summary>
    const float Step = 8;
    const int Fewest = 8, Most = 128;
    /// <summary>Places and widths of its round ends, as shares of half its width.</summary>
    static readonly (float Out, float Half)[] End = [(.26f, .966f), (.5f, .866f), (.71f, .707f), (.87f, .5f), (.966f, .26f), (1, 0)];
    static readonly int[] TwoTriangles = [0, 1, 4, 1, 4, 5];

    /// <summary>Those made so far by their number of steps, so that running trails leave no garbage.</summary>
    [ThreadStatic] static Dictionary<int, Ribbon>? kept;

    readonly int steps;
    readonly SKPoint[] line, places;
    readonly SKColor[] colours;
    readonly ushort[] corners;

    Ribbon(int steps)
    {
        this.steps = steps;
        int count = steps + 1 + 2 * End.Length;
        line = new SKPoint[steps + 1];
        places = new SKPoint[count * 4];
        colours = new SKColor[count * 4];
        corners = [.. from i in Enumerable.Range(0, count - 1) from k in Enumerable.Range(0, 3) from corner in TwoTriangles select (ushort)(i * 4 + k + corner)];
    }

    public static void Draw(SKCanvas c, SKPathMeasure way, float from, float to, SKPaint paint, in Coat coat, Func<float, float>? taper)
    {
        int steps = Fewest;
        while (steps < Most && steps * Step < to - from) steps *= 2;
        kept ??= [];
        if (!kept.TryGetValue(steps, out var ribbon)) kept[steps] = ribbon = new(steps);
        ribbon.Lay(way, from, to, paint.StrokeWidth / 2, coat, taper, .5f / MathF.Max(.01f, new Vector2(c.TotalMatrix.ScaleX, c.TotalMatrix.SkewY).Length()));
        using var strip = SKVertices.CreateCopy(SKVertexMode.Triangles, ribbon.places, null, ribbon.colours, ribbon.corners);
        (paint.Style, paint.Color) = (SKPaintStyle.Fill, SKColors.White);
        c.DrawVertices(strip, SKBlendMode.Dst, paint);
    }

    /// <param name="edge">Half a pixel.</param>
    void Lay(SKPathMeasure way, float from, float to, float full, in Coat coat, Func<float, float>? taper, float edge)
    {
        for (int i = 0; i <= steps; i++) line[i] = way.GetPosition(from + (to - from) * i / steps);
        int caps = coat.Cut ? 0 : End.Length;
        for (int i = 0; i < places.Length / 4; i++)
        {
            int step = Math.Clamp(i - End.Length, 0, steps), beyond = i - End.Length - step;
            // across the way between its neighbours, so that the strip bends softly
            SKPoint p = line[step], before = line[Math.Max(0, step - 1)], after = line[Math.Min(steps, step + 1)];
            var ahead = Vector2.Normalize(new(after.X - before.X, after.Y - before.Y));
            if (!float.IsFinite(ahead.X)) ahead = Vector2.UnitX;
            float t = (from + (to - from) * step / steps) / way.Length, half = full * (taper?.Invoke(t) ?? 1);
            if (beyond != 0 && caps > 0)
            {
                var (far, share) = End[Math.Abs(beyond) - 1];
                float further = far * half * MathF.Sign(beyond);
                p += new SKPoint(ahead.X * further, ahead.Y * further);
                half *= share;
            }
            float inner = MathF.Max(0, half - edge), outer = half + edge;
            var colour = coat.At(t);
            // thinner than a pixel it pales instead
            if (half < edge) colour = colour.WithAlpha((byte)(colour.Alpha * half / edge));
            for (int k = 0; k < 4; k++)
            {
                float side = k switch { 0 => -outer, 1 => -inner, 2 => inner, _ => outer };
                places[i * 4 + k] = new(p.X - ahead.Y * side, p.Y + ahead.X * side);
                colours[i * 4 + k] = k is 0 or 3 ? colour.WithAlpha(0) : colour;
            }
        }
    }
}
