namespace Tessarine.Games.Rescue;

/// <summary>What the three rescues remember together: levels, points, the chosen seat, switches. All of it lies in one section.</summary>
public static class Preferences
{
    public const string Section = "Toilet";
    public const string Music = "MusicStatus", Sound = "SoundStatus", Vibration = "VinrationStatus";
    public const string PinPullLevel = "PinPullLevel", PinPullCurrentLevel = "PinPullCurrentLevel";
    public const string DrawBridgeLevel = "DrawBridgeLevel", DrawBridgeCurrentLevel = "DrawBridgeCurrentLevel";
    public const string SkellionCurrentLevel = "SkellionCurrentLevel", LevelHighest = "LevelHighest";
    const string Points = "ToiletPoints", Seat = "ToiletSeatUnlocked";

    static Section Store => Session.Current.Store.Section(Section);
    static int Get(string key, int start = 1) => Store.GetInt(key, start);

    public static int GetPinPullLevel() => Get(PinPullLevel);
    public static void SetPinPullLevel(int level) => Store.Set(PinPullLevel, level);
    public static int GetPinPullCurrentLevel() => Get(PinPullCurrentLevel);
    public static void SetPinPullCurrentLevel(int level) => Store.Set(PinPullCurrentLevel, level);
    public static int GetDrawBridgeLevel() => Get(DrawBridgeLevel);
    public static void SetDrawBridgeLevel(int level) => Store.Set(DrawBridgeLevel, level);
    public static int GetDrawBridgeCurrentLevel() => Get(DrawBridgeCurrentLevel);
    public static void SetDrawBridgeCurrentLevel(int level) => Store.Set(DrawBridgeCurrentLevel, level);
    /// <summary>Stored for old files; the paths keep their progress in <see cref="LevelHighest"/>.</summary>
    public static int GetSkellionLevel() => Get("SkellionLevel");
    public static void SetSkellionLevel(int level) => Store.Set("SkellionLevel", level);
    public static int GetSkellionCurrentLevel() => Get(SkellionCurrentLevel);
    public static void SetSkellionCurrentLevel(int level) => Store.Set(SkellionCurrentLevel, level);
    /// <summary>The level of the paths that comes next.</summary>
    public static int GetLevelHighest() => Get(LevelHighest);
    public static int GetLevelType() => Get("LevelTypeIndex");
    public static void SetLevelType(int type) => Store.Set("LevelTypeIndex", type);

    public static int GetMusicStatus() => Get(Music);
    public static void SetMusicStatus(int on) => Store.Set(Music, on);
    public static int GetSoundStatus() => Get(Sound);
    public static void SetSoundStatus(int on) => Store.Set(Sound, on);
    public static int GetVibrationStatus() => Get(Vibration);
    public static void SetVibrationStatus(int on) => Store.Set(Vibration, on);
    internal static GameSwitch VibrateSwitch => GameSwitch.Vibration(() => GetVibrationStatus() != 0, on => SetVibrationStatus(on ? 1 : 0));

    /// <summary>The points that all three games earn and the rooms cost.</summary>
    public static OwnPurse Purse => Services.Purse.Own(Points, 0, Section);
    /// <summary>What the first win of a level brings in pins and bridge.</summary>
    public const int WinPoints = 20;
    public static void AddToiletPoints(int points) => Purse.Add(points);
    public static int GetToiletPoints() => Purse.Count;
    public static void SetToiletPoints(int points) => Purse.Count = points;
    /// <summary>-1 while none has been chosen.</summary>
    public static int GetToiletSeatUnlocked() => Get(Seat, -1);
    public static void SetToiletSeatUnlocked(int seat) => Store.Set(Seat, seat);
    public static bool IsBridgeTutorialDone { get => Get("DB_TUTORIAL", 0) != 0; set => Store.Set("DB_TUTORIAL", value ? 1 : 0); }
    /// <summary>A game of the menu that a reward has opened.</summary>
    public static bool WasGameUnlocked(int index) => Get($"Game{index}", 0) != 0;
    public static void SetGameUnlocked(int index) => Store.Set($"Game{index}", 1);
    public static int GetToiletItem(int index) => Get($"ToiletItem{index}", 0);
    public static void SetToiletItem(int index) => Store.Set($"ToiletItem{index}", 1);
}
