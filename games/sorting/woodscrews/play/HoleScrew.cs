namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>The screw of a board hole as it is seen: it rises, wiggles, flies and is driven in.</summary>
public sealed partial class Hole
{
    const float RiseTime = .15f, Wiggle = 5, WigglesASecond = 2, Arc = .5f, Dip = .03f;
    /// <summary>The lifted screw is drawn standing; it comes up out of the hole by so many world units.</summary>
    const float Sunk = .35f;
    const float DestroyTime = 1;

    /// <summary>It lies above all planks.</summary>
    public SceneObject screw = null!;
    public SceneObject? adBlocker;
    /// <summary>The screw's picture when lifted and when seated.</summary>
    public Picture screwUp = WoodArt.ScrewUp, screwDown = WoodArt.ScrewDown;
    public float moveDuration = .2f;
    Sprite picture = null!;
    TurningSprite seated = null!;
    bool lifted, arriving, flying;
    double liftedAt;
    float lean;

    public bool IsBeingDestroyed { get; private set; }
    /// <summary>No two neighbours sit in their holes alike.</summary>
    float RestTurn => Number * 47 % 90;

    void CreateScrew()
    {
        Object.Add("screw place", o =>
        {
            o.Layer = WoodArt.ScrewLayer;
            screw = o.Add("screw", s => (picture, seated) = (s.Show(screwDown), s.ShowTurning(WoodArt.ScrewSeated)));
            Look(screwDown);
        });
        screw.Turn = RestTurn;
        if (isAdBlocked) adBlocker = Object.Add("lock", o => { o.Layer = WoodArt.LockLayer; o.Show(WoodArt.Lock); });
        ShowScrew();
    }

    protected override void OnStart()
    {
        if (!HasScrew) return;
        screw.Scale = default;
        screw.ScaleTo(1, .2f).After(.2f + Number * .02f).Eased(Eases.OutBack);
    }

    void Look(Picture now) => (picture.Picture, picture.Enabled, seated.Enabled) = (now, now != screwDown, now == screwDown);

    void ShowScrew()
    {
        bool shown = flying || HasScrew && !arriving;
        if (screw.ActiveSelf != shown) screw.SetActive(shown);
        if (!lifted) return;
        float t = (float)(Time.Now - liftedAt);
        if (t > RiseTime) screw.Turn = lean + Wiggle * MathF.Sin((t - RiseTime) * WigglesASecond * 2 * MathF.PI) * MathF.Min(1, (t - RiseTime) * 3);
    }

    // ------------------------------------------------------------------ up and down

    public void ScrewUp() { ChangeScrewToUp(); TapParticles(); }

    public void ChangeScrewToUp()
    {
        (lifted, liftedAt) = (true, Time.Now);
        Look(screwUp);
        screw.KillTweens();
        lean = Lean();
        (screw.Turn, screw.Scale, screw.Position) = (lean, Vector2.One, new(0, -Sunk));
        screw.MoveYTo(0, RiseTime).Eased(Eases.OutBack);
        screw.Parent!.Order = 1;
        GameAudio.Play(GameAudio.screwUp);
    }

    /// <summary>The screw sits in its hole and holds whatever lies over it.</summary>
    public void ScrewDown()
    {
        (holeState, arriving) = (HoleState.Screw, false);
        Refresh();
        ChangeScrewToDown();
        TapParticles();
    }

    public void ChangeScrewToDown()
    {
        lifted = false;
        Look(screwDown);
        screw.KillTweens();
        (screw.Scale, screw.Position) = (new(1.25f), new(0, .12f));
        screw.MoveYTo(0, RiseTime).Eased(Eases.InQuad);
        screw.ScaleTo(1, RiseTime).Eased(Eases.InQuad);
        screw.Turn = RestTurn + 180;
        screw.TurnTo(RestTurn, RiseTime).Then(() => screw.Parent!.Order = 0);
        foreach (var h in woodHoles) h.wood.Bump(Dip);
        GameAudio.Play(GameAudio.screwDown);
    }

    public void Hop() { if (!lifted) screw.Punch(.22f, .35f); }

    // ------------------------------------------------------------------ from hole to hole

    /// <summary>Its screw leaves: what it held is free at once.</summary>
    public void ScrewGone()
    {
        holeState = HoleState.Empty;
        overlapObjectInactive();
        Refresh();
    }

    /// <summary>Releases every plank hole that lies over it.</summary>
    public void overlapObjectInactive() { foreach (var h in woodHoles) h.SetHingeInactive(); }

    /// <summary>A screw is on its way here: nothing else can have the place, and it already holds what lies over it.</summary>
    public void Await()
    {
        (holeState, arriving) = (HoleState.Screw, true);
        Refresh();
    }

    /// <summary>Its lifted screw hangs on the finger that lifted it; without one it glides back.</summary>
    public void Carry(Vector2? finger)
    {
        bool carried = lifted && picture.Picture == WoodArt.ScrewFlying;
        if (!lifted || !carried && finger == null) return;
        screw.KillTweens();
        lean = 0;
        Look(WoodArt.ScrewFlying);
        if (finger is { } f) screw.WorldPosition = f;
        else screw.MoveTo(default, RiseTime).Then(() => { lean = Lean(); Look(screwUp); });
    }

    /// <summary>Lets the picture of its screw fly; the hole itself is already empty.</summary>
    public void MoveScrew(Vector2 target, float duration)
    {
        (lifted, flying, moveDuration) = (false, true, duration);
        Look(WoodArt.ScrewFlying);
        ShowScrew();
        screw.KillTweens();
        screw.Scale = Vector2.One;
        screw.TurnTo(0, duration / 2);
        screw.FlyTo(target, duration, Arc).Eased(Eases.InOutSine).Then(OnMoveComplete);
    }

    void OnMoveComplete()
    {
        flying = false;
        screw.Position = default;
        Look(screwDown);
        screw.Parent!.Order = 0;
        ShowScrew();
    }

    // ------------------------------------------------------------------ gone for good

    /// <summary>The screwdriver turns it out: one full turn, then it is gone for good.</summary>
    public void DestroyScrew(Action done)
    {
        IsBeingDestroyed = true;
        Object.Add("driver", o =>
        {
            o.Layer = WoodArt.ScrewLayer + 2;
            o.Show(WoodArt.DriverTool);
            o.MoveYTo(.25f, DestroyTime).Eased(Eases.Linear).Then(o.Destroy);
        });
        float from = screw.Turn;
        GameAudio.Play(GameAudio.unscrew);
        screw.ScaleTo(1.2f, DestroyTime);
        screw.Change(DestroyTime, t => screw.Turn = from + 360 * t).Eased(Eases.InOutQuad).Then(() =>
        {
            (IsBeingDestroyed, holeState) = (false, HoleState.Empty);
            StateUpdate();
            Object.Parent!.Burst(Object.Position, Pal.Wood);
            (screw.Scale, screw.Turn) = (Vector2.One, from);
            GameAudio.Play(GameAudio.destroy);
            done();
        });
    }
}
