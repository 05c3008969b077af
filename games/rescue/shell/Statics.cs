namespace Tessarine.Games.Rescue;

public enum LevelType { PinPull = 1, DrawBridge = 2, Skellion = 3 }

/// <summary>What the three games know of each other as long as the program runs: which of them have been opened.</summary>
public static class Statics
{
    sealed class Flags { public readonly HashSet<LevelType> Open = []; public string MenuType = "1"; }
    static Flags Now => Session.Current.State<Flags>();

    /// <summary>0, 1 or 2: which game comes first, and how the others open.</summary>
    public static string menuType { get => Now.MenuType; set => Now.MenuType = value; }
    public static int Menu => int.TryParse(menuType, out int type) ? type : 0;

    public static bool isPinPullUnlocked => Now.Open.Contains(LevelType.PinPull);
    public static bool isDrawBridgeUnlocked => Now.Open.Contains(LevelType.DrawBridge);
    public static bool isSkellionUnlocked => Now.Open.Contains(LevelType.Skellion);
    public static bool IsUnlocked(LevelType game) => Now.Open.Contains(game);
    public static void Unlock(LevelType game) => Now.Open.Add(game);

    /// <summary>The three games in the order of the menu; the first is always open.</summary>
    public static LevelType[] Order(int menu) => menu switch
    {
        2 => [LevelType.Skellion, LevelType.DrawBridge, LevelType.PinPull],
        1 => [LevelType.DrawBridge, LevelType.PinPull, LevelType.Skellion],
        _ => [LevelType.PinPull, LevelType.DrawBridge, LevelType.Skellion],
    };

    static int Level(LevelType game) => game switch
    {
        LevelType.PinPull => Preferences.GetPinPullLevel(),
        LevelType.DrawBridge => Preferences.GetDrawBridgeLevel(),
        _ => Preferences.GetLevelHighest(),
    };

    /// <summary>Both counters that open the third game.</summary>
    static int Together(int menu) => Preferences.GetDrawBridgeLevel() + (menu == 2 ? Preferences.GetLevelHighest() : Preferences.GetPinPullLevel());

    /// <summary>A level of that game starts: it is open, and may open another one, each once. Returns the one that it opened.</summary>
    public static LevelType? LevelStarted(LevelType game)
    {
        Unlock(game);
        int menu = Menu;
        if (menu is < 0 or > 2) return null;
        var order = Order(menu);
        // the second game is opened by the first alone
        if (game == order[0] && Level(order[0]) is > 4 and < 10 && !IsUnlocked(order[1])) { Unlock(order[1]); return order[1]; }
        if (Together(menu) <= 10 || IsUnlocked(order[2])) return null;
        Unlock(order[2]);
        return order[2];
    }

    /// <summary>Whether the lock on a game of the menu is lifted: by a reward, by the first game's level, or by two levels together.</summary>
    public static bool IsLockLifted(int gameIndex, int unlockLevel) =>
        Preferences.WasGameUnlocked(gameIndex) || Level(Order(Menu)[0]) >= unlockLevel || Together(Menu) >= unlockLevel + 1;
}
