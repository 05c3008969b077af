using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>Draws the parts of a picture in pencil or in colour.</summary>
static class PictureArt
{
    public static readonly SKColor Paper = Pal.Mix(SKColors.White, Pal.Cream.Body, .35f), Lead = Pal.Mix(Pal.Ink.Body, Pal.Ink.Light, .22f);
    static readonly SKRect SheetInUnits = SKMatrix.CreateScale(1 / DrawnPicture.Scale, 1 / DrawnPicture.Scale).MapRect(DrawnPicture.Sheet);
    /// <summary>Grey, but not dead: a face in pencil.</summary>
    static readonly float[] grey = [.3f, .5f, .2f, 0, .06f, .3f, .5f, .2f, 0, .06f, .3f, .5f, .2f, 0, .1f, 0, 0, 0, 1, 0];

    /// <summary>The sketch without its missing part; the faces may look towards the gap.</summary>
    public static Picture Sketch(DrawnPicture p, bool looks) => Sheet($"sketch {p.Name} {looks}", c =>
    {
        BackdropArt.Draw(c, p, false);
        Draw(c, p, false, looks, part => part.Layer != Layer.Missing);
    });

    /// <summary>The finished picture in one piece, on its coloured ground.</summary>
    public static Picture Finished(DrawnPicture p) => Sheet($"finished {p.Name}", c =>
    {
        Ground(c, p);
        Draw(c, p, true);
    });

    /// <summary>One layer of the finished picture; the scenery brings the ground. The others have a margin, so that their clear parts cost nothing while they move.</summary>
    public static Picture Of(DrawnPicture p, Layer layer) => Sheet($"layer {layer} {p.Name}", c =>
    {
        if (layer == Layer.Scenery) Ground(c, p);
        else c.ClipRect(SheetInUnits);
        Draw(c, p, true, false, part => part.Layer == layer);
    }) with { Margin = layer == Layer.Scenery ? 0 : 4 };

    static Picture Sheet(string key, Action<SKCanvas> paint) => new(key, DrawnPicture.Sheet, c => { c.Scale(DrawnPicture.Scale); paint(c); }) { Margin = 0 };

    public static void Ground(SKCanvas c, DrawnPicture p)
    {
        using var all = Build(b => b.AddRect(new(-130, -180, 130, 180)));
        Grade(c, all, Pal.Mix(p.Ground.Light, SKColors.White, .25f), Pal.Mix(p.Ground.Light, p.Ground.Body, .5f));
        BackdropArt.Draw(c, p, true);
    }

    public static void Draw(SKCanvas c, DrawnPicture picture, bool done, bool looks = false, Func<Part, bool>? which = null)
    {
        foreach (var p in picture.Parts)
        {
            if (which?.Invoke(p) == false) continue;
            switch (p.Kind)
            {
                case PartKind.Face:
                    Face(c, p, done, looks ? Towards(MissingPart.Middle(picture) - p.Place) : p.Looks);
                    break;
                case PartKind.Seam:
                    using (var line = Svg(p.Shape)) if (done) Line(c, line, p.Hue.Body, p.Size); else Pencil(c, line);
                    break;
                default:
                    using (var shape = Shapes.Outline(p.Shape)) if (done) Colour(c, shape, p.Hue); else Hatched(c, shape);
                    break;
            }
        }
    }

    /// <summary>What is missing all round the face is looked for above it.</summary>
    static Vector2 Towards(Vector2 gap) => gap.Length() < 1 ? -Vector2.UnitY : Vector2.Normalize(gap);

    static void Face(SKCanvas c, Part p, bool done, Vector2 looks)
    {
        if (done) { Doodle.Face(c, p.Place.X, p.Place.Y, p.Size, p.After, looks.X, looks.Y); return; }
        using var filter = SKColorFilter.CreateColorMatrix(grey);
        using var layer = new SKPaint { ColorFilter = filter };
        c.SaveLayer(layer);
        Doodle.Face(c, p.Place.X, p.Place.Y, p.Size, p.Before, looks.X, looks.Y);
        c.Restore();
    }

    /// <summary>The shape without its upper left: where the shade lies.</summary>
    static SKPath Crescent(SKPath p, float dx, float dy) { using var lit = Moved(p, dx, dy); return p.Op(lit, SKPathOp.Difference) ?? new SKPath(); }

    public static void Colour(SKCanvas c, SKPath p, Hue h)
    {
        using SKPath shade = Crescent(p, -5, -5), edge = Crescent(p, 2.4f, 3.2f);
        Grade(c, p, Pal.Mix(h.Light, h.Body, .45f), h.Body, h.Body);
        Fill(c, shade, h.Lip.A(.38f));
        Fill(c, edge, Pal.Mix(h.Light, SKColors.White, .5f).A(.75f));
        Line(c, p, Pal.Mix(h.Lip, h.Shadow, .72f), 2.6f);
    }

    static void Hatched(SKCanvas c, SKPath p)
    {
        using var shade = Crescent(p, -7, -7);
        Fill(c, p, Paper);
        c.Save();
        c.ClipPath(shade, SKClipOperation.Intersect, true);
        var b = p.Bounds;
        for (float x = b.Left - b.Height; x < b.Right; x += 3.4f)
        {
            using var l = Svg(Invariant($"M{x} {b.Bottom} L{x + b.Height} {b.Top}"));
            Line(c, l, Lead.A(.42f), 1.2f);
        }
        c.Restore();
        Pencil(c, p);
    }

    /// <summary>The same line twice, each time with a slightly unsteady hand.</summary>
    public static void Pencil(SKCanvas c, SKPath p, float width = 2.3f)
    {
        foreach (var (seed, a, w) in new[] { (3u, .92f, width), (8u, .45f, width * .7f) })
        {
            using var shake = SKPathEffect.CreateDiscrete(6, .5f, seed);
            using var soft = SKPathEffect.CreateCorner(7);
            using var hand = SKPathEffect.CreateCompose(soft, shake);
            using var pen = new SKPaint { IsAntialias = true, Color = Lead.A(a), Style = SKPaintStyle.Stroke, StrokeWidth = w,
                StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, PathEffect = hand };
            c.DrawPath(p, pen);
        }
    }
}
