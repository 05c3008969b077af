namespace Tessarine.Engine;

/// <summary>What a clip is made from: a few layers written in code, or a whole tune.</summary>
public interface IScore
{
    float Length { get; }
    int Rate { get; }
    int Channels { get; }
    bool Sings { get; }
    float Hushes { get; }
    /// <summary>The samples as they are kept, channels interleaved.</summary>
    short[] Render();
}

/// <summary>
/// A named sound. Its notes are written down at the first use, its samples are made at the first hearing, on a
/// thread of their own, and kept; those of most tunes only as long as they play. Safe to share between sessions.
/// </summary>
public sealed class Clip
{
    readonly Lazy<IScore> score;
    readonly Lock making = new();
    volatile short[]? sound;
    /// <summary>The samples of a tune that plays no more, as long as nobody has needed their room.</summary>
    readonly WeakReference<short[]?> left = new(null);
    int asked;

    public Clip(string name, Action<Synth> write) : this(name, () => { var s = new Synth(); write(s); return s; }) { }
    internal Clip(string name, Func<IScore> score) => (Name, this.score) = (name, new(score));

    public string Name { get; }
    /// <summary>Known without making the samples, so a silent test stage costs nothing.</summary>
    public float Seconds => score.Value.Length;
    /// <summary>Frames a second: music keeps half of them, it has nothing high to store.</summary>
    public int Rate => score.Value.Rate;
    public int Channels => score.Value.Channels;
    /// <summary>Has notes that must fit the music.</summary>
    public bool Sings => score.Value.Sings;
    /// <summary>Decibels by which the music makes way while it sounds.</summary>
    public float Hushes => score.Value.Hushes;
    /// <summary>For a tune: semitones from C to its home, which all that sings moves to.</summary>
    internal int? Home => (score.Value as TuneScore)?.Home;

    /// <summary>For a tune: seconds at which the part after that place begins.</summary>
    internal float? NextPart(float place) => (score.Value as TuneScore)?.NextPart(place);

    /// <summary>The samples, channels interleaved; made now if they weren't yet.</summary>
    public float[] Samples => [.. Sound.Select(s => s / 32767f)];

    internal short[] Sound
    {
        get
        {
            if (sound is { } ready) return ready;
            lock (making) return sound ??= score.Value.Render();
        }
    }

    /// <summary>Samples between -1 and 1 as whole numbers, which take half the room.</summary>
    internal static short[] Kept(ReadOnlySpan<float> samples)
    {
        var kept = new short[samples.Length];
        for (int i = 0; i < kept.Length; i++) kept[i] = (short)Math.Clamp(MathF.Round(32767 * samples[i]), -32768, 32767);
        return kept;
    }

    /// <summary>The samples if they are there; otherwise they are begun behind the scenes.</summary>
    internal short[]? Ready
    {
        get
        {
            if (sound is { } ready) return ready;
            if (left.TryGetTarget(out var again)) return sound = again;
            if (Interlocked.Exchange(ref asked, 1) == 0) Task.Run(() => { try { _ = Sound; } catch (Exception e) { Error = e; } });
            return null;
        }
    }

    /// <summary>For the tune that is heard between all others: it isn't made anew each time.</summary>
    internal bool Stays { get; init; }

    /// <summary>A tune that plays no more gives its memory back.</summary>
    internal void Forget()
    {
        if (Home == null || Stays) return;
        left.SetTarget(sound);
        sound = null;
        asked = 0;
    }

    /// <summary>Why the samples can't be made, if so.</summary>
    internal volatile Exception? Error;

    public override string ToString() => Name;
}
