using System.Numerics;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Turns saws that come into it to an angle.</summary>
public sealed class TriggerRotator : Component, ISensing
{
    public float angle;
    public void SensorEnter(Collider own, Collider other) { if (own.IsSensor && other.Object.Get<TriggerManager>() is { isSaw: true }) other.Object.Turn = angle; }
}

/// <summary>Hides itself some seconds after it is shown.</summary>
public sealed class DeactivateDelay : Component
{
    public int delay;
    protected override void OnEnabled() => Call(() => Object.SetActive(false), delay);
}

/// <summary>Leaps at a target in the arc that gravity gives; a target that isn't higher is out of its reach.</summary>
public sealed class ProjectileMotion : Component
{
    public float gravity = -9.81f;
    public SceneObject? targetObject, target2;
    public Vector2 initialPosition, targetPosition;
    public float timeToReachTarget;

    protected override void OnStart() { if (target2 != null) Object.MoveXTo(target2.WorldPosition.X, 3); }

    public void Jump2()
    {
        if (targetObject == null || targetObject.WorldPosition.Y <= Object.WorldPosition.Y) return;
        Object.KillTweens();
        (initialPosition, targetPosition) = (Object.WorldPosition, targetObject.WorldPosition);
        float up = MathF.Sqrt(-2 * gravity * (targetPosition.Y - initialPosition.Y));
        timeToReachTarget = -up / gravity;
        Object.Need<Body>().Velocity = new((targetPosition.X - initialPosition.X) / timeToReachTarget, up);
    }
}
