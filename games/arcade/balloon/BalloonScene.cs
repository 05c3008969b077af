/*
 * Describes the balloon game to the hub through Record, whose Build sets up a fresh scene. Build
 * lays sky, sound and camera first, then creates the controller in the world and the screens on
 * the stage, and last the top bar, which calls back into both.
 */
namespace Tessarine.Games.Arcade.Balloon;

/// <summary>A balloon rises through a sky full of obstacles; the player pushes them away with a shield.</summary>
public static class BalloonScene
{
    public const string Title = "Balloon Guard";
    const float WorldUnit = 100, Middle = 1026;

    public static GameRecord Record => new()
    {
        Name = GameName.Zephyrine,
        Title = Title,
        Type = GameType.Casual,
        Category = GameCategory.Level,
        Scenes = [("Zephyrine", Build)],
        Picture = BalloonArt.Card,
        Ground = Pal.Sky,
        EventName = "Zephyrine",
        IsDragging = s => s.Find<ZephyrineMainController>()?.IsPlaying == true,
    };

    static void Build(Scene scene)
    {
        // Shifts the camera by the distance between Middle and half the stage height: a stage 1800
        // high would give (1026 - 900) / 100 = 1.26 world units.
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        (scene.Camera.Unit, scene.Camera.Place) = (WorldUnit, new(0, (Middle - Camera.StageHeight / 2) / WorldUnit));
        GameSound.Add(scene, volume: .6f);
        PlayField.Add(scene, "balloon sky", c => c.Clear(Pal.Sky.Light), bottom: 1862);
        ZephyrineMainController main = null!;
        Screens screens = null!;
        scene.World.Add("game", o => main = o.Add<ZephyrineMainController>());
        scene.Stage.Add("screens", o => screens = o.Add(new Screens { Main = main }));
        // Controller and screens need each other, so this link can be set only once both exist.
        main.Screens = screens;
        screens.Bar = TopBar.Add(scene, "", main.CallHome, gear: main.Pause, counter: new("rubies", BalloonArt.RubySign, () => screens.Rubies));
        // the game itself answers the key
        screens.Bar.Object.Child("gear")!.Need<Button>().Shortcut = default;
    }
}
