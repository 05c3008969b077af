using System.Collections.Concurrent;

namespace Tessarine.Engine;

public enum Bus { Music, Effects }

/// <summary>The loudness of one bus: the hub's switches and sliders turn these.</summary>
public sealed class BusLevel
{
    volatile float volume = 1;
    volatile bool muted;
    public float Volume { get => volume; set => volume = float.IsNaN(value) ? 1 : Math.Clamp(value, 0, 1); }
    public bool Muted { get => muted; set => muted = value; }
    internal float Gain => muted ? 0 : volume;
}

/// <summary>What was heard, and when, in seconds of the mixer's time.</summary>
public readonly record struct Heard(Clip Clip, float Volume, float Time, Bus Bus)
{
    public string Name => Clip.Name;
}

/// <summary>
/// Mixes all sounds of a session. A sound device pulls the samples with <see cref="Fill"/> from its own thread; where
/// there is none, the same voices run on by <see cref="Advance"/> alone.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;
    /// <summary>No sum of sounds gets louder than this (-3 dB); a single one peaks at -12 dB.</summary>
    public const float Ceiling = .708f;
    /// <summary>Decibels by which the music makes way, and how many seconds it takes to step back and to return.</summary>
    const float Hushed = 12, SteppingBack = .12f, Returning = .8f;
    /// <summary>No two touches are alike: what sings varies by cents and a decibel, what knocks by more.</summary>
    const float SingingHeight = .0029f, KnockingHeight = .03f, SingingLoudness = .115f, KnockingLoudness = .17f, SameSoundGap = .04f;
    const int MostEffects = 24, MostMusic = 4, Remembered = 1000;
    const float DeviceGone = .5f;
    const int Chunk = 128;
    const float Recovery = Chunk / (Rate * .25f);

    readonly BusLevel music = new(), effects = new();
    readonly ConcurrentQueue<Voice> arriving = new();
    readonly Lock mixing = new(), memory = new();
    readonly List<Voice> voices = [];
    readonly Dictionary<string, double> lastPlayed = [];
    readonly Dictionary<Clip, float> onwards = [];
    readonly Queue<Heard> played = new();
    readonly Random random = new();
    float[] ready = new float[2 * Chunk], next = new float[2 * Chunk];
    int taken = 2 * Chunk;
    float gain = 1, readyNeeds = 1, musicShare = 1;
    volatile float hush, hushed = 1;
    volatile int home;
    float sinceFill = float.PositiveInfinity;
    double time;

    /// <summary>Makes each sound before it goes on: for those who listen faster than time passes.</summary>
    internal bool IsPatient { get; set; }

    public BusLevel this[Bus bus] => bus == Bus.Music ? music : effects;

    /// <summary>Hears, on any thread, of a clip whose samples can't be made; its voices end.</summary>
    public Action<string, Exception>? Failed { get; set; }

    /// <summary>The latest thousand sounds that began audibly.</summary>
    public IReadOnlyList<Heard> Played { get { lock (memory) return [.. played]; } }
    /// <summary>Seconds of <see cref="Heard.Time"/>.</summary>
    public double Time { get { lock (memory) return time; } }

    public Voice Play(Clip clip, Bus bus, float volume = 1, float pitch = 1, bool loop = false, float pan = 0, bool muted = false)
    {
        _ = clip.Seconds; // a clip with a wrong note fails here, at the caller, not on the sound thread
        if (bus == Bus.Music && clip.Home is { } semitones) home = semitones;
        var voice = new Voice(clip, bus, volume, pitch, loop, Math.Clamp(pan, -1, 1), muted);
        arriving.Enqueue(voice);
        if (volume > 0 && !muted && this[bus].Gain > 0)
            lock (memory)
            {
                played.Enqueue(new(clip, volume, (float)time, bus));
                if (played.Count > Remembered) played.Dequeue();
            }
        return voice;
    }

    /// <summary>An effect, each time a touch different; null when the same one began less than 40 ms ago.</summary>
    public Voice? PlayOnce(Clip clip, float volume = 1, float pitch = 1, float pan = 0, Bus bus = Bus.Effects)
    {
        lock (memory)
        {
            if (lastPlayed.TryGetValue(clip.Name, out double last) && time - last < SameSoundGap) return null;
            lastPlayed[clip.Name] = time;
            float Vary(float share) => 1 + share * (2 * random.NextSingle() - 1);
            pitch *= Vary(clip.Sings ? SingingHeight : KnockingHeight);
            volume *= Vary(clip.Sings ? SingingLoudness : KnockingLoudness);
        }
        if (clip.Sings) pitch *= MathF.Pow(2, home / 12f);
        if (clip.Hushes > 0) Hush(clip.Seconds, clip.Hushes);
        return Play(clip, bus, volume, pitch, pan: pan);
    }

    /// <summary>The music makes way for so many seconds.</summary>
    public void Hush(float seconds, float decibels = Hushed)
    {
        if (hush > 0 && decibels < Hushed) return;
        (hush, hushed) = (seconds, MathF.Pow(10, -decibels / 20));
    }

    /// <summary>Music that has lost its owner a moment ago and still fades; null when there is none.</summary>
    internal Voice? TakeUp(Clip clip)
    {
        lock (mixing)
        {
            Admit();
            return voices.Find(v => v.Clip == clip && v.Bus == Bus.Music && v.TakeUp());
        }
    }

    /// <summary>The owner of looped music is gone. A tune that comes back later goes on with its next part: nobody hears the same first bars all evening.</summary>
    internal void Leave(Voice voice, float fade)
    {
        if (voice.Clip.NextPart(voice.Position) is { } part) onwards[voice.Clip] = part;
        voice.Leave(fade);
    }

    /// <summary>Where a tune that was left goes on, once; else its start.</summary>
    internal float Onwards(Clip clip) => onwards.Remove(clip, out float place) ? place : 0;

    /// <summary>Tells the mixer that a step has passed. Voices move here only while no device pulls samples.</summary>
    public void Advance(float seconds)
    {
        lock (memory) time += seconds;
        if (!mixing.TryEnter()) return; // a device is at work
        try
        {
            sinceFill += seconds;
            if (sinceFill < DeviceGone) return;
            Admit();
            foreach (var v in voices) v.Skip(seconds);
            Part();
        }
        finally { mixing.Exit(); }
    }

    /// <summary>Writes the next samples, left and right in turn. For the sound device's thread.</summary>
    public void Fill(Span<float> interleavedStereo)
    {
        lock (mixing)
        {
            sinceFill = 0;
            while (!interleavedStereo.IsEmpty)
            {
                if (taken == ready.Length) { Prepare(); taken = 0; }
                int n = Math.Min(ready.Length - taken, interleavedStereo.Length);
                ready.AsSpan(taken, n).CopyTo(interleavedStereo);
                interleavedStereo = interleavedStereo[n..];
                taken += n;
            }
        }
    }

    /// <summary>
    /// Mixes one chunk ahead and hands out the one before it, already turned down if the next is too loud:
    /// so the limit holds exactly and is never heard as a crackle.
    /// </summary>
    void Prepare()
    {
        (ready, next) = (next, ready);
        Array.Clear(next);
        Admit();
        hush = Math.Max(0, hush - (float)Chunk / Rate);
        float aim = hush > 0 ? hushed : 1;
        musicShare += (aim - musicShare) * Math.Min(1, 3 * Chunk / (Rate * (aim < musicShare ? SteppingBack : Returning)));
        foreach (var v in voices)
        {
            if (IsPatient && v.Bus == Bus.Effects) _ = v.Clip.Sound;
            v.Mix(next, v.Bus == Bus.Music ? music.Gain * musicShare : effects.Gain);
            if (v.Clip.Error is { } e) Failed?.Invoke($"The sound \"{v.Clip}\" can't be made.", e);
        }
        Part();

        float peak = Ceiling;
        foreach (float s in next) peak = Math.Max(peak, Math.Abs(s));
        float nextNeeds = Ceiling / peak;
        float end = Math.Min(Math.Min(readyNeeds, nextNeeds), gain + Recovery);
        for (int i = 0; i < ready.Length; i++) ready[i] *= gain + (end - gain) * (i / 2) / Chunk;
        (gain, readyNeeds) = (end, nextNeeds);
    }

    /// <summary>Ended voices go, and the samples of tunes that nobody plays any more.</summary>
    void Part()
    {
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            var v = voices[i];
            if (!v.Ended) continue;
            voices.RemoveAt(i);
            if (v.Bus == Bus.Music && !voices.Exists(o => o.Clip == v.Clip)) v.Clip.Forget();
        }
    }

    void Admit()
    {
        while (arriving.TryDequeue(out var voice))
        {
            // else all that wait for the same samples would begin at once
            foreach (var v in voices) if (v.Clip == voice.Clip && v.Waits && !v.Loop) v.Stop();
            voices.Add(voice);
            Voice? oldest = null;
            int count = 0;
            foreach (var v in voices)
                if (v.Bus == voice.Bus && v.IsPlaying) { oldest ??= v; count++; }
            if (count > (voice.Bus == Bus.Music ? MostMusic : MostEffects)) oldest?.Stop();
        }
    }
}
