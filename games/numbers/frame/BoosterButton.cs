/*
 * Keeps the stock of boosters a player holds, shows it on buttons, and offers more for coins or an
 * advert. The stock is a number of purchase entries in UserProgress; BoostersController changes
 * that number first and raises an event afterwards, so a listener that reads it back sees the new
 * count. BoosterButton listens to these events and redraws its badge, while a press is only passed
 * on to Select. BoostersPanel asks for payment and reports success to OnBoosterPurchased, which is
 * how the buttons learn of it without knowing the panel.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>The player's stock of boosters: one entry a piece, for each game apart.</summary>
public static class BoostersController
{
    sealed class Listeners { public Action<BoosterPreset>? Purchased, Updated; public Action<BoosterPreset, bool>? Proceeded; }
    /// <summary>
    /// The handlers live in the state of the current session, not in static fields. A handler must
    /// therefore be removed while the same session is current, or it stays in the other one's list.
    /// </summary>
    static Listeners Here => Session.Current.GameState<Listeners>();

    public static event Action<BoosterPreset>? BoosterPurchased { add => Here.Purchased += value; remove => Here.Purchased -= value; }
    /// <summary>A new game has filled the stock.</summary>
    public static event Action<BoosterPreset>? BoosterUpdated { add => Here.Updated += value; remove => Here.Updated -= value; }
    /// <summary>It was used, and spent if it did anything.</summary>
    public static event Action<BoosterPreset, bool>? BoosterProceeded { add => Here.Proceeded += value; remove => Here.Proceeded -= value; }

    /// <summary>
    /// The key depends on the game that is current at the call, so count, add and remove must run
    /// under the same game to meet the same entries.
    /// </summary>
    public static string ItemName(BoosterPreset booster) => UserProgress.Current.CurrentGameId + booster.Name;
    public static int GetBoosterPurchaseCount(BoosterPreset booster) => UserProgress.Current.GetItemsPurchasedCount(ItemName(booster));
    public static bool IsBoosterPurchased(BoosterPreset booster) => GetBoosterPurchaseCount(booster) > 0;

    /// <summary>A new game has at least its start counts; what was bought is not lost.</summary>
    public static void SetBoosters(IEnumerable<BoosterConfig> configs)
    {
        foreach (var (booster, startCount) in configs)
        {
            // Tops up and never takes away: with a start count of 3 and 1 in stock it adds 2, with
            // 5 in stock the difference is -2 and the loop in Add does not run.
            Add(booster, startCount - GetBoosterPurchaseCount(booster));
            Here.Updated?.Invoke(booster);
        }
    }
    public static void OnBoosterPurchased(BoosterPreset booster)
    {
        Add(booster, booster.CountToBuy);
        Here.Purchased?.Invoke(booster);
    }
    public static void OnBoosterProceeded(BoosterPreset booster, bool proceeded)
    {
        // One entry goes, and only when the booster did something; listeners are told either way,
        // with the flag.
        if (proceeded) UserProgress.Current.RemoveItemPurchase(ItemName(booster));
        Here.Proceeded?.Invoke(booster, proceeded);
    }
    static void Add(BoosterPreset booster, int count) { for (int i = 0; i < count; i++) UserProgress.Current.OnItemPurchased(ItemName(booster)); }
}

/// <summary>A help at the foot of the screen, with its stock in the corner, or with its price when there is none.</summary>
public sealed class BoosterButton : Component
{
    Button button = null!;
    TokenBadge badge = null!;
    /// <summary>
    /// No stock can be -1, so the first Refresh draws the badge, and does so without a punch.
    /// </summary>
    int shown = -1;

    public required BoosterPreset Preset { get; set; }
    /// <summary>An empty one shows its price, else a nought.</summary>
    public bool CanBuy { get; set; } = true;
    public float Width { get; set; }
    public Action<BoosterButton> Select { get; set; } = _ => { };
    public bool IsPurchased => BoostersController.IsBoosterPurchased(Preset);

    protected override void OnCreated()
    {
        // Width is used here for the plate's area and below for the badge's place, so a change
        // after creation moves neither.
        button = Object.Add<Button>(b => (b.Area, b.Key, b.Face, b.Clicked) = (FootRow.PlateArea(Width), $"number booster {Preset.Name} {Width:0}",
            (c, press) => FootRow.PlateFace(c, Width, Pal.Sky, HelpArt.On(Pal.Sky, Preset.Icon), press), () => Select(this)));
        badge = Object.Add("count", FootRow.BadgeX(Width), FootRow.BadgeY).Add<TokenBadge>();
        // Needs the badge, which is why it comes after it; the events only report later changes.
        Refresh(Preset);
        BoostersController.BoosterPurchased += Refresh;
        BoostersController.BoosterUpdated += Refresh;
        BoostersController.BoosterProceeded += Refresh;
    }
    protected override void OnDestroyed()
    {
        // The session's list would otherwise keep calling a button whose badge is gone.
        BoostersController.BoosterPurchased -= Refresh;
        BoostersController.BoosterUpdated -= Refresh;
        BoostersController.BoosterProceeded -= Refresh;
    }

    public void Refuse() => button.Refuse();

    void Refresh(BoosterPreset booster, bool proceeded) => Refresh(booster);
    void Refresh(BoosterPreset booster)
    {
        int stock = BoostersController.GetBoosterPurchaseCount(Preset);
        // Events arrive for other boosters too, and also when the count is unchanged, as after a
        // use that did nothing.
        if (booster != Preset || stock == shown) return;
        if (shown >= 0) Object.Punch(.06f).Unscaled();
        shown = stock;
        // CanBuy is looked at only when the count changes. Going from 1 to 0 shows the price if it
        // is set, else "0".
        if (stock == 0 && CanBuy) badge.ShowPrice(Preset.Price.Value); else badge.Show(true, $"{stock}");
    }
}

/// <summary>Offers a booster that has run out: for coins, or for a rewarded pause.</summary>
public static class BoostersPanel
{
    public static void Show(GameSelector host, BoosterPreset booster, Action bought)
    {
        var panel = Engine.Panel.Show(host.Scene, "booster offer", panel =>
        {
            var o = panel.Object;
            o.Board(new(140, 470, 940, 1400), booster.Name, Pal.Grape);
            o.IconButton("close", 896, 486, 60, Pal.Cherry, Close, () => panel.Close());
            o.Add("icon", 540, 800, i => i.Show(new($"offer {booster.Name}", Box(0, 0, 300, 300), c =>
            {
                using (var p = Circle(0, 0, 140)) Toy(c, p, Pal.Sky, 16);
                c.Scale(1.9f);
                HelpArt.Draw(c, booster.Icon, Deep(Pal.Sky));
            })));
            o.Badge($"x {booster.CountToBuy}", 670, 900, Pal.Fern, 54);
            o.Label(booster.Description, 540, 1010, 50).MaxWidth = 700;
            // Shared by both ways to pay: the first success sets it, so a second answer can't add
            // another pack, and later presses are ignored.
            bool done = false;
            void Bought()
            {
                if (done) return;
                done = true;
                BoostersController.OnBoosterPurchased(booster);
                panel.Session.Play(Sounds.Coin);
                // Only this way out hands over the caller's action; the close button leaves
                // without it.
                panel.Close(bought);
            }
            Button buy = null!;
            string item = BoostersController.ItemName(booster);
            // The pill has no text of its own because the PriceLabel fills it. Its action reads
            // buy when pressed, by which time it has been assigned.
            buy = o.Pill("", 350, 1200, 340, 160, Pal.Fern, () => { if (!done) Purchase.Ask(panel, item, booster.Price, Bought, buy.Refuse); }, name: "buy");
            buy.Object.Add(new PriceLabel { Item = item, Price = booster.Price, Size = 72 });
            o.Pill("Free", 730, 1200, 340, 160, Pal.Tangerine, () => { if (!done) Purchase.Ask(panel, item, new(PriceType.Ads, 1), Bought); }, Play, 64, "reward");
        }).Pause();
        host.MinimizeCurrentGame(panel);
    }
}
