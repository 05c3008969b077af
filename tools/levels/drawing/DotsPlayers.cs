/*
 * Estimates how easily a tray of pairs is joined by players who don't think ahead. Play builds a
 * Board, a net of places with their room to wood and friends, first for the tray as given and then
 * for shaken copies, and lets simple orders of pairs run on it. Join, Straight and Mend get their
 * arms from Find, a shortest-way search over the net; they differ in what they tell it to avoid
 * and in how they treat crossings. One seeded random source feeds the shaking, turning and
 * shuffling, so moving a draw changes later results.
 */
using System.Numerics;
using Tessarine.Games.Drawing.Dots;
using Pieces = Tessarine.Games.Drawing.Segments;

namespace Tessarine.Levels;

/// <summary>How often a tray is left without a crossing by each of the tricks, and by those who play in any order.</summary>
sealed record DotsPlayed(double[] Tricks, double AnyOrder, double Mender, double Learner) { public double FiveTries => 1 - Math.Pow(1 - AnyOrder, 5); }

/// <summary>
/// Players who join all pairs by the shortest free way, in an order that a trick tells them, and never change an arm. Each tray is
/// played several times with friends moved a little, so that nothing rests on two ways that are equally long.
/// </summary>
sealed class DotsPlayers(DotsLevel tray, int seed)
{
    /// <summary>
    /// With 8 games a win adds .125. DotsMaker counts a trick as working above .5, so it takes 5
    /// wins; 4 are not enough.
    /// </summary>
    const int Wide = 31, Tall = 44, Games = 8, Shuffled = 240, LearnerTries = 6;
    const float Moved = .035f, Clean = .15f;

    /// <summary>Room that a hand leaves to wood, to friends and to arms; a slim hand dares more. Near its own friends the wood matters less.</summary>
    /// <param name="Bows">How much it minds to come near to anything: with it the arms go in wide bows.</param>
    readonly record struct Hand(float Wood, float Friends, float Arms, float Bows = 0);
    /// <summary>
    /// A trick tries the hands of its row until one succeeds. The wide hand has the slim one's
    /// room, but pays for nearness through Bows.
    /// </summary>
    static readonly Hand[] hands = [new(.2f, .76f, .45f), new(.1f, .6f, .3f)], wide = [new(.1f, .6f, .3f, 6)];
    const float OwnWood = .03f, OwnReach = 1.05f, Airy = .9f, Face = .6f;

    /// <summary>What each may win of the trays that count.</summary>
    public static readonly (string Name, int Most)[] All = [("straight", 0), ("short first", 2), ("long first", 2), ("free first", 2), ("edge first", 2), ("top first", 4), ("wood last", 11),
        // who keeps well away from everybody needs no good order on many trays: they mustn't follow each other
        ("wide short first", 11), ("wide left first", 16), ("wide low first", 16), ("wide by colour", 12)];

    readonly Random random = new(seed);

    public DotsPlayed Play()
    {
        var tricks = new double[All.Length];
        double any = 0, mender = 0, learner = 0;
        for (int g = 0; g < Games; g++)
        {
            // Later games also turn some pairs round: a search from the other end may settle on
            // another of two equally long ways.
            Board board = new(g == 0 ? tray : Shaken(), g > 0 ? random : null);
            int[][] orders = board.Orders();
            int[][] wideOrders = board.WideOrders();
            // Straight is trick 0, Orders fills 1 to 6, and WideOrders starts at 11 - 4 = 7. The
            // names in All must keep the sequence of these rows, or wins are booked to the wrong
            // trick.
            int first = tricks.Length - wideOrders.Length;
            for (int k = 0; k < tricks.Length; k++)
                if (k >= first ? wide.Any(h => board.Join(wideOrders[k - first], h, out _) != null)
                    : hands.Any(h => k == 0 ? board.Straight(h) : board.Join(orders[k - 1], h, out _) != null)) tricks[k] += 1.0 / Games;
            // The rest is measured on the unshaken tray alone. Trying all orders of n pairs takes
            // n! rounds, 720 for 6 pairs.
            if (g > 0) continue;
            int wins = 0, all = 0;
            foreach (var order in Permutations([.. Enumerable.Range(0, tray.Pairs.Length)], 0)) { all++; if (hands.Any(h => board.Join(order, h, out _) != null)) wins++; }
            any = (double)wins / all;
            for (int i = 0; i < Shuffled; i++)
            {
                int[] order = [.. Enumerable.Range(0, tray.Pairs.Length)];
                random.Shuffle(order);
                if (hands.Any(h => board.Mend(order, h))) mender += 1.0 / Shuffled;
                if (hands.Any(h => Learn(board, order, h))) learner += 1.0 / Shuffled;
            }
        }
        return new(tricks, any, mender, learner);
    }

