namespace Tessarine.Games.Sorting.Rings;

/// <summary>Pays out what a drop earns, ends the level, and answers the buttons around the board.</summary>
public sealed partial class UiController : Component
{
    const float CoinsAfter = .35f, FinishAt = .5f, WinAfter = .3f, LostAt = .16f;

    /// <summary>Each level is made anew. A win is reported under the number of the next one, a loss not at all.</summary>
    static readonly LevelRules Rules = new("RingPuzzle")
    {
        Count = GameManager.LastLevel, LastStays = true, LevelKey = GameManager.LevelKey, HubCounter = "MiniPuzzle6", GateAfterLoss = false, LosePause = .5f,
        Reports = run => run.Outcome switch { null => run.Label, LevelStatus.Win => run.Label + 1, _ => null },
    };

    static readonly SKRect WonBar = new(224, 1246, 856, 1334);

    ScoreBoard scoreBoard = null!;

    public LevelRun Level { get; private set; } = null!;
    public required GameManager gameManager;
    public ScoreController Score { get; private set; } = null!;
    public CoinController Coins { get; private set; } = null!;

    protected override void OnCreated()
    {
        gameManager.uIManager = this;
        (Score, Coins) = (Object.Add<ScoreController>(), Object.Add<CoinController>());
        Object.Add("sound").Add<SoundController>();
        TopBar.Add(Scene, RingScene.Title, gameManager.HomeToMain, gear: HandlePauseButton).AskFirst();
        scoreBoard = Object.Add<ScoreBoard>();
        scoreBoard.ShowBest(Score.HighScore);
        Score.HighscoreUpdated += scoreBoard.ShowBest;
    }

    protected override void OnStart()
    {
        gameManager.StartEvent();
        // a new player's level is the first one by now
        Level = LevelRun.Begin(Scene, Rules);
        scoreBoard.ShowLevel(Level.Number);
    }

    // ------------------------------------------------------------------ what a drop earns

    /// <summary>Pays a drop out. A won level is stored now, whichever way the player leaves it.</summary>
    public void Show(Outcome outcome)
    {
        if (outcome.Points > 0)
        {
            scoreBoard.ShowPoints(Score.Score, outcome.Points);
            Score.AddScore(outcome.Points);
        }
        if (outcome.Coins > 0)
        {
            Coins.AddCoins(outcome.Coins);
            Scene.Find<ChangeRingButton>()?.Receive(outcome.Coins, RingScene.Dots[outcome.Cleared.Dot], CoinsAfter);
        }
        Call(() => scoreBoard.ShowCombo(gameManager.Round.combo), DotController.Drop);
        if (Level.Ended) return;
        if (outcome.Won) Win();
        else if (gameManager.GameState == GameState.GameOver) Lose();
    }

    void Win()
    {
        float empty = gameManager.dotManager.Finish(gameManager.Round.Board, FinishAt);
        Level.Won(panelAfter: empty + WinAfter, panel: () =>
        {
            // Tess jumps for joy on the full bar, which takes the note's room
            var panel = WinPanel.Show(Scene, Next, note: "").Object;
            ScoreBoard.LevelBar(panel, WonBar, Level.Number, 1);
            panel.Title($"LEVEL {ScoreBoard.Number(Level.Number + 1)}", WonBar.MidX, WonBar.MidY - 2, 56, Kit.Deep(Pal.Honey));
            EventsManager.SendGameFinished(GameStatus.Win);
        });
    }

    void Lose()
    {
        // every dot is full, and shows it
        Call(() =>
        {
            foreach (var dot in gameManager.Round.Board.Dots) gameManager.dotManager.Refuse(dot);
            Session.Play(Sounds.Wrong);
        }, LostAt);
        Level.Lost("Game over", $"No ring fits. Score {Score.Score}, best {Score.HighScore}", progress: (float)Score.Score / Round.PointsToWin);
        Run(OfferReview());
    }

    // ------------------------------------------------------------------ buttons

    public void Next() => Level.Next();
    public void HandleRestartButton() => Level.Retry();

    /// <summary>A plain ring type brings another set for a coin; a special ring is paid for by who asks. False when nothing happens.</summary>
    public bool HandleChangeRingButton(RingType type)
    {
        bool special = type >= RingType.MULTI_COLOR;
        if (!special && Coins.Coins <= 0 || !gameManager.ChangeRing(type)) return false;
        if (!special) Coins.AddCoins(-1);
        scoreBoard.ShowCombo(gameManager.Round.combo);
        return true;
    }

    public void HandlePauseButton()
    {
        if (gameManager.isPaused) return;
        if (PausePanel.Show(Scene, HandleRestartButton, Pages, home: gameManager.HomeToMain) is not { } panel) return;
        gameManager.isPaused = true;
        panel.Closed += HandlePlayButtonOnPauseCanvas;
    }

    /// <summary>A button for each page that has an address.</summary>
    IEnumerable<PauseLink> Pages =>
        new[] { ("Rate", AppInfo.PLAYSTORE_LINK, RateApp), ("More games", AppInfo.PLAYSTORE_HOMEPAGE, Utilities.ShowMoreGames), ("Write to us", AppInfo.SUPPORT_EMAIL, ContactUs),
            ("Facebook", AppInfo.FACEBOOK_LINK, OpenFacebookPage), ("Twitter", AppInfo.TWITTER_LINK, (Action)OpenTwitterPage) }.Where(p => p.Item2 != "").Select(p => new PauseLink(p.Item1, p.Item3));

    public void HandlePlayButtonOnPauseCanvas() => gameManager.isPaused = false;
    public void HandleSoundButton() => SoundController.Instance?.ToggleMute();
    public void SoundSlider(float volume) { if (SoundController.Instance is { } s) s.Volume = volume; }

    /// <summary>The player may look at the board that stopped him.</summary>
    IEnumerator<Wait> OfferReview()
    {
        SceneObject? panel = null;
        yield return Wait.Until(() => (panel = Scene.Stage.Child("lose panel")) != null);
        gameManager.HighVibrate();
        // on the panel itself, so that it comes and goes with it
        var end = panel!.All<Panel>().First();
        var review = end.Object.Pill("See the board", 540, 1620, 520, 120, Pal.Sky, () => HandleReviewButton(panel!), size: 54, name: "review").Object;
        // not a frame before the panel's other buttons
        if (end.IsCovered) review.Alpha = 0;
    }

    void HandleReviewButton(SceneObject panel)
    {
        panel.SetActive(false);
        Button back = null!;
        back = Object.Pill("Back", RingScene.Holder.X, RingScene.Holder.Y, 380, 130, Pal.Sky, () => { back.Object.Destroy(); panel.SetActive(true); }, size: 60, name: "back");
        back.Object.Layer = 30;
    }
}
