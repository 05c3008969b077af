/*
 * Checks the gate that decides, at the end of a level, whether the player gets nothing, a request
 * for a rating or an interstitial. A call to callInterLevels or AfterLevel first passes a level
 * count stored per game key; once the target is met, FirstInterstitial is set and later calls
 * depend on the time gap since the last break. The tests read those stored values, the gate's
 * _countAds and the requests recorded by the fake networks. Many begin with a 31 s run, so that
 * the opening gap is over before the gate is called.
 */
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class GateTests
{
    const string Shown = "primary show Interstitial";
    /// <summary>
    /// Without a store page the rating panel does not open, so tests that expect the rating pass
    /// this as settings.
    /// </summary>
    const string StorePage = """{ "StorePage": "https://example.org" }""";

    [Fact]
    public void AGameCountsItsLevelsThenAsksForARatingAndOnlyThenShows()
    {
        using var ads = new AdStage(settings: StorePage);
        ads.Run(31);
        var gate = AdCaller._inst;
        gate.callInterLevels("NutBolt");
        Assert.Equal((1, 0), (ads.Common.GetInt("LevelDoDieNutBolt"), ads.Common.GetInt("FirstInterstitial")));
        // The call that meets the target is not added to the count: with a target of 2 the stored
        // value stays at 1 and FirstInterstitial turns 1 instead.
        gate.callInterLevels("NutBolt");
        Assert.Equal((1, 1), (ads.Common.GetInt("LevelDoDieNutBolt"), ads.Common.GetInt("FirstInterstitial")));
        WinPanel.Show(ads.Stage.Scene, ads.Stage.Session.Reload);
        ads.Run(1);
        ads.Stage.Press("Play on");
        // The rating has used up this gap, so an ad has to wait for another 31 s.
        gate.callInterLevels("NutBolt");
        Assert.DoesNotContain(Shown, ads.Asked);
        ads.Run(31);
        gate.callInterLevels("NutBolt");
        Assert.Equal((1, "LevelFinish"), (ads.Count(Shown), EventsManager.Placement));
        // A different key starts its own count at 1, and _countAds stays at 1 because no second ad
        // was due.
        gate.callInterLevels("OneLine");
        Assert.Equal((1, 1L), (ads.Common.GetInt("LevelDoDieOneLine"), gate._countAds));
    }

    [Fact]
    public void TheGameGoesOnWhenWhateverTheGateShowedIsClosed()
    {
        using var ads = new AdStage(settings: StorePage);
        ads.Run(31);
        int on = 0;
        void End() => AdCaller.AfterLevel("KSQ", () => on++);
        End();
        Assert.Equal(1, on); // only counted: at once
        End();
        // The second level end opens the rating, which stops game time and holds the continuation
        // back until the panel is answered.
        ads.Run(1);
        Assert.Equal((1, 0f), (on, ads.Stage.Session.Time.Scale));
        ads.Stage.Press("Play on");
        ads.Run(31);
        Assert.Equal(2, on);
        End();
        // Once the ad reports Opened, the continuation waits for Closed however long that takes;
        // eight seconds alone must not release it. The last ad below sends no Opened, and there
        // the same eight seconds do.
        ads.Primary.Last(AdFormat.Interstitial).Tell(AdMoment.Opened);
        ads.Run(8);
        Assert.Equal((2, 1), (on, ads.Count(Shown)));
        ads.Primary.Last(AdFormat.Interstitial).Tell(AdMoment.Closed);
        ads.Run(.1f);
        Assert.Equal(3, on);
        ads.Run(31);
        End();
        ads.Stage.Session.Reload();
        ads.Run(.1f);
        ads.Primary.Last(AdFormat.Interstitial).Tell(AdMoment.Closed);
        ads.Run(1);
        Assert.Equal(3, on); // that scene is gone
        ads.Run(31);
        End();
        ads.Run(8);
        Assert.Equal((4, 3), (on, ads.Count(Shown))); // it never said that it had opened
    }

    [Fact]
    public void NobodyIsAskedWhatGoesNowhere()
    {
        using var ads = new AdStage();
        RateUsPanel.inst!.ShowRateusPanel();
        Assert.Empty(Panel.OpenIn(ads.Stage.Session.Lasting));
    }

    [Fact]
    public void ALeftOverCallOpensTheGateSooner()
    {
        using var ads = new AdStage();
        // Both values are seeded so that each End goes past the level count and meets only the
        // time gap.
        ads.Common.Set("FirstInterstitial", 1);
        ads.Common.Set("LevelDoDieKSQ", 1);
        ads.Run(31);
        var gate = AdCaller._inst;
        void End() => gate.callInterLevels("KSQ");
        // With a gap of 20 s, the call at 19.9 s is refused and the one at 20.1 s passes. The
        // following gap is only about half as long: refused after 9.8 s, passed after 10 s.
        gate.time = 20;
        End();
        ads.Run(19.9f); End();
        Assert.Equal(1, gate._countAds);
        ads.Run(.2f); End();
        Assert.Equal(2, gate._countAds);
        ads.Run(9.8f); End();
        Assert.Equal(2, gate._countAds);
        ads.Run(.2f); End();
        Assert.Equal(3, gate._countAds);
    }

    [Theory]
    [InlineData("offline")]
    [InlineData("NoAds")]
    public void WithoutNetworkOrOnSmallMachinesTheGapRunsButNothingIsAsked(string why)
    {
        using var ads = new AdStage(flags: why == "NoAds" ? ["NoAds"] : []);
        ads.Run(31);
        // The network is cut only after the opening gap has passed, so the gap cannot be the
        // reason that nothing is asked.
        ads.Online = why != "offline";
        var gate = AdCaller._inst;
        gate.Callads();
        Assert.Equal((0L, false), (gate._countAds, gate.isShowAd));
        Assert.DoesNotContain(Shown, ads.Asked);
    }

    [Fact]
    public void AVariantRulesTheGameThatWasOpenedWhateverItsKey()
    {
        using var ads = new AdStage();
        ads.Run(1);
        TimerSetter.instance._timerGroup = [new() { Lvl_name = "OneLineDraw" }];
        MeticaRemoteConfigService.Instance.TakeDataOfGames(
            """{"a":{"testname":{"variantname":"OneLineDraw","atWhichLevelAndAdTimers":{"variant":1,"AtWhichLevel":3,"AdTimer":20}}}}""");
        // The variant is looked up by the opened scene's name, while the count is stored under the
        // key "OneLine". With AtWhichLevel 3, two calls are stored and the third sets
        // FirstInterstitial.
        void End(string opened) { AdCaller._inst.current_scene_name = opened; AdCaller._inst.callInterLevels("OneLine"); }
        End("OneLineDraw");
        End("OneLineDraw");
        Assert.Equal((2, 0), (ads.Common.GetInt("LevelDoDieOneLine"), ads.Common.GetInt("FirstInterstitial")));
        End("OneLineDraw");
        Assert.Equal((2, 1), (ads.Common.GetInt("LevelDoDieOneLine"), ads.Common.GetInt("FirstInterstitial")));
    }

    [Fact]
    public void AGameMayHaveANumberOfLevelsOfItsOwn()
    {
        using var ads = new AdStage();
        GameTable.Of(ads.Stage.Session).Games =
            [new GameRecord { Name = GameName.HexaPuzzle, Title = "", Type = GameType.Puzzle, Scenes = [], Picture = _ => { }, Ground = Pal.Sky, LevelsBeforeAd = () => 4 }];
        // The flag is checked before each call, so it may not rise before the fourth; the stored
        // count then stops at 3.
        for (int i = 0; i < 4; i++) { Assert.Equal(0, ads.Common.GetInt("FirstInterstitial")); AdCaller._inst.callInterLevels("Plondrith"); }
        Assert.Equal((3, 1), (ads.Common.GetInt("LevelDoDiePlondrith"), ads.Common.GetInt("FirstInterstitial")));
    }

    [Fact]
    public void ATargetLoweredBelowTheCountIsNeverMet()
    {
        using var ads = new AdStage();
        // The target is met only by an exact match. Starting from 3 with a target of 2, the calls
        // store 4, 5 and 6 and never set FirstInterstitial.
        ads.Common.Set("LevelDoDieGarrowby", 3);
        for (int i = 0; i < 3; i++) AdCaller._inst.callInterLevels("Garrowby");
        Assert.Equal((6, 0), (ads.Common.GetInt("LevelDoDieGarrowby"), ads.Common.GetInt("FirstInterstitial")));
    }
}
