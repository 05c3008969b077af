using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Levels;

/// <summary>
/// Finds the hint strokes of the glass levels: random strokes are replayed, the best ones changed a little and replayed
/// again, until one wins however it is shifted. The levels themselves are written by hand.
/// </summary>
static class GlassMaker
{
    const int First = 100, Rounds = 8, Parents = 6, Children = 7;
    /// <summary>Seconds after which a stroke that has not won is no hint.</summary>
    const float Room = 4.2f, Patience = 4.5f;

    /// <summary>Stage units.</summary>
    static readonly Vector2[] Shifts = [default, new(11, 0), new(-11, 0), new(0, 11), new(0, -11), new(11, 11), new(-11, -11)];
    static readonly Engine.Program Program = App.Collection.Program();

    /// <summary>Checks the hints of the named levels (or all) and seeks new ones where they fail.</summary>
    [Makes("glass")]
    public static string Run(Wanted wanted)
    {
        string file = wanted.Game("drawing/glass/levels/glass.json");
        int[] numbers = wanted.Numbers;
        var levels = JsonSerializer.Deserialize(File.ReadAllText(file), GlassJson.Default.GlassLevelArray)!;
        if (numbers.Length == 0) numbers = [.. Enumerable.Range(1, levels.Length)];
        foreach (int n in numbers)
        {
            var level = levels[n - 1];
            string how = "kept";
            if (!Holds(n, level.Solution.FirstWay))
            {
                var found = Search(n, level, out var best);
                how = found == null ? FormattableString.Invariant($"NO HINT, best {best.Score:0.0} {string.Join(" ", best.Stroke ?? [])}") : "new hint";
                if (found != null) Write(file, n, found);
                level.Solution = found == null ? new() : GlassTrial.Line(found);
            }
            var t = level.Solution.Touches.Count > 0 ? Play(n, level.Solution.FirstWay) : default;
            bool free = GlassTrial.Play(n, GlassTrial.Corner, program: Program).Won;
            Console.WriteLine($"{n,3} {how,-14} first drop {t.FirstDrop:0.0} s, full after {t.FullAfter:0.0} s, ink {t.Ink}, forgives {(t.Won ? Forgives(n, level.Solution.FirstWay) : 0)} %{(free ? "  WINS BY ITSELF" : "")}");
        }
        return $"{numbers.Length} glass levels checked";
    }

    const int From = 11, Hands = 40;
    /// <summary>What each cheap player may win of the levels from there on.</summary>
    static readonly (string, int?)[] limits = [("ramp", 6), ("flat", 6), ("v", 10), ("u", 8), ("roof", 10), ("long", 8), ("hook", 10), ("wall", 6), ("pegs", 10), ("bar", 12), ("round", 12)];

    /// <summary>The careless player draws straight from a tap to the glass, the sensible one what the hint shows, with a trembling hand.</summary>
    [Makes("glass-table")]
    public static string Table(Wanted wanted)
    {
        LevelTable table = new("glass-table", "pieces");
        Tricks tricks = new("glass-table", From, limits);
        var rows = Enumerable.Range(1, GlassLevels.Count).AsParallel().AsOrdered().WithDegreeOfParallelism(4).Select(n =>
        {
            var level = GlassLevels.Get(n);
            bool Wins(Vector2[] way) => GlassTrial.Play(n, GlassTrial.Line(way), program: Program).Won;
            bool[] cheap = [.. GlassTrial.Cheap(level).Select(p => p.Tries).Append(GlassPlayers.Bar()).Append(GlassPlayers.Round(level)).Select(tries => tries.Any(Wins))];
            var row = (Straight: GlassTrial.StraightLines(level).Average(l => Wins(l) ? 1 : 0.0), Hand: Trembling(level.Solution.FirstWay, new(n)).Count(Wins) / (double)Hands, cheap);
            Console.WriteLine($"{n,3} hand {row.Hand * Hands:0}, won by {string.Join(' ', limits.Where((_, i) => cheap[i]).Select(l => l.Item1))}");
            return row;
        }).ToArray();
        for (int n = 1; n <= rows.Length; n++)
        {
            table.Add(rows[n - 1].Straight, rows[n - 1].Hand, string.Join(' ', GlassLevels.Get(n).Pieces.Select(p => p.Kind).Distinct()));
            tricks.Add(n, rows[n - 1].cheap);
        }
        table.Save(wanted.Beside("drawing/glass.txt"));
        tricks.Save(wanted, "drawing/glass");
        return $"{GlassLevels.Count} glass levels measured";
    }

    /// <summary>Eight miss the place, one to each side; the others follow a slow wave across and another one up and down.</summary>
    static IEnumerable<Vector2[]> Trembling(IReadOnlyList<Vector2> way, Random random)
    {
        const float aside = 30 / Field.Unit, wave = 21 / Field.Unit;
        for (int i = 0; i < Hands; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            float p = random.NextSingle() * MathF.Tau, q = random.NextSingle() * MathF.Tau, u = 3 + 5 * random.NextSingle(), v = 3 + 5 * random.NextSingle(), s = 0;
            yield return [.. way.Select((at, k) =>
            {
                if (i < 8) return at + aside * new Vector2(cos, sin);
                if (k > 0) s += Vector2.Distance(way[k - 1], at);
                return at + wave * new Vector2(MathF.Cos(p + MathF.Tau * s / u), MathF.Sin(q + MathF.Tau * s / v));
            })];
        }
    }

    static Trial Play(int n, IReadOnlyList<Vector2> stroke, Vector2 shift = default, int seed = 1, float wait = 0) =>
        GlassTrial.Play(n, GlassTrial.Line(stroke), shift, seed, wait, Program, Patience);