    /// <summary>
    /// Who is shut out moves to the front for the next try and the others keep their order: if 1 is
    /// shut out of 2, 0, 1, then 1, 2, 0 follows. A new array is built, so the caller's order stays
    /// as it was.
    /// </summary>
    static bool Learn(Board board, int[] order, Hand hand)
    {
        for (int t = 0; t < LearnerTries; t++)
        {
            if (board.Join(order, hand, out int shut) != null) return true;
            order = [shut, .. order.Where(i => i != shut)];
        }
        return false;
    }

    /// <summary>
    /// Puts each remaining pair in turn at place from, permutes what follows, then swaps back so
    /// that the loop goes on from the same order. It yields copies, because the working array keeps
    /// changing.
    /// </summary>
    static IEnumerable<int[]> Permutations(int[] order, int from)
    {
        if (from == order.Length) { yield return [.. order]; yield break; }
        for (int i = from; i < order.Length; i++)
        {
            (order[from], order[i]) = (order[i], order[from]);
            foreach (var rest in Permutations(order, from + 1)) yield return rest;
            (order[from], order[i]) = (order[i], order[from]);
        }
    }

    static bool AtEdge(Vector2 p) => OnSide(p) || OnFloor(p);
    static bool OnSide(Vector2 p) => MathF.Abs(p.X - DotsBoard.Low.X) < .02f || MathF.Abs(p.X - DotsBoard.High.X) < .02f;
    static bool OnFloor(Vector2 p) => MathF.Abs(p.Y - DotsBoard.Low.Y) < .02f || MathF.Abs(p.Y - DotsBoard.High.Y) < .02f;

    DotsLevel Shaken()
    {
        float Any() => (random.NextSingle() * 2 - 1) * Moved;
        // A friend at the edge keeps the coordinate that puts him there, so AtEdge still finds him
        // and the edge orders keep their meaning.
        Vector2 Shake(Vector2 p) => Vector2.Clamp(new(OnSide(p) ? p.X : p.X + Any(), OnFloor(p) ? p.Y : p.Y + Any()), DotsBoard.Low, DotsBoard.High);
        return tray with { Pairs = [.. tray.Pairs.Select(p => new DotsPair(Shake(p.A), Shake(p.B)))] };
    }

    /// <summary>A tray as a player sees it: a net of places, and what lies near each of them.</summary>
    sealed class Board
    {
        readonly DotsLevel level;
        readonly (Vector2 From, Vector2 To)[] pairs;
        readonly Vector2[] places = new Vector2[Wide * Tall];
        readonly float[] wood = new float[Wide * Tall], air = new float[Wide * Tall];
        readonly float[] lengths;
        static readonly Vector2 step = (DotsBoard.High - DotsBoard.Low) / new Vector2(Wide - 1, Tall - 1);

        public Board(DotsLevel level, Random? ends)
        {
            this.level = level;
            // Without a random source the comparison with 0 is false, and the pairs keep their
            // written direction.
            pairs = [.. level.Pairs.Select(p => ends?.Next(2) == 0 ? (p.B, p.A) : (p.A, p.B))];
            for (int i = 0; i < places.Length; i++)
            {
                places[i] = DotsBoard.Low + step * new Vector2(i % Wide, i / Wide);
                wood[i] = ToWood(places[i]);
                // Room to the nearest wood or friend, whichever is less, with Face taken off for
                // friends: a place 1.0 from a friend has air .4 at most.
                air[i] = MathF.Min(wood[i], pairs.Min(p => MathF.Min(Vector2.Distance(places[i], p.From), Vector2.Distance(places[i], p.To))) - Face);
            }
            // Find reads places, wood and air, so this has to come after the loop. A pair that the
            // wood shuts in gets 99, to sort as a very long one.
            lengths = [.. pairs.Select((_, i) => Find(i, hands[0] with { Friends = 0 }, []) is { } way ? Pieces.Length(way) : 99)];
        }

