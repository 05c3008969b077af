namespace Tessarine.Games.Numbers;

/// <summary>What the scene's host needs of a game, whatever its rules are.</summary>
public abstract class BaseGameController : Component
{
    /// <summary>Sizes of the board: in play, behind the end or a price, behind a panel.</summary>
    protected const float Big = 1, Middle = .96f, Small = .92f;
    const float SizeTime = .2f;

    public GamePreset Preset { get; set; } = null!;
    public GameSelector Host { get; set; } = null!;
    public ThemePreset Theme { get; private set; } = ThemePreset.All[0];
    /// <summary>The game's id: the key of its document.</summary>
    public string Id => Preset.Name;
    public EndlessRun Round { get; protected set; } = null!;
    /// <summary>A stored game is played on.</summary>
    public virtual bool Resumes => false;

    /// <summary>Something moves that the next move has to wait for.</summary>
    public bool isAnimating => shown > 0;
    protected int shown;
    public BoosterType? Aimed { get; private set; }
    /// <summary>A move can be made now.</summary>
    public bool IsOpen => !isAnimating && Aimed == null && !Round.Ended && !Time.IsHeld && !UserInactivityChecker.instance.AdShowing;
    /// <summary>A move can be taken back, and no piece is in the player's hand.</summary>
    public bool IsSettled => !isAnimating && !Round.Ended && !IsHolding;
    /// <summary>A booster will be in the player's hand in a moment: a tap on the board is meant for it, and is no move.</summary>
    protected bool AwaitsBooster => Host.IsPressKept;
    /// <summary>The picture shows what the rules hold: who aims at it hits what he sees.</summary>
    public abstract bool IsAtRest { get; }
    protected virtual bool IsHolding => Scene.All<Draggable>().Any(d => d.IsHeld);

    /// <summary>The board with all that swells and shrinks with it.</summary>
    public SceneObject Table { get; private set; } = null!;
    protected Hue Ground => Theme.GroundOr(Preset.Ground);

    /// <summary>Everything on the board lies in stage units on <see cref="Table"/>, which shrinks towards its middle.</summary>
    protected SceneObject AddTable(float middleY)
    {
        var middle = Object.Add("table middle", 540, middleY);
        Table = middle.Add("table", -540, -middleY);
        return Table;
    }

    public void Recolour(ThemePreset theme)
    {
        Theme = theme;
        if (Table != null) Dress();
    }
    /// <summary>Paints everything anew in the colours of the theme.</summary>
    protected abstract void Dress();

    public void MinimizeCurrentGame() => Resize(Small);
    public void MaximizeCurrentGame() => Resize(Host.IsLocked || Round.Ended ? Middle : Big);
    /// <summary>A word at the board's edge, one at a time.</summary>
    protected void Praise(string text, float y, Hue hue, float size)
    {
        Table.EndPraise();
        Table.Praise(text, 540, y, hue, size);
    }

    /// <summary>A press on the board places nothing: the pieces that wait to be dragged there show themselves.</summary>
    protected void Beckon(IEnumerable<SceneObject> waiting)
    {
        if (IsHolding) return;
        Session.Play(Sounds.Click, .5f);
        foreach (var o in waiting) o.Punch(.12f, .26f);
    }

    protected void Resize(float size) => Table.Parent!.ScaleTo(size, SizeTime).Eased(Eases.OutQuad).Unscaled();

    public abstract void StartGame();
    public abstract void SaveGame();
    /// <summary>Takes the last move back; false when there is none.</summary>
    public abstract bool Undo();
    /// <summary>The player has chosen a target; false when the booster can do nothing there.</summary>
    public abstract bool BoosterExecute(BoosterType type, Spot at);
    /// <summary>The game is over and will be a new one next time.</summary>
    public abstract void Restart();

    /// <summary>There is something that the booster could be aimed at, or a move that an undo could take back.</summary>
    public abstract bool HasTarget(BoosterType type);
    /// <summary>What stays bright while the player aims.</summary>
    public virtual IEnumerable<SceneObject> HighlightBoosterTarget(BoosterType type) => [Table];
    public virtual void Aim(BoosterType? type) => Aimed = type;
}

/// <summary>The part that knows state and rules: it keeps, shows and ends what the rules decide.</summary>
public abstract class BaseGameController<TGameState, TRules> : BaseGameController where TGameState : PuzzleGameState, new() where TRules : Rules<TGameState>
{
    static readonly Clip sinks = new("NumberOver", s => { for (int i = 0; i < 5; i++) s.At(i * .09f).Marimba(new[] { "G4", "E4", "D4", "C4", "G3" }[i], .25f).Felt(.05f, .2f); s.Level(.6f); });
    static readonly Clip breaks = new("NumberBooster", s => s.Pop("C4", .08f).At(.03f).Wood("G4", .06f, .6f).Level(.7f));

