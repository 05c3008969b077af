/*
 * Offers short names for calls that live elsewhere: Reset passes straight on to GameOver, and each
 * curve hands its t to MatchedLerpType with the LerpType of the same name. Nothing is stored or
 * worked out here, so a change to a curve's shape belongs in MatchedLerpType.
 */
namespace Tessarine.Games.Arcade.Knives;

public static class KnifeCalls
{
    /// <summary>The run is given up: all that a lost blade brings.</summary>
    public static void Reset(this KnifeGameManager game) => game.GameOver();
}

/// <summary>Each curve under its own name.</summary>
public static class Curves
{
    /// <summary>
    /// The block names only the type, without a receiver, so its members are static and read as if
    /// EasyType declared them: EasyType.EaseInQuad(t).
    /// </summary>
    extension(EasyType)
    {
        // Here t goes on as it is, without clamping; TargetTurning, for one, clamps to 0..1 before
        // it asks for a curve.
        public static float Liner(float t) => EasyType.MatchedLerpType(LerpType.Liner, t);
        public static float EaseInQuad(float t) => EasyType.MatchedLerpType(LerpType.EaseInQuad, t);
        public static float EaseOutQuad(float t) => EasyType.MatchedLerpType(LerpType.EaseOutQuad, t);
        public static float EaseInOutQuad(float t) => EasyType.MatchedLerpType(LerpType.EaseInOutQuad, t);
        public static float EaseInCubic(float t) => EasyType.MatchedLerpType(LerpType.EaseInCubic, t);
        public static float EaseOutCubic(float t) => EasyType.MatchedLerpType(LerpType.EaseOutCubic, t);
        public static float EaseInOutCubic(float t) => EasyType.MatchedLerpType(LerpType.EaseInOutCubic, t);
        public static float EaseInQuart(float t) => EasyType.MatchedLerpType(LerpType.EaseInQuart, t);
        public static float EaseOutQuart(float t) => EasyType.MatchedLerpType(LerpType.EaseOutQuart, t);
        public static float EaseInOutQuart(float t) => EasyType.MatchedLerpType(LerpType.EaseInOutQuart, t);
        public static float EaseInQuint(float t) => EasyType.MatchedLerpType(LerpType.EaseInQuint, t);
        public static float EaseOutQuint(float t) => EasyType.MatchedLerpType(LerpType.EaseOutQuint, t);
        public static float EaseInOutQuint(float t) => EasyType.MatchedLerpType(LerpType.EaseInOutQuint, t);
    }
}
