namespace Tessarine.Engine;

/// <summary>A chord by its name: its tones, and where accompaniment and bass find them. "C/e" has an e in the bass.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["6"] = [0, 4, 7, 9], ["7sus"] = [0, 5, 7, 10],
    };
    const int LowestTone = 55, LowestBass = 40;
    public readonly int Bass, Fifth;
    public readonly int[] Classes, Tones;

    public Chord(string written)
    {
        var (name, under) = written.Split('/') is [var above, var below] ? (above, below) : (written, "");
        int flat = name.Length > 1 && name[1] == 'b' ? 1 : 0;
        var kind = Kinds.GetValueOrDefault(name[(1 + flat)..]) ?? throw new FormatException($"\"{written}\" is no chord");
        int root = Score.Step(name[0]) - flat;
        Classes = [.. kind.Select(k => (root + k) % 12)];
        // of four tones the root is left to the bass: beside a seventh it would rub
        Tones = [.. (kind.Length > 3 ? Classes[1..] : Classes).Select(c => Above(c, LowestTone)).Order()];
        Bass = Above(under == "" ? root : Score.Step(under[0]) + under.Length - 1, LowestBass);
        Fifth = Above(root + 7, LowestBass);
    }

    public bool Has(int note) => Classes.Contains(note % 12);
    /// <summary>The tones of the accompaniment from below, going on into the next octave.</summary>
    public int Tone(int i) => Tones[i % Tones.Length] + 12 * (i / Tones.Length);
    /// <summary>The tone for a second voice: a third or more beneath the melody.</summary>
    public int Beneath(int note) => Enumerable.Range(3, 6).Select(gap => note - gap).First(Has);
    static int Above(int tone, int lowest) => lowest + (tone - lowest + 120) % 12;
}
