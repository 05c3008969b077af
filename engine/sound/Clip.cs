namespace Tessarine.Engine;

/// <summary>
/// A named sound. Its notes are written down at the first use, its samples are made at the first hearing, on a
/// thread of their own, and kept. Unchanging and safe to share between sessions.
/// </summary>
public sealed class Clip
{
    readonly Lazy<Synth> score;
    readonly Lazy<float[]> samples;
    int asked;

    public Clip(string name, Action<Synth> write)
    {
        Name = name;
        score = new(() => { var s = new Synth(); write(s); return s; });
        samples = new(() => score.Value.Render());
    }

    public string Name { get; }
    /// <summary>Known without making the samples, so a silent test stage costs nothing.</summary>
    public float Seconds => score.Value.Length;
    /// <summary>Frames a second in <see cref="Samples"/>: music keeps half of them, it has nothing high to store.</summary>
    public int Rate => score.Value.Rate;
    public int Channels => score.Value.Channels;
    /// <summary>The samples, channels interleaved; made now if they weren't yet.</summary>
    public float[] Samples => samples.Value;

    /// <summary>The samples if they are there; otherwise they are begun behind the scenes.</summary>
    internal float[]? Ready
    {
        get
        {
            if (samples.IsValueCreated) return samples.Value;
            if (Interlocked.Exchange(ref asked, 1) == 0) Task.Run(() => { try { _ = samples.Value; } catch (Exception e) { Error = e; } });
            return null;
        }
    }
    /// <summary>Why the samples can't be made, if so.</summary>
    internal volatile Exception? Error;

    public override string ToString() => Name;
}
