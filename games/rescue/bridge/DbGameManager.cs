namespace Tessarine.Games.Rescue.Bridge;

/// <summary>The course of a level: one line, then ten seconds for the way to the door. Whoever stands still has only three.</summary>
public sealed class DbGameManager : Component
{
    public const float timeToCheck = 10, LastSeconds = 3;
    /// <summary>Who stays within so many world units for so long stands still, even if he trembles against a wall.</summary>
    const float movementThreshold = .2f, idleTimeRequired = 3;
    /// <summary>Having stood so long, he wonders why.</summary>
    const float Wonders = .8f;
    /// <summary>From the door, the water or an obstacle to the panel.</summary>
    const float ToPanel = 1.3f, LossSeen = 1.6f, SlipSeen = .7f;
    /// <summary>The same when the time is up: everybody has seen it coming.</summary>
    const float LateSeen = .9f;

    public required LevelRun Play;
    public LineCreator lineCreator = null!;
    public required DbLevelManager levelManager;
    public DbCharacter character = null!;
    public HintScript Hint = null!;

    public float timeLeft { get; private set; } = timeToCheck;
    public bool isTimerRunning { get; set; }
    /// <summary>The countdown is in its last seconds: moving again doesn't bring any back.</summary>
    bool isChecker;
    float idleTimer;
    /// <summary>The line was a slip of the hand: whoever loses by it may draw again.</summary>
    bool isSlip;
    /// <summary>Where he last got on.</summary>
    Vector2 lastPosition;
    Label? timerText;
    int shown = -1;

    public bool IsTutorialDone { get => Preferences.IsBridgeTutorialDone; set => Preferences.IsBridgeTutorialDone = value; }

    // ------------------------------------------------------------------ the line

    public void Listen(LineCreator pen)
    {
        int scratches = 0;
        pen.Started += () =>
        {
            levelManager.StartDrawingLine();
            character.Puppet.Feel = Feel.Wow;
            Hint.RestPointer(true);
        };
        pen.Grown += () => { if (pen.activeLine!.Points.Count / 6 > scratches) Session.Play(BridgeSounds.Scratch(scratches++)); };
        pen.Refused += hit => { Session.Play(Sounds.WoodTap); hit.Object.Get<DbCharacter>()?.Object.Squash(.06f, .16f); };
        pen.ThrownAway += () => { scratches = 0; character.Puppet.Feel = Feel.Worried; Hint.RestPointer(false); };
        pen.Finished += () =>
        {
            pen.activeLine!.Object.Add<Landing>();
            isSlip = LastTry.IsSlip(Scene, pen.activeLine.Points);
            levelManager.RunCharacter();
            Hint.Hide();
            (isTimerRunning, lastPosition) = (true, character.Object.Position);
        };
    }

    public bool CanHint => !Play.Ended && !Hint.IsShown && lineCreator.enable_to_drawing;
    public void HintActive()
    {
        // one guide at a time
        levelManager.StartDrawingLine();
        Scene.Find<LastTry>()?.Forget();
        Hint.Show();
    }

    /// <summary>Whoever draws on after a slip begins the level anew with that very stroke.</summary>
    void DrawAgain()
    {
        if (Session.IsLoading) return;
        Play.Anew();
        if (Session.IsLoading) Input.CarryOver();
    }

    // ------------------------------------------------------------------ the countdown

    protected override void OnStep()
    {
        if (isSlip && Input.Pointer.Pressed && lineCreator.isOnField(Scene.Camera.ToWorld(Input.Pointer.PressedAt))) DrawAgain();
        if (!isTimerRunning || Play.Ended || Time.Delta == 0) return;
        if (!isChecker)
        {
            bool still = Vector2.Distance(character.Object.Position, lastPosition) < movementThreshold;
            float stood = idleTimer;
            idleTimer = still ? idleTimer + Time.Delta : 0;
            if (stood < Wonders && idleTimer >= Wonders) Wonder();
            if (idleTimer >= idleTimeRequired) (isChecker, timeLeft) = (true, MathF.Min(timeLeft, LastSeconds));
            if (!still) lastPosition = character.Object.Position;
        }
        timeLeft -= Time.Delta;
        if (timeLeft > LastSeconds) return;
        isChecker = true;
        Tell((int)MathF.Round(MathF.Max(0, timeLeft)));
        if (timeLeft > 0) return;
        character.GiveUp();
        LevelFailed("Too late!", Untouched is { } button ? $"Ring the {(button.Fades ? "purple" : "yellow")} button first!"
            : Scene.All<ObstacleTrigger>().Any(b => b is { isTriggered: true, Shuts: true }) ? "Leave the yellow button alone!" : "I couldn't get to the door!", LateSeen);
    }

    /// <summary>The button without which there is no way; others may have to be left alone.</summary>
    ObstacleTrigger? Untouched => Scene.All<ObstacleTrigger>().FirstOrDefault(b => !b.isTriggered && b.IsMissed());

    /// <summary>While he waits before a closed gate, the player sees what was missing.</summary>
    void Wonder()
    {
        character.Puppet.Feel = Feel.Worried;
        if (Untouched is not { } button) return;
        button.Object.Punch(.3f, .3f);
        button.Object.Parent!.Sparkle(button.Object.Position, 6);
    }

    void Tell(int seconds)
    {
        if (shown == seconds) return;
        shown = seconds;
        Wonder();
        // nobody has to wait for the end
        Session.Control("retry")?.Object.Punch(.16f, .4f);
        // clear of the sun
        timerText ??= Object.Title("", 500, 292, 76);
        timerText.Text = $"Failed in: {seconds}";
        timerText.Object.Scale = new(1.4f);
        timerText.Object.ScaleTo(1, .2f).Eased(Eases.OutQuad);
        Session.Play(BridgeSounds.Tick);
    }

    // ------------------------------------------------------------------ the end

    /// <summary>The child is at its door: that decides.</summary>
    public bool LevelCompleted()
    {
        if (!Play.Won(panelAfter: ToPanel, panel: ToiletSeatSelection.AfterWin(Play, Preferences.WinPoints))) return false;
        isSlip = false;
        Ended();
        return true;
    }

    public bool LevelFailed(string title, string note, float seen = LossSeen)
    {
        if (!(isSlip ? Play.Slipped(SlipSeen) : Play.Lost(title, note, panelAfter: seen, second: SecondWay.Rewarded(Play, "Skip level", "Skip", Play.Skip)))) return false;
        Ended();
        return true;
    }

    void Ended()
    {
        isTimerRunning = false;
        timerText?.Object.FadeTo(0, .15f);
    }
}
