namespace Tessarine.Engine;

/// <summary>Curves from 0 to 1 over time 0 to 1.</summary>
public delegate float Ease(float t);

public static class Eases
{
    public static readonly Ease Linear = t => t;
    public static readonly Ease InQuad = t => t * t, OutQuad = t => 1 - (1 - t) * (1 - t), InOutQuad = Both(t => t * t);
    public static readonly Ease InCubic = t => t * t * t, OutCubic = t => 1 - MathF.Pow(1 - t, 3), InOutCubic = Both(t => t * t * t);
    public static readonly Ease OutSine = t => MathF.Sin(t * MathF.PI / 2), InOutSine = t => (1 - MathF.Cos(t * MathF.PI)) / 2;
    /// <summary>Draws back before it goes, or goes too far and settles.</summary>
    public static readonly Ease InBack = t => t * t * (2.70158f * t - 1.70158f), OutBack = Mirror(InBack), InOutBack = Both(t => t * t * (3.5949f * t - 2.5949f));
    public static readonly Ease OutElastic = t => t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - .75f) * 2 * MathF.PI / 3) + 1;

    static Ease Mirror(Ease e) => t => 1 - e(1 - t);
    static Ease Both(Ease e) => t => t < .5f ? e(2 * t) / 2 : 1 - e(2 - 2 * t) / 2;
}
