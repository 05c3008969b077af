namespace Tessarine.Services;

public enum FetchStatus { Success, Throttled, Failed, Pending }

/// <param name="Values">Everything as text; what was not delivered is not in it.</param>
/// <param name="Time">When it was fetched, or until when the service refuses.</param>
public sealed record Fetched(FetchStatus Status, IReadOnlyDictionary<string, string> Values, DateTimeOffset Time);

/// <summary>The service that delivers the remote values. Answers may come late and from any thread.</summary>
public interface IRemoteService
{
    /// <summary>"Available", or why the service can't be used.</summary>
    Task<string> Check();
    Task<Fetched> Fetch();
    void CollectEvents(bool on);
    void SetUserProperty(string name, string value);
    void SetConsent(IReadOnlyDictionary<ConsentType, bool> granted);
}

/// <summary>The service that decides which advertising rules a game follows. Answers with a JSON object.</summary>
public interface IVariantService
{
    Task<string> Fetch(IReadOnlyList<string> keys);
}

/// <summary>Who answers in this session. Set before the services start.</summary>
public sealed class RemoteEnds
{
    public static RemoteEnds Here => Session.Current.State<RemoteEnds>();
    public IRemoteService Values { get; set; } = new SettingsService(Session.Current);
    public IVariantService Variants { get; set; } = new SettingsService(Session.Current);
}

/// <summary>
/// Answers from the program's own settings: "remote.adtimer" is the remote value "adtimer",
/// "remote.variants" the text of the variants.
/// </summary>
sealed class SettingsService(Session session) : IRemoteService, IVariantService
{
    public Task<string> Check() => Task.FromResult("Available");

    public Task<Fetched> Fetch()
    {
        var values = new Dictionary<string, string>();
        foreach (string key in RemoteValues.Keys)
            if (session.Settings.GetText($"remote.{key}") is { Length: > 0 } text) values[key] = text;
        return Task.FromResult(new Fetched(FetchStatus.Success, values, session.Time.Date));
    }

    public void CollectEvents(bool on) { }
    public void SetUserProperty(string name, string value) { }
    public void SetConsent(IReadOnlyDictionary<ConsentType, bool> granted) { }

    public Task<string> Fetch(IReadOnlyList<string> keys) => Task.FromResult(session.Settings.GetText("remote.variants", "{}"));
}
