/*
 * Builds the start screen: the title, a shelf with three touchable bottles, and buttons for the
 * levels, the way home and the sound settings. The settings panel is remembered so that ExitPanel
 * can close it.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>Three bottles to play with, and the ways on.</summary>
public sealed class StartMenu : Component
{
    const float Shelf = 1180, Size = 1.25f;
    /// <summary>
    /// One entry for each bottle: its x on the shelf, 290 apart around the middle at 540, and the
    /// colour numbers of its layers.
    /// </summary>
    static readonly (float X, int[] Colours)[] bottles = [(250, [6, 4, 4]), (540, [1, 1, 1, 1]), (830, [3, 2, 0])];

    Panel? settingsWindow;

    protected override void OnCreated()
    {
        Object.Title(BottleScene.Title, 540, 330, 148).MaxWidth = 980;
        Object.Show(StackArt.Shelf(Shelf, 1.1f));
        foreach (var (x, colours) in bottles) ShowBottle.Add(Object, x, Shelf, Size, colours);
        Object.Pill("Play", 540, 1470, 640, 190, Pal.Fern, PlayButton, Kit.Play, 98, "play").Shortcuts(Key.Enter);
        Object.IconButton("home", 430, 1690, 76, Pal.Sky, Kit.Home, HomeBtnScript.Home).Shortcut = Key.Escape;
        Object.IconButton("settings", 650, 1690, 76, Pal.Sky, Kit.Gear, ShowSettings);
    }

    public void PlayButton() => BottleMenus.OpenLevels(Session);

    /// <summary>
    /// When Show gives null, the panel remembered before is kept.
    /// </summary>
    public void ShowSettings() => settingsWindow = PausePanel.Show(Scene, title: "Sound") ?? settingsWindow;
    public void ExitPanel() => settingsWindow?.Close();
}
