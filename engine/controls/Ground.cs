namespace Tessarine.Engine;

/// <summary>
/// The calm backdrop over the whole window, painted once for each size.
/// <paramref name="rays"/> is the strength of a burst of light behind the middle.
/// </summary>
public sealed class Ground(PictureCache pictures, (SKColor Top, SKColor Bottom) day, float rays = 0)
{
    /// <summary>Everything on it is soft: painted on so many times fewer pixels each way it looks the same, and is there ten times as soon.</summary>
    const int Shrink = 4;
    Picture? picture;

    /// <summary>For <see cref="Scene.Ground"/>.</summary>
    public static Action<SKCanvas, SKRect> Of(Scene scene, (SKColor Top, SKColor Bottom) day, float rays = 0) =>
        new Ground(scene.Session.Pictures, day, rays).Paint;

    public void Paint(SKCanvas canvas, SKRect view) => pictures.Draw(canvas, For(view), 0, 0);

    /// <summary>Has it painted meanwhile, when it will be shown only later.</summary>
    public void Prepare(SKRect view) => pictures.Prepare(For(view));

    Picture For(SKRect view)
    {
        // the soft edge of the picture must lie outside the window
        view.Inflate(2, 2);
        if (picture?.Bounds == view) return picture;
        return picture = new($"ground {day.Top} {day.Bottom} {rays} {view.Left:0} {view.Width:0}x{view.Height:0}", view, c => Paint(c, view, c.TotalMatrix.ScaleX / Shrink));
    }

    void Paint(SKCanvas canvas, SKRect view, float scale)
    {
        var size = new SKImageInfo((int)(view.Width * scale) + 1, (int)(view.Height * scale) + 1);
        using var surface = SKSurface.Create(size);
        var c = surface.Canvas;
        c.Scale(size.Width / view.Width, size.Height / view.Height);
        c.Translate(-view.Left, -view.Top);
        Kit.Backdrop(c, view, day);
        if (rays > 0) Kit.Rays(c, Camera.StageWidth / 2, 900, rays);
        using var small = surface.Snapshot();
        canvas.DrawImage(small, view, new SKSamplingOptions(SKFilterMode.Linear));
    }
}
