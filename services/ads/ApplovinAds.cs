/*
 * Keeps one interstitial and one rewarded ad loaded through a shared base class; the two
 * subclasses supply the matching calls to the other network. Initialize stores the unit, hooks the
 * listener, then starts the first load, and from there Handle keeps the cycle going by loading
 * again after a close or a failure. Loads, readiness checks and shows ask
 * AdNetworkAppLovin.Serving first and turn to Primary when that is null.
 */
namespace Tessarine.Services;

/// <summary>
/// One advertisement of the primary network: loaded ahead, loaded again after use, tried again after a failure.
/// Where the configuring network serves the player itself, everything goes to that one.
/// </summary>
public abstract class ApplovinAd(AdFormat format)
{
    public string adUnitId = "", placementName = "";
    public int retryAttempt;
    /// <summary>
    /// Stays null when the unit is empty or the other network was serving at ListenEvents; calls
    /// through ?. then do nothing.
    /// </summary>
    internal Ad? Primary { get; private set; }

    public bool IsAdUnitEmpty => string.IsNullOrEmpty(adUnitId);

    public void Initialize(string unit)
    {
        adUnitId = unit;
        if (IsAdUnitEmpty) return;
        ListenEvents();
        Load();
    }

    void ListenEvents()
    {
        if (AdNetworkAppLovin.Serving is { } other) { Listen(other); return; }
        Primary = AdNetworks.Current.Primary.Make(format, adUnitId);
        Primary.Happened += Handle;
    }

    protected abstract void Listen(AdNetworkMetica other);
    protected abstract void Load(AdNetworkMetica other);
    protected abstract bool IsReady(AdNetworkMetica other);

    protected void Load()
    {
        if (IsAdUnitEmpty) return;
        if (AdNetworkAppLovin.Serving is { } other) { Load(other); return; }
        AdNetworkAppLovin.MeticaSDK?.NotifyAdLoadAttempt(adUnitId);
        Primary?.Load();
    }

    protected bool Has(bool doRequest)
    {
        if (IsAdUnitEmpty) return false;
        bool ready = AdNetworkAppLovin.Serving is { } other ? IsReady(other) : Primary is { IsReady: true };
        // The load started here cannot change the answer: ready was read before it, so the caller
        // still gets false.
        if (!ready && doRequest) Load();
        return ready;
    }

    protected virtual void Handle(AdMoment what, AdInfo ad)
    {
        var other = AdNetworkAppLovin.MeticaSDK;
        switch (what)
        {
            case AdMoment.Loaded:
                retryAttempt = 0;
                other?.NotifyAdLoadSuccess(ad);
                break;
            case AdMoment.LoadFailed:
                other?.NotifyAdLoadFailed(adUnitId, ad.Error);
                // The wait is 1 << min(6, retryAttempt) seconds: 2 after the first failure, 4
                // after the second, 64 from the sixth on. Load converts to an equal delegate each
                // time, which is how Retry recognises one that already waits and drops the second.
                RequestAdByDelay._inst.Retry(++retryAttempt, Load);
                break;
            case AdMoment.Closed or AdMoment.ShowFailed:
                Load();
                break;
            case AdMoment.Paid:
                other?.NotifyAdShowSuccess(ad);
                AdRevenue.Paid(AdSource.Primary, ad);
                break;
        }
    }
}

public sealed class ApplovinInterstitial() : ApplovinAd(AdFormat.Interstitial)
{
    public void LoadInterstitial() => Load();
    public bool HasInterstitial(bool doRequest) => Has(doRequest);
    protected override void Listen(AdNetworkMetica other) => other.ListenInterstitialEvents();
    protected override void Load(AdNetworkMetica other) => other.LoadInterstitial();
    protected override bool IsReady(AdNetworkMetica other) => other.IsInterstitialReady();

    public void ShowInterstitial(string placement)
    {
        placementName = placement;
        // Until isMaxInitialized is set, the request falls through to CallAdmob, which shows the
        // second network's ad or, having none, only loads one.
        if (AdNetworkAppLovin.Serving is { } other) other.ShowInterstitial(placement);
        else if (AdsManager.instance.isMaxInitialized) Primary?.Show(placement);
        else AdsManager.instance.CallAdmob();
    }
}

public sealed class ApplovinRewarded() : ApplovinAd(AdFormat.Rewarded)
{
    public void LoadRewarded() => Load();
    public bool HasRewarded(bool doRequest) => Has(doRequest);
    protected override void Listen(AdNetworkMetica other) => other.ListenRewardedEvents();
    protected override void Load(AdNetworkMetica other) => other.LoadRewarded();
    protected override bool IsReady(AdNetworkMetica other) => other.IsRewardedReady();

    public void ShowRewarded(string placement)
    {
        placementName = placement;
        if (AdNetworkAppLovin.Serving is { } other) other.ShowRewarded(placement);
        else Primary?.Show(placement);
    }

    protected override void Handle(AdMoment what, AdInfo ad)
    {
        if (what == AdMoment.Earned)
        {
            retryAttempt = 0;
            Load();
            AdsManager.instance.Earned();
        }
        base.Handle(what, ad);
        // AdsManager.Closed waits half a second before it refuses, so a reward may still arrive.
        // If Earned came first, Grant has already cleared both callbacks and the late refusal
        // finds nothing to call.
        if (what == AdMoment.Closed) AdsManager.instance.Closed();
        else if (what == AdMoment.ShowFailed) AdsManager.instance.ShowFailed();
    }
}
