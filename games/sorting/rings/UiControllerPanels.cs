namespace Tessarine.Games.Sorting.Rings;

/// <summary>The panels that a scene of this game may have besides the board, and the buttons that change places.</summary>
partial class UiController
{
    /// <summary>0 from the splash until the player has pressed start.</summary>
    internal const string FirstTime = "FirstTime";
    const float PanelShrinks = .01f;

    /// <summary>The scene as it is has neither.</summary>
    public SceneObject? startingPanel, shareUI;
    /// <summary>Another set for a coin; and in its place, for a short pause.</summary>
    public SceneObject btnChangeRing = null!, btnWatchAd = null!;

    /// <summary>The start panel's button. After a splash the level begins anew behind it.</summary>
    public void GameStart()
    {
        Utilities.ButtonClickSound();
        startingPanel?.ScaleTo(.001f, PanelShrinks).Then(() =>
        {
            startingPanel.SetActive(false);
            if (Session.Progress.GetInt(FirstTime) != 0) return;
            gameManager.StartEvent();
            Session.Progress.Set(FirstTime, 1);
        });
    }

    /// <summary>Who leaves has seen the start panel.</summary>
    protected override void OnDestroyed() { if (startingPanel != null) Session.Progress.Set(FirstTime, 1); }

    public void HideShareUI() => shareUI?.SetActive(false);

    /// <summary>The level bar, 0 to 100. It only shows: points alone win a level.</summary>
    public float GetLevelSlider() => scoreBoard.Progress;
    public void SetLevelSlider(float f) => scoreBoard.Progress = f;

    public void ShowWatchAdButton() => Offer(pause: true);
    public void ShowChangeRingButton() => Offer(pause: false);
    void Offer(bool pause)
    {
        btnWatchAd.SetActive(pause);
        btnChangeRing.SetActive(!pause);
    }

    /// <summary>Before each new set: who has coins again pays with them.</summary>
    public void CheckAndShowWatchAdOption()
    {
        if (btnChangeRing.ActiveSelf) return;
        if (Coins.Coins > 0 || !btnWatchAd.ActiveSelf && !gameManager.enablePremiumFeatures) ShowChangeRingButton();
    }

    public void WatchForChange()
    {
        if (gameManager.CanChange) Rewards.Ask(this, "ChangeRing", () => { if (gameManager.ChangeRing(RingType.BIG_RING)) scoreBoard.ShowCombo(gameManager.Round.combo); });
    }

    /// <summary>The level again, from its start.</summary>
    public void HandlePlayButton() => Level.Retry();

    public void RateApp() => Utilities.RateApp();
    public void OpenTwitterPage() => Utilities.OpenTwitterPage();
    public void OpenFacebookPage() => Utilities.OpenFacebookPage();
    public void ContactUs() => Utilities.ContactUs();
    public void ButtonClickSound() => Utilities.ButtonClickSound();

    // for the buttons of panels that have nothing to show yet
    public void UpdateMuteButtons() { }
    public void ShowSettingsUI() { }
    public void HideSettingsUI() { }
    public void ShowLeaderboardUI() { }
    public void ShowShareUI() { }
    public void ShareScreenshot() { }
    public void OnCompleteRewardedAd() { }
}
