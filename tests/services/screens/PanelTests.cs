using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class PanelTests
{
    [Fact]
    public void APausePanelHoldsTheGameAndItsSwitchesSpeakForTheGameAlone()
    {
        using var stage = Stage.Of(s => { GameSound.Add(s, musicKey: "Music", soundKey: "Sound"); PausePanel.Show(s, () => { }); });
        stage.Run(.5f);
        Assert.Equal(0, stage.Session.Time.Scale);
        stage.Press("Sound");
        Assert.True(stage.Session.Mixer[Bus.Effects].Muted);
        Assert.False(StaticsForEvents.isSoundOnOff);
        stage.Press("go on");
        stage.Run(.5f);
        Assert.Equal(1, stage.Session.Time.Scale);
        stage.Find<GameSound>().Object.Destroy();
        Assert.False(stage.Session.Mixer[Bus.Effects].Muted);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVibrationRowStandsOnlyWhereSomethingCanVibrate(bool can)
    {
        var platform = can ? new Platform { Vibrate = _ => { } } : new Platform();
        using var stage = Stage.Of(s => PausePanel.Show(s, switches: [GameSwitch.Vibration(() => true, _ => { })]), platform: platform);
        Assert.Equal(can, stage.Session.Control("Vibration") != null);
    }

    [Fact]
    public void ALastChanceStandsStillWhileThePlayerIsAskedOrAwayAndEndsWithOneAnswer()
    {
        List<string> answers = [];
        using var stage = Stage.Of(s => LastChance.Show(s, "Full", "Go on?", "Yes", "Revive", () => answers.Add("granted"), () => answers.Add("over"), seconds: 3));
        stage.Run(1);
        stage.Press("continue");
        stage.Run(.5f);
        stage.Press("close"); // refused: the clock runs on
        stage.Run(1);
        stage.Session.HasFocus = false;
        stage.Run(3);
        stage.Session.HasFocus = true;
        Assert.Empty(answers);
        stage.Run(3);
        Assert.Equal(["over"], answers);
        LastChance.Show(stage.Scene, "Full", "Go on?", "Yes", "Revive", () => answers.Add("granted"), () => answers.Add("over"), seconds: 1);
        stage.Run(.5f);
        stage.Press("continue");
        stage.Run(4);
        Assert.Equal(["over", "granted"], answers);
    }

    [Fact]
    public void ATapThatMeetsTheLastChanceAsItComesIsNoAnswer()
    {
        using var stage = Stage.Of(_ => { });
        stage.Run(1);
        LastChance.Show(stage.Scene, "Full", "Go on?", "Yes", "Revive", () => { }, () => { });
        stage.Run(.15f);
        stage.Press(540, 1310);
        Assert.Single(Panel.OpenIn(stage.Scene));
        stage.Run(.6f);
        stage.Press(540, 1310);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void HomeAndEndTurnTheLevelListToItsFirstAndLastPage()
    {
        using var stage = Stage.Of(_ => { });
        LevelList.Show(stage.Scene, count: 45, done: 21, _ => { });
        stage.Run(.5f);
        foreach (var (key, level) in new[] { (Key.End, "level 45"), (Key.Home, "level 1") })
        {
            Assert.False(stage.CanPress(level));
            stage.Session.Input.KeyDown(key);
            stage.Run(.1f);
            stage.Session.Input.KeyUp(key);
            stage.Run(.4f);
            Assert.True(stage.CanPress(level));
        }
    }
}
