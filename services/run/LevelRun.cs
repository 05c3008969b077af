namespace Tessarine.Services;

/// <summary>
/// One play of one level, the same in every game: it is started and reported, won or lost once, stored at the move that
/// decides, and left by retry, next, skip or home. What comes after the first outcome changes nothing.
/// </summary>
public sealed class LevelRun : Component
{
    /// <summary>What the next scene of this visit shall play, when it isn't simply the next level.</summary>
    sealed class Wish { public int Number, Label; public bool Replay; }

    LevelRules rules = null!;
    Section store = null!;
    bool leaving;

    /// <summary>The level of the list, from 1.</summary>
    public int Number { get; private set; }
    /// <summary>What the player reads; counts on where levels come at random.</summary>
    public int Label { get; private set; }
    public string Title => $"Level {Label}";
    /// <summary>Won before: playing it again raises and pays nothing.</summary>
    public bool IsReplay { get; private set; }
    /// <summary>Won, lost, skipped, or the player is on the way home.</summary>
    public bool Ended => Outcome != null || leaving || LoadingOnHomeBtn.instance is { IsOnTheWay: true };
    public LevelStatus? Outcome { get; private set; }

    /// <summary>The first call of a game's scene: decides which level is played, and reports its start.</summary>
    public static LevelRun Begin(Scene scene, LevelRules rules)
    {
        var run = scene.Stage.Add("level run").Add<LevelRun>(r => (r.rules, r.store) = (rules, StoreOf(scene.Session, rules)));
        run.Choose();
        EventsManager.LevelNumber = run.Label;
        EventsManager.SendLevelStarted();
        StaticsForEvents.EventLevelStart(rules.Name, run.Label);
        BigBanner.instance.bannerBigBannerHide();
        return run;
    }

    static Section StoreOf(Session session, LevelRules rules) => rules.Section == null ? session.Progress : session.Store.Section(rules.Section);

    /// <summary>Levels won so far; unreadable progress counts as none.</summary>
    public static int Done(Session session, LevelRules rules) => Math.Max(0, StoreOf(session, rules).GetInt(rules.LevelKey, rules.First) - rules.First);

    /// <summary>The next scene of this visit plays that level: for a list of levels. Those not reached yet stay closed.</summary>
    public static void Choose(Session session, LevelRules rules, int number)
    {
        int done = Done(session, rules);
        if (number < 1 || number > Math.Min(rules.Count, done + 1)) return;
        var wish = session.GameState<Wish>();
        (wish.Number, wish.Label, wish.Replay) = (number, number, number <= done);
    }

    void Choose()
    {
        var wish = Session.GameState<Wish>();
        int done = Done(Session, rules);
        if (wish.Number > 0) (Number, Label, IsReplay) = (Math.Min(wish.Number, rules.Count), wish.Label, wish.Replay);
        else
        {
            Number = done < rules.Count ? done + 1
                : rules.RandomFrom > 0 ? Random.Next(rules.RandomFrom, rules.Count + 1)
                : done % rules.Count + 1;
            Label = rules.LabelKey is { } key ? Math.Max(1, store.GetInt(key, done + 1)) : rules.RandomFrom > 0 ? done + 1 : Number;
        }
        wish.Number = 0;
    }

    // ------------------------------------------------------------------ outcomes

    /// <summary>
    /// The level is won, now: progress is stored and reported before anything is shown. False when it had ended before.
    /// <paramref name="panel"/> takes the place of the house's win panel; it leaves by <see cref="Next"/> and <see cref="Retry"/>.
    /// </summary>
    public bool Won(int stars = 3, float? panelAfter = null, int reward = 0, Sign? coin = null, string? title = null, string? note = null, Action? panel = null)
    {
        if (Ended) return false;
        Outcome = LevelStatus.Win;
        StaticsForEvents.EventLevelComplete(rules.Name, Label);
        Advance(pays: true);
        After(panelAfter ?? rules.WinPause, () =>
        {
            if (panel != null) panel(); else WinPanel.Show(Scene, Next, stars, title, note, reward, coin, replay: Retry);
            AdCaller._inst.callInterLevels(rules.Name);
            BigBanner.instance.bannerBigBannerShow();
        });
        return true;
    }

    /// <summary>The level is lost, now. <paramref name="second"/> is a way to go on; it calls <see cref="Revive"/> when it is granted.</summary>
    public bool Lost(string title = "Oh no!", string note = "Try once more?", float? panelAfter = null, float? progress = null, SecondWay? second = null, Action? panel = null)
    {
        if (Ended) return false;
        Outcome = LevelStatus.Fail;
        StaticsForEvents.EventLevelFail(rules.Name, Label);
        After(panelAfter ?? rules.LosePause, panel ?? (() => LosePanel.Show(Scene, title, note, Retry, progress, second: second)));
        return true;
    }

    /// <summary>The player has paid for going on after a loss.</summary>
    public void Revive() { if (Outcome == LevelStatus.Fail) Outcome = null; }

    /// <summary>In game time: on the way home no panel comes any more.</summary>
    void After(float seconds, Action show) { if (seconds <= 0) show(); else Call(show, seconds); }

    void Advance(bool pays)
    {
        if (IsReplay) return;
        int done = Done(Session, rules);
        // where the list begins anew, wins count as before
        store.Set(rules.LevelKey, rules.First + done + 1);
        if (rules.LabelKey is { } label) store.Set(label, Label + 1);
        if (!pays) return;
        if (rules.HubCounter is { } counter) Session.Store.Common.Set(counter, Session.Store.Common.GetInt(counter) + 1);
        rules.Pay?.Invoke(Label);
    }

    // ------------------------------------------------------------------ ways on

    /// <summary>The same level again, a random one too.</summary>
    public void Retry()
    {
        if (!Leave()) return;
        LevelFinishEvents.RetryEvent();
        var wish = Session.GameState<Wish>();
        (wish.Number, wish.Label, wish.Replay) = (Number, Label, IsReplay || Outcome == LevelStatus.Win);
        Session.Reload();
    }

    public void Next() { if (Leave()) Session.Reload(); }

    /// <summary>Past this level without playing it: progress rises, nothing is paid. Nothing happens once it has ended.</summary>
    public void Skip()
    {
        if (Ended) return;
        Outcome = LevelStatus.Exit;
        Advance(pays: false);
        Next();
    }

    /// <summary>The scene is left once, whatever is pressed next.</summary>
    bool Leave()
    {
        if (leaving || LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return false;
        BigBanner.instance.bannerBigBannerHide();
        return leaving = true;
    }
}
