namespace Tessarine.Games.Tiles;

/// <summary>The course of one play of a level: its start, its moves, its end, and what comes after.</summary>
public sealed partial class UIManager : Component
{
    /// <summary>World units by which the board lies above its own place, so that the tray has room below.</summary>
    public const float BoardUp = 3;
    const float SeventhSlotAfter = .5f;
    const float WinPause = 1.2f, LosePause = .5f;

    /// <summary>Coins for each level; later ones bring what is usual.</summary>
    static readonly int[] levelCoins = [10, 10, 10, 15];
    const int UsualCoins = 10;

    public static UIManager? inst => Session.Current.Find<UIManager>();

    public LevelLoader Loader { get; set; } = null!;
    public Pile Pile { get; set; } = null!;
    public InputController Input0 { get; set; } = null!;
    public LevelManager Level => Loader.level!;
    /// <summary>Won or lost, or the player is on the way home: nothing else can happen to this level.</summary>
    public bool isLevelEnded { get; private set; }

    /// <summary>The camera's half height for a grid of that size.</summary>
    public static float CameraSize(int gridSize) => 10 + 5.7f * Math.Clamp((gridSize - 4) / 8f, 0, 1);
    /// <summary>A panel lies above the board.</summary>
    public bool IsFrontObjectActive() => Panel.OpenIn(Scene).Any() || Time.IsHeld || Session.IsLoading;

    protected override void OnStart()
    {
        BigBanner.instance.bannerBigBannerHide();
        UserInactivityChecker.instance.isAdTimerAvailable = true;
        GameAudio.inst?.PlayStartUp();
        Call(Level.holder.ConvertTo8Tile, SeventhSlotAfter);
    }

    // ------------------------------------------------------------------ moves

    public void Pick(Tile tile)
    {
        GameAudio.inst?.PlayTileClick(Level.holder.holdTiles.Count);
        Vibrate(20);
        Level.Pick(tile);
        Settle();
    }

    /// <summary>The picture follows, and the level ends when the rules say so.</summary>
    void Settle()
    {
        Pile.Settle();
        if (isLevelEnded) return;
        if (Level.Outcome == Outcome.Won) OnLevelCompleted();
        else if (Level.Outcome != Outcome.Playing) OnLevelFailed();
    }

    public void Vibrate(long milliseconds) { if (Preferences.VibrateState == 1) Session.Platform.Vibrate(milliseconds); }

    /// <summary>Nothing may come between for so long.</summary>
    void Hold(float seconds)
    {
        Level.Busy++;
        Call(() => Level.Busy--, seconds);
    }

    // ------------------------------------------------------------------ boosters

    public void MagicPress()
    {
        if (!Level.IsOpen || !Level.MagicPowerup()) return;
        Hold(.5f);
        GameAudio.inst?.PlayMagic();
        Settle();
    }

    public void ShufflePress()
    {
        if (!Level.IsOpen || !Level.CallShuffle()) return;
        Hold(.62f);
        GameAudio.inst?.PlayShuffle();
        Settle();
    }

    public void UndoPress()
    {
        if (!Level.IsOpen || !Level.UndoLastMove()) return;
        Hold(.4f);
        GameAudio.inst?.PlayUndo();
        Settle();
    }

    // ------------------------------------------------------------------ the end

    static int CoinsFor(int level) => level >= 0 && level < levelCoins.Length ? levelCoins[level] : UsualCoins;

    public void OnLevelCompleted()
    {
        if (isLevelEnded) return;
        isLevelEnded = true;
        int coins = CoinsFor(Loader.loadLevel);
        Preferences.Coins += coins;
        if (Preferences.Level < Loader.currentData.levelDatas.Count && Loader.loadLevel == Preferences.Level) Preferences.Level++;
        Static.LevelCompleteEvent(Loader.loadLevel + 1);
        Static.FbLevelCompleteEvent(Loader.loadLevel + 1);
        Call(() => WinPanel.Show(Scene, Restart, 3, reward: coins, after: 0), WinPause);
    }

    public void OnLevelFailed()
    {
        if (isLevelEnded) return;
        isLevelEnded = true;
        Static.LevelFailedEvent(Loader.loadLevel + 1);
        Call(() => LosePanel.Show(Scene, "Tray is full", "Try once more?", Restart, second: SecondWay.Rewarded(this, "Go on", "OneMoreChance", OneMoreChanceReward), after: 0), LosePause);
    }

    void OneMoreChanceReward()
    {
        bool bomb = Level.Outcome == Outcome.Bomb;
        isLevelEnded = false;
        Level.Revive();
        if (!bomb) Run(EmptyTray());
    }

    /// <summary>Move by move, until one tile is left; then the board is shuffled.</summary>
    IEnumerator<Wait> EmptyTray()
    {
        Level.Busy++;
        while (Level.holder.holdTiles.Count > 1 && Level.UndoLastMove())
        {
            Settle();
            yield return Wait.Seconds(.22f);
        }
        Level.Busy--;
        ShufflePress();
    }

    public void Restart() => Session.Reload();
}
