namespace Tessarine.Services;

public enum ConsentType { AnalyticsStorage, AdStorage, AdUserData, AdPersonalization }

/// <summary>The values that can be changed from afar, and the service that delivers them and takes events of its own.</summary>
public sealed class FirebaseManager : Component
{
    /// <summary>Seconds that the start of the program has to itself.</summary>
    const float StartDelay = 4;

    static RemoteValues Now => Session.Current.State<RemoteValues>();
    public static FirebaseManager Instance => ReportServices.The<FirebaseManager>();

    /// <summary>Seconds between interstitials; 0 until one is delivered, which then rules the gate.</summary>
    public static long TakeAdTimer => Now.AdGap;
    /// <summary>Seconds of play until an advertisement of its own accord.</summary>
    public static long ingameTimer { get => Now.IngameTimer; set => Now.IngameTimer = value; }
    /// <summary>Ended levels until the first interstitial, for most games and for the three that have their own.</summary>
    public static long targetLevel { get => Now.Target; set => Now.Target = value; }
    public static long targetLevel_thief { get => Now.Thief; set => Now.Thief = value; }
    public static long targetLevel_oneline { get => Now.OneLine; set => Now.OneLine = value; }
    public static long targetLevel_ridizorerav { get => Now.Spear; set => Now.Spear = value; }
    public static long modeSelectionABTest => Now.ModeSelection;
    public static bool hasWinScreenBtnsEnabled { get => Now.WinButtons; set => Now.WinButtons = value; }
    /// <summary>True keeps the ends of levels free of interstitials.</summary>
    public static bool interstitial_ad { get => Now.NoLevelEndAds; set => Now.NoLevelEndAds = value; }
    /// <summary>The sum (US dollars) and the number of advertisements at which their revenue is reported.</summary>
    public static double revenue_maxValue { get => Now.RevenueStep; set => Now.RevenueStep = value; }
    public static int impressionValue_ForRevenue { get => Now.ImpressionStep; set => Now.ImpressionStep = value; }
    public static string takeJsonlevelData => Now.Arrangement;
    public static string ab_test_group_name { get => Now.Group; set => Now.Group = value; }
    public static long ab_test_group_value { get => Now.GroupValue; set => Now.GroupValue = value; }

    /// <summary>Two rules of the tile-matching game that nothing changes from afar.</summary>
    public const long BoosterLevelNumber = 2;
    public static bool IsRackUp => false;

    readonly Dictionary<ConsentType, bool> consentdata = [];
    public bool IsInitialized { get; private set; }
    /// <summary>The delivered order of the hub's shelves.</summary>
    public LevelDataList? levelDatas => Now.Levels;

    // ------------------------------------------------------------------ start and fetch

    public void OnFireBase() => Run(Start(RemoteEnds.Here.Values));

    /// <summary>Whatever goes wrong here leaves the values as they are; there is no second try in a run.</summary>
    IEnumerator<Wait> Start(IRemoteService service)
    {
        var check = service.Check();
        yield return Wait.Until(() => check.IsCompleted);
        if (!check.IsCompletedSuccessfully || check.Result != "Available")
        {
            Log.Error($"Could not resolve all dependencies of the remote service: {(check.IsCompletedSuccessfully ? check.Result : check.Exception?.InnerException?.Message)}");
            yield break;
        }
        yield return Wait.Unscaled(StartDelay);
        Log.Info("Enabling data collection.");
        service.CollectEvents(true);
        Log.Info("Set user properties.");
        service.SetUserProperty("sign_up_method", "Google");
        IsInitialized = true;
        Log.Info("Fetching data...");
        var fetch = service.Fetch();
        yield return Wait.Until(() => fetch.IsCompleted);
        if (fetch.IsCanceled) Log.Warn("Fetch canceled.");
        else if (fetch.IsFaulted) Log.Warn($"Fetch encountered an error. {fetch.Exception.InnerException?.Message}");
        else
        {
            Log.Info("Fetch completed successfully!");
            Take(fetch.Result);
        }
    }

    void Take(Fetched answer)
    {
        switch (answer.Status)
        {
            case FetchStatus.Throttled: Log.Warn($"Fetch throttled until {answer.Time:u}"); return;
            case FetchStatus.Failed: Log.Warn("Fetch failed for unknown reason"); return;
            case FetchStatus.Pending: Log.Warn("Latest Fetch call still pending."); return;
        }
        Log.Info($"Remote data loaded and ready (last fetch time {answer.Time:u}).");
        var taken = Now.Take(answer.Values, Log);
        Log.Info($"Thief Ad Level Number{targetLevel_thief}");
        Log.Info($"Oneline Ad Level Number{targetLevel_oneline}");
        Log.Info($"RidizOrerav Ad Level Number{targetLevel_ridizorerav}");
        Log.Info($"DrawWaliDebugkernavalues : {takeJsonlevelData}");
        if (taken.Contains("timer"))
        {
            var gate = AdCaller._inst;
            gate._timeTake = gate.remoteTakeTime = gate.time = TakeAdTimer;
        }
        Log.Info($"Ingame Timer{ingameTimer}");
    }

    /// <summary>Reads an order of the shelves; an unreadable one changes nothing.</summary>
    public void TakeDataOfGames(string json) => Now.TakeArrangement(json);

    // ------------------------------------------------------------------ events and consent

    public void ReportEvent(string name)
    {
        Log.Info($"{IsInitialized} {name}");
        if (IsInitialized) Backends.Here.Send(Backend.Service, name);
    }

    public void ReportEvent(string name, string parameter, string value)
    {
        if (IsInitialized) Backends.Here.Send(Backend.Service, name, new Dictionary<string, object> { [parameter] = value });
    }

    /// <param name="answer">'1' for yes; everything else is a no.</param>
    public void SendFirebaseConsentDetail(char answer)
    {
        if (!IsInitialized) { Log.Warn("The remote service has not started: the consent was not passed on."); return; }
        foreach (var type in Enum.GetValues<ConsentType>()) consentdata[type] = answer == '1';
        RemoteEnds.Here.Values.SetConsent(consentdata);
    }
}
