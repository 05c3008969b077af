using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Connect;

/// <summary>A layer at the size of the board, round its own middle: its look, the hole that waits for it, and what touches it.</summary>
sealed class LayerShape
{
    /// <summary>Stage units for a unit of the picture.</summary>
    public const float Unit = 4.75f;
    const float Apart = 22;

    readonly SKPath outline;
    readonly SKPoint[] edge;

    public Picture Look { get; }
    public Picture Hole { get; }
    public Picture Glow { get; }
    /// <summary>Where the layer has eyes, they lie apart, so that they can look about.</summary>
    public Picture? Pupils { get; }
    public SKRect Bounds { get; }
    /// <summary>Its place in the picture.</summary>
    public Vector2 Place { get; }

    public LayerShape(string picture, Layer layer)
    {
        using var raw = Sketch.Silhouette(layer.Drawing);
        using var large = Scaled(raw, Unit);
        var (x, y) = (large.TightBounds.MidX, large.TightBounds.MidY);
        outline = Moved(large, -x, -y);
        (Place, Bounds) = (new(x, y), outline.TightBounds);
        using var measure = new SKPathMeasure(outline, true);
        List<SKPoint> points = [default];
        do for (float at = 0; at < measure.Length; at += Apart) points.Add(measure.GetPosition(at)); while (measure.NextContour());
        edge = [.. points];

        string[] parts = layer.Drawing.Split("; ");
        string Only(Func<string, bool> which) => string.Join("; ", parts.Where(which));
        static bool IsPupils(string part) => part.StartsWith("eyes ", StringComparison.Ordinal);
        var (key, text, path) = ($"{picture} {layer.Name}", Only(p => !IsPupils(p)), outline);
        if (layer.IsEyes)
        {
            string pupils = Only(p => IsPupils(p) || p.StartsWith("at ", StringComparison.Ordinal));
            Pupils = new($"pupils {key}", Bounds, c => Sketch.Paint(c, pupils, -x, -y, Unit));
        }
        Look = new($"layer {key}", SKRect.Inflate(Bounds, 12, 12), c =>
        {
            Shadow(c, path, 16, 14, Pal.Ink.Shadow.A(.32f));
            Sketch.Paint(c, text, -x, -y, Unit);
        });
        Hole = new($"hole {key}", Bounds, c => Well(c, path, Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .3f), 10)) { Margin = 16 };
        Glow = new($"glow {key}", Bounds, c => { Line(c, path, Pal.Honey.Body.A(.9f), 34); Line(c, path, SKColors.White, 16); }) { Margin = 30 };
    }

    /// <summary>Whether the piece still touches its hole when it lies so far away.</summary>
    public bool Touches(Vector2 away) => edge.Any(p => outline.Contains(p.X + away.X, p.Y + away.Y));
}
