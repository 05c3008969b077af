/*
 * Show opens a shelf whose callbacks read and write the saved state: unlocked looks in Progress,
 * the chosen one through Static.theme. A locked look goes through ThemeReward, which unlocks it
 * and selects it at once.
 */
namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Three complete looks: the fruits are there from the start, balls and doughnuts cost a rewarded pause each.</summary>
public static class ShopManager
{
    public const string SelectedKey = "ThemeSelected", UnlockedKey = "ThemeUnlocked_";
    /// <summary>
    /// The index is cast to Theme and back, so the order must match that enum.
    /// </summary>
    static readonly string[] names = ["Fruits", "Toy balls", "Doughnuts"];

    public static void Show(Scene scene)
    {
        // Marks the first look as owned, so the shelf's check needs no special case for it.
        scene.Session.Progress.Set(UnlockedKey + 0, 1);
        // Remembered so that closing the shelf reloads the scene only after a real change.
        var worn = Static.theme;
        Shelf.Show(scene, new("Looks", [.. names.Select((name, i) => new ShelfItem(name, c => Paint(c, (Theme)i)))],
            i => scene.Session.Progress.GetInt(UnlockedKey + i) != 0, ThemeReward, () => (int)Static.theme, SelectTheme),
            () => { if (Static.theme != worn) scene.Session.Reload(); });
    }

    static void Paint(SKCanvas c, Theme theme)
    {
        foreach (var (kind, x, y, r, mood) in new[]
        {
            (FruitType.WaterMelon, 26f, 22f, 62f, Mood.Happy), (FruitType.Apple, -58, 44, 38, Mood.Joy), (FruitType.Lemon, -42, -42, 30, Mood.Happy), (FruitType.Blueberry, 26, -66, 22, Mood.Wow),
        }) ObjectDataSO.Draw(c, theme, kind, x, y, r, mood);
    }

    public static void SelectTheme(int index)
    {
        Static.theme = (Theme)index;
        Session.Current.Log.Info($"Theme index >> {(Theme)index}");
    }

    /// <summary>The reward of a locked one.</summary>
    public static void ThemeReward(int index)
    {
        Session.Current.Progress.Set(UnlockedKey + index, 1);
        SelectTheme(index);
    }
}
