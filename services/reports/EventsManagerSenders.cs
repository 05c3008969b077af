using System.Globalization;

namespace Tessarine.Services;

/// <summary>The senders of events that carry a table of values.</summary>
public static partial class EventsManager
{
    /// <summary>The name under which the attribution end knows game events; a setting.</summary>
    public static string AdjustGameDataKey => Session.Current.Settings.GetText("reports.gameEventToken");

    public static void SendAppmetricaEvent(string name, IReadOnlyDictionary<string, object> parameters) =>
        Backends.Here.Send(Backend.Mobile, name, parameters);

    /// <summary>All values go as text, after the event's own name.</summary>
    public static void SendAdjustEvent(string name, IReadOnlyDictionary<string, object>? parameters)
    {
        var texts = new Dictionary<string, object> { ["adjust_event_name"] = name };
        foreach (var (key, value) in parameters ?? new Dictionary<string, object>())
            texts[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        Backends.Here.Send(Backend.Attribution, name, texts, AdjustGameDataKey);
    }

    public static void SendProgressionEvents(string name, IReadOnlyDictionary<string, object> parameters)
    {
        SendAppmetricaEvent(name, parameters);
        SendAdjustEvent(name, parameters);
    }

    /// <summary>Reports the group of players that the remote values put this one into, if any.</summary>
    public static void SendABTestEvents()
    {
        if (FirebaseManager.ab_test_group_name == "default") return;
        var group = new Dictionary<string, object> { ["key"] = FirebaseManager.ab_test_group_name, ["value"] = FirebaseManager.ab_test_group_value };
        LogAll(group);
        SendProgressionEvents("ab_test_registered", group);
    }

    static void LogAll(IReadOnlyDictionary<string, object> parameters)
    {
        foreach (var (key, value) in parameters) Session.Current.Log.Info($"Parameter\u00a0–\u00a0{key}: {value}");
    }
}
