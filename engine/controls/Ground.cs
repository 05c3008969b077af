namespace Tessarine.Engine;

/// <summary>The calm backdrop over the whole window, painted once for each size.</summary>
public sealed class Ground
{
    readonly (SKColor Top, SKColor Bottom) day;
    readonly PictureCache pictures;
    readonly float rays;
    Picture? picture;

    Ground(PictureCache pictures, (SKColor, SKColor) day, float rays) => (this.pictures, this.day, this.rays) = (pictures, day, rays);

    /// <summary>For <see cref="Scene.Ground"/>. <paramref name="rays"/> is the strength of a burst of light behind the middle.</summary>
    public static Action<SKCanvas, SKRect> Of(Scene scene, (SKColor Top, SKColor Bottom) day, float rays = 0) =>
        new Ground(scene.Session.Pictures, day, rays).Paint;

    public void Paint(SKCanvas canvas, SKRect view)
    {
        // the soft edge of the picture must lie outside the window
        view.Inflate(2, 2);
        if (picture?.Bounds != view)
            picture = new($"ground {day.Top} {day.Bottom} {rays} {view.Left:0} {view.Width:0}x{view.Height:0}", view, c =>
            {
                Kit.Backdrop(c, view, day);
                if (rays > 0) Kit.Rays(c, Camera.StageWidth / 2, 900, rays);
            });
        pictures.Draw(canvas, picture, 0, 0);
    }
}
