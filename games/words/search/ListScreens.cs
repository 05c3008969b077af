/*
 * Shows the lists from which a player picks a board: the categories, the levels of one category
 * and the daily puzzle. Rows take their state from GameManager in Setup, so both list screens
 * destroy their old rows and build new ones in OnShowing. The category's name travels as data from
 * its row to the level screen. A level or the daily puzzle is started in GameManager before
 * UIScreenGame is shown, because that screen reads the active category while it opens.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>All categories with what is done of them, and the daily puzzle above.</summary>
public sealed class UIScreenCategories : UIScreen
{
    public const string Id = "categories";
    const float Top = 500, Pitch = 172;
    public override string id => Id;
    SceneObject? items;

    public static void Build(SceneObject o)
    {
        o.Add<UIScreenCategories>();
        o.IconButton("back", 96, 92, 54, Pal.Sky, Kit.Back, () => UIScreenController.instance?.Show(UIScreenMain.Id, back: true)).Shortcut = Key.Escape;
        o.Title("Categories", 540, 94, 84);
        o.Add("daily", 540, 284).Add<DailyPuzzleButton>();
    }

    public override void OnShowing(object? data)
    {
        // A row reads its count of completed levels once, in Setup; without new rows, levels
        // finished since the last visit would be missing here.
        items?.Destroy();
        items = Object.Add("items", all =>
        {
            var categories = GameManager.instance!.categoryInfos;
            for (int i = 0; i < categories.Count; i++) all.Add("item", 540, Top + i * Pitch).Add<CategoryListItem>().Setup(categories[i]);
        });
    }
}

public sealed class CategoryListItem : Component
{
    static readonly SKRect area = Box(0, 0, 1000, 148);
    CategoryInfo category = null!;

    public void Setup(CategoryInfo info)
    {
        category = info;
        var game = GameManager.instance!;
        int done = game.GetCompletedLevelCount(info.name), count = info.Boards.Length;
        string title = info.displayName.ToUpperInvariant(), text = $"SIZE: {info.description} - LEVELS: {done}/{count}";
        // The last text is the key of the row's picture: it holds the count, so 3/15 and 4/15 have
        // different keys.
        Object.Button(info.name, 0, 0, area, $"category {title} {text}", (c, press) =>
        {
            ListArt.Card(c, area, info.hue, press);
            Catalogue.Draw(c, info.icon, -410, 0, 54);
            Text(c, title, -306, -26, 56, Pal.Ink.Lip, 0);
            Text(c, text, -306, 36, 36, Pal.Cream.Shadow, 0);
            if (done == count) ListArt.Done(c, 430, 0);
            else Play(c, 436, 0, 34, Deep(info.hue));
        }, OnClick);
    }

    public void OnClick() => UIScreenController.instance?.Show(UIScreenCategoryLevels.Id, data: category.name);
}

/// <summary>The levels of a category; each opens the next.</summary>
public sealed class UIScreenCategoryLevels : UIScreen
{
    public const string Id = "category_levels";
    const float Pitch = 162;
    static readonly SKRect area = new(0, 176, Camera.StageWidth, Camera.StageHeight);
    public override string id => Id;
    Label title = null!;
    SceneObject? items;

    public static void Build(SceneObject o) => o.Add<UIScreenCategoryLevels>(s =>
    {
        o.IconButton("back", 96, 92, 54, Pal.Sky, Kit.Back, () => UIScreenController.instance?.Show(UIScreenCategories.Id, back: true)).Shortcut = Key.Escape;
        s.title = o.Title("", 540, 94, 84);
        s.title.MaxWidth = 700;
    });

    public override void OnShowing(object? data)
    {
        var game = GameManager.instance!;
        // Without the name of a known category the screen leaves its title and rows as they were,
        // since nothing has been destroyed yet.
        if (data is not string name || game.GetCategoryInfo(name) is not { } category) return;
        title.Text = category.displayName;
        items?.Destroy();
        ScrollView list = null!;
        items = Object.Add("items");
        list = items.Add<ScrollView>(s => s.ToEdge = true).Prepare(area);
        list.Length = category.Boards.Length * Pitch + 60;
        // True until the first level that is not completed. With levels 0, 1 and 3 completed, 0
        // and 1 become Completed, 2 becomes Normal and ends the run, and 3 is Locked in spite of
        // its completion. When all are completed, next stays 0.
        bool open = true;
        int next = 0;
        for (int i = 0; i < category.Boards.Length; i++)
        {
            var type = game.IsLevelCompleted(name, i) && open ? LevelListItem.Kind.Completed : open ? LevelListItem.Kind.Normal : LevelListItem.Kind.Locked;
            if (type == LevelListItem.Kind.Normal) (open, next) = (false, i);
            list.Content.Add("item", 540, 96 + i * Pitch).Add<LevelListItem>().Setup(category, i, type);
        }
        // Row 10 has its middle at 96 + 10 * 162 = 1716 and the jump goes to 1120, so 596 lie
        // between them wherever next is. For the first four rows the value is negative.
        list.Jump(next * Pitch - 500);
    }
}

public sealed class LevelListItem : Component
{
    public enum Kind { Normal, Locked, Completed }
    static readonly SKRect area = Box(0, 0, 1000, 138);
    CategoryInfo category = null!;
    int level;
    public Kind Type { get; private set; }

    public void Setup(CategoryInfo info, int levelIndex, Kind type)
    {
        (category, level, Type) = (info, levelIndex, type);
        // The same rule that HiddenPicture.Hide uses, so the album shows just what the board hid.
        string text = $"{info.displayName.ToUpperInvariant()} - LEVEL {levelIndex + 1}", thing = HiddenPicture.Of(info, levelIndex);
        var button = Object.Button($"level {levelIndex + 1}", 0, 0, area, $"level item {text} {type}", (c, press) =>
        {
            ListArt.Card(c, area, type == Kind.Locked ? Pal.Steel : info.hue, press);
            // an album: what a board hides is seen once it is found
            if (type == Kind.Completed) Catalogue.Draw(c, thing, -410, 0, 50);
            else Title(c, "?", -410, 0, 66, SKColors.White, SKColors.White, Deep(type == Kind.Locked ? Pal.Steel : info.hue));
            Text(c, text, -306, 0, 50, type == Kind.Locked ? Pal.Cream.Shadow.A(.6f) : Pal.Ink.Lip, 0);
            if (type == Kind.Completed) ListArt.Done(c, 430, 0);
            else if (type == Kind.Normal) Play(c, 436, 0, 34, Deep(info.hue));
            else ListArt.Lock(c, 432, 0);
        }, () => { });
        // Set after the button is made, because the handler needs the button itself to refuse a
        // locked level.
        button.Clicked = () => { if (type == Kind.Locked) button.Refuse(); else OnClick(); };
    }

    public void OnClick()
    {
        // OnClick is public, so it checks the lock itself and doesn't rely on the button's
        // handler. A tap while the screens slide is dropped before a level is started.
        if (Type == Kind.Locked || UIScreenController.instance is not { isAnimating: false } screens) return;
        GameManager.instance!.StartLevel(category.name, level);
        screens.Show(UIScreenGame.Id);
    }
}

/// <summary>Opens the puzzle of the day; once it is done it counts down to the next.</summary>
public sealed class DailyPuzzleButton : Component
{
    static readonly SKRect area = Box(0, 0, 1000, 190);
    Button button = null!;
    /// <summary>
    /// No text that OnStep makes equals this dash, so its first call draws the face and sets Ready
    /// even when there is no wait and the text is empty.
    /// </summary>
    string shown = "-";

    protected override void OnCreated()
    {
        button = Object.Button("daily puzzle", 0, 0, area, "", (_, _) => { }, () =>
        {
            // The check comes before the start: otherwise a tap during a slide could change the
            // active board without its screen being shown.
            if (UIScreenController.instance is not { isAnimating: false } screens) return;
            GameManager.instance!.StartDailyPuzzle();
            screens.Show(UIScreenGame.Id);
        });
        // The button begins with an empty face and key; this call gives it the real ones at once.
        OnStep();
    }

    protected override void OnStep()
    {
        var left = GameManager.instance!.DailyWait;
        // Hours come from the total, so a wait of 25 h 3 min 9 s reads 25:03:09 and not 01:03:09.
        // In the last second the text is 00:00:00, which is not empty, so the button still waits.
        string text = left <= TimeSpan.Zero ? "" : string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}");
        // The step runs far more often than the text changes; key and face are replaced only when
        // another second shows.
        if (text == shown) return;
        shown = text;
        button.Key = $"daily {text}";
        button.Face = (c, press) =>
        {
            using var p = Round(area, 56);
            Toy(c, p, Pal.Honey, 18, press);
            c.Translate(0, 18 * press);
            Catalogue.Draw(c, WordBoards.Daily.icon, -400, 0, 66);
            // Without a countdown the title sits in the middle; with one it moves up 24 to leave
            // room below.
            Title(c, "DAILY PUZZLE", -300, text == "" ? 0 : -24, 68, SKColors.White, SKColors.White, Deep(Pal.Honey), 0);
            if (text != "") Title(c, text, -300, 48, 48, SKColors.White, SKColors.White, Deep(Pal.Honey), 0);
            Hint(c, 352, 0, 44);
            Title(c, "+1", 436, 2, 56, SKColors.White, SKColors.White, Deep(Pal.Honey));
        };
        button.Ready = text == "";
    }
}
