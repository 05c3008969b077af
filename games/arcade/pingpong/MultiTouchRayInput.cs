namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Two touch areas, one a half of the table. A finger belongs to the half on which it came down until it is lifted.</summary>
/// <param name="alone">Nobody plays at the upper end: every finger is the lower player's.</param>
public sealed class MultiTouchRayInput(Input input, bool alone = false)
{
    Finger? touch1, touch2;

    public Vector2? currentPos1 => touch1?.World;
    public Vector2? currentPos2 => touch2?.World;
    public event Action? OnPlayer1Down, OnPlayer2Down, OnPlayer1Up, OnPlayer2Up;

    public void Step()
    {
        if (touch1 is { Held: false }) { touch1 = null; OnPlayer1Up?.Invoke(); }
        if (touch2 is { Held: false }) { touch2 = null; OnPlayer2Up?.Invoke(); }
        foreach (var finger in input.Fingers)
        {
            if (!finger.Pressed) continue;
            if (alone || finger.World.Y < 0) Take(ref touch1, finger, OnPlayer1Down); else Take(ref touch2, finger, OnPlayer2Down);
        }
    }

    static void Take(ref Finger? touch, Finger finger, Action? down)
    {
        if (touch != null) return;
        touch = finger;
        down?.Invoke();
    }
}
