namespace Tessarine.Games.Drawing.Glass;

/// <summary>What the game remembers.</summary>
public static class BrimwellPreferences
{
    static Section Here => Session.Current.Store.Section(nameof(GameName.FillTheBottle));

    /// <summary>1 is on.</summary>
    public static int MusicState { get => Here.GetInt("Music", 1); set => Here.Set("Music", value); }
    public static int SoundState { get => Here.GetInt("Sound", 1); set => Here.Set("Sound", value); }
    /// <summary>The hub's own switch.</summary>
    public static int VibrateState { get => Session.Current.Store.Common.GetInt("Vibration", 1); set => Session.Current.Store.Common.Set("Vibration", value); }
    public static int Coins { get => Here.GetInt("BrimwellCoins"); set => Here.Set("BrimwellCoins", value); }
    /// <summary>The next level to play; one more than there are once all are done.</summary>
    public static int Level { get => Math.Clamp(Here.GetInt("BrimwellLevel", 1), 1, GlassLevels.Count + 1); set => Here.Set("BrimwellLevel", value); }
    /// <summary>How many levels the player has gone through, counting on past the last.</summary>
    public static int LevelNumber { get => Here.GetInt("BrimwellLevelNumber", 1); set => Here.Set("BrimwellLevelNumber", value); }

    public static int Stars(string level) => Math.Clamp(Here.GetInt("Star" + level), 0, 3);
    /// <summary>Only ever raised.</summary>
    public static void KeepStars(string level, int stars) { if (stars > Here.GetInt("Star" + level)) Here.Set("Star" + level, stars); }
    public static bool WasWon(string level) => Here.GetInt("Scene" + level) != 0;
    public static void KeepWon(string level)
    {
        if (WasWon(level)) return;
        Here.Set("Scene" + level, 1);
        // the hub's counter of this game's progress
        var common = Session.Current.Store.Common;
        common.Set("MiniPuzzle2", common.GetInt("MiniPuzzle2") + 1);
    }
}
