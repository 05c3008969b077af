namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>
/// Undo and screwdriver. Their buttons ask first and take the price; only then are these called. Once the free use is
/// spent and no token is left, a blocker lies over the button and offers to fill it up again for a short pause.
/// </summary>
public sealed partial class NutBoltManager
{
    public const string UndoKey = "Undo", ScrewDriverKey = "ScrewDriver";

    public TockenManagerScript undoBtn = null!, screwDriverBtn = null!;
    public SceneObject undoBlocker = null!, screwDriverBlocker = null!;
    bool undoBlocked, screwDriverBlocked;

    /// <summary>A new level is kind: a blocker stays away while the other booster still has its free use.</summary>
    public void CheckPowerupButtons()
    {
        undoBlocked = IsUndoBlockedFirstTime() != 1 && Purse.FreeUses(ScrewDriverKey) != 1;
        screwDriverBlocked = IsScrewDriverBlockedFirstTime() != 1 && Purse.FreeUses(UndoKey) != 1;
        UpdateUiOfTokens();
    }

    /// <summary>Nothing stored yet means that the free use is still there.</summary>
    public int IsUndoBlockedFirstTime() => Session.Store.Common.GetInt(UndoKey, 1);
    public int IsScrewDriverBlockedFirstTime() => Session.Store.Common.GetInt(ScrewDriverKey, 1);

    public void Undo()
    {
        if (!levelManager.CanUndo) return;
        levelManager.UndoLastMove();
        undoBlocked = Purse.FreeUses(UndoKey) == 0;
        CountBooster();
    }

    public void ScrewDriver()
    {
        if (!levelManager.CanUseScrewDriver) return;
        levelManager.PutDown();
        // no undo reaches back past the screw that is lost now
        levelManager.ClearLastMove();
        levelManager.ReadyScrewDriver();
        screwDriverBlocked = Purse.FreeUses(ScrewDriverKey) == 0;
        CountBooster();
    }

    /// <summary>Whoever leaves, or is out of time, with the screwdriver still in his hand hasn't used it.</summary>
    protected override void OnDestroyed()
    {
        if (levelManager.isScrewDriver) Purse.SetFreeUses(ScrewDriverKey, Purse.FreeUses(ScrewDriverKey) + 1);
    }

    void CountBooster()
    {
        EventsManager.BoosterCount++;
        UpdateUiOfTokens();
    }

    public void GiveUndoReward() { Purse.SetFreeUses(UndoKey, 1); undoBlocked = false; UpdateUiOfTokens(); }
    public void GiveScrewDriverReward() { Purse.SetFreeUses(ScrewDriverKey, 1); screwDriverBlocked = false; UpdateUiOfTokens(); }

    public void UndoRewarded() => Refill(undoBtn, undoBlocker, GiveUndoReward);
    public void ScrewDriverRewarded() => Refill(screwDriverBtn, screwDriverBlocker, GiveScrewDriverReward);

    /// <summary>Offered only where it can act, and then it does so at once.</summary>
    void Refill(TockenManagerScript button, SceneObject blocker, Action give)
    {
        if (!button.CanBeUsed()) { blocker.Need<Button>().Refuse(); return; }
        Rewards.Ask(this, button.boosterKey, () => { give(); button.OnHintButtonClick(); });
    }

    /// <summary>While the screwdriver turns, neither booster can be pressed.</summary>
    public void ClosePowerupButtons(bool useTime = false, float time = 0)
    {
        SetReady(false);
        if (useTime) Call(ReactivePowerupButtons, time);
    }

    public void ReactivePowerupButtons()
    {
        SetReady(true);
        UpdateUiOfTokens();
    }

    void SetReady(bool ready)
    {
        foreach (var b in new[] { undoBtn.hintButton, screwDriverBtn.hintButton }) { b.Ready = ready; b.Refresh(); }
    }

    void UpdateUiOfTokens()
    {
        undoBtn.UpdateHintUI();
        screwDriverBtn.UpdateHintUI();
        Cover(undoBtn, undoBlocker, undoBlocked);
        // nobody is asked to fill up what is in his hand
        bool aims = levelManager.isScrewDriver;
        Cover(screwDriverBtn, screwDriverBlocker, screwDriverBlocked && !aims);
        screwDriverBtn.hintRewardedIcon.Object.Alpha = aims ? 0 : 1;
    }

    /// <summary>As long as there are tokens, they pay.</summary>
    static void Cover(TockenManagerScript button, SceneObject blocker, bool blocked)
    {
        blocked &= Purse.Tokens == 0;
        blocker.SetActive(blocked);
        button.Object.SetActive(!blocked);
    }
}
