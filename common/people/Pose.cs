namespace Tessarine.Common;

/// <summary>End of a limb. Hands: Turn is the side and strength of the elbow (-1 to 1). Feet: Turn is the angle of the shoe.</summary>
public readonly record struct Tip(float X, float Y, float Turn = 0);

/// <summary>
/// One posture, in puppet units: 200 high, 0,0 on the ground between the feet, x to the right, y down. It only says where
/// hands and feet are, so hands can hold anything; elbows and knees follow.
/// </summary>
public readonly record struct Pose(Tip HandL, Tip HandR, Tip FootL, Tip FootR, float Lift = 0, float Lean = 0, float Nod = 0, float Look = 0)
{
    static float Mix(float a, float b, float k) => a + (b - a) * k;
    static Tip Mix(Tip a, Tip b, float k) => new(Mix(a.X, b.X, k), Mix(a.Y, b.Y, k), Mix(a.Turn, b.Turn, k));
    public static Pose Blend(Pose a, Pose b, float k) => new(Mix(a.HandL, b.HandL, k), Mix(a.HandR, b.HandR, k), Mix(a.FootL, b.FootL, k), Mix(a.FootR, b.FootR, k),
        Mix(a.Lift, b.Lift, k), Mix(a.Lean, b.Lean, k), Mix(a.Nod, b.Nod, k), Mix(a.Look, b.Look, k));

    // cycles take a phase from 0 to 1
    static float Sin(float t) => MathF.Sin(t * MathF.Tau);
    static float Cos(float t) => MathF.Cos(t * MathF.Tau);

    public static Pose Idle(float t = 0) =>
        new(new(-43, -60 + Sin(t), -.7f), new(43, -60 + Sin(t), .7f), new(-17, 0), new(17, 0), -1 - 1.5f * Sin(t), 0, 2 * Sin(t));

    public static Pose Walk(float t = .07f)
    {
        static Tip Foot(float p)
        {
            float s = Sin(p), k = Cos(p);
            return new(3 + 21 * k, MathF.Min(0, 13 * s), s < 0 ? 16 * -s * (k < 0 ? 1.5f : -.8f) : -6 * k);
        }
        float a = Cos(t);
        return new(new(-2 - 34 * a, -64 - 4 * MathF.Abs(a), .7f), new(10 + 34 * a, -64 - 4 * MathF.Abs(a), .7f), Foot(t), Foot(t + .5f), 1 + 3 * MathF.Abs(Sin(t)), 3, -1, .7f);
    }

    public static Pose Run(float t = .07f)
    {
        static Tip Foot(float p)
        {
            float s = Sin(p), k = Cos(p);
            return new(4 + 34 * k, MathF.Min(0, 26 * s), s < 0 ? 14 + 34 * -s * (k < 0 ? 1.5f : -.8f) : -10 * k);
        }
        float a = Cos(t);
        return new(new(2 - 44 * a, -72 - 8 * MathF.Abs(a), .9f), new(10 + 44 * a, -76 - 10 * MathF.Abs(a), .9f), Foot(t), Foot(t + .5f), 4 + 5 * MathF.Abs(Sin(t)), 9, -3, .75f);
    }

    /// <summary>Needs the toilet: knees together, hopping from foot to foot.</summary>
    public static Pose Hurry(float t = .2f) =>
        new(new(-13, -50, -1), new(13, -50, 1), new(-13, MathF.Min(0, 16 * Sin(t)), 18), new(13, MathF.Min(0, -16 * Sin(t)), -18), -4, 4 * Sin(t), -5 * Sin(t));

    public static Pose Jump() => new(new(-62, -122, .4f), new(62, -128, -.4f), new(-26, -16, 34), new(30, -30, -18), 22, 4, -4, .3f);

    /// <summary>In the air against its will.</summary>
    public static Pose Fall(float t = 0) => new(new(-64 - 6 * Sin(t), -150 + 12 * Cos(t), .5f), new(64 + 6 * Sin(t), -150 - 12 * Cos(t), -.5f),
        new(-24 - 5 * Sin(t), -4 + 9 * Sin(t), 24), new(24 + 5 * Sin(t), -4 - 9 * Sin(t), -24), 12, 4 * Sin(t), 0);

    public static Pose Fight(float t = 0) => new(new(4, -76, -1), new(70 + 14 * Sin(t), -98, .5f), new(-32, 0), new(30, 0), -7, 6, -2, .7f);

    public static Pose Sit() => new(new(-42, -66, -.8f), new(42, -66, .8f), new(-24, -6, 12), new(24, -6, -12), 6);

    /// <summary>Hands hold on at 64 to each side, 176 above the ground; legs dangle.</summary>
    public static Pose Hang(float t = .1f) =>
        new(new(-64, -176, .2f), new(64, -176, -.2f), new(-14 + 12 * Sin(t), 10, 30), new(18 + 12 * Sin(t + .15f), 2, -20), 2, 5 * Sin(t), -5 * Sin(t));

    public static Pose Lose() => new(new(-40, -26, -.5f), new(44, -30, .5f), new(-30, 0, -38), new(34, 0, 38), -28, -4, 9);

    public static Pose Cheer(float t = .25f)
    {
        float hop = MathF.Abs(Sin(t / 2));
        return new(new(-65, -193 - 4 * hop, -.3f), new(65, -193 - 4 * hop, .3f), new(-20, -10 * hop, 12 * hop), new(20, -10 * hop, -12 * hop), 10 * hop, 0, 4 * Sin(t));
    }
}
