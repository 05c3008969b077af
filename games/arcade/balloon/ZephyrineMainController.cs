using Tessarine.Games.Template;

namespace Tessarine.Games.Arcade.Balloon;

/// <summary>The flow of the game: its states, the sky that scrolls, the groups that come with it, and the ends of a run.</summary>
public sealed class ZephyrineMainController : BaseController
{
    public enum GameState { START, LOADED, PLAYING, GAME_OVER, COMPLETED, GUIDE, SHOP, PAUSED }

    const string Name = "Zephyrine";
    const float PanelAfter = 1.5f, QuitWithin = 3, ToastTime = 2;

    SceneObject spawnRegion = null!;
    Sky sky = null!;
    Wakes wakes = null!;
    double lastTime = double.MinValue;
    Panel? pause;
    /// <summary>The last group that came, and the one of the level that is being flown.</summary>
    int lastObstacleIndex, savedObstacleIndex;

    public static ZephyrineMainController instance => Session.Current.Scene.Find<ZephyrineMainController>()!;
    protected override TemplateRules rules { get; } = new() { Coins = 10, MusicVolume = .6f, NoticePatience = 2 };
    public override Clip? music => Tunes.Arcade;

    public GameState gameState { get; private set; }
    public GameState lastState { get; private set; }
    public Protection protection { get; private set; } = null!;
    public MyPlayer player { get; private set; } = null!;
    public ClassicController classicController { get; private set; } = null!;
    public ChallengeController challengeController { get; private set; } = null!;
    public Screens Screens { get; set; } = null!;
    /// <summary>Levels whose group has come, that have begun, and that are passed.</summary>
    public int spawnLevel { get; private set; } = 1;
    public int currentLevel { get; private set; }
    public int passedLevel { get; private set; }

    /// <summary>Share of their speed with which pieces fly in from the sides: in the endless flight each sky is a little quicker.</summary>
    public float FliersPace => !IsClassicMode ? 1 : MathF.Min(1, FirstPace + MorePace * Math.Max(0, currentLevel - 1));
    /// <summary>The pace of the first sky.</summary>
    public float FirstPace { get; set; } = .6f;
    const float MorePace = .1f;

    /// <summary>Behind its last group a challenge flies home so much faster, and how soon it gets there.</summary>
    const float Rush = 5, RushGrows = 2;
    float haste = 1;

    public bool IsPlaying => gameState == GameState.PLAYING;
    public bool IsLoaded => gameState == GameState.LOADED;
    public bool IsClassicMode { get; private set; } = true;
    public IEnumerable<Obstacle> Obstacles => spawnRegion.Children.Select(o => o.Get<Obstacle>()).OfType<Obstacle>();

