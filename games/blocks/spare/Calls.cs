using Tessarine.Games.Blocks.LineFill;
using Tessarine.Games.Blocks.PairLines;
using Tessarine.Games.Blocks.Placing;
using Tessarine.Services;

namespace Tessarine.Games.Blocks;

/// <summary>Reports of ends that these games don't have: nobody loses where lines are drawn, and Block Rows counts no levels.</summary>
public static class LevelCalls
{
    public static void LevelFail(this LissandreManager game, int level) => LevelReport.Ended(LissandreManager.Rules.Name, level, LevelStatus.Fail);

    /// <summary>The first level behind the list is still told of.</summary>
    public static void LevelFail(this LissandreManagerFill game, int level)
    {
        if (game.Session.Progress.GetInt(LissandreManagerFill.Rules.LevelKey) > LissandreManagerFill.Levels.Count) return;
        LissandreManagerFill.TellProgress("fail", level);
        LevelReport.Ended(LissandreManagerFill.Rules.Name, level, LevelStatus.Fail);
    }

    public static void LevelComplete(this QuorbelManager game, int level)
    {
        VADivoderor.inst.ReportEvent("LevelCompleted", "Quorbel", $"Level{level}");
        EventsManager.SendGameFinished(GameStatus.Win);
    }
}
