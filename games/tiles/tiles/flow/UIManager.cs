namespace Tessarine.Games.Tiles;

/// <summary>The course of one play of a level: its start, its moves, its end, and what comes after.</summary>
public sealed partial class UIManager : Component
{
    /// <summary>World units by which the board lies above its own place, so that the tray has room below.</summary>
    public const float BoardUp = 3;
    const float SeventhSlotAfter = .5f, OpenTutorialAfter = .8f;
    /// <summary>From the move that loses to the panel.</summary>
    const float LosePause = .95f, BombPause = 1.8f;

    /// <summary>Coins for the first levels; all others bring what is usual.</summary>
    static readonly int[] levelCoins = [10, 10, 15, 15, 20];
    const int UsualCoins = 10;

    public static UIManager? inst => Session.Current.Find<UIManager>();

    public required LevelLoader levelLoader { get; set; }
    public Pile Pile { get; set; } = null!;
    public InputController Board { get; set; } = null!;
    public LevelManager Level => levelLoader.level!;
    LevelRun Round => levelLoader.Round;
    /// <summary>Won or lost: nothing else can happen to this play.</summary>
    public bool isLevelEnded => Round.Ended;

    /// <summary>Half the height that the camera shows of the world, for a grid of that size.</summary>
    public static float CameraSize(int gridSize) => 10 + 5.7f * Math.Clamp((gridSize - 4) / 8f, 0, 1);

    /// <summary>Something lies above the board, or the player is leaving.</summary>
    public bool IsFrontObjectActive() => Time.IsHeld || Session.IsLoading || Panel.OpenIn(Scene).Any();

    protected override void OnStart()
    {
        UserInactivityChecker.instance.isAdTimerAvailable = true;
        GameAudio.inst?.PlayStartUp();
        Call(Level.holder.ConvertTo8Tile, SeventhSlotAfter);
        SetTimer();
        CheckForTutorial();
        Call(OpenTutorial, OpenTutorialAfter);
    }

    protected override void OnStep()
    {
        if (isTimerRunning && !IsFrontObjectActive()) TimerUpdate();
    }

    // ------------------------------------------------------------------ moves

    public void Pick(Tile tile)
    {
        GameAudio.inst?.PlayTileClick(Level.holder.holdTiles.Count);
        Vibrate(20);
        Level.Pick(tile);
        Settle();
        if (hand != null) TutorialPicked();
        if (isUndoTutorial && Level.IsUndo && !isLevelEnded) PointAtBooster("undo");
    }

    /// <summary>The player has done something here: starting again costs a life.</summary>
    public bool isTouched { get; private set; }

    /// <summary>The picture follows, and the level ends when the rules say so.</summary>
    void Settle()
    {
        isTouched = true;
        Pile.Settle();
        switch (Level.Outcome)
        {
            case Outcome.Playing: break;
            case Outcome.Won: OnLevelCompleted(); break;
            case Outcome.Bomb: OnBombFail(); break;
            default: OnLevelFailed(); break;
        }
    }

    public void Vibrate(long milliseconds) { if (Preferences.VibrateState == 1) Session.Platform.Vibrate(milliseconds); }

    /// <summary>Nothing may come between for so long.</summary>
    void Hold(float seconds)
    {
        Level.Busy++;
        Call(() => Level.Busy--, seconds);
    }

    void End()
    {
        isTimerRunning = false;
        UserInactivityChecker.instance.isAdTimerAvailable = false;
        Board.UnHoldAllTiles();
        EndPointing();
    }

    // ------------------------------------------------------------------ won

    const int MostFlying = 10;
    /// <summary>Above the win panel, beneath all that it opens.</summary>
    const int BalanceLayer = Panel.BaseLayer - 5;

    int? shownCoins;
    /// <summary>What the counter shows: a win's coins are there at once, but are seen only as they arrive.</summary>
    public int ShownCoins => shownCoins ?? Preferences.Coins;

    /// <summary>The balance stands above the win panel, and rises with the coins that fly there.</summary>
    public void CountUp(Vector2 from, int coins, float after = 0)
    {
        if (Scene.Find<TopBar>()?.Object is { } bar && bar.Child("tokens") is { } balance) balance.Layer = BalanceLayer - bar.Layer;
        int flying = Math.Min(coins, MostFlying), arrived = 0;
        Scene.FlyCoins(from, TopBar.CounterPlace, flying, () =>
        {
            shownCoins += coins * (arrived + 1) / flying - coins * arrived / flying;
            arrived++;
        }, after, BalanceLayer);
    }

    static int CoinsFor(int level) => level >= 0 && level < levelCoins.Length ? levelCoins[level] : UsualCoins;

