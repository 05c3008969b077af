namespace Tessarine.Services;

/// <param name="TestInEurope">Machines on the list are treated as if they stood where consent is asked for.</param>
public sealed record ConsentRequest(bool TestInEurope, IReadOnlyList<string> TestDevices, bool UnderAge);

/// <summary>
/// Who asks the player about advertising and measuring, and keeps the answer in the common form of the trade:
/// texts and numbers under keys that begin with "IABTCF_". Errors are texts; nothing means it went well.
/// </summary>
public interface IConsentService
{
    void Update(ConsentRequest request, Action<string?> done);
    bool HasForm { get; }
    bool IsRequired { get; }
    void LoadForm(Action<IConsentForm?, string?> done);
    string GetText(string key);
    /// <summary>The player starts all over: what he has answered no longer counts.</summary>
    void Forget() { }
}

public interface IConsentForm { void Show(Action<string?> dismissed); }

/// <summary>A program that shows no advertisements and sends nothing has nothing to ask.</summary>
public sealed class NothingToAsk : IConsentService
{
    public bool HasForm => false;
    public bool IsRequired => false;
    public void Update(ConsentRequest request, Action<string?> done) => done(null);
    public void LoadForm(Action<IConsentForm?, string?> done) => done(null, "there is no form");
    public string GetText(string key) => "";
}

/// <summary>Who asks in this session.</summary>
public sealed class Consent { public IConsentService Service { get; set; } = new NothingToAsk(); }
