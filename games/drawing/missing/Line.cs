namespace Tessarine.Games.Drawing.Missing;

/// <summary>Counts the points of a stroke: one each time it has got so far from the last. A quick hand gets as many as a slow one.</summary>
public sealed class Line(float minPointDis)
{
    /// <summary>Of the distance between two points: into such pieces a quick stroke is cut.</summary>
    const float Step = .03f;
    Vector2 last, before;

    public int PointCount { get; private set; }
    public Vector2 GetTheLastPoint() => last;
    public void setPointsMinDis(float distance) => minPointDis = distance;

    public void AddLinePoints(Vector2 at)
    {
        if (PointCount == 0) { (PointCount, last, before) = (1, at, at); return; }
        int steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(before, at) / (Step * minPointDis)));
        for (int i = 1; i <= steps; i++)
        {
            var p = Vector2.Lerp(before, at, (float)i / steps);
            if (Vector2.Distance(last, p) >= minPointDis) (last, PointCount) = (p, PointCount + 1);
        }
        before = at;
    }
}
