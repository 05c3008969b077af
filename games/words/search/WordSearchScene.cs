using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>Draw through the letters until every word of the list is found and the board is empty.</summary>
public static class WordSearchScene
{
    public const string Name = "WordSearch";
    /// <summary>Middle of the letters.</summary>
    public const float BoardY = 1134;

    public static GameRecord Record => new()
    {
        Name = GameName.WordSearch,
        Title = "Word Search",
        Type = GameType.Puzzle,
        Scenes = [(Name, Build)],
        Picture = Card,
        Ground = Pal.Fern,
        EventName = "WordSearch",
        Proves = () => SearchProof.Proof,
        IsDragging = s => s.Find<LetterBoard>() is { SelectedWord: not "" },
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        scene.Behind.Add("category pictures").Add<CategoryGround>();
        GameSound.Add(scene, Tunes.Words);
        scene.Stage.Add("game", game =>
        {
            game.Add<GameManager>();
            var glue = game.Add<WordSearchGame>();
            game.Add("screens", screens =>
            {
                screens.Add<UIScreenController>();
                screens.Add("main", UIScreenMain.Build);
                screens.Add("categories", UIScreenCategories.Build);
                screens.Add("category levels", UIScreenCategoryLevels.Build);
                screens.Add("play", o => UIScreenGame.Build(o, glue.CallHome));
                screens.Add("complete", UIScreenCompleteOverlay.Build);
            });
        });
    }

    /// <summary>A word lies hidden between the letters.</summary>
    static void Card(SKCanvas c) => Frames.Small(c, 0, 4, .42f, () =>
    {
        string[] rows = ["KOLEM", "AFUNT", "RISPB"];
        for (int j = 0; j < 3; j++) for (int i = 0; i < 5; i++) WordParts.Tile(c, (i - 2) * 160, (j - 1) * 160, 148, rows[j][i].ToString(), Pal.Cream);
        Ribbon.Draw(c, Pal.Guava, "FUN", new(-160, 0), new(0, 0), new(160, 0));
    });
}

/// <summary>What leads into the game and out of it.</summary>
public sealed class WordSearchGame : Component
{
    bool leaving;

    /// <summary>Presses the main screen's button.</summary>
    public void Start2() => Scene.Find<UIScreenMain>()?.OnContinueButtonClicked();

    /// <summary>Who goes home gives up the board in play.</summary>
    public void CallHome()
    {
        if (leaving || LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return;
        GameManager.instance?.RemoveAllBoardState();
        HomeBtnScript.Home();
    }

    public void ShowWin(bool earnedHint)
    {
        var game = GameManager.instance!;
        // the last board of a category has earned a hint, and so has the puzzle of the day
        bool category = earnedHint && game.Done.Category != WordBoards.Daily;
        int boards = game.categoryInfos.Sum(c => c.Boards.Length);
        bool all = category && game.categoryInfos.Sum(c => game.GetCompletedLevelCount(c.name)) == boards;
        var (title, note, go) = all ? WinPanel.AllDone(boards) : (null, category ? $"{game.Done.Category.displayName} is complete!" : null, null);
        var daily = game.OffersDaily ? new SecondWay("+1 hint", _ => Begin(UIScreenMain.First.Daily), Daily) : null;
        var panel = WinPanel.Show(Scene, NextBtn, reward: earnedHint ? 1 : 0, coin: (c, x, y, r, _) => Hint(c, x, y, r), home: CallHome, after: 0,
            title: title, note: note, go: go, second: daily, link: ("Categories", () => Begin(UIScreenMain.First.Categories)));
        panel.Object.Child("second")?.Punch(.2f, .5f).After(HopAfter).Unscaled();
    }

    static readonly Sign Daily = (c, x, y, r, _) => Catalogue.Draw(c, WordBoards.Daily.icon, x, y, r * 1.2f);
    const float HopAfter = 1.4f;

    /// <summary>The scene opens with another screen than usual.</summary>
    void Begin(UIScreenMain.First first)
    {
        UIScreenMain.OpensWith(Session, first);
        NextBtn();
    }

    public void NextBtn()
    {
        if (leaving) return;
        leaving = true;
        BigBanner.instance.bannerBigBannerHide();
        Session.Reload();
    }
}

/// <summary>The player's hints, at the right of the upper edge.</summary>
public sealed class HintCount : Component
{
    int shown = -1;
    Sprite sprite = null!;

    protected override void OnCreated() { sprite = Object.Add<Sprite>(); OnStep(); }

    protected override void OnStep()
    {
        int n = GameManager.instance?.CurrentHints ?? 0;
        if (n == shown) return;
        if (shown >= 0) Object.Punch(.1f).Unscaled();
        shown = n;
        sprite.Picture = new($"hint counter {n}", new(-260, -70, 20, 70), c => HintCounter(c, 0, 0, n));
    }
}

/// <summary>On the hint button once hints cost a short pause.</summary>
public sealed class VideoBadge : Component
{
    TokenBadge badge = null!;
    protected override void OnCreated() { badge = Object.Add("badge").Add<TokenBadge>(); OnStep(); }
    protected override void OnStep() => badge.Show(GameManager.instance is { HintCostsPause: true });
}
