namespace Tessarine.Engine;

/// <summary>
/// A moulded toy of any shape that physics or tweens turn: its light stays above, its lip and shadow straight below it.
/// While it turns it is painted anew each time, more plainly; at rest it is one picture.
/// </summary>
public sealed class ToyPiece : Drawer
{
    /// <summary>Steps after which it is at rest, and those in which the finer look then fades in.</summary>
    const int RestSteps = 10, FadeSteps = 12;
    /// <summary>Degrees a step that nobody sees.</summary>
    const float Moving = .02f;
    const float LipStep = 4;
    static int number;

    readonly int own = Interlocked.Increment(ref number);
    SKPath? turned;
    Picture? rest;
    float angle = float.NaN;
    int still = RestSteps + FadeSteps;

    /// <summary>Around 0,0 in stage units, as it lies when it isn't turned.</summary>
    public SKPath Shape { get; set; } = null!;
    public Hue Hue { get; set; } = Pal.Wood;
    public float Lip { get; set; } = 10;
    /// <summary>What lies on it and turns with it: grain, a number, a face.</summary>
    public Action<SKCanvas>? Marks { get; set; }

    /// <summary>Call it when shape, hue or marks have changed.</summary>
    public void Changed()
    {
        // another thread may still be painting the picture at rest: that keeps its shape
        if (rest != null) Session.Pictures.Return(rest); else turned?.Dispose();
        (turned, rest) = (null, null);
    }

    protected internal override bool OnlyPictures => still >= RestSteps + FadeSteps;
    protected override void OnStep() => still++;
    protected override void OnDestroyed() => Changed();

    protected internal override void Paint(SKCanvas c)
    {
        var m = c.TotalMatrix;
        float now = MathF.Atan2(m.SkewY, m.ScaleX) * 180 / MathF.PI;
        if (!(MathF.Abs(now - angle) <= Moving))
        {
            // the first picture of all is that of a piece at rest
            if (!float.IsNaN(angle)) still = 0;
            Changed();
            angle = now;
        }
        turned ??= Kit.Turned(Shape, angle, 0, 0);
        float settled = Math.Clamp((still - RestSteps) / (float)FadeSteps, 0, 1);
        c.Save();
        c.RotateDegrees(-now);
        if (settled < 1) Plain(c, turned);
        if (settled > 0)
        {
            rest ??= Rest(turned, angle);
            // painted aside while it settles: several may come to rest in the same frame
            if (settled == 1 || Session.Pictures.IsReady(rest, c.TotalMatrix.ScaleX)) Session.Pictures.Draw(c, rest, 0, 0, settled);
        }
        c.Restore();
    }

    Picture Rest(SKPath shape, float degrees) => new($"toy piece {own} {degrees:0.00}", shape.Bounds, c =>
    {
        Kit.Toy(c, shape, Hue, Lip);
        Mark(c, shape, degrees);
    }) { Margin = Kit.ToyReach(Lip) };

    /// <summary>The same without any soft edge, which would cost ten times as much.</summary>
    void Plain(SKCanvas c, SKPath shape)
    {
        Kit.Fill(c, shape, Hue.Shadow.A(.22f), down: Lip * 1.9f);
        for (float y = Lip; y > 0; y -= LipStep) Kit.Fill(c, shape, Hue.Lip, down: y);
        Kit.Fill(c, shape, Pal.Mix(Hue.Light, SKColors.White, .4f));
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, true);
        c.Translate(0, Lip * .25f);
        Kit.Grade(c, shape, Pal.Mix(Hue.Light, Hue.Body, .35f), Hue.Body, Hue.Body, Pal.Mix(Hue.Body, Hue.Lip, .25f));
        c.Restore();
        Mark(c, shape, angle);
    }

    void Mark(SKCanvas c, SKPath shape, float degrees)
    {
        if (Marks == null) return;
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, true);
        c.RotateDegrees(degrees);
        Marks(c);
        c.Restore();
    }
}
