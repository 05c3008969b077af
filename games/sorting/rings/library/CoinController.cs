namespace Tessarine.Games.Sorting.Rings;

/// <summary>Coins: earned by large clearings, spent on another set.</summary>
public sealed class CoinController : Component
{
    const string PPK_COINS = "CORVANE_COINS";

    public static CoinController? Instance => Session.Current.Scene.Find<CoinController>();

    /// <summary>The purse of a new player.</summary>
    public int initialCoins = 3;
    public int Coins { get; private set; }
    public event Action<int> CoinsUpdated = _ => { };

    protected override void OnCreated() => Reset();

    public void Reset() => Coins = Session.Progress.GetInt(PPK_COINS, initialCoins);
    public void RemoveCoins(int amount) => AddCoins(-amount);

    /// <summary>More can be taken than there is: what is earned next pays it back.</summary>
    public void AddCoins(int amount)
    {
        Coins = (int)Math.Clamp((long)Coins + amount, int.MinValue, int.MaxValue);
        Session.Progress.Set(PPK_COINS, Coins);
        CoinsUpdated(Coins);
    }
}
