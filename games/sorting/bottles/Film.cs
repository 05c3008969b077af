namespace Tessarine.Games.Sorting.Bottles;

/// <summary>
/// What runs along the neck of a lying bottle: its belly hangs lower than its lip, so the last of the liquid
/// would seem to jump from the shoulder into the stream.
/// </summary>
public sealed class Film(Hue hue, int side)
{
    const float Thickness = 11;
    static readonly SKPath wall = Kit.Svg("M71 -370 C71 -420 37 -424 37 -464 L37 -524");

    /// <summary>0 dry, 1 in full flow.</summary>
    public float Flow { get; set; }

    /// <summary>Beneath the liquid: it shows only where there is none.</summary>
    public void Paint(SKCanvas c)
    {
        if (Flow <= 0) return;
        c.Save();
        c.ClipPath(BottleShape.Inner, SKClipOperation.Intersect, true);
        c.Scale(side, 1);
        using var p = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = 2 * Thickness * Flow, Color = hue.Body };
        c.DrawPath(wall, p);
        c.Restore();
    }
}
