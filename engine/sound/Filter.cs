namespace Tessarine.Engine;

/// <summary>A second-order filter, one sample at a time.</summary>
struct Filter
{
    float b0, b1, b2, a1, a2, z1, z2;

    public static Filter Low(float hertz, float q, int rate)
    {
        var (cos, alpha) = Bend(hertz, q, rate);
        return Of((1 - cos) / 2, 1 - cos, (1 - cos) / 2, cos, alpha);
    }

    public static Filter High(float hertz, int rate)
    {
        var (cos, alpha) = Bend(hertz, .707f, rate);
        return Of((1 + cos) / 2, -1 - cos, (1 + cos) / 2, cos, alpha);
    }

    public static Filter Band(float hertz, float q, int rate)
    {
        var (cos, alpha) = Bend(hertz, q, rate);
        return Of(alpha, 0, -alpha, cos, alpha);
    }

    /// <summary>Takes the shape of another filter and keeps its own memory: for sweeps.</summary>
    public void Turn(Filter to) => (b0, b1, b2, a1, a2) = (to.b0, to.b1, to.b2, to.a1, to.a2);

    public float Next(float x)
    {
        float y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return y;
    }

    static (float Cos, float Alpha) Bend(float hertz, float q, int rate)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * Math.Min(hertz, rate * .45f) / rate);
        return (cos, sin / (2 * q));
    }

    static Filter Of(float b0, float b1, float b2, float cos, float alpha)
    {
        float a0 = 1 + alpha;
        return new() { b0 = b0 / a0, b1 = b1 / a0, b2 = b2 / a0, a1 = -2 * cos / a0, a2 = (1 - alpha) / a0 };
    }
}

/// <summary>A small warm room: four echoes that feed themselves, smeared by two more.</summary>
sealed class Room
{
    static readonly float[] Echoes = [.0297f, .0371f, .0411f, .0437f], Smears = [.0050f, .0017f];
    const float Kept = .78f, Damping = .45f, Spread = .0007f;

    readonly float[][] echoes, smears;
    readonly int[] at = new int[6];
    readonly float[] dulled = new float[4];

    public Room(int rate, int channel)
    {
        float[] Line(float seconds) => new float[(int)((seconds + channel * Spread) * rate)];
        (echoes, smears) = ([.. Echoes.Select(Line)], [.. Smears.Select(Line)]);
    }

    public float Next(float x)
    {
        float sum = 0;
        for (int i = 0; i < 4; i++)
        {
            var line = echoes[i];
            float y = line[at[i]];
            dulled[i] += (1 - Damping) * (y - dulled[i]);
            line[at[i]] = x + dulled[i] * Kept;
            if (++at[i] == line.Length) at[i] = 0;
            sum += y;
        }
        sum *= .25f;
        for (int i = 0; i < 2; i++)
        {
            var line = smears[i];
            float y = line[at[4 + i]];
            float into = sum + .5f * y;
            line[at[4 + i]] = into;
            if (++at[4 + i] == line.Length) at[4 + i] = 0;
            sum = y - .5f * into;
        }
        return sum;
    }
}
