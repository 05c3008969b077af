namespace Tessarine.Services;

/// <summary>What the buttons of a win or lose panel report. A retry is counted by its level run; <see cref="RetryEvent"/> is for a panel without one.</summary>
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

    /// <summary>Counts where the running game's record says so.</summary>
    public static void RetryEvent()
    {
        if (GameTable.Running(Session.Current)?.CountsRetriesIn == Session.Current.Scene.Name) EventsManager.CountRetry();
    }
}