    /// <summary>Wins with every shift, chance and start, in time, and never touches an obstacle.</summary>
    static bool Holds(int n, IReadOnlyList<Vector2> stroke)
    {
        if (stroke.Count < 2 || !Good(Play(n, stroke))) return false;
        bool moves = GlassLevels.Get(n).Wanders;
        var trials = Shifts.Skip(1).Select(s => (s, 1, 0f)).Concat([(default(Vector2), 2, 0f), (default, 3, .5f)]).Concat(moves ? [(default, 1, .7f), (default, 1, 1.4f), (default, 1, 2.3f), (default, 1, 3.1f)] : []);
        return trials.AsParallel().All(t => Good(Play(n, stroke, t.Item1, t.Item2, t.Item3), t.Item1 == default));

        static bool Good(Trial t, bool clear = true) => t is { Won: true, FirstDrop: <= 1.95f } && (t.Clear || !clear);
    }

    /// <summary>How many in a hundred strokes that are only roughly like the hint win as well: below 50 a level is fiddly.</summary>
    static int Forgives(int n, IReadOnlyList<Vector2> stroke)
    {
        const int tries = 20;
        var random = new Random(n);
        var rough = Enumerable.Range(0, tries).Select(_ =>
        {
            var aside = new Vector2(Spread(random, .4f), Spread(random, .4f));
            return Round(stroke.Select(p => p + aside + new Vector2(Spread(random, .3f), Spread(random, .3f))));
        }).ToArray();
        return rough.AsParallel().WithDegreeOfParallelism(3).Count(s => Play(n, s).Won) * 100 / tries;
    }

    static Vector2[]? Search(int n, GlassLevel level, out (float Score, Vector2[]? Stroke) best)
    {
        best = default;
        var random = new Random(n);
        var tried = new ConcurrentBag<(float Score, Vector2[] Stroke)>();
        List<Vector2[]> next = [.. Enumerable.Range(0, First).Select(_ => Guess(level, random))];
        for (int round = 0; round < Rounds; round++)
        {
            next.AsParallel().ForAll(s => tried.Add((Score(n, s), s)));
            var all = tried.OrderByDescending(t => t.Score).ToList();
            best = all[0];
            foreach (var b in all.TakeWhile(b => b.Score > 100).Take(6)) if (Holds(n, b.Stroke)) return b.Stroke;
            next = [.. all.Take(Parents).SelectMany(b => Enumerable.Range(0, Children).Select(_ => Change(b.Stroke, random)))];
            next.AddRange(Enumerable.Range(0, 14).Select(_ => Guess(level, random)));
        }
        return null;
    }

    /// <summary>A win counts most, then its speed and the shortness of the stroke; before that, the drops that came in.</summary>
    static float Score(int n, Vector2[] stroke)
    {
        var t = Play(n, stroke);
        if (!t.Clear) return -1;
        float length = 0;
        for (int i = 1; i < stroke.Length; i++) length += Vector2.Distance(stroke[i - 1], stroke[i]);
        // a hint should look like something a player would think of: no sharp corners
        for (int i = 2; i < stroke.Length; i++)
            length += 3 * (1 - Vector2.Dot(Vector2.Normalize(stroke[i - 1] - stroke[i - 2]), Vector2.Normalize(stroke[i] - stroke[i - 1])));
        return t.Won ? 100 + 20 / t.FullAfter - length - (t.FirstDrop > 1.9f ? 100 : 0) : t.Drops - length * .1f;
    }

    /// <summary>Somewhere between a tap and the glass, two to four points.</summary>
    static Vector2[] Guess(GlassLevel level, Random random)
    {
        var tap = level.Taps[random.Next(level.Taps.Length)];
        var from = new Vector2(tap.X + Spread(random, 1.6f), tap.Y - 1 - random.NextSingle() * 5);
        var to = new Vector2(level.Glass.X + Spread(random, 2.6f), level.Glass.Y + 3.2f + random.NextSingle() * 3);
        if (random.Next(5) == 0) (from, to) = (Any(random), Any(random));
        List<Vector2> points = [from];
        int between = random.Next(3);
        for (int i = 1; i <= between; i++) points.Add(Vector2.Lerp(from, to, i / (between + 1f)) + new Vector2(Spread(random, 1), Spread(random, 1)));
        points.Add(to);
        return Round(points);
    }

    static Vector2[] Change(Vector2[] stroke, Random random)
    {
        float far = random.Next(3) switch { 0 => .15f, 1 => .5f, _ => 1.1f };
        var by = random.Next(2) == 0 ? new Vector2(Spread(random, far), Spread(random, far)) : default;
        return Round(stroke.Select(p => p + by + (random.Next(2) == 0 ? new Vector2(Spread(random, far), Spread(random, far)) : default)));
    }

    static Vector2 Any(Random r) => new(Spread(r, Room), -5 + 10 * r.NextSingle());
    static float Spread(Random r, float far) => (r.NextSingle() * 2 - 1) * far;
    static Vector2[] Round(IEnumerable<Vector2> points) =>
        [.. points.Select(p => new Vector2(MathF.Round(Math.Clamp(p.X, -Room, Room), 2), MathF.Round(Math.Clamp(p.Y, -5.3f, 5.3f), 2)))];

    // ------------------------------------------------------------------ the file: one line a level

    /// <summary>Changes nothing but the hint of that level.</summary>
    static void Write(string file, int n, Vector2[] stroke)
    {
        string[] lines = File.ReadAllLines(file);
        lines[n] = Regex.Replace(lines[n], "\"solution\":\"[^\"]*\"", $"\"solution\":\"{GlassTrial.Line(stroke)}\"");
        File.WriteAllLines(file, lines);
    }
}
