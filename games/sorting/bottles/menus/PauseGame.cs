namespace Tessarine.Games.Sorting.Bottles;

/// <summary>What a level's gear opens.</summary>
public sealed class PauseGame : Component
{
    Panel? pauseMenu;

    public required GameControllerColorSorting Game;

    /// <summary>A won level has its own panel on the way.</summary>
    public void Pause()
    {
        if (!Game.IsWon) pauseMenu = PausePanel.Show(Scene, RestartLevel, [new("Levels", () => BottleMenus.OpenLevels(Session))], home: GoHome) ?? pauseMenu;
    }

    public void ResumeButton() => pauseMenu?.Close();
    public void RestartLevel() => Game.Levels.PlayAgain();
    public void GoHome() => Game.Levels.HomeBtnFunc();
}
