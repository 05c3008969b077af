/*
 * Describes the game to the hub and puts its play scene together. Build sets up ground, camera,
 * physics and jar walls first, then the GameManager, then the parts on the stage that point back
 * to it through MyGM. The booster buttons come last, as they are made from the manager's own list
 * and get their rewards wired here.
 */
namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Fruits drop into a jar; two equal ones become the next of eleven kinds. Endless, until one rests above the line.</summary>
public static class FruitScene
{
    public const string Title = "Fruit Jar", Opening = "CandyDrop", Play = "GameScene", Section = nameof(GameName.CandyDrop);
    public const string BestKey = "HighScore";

    /// <summary>
    /// Where no GameManager is found the comparison with null gives false, so nothing counts as
    /// dragging there.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.CandyDrop,
        Title = Title,
        Type = GameType.Casual,
        Category = GameCategory.Score,
        Scenes = [(Opening, MainMenuManager.Build), (Play, Build)],
        Picture = JarArt.Card,
        Ground = Pal.Guava,
        EventName = "CandyDrop",
        IsDragging = s => s.Find<GameManager>()?.clicked == true,
    };

    /// <summary>Each look has a day of its own.</summary>
    public static (SKColor, SKColor) Day(Theme theme) => theme switch { Theme.Ball => Pal.DayCalm, Theme.Donut => Pal.DayPuzzle, _ => Pal.DayCasual };

    static void Build(Scene scene)
    {
        var theme = Static.theme;
        scene.Ground = Ground.Of(scene, Day(theme));
        // Jar.Height divides by the same unit, which keeps the physical walls on the drawn glass.
        scene.Camera.Unit = Jar.Unit;
        scene.Physics().SubSteps = 2;
        GameSound.Add(scene, Tunes.Blocks, SettingsManager.Music, SettingsManager.Sound);
        scene.Behind.Add("jar back").Show(JarArt.Back(theme));
        Jar.Build(scene.World);

        // Its properties start as null, and OnStart already reads Round.Best, so they must be
        // filled in here before the component starts.
        var game = scene.World.Add("game").Add<GameManager>();
        game.Round = EndlessRun.Begin(scene, new("CandyDrop") { BestKey = BestKey, ReportsStart = false, ReportsEnd = false, EndsAs = GameStatus.Fail, Pause = .1f });
        game.Round.CheerBest(560);
        game.audioCaller = game.Object.Add("sounds").Add<AudioCaller>();
        // The mask cuts what is in the pile, effects included. A held fruit hangs on the game
        // object instead and stays whole until Drop moves it here.
        game.Pile = game.Object.Add("pile", o => o.Add<Mask>(m => m.Area = JarArt.Inside));
        game.poolManager = game.Pile.Add("effects").Add<ObjectPoolManager>();
        game.Object.Add("trolley").Add(new Trolley { MyGM = game });

        scene.Stage.Add("jar front").Show(JarArt.Front);
        game.deadZone = scene.Stage.Add("dead zone").Add(new DeadZone { MyGM = game });
        game.warning = scene.Stage.Add("warning").Add(new Warning { MyGM = game });
        game.compliment = scene.Stage.Add("compliments", o => o.Layer = 50).Add<Compliment>();
        scene.Stage.Add("kinds", o =>
        {
            o.Add(new KindRow { MyGM = game });
            o.Add<Touch>(t => t.Area = JarArt.Row).Clicked += () => { scene.Session.Play(Sounds.Tap); game.FruitInfoPressed(); };
        });
        scene.Stage.Add("break timer").Add<AdsTimer>();
        // who has no hint tokens to see there sees what he plays for
        var best = Purse.Tokens == 0 && game.Round.Best > 0 ? Counter.Best(() => game.Round.Best) : null;
        game.Bar = TopBar.Add(scene, "0", gear: game.ShowSettingsPanel, counter: best).AskFirst();
        game.tockenManager = FootRow.AddBoosters(scene, game.Boosters);
        // Same order as game.Boosters: each reward method adds to a fixed index of tockenManager.
        Action[] rewards = [game.KnifeReward, game.ShuffleReward, game.LevelUpReward, game.RainbowBallReward];
        for (int i = 0; i < rewards.Length; i++)
        {
            // Copies made inside the loop body give every callback its own pair; i itself is
            // shared and would be 4 by the time one runs.
            var (button, reward) = (game.tockenManager[i], rewards[i]);
            // what a pause has paid for acts at once, where it still can
            button.onRewardUsed = () => { reward(); if (button.CanBeUsed()) button.OnHintButtonClick(); };
        }
    }
}
