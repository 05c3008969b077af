/*
 * Offers more uses of one booster, either bought through ui.BuyBooster or earned through
 * ui.CallRewardedBooster. Either way the panel closes only once the uses have been granted; the
 * close button leaves without them.
 */
namespace Tessarine.Games.Tiles;

/// <summary>More uses of a booster: a pack for coins, or one for a short pause.</summary>
static class GetBoosterPanel
{
    public static void Show(UIManager ui, GetPanel get) => Panel.Show(ui.Scene, "get panel", panel =>
    {
        var o = panel.Object;
        o.Board(new(110, 540, 970, 1400), get.Title, Pal.Grape, 640);
        o.Add("picture", 470, 830).Show(new($"get {get.Help}", Kit.Box(0, 0, 220, 220), c => { c.Scale(2.1f); HelpArt.Draw(c, get.Help, Kit.Deep(Pal.Sky)); }));
        o.Label($"+{get.count}", 680, 840, 120);
        // Declared ahead of its value because the click handler has to reach its own button to
        // refuse.
        Button buy = null!;
        buy = o.Pill($"{get.price}", 540, 1070, 620, 150, Pal.Fern, () =>
        {
            if (!ui.BuyBooster(get)) { buy.Refuse(); return; }
            GameAudio.inst?.PlayCoin();
            panel.Close();
        }, (c, x, y, r, _) => Kit.Coin(c, x, y, r * 1.1f), 84, "buy");
        o.Pill($"{get.count} for free", 540, 1254, 620, 136, Pal.Guava, () => ui.CallRewardedBooster(get, () => panel.Close()), Kit.Play, 60, "free");
        o.IconButton("close", 930, 566, 58, Pal.Cherry, Kit.Close, () => panel.Close());
    }).Pause();
}
