using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Match;

/// <summary>
/// Every picture that a card can name: those of the catalogue, those of <c>pictures.txt</c>, <c>#ghost-love</c> for a face of the
/// mixer and <c>&amp;ghost-love</c> for the two that it is mixed from.
/// </summary>
static class CardPictures
{
    static readonly Lazy<Dictionary<string, string>> own = new(() =>
        LevelFile.ReadLines("emoji/match/levels/pictures.txt").Where(l => l[0] != '#').Select(l => l.Split(": ", 2)).ToDictionary(l => l[0], l => l[1]));

    public static bool Exists(string name) => Find(name) != null;
    public static void Draw(SKCanvas c, string name, float x, float y, float r, float turn = 0) => Drawing.Paint(c, Text(name), x, y, r / 50, turn);
    public static SKPath Outline(string name) => Drawing.Outline(Text(name));
    public static Picture Picture(string name, float r, float turn = 0) =>
        new($"match thing {name} {r} {turn}", Box(0, 0, 2.3f * r, 2.3f * r), c => Draw(c, name, 0, 0, r, turn)) { Margin = r * .2f };

    static string Text(string name) => Find(name) ?? throw new KeyNotFoundException($"no picture is called {name}");

    static string? Find(string name)
    {
        if (own.Value.TryGetValue(name, out string? text)) return text;
        if (name[0] is not ('#' or '&')) return Catalogue.All.Contains(name) ? $"@{name} 0 0 1" : null;
        if (name[1..].Split('-') is not [var body, var mood] || !Catalogue.Bodies.TryGetValue(body, out string? head) || !Catalogue.Moods.ContainsKey(mood)) return null;
        return name[0] == '#' ? Drawing.Face(body, mood) : $"at 0 -37 .66; {head} | at 0 38 .62; cream o 0 0 46 45; at 0 0 1.12; face {mood} | cream l 7 M-8 0 L8 0 M0 -8 L0 8";
    }

    /// <summary>
    /// From behind: the parts that make its outline, without paint, eyes or mouth; and its tail.
    /// </summary>
    public static string Back(string name)
    {
        const float Small = 22;
        var parts = Catalogue.Text(name).Split(';', StringSplitOptions.TrimEntries).Where(part =>
        {
            string[] words = part.TrimStart('*').Split(' ', 2);
            if (words[0] == "at") return true;
            if (!char.IsLetter(words[0][0]) || char.IsDigit(words[0][^1]) || words[0] is "eyes" or "smile" or "shine" or "face") return false;
            using var shape = Shapes.Outline(words[1]);
            return MathF.Max(shape.Bounds.Width, shape.Bounds.Height) > Small;
        });
        return $"{string.Join("; ", parts)}; {own.Value[$"tail {name}"]}";
    }
}
