/*
 * Builds the middle page and connects it. HomeScreen calls Add and then sets Home; HomeScene.Init
 * later calls Init, which gives the play button its action and starts the free gift. A press on
 * the gift credits it and shows the popup, and when that is claimed, Claimed leads to ShowGift for
 * the effect. The second card opens another game and needs no Init.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The middle page: on with the game, and the free gift.</summary>
public sealed class MainSceneController : SceneBase
{
    public Button btnHome = null!;
    public RandomWatchVideo btnReward = null!;
    internal HomeScene Home = null!;

    internal static MainSceneController Add(SceneObject page)
    {
        var main = page.Add<MainSceneController>();
        page.Title("Screw Sort", 540, 268, 132);
        page.Add("rack", 540, 760, Rack);
        main.btnHome = page.Pill("Play", 540, 1230, 620, 190, Pal.Fern, () => { }, Kit.Play, 98, "btnHome").Shortcuts(Key.Enter);
        main.btnReward = FreeGift(page, 290, 1510);
        TileDoor(page, 790, 1510);
        return main;
    }

    /// <summary>Three posts, almost sorted, before the sign with the level.</summary>
    static void Rack(SceneObject o)
    {
        o.Show(HomeArt.Rack);
        // Read once while the page is built. The level is also in the picture's name, so another
        // level gets another picture.
        string level = $"Level {UseProfile.CurrentLevel}";
        o.Add("level", 0, -336).Show(new($"home level {level}", Kit.Box(0, 0, 420, 150), c => Kit.Plaque(c, level, 0, 0, 400, Pal.Honey, 68)));
        (int Colour, int Nuts)[] posts = [(2, 3), (0, 4), (1, 2)];
        // The posts stand at -268, 0 and 268, with their feet on the shelf. None may have more
        // nuts than HomePost has slots, which is 4.
        for (int i = 0; i < posts.Length; i++) HomePost.Add(o, (i - 1) * 268, HomeArt.FeetY, posts[i].Colour, posts[i].Nuts);
    }

    const float CardWidth = 460, CardHeight = 250;

    static RandomWatchVideo FreeGift(SceneObject page, float x, float y)
    {
        RandomWatchVideo made = null!;
        var button = Card(page, "btnReward", x, y, "Free gift", Pal.Sky, c => HomeArt.Parcel(c, 0, 4, 66));
        // It sits on the card's own object and takes over its press in Init. The label below must
        // be set by then, as Init may write the time left into it.
        made = button.Object.Add(new RandomWatchVideo { btnBuy = button });
        // beside the card, not on it: a resting card is pale
        made.tvCountTime = page.Title("", x, y - 34, 70);
        return made;
    }

    static void TileDoor(SceneObject page, float x, float y) =>
        Card(page, "btnTiles", x, y, "Tile Bar", Pal.Grape, TileArt.Card).Clicked = () => page.Scene.Session.Load(SceneName.GAME_PLAY);

    /// <summary>A card to press: a picture above its name.</summary>
    static Button Card(SceneObject page, string name, float x, float y, string text, Hue ground, Action<SKCanvas> picture)
    {
        var area = Kit.Box(0, 0, CardWidth, CardHeight);
        // Each card needs a name of its own: all have the same area, but not the same picture.
        var button = page.Button(name, x, y, area, $"home card {name}", (c, press) =>
        {
            Kit.Card(c, area, press: press);
            c.Save();
            // The card gets the press itself; what lies on it is moved here, by up to 14.
            c.Translate(0, 14 * press);
            HomeArt.Window(c, new(area.Left + 14, area.Top + 14, area.Right - 14, area.Bottom - 72), ground);
            // Pictures are drawn round 0,0. The window reaches from -111 to 53, so this brings
            // them close to its middle at -29.
            c.Translate(0, -32);
            picture(c);
            c.Translate(0, 32);
            Kit.Text(c, text, 0, area.Bottom - 38, 46, Pal.Ink.Lip);
            c.Restore();
        }, () => { });
        return button;
    }

    public override void Init()
    {
        // HomeScene.Init calls this after the whole screen has been built.
        btnHome.Clicked = OnClickPlay;
        btnReward.Claimed = ShowGift;
        btnReward.Init();
    }

    public void OnClickPlay() => Session.Load(ScrewScene.Name);

    /// <summary>The gift has been credited: coins fly to their counter, everything else rises.</summary>
    void ShowGift(RandomGift gift)
    {
        // Without effects nothing is lost, since the amount was credited at the press.
        if (GameController.Instance?.moneyEffectController is not { } effects) return;
        // The effects take world points, so both the start and the goal are converted from the
        // stage.
        var middle = Scene.Camera.ToWorld(new(540, 900));
        // Only coins have a counter on this screen to fly to.
        if (gift.giftType == GiftType.Coin)
            effects.SpawnEffect_GoDestination(middle, GiftType.Coin, gift.amount, () =>
            {
                Session.Play(Sounds.Coin);
                Home.btnCoin.Object.Punch(.08f).Unscaled();
            }, Scene.Camera.ToWorld(Home.btnCoin.Object.WorldPosition));
        else effects.SpawnEffect_FlyUp(middle, gift.giftType, gift.amount, SKColors.White, false, false, null);
    }
}
