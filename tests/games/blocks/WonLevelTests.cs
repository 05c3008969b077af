/*
 * Wins level 1 of three block games by their recorded solution and presses "retry" at once, to see
 * that the win isn't thrown away.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Blocks;

/// <summary>What holds in every game of the family that has levels.</summary>
public class WonLevelTests
{
    [Theory]
    [InlineData("Lissandre")]
    [InlineData("DudovUraz")]
    [InlineData("HexaPuzzle")]
    public void AgainTakesNoWinAwayBeforeItsPanelHasCome(string game)
    {
        var record = BlocksGames.All.Single(g => g.Key == game);
        using var stage = record.OpenLevel(1);
        var run = stage.Find<LevelRun>();
        Assert.Equal(LevelStatus.Win, record.Solve(stage, 1));
        Assert.True(run.Ended);
        // The same LevelRun must still be there .3 s later: a restart would have brought another
        // one.
        stage.Press("retry");
        stage.Run(.3f);
        Assert.Same(run, stage.Find<LevelRun>());
    }
}
