using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji;

/// <summary>
/// A picture put together from others, back to front, its parts parted by |: <c>@picture x y size turn</c> from the catalogue,
/// <c>#body mood x y size turn</c> from the mixer, or a sketch. Its space is that of a catalogue picture.
/// </summary>
static class Drawing
{
    public static void Paint(SKCanvas c, string text, float x, float y, float scale, float turn = 0)
    {
        var whole = SKMatrix.CreateRotationDegrees(turn).PostConcat(SKMatrix.CreateScaleTranslation(scale, scale, x, y));
        foreach (var p in Parts(text))
        {
            var at = whole.MapPoint(p.X, p.Y);
            if (p.Picture != null) Catalogue.Draw(c, p.Picture, at.X, at.Y, 50 * p.Size * scale, p.Turn + turn);
            else Sketch.Paint(c, p.Sketch, at.X, at.Y, p.Size * scale, p.Turn + turn);
        }
    }

    /// <summary>Round all moulded parts together, in the drawing's own space.</summary>
    public static SKPath Outline(string text) => Joined([.. Parts(text).Select(p =>
    {
        using var own = p.Picture != null ? Catalogue.Outline(p.Picture) : Sketch.Silhouette(p.Sketch);
        return With(own, SKMatrix.CreateRotationDegrees(p.Turn).PostConcat(SKMatrix.CreateScaleTranslation(p.Size, p.Size, p.X, p.Y)));
    })]);

    /// <param name="Picture">Of the catalogue; nothing for a sketch.</param>
    readonly record struct Part(string? Picture, string Sketch, float X, float Y, float Size, float Turn);

    static IEnumerable<Part> Parts(string text)
    {
        foreach (string part in text.Split('|', StringSplitOptions.TrimEntries))
        {
            if (part[0] is not ('@' or '#')) { yield return new(null, part, 0, 0, 1, 0); continue; }
            // names may have two words; the numbers follow them
            string[] words = part[1..].Split(' ');
            int first = Array.FindIndex(words, w => char.IsDigit(w[^1]));
            float[] n = [.. words[first..].Select(w => float.Parse(w, System.Globalization.CultureInfo.InvariantCulture))];
            bool isPicture = part[0] == '@';
            yield return new(isPicture ? string.Join(' ', words[..first]) : null, isPicture ? "" : Face(words[0], words[1]), n[0], n[1], n[2], n.Length > 3 ? n[3] : 0);
        }
    }

    /// <summary>A face of the mixer as a sketch.</summary>
    public static string Face(string body, string mood) => $"{Catalogue.Bodies[body]}; face {mood}";
}
