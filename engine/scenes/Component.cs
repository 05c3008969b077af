namespace Tessarine.Engine;

/// <summary>
/// A behaviour attached to a scene object. Order of callbacks: OnCreated and OnEnabled inside the call that makes it,
/// OnStart before its first step, then OnStep and OnLateStep sixty times a second while it is on.
/// </summary>
public abstract class Component
{
    bool enabled = true, created;
    internal bool Started;

    public SceneObject Object { get; internal set; } = null!;

    /// <summary>Its own switch. It is on while this, its object and all parents are.</summary>
    public bool Enabled
    {
        get => enabled;
        set { enabled = value; if (created || value) CatchUp(); }
    }
    public bool On { get; private set; }
    public bool Alive { get; private set; } = true;

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStart() { }
    protected virtual void OnStep() { }
    protected virtual void OnLateStep() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    // ------------------------------------------------------------------ what every behaviour reaches for

    public Scene Scene => Object.Scene;
    public Session Session => Object.Scene.Session;
    protected Clock Time => Session.Time;
    protected Input Input => Session.Input;
    protected Random Random => Session.Random;
    protected Log Log => Session.Log;

    /// <summary>Runs <paramref name="steps"/> up to its first wait now, the rest step by step while the object is active and this component lives.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Session.Routines.Add(new(this, steps, Time));

    /// <summary>Calls once, later, in game time. Survives a deactivation, ends with this component.</summary>
    public void Call(Action what, float after) => Repeat(what, after, 0);
    public void Repeat(Action what, float after, float every) => Session.Calls.Add(new(this, what, Time.Now + after, every));
    /// <summary>
    /// For a press that may come too early: plays it now, or in the step in which the board opens, unless another press, a
    /// panel or the way home comes first. Let what was pressed answer at once, and ask in <paramref name="play"/> whether it
    /// still makes sense.
    /// </summary>
    /// <param name="twice">The second half of a double tap counts, too: for toys. On a board it is one tap of an eager hand.</param>
    public void AsSoonAs(Func<bool> isOpen, Action play, bool twice = false)
    {
        if (!isOpen()) { Input.Keep(this, isOpen, play, twice); return; }
        Input.DropKept();
        play();
    }
    /// <summary>Such a press still waits: for games in which a move takes two.</summary>
    public bool IsPressKept => Input.Keeps(this);
    /// <summary>Drops its pending calls of one method, or of all.</summary>
    public void CancelCalls(Action? what = null) => Session.Calls.Stop(c => c.By == this && (what == null || c.What == what));
    public bool IsPending(Action what) => Session.Calls.Of(Object).Any(c => c.By == this && c.What == what);

    public T? Get<T>() where T : class => Object.Get<T>();

    public void Destroy()
    {
        if (!Alive) return;
        Object.Forget(this);
        Session.Changed();
        End();
    }

    // ------------------------------------------------------------------ life

    /// <summary>Runs the callbacks that are due since it or its object was switched.</summary>
    internal void CatchUp()
    {
        if (!Alive || !Object.Joined) return;
        bool active = Object.Active;
        if (active && !created) { created = true; OnCreated(); if (!Alive) return; active = Object.Active; }
        bool want = active && enabled && created;
        if (want == On) return;
        On = want;
        if (want) { Session.Keep(this); OnEnabled(); } else Session.Guard(Object, OnDisabled);
    }

    internal void End()
    {
        if (!Alive) return;
        Alive = false;
        bool was = On;
        On = false;
        // one that fails to leave must not keep the others
        if (was) Session.Guard(Object, OnDisabled);
        if (created) Session.Guard(Object, OnDestroyed);
    }

    internal void Start() { Started = true; OnStart(); }
    internal void Step() => OnStep();
    internal void LateStep() => OnLateStep();
}

public static class Living
{
    /// <summary>The component, or nothing when it has been destroyed: for references that outlive what they point to.</summary>
    public static T? OrGone<T>(this T? c) where T : Component => c is { Alive: true } ? c : null;
    public static SceneObject? OrGone(this SceneObject? o) => o is { Alive: true } ? o : null;
}
