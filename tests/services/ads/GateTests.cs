using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class GateTests
{
    const string Shown = "primary show Interstitial";

    [Fact]
    public void AGameCountsItsLevelsThenAsksForARatingAndOnlyThenShows()
    {
        using var ads = new AdStage();
        ads.Run(31);
        var gate = AdCaller._inst;
        gate.callInterLevels("NutBolt");
        Assert.Equal((1, 0), (ads.Common.GetInt("LevelDoDieNutBolt"), ads.Common.GetInt("FirstInterstitial")));
        gate.callInterLevels("NutBolt");
        Assert.Equal((1, 1), (ads.Common.GetInt("LevelDoDieNutBolt"), ads.Common.GetInt("FirstInterstitial")));
        WinPanel.Show(ads.Stage.Scene, ads.Stage.Session.Reload);
        ads.Run(1);
        ads.Stage.Press("Play on");
        gate.callInterLevels("NutBolt");
        Assert.DoesNotContain(Shown, ads.Asked);
        ads.Run(31);
        gate.callInterLevels("NutBolt");
        Assert.Equal((1, "LevelFinish"), (ads.Count(Shown), EventsManager.Placement));
        gate.callInterLevels("OneLine");
        Assert.Equal((1, 1L), (ads.Common.GetInt("LevelDoDieOneLine"), gate._countAds));
    }

    [Fact]
    public void ALeftOverCallOpensTheGateSooner()
    {
        using var ads = new AdStage();
        ads.Common.Set("FirstInterstitial", 1);
        ads.Common.Set("LevelDoDieKSQ", 1);
        ads.Run(31);
        var gate = AdCaller._inst;
        void End() => gate.callInterLevels("KSQ");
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
        void End(string opened) { AdCaller._inst.current_scene_name = opened; AdCaller._inst.callInterLevels("OneLine"); }
        End("OneLineDraw");
        End("OneLineDraw");
        Assert.Equal((2, 0), (ads.Common.GetInt("LevelDoDieOneLine"), ads.Common.GetInt("FirstInterstitial")));
        End("OneLineDraw");
        Assert.Equal((2, 1), (ads.Common.GetInt("LevelDoDieOneLine"), ads.Common.GetInt("FirstInterstitial")));
    }

    [Fact]
    public void ATargetLoweredBelowTheCountIsNeverMet()
    {
        using var ads = new AdStage();
        ads.Common.Set("LevelDoDieGarrowby", 3);
        for (int i = 0; i < 3; i++) AdCaller._inst.callInterLevels("Garrowby");
        Assert.Equal((6, 0), (ads.Common.GetInt("LevelDoDieGarrowby"), ads.Common.GetInt("FirstInterstitial")));
    }
}
