namespace Tessarine.Services;

/// <summary>
/// The context of all reports: which game and level is being played and where the next advertisement belongs.
/// Games write it, the services read it. Starting and ending a level or game here sends nothing.
/// </summary>
public static partial class EventsManager
{
    static PlayContext Now => Session.Current.State<PlayContext>();

    /// <summary>Where the next advertisement is shown: "Hint", "Skip", "Revive", "LevelFinish", ...</summary>
    public static string Placement { get => Now.Placement; set => Now.Placement = value; }
    public static int LevelNumber { get => Now.LevelNumber; set => Now.LevelNumber = value; }
    public static GameName gameName { get => Now.Name; set => Now.Name = value; }
    public static GameType gameType { get => Now.Type; set => Now.Type = value; }
    public static GameCategory gameCategory { get => Now.Category; set => Now.Category = value; }
    public static BadgeType badgeType { get => Now.Badge; set => Now.Badge = value; }
    public static LevelStatus levelStatus { get => Now.LevelStatus; set => Now.LevelStatus = value; }
    public static SceneNameDataLense _scene { get => Now.Scene; set => Now.Scene = value; }
    /// <summary>Place of the opened card on its shelf, from 1.</summary>
    public static int orderId { get => Now.OrderId; set => Now.OrderId = value; }

    public static int BoosterCount { get => Now.Boosters; set => Now.Boosters = value; }
    public static int RewardedCount_LevelBasedEvent { get => Now.Level.Rewarded; set => Now.Level.Rewarded = value; }
    public static int InterstitialCount_LevelBasedEvent { get => Now.Level.Interstitials; set => Now.Level.Interstitials = value; }
    public static int RetryCount_LevelBasedEvent { get => Now.Level.Retries; set => Now.Level.Retries = value; }
    public static int RewardedCount_GameBasedEvent { get => Now.Game.Rewarded; set => Now.Game.Rewarded = value; }
    public static int InterstitialCount_GameBasedEvent { get => Now.Game.Interstitials; set => Now.Game.Interstitials = value; }
    public static int RetryCount_GameBasedEvent { get => Now.Game.Retries; set => Now.Game.Retries = value; }
    public static float LevelPlayTime => Now.Level.Seconds;
    public static float GamePlayTime => Now.Game.Seconds;

    // ------------------------------------------------------------------ a visit to a game

    /// <summary>The hub calls it once it has written which game is being opened.</summary>
    public static void SendGameStarted() { Now.Game.Clear(); GameTimerStart(); }

    /// <summary>The player leaves the game. What it was stays known until the next one is opened.</summary>
    public static void SendGameFinished(GameStatus status)
    {
        GameTimerEnd();
        Now.Game.Clear();
        (gameCategory, badgeType, orderId) = (GameCategory.Default, BadgeType.None, 0);
    }

    public static void GameTimerStart() => Now.Game.Started = Session.Current.Time.Now;
    public static void GameTimerEnd() => End(ref Now.Game, "Game");

    // ------------------------------------------------------------------ a level

    /// <summary>Each game calls it when a level starts, after setting <see cref="LevelNumber"/>.</summary>
    public static void SendLevelStarted() { Now.Level.Clear(); BoosterCount = 0; LevelTimerStart(); }

    /// <summary>The level is won, lost or left. The boosters used stay countable until the next level starts.</summary>
    public static void SendLevelFinished(LevelStatus status) { LevelTimerEnd(); Now.Level.Clear(); }

    public static void CountRetry() { RetryCount_GameBasedEvent++; RetryCount_LevelBasedEvent++; }

    public static void LevelTimerStart() => Now.Level.Started = Session.Current.Time.Now;
    public static void LevelTimerEnd() => End(ref Now.Level, "Level");

    static void End(ref PlayContext.Course course, string what)
    {
        course.Seconds = (float)(Session.Current.Time.Now - course.Started);
        Session.Current.Log.Info(FormattableString.Invariant($"{what} completed in {course.Seconds:F0} seconds"));
    }
}
