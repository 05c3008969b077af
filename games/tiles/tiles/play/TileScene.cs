namespace Tessarine.Games.Tiles;

/// <summary>Tiles in a pile, and a tray where three of a kind vanish.</summary>
public static class TileScene
{
    public const string Name = "Game";

    public static GameRecord Record => new()
    {
        Name = GameName.TileMatch,
        Title = "Tile Stack",
        Type = GameType.Puzzle,
        EventName = Name,
        CountsRetries = true,
        Scenes = [(Name, Build)],
        Picture = TileArt.Card,
        Ground = Pal.Fern,
        Proof = TileProof.Proof,
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameAudio.Add(scene);
        var loader = scene.Stage.Add("levels").Add<LevelLoader>();
        if (loader.Choose() is not { } data) { Missing(scene); return; }
        scene.Camera.HalfHeight = UIManager.CameraSize(data.grid.size);
        UIManager ui = null!;
        scene.Stage.Add("game", game =>
        {
            ui = game.Add<UIManager>(u => u.Loader = loader);
            var pile = ui.Pile = game.Add<Pile>();
            var level = loader.Begin(data, pile);
            pile.Stars = game.Add("stars").Add<StarBar>(s => s.Level = level);
            pile.Tray = game.Add("tray").Add<Tray>(t => (t.Level, t.Pile, t.Stars) = (level, pile, pile.Stars));
            pile.Begin(level);
            ui.Input0 = game.Add<InputController>(i => (i.Pile, i.UI) = (pile, ui));
        });
        TopBar.Add(scene, loader.Title, gear: () => PausePanel.Show(scene, ui.Restart), counter: Counter.Coins(() => Preferences.Coins));
        FootRow.AddBoosters(scene,
        [
            new("magic", "MagicCount", HelpArt.On(Pal.Sky, Help.Magic), () => ui.Level is { IsOpen: true, CanMagic: true }, ui.MagicPress),
            new("undo", "UndoCount", HelpArt.On(Pal.Sky, Help.Undo), () => ui.Level is { IsOpen: true, IsUndo: true }, ui.UndoPress),
            new("shuffle", "ShuffleCount", HelpArt.On(Pal.Sky, Help.Shuffle), () => ui.Level is { IsOpen: true, CanShuffle: true }, ui.ShufflePress),
        ]);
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
