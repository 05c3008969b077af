using System.Globalization;
using Tessarine.Games.Template;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>A number of the game that others want to hear of.</summary>
public sealed class StoredValue<T>(string key, T defaultValue) where T : struct, INumber<T>
{
    public Action? onValueChanged { get; set; }

    public T GetValue() => T.TryParse(CPlayerPrefs.GetString(key), CultureInfo.InvariantCulture, out var value) && T.IsPositive(value) ? value : defaultValue;
    public void SetValue(T value) => CPlayerPrefs.SetString(key, value.ToString(null, CultureInfo.InvariantCulture));
    public void ChangeValue(T delta)
    {
        // a full purse stays full
        SetValue(T.Max(T.Zero, T.CreateSaturating(double.CreateChecked(GetValue()) + double.CreateChecked(delta))));
        onValueChanged?.Invoke();
    }
}

/// <summary>What the game keeps beside the number of its level.</summary>
public static class GameState
{
    /// <summary>All levels lie in one world.</summary>
    public const int World = 1;
    public const string LevelKey = "LevelHexa", AllWonKey = "AllLevelsWon";
    public static readonly TemplateRules Rules = new() { Coins = 1000, LevelsPerWorld = true };

    sealed class Values { public readonly StoredValue<int> Hint = new("hint", 5); }
    public static StoredValue<int> hint => Session.Current.GameState<Values>().Hint;

    /// <summary>Levels that were won in order.</summary>
    public static int Done => Math.Clamp(LevelController.GetUnlockLevel(World) - 1, 0, GameLevel.All.Count);

    /// <summary>The next scene of this visit plays that level; the player's place in the list stays.</summary>
    public static void Choose(int level)
    {
        FindPlace();
        LevelRun.Choose(Session.Current, HexagonScene.Rules, level);
    }

    /// <summary>A place that was lost, by an old level played again, is found by the record of open levels.</summary>
    public static void FindPlace()
    {
        // the scene that would tell the levels' key is only being built
        var (store, open) = (Session.Current.Progress, CPlayerPrefs.GetInt($"unlocked_level_world_{World}", 1));
        if (store.GetInt(AllWonKey) != 1 && store.GetInt(LevelKey) < open) store.Set(LevelKey, open);
    }

    // ------------------------------------------------------------------ one level

    static string Of(string name, int level) => $"{name}_{World}_{level}";
    public static LevelPrefs Placement(int level) => LevelPrefs.Read(CPlayerPrefs.GetString(Of("level_data", level)));
    public static void Keep(int level, LevelPrefs placement) => CPlayerPrefs.SetString(Of("level_data", level), $"{placement}");
    public static void CountMove(int level) => CPlayerPrefs.SetInt(Of("num_move", level), Math.Max(0, CPlayerPrefs.GetInt(Of("num_move", level))) + 1);
    public static bool HasGift(int level) => CPlayerPrefs.GetBool(Of("received_gift", level));
    public static void TakeGift(int level) => CPlayerPrefs.SetBool(Of("received_gift", level), true);
}
