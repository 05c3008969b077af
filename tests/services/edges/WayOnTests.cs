/*
 * Checks that a hint appears once the player has been stuck for a second, goes when there is a way
 * again, and stays away after the level has ended.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class WayOnTests
{
    [Fact]
    public void WhoIsStuckIsToldASecondLaterUntilThereIsAWayAgain()
    {
        bool stuck = false;
        using var stage = Stage.Of(s =>
        {
            var run = LevelRun.Begin(s, new("Test") { Count = 5 });
            var foot = FootRow.Add(s, run.Retry);
            WayOn.Tell(s, () => stuck, "Start again", [foot.Child("retry"), null]);
        });
        var told = stage.Find<WayOn>();
        stage.Run(2);
        Assert.False(told.IsShown);
        stuck = true;
        // Together with the .2 below this passes one second: hidden at .9, shown at 1.1.
        stage.Run(.9f);
        Assert.False(told.IsShown);
        stage.Run(.2f);
        Assert.True(told.IsShown);
        stuck = false;
        stage.Run(.1f);
        Assert.False(told.IsShown);
        stuck = true;
        // Still stuck, but the level is over, so even two seconds bring no hint.
        stage.Find<LevelRun>().Lost();
        stage.Run(2);
        Assert.False(told.IsShown);
    }
}
