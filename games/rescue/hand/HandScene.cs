/*
 * Registers the game and builds its rooms. The "Home" scene adds a MenuManager that loads "Game"
 * at once; there Build begins a LevelRun and hands the room of that number to the second Build.
 * That one makes a single HandPlay and shares it between LevelControl, which shows it, and
 * GameManager, which steps it and decides when the run ends.
 */
namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Drag the thief's rubber hand through a room; the arm bends round corners. Hand and arm must touch nothing that sleeps or shines.</summary>
public static class HandScene
{
    public const string HomeName = "Home", SceneName = "Game";
    /// <summary>Levels that come at random when all are won.</summary>
    const int RandomFrom = 6;

    public static readonly LevelRules Rules = new("Thief")
    {
        Count = HandRooms.All.Count, LevelKey = Preferences.CurrentLevelKey, LabelKey = Preferences.LevelNumberKey, RandomFrom = RandomFrom,
        Pay = CountInHub, Reports = run => run.IsSkipped ? null : run.Number, GateKey = "Garrowby", GateFrom = 5, WinPause = 1.3f, LosePause = 1.8f,
    };

    /// <summary>The hub counts the rooms that come in order, won or skipped.</summary>
    internal static void CountInHub(int label)
    {
        // Labels may run past the number of rooms, and those beyond it are not counted: with 40
        // rooms, label 40 adds one and label 41 adds nothing. GameManager.SkipReward calls this
        // too, before it skips a room that is no replay.
        const string counter = "MiniPuzzle1";
        var common = Session.Current.Store.Common;
        if (label <= HandRooms.All.Count) common.Set(counter, common.GetInt(counter) + 1);
    }

    public static GameRecord Record => new()
    {
        Name = GameName.Garrowby,
        Title = "Sneaky Arm",
        Type = GameType.Casual,
        EventName = "Garrowby",
        LevelsBeforeAd = () => FirebaseManager.targetLevel_thief,
        Scenes = [(HomeName, scene => scene.Stage.Add("home").Add<MenuManager>()), (SceneName, Build)],
        Picture = CardArt.Paint,
        Ground = Pal.Grape,
        Proves = () => Proof.Of(GameName.Garrowby, SceneName, Rules, (_, n) => HandRooms.All[n - 1].Way),
        IsDragging = session => session.Scene.Find<GameManager>()?.Play.Hand.is_dragable == true,
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        // Run numbers start at 1 and the list at 0, so level 1 takes entry 0.
        Build(scene, run, HandRooms.All[run.Number - 1]);
    }

    /// <summary>All rooms up to the one that is reached.</summary>
    static void Levels(Scene scene) => LevelList.Show(scene, Rules.Count, LevelRun.Done(scene.Session, Rules), n =>
    {
        // The choice must be made before the reload, because the scene is then built anew and
        // begins its run from it.
        LevelRun.Choose(scene.Session, Rules, n);
        scene.Session.Reload();
    });

    internal static void Build(Scene scene, LevelRun run, HandRoom room)
    {
        scene.Ground = Engine.Ground.Of(scene, Pal.DayCasual);
        scene.Camera.Unit = HandField.Unit;
        GameSound.Add(scene, Tunes.Rescue, Preferences.Music, Preferences.Sound);
        PlayField.Add(scene, $"room {room.Setting}", c => RoomArt.Paint(c, room.Setting), frame: Pal.Wood);
        var play = new HandPlay(room);
        // The order counts from here on: GameManager needs the finished LevelControl, and Boosters
        // needs the game, both to ask what can be used and to leave its panel there.
        var level = scene.World.Add("room").Add(new LevelControl { Play = play });
        var game = scene.Stage.Add("game").Add(new GameManager { Play = play, Level = run, levelControl = level });
        TopBar.Add(scene, $"LEVEL NO {run.Label}", gear: () => PausePanel.Show(scene, game.ReplayLevel,
            [new("Hands", () => ShopManager.Show(scene), Pal.Grape), new("Levels", () => Levels(scene))], [Preferences.VibrateSwitch]));
        Boosters.Add(scene, game);
        if (Preferences.CurrentLevel >= FlyingReward.From) FlyingReward.Add(scene, level);
    }
}

/// <summary>The hub opens "Home", which leads straight on.</summary>
public sealed class MenuManager : Component
{
    protected override void OnCreated()
    {
        Log.Info("Garrowby Home");
        PlayPressed();
    }

    public void PlayPressed() => Session.Load(HandScene.SceneName);
}
