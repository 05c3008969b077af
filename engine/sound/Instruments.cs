namespace Tessarine.Engine;

/// <summary>One ringing of a struck body: its height beside the note, its share, and when it has faded to a third.</summary>
public readonly record struct Mode(float Ratio, float Share, float Fade);

/// <summary>Instruments that play notes.</summary>
public sealed partial class Synth
{
    const float PluckedAt = .23f;

    Synth Sing() { Sings = true; return this; }

    /// <summary>A struck body of any kind, given by the ways it rings.</summary>
    public Synth Strike(Pitch note, float seconds, float volume, float attack, params Mode[] modes) =>
        Add(seconds, volume, (sound, rate) => { foreach (var m in modes) Ring(sound, rate, note.Hertz * m.Ratio, m.Share, m.Fade); }, attack);

    /// <summary>A clear bell without a sting.</summary>
    public Synth Bell(Pitch note, float seconds = .4f, float volume = 1) => Sing().Add(seconds, volume, (sound, rate) =>
    {
        float step = MathF.Tau * note.Hertz / rate, fade = seconds / 4;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / rate;
            float colour = 1.1f * MathF.Exp(-t / (fade * .35f)) * Math.Min(1, 700 / note.Hertz);
            sound[i] = MathF.Exp(-t / fade) * (MathF.Sin(step * i + colour * MathF.Sin(3 * step * i)) + .18f * MathF.Sin(2.003f * step * i));
        }
    }, .004f);

    /// <summary>A bar of soft wood, as a marimba has it.</summary>
    public Synth Wood(Pitch note, float seconds = .07f, float volume = 1) =>
        Strike(note, seconds, volume, .003f, new(1, 1, seconds * .28f), new(3.93f, .3f, seconds * .1f), new(9.2f, .06f, seconds * .05f));

    /// <summary>A long soft marimba note for tunes.</summary>
    public Synth Marimba(Pitch note, float seconds = .9f, float volume = 1) =>
        Sing().Strike(note, seconds, volume, .005f, new(1, 1, seconds * .25f), new(4, .14f, seconds * .06f), new(2, .05f, seconds * .15f));

    /// <summary>Something heavy and wooden is set down: the note sinks a little.</summary>
    public Synth Thud(Pitch note, float seconds = .09f, float volume = 1) => Add(seconds, volume, (sound, rate) =>
    {
        float phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / rate;
            phase += MathF.Tau * note.Hertz * (1 + .5f * MathF.Exp(-t / .012f)) / rate;
            sound[i] = MathF.Exp(-t / (seconds * .3f)) * (MathF.Sin(phase) + .35f * MathF.Sin(2.4f * phase) * MathF.Exp(-t / .015f));
        }
    });

    /// <summary>A thumb piano: a tongue of metal on a wooden box.</summary>
    public Synth Kalimba(Pitch note, float seconds = 1.1f, float volume = 1) =>
        Sing().Strike(note, seconds, volume, .004f, new(1, 1, seconds * .24f), new(2, .12f, seconds * .12f), new(5.4f, .12f, .03f), new(.5f, .1f, .05f));

    /// <summary>A piano with felt between hammer and string.</summary>
    public Synth FeltPiano(Pitch note, float seconds = 1.6f, float volume = 1) =>
        Sing().Strike(note, seconds, volume, .009f,
            new(1, 1, seconds * .27f), new(2.001f, .38f, seconds * .18f), new(3.003f, .14f, seconds * .11f), new(4.01f, .05f, seconds * .07f), new(1.003f, .3f, seconds * .3f));

    /// <summary>A plucked string: its shape when let go runs around and loses its edge.</summary>
    public Synth Pluck(Pitch note, float seconds = .8f, float volume = 1) => Sing().Add(seconds, volume, (sound, rate) =>
    {
        float period = rate / note.Hertz - .5f;
        int whole = (int)period;
        var line = new float[whole + 2];
        for (int n = 1; n <= 9 && n * note.Hertz < 5000; n++)
            for (int i = 0; i < line.Length; i++)
                line[i] += MathF.Sin(MathF.PI * n * PluckedAt) / (n * MathF.Sqrt(n)) * MathF.Sin(MathF.Tau * n * i * note.Hertz / rate);
        float kept = MathF.Exp(-1 / (note.Hertz * seconds * .3f)), part = period - whole;
        int at = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            int a = (at + 1) % line.Length, b = (at + 2) % line.Length;
            float late = line[a] + (line[b] - line[a]) * (1 - part), later = line[at] + (line[a] - line[at]) * (1 - part);
            sound[i] = late;
            line[at] = kept * .5f * (late + later);
            at = a;
        }
    });

    /// <summary>A warm held note that swells and sinks.</summary>
    public Synth Pad(Pitch note, float seconds = 3, float volume = 1) => Add(seconds, volume, (sound, rate) =>
    {
        Ring(sound, rate, note.Hertz * .998f, .5f, float.PositiveInfinity);
        Ring(sound, rate, note.Hertz * 1.0025f, .5f, float.PositiveInfinity);
        Ring(sound, rate, note.Hertz * 2.001f, .14f, float.PositiveInfinity);
        Ring(sound, rate, note.Hertz * 3, .06f, float.PositiveInfinity);
        int fall = Math.Min(sound.Length / 2, (int)(.9f * rate));
        for (int i = 0; i < fall; i++) sound[^(i + 1)] *= (float)i / fall;
    }, Math.Min(.7f, seconds / 3));

    /// <summary>A sine that fades, by turning a pointer: far cheaper than asking for each sine.</summary>
    static void Ring(Span<float> sound, int rate, float hertz, float share, float fade)
    {
        if (hertz > 7000) return;
        float shrink = MathF.Exp(-1 / (fade * rate));
        var (sin, cos) = MathF.SinCos(MathF.Tau * hertz / rate);
        (sin, cos) = (sin * shrink, cos * shrink);
        float x = share, y = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] += y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }
}
