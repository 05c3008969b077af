namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The rocking of a surface, in degrees: a weak spring that swings about twice until it rests.</summary>
public sealed class Swing
{
    const float Stiffness = 130, Damping = 4.2f, Most = 7;
    /// <summary>Pushes in degrees a second: a touch, a lift, a landing.</summary>
    public const float Weak = 17, Light = 34, Strong = 50;

    float angle, pace;

    public void Push(float by) => pace += by;

    public float Step()
    {
        pace += (-Stiffness * angle - Damping * pace) * Clock.StepSeconds;
        angle = Math.Clamp(angle + pace * Clock.StepSeconds, -Most, Most);
        if (MathF.Abs(angle) < .06f && MathF.Abs(pace) < .8f) (angle, pace) = (0, 0);
        return angle;
    }
}
