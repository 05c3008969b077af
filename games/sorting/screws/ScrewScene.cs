namespace Tessarine.Games.Sorting.Screws;

/// <summary>Lays out one level. Its parts start each other in order, from <see cref="GamePlayController"/>.</summary>
public static class ScrewScene
{
    public const string Name = "ScrewColorPuzzle";
    const float BoardLeft = 22, BoardRight = 1058;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        var music = GameController.Add(scene).musicManager;

        var round = LevelRun.Begin(scene, ScrewGame.Rules);
        var board = scene.World.Add("board").Add<PlayerContain>(b => b.Round = round);
        var screen = scene.Stage.Add("screen").Add<GameScene>();
        var parts = scene.Stage.Add("parts");
        var undo = parts.Add<ReturnController>();
        var obstacles = parts.Add<ExtralPlayController>();
        var camera = parts.Add<CameraScale>(c => (c.transformLeftPost, c.transformRightPost) =
            (scene.Camera.ToWorld(new(BoardLeft, 960)), scene.Camera.ToWorld(new(BoardRight, 960))));

#if DEBUG
        parts.Add<DeveloperPanel>();
#endif

        // last, so that all it starts is there
        scene.Stage.Add("level").Add<GamePlayController>(play =>
        {
            T Lessons<T>(params TutorialBase[] steps) where T : TutorialFunController, new() =>
                parts.Add<T>(t => (t.Play, t.tutorials) = (play, steps));

            board.Play = screen.Play = obstacles.Play = play;
            (play.Music, play.playerContain, play.gameScene, play.returnController, play.extralPlayController, play.cameraScale) =
                (music, board, screen, undo, obstacles, camera);
            play.tutLevel_1 = Lessons<Tutorial_Level_1>(new Tutotial_Level_1_Step_1(), new Tutotial_Level_1_Step_2());
            play.tutLevel_2 = Lessons<TutorialFunController>(new Tutotial_Level_2_Step_1());
            play.tut_BoosterRedo = Lessons<TutorialFunController>(new Tutorial_RedoBooster_Step_1());
            play.tut_BoosterAddPile = Lessons<TutorialFunController>(new TutorialAddPileBooster_Step_1());
            play.tut_Extral_Boom = Lessons<TutorialFunController>(new Tutorial_Extra_Boom_Step_1());
            play.tut_Extral_Lock = Lessons<TutorialFunController>(new Tutorial_Extra_Lock_Step_1());
            play.tut_RemoveBoom_Booster = Lessons<TutorialFunController>(new Tutorial_RemoveBoomBooster_Step_1());
            play.tut_RemoveLock_Booster = Lessons<TutorialFunController>(new Tutorial_RemoveLockBooster_Step_1());
        });
    }
}
