using System.Globalization;

namespace Tessarine.Games.Emoji.Quiz;

/// <summary>One of the things that are offered, and what comes of it.</summary>
/// <param name="Place">On the figure, in the figure's own units.</param>
/// <param name="Antic">What the figure does with a thing that doesn't help; see <see cref="Antics"/>.</param>
/// <param name="Puff">A small picture that flies out round it then.</param>
sealed record Thing(string Picture, Vector2 Place, float Size, float Turn, string? Antic, string? Puff)
{
    /// <summary>Reads "lolly 5 8 .4 18 shiver snowflake": picture, x, y, size, turn if any, antic and puff if any.</summary>
    public static Thing Read(string text)
    {
        string[] words = text.Split(' ');
        static bool IsNumber(string word) => char.IsDigit(word[^1]);
        int first = Array.FindIndex(words, IsNumber), after = Array.FindLastIndex(words, IsNumber) + 1;
        float[] n = [.. words[first..after].Select(w => float.Parse(w, CultureInfo.InvariantCulture))];
        return new(string.Join(' ', words[..first]), new(n[0], n[1]), n[2], n.Length > 3 ? n[3] : 0, words.ElementAtOrDefault(after),
            after + 1 < words.Length ? string.Join(' ', words[(after + 1)..]) : null);
    }

    /// <summary>As it is worn by a figure of that scale.</summary>
    public Picture Worn(float scale) => new($"quiz worn {Picture} {Size * scale} {Turn}", Kit.Box(0, 0, 110 * Size * scale, 110 * Size * scale),
        c => Catalogue.Draw(c, Picture, 0, 0, 50 * Size * scale, Turn)) { Margin = 12 * Size * scale };
}
