/*
 * Shows a level's solution as pale walkers that loop over dotted lines. Show pairs the children
 * with the solution's ways and builds a line and a puppet for each pair; PathMovement carries the
 * puppet, and Hide fades everything out and destroys it. PathMovement fixes its origin in OnStart,
 * then OnStep spends each step's distance from point to point while Advance picks the next goal.
 */
namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>Moves an object along points around the place where it began, again and again if it shall.</summary>
public sealed class PathMovement : Component
{
    public bool isActive, shiftToStartPoint, LoopPath = true;
    public IReadOnlyList<Vector2> Path = [];
    public float Speed = 1, minDistanceToGoal = .1f;
    /// <summary>Seconds of rest at the points, by number.</summary>
    public IReadOnlyList<float> Delays = [];
    public Vector2 CurrentSpeed { get; private set; }
    public int currentIndex { get; private set; }
    Vector2 originalTransformPosition;
    float waiting;

    public void TriggerActive() => isActive = true;

    protected override void OnStart()
    {
        if (Path.Count == 0) return;
        // Path holds offsets from this place, so it has to be filled before OnStart runs.
        originalTransformPosition = Object.Position;
        Object.Position += Path[0];
    }

    protected override void OnStep()
    {
        if (!isActive || Path.Count == 0 || Time.Delta == 0) return;
        waiting -= Time.Delta;
        if (waiting > 0) { CurrentSpeed = default; return; }
        var before = Object.Position;
        // Points that coincide use up none of this distance, so the loop is bounded by the number
        // of points.
        float left = Speed * Time.Delta;
        // near points are passed within a step, so that the pace stays
        for (int tries = 0; tries <= Path.Count; tries++)
        {
            var goal = originalTransformPosition + Path[currentIndex];
            float far = Vector2.Distance(Object.Position, goal);
            // A near miss counts as reached: with 5 left and 5.05 to go, .05 remains, less than
            // .1, so the point's rest and Advance follow at once.
            if (far > left) { Object.Position += (goal - Object.Position) * (left / far); if (far - left >= minDistanceToGoal) break; }
            else Object.Position = goal;
            left = MathF.Max(0, left - far);
            waiting = currentIndex < Delays.Count ? Delays[currentIndex] : 0;
            Advance();
            if (waiting > 0 || left <= 0) break;
        }
        CurrentSpeed = (Object.Position - before) / Time.Delta;
    }

    void Advance()
    {
        // Without a loop the index stays on the last point, and the object stands there.
        if (Path.Count < 2 || !LoopPath && currentIndex == Path.Count - 1) return;
        currentIndex++;
        if (currentIndex < Path.Count) return;
        currentIndex = 0;
        if (!shiftToStartPoint) return;
        // The jump falls in the step of arrival, so the last point's rest is spent standing at the
        // first.
        Object.Position = originalTransformPosition + Path[0];
        currentIndex = 1;
    }
}

/// <summary>Shows the solution: a pale child walks each way, with dots beneath it, until the real ones set out.</summary>
public sealed class HintManagerSkellion : Component
{
    const float Rest = .7f;
    public required PathLevel Level;
    public bool IsShown { get; private set; }

    public void Show()
    {
        // Hide leaves IsShown true, so the hint is built only once.
        if (IsShown) return;
        IsShown = true;
        foreach (var ring in Level.Rings) Object.Title($"×{ring.Times}", ring.X, ring.Y, 60).Object.Order = 2900;
        float longest = Level.Solution.Touches.Max(t => Length(t.Way));
        // Ways are matched to children by position alone.
        foreach (var (child, way) in Level.Children.Zip(Level.Solution.Touches.Select(t => t.Way)))
        {
            bool girl = child.Kind == ParkingColor.Girl;
            Object.Add("way", o =>
            {
                (o.Order, o.Alpha) = (-900, 0);
                o.Line(way, 22, Coat.Dots(girl ? Pal.Guava : Pal.Sky));
                o.FadeTo(1, .3f);
            });
            // both begin anew at the same time, as the children will
            float last = Rest + (longest - Length(way)) / MovePath.Speed;
            Object.Add("walker", o =>
            {
                (o.Order, o.Alpha) = (3000, .6f);
                o.Add<Puppet>(p => (p.Dress, p.Height, p.Act, p.Ground) = (girl ? Cast.Girl : Cast.Boy, 150, Act.Run, false));
                // The last delay evens out the rounds: with ways of 900 and 600, the shorter waits
                // 300 / Speed longer. A way needs two points, as Repeat throws on a negative
                // count.
                o.Add<PathMovement>(m => (m.Path, m.Speed, m.isActive, m.shiftToStartPoint, m.Delays) = (way, MovePath.Speed, true, true, [0, .. Enumerable.Repeat(0f, way.Count - 2), last]));
            });
        }
    }

    static float Length(IReadOnlyList<Vector2> way)
    {
        float all = 0;
        for (int i = 1; i < way.Count; i++) all += Vector2.Distance(way[i - 1], way[i]);
        return all;
    }

    public void Hide()
    {
        foreach (var o in Object.Children.ToArray()) o.FadeTo(0, .15f).Then(o.Destroy);
    }
}
