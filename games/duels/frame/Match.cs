namespace Tessarine.Games.Duels;

/// <summary>What sets one duel apart from the others.</summary>
public sealed record MatchRules(LevelRules Level)
{
    public int PointsToWin { get; init; } = 1;
    /// <summary>Seconds from the deciding move to the result.</summary>
    public float WinPause { get; init; } = 1;
    public float LosePause { get; init; } = 1;
    /// <summary>The matches of a duel go on without end; each win raises the stored number.</summary>
    public static LevelRules Levels(string name, string key, string? gate = null) => new(name)
    {
        Count = LevelRules.Endless,
        LevelKey = key,
        First = 0,
        GateKey = gate,
        GateFrom = gate != null ? 1 : LevelRules.Never,
        GateAfterLoss = gate != null,
    };
}

/// <summary>
/// One match of red, the player, against blue, the bot: countdown, points, the end and the way on. Each game has its
/// manager, which says when the board starts; the game's rules call the points.
/// </summary>
public abstract class Match : Component
{
    /// <summary>Since the player came from the menu: only the first match is counted in, and the board tells who has won how many.</summary>
    sealed class Visit { public bool Greeted; public int Red, Blue; }

    /// <summary>The upper edge of every duel.</summary>
    public static TopBar AddBar(Scene scene, string title) => TopBar.Add(scene, title, gear: () => PausePanel.Show(scene, scene.Find<Match>()!.RestartGame), tokens: false).AskFirst();

    /// <summary>Seconds from the last mark until a draw is called and the board empties, and from there to the new match.</summary>
    const float DrawSaid = .4f, DrawAfter = 1, Restart = .4f;

    protected abstract MatchRules Rules { get; }
    /// <summary>The board may be touched from now on. Called once.</summary>
    protected abstract void StartGame();

    public LevelRun Level { get; private set; } = null!;
    public int RedPoints { get; private set; }
    public int BluePoints { get; private set; }
    /// <summary>The result waits for what still moves on the board.</summary>
    protected virtual bool Rests => true;
    /// <summary>A point is seen when what has brought it lies in its place.</summary>
    protected virtual bool HasLanded => true;
    /// <summary>The countdown is over.</summary>
    public bool HasBegun { get; private set; }
    /// <summary>Somebody has won, or the player is on the way home.</summary>
    public bool IsOver => Level.Ended;
    /// <summary>Where the score stands, for games that show it: with the wins of earlier matches.</summary>
    public Label? RedPointsTxt { get; set; }
    public Label? BluePointsTxt { get; set; }
    public Players? Players { get; set; }
    (int Red, int Blue) earlier;

    protected override void OnStart()
    {
        Level = LevelRun.Begin(Scene, Rules.Level);
        var visit = Session.GameState<Visit>();
        earlier = (visit.Red, visit.Blue);
        if (earlier != default) UpdatePointsTableFunc();
        if (visit.Greeted) Start();
        else CountDownFunc();
        visit.Greeted = true;
    }

    /// <summary>Three, two, one; then the board may be touched.</summary>
    public void CountDownFunc() => Countdown.Show(Scene, Start);

    void Start()
    {
        HasBegun = true;
        StartGame();
    }

    public void AddRedPoint()
    {
        if (IsOver) return;
        RedPoints++;
        Run(ShowPoints());
        if (RedPoints >= Rules.PointsToWin) RedWinFunc();
    }

    public void AddBluePoint()
    {
        if (IsOver) return;
        BluePoints++;
        Run(ShowPoints());
        if (BluePoints >= Rules.PointsToWin) BlueWinFunc();
    }

    IEnumerator<Wait> ShowPoints()
    {
        while (!HasLanded) yield return Wait.Step;
        UpdatePointsTableFunc();
    }

    void UpdatePointsTableFunc()
    {
        foreach (var (text, points) in new[] { (RedPointsTxt, earlier.Red + RedPoints), (BluePointsTxt, earlier.Blue + BluePoints) })
        {
            if (text == null || text.Text == $"{points}") continue;
            text.Text = $"{points}";
            text.Object.Punch(.4f, .3f);
        }
    }

    /// <summary>Stored and reported now; the panel follows when the board has shown it.</summary>
    public void RedWinFunc(string? note = null)
    {
        var visit = Session.GameState<Visit>();
        if (!IsOver) { Strength.Here.Won(); visit.Red++; }
        Level.Won(0, Rules.WinPause, once: () => Rests, panel: () =>
        {
            WinPanel.Show(Scene, Level.Next, 0, "You win!", note ?? $"You {visit.Red} : {visit.Blue} Robot", after: 0, go: "Again");
            EventsManager.SendGameFinished(GameStatus.Win);
        });
    }

    public void BlueWinFunc(string? note = null)
    {
        if (!IsOver) { Strength.Here.Lost(); Session.GameState<Visit>().Blue++; }
        Level.Lost(panelAfter: Rules.LosePause, once: () => Rests, panel: () =>
        {
            LosePanel.Show(Scene, "Robot wins!", note ?? "Try once more?", Level.Retry);
            EventsManager.SendGameFinished(GameStatus.Fail);
        });
    }

    /// <summary>For rules that know the winner without points.</summary>
    public void ShowWinner(PlayerEnum winner, string? note = null)
    {
        if (winner == PlayerEnum.Player1) RedWinFunc(note); else BlueWinFunc(note);
    }

    /// <summary>Ends the match by its points; a tie goes to blue.</summary>
    public void CheckWinner() => ShowWinner(RedPoints > BluePoints ? PlayerEnum.Player1 : PlayerEnum.AI);

    /// <summary>Nobody has won: that is said over the board, then it empties, and a new match begins.</summary>
    public void ShowDraw(SceneObject board, float y, Action empty)
    {
        Strength.Here.Drawn();
        board.Praise("A draw!", 540, y, after: DrawSaid);
        Call(empty, DrawAfter);
        Call(RestartGame, DrawAfter + Restart);
    }

    /// <summary>A new match is wanted: it begins at once.</summary>
    public void RestartGame()
    {
        if (!IsOver) Session.Reload();
    }
}
