namespace Tessarine.Services;

/// <summary>
/// One play of one level, the same in every game: it is started and reported, won or lost once, stored at the move that
/// decides, and left by retry, next, skip or home. What comes after the first outcome changes nothing.
/// </summary>
public sealed class LevelRun : Component
{
    /// <summary>What the next scene of this visit shall play, when it isn't simply the next level.</summary>
    sealed class Wish { public int Number, Label; public bool Replay; }
    /// <summary>What was played before: none comes twice in a row at random.</summary>
    sealed class Played { public int Number; }

    LevelRules rules = null!;
    Section store = null!;
    bool started, leaving;

    /// <summary>The level of the list, from 1. It stays, though the win has raised the stored one.</summary>
    public int Number { get; private set; }
    /// <summary>What the player reads; counts on where levels come at random.</summary>
    public int Label { get; private set; }
    public string Title => $"Level {Label}";
    /// <summary>Won before: playing it again raises and pays nothing.</summary>
    public bool IsReplay { get; private set; }
    /// <summary>Won, lost, skipped, or the player is on the way home.</summary>
    public bool Ended => Outcome != null || leaving || LoadingOnHomeBtn.instance is { IsOnTheWay: true };
    /// <summary>Nothing while it is played.</summary>
    public LevelStatus? Outcome { get; private set; }
    public bool IsSkipped => Outcome == LevelStatus.Exit;
    /// <summary>What any win panel says by itself when the whole list is done; nothing after other wins.</summary>
    public (string? Title, string? Note, string? Go) Finale { get; private set; }

    /// <summary>The first call of a game's scene: decides which level is played, and reports its start.</summary>
    /// <param name="extra">A level from beside the list, such as that of the day: a win raises and pays nothing.</param>
    public static LevelRun Begin(Scene scene, LevelRules rules, int? extra = null)
    {
        var run = scene.Stage.Add("level run").Add<LevelRun>(r => (r.rules, r.store) = (rules, StoreOf(scene.Session, rules)));
        run.Choose(extra);
        if (rules.Reports(run) is { } number)
        {
            run.started = true;
            LevelReport.Started(rules.Name, number);
        }
        BigBanner.instance.bannerBigBannerHide();
        return run;
    }

    /// <summary>Whoever heard of the start hears of the end, too.</summary>
    void ReportEnd()
    {
        int? number = rules.Reports(this);
        if (number != null || started && !IsSkipped) LevelReport.Ended(rules.Name, number, Outcome!.Value);
    }

    // ------------------------------------------------------------------ which level

    static Section StoreOf(Session session, LevelRules rules) => rules.Section == null ? session.Progress : session.Store.Section(rules.Section);

    /// <summary>Levels passed in order since the list began; unreadable progress counts as none.</summary>
    static int Passed(Section store, LevelRules rules)
    {
        long passed = (long)store.GetInt(rules.LevelKey, rules.First) - rules.First;
        if (passed < rules.Count || rules.AllWonKey == null) return (int)Math.Clamp(passed, 0, rules.LastStays ? rules.Count - 1 : int.MaxValue / 2);
        store.Set(rules.AllWonKey, 1);
        store.Set(rules.LevelKey, rules.First);
        return 0;
    }

    /// <summary>The level that is next in order; nothing where they come at random.</summary>
    public static int? InOrder(Session session, LevelRules rules)
    {
        int passed = Passed(StoreOf(session, rules), rules);
        return passed < rules.InOrder ? passed + 1 : rules.RandomFrom > 0 ? null : passed % rules.Count + 1;
    }

    /// <summary>Levels won so far, for a list of levels.</summary>
    public static int Done(Session session, LevelRules rules)
    {
        var store = StoreOf(session, rules);
        int passed = Passed(store, rules);
        return rules.AllWonKey is { } all && store.GetInt(all) == 1 ? rules.Count : passed;
    }

