namespace Tessarine.Games.Sorting.Screws;

/// <summary>The saved state of the game. Nothing is kept in memory: each property reads or writes its own key.</summary>
public static partial class UseProfile
{
    const int MostOwned = 1_000_000_000;
    static Section Store => Session.Current.Store.Section(nameof(GameName.NutGame));

    /// <summary>Whatever the file says, it is a level that exists.</summary>
    public static int CurrentLevel { get => Math.Clamp(Store.GetInt("CURRENT_LEVEL", 1), 1, KeyPref.MAX_LEVEL); set => Store.Set("CURRENT_LEVEL", value); }

    // ------------------------------------------------------------------ balances; screens hear of their changes

    public static int Coin { get => Balance("coin"); set => Put("coin", value, EventID.CHANGE_COIN); }
    public static int Heart { get => Balance("heart"); set => Store.Set("heart", value); }
    public static int RedoBooster { get => Balance("redo_booster", 2); set => Put("redo_booster", value, EventID.CHANGE_REDO); }
    public static int AddPileBooster { get => Balance("add_pile_booster", 2); set => Put("add_pile_booster", value, EventID.CHANGE_ADD_PILE); }
    public static int CurrentNumRemoveBomb { get => Balance("CURRENT_NUM_REMOVE_BOMB", 2); set => Put("CURRENT_NUM_REMOVE_BOMB", value, EventID.CHANGE_REMOVE_BOOM); }
    public static int CurrentNumRemoveCage { get => Balance("CURRENT_NUM_REMOVE_CAGE", 2); set => Put("CURRENT_NUM_REMOVE_CAGE", value, EventID.CHANGE_REMOVE_CAGE); }
    public static int CurrentNumRemoveEgg { get => Balance("CURRENT_NUM_REMOVE_EGG"); set => Store.Set("CURRENT_NUM_REMOVE_EGG", value); }
    public static int CurrentNumRemoveJail { get => Balance("CURRENT_NUM_REMOVE_JAIL"); set => Store.Set("CURRENT_NUM_REMOVE_JAIL", value); }
    public static int CurrentNumRemoveSleep { get => Balance("CURRENT_NUM_REMOVE_SLEEP"); set => Store.Set("CURRENT_NUM_REMOVE_SLEEP", value); }

    // ------------------------------------------------------------------ the game's own switches, on top of the hub's

    internal const string MusicKey = "ONOFF_MUSIC", SoundKey = "ONOFF_SOUND";
    public static bool OnMusic { get => Is(MusicKey, true); set { if (Sound is { } s) s.MusicOn = value; else Put(MusicKey, value); } }
    public static bool OnSound { get => Is(SoundKey, true); set { if (Sound is { } s) s.SoundOn = value; else Put(SoundKey, value); } }
    public static bool OnVibration { get => Is("ONOFF_VIBRATION", true); set => Put("ONOFF_VIBRATION", value); }
    /// <summary>With the hub's switches: what the player hears, and so what a panel shows.</summary>
    internal static bool HearsMusic => Sound?.MusicOn ?? OnMusic;
    internal static bool HearsSound => Sound?.SoundOn ?? OnSound;
    static GameSound? Sound => Session.Current.Scene.Find<GameSound>();

    // ------------------------------------------------------------------ lessons seen

    public static bool IsShowTutRedo { get => Is("is_show_tut_redo"); set => Put("is_show_tut_redo", value); }
    public static bool IsShowTutAddPile { get => Is("is_show_tut_add_pile"); set => Put("is_show_tut_add_pile", value); }
    public static bool IsShowTutExtralBoom { get => Is("is_show_tut_extral_boom"); set => Put("is_show_tut_extral_boom", value); }
    public static bool IsShowTutExtralLock { get => Is("is_show_tut_extral_lock"); set => Put("is_show_tut_extral_lock", value); }
    public static bool IsShowTutRemoveBoomBooster { get => Is("is_show_tut_remove_boom_booster"); set => Put("is_show_tut_remove_boom_booster", value); }
    public static bool IsShowTutRemoveLockBooster { get => Is("is_show_tut_remove_lock_booster"); set => Put("is_show_tut_remove_lock_booster", value); }

    /// <summary>Whatever the file says, there is no debt, and room for one more.</summary>
    static int Balance(string key, int otherwise = 0) => Math.Clamp(Store.GetInt(key, otherwise), 0, MostOwned);
    /// <summary>Only a stored 1 is on.</summary>
    static bool Is(string key, bool otherwise = false) => Store.GetInt(key, otherwise ? 1 : 0) == 1;
    static void Put(string key, bool on) => Store.Set(key, on ? 1 : 0);
    static void Put(string key, int value, EventID told)
    {
        Store.Set(key, value);
        EventDispatcher.Instance.PostEvent(told);
    }
}
