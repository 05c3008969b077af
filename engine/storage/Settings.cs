/*
 * Reads a JSON file once into a flat table of texts, then answers typed lookups from it. Open
 * creates the instance and lets Take walk nested objects down to their plain values. The getters
 * parse the stored text at each call, so a missing key and an unparsable value both give the
 * caller's fallback.
 */
using System.Globalization;
using System.Text.Json;

namespace Tessarine.Engine;

/// <summary>
/// What whoever runs the program decides: addresses, keys, identifiers. Read once from `settings.json` beside the preferences
/// and never written. Groups are joined by dots: {"ads": {"key": "x"}} is "ads.key".
/// </summary>
public sealed class Settings
{
    public const string FileName = "settings.json";
    readonly Dictionary<string, string> values = new(StringComparer.OrdinalIgnoreCase);

    Settings() { }

    public static Settings Open(string? folder, Log? log = null)
    {
        var settings = new Settings();
        string? path = folder == null ? null : Path.Combine(folder, FileName);
        if (path == null || !File.Exists(path)) { log?.Info($"No {FileName}: everything has its usual value"); return settings; }
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllText(path), StoreFormat.Lenient);
            settings.Take("", json.RootElement);
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            // Take may have stored some entries before the failure, so they are dropped: the file
            // counts as a whole or not at all.
            settings.values.Clear();
            log?.Warn($"{FileName} can't be used, everything has its usual value: {e.Message}");
        }
        return settings;
    }

    public string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);
    /// <summary>
    /// Only digits and a leading sign pass: "-5" gives -5, while "3.0" gives the fallback.
    /// </summary>
    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int i) ? i : otherwise;
    public float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float f) ? f : otherwise;
    public bool GetFlag(string key, bool otherwise = false) => bool.TryParse(GetText(key), out bool b) ? b : otherwise;

    void Take(string group, JsonElement e)
    {
        foreach (var entry in e.EnumerateObject())
        {
            string key = group + entry.Name;
            // A null is skipped and leaves the fallback in force. Of keys that differ only in
            // case, the later one wins.
            if (entry.Value.ValueKind == JsonValueKind.Object) Take(key + ".", entry.Value);
            else if (entry.Value.ValueKind != JsonValueKind.Null) values[key] = entry.Value.ToString();
        }
    }
}
