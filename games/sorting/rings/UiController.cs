using SkiaSharp;
using Tessarine.Services;

namespace Tessarine.Games.Rings;

/// <summary>Score, level bar and panels around the board; keeps what a level earns.</summary>
public sealed class UiController : Component
{
    const float CountTime = .4f, WinAfter = .75f;
    const string GameKey = "RingPuzzle", HubProgress = "MiniPuzzle6";

    Label txtScore = null!;
    ProgressBar level_Slider = null!;
    bool ended;

    public GameManager gameManager = null!;

    protected override void OnCreated()
    {
        gameManager.uIManager = this;
        TopBar.Add(Scene, RingScene.Title);
        txtScore = Object.Title("0", 540, 232, 96, name: "score");
        Object.Add("bar").Add<ProgressBar>(b => (b.Area, b.Value) = (new(110, 314, 970, 374), 0));
        level_Slider = Object.Child("bar")!.Need<ProgressBar>();
    }

    protected override void OnStart()
    {
        gameManager.StartEvent();
        int level = gameManager.LevelNo;
        Tile(96, level, Pal.Fern);
        Tile(984, level + 1, Pal.Grape);
        BigBanner.instance.bannerBigBannerHide();
    }

    void Tile(float x, int level, Hue hue) => Object.Add("level", x, 344, o => o.Show(new($"rings level {level} {hue.Name}", Kit.Box(0, 0, 150, 150), c =>
    {
        using var p = Kit.Block(0, 0, 104, 96, 36);
        Kit.Toy(c, p, hue, 10);
        string text = Number(level);
        Kit.Title(c, text, 0, 2, MathF.Min(52, 80 / Kit.TextWidth(text, 1, .045f)), SKColors.White, SKColors.White, Kit.Deep(hue), rim: .2f, lip: .05f);
    }), 1));

    public static string Number(int level) => level.ToString("00");

    /// <summary>Pays a drop out. A won level is stored now, whichever way the player leaves it.</summary>
    public void Show(Outcome outcome)
    {
        int points = gameManager.Round.Points;
        if (outcome.Points > 0)
        {
            int from = points - outcome.Points;
            txtScore.Object.Change(CountTime, t => txtScore.Text = $"{from + (int)MathF.Round((points - from) * t)}").After(DotController.Drop);
            txtScore.Object.Punch(.15f, .25f).After(DotController.Drop);
            level_Slider.Value = (float)points / Round.PointsToWin;
        }
        if (ended) return;
        if (outcome.Won) Win();
        else if (gameManager.Round.State == GameState.GameOver) Lose();
    }

    void Win()
    {
        ended = true;
        int next = gameManager.LevelNo + 1;
        gameManager.LevelNo = next;
        Session.Store.Common.Set(HubProgress, Session.Store.Common.GetInt(HubProgress) + 1);
        Call(() =>
        {
            WinPanel.Show(Scene, Session.Reload, note: $"LEVEL {Number(next)}");
            AdCaller._inst.callInterLevels(GameKey);
            EventsManager.SendGameFinished(GameStatus.Win);
            BigBanner.instance.bannerBigBannerShow();
        }, WinAfter);
    }

    void Lose()
    {
        ended = true;
        int points = gameManager.Round.Points;
        BigBanner.instance.bannerBigBannerShow();
        LosePanel.Show(Scene, "Game over", $"No more moves. Score {points}", Session.Reload, (float)points / Round.PointsToWin);
    }
}
