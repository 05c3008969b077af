namespace Tessarine.Games.Sorting.Rings;

/// <summary>Runs a level: shows the set that the rules offer, lets the player drag it, and passes on what a drop did.</summary>
public sealed class GameManager : Component
{
    /// <summary>How near a press or a drop must be, from centre to pointer.</summary>
    const float Reach = 192;
    /// <summary>A press that goes no farther is a click.</summary>
    const float Click = 24;
    const float FloatAbove = .3f * Reach, HeldSize = 1.08f, PickUp = .08f, Chase = .45f, Return = .22f;
    const float HopHeight = 34, HopTime = .22f;
    const float RingByRing = .06f, Grown = .28f, SlideAway = .3f;
    const float FirstSet = .15f, AfterSlide = .6f * SlideAway, WarnAfter = Grown + .1f, WarnEvery = 1.5f;
    const int Tight = 2;
    /// <summary>A larger number in the store is damage.</summary>
    internal const int LastLevel = 99_999;
    const long LightImpact = 15, MediumImpact = 40, HeavyImpact = 80;
    const string TutorialsKey = "Tutorials";
    internal const string LevelKey = "Level";

    List<RingController> held = [];
    SceneObject randomPoint = null!;
    double restsFrom;
    /// <summary>The set has been clicked: a click on a dot sends it there.</summary>
    bool chosen;

    sealed class Listeners { public Action<GameState, GameState>? All; }

    public required DotController dotManager;
    public UiController uIManager = null!;
    public HolderFace face = null!;
    public Round Round { get; private set; } = null!;
    public int initialColorNumber => RingLevels.Colors(LevelNo);
    public int scoreToAddNewRingColor => RingLevels.NewColorEvery(LevelNo);
    /// <summary>Set while a panel stands above the game.</summary>
    public bool isPaused;
    /// <summary>Without coins another set may be offered for a short pause; false keeps to coins.</summary>
    public bool enablePremiumFeatures = true;
    public bool IsDragging { get; private set; }
    /// <summary>A pause is no state of its own: <see cref="isPaused"/> tells of it.</summary>
    public GameState GameState => Round?.State ?? GameState.Prepare;
    /// <summary>The new state, then the old one. Who listens hears every level that follows.</summary>
    public static event Action<GameState, GameState>? GameStateChanged
    {
        add => Session.Current.State<Listeners>().All += value;
        remove => Session.Current.State<Listeners>().All -= value;
    }
    /// <summary>Where the set is that is offered.</summary>
    public Vector2 SetPlace => randomPoint.Position;
    /// <summary>Nothing lies on the holder: the set is in the hand, the next one is still to come, or there is none.</summary>
    public bool IsAway => IsDragging || held.Count == 0 || Time.Now < restsFrom - Grown;
    /// <summary>Hardly a dot takes a ring any more.</summary>
    public bool IsTight => Round?.Board.Dots.Count(d => !d.isFullRing) <= Tight;
    /// <summary>The set lies still on its holder, so it can be exchanged.</summary>
    public bool IsResting => held.Count > 0 && !IsDragging && Time.Now >= restsFrom;

    public int LevelNo
    {
        get => Math.Clamp(Session.Progress.GetInt(LevelKey), 1, LastLevel);
        set => Session.Progress.Set(LevelKey, value);
    }

    protected override void OnCreated() => randomPoint = Object.Add("set", RingScene.Holder.X, RingScene.Holder.Y, o => o.Layer = 10);

    /// <summary>Begins the level, or begins it again.</summary>
    public void StartEvent()
    {
        var before = GameState;
        dotManager.Clear();
        foreach (var ring in held) ring.Object.Destroy();
        uIManager.Score.Reset();
        bool tutorial = Session.Progress.GetInt(TutorialsKey) == 0;
        if (tutorial) LevelNo = 1;
        Round = new(Random, RingArt.ringColors.Count, initialColorNumber, tutorial, scoreToAddNewRingColor)
        {
            HasBomb = () => Scene.All<Items>().Any(i => i is { _ringType: RingType.BOMB_RING, IsInStock: true }),
        };
        void Tell(GameState now, GameState old) => Session.State<Listeners>().All?.Invoke(now, old);
        if (before != GameState.Prepare) Tell(GameState.Prepare, before);
        Round.GameStateChanged += Tell;
        Round.Start();
        dotManager.Prepare(Round.Board, 0);
        ShowOffered(FirstSet);
    }

    // ------------------------------------------------------------------ dragging

    protected override void OnStep()
    {
        dotManager.Welcome(dot => (IsDragging || chosen) && Round.AllowDrop(dot));
        var pointer = Input.Pointer;
        if (pointer.Pressed && !isPaused)
        {
            if (Round.TutorialIndex == Round.LastStep) EndTutorial();
            if (held.Count > 0 && Vector2.Distance(pointer.Position, RingScene.Holder) < Reach) Take();
            else if (chosen && Target(pointer.Position) is { } goal) { Place(goal); return; }
            else if (IsResting) Beckon();
        }
        if (!IsDragging) { Light(null); return; }

        int? near = Target(pointer.Position);
        bool fits = near is { } dot && Round.AllowDrop(dot);
        if (pointer.Held && !isPaused)
        {
            randomPoint.Position += (pointer.Position - new Vector2(0, FloatAbove) - randomPoint.Position) * Chase;
            Light(fits ? near : null);
            return;
        }
        IsDragging = false;
        if (near is { } target && pointer.Released) { Place(target); return; }
        bool clicked = pointer.Released && pointer.Travel < Click && !chosen;
        if (!clicked) Session.Play(Sounds.Slide);
        GoHome();
        if (clicked) Choose();
    }

