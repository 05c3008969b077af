namespace Tessarine.Services;

/// <summary>Has the player asked for consent at the start of the program and hands the answer on.</summary>
public sealed class UmpManager : Component
{
    /// <summary>The purposes without which nothing may be measured: 1 to 4, 7, 9 and 10, counted from 0.</summary>
    static readonly int[] Needed = [0, 1, 2, 3, 6, 8, 9];
    const int Purposes = 10;
    const float AskAgainAfter = 1;

    public bool isTestMode;
    /// <summary>'1' once the player has granted all that is needed, '0' after any other answer.</summary>
    public char ispersonlizd;
    IConsentForm? _consentForm;
    ThreadDispatcher main = null!;

    public static void Install(Session session) => session.Lasting.Stage.Add("consent").Add<UmpManager>();

    IConsentService Service => Session.State<Consent>().Service;

    protected override void OnStart()
    {
        main = ThreadDispatcher.Instance;
        Ask();
    }

    void Ask()
    {
        isTestMode |= Session.Settings.GetFlag("consent.test");
        string[] devices = isTestMode ? ["", Session.Settings.GetText("consent.testDevice")] : [""];
        Service.Update(new(true, devices, false), error => main.Enqueue(() => Updated(error)));
    }

    void Updated(string? error)
    {
        if (error != null) Log.Error($"Consent Info Update Error: {error}");
        else if (Service.HasForm) LoadForm();
    }

    /// <summary>A form that can't be loaded is not asked for again in this run.</summary>
    void LoadForm() => Service.LoadForm((form, error) => main.Enqueue(() =>
    {
        if (error != null) { Log.Error($"Consent Form Load Error: {error}"); return; }
        _consentForm = form;
        if (Service.IsRequired) _consentForm?.Show(error => main.Enqueue(() => Dismissed(error)));
    }));

    void Dismissed(string? error)
    {
        if (error != null) { Log.Error($"Consent Form Show Error: {error}"); return; }
        string answer = Service.GetText("IABTCF_PurposeConsents");
        if (answer.Length >= Purposes)
        {
            // a refusal is an answer too: it takes back what was granted before
            ispersonlizd = Needed.All(i => answer[i] == '1') ? '1' : '0';
            Run(HandOn());
        }
        // as long as an answer is missing it comes back, but not before the player has seen that it closed
        if (Service.IsRequired) Call(LoadForm, AskAgainAfter);
    }

    /// <summary>A quick player answers before the service has started: the answer waits for it.</summary>
    IEnumerator<Wait> HandOn()
    {
        yield return Wait.Until(() => FirebaseManager.Instance.IsInitialized);
        FirebaseManager.Instance.SendFirebaseConsentDetail(ispersonlizd);
    }

    /// <summary>Forgets everything the program has stored, after one more question, and greets the player as on the first day.</summary>
    public void Restart() => Panel.Show(Session.Scene, "restart panel", panel =>
    {
        var o = panel.Object;
        o.Board(new(110, 600, 970, 1330));
        o.Label("Start all over?", 540, 706, 84);
        o.Label("Levels, hints and settings", 540, 812, 52);
        o.Label("will be gone for good.", 540, 878, 52);
        o.Pill("Erase it all", 540, 1024, 560, 116, Pal.Cherry, () => panel.Close(Erase), size: 50, name: "erase");
        // the harmless answer lies where a double press on the settings' button ends
        o.Pill("Keep everything", 540, 1205, 700, 160, Pal.Fern, () => panel.Close(), size: 64, name: "keep").Shortcut = Key.Escape;
    });

    void Erase()
    {
        Session.Store.Clear();
        Service.Forget();
        ispersonlizd = '\0';
        Ask();
        Session.Load(Session.SplashIndex);
    }
}
