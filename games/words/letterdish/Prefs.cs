using Tessarine.Games.Template;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The level being played. World, part and level are stored together.</summary>
public static class GameState
{
    static Section Store => Session.Current.Progress;

    public static LevelPlace Current
    {
        get => new(Store.GetInt("wcurWorld"), Store.GetInt("wcurSubWorld"), Store.GetInt("wcurLevel"));
        set
        {
            Store.Set("wcurWorld", value.World);
            Store.Set("wcurSubWorld", value.SubWorld);
            Store.Set("wcurLevel", value.Level);
        }
    }
    sealed class Looking { public LevelPlace? Part; }

    /// <summary>What the lists show: whoever only looks at another part keeps his place.</summary>
    public static LevelPlace Shown => Session.Current.GameState<Looking>().Part ?? Current;
    public static void LookAt(LevelPlace? part) => Session.Current.GameState<Looking>().Part = part;
    public static string currentSubWorldName => World.All[Shown.World].Parts[Shown.SubWorld];

    /// <summary>Every scene calls it before it makes anything: from here on the place is that of a level.</summary>
    public static LevelPlace Restore()
    {
        if (!Current.Exists) Current = Prefs.Unlocked.Exists ? Prefs.Unlocked : default;
        // the frontier is enciphered and lost with its key; whoever stands beyond it has got there by playing
        if (Current.CompareTo(Prefs.Unlocked) > 0) Prefs.Unlocked = Current;
        return Current;
    }
}

public static class Prefs
{
    /// <summary>The frontier: the first level that isn't won yet.</summary>
    public static LevelPlace Unlocked
    {
        get
        {
            var at = new LevelPlace(CPlayerPrefs.GetInt("unlocked_world"), CPlayerPrefs.GetInt("unlocked_sub_world"), CPlayerPrefs.GetInt("unlocked_level"));
            return at.Exists || at == LevelPlace.End ? at : default;
        }
        set
        {
            CPlayerPrefs.SetInt("unlocked_world", value.World);
            CPlayerPrefs.SetInt("unlocked_sub_world", value.SubWorld);
            CPlayerPrefs.SetInt("unlocked_level", value.Level);
        }
    }

    public static bool IsLastLevel => GameState.Current == Unlocked;

    /// <summary>What is open of the frontier's level: a text for each answer, 1 for each open letter and 0 for the others.</summary>
    public static string[] LevelProgress
    {
        get => HasProgress ? CryptoPlayerPrefsX.GetStringArray("level_progress") : [];
        set { if (value.Length > 0) CryptoPlayerPrefsX.SetStringArray("level_progress", value); else CPlayerPrefs.DeleteKey("level_progress"); }
    }
    public static bool HasProgress => CPlayerPrefs.HasKey("level_progress");

    /// <summary>Once for every player: two levels have changed their words since they were first published.</summary>
    public static void FixIssues()
    {
        var store = Session.Current.Progress;
        if (store.GetInt("new_dishes_2") == 0)
        {
            // all dishes were made anew: what was open of the old ones would open the wrong words
            LevelProgress = [];
            for (var at = default(LevelPlace); at.Exists; at = at.Next)
                foreach (string key in (string[])[ExtraWord.Key(at), SlotOrder.Key(at)]) if (store.Has(key)) store.Delete(key);
            store.Set("new_dishes_2", 1);
        }
        if (store.GetInt("issue_011_fixed") == 1) return;
        if (Unlocked is (0, 2, 9) or (0, 2, 15)) LevelProgress = [];
        store.Set("issue_011_fixed", 1);
    }
}
