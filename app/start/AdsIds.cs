namespace Tessarine.App;

/// <summary>Classes the machine by its memory, before any advertisement is asked for. Each start decides anew: one start with little memory must not switch help off for good.</summary>
public static class AdsIds
{
    /// <summary>At most so many megabytes, and what that means. In this order.</summary>
    static readonly (int Megabytes, string[] Flags)[] Rules =
    [
        (1024, ["NoAds"]),
        (2048, ["MaxAdStop"]),
        (1536, ["NoAds", "AdsStop", "MaxAdStop"]),
        (2050, ["MaxAdStop"]),
    ];
    const int TooSmallForGames = 1536;
    /// <summary>Below this the start goes no further.</summary>
    public const int TooSmallToStart = 1030;

    public static void Run(Session session)
    {
        int memory = session.Platform.MemoryMegabytes;
        var raised = Rules.Where(r => memory <= r.Megabytes).SelectMany(r => r.Flags).ToHashSet();
        foreach (string flag in Rules.SelectMany(r => r.Flags).Distinct()) session.Store.Common.Set(flag, raised.Contains(flag) ? 1 : 0);
        if (memory <= TooSmallForGames) LoadingTessarine.isRequiedDev = true;
    }
}
