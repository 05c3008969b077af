namespace Tessarine.Engine;

/// <summary>Plays one note of a tune.</summary>
public delegate void Instrument(Synth synth, Pitch note, float volume);

/// <summary>
/// A loop of music as a table. A bar has eight steps, parted by spaces; bars end with a line, "." lets the last note ring.
/// The patterns of the accompaniment are repeated bar after bar.
/// </summary>
public sealed class Tune
{
    const int Steps = 8;
    const float Unevenness = .007f;

    /// <summary>Quarter notes a minute.</summary>
    public required float Tempo { get; init; }
    /// <summary>How much later the off-beats come, as a share of a step.</summary>
    public float Swing { get; init; }
    /// <summary>One or two chords a bar.</summary>
    public required string Chords { get; init; }
    public required string Melody { get; init; }
    /// <summary>Tones of the chord, counted from 0 below.</summary>
    public string[] Figure { get; init; } = [];
    /// <summary>"r" is the root, "f" the fifth below the chord.</summary>
    public string[] Bass { get; init; } = [];
    /// <summary>"o" is a felt drum, "x" a brush, "t" a wood block.</summary>
    public string[] Drums { get; init; } = [];

    public Instrument Lead { get; init; } = (s, n, v) => s.Kalimba(n, 1.4f, v);
    public Instrument Under { get; init; } = (s, n, v) => s.FeltPiano(n, 1.3f, v);
    public Instrument Low { get; init; } = (s, n, v) => s.FeltPiano(n, 1.8f, v);
    public float LeadVolume { get; init; } = 1;
    public float FigureVolume { get; init; } = .34f;
    public float BassVolume { get; init; } = .6f;
    public float PadVolume { get; init; } = .1f;
    public float DrumVolume { get; init; } = .2f;
    public float Echo { get; init; } = .3f;

    public Clip Clip(string name) => new(name, Write);

    void Write(Synth s)
    {
        string[][] chords = Bars(Chords), melody = Bars(Melody);
        if (chords.Length != melody.Length) throw new FormatException($"{melody.Length} bars of melody over {chords.Length} bars of chords.");
        float step = 30 / Tempo, bar = Steps * step;
        var random = new Random(melody.Length);
        s.Loop(melody.Length * bar).Reverb(Echo);

        for (int b = 0; b < melody.Length; b++)
        {
            var harmony = chords[b].Select(c => new Chord(c)).ToArray();
            Chord Now(int i) => harmony[i * harmony.Length / Steps];

            s.Pan(0);
            Row(melody[b], (i, note) => Lead(s, note, LeadVolume * Accent(i)));
            s.Pan(-.3f);
            Row(Cycle(Figure, b), (i, tone) => Under(s, Now(i).Tone(tone[0] - '0'), FigureVolume * Accent(i)));
            s.Pan(0);
            Row(Cycle(Bass, b), (i, note) => Low(s, note == "r" ? Now(i).Bass : Now(i).Fifth, BassVolume));
            s.Pan(.25f);
            Row(Cycle(Drums, b), (i, kind) => Drum(s, kind, DrumVolume * Accent(i)));

            float each = bar / harmony.Length;
            for (int h = 0; h < harmony.Length; h++)
                foreach (int tone in harmony[h].Tones)
                    s.Pan(tone % 2 == 0 ? .5f : -.5f).At(b * bar + h * each).Pad(tone, each + .8f, PadVolume);

            void Row(string[] row, Action<int, string> play)
            {
                if (row.Length == 0) return;
                if (row.Length != Steps) throw new FormatException($"Bar {b + 1} has {row.Length} steps: \"{string.Join(' ', row)}\".");
                for (int i = 0; i < Steps; i++)
                {
                    if (row[i] == ".") continue;
                    // hands are never quite together
                    s.At(b * bar + (i + (i % 2) * Swing) * step + Unevenness * random.NextSingle());
                    play(i, row[i]);
                }
            }
        }

        float Accent(int i) => (i == 0 ? 1 : i == 4 ? .93f : i % 2 == 0 ? .86f : .76f) * (.94f + .12f * random.NextSingle());
    }

    static void Drum(Synth s, string kind, float volume)
    {
        if (kind == "o") s.Thud("C2", .22f, volume * 2.2f);
        else if (kind == "x") s.Whoosh(.09f, volume * .5f, 3200, 2400);
        else s.Wood("G4", .08f, volume);
    }

    static string[][] Bars(string text) => [.. text.Split('|').Select(Row)];
    static string[] Cycle(string[] patterns, int bar) => patterns.Length == 0 ? [] : Row(patterns[bar % patterns.Length]);
    static string[] Row(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
