/*
 * Draws a post as two pictures: the foot, and a rod whose height depends on its number of slots.
 * The rod's thread seems to run when its stages are shown in turn, as Rods lists them. TipY gives
 * both the bounds and the drawing their upper end, so a change there moves the two together.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The steel post: its foot's middle is 0,0, its tip stands above the last slot.</summary>
static class PostArt
{
    public const float HalfWidth = 29, Tip = 46;
    /// <summary>From one ridge of the thread to the next; the thread runs in a few recorded stages.</summary>
    const float Pitch = 21;
    public const int Stages = 6;

    public static float TipY(int slots) => -slots * NutArt.Step - Tip;

    public static Picture Foot { get; } = new("post foot", new(-130, -50, 130, 80), c =>
    {
        using (var s = Oval(0, 16, 100, 30)) Fill(c, s, Pal.Wood.Shadow.A(.6f), 16);
        // Nine ovals from the lowest up build the side of the foot; only those at 12 and 10.5 are
        // dark, as its bottom edge.
        for (float d = 12; d >= 0; d -= 1.5f) { using var b = Oval(0, d, 95, 29); Fill(c, b, d > 10 ? Pal.Steel.Shadow : Pal.Steel.Lip); }
        using (var b = Oval(0, 0, 95, 29)) Grade(c, b, Pal.Steel.Body, SKColors.White);
        using (var b = Oval(0, 1, 70, 19)) Grade(c, b, Pal.Steel.Lip, Pal.Steel.Body);
    }) { Margin = 4 };

    /// <summary>All stages of the running thread.</summary>
    public static Picture[] Rods(int slots) => [.. Enumerable.Range(0, Stages).Select(i => Rod(slots, i))];

    /// <summary>
    /// Each stage moves the thread by 21 / 6 = 3.5. A seventh would be a full pitch and look like
    /// stage 0, so the cycle closes without a jump.
    /// </summary>
    public static Picture Rod(int slots, int stage) => new($"post {slots} {stage}", new(-60, TipY(slots) - 10, 60, 20), c =>
        Draw(c, TipY(slots), stage * Pitch / Stages)) { Margin = 2 };

    static void Draw(SKCanvas c, float tip, float phase)
    {
        const float w = HalfWidth;
        using var core = Build(b => b.AddRoundRect(new SKRect(-w, tip, w, 0), 20, 16));
        using var tail = Build(b => b.AddRect(new(-w, -30, w, 0)));
        using var end = Oval(0, 0, w, 9);
        using var a = core.Op(tail, SKPathOp.Union)!;
        using var shape = a.Op(end, SKPathOp.Union)!;
        // The gradient ends 5 outside the rod, as far as the ridges' strokes of width 10 reach
        // with their round ends.
        using var steel = SKShader.CreateLinearGradient(new(-w - 5, 0), new(w + 5, 0),
            [Pal.Steel.Shadow, Pal.Steel.Lip, SKColors.White, Pal.Steel.Body, Pal.Steel.Lip, Pal.Steel.Shadow], [0, .14f, .36f, .58f, .86f, 1], SKShaderTileMode.Clamp);
        using var q = new SKPaint { IsAntialias = true, Shader = steel };
        c.DrawPath(shape, q);
        // the ridges stand out over the edge
        (q.Style, q.StrokeWidth, q.StrokeCap) = (SKPaintStyle.Stroke, 10, SKStrokeCap.Round);
        c.Save();
        c.ClipRect(new(-60, tip + 13, 60, 7));
        // Ridges start above the clip's upper edge or just below it, so a new one slides in from
        // under the tip instead of popping up.
        for (float y = tip - 3 + phase; y < 12; y += Pitch)
        {
            using var ridge = Svg($"M{-w} {y - 5} Q0 {y + 15} {w} {y + 3}");
            using var below = Moved(ridge, 0, 7);
            Line(c, below, Pal.Steel.Shadow.A(.62f), 6);
            c.DrawPath(ridge, q);
            using var light = Moved(ridge, 0, -3);
            c.Save();
            c.ClipRect(new(-w * .7f, tip, w * .5f, 20));
            Line(c, light, SKColors.White.A(.75f), 4);
            c.Restore();
        }
        c.Restore();
        using var cap = Oval(0, tip + 10, w * .66f, 6);
        Fill(c, cap, SKColors.White.A(.85f));
    }
}
