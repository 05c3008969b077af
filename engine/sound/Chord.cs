namespace Tessarine.Engine;

/// <summary>A chord by its name ("C", "Am7", "Bbmaj7"), laid out for a calm accompaniment.</summary>
readonly struct Chord
{
    const int LowestTone = 55, LowestBass = 40;
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11], ["6"] = [0, 4, 7, 9], ["add9"] = [0, 2, 4, 7], ["sus"] = [0, 5, 7],
    };

    readonly int[] tones;

    public Chord(string name)
    {
        int root = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        if (!Kinds.TryGetValue(name[root..], out var kind)) throw new FormatException($"\"{name}\" is no chord that tunes know.");
        int pitch = Engine.Pitch.Midi(name[..root] + "0");
        // Every chord keeps to the same octave, so one leads into the next by small steps. Of four tones the root is
        // left to the bass: beside a seventh it would rub.
        tones = [.. (kind.Length > 3 ? kind[1..] : kind).Select(k => Above(pitch + k, LowestTone)).Order()];
        Bass = Above(pitch, LowestBass);
        Fifth = Above(pitch + kind.First(k => k >= 6), LowestBass);
    }

    public int Bass { get; }
    public int Fifth { get; }
    public IReadOnlyList<int> Tones => tones;
    /// <summary>The tones from below, going on into the next octave.</summary>
    public int Tone(int i) => tones[i % tones.Length] + 12 * (i / tones.Length);

    static int Above(int note, int lowest) => lowest + ((note - lowest) % 12 + 12) % 12;
}