    protected override void OnCreated()
    {
        base.OnCreated();
        SetMode(Records.CLASSIC_MODE);
        sky = Object.Add("sky").Add<Sky>();
        player = Object.Add("player").Add(new MyPlayer { Main = this });
        wakes = Object.Add("wakes").Add(new Wakes { Main = this });
        spawnRegion = Object.Add("spawnRegion");
        protection = Object.Add("protection").Add(new Protection { Wakes = wakes });
        Object.Add(new ProtectionController { Main = this });
        Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.PlayOnEnable) = (BalloonSounds.Wind, true, true));
        (classicController, challengeController) = (new(this), new(this));
    }

    protected override void OnStart()
    {
        base.OnStart();
        BigBanner.instance.bannerBigBannerHide();
        UpdateUI();
    }

    void SetMode(int mode) { Records.GameMode = mode; IsClassicMode = mode == Records.CLASSIC_MODE; }

    void Go(GameState state)
    {
        (lastState, gameState) = (gameState, state);
        UpdateUI();
    }

    void UpdateUI()
    {
        protection.Object.SetActive(IsLoaded || IsPlaying);
        Screens.Refresh();
    }

    // ------------------------------------------------------------------ starts

    public void LoadAndStartClassic()
    {
        ResetGame();
        Log.Info("Play pressed");
        SetMode(Records.CLASSIC_MODE);
        classicController.Begin();
        SpawnObstacle(Random.Next(GroupObstacle.All.Count), sky.backs[1]);
        Greet();
        BigBanner.instance.bannerBigBannerHide();
        EventsManager.LevelNumber = 1;
        Go(GameState.PLAYING);
    }

    public void LoadChallenge()
    {
        ResetGame();
        SetMode(Records.CHALLENGE_MODE);
        challengeController.Load();
        SpawnObstacle(challengeController.listObstacles[0] - 1, sky.backs[1]);
        Greet();
        Go(GameState.LOADED);
    }

    /// <summary>The lowest pieces of the first group pop up in the sky over the balloon: something to push away from the first second on.</summary>
    void Greet()
    {
        foreach (var o in Obstacles.Where(o => o.Place.Y < Sky.HalfHeight + 1))
        {
            var look = o.Object.Children[0];
            var full = look.Scale;
            look.Scale = default;
            look.ScaleTo(full, .3f).Eased(Eases.OutBack);
        }
    }

    /// <summary>The first drag of the shield begins a challenge.</summary>
    public void StartGame() => Go(GameState.PLAYING);

    // ------------------------------------------------------------------ the sky comes down

    protected override void OnStep()
    {
        if (Input.IsPressed(Key.Escape) && Panel.OpenIn(Scene).All(p => p == pause) && Scene.Find<WinPanel>() == null) Escape();
        if (!IsPlaying || Time.Delta == 0) return;
        haste += ((IsClear ? Rush : 1) - haste) * MathF.Min(1, Time.Delta * RushGrows);
        sky.Scroll(Time.Delta * haste);
        foreach (var b in sky.backs)
        {
            if (b.IsNew()) OnNewLevel(b);
            if (b.IsPassed() && !OnPassLevel()) return;
        }
        sky.Recycle(Begins);
        if (IsClassicMode) classicController.Step(Time.Delta); else challengeController.Step();
        Screens.Count();
    }

    /// <summary>The last group of a challenge is out of sight: nothing comes any more.</summary>
    bool IsClear => !IsClassicMode && spawnLevel >= challengeController.listObstacles.Length && spawnRegion.Children.All(o => o.Y < -Sky.HalfHeight || MathF.Abs(o.X) > Sky.HalfWidth + 1);

    /// <summary>The next group comes with this stretch of sky; a challenge ends after its last one.</summary>
    bool Begins(BackItem back)
    {
        spawnLevel++;
        if (!IsClassicMode && spawnLevel > challengeController.listObstacles.Length) return false;
        SpawnObstacle(IsClassicMode ? Random.Next(GroupObstacle.All.Count) : challengeController.listObstacles[spawnLevel - 1] - 1, back);
        return true;
    }

    void OnNewLevel(BackItem back)
    {
        currentLevel++;
        savedObstacleIndex = lastObstacleIndex;
        if (currentLevel > 1) Screens.NewLevel();
        if (IsClassicMode) classicController.currLevel = currentLevel; else challengeController.Remember(back, currentLevel);
    }

    /// <summary>False when that was the last one.</summary>
    bool OnPassLevel()
    {
        passedLevel++;
        if (IsClassicMode || passedLevel < challengeController.listObstacles.Length) return true;
        challengeController.Complete();
        Go(GameState.COMPLETED);
        challengeController.ShowLevelComplete(true);
        return false;
    }

    public void SpawnObstacle(int index, BackItem back)
    {
        lastObstacleIndex = index;
        SpawnObstacle(GroupObstacle.All[index], Sky.HeightOf(back));
    }

    public void SpawnObstacle(GroupObstacle group, float height)
    {
        foreach (var piece in group.Pieces)
        {
            var p = piece with { Y = piece.Y + height };
            switch (p.Shape)
            {
                case Shape.Ruby: spawnRegion.Add("ruby", p.X, p.Y, o => o.Add(new Ruby { Main = this })); break;
                case Shape.Cannon: spawnRegion.Add("cannon", p.X, p.Y, o => o.Add(new SpecialGroupObstacle { Main = this })); break;
                case Shape.Wheel: Put<RotateStaticObstacle>(p); break;
                default: if (p.LetsGo > 0) Put<MoveObstacle>(p); else Put<Obstacle>(p); break;
            }
        }
    }

    public void Put<T>(Piece piece, Action<T>? setup = null) where T : Obstacle, new() => spawnRegion.Add("obstacle", piece.X, piece.Y, o => o.Add<T>(t => { t.Piece = piece; setup?.Invoke(t); }));

    // ------------------------------------------------------------------ ends

    /// <summary>What is left in the last sky shrinks away before the balloon soars.</summary>
    public void ClearTheWay()
    {
        foreach (var o in Obstacles) o.Object.Children[0].ScaleTo(0, .2f).Then(o.Object.Destroy);
    }

    public void CollideWithObstacle()
    {
        foreach (var o in Obstacles.ToArray()) o.Slow();
        protection.Vanish();
        Screens.Flash();
        Scene.Camera.Shake(12, .25f);
    }

    public void CheckAndShowContinue()
    {
        Log.Info("Game Over");
        EventsManager.SendGameFinished(GameStatus.Fail);
        Go(GameState.GAME_OVER);
        Template.Timer.Schedule(this, PanelAfter, () =>
        {
            if (gameState != GameState.GAME_OVER) return;
            CUtils.ShowInterstitialAd();
            if (IsClassicMode) AdCaller.AfterLevel(Name, classicController.ShowGameOver); else challengeController.ShowLevelComplete(false);
        });
    }

    /// <summary>A second chance: the level in which the balloon burst begins again, and the flight goes on from there. Nothing offers it yet.</summary>
    public void ContinueLastGame()
    {
        var (level, group) = (Math.Max(1, currentLevel), currentLevel > 0 ? savedObstacleIndex : lastObstacleIndex);
        ResetGame();
        (spawnLevel, currentLevel, passedLevel) = (level, level - 1, level - 1);
        if (IsClassicMode) classicController.Continue(); else challengeController.Continue(level);
        SpawnObstacle(group, sky.backs[1]);
        Go(GameState.PLAYING);
    }

    public void ResetGame()
    {
        foreach (var o in spawnRegion.Children.ToArray()) o.Destroy();
        protection.ResetPlace();
        sky.ResetSky();
        player.ResetBalloon();
        (spawnLevel, currentLevel, passedLevel, haste) = (1, 0, 0, 1);
    }

    // ------------------------------------------------------------------ home and side screens

    public void HomeBtnClick(bool reset)
    {
        if (!reset) { Go(lastState); return; }
        ResetGame();
        SetMode(Records.CLASSIC_MODE);
        Go(GameState.START);
    }

    public void ShowGuide() { Go(GameState.GUIDE); Screens.ShowGuide(); }
    public void ShowShop() { Go(GameState.SHOP); ShopFrame.Show(this); }

    /// <summary>Back to all games. A best score was stored when it was reached.</summary>
    public void CallHome()
    {
        // before and after a flight the game's own start is home
        if (IsLoaded || gameState is GameState.GAME_OVER or GameState.COMPLETED) { HomeBtnClick(true); return; }
        if (!IsPlaying || !IsClassicMode) { HomeBtnScript.Home(); return; }
        Go(GameState.GAME_OVER);
        AdCaller.AfterLevel(Name, HomeBtnScript.Home);
    }

    public void Pause() => pause = PausePanel.Show(Scene, IsPlaying || IsLoaded ? Again : null, home: CallHome);
    void Again() { if (IsClassicMode) LoadAndStartClassic(); else LoadChallenge(); }

    /// <summary>Pauses. A second press soon after the first leads home.</summary>
    void Escape()
    {
        if (Time.Unscaled - lastTime < QuitWithin) { CallHome(); return; }
        // the panel closes by its own key
        if (Panel.OpenIn(Scene).Any()) return;
        lastTime = Time.Unscaled;
        Pause();
        Template.Toast.instance.ShowMessage("Press back again to quit", ToastTime);
    }
}
