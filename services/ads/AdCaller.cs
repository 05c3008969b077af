namespace Tessarine.Services;

/// <summary>
/// The gate before every interstitial. A game calls it when a level ends; one is requested once the game's level count
/// is reached and the smallest gap since the last one has passed.
/// </summary>
public sealed partial class AdCaller : Component
{
    /// <summary>Seconds until the first interstitial may come.</summary>
    const float FirstGap = 30;
    const string TooEarly = "wait 30 sec for ad";

    public static AdCaller _inst => AdServices.The<AdCaller>();

    /// <summary>Interstitials requested since the program started.</summary>
    public long _countAds;
    /// <summary>The gap used when the gate is armed again; the hub sets it for the opened game.</summary>
    public float time = FirstGap;
    /// <summary>The standing gap that <see cref="resetTimer"/> goes back to, and the one that came from afar.</summary>
    public float _timeTake, remoteTakeTime;
    /// <summary>The gap has passed.</summary>
    public bool isShowAd;
    public bool isprogression_Active;
    /// <summary>The game that was opened from the hub.</summary>
    public string current_scene_name = "";

    protected override void OnCreated()
    {
        time = Session.Settings.GetFloat("ads.gap", time);
        _timeTake = time;
    }
    protected override void OnStart() => callthead();

    // ------------------------------------------------------------------ level ends

    /// <summary>
    /// Asks the gate after a level and goes on when whatever it showed is closed again; at once when there was nothing.
    /// Nobody goes on once the player has left the scene.
    /// </summary>
    public static void AfterLevel(string key, Action then)
    {
        var gate = _inst;
        var scene = gate.Session.Scene;
        gate.callInterLevels(key);
        gate.Run(Wait());

        IEnumerator<Wait> Wait()
        {
            while (Ad.CoversTheGame || Panel.OpenIn(gate.Session.Lasting).Any()) yield return Engine.Wait.Step;
            if (scene == gate.Session.Scene && LoadingOnHomeBtn.instance is not { IsOnTheWay: true }) then();
        }
    }

    /// <param name="key">The game's own; its count lives under it for good.</param>
    public void callInterLevels(string key)
    {
        if (FirebaseManager.interstitial_ad) return;
        var common = Session.Store.Common;
        long target = Target(key);
        string counter = "LevelDoDie" + key;
        int count = common.GetInt(counter);
        // equal, not at least: a target lowered later is never met again
        if (count != target - 1)
        {
            common.Set(counter, count + 1);
            Log.Info($"Levels ended in {key}: {count + 1}");
            return;
        }
        Log.Info("Option Done ============================");
        if (common.GetInt("FirstInterstitial") == 0)
        {
            common.Set("FirstInterstitial", 1);
            RateUsPanel.inst?.ShowRateusPanel();
            resetTimer();
            return;
        }
        if (!isShowAd) { Log.Info(TooEarly); return; }
        EventsManager.Placement = "LevelFinish";
        ShowAndArm();
    }

    long Target(string key)
    {
        // variants are named after the game as the hub knows it, not after its key here
        if (MeticaRemoteConfigService.Instance.CheckIslvlPresent(current_scene_name))
        {
            Log.Info($"Game Name{key}");
            return TimerSetter.instance.GetTheCountOfLevel(current_scene_name);
        }
        if (GameTable.Running(Session)?.LevelsBeforeAd is { } own) return own();
        Log.Info("No Special Game For Ad");
        return FirebaseManager.targetLevel;
    }

    // ------------------------------------------------------------------ other ways to an interstitial

    /// <summary>For games that count time instead of levels.</summary>
    public void Callads()
    {
        if (isShowAd) ShowAndArm();
        else Log.Info(TooEarly);
    }

    /// <summary>After a while of play; the gap plays no part.</summary>
    public static void callads2()
    {
        var checker = UserInactivityChecker.instance;
        if (AdServices.NoAds || !checker.Session.Platform.Online()) { checker.Clear(); return; }
        _inst._countAds++;
        EventsManager.Placement = "QuickAd";
        AdsManager.instance.ShowInterstitial();
        checker.Clear();
    }

    public void ShowInterstitial()
    {
        if (AdServices.NoAds || !Session.Platform.Online()) return;
        _countAds++;
        AdsManager.instance.ShowInterstitial();
    }

    // ------------------------------------------------------------------ the gap

    /// <summary>Two calls stay pending on purpose, the game's own gap and the standing one: the sooner opens the gate.</summary>
    void ShowAndArm()
    {
        ShowInterstitial();
        isShowAd = false;
        Log.Info("show int ad");
        Call(TimeCounterForAd, time);
        resetTimer();
    }

    /// <summary>Starts the gap anew; a granted reward does so too.</summary>
    public void resetTimer()
    {
        time = _timeTake;
        Call(TimeCounterForAd, time);
        isShowAd = false;
    }

    void TimeCounterForAd() => isShowAd = true;

    void callthead()
    {
        Call(TimeCounterForAd, time);
        isShowAd = false;
    }

    public void ChangeTimeFromRemote() => time = _timeTake = remoteTakeTime;
    public bool isProgression_Active() => false;
}
