namespace Tessarine.Games.Drawing.Glass;

/// <summary>The game's fixed numbers, and the rules of its levels.</summary>
public static class BrimwellStatic
{
    public const int BrimwellCoinsToGive = 100, BrimwellTotalLevels = GlassLevels.Count;

    public static readonly LevelRules Rules = new("Brimwell")
    {
        Count = BrimwellTotalLevels, LevelKey = "BrimwellLevel", RandomFrom = 1, SceneOf = n => $"{n}", WinPause = .1f, LosePause = .5f,
        // when every level has been won or skipped, only starts are reported
        Reports = run => run.IsSkipped || run.Outcome != null && BrimwellPreferences.Level > BrimwellTotalLevels ? null : run.Number,
    };

    // ------------------------------------------------------------------ the same reports for a level without a run

    public static void LevelComplete(int level) => Report(level, LevelStatus.Win);
    public static void LevelFail(int level) => Report(level, LevelStatus.Fail);

    static bool Report(int level, LevelStatus end)
    {
        if (BrimwellPreferences.Level > BrimwellTotalLevels) return false;
        LevelReport.Ended(Rules.Name, level, end);
        return true;
    }
}
