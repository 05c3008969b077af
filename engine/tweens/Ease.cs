/*
 * Holds easing curves as delegates, which a tween calls with its share of time to get the share of
 * the change. Mirror, Both and Power build curves from others or from an exponent. Static fields
 * are set in the order they are written, so a curve must stand above those derived from it, or the
 * helper captures null and the first call fails.
 */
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
    /// <summary>
    /// The formula gives about 1.0005 at 1, so both ends are returned exactly.
    /// </summary>
    public static readonly Ease OutElastic = t => t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - .75f) * 2 * MathF.PI / 3) + 1;

    public static readonly Ease InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Ease InQuart = Power(4), OutQuart = Mirror(InQuart), InOutQuart = Both(InQuart);
    public static readonly Ease InQuint = Power(5), OutQuint = Mirror(InQuint), InOutQuint = Both(InQuint);
    /// <summary>
    /// Without the test, 0 would give 2^-10 and the change would begin with a small jump.
    /// </summary>
    public static readonly Ease InExpo = t => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10), OutExpo = Mirror(InExpo), InOutExpo = Both(InExpo);
    /// <summary>Falls and bounces three times, lower each time.</summary>
    public static readonly Ease OutBounce = t => t switch
    {
        < 4 / 11f => 7.5625f * t * t,
        < 8 / 11f => 7.5625f * (t - 6 / 11f) * (t - 6 / 11f) + .75f,
        < 10 / 11f => 7.5625f * (t - 9 / 11f) * (t - 9 / 11f) + .9375f,
        _ => 7.5625f * (t - 10.5f / 11) * (t - 10.5f / 11) + .984375f,
    };
    public static readonly Ease InBounce = Mirror(OutBounce), InOutBounce = Both(InBounce);

    static Ease Power(int n) => t => MathF.Pow(t, n);
    static Ease Mirror(Ease e) => t => 1 - e(1 - t);
    /// <summary>
    /// Squeezes the curve into the first half and its mirror into the second: with t * t, .25 gives
    /// .125 and .75 gives .875.
    /// </summary>
    static Ease Both(Ease e) => t => t < .5f ? e(2 * t) / 2 : 1 - e(2 - 2 * t) / 2;
}
