namespace Tessarine.Games.Drawing.Missing;

/// <summary>
/// Counts the points of a stroke: one for each place so far from all that have counted, so that scratching to and fro brings no more than
/// a single dash. A quick hand gets as many as a slow one.
/// </summary>
public sealed class Line(float minPointDis)
{
    /// <summary>Of the distance between two points: into such pieces a quick stroke is cut.</summary>
    const float Step = .03f;
    readonly List<Vector2> points = [];
    Vector2 before;

    public int PointCount => points.Count;
    public Vector2 GetTheLastPoint() => points.LastOrDefault();
    public void setPointsMinDis(float distance) => minPointDis = distance;

    public void AddLinePoints(Vector2 at)
    {
        if (points.Count == 0) { points.Add(at); before = at; return; }
        int steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(before, at) / (Step * minPointDis)));
        for (int i = 1; i <= steps; i++)
        {
            var p = Vector2.Lerp(before, at, (float)i / steps);
            if (points.TrueForAll(q => Vector2.Distance(q, p) >= minPointDis)) points.Add(p);
        }
        before = at;
    }
}
