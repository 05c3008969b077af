using System.Globalization;

namespace Tessarine.Games.Emoji.Match;

/// <summary>What a card shows: a picture, openly or hidden in one of the <see cref="Hidings"/>.</summary>
/// <param name="Way">How it hides; nothing when it doesn't.</param>
/// <param name="Other">On a half card that has been joined: whose other half it shows.</param>
sealed record CardLook(string Way, string Picture, string Numbers = "", string? Other = null)
{
    /// <summary>Reads "lens ladybird 4 10 2.4": a way, a picture and the numbers of the hiding.</summary>
    public static CardLook Read(string text)
    {
        string[] words = text.Split(' ');
        int from = Hidings.Ways.ContainsKey(words[0]) ? 1 : 0, to = words.Length;
        while (char.IsDigit(words[to - 1][^1])) to--;
        return new(from == 0 ? "" : words[0], string.Join(' ', words[from..to]), string.Join(' ', words[to..]));
    }

    public bool Hides => Way != "";
    public CardLook Open => new("", Picture);
    /// <summary>The same picture, hidden as <paramref name="way"/> says: "keyhole 0 0 1.4".</summary>
    public CardLook HiddenBy(string way) => way.Split(' ', 2) is [var word, var numbers] ? new(word, Picture, numbers) : new(way, Picture);

    public float this[int number] => float.Parse(Numbers.Split(' ')[number], CultureInfo.InvariantCulture);

    // ------------------------------------------------------------------ halves

    static readonly Dictionary<string, string> halves = new() { ["left"] = "right", ["right"] = "left", ["upper"] = "lower", ["lower"] = "upper" };

    public bool IsHalf => halves.ContainsKey(Way);
    /// <summary>Cut the other way.</summary>
    public CardLook Recut => this with { Way = Way switch { "left" => "upper", "right" => "lower", "upper" => "left", "lower" => "right", _ => Way } };
    /// <summary>With another card's half beside its own; nothing unless the two make a whole.</summary>
    public CardLook? JoinedWith(CardLook other) =>
        !IsHalf || halves[Way] != other.Way ? null : Picture == other.Picture ? Open : this with { Other = other.Picture };

    public override string ToString() => string.Join(' ', ((string?[])[Way, Picture, Numbers, Other]).Where(w => !string.IsNullOrEmpty(w)));
}
