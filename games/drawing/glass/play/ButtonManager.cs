namespace Tessarine.Games.Drawing.Glass;

/// <summary>What the buttons around a level do.</summary>
public sealed class ButtonManager : Component
{
    static BrimwellGameManager Game => BrimwellGameManager.instance!;

    public void Reload()
    {
        BrimwellAudio.instance?.PlayClick();
        Reload2();
    }
    /// <summary>Without a click.</summary>
    public void Reload2() => Game.Round.Retry();

    /// <summary>A level is left behind once it is won; the win has been stored and paid by then.</summary>
    public void NextLevel()
    {
        if (Game.Outcome != LevelStatus.Win) { Session.Play(Sounds.Wrong); return; }
        BrimwellAudio.instance?.PlayClick();
        Game.Round.Next();
    }

    /// <summary>Without a word to the reports, unlike the house's own home button.</summary>
    public void Home() => LoadingOnHomeBtn.instance?.EnableLoading();

    public void Hint()
    {
        EventsManager.Placement = "Hint";
        Game.Hint.Show();
    }

    /// <summary>Skips the level for a short pause. A decided one needs no skip.</summary>
    public void WatchRewardedVideo()
    {
        if (Game.Round.Ended) Session.Play(Sounds.Wrong); else Rewards.Ask(this, "Skip", NextLevelReward);
    }

    public void NextLevelReward()
    {
        if (!Game.Round.CanSkip) return;
        BrimwellPreferences.LevelNumber++;
        Game.Round.Skip();
    }

    public void Close() => Object.Parent?.SetActive(false);
    /// <summary>Buttons without a task of their own.</summary>
    public void Play() { }
    public void Ad() { }
}
