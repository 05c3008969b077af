namespace Tessarine.Common;

/// <summary>The machine's buzzer, where it has one.</summary>
public static class VovaZarudVibration
{
    const long Short = 500;
    public static bool HasVibrator => true;
    public static bool isAndroid => true;

    public static void Vibrate() => Vibrate(Short);
    public static void Vibrate(long milliseconds) => Session.Current.Platform.Vibrate(milliseconds);

    /// <summary>Off and on in turn, milliseconds each. <paramref name="repeat"/> is where it starts over; -1 plays it once.</summary>
    public static void Vibrate(long[] pattern, int repeat)
    {
        Cancel();
        var carrier = Session.Current.Lasting.Stage.Add("vibration").Add<Pattern>();
        carrier.Run(Play(pattern, repeat));
    }

    public static void Cancel() => Session.Current.Lasting.Stage.Child("vibration")?.Destroy();

    static IEnumerator<Wait> Play(long[] pattern, int repeat)
    {
        for (int i = 0; i < pattern.Length; i++)
        {
            if (i % 2 == 1) Vibrate(pattern[i]);
            yield return Wait.Unscaled(MathF.Max(Clock.StepSeconds, pattern[i] / 1000f));
            if (i == pattern.Length - 1 && repeat >= 0 && repeat < pattern.Length) i = repeat - 1;
        }
        Cancel();
    }

    sealed class Pattern : Component;
}
