using Tessarine.Common;

namespace Tessarine.Levels;

/// <summary>
/// Deals the pairs of <c>pairs.txt</c> into forty levels. Nothing in a level may suit another's partner, no two pairs meet
/// twice, and none comes a third time. The later a level, the less the worlds of its pictures tell.
/// </summary>
static class MatchMaker
{
    const int Count = 40, ThreeWorlds = 12, TwoWorlds = 26;

    sealed record Pair(string A, string B, HashSet<string> Suits)
    {
        public char World { get; } = WorldOf(A);
        public int Uses { get; set; }
        public HashSet<Pair> Met { get; } = [];

        public bool Bears(Pair other) => this != other && !Met.Contains(other)
            && !Suits.Contains(other.A) && !Suits.Contains(other.B) && !other.Suits.Contains(A) && !other.Suits.Contains(B);
    }

    /// <summary>Where the partners of left 0, 1 and 2 stand: however the board is arranged, never all opposite each other.</summary>
    static readonly int[][] orders = [[1, 0, 2], [1, 2, 0], [2, 0, 1]];

    /// <summary>Nobody needs to think about these.</summary>
    static readonly string[] first = ["dog", "key", "sun"];

    static char WorldOf(string name) => Catalogue.Things.Contains(name) ? 't' : Catalogue.Weather.Contains(name) ? 'w' : 'a';

    [Makes("faces")]
    public static string Make(Wanted w) => $"{Write(w.Beside("emoji/pairs.txt"), w.Game("emoji/match/levels/levels.txt"), w.Seed)} levels of pictures to match";

    static int Write(string pairsFile, string levelsFile, int seed)
    {
        for (int n = seed; ; n++)
        {
            if (Deal([.. File.ReadLines(pairsFile).Select(Read)], new(n)) is not { } levels) continue;
            File.WriteAllLines(levelsFile, levels);
            return levels.Count;
        }
    }

    static Pair Read(string line)
    {
        var (pair, suits) = line.Split(':') is [var p, var s] ? (p.Split(", "), s) : throw new FormatException(line);
        foreach (string name in pair) if (!Catalogue.All.Contains(name)) throw new FormatException($"no picture is called {name}");
        return new(pair[0], pair[1], [.. suits.Split(',', StringSplitOptions.TrimEntries)]);
    }

    static List<string>? Deal(Pair[] pairs, Random random)
    {
        List<string> levels = [];
        for (int i = 0; i < Count; i++)
        {
            Pair[]? three = i == 0 ? [.. first.Select(name => pairs.Single(p => p.A == name))] : null;
            for (int tries = 0; three == null && tries < 200; tries++) three = Choose(pairs, Worlds(i, random), random);
            if (three == null) return null;
            foreach (var p in three)
            {
                p.Uses++;
                p.Met.UnionWith(three);
            }
            random.Shuffle(three);
            int[] order = orders[random.Next(orders.Length)];
            string[] left = new string[3], right = new string[3];
            for (int k = 0; k < 3; k++)
            {
                bool turned = random.Next(2) == 0;
                (left[k], right[order[k]]) = turned ? (three[k].B, three[k].A) : (three[k].A, three[k].B);
            }
            levels.Add($"{string.Join(", ", left)} | {string.Join(", ", right)} | {string.Join(' ', order)}");
        }
        return levels;
    }

    static char[] Worlds(int level, Random random)
    {
        if (level < ThreeWorlds) return ['t', 'a', 'w'];
        if (level < TwoWorlds) return random.Next(4) switch { 0 => ['t', 'w', 'w'], 1 => ['a', 'a', 'w'], 2 => ['t', 't', 'a'], _ => ['a', 'a', 't'] };
        char one = "ttaaatwa"[random.Next(8)];
        return [one, one, one];
    }

    static Pair[]? Choose(Pair[] pairs, char[] worlds, Random random)
    {
        List<Pair> chosen = [];
        foreach (char world in worlds)
        {
            var fit = pairs.Where(p => p.World == world && p.Uses < 2 && !chosen.Contains(p) && chosen.All(p.Bears)).ToArray();
            if (fit.Length == 0) return null;
            chosen.Add(fit.OrderBy(p => p.Uses).ThenBy(_ => random.Next()).First());
        }
        return [.. chosen];
    }
}
