namespace Tessarine.Services;

/// <summary>What is being played right now, as the reports tell it. Lives as long as the session and is never stored.</summary>
sealed class PlayContext
{
    public string Placement = "";
    public int LevelNumber, OrderId;
    public GameName Name;
    public GameType Type;
    public GameCategory Category;
    public BadgeType Badge;
    public LevelStatus LevelStatus;
    public SceneNameDataLense Scene;
    public int Boosters;
    public Course Level, Game;

    /// <summary>How a level or a visit to a game is going.</summary>
    public struct Course
    {
        public int Rewarded, Interstitials, Retries;
        public double Started;
        public float Seconds;

        public void Clear() => (Rewarded, Interstitials, Retries, Seconds) = (0, 0, 0, 0);
    }
}
