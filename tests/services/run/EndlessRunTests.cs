/*
 * Checks a run without levels: when a score becomes the stored best, and that a run ends once and
 * can then begin again.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class EndlessRunTests
{
    [Fact]
    public void ABestScoreIsStoredAsSoonAsItIsPassed()
    {
        using var stage = Stage.Of(s => EndlessRun.Begin(s, new("Test")), store => store.Section("Test").Set("BestScore", 50));
        var run = stage.Find<EndlessRun>();
        // Equalling the stored 50 is no record; 51 is, and is stored before the run ends.
        run.Score = 50;
        Assert.False(run.IsRecord);
        run.Score = 51;
        Assert.Equal((true, 51), (run.IsRecord, stage.Store.Section("Test").GetInt("BestScore")));
        bool again = false;
        Assert.True(run.End(again: () => again = true));
        // A run that has already ended refuses a second end.
        Assert.False(run.End());
        stage.Run(3);
        stage.Press("retry");
        stage.Run(1);
        // The button called the callback and set the same run back to a score of 0.
        Assert.Equal((true, 0, false), (again, run.Score, run.Ended));
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }
}
