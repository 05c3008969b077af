namespace Tessarine.Engine;

/// <summary>One of many small things: which look of its <see cref="Sheet"/>, and where.</summary>
public readonly record struct Placed(int Look, float X, float Y, float Size = 1, float Turn = 0, float Alpha = 1);

/// <summary>
/// Many small looks that are placed by the hundred: sequins, beads, drops. With a graphics card they lie in one picture and
/// are drawn by one call; in memory, where that call is slow, each is laid on whole pixels by itself.
/// </summary>
public sealed class Sheet
{
    /// <summary>Clear pixels between two looks, so that none shows a trace of its neighbour.</summary>
    const int Gap = 2;

    readonly Picture[] looks;
    readonly Picture all;
    readonly SKRect area;
    readonly int columns;
    readonly Pixels?[] now;
    readonly SKPaint paint = new();
    SKRect[] parts = [];
    SKRotationScaleMatrix[] places = [];
    SKColor[] tones = [];

    /// <param name="area">Holds any of the looks whole, with its shadow.</param>
    /// <param name="draw">Paints the look of that number around 0,0.</param>
    public Sheet(string key, int count, SKRect area, Action<SKCanvas, int> draw)
    {
        this.area = area;
        columns = (int)MathF.Ceiling(MathF.Sqrt(count));
        now = new Pixels?[count];
        looks = [.. Enumerable.Range(0, count).Select(i => new Picture($"{key} {i}", area, c => draw(c, i)) { Margin = 0 })];
        // wide enough for the gaps at any size that a window has
        float room = 1.2f, width = area.Width * room + 10, height = area.Height * room + 10;
        all = new(key, new(0, 0, width * columns, height * ((count + columns - 1) / columns)), c =>
        {
            float scale = c.TotalMatrix.ScaleX;
            for (int i = 0; i < count; i++)
            {
                var cell = Cell(i, scale);
                c.Save();
                c.ResetMatrix();
                c.ClipRect(cell);
                c.Translate(cell.Left, cell.Top);
                c.Scale(scale);
                c.Translate(-area.Left, -area.Top);
                draw(c, i);
                c.Restore();
            }
        }) { Margin = 0 };
    }

    /// <summary>Where a look lies on the one picture: on whole pixels.</summary>
    SKRect Cell(int look, float scale)
    {
        float width = MathF.Ceiling(area.Width * scale), height = MathF.Ceiling(area.Height * scale);
        return SKRect.Create(look % columns * (width + Gap), look / columns * (height + Gap), width, height);
    }

    /// <summary>Draws them in their order, places in stage units.</summary>
    public void Draw(SKCanvas c, PictureCache pictures, ReadOnlySpan<Placed> things, float alpha = 1)
    {
        if (things.Length == 0) return;
        if (pictures.HasCard) DrawAtOnce(c, pictures, things, alpha);
        else DrawEach(c, pictures, things, alpha);
    }

    void DrawEach(SKCanvas c, PictureCache pictures, ReadOnlySpan<Placed> things, float alpha)
    {
        var m = c.TotalMatrix;
        bool upright = m.SkewX == 0 && m.SkewY == 0 && m.ScaleX > 0 && PictureCache.Same(m.ScaleX, m.ScaleY);
        Array.Clear(now);
        c.Save();
        c.ResetMatrix();
        foreach (var t in things)
        {
            if (upright && t is { Size: 1, Turn: 0 } && (now[t.Look] ??= pictures.Pixels(looks[t.Look], m.ScaleX)) is { } p && PictureCache.Same(m.ScaleX, p.Scale))
            {
                paint.Color = SKColors.White.A(alpha * t.Alpha);
                c.DrawImage(p.Image, MathF.Round(m.TransX + (t.X + area.Left) * m.ScaleX), MathF.Round(m.TransY + (t.Y + area.Top) * m.ScaleY), new SKSamplingOptions(SKFilterMode.Nearest), paint);
                continue;
            }
            c.SetMatrix(m);
            c.Translate(t.X, t.Y);
            c.RotateDegrees(t.Turn);
            c.Scale(t.Size);
            pictures.Draw(c, looks[t.Look], 0, 0, alpha * t.Alpha);
            c.ResetMatrix();
        }
        c.Restore();
    }

    void DrawAtOnce(SKCanvas c, PictureCache pictures, ReadOnlySpan<Placed> things, float alpha)
    {
        var m = c.TotalMatrix;
        float scale = new Vector2(m.ScaleX, m.SkewY).Length(), lean = MathF.Atan2(m.SkewY, m.ScaleX);
        if (pictures.Pixels(all, scale) is not { } p) return;
        // the call takes whole arrays: what is left over lies nowhere
        int room = (int)BitOperations.RoundUpToPowerOf2((uint)things.Length);
        if (places.Length != room) (parts, places, tones) = (new SKRect[room], new SKRotationScaleMatrix[room], new SKColor[room]);
        for (int i = 0; i < room; i++)
        {
            if (i >= things.Length) { (parts[i], places[i]) = (default, default); continue; }
            var t = things[i];
            var at = m.MapPoint(t.X, t.Y);
            var (sin, cos) = MathF.SinCos(lean + t.Turn * MathF.PI / 180);
            float size = scale * t.Size / p.Scale, x = area.Left * p.Scale, y = area.Top * p.Scale;
            (sin, cos) = (sin * size, cos * size);
            float left = at.X + cos * x - sin * y, top = at.Y + sin * x + cos * y;
            if (sin == 0 && PictureCache.Same(cos, 1)) (left, top) = (MathF.Round(left), MathF.Round(top));
            parts[i] = Cell(t.Look, p.Scale);
            places[i] = new(cos, sin, left, top);
            tones[i] = SKColors.White.A(alpha * t.Alpha);
        }
        c.Save();
        c.ResetMatrix();
        c.DrawAtlas(p.Image, parts, places, tones, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), null);
        c.Restore();
    }
}

/// <summary>Shows many small things, placed in the units of its object: world units with y up in the world, stage units on the stage.</summary>
public sealed class Crowd : Drawer
{
    public Sheet Sheet { get; set; } = null!;
    public List<Placed> Things { get; } = [];
    readonly List<Placed> there = [];
    protected internal override bool FadesItself => true;

    protected internal override void Paint(SKCanvas canvas)
    {
        var things = Things;
        if (Object.InWorldUnits)
        {
            there.Clear();
            foreach (var t in Things) there.Add(t with { X = Units(t.X), Y = -Units(t.Y), Turn = -t.Turn });
            things = there;
        }
        Sheet.Draw(canvas, Session.Pictures, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(things), Alpha);
    }
}
