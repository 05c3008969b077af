/*
 * Runs an iterator in slices: each MoveNext carries the sequence to its next yielded Wait, and
 * Step resumes it once IsDue agrees. Go notes the step and end time that IsDue later compares with
 * the clock. The constructor already runs the first slice when the owner is active.
 */
namespace Tessarine.Engine;

/// <summary>What a step routine waits for: <c>yield return Wait.Seconds(1)</c>.</summary>
public readonly struct Wait
{
    /// <summary>
    /// Step must stay first: Wait.Step is the default struct, whose kind is 0.
    /// </summary>
    internal enum Kind : byte { Step, Game, Unscaled, Until }
    internal readonly Kind For;
    internal readonly float Time;
    internal readonly Func<bool>? Test;
    Wait(Kind kind, float time = 0, Func<bool>? test = null) => (For, Time, Test) = (kind, time, test);

    /// <summary>Until the next step.</summary>
    public static Wait Step => default;
    public static Wait Seconds(float s) => new(Kind.Game, s);
    /// <summary>Seconds that pass during a pause too.</summary>
    public static Wait Unscaled(float s) => new(Kind.Unscaled, s);
    public static Wait Until(Func<bool> test) => new(Kind.Until, 0, test);
    public static Wait Done(Routine r) => new(Kind.Until, 0, () => r.Ended);
    public static Wait Done(Tween t) => new(Kind.Until, 0, () => t.Ended);
}

/// <summary>A sequence in time that ends with its object's activity.</summary>
public sealed class Routine : Timed
{
    readonly Component by;
    readonly IEnumerator<Wait> steps;
    Wait wait;
    double until;
    long startedAt;

    /// <summary>Runs to the first wait at once.</summary>
    internal Routine(Component by, IEnumerator<Wait> steps, Clock clock) : base(by.Object)
    {
        (this.by, this.steps) = (by, steps);
        if (Owner.Active) Go(clock); else Stop();
    }

    internal override void Step(Clock clock)
    {
        // Inactivity ends the sequence instead of pausing it.
        if (!Owner.Active || !by.Alive) Stop();
        else if (IsDue(clock)) Go(clock);
    }

    void Go(Clock clock)
    {
        if (!steps.MoveNext()) { Stop(); return; }
        wait = steps.Current;
        // IsDue demands a later step, so even Seconds(0) yielded in step 7 resumes in step 8 at
        // the earliest.
        startedAt = clock.Steps;
        // Counted from the clock at the yield: Seconds(1) at 5.2 ends at 6.2, so lateness adds up
        // over successive waits.
        until = wait.For switch { Wait.Kind.Game => clock.Now + wait.Time, Wait.Kind.Unscaled => clock.Unscaled + wait.Time, _ => 0 };
    }

    bool IsDue(Clock clock) => clock.Steps > startedAt && wait.For switch
    {
        Wait.Kind.Game => clock.Now >= until - Clock.Hair,
        Wait.Kind.Unscaled => clock.Unscaled >= until - Clock.Hair,
        Wait.Kind.Until => wait.Test!(),
        _ => true,
    };
}