    /// <summary>All that a win brings is stored now, once; the panel counts up from what was before.</summary>
    public void OnLevelCompleted()
    {
        bool daily = Static.isPlayingDailyChallenge;
        int coins = daily ? Static.dailyChallengeCoins : isTimerLevel ? GetTimerCoins() : CoinsFor(levelLoader.loadLevel), chest = Preferences.ChestCount;
        if (!Round.Won(panel: () => CompletePanel.Show(this, coins, daily ? null : chest))) return;
        End();
        Static.isLevelComplete = true;
        shownCoins = Preferences.Coins;
        Preferences.Coins += coins;
        Preferences.FreeGiftTaken = 0;
        if (!daily)
        {
            Preferences.PiggyBankCoins = Math.Min(PiggyBank.maxCoins, Preferences.PiggyBankCoins + coins);
            CompletePanel.Count();
            if (Level.generator.levelData.isRandom) Preferences.Deal++;
        }
        if (!Round.IsReplay) Static.FbLevelCompleteEvent(Round.Number);
    }

    public void NextLevel()
    {
        Static.cameFromGameplay = true;
        if (Static.isPlayingDailyChallenge) Session.Load(MenuScene.Menu); else Round.Next();
    }

    // ------------------------------------------------------------------ lost

    public void OnLevelFailed()
    {
        if (!isLevelEnded && Level.Outcome == Outcome.TrayFull) Pile.Tray.Overflow(Pile.ClickTime);
        Failed(LosePause);
    }

    /// <summary>The bomb shakes and bursts first.</summary>
    public void OnBombFail()
    {
        if (!isLevelEnded) Pile.Blast(Level.bombTiles);
        Failed(BombPause);
    }

    void Failed(float pause)
    {
        if (Round.Lost(panelAfter: pause, panel: () => { if (Static.isPlayingDailyChallenge) ShowChallengeFail(); else FailPanel.Show(this); })) End();
    }

    public void CallOneMoreChance(Action granted)
    {
        Static.SetRewardInLevel(levelLoader.loadLevel + 1, "OneMoreChance");
        ShowRewarded("OneMoreChance", () => { granted(); OneMoreChanceReward(); });
    }

    void OneMoreChanceReward()
    {
        Static.RewardPlacementEvent("OneMoreChance");
        var end = Level.Outcome;
        Pile.Recover(Level.bombTiles);
        Round.Revive();
        UserInactivityChecker.instance.isAdTimerAvailable = true;
        Level.Revive();
        if (isTimerLevel)
        {
            if (levelTime < LowTime) AddTimeToTimer();
            isTimerRunning = true;
        }
        if (end != Outcome.Bomb) Run(EmptyTray());
    }

    /// <summary>Move by move, until one tile is left; then the board is shuffled.</summary>
    IEnumerator<Wait> EmptyTray()
    {
        const float each = .2f;
        Level.Busy++;
        while (Level.holder.holdTiles.Count > 1 && Level.UndoLastMove())
        {
            Pile.Settle();
            yield return Wait.Seconds(each + .02f);
        }
        Level.Busy--;
        Shuffle();
    }

    /// <summary>A pause that pays. Who leaves the scene meanwhile gets nothing, and loses nothing.</summary>
    public void ShowRewarded(string placement, Action reward) => Rewards.Ask(this, placement, () => { reward(); Static.RewardInLevelEvent(); }, () => Static.rewardedInLevel = false);

    // ------------------------------------------------------------------ ways on

    public bool AgainCostsLife => isTouched && !Lives.AreEndless;

    /// <summary>Once more: that costs a life, unless nothing has been touched yet. With none left the menu offers new ones.</summary>
    public void GiveUpAndTryAgain()
    {
        if (Session.IsLoading) return;
        if (AgainCostsLife) Lives.Spend();
        Static.AfterFailRestartEvent(levelLoader.loadLevel + 1);
        if (Lives.IsEmpty) Session.Load(MenuScene.Menu); else Round.Retry();
    }

    public void LeaveToMenu()
    {
        Static.cameFromGameplay = true;
        EventsManager.SendLevelFinished(LevelStatus.Exit);
        Session.Load(MenuScene.Menu);
    }

    // ------------------------------------------------------------------ the daily challenge

    void ShowChallengeFail() => LosePanel.Show(Scene, "Oh no!", "Try it another time", TryAgainChallenge, home: OnBackChallenge);

    void TryAgainChallenge()
    {
        Preferences.DailyChallengeFailLevel = Static.dailyChallengePlayIndex;
        OnBackChallenge();
    }

    void OnBackChallenge()
    {
        Static.cameFromGameplay = Static.dailyChallengeFailed = true;
        Session.Load(Session.HubIndex);
    }
}
