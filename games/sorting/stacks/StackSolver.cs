namespace Tessarine.Games.Sorting.Stacks;

/// <summary>
/// Finds a short way to win. It goes move by move and keeps only the tidiest positions of each step, so that every bomb
/// has the same age in all of them. A wider search misses less and takes longer.
/// </summary>
public static class StackSolver
{
    const int MostMoves = 400;

    sealed class Node(StackBoard board, Node? before, StackStep step)
    {
        public StackBoard? Board = board;
        public readonly Node? Before = before;
        public readonly StackStep Step = step;
        public readonly int Disorder = before == null ? 0 : Untidiness(board);
    }

    /// <summary>Null when no way was found; only a search that never had to drop a position proves that there is none.</summary>
    public static StackStep[]? Solve(StackBoard start, int width = 600)
    {
        List<Node> layer = [new(start.Copy(), null, default)];
        var seen = new HashSet<ulong> { Key(start) };
        for (int depth = 0; depth < MostMoves && layer.Count > 0; depth++)
        {
            var next = new List<Node>();
            foreach (var node in layer)
            {
                foreach (var step in UsefulMoves(node.Board!))
                {
                    var board = node.Board!.Copy();
                    board.Try(step.From, step.To);
                    if (board.Outcome == StackOutcome.Won) return Path(new(board, node, step));
                    if (board.Outcome == StackOutcome.Playing && seen.Add(Key(board))) next.Add(new(board, node, step));
                }
                node.Board = null;
            }
            layer = next.Count <= width ? next : [.. next.OrderBy(n => n.Disorder).Take(width)];
        }
        return null;
    }

    /// <summary>
    /// True when all that can still be reached has been looked at and none of it is won. With more than
    /// <paramref name="most"/> positions ahead it gives no verdict: quick enough to ask after every move.
    /// </summary>
    public static bool IsDeadEnd(StackBoard start, int most = 200)
    {
        // step by step, so that each position is met with as much time on its bombs as it can have
        var open = new Queue<StackBoard>([start]);
        var seen = new HashSet<ulong> { Key(start) };
        while (open.TryDequeue(out var board))
            foreach (var step in UsefulMoves(board))
            {
                var next = board.Copy();
                next.Try(step.From, step.To);
                if (next.Outcome == StackOutcome.Won) return false;
                if (next.Outcome == StackOutcome.Playing && seen.Add(Key(next))) open.Enqueue(next);
                if (seen.Count > most) return false;
            }
        return start.Outcome != StackOutcome.Won;
    }

    /// <summary>The allowed moves without those that only swap a post for an empty one like it.</summary>
    public static IEnumerable<StackStep> UsefulMoves(StackBoard board)
    {
        for (int from = 0; from < board.PostCount; from++)
        {
            int emptyTried = 0; // capacities of the empty posts tried, as bits: one of each is enough
            for (int to = 0; to < board.PostCount; to++)
            {
                int n = board.MoveCount(from, to);
                if (n == 0) continue;
                if (board.Count(to) == 0)
                {
                    int bit = 1 << board.Capacity(to);
                    if ((emptyTried & bit) != 0 || n == board.Count(from) && board.Capacity(from) == board.Capacity(to)) continue;
                    emptyTried |= bit;
                }
                yield return new(from, to);
            }
        }
    }

    /// <summary>Equal for positions that differ only in the order of their posts.</summary>
    public static ulong Key(StackBoard board)
    {
        ulong key = 0;
        for (int p = 0; p < board.PostCount; p++)
        {
            ulong post = (ulong)board.Capacity(p);
            foreach (byte piece in board.Pieces(p))
                post = Mix(post * 257 + (ulong)(board.IsLocked(piece) ? 64 + piece : 1 + board.Colour(piece)));
            key += Mix(post);
        }
        return key;
    }

    static ulong Mix(ulong x)
    {
        x = (x ^ x >> 30) * 0xbf58476d1ce4e5b9;
        x = (x ^ x >> 27) * 0x94d049bb133111eb;
        return x ^ x >> 31;
    }

    /// <summary>A count of moves that are surely still needed: colours on top of others, and one colour at the bottom of too many posts.</summary>
    static int Untidiness(StackBoard board)
    {
        Span<int> bottoms = stackalloc int[256], pieces = stackalloc int[256];
        int moves = 0;
        for (int p = 0; p < board.PostCount; p++)
        {
            int below = -1;
            foreach (byte piece in board.Pieces(p))
            {
                int colour = board.Colour(piece);
                pieces[colour]++;
                if (below < 0) bottoms[colour]++;
                else if (colour != below) moves++;
                below = colour;
            }
        }
        for (int c = 0; c < bottoms.Length; c++)
            if (bottoms[c] > 0) moves += Math.Max(0, bottoms[c] - (pieces[c] + board.Capacity(0) - 1) / board.Capacity(0));
        return moves;
    }

    static StackStep[] Path(Node? node)
    {
        var steps = new List<StackStep>();
        for (; node?.Before != null; node = node.Before) steps.Add(node.Step);
        steps.Reverse();
        return [.. steps];
    }
}
