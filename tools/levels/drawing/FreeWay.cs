/*
 * Finds a path by A* over a square grid, knowing obstacles only through the clear test. If the
 * direct line is blocked, a first search tests cells alone; only when that yields null does a
 * second test each step too. The cell path is then shortened by leaping from each point to the
 * farthest one in clear sight.
 */
using System.Numerics;

namespace Tessarine.Levels;

/// <summary>The shortest way round whatever stands there: over a grid, then pulled straight.</summary>
/// <param name="clear">Whether the straight way between two places is free.</param>
sealed class FreeWay(Vector2 low, Vector2 high, Func<Vector2, Vector2, bool> clear, float cell = .25f)
{
    /// <summary>
    /// Both edges count: a span of 1 with cells of .25 gives 5 places.
    /// </summary>
    readonly int wide = (int)((high.X - low.X) / cell) + 1, tall = (int)((high.Y - low.Y) / cell) + 1;

    Vector2 Place(int i) => low + new Vector2(i % wide, i / wide) * cell;
    int Near(Vector2 p) => Math.Clamp((int)MathF.Round((p.Y - low.Y) / cell), 0, tall - 1) * wide + Math.Clamp((int)MathF.Round((p.X - low.X) / cell), 0, wide - 1);

    /// <summary>In narrow streets two free cells can have a wall between them: then each step is asked for, too.</summary>
    public List<Vector2>? Find(Vector2 from, Vector2 to) => clear(from, to) ? [from, to] : Find(from, to, false) ?? Find(from, to, true);

    List<Vector2>? Find(Vector2 from, Vector2 to, bool strict)
    {
        int count = wide * tall, goal = Near(to), start = Near(from);
        var cost = new float[count];
        var back = new int[count];
        // 0 is not yet asked, 1 free, -1 blocked.
        var free = new sbyte[count];
        Array.Fill(cost, float.MaxValue);
        bool Free(int i) => (free[i] != 0 ? free[i] : free[i] = (sbyte)(clear(Place(i), Place(i)) ? 1 : -1)) > 0;
        PriorityQueue<int, float> open = new();
        (cost[start], back[start]) = (0, -1);
        open.Enqueue(start, 0);
        while (open.TryDequeue(out int i, out _))
        {
            if (i == goal) break;
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                {
                    int x = i % wide + dx, y = i / wide + dy, k = y * wide + x;
                    // The goal cell passes untested, as its grid point may be blocked while the
                    // exact place is not.
                    if (dx == 0 && dy == 0 || x < 0 || y < 0 || x >= wide || y >= tall || k != goal && !Free(k)) continue;
                    float c = cost[i] + MathF.Sqrt(dx * dx + dy * dy);
                    if (c >= cost[k] || strict && !clear(i == start ? from : Place(i), k == goal ? to : Place(k))) continue;
                    (cost[k], back[k]) = (c, i);
                    // Dividing by cell gives steps, the unit of cost. An outdated entry for a
                    // requeued cell later finds nothing to improve.
                    open.Enqueue(k, c + Vector2.Distance(Place(k), to) / cell);
                }
        }
        if (cost[goal] == float.MaxValue) return null;
        List<Vector2> way = [to];
        // Only the start has -1 behind it, so the exact place replaces its grid point.
        for (int i = back[goal]; i >= 0; i = back[i]) way.Add(back[i] < 0 ? from : Place(i));
        way.Reverse();
        List<Vector2> pulled = [from];
        for (int at = 0; at < way.Count - 1;)
        {
            int next = way.Count - 1;
            while (next > at + 1 && !clear(way[at], way[next])) next--;
            // A step the lax search never tested may cross a wall; null then leads to the strict
            // search.
            if (next == at + 1 && !clear(way[at], way[next])) return null;
            pulled.Add(way[at = next]);
        }
        return pulled;
    }
}
