using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>
/// Makes car parks: places at random, kept when the obvious lines crash and a player who then draws one of the two cars
/// anew gets everybody home within five tries.
/// </summary>
static class ParkingMaker
{
    const int Count = 36, Tries = 4000, Games = 16, MostTries = 5;
    /// <summary>From here on direct lines lose; after Hard the shortest ways mostly do too.</summary>
    const int Bent = 3, Hard = 10;
    const float Pace = 7;

    [Makes("parking")]
    public static string Make(Wanted w)
    {
        string file = w.Game("drawing/parking/levels/parking.json");
        var levels = new ParkingLevel[Count];
        var notes = new string[Count];
        int[] numbers = w.Numbers;
        if (numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), ParkingJson.Default.ParkingLevelArray)!.CopyTo(levels, 0);
        else numbers = [.. Enumerable.Range(1, Count)];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 4 }, n => { (levels[n - 1], notes[n - 1]) = Find(n, w.Seed); Console.WriteLine($"{n,3} {notes[n - 1]}"); });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, ParkingJson.Default.ParkingLevel))) + "\n]\n");
        return $"{numbers.Length} car parks";
    }

    static (ParkingLevel, string) Find(int n, int seed)
    {
        for (int t = 0; t < Tries; t++)
        {
            Random random = new(seed + n * 10000 + t);
            if (Plan(n, random) is not { } level) continue;
            FreeWay ways = Ways(level);
            var shortest = level.Cars.Select(c => ways.Find(c.Start, c.Bay)).ToArray();
            if (shortest.Any(s => s == null)) continue;
            if (n >= Bent && Wins(level, [.. level.Cars.Select(c => new List<Vector2> { c.Start, c.Bay })])) continue;
            int careless = Enumerable.Range(0, Games).Count(_ => Wins(level, [.. shortest.Select(s => Shaken(level, s!, random))]));
            if (n >= Bent && careless > Games * (n > Hard ? .2 : .6)) continue;
            int sensible = 0;
            List<Vector2>[]? best = null;
            for (int g = 0; g < Games; g++)
            {
                if (Play(level, ways, shortest!, random) is not { } won) continue;
                sensible++;
                if ((best == null || won.Sum(FreeWay.Length) < best.Sum(FreeWay.Length)) && IsSturdy(level, won)) best = won;
            }
            if (best == null || sensible < Games * (t < Tries / 8 ? .6 : .5)) continue;
            level = level with { Solution = new([.. best.Select(Stroke)]) { InWorld = true } };
            return (level, $"after {t + 1} plans, careless {careless / (double)Games:0.00}, sensible {sensible / (double)Games:0.00}");
        }
        throw new InvalidOperationException($"no car park {n}");
    }

    static Gesture Stroke(List<Vector2> way) => new([.. way.Select(p => new Vector2(MathF.Round(p.X, 2), MathF.Round(p.Y, 2)))])
        { Pause = .3f, Seconds = way.Count > 1 ? MathF.Round(FreeWay.Length(way) / Pace, 2) : null };

    static FreeWay Ways(ParkingLevel level)
    {
        Vector2 far = new(99, 99);
        return new(Pen.Inside(level, -far), Pen.Inside(level, far), (a, b) => Pen.IsFree(level, a, b));
    }

    // ------------------------------------------------------------------ players

    /// <summary>Draws a line for each car with the game's own pen, and drives. Who crashed stands in <paramref name="hit"/>.</summary>
    static bool Wins(ParkingLevel level, IReadOnlyList<List<Vector2>> ways, List<int>? hit = null, Vector2 aside = default)
    {
        const float pace = .1f;
        MoveManager road = new(level);
        for (int i = 0; i < ways.Count; i++)
        {
            var v = road.vehicles[i];
            Pen.Begin(v);
            for (int k = 1; k < ways[i].Count; k++)
            {
                int paces = (int)MathF.Ceiling(Vector2.Distance(ways[i][k - 1], ways[i][k]) / pace);
                for (int p = 1; p <= paces; p++) Pen.Draw(level, v, aside + Vector2.Lerp(ways[i][k - 1], ways[i][k], p / (float)paces));
            }
        }
        bool crashed = false;
        if (!road.Start()) return false;
        for (int step = 0; step < 1800 && road.IsDriving && !crashed; step++)
            road.Step(1 / 60f, (news, v, _) =>
            {
                if (news != RoadNews.Crash) return;
                crashed = true;
                hit?.Add(Array.IndexOf(road.vehicles, v));
            });
        return !crashed && road.IsWon;
    }

    static bool IsSturdy(ParkingLevel level, IReadOnlyList<List<Vector2>> ways)
    {
        for (int i = 0; i < 8; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.PI / 4);
            if (!Wins(level, ways, null, new Vector2(x, y) * (i % 2 == 0 ? .12f : .06f))) return false;
        }
        return true;
    }

    static List<Vector2> Shaken(ParkingLevel level, List<Vector2> way, Random random)
    {
        List<Vector2> shaken = [.. way];
        for (int i = 1; i < way.Count - 1; i++)
            for (int t = 0; t < 6; t++)
            {
                var p = way[i] + new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f) * .6f;
                if (!Pen.IsFree(level, shaken[i - 1], p) || !Pen.IsFree(level, p, way[i + 1])) continue;
                shaken[i] = p;
                break;
            }
        return shaken;
    }

    /// <summary>Begins with the shortest ways; after each crash one of the two cars gets a way over another place.</summary>
    static List<Vector2>[]? Play(ParkingLevel level, FreeWay ways, List<Vector2>[] shortest, Random random)
    {
        List<Vector2>[] now = [.. shortest.Select((s, i) => level.Cars[i].Idle ? [s[0]] : s)];
        for (int t = 0; t <= MostTries; t++)
        {
            List<int> hit = [];
            if (Wins(level, now, hit)) return now;
            int again = hit.Count > 0 ? hit[random.Next(hit.Count)] : random.Next(now.Length);
            var car = level.Cars[again];
            for (int k = 0; k < 20; k++)
            {
                Vector2 over = new((random.NextSingle() * 2 - 1) * 3.7f, (random.NextSingle() * 2 - 1) * 4.5f);
                if (!Pen.IsFree(level, over, over) || ways.Find(car.Start, over) is not { } there || ways.Find(over, car.Bay) is not { } on) continue;
                List<Vector2> way = [.. there, .. on.Skip(1)];
                if (FreeWay.Length(way) > 1.7f * FreeWay.Length(shortest[again])) continue;
                now[again] = way;
                break;
            }
        }
        return null;
    }

    // ------------------------------------------------------------------ places

    static ParkingLevel? Plan(int n, Random random)
    {
        int cars = n < 2 ? 1 : n < 7 ? 2 : n < 12 ? 3 : n < 22 ? 4 : 5;
        bool small = cars > 3;
        float[] columns = small ? [-3.42f, -1.14f, 1.14f, 3.42f] : [-3.02f, 0, 3.02f];
        const float high = 5.45f, low = -5.1f;
        List<Vector2> bays = [.. columns.Select(x => new Vector2(x, high))], starts = [.. columns.Select(x => new Vector2(x, low))];
        // later some leave at the top and park at the foot, or wait at the side
        if (n > 5 && random.Next(3) > 0)
            for (int i = 0; i < columns.Length; i++) if (random.Next(3) == 0) (bays[i], starts[i]) = (starts[i], bays[i]);
        if (cars > 4)
        {
            int side = random.Next(2) * 2 - 1;
            starts.Add(new(side * 3.5f, -.2f + random.NextSingle()));
            bays.Add(new(-side * 3.42f, random.NextSingle()));
        }
        else if (n > 7 && random.Next(3) == 0) starts[random.Next(starts.Count)] = new((random.Next(2) * 2 - 1) * 3.2f, random.NextSingle() * 2 - 1);
        var from = starts.ToArray();
        var to = bays.ToArray();
        // everybody has to cross the field
        for (int t = 0; t < 60 && (t == 0 || Enumerable.Range(0, cars).Any(i => MathF.Abs(from[i].Y - to[i].Y) < 4)); t++)
        {
            random.Shuffle(from);
            random.Shuffle(to);
        }
        bool cones = n >= 7 && n % 3 == 1, idle = n >= 9 && n % 4 == 1;
        ParkingLevel level = new() { Cars = [.. Enumerable.Range(0, cars).Select(i => new ParkingCar(from[i], to[i], cones && i % 2 == 0, idle && i == cars - 1))] };
        if (level.Cars.Any(c => MathF.Abs(c.Start.Y - c.Bay.Y) < 4) || level.Cars.Any(a => level.Cars.Any(b => Vector2.Distance(a.Start, b.Bay) < 2.2f || a != b && Vector2.Distance(a.Start, b.Start) < 2.2f))) return null;

        List<ParkingWall> walls = [];
        int wanted = n == 1 ? 0 : n == 2 ? 1 : n < 8 ? 2 : 2 + random.Next(3);
        for (int t = 0; t < 40 && walls.Count < wanted; t++)
        {
            var wall = Wall(random, small);
            bool near = level.Cars.Any(c => Segments(wall, c.Start) < wall.R + level.Half + level.Reach + .35f || Segments(wall, c.Bay) < wall.R + 1.75f);
            // a car fits between any two, or nothing does and it is plain to see
            if (near || walls.Any(o => Tessarine.Games.Drawing.Segments.Distance(wall.A, wall.B, o.A, o.B) - wall.R - o.R < 2 * level.Half + .7f)) continue;
            walls.Add(wall);
        }
        if (walls.Count < Math.Min(wanted, 2)) return null;
        level = level with { Walls = [.. walls] };
        if (!cones) return level;
        List<Vector2> places = [];
        for (int t = 0; t < 40 && places.Count < 2 + n / 12; t++)
        {
            var p = new Vector2((random.NextSingle() * 2 - 1) * 3.6f, (random.NextSingle() * 2 - 1) * 3);
            p = new(MathF.Round(p.X, 2), MathF.Round(p.Y, 2));
            if (walls.Any(w => Segments(w, p) < w.R + .6f) || places.Any(o => Vector2.Distance(o, p) < 1) || level.Cars.Any(c => Vector2.Distance(c.Start, p) < 1.7f || Vector2.Distance(c.Bay, p) < 2)) continue;
            places.Add(p);
        }
        return level with { Cones = [.. places] };
    }

    static float Segments(ParkingWall w, Vector2 p) => Tessarine.Games.Drawing.Segments.Distance(p, w.A, w.B);

    static ParkingWall Wall(Random random, bool small)
    {
        float R(float from, float to) => MathF.Round(from + random.NextSingle() * (to - from), 2);
        Vector2 at = new(R(-3.2f, 3.2f), R(-2.9f, 2.9f));
        switch (random.Next(4))
        {
            case 0: return new(at, at, small ? .6f : .65f);
            case 1: // a lawn that swings in from the side
                float x = (random.Next(2) * 2 - 1) * 4.9f, r = R(.9f, 1.5f);
                return new(new(x, at.Y - R(.3f, 1.2f)), new(x, at.Y + R(.3f, 1.2f)), r);
            case 2: return new(at, at + new Vector2(R(1, 2.6f), 0), .42f);
            default: return new(at, at + new Vector2(R(-.5f, .5f), R(1, 2.4f)), .42f);
        }
    }
}
