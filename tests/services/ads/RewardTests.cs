/*
 * Checks that a wish for a reward made through Rewards.Ask ends in a grant or a refusal, and that
 * neither callback runs once the asker or its scene is gone. Asker counts both outcomes, so
 * Answers reveals a missing, doubled or wrong reply. Tests on a plain Stage follow the short pause
 * that stands in for an ad and ends in a grant, while those on AdStage send moments such as Earned
 * and Closed to a fake ad. Moments take effect while the stage runs, so a Run comes between Tell
 * and the check.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class RewardTests
{
    sealed class Asker : Component
    {
        public int Granted, Refused;
        /// <summary>
        /// Passing itself as the owner ties the request to this component, which is how a repeated
        /// press or a destroyed asker can be told apart.
        /// </summary>
        public void Ask() => Rewards.Ask(this, "Hint", () => Granted++, () => Refused++);
        public (int, int) Answers => (Granted, Refused);
    }

    static void Put(Scene s) => s.World.Add("asker").Add<Asker>();

    [Theory]
    [InlineData(0, new string[0])]
    [InlineData(0, new[] { "MaxAdStop" })]
    [InlineData(9, new[] { "NoAds", "AdsStop", "MaxAdStop" })]
    public void EveryRequestIsAnsweredOnceAfterAShortPause(float after, string[] flags)
    {
        // The flags are stored while the stage is being set up, so they already hold when the
        // services start.
        using var stage = Stage.Of(Put, store => { foreach (string f in flags) store.Common.Set(f, 1); });
        var asker = stage.Find<Asker>();
        stage.Run(after);
        asker.Ask();
        // The grant comes between 1.9 s and 2.4 s after asking. The later checks make sure that it
        // is not repeated and that no callback stays behind in _rewarded.
        stage.Run(1.9f);
        Assert.Equal((0, 0), asker.Answers);
        stage.Run(.5f);
        Assert.Equal((1, 0), asker.Answers);
        stage.Run(5);
        Assert.Equal((1, 0), asker.Answers);
        Assert.Null(AdsManager.instance._rewarded);
        Assert.Equal(1, EventsManager.RewardedCount_LevelBasedEvent);
    }

    [Fact]
    public void TwoPressesAreOneWishAndASilentNetworkDoesNotEndAllWishes()
    {
        using var ads = new AdStage(Put);
        var asker = ads.Stage.Find<Asker>();
        ads.Run(8);
        asker.Ask();
        ads.Run(.2f);
        asker.Ask();
        Assert.Equal((0, 0), asker.Answers);
        ads.Run(60);
        // The network never reports on the ad it was asked to show. Three presses still give two
        // answers: the first two are one wish, and the third is not blocked by the silence.
        asker.Ask();
        ads.Run(3);
        Assert.Equal((1, 1), asker.Answers);
    }

    [Fact]
    public void ClosingThePauseRefusesAndTheGameGoesOn()
    {
        using var stage = Stage.Of(Put);
        var asker = stage.Find<Asker>();
        // An unusual speed is set on purpose: closing the pause has to bring back .5, and code
        // that simply set 1 would fail.
        stage.Session.Time.Scale = .5f;
        asker.Ask();
        stage.Run(.5f);
        Assert.Equal(0, stage.Session.Time.Scale);
        stage.Press("close");
        stage.Run(3);
        Assert.Equal((0, 1), asker.Answers);
        Assert.Equal(.5f, stage.Session.Time.Scale);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void NobodyIsCalledOnceTheAskerIsGone()
    {
        using var stage = Stage.Of(Put);
        var asker = stage.Find<Asker>();
        asker.Ask();
        stage.Run(.5f);
        // Destroyed during the pause, before the grant is due, so neither callback may run
        // afterwards.
        asker.Object.Destroy();
        stage.Run(3);
        Assert.Equal((0, 0), asker.Answers);
    }

    [Fact]
    public void ARewardThatComesInAnotherSceneIsDropped()
    {
        using var ads = new AdStage();
        ads.Run(8);
        int granted = 0;
        AdsManager.instance._rewarded = () => granted++;
        AdsManager.instance.ShowRewardedAd();
        // The ad outlives the scene that asked for it. Its Earned arrives after the reload, when
        // the stored callback must already have been dropped.
        ads.Stage.Session.Reload();
        ads.Run(1);
        ads.Primary.Last(AdFormat.Rewarded).Tell(AdMoment.Earned);
        ads.Run(1);
        Assert.Equal(0, granted);
    }

    [Fact]
    public void ALaterRequestTakesThePlaceOfTheOpenOne()
    {
        using var stage = Stage.Of(s => { Put(s); Put(s); });
        var (first, second) = (stage.All<Asker>().First(), stage.All<Asker>().Last());
        first.Ask();
        stage.Run(1);
        // One second in, the first pause is still open. A request from another owner refuses the
        // open one and takes over, unlike a second press by the same asker.
        second.Ask();
        stage.Run(3);
        Assert.Equal(((0, 1), (1, 0)), (first.Answers, second.Answers));
    }

    [Fact]
    public void TheSecondNetworkRewardsAMomentLaterEvenInAPausedGame()
    {
        using var ads = new AdStage(Put, flags: "MaxAdStop");
        var asker = ads.Stage.Find<Asker>();
        ads.Run(4);
        // Taken before asking, because after Closed the network loads a replacement and Last
        // returns that one.
        var shown = ads.Second.Last(AdFormat.Rewarded);
        ads.Stage.Session.Time.Scale = 0;
        asker.Ask();
        Assert.Contains("second show Rewarded", ads.Asked);
        shown.Tell(AdMoment.Earned);
        shown.Tell(AdMoment.Closed);
        // At .15 s the replacement is already loaded but the reward is still held back; it arrives
        // by .3 s although game time is stopped.
        ads.Run(.15f);
        Assert.Equal((0, 0), asker.Answers);
        Assert.True(ads.Second.Last(AdFormat.Rewarded) != shown);
        ads.Run(.15f);
        Assert.Equal((1, 0), asker.Answers);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANetworkThatBreaksDownCostsNobodyAReward(bool beforeItShows)
    {
        using var ads = new AdStage(Put);
        var asker = ads.Stage.Find<Asker>();
        ads.Run(8);
        // Either the network is broken before it is asked to show, or it breaks while its ad is
        // open and Earned still arrives. Both must end in a grant with no error logged.
        ads.Primary.Breaks = beforeItShows;
        asker.Ask();
        ads.Primary.Breaks = true;
        if (!beforeItShows) ads.Primary.Last(AdFormat.Rewarded).Tell(AdMoment.Earned);
        ads.Run(3);
        Assert.Equal((1, 0), asker.Answers);
        Assert.Empty(ads.Stage.Log.Errors);
    }

    /// <summary>
    /// Closed alone refuses, and ShowFailed grants because the player is not to blame. Where Earned
    /// follows Closed, the late reward wins, so these rows guard against refusing the moment an ad
    /// closes.
    /// </summary>
    [Theory]
    [InlineData("primary", new[] { AdMoment.Closed }, 0, 1)]
    [InlineData("second", new[] { AdMoment.Closed }, 0, 1)]
    [InlineData("configured", new[] { AdMoment.Closed }, 0, 1)]
    [InlineData("primary", new[] { AdMoment.Closed, AdMoment.Earned }, 1, 0)]
    [InlineData("second", new[] { AdMoment.Closed, AdMoment.Earned }, 1, 0)]
    [InlineData("configured", new[] { AdMoment.Closed, AdMoment.Earned }, 1, 0)]
    [InlineData("primary", new[] { AdMoment.ShowFailed }, 1, 0)]
    [InlineData("second", new[] { AdMoment.ShowFailed }, 1, 0)]
    [InlineData("configured", new[] { AdMoment.ShowFailed }, 1, 0)]
    public void OnlyClosingEarlyIsARefusal(string network, AdMoment[] told, int granted, int refused)
    {
        using var ads = new AdStage(Put, served: network == "configured", flags: network == "second" ? ["MaxAdStop"] : []);
        var asker = ads.Stage.Find<Asker>();
        ads.Run(8);
        var shown = (network switch { "primary" => ads.Primary, "second" => ads.Second, _ => ads.Configured }).Last(AdFormat.Rewarded);
        asker.Ask();
        Assert.Contains($"{network} show Rewarded", ads.Asked);
        // The .2 s between moments means that a refusal has to wait longer than that after Closed;
        // the 3 s that follow are enough for it to arrive.
        foreach (var moment in told) { shown.Tell(moment); ads.Run(.2f); }
        ads.Run(3);
        Assert.Equal((granted, refused), asker.Answers);
    }
}
