using System.Runtime.InteropServices;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// A small layer of its own for the drops: discs, blurred by four taps at a time until they run into one another, then
/// cut at a threshold and lit along the edges. All on the processor, at half the stage's size: two or three milliseconds.
/// </summary>
sealed class LiquidLayer
{
    public const float Shrink = 2;
    /// <summary>How far the light edges reach; nothing closer to the border is painted.</summary>
    const int Border = 8;
    const float Cut = .5f, Soft = .1f, Full = Cut + Soft / 2, Faint = .01f;

    readonly SKRect area;
    readonly int width, height;
    readonly uint[] pixels;
    float[] field, other;
    int top, bottom, left, right;

    public LiquidLayer(SKRect area)
    {
        this.area = area;
        (width, height) = ((int)(area.Width / Shrink) + 2 * Border, (int)(area.Height / Shrink) + 2 * Border);
        (pixels, field, other) = (new uint[width * height], new float[width * height], new float[width * height]);
    }

    public void Begin()
    {
        Array.Clear(field);
        Array.Clear(other);
        (top, bottom, left, right) = (height, 0, width, 0);
    }

    /// <summary>Place and radius in stage units.</summary>
    public void Disc(float x, float y, float radius)
    {
        float cx = (x - area.Left) / Shrink + Border, cy = (y - area.Top) / Shrink + Border, r = radius / Shrink;
        int x0 = Math.Max(Border, (int)(cx - r - 1)), x1 = Math.Min(width - Border - 1, (int)(cx + r + 1));
        int y0 = Math.Max(Border, (int)(cy - r - 1)), y1 = Math.Min(height - Border - 1, (int)(cy + r + 1));
        if (x0 > x1 || y0 > y1) return;
        (top, bottom, left, right) = (Math.Min(top, y0), Math.Max(bottom, y1), Math.Min(left, x0), Math.Max(right, x1));
        for (int py = y0; py <= y1; py++)
        {
            float dy = py - cy, inner = r * r - dy * dy;
            if (inner <= 0) continue;
            float half = MathF.Sqrt(inner);
            int from = Math.Max(x0, (int)MathF.Ceiling(cx - half)), to = Math.Min(x1, (int)(cx + half));
            if (to >= from) field.AsSpan(py * width + from, to - from + 1).Fill(1);
        }
    }

    public bool IsEmpty => bottom < top;

    // ------------------------------------------------------------------ blur

    /// <summary>Each round looks at four places around each point, further away from round to round.</summary>
    public void Blur(int iterations, float spread)
    {
        int room = (int)MathF.Ceiling(iterations * (.5f + iterations * spread / 2)) + 1;
        (top, bottom) = (Math.Max(Border, top - room), Math.Min(height - Border - 1, bottom + room));
        (left, right) = (Math.Max(Border, left - room), Math.Min(width - Border - 1, right + room));
        for (int i = 0; i < iterations; i++)
        {
            float o = .5f + i * spread;
            int whole = (int)o;
            Taps(whole, o - whole, 1);
            Taps(whole, o - whole, width);
        }
    }

    /// <summary>The mean of two places, each between two points, to both sides along a row or a column.</summary>
    void Taps(int whole, float part, int stride)
    {
        int near = whole * stride, far = near + stride, lanes = Vector<float>.Count;
        float a = (1 - part) / 2, b = part / 2;
        var (va, vb) = (new Vector<float>(a), new Vector<float>(b));
        for (int y = top; y <= bottom; y++)
        {
            int i = y * width + left, end = y * width + right;
            for (; i + lanes <= end; i += lanes)
                (va * (At(i - near) + At(i + near)) + vb * (At(i - far) + At(i + far))).CopyTo(other, i);
            for (; i <= end; i++)
                other[i] = a * (field[i - near] + field[i + near]) + b * (field[i - far] + field[i + far]);
        }
        (field, other) = (other, field);

        Vector<float> At(int i) => new(field, i);
    }

    // ------------------------------------------------------------------ light

