using Tessarine.Services;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>What the buttons around a level do. Whichever leaves the level first counts.</summary>
public sealed class ButtonManager : Component
{
    bool leaving;

    public void NextLevel() => Leave(BrimwellStatic.GetLevelToPlay(Random));

    public void Reload()
    {
        if (leaving) return;
        BrimwellAudio.instance?.PlayClick();
        Reload2();
    }

    public void Reload2()
    {
        if (leaving) return;
        leaving = true;
        EventsManager.RetryCount_LevelBasedEvent++;
        EventsManager.RetryCount_GameBasedEvent++;
        Session.Load(Scene.Name);
    }

    /// <summary>From a panel: how the level ended has been reported already.</summary>
    public void Home() => LoadingOnHomeBtn.instance?.EnableLoading();

    public void Hint()
    {
        EventsManager.Placement = "Hint";
        BrimwellGameManager.instance!.Hint.Show();
    }

    /// <summary>Skips the level for a short pause.</summary>
    public void WatchRewardedVideo()
    {
        if (leaving) return;
        if (!CanSkip) { Session.Play(Sounds.Wrong); return; }
        Rewards.Ask(this, "Skip", NextLevelReward);
    }

    /// <summary>A decided level needs no skip.</summary>
    public bool CanSkip => BrimwellGameManager.instance is { Outcome: Outcome.None };

    public void NextLevelReward()
    {
        int level = BrimwellGameManager.instance!.Level;
        if (BrimwellPreferences.Level == level) BrimwellPreferences.Level++;
        BrimwellPreferences.LevelNumber++;
        Leave(BrimwellStatic.GetLevelToPlay(Random));
    }

    void Leave(int level)
    {
        if (leaving) return;
        leaving = true;
        Session.Load($"{level}");
    }

    public void Close() => Object.Parent?.SetActive(false);
    /// <summary>Buttons without a task of their own.</summary>
    public void Play() { }
    public void Ad() { }
}
