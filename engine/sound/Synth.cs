namespace Tessarine.Engine;

/// <summary>Fills a layer with samples between about -1 and 1.</summary>
public delegate void Paint(Span<float> sound, int rate);

/// <summary>
/// Writes a sound down as layers and renders it: <c>s.Bell("C5").At(.2f).Bell("E5").Reverb()</c>.
/// Every layer starts and ends softly, nothing is left above 6 kHz, and the whole peaks at -12 dB.
/// </summary>
public sealed partial class Synth : IScore
{
    const float Peak = .25f;
    /// <summary>Loops are measured by their loudness, which lasts, and not by their rare peaks.</summary>
    const float LoopLoudness = .05f;
    const float ShortestAttack = .003f, Release = .012f;
    const float Dullest = 5000;
    const float ReverbTail = .9f, WarmUp = 2.5f;

    readonly record struct Layer(float At, float Seconds, float Attack, float Volume, Paint Paint);

    readonly List<Layer> layers = [];
    float? loudness;
    float cursor, level = 1, dullness = Dullest, reverb, loop;

    public int Rate { get; private set; } = Mixer.Rate;
    public int Channels { get; private set; } = 1;
    public float Length => loop > 0 ? loop : layers.Select(l => l.At + l.Seconds).DefaultIfEmpty().Max() + (reverb > 0 ? ReverbTail : 0);

    /// <summary>It has notes that must fit the music.</summary>
    public bool Sings { get; private set; }
    /// <summary>Decibels by which the music makes way while it sounds.</summary>
    public float Hushes { get; private set; }

    /// <summary>As loud to the ear, in its loudest tenth of a second, whatever it is made of (LUFS).</summary>
    public Synth Loud(float lufs) { loudness = lufs; return this; }
    public Synth Hush(float decibels) { Hushes = decibels; return this; }

    /// <summary>What follows begins that many seconds after the start.</summary>
    public Synth At(float seconds) { cursor = seconds; return this; }
    public Synth At(float seconds, Action<Synth> write) { float before = cursor; cursor += seconds; write(this); cursor = before; return this; }
    /// <summary>How loud the whole is beside the other sounds: 1 is the loudest.</summary>
    public Synth Level(float share) { level = share; return this; }
    /// <summary>Takes away what lies above that many hertz.</summary>
    public Synth Dull(float hertz) { dullness = Math.Min(Dullest, hertz); return this; }
    public Synth Reverb(float amount = .2f) { reverb = amount; return this; }
    /// <summary>Makes a loop of that length: what rings on past its end is heard at its start.</summary>
    public Synth Loop(float seconds) { loop = seconds; Rate = Mixer.Rate / 2; Channels = 2; return this; }

    /// <summary>Adds a layer of own making.</summary>
    public Synth Add(float seconds, float volume, Paint paint, float attack = ShortestAttack)
    {
        layers.Add(new(cursor, seconds, Math.Max(ShortestAttack, attack), volume, paint));
        return this;
    }

    public short[] Render()
    {
        int frames = Math.Max(1, (int)MathF.Round(Length * Rate)), channels = Channels;
        var sound = new float[frames * channels];
        var one = new float[layers.Count == 0 ? 0 : (int)(layers.Max(l => l.Seconds) * Rate) + 1];
        foreach (var layer in layers)
        {
            var part = one.AsSpan(0, (int)(layer.Seconds * Rate));
            part.Clear();
            layer.Paint(part, Rate);
            Soften(part, layer.Attack);
            int at = (int)MathF.Round(layer.At * Rate);
            for (int i = 0; i < part.Length; i++)
            {
                int k = at + i;
                if (k >= frames) { if (loop > 0) k %= frames; else break; }
                for (int c = 0; c < channels; c++) sound[k * channels + c] += part[i] * layer.Volume;
            }
        }
        for (int c = 0; c < channels; c++) Finish(sound, c);
        Normalise(sound);
        return Clip.Kept(sound);
    }

    void Soften(Span<float> part, float attack)
    {
        int rise = Math.Min((int)(attack * Rate), part.Length / 2), fall = Math.Min((int)(Release * Rate), part.Length / 2);
        for (int i = 0; i < rise; i++) part[i] *= .5f - .5f * MathF.Cos(MathF.PI * i / rise);
        for (int i = 0; i < fall; i++) part[^(i + 1)] *= .5f - .5f * MathF.Cos(MathF.PI * i / fall);
    }

    /// <summary>Room and dullness over the whole. A loop runs its last seconds through first, so its seam can't be heard.</summary>
    void Finish(float[] sound, int channel)
    {
        int channels = Channels, frames = sound.Length / channels;
        var room = new Room(Rate, 1 + .03f * channel);
        Filter rumble = Filter.High(25, .7, Rate), first = Filter.Low(dullness, .541f, Rate), second = Filter.Low(dullness, 1.307f, Rate);
        int start = loop > 0 ? -Math.Min(frames, (int)(WarmUp * Rate)) : 0;
        for (int i = start; i < frames; i++)
        {
            int k = (i < 0 ? i + frames : i) * channels + channel;
            float x = sound[k];
            if (reverb > 0) x += reverb * room.Next(x);
            x = second.Next(first.Next(rumble.Next(x)));
            if (i >= 0) sound[k] = x;
        }
    }

    void Normalise(float[] sound)
    {
        float peak = 1e-6f;
        double power = 1e-12;
        foreach (float s in sound) { peak = Math.Max(peak, Math.Abs(s)); power += s * s; }
        float gain = Math.Min(1, level) * (loop > 0 ? LoopLoudness / (float)Math.Sqrt(power / sound.Length) : Peak / peak);
        if (loudness is { } wanted) gain = Math.Min(Peak / peak, MathF.Pow(10, (wanted - Engine.Loudness.OfMoment(sound, Channels, Rate)) / 20));
        int frames = sound.Length / Channels, fall = loop > 0 ? 0 : Math.Min(frames / 2, (int)(Release * Rate));
        for (int i = 0; i < sound.Length; i++)
        {
            int left = frames - 1 - i / Channels;
            sound[i] *= left < fall ? gain * left / fall : gain;
        }
    }
}