    /// <summary>Cuts the blurred discs and paints them in a hue: light on the upper left edge, shade on the lower one, a shine within.</summary>
    public void Paint(SKCanvas canvas, Hue hue)
    {
        int rows = bottom - top + 1, columns = right - left + 1, lanes = Vector<float>.Count;
        if (rows <= 0 || columns <= 0) return;
        var (lip, shadow) = (Of(hue.Lip), Of(hue.Shadow));
        for (int y = top; y <= bottom; y++)
        {
            var tone = Tone(hue, (float)(y - Border) / (height - 2 * Border));
            uint plain = Pack(tone, 1);
            int i = y * width + left, end = i + columns, target = (y - top) * columns;
            while (i < end)
            {   // most of the layer is empty or deep water: whole lanes at once
                bool empty = i + lanes <= end && IsEmptyAt(i), deep = !empty && i + lanes <= end && IsDeepAt(i);
                int n = empty || deep ? lanes : 1;
                if (n > 1) pixels.AsSpan(target, n).Fill(deep ? plain : 0);
                else pixels[target] = Light(i, tone, lip, shadow);
                i += n;
                target += n;
            }
        }
        Show(canvas, columns, rows);
    }

    bool IsEmptyAt(int i) => Vector.LessThanAll(new Vector<float>(field, i), new(Faint)) && Vector.LessThanAll(new Vector<float>(field, i - 6 * width), new(Faint));
    bool IsDeepAt(int i) => Vector.GreaterThanAll(new Vector<float>(field, i), new(Full))
        && Vector.GreaterThanAll(new Vector<float>(field, i + 4 * width + 1), new(Full)) && Vector.GreaterThanAll(new Vector<float>(field, i - 4 * width - 2), new(Full));

    uint Light(int i, Vector3 tone, Vector3 lip, Vector3 shadow)
    {
        // a soft shadow falls from what lies a little higher
        float shade = .3f * Math.Min(1, field[i - 6 * width] * 1.1f), m = Mask(field[i]);
        if (m <= 0) return Pack(shadow * shade, shade);
        // the lower edge turns dark, the upper one shows a dark rim with a bright line inside it
        float rim = 1 - Mask(field[i - 2 * width - 1]), line = (1 - Mask(field[i - 4 * width - 2])) * (1 - rim);
        var c = Vector3.Lerp(tone, lip, .62f * (1 - Mask(field[i + 4 * width + 1])));
        c = Vector3.Lerp(Vector3.Lerp(c, lip, .35f * rim), Vector3.One, .8f * line);
        shade *= 1 - m;
        return Pack(c * m + shadow * shade, m + shade);
    }

    void Show(SKCanvas canvas, int columns, int rows)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(columns, rows, SKColorType.Bgra8888, SKAlphaType.Premul),
            MemoryMarshal.AsBytes(pixels.AsSpan(0, columns * rows)), columns * 4);
        float x = area.Left + (left - Border) * Shrink, y = area.Top + (top - Border) * Shrink;
        canvas.DrawImage(image, new SKRect(x, y, x + columns * Shrink, y + rows * Shrink), new SKSamplingOptions(SKFilterMode.Linear));
    }

    static float Mask(float f) => Math.Clamp((f - Cut) / Soft + .5f, 0, 1);

    static Vector3 Tone(Hue h, float t) => t < .5f
        ? Vector3.Lerp(Vector3.Lerp(Of(h.Light), Of(h.Body), .7f), Of(h.Body), t * 2)
        : Vector3.Lerp(Of(h.Body), Vector3.Lerp(Of(h.Body), Of(h.Lip), .55f), t * 2 - 1);

    static Vector3 Of(SKColor c) => new Vector3(c.Red, c.Green, c.Blue) / 255;
    /// <summary>Colour already multiplied with its alpha.</summary>
    static uint Pack(Vector3 c, float alpha) => (uint)(alpha * 255) << 24 | (uint)(c.X * 255) << 16 | (uint)(c.Y * 255) << 8 | (uint)(c.Z * 255);
}
