namespace Tessarine.Games.Blocks.LineFill;

/// <summary>Brings finger, rules and picture together; gives hints, changes the colour with each level, and leads to the next.</summary>
public sealed class LissandreManagerFill : Component
{
    public static readonly IReadOnlyList<LineLevel> Levels = LineLevel.All("blocks/linefill/levels/linefill.txt");
    public static readonly LevelRules Rules = new("DudovUraz")
    {
        Count = Levels.Count, LevelKey = "DudovUrazLevel", First = 0, RandomFrom = 1, Reports = run => run.Label <= Levels.Count ? run.Label : null,
    };

    public const string HintKey = "hint_dudovuraz";
    const string ThemeKey = "Selcolor", StartedKey = "FirstBlock";
    const int FirstHints = 2;
    /// <summary>Seconds between the cells that a hint takes back, at most for all of them, and between those that it lays.</summary>
    const float HintBack = .2f, HintBackMost = 1.4f, HintOn = .15f;
    /// <summary>While a hint thinks the mint pulses, every so many steps.</summary>
    const int PulseEvery = 24;
    const float PanelAfter = .2f;
    /// <summary>Notes that follow each other faster than this many seconds are softer, and never softer than that share.</summary>
    const float Calm = .22f, Softest = .3f;
    /// <summary>From this share of the board on bells join in, louder with each tile.</summary>
    const float BellsFrom = .4f;

    /// <summary>Seconds without a touch until the hint offers itself: soon in a dead end.</summary>
    const float Patience = 20, Stuck = 6;
    double offered = double.NegativeInfinity;

    /// <summary>A cell keeps the tone that it first got.</summary>
    readonly Dictionary<Cell, int> tones = [];
    int selAudio;
    double toneSince = -1;
    bool celebrated;
    /// <summary>Where the mint stood when it was seized: the finger draws nothing until it has left that place.</summary>
    Vector2? grip;
    /// <summary>The last press came while a hint was laying cells.</summary>
    bool waits;

    public required LevelRun LevelRun { get; set; }
    public required BoardFill currentLevel { get; set; }
    public required FillView View { get; set; }
    public SceneObject? HintButton { get; set; }

    public bool isCompleted => LevelRun.Ended;

    public int GetDudovUrazBest() => Session.Progress.GetInt("DudovUrazBest");
    public void SetDudovUrazBest(int best) => Session.Progress.Set("DudovUrazBest", best);
    public bool CanHint => !isCompleted && !currentLevel.IsHinting && !currentLevel.IsFull;

    /// <summary>The colour theme; a senseless one counts as the first.</summary>
    public static int selectColor(Session session) => session.Progress.GetInt(ThemeKey) is >= 0 and var n && n < FillArt.Themes.Length ? n : 0;

    /// <summary>Whoever comes for the first time finds two hints.</summary>
    public static void Welcome(Session session)
    {
        if (session.Progress.GetInt(StartedKey) != 0) return;
        session.Progress.Set(StartedKey, 1);
        Purse.SetFreeUses(HintKey, Purse.FreeUses(HintKey) + FirstHints);
    }

    protected override void OnStart()
    {
        currentLevel.Told = Hear;
        TellProgress("start");
        if (LevelRun.Number == 1) Call(View.Point, View.Entrance);
    }

    // ------------------------------------------------------------------ the finger

    protected override void OnStep()
    {
        var f = Input.Pointer;
        if (f.Cancelled) { currentLevel.Drop(); View.Untouch(); return; }
        if (f.Held) View.Touch(false, f.Position);
        if (f.Released) View.Untouch();
        if (isCompleted) return;
        // a finger that has waited on the mint while a hint was laying cells has it in the hand when the hint ends
        if (f.Pressed || waits && f.Held && !currentLevel.IsHinting && View.MintAt(f.Position) != null) Press(f.Position);
        if (currentLevel.isUpdating) Draw(f);
        else if (CanHint) OfferHint();
        // also when a panel has taken the full board out of the hand
        if (currentLevel.IsFull && !currentLevel.isUpdating && !currentLevel.IsHinting && !Time.IsHeld) OnComplete();
    }

