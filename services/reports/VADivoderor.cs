using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tessarine.Services;

/// <summary>The reporter of events: a name, and up to five texts that lie one in the other.</summary>
public sealed class VADivoderor : Component
{
    /// <summary>A scene that runs alone gets its reporter with the first event.</summary>
    public static VADivoderor inst => ReportServices.The<VADivoderor>();

    public string API_KEY = "";
    /// <summary>For whoever measures a level by the clock on the wall.</summary>
    public DateTimeOffset lvlStartTime;
    public TimeSpan lvlTimeSpan => Session.Platform.Time.GetUtcNow() - lvlStartTime;

    protected override void OnStart()
    {
        if (inst != this) { Object.Destroy(); return; }
        API_KEY = Session.Settings.GetText("reports.key");
        Init();
    }

    public void Init()
    {
#if DEBUG
        const bool logs = true;
#else
        const bool logs = false;
#endif
        Backends.Here.Activate(new(API_KEY, logs));
    }

    public void ResumeSession() => Backends.Here.ResumeSession();

    /// <summary>Texts that are missing or empty are passed over, wherever they stand.</summary>
    public void ReportEvent(string eventName, string? message1 = null, string? message2 = null, string? message3 = null, string? message4 = null, string? message5 = null)
    {
        string[] levels = [.. new[] { message1, message2, message3, message4, message5 }.Where(m => !string.IsNullOrEmpty(m))!];
        Backends.Here.Send(Backend.Mobile, eventName, levels.Length == 0 ? "" : BuildJson(levels, levels.Length));
    }

    /// <summary>{"a":{"b":true}} for the texts a and b.</summary>
    public static string BuildJson(string[] levels, int count)
    {
        object inner = true;
        for (int i = Math.Min(count, levels.Length) - 1; i >= 0; i--) inner = new Dictionary<string, object> { [levels[i] ?? ""] = inner };
        return inner is true ? "{}" : JsonSerializer.Serialize(inner, JsonConverterUtility.Plain);
    }

    public static class JsonConverterUtility
    {
        /// <summary>Texts stay readable in the log; only what JSON needs is escaped.</summary>
        internal static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

        public static string ConvertDictionaryToJson(IReadOnlyDictionary<string, object> values) => JsonSerializer.Serialize(values, Plain);
    }
}
