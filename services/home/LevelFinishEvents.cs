namespace Tessarine.Services;

/// <summary>What the buttons of a win or lose panel report.</summary>
public static class LevelFinishEvents
{
    /// <summary>The ordinary home button of such a panel.</summary>
    public static void GoHome()
    {
        HomeEvent();
        LoadingOnHomeBtn.instance?.EnableLoading();
    }

    public static void HomeEvent()
    {
        var category = EventsManager.gameCategory;
        EventsManager.SendGameFinished(GameStatus.Exit);
        if (category == GameCategory.Level) EventsManager.SendLevelFinished(LevelStatus.Exit);
    }

    public static void RetryEvent()
    {
        if (GameTable.Running(Session.Current) is { CountsRetries: true }) EventsManager.CountRetry();
    }
}
