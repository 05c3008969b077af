using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue;
using Tessarine.Games.Rescue.Pins;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.Pins;

public class PinTests
{
    const int WithBomb = 10;

    static Stage Play(int level, params int[] pins)
    {
        var stage = Stage.Open(nameof(GameName.PinPulling), PinScene.SceneName, s => s.Section(Preferences.Section).Set(Preferences.PinPullLevel, level));
        stage.Run(1);
        foreach (int pin in pins) { var at = stage.Find<LevelManager>().pins[pin].Rod.Ring; stage.Press(at.X, at.Y); stage.Run(2); }
        return stage;
    }

    [Fact]
    public void AWinIsStoredAndPaidAtOnceAndOnlyTheFirstTime()
    {
        using var stage = Play(1, 0);
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Ended, 15));
        Assert.Equal((2, 20), (stage.Store.Section(Preferences.Section).GetInt(Preferences.PinPullLevel), Preferences.GetToiletPoints()));
        stage.PressWhenReady("replay");
        stage.Run(1);
        Assert.Equal(1, stage.Find<LevelRun>().Number);
        var ring = stage.Find<LevelManager>().pins[0].Rod.Ring;
        stage.Press(ring.X, ring.Y);
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Ended, 15));
        Assert.Equal((2, 20), (stage.Store.Section(Preferences.Section).GetInt(Preferences.PinPullLevel), Preferences.GetToiletPoints()));
    }

    [Fact]
    public void ABombAmongTheBallsLosesForGood()
    {
        var level = PinLevels.All[WithBomb - 1];
        int bomb = Enumerable.Range(0, level.Pins.Length).Except(level.Order).First();
        using var stage = Play(WithBomb, [bomb, .. level.Order]);
        stage.RunUntil(() => stage.Find<LevelRun>().Ended, 15);
        Assert.Equal(LevelStatus.Fail, stage.Find<LevelRun>().Outcome);
    }
}
