namespace Tessarine.Engine;

/// <summary>The picture of the running scene where no graphics card draws it: only what has changed is painted.</summary>
public sealed partial class Session
{
    readonly Repaint repaint = new();

    /// <summary>
    /// Draws on a canvas that still holds what the last call has drawn, and gives the parts that have changed, in pixels.
    /// Nothing stands for the whole window.
    /// </summary>
    public SKRegion? DrawChanges(SKCanvas canvas)
    {
        bool isNew = BeginFrame(canvas);
        var toPixels = Scene.Frame.Matrix;
        var seen = drawers.Of(Scene, Lasting);
        int first = Lowest(seen);
        if (isNew || seen.Exists(static s => s.What is Drawer { ReadsWindow: true } d && s.Alpha * d.Opacity > Invisible))
        {
            repaint.Forget();
            Show(canvas, whole: isNew);
            return null;
        }
        Meet(seen, first, toPixels);
        Pictures.Turned ??= repaint.Turn;
        repaint.Begin((int)WindowWidth, (int)WindowHeight);
        if (first < 0)
        {
            Pictures.BeginLook();
            PaintGround(repaint.Record(repaint.Window));
            repaint.Keep(null, repaint.Window, Pictures.Look, null);
        }
        Mask? mask = null;
        var within = repaint.Window;
        ulong cut = 1;
        for (int i = Math.Max(0, first); i < seen.Count; i++)
        {
            var s = seen[i];
            var d = (Drawer)s.What;
            float alpha = s.Alpha * d.Opacity;
            if (alpha <= Invisible) continue;
            if (s.Mask != mask) (within, cut) = Within(mask = s.Mask, toPixels);
            if (within.IsEmpty) continue;
            Pictures.BeginLook();
            if (d is Sprite or Label)
            {
                // nothing but one picture: its place is known without painting it
                if (d.Recorded is { } p && Pictures.Note(p, Skia(s.ToStage * toPixels), alpha, (d as Sprite)?.Tint, within) is { } print)
                    repaint.Add(d, print, within, Likeness.Mix(Pictures.Look, cut), mask);
                continue;
            }
            Paint(repaint.Record(within), s, toPixels);
            repaint.Keep(d, within, d.OnlyPictures ? Likeness.Mix(Likeness.Mix(Pictures.Look, cut), alpha) : 0, mask);
        }
        repaint.Compare();
        if (!repaint.Changed.IsEmpty) repaint.Paint(canvas, Pal.Ink.Lip, (c, m) => Cut(c, m, toPixels));
        repaint.End();
        return repaint.Changed;
    }

    /// <summary>What a mask leaves open, in pixels, and a number for its shape.</summary>
    (SKRectI, ulong) Within(Mask? mask, in Matrix3x2 toPixels)
    {
        var within = repaint.Window;
        ulong cut = 1;
        for (; mask != null; mask = mask.Outer)
        {
            var place = Skia(mask.Place * toPixels);
            within = SKRectI.Intersect(within, SKRectI.Ceiling(place.MapRect(mask.Area), true));
            cut = Likeness.Mix(Likeness.Mix(Likeness.Mix(cut, place), mask.Area), mask.Radius);
        }
        return (within, cut);
    }
}
