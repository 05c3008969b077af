namespace Tessarine.Games;

/// <summary>Paints a drawn line: stroke by stroke while it grows, from a recorded picture once it is done.</summary>
public sealed class LineDrawer : Drawer
{
    static int number;

    public required MLine Line { get; set; }
    SKPath? path;
    Picture? done;

    public void Changed() { path?.Dispose(); path = null; }

    public void Finish()
    {
        // another thread may still be painting when the line is gone: the picture keeps what it needs
        var (own, hue, width) = (Path, Line.Hue, Units(Line.Width));
        path = null;
        done = new($"drawn line {Interlocked.Increment(ref number)}", SKRect.Inflate(own.Bounds, 30, 30), c => Draw(c, own, hue, width, soft: true));
    }

    SKPath Path => path ??= Kit.Build(b =>
    {
        var at = Place(0);
        b.MoveTo(at);
        if (Line.Points.Count == 1) b.LineTo(at.X + .1f, at.Y);
        // through the middles, so that the corners are round
        for (int i = 1; i < Line.Points.Count; i++)
        {
            SKPoint p = Place(i - 1), q = Place(i);
            b.QuadTo(p, new((p.X + q.X) / 2, (p.Y + q.Y) / 2));
            if (i == Line.Points.Count - 1) b.LineTo(q);
        }
    });

    SKPoint Place(int i) => new(Units(Line.Points[i].X), -Units(Line.Points[i].Y));

    protected override bool OnlyPictures => done != null;
    protected override void Paint(SKCanvas canvas)
    {
        if (Line.Points.Count == 0) return;
        if (done != null) Session.Pictures.Draw(canvas, done, 0, 0);
        else Draw(canvas, Path, Line.Hue, Units(Line.Width), soft: false);
    }

    /// <param name="soft">The shadow's edge; a growing line does without, since it is painted anew each time.</param>
    static void Draw(SKCanvas c, SKPath path, Hue h, float width, bool soft)
    {
        Kit.Line(c, path, width,
        [
            new(h.Shadow.A(soft ? .42f : .22f)) { Down = .47f, Blur = soft ? .35f : 0 },
            new(h.Lip) { Down = .26f }, new(h.Lip) { Down = .18f }, new(h.Lip) { Down = .09f }, new(h.Lip),
            new(h.Body, .91f) { Down = -.03f },
            new(Pal.Mix(h.Body, h.Light, .45f), .56f) { Down = -.14f },
            new(h.Lip.A(.13f), .76f) { Dash = .13f, Gap = .25f, Cut = true },
            new(SKColors.White.A(.5f), .13f) { Down = -.27f },
        ]);
    }

    protected override void OnDestroyed()
    {
        Changed();
        if (done != null) Session.Pictures.Return(done);
    }
}
