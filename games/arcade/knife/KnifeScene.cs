namespace Tessarine.Games.Arcade.Knives;

/// <summary>Blades fly at a turning disc; who hits steel has lost. Endless, with a boss after every fourth stage.</summary>
public static class KnifeScene
{
    public const string Title = "Blade Toss", Play = "Gameplay", Shop = "Character";
    const string LevelKey = "ZarquellLevel";
    /// <summary>The name in the reports, and the key of the gate before interstitials.</summary>
    internal const string ReportName = "Zarquell";
    const float Middle = 846;

    public static GameRecord Record => new()
    {
        Name = GameName.Zarquell,
        Title = Title,
        Type = GameType.Casual,
        Category = GameCategory.Level,
        Scenes = [(Play, Build), (Shop, KnifeCH.Build)],
        Picture = DiscArt.Card,
        Ground = Pal.Lagoon,
        EventName = "Zarquell",
    };

    public static void AddSound(Scene scene) => GameSound.Add(scene, Tunes.Arcade, "MusicPreference", "MutePreference", mutes: true);

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        AddSound(scene);
        int level = Math.Clamp(scene.Session.Progress.GetInt(LevelKey), 0, int.MaxValue - 1) + 1;
        scene.Session.Progress.Set(LevelKey, level);
        // a run goes through many scenes, and each is reported as a level
        LevelReport.Started(ReportName, level);
        BigBanner.instance.bannerBigBannerHide();

        var game = scene.World.Add("game").Add<KnifeGameManager>();
        game.PrepareGame();
        var wall = DiscArt.HueOf(KnifeStateManager.Instance.CurrentState);
        PlayField.Add(scene, "blade wall", c => DiscArt.Wall(c, wall), bottom: 1862, frame: wall);
        game.Object.Add(new ZarquellPC { Game = game });
        int skin = KnifeCharacterManager.SelectedIndex;
        // in stage units round the middle of the stage, but shaken with the world
        const float disc = Middle - Camera.StageHeight / 2;
        game.Object.AddStaged(o =>
        {
            game.targetControl = o.Add("target", 0, disc).Add(new TargetController { Stage = game.Stage, Skin = skin });
            game.currentDynamicKnifeControl = o.Add("hand").Add<DynamicKnifeController>(k => (k.Skin, k.End) = (skin, disc + TargetController.TipEnds));
        });
        game.UI = scene.Stage.Add("knife ui").Add(new KnifeUIManager { Game = game, Level = level });
        string title = game.Stage.Plan.Boss?.BossName.ToUpperInvariant() ?? $"Stage {KnifeStateManager.Instance.CurrentState}";
        TopBar.Add(scene, title, gear: () => PausePanel.Show(scene, game.UI.Again), counter: Counter.Coins(() => KnifeCoinManager.Coins));
    }
}
