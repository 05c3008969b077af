using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>What the boosters do to the level. Their buttons have been paid.</summary>
partial class GameScene
{
    bool CanRemove(ExtralPlayType type) => !Play.isLevelEnd && Play.extralPlayController.GetExtraPlayBase(type) != null;

    public void HandleReturn() => TakeBack(tells: false);
    /// <summary>The same from elsewhere than the button; everybody hears of it.</summary>
    public void HandleReturn2() => TakeBack(tells: true);

    void TakeBack(bool tells)
    {
        Log.Info($"UseProfile.RedoBooster : {UseProfile.RedoBooster}");
        if (!Play.returnController.CanReturn) return;
        Play.returnController.HandleReturn();
        AfterBooster(Play.tut_BoosterRedo, tells);
    }

    public void HandleAddPile()
    {
        Contain.SpawnPileBooster();
        AfterBooster(Play.tut_BoosterAddPile);
    }

    public void HandleRemoveBoom()
    {
        Play.extralPlayController.GetExtraPlayBase(ExtralPlayType.Boom)?.PlayAnimEnd();
        AfterBooster(Play.tut_RemoveBoom_Booster);
    }

    public void HandleRemoveCage()
    {
        Play.extralPlayController.GetExtraPlayBase(ExtralPlayType.LockBird)?.PlayAnimEnd();
        AfterBooster(Play.tut_RemoveLock_Booster);
    }

    /// <summary>Only says that it was pressed: the next level comes by the win panel.</summary>
    public void HandleNextLevelButton()
    {
        Log.Info("Comment next btn");
        Play.Music.PlayClickSound();
    }
    public void OnClickShowReward() => Log.Info("Coment");

    void AfterBooster(TutorialFunController lesson, bool tells = true)
    {
        RemindWhenStuck();
        lesson.NextTut();
        EventsManager.BoosterCount++;
        if (tells) TellBoosterUsed();
    }

    /// <summary>Where no way to win is left, the player is told until there is one again.</summary>
    public void RemindWhenStuck()
    {
        isStuck = StackSolver.IsDeadEnd(Contain.Board);
        bool Helps(Button button, Action<StackBoard> use)
        {
            if (!isStuck || !button.Object.ActiveSelf) return false;
            var board = Contain.Board.Copy();
            use(board);
            return !StackSolver.IsDeadEnd(board);
        }
        bool Clears(Button button, StackObstacleKind kind) => Contain.Board.FirstActive(kind) is >= 0 and var next && Helps(button, b => b.Remove(next));
        // the bomb first: a post gives a board room, but no time
        wayOut = Clears(btnRemoveBoom, StackObstacleKind.Bomb) ? btnRemoveBoom
            : Contain.HasRoomForPile && Helps(btnAddPile, b => b.AddPost()) ? btnAddPile
            : Clears(btnRemoveCage, StackObstacleKind.Lock) ? btnRemoveCage : null;
    }
    bool isStuck;
    /// <summary>The booster that makes the level solvable again.</summary>
    public Button? wayOut { get; private set; }

    void TellWhoIsStuck()
    {
        Tell(null, btnReturn.Object.ActiveSelf ? "Can't be solved any more: undo, or start again" : "Can't be solved any more: start again");
        Tell(btnAddPile, "Dead end: undo, or add a post");
        Tell(btnRemoveCage, "Dead end: undo, or open a lock");
        Tell(btnRemoveBoom, "Dead end: undo, or remove the bomb");
        void Tell(Button? help, string text) =>
            WayOn.Tell(Scene, () => isStuck && wayOut == help && !Play.isLevelEnd, text, [btnReturn.Object, (help ?? btnReload).Object]);
    }

    void TellBoosterUsed() { foreach (var told in new[] { onRedoUsed, onAddPileUsed, onRemoveBombUsed, onRemoveCageUsed }) told?.Invoke(); }

    // ------------------------------------------------------------------ granted for a rewarded pause

    public void IncreaseRedoOnRewarded() { UseProfile.RedoBooster++; ShowGift(GiftType.RedoBooster); }
    public void AddPileOnRewarded() { UseProfile.AddPileBooster++; ShowGift(GiftType.AddPileBooster); }
    public void BombRemoveOnRewarded() { UseProfile.CurrentNumRemoveBomb++; ShowGift(GiftType.RemoveBoomBooster); }
    public void CageRemoveOnRewarded() { UseProfile.CurrentNumRemoveCage++; ShowGift(GiftType.RemoveCageBooster); }

    /// <summary>It has been credited; the popup only shows it.</summary>
    void ShowGift(GiftType what)
    {
        PopupRewardBase.Setup().Show([new(what, 1)]);
        TellBoosterUsed();
    }
}