    /// <summary>The mint is larger than its cell: all of it is the rope's end.</summary>
    void Press(Vector2 at)
    {
        grip = View.MintAt(at);
        if ((grip != null ? currentLevel.lineBlocks[^1] : View.Grid.At(at)) is not { } cell) return;
        waits = currentLevel.IsHinting;
        View.Touch(true, at);
        currentLevel.OnDown(cell);
        if (currentLevel.isUpdating) return;
        View.Refuse(cell);
        Session.Play(Sounds.Click);
    }

    void Draw(Finger f)
    {
        foreach (var place in f.Stroke)
        {
            if (grip is { } mint && View.IsWithin(place, mint)) continue;
            grip = null;
            if (View.Grid.Under(place, currentLevel.Cuts) is not { } cell) continue;
            if (currentLevel.Corner(cell) is { } corner) currentLevel.Draw(corner);
            currentLevel.Draw(cell);
        }
        if (!f.Held) currentLevel.OnUp();
    }

    void Hear(Laid what, Cell cell)
    {
        View.StopPointing();
        if (what == Laid.Begun) View.Pulse();
        if (!tones.TryGetValue(cell, out int tone)) { tones[cell] = tone = selAudio; selAudio = (selAudio + 1) % FillSounds.clips.Length; }
        PlayTone(tone);
        if (!StaticsForEvents.isVibOnOff) Session.Platform.Vibrate(10);
        if (what != Laid.On || !currentLevel.IsStuck) return;
        View.Bump();
        Session.Play(FillSounds.Bump);
    }

    /// <summary>A quick stroke strums: one note a step, each softer, since the ones before still ring.</summary>
    void PlayTone(int tone)
    {
        float since = (float)(Time.Now - toneSince);
        if (toneSince >= 0 && since <= 0) return;
        float volume = toneSince < 0 ? 1 : Math.Clamp(since / Calm, Softest, 1), full = (float)currentLevel.lineBlocks.Count / currentLevel.boardBlocks.Count;
        Session.Play(FillSounds.clips[tone], volume);
        if (full > BellsFrom) Session.Play(FillSounds.Bells[tone], volume * (full - BellsFrom) / (1 - BellsFrom));
        toneSince = Time.Now;
    }

    // ------------------------------------------------------------------ help

    void OfferHint()
    {
        double calm = Math.Min(Input.Calm, Time.SinceLoad), since = Time.Now - offered;
        // who only thinks is left in peace after that
        if (calm < (currentLevel.IsStuck ? Stuck : Patience) || since < (currentLevel.IsStuck ? Patience : calm)) return;
        offered = Time.Now;
        if (HintButton != null) FootRow.Offer([HintButton]);
    }

    public void GiveHint()
    {
        currentLevel.GetHint();
        Run(Hint());
    }

    IEnumerator<Wait> Hint()
    {
        View.Pulse();
        for (int i = 1; currentLevel.Think(); i++)
        {
            if (i % PulseEvery == 0) View.Pulse();
            yield return Wait.Step;
        }
        int astray = currentLevel.Astray;
        float back = MathF.Min(HintBack, HintBackMost / Math.Max(1, astray));
        while (currentLevel.HintStep()) yield return Wait.Seconds(astray-- > 0 ? back : HintOn);
    }

    /// <summary>The skip is paid.</summary>
    public void skipAfterReward()
    {
        if (isCompleted) return;
        TellProgress("complete");
        NextTheme();
        LevelRun.Skip();
    }

    /// <summary>This game's levels are told to one more end than those of others, as long as they come in order.</summary>
    void TellProgress(string status) { if (Rules.Reports(LevelRun) is { } level) TellProgress(status, level); }
    public static void TellProgress(string status, int level) =>
        Backends.Here.Send(Backend.Game, "progression", new Dictionary<string, object> { ["status"] = status, ["game"] = Rules.Name!, ["level"] = $"Level{level}" });

    // ------------------------------------------------------------------ the end

    void NextTheme() { if (!LevelRun.IsReplay) Session.Progress.Set(ThemeKey, (selectColor(Session) + 1) % FillArt.Themes.Length); }

    void OnComplete()
    {
        if (!LevelRun.Won(panelAfter: PanelAfter, once: () => celebrated)) return;
        TellProgress("complete");
        NextTheme();
        Session.Play(FillSounds.Connect);
        View.Celebrate(() =>
        {
            celebrated = true;
            Session.Play(FillSounds.Land);
        });
    }
}
