namespace Tessarine.Common;

/// <summary>What a puppet does: a cycle of postures (phase 0 to 1), how long it takes, and the face that goes with it.</summary>
public sealed record Act(Func<float, Pose> Pose, float Seconds, Feel Feel)
{
    public static readonly Act Idle = new(Common.Pose.Idle, 2.4f, Feel.Happy);
    public static readonly Act Walk = new(Common.Pose.Walk, .72f, Feel.Happy);
    public static readonly Act Run = new(Common.Pose.Run, .42f, Feel.Happy);
    /// <summary>Needs the toilet.</summary>
    public static readonly Act Hurry = new(Common.Pose.Hurry, .5f, Feel.Worried);
    public static readonly Act Jump = new(_ => Common.Pose.Jump(), 1, Feel.Joy);
    public static readonly Act Fall = new(Common.Pose.Fall, .4f, Feel.Wow);
    public static readonly Act Fight = new(Common.Pose.Fight, .5f, Feel.Angry);
    public static readonly Act Sit = new(_ => Common.Pose.Sit(), 1, Feel.Happy);
    public static readonly Act Hang = new(Common.Pose.Hang, 1.6f, Feel.Worried);
    /// <summary>Falls onto its seat; stars circle round its head.</summary>
    public static readonly Act Lose = new(_ => Common.Pose.Lose(), 1, Feel.Dizzy);
    public static readonly Act Cheer = new(Common.Pose.Cheer, .36f, Feel.Joy);

    public static readonly IReadOnlyList<Act> All = [Idle, Walk, Run, Hurry, Jump, Fall, Fight, Sit, Hang, Lose, Cheer];
}
