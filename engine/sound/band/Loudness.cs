namespace Tessarine.Engine;

/// <summary>Listens to samples in the player's place.</summary>
static class Loudness
{
    /// <summary>Loudness as an ear weighs it, in LUFS; quiet moments don't count.</summary>
    public static double Of(float[] track, int rate)
    {
        var power = new double[track.Length / 2];
        for (int side = 0; side < 2; side++)
        {
            Filter head = Filter.Ear(rate), deep = Filter.High(38, .5, rate);
            for (int i = 0; i < power.Length; i++) power[i] += Math.Pow(deep.Next(head.Next(track[2 * i + side])), 2);
        }
        var blocks = power.Chunk(rate / 10).Select(c => c.Average()).ToArray();
        var loud = Enumerable.Range(0, blocks.Length - 3).Select(b => blocks[b..(b + 4)].Average()).Where(p => Level(p) > -70).DefaultIfEmpty(1e-12).ToArray();
        double gate = Level(loud.Average()) - 10;
        return Level(loud.Where(p => Level(p) > gate).Average());
        static double Level(double p) => -.691 + 10 * Math.Log10(p + 1e-12);
    }

    /// <summary>Of a short sound the loudest tenth of a second.</summary>
    public static float OfMoment(float[] sound, int channels, int rate)
    {
        int frames = sound.Length / channels, moment = Math.Max(1, rate / 10);
        double most = 1e-12, sum = 0;
        var power = new double[frames + moment];
        for (int side = 0; side < channels; side++)
        {
            Filter head = Filter.Ear(rate), deep = Filter.High(38, .5, rate);
            for (int i = 0; i < frames; i++) power[i] += Math.Pow(deep.Next(head.Next(sound[i * channels + side])), 2) * 2 / channels;
        }
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= moment ? power[i - moment] : 0);
            most = Math.Max(most, sum / moment);
        }
        return (float)(-.691 + 10 * Math.Log10(most));
    }
}
