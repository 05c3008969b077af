namespace Tessarine.Engine;

/// <summary>
/// A component that paints. The canvas is in stage units with y down around the object's place, turned and scaled with it,
/// in the world as on the stage: the same drawing serves both.
/// </summary>
public abstract class Drawer : Component
{
    /// <summary>Added to the object's own order.</summary>
    public int Order { get; set; }
    /// <summary>Its own share of alpha; the object's <see cref="SceneObject.Alpha"/> fades the children too.</summary>
    public float Opacity { get; set; } = 1;
    /// <summary>What is left of its own and its parents' alpha; only for drawers that fade by themselves.</summary>
    protected internal float Alpha { get; internal set; } = 1;
    /// <summary>True when Paint uses <see cref="Alpha"/> itself, which is much cheaper than a layer.</summary>
    protected internal virtual bool FadesItself => false;
    /// <summary>True while it hides the whole window when it isn't faded: what lies beneath needs no painting.</summary>
    protected internal virtual bool CoversAll => false;
    /// <summary>The recorded picture that it shows, if it shows one.</summary>
    protected internal virtual Picture? Recorded => null;
    /// <summary>
    /// True while it paints nothing but kept pictures, in no clip or layer of its own: without a graphics card it is painted
    /// anew only when these change. All else is painted in every frame.
    /// </summary>
    protected internal virtual bool OnlyPictures => false;
    /// <summary>True while its painting reads what the canvas already shows, which has to be whole then.</summary>
    protected internal virtual bool ReadsWindow => false;
    protected internal abstract void Paint(SKCanvas canvas);

    /// <summary>Stage units for a length in the world.</summary>
    protected float Units(float world) => world * Scene.Camera.Unit;
}

/// <summary>Shows a recorded picture.</summary>
public sealed class Sprite : Drawer
{
    public Picture? Picture { get; set; }
    public SKColorFilter? Tint { get; set; }
    protected internal override bool FadesItself => true;
    protected internal override Picture? Recorded => Picture;
    protected internal override void Paint(SKCanvas canvas)
    {
        if (Picture != null) Session.Pictures.Draw(canvas, Picture, 0, 0, Alpha, Tint);
    }
}

/// <summary>Paints anew each time, for things whose shape changes: liquid, ropes, beams.</summary>
public sealed class Painting : Drawer
{
    public Action<SKCanvas> What { get; set; } = _ => { };
    protected internal override void Paint(SKCanvas canvas) => What(canvas);
}

/// <summary>Cuts off whatever this object and its children paint outside the area.</summary>
public sealed class Mask : Component
{
    public SKRect Area { get; set; }
    public float Radius { get; set; }
    /// <summary>Measured on the stage itself, whatever the camera and its object do.</summary>
    public bool Still { get; set; }
    internal Mask? Outer;
    internal Matrix3x2 Place;
}

public static class DrawerExtensions
{
    public static Sprite Show(this SceneObject o, Picture picture, int order = 0) => o.Add<Sprite>(s => { s.Picture = picture; s.Order = order; });
    public static TurningSprite ShowTurning(this SceneObject o, Turning look, int order = 0) => o.Add<TurningSprite>(s => { s.Look = look; s.Order = order; });
    public static Painting Paint(this SceneObject o, Action<SKCanvas> what, int order = 0) => o.Add<Painting>(p => { p.What = what; p.Order = order; });
}
