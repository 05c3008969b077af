namespace Tessarine.Services;

/// <summary>
/// Rewarded requests. Each gets one answer, on the main thread, and none once its scene is gone.
/// Where no network has anything to show, the house answers with a short pause of its own.
/// </summary>
public sealed partial class AdsManager
{
    /// <summary>What the player gets for staying to the end.</summary>
    public delegate void Rewarded();

    /// <summary>Some networks tell of the reward only after the advertisement has closed.</summary>
    const float LateReward = .5f;

    Rewarded? reward;
    Scene? asked;
    int requests;

    /// <summary>The pending reward; each request replaces it.</summary>
    public Rewarded? _rewarded { get => reward; set => (reward, _refused, asked, requests) = (value, null, Session.Scene, requests + 1); }
    /// <summary>Called instead when the player leaves early. Set it after the reward.</summary>
    public Action? _refused { get; set; }

    public void ShowRewardedAd()
    {
        if (AdServices.MaxAdStop) callRewardAdmob();
        else if (!ShowPrimary()) ShowHousePause();
    }

    bool ShowPrimary()
    {
        if (!isMaxInitialized || !applovinRewarded.HasRewarded(true)) return false;
        AdmobIntilization._instance.isPausedDuetoAd = true;
        applovinRewarded.ShowRewarded(EventsManager.Placement);
        return true;
    }

    public void callRewardAdmob() => AdmobIntilization._instance.ShowRewardAd();

    internal void ShowHousePause() => RewardPause.Show(Session, Earned, Refuse);

    /// <summary>The network had one but could not show it: the player does not pay for that.</summary>
    internal void ShowFailed() { if (asked == Session.Scene) ShowHousePause(); }

    // ------------------------------------------------------------------ answers

    /// <summary>All that a reward brings with it: the gaps start anew, the game gets its call, the counters rise.</summary>
    internal void Earned()
    {
        AdCaller._inst.resetTimer();
        UserInactivityChecker.instance.TimerResetForad();
        Grant();
        AdReports.CountReward();
    }

    internal void Grant() => Answer(reward is { } r ? () => r() : null);

    /// <summary>The player is back from the advertisement: without a reward by now, or in a moment, it is a refusal.</summary>
    internal void Closed()
    {
        int request = requests;
        RequestAdByDelay._inst.Add(() => { if (request == requests) Refuse(); }, LateReward, ignoreTimeScale: true);
    }

    internal void Refuse()
    {
        UserInactivityChecker.instance.TimerResetForad();
        Answer(_refused);
    }

    void Answer(Action? answer)
    {
        var scene = asked;
        (reward, _refused, asked) = (null, null, null);
        if (scene == Session.Scene) answer?.Invoke();
    }
}
