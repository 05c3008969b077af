namespace Tessarine.Games.Drawing.Glass;

public enum GlassFace { Neutral, Amazed, Worried, Happy, Sad }

/// <summary>
/// The inside of the glass: counts the drops that enter. The 31st wins, and two seconds later the lid closes;
/// a flow that stops before that loses, as soon as no more can come.
/// </summary>
public sealed class GlassFill : Component, ISensing
{
    public const int Full = 31, FoamFrom = 6;
    const float Stall = 5, Rest = 2, PanelAfterLid = .8f;
    /// <summary>Water that is slower lies still. When for so long no drop has come in, and too few move, nobody waits for more.</summary>
    const float Slow = .6f, Dry = 1;
    /// <summary>Seconds without a drop, once the taps are closed, after which the glass worries.</summary>
    const float Hope = .5f;
    /// <summary>So high, as a share of the glass, the last missing drop would bring the water; a won glass is full to the brim.</summary>
    const float AlmostFull = .77f, Brim = .95f;

    public BrimwellGameManager gm = null!;
    /// <summary>The lid; it lies hidden above the rim until it falls.</summary>
    public required SceneObject cap;
    public required GlassArt.Foam foam;
    public required GlassView view;
    /// <summary>Drops counted.</summary>
    public int trigCont { get; private set; }
    public int Star { get; private set; }
    float dry, waiting;
    /// <summary>Lava has come in.</summary>
    public bool IsBurnt { get; private set; }
    /// <summary>Seconds from the opening of the taps to the first drop; nothing before.</summary>
    public float? FirstDropAfter { get; private set; }

    void ISensing.SensorEnter(Collider own, Collider other)
    {
        if (other.Get<DynamicParticle>() is { currentState: STATES.LAVA }) { Burn(); return; }
        if (other.Get<DynamicParticle>() is not { InGlassWater: false, gas: false, currentState: STATES.WATER } drop || gm.Outcome == LevelStatus.Fail || cap.ActiveSelf) return;
        if (trigCont == 0)
        {
            if (!IsBurnt) view.Show(GlassFace.Amazed);
            view.Squash();
            gm.timer.PauseTimer();
            FirstDropAfter = (float)Time.SinceLoad - gm.PouringSince;
        }
        if (trigCont == FoamFrom) foam.Rise();
        drop.Settle();
        trigCont++;
        dry = waiting = 0;
        if (view.Face == GlassFace.Worried) view.Show(GlassFace.Amazed);
        BrimwellAudio.instance?.PlayFill((float)trigCont / Full);
        if (trigCont > Full) return;
        CancelCalls(Check);
        if (trigCont < Full) { Call(Check, Stall); return; }
        Star = gm.StarsForInk;
        gm.Win(Star);
        // a won glass can't topple any more, and no lava boils it dry
        gm.Glass.Kind = BodyKind.Static;
        gm.QuenchLava();
        gm.gauge.Rejoice(Star, view.Giggle);
        Call(Completion, Rest);
    }

    protected override void OnStep()
    {
        foam.Water.Fullness = gm.Outcome == LevelStatus.Win ? Brim : AlmostFull * trigCont / Full;
        if (!gm.IsPouring || gm.Outcome != null) return;
        waiting = IsTapOpen ? 0 : waiting + Time.Delta;
        if (waiting > Hope && !IsBurnt) view.Show(GlassFace.Worried);
        if (trigCont == 0) return;
        dry = IsEnoughComing ? 0 : dry + Time.Delta;
        if (dry < Dry) return;
        CancelCalls(Check);
        Check();
    }

    bool IsTapOpen => gm.waterTap.Exists(t => t.Enabled);

    /// <summary>A tap runs, or as many drops as are missing still move where they can get in.</summary>
    bool IsEnoughComing => IsTapOpen || gm.Glass.Velocity.Length() > Slow || Full - trigCont <= gm.Water.Drops.Count(d =>
        d is { InGlassWater: false, gas: false, currentState: STATES.WATER } && d.Body.Velocity.Length() > Slow && CanGetIn(d.Object.WorldPosition));

    /// <summary>Above the rim, or in the upper half of the glass: what lies beside it never finds the rim.</summary>
    bool CanGetIn(Vector2 drop)
    {
        const float rim = GlassArt.Height / Field.Unit;
        var at = gm.Glass.Object.ToLocal(drop);
        return at.Y > rim || at.Y > rim / 2 && MathF.Abs(at.X) < GlassArt.HalfFoot / Field.Unit;
    }

    const int ManyUncounted = 11;
    /// <summary>The glass looks full, but a line or a lid that the player has tipped lies in it, and much of the water on that, where it isn't counted.</summary>
    public bool IsBlocked
    {
        get
        {
            var inside = gm.Water.Drops.Where(d => !d.IsInStream && !d.gas && foam.Water.Holds(d.Object.WorldPosition)).ToList();
            return inside.Count >= Full && inside.Count(d => !d.InGlassWater) >= ManyUncounted;
        }
    }

    /// <summary>The first drop of lava hurts; more of it changes nothing.</summary>
    void Burn()
    {
        if (IsBurnt || gm.Outcome != null) return;
        IsBurnt = true;
        view.Suffer();
    }

    /// <summary>The flow has stopped too early.</summary>
    public void Check()
    {
        view.Show(GlassFace.Sad);
        gm.LevelFail();
    }

    /// <summary>The glass is full.</summary>
    public void Completion()
    {
        view.Show(GlassFace.Happy);
        BrimwellAudio.instance?.PlayWin();
        gm.restart_Btn.SetActive(false);
        Object.InParents<Body>()!.Kind = BodyKind.Static;
        ClearRim();
        view.Close(cap, landed: Force);
        Call(nextScene, PanelAfterLid);
    }

    /// <summary>A line that hangs over the rim goes, or the lid would cut through it.</summary>
    void ClearRim()
    {
        const float fade = .2f;
        foreach (var c in Scene.Physics().Box(cap.WorldPosition, new Vector2(3.6f, .9f) * Object.WorldScale))
            if (c.Get<MLine>() is { } line) line.Object.FadeTo(0, fade).Then(() => line.Object.SetActive(false));
    }

    public void nextScene() => gm.LevelComplete();
    public void CameraParticles() => gm.CameraParticles();

    /// <summary>Pushes what lies in the way of the lid: into the glass, or off it.</summary>
    public void Force()
    {
        const float Push = 15;
        var at = cap.WorldPosition;
        foreach (var c in Scene.Physics().Box(at, Vector2.One))
            if (c.Body is { Kind: BodyKind.Dynamic } b) b.AddForce(new Vector2(0, b.Object.WorldPosition.Y < at.Y ? -Push : Push) * b.Mass);
    }
}