    /// <summary>The next scene of this visit plays that level, if it is open: for a list of levels.</summary>
    public static void Choose(Session session, LevelRules rules, int number)
    {
        if (number < 1 || number > Math.Min(rules.Count, Done(session, rules) + 1)) return;
        var wish = session.GameState<Wish>();
        (wish.Number, wish.Label, wish.Replay) = (number, number, number != InOrder(session, rules));
        // the next in order is simply that, with its own label
        if (!wish.Replay) wish.Number = 0;
    }

    void Choose(int? extra)
    {
        var wish = Session.GameState<Wish>();
        if (extra is { } given) (Number, Label, IsReplay) = (given, given, true);
        else if (rules.SceneOf is { } name)
        {
            Number = Label = Enumerable.Range(1, rules.Count).First(n => name(n) == Scene.Name);
            IsReplay = Number != InOrder(Session, rules);
        }
        else if (wish.Number > 0) (Number, Label, IsReplay) = (Math.Min(wish.Number, rules.Count), wish.Label, wish.Replay);
        else if (rules.Encore > 0 && Passed(store, rules) >= rules.Count)
        {
            store.Set(rules.LevelKey, rules.First);
            (Number, Label) = (rules.Encore, rules.Count + 1);
        }
        else
        {
            int passed = Passed(store, rules);
            Number = ToPlay(Session, rules);
            IsReplay = rules.NamesDrawn && Number <= passed;
            Label = rules.LabelKey is { } key ? Math.Max(1, store.GetInt(key, passed + 1)) : rules.RandomFrom > 0 && !rules.NamesDrawn ? passed + 1 : Number;
        }
        wish.Number = 0;
        Session.GameState<Played>().Number = Number;
    }

    /// <summary>The level that is next in order, or any one of those that come at random.</summary>
    public static int ToPlay(Session session, LevelRules rules)
    {
        if (InOrder(session, rules) is { } next) return next;
        int[] open = [.. Enumerable.Range(rules.RandomFrom, rules.Count + 1 - rules.RandomFrom).Where(rules.ComesAtRandom ?? (_ => true))];
        if (rules.LabelKey is not { } label)
        {
            if (open.Length > 1) open = [.. open.Where(n => n != session.GameState<Played>().Number)];
            return open[session.Random.Next(open.Length)];
        }
        // a counted level stays the same until it is won, after a visit to the menu too, and none comes twice before all have come
        var (round, turn) = Math.DivRem(Math.Max(0, StoreOf(session, rules).GetInt(label)), open.Length);
        new Random(round).Shuffle(open);
        return open[turn];
    }

    // ------------------------------------------------------------------ outcomes

    /// <summary>
    /// The level is won, now: progress is stored and reported before anything is shown. False when it had ended before.
    /// </summary>
    /// <param name="stars">For what the player saw and can do better next time; <paramref name="missing"/> says in a few words what the next one wants.</param>
    /// <param name="panelAfter">Seconds until the panel comes, counted from the moment at which <paramref name="once"/> is so: the last pieces rest.</param>
    /// <param name="reward">What the panel shows beside <paramref name="coin"/>; a replay shows none.</param>
    /// <param name="panel">Takes the place of the house's win panel and leaves by <see cref="Next"/> and <see cref="Retry"/>; <see cref="Next"/> itself goes on without one.</param>
    public bool Won(int stars = 0, float? panelAfter = null, int reward = 0, Sign? coin = null, string? title = null, string? note = null,
        Func<bool>? once = null, Action? panel = null, SecondWay? second = null, (string Text, Action Act)? link = null, string? missing = null)
    {
        if (Ended) return false;
        Outcome = LevelStatus.Win;
        Session.GameState<PaidHelps>().Forget(Number);
        ReportEnd();
        TakeAdjustProgresEvents.inst.checkMiniLevels();
        if (IsReplay) reward = 0;
        else if (Number == rules.InOrder && InOrder(Session, rules) == Number)
            Finale = WinPanel.AllDone(Number, rules.LastStays ? "Again" : rules.AllWonKey == null ? null : WinPanel.Anew);
        Advance(pays: true);
        this.ShowEnd(panelAfter ?? rules.WinPause, once, Math.Max(Number, Label) >= rules.GateFrom ? rules.GateKey ?? rules.Name : null,
            panel ?? (() => WinPanel.Show(Scene, Next, stars, title, note, reward, coin, replay: Retry, second: second, link: link, after: 0, missing: missing)));
        return true;
    }

