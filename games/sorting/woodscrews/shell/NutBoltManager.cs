namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Runs the scene: level, clock, win and loss. The boosters have a file of their own.</summary>
public sealed partial class NutBoltManager : Component
{
    const float ConfettiAfter = .2f, QuietTick = .35f, InviteEvery = 1.8f;
    /// <summary>Pieces; the panel brings more.</summary>
    const int Confetti = 60;
    static readonly TimeSpan LastMinute = TimeSpan.FromMinutes(1);

    public static NutBoltManager? inst => Session.Current.Find<NutBoltManager>();

    /// <summary>Levels are stored from 0 here. After the last one they come at random, and only losses of the first of them are reported.</summary>
    public static readonly LevelRules Rules = new("WoodScrew")
    {
        Count = WoodLevels.All.Count, LevelKey = "Levle", First = 0, RandomFrom = 1, GateKey = "NutBolt", WinPause = .7f, LosePause = .5f,
        Reports = run => run.IsSkipped || run.Label > WoodLevels.All.Count + (run.Outcome == LevelStatus.Fail ? 1 : 0) ? null : run.Label,
    };

    public required LevelRun Level;
    public int levelIndex => Level.Number - 1;
    public required GameAudio sounds;
    public Label timerText = null!, levelText = null!;
    public SceneObject clock = null!, restartBtn = null!;
    public required WoodScrewLevelManager levelManager;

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
    }

    /// <summary>The board lies there already; now it counts.</summary>
    void LoadLevel()
    {
        ShowTime(timeToCheck);
        updateTime = true;
        sounds.PlayBGM();
        TellWhoIsStuck();
        // the first level says what to touch
        if (levelIndex == 0) Repeat(levelManager.Invite, InviteEvery, InviteEvery);
    }

    /// <summary>A board without a free hole isn't lost yet, but it goes on only by way of the buttons, or a lock.</summary>
    void TellWhoIsStuck()
    {
        SceneObject?[] ways = [restartBtn, undoBtn.Object, undoBlocker, screwDriverBtn.Object, screwDriverBlocker, .. levelManager.holes.Where(h => h.isAdBlocked).Select(h => h.adBlocker)];
        WayOn.Tell(Scene, () => levelManager.IsStuck, "Dead end: use a tool, or start again", ways);
        WayOn.Tell(Scene, () => levelManager.IsGoingRound && !levelManager.IsStuck, "Going round in circles? A tool helps", ways);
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

    /// <summary>The level has lost its last plank.</summary>
    void LevelCompleted()
    {
        if (!Level.Won(panel: WinPanel)) return;
        updateTime = false;
        sounds.PlayWin();
        Call(() => { sounds.Confetti(); Scene.Confetti(Confetti); }, ConfettiAfter);
    }

    void LevelFailed()
    {
        updateTime = false;
        if (!Level.Lost(panel: LosePanel)) return;
        levelManager.LevelFailed();
        sounds.PlayLose();
    }

    public void WinPanel()
    {
        string goodbye = Level.Finale.Note ?? $"Goodbye, {WoodLevels.All[levelIndex].Name.ToLowerInvariant()}!";
        objectsToCheck.Add(Services.WinPanel.Show(Scene, NextLevelPressed, note: goodbye, replay: Restart, after: 0).Object);
    }

    public void LosePanel()
    {
        int down = levelManager.woodCollected, all = levelManager.woods.Length;
        Services.LosePanel.Show(Scene, "Time's up", $"{down} of {all} planks are down", Restart, (float)down / all, second: SecondWay.Rewarded(Level, "Skip level", "Skip", Level.Skip));
    }

    public bool AreObjectsOn() => objectsToCheck.Exists(o => o.Active) || Panel.OpenIn(Scene).Any();

    public void NextLevelPressed() => Level.Next();
    /// <summary>Beginning again isn't told as a retry here.</summary>
    public void Restart() => Level.Anew();

    /// <summary>The same after a second; a level that isn't won yet can be passed so.</summary>
    public void ReloadScene(bool isLevelComplete) => DelayedAction(1, !isLevelComplete ? Restart : Level.CanSkip ? Level.Skip : NextLevelPressed);

    public void DelayedAction(float time, Action? action) { if (action != null) Call(action, time); }
    public void LevelTextUpdate() => levelText.Text = $"LEVEL {Level.Number}";
    public void ResetGame() => levelManager.PutDown();

    // wins pay no coins here
    public void AddCoins(int coins) { }
    public void UpdateCoins() { }
}
