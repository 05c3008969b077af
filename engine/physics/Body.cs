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
public sealed partial class Body : Component
{
    const float ToDegrees = 180 / MathF.PI;

    readonly List<Collider> colliders = [];
    NativeBody? native;
    BodyKind kind;
    Vector2 velocity;
    float spin, gravityScale = 1, damping, spinDamping, mass;
    bool fixedTurn, maySleep = true, quick;
    int number;

    public IReadOnlyList<Collider> Colliders => colliders;
    internal NativeBody? Native => native;
    internal int Number => number != 0 ? number : number = Scene.Physics().NextNumber();
    /// <summary>Made for a collider that had none.</summary>
    internal bool Implied { get; set; }

    public BodyKind Kind
    {
        get => kind;
        set { if (kind == value) return; kind = value; if (native != null) { WakeNeighbours(); native.BodyType = Type; Weigh(); Wake(); } }
    }
    BodyType Type => kind switch { BodyKind.Dynamic => BodyType.Dynamic, BodyKind.Moved => BodyType.Kinematic, _ => BodyType.Static };

    /// <summary>World units a second.</summary>
    public Vector2 Velocity { get => native?.LinearVelocity.Ours() ?? velocity; set { velocity = value; if (native != null) native.LinearVelocity = value.Theirs(); } }
    /// <summary>Degrees a second, against the clock.</summary>
    public float Spin { get => native != null ? native.AngularVelocity * ToDegrees : spin; set { spin = value; if (native != null) native.AngularVelocity = value / ToDegrees; } }
    public float GravityScale { get => gravityScale; set { gravityScale = value; if (native != null) native.IgnoreGravity = value != 1; Wake(); } }
    public float Damping { get => damping; set { damping = value; if (native != null) native.LinearDamping = value; } }
    public float SpinDamping { get => spinDamping; set { spinDamping = value; if (native != null) native.AngularDamping = value; } }
    public bool FixedTurn { get => fixedTurn; set { fixedTurn = value; if (native != null) { native.FixedRotation = value; Weigh(); } } }
    /// <summary>Keeps it from moving along an axis.</summary>
    public bool FixedX { get; set; }
    public bool FixedY { get; set; }
    /// <summary>May come to rest and cost nothing until touched.</summary>
    public bool MaySleep { get => maySleep; set { maySleep = value; if (native != null) native.SleepingAllowed = value; } }
    /// <summary>For small, fast things that must not pass through others that move.</summary>
    public bool Quick { get => quick; set { quick = value; if (native != null) native.IsBullet = value; } }
    /// <summary>0 takes it from the shapes and their density.</summary>
    public float Mass { get => native?.Mass ?? mass; set { mass = value; Weigh(); } }
    /// <summary>The centre of mass, in the object's own units; nothing takes it from the shapes.</summary>
    public Vector2? Balance { get; set { field = value; Weigh(); } }
    public bool IsAwake => native is { Awake: true };
    public void Wake() { if (native is { BodyType: BodyType.Dynamic }) native.Awake = true; }

    // ------------------------------------------------------------------ life

    protected override void OnEnabled()
    {
        var physics = Scene.Physics();
        (place, turn) = (Object.WorldPosition, Object.WorldTurn);
        native = physics.Native.CreateBody(place.Theirs(), turn / ToDegrees, Type);
        native.Tag = this;
        (native.LinearDamping, native.AngularDamping, native.FixedRotation) = (damping, spinDamping, fixedTurn);
        (native.IgnoreGravity, native.SleepingAllowed, native.IsBullet) = (gravityScale != 1, maySleep, quick);
        physics.Join(this);
        foreach (var c in colliders) c.Shape();
        (native.LinearVelocity, native.AngularVelocity) = (velocity.Theirs(), spin / ToDegrees);
        // colliders that were there before it
        if (!Implied) foreach (var c in Object.All<Collider>().ToArray()) if (c.On) c.Rehome();
    }

    protected override void OnDisabled()
    {
        if (native == null) return;
        (velocity, spin) = (Velocity, Spin);
        var physics = Scene.Physics();
        if (!physics.Ending)
        {
            WakeNeighbours();
            physics.Untie(this);
            foreach (var c in colliders.ToArray()) { c.Unshape(); physics.Leave(c); }
            physics.Leave(this);
            physics.Native.Remove(native);
        }
        native = null;
    }

    protected override void OnDestroyed()
    {
        if (Object.Alive) foreach (var c in colliders.ToArray()) c.Rehome();
    }

    internal void Attach(Collider c) { colliders.Add(c); if (native != null) c.Shape(); }
    internal void Detach(Collider c) { WakeNeighbours(); colliders.Remove(c); if (native != null) { c.Unshape(); Weigh(); } }

    /// <summary>The library weighs anew whenever a shape comes or goes: a mass of one's own has to be set again, with the resistance to turning that fits it.</summary>
    internal void Weigh()
    {
        if (native is not { BodyType: BodyType.Dynamic }) return;
        native.ResetMassData();
        if (mass > 0)
        {
            float inertia = native.Inertia * mass / native.Mass;
            native.Mass = mass;
            native.Inertia = inertia;
        }
        if (Balance is not { } balance) return;
        // the library counts the resistance to turning about the body's place
        var old = native.LocalCenter.Ours();
        float own = native.Inertia - native.Mass * old.LengthSquared();
        native.LocalCenter = balance.Theirs();
        native.Inertia = own + native.Mass * (Vector2.DistanceSquared(old, balance) + balance.LengthSquared());
    }

    /// <summary>What rests on a thing that goes away or changes must notice it.</summary>
    internal void WakeNeighbours()
    {
        for (var edge = native?.ContactList; edge != null; edge = edge.Next) if (edge.Other.BodyType == BodyType.Dynamic) edge.Other.Awake = true;
    }
}
