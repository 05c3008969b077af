namespace Tessarine.Common;

public enum PathMovement { MoveTowards = 0, Slerp = 1, Lerp = 2 }

/// <summary>Carries an object round a closed list of points, step by step.</summary>
public sealed class PathMoveLoop : Component, ITweenBase
{
    public bool usePointsDirectly;
    public List<SceneObject> locationTransforms = [];
    public SceneObject objectToMove = null!;
    public List<Vector2> points = [];
    public bool startMove;
    /// <summary>World units a second with <see cref="PathMovement.MoveTowards"/>, segments a second with the others.</summary>
    public float speed;
    public PathMovement movement;
    /// <summary>After the last point it starts anew from the first instead of travelling back.</summary>
    public bool snapToStart;
    /// <summary>The last point is the end.</summary>
    public bool stopsAtEnd;
    /// <summary>So near it counts as there.</summary>
    public float minDistanceRange = 1e-5f;
    public float current;
    public int currentIndex, nextIndex;

    protected override void OnEnabled()
    {
        objectToMove ??= Object;
        if (!usePointsDirectly && locationTransforms.Count > 0) points = [.. locationTransforms.Select(t => t.WorldPosition)];
        (startMove, currentIndex, nextIndex) = (true, 0, 1);
    }

    protected override void OnStep()
    {
        if (!startMove || points.Count == 0) return;
        current += speed * Time.Delta;
        nextIndex = Math.Clamp(nextIndex, 0, points.Count - 1);
        var (b, at) = (points[nextIndex], Between(points[currentIndex], points[nextIndex], movement, current));
        objectToMove.WorldPosition = at;
        if (Vector2.Distance(at, b) >= minDistanceRange) return;
        if (stopsAtEnd && nextIndex == points.Count - 1) { (startMove, current, currentIndex, nextIndex) = (false, 0, 0, 1); return; }
        currentIndex = nextIndex;
        nextIndex = nextIndex + 1 < points.Count ? nextIndex + 1 : 0;
        current = 0;
        if (snapToStart && nextIndex == 0 && points.Count > 1) { objectToMove.WorldPosition = points[0]; (currentIndex, nextIndex) = (0, 1); }
    }

    public void PlayTween() => startMove = true;
    public void PauseTween() => startMove = false;
    public void StopTween() => startMove = false;

    /// <param name="moved">Units with <see cref="PathMovement.MoveTowards"/>, a share of the way with the others.</param>
    public static Vector2 Between(Vector2 a, Vector2 b, PathMovement movement, float moved) => movement switch
    {
        PathMovement.Slerp => Slerp(a, b, MathF.Min(moved, 1)),
        PathMovement.Lerp => Vector2.Lerp(a, b, MathF.Min(moved, 1)),
        _ => Towards(a, b, moved),
    };

    static Vector2 Towards(Vector2 a, Vector2 b, float distance)
    {
        float length = Vector2.Distance(a, b);
        return length <= distance ? b : a + (b - a) / length * distance;
    }

    /// <summary>Turns the direction and stretches the length evenly, seen from the origin.</summary>
    static Vector2 Slerp(Vector2 a, Vector2 b, float t)
    {
        float la = a.Length(), lb = b.Length();
        if (t >= 1) return b;
        if (la < 1e-6f || lb < 1e-6f) return Vector2.Lerp(a, b, t);
        float from = MathF.Atan2(a.Y, a.X), by = MathF.IEEERemainder(MathF.Atan2(b.Y, b.X) - from, 2 * MathF.PI);
        var (s, c) = MathF.SinCos(from + by * t);
        return new Vector2(c, s) * (la + (lb - la) * t);
    }
}
