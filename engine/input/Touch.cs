namespace Tessarine.Engine;

/// <summary>
/// An area that takes presses, on the stage or on a piece in the world. The topmost one gets the press,
/// and what lies beneath never hears of it. Measured like a drawing: stage units, y down, around the object.
/// </summary>
public sealed class Touch : Component
{
    public SKRect Area { get; set; }
    /// <summary>For areas that are no rectangle.</summary>
    public Func<Vector2, bool>? Shape { get; set; }
    /// <summary>Added to the object's own order.</summary>
    public int Order { get; set; }
    /// <summary>A piece to carry: until the finger that holds it is lifted, no other one is heard.</summary>
    public bool IsHandle { get; set; }

    public event Action<Finger>? Pressed, Moved, Released, Cancelled;
    /// <summary>Pressed and released on it.</summary>
    public event Action? Clicked;
    /// <summary>The mouse rests on it, or no longer does. Fingers never tell.</summary>
    public event Action<bool>? Pointed;

    /// <summary>The finger that holds it now.</summary>
    public Finger? Finger { get; private set; }

    internal bool Holds(Vector2 local) => Shape?.Invoke(local) ?? Area.Contains(local.X, local.Y);

    public bool Over(Finger f) => Holds(Local(f.Position));

    /// <summary>A place of the stage in this object's own drawing units.</summary>
    public Vector2 Local(Vector2 stage)
    {
        if (!Object.InWorld) return Object.ToLocal(stage);
        var p = Object.ToLocal(Scene.Camera.ToWorld(stage));
        return !Object.InWorldUnits ? p : new Vector2(p.X, -p.Y) * Scene.Camera.Unit;
    }

    internal void Take(Finger f) => Finger = f;
    internal void Point(bool on) => Pointed?.Invoke(on);
    bool Ignores(Finger f) => IsHandle && Finger != null && Finger != f;
    internal void Press(Finger f) { if (Ignores(f)) return; Finger = f; Pressed?.Invoke(f); }
    internal void Move(Finger f) { if (On && !Ignores(f)) Moved?.Invoke(f); }
    internal void Cancel(Finger f) { if (Ignores(f)) return; Finger = null; Cancelled?.Invoke(f); }
    internal void Release(Finger f)
    {
        if (Ignores(f)) return;
        bool hit = On && Over(f);
        Finger = null;
        if (!On) return;
        Released?.Invoke(f);
        if (hit && Clicked != null) Session.Input.AsPlayer(Clicked);
    }

    protected override void OnDisabled() { if (Finger is { } f) { Finger = null; Cancelled?.Invoke(f); } }
}
