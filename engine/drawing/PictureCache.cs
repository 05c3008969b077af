namespace Tessarine.Engine;

/// <summary>
/// Keeps each picture as pixels at the size in which it is shown. A piece that grows for a moment uses the pixels it has;
/// one that rests at another size gets new ones.
/// </summary>
public sealed class PictureCache : IDisposable
{
    const long Most = 320L << 20;
    /// <summary>Shown so often at the same size, a picture is painted anew for it.</summary>
    const int Rest = 12;
    const float Blurry = 1.5f, Exact = .02f;

    sealed class Kept
    {
        public required SKImage Image;
        public required SKRect Area;
        public float Scale, Wanted;
        public int Calm;
        public long Used;
        public long Bytes => 4L * Image.Width * Image.Height;
    }

    readonly Dictionary<string, Kept> all = [];
    readonly SKPaint paint = new();
    static readonly SKSamplingOptions Plain = new(SKFilterMode.Nearest, SKMipmapMode.None);
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.None), Small = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    long bytes, clock;

    /// <summary>Pixels a stage unit takes at the usual size; nothing is kept smaller than that while it grows into place.</summary>
    public float Usual { get; set; } = 1;
    /// <summary>How many pictures have been painted so far.</summary>
    public int Painted { get; private set; }

    public void Draw(SKCanvas c, Picture p, float x, float y, float alpha = 1, SKColorFilter? tint = null)
    {
        var m = c.TotalMatrix;
        float scale = MathF.Sqrt(MathF.Abs(m.ScaleX * m.ScaleY - m.SkewX * m.SkewY));
        if (scale < 1e-4f || alpha <= 0) return;
        var kept = Get(p, scale);
        var at = kept.Area;
        at.Offset(x, y);
        paint.Color = SKColors.White.A(alpha);
        paint.ColorFilter = tint;
        if (m.SkewX == 0 && m.SkewY == 0 && m.ScaleX > 0 && m.ScaleY > 0 && MathF.Abs(scale - kept.Scale) < 1e-3f * scale)
        {
            // upright and at its own size it lies on whole pixels: sharp, and four times as quick
            c.Save();
            c.ResetMatrix();
            c.DrawImage(kept.Image, MathF.Round(m.TransX + at.Left * m.ScaleX), MathF.Round(m.TransY + at.Top * m.ScaleY), Plain, paint);
            c.Restore();
        }
        else c.DrawImage(kept.Image, at, scale < kept.Scale * .6f ? Small : Smooth, paint);
    }

    Kept Get(Picture p, float scale)
    {
        if (all.TryGetValue(p.Key, out var kept))
        {
            kept.Used = ++clock;
            kept.Calm = MathF.Abs(scale - kept.Wanted) < Exact * scale ? kept.Calm + 1 : 0;
            kept.Wanted = scale;
            bool other = MathF.Abs(scale - kept.Scale) > Exact * scale;
            if (!other || kept.Calm < Rest && scale < kept.Scale * Blurry) return kept;
            Drop(p.Key, kept);
        }
        else scale = MathF.Max(scale, Usual);
        return Keep(p, scale);
    }

    Kept Keep(Picture p, float scale)
    {
        var whole = p.Whole;
        int width = Math.Clamp((int)MathF.Ceiling(whole.Width * scale), 1, 8192), height = Math.Clamp((int)MathF.Ceiling(whole.Height * scale), 1, 8192);
        // the machine's own order of colours, as in a window without a graphics card: shown eight times as quickly
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-whole.Left, -whole.Top);
        p.Paint(surface.Canvas);
        var kept = new Kept { Image = surface.Snapshot(), Area = new(whole.Left, whole.Top, whole.Left + width / scale, whole.Top + height / scale), Scale = scale, Wanted = scale, Used = ++clock };
        all[p.Key] = kept;
        bytes += kept.Bytes;
        Painted++;
        if (bytes > Most) Trim();
        return kept;
    }

    /// <summary>Lets the longest unused quarter go.</summary>
    void Trim()
    {
        foreach (var (key, kept) in all.OrderBy(k => k.Value.Used).ToArray())
        {
            if (bytes < Most * 3 / 4 || kept.Used == clock) break;
            Drop(key, kept);
        }
    }

    void Drop(string key, Kept kept)
    {
        all.Remove(key);
        bytes -= kept.Bytes;
        kept.Image.Dispose();
    }

    public void Clear() { foreach (var (key, kept) in all.ToArray()) Drop(key, kept); }

    public void Dispose() { Clear(); paint.Dispose(); }
}
