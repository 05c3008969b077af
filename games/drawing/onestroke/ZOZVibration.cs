namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The device's vibration, as far as it has one. Whether the player wants it is asked before.</summary>
public static class ZOZVibration
{
    const long Short = 50;

    public static void Vibrate() => Vibrate(Short);
    public static void Vibrate(long milliseconds) => Session.Current.Platform.Vibrate(milliseconds);
    /// <summary>Pauses and pulses in turn, the pause first. The device knows single pulses only, so they are felt as one.</summary>
    public static void Vibrate(long[] pattern, int repeat) => Vibrate(pattern.Where((_, i) => i % 2 == 1).Sum() * (repeat < 0 ? 1 : 2));
    public static void Cancel() => Vibrate(0);
    public static bool HasVibrator() => true;
    public static bool isAndroid() => true;
}
