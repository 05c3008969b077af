/*
 * Sets up the game's scene and its entry in the list of games. Build sends a player without lives
 * to the menu, lets the loader choose a level, and then creates the UI, pile, star bar, tray and
 * input, each needing some that came before. Boosters, gift and top bar follow once these exist.
 * Without level data Missing shows a panel with a way home instead.
 */
namespace Tessarine.Games.Tiles;

/// <summary>Tiles in a pile, and a tray where three of a kind vanish.</summary>
public static class TileScene
{
    public const string Name = "Game", Title = "Tile Stack";

    public static GameRecord Record => new()
    {
        Name = GameName.TileMatch,
        Title = Title,
        Type = GameType.Puzzle,
        EventName = Name,
        Scenes = [(Name, Build), (MenuScene.Menu, MenuScene.Build), (MenuScene.Home, MenuScene.Build)],
        Picture = TileArt.Card,
        Ground = Pal.Fern,
        Proves = () => TileProof.Proof,
    };

    static void Build(Scene scene)
    {
        // who has no life left is led to where there are new ones
        if (Lives.IsEmpty && !Static.isPlayingDailyChallenge) { scene.Session.Load(MenuScene.Menu); return; }
        Theme.Apply(scene);
        GameAudio.Add(scene);
        var loader = scene.Stage.Add("levels").Add<LevelLoader>();
        // Checked before anything of the game is created, since the camera and the level both need
        // the data.
        if (loader.Choose() is not { } data) { Missing(scene); return; }
        scene.Camera.HalfHeight = UIManager.CameraSize(data.grid.size);
        // Filled inside the callback below and used right after it, so the callback has to run at
        // once.
        UIManager ui = null!;
        scene.Stage.Add("game", game =>
        {
            ui = game.Add(new UIManager { levelLoader = loader });
            var pile = ui.Pile = game.Add<Pile>();
            // The order matters from here: the star bar and tray need the level, the tray needs
            // the star bar, and the pile holds both before it begins. Input comes last, as it
            // needs pile and UI.
            var level = loader.Begin(data, pile);
            pile.Stars = game.Add("stars").Add(new StarBar { Level = level, HasClock = UIManager.TimerOf(loader).timeInSeconds > 0 });
            pile.Tray = game.Add("tray").Add(new Tray { Level = level, Pile = pile, Stars = pile.Stars });
            pile.Begin(level);
            ui.Board = game.Add(new InputController { Pile = pile, UI = ui });
        });
        ui.AddBoosters();
        var gift = scene.Stage.Add("gift").Add<HintReward>();
        TopBar.Add(scene, loader.Title, gear: () => Pause(scene, ui, gift), counter: Counter.Coins(() => ui.ShownCoins)).AskFirst(() => ui.isTouched);
    }

    static void Pause(Scene scene, UIManager ui, HintReward gift)
    {
        // After the end of a level there is no running game to give up, so no action for starting
        // again is passed.
        var panel = PausePanel.Show(scene, ui.isLevelEnded ? null : ui.GiveUpAndTryAgain,
        [
            new("Free gift", () => gift.Open(ui), Pal.Tangerine),
            new("Piggy bank", () => PiggyBank.Show(scene), Pal.Guava),
            new("Menu", ui.LeaveToMenu),
            .. PauseLink.Privacy(scene.Session),
        ],
        [GameSwitch.Vibration(() => Preferences.VibrateState == 1, on => Preferences.VibrateState = on ? 1 : 0)]);
        // The price goes on the button only if another try costs a life and the panel has such a
        // button.
        if (!ui.AgainCostsLife || panel?.Object.Child("start again") is not { } again) return;
        again.Add("price", 226, -62).Show(new("life badge", Kit.Box(0, 0, 160, 80), c =>
        {
            using (var plate = Kit.Block(0, 0, 150, 64, 32)) Kit.Toy(c, plate, Pal.Cream, 7);
            c.Translate(0, -2);
            Lives.PaintPrice(c);
        }));
    }

    /// <summary>No level can be read: the player is told, and led home.</summary>
    static void Missing(Scene scene) => Panel.Show(scene, "no levels", panel =>
    {
        var o = panel.Object;
        o.Board(new(110, 620, 970, 1300), "Oh no!", Pal.Grape);
        o.Label("The levels are missing", 540, 900, 60);
        o.Pill("Home", 540, 1110, 560, 170, Pal.Fern, HomeBtnScript.Home, Kit.Home, 80);
    });
}
