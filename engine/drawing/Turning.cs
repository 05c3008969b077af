namespace Tessarine.Engine;

/// <summary>
/// A piece that turns while light, lip and shadow stay where they are: it has a picture for every few degrees, each shown
/// upright. One that is missing is painted on another thread; until then the nearest takes its place.
/// For round or lively things by the dozen; see <see cref="ToyPiece"/> for long ones and for shapes that exist only once.
/// </summary>
public sealed class Turning
{
    readonly Picture[] looks;
    readonly float step;

    /// <param name="paint">Gets the degrees, clockwise, by which pattern and outline are turned.</param>
    /// <param name="bounds">Around the piece at any angle.</param>
    /// <param name="step">Degrees from one picture to the next.</param>
    /// <param name="same">After so many degrees it looks the same again: 60 for a wheel of six alike parts.</param>
    public Turning(string key, SKRect bounds, Action<SKCanvas, float> paint, float step = 5, float same = 360, float? margin = null)
    {
        int count = Math.Max(1, (int)MathF.Round(same / step));
        this.step = same / count;
        looks = [.. Enumerable.Range(0, count).Select(i => i * this.step).Select(degrees =>
            new Picture($"{key} at {degrees:0.##}", bounds, c => paint(c, degrees)) { Margin = margin })];
    }

    /// <summary>Any closed shape around 0,0 as a moulded toy.</summary>
    public static Turning Toy(string key, SKPath shape, Hue hue, float lip = 10, float step = 5, float same = 360)
    {
        var b = shape.Bounds;
        float far = new Vector2(MathF.Max(-b.Left, b.Right), MathF.Max(-b.Top, b.Bottom)).Length();
        return new(key, Kit.Box(0, 0, far * 2, far * 2), (c, degrees) =>
        {
            using var turned = Kit.Turned(shape, degrees, 0, 0);
            Kit.Toy(c, turned, hue, lip);
        }, step, same, Kit.ToyReach(lip));
    }

    /// <summary>Has all angles painted while a loading screen stands, or before the piece appears.</summary>
    public void Prepare(PictureCache pictures, float size = 1) { foreach (var look in looks) pictures.Prepare(look, size); }

    /// <summary>Draws it around 0,0, turned as the canvas is.</summary>
    public void Draw(SKCanvas c, PictureCache pictures, float alpha = 1, SKColorFilter? tint = null)
    {
        var m = c.TotalMatrix;
        float degrees = MathF.Atan2(m.SkewY, m.ScaleX) * 180 / MathF.PI;
        int wanted = (int)MathF.Round(degrees / step);
        int shown = Nearest(wanted, pictures, MathF.Sqrt(m.ScaleX * m.ScaleX + m.SkewY * m.SkewY));
        c.Save();
        // a graphics card turns the rest of the way for nothing; in memory a turned picture costs ten times an upright one
        c.RotateDegrees(pictures.HasCard ? -step * shown : -degrees);
        pictures.Draw(c, At(shown), 0, 0, alpha, tint);
        c.Restore();
    }

    int Nearest(int wanted, PictureCache pictures, float scale)
    {
        if (pictures.IsReady(At(wanted), scale)) return wanted;
        for (int away = 1; away <= looks.Length / 2; away++)
        {
            if (pictures.IsReady(At(wanted + away))) return wanted + away;
            if (pictures.IsReady(At(wanted - away))) return wanted - away;
        }
        return wanted;
    }

    Picture At(int number) => looks[(number % looks.Length + looks.Length) % looks.Length];
}

/// <summary>Shows a <see cref="Turning"/> as its object turns.</summary>
public sealed class TurningSprite : Drawer
{
    public Turning? Look { get; set; }
    public SKColorFilter? Tint { get; set; }
    protected internal override bool FadesItself => true;
    protected internal override bool OnlyPictures => true;
    protected internal override void Paint(SKCanvas canvas) => Look?.Draw(canvas, Session.Pictures, Alpha, Tint);
}
