using System.Numerics;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>Players of car parks: they draw with the game's own pen, and drive as in the game.</summary>
static class ParkingPlayers
{
    /// <summary>Drives that the sensible player has.</summary>
    const int MostTries = 5;

    public static bool StraightWins(ParkingLevel level) => Wins(level, [.. level.Cars.Select(c => new List<Vector2> { c.Start, c.Bay })]);

    /// <summary>
    /// How often the shortest ways win, and how often somebody who learns from a crash does.
    /// With more careless wins than <paramref name="most"/> the rest isn't measured.
    /// </summary>
    public static (double Careless, double Sensible) Measure(ParkingLevel level, int seed, int games, double most = 1)
    {
        Random random = new(seed);
        var ways = Ways(level);
        List<Vector2>[] shortest = [.. level.Cars.Select(c => ways.Find(c.Start, c.Bay)!)];
        int careless = 0;
        // whoever needn't park is drawn a line or just tapped
        for (int g = 0; g < games; g++)
            if (Wins(level, [.. shortest.Select((s, i) => level.Cars[i].IsNotRequired && g % 2 == 0 ? [s[0]] : Shaken(level, s, random))]) && ++careless > games * most) return (1, 0);
        return (careless / (double)games, Enumerable.Range(0, games).Count(_ => Play(level, ways, shortest, random) != null) / (double)games);
    }

    /// <summary>Every car can get home.</summary>
    public static bool IsOpen(ParkingLevel level)
    {
        var ways = Ways(level);
        return level.Cars.All(c => ways.Find(c.Start, c.Bay) != null);
    }

    /// <summary>The shortest lines found that win, also when they are drawn a little aside.</summary>
    public static List<Vector2>[]? Solve(ParkingLevel level, Random random)
    {
        var ways = Ways(level);
        List<Vector2>[] shortest = [.. level.Cars.Select(c => ways.Find(c.Start, c.Bay)!)];
        return Enumerable.Range(0, 40).Select(_ => Play(level, ways, shortest, random)).OfType<List<Vector2>[]>().OrderBy(w => w.Sum(FreeWay.Length)).FirstOrDefault(w => IsSturdy(level, w));
    }

    static FreeWay Ways(ParkingLevel level)
    {
        Vector2 far = new(99, 99);
        return new(Pen.Inside(level, -far), Pen.Inside(level, far), (a, b) => Pen.IsFree(level, a, b));
    }

    /// <summary>Draws a line for each car with the game's own pen, and drives. Who crashed stands in <paramref name="hit"/>.</summary>
    static bool Wins(ParkingLevel level, IReadOnlyList<List<Vector2>> ways, List<int>? hit = null, Vector2 aside = default, float pace = .1f)
    {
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

    /// <summary>The quicker the finger, the farther apart are the places that the game sees.</summary>
    static readonly float[] paces = [.1f, .117f, .16f, .27f];

    static bool IsSturdy(ParkingLevel level, IReadOnlyList<List<Vector2>> ways)
    {
        for (int i = 0; i < 8; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.PI / 4);
            foreach (float pace in paces) if (!Wins(level, ways, null, new Vector2(x, y) * (i % 2 == 0 ? .12f : .06f), pace)) return false;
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
        List<Vector2>[] now = [.. shortest.Select((s, i) => level.Cars[i].IsNotRequired ? [s[0]] : s)];
        for (int t = 0; t < MostTries; t++)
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
}
