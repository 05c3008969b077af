namespace Tessarine.Services;

/// <summary>The player's switches, read afresh at each use, and the three events of a level.</summary>
public static class StaticsForEvents
{
    /// <summary>True when the player has switched music OFF. So it is with the other two.</summary>
    public static bool isMusicOnOff { get => IsOff("MUSIC"); set => Switch("MUSIC", value); }
    public static bool isSoundOnOff { get => IsOff("SOUND"); set => Switch("SOUND", value); }
    public static bool isVibOnOff { get => IsOff("VIB"); set => Switch("VIB", value); }

    static bool IsOff(string key) => Session.Current.Store.Common.GetInt(key) != 0;
    static void Switch(string key, bool off) => Session.Current.Store.Common.Set(key, off ? 1 : 0);

    public static void EventLevelStart(string game, int level) => Report("LevelStarted", game, level);

    public static void EventLevelComplete(string game, int level)
    {
        Report("LevelCompleted", game, level);
        EventsManager.SendLevelFinished(LevelStatus.Win);
    }

    public static void EventLevelFail(string game, int level)
    {
        Report("LevelFailed", game, level);
        EventsManager.SendLevelFinished(LevelStatus.Fail);
    }

    static void Report(string what, string game, int level) => VADivoderor.inst.ReportEvent(what, game, $"Level{level}");
}
