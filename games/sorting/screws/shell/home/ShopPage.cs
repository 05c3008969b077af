/*
 * Lays out a grid of booster cards and sells their wares for coins. Add puts one ShopPage on the
 * page and has it build a card for each entry in Wares. A press on a card or its price goes to
 * Ask, which checks the coins and opens a yes/no box; a yes runs Buy, which pays and grants the
 * gift. OnStep keeps the owned amounts on the cards current.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The left page: boosters for coins.</summary>
public sealed class ShopPage : Component
{
    /// <summary>
    /// Owned is a function, not a number, so that each step reads the profile's present count.
    /// </summary>
    sealed record Ware(GiftType Gift, string Name, int Amount, int Price, Hue Ground, Func<int> Owned);

    static readonly Ware[] Wares =
    [
        new(GiftType.RedoBooster, "Undo", 3, 60, Pal.Honey, () => UseProfile.RedoBooster),
        new(GiftType.AddPileBooster, "New post", 1, 80, Pal.Guava, () => UseProfile.AddPileBooster),
        new(GiftType.RemoveBoomBooster, "Bomb remover", 1, 100, Pal.Sky, () => UseProfile.CurrentNumRemoveBomb),
        new(GiftType.RemoveCageBooster, "Lock opener", 1, 100, Pal.Tangerine, () => UseProfile.CurrentNumRemoveCage),
    ];
    const float Width = 480, Height = 600, FirstY = 710, StepX = 500, StepY = 640;

    readonly List<(Ware Ware, Label Text)> counts = [];
    /// <summary>
    /// Runs parallel to counts, since cards are added in the order of Wares. Starting at -1 makes
    /// even a count of 0 differ, so the first step fills the empty label.
    /// </summary>
    readonly int[] shown = [.. Wares.Select(_ => -1)];

    internal static void Add(SceneObject page)
    {
        page.Title("Shop", 540, 268, 124);
        var shop = page.Add<ShopPage>();
        // The remainder picks the column and the quotient the row: i = 3 lands at x 790, y 1350.
        for (int i = 0; i < Wares.Length; i++) shop.Card(page, Wares[i], 290 + i % 2 * StepX, FirstY + i / 2 * StepY);
    }

    void Card(SceneObject page, Ware ware, float x, float y) => page.Add($"ware {ware.Name}", x, y, o =>
    {
        var area = Kit.Box(0, 0, Width, Height);
        o.Show(new($"shop card {ware.Name}", area, c =>
        {
            Kit.Card(c, area);
            HomeArt.Window(c, new(area.Left + 16, area.Top + 16, area.Right - 16, area.Top + 312), ware.Ground);
            Kit.Text(c, ware.Name, 0, 56, 52, Pal.Ink.Lip);
        }));
        // a press on the picture means the same as one on the price
        o.Add<Touch>(t => t.Area = area).Clicked += () => { Session.Play(Sounds.Tap); Ask(ware, o); };
        o.Add("icon", 0, -142, i =>
        {
            i.Show(GameController.Instance!.dataContain.giftDatabase.GetIconItem(ware.Gift)!);
            i.Scale = new(1.35f);
        });
        if (ware.Amount > 1) o.Badge($"x{ware.Amount}", 150, -210, Pal.Cherry, 40);
        var count = o.Label("", 0, 114, 38);
        count.MaxWidth = Width - 80;
        counts.Add((ware, count));
        o.Pill($"{ware.Price}", 0, 216, 360, 112, Pal.Sky, () => Ask(ware, o), (c, px, py, r, _) => Kit.Coin(c, px, py, r * 1.15f), 60, $"buy {ware.Name}");
    });

    protected override void OnStep()
    {
        // Text is written only when the amount has changed; the assignment inside the string
        // records the new one.
        for (int i = 0; i < counts.Count; i++)
            if (counts[i].Ware.Owned() is var owned && owned != shown[i]) counts[i].Text.Text = $"You have {shown[i] = owned}";
    }

    void Ask(Ware ware, SceneObject card)
    {
        if (UseProfile.Coin < ware.Price)
        {
            Session.Play(Sounds.Wrong);
            card.Shake();
            GameController.Instance?.moneyEffectController.SpawnEffectText_FlyUp(Scene.Camera.ToWorld(card.WorldPosition), "Not enough coins", SKColors.White, false, false, null);
            return;
        }
        string what = ware.Amount > 1 ? $"{ware.Name} x{ware.Amount}" : ware.Name;
        ConfirmBox.Setup().AddMessageYesNo("Buy it?", $"{what} for {ware.Price} coins", () => Buy(ware), null);
    }

    void Buy(Ware ware)
    {
        // Coins are checked again because the answer comes later than Ask's check, and the balance
        // may have dropped meanwhile.
        if (UseProfile.Coin < ware.Price) return;
        UseProfile.Coin -= ware.Price;
        GameController.Instance?.dataContain.giftDatabase.Claim(ware.Gift, ware.Amount);
        PopupRewardBase.Setup().Show([new(ware.Gift, ware.Amount)]);
    }
}
