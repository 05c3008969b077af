namespace Tessarine.Services;

/// <summary>What the home button of a win or lose panel reports; a retry is counted by the run that it begins anew.</summary>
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
}
