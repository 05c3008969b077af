/*
 * Keeps the current level, the open levels and their stars in CPlayerPrefs, starting from level 1
 * when nothing is stored.
 */
namespace Tessarine.Games.Template;

/// <summary>Open levels and their stars.</summary>
public static class LevelController
{
    /// <summary>
    /// Without LevelsPerWorld the world is ignored, so worlds 1 and 2 read and write the same
    /// record.
    /// </summary>
    static string Unlocked(int world) => BaseController.Rules.LevelsPerWorld ? $"unlocked_level_world_{world}" : "unlocked_level";

    public static int GetCurrentLevel() => CPlayerPrefs.GetInt("current_level", 1);
    public static int GetUnlockLevel(int world = 0) => Math.Max(1, CPlayerPrefs.GetInt(Unlocked(world), 1));
    public static void SetUnlockLevel(int world, int level) => CPlayerPrefs.SetInt(Unlocked(world), level);
    public static int GetNumStar(int level) => CPlayerPrefs.GetInt($"num_star_level_{level}");
    /// <summary>Never fewer than before.</summary>
    public static void SetNumStar(int level, int stars) => CPlayerPrefs.SetInt($"num_star_level_{level}", Math.Max(stars, GetNumStar(level)));
}
