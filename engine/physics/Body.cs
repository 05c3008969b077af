using nkast.Aether.Physics2D.Dynamics;
using NativeBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Tessarine.Engine;

public enum BodyKind
{
    /// <summary>Falls, bumps, turns.</summary>
    Dynamic,
    /// <summary>Goes only where code moves it, and pushes what is in its way.</summary>
    Moved,
    /// <summary>Stands still. A collider without a body stands on one of these.</summary>
    Static,
}

/// <summary>
/// Lets physics move its object. Colliders on the object and its children are its shape.
/// Moving the object by code changes just the place; the body keeps its velocity.
/// </summary>
public sealed class Body : Component
{
    /// <summary>A longer way in one step is a jump, not a push.</summary>
    const float Jump = 1;
    const float ToDegrees = 180 / MathF.PI;

    readonly List<Collider> colliders = [];
    NativeBody? native;
    Physics physics = null!;
    BodyKind kind;
    Vector2 velocity, place, push;
    float spin, turn, pushTurn, gravityScale = 1, damping, spinDamping, mass;
    bool fixedTurn, pushed, maySleep = true, quick;

    public IReadOnlyList<Collider> Colliders => colliders;
    internal NativeBody? Native => native;

    public BodyKind Kind
    {
        get => kind;
        set { kind = value; if (native != null) { native.BodyType = Type; native.ResetMassData(); SetMass(); Wake(); } }
    }
    BodyType Type => kind switch { BodyKind.Dynamic => BodyType.Dynamic, BodyKind.Moved => BodyType.Kinematic, _ => BodyType.Static };

    /// <summary>World units a second.</summary>
    public Vector2 Velocity { get => native?.LinearVelocity.Ours() ?? velocity; set { velocity = value; if (native != null) native.LinearVelocity = value.Theirs(); } }
    /// <summary>Degrees a second, against the clock.</summary>
    public float Spin { get => native != null ? native.AngularVelocity * ToDegrees : spin; set { spin = value; if (native != null) native.AngularVelocity = value / ToDegrees; } }
    public float GravityScale { get => gravityScale; set { gravityScale = value; if (native != null) native.IgnoreGravity = value != 1; Wake(); } }
    public float Damping { get => damping; set { damping = value; if (native != null) native.LinearDamping = value; } }
    public float SpinDamping { get => spinDamping; set { spinDamping = value; if (native != null) native.AngularDamping = value; } }
    public bool FixedTurn { get => fixedTurn; set { fixedTurn = value; if (native != null) native.FixedRotation = value; } }
    /// <summary>Keeps it from moving along an axis.</summary>
    public bool FixedX { get; set; }
    public bool FixedY { get; set; }
    /// <summary>May come to rest and cost nothing until touched.</summary>
    public bool MaySleep { get => maySleep; set { maySleep = value; if (native != null) native.SleepingAllowed = value; } }
    /// <summary>For small, fast things that must not pass through others.</summary>
    public bool Quick { get => quick; set { quick = value; if (native != null) native.IsBullet = value; } }
    /// <summary>0 takes it from the shapes and their density.</summary>
    public float Mass { get => native?.Mass ?? mass; set { mass = value; SetMass(); } }
    public bool IsAwake => native is { Awake: true };

    public void AddForce(Vector2 force) => native?.ApplyForce(force.Theirs());
    public void AddForce(Vector2 force, Vector2 at) => native?.ApplyForce(force.Theirs(), at.Theirs());
    public void AddImpulse(Vector2 impulse) => native?.ApplyLinearImpulse(impulse.Theirs());
    public void AddImpulse(Vector2 impulse, Vector2 at) => native?.ApplyLinearImpulse(impulse.Theirs(), at.Theirs());
    public void AddTorque(float torque) => native?.ApplyTorque(torque);
    public Vector2 VelocityAt(Vector2 world) => native?.GetLinearVelocityFromWorldPoint(world.Theirs()).Ours() ?? default;
    public void Wake() { if (native is { BodyType: BodyType.Dynamic }) native.Awake = true; }

    // ------------------------------------------------------------------ life

