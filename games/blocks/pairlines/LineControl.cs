namespace Tessarine.Games.Blocks.PairLines;

/// <summary>The paint of one pair. It follows the finger a little behind, whips back when it is cut, and lies still as a kept picture.</summary>
public sealed class LineControl : Drawer
{
    /// <summary>Seconds by which the tip is late, that a loose end needs to come home, and that the light of a joined line runs.</summary>
    const float Lag = .06f, Whip = .18f, Shine = .3f;
    /// <summary>Share of a cell to which the tip leans out of it, and of the line that shines.</summary>
    const float Lean = .42f, Light = .16f;
    /// <summary>Share of a cell by which the finger may go astray sideways before the tip bends.</summary>
    const float Straight = .2f;

    readonly List<Vector2> points = [], shape = [];
    Vector2[] loose = [];
    double looseSince = -1, shineSince = -1;
    Vector2 lean;
    float shown;
    Picture? kept;

    public Hue color { get; set; }
    public required CellGrid Grid { get; set; }
    /// <summary>Where the finger is that draws it.</summary>
    public Vector2? Finger { get; set; }

    float Width => PairArt.Tube * Grid.Pitch / PairArt.Step;
    float Round => PairArt.Bend * Grid.Pitch;

    public void GiveLinePoints(IReadOnlyList<Cell> cells)
    {
        int same = 0;
        while (same < points.Count && same < cells.Count && points[same] == Grid.Place(cells[same])) same++;
        if (same == points.Count && same == cells.Count) return;
        // one cell back is the finger's own way; more than that comes loose
        if (points.Count - same > (Finger == null ? 0 : 1)) (loose, looseSince) = ([.. points.Skip(Math.Max(0, same - 1))], Time.Now);
        points.RemoveRange(same, points.Count - same);
        foreach (var cell in cells.Skip(same)) points.Add(Grid.Place(cell));
        if (same == 0) (lean, shown) = (default, 0);
        Forget();
    }

    public void RemoveLinePoints() => GiveLinePoints([]);

    public void Glow() => shineSince = Time.Now;

    protected override void OnStep()
    {
        if (points.Count == 0) return;
        var goal = Finger is { } at ? Vector2.Clamp(at - points[^1], new(-Lean * Grid.Pitch), new(Lean * Grid.Pitch)) : default;
        if (Finger != null) lean = goal;
        else if (lean != default) lean = lean.Length() < 1 ? default : lean * .7f;
        Lay();
        float all = Length();
        // backwards it keeps to the finger, forwards it hurries after it
        shown = all - shown is > 0 and < .5f ? all : MathF.Min(all, shown + (all - shown) * Clock.StepSeconds / Lag);
        if (kept != null && (Finger != null || lean != default)) Forget();
    }

    /// <summary>The cells of the line, then the tip that leans towards the finger. Towards the cell before, the line grows shorter.</summary>
    void Lay()
    {
        shape.Clear();
        shape.AddRange(points);
        if (lean == default) return;
        if (points.Count == 1) { shape.Add(points[0] + lean); return; }
        var ahead = Vector2.Normalize(points[^1] - points[^2]);
        float on = Vector2.Dot(lean, ahead);
        var aside = lean - ahead * on;
        aside *= MathF.Max(0, 1 - Straight * Grid.Pitch / MathF.Max(1, aside.Length()));
        shape[^1] += ahead * MathF.Min(0, on);
        shape.Add(points[^1] + ahead * on + aside);
    }

    float Length()
    {
        float all = 0;
        for (int i = 1; i < shape.Count; i++) all += Vector2.Distance(shape[i - 1], shape[i]);
        return all;
    }

    void Forget()
    {
        if (kept != null) Session.Pictures.Return(kept);
        kept = null;
    }

    protected override void OnDestroyed() => Forget();

    protected override void Paint(SKCanvas canvas)
    {
        float back = (float)(Time.Now - looseSince) / Whip;
        if (looseSince >= 0 && back < 1 && loose.Length > 1) Draw(canvas, loose, 0, 1 - back * back, color);
        if (shape.Count < 2) return;
        float all = Length();
        if (Finger != null || lean != default || shown < all) Draw(canvas, shape, 0, shown / MathF.Max(1, all), color);
        else Session.Pictures.Draw(canvas, kept ??= Keep(), 0, 0);
        float t = (float)(Time.Now - shineSince) / Shine;
        if (shineSince < 0 || t > 1 + Light) return;
        using var way = LineTouch.Way(shape, Round);
        Kit.Line(canvas, way, Width, [new(SKColors.White.A(.45f), .92f), new(SKColors.White.A(.75f), .5f)], from: t - Light, to: t);
    }

    void Draw(SKCanvas canvas, IReadOnlyList<Vector2> through, float from, float to, Hue hue)
    {
        using var way = LineTouch.Way(through, Round);
        if (to >= 1) { PairArt.DrawTube(canvas, way, hue, Width, false); return; }
        using var measure = new SKPathMeasure(way, false, 2);
        using var part = Kit.Build(b => measure.GetSegment(from * measure.Length, MathF.Max(.1f, to * measure.Length), b, true));
        PairArt.DrawTube(canvas, part, hue, Width, false);
    }

    Picture Keep()
    {
        Vector2[] still = [.. shape];
        var (hue, width, round) = (color, Width, Round);
        SKRect area = new(still.Min(p => p.X), still.Min(p => p.Y), still.Max(p => p.X), still.Max(p => p.Y));
        return new($"pair line {hue.Name} {string.Join(' ', still)}", area, c =>
        {
            using var way = LineTouch.Way(still, round);
            PairArt.DrawTube(c, way, hue, width);
        })
        { Margin = width };
    }
}
