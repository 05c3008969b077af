namespace Tessarine.Services;

/// <summary>The hint tokens that all games share, and the free uses of single boosters.</summary>
public static class Purse
{
    public const string TokensKey = "TockensAvailable";
    /// <summary>Free uses that the first run grants lie in the common section, whatever game spends them.</summary>
    public static readonly string[] FirstHints = ["hint_oneline", "hint_vovazarud", "hint_ksq", "hint_garrowby", "hint_drawbridge", "hint_brimwell",
        "hint_saveemoji", "hint_escapeemoji", "hint_skellion", "hint_emojiescape", "hint_dudovuraz"];
    public static readonly string[] FirstBoosters = ["Undo", "ScrewDriver", "Knife", "Shuffle", "LevelUps", "RainbowBall"];

    public static int Tokens
    {
        get => Math.Max(0, Session.Current.Store.Common.GetInt(TokensKey));
        set => Session.Current.Store.Common.Set(TokensKey, Math.Max(0, value));
    }

    /// <summary>Takes a booster's price: one of its own uses, else a hint token. False when there is neither, so that only a rewarded pause can pay.</summary>
    public static bool Pay(int uses, Action<int> keep)
    {
        if (uses > 0) keep(uses - 1);
        else if (Tokens > 0) Tokens--;
        else return false;
        return true;
    }

    public static int FreeUses(string key) => Place(key).GetInt(key);
    public static void SetFreeUses(string key, int count) => Place(key).Set(key, Math.Max(0, count));

    /// <summary>A counter of a game's own, such as coins; <paramref name="section"/> names the store section of games that share one.</summary>
    public static OwnPurse Own(string key, int start = 0, string? section = null) =>
        new(section == null ? Session.Current.Progress : Session.Current.Store.Section(section), key, start);

    static Section Place(string key)
    {
        var s = Session.Current;
        return key.StartsWith("hint_", StringComparison.Ordinal) || FirstBoosters.Contains(key) ? s.Store.Common : s.Progress;
    }
}
