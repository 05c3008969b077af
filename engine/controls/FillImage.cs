/*
 * Draws a picture through a clip that grows with Amount: from the left, from the bottom, or
 * clockwise from the top.
 */
namespace Tessarine.Engine;

/// <summary>A picture of which only a share is shown, for gauges and cooling buttons.</summary>
public sealed class FillImage : Drawer
{
    public enum Way { Right, Up, Round }
    public Picture? Picture { get; set; }
    public Way Direction { get; set; }
    public float Amount { get; set; } = 1;
    protected internal override bool FadesItself => true;

    protected internal override void Paint(SKCanvas canvas)
    {
        if (Picture is not { } p || Amount <= 0) return;
        var b = p.Bounds;
        float a = Math.Min(1, Amount);
        canvas.Save();
        // The 99 spare units keep what is painted past the uncut edges.
        if (Direction == Way.Right) canvas.ClipRect(new(b.Left, b.Top - 99, b.Left + b.Width * a, b.Bottom + 99));
        else if (Direction == Way.Up) canvas.ClipRect(new(b.Left - 99, b.Bottom - b.Height * a, b.Right + 99, b.Bottom + 99));
        else if (a < 1)
        {
            // This is the pie's diameter: half of width plus height is at least half the diagonal,
            // so the corners fit.
            float r = b.Width + b.Height;
            // An Amount of .25 sweeps 90 degrees, the upper right quarter.
            using var pie = Kit.Build(q => { q.MoveTo(b.MidX, b.MidY); q.ArcTo(Kit.Box(b.MidX, b.MidY, r, r), -90, 360 * a, false); q.Close(); });
            canvas.ClipPath(pie, SKClipOperation.Intersect, true);
        }
        Session.Pictures.Draw(canvas, p, 0, 0, Alpha);
        canvas.Restore();
    }
}
