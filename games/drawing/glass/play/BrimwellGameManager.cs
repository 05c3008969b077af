namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// The course of one level: the player draws while everything stands still; the finished line, or the end of the ink,
/// sets it all going. The first outcome is final and stored at once, whatever the player presses next.
/// </summary>
public sealed class BrimwellGameManager : Component
{
    const float NoWaterTime = 3;
    const float EmptyInk = .01f;
    /// <summary>A shorter line was no try, if it loses; stage units.</summary>
    const float Slip = 60, SlipSeen = .8f;
    bool isSlip;

    public static BrimwellGameManager? instance => Session.Current.Find<BrimwellGameManager>();

    public required LevelRun Round;
    public int Level => Round.Number;
    /// <summary>The ink, in outline points of the line.</summary>
    public int maxPoints;
    public required LineCreator lineCreator;
    public required InkGauge gauge;
    public required MyTimer.Timer timer;
    public required SceneObject restart_Btn;
    public required HintScript Hint;
    /// <summary>Shows the hint from the start.</summary>
    public bool activeHint;
    public List<ParticleGenerator> waterTap = [];
    public required BlurController Water;
    public required Body Glass;
    public required GlassView GlassView;
    /// <summary>What stands still until the water runs.</summary>
    public List<Body> Obs = [];

    /// <summary>False while the ink runs.</summary>
    public bool drawnOnce { get; private set; } = true;
    public LevelStatus? Outcome => Round.Outcome;
    bool closed;
    public bool IsPouring { get; private set; }
    public float PouringSince { get; private set; }
    string Name => $"{Level}";

    protected override void OnStart()
    {
        BrimwellAudio.instance?.PlayBGM();
        Glass.Kind = BodyKind.Static;
        foreach (var o in Obs) o.Kind = BodyKind.Static;
        GlassView.Watch = Sight;
        gauge.Set(1);
        timer.endTime = NoWaterTime;
        timer.OnTimerCompleteAction += () => { GlassView.Show(GlassFace.Sad); LevelFail(); };
        if (activeHint) Hint.Show(); else Hint.Hide();
        lineCreator.Started += () => { drawnOnce = false; Hint.RestPointer(true); };
        lineCreator.ThrownAway += () => { Hint.RestPointer(false); gauge.Set(Ink); };
        lineCreator.Grown += () => BrimwellAudio.instance?.PlayPencilSound();
        lineCreator.Grown += UpdatePenCapacity;
        lineCreator.Finished += StartLevel;
    }

    /// <summary>What the glass looks at: the pencil, then the tap until the first drop is in; before that one without ground looks down.</summary>
    Vector2? Sight() => lineCreator.is_drawing ? lineCreator.lastPos : timer.isTimerActive ? waterTap[0].Object.WorldPosition
        : !IsPouring && Glass.Get<Sway>() is { Hangs: true } ? Glass.Object.WorldPosition - 9 * Vector2.UnitY : null;

    // ------------------------------------------------------------------ ink

    public float Ink => Math.Max(0, (float)(maxPoints - lineCreator.pointsCount) / maxPoints);
    public int InkPercent => InkGauge.Percent(Ink);
    public int StarsForInk => InkPercent switch { > 75 => 3, > 50 => 2, > 25 => 1, _ => 0 };

    public void UpdatePenCapacity()
    {
        if (drawnOnce) return;
        gauge.Set(Ink);
        if (Ink > EmptyInk) return;
        drawnOnce = true;
        lineCreator.ForceEndDrawing();
    }

    // ------------------------------------------------------------------ the water runs

    public void StartLevel()
    {
        if (IsPouring) return;
        (IsPouring, drawnOnce, PouringSince) = (true, true, (float)Time.SinceLoad);
        isSlip = Scene.Find<MLine>() is { } line && LastTry.IsSlip(Scene, line.Points, Slip);
        Glass.Kind = BodyKind.Dynamic;
        timer.ResumeTimer();
        foreach (var o in Obs) o.Kind = BodyKind.Dynamic;
        foreach (var tap in waterTap) tap.Enabled = true;
        Hint.Hide();
    }

    // ------------------------------------------------------------------ how it ends

    /// <summary>Each win pays, also of an old level; only the stored level raises the progress.</summary>
    public void Win(int stars)
    {
        if (!Round.Won(once: () => closed, panel: Praise)) return;
        BrimwellPreferences.KeepStars(Name, stars);
        BrimwellPreferences.KeepWon(Name);
        BrimwellPreferences.Coins += BrimwellStatic.BrimwellCoinsToGive;
        BrimwellPreferences.LevelNumber++;

        void Praise()
        {
            BrimwellAudio.instance?.PlayComplete();
            WinPanel.Show(Scene, Round.Next, stars, reward: BrimwellStatic.BrimwellCoinsToGive, replay: Round.Retry, after: 0, missing: $"Keep over {(stars + 1) * 25}% of the ink");
        }
    }

    /// <summary>Its taps close, and all of it goes up in steam.</summary>
    public void QuenchLava()
    {
        foreach (var tap in waterTap) if (tap.particlesState == STATES.LAVA) tap.TapClose();
        foreach (var drop in Water.Drops.ToArray()) if (drop.currentState == STATES.LAVA) drop.Evaporate();
    }

    /// <summary>The lid lies on the glass.</summary>
    public void LevelComplete()
    {
        closed = true;
        BrimwellAudio.instance?.PlayBigConfetti();
        CameraParticles();
    }

    public void LevelFail()
    {
        var fill = Scene.Find<GlassFill>()!;
        string note = fill.IsBurnt ? "Lava is too hot for a glass" : fill.IsBlocked ? "Keep things out of the glass" : fill.trigCont == 0 ? "Not a drop came in" : "The glass is not full yet";
        // a twitch has opened the taps: the level begins anew by itself
        if (isSlip && Round.Slipped(SlipSeen)) return;
        if (!Round.Lost("So thirsty!", note, progress: Math.Min(1, (float)fill.trigCont / GlassFill.Full),
            second: SecondWay.Rewarded(this, "Skip level", "Skip", () => Scene.Find<ButtonManager>()?.NextLevelReward()))) return;
        restart_Btn.SetActive(false);
        BrimwellAudio.instance?.PlayFail();
    }

    public void CameraParticles() => Scene.Confetti();
}
