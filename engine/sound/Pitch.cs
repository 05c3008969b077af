namespace Tessarine.Engine;

/// <summary>How high a note is. Write it as a name ("C5", "F#4", "Bb3") or as a MIDI number (60 is C4).</summary>
public readonly record struct Pitch(float Hertz)
{
    public static implicit operator Pitch(int midi) => new(440 * MathF.Pow(2, (midi - 69) / 12f));
    public static implicit operator Pitch(string name) => Midi(name);

    public Pitch Up(float semitones) => new(Hertz * MathF.Pow(2, semitones / 12));

    public static int Midi(string name)
    {
        int step = name.Length < 2 ? -1 : name[0] switch { 'C' => 0, 'D' => 2, 'E' => 4, 'F' => 5, 'G' => 7, 'A' => 9, 'B' => 11, _ => -1 };
        int shift = step < 0 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        string octave = step < 0 ? "" : name[(shift == 0 ? 1 : 2)..];
        if (octave.Length != 1 || !char.IsAsciiDigit(octave[0]))
            throw new FormatException($"\"{name}\" is no note. Notes look like C5, F#4 or Bb3.");
        return 12 * (octave[0] - '0' + 1) + step + shift;
    }
}