    int? Target(Vector2 at) => Nearest(at) is var dot && Vector2.Distance(at, RingScene.Dots[dot]) < Reach ? dot : null;

    /// <summary>Drops the set there, or shows why not.</summary>
    void Place(int dot)
    {
        chosen = false;
        if (Round.AllowDrop(dot)) { Drop(dot); return; }
        dotManager.Refuse(Round.Board.Dots[dot]);
        Session.Play(Sounds.Wrong);
        face.Wince();
        GoHome();
    }

    /// <summary>It stays lifted over its holder.</summary>
    void Choose()
    {
        chosen = true;
        randomPoint.ScaleTo(HeldSize, Return);
        foreach (var r in held) r.Float(true);
    }

    void Light(int? dot) => dotManager.Light(Round.Board, Round.Offered, dot);

    void Take()
    {
        IsDragging = true;
        randomPoint.KillTweens();
        randomPoint.ScaleTo(HeldSize, PickUp);
        foreach (var r in held) r.Float(true);
        RingSounds.Play(RingSounds.Lift);
    }

    /// <summary>A touch beside the set: it hops, for it is the one to take.</summary>
    void Beckon()
    {
        RingSounds.Play(RingSounds.Grow(held[0].Ring));
        randomPoint.Change(HopTime, t => randomPoint.Y = RingScene.Holder.Y - (t >= 1 ? 0 : HopHeight * MathF.Sin(t * MathF.PI))).Eased(Eases.Linear);
    }

    /// <summary>Any touch in its last step ends it, for good.</summary>
    void EndTutorial()
    {
        Round.EndTutorial();
        Session.Progress.Set(TutorialsKey, 1);
    }

    void GoHome()
    {
        chosen = false;
        randomPoint.MoveTo(RingScene.Holder, Return);
        randomPoint.ScaleTo(1, Return);
        foreach (var r in held) r.Float(false);
        restsFrom = Time.Now + Return;
    }

    /// <summary>Of equally near dots the first.</summary>
    static int Nearest(Vector2 at) => Enumerable.Range(0, RingScene.Dots.Count).MinBy(i => Vector2.DistanceSquared(at, RingScene.Dots[i]));

    void Drop(int dot)
    {
        bool wasFull = Round.Board.Dots[dot].isFullRing;
        if (Round.Drop(dot) is not { } outcome) { GoHome(); return; }
        if (wasFull) HighVibrate(); else LightVibrate();
        if (outcome.Combo > 0)
        {
            Call(outcome.Combo > 1 ? HighVibrate : MediumVibrate, DotController.Drop);
            Call(() => face.Laugh(outcome.Combo), DotController.Drop);
        }
        dotManager.Show(held, outcome);
        held = [];
        uIManager.Show(outcome);
        float after = DotController.Drop + (outcome.Combo > 0 ? DotController.NextSet : DotController.NextSetAtOnce);
        dotManager.Prepare(Round.Board, after);
        ShowOffered(after);
    }

    // ------------------------------------------------------------------ the offered set

    void ShowOffered(float after)
    {
        chosen = false;
        uIManager.CheckAndShowWatchAdOption();
        randomPoint.KillTweens();
        (randomPoint.Position, randomPoint.Scale) = (RingScene.Holder, Vector2.One);
        held = [.. Round.Offered.Select(ring => RingController.Make(randomPoint, ring, default))];
        for (int i = 0; i < held.Count; i++)
        {
            var sound = RingSounds.Grow(held[i].Ring);
            held[i].Appear(after + i * RingByRing);
            Call(() => RingSounds.Play(sound), after + i * RingByRing);
        }
        restsFrom = Time.Now + after + Grown;
        var set = Round.Offered;
        if (IsTight) Call(() => Warn(set), after + WarnAfter);
    }

    /// <summary>As long as this set waits, the boosters remind of themselves.</summary>
    void Warn(IReadOnlyList<Ring> set)
    {
        // who is stuck is told by the sign
        if (Round.Offered != set || set.Count == 0 || Round.IsStuck) return;
        foreach (var booster in Scene.All<Items>()) booster.Remind();
        Call(() => Warn(set), WarnEvery);
    }

    public bool CanOffer(RingType special) => !isPaused && IsResting && Round.CanOffer(special);
    public bool CanChange => !isPaused && IsResting && Round.CanChange;

    /// <summary>
    /// A special ring slides the set away and takes its place; any other type brings another set of chance.
    /// A booster that waited there unused goes back to its button.
    /// </summary>
    public bool ChangeRing(RingType type)
    {
        bool special = type >= RingType.MULTI_COLOR;
        if (special ? !CanOffer(type) : !CanChange) return false;
        var old = held;
        var waited = Round.Offered[0].ringType;
        Scene.All<Items>().FirstOrDefault(i => i._ringType == waited)?.Add(1);
        if (special) Round.GenerateSpecialRings(type); else Round.Change();
        foreach (var r in old) r.Leave(SlideAway);
        Session.Play(Sounds.Slide);
        ShowOffered(AfterSlide);
        return true;
    }

    /// <summary>All boosters share the hint tokens, so each use may change every button.</summary>
    public void CheckCount() { foreach (var booster in Scene.All<Items>()) booster.CheckCount(); }

    public void HomeToMain() => HomeBtnScript.Home();

    // ------------------------------------------------------------------ felt in the hand

    public void LightVibrate() => Vibrate(LightImpact);
    public void MediumVibrate() => Vibrate(MediumImpact);
    public void HighVibrate() => Vibrate(HeavyImpact);
    void Vibrate(long milliseconds) { if (!StaticsForEvents.isVibOnOff) Session.Platform.Vibrate(milliseconds); }
}
