namespace Tessarine.Games.Arcade.PingPong;

public static class MatchCalls
{
    public static void PlayWin(this PingPongMatch match) => match.Session.Play(Sounds.Win);
}

/// <summary>Tells when a side's finger comes and goes. Step it after the touches.</summary>
public sealed class TouchNews(MultiTouchRayInput touches)
{
    bool down1, down2;
    public event Action? OnPlayer1Down, OnPlayer2Down, OnPlayer1Up, OnPlayer2Up;

    public void Step()
    {
        Look(touches.currentPos1 != null, ref down1, OnPlayer1Down, OnPlayer1Up);
        Look(touches.currentPos2 != null, ref down2, OnPlayer2Down, OnPlayer2Up);
    }

    static void Look(bool now, ref bool before, Action? down, Action? up)
    {
        if (now == before) return;
        before = now;
        (now ? down : up)?.Invoke();
    }
}