        float ToWood(Vector2 p) => level.Blocks.Length == 0 ? 99 : level.Blocks.Min(b => Pieces.Distance(p, b.A, b.B)) - DotsBoard.Block;

        // ------------------------------------------------------------------ orders

        /// <summary>Short, long, free, edge, top first; wood last.</summary>
        public int[][] Orders()
        {
            var all = Enumerable.Range(0, pairs.Length).ToArray();
            int Edges(int i) => (AtEdge(pairs[i].From) ? 1 : 0) + (AtEdge(pairs[i].To) ? 1 : 0);
            // Edges gives 0 to 2. Free first begins with 0, edge first with 2, and the shorter way
            // decides between equals. The sort is stable, so remaining ties keep the tray's order.
            return [[.. all.OrderBy(i => lengths[i])], [.. all.OrderByDescending(i => lengths[i])], [.. all.OrderBy(Edges).ThenBy(i => lengths[i])],
                [.. all.OrderByDescending(Edges).ThenBy(i => lengths[i])], [.. all.OrderByDescending(i => MathF.Max(pairs[i].From.Y, pairs[i].To.Y))], WoodLast()];
        }

        /// <summary>Short, left, low ones first; as they are coloured.</summary>
        public int[][] WideOrders()
        {
            var all = Enumerable.Range(0, pairs.Length).ToArray();
            return [[.. all.OrderBy(i => lengths[i])], [.. all.OrderBy(i => MathF.Min(pairs[i].From.X, pairs[i].To.X))], [.. all.OrderBy(i => MathF.Min(pairs[i].From.Y, pairs[i].To.Y))], all];
        }

        /// <summary>Pairs that hang together already, by wood, edge or arms, wait until no other one is left.</summary>
        int[] WoodLast()
        {
            List<int> order = [], open = [.. Enumerable.Range(0, pairs.Length)];
            while (open.Count > 0)
            {
                // Worked out anew after each choice, since the arm just added may have tied two
                // groups together.
                var group = Groups(order);
                // False sorts before true, so pairs whose friends hang on different things go
                // first. An arm between two that already hang together closes a ring, which can
                // part the tray and shut others out.
                int next = open.OrderBy(i => group[2 * i] == group[2 * i + 1]).ThenBy(i => lengths[i]).First();
                order.Add(next);
                open.Remove(next);
            }
            return [.. order];
        }

        /// <summary>For each friend what he hangs on: beams and the edge are one where they touch, and arms join.</summary>
        int[] Groups(List<int> joined)
        {
            const float beams = .95f, friend = .57f;
            // Friends, beams and the edge share one numbering, pair i having friends 2i and 2i +
            // 1. With 3 pairs and 2 beams the friends are 0 to 5, the beams 6 and 7, the edge 8.
            int friends = 2 * pairs.Length, edge = friends + level.Blocks.Length;
            int[] of = [.. Enumerable.Range(0, edge + 1)];
            // Union-find: following of leads to the root that stands for the group, and the chain
            // is shortened on the way. Roots are good for comparing within one result, not across
            // calls.
            int Root(int i) => of[i] == i ? i : of[i] = Root(of[i]);
            void Tie(int a, int b) => of[Root(a)] = Root(b);
            for (int b = 0; b < level.Blocks.Length; b++)
            {
                var beam = level.Blocks[b];
                if (new[] { beam.A, beam.B }.Any(p => p.X < DotsBoard.Low.X || p.Y < DotsBoard.Low.Y || p.X > DotsBoard.High.X || p.Y > DotsBoard.High.Y)) Tie(friends + b, edge);
                for (int o = 0; o < b; o++) if (Pieces.Distance(beam.A, beam.B, level.Blocks[o].A, level.Blocks[o].B) < beams) Tie(friends + b, friends + o);
                for (int f = 0; f < friends; f++) if (Pieces.Distance(Friend(f), beam.A, beam.B) < friend) Tie(f, friends + b);
            }
            for (int f = 0; f < friends; f++) if (AtEdge(Friend(f))) Tie(f, edge);
            foreach (int i in joined) Tie(2 * i, 2 * i + 1);
            return [.. Enumerable.Range(0, friends).Select(Root)];
        }

