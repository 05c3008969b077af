namespace Tessarine.Engine;

/// <summary>
/// The calm backdrop over the whole window, painted once for each size.
/// <paramref name="rays"/> is the strength of a burst of light behind the middle.
/// </summary>
public sealed class Ground(PictureCache pictures, (SKColor Top, SKColor Bottom) day, float rays = 0)
{
    Picture? picture;

    /// <summary>For <see cref="Scene.Ground"/>.</summary>
    public static Action<SKCanvas, SKRect> Of(Scene scene, (SKColor Top, SKColor Bottom) day, float rays = 0) =>
        new Ground(scene.Session.Pictures, day, rays).Paint;

    public void Paint(SKCanvas canvas, SKRect view) => Paint(canvas, view, 1);
    public void Paint(SKCanvas canvas, SKRect view, float alpha) => pictures.Draw(canvas, For(view), 0, 0, alpha);

    /// <summary>Has it painted meanwhile, when it will be shown only later.</summary>
    public void Prepare(SKRect view) => pictures.Prepare(For(view));

    internal Picture For(SKRect view)
    {
        // the soft edge of the picture must lie outside the window
        view.Inflate(2, 2);
        if (picture?.Bounds == view) return picture;
        // each size of the window has its own
        if (picture != null) pictures.Return(picture);
        return picture = new($"ground {day.Top} {day.Bottom} {rays} {view.Left:0} {view.Width:0}x{view.Height:0}", view, c =>
        {
            Kit.Backdrop(c, view, day);
            if (rays > 0) Kit.Rays(c, Camera.StageWidth / 2, 900, rays);
        }) { Margin = 0, Shrink = 4 };
    }
}

/// <summary>A ground that lies above the scene: behind a screen that takes the whole window, and fades with it.</summary>
public sealed class Curtain : Drawer
{
    public Ground Ground { get; set; } = null!;
    /// <summary>All that the window shows, in the units of its object.</summary>
    public Func<SKRect> View { get; set; } = null!;
    protected internal override bool FadesItself => true;
    protected internal override bool OnlyPictures => true;
    protected internal override bool CoversAll => true;
    protected internal override Picture? Recorded => Ground.For(View());
    protected internal override void Paint(SKCanvas canvas) => Ground.Paint(canvas, View(), Alpha);
}
