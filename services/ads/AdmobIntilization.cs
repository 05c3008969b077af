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
    /// <summary>The rewarded advertisement on the screen has earned its reward.</summary>
    public bool isreward;
    Ad? bannerView, interstitial, rewardedAd;
    AppOpen_Code? _appOpen;

    public bool AreAdsStopped => AdServices.AdsStop;

    protected override void OnCreated()
    {
        _appOpen = Get<AppOpen_Code>();
        var s = Session.Settings;
        isTestIdOn = s.GetFlag("ads.second.test");
        (bannerID, test_bannerID) = (s.GetText("ads.second.banner", "banner"), s.GetText("ads.second.testBanner", "test banner"));
        (interstitialID, test_interstitialID) = (s.GetText("ads.second.interstitial", "interstitial"), s.GetText("ads.second.testInterstitial", "test interstitial"));
        (rewardID, test_rewardID) = (s.GetText("ads.second.rewarded", "rewarded"), s.GetText("ads.second.testRewarded", "test rewarded"));
        if (Enum.TryParse(s.GetText("ads.second.bannerPosition"), true, out AdPosition p)) adPosition = p;
    }

    public void InitializeAdmob()
    {
        if (AreAdsStopped) return;
        var main = ThreadDispatcher.Instance;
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

    void Guarded(Action call) { if (!AreAdsStopped) AdServices.Quietly(call); }

    static Ad Make(AdFormat format, string unit) => AdNetworks.Current.Second.Make(format, unit);

    // ------------------------------------------------------------------ banner

    public void RequestBanner() => Guarded(() =>
    {
        bannerView?.Destroy();
        bannerView = Make(AdFormat.Banner, isTestIdOn ? test_bannerID : bannerID);
        bannerView.Position = adPosition;
        ListenToAdEvents(bannerView);
        bannerView.Load();
    });

    void ListenToAdEvents(Ad view) => view.Happened += (what, ad) =>
    {
        if (what == AdMoment.LoadFailed) bannerHide();
        else if (what == AdMoment.Paid) AdRevenue.Paid(AdSource.Second, ad);
    };

    public void bannerShow() => Guarded(() =>
    {
        if (AdsManager.instance.isBannerShowing) { AdsManager.instance.ShowBanner(); bannerView?.Hide(); }
        else if (bannerView != null) bannerView.Show();
        else RequestBanner();
    });

    public void bannerHide() => Guarded(() => bannerView?.Hide());
    public void BannerTop() => Guarded(() => { if (bannerView is { } b) b.Position = AdPosition.Top; });
    public void BannerBottom() => Guarded(() => { if (bannerView is { } b) b.Position = AdPosition.Bottom; });
    public void DestroyBanner() => Guarded(() => { bannerView?.Destroy(); bannerView = null; });

    // ------------------------------------------------------------------ interstitial

    public void RequestInterstitial() => Guarded(() =>
    {
        interstitial?.Destroy();
        interstitial = null;
        var coming = Make(AdFormat.Interstitial, isTestIdOn ? test_interstitialID : interstitialID);
        coming.Happened += (what, ad) =>
        {
            switch (what)
            {
                case AdMoment.Loaded: interstitial?.Destroy(); interstitial = coming; break;
                case AdMoment.Closed: RequestInterstitial(); AdReports.InterstitialClosed("Admob"); break;
                case AdMoment.Paid: AdRevenue.Paid(AdSource.Second, ad); break;
            }
        };
        coming.Load();
    });

    public bool HasAdmobInterstialAvaible()
    {
        if (AreAdsStopped || interstitial is not { } held) return false;
        if (!held.IsReady) RequestInterstitial();
        return held.IsReady;
    }

    /// <summary>What is on the screen no longer counts as held, so that loading the next one can't close it.</summary>
    public void ShowInterstialAd() => Guarded(() =>
    {
        if (interstitial is not { } held) return;
        interstitial = null;
        held.Show();
        isPausedDuetoAd = true;
    });

    // ------------------------------------------------------------------ rewarded

    public void RequesRewardAd() => Guarded(() =>
    {
        rewardedAd?.Destroy();
        rewardedAd = null;
        var coming = Make(AdFormat.Rewarded, isTestIdOn ? test_rewardID : rewardID);
        coming.Happened += (what, ad) =>
        {
            switch (what)
            {
                case AdMoment.Loaded: rewardedAd?.Destroy(); rewardedAd = coming; break;
                case AdMoment.Earned: RewardEarned(); break;
                case AdMoment.Closed: DelayRequest(); AdReports.RewardedClosed("Admob"); AdsManager.instance.Closed(); break;
                case AdMoment.ShowFailed: DelayRequest(); AdsManager.instance.ShowFailed(); break;
                case AdMoment.Paid: AdRevenue.Paid(AdSource.Second, ad); break;
            }
        };
        coming.Load();
    });

    public bool HasRewardedAvaiable()
    {
        if (AreAdsStopped || rewardedAd is not { } held) return false;
        if (!held.IsReady) RequesRewardAd();
        return held.IsReady;
    }

    /// <summary>Always leads to an answer: without an advertisement the house's own pause stands in.</summary>
    public void ShowRewardAd()
    {
        bool shown = false;
        AdServices.Quietly(() => shown = TryShowReward());
        if (!shown) AdsManager.instance.ShowHousePause();
    }

    internal bool TryShowReward()
    {
        if (!HasRewardedAvaiable()) { if (rewardedAd == null) RequesRewardAd(); return false; }
        var held = rewardedAd!;
        (rewardedAd, isreward, isPausedDuetoAd) = (null, false, true);
        held.Show();
        return true;
    }

    void RewardEarned()
    {
        isreward = true;
        Later(giveReward, RewardDelay);
        Later(DelayRequest, ReloadDelay);
        AdCaller._inst.resetTimer();
        AdReports.CountReward();
    }

    void giveReward() => AdsManager.instance.Grant();
    void DelayRequest() => RequesRewardAd();
}
