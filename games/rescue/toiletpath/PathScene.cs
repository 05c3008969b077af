/*
 * Describes the game to the rest of the program and builds its scene. Record names Build as the
 * maker of the scene; Build begins a run, picks the level by the run's number and lays ground,
 * sound and floor. Fill then puts the level's pieces on a board around one GameManagerSkellion,
 * and Child adds toilet, ribbon and runner for each walker. The bars come last, because their
 * buttons act on that game object.
 */
namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>Draw every child a way to its toilet; then all run at once, and nobody may bump.</summary>
public static class PathScene
{
    public const string SceneName = "Skellion";
    /// <summary>Levels that come at random when all are won.</summary>
    const int RandomFrom = 16;
    /// <summary>
    /// A higher order is drawn later: ways lie lowest, then switches, then coins. Pieces and
    /// children take their own Y instead, so that one further down the stage stands in front.
    /// </summary>
    const int Ways = -2000, Coins = -1500, Switches = -1600;

    /// <summary>
    /// Count comes from the level list, so the levels are loaded as soon as this field is set up.
    /// </summary>
    public static readonly LevelRules Rules = new("Skellion")
    {
        Count = PathLevels.All.Count,
        // the last one only comes by chance
        Ordered = PathLevels.All.Count - 1,
        Section = Preferences.Section,
        LevelKey = Preferences.LevelHighest,
        RandomFrom = RandomFrom,
        NamesDrawn = true,
        HubCounter = "MiniPuzzle5",
    };

    public static GameRecord Record => new()
    {
        Name = GameName.Skellion,
        Title = "Potty Path",
        Type = GameType.Casual,
        EventName = "Skellion",
        Scenes = [(SceneName, Build)],
        Picture = PathArt.Card,
        Ground = Pal.Tangerine,
        Proves = () => Proof.Of(GameName.Skellion, SceneName, Rules, (_, n) => PathLevels.All[n - 1].Solution),
        IsDragging = session => session.Scene.All<CarController>().Any(c => c.isDrawningLine),
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        Statics.LevelStarted(LevelType.Skellion);
        // Run numbers begin at 1, the list at 0.
        var level = PathLevels.All[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        GameSound.Add(scene, Tunes.Rescue, Preferences.Music, Preferences.Sound, Preferences.Section);
        var tiles = PathArt.TilesOf(run.Number);
        PlayField.Add(scene, $"potty floor {tiles.Name}", c => PathArt.Floor(c, tiles));

        // Without a game there is nothing for the bars to act on, so Build ends here when the door
        // gives back null.
        if (LevelDoor.Open(run, () => Fill(scene, level, run), $"Can't find the Level {run.Number}") is not { } game) return;
        if (run.Number == 1 && !run.IsReplay) game.Teach();

        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry, [new("Levels", () => HomeMenu.ShowLevelUI(scene))], [Preferences.VibrateSwitch]),
            counter: MenuManager.Counter(scene))
            .AskFirst(() => game.listOfCars.Any(c => c.isReadyToGo));
        FootRow.Add(scene, run.Retry, ("hint_skellion", () => game.CanHint, game.HintActive), game.SkipLevel, () => !run.Ended);
    }

    static GameManagerSkellion Fill(Scene scene, PathLevel level, LevelRun run)
    {
        GameManagerSkellion game = null!;
        scene.Stage.Add("board", board =>
        {
            // The game comes first, since the pieces and children below keep a reference to it and
            // enter themselves in its lists. Its one Walk is shared: pieces ask it for their
            // places, and the runners get their Walker from it.
            game = board.Add("game", o => o.Order = 0).Add(new GameManagerSkellion { Level = level, Play = run, Walk = new(level) });
            game.LastTry = LastTry.Add(run, 0);
            game.Hint = board.Add("hint").Add(new HintManagerSkellion { Level = level });
            foreach (var (number, thing) in level.Things.Index())
                board.Add($"{thing.Kind}", thing.Place, o => { o.Order = (int)thing.Y; game.Things.Add(o.Add(new PathPiece { Thing = thing, Number = number, Game = game })); });
            foreach (var s in level.Switches) board.Add("switch", s.Place, o => { o.Order = Switches; game.Switches.Add(o.Add<TriggerOnce>(t => t.isGirl = s.Girl)); });
            foreach (var coin in level.Coins) board.Add("coin", coin.X, coin.Y, o => { o.Order = Coins; game.Coins.Add(o.Add<CoinsCollectSkellion>()); });
            foreach (var walker in game.Walk.Walkers) Child(board, game, walker);
        });
        return game;
    }

    static void Child(SceneObject board, GameManagerSkellion game, Walker walker)
    {
        // The kind has to be set before the next line reads the toilet's Hue, which depends on it,
        // to colour the ribbon.
        var toilet = board.Add("toilet", walker.Child.Toilet, o => o.Order = (int)o.Y).Add<ParkingTarget>(t => t.parkingColor = walker.Kind);
        var way = board.Add("way", o => o.Order = Ways).Add<Ribbon>(r => r.Hue = toilet.Hue);
        board.Add($"{walker.Kind}", walker.Child.Place, o =>
        {
            o.Order = (int)o.Y;
            var puppet = o.Add<Puppet>(p => (p.Dress, p.Height, p.Act) = (walker.Kind == ParkingColor.Boy ? Cast.Boy : Cast.Girl, CarController.Height, Act.Hurry));
            // The controller is made last because it needs the toilet, the ribbon and the puppet.
            game.listOfCars.Add(o.Add(new CarController { Walker = walker, Line = way, Toilet = toilet, Puppet = puppet, Game = game }));
        });
    }
}
