namespace Tessarine.Services;

/// <summary>Whose advertisement it was. The second network's large formats report in an order of their own.</summary>
public enum AdSource { Primary, Configured, Second, SecondLarge }

/// <summary>What the ad services tell the reports.</summary>
static class AdReports
{
    public static void InterstitialClosed(string network)
    {
        EventsManager.InterstitialCount_LevelBasedEvent++;
        EventsManager.InterstitialCount_GameBasedEvent++;
        VADivoderor.inst.ReportEvent("Ads", "Int", network);
    }

    public static void RewardedClosed(string network) => VADivoderor.inst.ReportEvent("Ads", "Rew", network);

    public static void CountReward()
    {
        EventsManager.RewardedCount_LevelBasedEvent++;
        EventsManager.RewardedCount_GameBasedEvent++;
    }

    /// <summary>An advertisement has brought in money.</summary>
    public static void Paid(AdSource source, AdInfo ad) => AdRevenue.Paid(source, ad);
}
