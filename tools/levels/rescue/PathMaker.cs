using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the toilet paths out of <see cref="PathRooms"/>: looks for the quickest pair of ways that keeps the
/// children well apart, and lets a careless and a sensible player try.
/// </summary>
static class PathMaker
{
    /// <summary>Stage units: between things, between the children of a solution, and by which a drawn way may miss its place.</summary>
    const float Room = 80, Apart = 180, Aside = 12, Clear = PathWalk.Foot + Aside + 6;
    const int Ways = 1500, Kept = 60, Plays = 250, Attempts = 120, Tries = 6;
    /// <summary>How much longer than the shortest way anybody draws.</summary>
    const float Detour = 1.6f;
    static readonly Vector2 Low = new(110, 270), High = new(970, 1620);
    /// <summary>A player may think or hurry; what creeps is elsewhere then.</summary>
    static readonly float[] Ages = [1, 2, 6];

    [Makes("paths")]
    public static string Make(Wanted w) => $"{Write(w.Game("rescue/toiletpath/levels/paths.json"), w.Beside("rescue/paths.txt"), w.Seed)} levels of paths, see tools/levels/rescue/paths.txt";

    static int Write(string file, string report, int seed)
    {
        var made = Partitioner.Create(Enumerable.Range(1, PathRooms.All.Length).ToList(), true).AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(n => Make(n, seed)).ToList();
        File.WriteAllText(file, "[\n" + string.Join(",\n", made.Select(m => JsonSerializer.Serialize([m.Level], PathJson.Default.PathLevelArray)[1..^1])) + "\n]\n");
        var table = new LevelTable("paths", "children", "things", "seconds");
        foreach (var m in made) table.Add(m.Careless, m.Sensible, m.Level.Children.Count(), m.Level.Things.Length, $"{m.Seconds:0.0}");
        table.Save(report);
        return made.Count;
    }

    sealed record Made(PathLevel Level, float Careless, float Sensible, float Seconds);

    /// <summary>Of several tries at a room the one that is fairest to who thinks.</summary>
    static Made Make(int number, int seed)
    {
        Made? best = null;
        for (int attempt = 0, good = 0; attempt < Attempts && good < Tries; attempt++)
        {
            var chance = new Random((seed * 1000 + number * 37) * 7919 + attempt);
            var level = PathRooms.Lay(number, chance);
            if (!IsRoomy(level)) continue;
            // before the fourth level straight lines may do
            if (number > 3 && AllArrive(level, [.. level.Children.Select(c => Straight(c.Child, []))], 2)) continue;
            if (Solve(level, chance) is not { } solved) continue;
            good++;
            float sensible = Share(solved.Level, chance, true);
            if (best == null || sensible > best.Sensible) best = new(Coins(solved.Level, chance), Share(solved.Level, chance, false), sensible, solved.Seconds);
        }
        return best ?? throw new InvalidOperationException($"Nobody can win the room of level {number}.");
    }

    static bool IsRoomy(PathLevel level)
    {
        static (Vector2 Low, Vector2 High) Box(PathThing t) => (Vector2.Min(t.Place, t.Goal) - new Vector2(t.W, t.H) / 2, Vector2.Max(t.Place, t.Goal) + new Vector2(t.W, t.H) / 2);
        static float Gap((Vector2 Low, Vector2 High) a, (Vector2 Low, Vector2 High) b) => MathF.Max(MathF.Max(a.Low.X - b.High.X, b.Low.X - a.High.X), MathF.Max(a.Low.Y - b.High.Y, b.Low.Y - a.High.Y));
        var things = level.Things.Select(Box).ToArray();
        var taken = level.Children.SelectMany(c => new[] { Around(c.Child.X, c.Child.Y - 120, 190, 300), Around(c.Child.ToiletX, c.Child.ToiletY - 165, 310, 350) })
            .Concat(level.Switches.Select(s => Around(s.X, s.Y, 130, 130))).ToArray();
        return things.All(t => taken.All(o => Gap(t, o) >= 8)) && things.Select((t, i) => things.Take(i).All(o => Gap(t, o) >= Room)).All(far => far);

        static (Vector2, Vector2) Around(float x, float y, float w, float h) => (new(x - w / 2, y - h / 2), new(x + w / 2, y + h / 2));
    }

