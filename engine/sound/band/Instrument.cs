namespace Tessarine.Engine;

/// <summary>One way a body rings: its height beside the note, its share, and how long it lasts beside the first.</summary>
readonly record struct Partial(float Ratio, float Share, float Lasts);

/// <summary>The short dull noise of mallet, hammer or finger: it tells the ear of a thing and not of a machine. A shaker is nothing else.</summary>
readonly record struct Brush(float Share, float Hertz, float Fade);

/// <summary>What an instrument is made of. The ring, in seconds to a third, is that of C5 and grows towards the low notes.</summary>
sealed record Instrument(float Ring, float Attack, float Release, Brush Touch, params Partial[] Modes)
{
    public static readonly Dictionary<string, Instrument> All = new()
    {
        ["marimba"] = new(.19f, .003f, .05f, new(.34f, 900, .006f), new(1, 1, 1), new(3.94f, .34f, .35f), new(9.3f, .10f, .14f)),
        ["kalimba"] = new(.32f, .003f, .05f, new(.28f, 1900, .005f), new(1, 1, 1), new(1.003f, .25f, 1.4f), new(2.01f, .20f, .5f), new(5.7f, .22f, .14f)),
        ["bell"] = new(.50f, .003f, .05f, new(.12f, 2200, .005f), new(1, 1, 1), new(1.0025f, .35f, 1.2f), new(2.756f, .30f, .45f), new(5.404f, .12f, .2f)),
        ["piano"] = new(.48f, .005f, .08f, new(.28f, 450, .008f), Strings(.125f, 1.45f, 9, .0004f, .33f)),
        ["harp"] = new(.34f, .003f, .05f, new(.18f, 1500, .005f), Strings(.27f, 1.1f, 10, .0001f, .42f)),
        ["soft"] = new(.20f, .007f, .06f, new(.18f, 320, .008f), Strings(.2f, 1.25f, 7, .0001f, .4f)),
        ["hum"] = new(1e6f, .7f, 1.4f, default, new(1, .6f, 1), new(.9985f, .2f, 1), new(1.0018f, .2f, 1), new(2.001f, .1f, 1), new(3.002f, .04f, 1)),
        ["o"] = new(.025f, .003f, .05f, new(.4f, 420, .02f), new(1, 1, 1), new(1.59f, .35f, .7f), new(2.14f, .2f, .5f)),
        ["x"] = new(.05f, .003f, .05f, new(.3f, 4300, .02f)),
        ["X"] = new(.05f, .003f, .05f, new(.55f, 4300, .024f)),
        ["b"] = new(.08f, .003f, .05f, new(.35f, 2300, .07f)),
        ["t"] = new(.03f, .003f, .05f, new(.2f, 900, .005f), new(1, .6f, 1), new(2.6f, .2f, .5f), new(4.9f, .05f, .3f)),
    };

    /// <summary>A string's partials by where it is struck; the stiffer, the further apart; each has a twin a hair beside it.</summary>
    static Partial[] Strings(float place, float slope, int count, float stiff, float dull) => [.. Enumerable.Range(1, count).SelectMany(n =>
    {
        float share = MathF.Abs(MathF.Sin(MathF.PI * n * place)) / MathF.Sin(MathF.PI * place) / MathF.Pow(n, slope);
        float ratio = n * MathF.Sqrt(1 + stiff * n * n), lasts = 1 / (1 + dull * (n - 1));
        return new Partial[] { new(ratio, .7f * share, lasts), new(ratio * 1.0007f, .3f * share, 1.7f * lasts) };
    })];
}
