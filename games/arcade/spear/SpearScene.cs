/*
 * Registers the spear game and builds its scene. Record names Build as the scene's builder, and
 * Build and the proof share Rules, so both take levels by the same numbering. Build starts a run,
 * picks its room, and puts the manager in the world before the lesson and the throw counter, which
 * are both handed to it.
 */
namespace Tessarine.Games.Arcade.Spear;

/// <summary>Turn the spear that rests on a wall, let go, and it flies: off steel, through everybody, into the next wood.</summary>
public static class SpearScene
{
    public const string SceneName = "RidizOrerav";

    internal static readonly LevelRules Rules = new(Name: null)
    {
        Count = SpearRooms.All.Count, LevelKey = "RidizOreravLevel", First = 0, LabelKey = "RidizOreravLevelNumber", RandomFrom = 2,
        CountsOn = true, GateKey = "RidizOrerav", Reports = run => run.Label - 1,
    };

    /// <summary>
    /// A session without a manager counts as at rest, and one without input as not dragging.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.RidizOrerav,
        Title = "Spear Bounce",
        Type = GameType.Casual,
        Category = GameCategory.Level,
        EventName = "RidizOrerav",
        LevelsBeforeAd = () => FirebaseManager.targetLevel_ridizorerav,
        Scenes = [(SceneName, Build)],
        Picture = SpearArt.Card,
        Ground = Pal.Tangerine,
        IsDragging = session => session.Find<SpearInput>()?.isPressing == true,
        Proves = () => Proof.Of(GameName.RidizOrerav, SceneName, Rules, (_, level) => SpearRooms.All[level - 1].Solution!) with
        {
            Rests = session => session.Find<SpearManager>()?.Game.Rests != false,
        },
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        // Run numbers count from one, the array from zero: run 1 plays room 0.
        var room = SpearRooms.All[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        GameSound.Add(scene, Tunes.Arcade);
        // Filled in by the callback below, which must have run before the lesson is attached.
        SpearManager manager = null!;
        // measured like the stage, but in the world, so that the view can shake and draw near
        scene.World.AddStaged(o => o.Add("game", -Camera.StageWidth / 2, -Camera.StageHeight / 2, g =>
            manager = g.Add(new SpearManager { Game = new(room, new(scene.Session.Random.Next())), Play = run })));
        if (run.Number <= SpearLesson.Rooms && !run.IsReplay) manager.tutorial = manager.Object.Add(new SpearLesson { Manager = manager });
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry), tokens: false);
        // SpearPar draws one small spear per throw of room.Par when created. The manager counts
        // throws and reads stars here, so it must be set before the first throw.
        manager.Par = scene.Stage.Add("par", o => o.Layer = 100).Add<SpearPar>(p => (p.Par, p.Again) = (room.Par, run.Retry));
    }
}
