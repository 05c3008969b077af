using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Drop;

/// <summary>What the game's file holds.</summary>
public sealed class SaveDataFields
{
    // the file has them, the game has neither money nor an old mode
    [JsonPropertyOrder(0)] public int totalCash { get; set; }
    [JsonPropertyOrder(1)] public int currentLevelOldMode { get; set; }
    /// <summary>The level that is played next, from 0.</summary>
    [JsonPropertyOrder(2)] public int currentLevelNewMode { get; set; }
}

[JsonSourceGenerationOptions(WriteIndented = true)]
[JsonSerializable(typeof(SaveDataFields))]
sealed partial class SaveDataJson : JsonSerializerContext;

/// <summary>
/// Keeps the progress in a file of the game's own. The level run counts in the store; this takes the number over from the
/// file when the game is opened, and writes the file after each change.
/// </summary>
public sealed class SaveSystem : Component
{
    public const string LevelKey = "currentLevelNewMode", HintsKey = "HintsAvailableNewMode", PlayHintKey = "PlayHintOnNewMode", FirstKey = "FIRST_PLAY";
    internal const string Game = nameof(GameName.EmojiEscape);
    const string path = Game + "/SaveData.json";
    const int LevelsForHint = 5;

    sealed class Visit { public SaveDataFields? Fields; }

    public static SaveSystem? Instance => Session.Current.Find<SaveSystem>();
    public SaveDataFields DataFields => Session.GameState<Visit>().Fields!;
    public string jsonInString { get; private set; } = "";
    SafeFile File => Session.Store.File(path);

    /// <summary>Before anything asks for the level: the file is read once in each visit.</summary>
    public static void Begin(Scene scene) => scene.Stage.Add("save system").Add<SaveSystem>().Read();

    void Read()
    {
        var p = Session.Progress;
        if (p.GetInt(FirstKey) == 0)
        {
            p.Set(FirstKey, 1);
            if (!p.Has(HintsKey)) p.Set(HintsKey, 1);
        }
        var visit = Session.GameState<Visit>();
        if (visit.Fields != null) return;
        // the store remembers the level when the file doesn't
        visit.Fields = new() { currentLevelNewMode = Session.Store.Section(Game).GetInt(LevelKey) };
        if (File.Exists) LoadJSON(); else CreateJSON();
        Session.Store.Section(Game).Set(LevelKey, DataFields.currentLevelNewMode);
    }

    /// <summary>Members that the file lacks keep their values; one that makes no sense is set aside.</summary>
    public void LoadJSON()
    {
        Log.Info("LOADING JSON......");
        Log.Info($"path : {path}");
        try
        {
            if (File.Read() is not { } text) return;
            using var json = JsonDocument.Parse(text);
            int Member(string name, int now) => json.RootElement.TryGetProperty(name, out var member) ? member.GetInt32() : now;
            var now = DataFields;
            Session.GameState<Visit>().Fields = new()
            {
                totalCash = Member(nameof(now.totalCash), now.totalCash),
                currentLevelOldMode = Member(nameof(now.currentLevelOldMode), now.currentLevelOldMode),
                currentLevelNewMode = Member(nameof(now.currentLevelNewMode), now.currentLevelNewMode),
            };
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException) { File.SetAside(e.Message); }
    }

    public void CreateJSON() { Log.Info("CREATING JSON......"); Write(); }
    public void SaveJSON() { Log.Info("SAVING JSON......"); Write(); }
    void Write() => File.Save(jsonInString = Text(DataFields));
    static string Text(SaveDataFields fields) => JsonSerializer.Serialize(fields, SaveDataJson.Default.SaveDataFields);

    protected override void OnLateStep() => Keep();
    protected override void OnDestroyed() => Keep();

    void Keep()
    {
        int now = Session.Store.Section(Game).GetInt(LevelKey);
        if (DataFields.currentLevelNewMode == now) return;
        DataFields.currentLevelNewMode = now;
        SaveJSON();
    }

    /// <summary>Every fifth level brings a hint.</summary>
    internal static void GiveHint(int label)
    {
        if (label % LevelsForHint == 0) Purse.SetFreeUses(HintsKey, (int)Math.Min(int.MaxValue, Math.Max(0L, Purse.FreeUses(HintsKey)) + 1));
    }

    /// <summary>Makes a level the next one, for whoever proves or measures it.</summary>
    internal static string Open(Store store, int level)
    {
        store.File(path).Save(Text(new() { currentLevelNewMode = level - 1 }));
        return DropScene.SceneName;
    }
}
