/*
 * Builds the home screen from back to front: ground, scrolling pages, then the bar with its
 * buttons and tabs. The HomeScene made on the bar gets references to all it drives, and the
 * controller added last starts it. Most buttons get an empty action here; theirs is set in the
 * Init methods.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Lays out the home screen: a bar, two pages side by side, and their tabs.</summary>
public static class HomeScreen
{
    public const string Name = nameof(SceneType.MainHome);
    public const float PageWidth = Camera.StageWidth, PagesTop = 186, PagesBottom = 1700;
    /// <summary>
    /// The tabs' middles are at 295 and 785, which leaves a gap of 20 between them.
    /// </summary>
    const float BarY = 92, TabsY = 1796, TabWidth = 470, TabStep = 490;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle, .05f);
        GameController.Add(scene);
        var pages = scene.Stage.ScrollView("pages", new(0, PagesTop, PageWidth, PagesBottom), sideways: true);
        (pages.Length, pages.Snap) = (HomeScene.Pages * PageWidth, PageWidth);
        // Moved up by the top of the view, so that a page is laid out in stage heights: a title at
        // 268 lies 82 below the view's edge and at 268 on the stage.
        SceneObject Page(string name, int number) => pages.Content.Add(name, number * PageWidth, -PagesTop);
        ShopPage.Add(Page("shop page", 0));
        var main = MainSceneController.Add(Page("main page", 1));

        HomeScene home = null!;
        scene.Stage.Add("bar", o =>
        {
            o.Layer = 100;
            var way = o.IconButton("home", 96, BarY, 54, Pal.Sky, Kit.Home, HomeBtnScript.Home);
            way.Shortcut = Key.Escape;
            // Made before the coin counter, which writes its label into it. Only pages listed in
            // lsSceneBases get their Init from it.
            home = o.Add(new HomeScene { horizontalScrollSnap = pages, lsSceneBases = [main] });
            home.btnCoin = CoinCounter(o, 690, home);
            home.btnSetting = o.IconButton("btnSetting", 984, BarY, 54, Pal.Sky, Kit.Gear, () => { });
            home.lsMenuTabButtons =
            [
                MenuTabButton.Add<ShopTabButton>(o, 540 - TabStep / 2, TabsY, TabWidth, ButtonType.ShopButton, "Shop", Pal.Lagoon, HomeArt.Bag),
                MenuTabButton.Add<HomeTabButton>(o, 540 + TabStep / 2, TabsY, TabWidth, ButtonType.HomeButton, "Home", Pal.Tangerine, HomeArt.Nut),
            ];
        });
        // The page was made before the bar, so it learns of its home only now; it needs the coin
        // button as the goal of flying coins.
        main.Home = home;
        // last, so that all it starts is there
        scene.Stage.Add("home controller").Add(new HomeController { homeScene = home });
    }

    /// <summary>The coins; a press leads to the shop.</summary>
    static Button CoinCounter(SceneObject o, float x, HomeScene home)
    {
        const float width = 380, height = 104, ends = 190;
        var button = o.Button("btnCoin", x, BarY, Kit.Box(0, 0, width, height), "coin counter", (c, press) =>
        {
            using var p = Kit.Block(0, 0, width, height, 44);
            Kit.Toy(c, p, Pal.Ink, 12, press);
            // Coin and plus go down with the face, by the same 12 at full press.
            float sink = 12 * press;
            Kit.Coin(c, -width / 2 + 52, -2 + sink, 40);
            using var plus = Kit.Block(width / 2 - 50, sink, 64, 64, 24);
            Kit.Toy(c, plus, Pal.Honey, 6, 0, false);
            using var sign = Kit.Svg($"M{width / 2 - 66} {sink} h32 m-16 -16 v32");
            Kit.Line(c, sign, SKColors.White, 11);
        }, () => { });
        home.tvCoin = button.Object.Label("", 6, 0, 54, SKColors.White, name: "tvCoin");
        // 190 are left for the number, from -89 to 101, between the coin, which ends at -98, and
        // the plus, which begins at 108.
        home.tvCoin.MaxWidth = width - ends;
        return button;
    }
}
