using nkast.Aether.Physics2D.Dynamics;

namespace Tessarine.Engine;

/// <summary>What pushes a body, and how its place goes to and from its object.</summary>
public sealed partial class Body
{
    /// <summary>A longer way in one step is a jump, not a push.</summary>
    const float Jump = 1;

    Vector2 place, push, force, impulse;
    float turn, pushTurn, twist;
    bool pushed;

    // ------------------------------------------------------------------ forces

    /// <summary>Acts at the centre of mass for the whole coming step, like a wind; call it each step for a lasting one.</summary>
    public void AddForce(Vector2 force) { this.force += force; Wake(); }
    /// <summary>Changes the velocity at once, like a blow.</summary>
    public void AddImpulse(Vector2 impulse) { this.impulse += impulse; Strike(); }
    public void AddImpulse(Vector2 impulse, Vector2 at) { twist += Cross(at - Centre, impulse); AddImpulse(impulse); }

    /// <summary>The centre of mass, in the world.</summary>
    public Vector2 Centre => native?.WorldCenter.Ours() ?? Object.WorldPosition;

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>A blow to a body that has no shapes yet waits for the first step, when its mass is known.</summary>
    void Strike()
    {
        if (native is not { FixtureList.Count: > 0 } || impulse == default && twist == 0) return;
        native.ApplyLinearImpulse(impulse.Theirs(), native.WorldCenter);
        native.ApplyAngularImpulse(twist);
        (impulse, twist) = (default, 0);
    }

    // ------------------------------------------------------------------ between object and library

    /// <summary>Takes over what code has done to the object since the last step.</summary>
    internal void Follow(float seconds)
    {
        if (native == null) return;
        for (int i = colliders.Count - 1; i >= 0; i--) colliders[i].Reshape(); // backwards: one may go over to another body
        if (native == null) return;
        Strike();
        var (at, angle) = (Object.WorldPosition, Object.WorldTurn);
        pushed = false;
        if (at == place && angle == turn) return;
        if (!float.IsFinite(at.X + at.Y + angle)) throw new InvalidOperationException($"{Object} was sent to {at}, turned by {angle}: that is no place.");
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

    /// <summary>Code may have moved the object in this very step: whoever ties it now means its new place.</summary>
    internal void Settle() { if (kind != BodyKind.Moved) Follow(Clock.StepSeconds); }

    /// <summary>Before each step of the solver: forces, gravity of its own strength, and the axes it may not move along.</summary>
    internal void Pull(Vector2 gravity, float seconds)
    {
        if (native is not { Awake: true, BodyType: BodyType.Dynamic }) return;
        if (force != default) native.ApplyForce(force.Theirs(), native.WorldCenter);
        if (gravityScale != 1) native.LinearVelocity += (gravity * gravityScale * seconds).Theirs();
        if (!FixedX && !FixedY) return;
        var v = native.LinearVelocity;
        native.LinearVelocity = new(FixedX ? 0 : v.X, FixedY ? 0 : v.Y);
    }

    /// <summary>Forces last one step, also one that a pause has made empty.</summary>
    internal void Relax() => force = default;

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
        // the second question: a parent that is a body itself may have dragged the object along
        if (at != place || Object.WorldPosition != place) Object.WorldPosition = at;
        if (angle != turn || Object.WorldTurn != turn) Object.WorldTurn = angle;
        (place, turn) = (Object.WorldPosition, Object.WorldTurn);
    }
}
