/*
 * Counts a level's points and keeps the best score in the player's progress. AddScore announces
 * the new score, then has UpdateHighScore store and announce it if it beats the best.
 */
namespace Tessarine.Games.Sorting.Rings;

/// <summary>The score of this level and the best one ever.</summary>
public sealed class ScoreController : Component
{
    const string HIGHSCORE = "HIGHSCORE";

    public static ScoreController? Instance => Session.Current.Scene.Find<ScoreController>();

    public int Score { get; private set; }
    public int HighScore { get; private set; }
    public bool HasNewHighScore { get; private set; }
    public event Action<int> ScoreUpdated = _ => { }, HighscoreUpdated = _ => { };

    protected override void OnCreated() => Reset();

    public void Reset() => (Score, HighScore, HasNewHighScore) = (0, Session.Progress.GetInt(HIGHSCORE), false);

    public void AddScore(int amount)
    {
        Score += amount;
        ScoreUpdated(Score);
        // Compared before UpdateHighScore raises the best, or it could not be true. From 38 with a
        // best of 40, adding 7 sets it.
        HasNewHighScore = Score > HighScore;
        UpdateHighScore(Score);
    }

    public void UpdateHighScore(int newHighScore)
    {
        if (newHighScore <= HighScore) return;
        HighScore = newHighScore;
        Session.Progress.Set(HIGHSCORE, HighScore);
        HighscoreUpdated(HighScore);
    }
}
