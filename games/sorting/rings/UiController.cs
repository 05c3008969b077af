using Tessarine.Services;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>Score, level bar and panels around the board; keeps what a level earns.</summary>
public sealed class UiController : Component
{
    const float CountTime = .4f, WinAfter = .75f, RestartAfter = .2f;
    /// <summary>Wins of this game that the hub counts.</summary>
    const string GameKey = "RingPuzzle", HubProgress = "MiniPuzzle6";

    static readonly SKRect LevelBar = new(92, 314, 988, 374), WonBar = new(250, 1212, 830, 1308);
    /// <summary>Share of the level bar that lies beneath the plate at each end.</summary>
    const float Hidden = .062f;

    Label txtScore = null!, txtBestScore = null!, txtCombo = null!;
    ProgressBar level_Slider = null!;
    int combo;
    bool ended, restarting;

    public GameManager gameManager = null!;
    public ScoreController Score { get; private set; } = null!;
    public CoinController Coins { get; private set; } = null!;

    protected override void OnCreated()
    {
        gameManager.uIManager = this;
        (Score, Coins) = (Object.Add<ScoreController>(), Object.Add<CoinController>());
        Object.Add("sound").Add<SoundController>();
        var bar = TopBar.Add(Scene, RingScene.Title, gameManager.HomeToMain);
        // two buttons on the left: the title makes room
        var title = bar.Object.All<Label>().First();
        (title.Object.X, title.MaxWidth) = (548, 470);
        bar.Object.IconButton("pause", 226, 92, 54, Pal.Sky, Kit.Pause, HandlePauseButton);
        txtScore = Object.Title("0", 540, 232, 96, name: "score");
        txtBestScore = Object.Title("", 1036, 240, 48, align: 1, name: "best score");
        ShowBest(Score.HighScore);
        Score.HighscoreUpdated += ShowBest;
        txtCombo = Object.Title("", 110, 236, 84, name: "combo");
        txtCombo.Colour = Pal.Honey.Light;
        Object.Add("bar", o => level_Slider = o.Add<ProgressBar>(b => (b.Area, b.Value) = (LevelBar, 0)));
    }

    protected override void OnStart()
    {
        gameManager.StartEvent();
        int level = gameManager.LevelNo;
        Tile(Object, 96, 344, level, Pal.Fern);
        Tile(Object, 984, 344, level + 1, Pal.Grape);
        StaticsForEvents.EventLevelStart(GameKey, level);
        EventsManager.LevelNumber = level;
        BigBanner.instance.bannerBigBannerHide();
    }

    static void Tile(SceneObject parent, float x, float y, int level, Hue hue) => parent.Add("level", x, y, o => o.Show(new($"rings level {level} {hue.Name}", Kit.Box(0, 0, 150, 150), c =>
    {
        using var p = Kit.Block(0, 0, 104, 96, 36);
        Kit.Toy(c, p, hue, 10);
        string text = Number(level);
        Kit.Title(c, text, 0, 2, MathF.Min(52, 80 / Kit.TitleWidth(text, 1)), SKColors.White, SKColors.White, Kit.Deep(hue), rim: .2f, lip: .05f);
    }), 1));

    static string Number(int level) => level.ToString("00");

    void ShowBest(int score) => txtBestScore.Text = score > 0 ? $"Best {score}" : "";

    /// <summary>Stays as long as the next clearing would raise it.</summary>
    void ShowCombo()
    {
        int now = gameManager.Round.Combo;
        if (now == combo) return;
        combo = now;
        txtCombo.Text = combo > 1 ? $"x{combo}" : "";
        txtCombo.Object.Punch(.3f, .25f);
    }

    // ------------------------------------------------------------------ what a drop earns

    /// <summary>Pays a drop out. A won level is stored now, whichever way the player leaves it.</summary>
    public void Show(Outcome outcome)
    {
        if (outcome.Points > 0)
        {
            int from = Score.Score;
            Score.AddScore(outcome.Points);
            txtScore.Object.Change(CountTime, t => txtScore.Text = $"{from + (int)MathF.Round(outcome.Points * t)}").After(DotController.Drop);
            txtScore.Object.Punch(.15f, .25f).After(DotController.Drop);
            level_Slider.Value = Hidden + (1 - 2 * Hidden) * MathF.Min(1, (float)Score.Score / Round.PointsToWin);
        }
        if (outcome.Coins > 0) Coins.AddCoins(outcome.Coins);
        Call(ShowCombo, DotController.Drop);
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
        VADivoderor.inst?.ReportEvent("LevelCompleted", GameKey, $"Level{next}");
        Call(() =>
        {
            var panel = WinPanel.Show(Scene, Next, note: $"LEVEL {Number(next)}").Object;
            panel.Add("won bar").Add<ProgressBar>(b => (b.Area, b.Value) = (WonBar, 1));
            Tile(panel, WonBar.Left, WonBar.MidY - 6, next - 1, Pal.Fern);
            Tile(panel, WonBar.Right, WonBar.MidY - 6, next, Pal.Grape);
            AdCaller._inst.callInterLevels(GameKey);
            TakeAdjustProgresEvents.inst.checkMiniLevels();
            EventsManager.SendGameFinished(GameStatus.Win);
            BigBanner.instance.bannerBigBannerShow();
        }, WinAfter);
    }

    void Lose()
    {
        ended = true;
        LosePanel.Show(Scene, "Game over", $"No ring fits. Score {Score.Score}, best {Score.HighScore}", HandleRestartButton, (float)Score.Score / Round.PointsToWin);
        Run(OfferReview());
    }

    // ------------------------------------------------------------------ buttons

    public void Next() => Session.Reload();

    public void HandleRestartButton()
    {
        if (restarting) return;
        restarting = true;
        Call(Session.Reload, RestartAfter);
    }

    /// <summary>A plain ring type brings another set for a coin; a special ring is paid for by who asks. False when nothing happens.</summary>
    public bool HandleChangeRingButton(RingType type)
    {
        bool special = type >= RingType.MULTI_COLOR;
        if (!special && Coins.Coins <= 0 || !gameManager.ChangeRing(type)) return false;
        if (!special) Coins.AddCoins(-1);
        ShowCombo();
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
