namespace Tessarine.Games.Arcade.Snake;

/// <summary>What is kept of the snake between runs: place in the cycle of 24 levels, score and beads. A run stores nothing before its end.</summary>
public sealed class LevelManager(Section store)
{
    public const int Cycle = 24;
    const int FirstDist = 40, MoreDist = 10, FirstBeads = 4;
    const string Level = "Ophrent_Lvls", Dist = "Ophrent_maxDist", Score = "OPHRENT_SCORE", Done = "SNAKE_LVL_NO", Colour = "SNAKE_COLOR_NO",
        Beads = "InitAmount", Plays = "OphrentLevel", Last = "BESTSCORE", Highest = "HighestScore";

    /// <summary>A value that no run can have stored reads as if there were none.</summary>
    int Read(string key, int otherwise, int least, int most) => store.GetInt(key, otherwise) is var value && value >= least && value <= most ? value : otherwise;

    /// <summary>1 to 24; the levels grow longer and fuller.</summary>
    public int CurrentLevel => Read(Level, 1, 1, Cycle);
    public int MaxDist => Read(Dist, FirstDist + MoreDist * (CurrentLevel - 1), FirstDist, FirstDist + MoreDist * (Cycle - 1));
    /// <summary>The running score; it is carried over completed levels.</summary>
    public int RunningScore => Read(Score, 0, 0, 1_000_000);
    /// <summary>The best score with which a run has ended.</summary>
    public int HighestScore => Read(Highest, 0, 0, 1_000_000);
    /// <summary>Levels completed in all.</summary>
    public int Lvlno => Read(Done, 0, 0, 1_000_000);
    public int ColorIndex => Read(Colour, 0, 0, 100);
    public int initialAmount => Read(Beads, FirstBeads, 1, 5000);
    public int Visits => Read(Plays, 0, 0, int.MaxValue - 1);

    public void CountVisit() => store.Set(Plays, Visits + 1);

    /// <summary>At the finish line, all at once: whoever leaves before the next level begins has lost nothing.</summary>
    public void LevelComplete(int beads, int score, int colours)
    {
        bool around = CurrentLevel == Cycle;
        (int level, int dist) = around ? (1, FirstDist) : (CurrentLevel + 1, MaxDist + MoreDist);
        store.Set(Level, level);
        store.Set(Dist, dist);
        store.Set(Score, score);
        store.Set(Beads, beads);
        store.Set(Done, Lvlno + 1);
        store.Set(Colour, (ColorIndex + 1) % colours);
    }

    /// <summary>The same level again, from the beginning: four beads, no score.</summary>
    public void Failed(int score)
    {
        store.Set(Last, score);
        if (score > HighestScore) store.Set(Highest, score);
        store.Set(Score, 0);
        store.Set(Beads, FirstBeads);
    }
}
