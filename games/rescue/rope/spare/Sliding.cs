using SkiaSharp;
using System.Numerics;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Fills an area with one picture that repeats.</summary>
public sealed class Tiles : Drawer
{
    public required Picture Picture;
    public SKRect Area;
    /// <summary>In widths and heights of the picture.</summary>
    public Vector2 Offset;

    protected override void Paint(SKCanvas canvas)
    {
        var (b, x0, y0) = (Picture.Bounds, Offset.X - MathF.Floor(Offset.X), Offset.Y - MathF.Floor(Offset.Y));
        canvas.ClipRect(Area);
        for (float y = Area.Top - (1 - y0) * b.Height; y < Area.Bottom; y += b.Height)
            for (float x = Area.Left - x0 * b.Width; x < Area.Right; x += b.Width)
                Session.Pictures.Draw(canvas, Picture, x - b.Left, y - b.Top, Alpha);
    }
}

/// <summary>Slides the tiles beside it, by the time since the program started.</summary>
public sealed class MaterialOffsetAnimator : Component
{
    public Vector2 offsetSpeed = new(.5f, .5f);
    protected override void OnStep() => Object.Need<Tiles>().Offset = offsetSpeed * (float)Time.Now;
}

/// <summary>Slides the tiles beside it one way.</summary>
public sealed class ParalexEffect : Component
{
    public float Speed = .05f;
    public bool rotateY;
    protected override void OnStep() => Object.Need<Tiles>().Offset = (rotateY ? Vector2.UnitY : Vector2.UnitX) * Speed * (float)Time.Now;
}

/// <summary>Slides the tiles beside it step by step; while they are hidden it only counts.</summary>
public sealed class ScrollingUVs_Layers : Component
{
    public Vector2 uvAnimationRate = Vector2.UnitX, uvOffset;

    protected override void OnLateStep()
    {
        uvOffset += uvAnimationRate * Time.Delta;
        if (Object.Need<Tiles>() is { Enabled: true } tiles) tiles.Offset = uvOffset;
    }
}
