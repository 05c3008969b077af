namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>The screw of a board hole as it is seen: it rises, wiggles, flies and is driven in.</summary>
public sealed partial class Hole
{
    const float RiseTime = .15f, Wiggle = 5, WigglesASecond = 2, Arc = .5f, Dip = .03f;
    /// <summary>The lifted screw is drawn standing; it comes up out of the hole by so many world units.</summary>
    const float Sunk = .35f;
    const float DestroyTime = 1, WelcomeFade = .15f, WelcomeBreaths = 1.1f;

    /// <summary>From its hole up to the middle of a lifted screw's head; so far from it a hole is in full view.</summary>
    static readonly Vector2 Head = new(.1f, 1.5f);
    const float Clear = .95f;
    /// <summary>Stage units in which that head is in full view.</summary>
    static readonly SKRect HeadRoom = new(80, 200, 1000, 1920);
    static readonly float[] Leans = [0, 40, -40, 60, -60, 75, -75];

    /// <summary>It lies above all planks.</summary>
    public SceneObject screw = null!;
    public SceneObject? adBlocker, destroyReadyParticle;
    /// <summary>The screw's picture when lifted and when seated.</summary>
    public Picture screwUp = WoodArt.ScrewUp, screwDown = WoodArt.ScrewDown;
    public float moveDuration = .2f;
    Sprite picture = null!;
    bool lifted, arriving, flying;
    double liftedAt;
    float lean;
    SceneObject? ring;
    float welcome;

    public bool IsBeingDestroyed { get; private set; }

    void CreateScrew()
    {
        Object.Add("screw place", o =>
        {
            o.Layer = WoodArt.ScrewLayer;
            screw = o.Add("screw", s => picture = s.Show(screwDown));
        });
        screw.Turn = Number * 47 % 90;
        if (isAdBlocked) adBlocker = Object.Add("lock", o => { o.Layer = WoodArt.LockLayer; o.Show(WoodArt.Lock); });
        ShowScrew();
    }

    protected override void OnStart()
    {
        if (!HasScrew) return;
        screw.Scale = default;
        screw.ScaleTo(1, .2f).After(.2f + Number * .02f).Eased(Eases.OutBack);
    }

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
        (lifted, liftedAt, picture.Picture) = (true, Time.Now, screwUp);
        screw.KillTweens();
        lean = Lean();
        (screw.Turn, screw.Scale, screw.Position) = (lean, Vector2.One, new(0, -Sunk));
        screw.MoveYTo(0, RiseTime).Eased(Eases.OutBack);
        screw.Parent!.Order = 1;
        GameAudio.Play(GameAudio.screwUp);
    }

    /// <summary>It leans aside, rather inwards, where its head would hide another hole or lie under the top bar.</summary>
    float Lean()
    {
        float inwards = Object.WorldPosition.X > 0 ? 1 : -1, best = 0, most = float.MinValue;
        foreach (float lean in Leans)
        {
            var head = HeadAt(lean * inwards);
            float view = Clear;
            foreach (var h in WoodScrewLevelManager.inst?.holes ?? []) if (h != this) view = MathF.Min(view, Vector2.Distance(head, h.Object.WorldPosition));
            var p = Scene.Camera.ToStage(head);
            if (!HeadRoom.Contains(p.X, p.Y)) view -= Clear;
            if (view > most) (best, most) = (lean * inwards, view);
        }
        return best;
    }

    Vector2 HeadAt(float lean) => Object.WorldPosition + Vector2.Transform(Head, Matrix3x2.CreateRotation(lean * MathF.PI / 180));
    /// <summary>Where the head of its lifted screw is.</summary>
    public Vector2 LiftedHead => HeadAt(lean);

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
        (lifted, picture.Picture) = (false, screwDown);
        screw.KillTweens();
        (screw.Scale, screw.Position) = (new(1.25f), new(0, .12f));
        screw.MoveYTo(0, RiseTime).Eased(Eases.InQuad);
        screw.ScaleTo(1, RiseTime).Eased(Eases.InQuad);
        float rest = Number * 47 % 90;
        screw.Turn = rest + 180;
        screw.TurnTo(rest, RiseTime).Then(() => screw.Parent!.Order = 0);
        foreach (var h in woodHoles) h.wood.Bump(Dip);
        GameAudio.Play(GameAudio.screwDown);
    }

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
        (lean, picture.Picture) = (0, WoodArt.ScrewFlying);
        if (finger is { } f) screw.WorldPosition = f;
        else screw.MoveTo(default, RiseTime).Then(() => (lean, picture.Picture) = (Lean(), screwUp));
    }

    /// <summary>Lets the picture of its screw fly; the hole itself is already empty.</summary>
    public void MoveScrew(Vector2 target, float duration)
    {
        (lifted, flying, moveDuration, picture.Picture) = (false, true, duration, WoodArt.ScrewFlying);
        ShowScrew();
        screw.KillTweens();
        screw.Scale = Vector2.One;
        screw.TurnTo(0, duration / 2);
        screw.FlyTo(target, duration, Arc).Eased(Eases.InOutSine).Then(OnMoveComplete);
    }

    void OnMoveComplete()
    {
        flying = false;
        (screw.Position, picture.Picture) = (default, screwDown);
        screw.Parent!.Order = 0;
        ShowScrew();
    }

    // ------------------------------------------------------------------ answers

    public void TapParticles() => Object.Add("tap", o =>
    {
        o.Layer = WoodArt.ScrewLayer - 1;
        o.Show(WoodArt.TapRing);
        o.Scale = new(.6f);
        o.ScaleTo(1.35f, .25f).Eased(Eases.OutQuad);
        o.FadeTo(0, .25f).Then(o.Destroy);
    });

    public void Hop() { if (!lifted) screw.Punch(.22f, .35f); }

    /// <summary>The mouse rests on it.</summary>
    public bool IsPointed;

    /// <summary>While a screw is lifted, the holes that would take it show themselves; and so does a screw under the mouse.</summary>
    public void Welcome(bool aiming)
    {
        float goal = aiming && IsFree || IsPointed && HasScrew && !lifted && !arriving ? 1 : 0;
        if (welcome == goal && goal == 0) return;
        welcome += Math.Clamp(goal - welcome, -Time.Delta / WelcomeFade, Time.Delta / WelcomeFade);
        ring ??= Object.Add("welcome", o => { o.Layer = WoodArt.ScrewLayer - 1; o.Show(WoodArt.Welcome); });
        ring.SetActive(welcome > 0);
        float breath = MathF.Sin((float)(Time.Now * WelcomeBreaths % 1) * 2 * MathF.PI);
        (ring.Alpha, ring.Scale) = (welcome * (.75f + .25f * breath), new(1 + .05f * breath));
    }

    /// <summary>This doesn't go.</summary>
    public void Refuse() { Nudge(screw); GameAudio.Play(Sounds.Wrong); }
    static void Nudge(SceneObject o) => o.Shake(.1f);

    public void DestroyReady()
    {
        if (!HasScrew || destroyReadyParticle != null) return;
        destroyReadyParticle = Object.Add("target", o =>
        {
            o.Layer = WoodArt.ScrewLayer + 1;
            o.Show(WoodArt.Target);
            o.ScaleTo(1.12f, .35f).Eased(Eases.InOutSine).Loop();
        });
    }

    public void DestroyNotReady() { destroyReadyParticle?.Destroy(); destroyReadyParticle = null; }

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
