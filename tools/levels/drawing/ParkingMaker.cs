using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>
/// Makes car parks: places at random, kept when the obvious lines crash and a player who then draws one of the two cars
/// anew mostly gets everybody home within five tries. Both get rarer from level to level.
/// </summary>
static class ParkingMaker
{
    const int Count = 36, Tries = 30000, Choice = 12, Games = 12, Measured = 60;
    /// <summary>From here on direct lines lose; after Hard the shortest ways mostly do too.</summary>
    const int Bent = 3, Hard = 10;
    /// <summary>Behind this one nobody wins always without a thought.</summary>
    const int Tame = 5;
    /// <summary>The share of games that a careless player may win then.</summary>
    const double Most = .2;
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
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 3 }, n => { (levels[n - 1], notes[n - 1]) = Find(n, w.Seed); Console.WriteLine($"{n,3} {notes[n - 1]}"); });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, ParkingJson.Default.ParkingLevel))) + "\n]\n");
        return $"{numbers.Length} car parks";
    }

    /// <summary>Measures the levels as they are shipped, with other dice than those that chose them.</summary>
    [Makes("parking-table")]
    public static string Table(Wanted w)
    {
        var levels = JsonSerializer.Deserialize(File.ReadAllText(w.Game("drawing/parking/levels/parking.json")), ParkingJson.Default.ParkingLevelArray)!;
        LevelTable table = new("parking-table", "straight lines", "cars", "walls", "cones");
        foreach (var (level, m) in levels.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select((l, i) => (l, ParkingPlayers.Measure(l, w.Seed - i, Measured))))
            table.Add(m.Careless, m.Sensible, ParkingPlayers.StraightWins(level) ? "win" : "", level.Cars.Length, level.Walls.Count(w => !w.Parked), level.Cones.Length);
        table.Save(w.Beside("drawing/parking.txt"));
        return $"{levels.Length} car parks measured, {Measured} games each";
    }

    /// <summary>Of the plans that will do, the one that comes nearest to what this level should be like.</summary>
    static (ParkingLevel, string) Find(int n, int seed)
    {
        (ParkingLevel Level, string Note)? best = null;
        double least = 99, most = n > Hard ? Most : 1;
        for (int t = 0, fit = 0; t < Tries && (fit < (n > Hard ? Choice : 6 * Choice) || best == null); t++)
        {
            Random random = new(seed + n * 10000 + t);
            if (Plan(n, random) is not { } level || !ParkingPlayers.IsOpen(level) || n >= Bent && ParkingPlayers.StraightWins(level)) continue;
            if (Off(n, ParkingPlayers.Measure(level, t, Games, most)) is not { } off) continue;
            fit++;
            if (off >= least) continue;
            // a few games may flatter a plan: they only choose it
            var sure = ParkingPlayers.Measure(level, -t, Measured, most);
            if (Off(n, sure) is not { } truly || truly >= least || ParkingPlayers.Solve(level, random) is not { } ways) continue;
            least = truly;
            best = (level with { Solution = new([.. ways.Select(Stroke)]) { InWorld = true } }, $"plan {t + 1}, careless {sure.Careless:0.00}, sensible {sure.Sensible:0.00}");
        }
        return best ?? throw new InvalidOperationException($"no car park {n}");
    }

    /// <summary>How far a plan is from the wished one; nothing when it won't do at all.</summary>
    static double? Off(int n, (double Careless, double Sensible) m)
    {
        if (n < Bent) return 1 - m.Careless;
        if (m.Careless > (n > Hard ? Most : n > Tame ? .9 : 1) || m.Sensible < .55) return null;
        double careless = n > Hard ? Most * (Count - n) / (Count - Hard) : 1 - .75 * (n - Bent) / (Hard - Bent), sensible = 1 - .4 * (n - Bent) / (Count - Bent);
        return Math.Abs(m.Careless - careless) + 2 * Math.Abs(m.Sensible - sensible);
    }

    static Gesture Stroke(List<Vector2> way) => new([.. way.Select(p => new Vector2(MathF.Round(p.X, 2), MathF.Round(p.Y, 2)))])
        { Pause = .3f, Seconds = way.Count > 1 ? MathF.Round(FreeWay.Length(way) / Pace, 2) : null };

    // ------------------------------------------------------------------ places

    static ParkingLevel? Plan(int n, Random random)
    {
        int cars = n < 2 ? 1 : n < 7 ? 2 : n < 12 ? 3 : n < 22 ? 4 : 5;
        bool small = cars > 3;
        ParkingLevel level = new() { Cars = new ParkingCar[cars] };
        float[] columns = level.Columns;
        List<Vector2> bays = [.. columns.Select(x => new Vector2(x, ParkingLevel.High))], starts = [.. columns.Select(x => new Vector2(x, ParkingLevel.Low))];
        Vector2[] stalls = [.. bays, .. starts];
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
        level = new() { Cars = [.. Enumerable.Range(0, cars).Select(i => new ParkingCar(from[i], to[i], cones && i % 2 == 0, idle && i == cars - 1))] };
        if (level.Cars.Any(c => MathF.Abs(c.Start.Y - c.Bay.Y) < 4) || level.Cars.Any(a => level.Cars.Any(b => Vector2.Distance(a.Start, b.Bay) < 2.2f || a != b && Vector2.Distance(a.Start, b.Start) < 2.2f))) return null;

        // somebody else stands in every stall that is left
        Vector2 reach = new(0, level.Reach);
        List<ParkingWall> walls = [.. stalls.Where(p => !level.Cars.Any(c => c.Start == p || c.Bay == p)).Select(p => new ParkingWall(p - reach, p + reach, level.Half, true))];
        int parked = walls.Count, wanted = cars > 4 ? 1 + random.Next(2) : n < 3 ? n : n < 8 ? 3 : 2 + random.Next(3);
        for (int t = 0; t < 40 && walls.Count < parked + wanted; t++)
        {
            var wall = Wall(random, small, t < 12);
            bool near = level.Cars.Any(c => Segments(wall, c.Start) < wall.R + level.Half + level.Reach + .35f || Segments(wall, c.Bay) < wall.R + 1.75f);
            // a car fits between any two, or nothing does and it is plain to see
            if (near || walls.Any(o => Tessarine.Games.Drawing.Segments.Distance(wall.A, wall.B, o.A, o.B) - wall.R - o.R < 2 * level.Half + .7f)) continue;
            walls.Add(wall);
        }
        if (walls.Count < parked + Math.Min(wanted, cars > 4 ? 1 : 2)) return null;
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

    static ParkingWall Wall(Random random, bool small, bool lawn)
    {
        float R(float from, float to) => MathF.Round(from + random.NextSingle() * (to - from), 2);
        Vector2 at = new(R(-3.2f, 3.2f), R(-2.9f, 2.9f));
        switch (lawn ? 1 : random.Next(4))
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
