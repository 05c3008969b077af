using Tessarine.Services;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>Offers one booster for a short pause.</summary>
public static class UnlockItemPanel
{
    const string NoPauses = "NoAds";
    static readonly SKRect Board = new(110, 560, 970, 1400);

    public static void Show(Items item) => Panel.Show(item.Scene, "unlock panel", panel =>
    {
        var o = panel.Object;
        o.Show(new("unlock board", Board, c => Kit.Panel(c, Board)));
        o.Show(new($"unlock plaque {item.itemName}", new(200, 460, 880, 660), c => Kit.Plaque(c, item.itemName, 540, 560, 640, Pal.Sky)), 1);
        o.Add("picture", 540, 850, p =>
        {
            p.Scale = new(1.5f);
            p.Show(new($"unlock {item._ringType}", Kit.Box(0, 0, 260, 260), c => item.item_sp(c)), 1);
        });
        o.Label("One more for a short pause", 540, 1062, 52).Order = 1;
        var watch = o.Pill("Get it", 540, 1230, 560, 170, Pal.Fern, () =>
        {
            if (!panel.IsClosing) Rewards.Ask(item, "UnlockItem", () => { item.Add(1); panel.Close(); });
        }, Kit.Play, 84, "watch");
        watch.Object.Order = 1;
        // where nothing can be watched there is nothing to earn
        watch.Ready = item.Session.Store.Common.GetInt(NoPauses) != 1;
        watch.Refresh();
        o.IconButton("close", 936, 590, 56, Pal.Cherry, Kit.Close, () => panel.Close()).Object.Order = 2;
    });
}
