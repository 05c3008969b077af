using System.Numerics;
using Tessarine.Games.Drawing.Parking;
using Segments = Tessarine.Games.Drawing.Segments;

namespace Tessarine.Levels;

/// <summary>
/// The players of one car park who know a trick, and one who learns. "Shortest" is the shortest free line; who needn't park is
/// tried tapped and driven.
/// </summary>
sealed class ParkingTricks
{
    /// <summary>A car's way from leg to leg while it waits by scribbling, and what it needs besides until it stands.</summary>
    const float Leg = .6f, Counts = .43f, Settles = .45f;
    const int Routes = 5, Drives = 12;

    readonly ParkingLevel level;
    readonly int count;
    readonly FreeWay free;
    readonly List<Vector2>[] shortest;
    readonly List<List<Vector2>>[] routes;

    public ParkingTricks(ParkingLevel level)
    {
        this.level = level;
        count = level.Cars.Length;
        free = new(Pen.Inside(level, new(-99, -99)), Pen.Inside(level, new(99, 99)), (a, b) => Pen.IsFree(level, a, b));
        shortest = [.. level.Cars.Select(c => free.Find(c.Start, c.Bay) ?? throw new InvalidOperationException($"no way from {c.Start} to {c.Bay}"))];
        ParkingRoutes streets = new(level);
        routes = [.. level.Cars.Select(c => streets.Find(c, Routes))];
    }

    bool Wins(IReadOnlyList<IReadOnlyList<Vector2>> ways, List<int>? hit = null) => ParkingPlayers.Wins(level, ways, hit);

    /// <summary>Everybody drives, or some of those who needn't park are only tapped.</summary>
    IEnumerable<bool[]> Driving() =>
        from mask in Enumerable.Range(0, 1 << count)
        where Enumerable.Range(0, count).All(i => (mask >> i & 1) == 0 || level.Cars[i].IsNotRequired)
        select Enumerable.Range(0, count).Select(i => (mask >> i & 1) == 0).ToArray();

    List<Vector2> Stay(int car) => [level.Cars[car].Start];
    bool Goes(int car, Random random) => !level.Cars[car].IsNotRequired || random.Next(2) == 0;

    static double Share(int games, Func<int, bool> game) => Enumerable.Range(0, games).Count(game) / (double)games;

    // ------------------------------------------------------------------ waiting

    /// <summary>Legs to and fro, across, or in a triangle, that take about so many seconds; back at the place in the end.</summary>
    static IEnumerable<Vector2> Scribble(Vector2 at, Vector2 along, float seconds, int kind)
    {
        int legs = (int)MathF.Ceiling(seconds * MoveManager.moveSpeed / Counts);
        Vector2 a = kind == 1 ? new(-along.Y, along.X) : along, b = new(a.X * .5f - a.Y * .866f, a.X * .866f + a.Y * .5f);
        Vector2[] round = kind == 2 ? [at + a * Leg, at + b * Leg, at] : [at + a * Leg, at];
        for (int i = 0; i < (legs + round.Length - 1) / round.Length * round.Length; i++) yield return round[i % round.Length];
    }

    static Vector2 Ahead(IReadOnlyList<Vector2> way) => Vector2.Normalize(way[1] - way[0]);

    /// <summary>A car can turn there and touch nothing.</summary>
    bool HasRoom(Vector2 p) => Pen.Inside(level, p) == p && level.Walls.All(w => Segments.Distance(p, w.A, w.B) > w.R + level.Half + level.Reach + .06f);

    List<Vector2> Late(int car, float seconds, int kind, bool away)
    {
        var way = shortest[car];
        if (seconds <= 0) return way;
        var start = way[0];
        if (away)
        {
            var ahead = Ahead(way);
            for (int i = 0; i < 16; i++)
            {
                // to both sides of the way in turn
                var (sin, cos) = MathF.SinCos((i + 1) / 2 * (i % 2 * 2 - 1) * MathF.PI / 8);
                Vector2 turned = new(ahead.X * cos - ahead.Y * sin, ahead.X * sin + ahead.Y * cos), place = start + turned * .9f;
                if (!HasRoom(place) || !Pen.IsFree(level, start, place) || free.Find(place, way[^1]) is not { } on) continue;
                return [start, .. Scribble(place, turned, seconds, kind).Prepend(place), .. on.Skip(1)];
            }
        }
        return [start, .. Scribble(start, Ahead(way), seconds, kind), .. way.Skip(1)];
    }

    static IEnumerable<int[]> Orders(int[] cars) => cars.Length < 2 ? [cars] : cars.SelectMany(first => Orders([.. cars.Where(c => c != first)]).Select(rest => (int[])[first, .. rest]));

    // ------------------------------------------------------------------ players

