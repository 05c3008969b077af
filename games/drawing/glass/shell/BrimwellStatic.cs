using Tessarine.Services;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The game's fixed numbers and its reports to the hub.</summary>
public static class BrimwellStatic
{
    public const int BrimwellCoinsToGive = 100, BrimwellTotalLevels = GlassLevels.Count;
    /// <summary>The name in reports, and the key of the gate before advertisements.</summary>
    public const string Key = "Brimwell";

    /// <summary>Every level has been won or skipped. What is played from then on is no progress, and only its end is reported.</summary>
    static bool IsThrough => BrimwellPreferences.Level > BrimwellTotalLevels;

    public static void LevelComplete(int level)
    {
        if (IsThrough) { EventsManager.SendLevelFinished(LevelStatus.Win); return; }
        StaticsForEvents.EventLevelComplete(Key, level);
        TakeAdjustProgresEvents.inst?.checkMiniLevels();
    }

    public static void LevelFail(int level)
    {
        if (IsThrough) EventsManager.SendLevelFinished(LevelStatus.Fail);
        else StaticsForEvents.EventLevelFail(Key, level);
    }

    /// <summary>The stored level, or any of them once all are done.</summary>
    public static int GetLevelToPlay(Random random)
    {
        int level = BrimwellPreferences.Level;
        return level <= BrimwellTotalLevels ? level : random.Next(1, BrimwellTotalLevels + 1);
    }
}
