using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Dots;
using Pieces = Tessarine.Games.Drawing.Segments;

namespace Tessarine.Levels;

/// <summary>Makes trays of friends: whoever joins them in any order by the shortest free way mostly shuts somebody out.</summary>
static class DotsMaker
{
    const int Count = 42, Tries = 3000, Games = 20, Hard = 10;
    /// <summary>Room that a line leaves to others, to balls and to blocks.</summary>
    const float Room = .42f, Balls = .78f, Wood = .24f, Pace = 8;

    [Makes("dots")]
    public static string Make(Wanted w)
    {
        string file = w.Game("drawing/dots/levels/dots.json");
        var levels = new DotsLevel[Count];
        Parallel.For(1, Count + 1, new() { MaxDegreeOfParallelism = 4 }, n => { (levels[n - 1], string note) = Find(n, w.Seed); Console.WriteLine($"{n,3} {note}"); });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, DotsJson.Default.DotsLevel))) + "\n]\n");
        return $"{Count} trays of friends";
    }

    static (DotsLevel, string) Find(int n, int seed)
    {
        (DotsLevel Level, string Note)? best = null;
        int least = 99;
        for (int t = 0; t < Tries; t++)
        {
            Random random = new(seed + n * 10000 + t);
            if (Plan(n, random) is not { } level) continue;
            int careless = 0;
            List<Vector2>[]? way = null;
            for (int g = 0; g < Games; g++) if (Join(level, random, false) is { } won) { careless++; way = won; }
            if (n > 3 && careless > Games * (n > Hard ? .25 : .7) || careless >= least) continue;
            // somebody who looks first goes round others here and there
            for (int g = 0; g < 60 && way == null; g++) way = Join(level, random, true);
            if (way == null) continue;
            least = careless;
            level = level with { Solution = new([.. way.Select(Stroke)]) { InWorld = true } };
            best = (level, $"after {t + 1} plans, careless {careless / (double)Games:0.00}");
            if (n <= Hard || careless <= Games * .2) break;
        }
        return best ?? throw new InvalidOperationException($"no tray {n}");
    }

    static Gesture Stroke(List<Vector2> way) => new([.. way.Select(p => new Vector2(MathF.Round(p.X, 2), MathF.Round(p.Y, 2)))]) { Pause = .3f, Seconds = MathF.Round(FreeWay.Length(way) / Pace, 2) };

    /// <summary>Joins all in any order by the shortest free way, or over another place. Nothing when somebody is shut out.</summary>
    static List<Vector2>[]? Join(DotsLevel level, Random random, bool looks)
    {
        int[] order = [.. Enumerable.Range(0, level.Pairs.Length)];
        random.Shuffle(order);
        List<(int Pair, List<Vector2> Way)> done = [];
        foreach (int i in order)
        {
            var pair = level.Pairs[i];
            FreeWay ways = new(DotsBoard.Low, DotsBoard.High, (a, b) => IsFree(level, i, done, a, b), .3f);
            var way = ways.Find(pair.A, pair.B);
            if (way == null) return null;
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
