using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

/// <summary>How hard a level is to someone who doesn't think, and to a search that does a little.</summary>
static class RandomPlay
{
    // longer than any level needs; what isn't won by then only shuffles to and fro
    const int LongestTry = 1000;
    const int LongestSearch = 4000;

    /// <summary>The share of tries that win when every move is drawn from all allowed ones.</summary>
    public static double WinRate(StackBoard start, int tries, int seed)
    {
        var random = new Random(seed);
        var moves = new List<StackStep>();
        int won = 0;
        for (int t = 0; t < tries; t++)
        {
            var board = start.Copy();
            for (int n = 0; n < LongestTry && board.Outcome == StackOutcome.Playing; n++)
            {
                moves.Clear();
                moves.AddRange(board.Moves());
                if (moves.Count == 0) break;
                var (from, to) = moves[random.Next(moves.Count)];
                board.Try(from, to);
            }
            if (board.Outcome == StackOutcome.Won) won++;
        }
        return won / (double)tries;
    }

    /// <summary>
    /// Positions tried, on average, by a search that prefers putting a colour on its own, opens empty posts last
    /// and turns back when it is stuck: as people play.
    /// </summary>
    public static double Effort(StackBoard start, int seed, int searches = 12) =>
        Enumerable.Range(0, searches).Average(i => Search(start, new Random(seed * searches + i)));

    static int Search(StackBoard start, Random random)
    {
        var seen = new HashSet<ulong> { StackSolver.Key(start) };
        var open = new Stack<StackBoard>([start]);
        int tried = 0;
        for (; open.Count > 0 && tried < LongestSearch; tried++)
        {
            var board = open.Pop();
            // last on the stack is tried first
            foreach (var step in StackSolver.UsefulMoves(board).OrderBy(s => (board.Count(s.To) > 0 ? 1 : 0) + random.NextDouble()).ToList())
            {
                var next = board.Copy();
                next.Try(step.From, step.To);
                if (next.Outcome == StackOutcome.Won) return tried + 1;
                if (next.Outcome == StackOutcome.Playing && seen.Add(StackSolver.Key(next))) open.Push(next);
            }
        }
        return tried;
    }
}
