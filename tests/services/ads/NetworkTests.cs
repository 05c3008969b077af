/*
 * Checks how ad requests are shared among the fake networks: when each one loads, how failed loads
 * are repeated, and which one serves a given format. The second network starts at about 2 s and
 * the primary at 6 s, so the length of the first Run decides which of them have ads at hand. With
 * served set, the configured network is expected in the primary's place, and the MaxAdStop flag
 * leaves only the second. Results are read from Loads, which holds formats and times, and from
 * Asked, which holds show and hide requests as text.
 */
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class NetworkTests
{
    [Fact]
    public void TheNetworksStartOneAfterAnother()
    {
        using var ads = new AdStage();
        ads.Run(7);
        static string Line((AdFormat Format, double At) load) => $"{load.Format} {load.At:0.0}";
        // Order matters as well as time, since the whole sequence is compared; formats that share
        // a time must still load in this order.
        Assert.Equal(["Banner 2.0", "Interstitial 2.5", "AppOpen 2.5", "Rewarded 2.5", "Mrec 5.0"], ads.Second.Loads.Select(Line));
        Assert.Equal(["Banner 6.0", "Mrec 6.0", "Interstitial 6.0", "Rewarded 6.0"], ads.Primary.Loads.Select(Line));
    }

    [Fact]
    public void ASwitchedOffNetworkIsNotEvenStarted()
    {
        using var ads = new AdStage(flags: ["NoAds", "AdsStop", "MaxAdStop"]);
        ads.Run(10);
        // The direct calls skip the usual timing, so an empty Asked shows that the flags also hold
        // for requests made by hand.
        AdCaller._inst.Callads();
        BigBanner.instance.bannerBigBannerShow();
        AdsManager.instance.ShowInterstitial();
        ads.Run(1);
        Assert.Empty(ads.Asked);
        Assert.Empty(ads.Second.Ads);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FailedLoadsWaitTwiceAsLongEachTimeEvenInAPausedGame(bool served)
    {
        using var ads = new AdStage(served: served);
        var network = served ? ads.Configured : ads.Primary;
        network.Fills = false;
        ads.Run(8);
        // Retries must run on real time, because game time stands still from here on.
        ads.Stage.Session.Time.Scale = 0;
        ads.Run(200);
        double[] at = [.. network.Loads.Where(l => l.Format == AdFormat.Interstitial).Select(l => l.At)];
        // Gaps between loads double from 2 s and stop growing at 64. For the primary that means
        // loads at 6, 8, 12, 20, 36, 68, 132 and 196 s, all within the 208 s run.
        Assert.Equal([2, 4, 8, 16, 32, 64, 64], at.Zip(at.Skip(1), (a, b) => Math.Round(b - a)));
        network.Fills = true;
        // A wait of 64 s is long enough for the next retry, which now succeeds and resets the
        // delay.
        ads.Run(64);
        network.Fills = false;
        int before = network.Loads.Count(l => l.Format == AdFormat.Interstitial);
        network.Last(AdFormat.Interstitial).Tell(AdMoment.Closed);
        ads.Run(2.2f);
        // Closing the ad loads a new one at once; that load fails and is repeated after 2 s, not
        // 64, which makes two.
        Assert.Equal(before + 2, network.Loads.Count(l => l.Format == AdFormat.Interstitial));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HoweverManyLoadsFailOneIsTriedAgain(bool served)
    {
        using var ads = new AdStage(served: served);
        ads.Run(8);
        var network = served ? ads.Configured : ads.Primary;
        network.Fills = false;
        // Each close starts another load that fails. Failures close together must share one
        // pending retry, or more than one load would follow in the next 30 s.
        for (int i = 0; i < 5; i++) network.Last(AdFormat.Rewarded).Tell(AdMoment.Closed);
        ads.Run(1);
        int before = network.Loads.Count;
        ads.Run(30);
        Assert.Equal(before + 1, network.Loads.Count);
    }

    [Theory]
    [InlineData(8, false, "", "primary")]
    [InlineData(8, true, "", "configured")]
    [InlineData(4, false, "", "second")]
    [InlineData(8, false, "MaxAdStop", "second")]
    [InlineData(8, true, "MaxAdStop", "second")]
    public void AnInterstitialGoesToTheNetworkWhoseTurnItIs(float after, bool served, string flag, string expected)
    {
        using var ads = new AdStage(served: served, flags: flag == "" ? [] : [flag]);
        // After 4 s only the second network has loaded an interstitial; after 8 s the primary or
        // configured one has too and takes precedence unless MaxAdStop is set.
        ads.Run(after);
        AdsManager.instance.ShowInterstitial();
        Assert.Equal([$"{expected} show Interstitial"], ads.Asked.Where(a => a.EndsWith("show Interstitial")));
    }

    [Fact]
    public void WithoutOneAtHandTheSecondNetworkOnlyLoads()
    {
        using var ads = new AdStage(flags: "MaxAdStop");
        ads.Second.Fills = false;
        ads.Run(4);
        ads.Second.Fills = true;
        // With no ad ready, this request only triggers loading. The ad that arrives within the
        // next second must not pop up late; it waits for the next request.
        AdsManager.instance.ShowInterstitial();
        ads.Run(1);
        Assert.Equal(0, ads.Count("second show Interstitial"));
        AdsManager.instance.ShowInterstitial();
        Assert.Equal(1, ads.Count("second show Interstitial"));
        ads.Second.Last(AdFormat.Interstitial).Tell(AdMoment.Closed);
        ads.Run(.1f);
        // Two requests were made but one ad was shown, and the counters follow the ad.
        Assert.Equal((1, 1), (EventsManager.InterstitialCount_LevelBasedEvent, EventsManager.InterstitialCount_GameBasedEvent));
        Assert.Contains(ads.Stage.Events, e => e is { Name: "Ads", Body: """{"Int":{"Admob":true}}""" });
    }

    [Fact]
    public void OnlyOneNetworksBannerIsShown()
    {
        using var ads = new AdStage();
        ads.Run(8);
        string[] Banner() => [.. ads.Asked.Where(a => a.EndsWith("Banner"))];
        // The second network's banner is hidden before the primary's is shown, so the two never
        // overlap.
        Assert.Equal(["second hide Banner", "primary show Banner"], Banner());
        ads.Primary.Last(AdFormat.Banner).Tell(AdMoment.LoadFailed);
        ads.Run(.1f);
        Assert.Equal("second show Banner", Banner()[^1]);
    }

    [Fact]
    public void TheGameAnalyticsHearOfThePrimaryNetworksAdvertisementsOnly()
    {
        using var ads = new AdStage();
        List<Report> heard = [];
        Backends.Here.Sent += heard.Add;
        ads.Run(7);
        ads.Second.Last(AdFormat.Banner).Tell(AdMoment.Paid);
        ads.Primary.Last(AdFormat.Banner).Tell(AdMoment.Paid);
        ads.Run(.1f);
        // Both banners reported Paid, so exactly one report to the game backend means that the
        // second network's was left out.
        Assert.Single(heard, r => r.To == Backend.Game);
    }

    [Theory]
    [InlineData("", "primary")]
    [InlineData("MaxAdStop", "second")]
    public void TheBigBannerComesFromTheFirstNetworkThatHasOne(string flag, string expected)
    {
        using var ads = new AdStage(flags: flag == "" ? [] : [flag]);
        ads.Run(8);
        BigBanner.instance.bannerBigBannerShow();
        Assert.Equal([$"{expected} show Mrec"], ads.Asked.Where(a => a.EndsWith("show Mrec")));
    }

    /// <summary>
    /// A clock that moves only when a test sets Now; running the stage does not advance it, so an
    /// ad's age is under the test's control.
    /// </summary>
    sealed class Calendar : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    [Fact]
    public void AReturnShowsOneFreshAdvertisementButNoneRightAfterAnother()
    {
        var calendar = new Calendar();
        using var ads = new AdStage(time: calendar);
        ads.Run(8);
        // Sends the app to the back and to the front again, then returns the running total of
        // app-open ads, so an unchanged number means that this return showed none.
        int Return()
        {
            ads.Stage.Session.BringToFront(false);
            ads.Stage.Session.BringToFront(true);
            ads.Run(.1f);
            return ads.Count("second show AppOpen");
        }
        AdsManager.instance.ShowInterstitial();
        // The interstitial excuses just the next return; the one after it shows an ad.
        Assert.Equal(0, Return());
        Assert.Equal(1, Return());
        ads.Second.Last(AdFormat.AppOpen).Tell(AdMoment.Closed);
        ads.Run(.1f);
        // The replacement loaded after closing is now four hours old and counts as stale, so the
        // total stays at 1.
        calendar.Now += TimeSpan.FromHours(4);
        Assert.Equal(1, Return());
    }
}
