/*
 * Builds a panel that gives one booster for a short pause. Show sets the panel and the asking
 * button on the component, since OnCreated draws its texts and picture from that button. The
 * reward, not the press, adds the booster and closes the panel; the cross closes it with nothing
 * gained.
 */
namespace Tessarine.Games.Sorting.Rings;

/// <summary>Offers one booster for a short pause.</summary>
public sealed class UnlockItemPanel : Component
{
    static readonly SKRect Board = new(110, 560, 970, 1400);

    Panel panel = null!;
    /// <summary>The button that asked.</summary>
    Items _items = null!;

    public static void Show(Items items) => Panel.Show(items.Scene, "unlock panel", panel =>
        panel.Object.Add<UnlockItemPanel>(u => (u.panel, u._items) = (panel, items)));

    protected override void OnCreated()
    {
        SetDescription(_items.itemName, _items.item_sp);
        Object.Label("Wait a moment and get", 540, 1030, 52);
        Object.Label($"one more: {_items.itemName}", 540, 1094, 52);
        Object.Pill("Get it", 540, 1230, 560, 170, Pal.Fern, RewardedVideo, Kit.Play, 84, "watch");
        Object.IconButton("close", 936, 590, 56, Pal.Cherry, Kit.Close, CloseItemPanel);
    }

    void SetDescription(string name, Action<SKCanvas> picture)
    {
        Object.Board(Board, name, Pal.Sky, 640);
        Object.Add("picture", 540, 850, p =>
        {
            p.Scale = new(1.5f);
            p.Show(new($"unlock {_items._ringType}", Kit.Box(0, 0, 260, 260), c => picture(c)));
        });
    }

    /// <summary>
    /// A press while the panel is already closing asks for nothing.
    /// </summary>
    void RewardedVideo() { if (!panel.IsClosing) Rewards.Ask(_items, "UnlockItem", AfterWatchReward); }

    void AfterWatchReward()
    {
        // Added before SpawnSpecialRings is handed to Close, so the count includes the new booster
        // whenever that runs.
        _items.Add(1);
        panel.Close(_items.SpawnSpecialRings);
    }

    void CloseItemPanel() => panel.Close();
}
