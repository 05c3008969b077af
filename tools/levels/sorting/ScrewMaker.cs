using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

sealed record MadeLevel(ScrewWish Wish, StackLevel Level, StackStep[] Solution, double Effort, double WinRate);

/// <summary>Deals boards for a wish, keeps those it can win and takes the one whose effort suits the level's place in the series.</summary>
static class ScrewMaker
{
    // with a single free post few deals can be won: there it takes more of them for a choice
    const int Deals = 60, Choice = 10, MostDeals = 3000;
    // and on the small boards of the first waves few deals ask for thought
    const int EarlyDeals = 600, LastEarlyLevel = 20;
    const int Searches = 5, Tries = 2000;
    // the effort of a plain level grows evenly from here to there; the waves go below and above
    const double FirstEffort = 12, LastEffort = 340, EasyEffort = .4, HardEffort = 3;
    // nobody gets stuck in the first levels; in the next ones some do who don't think;
    // later thoughtless play must lose at least three tries in four, easy levels excepted
    const int LastGentleLevel = 7, LastMildLevel = 10;
    const double GentleLuck = .95, MildLuck = .45, MostMildLuck = .8, MostLuck = .25;

    // The moves of a bomb: as early as a solution can have its colour done, tried from this share of the usual time on,
    const double EasyRush = 1, PlainRush = .75, HardRush = .6, RushStep = .1;
    // and so many times that for the player.
    const double EasyFuse = 1.8, PlainFuse = 1.45, HardFuse = 1.3;
    /// <summary>No bomb sits on a colour that the solution has done before this share of its moves.</summary>
    const double Earliest = .3;

    public static MadeLevel Make(ScrewWish wish, int seed)
    {
        if (wish.Level == 1) return ByHand(wish);
        var found = new List<MadeLevel>();
        int deals = wish.Level > LastGentleLevel && wish.Level <= LastEarlyLevel && wish.Mood != Mood.Easy ? EarlyDeals : Deals;
        for (int deal = 0; deal < deals || found.Count < Choice && deal < MostDeals; deal++)
            if (Try(wish, new Random(HashCode(seed, wish.Level, deal))) is { } made) found.Add(made);
        double effort = FirstEffort * Math.Pow(LastEffort / FirstEffort, wish.Level / 100.0) * By(wish.Mood, EasyEffort, 1, HardEffort);
        return found.OrderBy(m => Math.Abs(Math.Log(m.Effort / effort)))
            .Select(m => m with { WinRate = RandomPlay.WinRate(new(m.Level), Tries, seed) })
            .FirstOrDefault(m => IsFair(wish, m.WinRate))
            ?? throw new InvalidOperationException($"level {wish.Level}: none of {found.Count} deals suits {wish}");
    }

    static bool IsFair(ScrewWish wish, double luck) => wish.Level switch
    {
        <= LastGentleLevel => luck >= GentleLuck,
        <= LastMildLevel => luck is >= MildLuck and <= MostMildLuck,
        _ => wish.Mood == Mood.Easy || luck <= MostLuck,
    };

    /// <summary>A level that is there already.</summary>
    public static MadeLevel Measured(ScrewWish wish, StackLevel level, StackStep[] solution, int seed) =>
        wish.Level == 1 ? ByHand(wish) : new(wish, level, solution, RandomPlay.Effort(new(level), 1, Searches), RandomPlay.WinRate(new(level), Tries, seed));

    static double By(Mood mood, double easy, double plain, double hard) => mood switch { Mood.Easy => easy, Mood.Hard => hard, _ => plain };

    /// <summary>Two posts of four with two pieces each, all of one colour.</summary>
    static MadeLevel ByHand(ScrewWish wish) =>
        new(wish, new(new StackPost(4, 0, 0), new StackPost(4, 0, 0)), [new(0, 1)], 1, 1);

