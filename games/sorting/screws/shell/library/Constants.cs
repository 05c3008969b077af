/*
 * Shared constants; MAX_LEVEL takes its value from ScrewLevels.Count, which must itself stay
 * const.
 */
namespace Tessarine.Games.Sorting.Screws;

public static class SceneName { public const string GAME_PLAY = "GamePlay"; }
public static class KeyPref { public const int MAX_LEVEL = ScrewLevels.Count; }
public static class GameData { public const string LEVEL_SAVE = "Datas/DataLevelSave"; }
