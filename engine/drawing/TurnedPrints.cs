using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tessarine.Engine;

/// <summary>
/// Turns pictures where no graphics card does it, in a fifth of the time that the canvas takes. While a frame is taken down, each
/// turned picture gets a place in memory, which is drawn upright; whoever paints a part of the frame first fills in its rows. Nothing
/// may blur them on the way, for that reads beyond the part.
/// </summary>
sealed unsafe class TurnedPrints : IDisposable
{
    /// <summary>Pixels below which it isn't worth the trouble, and those that all of one frame may take.</summary>
    const int Fewest = 300, Most = 8 << 20;

    readonly List<TurnedPrint> all = [];
    uint* memory;
    int size, used;

    /// <summary>Nothing that was drawn before is shown any more.</summary>
    public void Begin()
    {
        all.Clear();
        if (used > size && size < Most)
        {
            NativeMemory.Free(memory);
            size = Math.Min(Most, used / 2 * 3);
            memory = (uint*)NativeMemory.Alloc((nuint)size, sizeof(uint));
        }
        used = 0;
    }

    /// <summary>Nothing for what the canvas does as well, or must do this time.</summary>
    public TurnedPrint? Add(in Print print, SKRectI within)
    {
        var (pixels, m, rest) = (print.Pixels, print.Place, print.Pixels.Rest);
        if (m.SkewX == 0 && m.SkewY == 0 || print.IsUpright || print.IsSmall) return null;
        var area = SKRectI.Intersect(print.Area, within);
        if (area.IsEmpty || (long)area.Width * area.Height is < Fewest or > Most) return null;
        if (!m.PreConcat(SKMatrix.CreateTranslation(rest.Left, rest.Top)).PreConcat(SKMatrix.CreateScale(1 / pixels.Scale, 1 / pixels.Scale)).TryInvert(out var back)) return null;
        int from = used;
        used = Math.Min(Most * 2, used + area.Width * area.Height);
        // the next frame has room for it
        if (used > size) return null;
        TurnedPrint turned = new(print, area, back, (nint)(memory + from));
        all.Add(turned);
        return turned;
    }

    /// <summary>Fills in the rows that a part of the window shows. Several threads may do so, each with its own rows.</summary>
    public void Paint(SKRegion part)
    {
        var bounds = part.Bounds;
        foreach (var t in all) if (part.Intersects(t.Area)) Paint(t, bounds.Top, bounds.Bottom);
    }

    static void Paint(in TurnedPrint t, int top, int bottom)
    {
        var source = t.Print.Pixels.Bits;
        var from = (uint*)source.GetPixels();
        var (stride, width, height) = (source.RowBytes / sizeof(uint), source.Width, source.Height);
        double du = t.Back.ScaleX, dv = t.Back.SkewY;
        for (int y = Math.Max(t.Area.Top, top); y < Math.Min(t.Area.Bottom, bottom); y++)
        {
            // where the middle of the row's first pixel lies in the picture
            double u = du * (t.Area.Left + .5) + t.Back.SkewX * (y + .5) + t.Back.TransX, v = dv * (t.Area.Left + .5) + t.Back.ScaleY * (y + .5) + t.Back.TransY;
            double first = 0, end = t.Area.Width;
            Narrow(u, du, width, ref first, ref end);
            Narrow(v, dv, height, ref first, ref end);
            var row = new Span<uint>((uint*)t.Place + (long)(y - t.Area.Top) * t.Area.Width, t.Area.Width);
            int a = (int)Math.Ceiling(first), b = Math.Max(a, (int)Math.Ceiling(end));
            if (a >= row.Length) { row.Clear(); continue; }
            row[..a].Clear();
            row[b..].Clear();
            Mix(row[a..b], from, stride, width, height, Fixed(u + du * a - .5), Fixed(v + dv * a - .5), Fixed(du), Fixed(dv));
        }
    }

    /// <summary>Leaves only the steps at which a place that moves on evenly lies from 0 to the length.</summary>
    static void Narrow(double at, double step, int length, ref double first, ref double end)
    {
        if (Math.Abs(step) < 1e-9) { if (at < 0 || at >= length) end = first; return; }
        double a = -at / step, b = (length - at) / step;
        (first, end) = (Math.Max(first, Math.Min(a, b)), Math.Min(end, Math.Max(a, b)));
    }

    static int Fixed(double x) => (int)Math.Round(x * 65536);

    /// <summary>Each pixel from the four that lie round its place; places are in parts of 65536.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Mix(Span<uint> row, uint* from, int stride, int width, int height, int u, int v, int du, int dv)
    {
        const ulong FourTimes = 0x0001000100010001;
        var half = Vector128.Create((ushort)128);
        foreach (ref uint pixel in row)
        {
            int x = u >> 16, y = v >> 16;
            ulong above, below;
            if ((uint)x < (uint)(width - 1) && (uint)y < (uint)(height - 1))
            {
                uint* p = from + (long)y * stride + x;
                (above, below) = (*(ulong*)p, *(ulong*)(p + stride));
            }
            else
            {
                int left = Math.Clamp(x, 0, width - 1), right = Math.Clamp(x + 1, 0, width - 1);
                uint* upper = from + (long)Math.Clamp(y, 0, height - 1) * stride, lower = from + (long)Math.Clamp(y + 1, 0, height - 1) * stride;
                (above, below) = (upper[left] | (ulong)upper[right] << 32, lower[left] | (ulong)lower[right] << 32);
            }
            if ((above | below) == 0) pixel = 0;
            else
            {
                uint across = (uint)u >> 8 & 255, down = (uint)v >> 8 & 255;
                var both = (Vector128.WidenLower(Vector128.CreateScalar(above).AsByte()) * Vector128.Create((ushort)(256 - down))
                    + Vector128.WidenLower(Vector128.CreateScalar(below).AsByte()) * Vector128.Create((ushort)down) + half) >>> 8;
                both *= Vector128.Create((256 - across) * FourTimes, across * FourTimes).AsUInt16();
                both = (both + Vector128.Shuffle(both.AsUInt64(), Vector128.Create(1ul, 0)).AsUInt16() + half) >>> 8;
                pixel = Vector128.Narrow(both, both).AsUInt32().ToScalar();
            }
            (u, v) = (u + du, v + dv);
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(memory);
        memory = null;
        size = 0;
    }
}

/// <summary>A turned picture with its place in memory.</summary>
/// <param name="Area">What it covers, in pixels of the window.</param>
/// <param name="Back">From these to the pixels of the picture.</param>
readonly record struct TurnedPrint(Print Print, SKRectI Area, SKMatrix Back, nint Place)
{
    public void Draw(SKCanvas c, SKPaint paint)
    {
        using var image = SKImage.FromPixels(new(Area.Width, Area.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), Place, Area.Width * sizeof(uint));
        (paint.Color, paint.ColorFilter) = (SKColors.White.A(Print.Alpha), Print.Tint);
        var before = c.TotalMatrix;
        c.ResetMatrix();
        c.DrawImage(image, Area.Left, Area.Top, Print.Plain, paint);
        c.SetMatrix(before);
    }
}
