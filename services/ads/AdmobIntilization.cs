/*
 * Runs the second advertising network, from its start through loading and showing to the reports
 * on what it showed. InitializeAdmob starts the network and then requests the banner, with the
 * interstitial, the app-open advertisement and the rewarded one following after a delay. The
 * banner is one view that is replaced on each request, while the two full-screen formats sit in
 * holders: showing takes the advertisement out, and closing it requests the next. The AdsStop flag
 * turns requests and shows into no-ops, but a reward request is still answered by the house pause.
 */
namespace Tessarine.Services;

/// <summary>
/// The second network: a banner, an interstitial and a rewarded advertisement, each loaded ahead.
/// It steps in for the primary one, and serves alone on small machines.
/// </summary>
public sealed class AdmobIntilization : Component
{
    const float SetupDelay = .5f, RewardDelay = .2f, ReloadDelay = .1f;

    public static AdmobIntilization _instance => AdServices.The<AdmobIntilization>();

    public bool isTestIdOn;
    public string test_bannerID = "", test_interstitialID = "", test_rewardID = "", bannerID = "", interstitialID = "", rewardID = "";
    public AdPosition adPosition = AdPosition.Bottom;
    /// <summary>One of our own full-screen advertisements took the player away: the next return shows no other.</summary>
    public bool isPausedDuetoAd;
    /// <summary>A reward has been earned in this run.</summary>
    public bool isreward;
    /// <summary>
    /// Null before the first request and after DestroyBanner; bannerShow takes that as the sign to
    /// request one.
    /// </summary>
    Ad? bannerView;
    readonly HeldAd interstitial, rewardedAd;
    AppOpen_Code? _appOpen;

    /// <summary>
    /// The holders are filled here because a field initializer can't refer to the instance methods
    /// that serve as handlers.
    /// </summary>
    public AdmobIntilization() =>
        (interstitial, rewardedAd) = (new(AdFormat.Interstitial, InterstitialRegisterEventHandlers), new(AdFormat.Rewarded, RewardedRegisterEventHandlers));

    /// <summary>
    /// Read from the store on each access, so a changed flag takes hold with the next call.
    /// </summary>
    public bool AreAdsStopped => AdServices.AdsStop;

    protected override void OnCreated()
    {
        // AdServices.Install adds AppOpen_Code before this service, so it can be found here.
        // Without one, the deferred setup just skips it.
        _appOpen = Get<AppOpen_Code>();
        var s = Session.Settings;
        isTestIdOn = s.GetFlag("ads.second.test");
        (bannerID, test_bannerID) = (s.GetText("ads.second.banner", "banner"), s.GetText("ads.second.testBanner", "test banner"));
        (interstitialID, test_interstitialID) = (s.GetText("ads.second.interstitial", "interstitial"), s.GetText("ads.second.testInterstitial", "test interstitial"));
        (rewardID, test_rewardID) = (s.GetText("ads.second.rewarded", "rewarded"), s.GetText("ads.second.testRewarded", "test rewarded"));
        // A setting that names no position leaves the present value.
        adPosition = AdServices.PositionOf("ads.second.bannerPosition", adPosition);
    }

    public void InitializeAdmob()
    {
        if (AreAdsStopped) return;
        var main = ThreadDispatcher.Instance;
        // The network may call back on any thread, so the work is queued for the main one. Only
        // the banner is requested right away; the rest waits half a second.
        AdNetworks.Current.Second.Start(() => main.Enqueue(() => { RequestBanner(); Later(DeferredAdSetup, SetupDelay); }));
    }

    void DeferredAdSetup()
    {
        RequestInterstitial();
        _appOpen?.LoadOpenApp();
        RequesRewardAd();
    }

    /// <summary>In real time: a paused game must not hold a reward back.</summary>
    static void Later(Action what, float seconds) => RequestAdByDelay._inst.Add(what, seconds, ignoreTimeScale: true);

    // ------------------------------------------------------------------ banner

    public void RequestBanner()
    {
        if (AreAdsStopped) return;
        // The old view is destroyed first, which silences its later reports and takes it off the
        // screen. Position and listener are in place before Load, so the new view has both when
        // the network begins.
        bannerView?.Destroy();
        bannerView = AdNetworks.Current.Second.Make(AdFormat.Banner, isTestIdOn ? test_bannerID : bannerID);
        bannerView.Position = adPosition;
        ListenToAdEvents(bannerView);
        bannerView.Load();
    }

    void ListenToAdEvents(Ad view) => view.Happened += (what, ad) =>
    {
        if (what == AdMoment.LoadFailed) bannerHide();
        else if (what == AdMoment.Paid) AdRevenue.Paid(AdSource.Second, ad);
    };

