/*
 * Paints a player's line as a raised, rounded strand, and a dotted preview beside it. LineDrawer
 * builds its path from Line.Points when first needed and keeps it, so Changed must follow each
 * change of the points or the old shape is painted. After Finish, Paint uses the recorded picture,
 * and later changes of the points no longer switch it back to live drawing.
 */
namespace Tessarine.Games.Drawing;

/// <summary>Paints a drawn line: stroke by stroke while it grows, from a recorded picture once it is done.</summary>
public sealed class LineDrawer : Drawer
{
    const float Lip = 9, Grain = 13;
    static int number;

    public MLine Line { get; set; } = null!;
    SKPath? path;
    Picture? done;

    public void Changed() { path?.Dispose(); path = null; }
    /// <summary>
    /// Needs at least one point, since the path starts at the first. The bounds know nothing of
    /// stroke width or shadow, hence the 30 on each side; the counter gives each picture its own
    /// name.
    /// </summary>
    public void Finish() => done = new($"drawn line {Interlocked.Increment(ref number)}", SKRect.Inflate(Path.Bounds, 30, 30), c => Draw(c, soft: 12));

    SKPath Path => path ??= Kit.Build(b =>
    {
        var at = Place(0);
        b.MoveTo(at);
        // A lone point gets a tiny stretch, so that there is something to stroke and a tap leaves
        // a dot.
        if (Line.Points.Count == 1) b.LineTo(at.X + .1f, at.Y);
        // through the middles, so that the corners are round
        for (int i = 1; i < Line.Points.Count; i++)
        {
            // The earlier point is the control and the middle is the end. For (0,0), (10,0),
            // (10,10) the path goes to (5,0), bends round (10,0) to (10,5), then runs straight to
            // the last point.
            SKPoint p = Place(i - 1), q = Place(i);
            b.QuadTo(p, new((p.X + q.X) / 2, (p.Y + q.Y) / 2));
            if (i == Line.Points.Count - 1) b.LineTo(q);
        }
    });

    /// <summary>
    /// World y points up and canvas y down, hence the minus.
    /// </summary>
    SKPoint Place(int i) => new(Units(Line.Points[i].X), -Units(Line.Points[i].Y));

    protected override void Paint(SKCanvas canvas)
    {
        if (Line.Points.Count == 0) return;
        if (done != null) Session.Pictures.Draw(canvas, done, 0, 0);
        else Draw(canvas, soft: 0);
    }

    /// <param name="soft">Blur of the shadow; a growing line does without, since it is painted anew each time.</param>
    void Draw(SKCanvas c, float soft)
    {
        float w = Units(Line.Width);
        var hue = Line.Hue;
        var p = Path;
        Shade(c, p, hue.Shadow.A(soft > 0 ? .42f : .22f), w, soft);
        // Copies at 9, 6.5, 4 and 1.5 below the line build its thick edge. The layers after them
        // are narrower and shifted up, so the edge stays visible; the order is from back to front.
        for (float y = Lip; y > 0; y -= 2.5f) Down(c, p, y, hue.Lip, w);
        Kit.Line(c, p, hue.Lip, w);
        Down(c, p, -1, hue.Body, w - 3);
        Down(c, p, -w * .14f, Pal.Mix(hue.Body, hue.Light, .45f), w * .56f);
        using var dash = SKPathEffect.CreateDash([Grain * .35f, Grain * .65f], 0);
        using (var q = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = w - 8, Color = hue.Lip.A(.13f), PathEffect = dash }) c.DrawPath(p, q);
        Down(c, p, -w * .27f, SKColors.White.A(.5f), w * .13f);
    }

    static void Shade(SKCanvas c, SKPath p, SKColor colour, float width, float soft)
    {
        // Null when soft is 0: using accepts that, and the paint then has no blur.
        using var blur = soft > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft / 2) : null;
        using var q = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, Color = colour, MaskFilter = blur };
        c.Save();
        c.Translate(0, 16);
        c.DrawPath(p, q);
        c.Restore();
    }

    static void Down(SKCanvas c, SKPath p, float y, SKColor colour, float width)
    {
        c.Save();
        c.Translate(0, y);
        Kit.Line(c, p, colour, width);
        c.Restore();
    }

    /// <summary>
    /// Frees the path's native memory, which the cache owns.
    /// </summary>
    protected override void OnDestroyed() => Changed();
}

/// <summary>The straight piece from the last good point to a finger that is inside an obstacle.</summary>
public sealed class PreviewLine : Drawer
{
    (Vector2 From, Vector2 To, float Width)? way;
    public void Show(Vector2 from, Vector2 to, float width) => way = (from, to, width);
    public void Hide() => way = null;
    public bool IsShown => way != null;

    protected override void Paint(SKCanvas canvas)
    {
        if (way is not { } w) return;
        // Dashes of .1 with round caps turn into dots 13 wide, one every 26.1.
        using var dash = SKPathEffect.CreateDash([.1f, 26], 0);
        using var p = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeWidth = 13, Color = Pal.Cherry.Body.A(.8f), PathEffect = dash };
        canvas.DrawLine(Units(w.From.X), -Units(w.From.Y), Units(w.To.X), -Units(w.To.Y), p);
    }
}
