namespace Tessarine.Games.Arcade.Knives;

/// <summary>How a swing of the disc gains and loses speed.</summary>
public enum LerpType
{
    Liner, EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseInCubic, EaseOutCubic, EaseInOutCubic,
    EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseInQuint, EaseOutQuint, EaseInOutQuint,
}

public static class EasyType
{
    public static float MatchedLerpType(LerpType curve, float t) => curve switch
    {
        LerpType.EaseInQuad => In(t, 2),
        LerpType.EaseOutQuad => Out(t, 2),
        LerpType.EaseInOutQuad => Both(t, 2),
        LerpType.EaseInCubic => In(t, 3),
        LerpType.EaseOutCubic => Out(t, 3),
        LerpType.EaseInOutCubic => Both(t, 3),
        LerpType.EaseInQuart => In(t, 4),
        LerpType.EaseOutQuart => Out(t, 4),
        LerpType.EaseInOutQuart => Both(t, 4),
        LerpType.EaseInQuint => In(t, 5),
        LerpType.EaseOutQuint => Out(t, 5),
        LerpType.EaseInOutQuint => Both(t, 5),
        _ => t,
    };

    /// <summary>It has come to rest when the next swing begins, so that a turn back surprises nobody.</summary>
    public static bool IsGentle(LerpType curve) => curve != LerpType.Liner && (int)curve % 3 != 1;

    static float In(float t, int power) => MathF.Pow(t, power);
    static float Out(float t, int power) => 1 - MathF.Pow(1 - t, power);
    static float Both(float t, int power) => t < .5f ? MathF.Pow(2 * t, power) / 2 : 1 - MathF.Pow(2 - 2 * t, power) / 2;
}