    protected TGameState gameState { get; private set; } = null!;
    public TRules Rules { get; private set; } = null!;
    public BrickBoard Board { get; protected set; } = null!;

    /// <summary>How often the game was begun; nothing for games that don't count.</summary>
    protected virtual string? LevelKey => $"{Id}Level";
    /// <summary>1 from the player's first move on; nothing for games without a lesson.</summary>
    protected virtual string? FirstTimeKey => null;
    bool isFirstVisit;
    /// <summary>The first visit, and nothing is earned yet: the player is shown what to do.</summary>
    protected bool IsLesson => isFirstVisit && Host.IsLesson;
    protected virtual bool HasBoard => gameState.Field.Length > 0;
    bool WaitsForPlayer => Resumes && HasBoard && !gameState.IsGameOver;
    protected abstract TRules Make(Random random);
    /// <summary>Lays out the board, before any brick lies on it.</summary>
    protected abstract void Build();
    /// <summary>Shows what the rules hold now, without any motion.</summary>
    protected virtual void Rebuild() { }
    protected virtual string OverTitle => "Well played!";
    /// <summary>What the player has achieved in this game, for its end.</summary>
    protected virtual string Made => "";
    /// <summary>Tens or stars made in this game; an undo takes them back.</summary>
    public int Prizes { get; private set; }
    readonly Stack<int> prizesBefore = [];
    protected virtual int PrizesIn(IReadOnlyList<Step> steps) => 0;

    protected override void OnCreated()
    {
        var progress = UserProgress.Current;
        gameState = progress.GetGameState<TGameState>(Id) ?? new();
        progress.SetGameState(Id, gameState);
        Rules = Make(new Random(Random.Next()));
        if (!WaitsForPlayer) SetStartBoosters();
        Build();
        Dress();
    }

    protected override void OnStart()
    {
        int? level = null;
        isFirstVisit = FirstTimeKey is { } first && UserProgress.Store.GetInt(first) == 0;
        if (LevelKey is { } key) UserProgress.Store.Set(key, (level = UserProgress.Store.GetInt(key) + 1).Value);
        string bestKey = $"{Id}Best";
        int best = Math.Max(gameState.TopScore, UserProgress.Store.GetInt(bestKey));
        if (best > 0) UserProgress.Store.Set(bestKey, gameState.TopScore = best);
        Round = EndlessRun.Begin(Scene, new(Id) { BestKey = bestKey, Section = UserProgress.SectionName, Level = level, Pause = 1, ReportsEnd = level != null });
        StartGame();
        UserInactivityChecker.instance.isAdTimerAvailable = true;
    }

    public override void StartGame()
    {
        if (!WaitsForPlayer || !LoadGame())
        {
            gameState.ClearSave();
            Rules.Score = 0;
            Rules.IsLesson = IsLesson;
            Rules.Begin();
            SetStartBoosters();
        }
        else Round.Resume(Rules.Score);
        SaveGame();
        Rebuild();
        ShowScore();
    }

    void SetStartBoosters() => BoostersController.SetBoosters(Preset.BoosterConfigs);

    bool LoadGame()
    {
        if (Rules.Read(gameState))
        {
            Rules.Score = Math.Max(0, gameState.Score);
            return !Rules.IsOver;
        }
        UserProgress.Current.SetAside(Id, "no such board");
        gameState = new() { TopScore = gameState.TopScore, ThemeId = gameState.ThemeId };
        UserProgress.Current.SetGameState(Id, gameState);
        return false;
    }

    public override void SaveGame()
    {
        Rules.Write(gameState);
        (gameState.Score, gameState.IsGameOver) = (Rules.Score, Rules.IsOver);
        UserProgress.Current.SaveGameState(Id);
    }

    bool isTight;
    /// <summary>Points of merges that are still to be seen.</summary>
    long coming;
    protected void ShowScore()
    {
        Round.Score = Rules.Score;
        int now = (int)Math.Max(0, Rules.Score - coming);
        Host.ShowScore(now, Round.Best > Rules.Score ? Round.Best : now, Round.IsRecord);
    }
    /// <summary>The score rises with each merge of a chain.</summary>
    protected void ShowScore(Merged group) { coming -= group.Number; ShowScore(); }

    // ------------------------------------------------------------------ moves

