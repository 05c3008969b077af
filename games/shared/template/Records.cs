namespace Tessarine.Games.Template;

/// <summary>What sets one game of the template apart; the scene controller hands it over.</summary>
public sealed record TemplateRules
{
    /// <summary>Coins that a new player has.</summary>
    public int Coins { get; init; } = 10;
    public float MusicVolume { get; init; } = 1;
    /// <summary>One record of open levels for each world, or one for the game.</summary>
    public bool LevelsPerWorld { get; init; }
    /// <summary>Seconds after which a notice that still waits for others is no news any more.</summary>
    public float NoticePatience { get; init; } = float.PositiveInfinity;
}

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

/// <summary>Open levels and their stars.</summary>
public static class LevelController
{
    static string Unlocked(int world) => BaseController.Rules.LevelsPerWorld ? $"unlocked_level_world_{world}" : "unlocked_level";

    public static int GetCurrentLevel() => CPlayerPrefs.GetInt("current_level", 1);
    public static int GetUnlockLevel(int world = 0) => Math.Max(1, CPlayerPrefs.GetInt(Unlocked(world), 1));
    public static void SetUnlockLevel(int world, int level) => CPlayerPrefs.SetInt(Unlocked(world), level);
    public static int GetNumStar(int level) => CPlayerPrefs.GetInt($"num_star_level_{level}");
    /// <summary>Never fewer than before.</summary>
    public static void SetNumStar(int level, int stars) => CPlayerPrefs.SetInt($"num_star_level_{level}", Math.Max(stars, GetNumStar(level)));
}
