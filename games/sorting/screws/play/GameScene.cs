using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The controls around the board: level label, boosters, retry, and the way on after a loss.</summary>
public sealed partial class GameScene : BaseScene
{
    public const int FirstLevelWithRetry = 2, FirstLevelWithBoosters = 3;
    const int LeastUndos = 1, UndosGiven = 3;
    const float ButtonsY = 1796, ButtonsLeft = 214, ButtonsRight = 1040, Gap = 20;
    const float SkipDelay = .05f;

    TockenManagerNutBolt redo = null!, addPile = null!, removeBoom = null!, removeCage = null!;

    /// <summary>The one of the running scene.</summary>
    public static GameScene instance => Session.Current.Find<GameScene>()!;

    internal GamePlayController Play { get; set; } = null!;
    PlayerContain Contain => Play.playerContain;

    public Button btnReturn => redo.hintButton;
    public Button btnAddPile => addPile.hintButton;
    public Button btnRemoveBoom => removeBoom.hintButton;
    public Button btnRemoveCage => removeCage.hintButton;
    public Button btnReload { get; private set; } = null!;
    public LevelLabel tvLevel { get; private set; } = null!;
    /// <summary>All are told of every booster, whichever it was, but not of an undo by its button.</summary>
    public Action? onRedoUsed, onAddPileUsed, onRemoveBombUsed, onRemoveCageUsed;

    public void Init()
    {
        int level = Contain.Level;
        if (UseProfile.RedoBooster < LeastUndos) UseProfile.RedoBooster += UndosGiven;
        var bar = TopBar.Add(Scene, "", gear: ShowPause).AskFirst();
        btnReload = FootRow.Add(Scene, OnClickRetry).Child("retry")!.Need<Button>();
        tvLevel = bar.Object.Add("tvLevel", 540, 0).Add<LevelLabel>(l => l.Text = $"LEVEL \n{level}");

        bool Flies() => Contain.IsAnyMoving && !Play.isLevelEnd;
        redo = TockenManagerNutBolt.Add<TockenManagerNutBoltRedo>(Object, "btnReturn", t =>
            (t.IsTooEarly, t.CanBeUsed, t.onBoosterUsed, t.onBoosterRewarded, t.disableInteration) = (Flies, () => Play.returnController.CanReturn, HandleReturn, HandleReturn, false));
        addPile = TockenManagerNutBolt.Add<TockenManagerNutBoltAddPile>(Object, "btnAddPile", t =>
            (t.IsTooEarly, t.CanBeUsed, t.onBoosterUsed, t.onBoosterRewarded) = (Flies, () => Contain.CanAddPile, HandleAddPile, HandleAddPile));
        removeBoom = TockenManagerNutBolt.Add<TockenManagerNutBoltRemoveBomb>(Object, "btnRemoveBoom", t =>
            (t.CanBeUsed, t.onBoosterUsed, t.onBoosterRewarded, t.disableInteration) = (() => CanRemove(ExtralPlayType.Boom), HandleRemoveBoom, HandleRemoveBoom, false));
        removeCage = TockenManagerNutBolt.Add<TockenManagerNutBoltRemoveCage>(Object, "btnRemoveCage", t =>
            (t.CanBeUsed, t.onBoosterUsed, t.onBoosterRewarded, t.disableInteration) = (() => CanRemove(ExtralPlayType.LockBird), HandleRemoveCage, HandleRemoveCage, false));
        var events = EventDispatcher.Instance;
        events.RegisterListener(EventID.CHANGE_ADD_PILE, HandleShowTvAddPile);
        events.RegisterListener(EventID.CHANGE_REDO, HandleShowTvReturn);
        events.RegisterListener(EventID.CHANGE_REMOVE_BOOM, HandleShowTvRemoveBoom);
        events.RegisterListener(EventID.CHANGE_REMOVE_CAGE, HandleShowTvRemoveCage);
        InitRemovalPanel();
        PlaceButtons();
        HandOnOffTut();
        TellWhoIsStuck();
        Log.Info($"UseProfile.CurrentLevel : {level}");
    }

