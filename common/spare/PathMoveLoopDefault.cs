using System.Numerics;

namespace Tessarine.Common;

/// <summary>
/// Carries an object from point to point of its parent; each segment begins slowly and ends quickly. Switched on again it goes
/// on from where it was.
/// </summary>
public sealed class PathMoveLoopDefault : Component, ITweenBase
{
    public bool usePointsDirectly;
    /// <summary>Behind the last point it travels back to the first, or is there at once; without either it stops.</summary>
    public bool doLoopCircle, doLoopJump;
    public List<SceneObject> locationTransforms = [];
    public SceneObject objectToMove = null!;
    public List<Vector2> points = [];
    public bool startMove;
    public PathMovement movement;
    public float speed, current;
    /// <summary>So near it counts as there.</summary>
    public float minDistanceRange = .05f;
    public int currentIndex, nextIndex;

    protected override void OnStart()
    {
        objectToMove ??= Object;
        if (!usePointsDirectly && locationTransforms.Count > 0) points = [.. locationTransforms.Select(t => t.Position)];
        (startMove, currentIndex, nextIndex) = (true, 0, 1);
    }

    protected override void OnStep()
    {
        if (!startMove || points.Count == 0) return;
        current += speed * Time.Delta;
        nextIndex = Math.Clamp(nextIndex, 0, points.Count - 1);
        var next = points[nextIndex];
        objectToMove.Position = PathMoveLoop.Between(objectToMove.Position, next, movement, current);
        if (Vector2.Distance(objectToMove.Position, next) >= minDistanceRange) return;
        (current, currentIndex) = (0, nextIndex++);
        if (nextIndex < points.Count) return;
        if (doLoopCircle) { nextIndex = 0; return; }
        if (doLoopJump) objectToMove.Position = points[0]; else startMove = false;
        (currentIndex, nextIndex) = (0, 1);
    }

    public void PlayTween() => startMove = true;
    public void PauseTween() => startMove = false;
    public void StopTween() => startMove = false;
}
