namespace Tessarine.Services;

/// <summary>Who hears of an event.</summary>
public enum Backend
{
    /// <summary>The course of play: levels, choices, advertisements with their context.</summary>
    Mobile,
    /// <summary>The service that also delivers the remote values.</summary>
    Service,
    /// <summary>Where players come from and what they bring in.</summary>
    Attribution,
    /// <summary>Counts what the primary ad network shows (see <see cref="GameAnalytics"/>), and what a few games tell it themselves.</summary>
    Game,
}

/// <param name="Token">Only for <see cref="Backend.Attribution"/>, which knows events by it. Never logged.</param>
public readonly record struct Report(Backend To, string Name, string Body, string Token = "");

/// <summary>How the reporting of play is switched on.</summary>
public sealed record MobileSetup(string Key, bool Logs)
{
    public bool Sending => true;
    public bool Crashes => true;
    public bool Sessions => true;
    public bool Location => false;
    public int SessionSeconds => 10;
}

/// <summary>
/// The far ends of all reports. Nothing leaves the machine: whatever is meant for one of them is written
/// to the session's event log.
/// </summary>
public sealed class Backends
{
    public static Backends Here => Session.Current.State<Backends>();

    /// <summary>Hears everything, with the end it was meant for.</summary>
    public event Action<Report>? Sent;
    public MobileSetup? Mobile { get; private set; }

    public void Activate(MobileSetup setup) => Mobile = setup;
    public void ResumeSession() => Session.Current.Log.Info("The reported session goes on");

    public void Send(Backend to, string name, string body = "", string token = "")
    {
        Session.Current.Events.Report(name, body);
        Sent?.Invoke(new(to, name, body, token));
    }

    public void Send(Backend to, string name, IReadOnlyDictionary<string, object> values, string token = "") =>
        Send(to, name, VADivoderor.JsonConverterUtility.ConvertDictionaryToJson(values), token);
}
