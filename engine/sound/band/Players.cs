namespace Tessarine.Engine;

/// <summary>Plays single notes into a stereo track; in a circle what rings past the end is heard at the start.</summary>
sealed class Players(float[] track, int rate, bool circle)
{
    readonly Random random = new(7);

    /// <summary>The stronger, the louder and the brighter; and no two notes are quite alike.</summary>
    public void Play(string instrument, float at, float seconds, int note, float strength, float pan)
    {
        var body = Instrument.All[instrument];
        float hertz = 440 * MathF.Pow(2, (note - 69) / 12f), ring = body.Ring * MathF.Pow(523 / hertz, .55f);
        var sound = new float[(int)(Math.Min(seconds + body.Release, 7 * ring) * rate)];
        foreach (var mode in body.Modes.Where(m => hertz * m.Ratio < 6000))
            Ring(sound, hertz * mode.Ratio, mode.Share * (mode.Ratio < 1.5f ? 1 : .37f + .55f * strength + .16f * random.NextSingle()), ring * mode.Lasts);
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

    /// <summary>A sine that fades, by turning a pointer.</summary>
    void Ring(float[] sound, float hertz, float share, float fade)
    {
        double shrink = Math.Exp(-1 / (fade * rate)), turn = Math.Tau * hertz / rate;
        double cos = Math.Cos(turn) * shrink, sin = Math.Sin(turn) * shrink, x = share, y = 0;
        for (int i = 0; i < sound.Length; i++) { sound[i] += (float)y; (x, y) = (x * cos - y * sin, x * sin + y * cos); }
    }

    void Stroke(float[] sound, Brush touch)
    {
        var band = Filter.Band(touch.Hertz, .8, rate);
        for (int i = 0; i < sound.Length && i < 8 * touch.Fade * rate; i++)
        {
            float t = i / (rate * touch.Fade);
            sound[i] += 3 * touch.Share * band.Next(random.NextSingle() * 2 - 1) * (1 - MathF.Exp(-2 * t)) * MathF.Exp(-t);
        }
    }
}
