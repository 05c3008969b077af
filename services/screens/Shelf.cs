/*
 * Builds a paused panel with a scrolling grid of looks and handles wearing, taking off and
 * unlocking them. Show lays out the board and hands the rules to the Shelf component, whose
 * OnCreated makes one button per item. A press goes through Choose, which wears an open look or
 * unlocks a locked one by rewarded pause or coins. What is open or worn stays with the game behind
 * the delegates in ShelfRules, so Refresh asks them again after a change and Paint draws the
 * answer.
 */
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>One look on a shelf: its picture within 100 units of 0,0 and what it costs while it is locked.</summary>
/// <param name="Coins">A price in the game's coins; 0 asks for a rewarded pause.</param>
public sealed record ShelfItem(string Name, Action<SKCanvas> Picture, int Coins = 0);

/// <summary>What a game keeps of its looks: which are open, and which one is worn.</summary>
public sealed record ShelfRules(string Title, IReadOnlyList<ShelfItem> Items, Func<int, bool> IsOpen, Action<int> Open, Func<int> Worn, Action<int> Wear)
{
    /// <summary>
    /// Without one the coin sign and count are left out, the board's foot is narrower, and a look
    /// with a price is refused.
    /// </summary>
    public OwnPurse? Purse { get; init; }
    public string Placement { get; init; } = "UnlockItem";
    /// <summary>A press on the worn one takes it off.</summary>
    public Action? TakeOff { get; init; }
    /// <summary>
    /// At least 1, since the row counts divide by it.
    /// </summary>
    public int Columns { get; init; } = 3;
}

/// <summary>The shelf from which skins, themes, seats and faces are chosen: worn, open, or locked for coins or a rewarded pause.</summary>
public sealed class Shelf : Component
{
    const float Gap = 24, Left = 150, Right = 930, Top = 376, NameRow = 72, Lowest = 1690;
    /// <summary>Of the purse, above the board's foot.</summary>
    const float PurseUp = 72;
    ShelfRules rules = null!;
    /// <summary>
    /// In the order of rules.Items: an index here is the index given to the rules' delegates.
    /// </summary>
    readonly List<SceneObject> places = [];
    ScrollView list = null!;
    Label? purse;
    float width, height;

    public static Panel Show(Scene scene, ShelfRules rules, Action? closed = null) => Panel.Show(scene, "shelf", panel =>
    {
        var o = panel.Object;
        float foot = FootOf(rules);
        // Centres a short board: nine looks in three columns without a purse end at 1456, so
        // everything moves down by 117.
        o.Y += (Lowest - foot) / 2;
        o.Board(new(90, 250, 990, foot), rules.Title, Pal.Grape);
        o.IconButton("close", 946, 266, 60, Pal.Cherry, Kit.Close, () => panel.Close(closed));
        if (rules.Purse != null) o.Add("coins", 300, foot - PurseUp).Show(new("shelf coin", Kit.Box(0, 0, 90, 90), c => Kit.Coin(c, 0, 0, 40)));
        // The rules are set in this callback because OnCreated already reads them.
        o.Add<Shelf>(s => s.rules = rules);
    }).Pause();

    protected override void OnCreated()
    {
        float foot = FootOf(rules);
        if (rules.Purse != null) purse = Object.Label("", 420, foot - PurseUp, 60);
        list = Object.ScrollView("looks", new(Left - 20, Top, Right + 20, foot - Below(rules)));
        // Both sizes must be known before Place runs, which reckons positions and press areas from
        // them.
        width = WidthOf(rules);
        height = width + NameRow;
        for (int i = 0; i < rules.Items.Count; i++) places.Add(Place(i));
        // Rounds up to full rows. Until FootOf reaches Lowest this equals the window's height, so
        // there is nothing to scroll.
        list.Length = (rules.Items.Count + rules.Columns - 1) / rules.Columns * (height + Gap) + 20;
        // Brings the worn look into view with 300 units above its row: index 7 in three columns is
        // row 2, 2 * 340 - 300 = 380.
        list.Jump(rules.Worn() / rules.Columns * (height + Gap) - 300);
        Refresh();
    }

