namespace Tessarine.Services;

/// <summary>
/// The ad service: starts the networks one after another and decides which of them gets a request.
/// Rewarded requests are in the other half of this class.
/// </summary>
public sealed partial class AdsManager : Component
{
    const string InterstitialPlacement = "GameFlow";
    Ad? banner, mrec;

    public static AdsManager instance => AdServices.The<AdsManager>();
    /// <summary>The primary network's units; empty until it starts.</summary>
    public static string InterstitialAdUnitId => instance.interstitialUnit;
    public static string RewardedAdUnitId => instance.rewardedUnit;
    string interstitialUnit = "", rewardedUnit = "";

    public string maxSdkKey = "", InterstitialAdUnitId_Android = "", RewardedAdUnitId_Android = "", BannerAdUnitId = "", MRecAdUnitId = "";
    public AdPosition bannerPosition = AdPosition.Bottom;
    /// <summary>The primary network has such a banner to show.</summary>
    public bool isBannerShowing, isMrecShowing;
    public bool isMaxInitialized;
    public readonly ApplovinInterstitial applovinInter = new();
    public readonly ApplovinRewarded applovinRewarded = new();

    // ------------------------------------------------------------------ start

    protected override void OnCreated()
    {
        if (instance != this) { Object.Destroy(); return; }
        var s = Session.Settings;
        maxSdkKey = s.GetText("ads.key");
        InterstitialAdUnitId_Android = s.GetText("ads.interstitial", "interstitial");
        RewardedAdUnitId_Android = s.GetText("ads.rewarded", "rewarded");
        BannerAdUnitId = s.GetText("ads.banner", "banner");
        MRecAdUnitId = s.GetText("ads.mrec", "mrec");
        bannerPosition = AdServices.PositionOf("ads.bannerPosition", bannerPosition);
        Run(Initialize_SDKs());
    }

    /// <summary>One after another, so that the first seconds of the program stay smooth. One that fails does not keep the others.</summary>
    IEnumerator<Wait> Initialize_SDKs()
    {
        (float After, Action Start)[] steps =
        [
            (1, FirebaseManager.Instance.OnFireBase),
            (1, AdmobIntilization._instance.InitializeAdmob),
            (1, GameAnalytics.Here.Initialize),
            (2, BigBanner.instance.RequestBanner),
            (1, InitializeMax),
        ];
        foreach (var (after, start) in steps)
        {
            yield return Wait.Unscaled(after);
            AdServices.Quietly(start);
        }
    }

    void InitializeMax()
    {
        if (AdServices.MaxAdStop) return;
        (interstitialUnit, rewardedUnit) = (InterstitialAdUnitId_Android, RewardedAdUnitId_Android);
        new AdNetworkAppLovin().Initialize(maxSdkKey, InitializeAds);
    }

    void InitializeAds()
    {
        isMaxInitialized = true;
        InitializeBannerAds();
        InitializeMRecAds();
        Log.Info("The primary ad network is ready");
        applovinInter.Initialize(interstitialUnit);
        applovinRewarded.Initialize(rewardedUnit);
        GameAnalytics.Here.SubscribeToImpressions();
    }

    void InitializeBannerAds()
    {
        banner = AdNetworks.Current.Primary.Make(AdFormat.Banner, BannerAdUnitId);
        banner.Position = bannerPosition;
        banner.Happened += (what, ad) =>
        {
            if (what == AdMoment.Loaded) OnBannerAdLoadedEvent();
            else if (what == AdMoment.LoadFailed) OnBannerAdLoadFailedEvent();
            else if (what == AdMoment.Paid) AdRevenue.Paid(AdSource.Primary, ad);
        };
        banner.Load();
    }

    void InitializeMRecAds() => MakeMrec(AdPosition.Center);

    void MakeMrec(AdPosition position)
    {
        mrec?.Destroy();
        mrec = AdNetworks.Current.Primary.Make(AdFormat.Mrec, MRecAdUnitId);
        mrec.Position = position;
        mrec.Happened += (what, ad) =>
        {
            if (what == AdMoment.Loaded) isMrecShowing = true;
            else if (what == AdMoment.LoadFailed) isMrecShowing = false;
            else if (what == AdMoment.Paid) AdRevenue.Paid(AdSource.Primary, ad);
        };
        mrec.Load();
    }

    // ------------------------------------------------------------------ banners: one network's at a time

    void OnBannerAdLoadedEvent()
    {
        isBannerShowing = true;
        AdmobIntilization._instance.bannerHide();
        ShowBanner();
    }

    void OnBannerAdLoadFailedEvent()
    {
        isBannerShowing = false;
        AdmobIntilization._instance.bannerShow();
    }

    public void ShowBanner() { if (!AdServices.MaxAdStop) banner?.Show(); }
    public void HideBanner() { if (!AdServices.MaxAdStop) banner?.Hide(); }
    public void ShowMRECBanner() { if (!AdServices.MaxAdStop) mrec?.Show(); }
    public void HideMRECBanner() { if (!AdServices.MaxAdStop) mrec?.Hide(); }
    public void ShowMRECBannerPosition(AdPosition position) { MakeMrec(position); mrec!.Show(); }

    // ------------------------------------------------------------------ interstitials

    /// <summary>Sends one request to the network whose turn it is. Nobody hears whether anything was shown.</summary>
    public void ShowInterstitial()
    {
        if (AdServices.MaxAdStop) { CallAdmob(); return; }
        AdmobIntilization._instance.isPausedDuetoAd = true;
        applovinInter.ShowInterstitial(InterstitialPlacement);
    }

    /// <summary>The second network's interstitial; when there is none, this call only has one loaded.</summary>
    public void CallAdmob()
    {
        var second = AdmobIntilization._instance;
        if (!second.HasAdmobInterstialAvaible()) { second.RequestInterstitial(); return; }
        second.isPausedDuetoAd = true;
        second.ShowInterstialAd();
    }

    /// <summary>
    /// Whether <see cref="ShowInterstitial"/> would find something now. Countdowns ask before they appear;
    /// the question also makes the second network load one for the next time.
    /// </summary>
    public bool HasInterstitial()
    {
        if (AdServices.NoAds || !Session.Platform.Online()) return false;
        if (!AdServices.MaxAdStop && (AdNetworkAppLovin.Serving != null || isMaxInitialized)) return applovinInter.HasInterstitial(false);
        var second = AdmobIntilization._instance;
        bool ready = second.HasAdmobInterstialAvaible();
        if (!ready) second.RequestInterstitial();
        return ready;
    }

    public void ShowMaxInterstitial() { if (!AdServices.MaxAdStop) applovinInter.Primary?.Show(); }
    public bool IsVideoLoaded() => isMaxInitialized && applovinRewarded.Primary is { IsReady: true };

    public void SelfDestroy() => Object.Destroy();
}
