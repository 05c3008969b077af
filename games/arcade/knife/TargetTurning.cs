namespace Tessarine.Games.Arcade.Knives;

/// <summary>The disc turns in swings, one after another: each of random width and direction, eased by one of the stage's curves.</summary>
public sealed class TargetTurning(Random chance, float speed, IReadOnlyList<LerpType> curves)
{
    /// <summary>Degrees of one swing; the upper bound is never reached.</summary>
    public const int minRotatingAngle = 50, maxRotatingAngle = 360;

    float from, way, length, at;
    LerpType curve;

    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; private set; }
    /// <summary>Degrees a second, at this moment.</summary>
    public float Speed { get; private set; }

    /// <param name="goesOn">Otherwise the disc rests once its swing has ended.</param>
    public void Step(float seconds, bool goesOn = true)
    {
        if (seconds <= 0) return;
        float before = Turn;
        at += seconds;
        if (at >= length)
        {
            Turn = from + way;
            if (!goesOn) { (at, Speed) = (length, 0); return; }
            float rest = at - length;
            Begin();
            at = MathF.Min(rest, seconds);
        }
        Turn = from + way * EasyType.MatchedLerpType(curve, Math.Clamp(at / length, 0, 1));
        Speed = (Turn - before) / seconds;
    }

    void Begin()
    {
        int angle = chance.Next(minRotatingAngle, maxRotatingAngle);
        (from, way, length) = (Turn, chance.NextSingle() > .5f ? angle : -angle, angle / speed);
        curve = curves[chance.Next(curves.Count)];
    }
}
