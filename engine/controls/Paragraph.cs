namespace Tessarine.Engine;

/// <summary>Text of several lines, broken where a line is full and at line breaks. Its middle lies at the object's place.</summary>
public sealed class Paragraph : Drawer
{
    public string Text { get; set; } = "";
    public float Size { get; set; } = 56;
    public float Width { get; set; } = 760;
    /// <summary>From line to line, as a share of the size.</summary>
    public float Spacing { get; set; } = 1.36f;
    /// <summary>0 starts every line at the left, 0.5 centres it.</summary>
    public float Align { get; set; } = .5f;
    public SKColor Colour { get; set; } = Pal.Ink.Lip;

    Picture[] lines = [];
    (string, float, float, float, SKColor) painted;


    Picture[] Lines
    {
        get
        {
            var wanted = (Text, Size, Width, Align, Colour);
            if (painted != wanted) (lines, painted) = ([.. Broken(Text, Size, Width).Select(l => TextPictures.Picture(l, TextPictures.Fit(l, Width, Size), Colour, Align))], wanted);
            return lines;
        }
    }

    /// <summary>The lines in which a text fits. A single word that is too long stands alone.</summary>
    public static List<string> Broken(string text, float size, float width)
    {
        List<string> lines = [];
        foreach (string part in text.Split('\n'))
        {
            string line = "";
            foreach (string word in part.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                string longer = line == "" ? word : $"{line} {word}";
                if (line != "" && Kit.TextWidth(longer, size) > width) { lines.Add(line); line = word; }
                else line = longer;
            }
            lines.Add(line);
        }
        return lines;
    }

    protected internal override bool FadesItself => true;
    protected internal override bool OnlyPictures => true;
    protected internal override void Paint(SKCanvas canvas)
    {
        var all = Lines;
        for (int i = 0; i < all.Length; i++)
            Session.Pictures.Draw(canvas, all[i], (Align - .5f) * Width, (i - (all.Length - 1) / 2f) * Size * Spacing, Alpha);
    }
}

public static class Paragraphs
{
    public static Paragraph Paragraph(this SceneObject parent, string text, float x, float y, float size, float width, SKColor? colour = null, float align = .5f) =>
        parent.Add("text", x, y).Add<Paragraph>(p => (p.Text, p.Size, p.Width, p.Colour, p.Align) = (text, size, width, colour ?? Pal.Ink.Lip, align));
}
