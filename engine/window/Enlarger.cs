using System.Runtime.Intrinsics;

namespace Tessarine.Engine;

/// <summary>Copies a picture into a larger one, softly, on several threads. Skia's own way takes ten times as long.</summary>
sealed unsafe class Enlarger
{
    /// <summary>Pixels that are worth a thread of their own.</summary>
    const int Band = 200_000;
    /// <summary>Pixels that are mixed at once.</summary>
    const int Step = 8;
    const int Whole = 256;

    readonly SKBitmap from;
    readonly int width, height;
    /// <summary>For each column of the larger picture: the one that it is mixed from with the next, and the next one's share, twice in a number.</summary>
    readonly int[] columns;
    readonly uint[] shares;

    /// <param name="width">Of the larger picture.</param>
    public Enlarger(SKBitmap from, int width, int height)
    {
        (this.from, this.width, this.height, columns, shares) = (from, width, height, new int[width], new uint[width]);
        for (int x = 0; x < width; x++)
        {
            (columns[x], int share) = Source(x, from.Width, width);
            shares[x] = (uint)(share << 16 | share);
        }
    }

    static (int At, int Share) Source(int place, int size, int larger)
    {
        float at = Math.Clamp((place + .5f) * size / larger - .5f, 0, size - 1);
        int whole = Math.Min((int)at, size - 2);
        return (whole, (int)((at - whole) * Whole));
    }

    /// <summary>What changes in the larger picture with a part of the small one.</summary>
    public SKRectI Place(SKRectI part)
    {
        var by = SKMatrix.CreateScale(width / (float)from.Width, height / (float)from.Height);
        // each pixel also colours those beside it
        return SKRectI.Intersect(new(0, 0, width, height), SKRectI.Ceiling(by.MapRect(SKRectI.Inflate(part, 1, 1)), true));
    }

    /// <summary>Fills a part of the larger picture, whose rows lie so many bytes apart.</summary>
    public void Fill(SKRectI part, nint pixels, int pitch)
    {
        if (part.IsEmpty) return;
        int left = Math.Max(0, Math.Min(part.Left, part.Right - Step)), right = Math.Max(part.Right, Step);
        int bands = Math.Clamp(part.Width * part.Height / Band, 1, Environment.ProcessorCount);
        Parallel.For(0, bands, i => Fill(pixels, pitch, left, right, part.Top + part.Height * i / bands, part.Top + part.Height * (i + 1) / bands));
    }

    void Fill(nint pixels, int pitch, int left, int right, int top, int bottom)
    {
        int first = columns[left], last = Math.Max(columns[right - 1] + 2, Step);
        uint* row = stackalloc uint[from.Width + Step];
        for (int y = top; y < bottom; y++)
        {
            var (at, share) = Source(y, from.Height, height);
            uint* upper = Row(at), lower = Row(at + 1), into = (uint*)(pixels + (nint)y * pitch);
            var shared = Vector256.Create((ushort)share);
            for (int x = first; x < last; x += Step)
            {
                int c = Math.Min(x, last - Step);
                Mix(Vector256.Load(upper + c), Vector256.Load(lower + c), shared).Store(row + c);
            }
            for (int x = left; x < right; x += Step)
            {
                int c = Math.Min(x, right - Step);
                fixed (int* n = &columns[c])
                fixed (uint* s = &shares[c])
                {
                    // eight pixels are never mixed from more than eight and the one behind them
                    var which = (Vector256.Load(n) - Vector256.Create(*n)).AsUInt32();
                    Mix(Vector256.ShuffleNative(Vector256.Load(row + *n), which), Vector256.ShuffleNative(Vector256.Load(row + *n + 1), which), Vector256.Load(s).AsUInt16()).Store(into + c);
                }
            }
        }
    }

    uint* Row(int y) => (uint*)(from.GetPixels() + (nint)y * from.RowBytes);

    /// <summary>Two of the four colours lie in each number of 16 bits.</summary>
    static Vector256<uint> Mix(Vector256<uint> a, Vector256<uint> b, Vector256<ushort> share)
    {
        var (p, q, rest, low) = (a.AsUInt16(), b.AsUInt16(), Vector256.Create((ushort)Whole) - share, Vector256.Create((ushort)0xff));
        return (((p & low) * rest + (q & low) * share) >>> 8 | ((p >>> 8) * rest + (q >>> 8) * share) & ~low).AsUInt32();
    }
}
