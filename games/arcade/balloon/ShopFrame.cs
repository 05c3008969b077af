/*
 * Lets the player page through the skins, buy them with rubies and put one on. OnStep watches
 * scroll.Page, and when another page is reached UpdateButton sets arrows, dots and pill for it. A
 * click acts on the page in view: SelectTypeClick puts on an owned skin or takes the price of a
 * locked one, then calls UpdateButton again. Ownership and choice live in Records.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Balloon skins for rubies, one a page; the button under them chooses or buys the one that is seen.</summary>
public sealed class ShopFrame : Component
{
    /// <summary>
    /// One price for each skin, in order; the first is never charged, since skin 0 is always
    /// unlocked.
    /// </summary>
    static readonly int[] PRICES = [0, 50, 50, 70, 100];
    const float PageWidth = 760, ToastTime = 2;

    ZephyrineMainController main = null!;
    Panel panel = null!;
    ScrollView scroll = null!;
    Label balance = null!;
    /// <summary>A skin that isn't bought yet is a riddle: its outline in its colour, with a question mark.</summary>
    static readonly SKColorFilter[] shades =
        [.. Enumerable.Range(0, Records.Skins).Select(i => SKColorFilter.CreateBlendMode(Pal.Mix(BalloonArt.HueOf(i).Body, Pal.Cream.Lip, .35f), SKBlendMode.SrcIn))];
    static readonly Picture dot = new("skin page", Kit.Box(0, 0, 28, 28), c => { using var d = Kit.Circle(0, 0, 13); Kit.Fill(c, d, Pal.Grape.Body); });
    const float DotPitch = 52;
    readonly List<Sprite> images = [];
    readonly List<SceneObject> indicators = [];
    Button? button;
    Button previous = null!, next = null!;
    int shown = -1;

    /// <summary>A page beyond the table costs the last price.</summary>
    public static int PriceOf(int page) => PRICES[Math.Min(page, PRICES.Length - 1)];

    public static void Show(ZephyrineMainController main) => Panel.Show(main.Scene, "shop", panel =>
    {
        panel.Closed = () => main.HomeBtnClick(false);
        panel.Object.Add<ShopFrame>(s => (s.main, s.panel) = (main, panel));
    });

    protected override void OnCreated()
    {
        Object.Board(new(110, 400, 970, 1560), "Skins", Pal.Grape);
        Object.Add("ruby", 212, 572).Show(new("ruby of the shop", Kit.Box(0, 0, 110, 100), c => BalloonArt.RubySign(c, 0, 0, 40, default)));
        balance = Object.Label("", 266, 572, 60, align: 0);
        scroll = Object.ScrollView("skins", new(540 - PageWidth / 2, 560, 540 + PageWidth / 2, 1200));
        (scroll.Sideways, scroll.Snap, scroll.Length) = (true, PageWidth, PageWidth * Records.Skins);
        for (int i = 0; i < Records.Skins; i++)
        {
            // Centres lie half a page in: 380 for the first skin, 1140 for the second.
            var image = scroll.Content.Add("page", PageWidth * (i + .5f), 230).Show(BalloonArt.Balloon(i));
            if (!Records.IsPlayerUnlock(i))
            {
                image.Tint = shades[i];
                // SelectTypeClick finds the question mark by this name when the skin is bought.
                image.Object.Title("?", 0, 0, 150, Kit.Deep(BalloonArt.HueOf(i))).Object.Name = "riddle";
            }
            images.Add(image);
            // The row is centred on 540: five dots stand at 436, 488, 540, 592 and 644.
            indicators.Add(Object.Add("indicator", 540 + (i - (Records.Skins - 1) / 2f) * DotPitch, 1240, o => o.Show(dot)));
        }
        // Opens at the skin being worn. The jump has to come before UpdateButton below, which is
        // given the page, and so do the two arrows that it switches.
        scroll.Jump(Records.PlayerType * PageWidth);
        previous = Object.IconButton("previous", 190, 830, 54, Pal.Sky, Kit.Back, PreviousPage);
        next = Object.IconButton("next", 890, 830, 54, Pal.Sky, Kit.Forth, NextPage);
        Object.IconButton("close", 920, 450, 54, Pal.Cherry, Kit.Close, () => panel.Close());
        UpdateButton(scroll.Page);
    }

    protected override void OnStep()
    {
        balance.Text = $"{CurrencyController.GetBalance()}";
        // Each update builds a new pill, so it runs only when the page has changed.
        if (scroll.Page != shown) UpdateButton(scroll.Page);
    }

    public void NextPage() => Turn(1);
    public void PreviousPage() => Turn(-1);
    /// <summary>
    /// The ends are kept by UpdateButton, which makes an arrow unready at the first or last page.
    /// </summary>
    void Turn(int by) => scroll.Glide((scroll.Page + by) * PageWidth);

    /// <summary>SELECTED, SELECT, or the price.</summary>
    public void UpdateButton(int page)
    {
        shown = page;
        (previous.Ready, next.Ready) = (page > 0, page < Records.Skins - 1);
        for (int i = 0; i < indicators.Count; i++) indicators[i].Alpha = i == page ? 1 : .25f;
        // Label, colour and icon depend on the page, so the old pill is replaced; at the first
        // call there is none.
        button?.Object.Destroy();
        // What is payable only changes the colour: a price out of reach can still be pressed, and
        // the click answers with a message.
        bool open = Records.IsPlayerUnlock(page), worn = Records.PlayerType == page, payable = CurrencyController.GetBalance() >= PriceOf(page);
        button = open ? Object.Pill(worn ? "SELECTED" : "SELECT", 540, 1370, 560, 170, worn ? Pal.Steel : Pal.Fern, SelectTypeClick, size: 76, name: "select")
            : Object.Pill($"{PriceOf(page)}", 540, 1370, 560, 170, payable ? Pal.Honey : Pal.Steel, SelectTypeClick, (c, x, y, r, rim) => BalloonArt.RubySign(c, x, y, r, rim), 88, "select");
        if (worn) button.Enabled = false;
    }

    /// <summary>Buying doesn't choose: the balloon changes only when the player says so.</summary>
    public void SelectTypeClick()
    {
        int page = scroll.Page;
        if (Records.IsPlayerUnlock(page))
        {
            // Stored first, because UpdateSprite reads the skin from Records.
            Records.PlayerType = page;
            main.player.UpdateSprite();
        }
        else if (CurrencyController.DebitBalance(PriceOf(page)))
        {
            Records.SetPlayerUnlock(page);
            images[page].Tint = null;
            images[page].Object.Child("riddle")?.Destroy();
            images[page].Object.Punch(.2f);
            panel.Object.Cheer(new(540, 800), BalloonArt.HueOf(page), 16);
            Session.Play(Sounds.Coin);
        }
        else
        {
            Template.Toast.instance.ShowMessage("Not enough ruby!", ToastTime);
            // Nothing has been bought or chosen, so the pill stays as it is.
            return;
        }
        // The page is the same, so OnStep would not renew the pill: here a price turns to SELECT,
        // and SELECT to SELECTED.
        UpdateButton(page);
    }
}
