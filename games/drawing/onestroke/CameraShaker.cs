namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>Shakes the board: its frame and the buttons round it stay where they are.</summary>
public sealed class CameraShaker : Component
{
    public static CameraShaker? instance => Session.Current.Find<CameraShaker>();
    public void Jelly_shake() => Object.Shake();
}
