using System.Text.Json;

namespace Tessarine.Games.Numbers;

/// <summary>
/// What the player owns in all number games: coins, boosters, themes, boards. It lies in a document of its own, so that no
/// game's board can spoil it. The games' boards lie beside it, each under the game's id.
/// </summary>
public sealed class UserProgress
{
    public const string SectionName = "Numbers";
    const string Key = "UserProgress", Aside = " damaged";

    readonly Dictionary<string, PuzzleGameState> gameStates = [];
    readonly Section store = Session.Current.Store.Section(SectionName);
    readonly ProgressDocument own;

    /// <summary>Something of it has changed.</summary>
    public event Action ProgressUpdate = () => { };

    /// <summary>Read anew with each visit to one of the games.</summary>
    public static UserProgress Current => Session.Current.GameState<UserProgress>();
    public static Section Store => Session.Current.Store.Section(SectionName);

    public UserProgress() => own = Read<ProgressDocument>(Key) ?? new();

    public int Coins { get => Math.Max(0, own.Coins); set { own.Coins = Math.Max(0, value); Save(); } }
    public string CurrentGameId { get => own.CurrentGameId; set { own.CurrentGameId = value; Save(); } }
    /// <summary>The look of the game shown last.</summary>
    public string CurrentThemeId
    {
        get => GetGameState<PuzzleGameState>(CurrentGameId)?.ThemeId ?? "";
        set
        {
            if (GetGameState<PuzzleGameState>(CurrentGameId) is not { } state) return;
            state.ThemeId = value;
            SaveGameState(CurrentGameId);
            Save();
        }
    }

    // ------------------------------------------------------------------ owned things: one entry for each

    public bool IsItemPurchased(string item) => own.PurchasedItems.Contains(item);
    public int GetItemsPurchasedCount(string item) => own.PurchasedItems.Count(i => i == item);
    public void OnItemPurchased(string item) { own.PurchasedItems.Add(item); Save(); }
    public void RemoveItemPurchase(string item) { own.PurchasedItems.Remove(item); Save(); }
    public void RemoveAllItemPurchase(string item) { own.PurchasedItems.RemoveAll(i => i == item); Save(); }

    public int GetItemPurchaseProgress(string item) => own.PurchaseInProgress.FirstOrDefault(p => p.Item == item).Value;
    public void SetItemPurchaseProgress(string item, int value)
    {
        own.PurchaseInProgress.RemoveAll(p => p.Item == item);
        if (value != 0) own.PurchaseInProgress.Add(new(item, value));
        Save();
    }

    /// <summary>Takes a price in coins once, and only if there are enough.</summary>
    public bool Pay(int price)
    {
        if (Coins < price) return false;
        Coins -= price;
        return true;
    }

    public void Save()
    {
        store.Set(Key, JsonSerializer.Serialize(own, NumbersJson.Default.ProgressDocument));
        ProgressUpdate();
    }

    // ------------------------------------------------------------------ the games' boards

    /// <summary>The game's own document; nothing when there is none that makes sense.</summary>
    public T? GetGameState<T>(string id) where T : PuzzleGameState
    {
        if (id == "") return null;
        if (gameStates.GetValueOrDefault(id) is T known) return known;
        if (Read<T>(id) is not { } state) return null;
        gameStates[id] = state;
        return state;
    }
    public void SetGameState(string id, PuzzleGameState state) => gameStates[id] = state;
    public void SaveGameState(string id)
    {
        if (gameStates.GetValueOrDefault(id) is { } state) store.Set(id, JsonSerializer.Serialize(state, NumbersJson.Default.GetTypeInfo(state.GetType())!));
    }

    /// <summary>Keeps a document that makes no sense under another name and begins anew.</summary>
    public void SetAside(string id, string why)
    {
        Session.Current.Log.Warn($"{id} of the number games makes no sense and was set aside: {why}");
        store.Set(id + Aside, store.GetText(id));
        store.Delete(id);
        gameStates.Remove(id);
    }

    T? Read<T>(string key) where T : class
    {
        if (!store.Has(key)) return null;
        try { return (T?)JsonSerializer.Deserialize(store.GetText(key), NumbersJson.Default.GetTypeInfo(typeof(T))!); }
        catch (JsonException e) { SetAside(key, e.Message); return null; }
    }
}

public sealed class ProgressDocument
{
    public int Coins { get; set; }
    public List<string> PurchasedItems { get; set; } = [];
    public List<PurchaseProgress> PurchaseInProgress { get; set; } = [];
    public string CurrentGameId { get; set; } = "";
}

/// <summary>What has been paid towards an item.</summary>
public readonly record struct PurchaseProgress(string Item, int Value);
