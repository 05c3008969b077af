namespace Tessarine.Engine;

/// <summary>Listens to samples in the player's place.</summary>
static class Loudness
{
    /// <summary>Loudness as an ear weighs it, in LUFS; quiet moments don't count.</summary>
    public static double Of(ReadOnlySpan<float> track, int rate)
    {
        var blocks = new List<double>();
        Filter leftHead = Filter.Ear(rate), rightHead = leftHead, leftDeep = Filter.High(38, .5, rate), rightDeep = leftDeep;
        for (int from = 0, length = rate / 10 * 2; from < track.Length; from += length)
        {
            var block = track[from..Math.Min(from + length, track.Length)];
            double power = 0;
            for (int i = 0; i < block.Length; i += 2)
            {
                double left = leftDeep.Next(leftHead.Next(block[i])), right = rightDeep.Next(rightHead.Next(block[i + 1]));
                power += left * left + right * right;
            }
            blocks.Add(power / (block.Length / 2));
        }
        var loud = Enumerable.Range(0, blocks.Count - 3).Select(b => blocks[b..(b + 4)].Average()).Where(p => Level(p) > -70).DefaultIfEmpty(1e-12).ToArray();
        double gate = Level(loud.Average()) - 10;
        return Level(loud.Where(p => Level(p) > gate).Average());
        static double Level(double p) => -.691 + 10 * Math.Log10(p + 1e-12);
    }

    /// <summary>What lies below that many hertz is lost in the small speaker of a phone or a laptop.</summary>
    const double SmallSpeaker = 250;

    /// <summary>Of a short sound the loudest tenth of a second.</summary>
    /// <param name="small">As a small speaker gives it.</param>
    public static float OfMoment(float[] sound, int channels, int rate, bool small = false)
    {
        int frames = sound.Length / channels, moment = Math.Max(1, rate / 10);
        double most = 1e-12, sum = 0;
        var power = new double[frames + moment];
        for (int side = 0; side < channels; side++)
        {
            Filter head = Filter.Ear(rate), deep = Filter.High(38, .5, rate), first = Filter.High(SmallSpeaker, .541, rate), second = Filter.High(SmallSpeaker, 1.307, rate);
            for (int i = 0; i < frames; i++)
            {
                float heard = deep.Next(head.Next(sound[i * channels + side]));
                if (small) heard = second.Next(first.Next(heard));
                power[i] += Math.Pow(heard, 2) * 2 / channels;
            }
        }
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= moment ? power[i - moment] : 0);
            most = Math.Max(most, sum / moment);
        }
        return (float)(-.691 + 10 * Math.Log10(most));
    }
}
