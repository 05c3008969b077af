namespace Tessarine.Engine;

/// <summary>
/// A dialog above everything: the scene behind it is veiled and blurred and takes no presses until the panel is closed.
/// Its content is laid out in stage units on <see cref="Component.Object"/>.
/// </summary>
public sealed class Panel : Component
{
    const float OpenTime = .25f, VeilTime = .15f, ShutTime = .14f;
    /// <summary>The layer of the first panel; a panel opened on top of another lies above it.</summary>
    public const int BaseLayer = 1000;

    /// <summary>Order of what keeps presses from the scene: beneath the panel's own things, and above them once it closes.</summary>
    const int Beneath = -1, Above = 50_000;

    SceneObject root = null!;
    Touch cover = null!;
    bool kept;
    public Action? Closed { get; set; }
    public bool IsClosing { get; private set; }
    /// <summary>All of it, with veil and cover.</summary>
    public SceneObject Root => root;

    /// <summary>Opens a panel; <paramref name="build"/> fills it.</summary>
    public static Panel Show(Scene scene, string name, Action<Panel> build, bool veil = true)
    {
        var made = Make(scene, name, build, veil, false);
        made.Enter();
        return made;
    }

    /// <summary>A panel for many showings: <see cref="Open"/> shows it, closing only hides it.</summary>
    public static Panel Keep(Scene scene, string name, Action<Panel> build) => Make(scene, name, build, true, true);

    static Panel Make(Scene scene, string name, Action<Panel> build, bool veil, bool keep)
    {
        Panel made = null!;
        scene.Stage.Add(name, root =>
        {
            root.Layer = LayerFor(scene);
            if (keep) root.SetActive(false);
            root.Add<PanelRoot>();
            root.Add<Upright>();
            if (veil) root.Add("veil", v => { v.Add<PanelVeil>(); v.Alpha = 0; });
            var cover = root.Add<Touch>(t => { t.Shape = _ => true; t.Order = Beneath; });
            root.Add("content", Camera.StageWidth / 2, Camera.StageHeight / 2, middle =>
                middle.Add("panel", -Camera.StageWidth / 2, -Camera.StageHeight / 2, o => made = o.Add<Panel>(p => (p.root, p.cover, p.kept) = (root, cover, keep))));
            build(made);
        });
        return made;
    }

    static int LayerFor(Scene scene) => scene.Stage.Children.Where(IsShown).Select(c => c.Layer + 1).DefaultIfEmpty(BaseLayer).Max();
    static bool IsShown(SceneObject o) => o.ActiveSelf && o.Get<PanelRoot>() != null;

    /// <summary>Shows a kept panel above the others, also while it is still closing.</summary>
    public void Open(bool moving = true)
    {
        foreach (var part in new[] { root.Child("veil"), Object.Parent }) part?.KillTweens();
        (IsClosing, cover.Order, Object.Parent!.Alpha) = (false, Beneath, 1);
        if (!root.ActiveSelf) root.Layer = LayerFor(Scene);
        root.SetActive(true);
        if (moving) { Enter(); return; }
        Object.Parent!.Scale = Vector2.One;
        if (root.Child("veil") is { } veil) veil.Alpha = 1;
    }

    void Enter()
    {
        root.Child("veil")?.FadeTo(1, VeilTime).Unscaled();
        var middle = Object.Parent!;
        middle.Scale = new(.8f);
        middle.Change(OpenTime, t => middle.Scale = new(t < .6f ? .8f + .24f * Eases.OutQuad(t / .6f) : 1.04f - .04f * Eases.InOutQuad((t - .6f) / .4f))).Eased(Eases.Linear).Unscaled();
        Session.Play(Sounds.PanelOpen);
    }

    /// <summary>Closes it; pressing anything on it meanwhile does nothing.</summary>
    public void Close(Action? then = null)
    {
        if (IsClosing) return;
        (IsClosing, cover.Order) = (true, Above);
        Session.Play(Sounds.PanelClose);
        root.Child("veil")?.FadeTo(0, ShutTime).Unscaled();
        Object.Parent!.ScaleTo(.92f, ShutTime).Unscaled();
        Object.Parent!.FadeTo(0, ShutTime).Unscaled().Then(() =>
        {
            if (kept) root.SetActive(false); else root.Destroy();
            Closed?.Invoke();
            then?.Invoke();
        });
    }

    /// <summary>The panels that are open, the topmost last.</summary>
    public static IEnumerable<Panel> OpenIn(Scene scene) =>
        scene.Stage.Children.Where(IsShown).OrderBy(c => c.Layer).Select(c => c.All<Panel>().First()).Where(p => !p.IsClosing);

    sealed class PanelRoot : Component;

    /// <summary>What lay behind the panel when it opened, blurred once and darkened.</summary>
    sealed class PanelVeil : Drawer
    {
        const int Shrink = 6;
        const float Blur = 9;
        static readonly SKSamplingOptions Soft = new(SKCubicResampler.Mitchell);
        readonly SKPaint paint = new();
        SKImage? behind;
        float width, height;

        protected internal override bool FadesItself => true;
        protected internal override void Paint(SKCanvas canvas)
        {
            if (behind == null || width != Session.WindowWidth || height != Session.WindowHeight) Take(canvas);
            paint.Color = SKColors.White.A(Alpha);
            canvas.Save();
            canvas.ResetMatrix();
            if (behind != null) canvas.DrawImage(behind, new SKRect(0, 0, width, height), behind.Width == (int)width ? default : Soft, paint);
            paint.Color = Pal.Ink.Lip.A(.5f * Alpha);
            canvas.DrawRect(0, 0, Session.WindowWidth, Session.WindowHeight, paint);
            canvas.Restore();
        }

        void Take(SKCanvas canvas)
        {
            (width, height) = (Session.WindowWidth, Session.WindowHeight);
            behind?.Dispose();
            behind = null;
            if (canvas.Surface is not { } surface) return;
            using var now = surface.Snapshot();
            using var small = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)width / Shrink), Math.Max(1, (int)height / Shrink)));
            float s = Scene.Frame.Scale;
            using var blur = SKImageFilter.CreateBlur(Blur * s / Shrink, Blur * s / Shrink, SKShaderTileMode.Clamp);
            using var soft = new SKPaint { ImageFilter = blur };
            small.Canvas.DrawImage(now, new SKRect(0, 0, width / Shrink, height / Shrink), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), soft);
            behind = small.Snapshot();
            if (surface.Context == null) behind = Stretched(behind);
        }

        /// <summary>Without a graphics card, stretching it anew in each frame takes longer than the frame lasts.</summary>
        SKImage Stretched(SKImage blurred)
        {
            using var full = SKSurface.Create(new SKImageInfo((int)width, (int)height, SKImageInfo.PlatformColorType));
            full.Canvas.DrawImage(blurred, new SKRect(0, 0, width, height), Soft);
            blurred.Dispose();
            return full.Snapshot();
        }

        protected override void OnDisabled() { behind?.Dispose(); behind = null; }
        protected override void OnDestroyed() => paint.Dispose();
    }
}
