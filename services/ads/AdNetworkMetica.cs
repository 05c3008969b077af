/*
 * Wraps the configured network for one session and remembers whether it serves the player itself.
 * InitializeAsync has to finish before that decision means anything. One interstitial and one
 * rewarded advertisement are made on first use and then kept; their listeners load the next one
 * after a close or a failed show, and pass payments, rewards and endings on to the other services.
 * The Notify methods go the other way and tell the network what happened to an advertisement.
 */
namespace Tessarine.Services;

/// <summary>The adapter of the configuring network: its own advertisements, or the notes on the primary one's.</summary>
public sealed class AdNetworkMetica(Session session)
{
    readonly IConfiguredNetwork network = AdNetworks.Current.Configured;
    Ad? interstitial, rewarded;
    /// <summary>
    /// Failed loads in a row, one count for each format; a successful load sets its count back to
    /// 0.
    /// </summary>
    int failedInterstitials, failedRewarded;

    public bool IsMeticaAdsEnabled { get; private set; }
    public string AssignmentStatus { get; private set; } = "";
    public string interstitialPlacementName = "", rewardedPlacementName = "";

    /// <summary>
    /// Made once and kept, so loads, shows and the listeners below all concern the same object.
    /// </summary>
    Ad Interstitial => interstitial ??= network.Make(AdFormat.Interstitial, "");
    Ad Rewarded => rewarded ??= network.Make(AdFormat.Rewarded, "");
    Log Log => session.Log;

    /// <summary>The player's name for the network is a setting; nothing of the machine goes into it.</summary>
    public async Task InitializeAsync()
    {
        Log.Info("Initializing...");
        string user = session.Settings.GetText("ads.user");
        // The caller's context is not resumed, so what follows may run on another thread. If the
        // start throws, both properties keep their old values and the exception reaches whoever
        // awaits.
        var decision = await network.Start(user).ConfigureAwait(false);
        (IsMeticaAdsEnabled, AssignmentStatus) = (decision.AdsEnabled, decision.Status);
        Log.Info($"IsMeticaAdsEnabled: {IsMeticaAdsEnabled}, Status: {AssignmentStatus}, UserID: {user} ");
    }

    public void LoadInterstitial() => Interstitial.Load();
    public void LoadRewarded() => Rewarded.Load();
    /// <summary>
    /// The placement is only kept in the field; Show runs with its own empty default.
    /// </summary>
    public void ShowInterstitial(string placement) { interstitialPlacementName = placement; Interstitial.Show(); }
    public void ShowRewarded(string placement) { rewardedPlacementName = placement; Rewarded.Show(); }

    /// <summary>
    /// A network that throws when asked counts as not ready, because Ad.IsReady catches the
    /// exception and answers false.
    /// </summary>
    public bool IsInterstitialReady()
    {
        Log.Info($"Metica Interstitial ready status : {Interstitial.IsReady}");
        return Interstitial.IsReady;
    }

    public bool IsRewardedReady()
    {
        Log.Info($"Metica Rewarded ready status : {Rewarded.IsReady}");
        return Rewarded.IsReady;
    }

    /// <summary>
    /// Call it once: each call adds another listener, and with two of them every close would load
    /// and be counted twice. Ad delivers the moments on the main thread.
    /// </summary>
    public void ListenInterstitialEvents() => Interstitial.Happened += (what, ad) =>
    {
        switch (what)
        {
            case AdMoment.Loaded:
                failedInterstitials = 0;
                Log.Info("OnInterstitialLoadedEvent");
                break;
            case AdMoment.LoadFailed:
                Log.Warn($"OnInterstitialFailedEvent with Error : {ad.Error}");
                // Raised before it is passed, so the first failure in a row hands over 1 and the
                // second 2.
                RequestAdByDelay._inst.Retry(++failedInterstitials, LoadInterstitial);
                break;
            // Loads again at once, without touching the failure count or reporting a close.
            case AdMoment.ShowFailed:
                LoadInterstitial();
                break;
            case AdMoment.Closed:
                Log.Info("OnInterstitialDismissedEvent");
                LoadInterstitial();
                AdReports.InterstitialClosed("Metica");
                break;
            case AdMoment.Paid:
                AdRevenue.Paid(AdSource.Configured, ad);
                break;
        }
    };

    /// <summary>
    /// The reward hangs on Earned alone. Closed and ShowFailed only tell AdsManager how the showing
    /// ended, so a close without Earned grants nothing.
    /// </summary>
    public void ListenRewardedEvents() => Rewarded.Happened += (what, ad) =>
    {
        switch (what)
        {
            case AdMoment.Loaded:
                failedRewarded = 0;
                Log.Info($"Rewarded Ad Loaded {ad.AdUnit}");
                break;
            case AdMoment.LoadFailed:
                Log.Warn($"Rewarded Ad Failed to Load with Error : {ad.Error}");
                RequestAdByDelay._inst.Retry(++failedRewarded, LoadRewarded);
                break;
            case AdMoment.Closed:
                Log.Info($"Rewarded Ad Dismissed {ad.AdUnit}");
                LoadRewarded();
                AdsManager.instance.Closed();
                break;
            case AdMoment.ShowFailed:
                LoadRewarded();
                AdsManager.instance.ShowFailed();
                break;
            case AdMoment.Paid:
                Log.Info("OnRewardedPaidEvent");
                AdRevenue.Paid(AdSource.Configured, ad);
                break;
            case AdMoment.Earned:
                AdsManager.instance.Grant();
                break;
        }
    };

    /// <summary>
    /// The format is left empty in this notice and the next; the unit alone tells the network which
    /// advertisement is meant.
    /// </summary>
    public void NotifyAdLoadAttempt(string unit) => network.Notice(AdMoment.Requested, new(unit, ""));
    public void NotifyAdLoadFailed(string unit, string error) => network.Notice(AdMoment.LoadFailed, new(unit, "", Error: error));
    public void NotifyAdLoadSuccess(AdInfo ad) => network.Notice(AdMoment.Loaded, ad);
    public void NotifyAdShowSuccess(AdInfo ad) => network.Notice(AdMoment.Opened, ad);
}
