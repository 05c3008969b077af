namespace Tessarine.Engine;

/// <summary>A line of text: plain on light ground, or as a title with a thick outline on coloured ground.</summary>
public sealed class Label : Drawer
{
    public string Text { get; set; } = "";
    public float Size { get; set; } = 56;
    /// <summary>0 starts at the object's place, 0.5 is centred on it, 1 ends there.</summary>
    public float Align { get; set; } = .5f;
    public SKColor Colour { get; set; } = Pal.Ink.Lip;
    /// <summary>Set for a title.</summary>
    public SKColor? Outline { get; set; }
    /// <summary>Shrinks the text until it fits.</summary>
    public float MaxWidth { get; set; } = float.MaxValue;

    Picture? picture;
    (string, float, float, SKColor, SKColor?, float) painted;

    protected internal override bool FadesItself => true;
    protected internal override Picture? Recorded
    {
        get
        {
            if (Text == "") return null;
            var wanted = (Text, Size, Align, Colour, Outline, MaxWidth);
            if (picture == null || painted != wanted)
                (picture, painted) = (TextPictures.Picture(Text, TextPictures.Fit(Text, MaxWidth, Size), Colour, Align, Outline), wanted);
            return picture;
        }
    }

    protected internal override void Paint(SKCanvas canvas)
    {
        if (Recorded is { } text) Session.Pictures.Draw(canvas, text, 0, 0, Alpha);
    }
}

public static class Labels
{
    public static Label Label(this SceneObject parent, string text, float x, float y, float size, SKColor? colour = null, float align = .5f, string? name = null) =>
        parent.Add(name ?? "label", x, y).Add<Label>(l => (l.Text, l.Size, l.Colour, l.Align) = (text, size, colour ?? Pal.Ink.Lip, align));

    /// <summary>White letters with an outline, for coloured ground and backdrops.</summary>
    public static Label Title(this SceneObject parent, string text, float x, float y, float size, SKColor? outline = null, float align = .5f, string? name = null)
    {
        var l = parent.Label(text, x, y, size, SKColors.White, align, name);
        l.Outline = outline ?? Pal.Ink.Lip;
        return l;
    }
}
