namespace Tessarine.Games.Drawing.Shield;

/// <summary>
/// The ways of the bees round the fixed things of a level. The drawn line isn't known here, so they press against it.
/// </summary>
public sealed class BeeWays
{
    const float Cell = .4f, Above = 1.4f;
    /// <summary>Room that a bee likes to have around it.</summary>
    const float Room = ShieldField.Bee + .06f;
    const int Straight = 10, Diagonal = 14;
    static readonly (int X, int Y)[] Around = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly Vector2 low = new(-ShieldField.Wall - Cell, ShieldField.Acid + ShieldField.Bee);
    readonly int columns, rows;
    readonly bool[] free;

    public BeeWays(Scene scene)
    {
        columns = (int)MathF.Ceiling((ShieldField.Wall + Cell) * 2 / Cell);
        rows = (int)MathF.Ceiling((ShieldField.Top + Above - low.Y) / Cell);
        free = new bool[columns * rows];
        for (int i = 0; i < free.Length; i++) free[i] = scene.Physics().Circle(Place(i), Room, 1u << ShieldField.Fixed).Count == 0;
    }

    Vector2 Place(int cell) => low + new Vector2(cell % columns + .5f, cell / columns + .5f) * Cell;
    int At(Vector2 p) => Math.Clamp((int)((p.Y - low.Y) / Cell), 0, rows - 1) * columns + Math.Clamp((int)((p.X - low.X) / Cell), 0, columns - 1);
    public bool IsFree(Vector2 p) => free[At(p)];

    /// <summary>The corners on the shortest way, the goal last; nothing when there is none.</summary>
    public List<Vector2> Find(Vector2 from, Vector2 to)
    {
        int start = Nearest(from), goal = Nearest(to);
        int[] next = Towards(goal);
        List<Vector2> way = [];
        if (start != goal && next[start] < 0) return way;
        // straight on until something is between
        var corner = from;
        for (int cell = start; cell != goal;)
        {
            int ahead = next[cell];
            if (!Sees(corner, Place(ahead)) && cell != start) way.Add(corner = Place(cell));
            cell = ahead;
        }
        way.Add(to);
        return way;
    }

    /// <summary>Things can lie a little too near to a wall for a bee; it starts from the next free place.</summary>
    int Nearest(Vector2 p)
    {
        int at = At(p);
        if (free[at]) return at;
        return Enumerable.Range(0, free.Length).Where(i => free[i]).MinBy(i => Vector2.DistanceSquared(Place(i), p));
    }

    public bool Sees(Vector2 a, Vector2 b)
    {
        int steps = (int)(Vector2.Distance(a, b) / (Cell / 3)) + 1;
        for (int i = 1; i < steps; i++) if (!IsFree(Vector2.Lerp(a, b, (float)i / steps))) return false;
        return true;
    }

    /// <summary>For each place the next one on the way to the goal, -1 where there is no way.</summary>
    int[] Towards(int goal)
    {
        int[] next = new int[free.Length], far = new int[free.Length];
        Array.Fill(next, -1);
        Array.Fill(far, int.MaxValue);
        var open = new PriorityQueue<int, int>();
        far[goal] = 0;
        open.Enqueue(goal, 0);
        while (open.TryDequeue(out int cell, out int cost))
        {
            if (cost > far[cell]) continue;
            int x = cell % columns, y = cell / columns;
            foreach (var (dx, dy) in Around)
            {
                if (x + dx < 0 || y + dy < 0 || x + dx >= columns || y + dy >= rows) continue;
                int to = cell + dy * columns + dx, more = cost + (dx != 0 && dy != 0 ? Diagonal : Straight);
                if (!free[to] || more >= far[to] || !free[cell + dx] || !free[cell + dy * columns]) continue;
                (far[to], next[to]) = (more, cell);
                open.Enqueue(to, more);
            }
        }
        return next;
    }
}
