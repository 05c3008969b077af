namespace Tessarine.Engine;

/// <summary>Plays a solution as a finger would. Call <see cref="Next"/> before each step of the session, until it is false.</summary>
public sealed class Replay
{
    /// <summary>Steps that a tap stays down, and that pass behind any touch.</summary>
    const int TapSteps = 3, StepsBehind = 2;
    /// <summary>Stage units that a finger goes in one step, when nobody says how long it takes.</summary>
    const float Pace = 27;
    /// <summary>Seconds after which a board that never rests is touched all the same.</summary>
    const float Patience = 6;

    readonly Session session;
    readonly Solution solution;
    readonly Func<bool>? rests;
    readonly Vector2 aside;
    readonly IEnumerator<int> steps;

    /// <param name="rests">Whether the board waits for the next touch; asked after a pause.</param>
    /// <param name="aside">Stage units by which every touch misses its place.</param>
    public Replay(Session session, Solution solution, Func<bool>? rests = null, Vector2 aside = default)
    {
        (this.session, this.solution, this.rests, this.aside) = (session, solution, rests, aside);
        steps = Steps().GetEnumerator();
    }

    /// <summary>Touches what is due in the coming step; false when everything has been played.</summary>
    public bool Next() => steps.MoveNext();

    Vector2 Place(Vector2 p) => (solution.InWorld ? session.Scene.Camera.ToStage(p) : p) + aside;

    IEnumerable<int> Steps()
    {
        var input = session.Input;
        foreach (var touch in solution.Touches)
        {
            for (int i = InSteps(touch.Pause); i > 0; i--) yield return i;
            if (touch.Pause > 0) for (int i = InSteps(Patience); i > 0 && rests?.Invoke() == false; i--) yield return i;
            if (input.Pointer.Down)
            {
                input.Release(0, input.Pointer.Position);
                for (int i = 0; i < StepsBehind; i++) yield return i;
            }
            input.Press(0, Place(touch.Way[0]));
            if (touch.Way.Count == 1) for (int i = 0; i < TapSteps; i++) yield return i;
            else
            {
                yield return 0;
                foreach (int i in Draw(touch)) yield return i;
            }
            if (touch.Stays) continue;
            input.Release(0, Place(touch.Way[^1]));
            for (int i = 0; i < StepsBehind; i++) yield return i;
        }
    }

    /// <summary>At even speed; corners belong to the way, however quick it is.</summary>
    IEnumerable<int> Draw(Gesture touch)
    {
        Vector2[] way = [.. touch.Way.Select(Place)];
        float total = 0, gone = 0;
        for (int i = 1; i < way.Length; i++) total += Vector2.Distance(way[i - 1], way[i]);
        int steps = Math.Max(1, touch.Seconds is { } s ? InSteps(s) : (int)MathF.Ceiling(total / Pace)), next = 1;
        for (int i = 1; i <= steps && next < way.Length; i++)
        {
            float ahead = total * i / steps - gone, piece = Vector2.Distance(way[next - 1], way[next]);
            for (; next < way.Length - 1 && ahead >= piece; piece = Vector2.Distance(way[next - 1], way[next]))
            {
                session.Input.Move(0, way[next++]);
                (ahead, gone) = (ahead - piece, gone + piece);
            }
            session.Input.Move(0, i == steps || piece == 0 ? way[next] : Vector2.Lerp(way[next - 1], way[next], ahead / piece));
            yield return i;
        }
    }

    static int InSteps(float seconds) => (int)MathF.Round(seconds * 60);
}
