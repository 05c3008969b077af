namespace Tessarine.Games.Drawing.Missing;

/// <summary>The way of a stroke that would do, with a pencil that travels it.</summary>
public sealed class HintManager : Component
{
    public HintScript Path { get; set; } = null!;
    /// <summary>For pictures that show their way from the beginning.</summary>
    public bool activeFromStart;
    protected override void OnStart() { if (activeFromStart) HintActive(); }

    /// <summary>The player has asked for it: it stays for the rest of the level.</summary>
    public bool ishintCalled { get; private set; }

    public bool CheckHint() => Path.IsShown;
    public void HintActive() { ishintCalled = true; Path.Show(); }
    public void HintActive_min_Time() => Path.Show();
    public void HintInactive() => Path.Hide();
}
