namespace Tessarine.Games.Arcade.Knives;

/// <summary>The skins: which one is thrown, which ones are bought.</summary>
public static class KnifeCharacterManager
{
    public const string Selected_Character_Key = "QUENBRIGHT_CURRENT_CHARACTER";
    static Section Store => Session.Current.Store.Section(nameof(GameName.Zarquell));

    public static int SelectedIndex
    {
        get => Store.GetInt(Selected_Character_Key) is var i && i >= 0 && i < BladeArt.Skins.Length && IsUnlocked(i) ? i : 0;
        set => Store.Set(Selected_Character_Key, value);
    }

    /// <summary>The key of an unlocked one is its name in capitals.</summary>
    static string KeyOf(int skin) => BladeArt.Skins[skin].Name.ToUpperInvariant();
    public static bool IsUnlocked(int skin) => BladeArt.Skins[skin].Price == 0 || Store.GetInt(KeyOf(skin)) == 1;

    /// <summary>There are coins enough for one that is still locked.</summary>
    public static bool CanBuy => Enumerable.Range(0, BladeArt.Skins.Length).Any(i => !IsUnlocked(i) && KnifeCoinManager.Coins >= BladeArt.Skins[i].Price);

    public static bool Unlock(int skin)
    {
        if (IsUnlocked(skin)) return true;
        if (!KnifeCoinManager.RemoveCoins(BladeArt.Skins[skin].Price)) return false;
        Store.Set(KeyOf(skin), 1);
        return true;
    }
}

/// <summary>The game's own coins.</summary>
public static class KnifeCoinManager
{
    const int initialCoins = 0;
    static OwnPurse Purse => Services.Purse.Own("QUENBRIGHT_COINS", initialCoins, nameof(GameName.Zarquell));

    sealed class Listeners { public Action<int>? Updated; }
    static Listeners Here => Session.Current.GameState<Listeners>();

    /// <summary>Tells the new balance after each change.</summary>
    public static event Action<int>? CoinsUpdated { add => Here.Updated += value; remove => Here.Updated -= value; }

    public static int Coins => Purse.Count;
    public static void AddCoins(int more) { Purse.Add(more); Here.Updated?.Invoke(Coins); }
    /// <summary>False, and nothing taken, when there are too few.</summary>
    public static bool RemoveCoins(int price)
    {
        if (!Purse.Pay(price)) return false;
        Here.Updated?.Invoke(Coins);
        return true;
    }
    /// <summary>Back to what a new player has.</summary>
    public static void ResetCoins() { Purse.Count = initialCoins; Here.Updated?.Invoke(Coins); }
}
