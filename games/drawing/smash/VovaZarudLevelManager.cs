namespace Tessarine.Games.Drawing.Smash;

/// <summary>The running level: who is still whole, how much time is left, and what that means.</summary>
public sealed class VovaZarudLevelManager : Component
{
    /// <summary>From the last hit to the moment at which the win is certain: until then a good one can still be hurt.</summary>
    const float BeforeWin = 1, Cheer = .9f, AfterLoss = .8f;
    const float Stop = .05f, Patience = 1.5f;

    public static VovaZarudLevelManager? instance => Session.Current.Find<VovaZarudLevelManager>();

    public readonly List<SmashSelector> smashItems = [];
    public readonly List<VovaZarudGood> goodWatermelons = [];
    public readonly List<ClickTrigger> clickTriggers = [];
    /// <summary>They hang still until the line is drawn.</summary>
    public readonly List<Body> Sleepers = [];
    public required LevelRun Round { get; set; }
    public required SplineDrawer Pen { get; set; }
    public required SmashHint hint { get; set; }
    public bool useReverseLogic, checkClickTriggers;
    /// <summary>Seconds left once the line is drawn.</summary>
    public float totalLevelTime = .5f;
    public bool startTotalLevelTime { get; private set; }
    public bool IsDrawn { get; private set; }
    /// <summary>Nothing moves any more.</summary>
    public bool IsFrozen { get; private set; }
    public bool IsOver => Round.Ended;
    bool winning, isReminded;
    float forgotten;
    VovaZarudLineDraw? line;

    /// <summary>What everybody looks at.</summary>
    public Vector2? Watched => Pen.Tip ?? (line.OrGone() is { } l && !Round.Ended ? l.Object.Need<Body>().Centre : null);

    protected override void OnCreated() => Pen.OnDrawnEvent += Drawn;

    void Drawn()
    {
        IsDrawn = true;
        line = Scene.Find<VovaZarudLineDraw>();
        hint.Hide();
        VovaZarudAudio.instance?.PlayIron();
        foreach (var good in goodWatermelons) good.Hush();
        foreach (var body in Sleepers) body.Kind = BodyKind.Dynamic;
        StartTotalLevelTimer();
    }

    public void StartTotalLevelTimer()
    {
        Log.Info("Start Level Timer");
        startTotalLevelTime = true;
    }

    public bool CheckAllClickTriggers() => clickTriggers.All(t => t.isClicked);

    protected override void OnStep()
    {
        if (!startTotalLevelTime || Round.Ended) return;
        if (checkClickTriggers && !CheckAllClickTriggers()) { Remind(); return; }
        totalLevelTime = IsAllQuiet ? 0 : totalLevelTime - Time.Delta;
        if (totalLevelTime > 0) return;
        (startTotalLevelTime, totalLevelTime) = (false, 0);
        if (useReverseLogic) CallLevelComplete(); else CheckAllWatermelons();
    }

    /// <summary>The line lies still, and nothing else can happen: nobody needs to wait for the end of the time.</summary>
    bool IsAllQuiet => line.OrGone()?.Object.Get<Body>() is { Kind: BodyKind.Dynamic, IsAwake: false }
        && !Object.All<Body>().Any(b => b.Kind == BodyKind.Moved || b.IsAwake && b.Kind == BodyKind.Dynamic)
        && !Object.All<Bomb>().Any(b => b is { isExploding: true, IsGone: false });

    /// <summary>The line is drawn, but a knot is still tied: a hand points at it, with or without a hint.</summary>
    void Remind()
    {
        forgotten += Time.Delta;
        if (forgotten < Patience || isReminded) return;
        isReminded = true;
        hint.Remind(clickTriggers);
    }

    public void CheckAllWatermelons()
    {
        if (Round.Ended || VovaZarudGameManager.instance is { isGoodKilled: true }) return;
        if (smashItems.TrueForAll(i => i.selected.isDestroyed)) { if (!useReverseLogic) CallLevelComplete(); return; }
        if (totalLevelTime > 0) return;
        Log.Info("Failed 02");
        CallLevelFailed1();
    }

