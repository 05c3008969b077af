using System.Collections.Concurrent;
using System.Text.Json;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// Wood screw levels: pictures that keep to the rules and are won in the real physics. The smallest ones come first, with
/// room for everything; each of the others is made a puzzle that hardly anybody wins without thinking. Pictures that
/// resist that are the breathers between them.
/// </summary>
static class WoodMaker
{
    const int Tries = 8, Enough = 2, MostMoves = 30, MostFree = 10, LockFrom = 7, LockBelow = 320, LockClear = 78;
    /// <summary>A deal that too many of the first few games win is dropped at once.</summary>
    const int Glance = 5, FewGames = 16, Games = 60, SensibleGames = 20;
    const float LongestPlay = 115;
    const int Breath = 2;
    const int Gentle = 10, Rounds = 4, Deals = 6, Changes = 200, Plans = 8, MustWin = 4, Threads = 3;
    const float MostLuck = .25f, EasyLuck = .75f;
    /// <summary>How often the last of the gentle levels may be won without thinking: they lead over to the puzzles.</summary>
    static readonly float[] leadOver = [.7f, .55f, .4f];
    const float LeadStep = .15f;
    /// <summary>Of many deals the luckiest pass, so a new one has to stay below the limit.</summary>
    const float Aim = .2f, LeastSense = .3f;
    /// <summary>The table tells of other games than those by which a deal was chosen.</summary>
    const int Fresh = 10_000;
    /// <summary>How many moves a level without luck is worth.</summary>
    const float ThoughtInMoves = 16;
    static readonly float[] paces = [.3f, .2f, .5f, .9f, 1.6f];

    /// <param name="Luck">The share of games that are won without thinking.</param>
    /// <param name="Sense">The share that somebody wins who sees what each move will do. Nothing where it wasn't measured.</param>
    sealed record Made(WoodLevel Level, float Seconds, float Luck, float? Sense)
    {
        public float Effort => WoodPlayer.Moves(Level.Solution) + Level.Planks.Length / 2f + ThoughtInMoves * (1 - Luck);
        public bool IsHard => Luck <= MostLuck;
    }

    /// <summary>All pictures take an hour; with names behind it only those are made anew, the others stay as they are.</summary>
    [Makes("wood")]
    public static string Make(Wanted w) => Change(w, (picture, aim, shipped) => Make(picture, w.Seed, aim, shipped));

    /// <summary>The levels stay as they are; how often they are won without thinking is measured again.</summary>
    [Makes("woodluck")]
    public static string Measure(Wanted w) =>
        Change(w, (_, _, shipped) => shipped == null ? null : shipped with { Luck = Luck(shipped.Level, w.Seed + Fresh), Sense = Sense(shipped.Level, w.Seed + Fresh) });

