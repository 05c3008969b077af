using System.Runtime.InteropServices;

namespace Tessarine.Engine;

/// <summary>Where a picture isn't clear. In memory a clear pixel costs as much to turn as a painted one.</summary>
/// <param name="Bounds">With a clear edge on each side.</param>
/// <param name="Path">Runs round all that is painted, within the bounds; null for what is small or fills them.</param>
readonly record struct Outline(SKRectI Bounds, SKPath? Path)
{
    /// <summary>The last breath of a soft shadow, which nobody sees, counts as clear: the highest byte is the alpha.</summary>
    const uint Faint = 0x02FFFFFF;
    /// <summary>Clear pixels that stay on each side, so that the copy of half the size has one, too.</summary>
    const int Edge = 2;
    /// <summary>Rows between two points of the path.</summary>
    const int Band = 16;
    /// <summary>Pixels from which a path is worth its while, and the share of the bounds that it may fill.</summary>
    const int Large = 100 * 100;
    const float Full = .85f;

    public static Outline Of(SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        int width = pixels.Width, height = pixels.Height, top = height, bottom = -1;
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var bands = new (int Left, int Right)[(height + Band - 1) / Band];
        Array.Fill(bands, (width, -1));
        for (int y = 0; y < height; y++)
        {
            var row = all.Slice(y * width, width);
            int first = row.IndexOfAnyExceptInRange(0u, Faint);
            if (first < 0) continue;
            ref var band = ref bands[y / Band];
            band = (Math.Min(band.Left, first), Math.Max(band.Right, row.LastIndexOfAnyExceptInRange(0u, Faint)));
            (top, bottom) = (Math.Min(top, y), y);
        }
        if (bottom < 0) return new(new(0, 0, 1, 1), null);
        var bounds = SKRectI.Intersect(new(bands.Min(b => b.Left) - Edge, top - Edge, bands.Max(b => b.Right) + 1 + Edge, bottom + 1 + Edge), new(0, 0, width, height));
        return new(bounds, Round(bands.AsSpan(top / Band, bottom / Band - top / Band + 1), top / Band * Band, bounds));
    }

    /// <summary>Down the right side and up the left one. Between two bands it keeps outside both.</summary>
    static SKPath? Round(ReadOnlySpan<(int Left, int Right)> bands, int top, SKRectI bounds)
    {
        int size = bounds.Width * bounds.Height, filled = 0;
        if (size < Large) return null;
        var points = new SKPoint[2 * (bands.Length + 1)];
        for (int i = 0; i <= bands.Length; i++)
        {
            var (above, below) = (bands[Math.Max(0, i - 1)], bands[Math.Min(i, bands.Length - 1)]);
            int y = Math.Clamp(top + i * Band, bounds.Top, bounds.Bottom) - bounds.Top;
            // the first and the last reach over the clear edge, too
            if (i == 0) y = 0;
            if (i == bands.Length) y = bounds.Height;
            int left = Math.Max(0, Math.Min(above.Left, below.Left) - Edge - bounds.Left), right = Math.Min(bounds.Width, Math.Max(above.Right, below.Right) + 1 + Edge - bounds.Left);
            (points[i], points[^(i + 1)]) = (new(right, y), new(left, y));
            filled += Math.Max(0, right - left) * Band;
        }
        return filled > Full * size ? null : Kit.Build(b => b.AddPoly(points, true));
    }
}