    protected override void OnEnabled()
    {
        physics = Scene.Physics();
        (place, turn) = (Object.WorldPosition, Object.WorldTurn);
        native = physics.Native.CreateBody(place.Theirs(), turn / ToDegrees, Type);
        native.Tag = this;
        (native.LinearDamping, native.AngularDamping, native.FixedRotation) = (damping, spinDamping, fixedTurn);
        (native.IgnoreGravity, native.SleepingAllowed, native.IsBullet) = (gravityScale != 1, maySleep, quick);
        physics.Join(this);
        foreach (var c in colliders) c.Shape();
        SetMass();
        (native.LinearVelocity, native.AngularVelocity) = (velocity.Theirs(), spin / ToDegrees);
    }

    protected override void OnDisabled()
    {
        if (native == null) return;
        (velocity, spin) = (Velocity, Spin);
        WakeNeighbours();
        foreach (var c in colliders.ToArray()) { c.Unshape(); physics.Leave(c); }
        physics.Leave(this);
        if (native.World != null) physics.Native.Remove(native);
        native = null;
    }

    internal void Attach(Collider c) { colliders.Add(c); if (native != null) { c.Shape(); SetMass(); } }
    internal void Detach(Collider c) { WakeNeighbours(); colliders.Remove(c); if (native != null) { c.Unshape(); SetMass(); } }

    void SetMass() { if (native is { BodyType: BodyType.Dynamic } && mass > 0) native.Mass = mass; }

    /// <summary>What rests on a thing that goes away must notice it.</summary>
    void WakeNeighbours()
    {
        for (var edge = native?.ContactList; edge != null; edge = edge.Next) if (edge.Other.BodyType == BodyType.Dynamic) edge.Other.Awake = true;
    }

    // ------------------------------------------------------------------ between object and library

    /// <summary>Takes over what code has done to the object since the last step.</summary>
    internal void Follow(float seconds)
    {
        if (native == null) return;
        foreach (var c in colliders) c.Reshape();
        var (at, angle) = (Object.WorldPosition, Object.WorldTurn);
        pushed = false;
        if (at == place && angle == turn) return;
        var by = at - place;
        if (kind == BodyKind.Moved && by.Length() < Jump)
        {
            // with the speed of its move it carries and pushes other things as a hand would
            (push, pushTurn, pushed) = (native.LinearVelocity.Ours(), native.AngularVelocity, true);
            native.LinearVelocity = (by / seconds).Theirs();
            native.AngularVelocity = (angle - turn) / ToDegrees / seconds;
        }
        else native.SetTransform(at.Theirs(), angle / ToDegrees);
        Wake();
        WakeNeighbours();
        (place, turn) = (at, angle);
    }

    /// <summary>Gravity of its own strength, and the axes it may not move along.</summary>
    internal void Pull(float seconds)
    {
        if (native is not { Awake: true, BodyType: BodyType.Dynamic }) return;
        if (gravityScale != 1) native.LinearVelocity += (physics.Gravity * gravityScale * seconds).Theirs();
        if (!FixedX && !FixedY) return;
        var v = native.LinearVelocity;
        native.LinearVelocity = new(FixedX ? 0 : v.X, FixedY ? 0 : v.Y);
    }

    /// <summary>Moves the object to where the library has brought the body.</summary>
    internal void Lead()
    {
        if (native == null || kind == BodyKind.Static) return;
        if (pushed)
        {
            native.SetTransform(place.Theirs(), turn / ToDegrees);
            (native.LinearVelocity, native.AngularVelocity) = (push.Theirs(), pushTurn);
            return;
        }
        var at = native.Position.Ours();
        float angle = native.Rotation * ToDegrees;
        if (FixedX || FixedY)
        {
            at = new(FixedX ? place.X : at.X, FixedY ? place.Y : at.Y);
            if (at != native.Position.Ours()) native.SetTransform(at.Theirs(), native.Rotation);
        }
        if (at != place) Object.WorldPosition = at;
        if (angle != turn) Object.WorldTurn = angle;
        (place, turn) = (Object.WorldPosition, Object.WorldTurn);
    }
}
