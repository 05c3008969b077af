namespace Tessarine.Engine;

/// <summary>
/// Keeps each picture as pixels at the sizes in which it is shown. A piece that grows for a moment uses the pixels it has;
/// one that rests at another size gets its own.
/// </summary>
public sealed class PictureCache : IDisposable
{
    const long Most = 320L << 20;
    const int MostTexts = 500;
    /// <summary>Frames at the same size after which a picture is painted for it.</summary>
    const int Rest = 12;
    /// <summary>So many of them are painted in one frame: after a change of the window's size all are due at once.</summary>
    const int Sharpened = 3;
    /// <summary>Frames after which a size that nobody shows any more may go.</summary>
    const int Forgotten = 600;
    /// <summary>Pixels may be stretched so far while a piece moves.</summary>
    const float Blurry = 1.5f;
    const float SameSize = 1e-3f;

    // one level of the small copies: two would cost six times as much
    static readonly SKSamplingOptions Plain = new(SKFilterMode.Nearest, SKMipmapMode.None);
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.None), Small = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly Dictionary<string, KeptPicture> all = [];
    readonly Dictionary<(string, float, SKColor, float, SKColor?), Picture> texts = [];
    readonly Dictionary<string, Task<Pixels>> coming = [];
    readonly SKPaint paint = new();
    float usual = 1;
    long bytes, shown, frame;
    int sharpened;

    /// <summary>
    /// Pixels a stage unit takes at the usual size; nothing is kept smaller than that while it grows into place.
    /// Set it at the start of every frame: by this the cache also counts how long a size has rested.
    /// </summary>
    public float Usual
    {
        get => usual;
        set => (usual, frame, sharpened) = (value, frame + 1, 0);
    }

    /// <summary>How many pictures have been painted so far.</summary>
    public int Painted { get; private set; }

    public void Draw(SKCanvas c, Picture p, float x, float y, float alpha = 1, SKColorFilter? tint = null)
    {
        var m = c.TotalMatrix;
        float scale = MathF.Sqrt(MathF.Abs(m.ScaleX * m.ScaleY - m.SkewX * m.SkewY));
        if (scale < 1e-4f || alpha <= 0) return;
        if (Get(p, scale, c, x, y) is not { } pixels) return;
        var at = pixels.Area;
        at.Offset(x, y);
        paint.Color = SKColors.White.A(alpha);
        paint.ColorFilter = tint;
        // a body at rest leans by a thousandth of a degree: less than half a pixel is upright
        float lean = MathF.Max(MathF.Abs(m.SkewX) * at.Height, MathF.Abs(m.SkewY) * at.Width);
        if (lean < .5f && m.ScaleX > 0 && m.ScaleY > 0 && Same(m.ScaleX, pixels.Scale) && Same(m.ScaleY, pixels.Scale))
        {
            // upright and at its own size it lies on whole pixels: sharp, and four times as quick
            c.Save();
            c.ResetMatrix();
            c.DrawImage(pixels.Image, MathF.Round(m.TransX + at.Left * m.ScaleX), MathF.Round(m.TransY + at.Top * m.ScaleY), Plain, paint);
            c.Restore();
        }
        else c.DrawImage(pixels.Image, at, scale < pixels.Scale * .6f ? Small : Smooth, paint);
    }

    /// <summary>
    /// Has a large picture painted on another thread, so that its first showing holds up no frame. It may use shapes and
    /// paint, but no text and nothing that changes.
    /// </summary>
    /// <param name="size">How large it will be shown, 1 being its own size on the stage.</param>
    public void Prepare(Picture p, float size = 1)
    {
        // where nothing is ever drawn, nothing need be ready
        if (frame == 0 || all.ContainsKey(p.Key) || coming.ContainsKey(p.Key)) return;
        float scale = usual * size;
        coming[p.Key] = Task.Run(() => Pixelate(p, scale));
    }

    /// <summary>The picture of a text, made once for each wording and look.</summary>
    internal Picture TextPicture(string text, float size, SKColor colour, float align, SKColor? outline)
    {
        var look = (text, size, colour, align, outline);
        if (texts.TryGetValue(look, out var picture)) return picture;
        if (texts.Count >= MostTexts) texts.Clear();
        return texts[look] = TextPictures.Picture(text, size, colour, align, outline);
    }

    /// <summary>Null for a picture that has never been seen and isn't now either: a long list is painted as it comes into view.</summary>
    Pixels? Get(Picture p, float scale, SKCanvas c, float x, float y)
    {
        if (!all.TryGetValue(p.Key, out var kept))
        {
            var whole = p.Whole;
            whole.Offset(x, y);
            if (c.QuickReject(whole)) return null;
            return coming.Remove(p.Key, out var task) ? Keep(p, new(), task.GetAwaiter().GetResult()) : Paint(p, new(), MathF.Max(scale, usual));
        }
        var best = kept.Nearest(scale);
        best.Shown = ++shown;
        if (Same(scale, best.Scale)) best.Fitted = frame;
        else if (kept.Rested(scale, frame) >= Rest && sharpened++ < Sharpened || scale >= best.Scale * Blurry) return Paint(p, kept, scale);
        return best;
    }

    Pixels Paint(Picture p, KeptPicture kept, float scale) => Keep(p, kept, Pixelate(p, scale));

    Pixels Keep(Picture p, KeptPicture kept, Pixels made)
    {
        (made.Shown, made.Fitted) = (++shown, frame);
        foreach (var old in kept.Sizes.Where(s => frame - s.Fitted > Forgotten).ToArray()) Drop(p.Key, old);
        all[p.Key] = kept;
        kept.Sizes.Add(made);
        bytes += made.Bytes;
        Painted++;
        if (bytes > Most) Trim();
        return made;
    }

    static Pixels Pixelate(Picture p, float scale)
    {
        var whole = p.Whole;
        int width = Math.Clamp((int)MathF.Ceiling(whole.Width * scale), 1, 8192), height = Math.Clamp((int)MathF.Ceiling(whole.Height * scale), 1, 8192);
        // the machine's own order of colours, as in a window without a graphics card: shown eight times as quickly
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-whole.Left, -whole.Top);
        p.Paint(surface.Canvas);
        var area = new SKRect(whole.Left, whole.Top, whole.Left + width / scale, whole.Top + height / scale);
        return new(surface.Snapshot(), area, scale);
    }

    /// <summary>Lets the longest unused quarter go.</summary>
    void Trim()
    {
        foreach (var (key, old) in all.SelectMany(k => k.Value.Sizes.Select(s => (k.Key, s))).OrderBy(k => k.s.Shown).ToArray())
        {
            if (bytes < Most * 3 / 4 || old.Shown == shown) break;
            Drop(key, old);
        }
    }

    void Drop(string key, Pixels old)
    {
        var sizes = all[key].Sizes;
        sizes.Remove(old);
        if (sizes.Count == 0) all.Remove(key);
        bytes -= old.Bytes;
        old.Image.Dispose();
    }

    public void Clear()
    {
        foreach (var kept in all.Values)
            foreach (var size in kept.Sizes) size.Image.Dispose();
        foreach (var task in coming.Values) task.ContinueWith(t => t.Result.Image.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        all.Clear();
        coming.Clear();
        texts.Clear();
        bytes = 0;
    }

    public void Dispose()
    {
        Clear();
        paint.Dispose();
    }

    internal static bool Same(float scale, float other) => MathF.Abs(scale - other) < SameSize * scale;
}
