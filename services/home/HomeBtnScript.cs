/*
 * Reports game and level as exited, then starts the loading panel; without a panel, or once under
 * way, nothing happens.
 */
namespace Tessarine.Services;

/// <summary>What a game's home button does.</summary>
public static class HomeBtnScript
{
    public static void Home()
    {
        if (LoadingOnHomeBtn.instance is not { IsOnTheWay: false } way) return;
        EventsManager.SendGameFinished(GameStatus.Exit);
        EventsManager.SendLevelFinished(LevelStatus.Exit);
        way.EnableLoading();
    }
}
