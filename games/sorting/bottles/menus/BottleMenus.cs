/*
 * Loads two scenes by name and fills them: the Open methods only ask the session for a scene,
 * while the Build methods give the scene they are handed its ground, its music and one component.
 */
namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The two scenes beside the levels: the start menu, and the grid to choose a level from.</summary>
public static class BottleMenus
{
    public const string StartName = "ColorSortStart", LevelsName = "ColorSortLevels";

    public static void OpenStart(Session session) => session.Load(StartName);
    public static void OpenLevels(Session session) => session.Load(LevelsName);

    public static void BuildStart(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle, .08f);
        BackgroundMusic.Begin(scene);
        scene.Stage.Add("start menu").Add<StartMenu>();
    }

    public static void BuildLevels(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        BackgroundMusic.Begin(scene);
        scene.Stage.Add("grid").Add<LevelGrid>();
        var bar = TopBar.Add(scene, "Levels", () => OpenStart(scene.Session), tokens: false);
        // The bar's home button leads to the start menu here, so its key and face are changed to
        // say "back".
        bar.Home.Key = "back";
        bar.Home.Face = (c, press) => Kit.RoundButton(c, 0, 0, 54, Pal.Sky, Kit.Back, press);
    }
}