        Vector2 Friend(int f) => f % 2 == 0 ? pairs[f / 2].From : pairs[f / 2].To;

        // ------------------------------------------------------------------ games

        /// <summary>Everybody round the wood, minding nobody: is the tray clean all the same?</summary>
        public bool Straight(Hand hand)
        {
            // Each way is found as if its pair were alone with the wood; crossings are looked for
            // only afterwards.
            var ways = pairs.Select((_, i) => Find(i, hand with { Friends = 0 }, [])).ToArray();
            return ways.All(w => w != null) && IsClean(ways!);
        }

        /// <summary>
        /// Each arm drawn is an obstacle to those after it, and the first pair without a way ends
        /// the game. shut is then that pair, or -1 on success. Ways are stored by pair, not by
        /// turn, so order must name each pair once, or entries stay null.
        /// </summary>
        public List<Vector2>[]? Join(int[] order, Hand hand, out int shut)
        {
            shut = -1;
            var ways = new List<Vector2>[pairs.Length];
            List<List<Vector2>> lie = [];
            foreach (int i in order)
            {
                if (Find(i, hand, lie) is not { } way) { shut = i; return null; }
                lie.Add(ways[i] = way);
            }
            return ways;
        }

        /// <summary>Who is shut out draws straight through; whom he tears joins hands anew at the end. Each arm tears once.</summary>
        public bool Mend(int[] order, Hand hand)
        {
            var ways = new List<Vector2>?[pairs.Length];
            var torn = new bool[pairs.Length];
            Queue<int> waiting = new(order);
            while (waiting.TryDequeue(out int i))
            {
                // A waiting pair has null in ways, so its own old arm is not in its way. The
                // second search ignores friends and arms, and fails only if the wood shuts the
                // pair in.
                ways[i] = Find(i, hand, [.. ways.OfType<List<Vector2>>()]) ?? Find(i, hand with { Friends = 0 }, []);
                if (ways[i] is not { } own) return false;
                for (int o = 0; o < ways.Length; o++)
                {
                    // An arm torn before stays even if crossed again, and IsClean then finds the
                    // crossing. That also bounds the queue: 5 pairs are drawn at most 10 times.
                    if (o == i || torn[o] || ways[o] is not { } other || !Cross(own, other)) continue;
                    (ways[o], torn[o]) = (null, true);
                    waiting.Enqueue(o);
                }
            }
            return IsClean([.. ways.OfType<List<Vector2>>()]);
        }

        static bool IsClean(List<Vector2>[] ways)
        {
            for (int i = 0; i < ways.Length; i++) for (int k = 0; k < i; k++) if (Cross(ways[i], ways[k])) return false;
            return true;
        }

        static bool Cross(List<Vector2> a, List<Vector2> b)
        {
            // Arms that come nearer than Clean count as crossing, even if they don't touch.
            for (int i = 1; i < a.Count; i++) for (int k = 1; k < b.Count; k++) if (Pieces.Distance(a[i - 1], a[i], b[k - 1], b[k]) < Clean) return true;
            return false;
        }

        // ------------------------------------------------------------------ the shortest way