    public bool Short() => Driving().Any(drives => Wins([.. shortest.Select((s, i) => drives[i] ? s : Stay(i))]));

    /// <summary>Shortest lines, one after the other, in any order.</summary>
    public bool Queue() => (
        from drives in Driving()
        from order in Orders([.. Enumerable.Range(0, count).Where(i => drives[i])])
        from kind in Enumerable.Range(0, 3)
        from away in (bool[])[false, true]
        select (drives, order, kind, away)).Any(q =>
        {
            var ways = new List<Vector2>[count];
            for (int i = 0; i < count; i++) ways[i] = Stay(i);
            float wait = 0;
            foreach (int car in q.order)
            {
                ways[car] = Late(car, wait, q.kind, q.away);
                wait += Segments.Length(shortest[car]) / MoveManager.moveSpeed + Settles;
            }
            return Wins(ways);
        });

    public double Stagger(Random random) => Share(100, _ => Wins([.. Enumerable.Range(0, count).Select(i =>
        Goes(i, random) ? Late(i, random.Next(2) == 0 ? 0 : random.NextSingle() * 3, random.Next(3), false) : Stay(i))]));

    /// <summary>All keep to the same side of their shortest line.</summary>
    public bool Keep() => (from side in (int[])[1, -1] from far in (float[])[.5f, .8f, 1.2f] from drives in Driving() select (side, far, drives))
        .Any(k => Wins([.. shortest.Select((s, i) => k.drives[i] ? Aside(s, k.side * k.far) : Stay(i))]));

    List<Vector2> Aside(List<Vector2> way, float right)
    {
        float length = Segments.Length(way), gone = 0;
        List<Vector2> moved = [way[0]];
        for (int i = 1; i < way.Count; i++)
        {
            float piece = Vector2.Distance(way[i - 1], way[i]);
            var ahead = (way[i] - way[i - 1]) / piece;
            for (float at = .4f; at < piece; at += .4f)
            {
                var p = way[i - 1] + ahead * at;
                float end = MathF.Min(1, MathF.Min(gone + at, length - gone - at) / 1.5f), off = right * end;
                for (int t = 0; t < 8 && !Pen.IsFree(level, moved[^1], p + new Vector2(ahead.Y, -ahead.X) * off); t++) off *= .75f;
                moved.Add(p + new Vector2(ahead.Y, -ahead.X) * off);
            }
            gone += piece;
        }
        moved.Add(way[^1]);
        return moved;
    }

    /// <summary>Everybody the same way round the middle, where there is one.</summary>
    public bool Round() => (from turn in (int[])[1, -1] from drives in Driving() select (turn, drives))
        .Any(r => Wins([.. routes.Select((ways, i) => r.drives[i] ? RoundWay(ways, r.turn) : Stay(i))]));

    static List<Vector2> RoundWay(List<List<Vector2>> ways, int turn) => ways.FirstOrDefault(w => Turned(w) * turn > .3f) ?? ways[0];

    static float Turned(List<Vector2> way)
    {
        Vector2 middle = new(0, .2f);
        float all = 0;
        for (int i = 1; i < way.Count; i++)
        {
            Vector2 a = way[i - 1] - middle, b = way[i] - middle;
            all += MathF.Atan2(a.X * b.Y - a.Y * b.X, Vector2.Dot(a, b));
        }
        return all;
    }

    /// <summary>All the same way round, first one way, then the other; after a crash one of the two waits a little longer at the start. Five drives each way.</summary>
    public double RoundPatient(Random random) => Share(60, _ => new[] { 1, -1 }.Any(turn =>
    {
        List<Vector2>[] ways = [.. routes.Select((w, i) => Goes(i, random) ? RoundWay(w, turn) : Stay(i))];
        var waits = new float[count];
        for (int t = 0; t < 5; t++)
        {
            List<int> hit = [];
            if (Wins([.. ways.Select((w, i) => w.Count < 2 ? w : [w[0], .. Scribble(w[0], Ahead(w), waits[i], 0), .. w.Skip(1)])], hit)) return true;
            if (hit.Count > 0) waits[hit[random.Next(hit.Count)]] += .8f;
        }
        return false;
    }));