    public void bannerShow()
    {
        if (AreAdsStopped) return;
        // While AdsManager says its banner is showing, that one is shown and this one hidden, so
        // the two don't overlap. Otherwise the view here is shown, or requested if there is none;
        // a request only loads.
        if (AdsManager.instance.isBannerShowing) { AdsManager.instance.ShowBanner(); bannerView?.Hide(); }
        else if (bannerView != null) bannerView.Show();
        else RequestBanner();
    }

    public void bannerHide() { if (!AreAdsStopped) bannerView?.Hide(); }
    /// <summary>
    /// Moves the present view only. adPosition stays as it is, and the next requested banner starts
    /// from there.
    /// </summary>
    public void BannerTop() => Place(AdPosition.Top);
    public void BannerBottom() => Place(AdPosition.Bottom);
    /// <summary>One that is shown already moves, too.</summary>
    void Place(AdPosition where) { if (!AreAdsStopped) bannerView?.MoveTo(where); }

    public void DestroyBanner()
    {
        if (AreAdsStopped) return;
        bannerView?.Destroy();
        // Forgetting the view makes the next bannerShow request a new one instead of showing a
        // destroyed one.
        bannerView = null;
    }

    // ------------------------------------------------------------------ interstitial

    public void RequestInterstitial() { if (!AreAdsStopped) interstitial.Load(isTestIdOn ? test_interstitialID : interstitialID); }

    void InterstitialRegisterEventHandlers(Ad shown) => shown.Happened += (what, ad) =>
    {
        switch (what)
        {
            case AdMoment.Closed:
                RequestInterstitial();
                AdReports.InterstitialClosed("Admob");
                break;
            case AdMoment.Paid:
                AdRevenue.Paid(AdSource.Second, ad);
                break;
        }
    };

    /// <summary>One that can no longer be shown makes room for the next.</summary>
    public bool HasAdmobInterstialAvaible()
    {
        // An empty holder answers false without a request. One that holds an advertisement that
        // isn't ready requests another, and readiness is then asked again.
        if (AreAdsStopped || interstitial.IsEmpty) return false;
        if (!interstitial.IsReady) RequestInterstitial();
        return interstitial.IsReady;
    }

    public void ShowInterstialAd()
    {
        // With nothing to take, the method ends before the flag, so isPausedDuetoAd is set only
        // when an advertisement was really handed to Show.
        if (AreAdsStopped || interstitial.Take() is not { } ad) return;
        ad.Show();
        isPausedDuetoAd = true;
    }

    // ------------------------------------------------------------------ rewarded

    public void RequesRewardAd() { if (!AreAdsStopped) rewardedAd.Load(isTestIdOn ? test_rewardID : rewardID); }

    void RewardedRegisterEventHandlers(Ad shown) => shown.Happened += (what, ad) =>
    {
        switch (what)
        {
            case AdMoment.Earned:
                isreward = true;
                // The reload is due after 0.1 seconds and the reward after 0.2, so the reload
                // comes first although it is queued second.
                Later(giveReward, RewardDelay);
                Later(DelayRequest, ReloadDelay);
                // Closes the interstitial gate and starts its gap anew, so a player who has just
                // earned a reward isn't shown an interstitial at the next level end.
                AdCaller._inst.resetTimer();
                AdReports.CountReward();
                break;
            case AdMoment.Closed:
                DelayRequest();
                AdReports.RewardedClosed("Admob");
                AdsManager.instance.Closed();
                break;
            case AdMoment.ShowFailed:
                DelayRequest();
                AdsManager.instance.ShowFailed();
                break;
            case AdMoment.Paid:
                AdRevenue.Paid(AdSource.Second, ad);
                break;
        }
    };

    public bool HasRewardedAvaiable()
    {
        if (AreAdsStopped || rewardedAd.IsEmpty) return false;
        if (!rewardedAd.IsReady) RequesRewardAd();
        return rewardedAd.IsReady;
    }

    /// <summary>Always leads to an answer: without an advertisement the house's own pause stands in.</summary>
    public void ShowRewardAd()
    {
        if (!HasRewardedAvaiable())
        {
            // A held advertisement that wasn't ready has already led to a request in the check
            // above; only the empty holder still needs one. With the network stopped the request
            // does nothing, and the pause still answers the player.
            if (rewardedAd.IsEmpty) RequesRewardAd();
            AdsManager.instance.ShowHousePause();
            return;
        }
        // Set before Show, so the flag already stands when the advertisement takes the screen. The
        // check above has just found one ready, which is why Take is expected to return it.
        isPausedDuetoAd = true;
        rewardedAd.Take()!.Show();
    }

    void giveReward() => AdsManager.instance.Grant();
    void DelayRequest() => RequesRewardAd();
}
