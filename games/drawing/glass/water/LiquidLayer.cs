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
    /// <summary>The part of each row that holds anything; a stream leaves most of the layer empty.</summary>
    readonly int[] from, to, reachFrom, reachTo;

    public LiquidLayer(SKRect area)
    {
        this.area = area;
        (width, height) = ((int)(area.Width / Shrink) + 2 * Border, (int)(area.Height / Shrink) + 2 * Border);
        (pixels, field, other) = (new uint[width * height], new float[width * height], new float[width * height]);
        (from, to, reachFrom, reachTo) = (new int[height], new int[height], new int[height], new int[height]);
        Array.Fill(from, width);
    }

    public void Begin()
    {
        for (int y = top; y <= bottom; y++)
        {
            int count = to[y] - from[y] + 1;
            if (count > 0)
            {
                Array.Clear(field, y * width + from[y], count);
                Array.Clear(other, y * width + from[y], count);
            }
            (from[y], to[y]) = (width, 0);
        }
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
            int first = Math.Max(x0, (int)MathF.Ceiling(cx - half)), last = Math.Min(x1, (int)(cx + half));
            if (last < first) continue;
            field.AsSpan(py * width + first, last - first + 1).Fill(1);
            (from[py], to[py]) = (Math.Min(from[py], first), Math.Max(to[py], last));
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
        Widen(room);
        for (int i = 0; i < iterations; i++)
        {
            float o = .5f + i * spread;
            int whole = (int)o;
            Taps(whole, o - whole, 1);
            Taps(whole, o - whole, width);
        }
    }

    /// <summary>What a row holds after the blur came from as far above, below and beside.</summary>
    void Widen(int room)
    {
        for (int y = top; y <= bottom; y++)
        {
            (reachFrom[y], reachTo[y]) = (width, 0);
            for (int k = Math.Max(top, y - room); k <= Math.Min(bottom, y + room); k++)
                (reachFrom[y], reachTo[y]) = (Math.Min(reachFrom[y], from[k]), Math.Max(reachTo[y], to[k]));
        }
        for (int y = top; y <= bottom; y++)
            (from[y], to[y]) = reachTo[y] < reachFrom[y] ? (width, 0) : (Math.Max(left, reachFrom[y] - room), Math.Min(right, reachTo[y] + room));
    }

    /// <summary>The mean of two places, each between two points, to both sides along a row or a column.</summary>
    void Taps(int whole, float part, int stride)
    {
        int near = whole * stride, far = near + stride, lanes = Vector<float>.Count;
        float a = (1 - part) / 2, b = part / 2;
        var (va, vb) = (new Vector<float>(a), new Vector<float>(b));
        for (int y = top; y <= bottom; y++)
        {
            int i = y * width + from[y], end = y * width + to[y];
            for (; i + lanes <= end; i += lanes)
                (va * (At(i - near) + At(i + near)) + vb * (At(i - far) + At(i + far))).CopyTo(other, i);
            for (; i <= end; i++)
                other[i] = a * (field[i - near] + field[i + near]) + b * (field[i - far] + field[i + far]);
        }
        (field, other) = (other, field);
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
            uint plain = Pack(tone);
            int i = y * width + left, target = (y - top) * columns;
            // what the last lanes write beyond the row, the next row writes over
            for (int x = 0; x < columns; x += lanes)
            {   // most of the layer is empty or deep water
                var part = pixels.AsSpan(target + x, lanes);
                if (IsEmptyAt(i + x)) part.Clear();
                else if (IsDeepAt(i + x)) part.Fill(plain);
                else Light(i + x, tone, lip, shadow).CopyTo(part);
            }
        }
        Show(canvas, columns, rows);
    }

    Vector<float> At(int i) => new(field, i);
    bool IsEmptyAt(int i) => Vector.LessThanAll(At(i), new(Faint)) && Vector.LessThanAll(At(i - 6 * width), new(Faint));
    bool IsDeepAt(int i) => Vector.GreaterThanAll(At(i), new(Full))
        && Vector.GreaterThanAll(At(i + 4 * width + 1), new(Full)) && Vector.GreaterThanAll(At(i - 4 * width - 2), new(Full));

    Vector<uint> Light(int i, Vector3 tone, Vector3 lip, Vector3 shadow)
    {
        var one = Vector<float>.One;
        // a soft shadow falls from what lies a little higher
        var mask = Mask(At(i));
        var shade = .3f * Vector.Min(one, At(i - 6 * width) * 1.1f) * (one - mask);
        // the lower edge turns dark, the upper one shows a dark rim with a bright line inside it
        Vector<float> low = .62f * (one - Mask(At(i + 4 * width + 1))), rim = one - Mask(At(i - 2 * width - 1));
        Vector<float> line = .8f * (one - Mask(At(i - 4 * width - 2))) * (one - rim), dark = .35f * rim;
        Vector<uint> Channel(float tone, float lip, float shadow, int shift)
        {
            var c = new Vector<float>(tone) + (lip - tone) * low;
            c += (new Vector<float>(lip) - c) * dark;
            c += (one - c) * line;
            return Byte(c * mask + shadow * shade, shift);
        }
        return Channel(tone.X, lip.X, shadow.X, 16) | Channel(tone.Y, lip.Y, shadow.Y, 8) | Channel(tone.Z, lip.Z, shadow.Z, 0) | Byte(mask + shade, 24);
    }

    static Vector<uint> Byte(Vector<float> share, int shift) => Vector.AsVectorUInt32(Vector.ShiftLeft(Vector.ConvertToInt32(share * 255), shift));
    static Vector<float> Mask(Vector<float> f) => Vector.Min(Vector<float>.One, Vector.Max(Vector<float>.Zero, (f - new Vector<float>(Cut)) / Soft + new Vector<float>(.5f)));

    void Show(SKCanvas canvas, int columns, int rows)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(columns, rows, SKColorType.Bgra8888, SKAlphaType.Premul),
            MemoryMarshal.AsBytes(pixels.AsSpan(0, columns * rows)), columns * 4);
        float x = area.Left + (left - Border) * Shrink, y = area.Top + (top - Border) * Shrink;
        canvas.DrawImage(image, new SKRect(x, y, x + columns * Shrink, y + rows * Shrink), new SKSamplingOptions(SKFilterMode.Linear));
    }

    static Vector3 Tone(Hue h, float t) => t < .5f
        ? Vector3.Lerp(Vector3.Lerp(Of(h.Light), Of(h.Body), .7f), Of(h.Body), t * 2)
        : Vector3.Lerp(Of(h.Body), Vector3.Lerp(Of(h.Body), Of(h.Lip), .55f), t * 2 - 1);

    static Vector3 Of(SKColor c) => new Vector3(c.Red, c.Green, c.Blue) / 255;
    static uint Pack(Vector3 c) => 255u << 24 | (uint)(c.X * 255) << 16 | (uint)(c.Y * 255) << 8 | (uint)(c.Z * 255);
}
