/*
 * Gives the game's saved numbers as properties over one section of the store, each under its own
 * text key and without a copy in memory. A getter reads through Get, which fills in for a missing
 * key and limits the range, or through Count, which also turns a negative number into 0. A setter
 * hands its value to Set, which limits nothing. Only VibrateState goes to the store's common
 * section instead. A saved value is found by its key text and not by the property's name, so a
 * changed key begins again at its default.
 */
namespace Tessarine.Games.Tiles;

/// <summary>All that the game keeps from one visit to the next. Whole numbers, written at once; 1 is yes.</summary>
public static class Preferences
{
    /// <summary>
    /// Looked up on every access, so it follows whichever session is current. DateTimeSave keeps
    /// its moments in the same section, under keys such as "LifeTime", so a new key here must
    /// differ from those too. The section's name comes from the enum member: renaming that member
    /// leaves the earlier values behind.
    /// </summary>
    static Section Own => Session.Current.Store.Section(nameof(GameName.TileMatch));

    // ------------------------------------------------------------------ what the player has
    public static int Coins { get => Count("Coins"); set => Set("Coins", value); }
    /// <summary>The newest level, from 0; the number of levels when all are won.</summary>
    public static int Level { get => Count("Level"); set => Set("Level", value); }
    /// <summary>Of the level that is dealt at random: it stays the same until it is won.</summary>
    public static int Deal { get => Count("Deal"); set => Set("Deal", value); }
    /// <summary>
    /// The default equals Lives.Most, so a new player starts full and Lives.Count returns before it
    /// looks at the clock. This is the bare stored number: lives that have come back since are
    /// added only when Lives.Count is read. It can be negative here; Lives.Count raises it to 0
    /// itself.
    /// </summary>
    public static int Lives { get => Get("Lives", 5); set => Set("Lives", value); }
    /// <summary>Above 0 no life is spent.</summary>
    public static int LifeInfiniteTime { get => Get("LifeInfiniteTime"); set => Set("LifeInfiniteTime", value); }
    /// <summary>
    /// UIManager.AddBoosters gives the same key text to the wand's button, so the two must change
    /// together. Packs add to it through UIManager.AddUses.
    /// </summary>
    public static int Magic { get => Count("MagicCount"); set => Set("MagicCount", value); }
    public static int Shuffle { get => Count("ShuffleCount"); set => Set("ShuffleCount", value); }
    public static int Undo { get => Count("UndoCount"); set => Set("UndoCount", value); }
    /// <summary>
    /// This key text, too, is repeated in UIManager.AddBoosters, for the slot button.
    /// </summary>
    public static int ExtraSlotCount { get => Count("ExtraSlotCount"); set => Set("ExtraSlotCount", value); }
    /// <summary>Levels won since the last chest.</summary>
    public static int ChestCount { get => Count("ChestCount"); set => Set("ChestCount", value); }
    /// <summary>The free gift has been taken; the next win brings another.</summary>
    public static int FreeGiftTaken { get => Get("FreeGiftTaken"); set => Set("FreeGiftTaken", value); }
    public static int PiggyBankCoins { get => Count("PiggyBankCoins"); set => Set("PiggyBankCoins", value); }
    /// <summary>
    /// Read through Get and not Count, so a negative number comes back as it is.
    /// </summary>
    public static int Stars { get => Get("Stars"); set => Set("Stars", value); }

    // ------------------------------------------------------------------ what he has chosen
    public static int MusicState { get => Get("Music", 1); set => Set("Music", value); }
    /// <summary>
    /// The key is shorter than the property's name. With nothing saved it reads 1, so sound starts
    /// as on.
    /// </summary>
    public static int SoundState { get => Get("Sound", 1); set => Set("Sound", value); }
    /// <summary>The hub's own; all games share it.</summary>
    public static int VibrateState { get => Session.Current.Store.Common.GetInt("Vibration"); set => Session.Current.Store.Common.Set("Vibration", value); }
    /// <summary>Without it the look changes with the levels.</summary>
    public static bool HasTheme => Own.Has("Theme");
    /// <summary>
    /// A missing key and a chosen theme 0 both read as 0; HasTheme tells them apart. Setting any
    /// value, even 0, creates the key and so counts as a choice.
    /// </summary>
    public static int Theme { get => Get("Theme"); set => Set("Theme", value); }
    /// <summary>
    /// Nothing here tells a chosen pack 0 from no choice at all.
    /// </summary>
    public static int TilePack { get => Get("TilePack"); set => Set("TilePack", value); }

