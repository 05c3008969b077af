using System.Text.RegularExpressions;

namespace Tessarine.Engine;

/// <summary>A bar: its chords, each for an equal share, and the melody, one entry a step; 0 lets the last note ring.</summary>
sealed record Bar(string Part, int Number, Chord[] Chords, int[] Melody)
{
    public Chord At(int step) => Chords[step * Chords.Length / Melody.Length];
    public override string ToString() => $"{Part}{Number + 1}";
}

/// <summary>A tune, which runs in a circle, or a phrase, which is heard once.</summary>
sealed record Score(string Name, bool Once)
{
    static readonly Regex Note = new(@"\.|([\^=]?)([A-Ga-g])('?)");
    readonly Dictionary<string, string[]> settings = [];
    public List<Bar> Bars { get; } = [];
    public int Steps => Bars[0].Melody.Length;
    public string[] Words(string setting) => settings[setting];
    public float Number(string setting, float otherwise = 0) => settings.TryGetValue(setting, out var one) ? float.Parse(one[0]) : otherwise;
    /// <summary>Whether a tone belongs to the scale of the key.</summary>
    public bool Fits(int note) => note % 12 is 0 or 2 or 4 or 7 or 9 || note % 12 == (Words("key")[0] is "G" or "Em" ? 6 : 5) || note % 12 == (Words("key")[0] is "F" or "Dm" ? 10 : 11);
    /// <summary>The first beat and, of an even number, the one in the middle.</summary>
    public bool IsHeavy(int step) => step == 0 || 2 * step == Steps && Number("beats", 4) % 2 == 0;

    /// <summary>What an accompanying voice does in a bar: the patterns of the bar's part take turns.</summary>
    public string Pattern(string voice, Bar bar)
    {
        string row = settings.TryGetValue($"{bar.Part[0]} {voice}", out var rows) ? rows[bar.Number % rows.Length] : new('.', Steps);
        return row.Length == Steps && bar.Melody.Length == Steps ? row : throw new FormatException($"{Name} {bar}: melody or {voice} hasn't {Steps} steps");
    }

    /// <summary>Lines that begin with "tune" or "phrase", and what follows them: `engine/README.md` has the notation.</summary>
    public static List<Score> Read(IEnumerable<string> lines)
    {
        var scores = new List<Score>();
        foreach (string line in lines)
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 3) continue;
            if (words[0] is "tune" or "phrase") scores.Add(new(words[1], words[0] == "phrase"));
            if (words[0] is "tune" or "phrase" or "with")
                foreach (string w in words[2..]) scores[^1].settings[(words[0] == "with" ? words[1] + " " : "") + w.Split('=')[0]] = w.Split('=')[1].Split(',');
            else scores[^1].Bars.AddRange(string.Join(' ', words[1..]).Split('|').Select((bar, i) => scores[^1].ReadBar(words[0], i, bar.Trim().Split(' '))));
        }
        return scores;
    }

    Bar ReadBar(string part, int number, string[] words) => new(part, number, [.. words[..^1].Select(w => new Chord(w))], [.. Note.Matches(words[^1]).Select(ReadNote)]);

    int ReadNote(Match note)
    {
        if (note.Value == ".") return 0;
        char letter = note.Groups[2].Value[0];
        int shift = note.Groups[1].Value switch { "^" => 1, "=" => 0, _ => Fits(Step(letter)) ? 0 : char.ToLower(letter) == 'f' ? 1 : -1 };
        return (char.IsUpper(letter) ? 60 : 72) + Step(letter) + shift + 12 * note.Groups[3].Length;
    }

    public static int Step(char letter) => "c d ef g a b".IndexOf(char.ToLower(letter));
}
