namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Endless: a point a second from the first level on.</summary>
public sealed class ClassicController(ZephyrineMainController main)
{
    const float PointEvery = 1;
    float sincePoint;
    int best;

    public int score { get; private set; }
    public int currLevel { get; set; }

    public void Begin() => (score, currLevel, sincePoint, best) = (0, 0, 0, Records.BestScored);

    /// <summary>Flies on with the points that it has.</summary>
    public void Continue() => sincePoint = 0;

    public void Step(float seconds)
    {
        // the beginning of the first level is worth a point of its own
        sincePoint = MathF.Min(sincePoint + seconds, PointEvery);
        if (currLevel < 1 || sincePoint < PointEvery) return;
        sincePoint = 0;
        score++;
        // stored at once, so that no way out of the game can lose it
        if (score > best) Records.BestScored = score;
        if (best > 0 && score == best + 1) main.Screens.NewBest();
    }

    public void ShowGameOver()
    {
        LosePanel.Show(main.Scene, "Pop!", "", main.LoadAndStartClassic, home: () => main.HomeBtnClick(true), score: new(score, Math.Max(best, score), score > best && best > 0));
        BigBanner.instance.bannerBigBannerShow();
    }
}

/// <summary>Twelve levels, each a fixed row of groups.</summary>
public sealed class ChallengeController(ZephyrineMainController main)
{
    const float LevelHeight = 3120;
    BackItem? curLastBack;
    float lastBackStartPosY, passedDelta;

    public int Level { get; private set; } = 1;
    public int[] listObstacles { get; private set; } = [];
    /// <summary>Share of the way that is done.</summary>
    public float Progress { get; private set; }

    public void Load()
    {
        Level = Records.ChallengeLevel;
        listObstacles = Records.Groups[Level - 1];
        (curLastBack, passedDelta, Progress) = (null, 0, 0);
    }

    /// <summary>Flies on from the beginning of a level.</summary>
    public void Continue(int level)
    {
        (curLastBack, passedDelta) = (null, (level - 1) * LevelHeight);
        Progress = passedDelta / (listObstacles.Length * LevelHeight);
    }

    public void Remember(BackItem back, int currentLevel) => (curLastBack, lastBackStartPosY, passedDelta) = (back, back.Y, (currentLevel - 1) * LevelHeight);

    public void Step()
    {
        // a stretch that has come back on top no longer tells the way
        if (curLastBack is { } back && back.Y <= lastBackStartPosY) Progress = Math.Clamp((passedDelta + lastBackStartPosY - back.Y) / (listObstacles.Length * LevelHeight), Progress, 1);
    }

    /// <summary>Stored at the moment it is won.</summary>
    public void Complete()
    {
        Progress = 1;
        Records.ChallengeLevel = Level + 1;
    }

    public void ShowLevelComplete(bool success)
    {
        if (success)
        {
            main.ClearTheWay();
            main.player.Soar();
            bool all = Level == Records.Levels;
            WinPanel.Show(main.Scene, main.LoadChallenge, title: $"Level {Level}!", note: all ? $"All {Level} levels done" : null, go: all ? "Again" : null,
                home: () => main.HomeBtnClick(true), after: MyPlayer.SoarTime);
        }
        else LosePanel.Show(main.Scene, "Pop!", $"Level {Level}", main.LoadChallenge, Progress, home: () => main.HomeBtnClick(true));
    }
}