    /// <summary>Side by side beside retry; the remove boosters have a place only where there is something to remove.</summary>
    void PlaceButtons()
    {
        bool Has(StackObstacleKind kind) => Contain.Board.FirstActive(kind) >= 0;
        List<TockenManagerNutBolt> row = [redo, addPile];
        if (Has(StackObstacleKind.Bomb)) row.Add(removeBoom);
        if (Has(StackObstacleKind.Lock)) row.Add(removeCage);
        foreach (var remove in new[] { removeBoom, removeCage }) remove.Object.SetActive(row.Contains(remove));
        float width = (ButtonsRight - ButtonsLeft - Gap * (row.Count - 1)) / row.Count;
        for (int i = 0; i < row.Count; i++) row[i].Place(ButtonsLeft + width / 2 + i * (width + Gap), ButtonsY, width);
    }

    public void HandleShowTvReturn(object? payload = null) => redo.UpdateHintUI();
    public void HandleShowTvAddPile(object? payload = null) => addPile.UpdateHintUI();
    public void HandleShowTvRemoveBoom(object? payload = null) => removeBoom.UpdateHintUI();
    public void HandleShowTvRemoveCage(object? payload = null) => removeCage.UpdateHintUI();

    /// <summary>The first levels have fewer buttons.</summary>
    public void HandOnOffTut()
    {
        btnReload.Object.SetActive(Contain.Level >= FirstLevelWithRetry);
        btnReturn.Object.SetActive(Contain.Level >= FirstLevelWithBoosters);
        btnAddPile.Object.SetActive(Contain.Level >= FirstLevelWithBoosters);
    }

    protected override void OnStep()
    {
        Follow(btnRemoveBoom, StackObstacleKind.Bomb, Play.tut_RemoveBoom_Booster);
        Follow(btnRemoveCage, StackObstacleKind.Lock, Play.tut_RemoveLock_Booster);
    }

    /// <summary>A remove booster rests when nothing is left for it, and no hand points at it then.</summary>
    void Follow(Button button, StackObstacleKind kind, TutorialFunController lesson)
    {
        bool any = Contain.Board.FirstActive(kind) >= 0;
        if (button.Ready == any) return;
        button.Ready = any;
        button.Refresh();
        if (!any) lesson.currentTutorial?.IsCanEndTut();
    }

    /// <summary>The obstacles are there: now their lessons come.</summary>
    public void CheckExtralInLevel()
    {
        foreach (var extral in Play.extralPlayController.extralInGame)
            (extral.data.type == ExtralPlayType.Boom ? Play.tut_Extral_Boom : Play.tut_Extral_Lock).StartTut();
    }

    // ------------------------------------------------------------------ lost, again

    /// <summary>A bomb went off, or whoever else ends the level. However often, it is lost once, and a won one never.</summary>
    public void ShowLevelLoseFunc()
    {
        Contain.Board.Lose();
        if (Contain.Board.Outcome != StackOutcome.Lost) return;
        // behind the last level there is none to skip to
        var skip = Contain.Level < ScrewLevels.Count ? SecondWay.Rewarded(this, "Skip level", "Skip", SkipLevelOnRew) : null;
        Contain.Round.Lost("Boom!", "The bomb was faster", progress: Contain.SortedShare, second: skip);
    }

    public void SkipLevelOnRew() => Call(Contain.NextBtnFunction, SkipDelay);

    /// <summary>Back closes nothing here: the level stays.</summary>
    public override void OnEscapeWhenStackBoxEmpty() { }

    /// <summary>From the level on that has boosters, a way leads to the game's own home screen.</summary>
    void ShowPause()
    {
        if (Play.isLevelEnd) return;
        PausePanel.Show(Scene, Contain.Level >= FirstLevelWithRetry ? OnClickRetry : null,
            Contain.Level >= FirstLevelWithBoosters ? [new("Menu", OnClickMenu)] : null);
    }

    public void OnClickMenu()
    {
        EventsManager.SendLevelFinished(LevelStatus.Exit);
        Session.Load(HomeScreen.Name);
    }

    public void OnClickRetry()
    {
        // a level that is over goes on by its panel
        if (Play.isLevelEnd) return;
        Log.Info("Coment");
        RetryLevelLoseFunc();
    }

    public void RetryLevelLoseFunc() => Contain.Round.Retry();
}
