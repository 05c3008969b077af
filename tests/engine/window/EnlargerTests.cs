/*
 * Checks Enlarger against itself and against Skia: the same gradient is enlarged once in a single
 * Fill, once in many small ones and once by Skia's linear sampling, and the raw bytes of the three
 * are compared.
 */
using SkiaSharp;

namespace Tessarine.Tests.Engine.Window;

public class EnlargerTests
{
    static SKBitmap Bitmap(int width, int height) => new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));

    /// <summary>Filled part by part it is the same picture, and the one that Skia's own linear way gives.</summary>
    [Fact]
    public void ALargerPictureLooksLikeTheSmallOne()
    {
        using var small = Bitmap(61, 90);
        using (var canvas = new SKCanvas(small))
        using (var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(new(30, 40), 70, [SKColors.Red, SKColors.White, SKColors.Black, SKColors.Lime, SKColors.Blue], SKShaderTileMode.Clamp) })
            canvas.DrawPaint(paint);
        using var whole = Bitmap(100, 147);
        using var parts = Bitmap(100, 147);
        using var expected = Bitmap(100, 147);
        using (var canvas = new SKCanvas(expected))
        using (var image = SKImage.FromBitmap(small))
            canvas.DrawImage(image, expected.Info.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        var enlarger = new Enlarger(small, 100, 147);
        enlarger.Fill(whole.Info.Rect, whole.GetPixels(), whole.RowBytes);
        // Place turns a patch of the small picture into the rectangle it covers in the large one.
        // Patches are 4 by 9, but the last column starts at 60 and is cut to one pixel by
        // Math.Min.
        for (int y = 0; y < 90; y += 9)
            for (int x = 0; x < 61; x += 4) enlarger.Fill(enlarger.Place(new(x, y, Math.Min(61, x + 4), y + 9)), parts.GetPixels(), parts.RowBytes);
        Assert.Equal(whole.Bytes, parts.Bytes);
        int worst = whole.Bytes.Zip(expected.Bytes, (a, b) => Math.Abs(a - b)).Max();
        Assert.True(worst <= 3, $"differs by {worst}");
    }
}
