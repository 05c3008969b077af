namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>Leads each finger's whole way over the board, so that a quick stroke skips nothing. A finger at rest does nothing.</summary>
public sealed class SlidingScreen : Component
{
    public required PopController Controller { get; set; }

    protected override void OnStep()
    {
        foreach (var f in Input.Fingers)
        {
            if (f.Pressed) Controller.Touch(f.PressedAt, tap: true);
            if (f.Path.Count > 0 && (f.Held || f.Released)) foreach (var at in f.Stroke) Controller.Touch(at, tap: false);
        }
    }
}
