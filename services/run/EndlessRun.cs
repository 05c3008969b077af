namespace Tessarine.Services;

/// <summary>Where an endless game keeps its best score, and how it ends.</summary>
/// <param name="Name">The game's name in the reports.</param>
public sealed record EndlessRules(string Name)
{
    public string BestKey { get; init; } = "BestScore";
    /// <summary>Section of the store; nothing is the game's own.</summary>
    public string? Section { get; init; }
    /// <summary>The number under which a round is reported; nothing for rounds that aren't counted.</summary>
    public int? Level { get; init; } = 1;
    /// <summary>Seconds from the move that ends the round to the panel.</summary>
    public float Pause { get; init; } = 1.2f;
    /// <summary>False for a game whose rounds begin without a report.</summary>
    public bool ReportsStart { get; init; } = true;
    /// <summary>False for a game that reports the ends of its rounds itself, or not at all.</summary>
    public bool ReportsEnd { get; init; } = true;
    /// <summary>How a round's end counts in the game's own report.</summary>
    public GameStatus EndsAs { get; init; } = GameStatus.Win;
    /// <summary>The game's key at the gate before interstitials; nothing for games that don't ask it.</summary>
    public string? GateKey { get; init; }
}

/// <summary>
/// One round of a game without levels: it counts the score, stores a best one as soon as it is passed, and ends once, in
/// one panel: score, best, again, home, at most one way to go on.
/// </summary>
public sealed class EndlessRun : Component
{
    EndlessRules rules = null!;
    Section store = null!;
    int score, before;
    bool breaks;

    public int Best { get; private set; }
    /// <summary>The best score of before has been passed in this round.</summary>
    public bool IsRecord { get; private set; }
    /// <summary>The best score of before is passed, just now.</summary>
    public Action Passed { get; set; } = () => { };
    public bool Over { get; private set; }
    /// <summary>Game time at which this round began.</summary>
    public double Began { get; private set; }
    public bool Ended => Over || LoadingOnHomeBtn.instance is { IsOnTheWay: true };

    public int Score
    {
        get => score;
        set
        {
            score = value;
            if (value <= Best) return;
            bool first = before > 0 && !IsRecord;
            IsRecord = before > 0;
            store.Set(rules.BestKey, Best = value);
            if (first) Passed();
        }
    }

    /// <summary>Takes up a round that was left. If it holds the best score already, that is no news any more.</summary>
    public void Resume(int kept)
    {
        IsRecord = kept > 0 && kept >= Best;
        Score = kept;
    }

    public static EndlessRun Begin(Scene scene, EndlessRules rules)
    {
        var store = rules.Section == null ? scene.Session.Progress : scene.Session.Store.Section(rules.Section);
        var run = scene.Stage.Add("endless run").Add<EndlessRun>(r => (r.rules, r.store, r.Best) = (rules, store, Math.Max(0, store.GetInt(rules.BestKey))));
        run.before = run.Best;
        run.Report();
        return run;
    }

    void Report()
    {
        Began = Time.Now;
        if (rules.Level is { } level)
        {
            EventsManager.LevelNumber = level;
            if (rules.ReportsStart) LevelReport.Started(rules.Name, level);
        }
        BigBanner.instance.bannerBigBannerHide();
    }

    /// <summary>
    /// The round is over, now; the panel comes a little later. <paramref name="again"/> starts anew in the same scene, else it
    /// is loaded again. <paramref name="second"/> is a way to go on; it calls <see cref="Revive"/> when it is granted.
    /// </summary>
    /// <param name="prize">The best that was made in this round, shown on the panel.</param>
    /// <param name="panelAfter">Counted from the moment at which <paramref name="once"/> is so: the last pieces rest.</param>
    public bool End(string title = "Well played!", string? note = null, SecondWay? second = null, Action? again = null, (string Text, Action Act)? link = null,
        float? panelAfter = null, Func<bool>? once = null, Picture? prize = null)
    {
        if (Ended) return false;
        Over = true;
        // no break is announced over the panel; who goes on counts on
        (breaks, UserInactivityChecker.instance.isAdTimerAvailable) = (UserInactivityChecker.instance.isAdTimerAvailable, false);
        if (rules.ReportsEnd) LevelReport.Ended(rules.Name, rules.Level, LevelStatus.Win);
        this.ShowEnd(panelAfter ?? rules.Pause, once, rules.GateKey, () =>
        {
            LosePanel.Show(Scene, title, note ?? "", () => Again(again), second: second, score: new(Score, Best, IsRecord), link: link, prize: prize);
            EventsManager.SendGameFinished(rules.EndsAs);
        });
        return true;
    }

    /// <summary>The player has paid for going on.</summary>
    public void Revive()
    {
        if (!Over) return;
        (Over, UserInactivityChecker.instance.isAdTimerAvailable) = (false, breaks);
        BigBanner.instance.bannerBigBannerHide();
    }

    void Again(Action? again)
    {
        BigBanner.instance.bannerBigBannerHide();
        EventsManager.CountRetry();
        if (again == null) { Session.Reload(); return; }
        (Over, score, IsRecord, before) = (false, 0, false, Best);
        UserInactivityChecker.instance.isAdTimerAvailable = breaks;
        Report();
        again();
    }
}
