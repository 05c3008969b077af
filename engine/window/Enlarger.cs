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

    readonly SKBitmap from, to;
    /// <summary>For each column of the larger picture: the one that it is mixed from with the next, and the next one's share, twice in a number.</summary>
    readonly int[] columns;
    readonly uint[] shares;

    public Enlarger(SKBitmap from, SKBitmap to)
    {
        (this.from, this.to, columns, shares) = (from, to, new int[to.Width], new uint[to.Width]);
        for (int x = 0; x < to.Width; x++)
        {
            (columns[x], int share) = Source(x, from.Width, to.Width);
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
        var by = SKMatrix.CreateScale(to.Width / (float)from.Width, to.Height / (float)from.Height);
        // each pixel also colours those beside it
        return SKRectI.Intersect(new(0, 0, to.Width, to.Height), SKRectI.Ceiling(by.MapRect(SKRectI.Inflate(part, 1, 1)), true));
    }

    /// <summary>Fills a part of the larger picture.</summary>
    public void Fill(SKRectI part)
    {
        if (part.IsEmpty) return;
        int left = Math.Max(0, Math.Min(part.Left, part.Right - Step)), right = Math.Max(part.Right, Step);
        int bands = Math.Clamp(part.Width * part.Height / Band, 1, Environment.ProcessorCount);
        Parallel.For(0, bands, i => Fill(left, right, part.Top + part.Height * i / bands, part.Top + part.Height * (i + 1) / bands));
    }

    void Fill(int left, int right, int top, int bottom)
    {
        int first = columns[left], last = Math.Max(columns[right - 1] + 2, Step);
        uint* row = stackalloc uint[from.Width];
        for (int y = top; y < bottom; y++)
        {
            var (at, share) = Source(y, from.Height, to.Height);
            uint* upper = Row(from, at), lower = Row(from, at + 1), into = Row(to, y);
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
                    Mix(Vector256.Create(row[n[0]], row[n[1]], row[n[2]], row[n[3]], row[n[4]], row[n[5]], row[n[6]], row[n[7]]),
                        Vector256.Create(row[n[0] + 1], row[n[1] + 1], row[n[2] + 1], row[n[3] + 1], row[n[4] + 1], row[n[5] + 1], row[n[6] + 1], row[n[7] + 1]),
                        Vector256.Load(s).AsUInt16()).Store(into + c);
            }
        }
    }

    static uint* Row(SKBitmap b, int y) => (uint*)(b.GetPixels() + (nint)y * b.RowBytes);

    /// <summary>Two of the four colours lie in each number of 16 bits.</summary>
    static Vector256<uint> Mix(Vector256<uint> a, Vector256<uint> b, Vector256<ushort> share)
    {
        var (p, q, rest, low) = (a.AsUInt16(), b.AsUInt16(), Vector256.Create((ushort)Whole) - share, Vector256.Create((ushort)0xff));
        return (((p & low) * rest + (q & low) * share) >>> 8 | ((p >>> 8) * rest + (q >>> 8) * share) & ~low).AsUInt32();
    }
}
