namespace Tessarine.Engine;

/// <summary>What a loop does after a round: starts over, comes back, or goes on from where it has got to.</summary>
public enum LoopKind { Restart, BackAndForth, Onwards }

/// <summary>
/// What a tween changes. Of two that change the same, the one that begins later goes on alone. It also ends what was ordered
/// in an earlier turn and still waits, so that no old plan moves a piece that has been sent elsewhere.
/// </summary>
[Flags]
enum Axes { None = 0, X = 1, Y = 2, Place = X | Y, Turn = 4, Scale = 8, Alpha = 16 }

/// <summary>
/// A change over time that belongs to a scene object and ends with it. Made by the calls in <see cref="Motion"/>,
/// shaped by chaining: <c>o.MoveTo(place, .22f).Eased(Eases.OutBack).After(.1f).Then(Land)</c>.
/// </summary>
public sealed class Tween : Timed
{
    readonly Func<Tween, Action<float>> begin;
    Axes axes;
    Action<float>? set;
    Ease ease = Eases.InOutSine;
    Action? then;
    float delay, at;
    int loops = 1;
    LoopKind kind;
    bool unscaled;
    /// <summary>The turn in which it was ordered. What follows a motion of the same object is as old as that one.</summary>
    readonly long ordered;

    internal Tween(SceneObject owner, float seconds, Func<Tween, Action<float>> begin, Axes axes = Axes.None) : base(owner)
    {
        (Length, this.begin, this.axes) = (seconds, begin, axes);
        var session = owner.Scene.Session;
        ordered = session.EndingTween is { } last && last.Owner == owner ? last.ordered : session.Turn;
    }

    /// <summary>Seconds of a round; may be set while it begins.</summary>
    internal float Length { get; set; }
    internal bool Changes(Axes a) => (axes & a) != 0;

    void Begin()
    {
        if (set != null) return;
        if (axes != Axes.None)
            foreach (var older in Owner.Tweens()) if (older != this && (older.set != null || older.ordered < ordered)) older.Yield(axes);
        set = begin(this);
    }

    void Yield(Axes to)
    {
        if (!Changes(to)) return;
        axes &= ~to;
        if (axes == Axes.None) Stop();
    }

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
        Begin();
        set!(kind == LoopKind.Onwards ? Math.Max(1, loops) : ease(kind == LoopKind.BackAndForth && loops % 2 == 0 ? 0 : 1));
        Stop();
        if (then == null) return;
        var session = Owner.Scene.Session;
        var outer = session.EndingTween;
        session.EndingTween = this;
        try { then(); }
        finally { session.EndingTween = outer; }
    }

    internal override void Step(Clock clock)
    {
        if (!Owner.Alive) { Stop(); return; }
        if (Paused) return;
        float d = unscaled ? Clock.StepSeconds : clock.Delta;
        if (d == 0) return;
        if (delay > Clock.Hair) { delay -= d; if (delay > Clock.Hair) return; d = -delay; }
        Begin();
        at += d;
        float rounds = Length <= 0 ? float.MaxValue : at / Length;
        if (loops >= 0 && rounds >= loops - Clock.Hair) { Finish(); return; }
        if (Length <= 0) return;
        int round = (int)rounds;
        float t = rounds - round;
        set!((kind == LoopKind.Onwards ? round : 0) + ease(kind == LoopKind.BackAndForth && round % 2 == 1 ? 1 - t : t));
    }
}
