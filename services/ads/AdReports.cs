namespace Tessarine.Services;

/// <summary>What the reports hear when an advertisement closes or a reward is granted.</summary>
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
}
