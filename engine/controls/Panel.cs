namespace Tessarine.Engine;

/// <summary>
/// A dialog above everything: the scene behind it is veiled and blurred and takes no presses until the panel is closed.
/// Its content is laid out in stage units on <see cref="Component.Object"/>.
/// </summary>
public sealed class Panel : Component
{
    const float OpenTime = .25f, VeilTime = .15f, ShutTime = .14f;
    /// <summary>Steps after which a panel comes, ready or not.</summary>
    const int LongestWait = 8;
    /// <summary>The layer of the first panel; a panel opened on top of another lies above it.</summary>
    public const int BaseLayer = 1000;

    /// <summary>Order of what keeps presses from the scene: beneath the panel's own things, and above them once it closes.</summary>
    const int Beneath = -1, Above = 50_000;

    SceneObject root = null!;
    Touch barrier = null!;
    bool kept;
    public Action? Closed { get; set; }
    public bool IsClosing { get; private set; }
    /// <summary>It has come by itself, and its buttons don't work yet: a clock that runs out waits.</summary>
    public bool IsCovered => cover.OrGone() != null;
    Cover? cover;
    /// <summary>Without its buttons it would be empty: it waits with them.</summary>
    public bool IsAllButtons { get; set; }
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
            var barrier = root.Add<Touch>(t => { t.Shape = _ => true; t.Order = Beneath; });
            root.Add("content", Camera.StageWidth / 2, Camera.StageHeight / 2, middle =>
                middle.Add("panel", -Camera.StageWidth / 2, -Camera.StageHeight / 2, o => made = o.Add<Panel>(p => (p.root, p.barrier, p.kept) = (root, barrier, keep))));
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
        (IsClosing, barrier.Order, Object.Parent!.Alpha) = (false, Beneath, 1);
        if (!root.ActiveSelf) root.Layer = LayerFor(Scene);
        root.SetActive(true);
        if (pauses) Session.Time.Hold(this);
        if (moving) { Enter(); return; }
        Session.Input.GiveAllTo(barrier);
        Object.Parent!.Scale = Vector2.One;
        if (root.Child("veil") is { } veil) veil.Alpha = 1;
    }

    void Enter()
    {
        // what a hand was drawing or carrying is let go, and what it still taps isn't meant for a panel that comes by itself
        Session.Input.GiveAllTo(barrier);
        if (Session.Input.ByPlayer) cover.OrGone()?.Lift(); else cover = cover.OrGone() ?? Cover.Add(Object);
        root.Child("veil")?.FadeTo(1, VeilTime).Unscaled();
        Run(Appear(Object.Parent!));
    }

    /// <summary>It comes when its pictures are painted: else the frame that needs them all would be late.</summary>
    IEnumerator<Wait> Appear(SceneObject middle)
    {
        middle.Scale = new(.8f);
        for (int i = 0; i < LongestWait && !Session.Pictures.Prepare(Object) || IsAllButtons && cover.OrGone() is { Hides: true }; i++) { middle.Alpha = 0; yield return Wait.Step; }
        if (IsClosing) yield break;
        Session.Play(Sounds.PanelOpen);
        middle.Alpha = 1;
        middle.Change(OpenTime, t => middle.Scale = new(t < .6f ? .8f + .24f * Eases.OutQuad(t / .6f) : 1.04f - .04f * Eases.InOutQuad((t - .6f) / .4f))).Eased(Eases.Linear).Unscaled();
    }

    /// <summary>Game time stands still as long as it is open.</summary>
    public Panel Pause() { pauses = true; Session.Time.Hold(this); return this; }
    bool pauses;

    /// <summary>Closes it; pressing anything on it meanwhile does nothing.</summary>
    public void Close(Action? then = null)
    {
        if (IsClosing) return;
        (IsClosing, barrier.Order) = (true, Above);
        bool byPlayer = Session.Input.ByPlayer;
        Session.Play(Sounds.PanelClose);
        root.Child("veil")?.FadeTo(0, ShutTime).Unscaled();
        Object.Parent!.ScaleTo(.92f, ShutTime).Unscaled();
        Object.Parent!.FadeTo(0, ShutTime).Unscaled().Then(() =>
        {
            if (pauses) Session.Time.LetGo(this);
            if (kept) root.SetActive(false); else root.Destroy();
            Session.Input.AsPlayer(() => { Closed?.Invoke(); then?.Invoke(); }, byPlayer);
        });
    }

    protected override void OnDestroyed() { if (pauses) Session.Time.LetGo(this); }

    /// <summary>The panels that are open, the topmost last.</summary>
    public static IEnumerable<Panel> OpenIn(Scene scene) =>
        scene.Stage.Children.Where(IsShown).OrderBy(c => c.Layer).Select(c => c.All<Panel>().First()).Where(p => !p.IsClosing);

    sealed class PanelRoot : Component;

    /// <summary>What lay behind the panel when it opened, blurred once and darkened.</summary>
    sealed class PanelVeil : Drawer
    {
        /// <summary>Pixels of the window, each way, that are blurred as one in a window of the usual size, and that are kept as one.</summary>
        const int Shrink = 4, Coarse = 2;
        const float UsualScale = .75f, Blur = 9, Darkness = .5f;
        static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
        readonly SKPaint paint = new();
        SKImage? behind;
        (int, int) size;
        bool opaque;
        static int taken;
        ulong number;

        (int Width, int Height) Window => ((int)Session.WindowWidth, (int)Session.WindowHeight);
        protected internal override bool FadesItself => true;
        protected internal override bool OnlyPictures => true;
        protected internal override bool ReadsWindow => behind == null || size != Window;
        protected internal override bool CoversAll => opaque && behind != null && size == Window;
        protected internal override void Paint(SKCanvas canvas)
        {
            if (behind == null || size != Window) Take(canvas.Surface);
            Session.Pictures.Note(number, SKMatrix.Identity, Alpha);
            paint.Color = SKColors.White.A(Alpha);
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(behind, SKRect.Create(behind!.Width * Coarse, behind.Height * Coarse), SKSamplingOptions.Default, paint);
            canvas.Restore();
        }

        /// <summary>The larger the window, the fewer of its pixels the blur needs. Memory that is new costs more than all the painting.</summary>
        void Take(SKSurface? shown)
        {
            behind?.Dispose();
            (size, opaque, number) = (Window, shown != null, ulong.MaxValue - (ulong)Interlocked.Increment(ref taken));
            var (width, height) = Window;
            float scale = Scene.Frame.Scale;
            int shrink = Math.Max(Shrink, (int)(Shrink * scale / UsualScale));
            using var small = Like(shown, width / shrink + 1, height / shrink + 1);
            using var soft = Like(shown, width / shrink + 1, height / shrink + 1);
            using var kept = Like(shown, (width + Coarse - 1) / Coarse, (height + Coarse - 1) / Coarse);
            if (shown != null)
            {
                using var here = shown.PeekPixels();
                using var now = here != null ? SKImage.FromPixels(here) : shown.Snapshot();
                small.Canvas.DrawImage(now, small.Canvas.DeviceClipBounds, Smooth);
                float blur = Blur * scale / shrink;
                using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp);
                using var blurring = new SKPaint { ImageFilter = filter };
                using var plain = small.Snapshot();
                soft.Canvas.DrawImage(plain, 0, 0, SKSamplingOptions.Default, blurring);
            }
            soft.Canvas.DrawColor(Pal.Ink.Lip.A(Darkness), SKBlendMode.SrcOver);
            using var blurred = soft.Snapshot();
            kept.Canvas.DrawImage(blurred, kept.Canvas.DeviceClipBounds, Smooth);
            behind = kept.Snapshot();
        }

        /// <summary>On the graphics card where the window's picture is: only there can it be read.</summary>
        static SKSurface Like(SKSurface? shown, int width, int height)
        {
            // the one order of colours that every card can paint on, and the one that is shown quickest without a card
            SKImageInfo there = new(width, height, SKColorType.Rgba8888), here = new(width, height, SKImageInfo.PlatformColorType, shown != null ? SKAlphaType.Opaque : SKAlphaType.Premul);
            return (shown?.Context is { } card ? SKSurface.Create(card, true, there) : null) ?? SKSurface.Create(here);
        }

        protected override void OnDisabled() { behind?.Dispose(); behind = null; }
        protected override void OnDestroyed() => paint.Dispose();
    }
}
