using System.Numerics;
using Tessarine.Games.Drawing.Parking;
using Segments = Tessarine.Games.Drawing.Segments;

namespace Tessarine.Levels;

/// <summary>
/// The streets of a car park as somebody sees them who looks: from one place to another the shortest way of each kind, where
/// ways are of one kind that pass every hedge and pond on the same side.
/// </summary>
sealed class ParkingRoutes(ParkingLevel level)
{
    const float Cell = .25f;
    /// <summary>A soft way keeps so much more from walls than it must, and goes straight for so long at its ends.</summary>
    const float Spare = .3f, Straight = .8f;

    readonly Vector2 low = Pen.Inside(level, new(-99, -99)), high = Pen.Inside(level, new(99, 99));
    /// <summary>What one can drive round; from each a ray goes up, and a way is told by the rays that it crosses.</summary>
    readonly Vector2[] islands = [.. level.Walls.Where(w => !IsAtTheEdge(w)).Select((w, i) => (w.A + w.B) / 2 + new Vector2(.0131f + i * .0017f, 0))];

    static bool IsAtTheEdge(ParkingWall w) => new[] { w.A, w.B }.Any(p => MathF.Abs(p.X) + w.R > ParkingField.Wall || p.Y + w.R > ParkingField.Top || p.Y - w.R < ParkingField.Bottom);

    bool IsFree(Vector2 a, Vector2 b) => Pen.IsFree(level, a, b);

    /// <summary>The shortest one first.</summary>
    public List<List<Vector2>> Find(ParkingCar car, int most)
    {
        int wide = (int)((high.X - low.X) / Cell) + 1, tall = (int)((high.Y - low.Y) / Cell) + 1;
        Vector2 Place(int i) => low + new Vector2(i % wide, i / wide) * Cell;
        int Near(Vector2 p) => Enumerable.Range(0, wide * tall).MinBy(i => Vector2.Distance(Place(i), p) + (IsFree(Place(i), p) ? 0 : 99));
        int start = Near(car.Start), goal = Near(car.Bay);
        Dictionary<(int, string), (int, string)?> back = [];
        var kinds = new int[wide * tall];
        PriorityQueue<(int At, string Kind, float Cost, (int, string)? From), float> open = new();
        open.Enqueue((start, "", 0, null), 0);
        List<List<Vector2>> found = [];
        while (found.Count < most && open.TryDequeue(out var now, out _))
        {
            // no way to the goal is among the shortest kinds unless all its parts are
            if (kinds[now.At] >= most || !back.TryAdd((now.At, now.Kind), now.From)) continue;
            kinds[now.At]++;
            if (now.At == goal)
            {
                List<Vector2> way = [car.Bay];
                for ((int At, string Kind)? at = (now.At, now.Kind); at is { } a; at = back[a]) way.Add(Place(a.At));
                way.Add(car.Start);
                way.Reverse();
                found.Add(Soft(car, Pulled(way)));
                continue;
            }
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                {
                    int x = now.At % wide + dx, y = now.At / wide + dy, k = y * wide + x;
                    if (dx == 0 && dy == 0 || x < 0 || y < 0 || x >= wide || y >= tall || kinds[k] >= most || !IsFree(Place(now.At), Place(k))) continue;
                    float cost = now.Cost + MathF.Sqrt(dx * dx + dy * dy) * Cell;
                    open.Enqueue((k, On(now.Kind, Place(now.At), Place(k)), cost, (now.At, now.Kind)), cost);
                }
        }
        return [.. found.OrderBy(Segments.Length)];
    }

    /// <summary>The kind of a way that goes on to another place; there and back again cancels out.</summary>
    string On(string kind, Vector2 from, Vector2 to)
    {
        foreach (int i in Enumerable.Range(0, islands.Length).OrderBy(i => (islands[i].X - from.X) * MathF.Sign(to.X - from.X)))
        {
            var p = islands[i];
            if (from.X < p.X == to.X < p.X || from.Y + (to.Y - from.Y) * (p.X - from.X) / (to.X - from.X) < p.Y) continue;
            char one = (char)((from.X < p.X ? 'A' : 'a') + i), other = (char)((from.X < p.X ? 'a' : 'A') + i);
            kind = kind.EndsWith(other) ? kind[..^1] : kind + one;
        }
        return kind;
    }

    string Kind(IReadOnlyList<Vector2> way, int from, int to)
    {
        string kind = "";
        for (int i = from; i < to; i++) kind = On(kind, way[i], way[i + 1]);
        return kind;
    }

    List<Vector2> Pulled(List<Vector2> way)
    {
        List<Vector2> pulled = [way[0]];
        for (int at = 0; at < way.Count - 1;)
        {
            int next = way.Count - 1;
            while (next > at + 1 && !(IsFree(way[at], way[next]) && On("", way[at], way[next]) == Kind(way, at, next))) next--;
            pulled.Add(way[at = next]);
        }
        return pulled;
    }

    /// <summary>As a person draws it: out of the start and into the bay without a bend, and round corners with some room.</summary>
    List<Vector2> Soft(ParkingCar car, List<Vector2> pulled)
    {
        static Vector2 Along(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));
        Vector2 outOf = car.Start + Along(car.StartNose) * Straight, into = car.Bay - Along(car.BayNose) * Straight;
        List<Vector2> way = [car.Start];
        if (IsFree(car.Start, outOf) && IsFree(outOf, pulled[1])) way.Add(outOf);
        int first = way.Count;
        for (int i = 1; i < pulled.Count; i++)
        {
            var from = i == 1 ? way[^1] : pulled[i - 1];
            var to = i == pulled.Count - 1 && IsFree(from, into) && IsFree(into, car.Bay) ? into : pulled[i];
            int pieces = Math.Max(1, (int)(Vector2.Distance(from, to) / .5f));
            for (int k = 1; k <= pieces; k++) way.Add(Vector2.Lerp(from, to, k / (float)pieces));
        }
        bool straight = way[^1] != car.Bay;
        if (straight) way.Add(car.Bay);
        for (int round = 0; round < 30; round++)
            for (int i = first; i < way.Count - (straight ? 2 : 1); i++)
            {
                var p = Vector2.Lerp(way[i], (way[i - 1] + way[i + 1]) / 2, .4f);
                foreach (var w in level.Walls)
                {
                    var near = Segments.Nearest(p, w.A, w.B);
                    float far = Vector2.Distance(near, p), wish = w.R + level.Half + .1f + Spare;
                    if (far < wish && far > .01f) p += (p - near) / far * (wish - far) * .5f;
                }
                p = Pen.Inside(level, p);
                if (IsFree(way[i - 1], p) && IsFree(p, way[i + 1])) way[i] = p;
            }
        return way;
    }
}