    /// <summary>A move has been decided: the board before it can be taken back, the new one is stored, then all is shown.</summary>
    protected void Decide(IReadOnlyList<Step> steps)
    {
        gameState.SaveGameState();
        prizesBefore.Push(Prizes);
        Go(steps);
    }

    void Go(IReadOnlyList<Step> steps)
    {
        SaveGame();
        Round.Score = Rules.Score;
        Prizes += PrizesIn(steps);
        coming = steps.OfType<Step.Merge>().Sum(m => m.Points);
        bool over = Rules.IsOver;
        shown++;
        Run(Play(steps));
        if (over) End();
    }

    IEnumerator<Wait> Play(IReadOnlyList<Step> steps)
    {
        if (IsStriking)
        {
            yield return Wait.Seconds(strike);
            strike = 0;
            Session.Play(breaks);
        }
        yield return Wait.Done(Run(Show(steps)));
        shown--;
        coming = 0;
        ShowScore();
        if (steps.Any(s => s.Earns)) Host.Learnt();
        if (isAnimating) yield break;
        Settled();
        if (Rules.IsTight && !isTight && !Rules.IsOver) Host.OfferHelp();
        isTight = Rules.IsTight;
        if (!Round.Over) yield break;
        Resize(Middle);
        Session.Play(sinks);
        Ended();
    }

    /// <summary>Replays the steps; what it does before its first wait belongs to the move itself.</summary>
    protected virtual IEnumerator<Wait> Show(IReadOnlyList<Step> steps) => Board.Play(steps);

    /// <summary>All that a move has brought is to be seen.</summary>
    protected virtual void Settled() { }

    /// <summary>With each merge or placed figure a coin may come; it is the player's at once, and seen to fly.</summary>
    protected void GetCoins(Vector2 from)
    {
        if (Random.NextSingle() >= Preset.CoinProbability) return;
        UserProgress.Current.Coins = (int)Math.Min(int.MaxValue, UserProgress.Current.Coins + 1L);
        Host.FlyCoin(from);
    }

    // ------------------------------------------------------------------ help and end

    /// <summary>Seconds that the booster needs until it hits.</summary>
    float strike;
    /// <summary>A booster is on its way: what it will clear is still to be seen, though the rules have done with it.</summary>
    protected bool IsStriking => strike > 0;

    public override bool Undo()
    {
        bool taken = false;
        // a stored snapshot that makes no sense is passed over
        while (!taken && gameState.UndoGameState())
        {
            taken = Rules.Read(gameState);
            if (prizesBefore.TryPop(out int before)) Prizes = before;
        }
        if (taken) Rules.Score = Math.Max(0, gameState.Score);
        SaveGame();
        if (!taken) return false;
        Session.Play(Sounds.Slide);
        Rebuild();
        ShowScore();
        return true;
    }

    public sealed override bool HasTarget(BoosterType type) => type switch
    {
        BoosterType.Undo => gameState.FieldSaves.Count > 0,
        BoosterType.RemoveFigure => true,
        _ => HasBricks,
    };
    protected virtual bool HasBricks => Board.All.Any();
    public override bool IsAtRest => Board.IsAtRest;

    public override bool BoosterExecute(BoosterType type, Spot at)
    {
        if (Rules.Boost(type, at) is not { } steps) return false;
        if (type == BoosterType.RemoveFigure) Session.Play(breaks); else strike = BoosterStrike.Show(Table, type, Board.Place(at), Table.Parent!.Position);
        if (type == BoosterType.ClearNumber) Board.Magnet = Board.Place(at) - new Vector2(0, BoosterStrike.MagnetHeight - 50);
        Decide(steps);
        return true;
    }

    void End()
    {
        Round.End(OverTitle, Made == "" ? Preset.Over : $"{Preset.Over}. {Made}", SecondWay.Rewarded(this, "Make room", "LastChance", LastChance), link: Host.MoreBoards, once: () => !isAnimating);
    }
    /// <summary>The last move has been shown, and the end is to be seen before its panel comes.</summary>
    protected virtual void Ended() { }

    /// <summary>The player has paid for room on the board.</summary>
    void LastChance()
    {
        Round.Revive();
        // the count to the next break began with the visit and ended with the game
        UserInactivityChecker.instance.isAdTimerAvailable = false;
        Resize(Big);
        var steps = Rules.GoOn(Preset.LastChance);
        gameState.ClearSave();
        OnLastChanceCompleted();
        Go(steps);
    }
    protected virtual void OnLastChanceCompleted() { }

    public override void Restart()
    {
        gameState.Reset();
        UserProgress.Current.SaveGameState(Id);
        EventsManager.CountRetry();
        Session.Reload();
    }
}
