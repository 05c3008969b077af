using System.Runtime.InteropServices;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// A small layer of its own for the drops: discs, blurred by four taps at a time until they run into one another, then
/// cut at a threshold and lit along the edges. All on the processor, at half the stage's size: a millisecond or two.
/// </summary>
sealed class LiquidLayer
{
    public const float Shrink = 2;
    /// <summary>How far the light edges reach; nothing closer to the border is painted.</summary>
    const int Border = 8;
    const float Cut = .5f, Soft = .1f, Full = Cut + Soft / 2;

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
        int rows = bottom - top + 1, columns = right - left + 1;
        if (rows <= 0 || columns <= 0) return;
        for (int y = top; y <= bottom; y++)
        {
            var tone = Tone(hue, (float)(y - Border) / (height - 2 * Border));
            var (lip, shadow) = (Of(hue.Lip), Of(hue.Shadow));
            uint plain = Pack(tone, 1);
            int row = y * width, target = (y - top) * columns;
            for (int x = left; x <= right; x++, target++)
            {
                int i = row + x;
                float f = field[i];
                // a soft shadow falls from what lies a little higher
                float shade = .3f * Math.Min(1, field[i - 6 * width] * 1.1f);
                if (f < Cut - Soft / 2) { pixels[target] = shade < .004f ? 0 : Pack(shadow * shade, shade); continue; }
                if (f > Full && field[i + 4 * width + 1] > Full && field[i - 4 * width - 2] > Full) { pixels[target] = plain; continue; }
                float m = Mask(f, Cut);
                var c = tone;
                // the lower edge turns dark, the upper one shows a dark rim with a bright line inside it
                c = Vector3.Lerp(c, lip, .62f * (1 - Mask(field[i + 4 * width + 1], Cut)));
                float rim = 1 - Mask(field[i - 2 * width - 1], Cut), line = (1 - Mask(field[i - 4 * width - 2], Cut)) * (1 - rim);
                c = Vector3.Lerp(c, lip, .35f * rim);
                c = Vector3.Lerp(c, Vector3.One, .8f * line);
                shade *= 1 - m;
                pixels[target] = Pack(c * m + shadow * shade, m + shade);
            }
        }
        Show(canvas, columns, rows);
    }

    void Show(SKCanvas canvas, int columns, int rows)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(columns, rows, SKColorType.Bgra8888, SKAlphaType.Premul),
            MemoryMarshal.AsBytes(pixels.AsSpan(0, columns * rows)), columns * 4);
        float x = area.Left + (left - Border) * Shrink, y = area.Top + (top - Border) * Shrink;
        canvas.DrawImage(image, new SKRect(x, y, x + columns * Shrink, y + rows * Shrink), new SKSamplingOptions(SKFilterMode.Linear));
    }

    static float Mask(float f, float cut) => Math.Clamp((f - cut) / Soft + .5f, 0, 1);

    static Vector3 Tone(Hue h, float t) => t < .5f
        ? Vector3.Lerp(Vector3.Lerp(Of(h.Light), Of(h.Body), .7f), Of(h.Body), t * 2)
        : Vector3.Lerp(Of(h.Body), Vector3.Lerp(Of(h.Body), Of(h.Lip), .55f), t * 2 - 1);

    static Vector3 Of(SKColor c) => new Vector3(c.Red, c.Green, c.Blue) / 255;
    /// <summary>Colour already multiplied with its alpha.</summary>
    static uint Pack(Vector3 c, float alpha) => (uint)(alpha * 255) << 24 | (uint)(c.X * 255) << 16 | (uint)(c.Y * 255) << 8 | (uint)(c.Z * 255);
}