    /// <summary>Everybody waits in a quiet corner; then they go home one by one.</summary>
    public double Corner(Random random)
    {
        List<Vector2> corners = [];
        for (float y = -6; y <= 6.5f; y += .5f)
            for (float x = -4; x <= 4; x += .5f)
                if (HasRoom(new(x, y)) && level.Cars.All(c => Vector2.Distance(c.Start, new(x, y)) > 1.7f && Vector2.Distance(c.Bay, new(x, y)) > 1.7f)) corners.Add(new(x, y));
        // all ways there and home are needed again and again
        var ways = level.Cars.Select(c => corners.Select(p => (Place: p, There: free.Find(c.Start, p), Home: free.Find(p, c.Bay))).Where(w => w.There != null && w.Home != null)
            .OrderBy(w => Segments.Length(w.There!)).Take(14).ToArray()).ToArray();
        return Share(400, _ =>
        {
            var chosen = new (Vector2 Place, List<Vector2>? There, List<Vector2>? Home)[count];
            var drives = Enumerable.Range(0, count).Select(i => Goes(i, random)).ToArray();
            for (int i = 0; i < count; i++)
            {
                if (!drives[i]) continue;
                var open = ways[i].Where(w => !Enumerable.Range(0, i).Any(k => drives[k] && Vector2.Distance(chosen[k].Place, w.Place) < 2.2f * level.Size)).ToArray();
                if (open.Length == 0) return false;
                chosen[i] = open[random.Next(open.Length)];
            }
            int[] order = [.. Enumerable.Range(0, count).Where(i => drives[i])];
            random.Shuffle(order);
            float Time(List<Vector2> way) => Segments.Length(way) / MoveManager.moveSpeed;
            float now = order.Max(i => Time(chosen[i].There!));
            var lines = Enumerable.Range(0, count).Select(Stay).ToArray();
            foreach (int i in order)
            {
                var (place, there, home) = chosen[i];
                lines[i] = [.. there!, .. Scribble(place, Ahead(home!), now - Time(there!), random.Next(3)), .. home!.Skip(1)];
                now += Time(home!) + Settles;
            }
            return Wins(lines);
        });
    }

    /// <summary>A line over any place, if it isn't much too long.</summary>
    List<Vector2> Any(int car, Random random)
    {
        for (int t = 0; t < 30; t++)
        {
            Vector2 over = new((random.NextSingle() * 2 - 1) * 3.9f, -6 + random.NextSingle() * 12.4f);
            if (!Pen.IsFree(level, over, over) || free.Find(level.Cars[car].Start, over) is not { } there || free.Find(over, level.Cars[car].Bay) is not { } on) continue;
            List<Vector2> way = [.. there, .. on.Skip(1)];
            if (Segments.Length(way) <= 1.9f * Segments.Length(shortest[car]) + 3) return way;
        }
        return shortest[car];
    }

    public double Luck(Random random) => Share(200, _ => Wins([.. Enumerable.Range(0, count).Select(i => Goes(i, random) ? Any(i, random) : Stay(i))]));

    /// <summary>After each crash one of the two gets any other line; five drives.</summary>
    public double Blind(Random random) => Share(100, _ =>
    {
        List<Vector2>[] ways = [.. shortest.Select((s, i) => Goes(i, random) ? s : Stay(i))];
        for (int t = 0; t < 5; t++)
        {
            List<int> hit = [];
            if (Wins(ways, hit)) return true;
            int again = hit.Count > 0 ? hit[random.Next(hit.Count)] : random.Next(count);
            ways[again] = Any(again, random);
        }
        return false;
    });

    /// <summary>Sees the streets: after a crash one of the two takes another of its shortest, and no drive comes twice.</summary>
    public double Learner(Random random)
    {
        // who needn't park can also stay, or just make room
        List<Vector2>[][] choices = [.. routes.Select((ways, i) => level.Cars[i].IsNotRequired ? [Stay(i), .. Asides(i), .. ways.Take(1)] : ways.ToArray())];
        return Share(100, _ =>
        {
            var now = new int[count];
            HashSet<string> driven = [];
            for (int t = 0; t < Drives; t++)
            {
                driven.Add(string.Join(' ', now));
                List<int> hit = [];
                if (Wins([.. now.Select((n, i) => choices[i][n])], hit)) return true;
                for (int k = 0; k < 40; k++)
                {
                    int car = hit.Count > 0 && k < 20 ? hit[random.Next(hit.Count)] : random.Next(count), before = now[car];
                    now[car] = random.Next(choices[car].Length);
                    if (!driven.Contains(string.Join(' ', now))) break;
                    now[car] = before;
                }
            }
            return false;
        });
    }

    /// <summary>A place to each side, well out of the way, where a car is in nobody's bay.</summary>
    IEnumerable<List<Vector2>> Asides(int car)
    {
        var start = level.Cars[car].Start;
        for (int turn = 0; turn < 4; turn++)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 2 + MathF.PI / 4);
            foreach (float far in (float[])[3.5f, 4, 4.5f, 3, 2.5f, 2])
            {
                var p = start + new Vector2(cos, sin) * far;
                if (!HasRoom(p) || level.Cars.Any(c => Vector2.Distance(c.Bay, p) < 2.2f * level.Size || Vector2.Distance(c.Start, p) < 2 * level.Size) || free.Find(start, p) is not { } way) continue;
                yield return way;
                break;
            }
        }
    }
}
