namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The device's vibration, as far as it has one. Whether the player wants it is asked before.</summary>
public static class ZOZVibration
{
    const long Short = 50;

    public static void Vibrate() => Vibrate(Short);
    public static void Vibrate(long milliseconds) => Session.Current.Platform.Vibrate(milliseconds);
    public static void Vibrate(long[] pattern, int repeat) => VovaZarudVibration.Vibrate(pattern, repeat);
    public static void Cancel() => VovaZarudVibration.Cancel();
    public static bool HasVibrator() => true;
    public static bool isAndroid() => true;
}