    // ------------------------------------------------------------------ what he has seen
    public static int FirstTime { get => Get("FirstTime", 1); set => Set("FirstTime", value); }
    /// <summary>
    /// UIManager.UpdatePowerupState takes anything but 0 as open. It reads the state only when it
    /// is called, so after a change here the padlock stays until the next call.
    /// </summary>
    public static int MagicUnlockState { get => Get("MagicUnlock"); set => Set("MagicUnlock", value); }
    public static int ShuffleUnlockState { get => Get("ShuffleUnlock"); set => Set("ShuffleUnlock", value); }
    public static int UndoUnlockState { get => Get("UndoUnlock"); set => Set("UndoUnlock", value); }
    /// <summary>
    /// The slot button isn't in the list that UpdatePowerupState goes through, so this number
    /// doesn't put a padlock on it.
    /// </summary>
    public static int ExtraSlotUnlockState { get => Get("ExtraSlotUnlock"); set => Set("ExtraSlotUnlock", value); }
    public static int MagicTutorial { get => Get("MagicTutorial"); set => Set("MagicTutorial", value); }
    public static int ShuffleTutorial { get => Get("ShuffleTutorial"); set => Set("ShuffleTutorial", value); }
    public static int UndoTutorial { get => Get("UndoTutorial"); set => Set("UndoTutorial", value); }
    public static int ExtraSlotTutorial { get => Get("ExtraSlotTutorial"); set => Set("ExtraSlotTutorial", value); }
    public static int ThreeTilesTutorial { get => Get("ThreeTilesTutorial"); set => Set("ThreeTilesTutorial", value); }
    public static int LowSpaceTutorial { get => Get("LowSpaceTutorial"); set => Set("LowSpaceTutorial", value); }
    /// <summary>
    /// Saved as "TimeTutorial", without the last word of the property's name.
    /// </summary>
    public static int TimeTutorialSeen { get => Get("TimeTutorial"); set => Set("TimeTutorial", value); }
    /// <summary>The level at which something new was last announced.</summary>
    public static int SpecialTileLastLevel { get => Get("SpecialTileLevel"); set => Set("SpecialTileLevel", value); }
    public static int PlayTutorial { get => Get("PlayTutorial"); set => Set("PlayTutorial", value); }
    public static int LifeTutorial { get => Get("LifeTutorial"); set => Set("LifeTutorial", value); }
    /// <summary>
    /// This and the other names that end in Watched are saved without that word.
    /// </summary>
    public static int FirstShopTutorialWatched { get => Get("FirstShopTutorial"); set => Set("FirstShopTutorial", value); }
    public static int FirstPiggyTutorialWatched { get => Get("FirstPiggyTutorial"); set => Set("FirstPiggyTutorial", value); }
    public static int FirstTreasureTutorialWatched { get => Get("FirstTreasureTutorial"); set => Set("FirstTreasureTutorial", value); }
    public static int FirstBoatRaceTutorialWatched { get => Get("FirstBoatRaceTutorial"); set => Set("FirstBoatRaceTutorial", value); }
    public static int FirstStreakTutorialWatched { get => Get("FirstStreakTutorial"); set => Set("FirstStreakTutorial", value); }

