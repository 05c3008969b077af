namespace Tessarine.Games.Rescue;

/// <summary>The paths' list of levels, and one switch for all that the three games let hear.</summary>
public static class HomeMenu
{
    public static void TurnSound(Scene scene)
    {
        var sound = scene.Find<GameSound>()!;
        bool on = !sound.MusicOn && !sound.SoundOn;
        (sound.MusicOn, sound.SoundOn) = (on, on);
        scene.Session.Play(Sounds.Click);
    }

    public static Panel ShowLevelUI(Scene scene) => LevelList.Show(scene, ToiletPath.PathScene.Rules.Count, LevelRun.Done(scene.Session, ToiletPath.PathScene.Rules), n =>
    {
        LevelRun.Choose(scene.Session, ToiletPath.PathScene.Rules, n);
        scene.Session.Load(ToiletPath.PathScene.SceneName);
    });
}