    /// <summary>The board is as high as what lies on it.</summary>
    static float FootOf(ShelfRules rules) => MathF.Min(Lowest, Top + RowsOf(rules) + 20 + Below(rules));
    /// <summary>What the board leaves free below the looks.</summary>
    static float Below(ShelfRules rules) => rules.Purse == null ? 40 : 130;
    static float WidthOf(ShelfRules rules) => (Right - Left - Gap * (rules.Columns - 1)) / rules.Columns;
    static float RowsOf(ShelfRules rules) => (rules.Items.Count + rules.Columns - 1) / rules.Columns * (WidthOf(rules) + NameRow + Gap);

    SceneObject Place(int i) => list.Content.Button(rules.Items[i].Name, 20 + width / 2 + i % rules.Columns * (width + Gap), 16 + height / 2 + i / rules.Columns * (height + Gap),
        Kit.Box(0, 0, width, height), "", (_, _) => { }, () => Choose(i)).Object;

    void Choose(int i)
    {
        var button = places[i].Need<Button>();
        if (rules.IsOpen(i))
        {
            if (rules.Worn() == i && rules.TakeOff != null) rules.TakeOff(); else rules.Wear(i);
            button.Object.Punch(.06f).Unscaled();
            Refresh();
            return;
        }
        int price = rules.Items[i].Coins;
        if (price == 0) { Rewards.Ask(this, rules.Placement, () => Unlock(i)); return; }
        // Without a purse the comparison with true fails too, and the press ends in the refusal
        // below.
        if (rules.Purse?.Pay(price) == true) { Unlock(i); return; }
        button.Refuse();
        Toast.Show(Scene, "Not enough coins", 1.5f);
    }

    void Unlock(int i)
    {
        // Runs at once after a payment, but for a rewarded pause only when Rewards.Ask calls back,
        // so whether the look is still locked is asked again.
        if (!rules.IsOpen(i)) rules.Open(i);
        rules.Wear(i);
        Session.Play(Sounds.Coin);
        places[i].Punch(.12f, .3f).Unscaled();
        Refresh();
    }

    void Refresh()
    {
        if (purse != null) purse.Text = rules.Purse!.Count.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
        for (int i = 0; i < places.Count; i++)
        {
            var (item, open, worn) = (rules.Items[i], rules.IsOpen(i), rules.Worn() == i);
            var button = places[i].Need<Button>();
            // Open and worn are part of the key, so a look whose state changes gets a different
            // one.
            button.Key = $"shelf {rules.Title} {item.Name} {open} {worn}";
            // The face keeps the state read in this pass; later changes show only after another
            // Refresh.
            button.Face = (c, press) => Paint(c, item, open, worn, press);
            button.Refresh();
        }
    }

    void Paint(SKCanvas c, ShelfItem item, bool open, bool worn, float press)
    {
        const float lip = 12;
        var hue = worn ? Pal.Fern : open ? Pal.Sky : Pal.Cream;
        using var card = Kit.Block(0, 0, width, height, 40);
        Kit.Toy(c, card, hue, lip, press);
        c.Translate(0, lip * press);
        using var window = Kit.Block(0, -36, width - 28, width - 28, 30);
        Kit.Well(c, window, Pal.Mix(Pal.Cream.Body, hue.Light, .45f), 5);
        c.Save();
        c.Translate(0, -36);
        // Fits the picture's 200 units into the window with 14 to spare on either side: a width of
        // 244 gives a scale of .94.
        c.Scale((width - 56) / 200);
        item.Picture(c);
        c.Restore();
        float y = height / 2 - 42;
        if (worn) Kit.Title(c, "On", 0, y, 44, SKColors.White, SKColors.White, Kit.Deep(hue));
        else if (open) Kit.Title(c, "Choose", 0, y, 40, SKColors.White, SKColors.White, Kit.Deep(hue));
        else if (item.Coins > 0)
        {
            const float r = 24, gap = 12;
            // Centres coin and price as one group: a text 60 wide gives half = 60, the coin at -36
            // and the text at 30.
            float text = Kit.TextWidth($"{item.Coins}", 44), half = (2 * r + gap + text) / 2;
            Kit.Coin(c, r - half, y, r);
            Kit.Text(c, $"{item.Coins}", half - text / 2, y, 44, Pal.Ink.Lip);
        }
        else
        {
            using var chip = Kit.Block(0, y, 92, 58, 24);
            Kit.Toy(c, chip, Pal.Guava, 6, 0, false);
            Kit.Play(c, 3, y, 16, Kit.Deep(Pal.Guava));
        }
    }
}
