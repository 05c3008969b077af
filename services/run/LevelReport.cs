namespace Tessarine.Services;

/// <summary>
/// What is told of a level's or a round's course, the same for every game: the services know which level is played, and the
/// events bear the game's name.
/// </summary>
public static class LevelReport
{
    /// <param name="game">Nothing for a game that sends no events.</param>
    public static void Started(string? game, int level)
    {
        EventsManager.LevelNumber = level;
        EventsManager.SendLevelStarted();
        if (game != null) StaticsForEvents.EventLevelStart(game, level);
    }

    /// <param name="level">Nothing for an end that sends no event.</param>
    public static void Ended(string? game, int? level, LevelStatus status)
    {
        if (game == null || level == null) EventsManager.SendLevelFinished(status);
        else if (status == LevelStatus.Fail) StaticsForEvents.EventLevelFail(game, level.Value);
        else StaticsForEvents.EventLevelComplete(game, level.Value);
    }
}