    // ------------------------------------------------------------------ ways

    static Vector2[] Straight(PathChild c, Vector2[] over) => Drawn(c, [c.Place, .. over, c.Toilet - new Vector2(0, 70)]);

    /// <summary>As the game takes it: nothing counts until the finger has left the figure.</summary>
    static Vector2[] Drawn(PathChild c, IEnumerable<Vector2> way) => [c.Place, .. Dense(way).SkipWhile(p => CarController.IsOnFigure(p - c.Place))];

    static IEnumerable<Vector2> Dense(IEnumerable<Vector2> way)
    {
        Vector2? last = null;
        foreach (var p in way)
        {
            if (last is { } from) { int n = Math.Max(1, (int)(Vector2.Distance(from, p) / 16)); for (int i = 1; i < n; i++) yield return Vector2.Lerp(from, p, (float)i / n); }
            yield return p;
            last = p;
        }
    }

    /// <summary>A soft curve through the places.</summary>
    static Vector2[] Curve(Vector2[] places)
    {
        List<Vector2> way = [places[0]];
        for (int i = 0; i < places.Length - 1; i++)
        {
            Vector2 a = places[Math.Max(0, i - 1)], b = places[i], c = places[i + 1], d = places[Math.Min(places.Length - 1, i + 2)];
            int n = Math.Max(2, (int)(Vector2.Distance(b, c) / 70));
            for (int k = 1; k <= n; k++)
            {
                float t = (float)k / n;
                way.Add(Round(.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t)));
            }
        }
        return [.. way];
    }
    static Vector2 Round(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));

    static bool IsClear(PathLevel level, PathChild child, Vector2[] way, float room)
    {
        foreach (var p in way)
        {
            if (p.X < Low.X - 20 || p.X > High.X + 20 || p.Y < Low.Y - 20 || p.Y > High.Y + 20) return false;
            foreach (var t in level.Things)
            {
                if (t.Kind is Thing.Curtain or Thing.Imp) continue;
                if (t.Distance(p, t.Goal) < room || t.Goal != t.Place && t.Distance(p, t.Place) < room) return false;
            }
            foreach (var (_, other) in level.Children) if (other != child && PathWalk.IsInCabin(other.Toilet, p, Aside + 4)) return false;
        }
        return true;
    }

    /// <summary>Short and longer ones: who comes later takes a detour.</summary>
    static Vector2[][] Candidates(PathLevel level, ParkingColor kind, PathChild child, Random r)
    {
        var found = Found(level, kind, child, r, Ways, Clear);
        var near = found.Where(f => f.Length < found[0].Length * Detour).Select(f => f.Way).ToArray();
        return [.. near.Where((_, i) => i % Math.Max(1, near.Length / Kept) == 0)];
    }

    /// <summary>Soft ways over up to three places that touch nothing, the shortest first.</summary>
    static (float Length, Vector2[] Way)[] Found(PathLevel level, ParkingColor kind, PathChild child, Random r, int tries, float room)
    {
        var own = level.Switches.Where(s => s.Girl == (kind == ParkingColor.Girl)).Select(s => s.Place).ToArray();
        List<(float Length, Vector2[] Way)> found = [];
        for (int i = 0; i < tries; i++)
        {
            List<Vector2> over = [];
            for (int k = r.Next(own.Length > 0 ? 3 : 4); k > 0; k--) over.Add(Anywhere(r));
            if (own.Length > 0) over.Insert(r.Next(over.Count + 1), own[0]);
            var way = Curve([child.Place, .. over, child.Toilet - new Vector2(0, 70)]);
            if (IsClear(level, child, Drawn(child, way), room)) found.Add((Length(way), way));
        }
        return [.. found.OrderBy(f => f.Length)];
    }

    static float Length(IReadOnlyList<Vector2> way)
    {
        float all = 0;
        for (int i = 1; i < way.Count; i++) all += Vector2.Distance(way[i - 1], way[i]);
        return all;
    }

    static (PathLevel Level, float Seconds)? Solve(PathLevel level, Random r)
    {
        var children = level.Children.ToArray();
        var ways = children.Select(c => Candidates(level, c.Kind, c.Child, r)).ToArray();
        if (ways.Any(w => w.Length == 0)) return null;
        var pairs = (from a in ways[0] from b in ways.Length > 1 ? ways[1] : [[]] select (Vector2[][])(ways.Length > 1 ? [a, b] : [a])).OrderBy(p => p.Max(Length));
        foreach (var pair in pairs)
        {
            if (!Wins(level, children, pair, default, 2, Apart)) continue;
            var sides = new[] { new Vector2(Aside, 0), new(-Aside, 0), new(0, Aside), new(0, -Aside) };
            if (!sides.All(s => Wins(level, children, pair, s, 2, PathWalk.Apart)) || !Ages.All(a => Wins(level, children, pair, default, a, PathWalk.Apart))) continue;
            return (level with { Solution = new([.. pair.Select((w, i) => new Gesture(w) { Pause = i == 0 ? 0 : .2f })]) }, pair.Max(Length) / MovePath.Speed);
        }
        return null;
    }

    static bool Wins(PathLevel level, (ParkingColor, PathChild Child)[] children, Vector2[][] ways, Vector2 aside, float age, float apart) =>
        AllArrive(level, [.. ways.Select((w, i) => Drawn(children[i].Child, w.Select(p => p + aside)))], age, apart);

    static bool AllArrive(PathLevel level, Vector2[][] ways, float age, float apart = PathWalk.Apart)
    {
        const float step = 1 / 60f;
        var walk = new PathWalk(level);
        for (int i = 0; i < ways.Length; i++) walk.Connect(walk.Walkers[i], ways[i]);
        walk.Begin();
        while (!walk.IsLost && !walk.IsWon)
        {
            walk.Step(step, age += step);
            if (walk.Walkers is [{ IsSeated: false } a, { IsSeated: false } b] && Vector2.Distance(a.Place, b.Place) < apart) return false;
        }
        return walk.IsWon;
    }

    // ------------------------------------------------------------------ players

    /// <summary>
    /// The careless player draws straight or over one random place. The sensible one keeps clear of all things and presses
    /// his switch, but is blind to the timing.
    /// </summary>
    static float Share(PathLevel level, Random r, bool sensible)
    {
        var ways = level.Children.Select(c => sensible ? Sensible(level, c.Kind, c.Child, r)
            : [.. Enumerable.Range(0, Plays).Select(_ => Straight(c.Child, r.Next(3) == 0 ? [] : [Anywhere(r)]))]).ToArray();
        if (ways.Any(w => w.Length == 0)) return 0;
        return Enumerable.Range(0, Plays).Count(_ => AllArrive(level, [.. ways.Select(w => w[r.Next(w.Length)])], 2)) / (float)Plays;
    }

    static Vector2 Anywhere(Random r) => Low + new Vector2(r.NextSingle(), r.NextSingle()) * (High - Low);

    /// <summary>Ways that look right, and no great detours.</summary>
    static Vector2[][] Sensible(PathLevel level, ParkingColor kind, PathChild child, Random r)
    {
        var found = Found(level, kind, child, r, 3 * Ways, PathWalk.Foot + 2);
        return [.. found.Where(f => f.Length < found[0].Length * Detour).Select(f => Drawn(child, f.Way))];
    }

    /// <summary>One to three coins beside or on the ways.</summary>
    static PathLevel Coins(PathLevel level, Random r)
    {
        List<PathSpot> coins = [];
        foreach (var touch in level.Solution.Touches)
        {
            var way = touch.Way;
            for (int tries = 0, wanted = 1 + r.Next(2); tries < 30 && wanted > 0; tries++)
            {
                var p = way[way.Count / 4 + r.Next(Math.Max(1, way.Count / 2))];
                if (coins.Any(c => Vector2.Distance(new(c.X, c.Y), p) < 130) || level.Switches.Any(s => Vector2.Distance(s.Place, p) < 120)) continue;
                if (level.Things.Any(t => t.Distance(p, t.Place) < 40 || t.Distance(p, t.Goal) < 40) || level.Children.Any(c => PathWalk.IsInCabin(c.Child.Toilet, p, 40) || MathF.Abs(c.Child.X - p.X) < 120 && p.Y < c.Child.Y + 40 && p.Y > c.Child.Y - 300)) continue;
                coins.Add(new(p.X, p.Y));
                wanted--;
            }
        }
        return level with { Coins = [.. coins] };
    }
}
