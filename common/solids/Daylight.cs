namespace Tessarine.Common;

/// <summary>The light on everything that turns: from above, a little to the front and left. Directions are as the player sees them.</summary>
public static class Daylight
{
    static readonly Vector3 sun = Vector3.Normalize(new(-.2f, .92f, .34f)), glint = Vector3.Normalize(sun + Vector3.UnitZ);

    /// <summary>How brightly a surface is lit that looks this way: 0 to 1.</summary>
    public static float On(Vector3 way) => .5f + .5f * Vector3.Dot(way, sun);
    /// <summary>How much of the sun it mirrors; the higher <paramref name="sharp"/>, the smaller the white spot.</summary>
    public static float Shine(Vector3 way, float sharp) => MathF.Pow(MathF.Max(0, Vector3.Dot(way, glint)), sharp);

    /// <summary>The hue's own tone for a brightness from 0 to 1.</summary>
    public static SKColor Tone(Hue h, float lit)
    {
        float x = Math.Clamp(lit, 0, .999f) * 4;
        int i = (int)x;
        return Pal.Mix(Step(h, i), Step(h, i + 1), x - i);
    }

    static SKColor Step(Hue h, int i) => i switch
    {
        0 => Pal.Mix(h.Lip, h.Shadow, .6f),
        1 => Pal.Mix(h.Lip, h.Shadow, .12f),
        2 => Pal.Mix(h.Body, h.Lip, .55f),
        3 => Pal.Mix(h.Body, h.Lip, .06f),
        _ => Pal.Mix(h.Body, h.Light, .42f),
    };
}
