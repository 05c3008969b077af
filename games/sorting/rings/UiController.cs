using Tessarine.Services;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>Pays out what a drop earns, ends the level, and answers the buttons around the board.</summary>
public sealed partial class UiController : Component
{
    const float CoinsAfter = .35f, FinishAt = .5f, WinAfter = .3f, LostAt = .16f, RestartAfter = .2f;
    /// <summary>Wins of this game that the hub counts.</summary>
    const string GameKey = "RingPuzzle", HubProgress = "MiniPuzzle6";

    static readonly SKRect WonBar = new(250, 1300, 830, 1392);

    ScoreBoard scoreBoard = null!;
    bool ended, restarting;

    public GameManager gameManager = null!;
    public ScoreController Score { get; private set; } = null!;
    public CoinController Coins { get; private set; } = null!;

    protected override void OnCreated()
    {
        gameManager.uIManager = this;
        (Score, Coins) = (Object.Add<ScoreController>(), Object.Add<CoinController>());
        Object.Add("sound").Add<SoundController>();
        TopBar.Add(Scene, RingScene.Title, gameManager.HomeToMain, gear: HandlePauseButton);
        scoreBoard = Object.Add<ScoreBoard>();
        scoreBoard.ShowBest(Score.HighScore);
        Score.HighscoreUpdated += scoreBoard.ShowBest;
    }

    protected override void OnStart()
    {
        gameManager.StartEvent();
        int level = gameManager.LevelNo;
        scoreBoard.ShowLevel(level);
        StaticsForEvents.EventLevelStart(GameKey, level);
        EventsManager.LevelNumber = level;
        BigBanner.instance.bannerBigBannerHide();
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
        if (ended) return;
        if (outcome.Won) Win();
        else if (gameManager.GameState == GameState.GameOver) Lose();
    }

    void Win()
    {
        ended = true;
        int next = ++gameManager.LevelNo;
        var common = Session.Store.Common;
        common.Set(HubProgress, common.GetInt(HubProgress) + 1);
        VADivoderor.inst.ReportEvent("LevelCompleted", GameKey, $"Level{next}");
        float empty = gameManager.dotManager.Finish(gameManager.Round.Board, FinishAt);
        Call(() =>
        {
            if (LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return;
            // Tess jumps for joy on the full bar
            var panel = WinPanel.Show(Scene, Next).Object;
            ScoreBoard.LevelBar(panel, WonBar, next - 1, 1);
            panel.Title($"LEVEL {ScoreBoard.Number(next)}", WonBar.MidX, WonBar.MidY - 2, 56, Kit.Deep(Pal.Honey));
            AdCaller._inst.callInterLevels(GameKey);
            TakeAdjustProgresEvents.inst.checkMiniLevels();
            EventsManager.SendGameFinished(GameStatus.Win);
            BigBanner.instance.bannerBigBannerShow();
        }, empty + WinAfter);
    }

    void Lose()
    {
        ended = true;
        // every dot is full, and shows it
        Call(() =>
        {
            foreach (var dot in gameManager.Round.Board.Dots) gameManager.dotManager.Refuse(dot);
            Session.Play(Sounds.Wrong);
        }, LostAt);
        LosePanel.Show(Scene, "Game over", $"No ring fits. Score {Score.Score}, best {Score.HighScore}", HandleRestartButton, (float)Score.Score / Round.PointsToWin);
        Run(OfferReview());
    }

    // ------------------------------------------------------------------ buttons

    public void Next() => Session.Reload();

    public void HandleRestartButton()
    {
        if (restarting) return;
        restarting = true;
        Run(Restart());
    }

    /// <summary>Also from the pause panel, where game time stands still.</summary>
    IEnumerator<Wait> Restart()
    {
        yield return Wait.Unscaled(RestartAfter);
        Session.Reload();
    }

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
        if (ended || gameManager.isPaused) return;
        gameManager.isPaused = true;
        PausePanel.Show(this);
    }

    public void HandlePlayButtonOnPauseCanvas() => gameManager.isPaused = false;
    public void HandleSoundButton() => SoundController.Instance?.ToggleMute();
    public void SoundSlider(float volume) { if (SoundController.Instance is { } s) s.Volume = volume; }

    /// <summary>The player may look at the board that stopped him.</summary>
    IEnumerator<Wait> OfferReview()
    {
        SceneObject? panel = null;
        yield return Wait.Until(() => (panel = Scene.Stage.Child("lose panel")) != null);
        gameManager.HighVibrate();
        BigBanner.instance.bannerBigBannerShow();
        panel!.Pill("See the board", 540, 1620, 520, 120, Pal.Sky, () => HandleReviewButton(panel!), size: 54, name: "review").Object.Order = 5;
    }

    void HandleReviewButton(SceneObject panel)
    {
        panel.SetActive(false);
        Button back = null!;
        back = Object.Pill("Back", RingScene.Holder.X, RingScene.Holder.Y, 380, 130, Pal.Sky, () => { back.Object.Destroy(); panel.SetActive(true); }, size: 60, name: "back");
        back.Object.Layer = 30;
    }
}
