/*
 * Presses home and the gear during a level run and looks whether the way home has begun. Open
 * builds the run with its top bar and hands out the probe; the tests vary the time played, the end
 * of the run and the condition for asking. The last one times the departure on an advertising
 * stage.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class HomeTests
{
    static Stage Open(out Func<bool> isLeaving, Func<bool>? when = null)
    {
        var stage = Stage.Of(s =>
        {
            LoadingOnHomeBtn.Install(s.Session);
            var run = LevelRun.Begin(s, new("Test") { Count = 5 });
            TopBar.Add(s, run.Title, gear: () => PausePanel.Show(s, run.Retry)).AskFirst(when);
        });
        isLeaving = () => LoadingOnHomeBtn.instance!.IsOnTheWay;
        return stage;
    }

    [Fact]
    public void HomeAsksBeforeItThrowsWorkAway()
    {
        using var stage = Open(out var isLeaving);
        stage.Run(31);
        stage.Press("home");
        stage.Run(.5f);
        Assert.False(isLeaving());
        stage.Press("pause home");
        Assert.True(isLeaving());
    }

    [Theory]
    [InlineData("just begun")]
    [InlineData("won")]
    [InlineData("nothing to lose")]
    public void HomeLeavesAtOnceWhereNothingIsLost(string how)
    {
        using var stage = Open(out var isLeaving, when: () => how != "nothing to lose");
        // The two other cases play as long as the test in which home does ask, so time can't be
        // why they leave at once.
        if (how != "just begun") stage.Run(31);
        if (how == "won") stage.Find<LevelRun>().Won();
        stage.Press("home");
        Assert.True(isLeaving());
    }

    [Fact]
    public void NothingBeginsAgainBetweenTheMoveThatDecidesAndItsPanel()
    {
        using var stage = Open(out _);
        stage.Find<LevelRun>().Lost();
        stage.Press("gear");
        stage.Run(.5f);
        Assert.Equal((true, false), (stage.CanPress("go on"), stage.CanPress("start again")));
    }

    [Theory]
    [InlineData(true, 2f)]
    [InlineData(false, .2f)]
    public void TheWayHomeWaitsOnlyForABannerThatIsThere(bool hasBanner, float seconds)
    {
        using var ads = new AdStage();
        ads.Primary.Fills = ads.Second.Fills = hasBanner;
        LoadingOnHomeBtn.Install(ads.Stage.Session);
        ads.Stage.Run(12);
        LoadingOnHomeBtn.instance!.EnableLoading();
        // Looks a tenth of a second to either side: with a banner the game still stands after 1.9
        // s and is gone after 2.1 s, without one after .1 s and .3 s.
        ads.Stage.Run(seconds - .1f);
        Assert.Equal(AdStage.Game, ads.Stage.Scene.Game);
        ads.Stage.Run(.2f);
        Assert.Equal("", ads.Stage.Scene.Game);
    }
}
