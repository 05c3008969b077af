namespace Tessarine.Games.Drawing.Smash;

/// <summary>What the game remembers besides its levels.</summary>
public static class VovaZarudPreferences
{
    /// <summary>From this fruit on, each is opened by a rewarded pause.</summary>
    public const int FirstLocked = 4;

    public const string LevelKey = "DrawLevel", LevelNumberKey = "DrawLevelNumber";

    static Section Here => Session.Current.Store.Section(nameof(GameName.VovaZarud));

    /// <summary>Index of the next level; it stops behind the last one.</summary>
    public static int Level { get => Here.GetInt(LevelKey); set => Here.Set(LevelKey, value); }
    /// <summary>The number that is shown and reported; it counts on.</summary>
    public static int LevelNumber { get => Here.GetInt(LevelNumberKey, 1); set => Here.Set(LevelNumberKey, value); }

    /// <summary>1 is on. The hub's own switch can still forbid it.</summary>
    public static int VibrateState
    {
        get => StaticsForEvents.isVibOnOff ? 0 : Here.GetInt("VovaZarudVibration", 1);
        set => Here.Set("VovaZarudVibration", value);
    }

    /// <summary>The store has them, the game has no money.</summary>
    public static int Coins { get => Here.GetInt("Coins"); set => Here.Set("Coins", value); }

    /// <summary>The chosen kind of fruit.</summary>
    public static int ItemIndex { get => Here.GetInt("ItemIndex"); set => Here.Set("ItemIndex", value); }
    public static bool IsOpen(int item) => item < FirstLocked || GetItemUnlock(item) == 1;
    public static int GetItemUnlock(int item) => Here.GetInt($"ItemUnlock{item}");
    public static void SetItemUnlock(int item) => Here.Set($"ItemUnlock{item}", 1);
}
