/*
 * Leads the player into a board and builds the screen on which it is played.
 * UIScreenMain.OnShowing picks a destination and normally starts the board straight away, with
 * ProgressRing showing the share of completed levels. UIScreenGame.Build creates the board, word
 * list and hint button once and hands them to GameManager, which the buttons then call. Its
 * OnShowing only fills in what depends on the active category, so StartLevel or StartDailyPuzzle
 * has to run before the screen is shown.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>Knows which board comes next, and goes there at once: a player lands in a game, not in a menu.</summary>
public sealed class UIScreenMain : UIScreen
{
    public const string Id = "main";
    public override string id => Id;

    ProgressRing ring = null!;
    Label top = null!, bottom = null!;
    Sprite icon = null!;
    /// <summary>
    /// The button is built before a board is chosen, so its handler goes through this field. It
    /// does nothing until OnShowing has set it.
    /// </summary>
    Action next = () => { };

    public static void Build(SceneObject o) => o.Add<UIScreenMain>(s =>
    {
        o.Title("Word Search", 540, 330, 130);
        s.ring = o.Add("progress", 540, 800).Add<ProgressRing>();
        s.icon = o.Add("icon", 540, 1190).Add<Sprite>();
        o.Button("continue", 540, 1440, Box(0, 0, 760, 220), "search continue", (c, press) => Pill(c, "", Box(0, 0, 760, 220), Pal.Fern, press), s.OnContinueButtonClicked);
        s.top = o.Title("", 540, 1410, 84, Deep(Pal.Fern));
        s.bottom = o.Title("", 540, 1492, 44, Deep(Pal.Fern));
        s.bottom.MaxWidth = 660;
        o.Pill("Categories", 540, 1660, 520, 130, Pal.Sky, () => UIScreenController.instance?.Show(UIScreenCategories.Id), size: 56);
    });

    public enum First { Board, Categories, Daily }
    /// <summary>
    /// Lies in the session's state and not in the screen, so that OpensWith needs no screen to set
    /// it. Untouched, it is Board, the enum's zero value.
    /// </summary>
    sealed class Opening { public First First; }
    /// <summary>What the next visit to this screen leads to, once.</summary>
    public static void OpensWith(Session session, First first) => session.GameState<Opening>().First = first;

    public override void OnShowing(object? data)
    {
        var game = GameManager.instance!;
        var opening = Session.GameState<Opening>();
        var first = opening.First;
        // Put back before the branches, because both of them return early; otherwise each later
        // visit would lead to the same place again.
        opening.First = First.Board;
        if (first == First.Categories) { UIScreenController.instance!.Show(UIScreenCategories.Id, animate: false); return; }
        if (first == First.Daily)
        {
            game.StartDailyPuzzle();
            UIScreenController.instance!.Show(UIScreenGame.Id, animate: false);
            return;
        }
        var levels = game.categoryInfos.SelectMany(c => Enumerable.Range(0, c.Boards.Length).Select(i => (Category: c, Level: i))).ToArray();
        // With 30 of 120 levels completed the ring gets .25. At least one level must exist, or the
        // share is no number and levels[0] below throws.
        ring.SetProgress((float)levels.Count(l => game.IsLevelCompleted(l.Category.name, l.Level)) / levels.Length);
        // An active category counts only if it is among categoryInfos; otherwise the first level
        // not yet completed is taken.
        bool goesOn = game.categoryInfos.FirstOrDefault(c => c.name == game.ActiveCategory) is not null;
        // When all levels are completed, the fallback levels[0] begins again with the first one.
        var (category, level) = goesOn
            ? (game.GetCategoryInfo(game.ActiveCategory)!, game.ActiveLevelIndex)
            : levels.FirstOrDefault(l => !game.IsLevelCompleted(l.Category.name, l.Level), levels[0]);
        top.Text = goesOn ? "CONTINUE" : "PLAY";
        bottom.Text = $"{category.displayName.ToUpperInvariant()} LEVEL {level + 1}";
        icon.Picture = Catalogue.Picture(category.icon, 110);
        next = () =>
        {
            game.StartLevel(category.name, level);
            // Slides only when another screen is already there; on the very first showing there is
            // none to slide away from.
            UIScreenController.instance!.Show(UIScreenGame.Id, animate: UIScreenController.instance.currentUIScreen != null, style: Eases.OutCubic);
        };
        // Runs the same action as the button, which keeps this category and level until the next
        // OnShowing.
        next();
    }

    public void OnContinueButtonClicked() => next();
}

/// <summary>A share as a ring that fills, with its per cent in the middle.</summary>
public sealed class ProgressRing : Component
{
    const float R = 200, Wide = 54;
    Sprite sprite = null!;
    protected override void OnCreated() => sprite = Object.Add<Sprite>();

    public void SetProgress(float share)
    {
        // Whole per cents keep the number of different pictures and keys at 101 for shares from 0
        // to 1. Rounding means that .996 already reads 100%.
        int percent = (int)MathF.Round(share * 100);
        (sprite ??= Object.Add<Sprite>()).Picture = new($"progress ring {percent}", Box(0, 0, R * 2 + Wide, R * 2 + Wide), c =>
        {
            using var track = Circle(0, 0, R);
            Line(c, track, Pal.Ink.Lip.A(.45f), Wide);
            if (percent > 0)
            {
                // Starts at the top and takes 3.6 degrees per cent: 25% sweeps 90. The limit keeps
                // 100% just short of a full turn, so it remains an arc.
                using var arc = Build(b => b.AddArc(Box(0, 0, R * 2, R * 2), -90, MathF.Min(359.9f, 3.6f * percent)));
                // The strokes are 54, 46 and 36 wide on the same circle, which leaves 4 of the
                // track and 5 of the darker lip visible on either side.
                Line(c, arc, Pal.Honey.Lip, Wide - 8);
                Line(c, arc, Pal.Honey.Body, Wide - 18);
            }
            Title(c, $"{percent}%", 0, 0, 110, SKColors.White, SKColors.White, Pal.Ink.Lip);
        });
    }
}

/// <summary>The board with its list, the word under way and the buttons.</summary>
public sealed class UIScreenGame : UIScreen
{
    public const string Id = "game";
    /// <summary>Seconds of play that anybody gives up without a question.</summary>
    const float Little = 30;
    public override string id => Id;

    Label name = null!, level = null!;
    Sprite icon = null!;

    public static void Build(SceneObject o, Action home) => o.Add<UIScreenGame>(s =>
    {
        // The GameManager must be in the scene before this runs: its fields are filled below and
        // the handlers keep hold of it.
        var game = o.Scene.Find<GameManager>()!;
        o.IconButton("home", 96, 92, 54, Pal.Sky, Home, () =>
        {
            // found words are given up on the way home: the pause asks first, and its own home button leaves at once
            bool asks = game.HasFound && s.Time.SinceLoad >= Little;
            if (asks) Pause();
            // When it asks, the pause panel just opened holds home() back and the reason is told
            // instead. When it doesn't ask, a panel that is already open makes the tap do nothing.
            if (!Engine.Panel.OpenIn(o.Scene).Any()) home();
            else if (asks) TopBar.SayWhyItAsks(o.Scene);
        });
        o.IconButton("gear", 226, 92, 54, Pal.Sky, Gear, Pause).Shortcut = Key.Escape;
        void Pause()
        {
            // a solved board can't be begun again or left for another: its win is on the way
            if (game.ActiveBoardState == null) { PausePanel.Show(o.Scene, home: home); return; }
            // Declared first, because the Categories button needs the panel that Show has yet to
            // return. The screen changes in the callback given to Close.
            Panel? paused = null;
            paused = PausePanel.Show(o.Scene, game.RestartBoard, [new("Categories", () => paused?.Close(() => UIScreenController.instance?.Show(UIScreenCategories.Id, back: true)))], home: home);
        }

        var badge = o.Button("category", 356, 92, Box(0, 0, 116, 116), "search badge", (c, press) =>
        {
            using var p = Circle(0, 0, 56);
            Toy(c, p, Pal.Cream, 9, press);
        }, () => game.WhenLanded(s.Back));
        s.icon = badge.Object.Add("icon", 0, 0, i => i.Order = 1).Add<Sprite>();
        s.name = o.Title("", 596, 76, 62, name: "name");
        s.name.MaxWidth = 330;
        s.level = o.Title("", 596, 140, 36, name: "level");
        s.level.MaxWidth = 330;
        o.Add("hints", 1040, 96).Add<HintCount>();

        o.Add("list", list =>
        {
            list.Show(new("word list", WordGrid.Card, c => { using var card = Round(WordGrid.Card, 56); Toy(c, card, Pal.Cream, 16); }));
            game.wordGrid = list.Add<WordGrid>();
        });
        o.Add("board", 540, WordSearchScene.BoardY, board =>
        {
            game.letterBoard = board.Add<LetterBoard>(b => b.CanPlay = () => UIScreenController.instance is { isAnimating: false });
            game.letterBoard.Frame = board.Add("frame", f => f.Order = -2).Add<Sprite>();
            // Must share the board's own frame sprite: LetterBoard.Setup gives it the empty
            // board's picture, and HiddenPicture.Complete replaces that with one that includes the
            // finished picture. Hence Frame is assigned first.
            game.letterBoard.Hidden = board.Add("hidden", h => h.Order = -1).Add(new HiddenPicture { Frame = game.letterBoard.Frame });
            game.letterBoard.Ribbon = board.Add("ribbon", r => r.Order = 10).Add<Ribbon>();
        });
        // Has to come after the board is built, since letterBoard is passed on here.
        o.Add("plate", 540, 566, p => p.Order = 20).Add<WordPlate>().Follow(game.letterBoard);
        // the category's picture is glad of each word
        game.letterBoard.OnReleased += found => { if (found) s.icon.Object.Punch(.35f, .4f); };
        o.IconButton("retry", FootRow.Left, FootRow.Y, 70, Pal.Sky, Retry, game.RestartBoard);
        var hint = o.HintPill(540, FootRow.Y, FootRow.Pill, FootRow.Height, () => { });
        // CanHint is asked inside the callback, so it judges the game when that runs and not at
        // the moment of the tap. The handler is set afterwards because it needs the pill to
        // refuse.
        hint.Clicked = () => game.WhenLanded(() => { if (game.CanHint) game.DisplayNextHint(); else hint.Refuse(); });
        hint.Object.Add("video", 240, -71).Add<VideoBadge>();
        game.HintButton = hint.Object;
        game.wordGrid.animationContainer = o.Add("flying", f => f.Order = 30);
        o.Add("lesson", 540, WordSearchScene.BoardY, l => l.Order = 35).Add<FirstWord>(f =>
        {
            var board = game.letterBoard;
            // Shared by the lesson's two functions: Way stores the cells of the list's first word,
            // and Passes looks up the cell by its step. Way must therefore run first, while a
            // board is active; before that the list is empty and any index throws.
            IReadOnlyList<int> cells = [];
            f.Needed = () => game.IsNewHere && board.CanPlay();
            f.Way = () => [.. (cells = game.ActiveBoardState!.WayOf(game.ActiveBoardState.words[0])).Select(board.Place)];
            f.Passes = i => board.Nod(cells[i]);
        });
    });

    public override void OnShowing(object? data)
    {
        var game = GameManager.instance!;
        var category = game.GetCategoryInfo(game.ActiveCategory);
        // With no known active category the screen keeps its former name, icon and ground.
        if (category == null) return;
        name.Text = category.displayName.ToUpperInvariant();
        icon.Picture = Catalogue.Picture(category.icon, 42);
        Scene.Find<CategoryGround>()?.Show(category.icon);
        Scene.Ground = Ground.Of(Scene, (Pal.Mix(category.hue.Light, category.hue.Body, .25f), Pal.Mix(category.hue.Body, category.hue.Lip, .25f)));
        // The daily puzzle has no level to name, so its reward stands there. Levels count from 0
        // inside and from 1 on screen.
        level.Text = category == WordBoards.Daily ? "COMPLETE TO GAIN 1 HINT" : $"LEVEL {game.ActiveLevelIndex + 1}";
    }

    /// <summary>The daily puzzle came from the main screen, a level from its category's list.</summary>
    public void Back()
    {
        var game = GameManager.instance!;
        // Leaving is refused while a word is in motion or once the board is solved, when
        // ActiveBoardState is null and the win is still to come.
        if (game.AnimatingWord || game.ActiveBoardState == null) return;
        if (game.ActiveCategory == GameManager.dailyPuzzleId) UIScreenController.instance?.Show(UIScreenMain.Id, back: true);
        else UIScreenController.instance?.Show(UIScreenCategoryLevels.Id, back: true, data: game.ActiveCategory);
    }
}
