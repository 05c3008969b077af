using System.Reflection;

namespace Tessarine.Engine;

/// <summary>Music that lies in a program file as text, in the notation that `engine/README.md` explains. It is read when the first clip is asked for its sound.</summary>
public sealed class TuneBook(Assembly program, string resource)
{
    readonly Lazy<Dictionary<string, Score>> scores = new(() =>
    {
        using var text = new StreamReader(program.GetManifestResourceStream(resource)!);
        return Score.Read(text.ReadToEnd().Split('\n')).ToDictionary(s => s.Name);
    });
    internal IReadOnlyCollection<Score> Scores => scores.Value.Values;

    /// <param name="stays">It is heard again and again between others: it keeps its samples.</param>
    public Clip Clip(string name, bool stays = false) => new(name, () => new TuneScore(scores.Value[name])) { Stays = stays };
}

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
    /// <summary>Seconds at which the part after that place begins.</summary>
    public float NextPart(float place)
    {
        float bar = score.Steps * 30 / score.Number("tempo");
        int next = (int)(place / bar) + 1;
        while (score.Bars[next % score.Bars.Count].Number > 0) next++;
        return next * bar % Length;
    }
    public short[] Render() { using var tape = Band.Play(score); return Engine.Clip.Kept(tape.Samples); }
}
