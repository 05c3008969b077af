namespace Tessarine.Games.Tiles;

/// <summary>A level against the clock: how long, and what a quick win brings.</summary>
public readonly record struct TimerLevel(int levelIndex, int timeInSeconds, int maxCoins);

/// <summary>The clock of some levels. It stands while any panel is open.</summary>
public sealed partial class UIManager
{
    const float LowTime = 10, IntroTime = 2;

    /// <summary>None comes before the clock has been explained. Two and a half seconds a tile: who dawdles sees it run out.</summary>
    public static readonly TimerLevel[] timerLevels = [new(22, 180, 30), new(27, 170, 40), new(33, 190, 40), new(39, 220, 50), new(45, 240, 50), new(51, 230, 60), new(57, 270, 70)];

    TimerLevel timer;
    bool isTimerLowOnce;

    public bool isTimerLevel { get; private set; }
    public bool isTimerRunning { get; private set; }
    /// <summary>Seconds left.</summary>
    public float levelTime { get; private set; }
    public float TimeShare => levelTime / timer.timeInSeconds;
    public bool IsTimeLow => levelTime < LowTime;

    public static TimerLevel TimerOf(LevelLoader loader) => Static.isPlayingDailyChallenge ? default : timerLevels.FirstOrDefault(t => t.levelIndex == loader.currentLevel);

    public void SetTimer()
    {
        timer = TimerOf(levelLoader);
        if (timer.timeInSeconds == 0) return;
        (isTimerLevel, levelTime) = (true, timer.timeInSeconds);
        Pile.Stars.Object.Add("clock").Add(new LevelClock { UI = this });
        // else it waits for the panel that explains it
        if (Preferences.TimeTutorialSeen != 0 || News == null) OpenTimerPanel();
    }

    /// <summary>The clock shows itself for a moment, then it runs.</summary>
    void OpenTimerPanel()
    {
        Pile.Stars.Object.All<LevelClock>().First().Enter();
        Call(CloseTimerPanel, IntroTime);
    }

    void CloseTimerPanel() => TimerRunState(true);
    public void TimerRunState(bool runs) { if (isTimerLevel && !isLevelEnded) isTimerRunning = runs; }

    internal void SetTime(float seconds) => levelTime = seconds;

    void TimerUpdate()
    {
        levelTime -= Time.Delta;
        if (IsTimeLow && !isTimerLowOnce) { isTimerLowOnce = true; GameAudio.inst?.PlayLowSpace(); }
        if (levelTime > 0) return;
        levelTime = 0;
        isTimerRunning = isTimerLowOnce = false;
        Level.TimeOver();
        Settle();
    }

    /// <summary>Half the time more, never more than all of it.</summary>
    public void AddTimeToTimer() => levelTime = Math.Clamp(levelTime + timer.timeInSeconds / 2f, 0, timer.timeInSeconds);

    public int GetTimerCoins() => (int)(timer.maxCoins * (TimeShare switch { > .8f => 1m, > .6f => .8m, > .4f => .6m, > .2f => .4m, _ => .25m }));
}
