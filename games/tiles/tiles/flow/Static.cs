/*
 * Holds the session's passing state, such as which level is played and whether a reward or an
 * interstitial is still to be reported, and sends the game's reports. The properties all go to one
 * Kept object that the session hands out; nothing here writes it to the store. Two reports work in
 * pairs: one call raises a flag, and a later call sends the report and lowers it. Most other
 * reports go out at once, to the game backend as one text joined by colons and through Report as
 * separate texts.
 */
namespace Tessarine.Games.Tiles;

/// <summary>What outlives a scene while the program runs, and the reports of the game.</summary>
public static class Static
{
    /// <summary>
    /// Must stay a class: the setters write into the object that Now returns, and a copy would lose
    /// the change.
    /// </summary>
    sealed class Kept
    {
        public int loadLevel, firstLevelTutorial, rewardLevel, dailyChallengePlayIndex;
        public bool rewardedInLevel, afterInterstitial, cameFromGameplay, isPlayingDailyChallenge, isLevelComplete, dailyChallengeFailed;
        /// <summary>
        /// Starts as empty text, so a reader gets no null before the first reward.
        /// </summary>
        public string reward = "";
    }

    static Kept Now => Session.Current.State<Kept>();

    /// <summary>The index of the level in play.</summary>
    public static int loadLevel { get => Now.loadLevel; set => Now.loadLevel = value; }
    /// <summary>Tiles taken so far of those that the first level points at.</summary>
    public static int firstLevelTutorial { get => Now.firstLevelTutorial; set => Now.firstLevelTutorial = value; }
    public static bool rewardedInLevel { get => Now.rewardedInLevel; set => Now.rewardedInLevel = value; }
    /// <summary>
    /// Counts from 1, unlike loadLevel: UIManager passes loadLevel + 1.
    /// </summary>
    public static int rewardLevel { get => Now.rewardLevel; set => Now.rewardLevel = value; }
    public static string reward { get => Now.reward; set => Now.reward = value; }
    public static bool afterInterstitial { get => Now.afterInterstitial; set => Now.afterInterstitial = value; }
    /// <summary>The player comes from a level, not from the hub.</summary>
    public static bool cameFromGameplay { get => Now.cameFromGameplay; set => Now.cameFromGameplay = value; }
    public static bool isLevelComplete { get => Now.isLevelComplete; set => Now.isLevelComplete = value; }

    public const int dailyChallengeCoins = 20;
    /// <summary>
    /// Counts from 0 and may lie outside the list; LevelLoader.Choose brings it into range. With 5
    /// levels, 7 becomes 4, which is run number 5.
    /// </summary>
    public static int dailyChallengePlayIndex { get => Now.dailyChallengePlayIndex; set => Now.dailyChallengePlayIndex = value; }
    /// <summary>
    /// Set it before LevelLoader.Choose and leave it until Begin, as both read it. While it is
    /// true, Choose doesn't write loadLevel here.
    /// </summary>
    public static bool isPlayingDailyChallenge { get => Now.isPlayingDailyChallenge; set => Now.isPlayingDailyChallenge = value; }
    public static bool dailyChallengeFailed { get => Now.dailyChallengeFailed; set => Now.dailyChallengeFailed = value; }

    /// <summary>The gates for taps and boosters: both are open when nothing is busy.</summary>
    public static bool allowInput => LevelLoader.Level is { IsOpen: true };
    /// <summary>
    /// Also false while no level is loaded, since the pattern fails on null.
    /// </summary>
    public static bool allowShuffle => allowInput;

    // ------------------------------------------------------------------ reports; levels count from 1

    static void Report(string what, params string[] texts) => VADivoderor.inst.ReportEvent(what, texts.ElementAtOrDefault(0), texts.ElementAtOrDefault(1));
    static void Design(string text) => Backends.Here.Send(Backend.Game, text, "");

    /// <summary>For levels without a run; the run reports its own.</summary>
    public static void LevelStartEvent(int level) => LevelReport.Started(nameof(GameName.TileMatch), level);
    public static void LevelCompleteEvent(int level) => LevelReport.Ended(nameof(GameName.TileMatch), level, LevelStatus.Win);
    public static void LevelFailedEvent(int level) => LevelReport.Ended(nameof(GameName.TileMatch), level, LevelStatus.Fail);

    /// <summary>
    /// Sends nothing yet. A second call before RewardInLevelEvent replaces the first, which then
    /// goes unreported.
    /// </summary>
    public static void SetRewardInLevel(int level, string what) => (rewardLevel, reward, rewardedInLevel) = (level, what, true);
    public static void RewardInLevelEvent()
    {
        if (!rewardedInLevel) return;
        // For level index 4 and the extra slot this gives "Rewarded:Level5:HolderUnlock".
        Design($"Rewarded:Level{rewardLevel}:{reward}");
        Report("Rewarded", $"Level{rewardLevel}", reward);
        // Lowered after sending, so a repeated call doesn't report the same reward twice.
        rewardedInLevel = false;
    }
    public static void RewardPlacementEvent(string what)
    {
        Design($"RewardPlacement:{what}");
        // With a single text, Report passes null for the second.
        Report("RewardPlacement", what);
        Session.Current.Log.Info($"gg >> Rewarded :{what}");
    }

    public static void AfterFailRestartEvent(int level) { Design($"AfterFailRestart:Level{level}"); Report("AfterFailRestart", $"Level{level}"); }
    public static void InterstitialStartEvent(int level) { Design($"InterstitialStart:Level{level}"); Report("InterstitialStart", $"Level{level}"); }
    public static void InterstitialEndEvent(int level)
    {
        Design($"InterstitialEnd:Level{level}");
        Report("InterstitialEnd", $"Level{level}");
        // Remembered for the next level start, which may come in another scene.
        afterInterstitial = true;
    }
    public static void AfterInterstitialLevelStartEvent(int level)
    {
        // Only the first start after an interstitial is reported.
        if (!afterInterstitial) return;
        Design($"After_Interstitial_Level_Start:Level{level}");
        Report("After_Interstitial_Level_Start", $"Level{level}");
        afterInterstitial = false;
    }
    /// <summary>
    /// Sent for levels 1, 5, 10, 15 and so on, and for none while there is no FirebaseManager
    /// instance.
    /// </summary>
    public static void FbLevelCompleteEvent(int level) { if (level == 1 || level % 5 == 0) FirebaseManager.Instance?.ReportEvent("Progression", $"Level{level}", "Complete"); }
    public static void PlacementEvent(string placementAd, string place) => Report("Placements", placementAd, place);
}
