using Tessarine.Services;

namespace Tessarine.App;

/// <summary>Classes the machine by its memory, before any advertisement is asked for. The flags are only ever raised; clearing the store clears them.</summary>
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
        foreach (var (limit, flags) in Rules)
            if (memory <= limit) foreach (string flag in flags) session.Store.Common.Set(flag, 1);
        if (memory <= TooSmallForGames) LoadingTessarine.isRequiedDev = true;
    }
}
