namespace Tessarine.Engine;

/// <summary>Texts that change, such as counters: each wording is painted once.</summary>
public static class TextPictures
{
    /// <summary>Plain letters, or a title with <paramref name="outline"/>; the cap height is centred on y.</summary>
    public static void Text(this PictureCache pictures, SKCanvas c, string text, float x, float y, float size, SKColor colour,
        float align = .5f, SKColor? outline = null, float alpha = 1) =>
        pictures.Draw(c, pictures.TextPicture(text, size, colour, align, outline), x, y, alpha);

    /// <summary>For those who show the same text again and again: keep it and spare the making.</summary>
    public static Picture Picture(string text, float size, SKColor colour, float align = .5f, SKColor? outline = null)
    {
        float width = outline == null ? Kit.TextWidth(text, size) : Kit.TitleWidth(text, size);
        return new($"text {text}|{size}|{(uint)colour}|{align}|{(uint?)outline}", new(-width * align, -size * .7f, width * (1 - align), size * .7f), c =>
        {
            if (outline is { } rim) Kit.Title(c, text, 0, 0, size, colour, colour, rim, align, .22f);
            else Kit.Text(c, text, 0, 0, size, colour, align, size < 60 ? .035f : .05f);
        });
    }

    /// <summary>The size, at most the wanted one, at which the text fits.</summary>
    public static float Fit(string text, float width, float size)
    {
        float wide = Kit.TitleWidth(text, size);
        return wide <= width ? size : size * width / wide;
    }
}
