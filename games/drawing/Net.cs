namespace Tessarine.Games.Drawing;

/// <summary>A net of places over a field, each free or not, in which bees find their ways.</summary>
public sealed class Net
{
    const int Straight = 10, Diagonal = 14;
    static readonly (int X, int Y)[] around = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    readonly Vector2 low;
    readonly float cell;
    readonly int columns, rows;
    readonly bool[] free;

    public Net(Vector2 low, Vector2 high, float cell, Func<Vector2, bool> isFree)
    {
        (this.low, this.cell) = (low, cell);
        (columns, rows) = ((int)MathF.Ceiling((high.X - low.X) / cell), (int)MathF.Ceiling((high.Y - low.Y) / cell));
        free = new bool[columns * rows];
        for (int i = 0; i < free.Length; i++) free[i] = isFree(Place(i));
    }

    public Vector2 Place(int i) => low + new Vector2(i % columns + .5f, i / columns + .5f) * cell;
    public int At(Vector2 p) => Math.Clamp((int)((p.Y - low.Y) / cell), 0, rows - 1) * columns + Math.Clamp((int)((p.X - low.X) / cell), 0, columns - 1);
    public bool IsFree(Vector2 p) => free[At(p)];
    public IEnumerable<int> Free => Enumerable.Range(0, free.Length).Where(i => free[i]);

    /// <summary>Things can lie a little too near to a wall; the next free place that will do.</summary>
    public int Nearest(Vector2 p, Func<int, bool>? willDo = null)
    {
        int at = At(p);
        if (free[at] && willDo?.Invoke(at) != false) return at;
        return Free.Where(i => willDo?.Invoke(i) != false).DefaultIfEmpty(at).MinBy(i => Vector2.DistanceSquared(Place(i), p));
    }

    /// <summary>For each place the next one on the way to the nearest goal, -1 where there is no way and in the goals themselves.</summary>
    public int[] Towards(params IEnumerable<int> goals)
    {
        int[] next = new int[free.Length], far = new int[free.Length];
        Array.Fill(next, -1);
        Array.Fill(far, int.MaxValue);
        var open = new PriorityQueue<int, int>();
        foreach (int goal in goals)
        {
            far[goal] = 0;
            open.Enqueue(goal, 0);
        }
        while (open.TryDequeue(out int at, out int cost))
        {
            if (cost > far[at]) continue;
            int x = at % columns, y = at / columns;
            foreach (var (dx, dy) in around)
            {
                if (x + dx < 0 || y + dy < 0 || x + dx >= columns || y + dy >= rows) continue;
                int to = at + dy * columns + dx, more = cost + (dx != 0 && dy != 0 ? Diagonal : Straight);
                if (!free[to] || more >= far[to] || !free[at + dx] || !free[at + dy * columns]) continue;
                (far[to], next[to]) = (more, at);
                open.Enqueue(to, more);
            }
        }
        return next;
    }
}
