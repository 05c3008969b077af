/*
 * Keeps the coin balance in CPlayerPrefs, never below zero, and tells listeners held in the game
 * state about credits and debits. SetBalance alone stores without raising an event.
 */
namespace Tessarine.Games.Template;

/// <summary>The game's coins, under whatever name it shows them.</summary>
public static class CurrencyController
{
    sealed class Listeners { public Action? Changed; public Action<int>? Increased; }
    static Listeners All => Session.Current.GameState<Listeners>();

    public static event Action? onBalanceChanged { add => All.Changed += value; remove => All.Changed -= value; }
    public static event Action<int>? onBallanceIncreased { add => All.Increased += value; remove => All.Increased -= value; }

    public static int GetBalance() => Math.Max(0, CPlayerPrefs.GetInt("coins", BaseController.Rules.Coins));
    public static void SetBalance(int value) => CPlayerPrefs.SetInt("coins", Math.Max(0, value));

    public static void CreditBalance(int value)
    {
        // Adds as long, so 2147483640 plus 100 stops at 2147483647 instead of wrapping to a
        // negative sum, which would be stored as 0.
        SetBalance((int)Math.Min(int.MaxValue, (long)GetBalance() + value));
        All.Changed?.Invoke();
        All.Increased?.Invoke(value);
    }

    /// <summary>False, and nothing is taken, when there is less.</summary>
    public static bool DebitBalance(int value)
    {
        if (GetBalance() < value) return false;
        SetBalance(GetBalance() - value);
        All.Changed?.Invoke();
        return true;
    }
}
