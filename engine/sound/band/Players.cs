/*
 * Renders one note at a time and mixes it into the interleaved stereo tape. Play sizes a mono
 * buffer, lets Ring add the fading sines and Stroke the noise of the touch, then shapes, pans and
 * adds the result to the track. Buffer and random numbers are shared between calls, so notes have
 * to be played one after another.
 */
using System.Runtime.Intrinsics;

namespace Tessarine.Engine;

/// <summary>Plays single notes into a stereo track; in a circle what rings past the end is heard at the start.</summary>
sealed class Players(Tape tape, int rate, bool circle)
{
    /// <summary>
    /// The fixed seed lets the same notes in the same order give the same samples; one more draw
    /// alters those that follow.
    /// </summary>
    readonly Random random = new(7);
    /// <summary>The note that is being played; the longest one leaves its room to the others.</summary>
    float[] room = [];

    /// <summary>The stronger, the louder and the brighter; and no two notes are quite alike.</summary>
    public void Play(string instrument, float at, float seconds, int note, float strength, float pan)
    {
        var body = Instrument.All[instrument];
        // Note 72 is 523 Hz and keeps the instrument's own ring; an octave lower it lasts 2^.55,
        // about 1.46 times, as long.
        float hertz = 440 * MathF.Pow(2, (note - 69) / 12f), ring = body.Ring * MathF.Pow(523 / hertz, .55f);
        int length = (int)(Math.Min(seconds + body.Release, 7 * ring) * rate);
        if (room.Length < length) room = new float[length];
        Span<float> sound = room.AsSpan(0, length), track = tape.Samples;
        // Ring and Stroke only add, so what the previous note left must go first.
        sound.Clear();
        Ring(sound, [.. from mode in body.Modes
                        where hertz * mode.Ratio < 6000
                        select (hertz * mode.Ratio, mode.Share * (mode.Ratio < 1.5f ? 1 : .37f + .55f * strength + .16f * random.NextSingle()), ring * mode.Lasts)]);
        Stroke(sound, body.Touch);
        int start = (int)(at * rate), frames = track.Length / 2;
        float volume = strength * (.94f + .12f * random.NextSingle()), left = MathF.Cos((pan + 1) * MathF.PI / 4), right = MathF.Sin((pan + 1) * MathF.PI / 4);
        for (int i = 0; i < sound.Length && (circle || start + i < frames); i++)
        {
            int k = (start + i) % frames;
            float soft = Math.Min(1, Math.Min(i / (body.Attack * rate), (sound.Length - i) / (body.Release * rate)));
            float s = sound[i] * volume * soft * soft * (3 - 2 * soft);
            (track[2 * k], track[2 * k + 1]) = (track[2 * k] + s * left, track[2 * k + 1] + s * right);
        }
    }

    /// <summary>Sines that fade, by turning pointers, four at a time.</summary>
    void Ring(Span<float> sound, (float Hertz, float Share, float Fade)[] sines)
    {
        foreach (var four in sines.Chunk(4))
        {
            // Places that a group of fewer than four leaves empty stay at zero and add nothing.
            Vector256<double> cos = default, sin = default, x = default, y = default;
            for (int i = 0; i < four.Length; i++)
            {
                double shrink = Math.Exp(-1 / (four[i].Fade * rate)), turn = Math.Tau * four[i].Hertz / rate;
                (cos, sin, x) = (cos.WithElement(i, Math.Cos(turn) * shrink), sin.WithElement(i, Math.Sin(turn) * shrink), x.WithElement(i, four[i].Share));
            }
            foreach (ref float s in sound)
            {
                var now = Vector256.Narrow(y, y);
                s = s + now[0] + now[1] + now[2] + now[3];
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
            }
        }
    }

    void Stroke(Span<float> sound, Brush touch)
    {
        var band = Filter.Band(touch.Hertz, .8, rate);
        // After eight fades only e^-8, about .0003, is left; with a fade of 0 the loop never
        // starts, so t isn't divided by zero.
        for (int i = 0; i < sound.Length && i < 8 * touch.Fade * rate; i++)
        {
            float t = i / (rate * touch.Fade);
            sound[i] += 3 * touch.Share * band.Next(random.NextSingle() * 2 - 1) * (1 - MathF.Exp(-2 * t)) * MathF.Exp(-t);
        }
    }
}
