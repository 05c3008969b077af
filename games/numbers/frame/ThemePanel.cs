/*
 * Shows a button for each theme preset and one large button that plays or buys. Clicking a preview
 * sets ThemeController.CurrentTheme straight away, even for a locked theme, while
 * lastAvailableTheme keeps the last owned one. Refresh then rebuilds the faces of all buttons from
 * that shared state, and it runs again on each ProgressUpdate. When the panel closes, Leave goes
 * back to the owned theme before it saves, so a theme that was merely tried on is not stored.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>Themes at the foot of the screen; the board above wears the chosen one at once. A locked one is only tried on.</summary>
public sealed class ThemePanel : Component
{
    /// <summary>
    /// PriceEdge is where a price ends on the right, measured from the swatch's middle: 136 of the
    /// half width of 150.
    /// </summary>
    const float PriceEdge = 136, Top = 1290, Swatch = 300, SwatchHeight = 172;
    readonly List<Button> previews = [];
    readonly UserProgress progress = UserProgress.Current;
    GameSelector host = null!;
    static ThemePreset current => ThemeController.CurrentTheme;
    ThemePreset lastAvailableTheme = null!;
    Button take = null!;

    public static void Show(GameSelector host) => host.MinimizeCurrentGame(Engine.Panel.Show(host.Scene, "themes", panel =>
    {
        var o = panel.Object;
        o.Add("ground").Show(new("theme ground", new(20, Top, 1060, 1910), c => Kit.Panel(c, new(20, Top, 1060, 1900))));
        // OnCreated calls Refresh, which reads host.Preset, so host has to be set in this
        // initialiser.
        var themes = o.Add<ThemePanel>(p => p.host = host);
        o.IconButton("close", 1004, Top - 38, 56, Pal.Cherry, Close, () => panel.Close());
        panel.Closed = themes.Leave;
    }, veil: false).Pause());

    protected override void OnCreated()
    {
        lastAvailableTheme = current;
        for (int i = 0; i < ThemePreset.All.Count; i++)
        {
            var theme = ThemePreset.All[i];
            // Three columns, 334 apart, and rows 200 apart: i = 4 lands at x 540, y 1622. The
            // empty painter is replaced when Refresh sets Face.
            previews.Add(Object.Button(theme.Name, 206 + i % 3 * 334, Top + 132 + i / 3 * 200, Box(0, 0, Swatch, SwatchHeight), "", (_, _) => { }, () => OnThemeClick(theme)));
        }
        take = Object.Add("take", 540, Top + 520).Add<Button>(b => (b.Area, b.Clicked) = (Box(0, 0, 560, 130), Take));
        // a price may be paid in several parts
        progress.ProgressUpdate += Refresh;
        Refresh();
    }
    protected override void OnDestroyed() => progress.ProgressUpdate -= Refresh;

    void OnThemeClick(ThemePreset theme)
    {
        // The setter raises ThemeChanged, which is how the game behind can follow a mere click.
        ThemeController.CurrentTheme = theme;
        if (ThemeController.IsThemePurchased(theme)) lastAvailableTheme = theme;
        Refresh();
    }

    void Take()
    {
        if (!ThemeController.IsThemePurchased(current))
        {
            Purchase.Ask(this, current.Item, current.Price, OnPurchaseComplete, take.Refuse);
            return;
        }
        Object.Get<Engine.Panel>()?.Close();
    }

    void OnPurchaseComplete()
    {
        // The item is recorded first, because ThemeController.Saved passes over a stored name
        // whose theme isn't owned. Without the new lastAvailableTheme, Leave would take the bought
        // theme off again.
        ThemeController.OnThemePurchased(current);
        Session.Play(Sounds.Coin);
        lastAvailableTheme = current;
        ThemeController.SaveCurrentTheme();
    }

    void Leave()
    {
        if (current != lastAvailableTheme) ThemeController.CurrentTheme = lastAvailableTheme;
        ThemeController.SaveCurrentTheme();
    }

    void Refresh()
    {
        for (int i = 0; i < previews.Count; i++)
        {
            var (theme, button) = (ThemePreset.All[i], previews[i]);
            bool worn = theme == current;
            string price = Price(theme);
            // The key holds what the face depends on. The host's name belongs to it because a
            // theme without its own Ground takes the host's.
            button.Key = $"theme {theme.Name} {host.Preset.Name} {worn} {price}";
            button.Face = (c, press) => Paint(c, theme, worn, price, press);
            button.Refresh();
        }
        var (left, icon) = (Price(current), PriceLabel.Icon(current.Price));
        take.Key = $"take theme {left} {current.Price.Type}";
        take.Face = (c, press) => { if (left == "") Pill(c, "Play", take.Area, Pal.Fern, press, 76); else Pill(c, left, take.Area, Pal.Tangerine, press, 76, icon); };
        take.Refresh();
    }

    /// <summary>What is still to pay; nothing for a theme that the player has.</summary>
    static string Price(ThemePreset theme) => ThemeController.IsThemePurchased(theme) ? "" : $"{Purchase.Left(theme.Item, theme.Price)}";

    void Paint(SKCanvas c, ThemePreset theme, bool worn, string price, float press)
    {
        var ground = theme.GroundOr(host.Preset.Ground);
        if (worn) { using var rim = Block(0, 6, Swatch + 18, SwatchHeight + 30, 52); Fill(c, rim, Pal.Fern.Body); }
        using (var card = Block(0, 0, Swatch, SwatchHeight, 44)) Toy(c, card, ground, 12, press);
        // The card sinks by up to 12 when pressed, so what lies on it moves along.
        c.Translate(0, 12 * press);
        using (var frame = Block(0, 18, Swatch - 40, 92, 30)) Toy(c, frame, theme.BoardOr(Pal.Cream), 8, 0, false);
        for (int i = 0; i < 3; i++)
        {
            using var brick = Block((i - 1) * 76, 16, 64, 60, 18);
            Toy(c, brick, theme.Brick(NumberArt.Of(i + 3)), 7, 0, false);
        }
        bool open = price == "";
        Title(c, theme.Name, open ? 0 : -54, -56, open ? 36 : 32, SKColors.White, SKColors.White, Deep(ground));
        if (open) return;
        float wide = TitleWidth(price, 34);
        // The price is set flush right and its icon goes before it: a price 40 wide is centred at
        // 116, with the icon at 70.
        PriceLabel.Icon(theme.Price)(c, PriceEdge - wide - 26, -56, 15.5f, Deep(ground));
        Title(c, price, PriceEdge - wide / 2, -55, 34, SKColors.White, SKColors.White, Deep(ground));
    }
}
