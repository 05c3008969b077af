namespace Tessarine.Engine;

/// <summary>What a step routine waits for: <c>yield return Wait.Seconds(1)</c>.</summary>
public readonly struct Wait
{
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
    public static Wait While(Func<bool> test) => new(Kind.Until, 0, () => !test());
    public static Wait Done(Routine r) => new(Kind.Until, 0, () => r.Ended);
    public static Wait Done(Tween t) => new(Kind.Until, 0, () => t.Ended);
}

/// <summary>A sequence in time that belongs to a scene object and ends with its activity.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    internal readonly SceneObject Owner;
    Wait wait;
    double until;
    long startedAt;

    internal Routine(SceneObject owner, IEnumerator<Wait> steps) => (Owner, this.steps) = (owner, steps);

    public bool Ended { get; private set; }
    public void Stop() => Ended = true;

    internal void Go(Clock clock)
    {
        if (Ended) return;
        if (!steps.MoveNext()) { Ended = true; return; }
        wait = steps.Current;
        startedAt = clock.Steps;
        until = wait.For switch { Wait.Kind.Game => clock.Now + wait.Time, Wait.Kind.Unscaled => clock.Unscaled + wait.Time, _ => 0 };
    }

    internal bool IsDue(Clock clock) => clock.Steps > startedAt && wait.For switch
    {
        // a hair early is on time: sums of sixtieths are never exact
        Wait.Kind.Game => clock.Now >= until - 1e-5,
        Wait.Kind.Unscaled => clock.Unscaled >= until - 1e-5,
        Wait.Kind.Until => wait.Test!(),
        _ => true,
    };
}

sealed class Routines(Clock clock)
{
    readonly List<Routine> running = [];

    public Routine Start(SceneObject owner, IEnumerator<Wait> steps)
    {
        var r = new Routine(owner, steps);
        if (!owner.Active) { r.Stop(); return r; }
        r.Go(clock);
        if (!r.Ended) running.Add(r);
        return r;
    }

    public void Step(Action<SceneObject, Exception> failed)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var r = running[i];
            if (!r.Owner.Active) r.Stop();
            try { if (!r.Ended && r.IsDue(clock)) r.Go(clock); }
            catch (Exception e) { r.Stop(); failed(r.Owner, e); }
        }
        running.RemoveAll(static r => r.Ended);
    }

    /// <summary>An object that is switched off and on again at once has lost its routines all the same.</summary>
    public void StopIdle() { foreach (var r in running) if (!r.Owner.Active) r.Stop(); }
}