    public void CallLevelComplete()
    {
        if (winning || Round.Ended) return;
        (winning, startTotalLevelTime) = (true, false);
        // nobody is left who could be hurt: won with the last burst
        if (goodWatermelons.Count == 0) VovaZarudGameManager.instance?.LevelComplete(BeforeWin + Cheer, BeforeWin);
        else Call(() => VovaZarudGameManager.instance?.LevelComplete(Cheer), BeforeWin);
    }

    /// <summary>A good one was hurt, by the player's line unless the note names something else.</summary>
    public void CallLevelFailed(string? note = null) => Fail("Ouch!", note ?? "The ones with caps are our friends", .5f);
    /// <summary>The time is up.</summary>
    public void CallLevelFailed1() => Fail("Ha ha!", smashItems.Count == 1 ? "The fruit is still whole" : "Not all of them are smashed", .1f);

    void Fail(string title, string note, float laughAfter)
    {
        if (VovaZarudGameManager.instance?.LevelFail(title, note, laughAfter + AfterLoss) != true) return;
        Call(() =>
        {
            if (smashItems.TrueForAll(i => i.selected.isDestroyed)) return;
            VovaZarudAudio.instance?.PlayEnemyLaugh();
            foreach (var item in smashItems) item.selected.Laugh();
        }, laughAfter);
    }

    public void ReselectSkin() { foreach (var item in smashItems) item.Reselect(); }

    /// <summary>Time stands still for a moment: the hit is felt.</summary>
    public void HitStop()
    {
        Time.Hold(this);
        Object.Rest(Stop).Unscaled().Then(() => Time.LetGo(this));
    }

    public void Freeze()
    {
        IsFrozen = true;
        foreach (var body in Object.All<Body>().Concat(line.OrGone()?.Object.All<Body>() ?? [])) body.Kind = BodyKind.Static;
    }
}

/// <summary>What the hint shows: a hand for each tap, a dotted way for the line.</summary>
public sealed class SmashHint : Component
{
    readonly List<(PointingHand Hand, ClickTrigger? For)> hands = [];
    HintScript way = null!;
    ClickTrigger[] wanted = [];

    public Solution Solution { get; set; } = new();
    public bool IsShown { get; private set; }

    protected override void OnCreated()
    {
        way = Object.Add("way", o => o.Order = 65).Add(new HintScript { Points = Solution.Touches.LastOrDefault(t => t.Way.Count > 1)?.Way ?? [], Pointer = LineToy.Pencil(Pal.Ink) });
        way.Hide();
    }

    public void Show(IEnumerable<ClickTrigger> triggers)
    {
        if (IsShown) return;
        IsShown = true;
        way.Show();
        wanted = [.. triggers];
        if (!LineFirst) Point();
    }

    /// <summary>The line is drawn, these taps are still missing.</summary>
    public void Remind(IEnumerable<ClickTrigger> triggers)
    {
        if (hands.Count > 0) return;
        wanted = [.. triggers];
        Point();
    }

    /// <summary>Here a tap before the line would spoil the level.</summary>
    bool LineFirst => Solution.Touches is [.., { Way.Count: 1 }];

    void Point() { foreach (var t in wanted.Where(t => !t.isClicked)) hands.Add((Scene.World.PointAt(t.Object.WorldPosition), t)); }

    protected override void OnStep()
    {
        for (int i = hands.Count - 1; i >= 0; i--) if (hands[i].For!.isClicked) { hands[i].Hand.Leave(); hands.RemoveAt(i); }
        if (IsShown) way.RestPointer(Scene.Find<SplineDrawer>() is { shapeController: not null });
    }

    /// <summary>The line is drawn; taps that are still wanted stay.</summary>
    public void Hide()
    {
        way.Hide();
        if (IsShown && LineFirst) Point();
        IsShown = false;
    }
}
