namespace Tessarine.Services;

/// <summary>A place for reports of progress over all games. Nothing is reported yet.</summary>
public sealed class TakeAdjustProgresEvents : Component
{
    public static TakeAdjustProgresEvents inst => ReportServices.The<TakeAdjustProgresEvents>();

    /// <summary>Called after each won level.</summary>
    public void checkMiniLevels() { }
    public void hideBanner() { }
}

/// <summary>Marks the object that the reporting services share.</summary>
public sealed class Analytics : Component
{
    public static Analytics inst => ReportServices.The<Analytics>();
    protected override void OnCreated() { if (inst != this) Object.Destroy(); }
}
