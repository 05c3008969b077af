using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tessarine.Games.Rescue.Rope;
using RopeLevel = Tessarine.Games.Rescue.Rope.Levels;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the rope rescue. The real physics look for the moments at which a plan's cuts win, with room to both
/// sides; then a careless player tries, who cuts any chain at any time.
/// </summary>
static class RopeMaker
{
    /// <summary>Seconds: the grid on which moments are tried, and by which each cut may come too early or too late.</summary>
    const float Grid = .1f, Room = .1f;
    /// <summary>Stage units.</summary>
    const float Aside = 14;
    const float Soonest = .3f, Latest = 4.6f;
    /// <summary>Tries of each player; of far fewer the share is mostly luck.</summary>
    const int Careless = 100, Seeds = 14;
    /// <summary>Levels that cutting everything at once may win, and those without a limit for the careless.</summary>
    const int AllAtOnce = 3, Easy = 10;

    sealed record Made(RopeLevel Level, float Share, string Note, bool Good)
    {
        public float Sensible { get; } = Good ? RopeMaker.Sensibly(Level) : 0;
    }

    [Makes("rope")]
    public static string Make(Wanted w)
    {
        string file = w.Game("rescue/rope/levels/rope.json");
        int count = RopeLayouts.All.Count;
        var made = new Made?[count];
        if (w.Numbers.Length > 0)
        {
            var kept = JsonSerializer.Deserialize(File.ReadAllText(file), RopeJson.Default.LevelsArray)!;
            for (int i = 0; i < Math.Min(count, kept.Length); i++) made[i] = new(kept[i], Try(kept[i], i + 1).Share, "", true);
        }
        int[] wanted = w.Numbers.Length > 0 ? w.Numbers : [.. Enumerable.Range(1, count)];
        Parallel.ForEach(Partitioner.Create(wanted, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            var m = made[n - 1] = One(n, w.Seed);
            Console.WriteLine(FormattableString.Invariant($"{n,3} {RopeLayouts.All[n - 1].Method.Name,-16} {(m.Good ? "" : "BAD ")}{m.Share:0.00} {m.Sensible:0.00} {m.Note}"));
        });
        var table = new LevelTable("rope", "arena", "chains", "swipes");
        for (int i = 0; i < count; i++) if (made[i] is { } m) table.Add(m.Share, m.Sensible, RopeLayouts.All[i].Method.Name, m.Level.Chains.Length, m.Level.Swipes.Length);
        table.Save(w.Beside("rescue/rope.txt"));
        File.WriteAllText(file, "[\n" + string.Join(",\n", made.Where(m => m != null).Select(m => Short(JsonSerializer.Serialize(m!.Level, RopeJson.Default.Levels)))) + "\n]\n");
        return $"{made.Count(m => m is { Good: true })} of {count} good levels, see tools/levels/rescue/rope.txt";
    }

    /// <summary>Without what a level has by itself.</summary>
    static string Short(string json) => Regex.Replace(json, """(?<=[{,])"(?:\w+":\[\]|hint":""|holds":"player"|(?:h|speed|wait|waitTime)":1(?=[,}])),?""", "").Replace(",}", "}", StringComparison.Ordinal);

    static Made One(int n, int seed)
    {
        Made? best = null;
        // an arena stays the same wherever it stands in the list
        int own = RopeLayouts.All[n - 1].Method.Name.Aggregate(0, (sum, letter) => sum * 31 % 9973 + letter);
        for (int t = 0; t < Seeds; t++)
        {
            var random = new Random(seed + own * 100 + t);
            var plan = new RopePlan(random);
            RopeLayouts.All[n - 1](plan);
            bool turned = n > 3 && (own + t) % 3 == 0;
            var level = turned ? RopePlan.Mirror(plan.Done) : plan.Done;
            var script = turned ? [.. plan.Script.Select(c => c with { Chains = [.. c.Chains.Select(RopePlan.Turn)] })] : plan.Script;
            if (Solve(level, script, out string why) is not { } swipes) { if (best is not { Level.Swipes.Length: > 0 }) best = new(level, 0, $"no solution: {why}", false); continue; }
            level = level with { Swipes = [.. swipes] };
            if (n > AllAtOnce && RopeTrial.Wins(level, RopeTrial.AllAtOnce(level)) != false) { best = new(level, 1, "all at once wins", false); continue; }
            var (share, endless) = Try(level, n);
            var now = new Made(level, share, endless ? $"ENDLESS, {why}" : why, !endless && (n <= Easy || share <= .25f));
            if (now.Good) return now;
            if (best == null || !best.Good && now.Share <= best.Share || best.Level.Swipes.Length == 0) best = now;
        }
        return best!;
    }

    /// <summary>Cut after cut: the middle of the longest time in which he lives on, or wins with the last.</summary>
    static List<Swipe>? Solve(RopeLevel level, IReadOnlyList<RopeCut> script, out string note)
    {
        List<Swipe> done = [];
        float now = 0;
        note = "";
        for (int k = 0; k < script.Count; k++)
        {
            bool last = k == script.Count - 1;
            List<Swipe> With(float wait) => [.. done, RopeTrial.Cut(script[k].Chains, now + wait)];
            bool Good(float wait) => RopeTrial.Wins(level, With(wait), brief: !last) == (last ? true : null);
            float at;
            if (script[k].Wait is { } fixedWait) { at = fixedWait; if (!Good(at)) { note += $"cut {k + 1} fails"; return null; } }
            else
            {
                List<float> window = [], longest = [];
                for (float t = Soonest; t <= Latest && longest.Count < 7; t += Grid)
                {
                    if (Good(t)) window.Add(t); else window = [];
                    if (window.Count > longest.Count) longest = [.. window];
                }
                if (longest.Count < 3) { note += $"cut {k + 1} has {longest.Count}"; return null; }
                at = MathF.Round((longest[0] + longest[^1]) / 2, 2);
                note += FormattableString.Invariant($"{longest[0]:0.0}-{longest[^1]:0.0} ");
            }
            done = With(at);
            now = done[^1].At;
        }
        // every swipe a little late, and a little early
        foreach (float late in new[] { Room, -Room * .5f }) if (RopeTrial.Wins(level, done, late) != true) { note += $"fails when {late} late"; return null; }
        foreach (var aside in new Vector2[] { new(Aside, 0), new(-Aside, 0), new(0, Aside), new(0, -Aside) }) if (RopeTrial.Wins(level, done, aside: aside) != true) { note += $"fails {aside} aside"; return null; }
        return done;
    }

    /// <summary>Who knows what to cut after what, but not when.</summary>
    static float Sensibly(RopeLevel level) => Tries.Average(i =>
    {
        var chance = new Random(i);
        float now = 0;
        return RopeTrial.Wins(level, [.. level.Swipes.Select(s => s with { At = now += .5f + 2.1f * chance.NextSingle() })]) == true ? 1f : 0;
    });

    static ParallelQuery<int> Tries => ParallelEnumerable.Range(0, Careless).WithDegreeOfParallelism(3);

    static (float Share, bool Endless) Try(RopeLevel level, int seed)
    {
        bool?[] ends = [.. Tries.Select(i => RopeTrial.Blindly(level, new Random(seed * 1000 + i)))];
        return (ends.Count(e => e == true) / (float)Careless, ends.Contains(null));
    }
}