    /// <summary>The level is lost, now. <paramref name="second"/> is a way to go on; it calls <see cref="Revive"/> when it is granted.</summary>
    public bool Lost(string title = "Oh no!", string note = "Try once more?", float? panelAfter = null, float? progress = null,
        Func<bool>? once = null, Action? panel = null, SecondWay? second = null, (string Text, Action Act)? link = null)
    {
        if (Ended) return false;
        Outcome = LevelStatus.Fail;
        ReportEnd();
        this.ShowEnd(panelAfter ?? rules.LosePause, once, rules.GateAfterLoss ? rules.GateKey ?? rules.Name : null,
            panel ?? (() => LosePanel.Show(Scene, title, note, Retry, progress, second: second, link: link)));
        return true;
    }

    /// <summary>Lost by a slip of the hand: reported, but the same level begins anew by itself, without a panel, and no retry is counted.</summary>
    public bool Slipped(float after)
    {
        if (Ended) return false;
        Outcome = LevelStatus.Fail;
        ReportEnd();
        Call(Anew, after);
        return true;
    }

    /// <summary>The player has paid for going on after a loss.</summary>
    public void Revive()
    {
        if (Outcome != LevelStatus.Fail) return;
        Outcome = null;
        BigBanner.instance.bannerBigBannerHide();
    }

    void Advance(bool pays)
    {
        if (IsReplay) return;
        // where the list begins anew, wins count on; where levels come at random and a label counts, the place behind the last one stays
        int most = rules switch { { LastStays: true } => rules.Count - 1, { LabelKey: not null, RandomFrom: > 0, CountsOn: false } => rules.Count, _ => int.MaxValue };
        store.Set(rules.LevelKey, rules.First + Math.Min(Passed(store, rules) + 1, most));
        if (rules.LabelKey is { } label) store.Set(label, Label + 1);
        if (!pays) return;
        if (rules.HubCounter is { } counter) Session.Store.Common.Set(counter, Session.Store.Common.GetInt(counter) + 1);
        rules.Pay?.Invoke(Label);
    }

    // ------------------------------------------------------------------ ways on

    /// <summary>The same level again, a random one too.</summary>
    public void Retry()
    {
        if (leaving) return;
        Anew();
        if (leaving) EventsManager.CountRetry();
    }

    /// <summary>The same without counting a retry.</summary>
    public void Anew()
    {
        if (!Leave()) return;
        var wish = Session.GameState<Wish>();
        (wish.Number, wish.Label, wish.Replay) = (Number, Label, IsReplay || Outcome == LevelStatus.Win);
        Session.Reload();
    }

    /// <summary>The level after this one, also after an earlier one from the list; past the end whatever comes.</summary>
    public void Next()
    {
        if (!Leave()) return;
        if (rules.SceneOf is { } name) { Session.Load(name(ToPlay(Session, rules))); return; }
        bool drawn = rules.NamesDrawn && InOrder(Session, rules) == null;
        if (IsReplay && Label == Number && !drawn) Choose(Session, rules, Number + 1);
        Session.Reload();
    }

    /// <summary>A level that is won or left needs no skip; a lost one can still be passed, from its panel too.</summary>
    public bool CanSkip => !Ended || Outcome == LevelStatus.Fail && !leaving && LoadingOnHomeBtn.instance is not { IsOnTheWay: true };

    /// <summary>Past this level without winning it: progress rises, nothing is paid.</summary>
    public void Skip()
    {
        if (!CanSkip) return;
        Outcome = LevelStatus.Exit;
        ReportEnd();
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
