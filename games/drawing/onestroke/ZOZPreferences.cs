namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>What the game remembers.</summary>
public static class ZOZPreferences
{
    public const string LevelKey = "OneLineLevel", LevelNumberKey = "OneLineLevelNumber";
    static Section Here => Session.Current.Progress;

    /// <summary>Index of the next level in the table; it stops behind the last one.</summary>
    public static int Level { get => Here.GetInt(LevelKey); set => Here.Set(LevelKey, value); }
    /// <summary>The number that is shown and reported; it counts on.</summary>
    public static int LevelNumber { get => Here.GetInt(LevelNumberKey, 1); set => Here.Set(LevelNumberKey, value); }
    /// <summary>1 once the game has been opened.</summary>
    public static int FirstTimeTutorial { get => Here.GetInt("FirstTimeTutorial"); set => Here.Set("FirstTimeTutorial", value); }
    /// <summary>The switches of the pause panel; 0 is off.</summary>
    public static int MusicState { get => Here.GetInt("Music", 1); set => Here.Set("Music", value); }
    public static int SoundState { get => Here.GetInt("Sound", 1); set => Here.Set("Sound", value); }
    /// <summary>Kept for old files: the hub's switch decides.</summary>
    public static int VibrateState { get => Here.GetInt("ZOZVibration", 1); set => Here.Set("ZOZVibration", value); }
}
