namespace Tessarine.Games.Drawing.Glass;

/// <summary>The label over a level. It names the level; once all are done and they come at random, it counts on.</summary>
static class LevelTextSet
{
    sealed class Choice { public string Level = ""; }

    /// <summary>Chosen from the list, a level keeps its own number.</summary>
    public static void Choose(Session session, string level) => session.GameState<Choice>().Level = level;

    public static string Text(Session session, int level) =>
        $"L e v e l  {(BrimwellPreferences.Level > BrimwellStatic.BrimwellTotalLevels && session.GameState<Choice>().Level != $"{level}" ? BrimwellPreferences.LevelNumber : level)}";
}
