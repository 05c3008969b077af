namespace Tessarine.Engine;

/// <summary>Kept pixels on their way to the window. Any thread may draw them.</summary>
/// <param name="Place">From stage units round the picture's own middle to pixels.</param>
readonly record struct Print(Pixels Pixels, SKMatrix Place, float Alpha, SKColorFilter? Tint)
{
    /// <summary>Pixels a stage unit from which on nobody sees a single one in motion.</summary>
    const float Fine = 1.5f;
    // one level of the small copies: two would cost six times as much
    static readonly SKSamplingOptions Small = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    public static readonly SKSamplingOptions Plain = new(SKFilterMode.Nearest, SKMipmapMode.None), Smooth = new(SKFilterMode.Linear, SKMipmapMode.None);

    /// <summary>What it covers, in pixels.</summary>
    public SKRectI Area => SKRectI.Ceiling(Place.MapRect(Pixels.Rest), true);

    /// <summary>At its own size, and it doesn't lean: a body at rest does by a thousandth of a degree, but less than half a pixel is upright.</summary>
    public bool IsUpright
    {
        get
        {
            var (m, at) = (Place, Pixels.Area);
            float lean = MathF.Max(MathF.Abs(m.SkewX) * at.Height, MathF.Abs(m.SkewY) * at.Width);
            return lean < .5f && m.ScaleX > 0 && m.ScaleY > 0 && PictureCache.Same(m.ScaleX, Pixels.Scale) && PictureCache.Same(m.ScaleY, Pixels.Scale);
        }
    }
    /// <summary>So much smaller than its pixels that a copy of half the size serves better.</summary>
    public bool IsSmall => PictureCache.ScaleOf(Place) < Pixels.Scale * .6f;

    public void Draw(SKCanvas c, SKPaint paint, bool hasCard)
    {
        var (m, at, rest) = (Place, Pixels.Area, Pixels.Rest);
        float scale = PictureCache.ScaleOf(m);
        paint.Color = SKColors.White.A(Alpha);
        paint.ColorFilter = Tint;
        // while a frame is taken down, each Save under a turned matrix makes what lies within count as larger than it is
        var before = c.TotalMatrix;
        if (IsUpright)
        {
            // upright and at its own size it lies on whole pixels: sharp, and four times as quick
            c.ResetMatrix();
            c.DrawImage(Pixels.Image, MathF.Round(m.TransX + at.Left * m.ScaleX) + Pixels.Cut.X, MathF.Round(m.TransY + at.Top * m.ScaleY) + Pixels.Cut.Y, Plain, paint);
        }
        else
        {
            c.SetMatrix(m);
            var how = IsSmall ? Small : Pixels.Picked && !hasCard && scale > Fine && scale < Pixels.Scale ? Plain : Smooth;
            if (Pixels.Outline == null || hasCard) c.DrawImage(Pixels.Image, rest, how, paint);
            else
            {
                using var shader = Pixels.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, how);
                c.Translate(rest.Left, rest.Top);
                c.Scale(1 / Pixels.Scale);
                paint.Shader = shader;
                c.DrawPath(Pixels.Outline, paint);
                paint.Shader = null;
            }
        }
        c.SetMatrix(before);
    }
}
