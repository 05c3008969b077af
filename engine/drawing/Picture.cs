namespace Tessarine.Engine;

/// <summary>
/// A picture that is painted once and then only shown. Its key names exactly this look: equal keys are the same picture
/// within a game. Measured in stage units around 0,0; soft shadows may reach up to <see cref="Overhang"/> beyond the bounds.
/// </summary>
public sealed record Picture(string Key, SKRect Bounds, Action<SKCanvas> Paint)
{
    public const float Overhang = 130;

    /// <summary>For small pieces that fly by the dozen: they reach no further than this, and so cost a fraction.</summary>
    public float? Margin { get; init; }

    /// <summary>
    /// For large things with nothing but soft edges: painted on so many times fewer pixels each way they look the same, and are
    /// there ten times as soon.
    /// </summary>
    public int Shrink { get; init; } = 1;

    /// <summary>
    /// For a ground behind a view that draws near: on a fine display without a graphics card, while it is shown smaller than it was
    /// painted, each pixel is picked, not mixed from its neighbours. That costs a third, and nobody sees it in motion.
    /// </summary>
    public bool Picked { get; init; }

    public bool Equals(Picture? other) => other != null && Key == other.Key;
    public override int GetHashCode() => Key.GetHashCode();

    /// <summary>Room for lips and shadows, which grow with the piece.</summary>
    internal SKRect Whole
    {
        get
        {
            float more = Margin ?? Math.Clamp(.5f * MathF.Min(Bounds.Width, Bounds.Height), 24, Overhang);
            return SKRect.Inflate(Bounds, more, more);
        }
    }

    /// <param name="trim">Without its clear edges, which cost as much to turn as what is painted. One without a margin keeps them.</param>
    internal Pixels Pixelate(float scale, bool trim = true)
    {
        var whole = Whole;
        int width = Length(whole.Width * scale), height = Length(whole.Height * scale);
        var area = new SKRect(whole.Left, whole.Top, whole.Left + width / scale, whole.Top + height / scale);
        using var surface = Surface(width, height);
        if (Shrink > 1)
        {
            using var small = Surface(Length((float)width / Shrink), Length((float)height / Shrink));
            PaintOn(small, area);
            using var image = small.Snapshot();
            surface.Canvas.DrawImage(image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear));
        }
        else PaintOn(surface, area);
        if (!trim || Margin == 0) return new(surface.Snapshot(), area, scale) { Picked = Picked };
        var outline = Outline.Of(surface);
        return new(surface.Snapshot(outline.Bounds), area, scale) { Cut = outline.Bounds.Location, Outline = outline.Path, Picked = Picked };
    }

    static int Length(float length) => Math.Clamp((int)MathF.Ceiling(length), 1, 8192);

    /// <summary>In the machine's own order of colours, as in a window without a graphics card: shown eight times as quickly.</summary>
    static SKSurface Surface(int width, int height) => SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    void PaintOn(SKSurface surface, SKRect area)
    {
        var c = surface.Canvas;
        var size = surface.Canvas.DeviceClipBounds;
        c.Scale(size.Width / area.Width, size.Height / area.Height);
        c.Translate(-area.Left, -area.Top);
        Paint(c);
    }
}
