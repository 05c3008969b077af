/*
 * Checks the greeting scenes and a few components that no other test here uses. The greetings are
 * only given time, while the components are added by hand to a running matching scene and driven
 * through their own members.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji;

namespace Tessarine.Tests.Emoji;

/// <summary>What stands ready, though no scene needs it now.</summary>
public class SpareTests
{
    [Theory]
    [InlineData("SplashScene", 5.2f, "Splash")]
    [InlineData("Splash", 9.2f, "MiniGameMatch")]
    public void AGreetingLeadsOn(string scene, float seconds, string next)
    {
        using var stage = Stage.Open("EmojiPuzzle", scene, s => s.Common.Set("AgePanelPuzzle", 1));
        // Stops .4 seconds short, so the greeting may end neither too early nor too late: the
        // first must still stand at 4.8 seconds and be gone at 5.2.
        stage.Run(seconds - .4f);
        Assert.Equal(scene, stage.SceneName);
        stage.Run(.4f);
        Assert.Equal(next, stage.SceneName);
    }

    [Fact]
    public void TheNoticeComesAndGoesWithTheNetwork()
    {
        bool online = true;
        // The platform asks the local variable through the function, so setting it later switches
        // the network in the middle of the run.
        using var stage = Stage.Open("EmojiPuzzle", "MiniGameMatch", s => s.Common.Set("AgePanelPuzzle", 1), platform: new() { Online = () => online });
        var notice = stage.Session.Scene.Stage.Add("notice").Add<InternetConnectivityCheck>();
        stage.Run(.5f);
        Assert.False(notice.IsShown);
        online = false;
        stage.Run(3.1f);
        // OK pressed while still offline must leave the notice standing; pressed online, it takes
        // it away.
        notice.OnClickOKtoCheckConnection();
        stage.Run(1);
        Assert.True(notice.IsShown);
        online = true;
        notice.OnClickOKtoCheckConnection();
        stage.Run(.6f);
        Assert.False(notice.IsShown);
    }

    [Fact]
    public void AShakeEndsWhereItBegan()
    {
        using var stage = Stage.Open("EmojiPuzzle", "MiniGameMatch", s => s.Common.Set("AgePanelPuzzle", 1));
        var shake = stage.Session.Scene.Stage.Add("shaken", 7, 9).Add<CameraShakeAddOn_Updated>();
        shake.ShakeCamera = true;
        stage.Run(.1f);
        Assert.NotEqual(new(7, 9), shake.Object.Position);
        // Asked again in mid-shake, when the object is off its place. The start must still be (7,
        // 9) and not where it happens to be.
        shake.ShakeCamera = true;
        stage.Run(.5f);
        Assert.Equal((new(7, 9), 0f), (shake.Object.Position, shake.Object.Turn));
    }

    /// <summary>
    /// 439 by 1000 is .439 wide for its height and gives 0, the width; 3 by 4 is .75 and gives 1.
    /// </summary>
    [Fact]
    public void SlimStagesMatchTheirWidth() => Assert.Equal((0f, 1f), (MultiRez.Match(439, 1000), MultiRez.Match(3, 4)));
}
