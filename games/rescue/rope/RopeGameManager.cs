namespace Tessarine.Games.Rescue.Rope;

/// <summary>
/// The course of a level: chains are cut, the hero lands and walks to the door. The first report of a loss or of the door
/// decides. What hero and enemies do on the way is in the other half of this class.
/// </summary>
public sealed partial class RopeGameManager : Component
{
    public const string Tutorial = "Tutorial", EnemyText = "EnemyText", SpecialEnemyText = "SpecialEnemyText", CurrentTutorial = "CurrentTutorial", Currentskin = "Currentskin";
    /// <summary>Hints are shown below this stored level.</summary>
    public long HintLevelNo = 1;
    /// <summary>From the report of a loss to the pose, and on to the panel.</summary>
    const float Blow = .5f, Despair = .8f;
    const float GuideTime = 2;
    /// <summary>When something new shows itself, and for how long.</summary>
    const float NewAfter = .5f, NewTime = .8f;
    /// <summary>The beam's middle, on which a level's idea is written in one line.</summary>
    const float BeamY = 246, HintSize = 48;

    /// <summary>Who has lost a level reads its idea when he tries again.</summary>
    sealed class Lost { public int Level; }

    public required Levels Level;
    public required LevelRun Play;
    public PlayerController Player = null!;
    public PlayerController? Enemy, SecondEnemy, SpecialEnemy;
    public PlayerContainer Chain = null!;
    public DoorPoint Door = null!;
    public TutorialHandler? THandler;
    public Spectators Crowd = null!;
    /// <summary>Hangs over the enemy until a lever is pulled.</summary>
    public SceneObject? Cage;
    public readonly List<ChainHandler> AllChains = [];
    /// <summary>Seconds of game time since the level began.</summary>
    public double Age => Time.SinceLoad;
    /// <summary>The ages at which he stands still for a moment: see <see cref="ChainHandler.RemoveChains"/>.</summary>
    public readonly List<double> Stops = [];
    /// <summary>The hero wears a look, the first one too.</summary>
    public Action Dressed = () => { };

    public int currentAnimator, Counter;
    public bool isEnemyAlive, isEnemyTied, isSecondEnemyAlive, isSpecialEnemyAlive, isBarrierActive, hasTwoColliders;
    /// <summary>Swipes are ignored.</summary>
    public bool disableMouse;
    public bool DoorTriggered, levelFail, hasFought, ishit;
    public Vector2 enemyOrignalPosition;
    Label? guide;

    bool IsEnemyFree => isEnemyAlive && !isEnemyTied;
    public bool IsDecided => DoorTriggered || levelFail || Play.Ended;

    protected override void OnCreated()
    {
        new RopeArena(Scene, Level, this).Lay();
        InitializeData();
        if (Play.Number <= LandingLight.Levels) Scene.World.Add("landing light", o => { o.Order = 44; o.Add(new LandingLight { Game = this }); });
        if (Level.New is { } look && !Play.IsReplay) Call(() => { if (Stops.Count == 0) ShowItself(look); }, NewAfter);
    }

    void InitializeData()
    {
        (isEnemyAlive, isEnemyTied) = (Level.HasEnemy, Level.HasEnemy && Level.IsEnemyTied);
        (isSecondEnemyAlive, isSpecialEnemyAlive, isBarrierActive, hasTwoColliders) = (Level.HasSecondEnemy, Level.HasSpecialEnemy, Level.IsBarrierActive, Level.HasTwoColliders);
        enemyOrignalPosition = Enemy?.Place ?? default;
        if (isEnemyTied) SetEnemyTied(true);
        if (SpecialEnemy != null) LetPass(SpecialEnemy);
        var kept = Session.Progress;
        if ((Level.HasEnemy || Level.HasSecondEnemy) && kept.GetInt(EnemyText) == 0) setTutText("First Kill The Enemy");
        if (Level.HasSpecialEnemy && kept.GetInt(SpecialEnemyText) == 0) setTutText("Save Player from Enemies");
        if (kept.GetInt(Tutorial) == 0) { setTutText("Break The Chain"); kept.Set(Tutorial, 1); }
        enableAnimator(kept.GetInt(Currentskin));
        if (Play.Number <= HintLevelNo && kept.GetInt(CurrentTutorial + (Play.Number - 1)) == 0 && Level.Swipes.Length > 0)
        {
            THandler = Scene.World.Add("hint").Add<TutorialHandler>(t => t.Steps = [.. Level.Swipes.Select(s => (new Vector2(s.X0, s.Y0), new Vector2(s.X1, s.Y1)))]);
            PlayTutorial();
        }
        if (Play.Number <= LandingLight.Levels || Level.New != null || Session.GameState<Lost>().Level == Play.Number)
            Scene.Stage.Label(Level.Hint, 540, BeamY, HintSize, Pal.Wood.Shadow, name: "hint text").MaxWidth = 900;
    }

