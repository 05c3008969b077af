using nkast.Aether.Physics2D.Dynamics.Joints;
using NativeBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Tessarine.Engine;

/// <summary>
/// Ties the body of its object (or of a parent) to another body or to the world, at its object's place.
/// Switched on and off with <see cref="Component.Enabled"/>; it always takes hold where things are at that moment.
/// </summary>
public abstract class Tie : Component
{
    Joint? joint;

    /// <summary>What it is tied to; nothing is the world itself.</summary>
    public Body? To { get => to; set { to = value; Renew(); } }
    Body? to;
    /// <summary>The point on the other side, in the world; nothing is <see cref="Usual"/>.</summary>
    public Vector2? Place { get => place; set { place = value; Renew(); } }
    Vector2? place;
    /// <summary>Where it takes hold of the other side unless it is told.</summary>
    private protected virtual Vector2 Usual => Object.WorldPosition;
    /// <summary>False while one of its bodies is missing.</summary>
    public bool Holds => joint != null;

    /// <summary>The pull that tears it, in the force that a <see cref="Contact"/> tells; nothing tears it at first.</summary>
    public float Strength { get; set; } = float.PositiveInfinity;
    /// <summary>It has been torn, and is switched off: switched on again it takes hold anew.</summary>
    public event Action? Broke;
    bool torn;

    private protected abstract Joint Make(NativeBody other, NativeBody own, Vector2 there, Vector2 here);

    protected override void OnEnabled() { Scene.Physics().Join(this); Take(); }

    protected override void OnDisabled()
    {
        var physics = Scene.Physics();
        physics.Leave(this);
        if (!physics.Ending) Release();
    }

    /// <summary>A body can come later than the tie, or come back: the tie tries again before each step.</summary>
    internal void Take()
    {
        if (!On || torn || joint != null || Object.InParents<Body>() is not { Native: { } own } body) return;
        var physics = Scene.Physics();
        body.Settle();
        To?.Settle();
        if (To is { Native: null } || (To?.Native ?? physics.Fixed) is not { } other || other == own) return;
        var here = Object.WorldPosition;
        joint = Make(other, own, Place ?? Usual, here);
        physics.Native.Add(joint);
        own.Awake = true;
    }

    internal void Release()
    {
        if (joint == null) return;
        joint.BodyA.Awake = joint.BodyB.Awake = true;
        Scene.Physics().Native.Remove(joint);
        joint = null;
    }

    /// <summary>What a tie does to its bodies before each step of the solver.</summary>
    internal virtual void Pull(float seconds) { }

    internal void Strain(float seconds)
    {
        if (joint == null || !float.IsFinite(Strength) || joint.GetReactionForce(1 / seconds).Length() <= Strength) return;
        torn = true;
        Release();
    }

    /// <summary>Whoever hears of it finds everything in its place.</summary>
    internal void Tell()
    {
        if (!torn) return;
        torn = Enabled = false;
        Broke?.Invoke();
    }

    internal bool Ties(NativeBody body) => joint != null && (joint.BodyA == body || joint.BodyB == body);
    private protected void Renew() { if (joint == null) return; Release(); Take(); }
}

/// <summary>Pins the body, so that it can only turn about the point. With a <see cref="Tie.Place"/> it is drawn there.</summary>
public sealed class Hinge : Tie
{
    const float ToRadians = MathF.PI / 180;
    (float Lower, float Upper)? limits;
    (float Speed, float Torque)? motor;
    RevoluteJoint? pin;

    /// <summary>How far it may turn from where it took hold, in degrees.</summary>
    public (float Lower, float Upper)? Limits { get => limits; set { limits = value; Set(); } }
    /// <summary>Degrees a second that a motor wants, and its strength.</summary>
    public (float Speed, float Torque)? Motor { get => motor; set { motor = value; Set(); } }

