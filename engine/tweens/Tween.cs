namespace Tessarine.Engine;

public enum LoopKind { Restart, BackAndForth }

/// <summary>
/// A change over time that belongs to a scene object and ends with it. Made by the calls in <see cref="Motion"/>,
/// shaped by chaining: <c>o.MoveTo(place, .22f).Eased(Eases.OutBack).After(.1f).Then(Land)</c>.
/// </summary>
public sealed class Tween : Timed
{
    readonly Func<Action<float>> begin;
    readonly float seconds;
    Action<float>? set;
    Ease ease = Eases.InOutSine;
    Action? then;
    float delay, at;
    int loops = 1;
    LoopKind kind;
    bool unscaled;

    internal Tween(SceneObject owner, float seconds, Func<Action<float>> begin) : base(owner) => (this.seconds, this.begin) = (seconds, begin);

    public bool Paused { get; set; }

    public Tween Eased(Ease e) { ease = e; return this; }
    /// <summary>Waits first; the start values are read when it begins.</summary>
    public Tween After(float s) { delay = s; return this; }
    /// <summary>-1 goes on for ever; 0 is once, as without a loop.</summary>
    public Tween Loop(int times = -1, LoopKind how = LoopKind.BackAndForth) { loops = times == 0 ? 1 : times; kind = how; return this; }
    /// <summary>Runs during a pause too.</summary>
    public Tween Unscaled() { unscaled = true; return this; }
    /// <summary>Called when it has run to its end, not when it is stopped.</summary>
    public Tween Then(Action a) { then += a; return this; }

    /// <summary>Jumps to the end and calls what comes after.</summary>
    public void Finish()
    {
        if (Ended) return;
        set ??= begin();
        set(ease(kind == LoopKind.BackAndForth && loops % 2 == 0 ? 0 : 1));
        Stop();
        then?.Invoke();
    }

    internal override void Step(Clock clock)
    {
        if (!Owner.Alive) { Stop(); return; }
        if (Paused) return;
        float d = unscaled ? Clock.StepSeconds : clock.Delta;
        if (d == 0) return;
        if (delay > Clock.Hair) { delay -= d; if (delay > Clock.Hair) return; d = -delay; }
        set ??= begin();
        at += d;
        float rounds = seconds <= 0 ? float.MaxValue : at / seconds;
        if (loops >= 0 && rounds >= loops - Clock.Hair) { Finish(); return; }
        if (seconds <= 0) return;
        int round = (int)rounds;
        float t = rounds - round;
        set(ease(kind == LoopKind.BackAndForth && round % 2 == 1 ? 1 - t : t));
    }
}
