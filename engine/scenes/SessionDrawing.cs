namespace Tessarine.Engine;

/// <summary>The picture of the running scene.</summary>
public sealed partial class Session
{
    readonly Walk<Drawer> drawers = new(static d => d.Order);
    const float Invisible = .002f;
    readonly SKPaint layer = new();
    Scene? shown;

    /// <summary>Size of what is drawn on, in pixels.</summary>
    public float WindowWidth { get; private set; } = 1080;
    public float WindowHeight { get; private set; } = 1920;
    public void Resize(float width, float height) => (WindowWidth, WindowHeight) = (MathF.Max(1, width), MathF.Max(1, height));

    public void Draw(SKCanvas canvas)
    {
        bool isNew = BeginFrame(canvas);
        Show(canvas, whole: isNew);
    }

    /// <summary>Looks ahead in a new scene, and says whether it is one.</summary>
    bool BeginFrame(SKCanvas canvas)
    {
        current = this;
        (Pictures.Usual, Pictures.Strict, Pictures.HasCard) = (Scene.Frame.Scale, Strict, canvas.Context != null);
        // the first picture of a scene needs a hundred others at once, also behind the loading screen that is about to lift
        bool isNew = shown != Scene;
        if (isNew) Pictures.PrepareFrame(WindowWidth, WindowHeight, c => Show(c, whole: true));
        shown = Scene;
        return isNew;
    }

    /// <param name="whole">Also what nobody sees, because something lies above it.</param>
    void Show(SKCanvas canvas, bool whole)
    {
        var toPixels = Scene.Frame.Matrix;
        canvas.ResetMatrix();
        canvas.Clear(Pal.Ink.Lip);
        var seen = drawers.Of(Scene, Lasting);
        int first = whole ? -1 : Lowest(seen);
        if (first < 0) PaintGround(canvas);
        Meet(seen, first, toPixels);
        int free = canvas.Save();
        Mask? mask = null;
        for (int i = Math.Max(0, first); i < seen.Count; i++)
        {
            var s = seen[i];
            if (s.Alpha * ((Drawer)s.What).Opacity <= Invisible) continue;
            // a hundred things behind one round window: it is cut once
            if (s.Mask != mask) { canvas.RestoreToCount(free); free = canvas.Save(); Cut(canvas, mask = s.Mask, toPixels); }
            Paint(canvas, s, toPixels);
        }
        canvas.RestoreToCount(free);
        canvas.ResetMatrix();
    }

    /// <summary>An open panel hides what goes on behind it. Below 0 the ground is seen.</summary>
    static int Lowest(List<Seen> seen) => seen.FindLastIndex(s => s.What is Drawer { CoversAll: true } d && s.Alpha * d.Opacity >= .998f);

    void PaintGround(SKCanvas canvas)
    {
        var frame = Scene.Frame;
        canvas.SetMatrix(Skia(frame.Matrix));
        try { Scene.Ground?.Invoke(canvas, frame.View); }
        catch (Exception e) { Scene.Ground = null; Failed(Scene.World, e); }
    }

    void Meet(List<Seen> seen, int first, in Matrix3x2 toPixels)
    {
        for (int i = Math.Max(0, first); i < seen.Count; i++)
            if (seen[i].Alpha * ((Drawer)seen[i].What).Opacity > Invisible && ((Drawer)seen[i].What).Recorded is { } picture)
                Pictures.Meet(picture, Skia(seen[i].ToStage * toPixels), WindowWidth, WindowHeight);
        Pictures.BeginMet();
    }

    void Paint(SKCanvas canvas, in Seen s, in Matrix3x2 toPixels)
    {
        var d = (Drawer)s.What;
        float alpha = s.Alpha * d.Opacity;
        int depth = canvas.Save();
        canvas.SetMatrix(Skia(s.ToStage * toPixels));
        d.Alpha = alpha;
        if (alpha < .998f && !d.FadesItself) { layer.Color = SKColors.White.A(alpha); canvas.SaveLayer(layer); }
        try { d.Paint(canvas); }
        catch (Exception e) { d.Enabled = false; Failed(d.Object, e); }
        canvas.RestoreToCount(depth);
    }

    static void Cut(SKCanvas canvas, Mask? mask, in Matrix3x2 toPixels)
    {
        for (; mask != null; mask = mask.Outer)
        {
            canvas.SetMatrix(Skia(mask.Place * toPixels));
            if (mask.Radius > 0) { using var r = new SKRoundRect(mask.Area, mask.Radius); canvas.ClipRoundRect(r, SKClipOperation.Intersect, true); }
            else canvas.ClipRect(mask.Area);
        }
    }

    static SKMatrix Skia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
