namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Where a plank was before a move, and the screw that the move took from it.</summary>
public readonly record struct PosRot(Vector2 position, float rotation, WoodHole? unScrewedWoodHole, Hole? unScrewedHole);

/// <summary>A plank. With two screws it is fast, with one it swings, without any it falls.</summary>
public sealed class Wood : Component, IContacts
{
    const float Gravity = 2, SwingDamping = 2.3f;
    /// <summary>Degrees a second: a plank that stands on end above its last screw gets a nudge, so that it tips over.</summary>
    const float Tip = 16;
    /// <summary>Degrees a second that a tap gives to a wheel.</summary>
    const float Flick = 420;
    /// <summary>World units a second at which two pieces of wood are first heard, and at which they are loudest.</summary>
    const float Softest = 1.2f, Loudest = 9;
    /// <summary>Seconds between two knocks, so that a plank that rattles down doesn't drone.</summary>
    const float KnockEvery = .06f;
    /// <summary>World units that it gives way under a tap.</summary>
    const float TapDip = .04f;

    public int Number;
    /// <summary>Its tone among <see cref="Timber.Tones"/>.</summary>
    public int woodIndex;
    public WoodHole[] holes = [];
    public Body rb = null!;
    public PolygonCollider col = null!;
    public PosRot lastTrans;
    int lastScrewCount = -1;
    Hole? lastScrewHole;
    double lastKnock;

    public bool IsReverting { get; private set; }
    /// <summary>Fallen out of the view and counted.</summary>
    public bool IsCollected { get; private set; }
    public float Reach { get; private set; }

    protected override void OnCreated()
    {
        (rb, col) = (Object.Need<Body>(), Object.Need<PolygonCollider>());
        Reach = col.Outline.Max(p => p.Length());
        ChangeWoodSprite();
    }

    public void ChangeWoodSprite()
    {
        woodIndex = Math.Clamp(woodIndex, 0, Timber.Tones.Count - 1);
        if (Get<WoodView>() is { } view) view.Tone = Timber.Tone(Timber.Tones[woodIndex]);
    }

    // ------------------------------------------------------------------ its screws

    public int ScrewCount { get { int n = 0; foreach (var h in holes) if (h.isAttachWithScrew) n++; return n; } }
    public WoodHole? ScrewWoodHole => Array.Find(holes, h => h.isAttachWithScrew);
    public Hole? ScrewHole => ScrewWoodHole?.screwHole;

    public Body GetRB() => rb;
    public PolygonCollider GetCollider() => col;
    public void SetLayer(int layer) => col.Layer = layer;
    public void SetDynamic() => rb.Kind = BodyKind.Dynamic;
    public void SetKinematic() => rb.Kind = BodyKind.Moved;
    public void SetGravity() => rb.GravityScale = Gravity;
    public void WoodInactive() { col.Enabled = false; SetKinematic(); }
    public void WoodActive() { col.Enabled = true; SetDynamic(); }

    protected override void OnStep()
    {
        var (count, hole) = (ScrewCount, ScrewHole);
        // every plank begins pinned, but a level may begin in a pause: its screws are found when physics has run
        if (IsReverting || lastScrewCount < 0 && count == 0) return;
        // a swinging plank may also go over from one screw to another
        if (count == lastScrewCount && (count != 1 || hole == lastScrewHole)) return;
        bool first = lastScrewCount < 0;
        ApplyScrew();
        if (first || count > 1) return;
        if (count == 1) TipOver();
        GameAudio.Play(count == 1 ? GameAudio.creak : GameAudio.fall);
    }

    /// <summary>From now on it is held as its screws say.</summary>
    public void ApplyScrew()
    {
        (lastScrewCount, lastScrewHole) = (ScrewCount, ScrewHole);
        SetLayer(lastScrewCount > 1 ? WoodLayers.Pinned : WoodLayers.Loose);
        rb.Damping = rb.SpinDamping = lastScrewCount == 0 ? 0 : SwingDamping;
        if (lastScrewCount == 0) SetWoodHoleOff();
        rb.Wake();
    }

    void SetWoodHoleOff() { foreach (var h in holes) h.ColliderOff(); }

    void TipOver()
    {
        var pin = ScrewWoodHole!.Object.WorldPosition;
        float side = rb.Centre.X - pin.X;
        if (MathF.Abs(side) < .1f && rb.Centre.Y > pin.Y) rb.Spin = side > 0 ? -Tip : Tip;
    }

    // ------------------------------------------------------------------ the way back

    /// <summary>To be asked before the screw of a hole moves away.</summary>
    public PosRot Remember(Hole moving) =>
        Array.Find(holes, h => h.screwHole == moving) is { } h ? new(Object.Position, Object.Turn, h, moving) : new(Object.Position, Object.Turn, null, null);

    /// <summary>Turns back about the screw that still holds it, then takes its old screw again.</summary>
    public void RevertToLastTransform(float seconds)
    {
        IsReverting = true;
        WoodInactive();
        SetLayer(WoodLayers.Pinned);
        var (from, turn) = (Object.Position, Object.Turn);
        float by = MathF.IEEERemainder(lastTrans.rotation - turn, 360);
        var pin = ScrewWoodHole;
        var at = pin?.Object.WorldPosition ?? default;
        Object.Change(seconds, t =>
        {
            Object.Turn = turn + by * t;
            // the pin gives a little: the exact old place is reached on the way
            Object.Position = pin == null ? Vector2.Lerp(from, lastTrans.position, t) : Swung(t) + (lastTrans.position - Swung(1)) * t;
        }).Eased(Eases.InOutSine).Then(() =>
        {
            (Object.Position, Object.Turn, rb.Velocity, rb.Spin) = (lastTrans.position, lastTrans.rotation, default, 0);
            if (lastTrans is { unScrewedWoodHole: { } w, unScrewedHole: { HasScrew: true } h }) w.SetHingeActive(h);
            IsReverting = false;
            foreach (var o in holes) o.IsOff = false;
            ApplyScrew();
            WoodActive();
        });

        Vector2 Swung(float share) => at + Vector2.Transform(from - at, Matrix3x2.CreateRotation(by * share * MathF.PI / 180));
    }

    // ------------------------------------------------------------------ bumps, and the end

    /// <summary>Gives way for a moment under a screw that is driven in.</summary>
    public void Bump(float depth) => Get<WoodView>()?.Dip(depth);

    /// <summary>A wheel hangs by its middle and has no other hole: however it stands, the level stays the same.</summary>
    bool IsWheel => holes is [{ isAttachWithScrew: true } h] && Vector2.Distance(h.Object.WorldPosition, rb.Centre) < .1f;

    /// <summary>A finger taps it. It gives way for a moment; a wheel turns.</summary>
    public void Knock(Vector2 at)
    {
        Bump(TapDip);
        if (!IsWheel || IsReverting) return;
        rb.Wake();
        rb.Spin += at.X < rb.Centre.X ? Flick : -Flick;
    }

    public void ContactEnter(Contact contact)
    {
        if (contact.Speed < Softest || Time.Now - lastKnock < KnockEvery) return;
        lastKnock = Time.Now;
        GameAudio.Play(GameAudio.knock, MathF.Min(1, .15f + contact.Speed / Loudest), 1.15f - Reach * .06f);
    }

    public void Collect()
    {
        if (IsCollected) return;
        IsCollected = true;
        foreach (var h in holes) h.SetHingeInactive();
        Object.SetActive(false);
    }
}
