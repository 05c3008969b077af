/*
 * Declares the game's record and builds its scene: the record points to Build, which lays ground,
 * camera scale, sound and play field, then adds the controller with its view and score bar.
 */
namespace Tessarine.Games.Arcade.Snake;

/// <summary>A chain of beads climbs a track of five lanes: every block costs as many beads as its number, food brings new ones.</summary>
public static class SnakeScene
{
    public const string Title = "Snake Bash";
    public const float Top = 312, Bottom = 1862;

    public static GameRecord Record => new()
    {
        Name = GameName.Ophrent,
        Title = Title,
        Type = GameType.Casual,
        Category = GameCategory.Level,
        Scenes = [("Ophrent", Build)],
        Picture = SnakeArt.Card,
        Ground = Pal.Blueberry,
        EventName = "Ophrent",
        IsDragging = s => s.Find<SnakeGameController>()?.gameState == SnakeGameController.SnakeGameState.GAME,
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        // One lane of the rules, 1.125 world units, comes out exactly as wide as a painted lane.
        scene.Camera.Unit = SnakeArt.LaneWidth / SnakeTrack.Lane;
        GameSound.Add(scene, Tunes.Arcade);
        var mat = SnakeArt.Land(new LevelManager(scene.Session.Progress).Lvlno);
        PlayField.Add(scene, "snake track", c => SnakeArt.Track(c, mat), Top, Bottom, frame: mat);
        var game = scene.World.Add("game").Add<SnakeGameController>();
        // Needed before the controller's OnStart, which writes FirstLand and Track into it.
        game.View = game.Object.Add("track").Add<SnakeView>();
        game.Bar = TopBar.Add(scene, "0", gear: () => PausePanel.Show(scene, game.Again), tokens: false).AskFirst();
    }
}
