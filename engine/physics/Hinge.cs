using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Tessarine.Engine;

/// <summary>
/// Pins the body at this object's place, so that it can only turn about it. Switched on and off with
/// <see cref="Component.Enabled"/>; it always takes hold where things are at that moment.
/// </summary>
public sealed class Hinge : Component
{
    RevoluteJoint? joint;

    /// <summary>What it is pinned to; nothing is the world itself.</summary>
    public Body? To { get; set; }
    /// <summary>The fixed point in the world, when it is to be drawn to another place than where it hangs now.</summary>
    public Vector2? Place { get; set; }
    /// <summary>How far it may turn from where it took hold, in degrees.</summary>
    public (float Lower, float Upper)? Limits { get; set; }
    /// <summary>Degrees a second that a motor wants, and its strength.</summary>
    public (float Speed, float Torque)? Motor { get; set; }

    protected override void OnEnabled()
    {
        // a body on the same object may be switched on after this
        if (Object.InParents<Body>() is not { } body) return;
        if (body.Native == null || To is { Native: null }) { Call(Take, 0); return; }
        Take();
    }

    void Take()
    {
        if (!On || joint != null || Object.InParents<Body>()?.Native is not { } own) return;
        var physics = Scene.Physics();
        var other = To?.Native ?? physics.Fixed;
        var here = Object.WorldPosition;
        var there = Place ?? here;
        joint = new(other, own, other.GetLocalPoint(there.Theirs()), own.GetLocalPoint(here.Theirs()), false) { ReferenceAngle = own.Rotation - other.Rotation };
        if (Limits is { } l) { joint.LimitEnabled = true; joint.SetLimits(l.Lower * MathF.PI / 180, l.Upper * MathF.PI / 180); }
        if (Motor is { } m) (joint.MotorEnabled, joint.MotorSpeed, joint.MaxMotorTorque) = (true, m.Speed * MathF.PI / 180, m.Torque);
        physics.Native.Add(joint);
        own.Awake = true;
    }

    protected override void OnDisabled()
    {
        CancelCalls(Take);
        if (joint == null) return;
        var physics = Scene.Physics();
        if (physics.Native.JointList.Contains(joint)) { joint.BodyB.Awake = true; physics.Native.Remove(joint); }
        joint = null;
    }
}