    // ------------------------------------------------------------------ the daily challenge, and what stands ready for later
    public static int DailyChallengeFailLevel { get => Get("DailyChallengeFailLevel", -1); set => Set("DailyChallengeFailLevel", value); }
    public static int DailyChallengesSet { get => Get("DailyChallengesSet"); set => Set("DailyChallengesSet", value); }
    public static int DailyChallengeReward { get => Get("DailyChallengeReward"); set => Set("DailyChallengeReward", value); }
    public static int DailyChallengeUnlockPanel { get => Get("DailyChallengeUnlockPanel"); set => Set("DailyChallengeUnlockPanel", value); }
    /// <summary>
    /// Kept apart from Level, which starts at 0: this one starts at 1, and writing one doesn't move
    /// the other.
    /// </summary>
    public static int LevelNumber { get => Get("LevelNumber", 1); set => Set("LevelNumber", value); }
    public static int CoinsRewardMenu { get => Get("MenuCoinsReward"); set => Set("MenuCoinsReward", value); }
    public static int TreasureQuestLevel { get => Get("TreasureQuestLevel"); set => Set("TreasureQuestLevel", value); }
    public static int TreasureQuestTaken { get => Get("TreasureQuestTaken"); set => Set("TreasureQuestTaken", value); }
    public static int TreasureQuestUnlock { get => Get("TreasureQuestUnlock"); set => Set("TreasureQuestUnlock", value); }
    public static int TreasureQuestLevelUnlock { get => Get("TreasureQuestLevelUnlock"); set => Set("TreasureQuestLevelUnlock", value); }
    /// <summary>
    /// Starts at 1, so with nothing saved there is already one to count down from.
    /// </summary>
    public static int LuckySpinCount { get => Get("LuckySpinCount", 1); set => Set("LuckySpinCount", value); }
    public static int ShopFreeCoins { get => Get("ShopFreeCoins"); set => Set("ShopFreeCoins", value); }
    public static int ShopFreeCoinsTutorial { get => Get("ShopFreeCoinsTutorial"); set => Set("ShopFreeCoinsTutorial", value); }
    public static int PiggyShowCount { get => Get("PiggyShowCount"); set => Set("PiggyShowCount", value); }
    public static int BoatRaceUnlock { get => Get("BoatRaceUnlock"); set => Set("BoatRaceUnlock", value); }
    public static int BoatRaceLevel { get => Get("BoatRaceLevel"); set => Set("BoatRaceLevel", value); }
    public static int BoatRaceLastLevel { get => Get("BoatRaceLastLevel"); set => Set("BoatRaceLastLevel", value); }
    public static int BoatRaceActive { get => Get("BoatRaceActive"); set => Set("BoatRaceActive", value); }
    public static int LeaderboardReady { get => Get("LeaderboardReady"); set => Set("LeaderboardReady", value); }

    /// <summary>
    /// One key for each index: index 3 reads "ItemUnlock_3", and 0 means it was never set. The
    /// index isn't checked against any list.
    /// </summary>
    public static int GetItemUnlock(int index) => Get($"ItemUnlock_{index}");
    /// <summary>
    /// Writes only 1, so there is no way back to locked through this method.
    /// </summary>
    public static void SetItemUnlock(int index) => Set($"ItemUnlock_{index}", 1);
    public static int GetItemPartIndex(int itemIndex) => Get($"ItemPartUnlock_{itemIndex}");
    /// <summary>
    /// Keeps a single number for each item, so a new part replaces the one before. Part 0 can't be
    /// told from an item that was never set.
    /// </summary>
    public static void SetItemPartIndex(int itemIndex, int partIndex) => Set($"ItemPartUnlock_{itemIndex}", partIndex);

    /// <summary>Whatever a file holds: two of them can always be added.</summary>
    const int Most = 1_000_000_000;
    /// <summary>
    /// The limit is applied on reading, so it also covers numbers that got into the file some other
    /// way. A stored 2,000,000,000 reads as 1,000,000,000, and two such readings add up to
    /// 2,000,000,000, still below the int limit of 2,147,483,647. A stored -5 stays -5 here and
    /// becomes 0 only through Count.
    /// </summary>
    static int Get(string key, int otherwise = 0) => Math.Clamp(Own.GetInt(key, otherwise), -Most, Most);
    /// <summary>For what is counted.</summary>
    static int Count(string key) => Math.Max(0, Get(key));
    /// <summary>
    /// Stores the number as given. If 60 is taken from 20 coins, -40 is written and Coins then
    /// reads 0, so a buyer must compare first, as UIManager.BuyBooster does.
    /// </summary>
    static void Set(string key, int value) => Own.Set(key, value);
}
