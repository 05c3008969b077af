namespace Tessarine.Games.Sorting.Screws;

/// <summary>Short buzzes, as long as both the hub's and the game's own switch allow them.</summary>
static class Haptic
{
    const long SelectionTime = 20, ImpactTime = 40;

    public static void Selection() => Buzz(SelectionTime);
    public static void MediumImpact() => Buzz(ImpactTime);

    static void Buzz(long milliseconds)
    {
        if (!StaticsForEvents.isVibOnOff && UseProfile.OnVibration) Session.Current.Platform.Vibrate(milliseconds);
    }
}