    private protected override Joint Make(NativeBody other, NativeBody own, Vector2 there, Vector2 here)
    {
        pin = new(other, own, other.GetLocalPoint(there.Theirs()), own.GetLocalPoint(here.Theirs()), false) { ReferenceAngle = own.Rotation - other.Rotation };
        Set();
        return pin;
    }

    void Set()
    {
        if (pin == null) return;
        pin.LimitEnabled = limits != null;
        if (limits is { } l) pin.SetLimits(l.Lower * ToRadians, l.Upper * ToRadians);
        pin.MotorEnabled = motor != null;
        if (motor is { } m) (pin.MotorSpeed, pin.MaxMotorTorque) = (m.Speed * ToRadians, m.Torque);
    }
}

/// <summary>Keeps two points at one distance, stiff like a rod or soft like a spring.</summary>
public sealed class Rod : Tie
{
    float? length;
    float swings, damping = .5f;

    /// <summary>Nothing is the distance at which it takes hold.</summary>
    public float? Length { get => length; set { length = value; Renew(); } }
    /// <summary>Swings a second of a spring; 0 is stiff.</summary>
    public float Swings { get => swings; set { swings = value; Renew(); } }
    /// <summary>0 swings for ever, 1 not at all.</summary>
    public float Damping { get => damping; set { damping = value; Renew(); } }

    /// <summary>A rod reaches over to the other body.</summary>
    private protected override Vector2 Usual => To?.Object.WorldPosition
        ?? throw new InvalidOperationException($"The rod of {Object} leads to the world, so it needs a Place.");

    private protected override Joint Make(NativeBody other, NativeBody own, Vector2 there, Vector2 here) =>
        new DistanceJoint(other, own, other.GetLocalPoint(there.Theirs()), own.GetLocalPoint(here.Theirs()), false)
        { Length = length ?? Vector2.Distance(there, here), Frequency = swings, DampingRatio = damping };
}

/// <summary>Makes two bodies one, as they stand to each other now.</summary>
public sealed class Weld : Tie
{
    private protected override Joint Make(NativeBody other, NativeBody own, Vector2 there, Vector2 here) =>
        new WeldJoint(other, own, other.GetLocalPoint(there.Theirs()), own.GetLocalPoint(here.Theirs()), false) { ReferenceAngle = own.Rotation - other.Rotation };
}

/// <summary>Lets the body move only along a line, without turning: lifts, drawers, buttons. A spring can hold it.</summary>
public sealed class Slide : Tie
{
    const float ToRadians = MathF.PI / 180;
    PrismaticJoint? rail;

    /// <summary>Degrees from "to the right", against the clock: 90 is up and down.</summary>
    public float Direction { get => direction; set { direction = value; Renew(); } }
    float direction;
    /// <summary>Swings a second of the spring that draws it back to where it took hold; 0 is none.</summary>
    public float Swings { get; set; }
    /// <summary>0 swings for ever, 1 not at all.</summary>
    public float Damping { get; set; } = .5f;

    private protected override Joint Make(NativeBody other, NativeBody own, Vector2 there, Vector2 here)
    {
        var along = new Vector2(MathF.Cos(direction * ToRadians), MathF.Sin(direction * ToRadians));
        return rail = new(other, own, here.Theirs(), along.Theirs(), true);
    }

    internal override void Pull(float seconds)
    {
        if (!Holds || Swings <= 0 || rail is not { } r) return;
        // stiffer than this it would swing itself up from step to step
        float swing = MathF.Min(2 * MathF.PI * Swings, 1 / seconds), brake = MathF.Min(2 * Damping * swing, .5f / seconds);
        float force = -r.BodyB.Mass * (swing * swing * r.JointTranslation + brake * r.JointSpeed);
        var pull = r.BodyA.GetWorldVector(r.LocalXAxis) * force;
        r.BodyB.ApplyForce(pull, r.WorldAnchorB);
        r.BodyA.ApplyForce(-pull, r.WorldAnchorA);
    }
}
