using Tessarine.Services;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>Announces the level that the scene shows, and leads on from it.</summary>
public sealed class LevelsController : Component
{
    public LevelProgress Progress = null!;
    /// <summary>The level of this scene, from 0.</summary>
    public int Index;

    protected override void OnStart()
    {
        int number = Index + 1;
        Log.Info($"levels.Length : {BottleLevels.All.Count}");
        Log.Info($"{number}");
        StaticsForEvents.EventLevelStart(BottleScene.Name, number);
        EventsManager.LevelNumber = number;
        EventsManager.SendLevelStarted();
        BigBanner.instance.bannerBigBannerHide();
    }

    public void NextLevel()
    {
        Progress.Choose(Index + 1);
        Session.Load(BottleScene.Name);
    }

    /// <summary>The skip has been paid. A level that is won meanwhile goes on by its own panel.</summary>
    public void SkipLevel()
    {
        if (Scene.Find<GameControllerColorSorting>() is { IsWon: true }) return;
        Progress.Win(Index);
        NextLevel();
    }

    public void PlayAgain()
    {
        EventsManager.RetryCount_LevelBasedEvent++;
        EventsManager.RetryCount_GameBasedEvent++;
        Progress.Choose(Index);
        Session.Load(BottleScene.Name);
    }

    public void HomeBtnFunc() => HomeBtnScript.Home();
}
