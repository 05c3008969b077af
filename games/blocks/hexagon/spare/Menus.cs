/*
 * Two screens on the way to a level: the world's card opens the list of levels, and a level picked
 * there is stored in GameState before the game's scene loads. Each Build makes its scene and adds
 * its controller; the list itself opens in OnStart. MenuBar gives both screens a back button to
 * the scene that the caller names.
 */
using SkiaSharp;
using Tessarine.Common;
using Tessarine.Games.Template;
using Tessarine.Services;
using Timer = Tessarine.Games.Template.Timer;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>The list of worlds, which is one. The game itself opens its levels from its upper edge.</summary>
public sealed class WorldController : BaseController
{
    public const string SceneName = "SelectWorld";
    const float GiftPause = .5f;
    static readonly string[] worldNames = ["Beginner", "Advanced", "Master", "Expert"];
    /// <summary>
    /// Worlds count from 1, so World 1 reads index 0, "Beginner"; a number outside 1 to 4 throws.
    /// </summary>
    public static string WorldName => worldNames[GameState.World - 1];

    protected override TemplateRules rules => GameState.Rules;
    public override Clip? music => Tunes.Blocks;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        scene.Stage.Add("worlds", o =>
        {
            var controller = o.Add<WorldController>();
            ButtonWorld(o, 540, 900);
            o.Add<DayAction>(d => (d.actionName, d.onActionReached) = ("gift", () => controller.OnDailyGiftReached(d)));
        });
        MenuBar(scene, "Worlds", HexagonScene.SceneName);
    }

    /// <summary>Home, and the way back to the screen before.</summary>
    internal static void MenuBar(Scene scene, string title, string back)
    {
        var bar = TopBar.Add(scene, title, tokens: false);
        // Escape belongs to the back button here, so Home gives up its shortcut.
        bar.Home.Shortcut = default;
        bar.Object.IconButton("back", 226, 92, 54, Pal.Sky, Kit.Back, () => scene.Session.Load(back)).Shortcut = Key.Escape;
    }

    static void ButtonWorld(SceneObject parent, float x, float y)
    {
        // Read once when the scene is built; the card keeps these numbers until the next build.
        int done = GameState.Done, all = GameLevel.All.Count;
        SKRect area = Kit.Box(0, 0, 1000, 1080);
        parent.Button("world 1", x, y, area, $"hexa world {done}", (c, press) =>
        {
            Kit.Card(c, area, 70, 22, press);
            // Picture and text sink with the card: 11 at half a press, 22 at a full one.
            c.Translate(0, 22 * press);
            GamePicture.Draw(c, new(-450, -490, 450, 270), 52, HexagonArt.Card, Pal.Tangerine);
            Kit.Text(c, WorldController.WorldName, -440, 364, 96, Pal.Ink.Lip, 0);
            Kit.Text(c, $"{done}/{all}", 440, 364, 84, Pal.Ink.Lip, 1);
            // Without the cast, whole-number division would hold the bar at 0 until all levels are
            // done; 30 of 120 gives .25.
            Kit.Progress(c, new(-440, 430, 440, 484), (float)done / all, Pal.Fern);
        }, () => parent.Scene.Session.Load(SelectLevelController.SceneName));
    }

    /// <summary>
    /// Done is handed to the dialog, not called when the pause ends.
    /// </summary>
    void OnDailyGiftReached(DayAction daily) => Timer.Schedule(this, GiftPause, () => GiftDialog.Show(DialogType.DailyGift, daily.Done));
}

/// <summary>The levels of the world in pages; a press on one plays it.</summary>
public sealed class SelectLevelController : BaseController
{
    public const string SceneName = "SelectLevel";

    protected override TemplateRules rules => GameState.Rules;
    public override Clip? music => Tunes.Blocks;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        scene.Stage.Add("levels").Add<SelectLevelController>();
        WorldController.MenuBar(scene, WorldController.WorldName, WorldController.SceneName);
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Closed checks for a load because a picked level may already have started one, and going
        // to the worlds would then cut across it.
        LevelList.Show(Scene, GameLevel.All.Count, GameState.Done, level =>
        {
            // The choice is stored before the load, as the game's scene looks up its level while
            // it is built.
            GameState.Choose(level);
            Session.Load(HexagonScene.SceneName);
        }, WorldController.WorldName).Closed = () => { if (!Session.IsLoading) Session.Load(WorldController.SceneName); };
    }
}