    static MadeLevel? Try(ScrewWish wish, Random random)
    {
        var colours = Palette(wish, random);
        int[] posts = [.. colours, .. colours[..wish.Twins]];
        var level = wish.Figure ? Deal.Figure(random, posts, wish.Capacity, wish.Empty) : Deal.Posts(random, posts, wish.Capacity, wish.Empty, spread: wish.Spread);
        if (StackCheck.Fault(level) != null) return null;
        if (StackSolver.Solve(new(level)) is not { } solution) return null;
        if (wish.Locks > 0)
        {
            level = level with { Obstacles = Locks(level, wish.Locks, random) };
            if (wish.Mood != Mood.Easy && Wins(level, solution)) return null; // they are in nobody's way
            if (StackSolver.Solve(new(level)) is not { } found || !LocksMatter(level, found)) return null;
            solution = found;
        }
        if (wish.Bombs > 0)
        {
            if (PlaceBombs(level, solution, wish.Bombs, random) is not { } bombs) return null;
            (level, solution) = Hurry(level, solution, bombs, wish.Mood);
            // bombs that outlast the level threaten nobody
            if (wish.Mood != Mood.Easy && level.Obstacles.All(o => o.Kind != StackObstacleKind.Bomb || o.Value >= solution.Length)) return null;
        }
        if ((StackCheck.Fault(level) ?? StackCheck.Fault(level, solution)) != null) return null;
        return new(wish, level, solution, RandomPlay.Effort(new(level), 1, Searches), 1);
    }

    static bool Wins(StackLevel level, StackStep[] steps)
    {
        var board = new StackBoard(level);
        return steps.All(s => board.Try(s.From, s.To)) && board.Outcome == StackOutcome.Won;
    }

    /// <summary>Any of the colours met so far, the newest always among them.</summary>
    static int[] Palette(ScrewWish wish, Random random)
    {
        int met = ScrewPlan.Wishes.Take(wish.Level).Max(w => w.Colours);
        int[] others = [.. Enumerable.Range(0, met - 1)];
        random.Shuffle(others);
        int[] colours = LookAlikes.Last([met - 1, .. others])[..wish.Colours];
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

    /// <summary>Bombs on any colours, each with the moves until the solution has that done. Null when there are too few.</summary>
    static List<StackObstacle>? PlaceBombs(StackLevel level, StackStep[] solution, int count, Random random)
    {
        var board = new StackBoard(level);
        var done = new Dictionary<int, int>(); // colour: the move that completes its first post
        for (int n = 0; n < solution.Length; n++)
            if (board.Move(solution[n].From, solution[n].To)!.Completed) done.TryAdd(board.TopColour(solution[n].To), n + 1);
        var colours = done.Where(d => d.Value >= solution.Length * Earliest).Select(d => d.Key).Order().ToArray();
        if (colours.Length < count) return null;
        random.Shuffle(colours);

        var bombs = new List<StackObstacle>();
        foreach (int colour in colours.Take(count))
        {
            var places = (from p in Enumerable.Range(0, level.Posts.Count)
                          from top in Enumerable.Range(0, level.Posts[p].Colours.Count)
                          where level.Posts[p].Colours[^(top + 1)] == colour && !level.Obstacles.Any(o => o.Post == p && o.FromTop == top)
                          select (p, top)).ToArray();
            var (post, fromTop) = places[random.Next(places.Length)];
            bombs.Add(new(StackObstacleKind.Bomb, post, fromTop, done[colour]));
        }
        return bombs;
    }

    /// <summary>Shortens the bombs as far as a solution can still follow, then gives the player more time than that took.</summary>
    static (StackLevel, StackStep[]) Hurry(StackLevel level, StackStep[] solution, List<StackObstacle> bombs, Mood mood)
    {
        StackLevel With(double share) => level with { Obstacles = [.. bombs.Select(b => b with { Value = (int)(b.Value * share) + 1 }), .. level.Obstacles] };
        double share = By(mood, EasyRush, PlainRush, HardRush);
        for (; share < 1; share += RushStep)
            if (StackSolver.Solve(new(With(share))) is { } hurried) { solution = hurried; break; }
        return (With(Math.Min(share, 1) * By(mood, EasyFuse, PlainFuse, HardFuse)), solution);
    }

    /// <summary>The same in every run, unlike the system's.</summary>
    public static int HashCode(params ReadOnlySpan<int> numbers)
    {
        uint h = 2166136261;
        foreach (int n in numbers) h = (h ^ (uint)n) * 16777619 ^ h >> 15;
        return (int)(h & int.MaxValue);
    }
}
