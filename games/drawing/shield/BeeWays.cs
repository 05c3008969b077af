namespace Tessarine.Games.Drawing.Shield;

/// <summary>
/// The ways of the bees round the fixed things of a level. The drawn line isn't known here, so they press against it.
/// </summary>
public sealed class BeeWays
{
    const float Cell = .4f, Above = 1.4f;
    /// <summary>Room that a bee likes to have around it.</summary>
    const float Room = ShieldField.Bee + .06f;

    readonly Net net;

    public BeeWays(Scene scene) => net = new(new(-ShieldField.Wall - Cell, ShieldField.Acid + ShieldField.Bee), new(ShieldField.Wall + Cell, ShieldField.Top + Above), Cell,
        p => scene.Physics().Circle(p, Room, 1u << ShieldField.Fixed).Count == 0);

    public bool IsFree(Vector2 p) => net.IsFree(p);

    /// <summary>The corners on the shortest way, the goal last; nothing when there is none.</summary>
    public List<Vector2> Find(Vector2 from, Vector2 to)
    {
        int start = net.Nearest(from), goal = net.Nearest(to);
        int[] next = net.Towards(goal);
        List<Vector2> way = [];
        if (start != goal && next[start] < 0) return way;
        // straight on until something is between
        var corner = from;
        for (int cell = start; cell != goal;)
        {
            int ahead = next[cell];
            if (!Sees(corner, net.Place(ahead)) && cell != start) way.Add(corner = net.Place(cell));
            cell = ahead;
        }
        way.Add(to);
        return way;
    }

    public bool Sees(Vector2 a, Vector2 b)
    {
        int steps = (int)(Vector2.Distance(a, b) / (Cell / 3)) + 1;
        for (int i = 1; i < steps; i++) if (!IsFree(Vector2.Lerp(a, b, (float)i / steps))) return false;
        return true;
    }
}
