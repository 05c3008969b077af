/*
 * Offers one rectangle from two sources: the primary network's, owned by AdsManager, and the
 * second network's, held here in bannerView. AdsManager calls RequestBanner during its start
 * sequence to load the second one hidden; showing then picks a single source, while hiding reaches
 * both.
 */
namespace Tessarine.Services;

/// <summary>The medium rectangle on result and loading screens. Games show and hide it without asking whether there is one.</summary>
public sealed class BigBanner : Component
{
    public static BigBanner instance => AdServices.The<BigBanner>();

    public string test_bannerID = "", bannerID = "";
    public AdPosition adsPosition = AdPosition.Center;
    Ad? bannerView;

    protected override void OnCreated()
    {
        bannerID = Session.Settings.GetText("ads.second.mrec", "mrec");
        test_bannerID = Session.Settings.GetText("ads.second.testMrec", "test mrec");
        adsPosition = AdServices.PositionOf("ads.second.mrecPosition", adsPosition);
    }

    /// <summary>Loads the second network's view, hidden.</summary>
    public void RequestBanner()
    {
        if (AdServices.NoAds) return;
        // Destroying the old view first keeps a repeated request from leaving two behind.
        bannerView?.Destroy();
        bannerView = AdNetworks.Current.Second.Make(AdFormat.Mrec, AdmobIntilization._instance.isTestIdOn ? test_bannerID : bannerID);
        bannerView.Position = adsPosition;
        bannerView.Happened += (what, ad) =>
        {
            // The flag makes AppOpen_Code skip its own ad once, on the next return to the program,
            // and is cleared there.
            if (what == AdMoment.Opened) AdmobIntilization._instance.isPausedDuetoAd = true;
            else if (what == AdMoment.Paid) AdRevenue.Paid(AdSource.SecondLarge, ad);
        };
        bannerView.Load();
        bannerView.Hide();
    }

    /// <summary>One has come and waits to be shown.</summary>
    public bool HasBanner => !AdServices.NoAds && (!AdServices.MaxAdStop && AdsManager.instance is { isMaxInitialized: true, isMrecShowing: true } || bannerView is { IsReady: true });

    public void toSenRquest() => RequestBanner();

    public void bannerBigBannerShow()
    {
        Log.Info("Show big banner");
        if (AdServices.NoAds) return;
        var ads = AdsManager.instance;
        // isMrecShowing turns true when the primary's rectangle has loaded, not when it is
        // visible, so here it means there is one to show. Otherwise the second view is used; with
        // no view at all, this call only requests one, which stays hidden until a later show.
        if (!AdServices.MaxAdStop && ads.isMaxInitialized && ads.isMrecShowing) ads.ShowMRECBanner();
        else if (bannerView != null) bannerView.Show();
        else RequestBanner();
    }

    public void bannerBigBannerHide()
    {
        Log.Info("hide big banner");
        if (AdServices.NoAds) return;
        AdsManager.instance.HideMRECBanner();
        bannerView?.Hide();
    }
}
