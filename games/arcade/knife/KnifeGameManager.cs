namespace Tessarine.Games.Arcade.Knives;

public enum KnifeGameState { Prepare, Playing, Revive, GameOver, FinishState }

/// <summary>One stage from its set-up to the last blade, or to a bounce that nobody pays for.</summary>
public sealed class KnifeGameManager : Component
{
    /// <summary>Degrees beside steel that make anybody breathe again.</summary>
    const float Close = 2.5f;
    const float PlayAfter = .1f, FirstBladeAfter = .4f, Stillness = .08f, MusicEndsAfter = .5f;

    KnifeStage stage = null!;
    KnifeGameState gameState = KnifeGameState.GameOver;
    float breaksIn = -1;

    public static KnifeGameManager? Instance => Session.Current.Find<KnifeGameManager>();
    public event Action<KnifeGameState> GameStateChanged = _ => { };

    public KnifeStage Stage => stage;
    public TargetController targetControl { get; set; } = null!;
    public DynamicKnifeController currentDynamicKnifeControl { get; set; } = null!;
    public KnifeUIManager UI { get; set; } = null!;
    /// <summary>Each stage offers one revive.</summary>
    public bool IsRevived { get; private set; }
    public bool IsBossState => stage.Plan.Boss != null;
    static KnifeStateManager Counter => KnifeStateManager.Instance;

    public KnifeGameState State
    {
        get => gameState;
        private set { if (gameState == value) return; gameState = value; GameStateChanged(value); }
    }

    /// <summary>Before anything of the stage is built: what it is made of.</summary>
    public void PrepareGame()
    {
        var chance = new Random(Random.Next());
        stage = new(chance, Counter.HandleState(chance));
        gameState = KnifeGameState.Prepare;
    }

    protected override void OnStart() => Call(PlayingGame, PlayAfter);

    /// <summary>The first one counts; while a stage is being played another changes nothing.</summary>
    public void PlayingGame()
    {
        if (State != KnifeGameState.Prepare) return;
        State = KnifeGameState.Playing;
        Bring(FirstBladeAfter);
    }

    void Bring(float after)
    {
        if (Counter.IsFirst) Call(UI.ShowLesson, after);
        stage.Bring(after);
        Call(MoveKnifeToKnifePosition, after);
    }

    void MoveKnifeToKnifePosition() { if (!stage.IsOutOfKnifeCount) currentDynamicKnifeControl.MoveToPosition(KnifeStage.knifeDelayTime); }

    // ------------------------------------------------------------------ throwing

    protected override void OnStep()
    {
        if (Time.Delta == 0) return;
        if (breaksIn >= 0 && (breaksIn -= Time.Delta) < 0) Break();
        if (State is not (KnifeGameState.Playing or KnifeGameState.Revive)) return;
        switch (stage.Step(Time.Delta, goesOn: State == KnifeGameState.Playing))
        {
            case Throwing.Stuck: TakeCoins(); Stuck(); break;
            case Throwing.Bounced: TakeCoins(); Bounced(); break;
        }
        if (Input.Pointer.Pressed && Input.Fingers.Count(f => f.Down) <= 1) Throw();
    }

    void Throw()
    {
        // a tap makes the boss end his speech
        if (UI.AnnouncesBoss) { UI.EndAnnouncement(); return; }
        if (State != KnifeGameState.Playing || UserInactivityChecker.instance.AdShowing || LoadingOnHomeBtn.instance is { IsOnTheWay: true } || !stage.Throw()) return;
        Session.Play(KnifeSounds.Throw);
        currentDynamicKnifeControl.MoveUp(KnifeStage.Flight);
        UI.EndLesson();
        UI.UpdateKnifesImg(stage.knifeCount);
    }

    void Stuck()
    {
        int stuck = stage.Plan.Knives - stage.knifeCount;
        Session.Play(DiscStuff.Of(Counter.CurrentState).Hit(stuck - 1));
        currentDynamicKnifeControl.Leave();
        targetControl.Stick(stage.Rim[^1]);
        if (stage.LastRoom < Close) UI.Relief();
        if (stage.IsOutOfKnifeCount) FinishState(); else MoveKnifeToKnifePosition();
    }

    void TakeCoins()
    {
        foreach (var coin in stage.Taken)
        {
            KnifeCoinManager.AddCoins(1);
            Session.Play(Sounds.Coin);
            targetControl.TakeCoin(coin);
        }
    }

    void Bounced()
    {
        // from here on leaving doesn't help
        Counter.IsLost = true;
        Session.Play(KnifeSounds.Bounce);
        Session.Platform.Vibrate(80);
        UI.Flash();
        targetControl.Mien?.Laugh();
        Scene.Camera.Shake(10, .25f);
        State = KnifeGameState.Revive;
        currentDynamicKnifeControl.Bounce(() => { if (IsRevived) GameOver(); else UI.OfferRevive(); });
    }

    // ------------------------------------------------------------------ ends

    public void FinishState()
    {
        Counter.Finish();
        // what a beaten boss still carries is the player's
        if (IsBossState) KnifeCoinManager.AddCoins(stage.Rim.Count(t => t.Kind == RimKind.Coin));
        State = KnifeGameState.FinishState;
        breaksIn = Stillness;
    }

    void Break()
    {
        breaksIn = -1;
        Session.Play(IsBossState ? KnifeSounds.BossBreaks : KnifeSounds.Break);
        Scene.Camera.Shake(IsBossState ? 22 : 14);
        if (IsBossState) targetControl.GiveCoins();
        targetControl.Break();
    }

    /// <summary>The pause was watched to its end: the lost blade comes back.</summary>
    public void SetContinueGame()
    {
        if (State != KnifeGameState.Revive) return;
        (IsRevived, Counter.IsLost) = (true, false);
        State = KnifeGameState.Playing;
        stage.GiveBack();
        MoveKnifeToKnifePosition();
        UI.UpdateKnifesImg(stage.knifeCount);
    }

    public void GameOver()
    {
        if (State == KnifeGameState.GameOver) return;
        int reached = Counter.CurrentState;
        Counter.ResetState();
        UI.Reached = reached;
        StopBackgroundMusic(MusicEndsAfter);
        State = KnifeGameState.GameOver;
    }

    /// <summary>Makes room for coins that are given as a reward; whoever gives them lets them fly.</summary>
    public void CreateCoinsForReward(int count, float delay) => UI.DisableGameOverUI();

    /// <summary>Each scene begins with it; this is for whoever has stopped it.</summary>
    public void StartBackgroundMusic(float after) => Call(() => Scene.Find<GameSound>()!.Music = Tunes.Arcade, after);
    public void StopBackgroundMusic(float after) => Call(() => Scene.Find<GameSound>()!.Music = null, after);
}
