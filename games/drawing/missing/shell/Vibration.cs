namespace Tessarine.Games.Drawing.Missing;

public static class Vibration
{
    /// <summary>When the game's switch and the hub's both say so.</summary>
    public static void Vibrate(long milliseconds)
    {
        if (Preferences.VibrateState != 0 && !StaticsForEvents.isVibOnOff) Session.Current.Platform.Vibrate(milliseconds);
    }
}
