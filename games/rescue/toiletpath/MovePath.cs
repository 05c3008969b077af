namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>Follows a drawn way at an even pace, however near or far its points lie.</summary>
public sealed class MovePath
{
    /// <summary>World units a second, as stage units.</summary>
    public const float Speed = 4.5f * 108;

    public IReadOnlyList<Vector2> Points { get; private set; } = [];
    /// <summary>The point that it goes to next.</summary>
    public int NextIndex { get; private set; }
    public Vector2 Place { get; private set; }
    /// <summary>How far it has come.</summary>
    public float Walked { get; private set; }
    public bool IsAtEnd => NextIndex >= Points.Count;

    public MovePath(IReadOnlyList<Vector2> points) => (Points, Place, NextIndex) = (points, points[0], 1);

    public void Step(float seconds)
    {
        float left = Speed * seconds;
        while (left > 0 && !IsAtEnd)
        {
            var next = Points[NextIndex];
            float far = Vector2.Distance(Place, next), go = MathF.Min(far, left);
            Place = far <= left ? next : Place + (next - Place) * (go / far);
            if (far <= left) NextIndex++;
            (left, Walked) = (left - go, Walked + go);
        }
    }

    /// <summary>All that is left of the way lies so near.</summary>
    public bool StaysWithin(float reach)
    {
        for (int i = NextIndex; i < Points.Count; i++) if (Vector2.DistanceSquared(Points[i], Place) > reach * reach) return false;
        return true;
    }
}
