using System.Text.Json;

namespace Tessarine.Games.Tiles;

/// <summary>
/// The level set: read from the program, written beside the player's preferences. What is written is never read back by the
/// game; play always begins with the shipped levels.
/// </summary>
public sealed class SaveLoadManager(Store store, Log log)
{
    const string Shipped = "tiles/tiles/levels/levels.json", Folder = nameof(GameName.TileMatch), BoatPath = "/boatracedata.json";

    public SaveData currentData { get; private set; } = new();
    public string path { get; init; } = "/levels.json";

    SafeFile File(string path) => store.File(Folder + path);

    /// <summary>An unreadable set is as good as none.</summary>
    public void Load() => currentData = Read(log);

    public static SaveData Read(Log log)
    {
        try { return TileMatchJson.Read<SaveData>(LevelFile.Find(Shipped) ?? "{}"); }
        catch (JsonException e) { log.Error("The levels can't be read", e); return new(); }
    }

    /// <summary>False when it isn't on the disk: then the old file is still there.</summary>
    public bool SaveData<T>(string path, T data)
    {
        try { return File(path).Write(TileMatchJson.Write(data)); }
        catch (Exception e) when (e is JsonException or NotSupportedException or ArgumentException) { log.Info($"SaveData Exception : {e.Message}"); return false; }
    }

    public T? LoadData<T>(string path) where T : class, new()
    {
        if (File(path).Read() is not { } text) { log.Info("LoadData File not Found"); return null; }
        try { return TileMatchJson.Read<T>(text); }
        catch (JsonException e) { log.Info($"LoadData Exception : {e.Message}"); return null; }
    }

    public void AddNewLevel(SaveData? saveData = null)
    {
        currentData = saveData ?? new();
        log.Info(SaveData(path, currentData) ? "ss > Data Saved First Time" : "ss > Data Not Saved At First Time");
    }

    public bool PathExists(string path) => File(path).Exists;
    public void DeleteSaveFile() => File(path).Delete();
    public void DeleteSaveFile(string path) { if (PathExists(path)) File(path).Delete(); else log.Info("File not found"); }
    public void DeleteBoatData() => DeleteSaveFile(BoatPath);
}
