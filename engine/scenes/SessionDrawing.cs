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
        current = this;
        (Pictures.Usual, Pictures.Strict, Pictures.HasCard) = (Scene.Frame.Scale, Strict, canvas.Context != null);
        // the first picture of a scene needs a hundred others at once, also behind the loading screen that is about to lift
        bool isNew = shown != Scene;
        if (isNew) Pictures.PrepareFrame(WindowWidth, WindowHeight, c => Show(c, whole: true));
        shown = Scene;
        Show(canvas, whole: isNew);
    }

    /// <param name="whole">Also what nobody sees, because something lies above it.</param>
    void Show(SKCanvas canvas, bool whole)
    {
        var frame = Scene.Frame;
        var toPixels = frame.Matrix;
        canvas.ResetMatrix();
        canvas.Clear(Pal.Ink.Lip);
        canvas.SetMatrix(Skia(toPixels));
        var seen = drawers.Of(Scene, Lasting);
        // an open panel hides what goes on behind it
        int first = whole ? -1 : seen.FindLastIndex(s => s.What is Drawer { CoversAll: true } d && s.Alpha * d.Opacity >= .998f);
        if (first < 0)
        {
            try { Scene.Ground?.Invoke(canvas, frame.View); }
            catch (Exception e) { Scene.Ground = null; Failed(Scene.World, e); }
        }
        for (int i = Math.Max(0, first); i < seen.Count; i++)
            if (seen[i].Alpha * ((Drawer)seen[i].What).Opacity > Invisible && ((Drawer)seen[i].What).Recorded is { } picture)
                Pictures.Meet(picture, Skia(seen[i].ToStage * toPixels), WindowWidth, WindowHeight);
        Pictures.BeginMet();
        int free = canvas.Save();
        Mask? mask = null;
        for (int i = Math.Max(0, first); i < seen.Count; i++)
        {
            var s = seen[i];
            var d = (Drawer)s.What;
            float alpha = s.Alpha * d.Opacity;
            if (alpha <= Invisible) continue;
            // a hundred things behind one round window: it is cut once
            if (s.Mask != mask) { canvas.RestoreToCount(free); free = canvas.Save(); Cut(canvas, mask = s.Mask, toPixels); }
            int depth = canvas.Save();
            canvas.SetMatrix(Skia(s.ToStage * toPixels));
            d.Alpha = alpha;
            if (alpha < .998f && !d.FadesItself) { layer.Color = SKColors.White.A(alpha); canvas.SaveLayer(layer); }
            try { d.Paint(canvas); }
            catch (Exception e) { d.Enabled = false; Failed(d.Object, e); }
            canvas.RestoreToCount(depth);
        }
        canvas.RestoreToCount(free);
        canvas.ResetMatrix();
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
