namespace Tessarine.Engine;

/// <summary>A tune as a clip is made from it.</summary>
sealed class TuneScore(Score score) : IScore
{
    public float Length => Band.Seconds(score);
    public int Rate => Band.Rate;
    public int Channels => 2;
    public bool Sings => true;
    public float Hushes => score.Once ? 12 : 0;
    /// <summary>Semitones from C to where the tune is at home; a phrase goes where the tune is.</summary>
    public int? Home => score.Once ? null : score.Words("key")[0] switch { "G" or "Em" => -5, "F" or "Dm" => -7, _ => 0 };
    public short[] Render() { using var tape = Band.Play(score); return Clip.Kept(tape.Samples); }
}

/// <summary>The music of the house: one tune for each family of games, one for the hub, and the phrases of an end.</summary>
public static class Tunes
{
    static readonly Lazy<Dictionary<string, Score>> scores = new(() =>
    {
        using var text = new StreamReader(typeof(Tunes).Assembly.GetManifestResourceStream("tunes")!);
        return Score.Read(text.ReadToEnd().Split('\n')).ToDictionary(s => s.Name);
    });
    internal static IReadOnlyCollection<Score> Scores => scores.Value.Values;
    static Clip Of(string name, bool stays = false) => new(name, () => new TuneScore(scores.Value[name])) { Stays = stays };

    public static Clip Hub { get; } = Of("hub", stays: true);
    public static Clip Sorting { get; } = Of("sorting");
    public static Clip Tiles { get; } = Of("tiles");
    public static Clip Numbers { get; } = Of("numbers");
    public static Clip Rescue { get; } = Of("rescue");
    public static Clip Drawing { get; } = Of("drawing");
    public static Clip Blocks { get; } = Of("blocks");
    public static Clip Arcade { get; } = Of("arcade");
    public static Clip Duels { get; } = Of("duels");
    public static Clip Emoji { get; } = Of("emoji");
    public static Clip Words { get; } = Of("words");
    public static Clip Antistress { get; } = Of("antistress");

    /// <summary>Heard once.</summary>
    internal static Clip Phrase(string name) => Of(name);
}