        /// <summary>From friend to friend over the net; a hand without room for friends minds neither them nor arms.</summary>
        List<Vector2>? Find(int pair, Hand hand, IReadOnlyList<List<Vector2>> arms)
        {
            var (from, to) = pairs[pair];
            // Friends = 0 empties this list but does not switch off the arms; who wants those
            // ignored must pass none.
            var others = hand.Friends > 0 ? pairs.Where((_, i) => i != pair).SelectMany(p => new[] { p.From, p.To }).ToArray() : [];
            bool Free(Vector2 p, float toWood)
            {
                // Close to either end a hair's breadth from wood is enough, or a friend beside a
                // beam might have no free place around him.
                float room = MathF.Min(Vector2.Distance(p, from), Vector2.Distance(p, to)) < OwnReach ? OwnWood : hand.Wood;
                if (toWood < room) return false;
                foreach (var o in others) if (Vector2.DistanceSquared(p, o) < hand.Friends * hand.Friends) return false;
                foreach (var arm in arms) for (int i = 1; i < arm.Count; i++) if (Pieces.Distance(p, arm[i - 1], arm[i]) < hand.Arms) return false;
                return true;
            }
            bool Leaves(Vector2 friend, int i)
            {
                float far = Vector2.Distance(friend, places[i]);
                if (far is < .2f or > 1) return false;
                // The stretch between friend and net is tested at points .1 apart: for a place .5
                // away at .15, .25, .35 and .45.
                for (float t = .15f; t < far; t += .1f) { var p = Vector2.Lerp(friend, places[i], t / far); if (!Free(p, ToWood(p))) return false; }
                return true;
            }
            // 0 is untested, 1 free, -1 blocked. The answers depend on pair, hand and arms, so
            // they can't be kept between calls.
            var free = new sbyte[places.Length];
            bool IsFree(int i) => (free[i] != 0 ? free[i] : free[i] = (sbyte)(Free(places[i], wood[i]) ? 1 : -1)) > 0;
            var cost = new float[places.Length];
            var back = new int[places.Length];
            Array.Fill(cost, float.MaxValue);
            PriorityQueue<int, float> open = new();
            HashSet<int> ends = [];
            for (int i = 0; i < places.Length; i++)
            {
                if (Vector2.DistanceSquared(places[i], to) <= 1 && IsFree(i) && Leaves(to, i)) ends.Add(i);
                if (Vector2.DistanceSquared(places[i], from) > 1 || !IsFree(i) || !Leaves(from, i)) continue;
                (cost[i], back[i]) = (Vector2.Distance(places[i], from), -1);
                open.Enqueue(i, cost[i]);
            }
            int best = -1;
            float least = float.MaxValue;
            // Dijkstra's search. The queue doesn't count the last stretch to the friend, so the
            // first end reached need not be the best; it goes on until the nearest open place is
            // as far as the best whole way.
            while (open.TryDequeue(out int i, out float at) && at < least)
            {
                // A place is queued again when a cheaper way to it turns up; this drops the dearer
                // entry.
                if (at > cost[i]) continue;
                if (ends.Contains(i) && at + Vector2.Distance(places[i], to) is var whole && whole < least) (least, best) = (whole, i);
                for (int dy = -1; dy <= 1; dy++)
                    for (int dx = -1; dx <= 1; dx++)
                    {
                        int x = i % Wide + dx, y = i / Wide + dy, n = y * Wide + x;
                        // The bounds come before IsFree, which would index outside the net; column
                        // -1 would also pass for the end of the row before.
                        if (n == i || x < 0 || y < 0 || x >= Wide || y >= Tall || !IsFree(n)) continue;
                        // With Bows 6, a step to a place with air .4 costs 1 + 6 * .5 = 4 times
                        // its length. The factor is never below 1, so costs can't shrink along a
                        // way, as the search requires.
                        float reach = at + Vector2.Distance(places[i], places[n]) * (1 + hand.Bows * MathF.Max(0, Airy - air[n]));
                        if (reach >= cost[n]) continue;
                        (cost[n], back[n]) = (reach, i);
                        open.Enqueue(n, reach);
                    }
            }
            if (best < 0) return null;
            List<Vector2> way = [to];
            // Start places have -1 in back, which ends the walk from the last place to the first.
            for (int i = best; i >= 0; i = back[i]) way.Add(places[i]);
            way.Add(from);
            way.Reverse();
            // straight pieces are one
            for (int i = way.Count - 2; i > 0; i--) if (Vector2.Distance(Vector2.Normalize(way[i] - way[i - 1]), Vector2.Normalize(way[i + 1] - way[i])) < .01f) way.RemoveAt(i);
            return way;
        }
    }
}
