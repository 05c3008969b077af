namespace Tessarine.Services;

/// <summary>
/// A full-screen advertisement for the player who comes back to the program: one a return, none that is older than
/// four hours, none in the splash, and none right after another of our own.
/// </summary>
public sealed class AppOpen_Code : Component
{
    static readonly TimeSpan TIMEOUT = TimeSpan.FromHours(4);

    /// <summary>True keeps returns free of it.</summary>
    public bool APPopendelay;
    public string AppOpenId = "";
    public bool isShowingAd { get; private set; }
    readonly HeldAd _ad;
    DateTimeOffset _expireTime;

    public AppOpen_Code() => _ad = new(AdFormat.AppOpen, RegisterEventHandlers);

    /// <summary>Despite its name: one is held, and it is still fresh.</summary>
    public bool IsAppOpenAdTimedOut => !_ad.IsEmpty && Time.Date < _expireTime;

    protected override void OnCreated()
    {
        AppOpenId = Session.Settings.GetText("ads.second.appOpen", "app open");
        APPopendelay = Session.Settings.GetFlag("ads.second.noAppOpen");
        Session.FrontChanged += OnFocus;
    }

    protected override void OnDestroyed() => Session.FrontChanged -= OnFocus;

    void OnFocus(bool front)
    {
        if (front && Session.Scene.Name != GameProgram.Splash && !APPopendelay) ShowAppOpenAdIfAvailable();
    }

    public void CallingAppOpen() => LoadOpenApp();

    public void LoadOpenApp() { if (!AdServices.NoAds) _ad.Load(AppOpenId); }

    public void ShowAppOpenAdIfAvailable()
    {
        var second = AdmobIntilization._instance;
        if (second.isPausedDuetoAd) { second.isPausedDuetoAd = false; return; }
        if (!isShowingAd && IsAppOpenAdTimedOut) _ad.Take()?.Show();
    }

    void RegisterEventHandlers(Ad shown) => shown.Happened += (what, ad) =>
    {
        switch (what)
        {
            case AdMoment.Loaded:
                _expireTime = Time.Date + TIMEOUT;
                break;
            case AdMoment.Opened:
                isShowingAd = true;
                AdsManager.instance.HideBanner();
                AdmobIntilization._instance.bannerHide();
                BigBanner.instance.bannerBigBannerHide();
                break;
            case AdMoment.Closed:
                isShowingAd = false;
                LoadOpenApp();
                AdmobIntilization._instance.bannerShow();
                break;
            case AdMoment.ShowFailed:
                LoadOpenApp();
                break;
            case AdMoment.Paid:
                AdRevenue.Paid(AdSource.SecondLarge, ad);
                break;
        }
    };
}
