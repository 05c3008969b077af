using Tessarine.Services;

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Runs the scene: level, clock, win and loss. The boosters have a file of their own.</summary>
public sealed partial class NutBoltManager : Component
{
    const string InterstitialKey = "NutBolt", ReportName = "WoodScrew";
    const float ConfettiAfter = .2f, PanelAfter = .2f, QuietTick = .35f, RemindEvery = 1.8f;
    static readonly TimeSpan LastMinute = TimeSpan.FromMinutes(1);

    public static NutBoltManager? inst => Session.Current.Find<NutBoltManager>();

    public LevelOrder Order = null!;
    public GameAudio sounds = null!;
    public Label timerText = null!, levelText = null!;
    public SceneObject clock = null!, restartBtn = null!;
    public WoodScrewLevelManager levelManager = null!;

    public TimeSpan timeToCheck = TimeSpan.FromSeconds(WoodLevels.Seconds);
    public TimeSpan timeTaken { get; private set; }
    public float timeSeconds { get; set; }
    /// <summary>The clock runs; it stops for good with the first outcome.</summary>
    public bool updateTime { get; private set; }
    string lastTime = "";
    /// <summary>The panels that may lie over the board.</summary>
    public readonly List<SceneObject> objectsToCheck = [];

    protected override void OnStart()
    {
        levelManager.Completed = LevelCompleted;
        LoadLevel();
        CheckPowerupButtons();
        BigBanner.instance.bannerBigBannerHide();
    }

    /// <summary>The board lies there already; now it counts.</summary>
    void LoadLevel()
    {
        if (!Order.IsRandom) LevelStart(Order.Level + 1);
        ShowTime(timeToCheck);
        updateTime = true;
        sounds.PlayBGM();
        Repeat(RemindOfWaysOn, RemindEvery, RemindEvery);
    }

    /// <summary>A board without a free hole isn't lost yet, but it goes on only by way of the buttons, or a lock. The first level says what to touch.</summary>
    void RemindOfWaysOn()
    {
        if (levelManager.IsStuck || levelManager.IsGoingRound)
        {
            foreach (var button in new[] { restartBtn, undoBtn.Object, undoBlocker, screwDriverBtn.Object, screwDriverBlocker })
                if (button.Active) button.Punch(.05f, .4f);
            foreach (var hole in levelManager.holes) if (hole.isAdBlocked) hole.adBlocker!.Punch(.2f, .4f);
        }
        if (Order.Level == 0) levelManager.Invite();
    }

    // ------------------------------------------------------------------ reports

    void LevelStart(int level)
    {
        if (!Order.Reports) return;
        Log.Info($"Level Start Event >> {level}");
        VADivoderor.inst.ReportEvent("LevelStarted", ReportName, $"Level{level}");
        EventsManager.LevelNumber = level;
        EventsManager.SendLevelStarted();
    }

    void LevelComplete(int level) => LevelEnd("Complete", "LevelCompleted", level, LevelStatus.Win);
    void LevelFail(int level) => LevelEnd("Fail", "LevelFailed", level, LevelStatus.Fail);

    void LevelEnd(string what, string name, int level, LevelStatus status)
    {
        if (!Order.Reports) return;
        Log.Info($"Level {what} Event >> {level}");
        VADivoderor.inst.ReportEvent(name, ReportName, $"Level{level}");
        EventsManager.SendLevelFinished(status);
    }

    // ------------------------------------------------------------------ the clock

    protected override void OnStep() { if (updateTime) UpdateTime(); }

    void UpdateTime()
    {
        timeSeconds += Time.Delta;
        timeTaken = TimeSpan.FromSeconds((int)timeSeconds);
        var remaining = timeToCheck - timeTaken;
        if (remaining <= TimeSpan.Zero) remaining = TimeSpan.Zero;
        ShowTime(remaining);
        if (remaining == TimeSpan.Zero) LevelFailed();
    }

    void ShowTime(TimeSpan left)
    {
        string text = $"{left:mm\\:ss}";
        if (text == lastTime) return;
        timerText.Text = lastTime = text;
        bool last = left <= LastMinute;
        GameAudio.Play(GameAudio.timeTick, last ? 1 : QuietTick);
        if (!last) return;
        timerText.Colour = Pal.Honey.Light;
        clock.Punch(.08f, .4f);
    }

    // ------------------------------------------------------------------ how it ends

    /// <summary>The level has lost its last plank. The win is stored now, whichever way the player leaves.</summary>
    void LevelCompleted()
    {
        if (!updateTime) return;
        updateTime = false;
        if (Order.Win()) LevelComplete(Order.Stored);
        sounds.PlayWin();
        AdCaller._inst.callInterLevels(InterstitialKey);
        Run(Celebrate());
    }

    IEnumerator<Wait> Celebrate()
    {
        yield return Wait.Seconds(ConfettiAfter);
        sounds.Confetti();
        yield return Wait.Seconds(PanelAfter);
        if (LoadingOnHomeBtn.instance is { IsOnTheWay: true }) yield break;
        WinPanel();
        TakeAdjustProgresEvents.inst.checkMiniLevels();
    }

    void LevelFailed()
    {
        if (!updateTime) return;
        updateTime = false;
        AdCaller._inst.callInterLevels(InterstitialKey);
        levelManager.LevelFailed();
        sounds.PlayLose();
        LosePanel();
        LevelFail(Order.Number);
    }

    public void WinPanel()
    {
        objectsToCheck.Add(Services.WinPanel.Show(Scene, NextLevelPressed, replay: Restart).Object);
        BigBanner.instance.bannerBigBannerShow();
    }

    public void LosePanel()
    {
        int down = levelManager.woodCollected, all = levelManager.woods.Length;
        Services.LosePanel.Show(Scene, "Time's up", $"{down} of {all} planks are down", Restart, (float)down / all);
        BigBanner.instance.bannerBigBannerShow();
    }

    public bool AreObjectsOn() => objectsToCheck.Exists(o => o.Active) || Panel.OpenIn(Scene).Any();

    /// <summary>The win has moved the order on already.</summary>
    public void NextLevelPressed() => Session.Reload();

    public void Restart()
    {
        Order.Repeat();
        Session.Reload();
    }

    /// <summary>The same after a second; a won level counts first.</summary>
    public void ReloadScene(bool isLevelComplete)
    {
        if (isLevelComplete) Order.Win(); else Order.Repeat();
        DelayedAction(1, Session.Reload);
    }

    public void DelayedAction(float time, Action? action) { if (action != null) Call(action, time); }
    public void LevelTextUpdate() => levelText.Text = $"LEVEL {Order.Level + 1}";
    public void ResetGame() => levelManager.PutDown();

    // wins pay no coins here
    public void AddCoins(int coins) { }
    public void UpdateCoins() { }
}
