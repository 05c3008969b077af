/*
 * Stores mode, challenge level, best score and skins in CPlayerPrefs, and limits level and skin as
 * they are read, so that a stray stored number can't lead outside Groups or the skins.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Arcade.Balloon;

/// <summary>What the game keeps.</summary>
static class Records
{
    public const int CLASSIC_MODE = 0, CHALLENGE_MODE = 1, Levels = 12, Skins = 5;
    /// <summary>Numbers of the groups of each challenge level.</summary>
    public static readonly int[][] Groups = [[1, 2], [3, 4], [5, 6, 7], [8, 9, 10], [11, 12, 13], [14, 15, 16], [17, 18, 19],
        [20, 21, 22], [23, 24, 25, 26], [27, 28, 29, 30], [31, 32, 33, 34], [35, 36, 37, 38]];

    public static int GameMode { get => CPlayerPrefs.GetInt("game_mode"); set => CPlayerPrefs.SetInt("game_mode", value); }
    /// <summary>
    /// Winning level 12 asks for 13, which is stored as 12, so the last level comes again. With
    /// nothing stored it reads 1, and Level - 1 is a valid row of Groups.
    /// </summary>
    public static int ChallengeLevel { get => Math.Clamp(CPlayerPrefs.GetInt("challenge_level", 1), 1, Levels); set => CPlayerPrefs.SetInt("challenge_level", Math.Min(value, Levels)); }
    public static int BestScored { get => Math.Max(0, CPlayerPrefs.GetInt("best_scored")); set => CPlayerPrefs.SetInt("best_scored", value); }

    public static int PlayerType { get => Math.Clamp(CPlayerPrefs.GetInt("player_type"), 0, Skins - 1); set => CPlayerPrefs.SetInt("player_type", value); }
    /// <summary>
    /// Skin 0 is open without being bought.
    /// </summary>
    public static bool IsPlayerUnlock(int type) => type == 0 || CPlayerPrefs.GetBool($"unlocked_type_{type}");
    public static void SetPlayerUnlock(int type) => CPlayerPrefs.SetBool($"unlocked_type_{type}", true);
}
