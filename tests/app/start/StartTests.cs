/*
 * Checks the start of the program: the greeting, the classing of the machine by its memory, and
 * the way on to the hub. Each test opens the splash scene of ManyGames, mostly with a chosen
 * number of megabytes, and reads the scene, the store's flags and the events that were sent. For
 * the splash ManyGames does not mark the greeting as accepted, so a test that wants to pass it
 * must store that itself.
 */
using Tessarine.App;
using Tessarine.Services;

namespace Tessarine.Tests.App;

public class StartTests
{
    [Fact]
    public void AFreshPlayerAcceptsOnceAndFindsTheHub()
    {
        using var stage = ManyGames.Open(SplashScene.Name);
        // Three seconds would be time enough to move on, so the splash is indeed waiting for the
        // player.
        stage.Run(3);
        Assert.Equal(SplashScene.Name, stage.SceneName);
        // no papers, nothing to agree to
        Assert.DoesNotContain(stage.All<Label>(), l => l.Text.Contains("accept"));
        stage.Press("accept");
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 5));
        // On the second visit nothing is pressed, and the hub must come by itself.
        stage.Session.Load(Session.SplashIndex);
        Assert.True(stage.RunUntil(() => stage.SceneName == SplashScene.Name, 1));
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 5));
        Assert.Equal(1, stage.Store.Common.GetInt("hint_brimwell"));
        Assert.Equal(1, stage.Store.Common.GetInt("MiniPuzzle10"));
    }

    /// <summary>
    /// Both bounds belong to the lower class: up to 1536 all three flags are set, from 1537 to 2050
    /// MaxAdStop remains, and from 2051 none.
    /// </summary>
    [Theory]
    [InlineData(1024, true, true, true)]
    [InlineData(1025, true, true, true)]
    [InlineData(1536, true, true, true)]
    [InlineData(1537, false, false, true)]
    [InlineData(2050, false, false, true)]
    [InlineData(2051, false, false, false)]
    public void MachinesAreClassedByTheirMemory(int megabytes, bool noAds, bool adsStop, bool maxAdStop)
    {
        // a start with less memory than now has left its flags
        using var stage = ManyGames.Open(SplashScene.Name, memory: megabytes, fill: s => { foreach (string f in new[] { "NoAds", "AdsStop", "MaxAdStop" }) s.Common.Set(f, 1); });
        var common = stage.Store.Common;
        Assert.Equal((noAds, adsStop, maxAdStop), (common.GetInt("NoAds") == 1, common.GetInt("AdsStop") == 1, common.GetInt("MaxAdStop") == 1));
        Assert.Equal(noAds, LoadingTessarine.isRequiedDev);
    }

    /// <summary>
    /// 2304 megabytes are 2.25 gigabytes, midway between two halves, and are reported as 2.0.
    /// </summary>
    [Theory]
    [InlineData(3072, "3.0Gb")]
    [InlineData(1536, "1.5Gb")]
    [InlineData(2304, "2.0Gb")]
    public void TheMemoryIsReportedToTheNearestHalf(int megabytes, string text)
    {
        using var stage = ManyGames.Open(SplashScene.Name, memory: megabytes);
        Assert.Contains(stage.Events, e => e.Name == "Device RAM" && e.Body.Contains(text));
    }

    [Theory]
    [InlineData(1030, SplashScene.Name)]
    [InlineData(1536, HubScene.Name)]
    public void WhereTheMachineIsTooSmallThePlayerCanLeave(int megabytes, string where)
    {
        // With the greeting already accepted, a program that stays on the splash does so for want
        // of memory.
        using var stage = ManyGames.Open(SplashScene.Name, memory: megabytes, fill: s => s.Common.Set("AgePanelPuzzle", 1));
        stage.Run(3);
        Assert.Equal(where, stage.SceneName);
        // At 1536 the hub still opens, and the way out is offered after a game has been chosen.
        if (where == HubScene.Name) { stage.Press(nameof(GameName.OneLineDraw)); stage.Run(2); }
        Assert.True(stage.CanPress("Exit"));
    }
}
