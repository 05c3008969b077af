namespace Tessarine.Engine;

/// <summary>How the stage lies in the window: pixels for a stage unit, and the part of the plane that the window shows.</summary>
public readonly record struct Frame(float Scale, float Left, float Top, float Width, float Height)
{
    /// <summary>Everything visible, in stage units; contains the whole stage.</summary>
    public SKRect View => new(-Left / Scale, -Top / Scale, (Width - Left) / Scale, (Height - Top) / Scale);
    public Vector2 ToStage(float x, float y) => new((x - Left) / Scale, (y - Top) / Scale);
    public Vector2 ToPixels(Vector2 stage) => new(stage.X * Scale + Left, stage.Y * Scale + Top);
    public Matrix3x2 Matrix => new(Scale, 0, 0, Scale, Left, Top);

    /// <summary>The upright 9:16 stage in the middle of any window.</summary>
    public static Frame Fit(float width, float height)
    {
        float s = MathF.Max(.01f, MathF.Min(width / Camera.StageWidth, height / Camera.StageHeight));
        return new(s, (width - Camera.StageWidth * s) / 2, (height - Camera.StageHeight * s) / 2, width, height);
    }
}
