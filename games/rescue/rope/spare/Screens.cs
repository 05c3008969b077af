using SkiaSharp;
using System.Numerics;
using Tessarine.Common;

namespace Tessarine.Games.Rescue.Rope;

public sealed class RopeSafeAreaDetection : SafeAreaDetection;
public sealed class RopeSafeAreaPanel : SafeAreaPanel;

/// <summary>Lets so many units fill the width, with the world's origin in the lower left corner.</summary>
public sealed class SetupOrthographicCamera : Component
{
    public float targetWidth = 1920, pixelsToUnits = 100;

    protected override void OnStart()
    {
        float half = targetWidth / Session.WindowWidth * Session.WindowHeight * .5f;
        Scene.Camera.HalfHeight = half / pixelsToUnits;
        Scene.Camera.Place = new Vector2(targetWidth * .5f, half) / pixelsToUnits;
    }
}

/// <summary>Blurs all that has been painted before it: on few pixels, each time a little wider.</summary>
public sealed class RopeBlurController : Drawer
{
    const int Shrink = 4;
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    public int iterations = 3;
    public float blurSpread = .6f;

    protected override void Paint(SKCanvas canvas)
    {
        if (canvas.Surface is not { } shown) return;
        using var now = shown.Snapshot();
        using var soft = Blur(now, shown.Context);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(soft, new SKRect(0, 0, now.Width, now.Height), Smooth);
        canvas.Restore();
    }

    /// <param name="card">Where the picture lies on a graphics card, the blurred one must too.</param>
    public SKImage Blur(SKImage source, GRRecordingContext? card = null)
    {
        int width = Math.Max(1, source.Width / Shrink), height = Math.Max(1, source.Height / Shrink);
        var image = FourTimes(source, width, height, 1, card);
        for (int j = 0; j < iterations; j++)
        {
            using var before = image;
            image = FourTimes(before, width, height, .5f + j * blurSpread, card);
        }
        return image;
    }

    /// <summary>The mean of four copies, each moved to one corner by so many of the source's pixels.</summary>
    static SKImage FourTimes(SKImage source, int width, int height, float aside, GRRecordingContext? card)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888);
        using var surface = (card == null ? null : SKSurface.Create(card, true, info)) ?? SKSurface.Create(info);
        float sx = (float)width / source.Width, sy = (float)height / source.Height;
        int copy = 0;
        foreach (var (x, y) in new[] { (-1, -1), (-1, 1), (1, 1), (1, -1) })
        {
            using var shader = source.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth, SKMatrix.CreateScaleTranslation(sx, sy, x * aside * sx, y * aside * sy));
            using var paint = new SKPaint { Shader = shader, Color = SKColors.White.A(1f / ++copy) };
            surface.Canvas.DrawPaint(paint);
        }
        return surface.Snapshot();
    }
}
