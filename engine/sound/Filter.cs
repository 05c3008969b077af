/*
 * Turns a frequency and a q into five coefficients, which Next applies to each sample while z1 and
 * z2 carry over what earlier ones left. As a mutable struct it needs one variable per channel,
 * since a copy goes on with a memory of its own.
 */
namespace Tessarine.Engine;

/// <summary>A second-order filter, one sample at a time.</summary>
struct Filter
{
    double b0, b1, b2, a1, a2, z1, z2;

    public static Filter Low(double hertz, double q, int rate) => new(hertz, q, rate, (c, a) => [(1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a]);
    public static Filter High(double hertz, double q, int rate) => new(hertz, q, rate, (c, a) => [(1 + c) / 2, -1 - c, (1 + c) / 2, 1 + a, -2 * c, 1 - a]);
    public static Filter Band(double hertz, double q, int rate) => new(hertz, q, rate, (c, a) => [a, 0, -a, 1 + a, -2 * c, 1 - a]);
    /// <summary>The ear lifts what is high: by four decibels.</summary>
    public static Filter Ear(int rate, double g = 1.259) => new(1682, .707, rate, (c, a) => [g * (g + 1 + (g - 1) * c + 2 * Math.Sqrt(g) * a), -2 * g * (g - 1 + (g + 1) * c),
        g * (g + 1 + (g - 1) * c - 2 * Math.Sqrt(g) * a), g + 1 - (g - 1) * c + 2 * Math.Sqrt(g) * a, 2 * (g - 1 - (g + 1) * c), g + 1 - (g - 1) * c - 2 * Math.Sqrt(g) * a]);

    Filter(double hertz, double q, int rate, Func<double, double, double[]> shape)
    {
        // Holds the frequency below half the rate: at 48000, a wish for 30000 hertz becomes 21600.
        var (sin, cos) = Math.SinCos(Math.Tau * Math.Min(hertz, rate * .45) / rate);
        // Shapes list b0, b1, b2, a0, a1, a2; dividing by a0, f[3], spares Next that step.
        var f = shape(cos, sin / (2 * q));
        (b0, b1, b2, a1, a2) = (f[0] / f[3], f[1] / f[3], f[2] / f[3], f[4] / f[3], f[5] / f[3]);
    }

    /// <summary>Takes the shape of another filter and keeps its own memory: for sweeps.</summary>
    public void Turn(Filter to) => (b0, b1, b2, a1, a2) = (to.b0, to.b1, to.b2, to.a1, to.a2);

    public float Next(float x)
    {
        // Comes first because both new memories need y; the tuple then reads the old z2 before
        // replacing it.
        double y = b0 * x + z1;
        (z1, z2) = (b1 * x - a1 * y + z2, b2 * x - a2 * y);
        return (float)y;
    }
}
