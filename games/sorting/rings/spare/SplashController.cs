namespace Tessarine.Games.Sorting.Rings;

/// <summary>A splash before the game: it makes the next start panel begin the level, and leads on to the scene behind it.</summary>
public sealed class SplashController : Component
{
    protected override void OnStart() => Session.Progress.Set(UiController.FirstTime, 0);

    public void SceneSwitch()
    {
        var pages = Session.Program.Scenes.Pages;
        for (int i = 0; i < pages.Count; i++) if (pages[i].Name == Scene.Name && pages[i].Game == Scene.Game) { Session.Load(i + 1); return; }
    }
}
