using Tessarine.Services;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The panel that a level's gear opens, with the volumes. Game time stands still.</summary>
public sealed class PauseGame : Component
{
    static readonly SKRect Board = new(110, 480, 970, 1530);
    Panel? pauseMenu;

    public GameControllerColorSorting Game = null!;

    /// <summary>A won level has its own panel on the way.</summary>
    public void Pause()
    {
        if (Game.IsWon || pauseMenu is { Alive: true }) return;
        pauseMenu = Panel.Show(Scene, "pause panel", Fill).Pause();
    }

    public void ResumeButton() => pauseMenu?.Close();
    public void RestartLevel() => Leave(Game.Levels.PlayAgain);
    public void GoHome() => Leave(Game.Levels.HomeBtnFunc);
    void OpenLevels() => Leave(() => BottleMenus.OpenLevels(Session));

    void Leave(Action how)
    {
        if (pauseMenu is { IsClosing: false } && !Session.IsLoading) how();
    }

    void Fill(Panel panel)
    {
        var o = panel.Object;
        o.Board(Board, "Paused", Pal.Grape);
        VolumeSliders.Add(o, 680);
        o.Pill("Go on", 540, 1020, 680, 170, Pal.Fern, ResumeButton, Kit.Play, 88, "go on").Shortcut = Key.Escape;
        o.Pill("Levels", 540, 1214, 680, 130, Pal.Sky, OpenLevels, size: 60);
        o.IconButton("pause home", 272, 1396, 72, Pal.Sky, Kit.Home, GoHome);
        o.Pill("Start again", 632, 1396, 496, 130, Pal.Tangerine, RestartLevel, Kit.Retry, 54, "start again");
    }
}
