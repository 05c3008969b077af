using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

sealed record MadeLevel(ScrewWish Wish, StackLevel Level, StackStep[] Solution, double Effort, double WinRate);

/// <summary>Deals boards for a wish, keeps those it can win and takes the one whose effort suits the mood.</summary>
static class ScrewMaker
{
    const int Deals = 80, QuickTries = 200, Tries = 2000;
    // from here on, thoughtless play must lose at least three tries in four, easy levels excepted; a little is left for chance
    const int FirstStrictLevel = 21;
    const double MostLuck = .2, LuckAllowed = .25;
    const double EasyRank = .25, PlainRank = .5, HardRank = .9;
    // a bomb outlasts the solution's way to its colour by this factor, and two moves
    const double EasyFuse = 2.2, PlainFuse = 1.7, HardFuse = 1.35;

    public static MadeLevel Make(ScrewWish wish, int seed)
    {
        if (wish.Level == 1) return ByHand(wish);
        var found = new List<MadeLevel>();
        for (int deal = 0; deal < Deals || found.Count == 0 && deal < 50 * Deals; deal++)
            if (Try(wish, new Random(HashCode(seed, wish.Level, deal))) is { } made && (!IsStrict(wish) || made.WinRate <= MostLuck)) found.Add(made);
        if (found.Count == 0) throw new InvalidOperationException($"level {wish.Level}: no deal suits {wish}");

        found.Sort((a, b) => a.Effort.CompareTo(b.Effort));
        double rank = wish.Mood switch { Mood.Easy => EasyRank, Mood.Hard => HardRank, _ => PlainRank };
        var chosen = found[(int)(rank * (found.Count - 1))];
        chosen = chosen with { WinRate = RandomPlay.WinRate(new(chosen.Level), Tries, seed) };
        return !IsStrict(wish) || chosen.WinRate <= LuckAllowed ? chosen : throw new InvalidOperationException($"level {wish.Level} is won by luck: {chosen.WinRate}");
    }

    static bool IsStrict(ScrewWish wish) => wish.Level >= FirstStrictLevel && wish.Mood != Mood.Easy;

    /// <summary>Two posts of four with two pieces each, all of one colour.</summary>
    static MadeLevel ByHand(ScrewWish wish) =>
        new(wish, new(new StackPost(4, 0, 0), new StackPost(4, 0, 0)), [new(0, 1)], 1, 1);

    static MadeLevel? Try(ScrewWish wish, Random random)
    {
        var colours = Palette(wish, random);
        var level = Deal.Posts(random, [.. colours, .. colours[..wish.Twins]], wish.Capacity, wish.Empty, wish.Spread);
        level = level with { Obstacles = Locks(level, wish.Locks, random) };
        if (StackSolver.Solve(new(level)) is not { } solution) return null;
        if (wish.Locks > 0 && !LocksMatter(level, solution)) return null;
        if (wish.Bombs > 0)
        {
            if (Bombs(level, solution, wish, random) is not { } bombs) return null;
            level = level with { Obstacles = [.. bombs, .. level.Obstacles] };
        }
        if ((StackCheck.Fault(level) ?? StackCheck.Fault(level, solution)) != null) return null;
        var board = new StackBoard(level);
        return new(wish, level, solution, RandomPlay.Effort(board, 1), RandomPlay.WinRate(board, QuickTries, 1));
    }

    /// <summary>Any of the colours met so far, the newest always among them.</summary>
    static int[] Palette(ScrewWish wish, Random random)
    {
        int met = ScrewPlan.Wishes.Take(wish.Level).Max(w => w.Colours);
        int[] others = [.. Enumerable.Range(0, met - 1)];
        random.Shuffle(others);
        int[] colours = [met - 1, .. others.Take(wish.Colours - 1)];
        random.Shuffle(colours);
        return colours;
    }

    /// <summary>A chain: the first lock's piece has the colour that is the next lock's key.</summary>
    static List<StackObstacle> Locks(StackLevel level, int count, Random random)
    {
        var locks = new List<StackObstacle>();
        int key = level.Posts.SelectMany(p => p.Colours).ElementAt(random.Next(level.Posts.Sum(p => p.Colours.Count)));
        var keys = new HashSet<int> { key };
        while (locks.Count < count)
        {
            int post = random.Next(level.Posts.Count);
            var pieces = level.Posts[post].Colours;
            // not at the bottom, where a lock hardly hinders; one a post
            if (pieces.Count < 2 || locks.Exists(l => l.Post == post)) continue;
            int fromTop = random.Next(pieces.Count - 1), colour = pieces[^(fromTop + 1)];
            if (!keys.Add(colour)) continue;
            locks.Add(new(StackObstacleKind.Lock, post, fromTop, key));
            key = colour;
        }
        return locks;
    }

    /// <summary>Does every lock open before the last moves, so that the freed piece still has a way to go?</summary>
    static bool LocksMatter(StackLevel level, StackStep[] solution)
    {
        var board = new StackBoard(level);
        int opened = 0;
        foreach (var step in solution[..(solution.Length * 9 / 10)]) opened += board.Move(step.From, step.To)!.OpenedLocks.Count;
        return opened == level.Obstacles.Count;
    }

    /// <summary>Bombs on colours that the solution completes neither at once nor at the end. Null when there are too few.</summary>
    static List<StackObstacle>? Bombs(StackLevel level, StackStep[] solution, ScrewWish wish, Random random)
    {
        var board = new StackBoard(level);
        var done = new Dictionary<int, int>(); // colour: the move that completes its first post
        for (int n = 0; n < solution.Length; n++)
            if (board.Move(solution[n].From, solution[n].To)!.Completed) done.TryAdd(board.TopColour(solution[n].To), n + 1);
        var colours = done.Where(d => d.Value >= solution.Length / 4 && d.Value <= solution.Length * 4 / 5).Select(d => d.Key).Order().ToArray();
        if (colours.Length < wish.Bombs) return null;
        random.Shuffle(colours);

        double fuse = wish.Mood switch { Mood.Easy => EasyFuse, Mood.Hard => HardFuse, _ => PlainFuse };
        var bombs = new List<StackObstacle>();
        foreach (int colour in colours.Take(wish.Bombs))
        {
            var places = (from p in Enumerable.Range(0, level.Posts.Count)
                          from top in Enumerable.Range(0, level.Posts[p].Colours.Count)
                          where level.Posts[p].Colours[^(top + 1)] == colour && !level.Obstacles.Any(o => o.Post == p && o.FromTop == top)
                          select (p, top)).ToArray();
            var (post, fromTop) = places[random.Next(places.Length)];
            bombs.Add(new(StackObstacleKind.Bomb, post, fromTop, (int)(done[colour] * fuse) + 2));
        }
        return bombs;
    }

    /// <summary>The same in every run, unlike the system's.</summary>
    public static int HashCode(params ReadOnlySpan<int> numbers)
    {
        uint h = 2166136261;
        foreach (int n in numbers) h = (h ^ (uint)n) * 16777619 ^ h >> 15;
        return (int)(h & int.MaxValue);
    }
}