    static string Change(Wanted w, Func<WoodLevel, float?, Made?, Made?> change)
    {
        string file = w.Game("sorting/woodscrews/levels/woodscrews.json"), table = w.Beside("sorting/woodscrews.txt");
        WoodLevel[] pictures = [.. WoodPictures.Read(w.Beside("sorting/wood/pictures.txt")).OrderBy(p => p.Planks.Length + Screws(p))];
        var made = Shipped(file, table);
        var wanted = pictures.Index().Where(p => w.More.Count == 0 || w.More.Contains(p.Item.Name));
        Parallel.ForEach(Partitioner.Create(wanted, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = Threads }, p =>
        {
            Made? shipped;
            lock (made) shipped = made.GetValueOrDefault(p.Item.Name);
            var level = change(p.Item, p.Index >= Gentle ? Aim : p.Index >= Gentle - leadOver.Length ? leadOver[^(Gentle - p.Index)] : null, shipped);
            lock (made)
            {
                if (level != null) made[p.Item.Name] = level;
                // whoever stops it keeps what it has found so far
                Save();
            }
        });
        return $"{made.Count} wood screw levels, see tools/levels/sorting/woodscrews.txt";

        void Save()
        {
            var levels = Course([.. pictures.Select(p => made.GetValueOrDefault(p.Name)).OfType<Made>()]);
            File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(m => JsonSerializer.Serialize(m.Level, WoodJson.Default.WoodLevel))) + "\n]\n");
            Report(levels).Save(table);
        }
    }

    /// <summary>The levels as they are, with what the table knows of them.</summary>
    static Dictionary<string, Made> Shipped(string file, string table)
    {
        string[] lines = File.ReadAllLines(table);
        string head = lines.First(l => l.StartsWith("level"));
        return JsonSerializer.Deserialize(File.ReadAllText(file), WoodJson.Default.WoodLevelArray)!.Select(l =>
        {
            string line = lines.First(line => line.EndsWith($"  {l.Name}"));
            return new Made(l, Cell("seconds") ?? 0, Cell("careless") ?? 1, Cell("sensible"));

            float? Cell(string column) => line[..(head.IndexOf(column) + column.Length)].Split(' ')[^1] is { Length: > 0 } text ? float.Parse(text) : null;
        }).ToDictionary(m => m.Level.Name);
    }

    /// <summary>Harder and harder in waves: after each level that is harder than the last comes an easier one, after the hardest of a wave a breather.</summary>
    static List<Made> Course(List<Made> made)
    {
        var rest = made.Skip(Gentle).OrderBy(m => m.Effort).ToLookup(m => m.IsHard);
        Made[] hard = [.. rest[true]], easy = [.. rest[false]];
        var levels = made.Take(Gentle).OrderBy(m => m.Effort).ToList();
        for (int wave = 0, next = 0; wave <= easy.Length; wave++)
        {
            int end = hard.Length * (wave + 1) / (easy.Length + 1);
            Made[] one = hard[next..end];
            for (int i = 0; i + 2 < one.Length; i += 2) (one[i], one[i + 1]) = (one[i + 1], one[i]);
            levels.AddRange([.. one, .. easy.Skip(wave).Take(1)]);
            next = end;
        }
        return levels;
    }

    static int Screws(WoodLevel level) => level.Holes.Count(h => h.Screw);

    static Made? Make(WoodLevel picture, int seed, float? aim, Made? shipped)
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        var faults = WoodCheck.Faults(picture);
        if (faults.Count == 0 && !WoodPlayer.IsStill(picture)) faults.Add("something moves before the first tap");
        if (faults.Count > 0)
        {
            Console.WriteLine($"{picture.Name}:\n  {string.Join("\n  ", faults)}");
            return null;
        }
        var made = (aim is { } most ? Hard(picture, seed, most, shipped?.Level) : null) ?? Drawn(picture, seed);
        if (aim != null && shipped != null && made is not { IsHard: true } && !(made?.Luck < shipped.Luck))
        {
            Console.WriteLine($"{picture.Name}: no harder deal, it stays as it was ({clock.Elapsed.TotalSeconds:0} s)");
            return shipped;
        }
        Console.WriteLine($"{picture.Name}: {(made == null ? "nobody won it" : $"{WoodPlayer.Moves(made.Level.Solution)} moves with luck {made.Luck:0.00}")}, {clock.Elapsed.TotalSeconds:0} s");
        return made;
    }

    /// <summary>The hardest of the shipped level and some new deals, changed until it asks for thought. Nothing when it never does.</summary>
    static Made? Hard(WoodLevel picture, int seed, float aim, WoodLevel? shipped)
    {
        float least = aim > Aim ? aim - LeadStep : 0;
        var tight = new WoodTight(picture);
        for (int round = 0; round < Rounds; round++)
        {
            var random = new Random(ScrewMaker.HashCode(seed, round));
            var (level, ease) = (picture, float.MaxValue);
            int few = seed + Games;
            if (shipped != null) Look(shipped with { Holes = [.. shipped.Holes.Where(h => !h.Locked || picture.Holes.Contains(h))] });
            for (int deal = 0; deal < Deals; deal++) Look(tight.Deal(random));
            for (int change = 0; change < Changes; change++)
            {
                if (!Look(tight.Change(level, random)) || ease > aim) continue;
                float luck = LuckAtMost(aim, level, seed);
                if (luck >= least && luck <= aim && Solved(level, seed, luck) is { Sense: >= LeastSense } made) return made;
                // the few games have flattered it: others judge from now on
                ease = MathF.Max(ease, luck);
                few += FewGames;
            }

            bool Look(WoodLevel next)
            {
                if (next.Holes.ToHashSet().SetEquals(level.Holes) || WoodCheck.Faults(next).Count > 0) return false;
                var plan = new WoodPlan(next);
                if (plan.Solve(plan.Start, random) == null) return false;
                float its = Ease(next, few, ease);
                if (its > ease || its < least) return false;
                (level, ease) = (next, its);
                return true;
            }
        }
        return null;
    }

    /// <summary>
    /// How far the level is from a fair puzzle: games won without thinking, the quick ones most, and games that somebody loses who
    /// plans ahead. It may stop counting above a limit.
    /// </summary>
    static float Ease(WoodLevel level, int seed, float limit)
    {
        var (leant, pinned) = (0f, 0f);
        for (int i = 0; i < FewGames; i++)
        {
            leant += Ease(true, i);
            pinned += Ease(false, i);
            if (MathF.Max(leant, pinned) > limit * (i < Glance ? Glance : FewGames)) return float.MaxValue;
        }
        int won = 0;
        for (int i = 0; i < Plans && won < MustWin; i++) if (WoodPlayer.Play(level, seed + i) != null) won++;
        return won == 0 ? float.MaxValue : MathF.Max(leant, pinned) / FewGames + 1 - won / (float)MustWin;

        float Ease(bool leant, int game) => WoodPlayer.WinsByChance(level, seed + game, leant) is { } seconds ? 1 - seconds / (2 * WoodLevels.Seconds) : 0;
    }

    /// <summary>
    /// The picture as it is, with so many free holes that most games are won, but not fewer than it was drawn with where all
    /// of them are.
    /// </summary>
    static Made? Drawn(WoodLevel picture, int seed)
    {
        int own = picture.Holes.Count(h => !h.Screw && !h.Locked);
        Made? best = null;
        for (int free = 1; free <= MostFree && WithFree(picture, free) is { } level; free++)
        {
            float luck = Luck(level, seed);
            if (luck >= (best?.Luck ?? 0) && Solved(level, seed, luck) is { } made) best = made;
            if (best?.Luck >= EasyLuck && (best.Luck < 1 || free >= own)) break;
        }
        return best;
    }

    static Made? Solved(WoodLevel level, int seed, float luck) =>
        Solve(level, seed) is { } best ? new(Locked(level, WoodPlayer.Moves(best.Taps)) with { Solution = best.Taps }, best.Seconds, luck, Sense(level, seed)) : null;

    /// <summary>The picture's own free holes first, then where there is room.</summary>
    static WoodLevel? WithFree(WoodLevel picture, int free)
    {
        var level = picture with { Holes = [.. picture.Holes.Where(h => h.Screw || h.Locked), .. picture.Holes.Where(h => !h.Screw && !h.Locked).Take(free)] };
        for (int n = level.Holes.Count(h => !h.Screw && !h.Locked); n < free; n++)
        {
            if (WoodCheck.Room(level) is not [var hole, ..]) return null;
            level = level with { Holes = [.. level.Holes, hole] };
        }
        return level;
    }

    /// <summary>The shortest of the first solutions that hold at every pace.</summary>
    static WoodPlayer.Game? Solve(WoodLevel level, int seed)
    {
        var games = new List<WoodPlayer.Game>();
        for (int i = 0; i < Tries && games.Count < Enough; i++)
            if (WoodPlayer.Play(level, seed + i) is { Seconds: < LongestPlay } g && WoodPlayer.Moves(g.Taps) <= MostMoves)
            {
                // where a plank swings on, the solution takes a breath before each move
                int[][] ways = [g.Taps, [.. g.Taps.Where(t => t >= 0).Chunk(2).SelectMany(move => (int[])[-Breath, .. move])]];
                if (Array.Find(ways, taps => paces.All(p => WoodPlayer.Proves(level, taps, p))) is { } taps) games.Add(g with { Taps = taps });
            }
        return games.MinBy(g => WoodPlayer.Moves(g.Taps));
    }

    /// <summary>Of the two careless players the one who wins more often.</summary>
    static float Luck(WoodLevel level, int seed) => MathF.Max(LuckAtMost(1, level, seed, true), LuckAtMost(1, level, seed, false));

    static float Sense(WoodLevel level, int seed) => Enumerable.Range(seed, SensibleGames).Count(s => WoodPlayer.Play(level, s) != null) / (float)SensibleGames;

    /// <summary>The same, but it counts no further once the limit is passed.</summary>
    static float LuckAtMost(float most, WoodLevel level, int seed) =>
        LuckAtMost(most, level, seed, true) is var luck && luck > most ? luck : MathF.Max(luck, LuckAtMost(most, level, seed, false));

    static float LuckAtMost(float most, WoodLevel level, int seed, bool leant)
    {
        int won = 0;
        for (int i = 1; i <= Games; i++)
        {
            if (WoodPlayer.WinsByChance(level, seed + i, leant) != null) won++;
            if (won > most * Math.Max(FewGames, i) + 1) return won / (float)i;
        }
        return won / (float)Games;
    }

    /// <summary>Longer levels offer one more hole for a short pause; no solution needs it.</summary>
    static WoodLevel Locked(WoodLevel level, int moves) =>
        moves >= LockFrom && !level.Holes.Any(h => h.Locked) && WoodCheck.Room(level, LockClear).Find(h => h.Y > LockBelow) is { } hole
            ? level with { Holes = [.. level.Holes, hole with { Locked = true }] } : level;

    /// <summary>Seconds: the length of the shipped solution, played calmly.</summary>
    static LevelTable Report(List<Made> levels)
    {
        var table = new LevelTable("wood", "planks", "screws", "free", "moves", "seconds", "mood", "picture");
        foreach (var (i, m) in levels.Index())
        {
            var (l, seconds, luck, sense) = m;
            table.Add(luck, sense, l.Planks.Length, Screws(l), l.Holes.Count(h => !h.Screw && !h.Locked), WoodPlayer.Moves(l.Solution), $"{seconds:0}", i < Gentle || !m.IsHard ? "easy" : "", l.Name);
        }
        return table;
    }
}
