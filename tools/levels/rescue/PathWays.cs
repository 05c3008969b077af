using System.Numerics;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>Ways as fingers draw them, and what becomes of the children on them.</summary>
static class PathWays
{
    /// <summary>Above the foot of the toilet: there every way ends.</summary>
    const float Home = 60;
    /// <summary>A level that is drawn at leisure: what creeps has arrived.</summary>
    public const float Leisure = 6;
    const float Piece = 40, Arc = MathF.PI / 6;

    public static Vector2 End(PathChild child) => child.Toilet - new Vector2(0, Home);

    public static float Length(IReadOnlyList<Vector2> way)
    {
        float all = 0;
        for (int i = 1; i < way.Count; i++) all += Vector2.Distance(way[i - 1], way[i]);
        return all;
    }

    // ------------------------------------------------------------------ answers

    /// <summary>A soft way from the child's feet over all stops to its toilet.</summary>
    public static Vector2[] Soft(PathChild child, PathStop[] stops)
    {
        List<Vector2> places = [child.Place];
        for (int i = 0; i < stops.Length; i++)
        {
            var stop = stops[i];
            if (stop.Rings == 0) places.Add(stop.Place);
            else places.AddRange(Ring(stop, places[^1], i + 1 < stops.Length ? stops[i + 1].Place : End(child)));
        }
        return Soft([.. places, End(child)]);
    }

    /// <summary>Begins at the side where the way comes from and ends where it goes on, clockwise.</summary>
    static IEnumerable<Vector2> Ring(PathStop ring, Vector2 from, Vector2 to)
    {
        float begin = Angle(from - ring.Place), turn = MathF.IEEERemainder(Angle(to - ring.Place) - begin, MathF.Tau) + MathF.Tau * ring.Rings;
        int count = (int)MathF.Ceiling(MathF.Abs(turn) / Arc);
        for (int i = 0; i <= count; i++) { var (y, x) = MathF.SinCos(begin + turn * i / count); yield return ring.Place + ring.Radius * new Vector2(x, y); }

        static float Angle(Vector2 v) => MathF.Atan2(v.Y, v.X);
    }

    static Vector2[] Soft(Vector2[] places)
    {
        const float bend = .9f;
        List<Vector2> way = [places[0]];
        for (int i = 0; i < places.Length - 1; i++)
        {
            Vector2 a = places[Math.Max(0, i - 1)], b = places[i], c = places[i + 1], d = places[Math.Min(places.Length - 1, i + 2)];
            float far = Vector2.Distance(b, c);
            if (far < 1) continue;
            Vector2 begins = Vector2.Normalize(c - a) * (bend * far), ends = Vector2.Normalize(d - b) * (bend * far);
            int n = Math.Max(1, (int)(far / Piece));
            for (int k = 1; k <= n; k++)
            {
                float t = (float)k / n, s = 1 - t;
                var p = b * (s * s * (1 + 2 * t)) + begins * (t * s * s) + c * (t * t * (3 - 2 * t)) - ends * (t * t * s);
                way.Add(new(MathF.Round(p.X), MathF.Round(p.Y)));
            }
        }
        return [.. way];
    }

    /// <summary>A hand that trembles: to and fro by so much, in long waves.</summary>
    public static Vector2[] Trembling(Vector2[] way, float by, Random chance)
    {
        float Wave() => MathF.Tau / (120 + 300 * chance.NextSingle());
        float Begin() => MathF.Tau * chance.NextSingle();
        float wx = Wave(), wy = Wave(), x = Begin(), y = Begin(), far = 0;
        Vector2? last = null;
        return [.. Dense(way).Select(p =>
        {
            far += last is { } l ? Vector2.Distance(l, p) : 0;
            last = p;
            return p + by * new Vector2(MathF.Sin(x + wx * far), MathF.Sin(y + wy * far));
        })];
    }

    // ------------------------------------------------------------------ walks

    /// <summary>As the game takes it: nothing counts until the finger has left the figure, and ways stay on the floor.</summary>
    public static Vector2[] Drawn(PathChild c, IEnumerable<Vector2> way) => [c.Place, .. Dense(way).SkipWhile(p => CarController.IsOnFigure(p - c.Place)).Select(OnFloor)];
    public static Vector2 OnFloor(Vector2 p) => Vector2.Clamp(p, new(CarController.Field.Left, CarController.Field.Top), new(CarController.Field.Right, CarController.Field.Bottom));

    static IEnumerable<Vector2> Dense(IEnumerable<Vector2> way)
    {
        const float every = 16;
        Vector2? last = null;
        foreach (var p in way)
        {
            if (last is { } from) { int n = Math.Max(1, (int)(Vector2.Distance(from, p) / every)); for (int i = 1; i < n; i++) yield return Vector2.Lerp(from, p, (float)i / n); }
            yield return p;
            last = p;
        }
    }

    /// <summary>Steps in place, for so many seconds, before the way begins.</summary>
    public static Vector2[] Late(Vector2[] way, float seconds) =>
        [way[0], .. Enumerable.Range(1, (int)(MovePath.Speed * seconds)).Select(i => way[0] + new Vector2(i % 2, 0)), .. way.Skip(1)];

    /// <summary>Seconds until all sit; nothing when somebody bumps.</summary>
    public static float? Seconds(PathLevel level, IReadOnlyList<Vector2[]> ways, float age = Leisure)
    {
        const float step = 1 / 60f;
        var walk = new PathWalk(level);
        for (int i = 0; i < ways.Count; i++) walk.Connect(walk.Walkers[i], ways[i]);
        walk.Begin();
        float seconds = 0;
        for (; !walk.IsLost && !walk.IsWon; seconds += step) walk.Step(step, age + seconds);
        return walk.IsWon ? seconds : null;
    }
}
