using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Dots;
using Pieces = Tessarine.Games.Drawing.Segments;

namespace Tessarine.Levels;

/// <summary>Makes trays of friends: whoever joins them in any order by the shortest free way mostly shuts somebody out.</summary>
static class DotsMaker
{
    const int Count = 42, Tries = 6000, Choice = 20, Games = 12, Measured = 60, Hard = 10;
    /// <summary>The share of games that a careless player may win after Hard.</summary>
    const double Most = .2;
    /// <summary>Room that a line leaves to others, to balls and to blocks.</summary>
    const float Room = .42f, Balls = .78f, Wood = .24f, Pace = 8;

    [Makes("dots")]
    public static string Make(Wanted w)
    {
        string file = w.Game("drawing/dots/levels/dots.json");
        var levels = new DotsLevel[Count];
        Parallel.For(1, Count + 1, new() { MaxDegreeOfParallelism = 3 }, n => { (levels[n - 1], string note) = Find(n, w.Seed); Console.WriteLine($"{n,3} {note}"); });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, DotsJson.Default.DotsLevel))) + "\n]\n");
        return $"{Count} trays of friends";
    }

    /// <summary>Measures the levels as they are shipped, with other dice than those that chose them.</summary>
    [Makes("dots-table")]
    public static string Table(Wanted w)
    {
        var levels = JsonSerializer.Deserialize(File.ReadAllText(w.Game("drawing/dots/levels/dots.json")), DotsJson.Default.DotsLevelArray)!;
        LevelTable table = new("dots-table", "pairs", "blocks", "moves");
        foreach (var (level, careless, sensible) in levels.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select((l, i) => (l, Careless(l, new(w.Seed - i), Measured), Sensible(l, new(w.Seed + i), out _))))
            table.Add(careless, sensible, level.Pairs.Length, level.Blocks.Length, level.Moves);
        table.Save(w.Beside("drawing/dots.txt"));
        return $"{levels.Length} trays measured, {Measured} games each";
    }

    /// <summary>Of the plans that will do, the one that comes nearest to what this level should be like.</summary>
    static (DotsLevel, string) Find(int n, int seed)
    {
        (DotsLevel Level, string Note)? best = null;
        double least = 99, wished = n > Hard ? Most * (Count - n) / (Count - Hard) : 1 - .6 * (n - 1) / (Hard - 1);
        for (int t = 0, fit = 0; t < Tries && (fit < Choice || best == null); t++)
        {
            Random random = new(seed + n * 10000 + t);
            if (Plan(n, random) is not { } level || n > Hard && Careless(level, random, Games) > Most) continue;
            fit++;
            double careless = Careless(level, random, Measured), off = Math.Abs(careless - wished);
            if (off >= least || n > Hard && careless > Most) continue;
            double sensible = Sensible(level, random, out var way);
            if (way == null || sensible < .5) continue;
            least = off;
            best = (level with { Solution = new([.. way.Select(Stroke)]) { InWorld = true } }, $"plan {t + 1}, careless {careless:0.00}, sensible {sensible:0.00}");
        }
        return best ?? throw new InvalidOperationException($"no tray {n}");
    }

    // ------------------------------------------------------------------ players

    /// <summary>Joins all in any order, each by the shortest free way.</summary>
    static double Careless(DotsLevel level, Random random, int games) =>
        Enumerable.Range(0, games).Count(_ => Join(level, Order(level, random), random, false, out int _) != null) / (double)games;

    /// <summary>Whoever was shut out comes first in the next try, and some lines go round others. His shortest win is the solution.</summary>
    static double Sensible(DotsLevel level, Random random, out List<Vector2>[]? best)
    {
        const int tries = 6;
        int wins = 0;
        best = null;
        for (int g = 0; g < Measured; g++)
        {
            var order = Order(level, random);
            for (int t = 0; t < tries; t++)
            {
                if (Join(level, order, random, t > 1, out int shut) is { } won)
                {
                    wins++;
                    if (best == null || won.Sum(FreeWay.Length) < best.Sum(FreeWay.Length)) best = won;
                    break;
                }
                order = [shut, .. order.Where(i => i != shut)];
            }
        }
        return wins / (double)Measured;
    }

    static int[] Order(DotsLevel level, Random random)
    {
        int[] order = [.. Enumerable.Range(0, level.Pairs.Length)];
        random.Shuffle(order);
        return order;
    }

    static Gesture Stroke(List<Vector2> way) => new([.. way.Select(p => new Vector2(MathF.Round(p.X, 2), MathF.Round(p.Y, 2)))]) { Pause = .3f, Seconds = MathF.Round(FreeWay.Length(way) / Pace, 2) };

    /// <summary>Joins all in that order by the shortest free way, or over another place. Nothing when one is shut out.</summary>
    static List<Vector2>[]? Join(DotsLevel level, int[] order, Random random, bool looks, out int shut)
    {
        shut = -1;
        List<(int Pair, List<Vector2> Way)> done = [];
        foreach (int i in order)
        {
            var pair = level.Pairs[i];
            FreeWay ways = new(DotsBoard.Low, DotsBoard.High, (a, b) => IsFree(level, i, done, a, b), .3f);
            var way = ways.Find(pair.A, pair.B);
            if (way == null) { shut = i; return null; }
            if (looks && random.Next(3) == 0)
            {
                Vector2 over = new((random.NextSingle() * 2 - 1) * 3.4f, DotsBoard.Low.Y + random.NextSingle() * 10.3f);
                if (IsFree(level, i, done, over, over) && ways.Find(pair.A, over) is { } there && ways.Find(over, pair.B) is { } on && !Meets(there, on)) way = [.. there, .. on.Skip(1)];
            }
            done.Add((i, way));
        }
        return [.. done.OrderBy(d => d.Pair).Select(d => d.Way)];
    }

    /// <summary>A way that would come back over itself.</summary>
    static bool Meets(List<Vector2> a, List<Vector2> b)
    {
        for (int i = 1; i < a.Count; i++) for (int k = 1; k < b.Count; k++) if (i < a.Count - 1 || k > 1) if (Pieces.Distance(a[i - 1], a[i], b[k - 1], b[k]) < Room) return true;
        return false;
    }

    static bool IsFree(DotsLevel level, int own, List<(int, List<Vector2> Way)> done, Vector2 a, Vector2 b)
    {
        if (!DotsBoard.IsFree(level, a, b, Wood)) return false;
        for (int i = 0; i < level.Pairs.Length; i++)
            if (i != own && (Pieces.Distance(level.Pairs[i].A, a, b) < Balls || Pieces.Distance(level.Pairs[i].B, a, b) < Balls)) return false;
        foreach (var (_, way) in done) for (int i = 1; i < way.Count; i++) if (Pieces.Distance(a, b, way[i - 1], way[i]) < Room) return false;
        return true;
    }

    // ------------------------------------------------------------------ places

    static DotsLevel? Plan(int n, Random random)
    {
        int pairs = n < 2 ? 2 : n < 5 ? 3 : n < 13 ? 4 : n < 26 ? 5 : 6;
        int blocks = n < 3 ? 0 : 1 + random.Next(n < 15 ? 2 : 3), onRim = n < 4 ? 0 : Math.Min(pairs, 2 + random.Next(pairs - 1));
        List<Vector2> balls = [];
        bool Place(Vector2 p)
        {
            if (balls.Any(b => Vector2.Distance(b, p) < 1.95f)) return false;
            balls.Add(new(MathF.Round(p.X, 2), MathF.Round(p.Y, 2)));
            return true;
        }
        for (int i = 0, t = 0; i < onRim * 2 && t < 200; t++) if (Place(Rim(random.NextSingle()))) i++;
        if (balls.Count < onRim * 2) return null;
        // pairs on the rim must not lie between each other: joined as brackets are
        var rim = balls.OrderBy(Along).ToList();
        List<DotsPair> made = [];
        while (rim.Count > 0)
        {
            int i = random.Next(rim.Count), k = (i + 1) % rim.Count;
            made.Add(new(rim[i], rim[k]));
            rim.RemoveAt(Math.Max(i, k));
            rim.RemoveAt(Math.Min(i, k));
        }
        for (int t = 0; t < 200 && made.Count < pairs; t++)
        {
            int before = balls.Count;
            if (Place(Inside(random)) && Place(Inside(random)) && Vector2.Distance(balls[^1], balls[^2]) > 3) made.Add(new(balls[^2], balls[^1]));
            else balls.RemoveRange(before, balls.Count - before);
        }
        if (made.Count < pairs) return null;
        List<DotsBlock> wood = [];
        for (int t = 0; t < 60 && wood.Count < blocks; t++)
        {
            var a = Inside(random);
            var b = a + (random.Next(2) == 0 ? new Vector2(.6f + random.NextSingle() * 1.6f, 0) : new(0, .6f + random.NextSingle() * 1.6f));
            (a, b) = (new(MathF.Round(a.X, 2), MathF.Round(a.Y, 2)), new(MathF.Round(b.X, 2), MathF.Round(b.Y, 2)));
            if (b.X > 2.9f || b.Y > 4 || balls.Any(p => Pieces.Distance(p, a, b) < 1.3f) || wood.Any(o => Pieces.Distance(a, b, o.A, o.B) < 1.5f)) continue;
            wood.Add(new(a, b));
        }
        var all = made.ToArray();
        random.Shuffle(all);
        return new() { Pairs = all, Blocks = [.. wood], Moves = n <= Hard ? 5 : n <= 25 ? 4 : 3 };
    }

    static Vector2 Inside(Random random) => new((random.NextSingle() * 2 - 1) * 2.6f, DotsBoard.Low.Y + 1 + random.NextSingle() * 8.3f);

    static Vector2 Rim(float t)
    {
        Vector2 low = DotsBoard.Low, high = DotsBoard.High, size = high - low;
        float s = t * 2 * (size.X + size.Y);
        if (s < size.X) return new(low.X + s, low.Y);
        if ((s -= size.X) < size.Y) return new(high.X, low.Y + s);
        if ((s -= size.Y) < size.X) return new(high.X - s, high.Y);
        return new(low.X, high.Y - (s - size.X));
    }

    /// <summary>How far round the rim a place lies.</summary>
    static float Along(Vector2 p)
    {
        var size = DotsBoard.High - DotsBoard.Low;
        if (p.Y <= DotsBoard.Low.Y + .02f) return p.X - DotsBoard.Low.X;
        if (p.X >= DotsBoard.High.X - .02f) return size.X + p.Y - DotsBoard.Low.Y;
        if (p.Y >= DotsBoard.High.Y - .02f) return size.X + size.Y + DotsBoard.High.X - p.X;
        return 2 * size.X + size.Y + DotsBoard.High.Y - p.Y;
    }
}
