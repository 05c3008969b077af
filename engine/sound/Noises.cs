namespace Tessarine.Engine;

/// <summary>Sounds of things: cloth, water, wood, air. Their chance is fixed, so a clip is always the same.</summary>
public sealed partial class Synth
{
    /// <summary>Soft noise between two heights, which may wander, swelling to its middle and sinking.</summary>
    public Synth Whoosh(float seconds = .35f, float volume = 1, float from = 300, float to = 1400, float width = .8f) => Add(seconds, volume, (sound, rate) =>
    {
        var random = new Random(5);
        Filter band = Filter.Band(from, width, rate), again = band;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length;
            if (i % 32 == 0)
            {
                var turned = Filter.Band(from * MathF.Pow(to / from, t), width, rate);
                band.Turn(turned);
                again.Turn(turned);
            }
            float swell = MathF.Sin(MathF.PI * MathF.Pow(t, .7f));
            sound[i] = 3 * swell * swell * again.Next(band.Next(random.NextSingle() * 2 - 1));
        }
    });

    /// <summary>Felt on wood: noise without anything above that many hertz.</summary>
    public Synth Felt(float seconds = .12f, float volume = 1, float below = 1200) => Add(seconds, volume, (sound, rate) =>
    {
        var random = new Random(3);
        Filter one = Filter.Low(below * .7f, .6f, rate), two = Filter.Low(below * .7f, .6f, rate);
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length;
            sound[i] = 4 * MathF.Sin(MathF.PI * MathF.Sqrt(t)) * two.Next(one.Next(random.NextSingle() * 2 - 1));
        }
    }, .012f);

    /// <summary>One drop into water: a bubble whose note rises as it closes.</summary>
    public Synth Plip(Pitch note, float seconds = .09f, float volume = 1, float rise = .9f) => Glide(note, note.Hertz * (1 + rise), seconds, volume);

    /// <summary>A round pop, as of a bubble or a cork.</summary>
    public Synth Pop(Pitch note, float seconds = .07f, float volume = 1) =>
        Glide(note, note.Hertz * 2.1f, seconds, volume).Felt(Math.Min(.03f, seconds), volume * .3f, 1800);

    /// <summary>A sine that slides from one height to another while it fades.</summary>
    public Synth Glide(Pitch from, float toHertz, float seconds, float volume = 1) => Add(seconds, volume, (sound, rate) =>
    {
        float phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length;
            phase += MathF.Tau * (from.Hertz + (toHertz - from.Hertz) * t * t) / rate;
            sound[i] = MathF.Exp(-4 * t) * MathF.Sin(phase);
        }
    });

    /// <summary>Water that runs: many small bubbles over a low murmur. The height rises as a vessel fills.</summary>
    public Synth Gurgle(float seconds = 1, float volume = 1, float from = 380, float to = 620)
    {
        float before = cursor;
        var random = new Random(11);
        for (float t = 0; t < seconds - .07f; t += .022f + .035f * random.NextSingle())
        {
            cursor = before + t;
            float hertz = (from + (to - from) * t / seconds) * (.75f + .7f * random.NextSingle());
            Plip(new(hertz), .05f + .04f * random.NextSingle(), volume * (.35f + .5f * random.NextSingle()), .5f);
        }
        cursor = before;
        return Felt(seconds, volume * .25f, 700);
    }

    /// <summary>Old wood under load: it sticks and slips, faster and faster, and the board sings along.</summary>
    public Synth Creak(float seconds = .4f, float volume = 1, float hertz = 320) => Add(seconds, volume, (sound, rate) =>
    {
        var random = new Random(17);
        Filter board = Filter.Band(hertz, 6, rate), edge = Filter.Band(hertz * 2.7f, 7, rate), wrap = Filter.Low(1500, .6f, rate);
        float due = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length, slip = 0;
            if (--due <= 0) { slip = 1; due = rate / (45 + 70 * t) * (.85f + .3f * random.NextSingle()); }
            sound[i] = 20 * MathF.Sin(MathF.PI * t) * wrap.Next(board.Next(slip) + .5f * edge.Next(slip));
        }
    }, .02f);

    /// <summary>A screw or a winder: small dull clicks of metal, evenly apart.</summary>
    public Synth Ratchet(int clicks = 5, float apart = .045f, float volume = 1)
    {
        float before = cursor;
        for (int i = 0; i < clicks; i++)
        {
            cursor = before + i * apart;
            Strike(new Pitch(1150 + 60 * (i % 3)), .04f, volume, .003f, new(1, .6f, .008f), new(2.32f, .35f, .006f), new(.31f, .8f, .009f));
        }
        cursor = before;
        return this;
    }
}
