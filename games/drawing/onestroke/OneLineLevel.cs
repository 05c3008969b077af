namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>One figure in play: reads the finger, lets the rules decide, and starts over after a failure.</summary>
public sealed class OneLineLevel : Component
{
    const float RestartAfterFault = .7f, RestartAfterLift = .1f, BannerRises = 1.5f, BannerLeaves = 2.75f, RunsBack = .3f;
    /// <summary>A press so far from any corner shows where the stroke begins.</summary>
    const float Far = 1;
    /// <summary>After so many dead ends the corners ring from which it can be done.</summary>
    const int Patience = 3;
    const long FaultPulse = 200, LiftPulse = 150;

    OneLineManager manager = null!;
    /// <summary>A press that has begun no stroke yet, perhaps because the last one was still being cleared away.</summary>
    bool waits;
    int deadEnds;
    /// <summary>The way was shown in this play: after a stroke that failed it is shown again.</summary>
    bool isShown;

    public Tracing Tracing { get; private set; } = null!;
    /// <summary>The figure with all that is drawn on it; it comes alive when it is done.</summary>
    public required SceneObject Whole { get; set; }
    public required StrokeView View { get; set; }
    public required FacetView Facets { get; set; }
    public required OneLineHint hint { get; set; }

    /// <summary>Input is read.</summary>
    public bool isUpdating { get; private set; }
    public bool allCompleted => Tracing.IsDone;

    public void Begin(OneLineManager by, Figure figure)
    {
        (manager, Tracing) = (by, new(figure));
        if (!figure.IsHard) { isUpdating = true; return; }
        Call(CallHardLevelOff, BannerLeaves);
        Call(() => { UpdateRestart(); manager.PlayBGM(); }, BannerRises);
    }

    public void HintState(bool on)
    {
        hint.Object.SetActive(on);
        isShown |= on;
    }
    public void CallHardLevelOff() => manager.hardLevelAnimation?.MoveXTo(1740, .25f).Eased(Eases.InQuad).Then(() => manager.hardLevelAnimation.SetActive(false));
    public void ShortenPathEdges(int path) => Tracing.ShortenPathEdges(path);

    /// <summary>A press that belongs to a button is not read as a stroke.</summary>
    public void LevelReset()
    {
        if (!isUpdating) return;
        isUpdating = false;
        Call(UpdateRestart, RestartAfterLift);
    }

    // ------------------------------------------------------------------ the finger

    protected override void OnStep()
    {
        var f = Input.Pointer;
        if (f.Pressed) waits = true;
        // a panel has taken the finger: no stroke, and no failure
        if (f.Cancelled) { waits = false; if (isUpdating) ResetStroke(); }
        if (!isUpdating || !manager.IsPlayable) { waits &= f.Held; return; }
        if (Input.Fingers.Count(i => i.Down) > 1) { waits = false; ResetStroke(); return; }
        if (waits) Start(f);
        if (Tracing.Corner >= 0)
        {
            foreach (var at in f.Stroke)
            {
                Touch(Place(at));
                if (!isUpdating) return;
            }
            View.Follow(Tracing);
        }
        if (f.Held) return;
        waits = false;
        // lifted too early
        if (Tracing.Corner < 0) return;
        EventsManager.SendLevelFinished(LevelStatus.Fail);
        Fail(RestartAfterLift, LiftPulse);
    }

    void Start(Finger f)
    {
        waits = false;
        HintState(false);
        var at = Place(f.Stroke.Count > 0 ? f.Stroke[0] : f.Position);
        Tracing.Begin(at);
        View.Follow(Tracing);
        if (Vector2.Distance(at, Tracing.Tip) > Far) View.Beckon(Tracing.Corner);
        manager.sounds.PlayCorner(0);
    }

    Vector2 Place(Vector2 stage)
    {
        var world = Scene.Camera.ToWorld(stage);
        return world with { Y = -world.Y };
    }

    void Touch(Vector2 at)
    {
        var tip = Tracing.Tip;
        switch (Tracing.Move(at))
        {
            case Trace.Corner:
                Reach();
                break;
            case Trace.Done:
                Reach();
                isUpdating = false;
                View.Follow(Tracing);
                View.Finish();
                Facets.Wake();
                Rejoice(Tracing.Figure);
                Settle();
                manager.sounds.StopDraw();
                manager.OnCompleted();
                break;
            case Trace.DeadEnd:
                Fail(RestartAfterFault, FaultPulse, true);
                if (++deadEnds == Patience) Call(ShowStarts, RestartAfterFault);
                break;
            case Trace.Overlap:
                Fail(RestartAfterFault, FaultPulse);
                break;
            default:
                if (Vector2.Distance(tip, Tracing.Tip) > .01f) manager.sounds.PlayDraw(Tracing.Order.Count);
                break;
        }
    }

    void Rejoice(Figure f) => Whole.Add<Joy>(j =>
    {
        float top = f.Corners.Min(c => c.Y) * FigureArt.Unit, bottom = f.Corners.Max(c => c.Y) * FigureArt.Unit;
        // it also stretches while it jumps
        (j.Feet, j.Headroom, j.Hue) = (bottom, MathF.Max(0, top - FigureArt.Area.Top - FigureArt.Corner - .07f * (bottom - top)), f.Hue);
    });

    /// <summary>Once nothing moves on the figure any more it is one picture: half a dozen large ones would be dear to sway.</summary>
    void Settle()
    {
        var finished = FigureArt.Finished(Tracing, Facets.Board, Facets.Stroke);
        Session.Pictures.Prepare(finished);
        Call(() =>
        {
            foreach (var part in Whole.Children) part.SetActive(false);
            Whole.Show(finished);
        }, MathF.Max(StrokeView.FinishTime, Facets.WakeTime) + .02f);
    }

    void Reach()
    {
        manager.sounds.PlayCorner(Tracing.Order.Count);
        View.Pass(Tracing.Corner);
        Facets.Shine(Tracing);
    }

    // ------------------------------------------------------------------ failures

    /// <summary>Any corner will do in a figure without odd ones.</summary>
    void ShowStarts() { foreach (int corner in Tracing.Figure.OddCorners) View.Beckon(corner, 5); }

    void Fail(float restart, long pulse, bool isStuck = false)
    {
        isUpdating = false;
        View.Fail(Tracing, MathF.Max(0, restart - RunsBack), isStuck);
        manager.sounds.StopDraw();
        manager.sounds.PlayFail();
        manager.Vibrate(pulse);
        manager.shaker.Jelly_shake();
        Call(UpdateRestart, restart);
    }

    void ResetStroke()
    {
        Tracing.Reset();
        View.Clear();
        manager.sounds.StopDraw();
        if (isShown && !waits) HintState(true);
    }

    public void UpdateRestart()
    {
        ResetStroke();
        isUpdating = true;
    }
}
