namespace Tessarine.Engine;

/// <summary>What the player's machine says while the program runs.</summary>
public sealed partial class Session
{
    /// <summary>False while nobody can see the program; no steps run then.</summary>
    public bool InFront { get; private set; } = true;
    /// <summary>The player left for something else, or came back.</summary>
    public event Action<bool>? FrontChanged;

    public void BringToFront(bool front)
    {
        if (InFront == front) return;
        current = this;
        InFront = front;
        Guard(Lasting.Stage, () => FrontChanged?.Invoke(front));
    }

    /// <summary>False while the player works in another window; this one may still be seen, and runs on.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>The system runs short of memory.</summary>
    public event Action? LowMemory;
    public void ReportLowMemory() => Guard(Lasting.Stage, () => LowMemory?.Invoke());
}