    /// <summary>What is new moves once by itself. Only the eye notices it.</summary>
    void ShowItself(Look look)
    {
        foreach (var o in Scene.World.All<TriggerManager>().Where(t => t.Piece.Look == look).Select(t => t.Object).ToArray())
        {
            if (look is Look.Spring or Look.Hook) o.Squash(.45f, NewTime);
            else if (look == Look.Eye) o.Change(NewTime, t => o.Alpha = 1 - .7f * MathF.Abs(MathF.Sin(t * 2 * MathF.PI))).Eased(Eases.Linear);
            else if (look is Look.Plank or Look.Ferry or Look.Lever) o.Shake(14, NewTime);
            else o.Punch(look == Look.Snare ? -.25f : .25f, NewTime);
            Scene.World.Sparkle(o.Position, 6, Pal.Honey);
        }
        Session.Play(RopeSounds.Creak);
    }

    /// <summary>Of several texts the last one stays.</summary>
    public void setTutText(string text)
    {
        guide?.Object.Destroy();
        guide = Scene.Stage.Title("", 540, 1592, 68, Pal.Ink.Lip, name: "guide");
        guide.MaxWidth = 880;
        var (label, o) = (guide, guide.Object);
        o.Scale = new(.001f);
        o.ScaleTo(1, GuideTime / 3).Eased(Eases.OutBack);
        o.Change(GuideTime / 2, t => label.Text = text[..(int)MathF.Ceiling(text.Length * t)]).Eased(Eases.Linear);
    }

    void PlayTutorial() => THandler.OrGone()?.PlayNextTutrial(Counter);

    /// <summary>A link has been cut: the next step of the hint.</summary>
    public void HideTutorial()
    {
        guide?.Object.FadeTo(0, .2f);
        guide = null;
        if (THandler.OrGone() is not { } steps) return;
        Counter++;
        steps.PlayNextTutrial(Counter);
        // one link more than there are steps: both chains went, so the hint has been understood
        if (Counter > steps.Tutorials.Count) Session.Progress.Set(CurrentTutorial + (Play.Number - 1), 1);
    }

    /// <summary>A ring from which a chain can come later.</summary>
    public ChainHandler NewChain(Vector2 anchor)
    {
        var chain = Scene.World.Add("chain", anchor).Add<ChainHandler>(c => c.Game = this);
        AllChains.Add(chain);
        return chain;
    }

    // ------------------------------------------------------------------ the end

    /// <summary>The door has decided: stored at once, shown when the hero has cheered.</summary>
    void LevelComplete(float shownAfter)
    {
        var kept = Session.Progress;
        if (Level.HasEnemy) kept.Set(EnemyText, 1);
        if (Level.HasSpecialEnemy) kept.Set(SpecialEnemyText, 1);
        var filler = GlobalInstances.SKMInstance?.UnlockSkinByFiller(counts: !GlobalInstances.LevelRestarted);
        Play.Won(panelAfter: shownAfter, panel: () =>
        {
            GlobalInstances.SMInstance?.PlaySound(5);
            WinPanel.Show(Scene, Play.Next, stars: 0, replay: RestartLevelComplete, after: 0, gift: filler?.Invoke());
        });
    }

    /// <summary>Any loss. The first one counts.</summary>
    public void LevelFailed(string why)
    {
        if (IsDecided) return;
        Session.GameState<Lost>().Level = Play.Number;
        (levelFail, disableMouse) = (true, true);
        Crowd.Gasp();
        Play.Lost(panelAfter: Blow + Despair, panel: () =>
        {
            GlobalInstances.SMInstance?.PlaySound(3);
            LosePanel.Show(Scene, "Oh no!", why, Play.Retry, second: SecondWay.Rewarded(this, "Skip level", "Skip", NextLevelSkip));
            GlobalInstances.SKMInstance?.UnlockSkinByFillerD();
        });
        Call(Collapse, Blow);
    }

    void Collapse()
    {
        Player.Chain.SetActive(false);
        if (Player.Body.Kind != BodyKind.Dynamic) { if (hasFought) Player.Puppet.Act = Act.Lose; return; }
        Player.Puppet.Act = Act.Lose;
        Player.Body.GravityScale = 1;
    }

    // ------------------------------------------------------------------ skins

    void enableAnimator(int skin)
    {
        // a damaged store may name one that doesn't exist
        currentAnimator = skin = Math.Clamp(skin, 0, RopeSkins.Count - 1);
        Player.Wear(skin);
        Enemy?.Wear(skin);
        SecondEnemy?.Wear(skin);
        Door.Wear(skin);
        Dressed();
    }

    public void setAnimator(int skin)
    {
        enableAnimator(skin);
        Session.Progress.Set(Currentskin, skin);
        Player.Puppet.Object.Punch(.15f, .3f).Unscaled();
    }

    // ------------------------------------------------------------------ buttons

    public void RestartLevel() { GlobalInstances.SMInstance?.PlaySound(9); Play.Retry(); }
    /// <summary>From the win panel: the same level, which then raises nothing and counts as no retry.</summary>
    public void RestartLevelComplete() { GlobalInstances.SMInstance?.PlaySound(9); Play.Anew(); }
    public void NextLevel() => Play.Next();
    /// <summary>This game says nothing of who leaves it.</summary>
    public void Home() => LoadingOnHomeBtn.instance?.EnableLoading();
    /// <summary>Once the pause is over that a skip costs.</summary>
    public void NextLevelSkip() => Play.Skip();
}
