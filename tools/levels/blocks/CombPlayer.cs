using System.Numerics;
using Tessarine.Games.Blocks.Hexagon;

namespace Tessarine.Levels;

/// <summary>
/// Players of a comb. The sensible one fills the free cell with the fewest free neighbours, leaves no hole that the waiting
/// pieces can't fill, and takes back when he is stuck; the careless one puts pieces wherever they go.
/// </summary>
sealed class CombPlayer
{
    readonly int cells, pieces;
    readonly ulong[] near;
    /// <summary>Every way in which a piece can lie, by piece.</summary>
    readonly ulong[][] ways;
    /// <summary>For each set of pieces, the sizes that some of them make up together, as bits.</summary>
    readonly ulong[] sums;
    int placed;

    public CombPlayer(IReadOnlyList<HexCell> open, IReadOnlyList<Piece> set)
    {
        (cells, pieces) = (open.Count, set.Count);
        var index = open.Select((c, i) => (c, i)).ToDictionary(p => p.c, p => p.i);
        near = [.. open.Select(c => c.Neighbours.Where(index.ContainsKey).Aggregate(0ul, (all, n) => all | 1ul << index[n]))];
        ways = [.. set.Select(p => open.Select(a => p.At(a)).Where(at => at.All(index.ContainsKey)).Select(at => at.Aggregate(0ul, (all, c) => all | 1ul << index[c])).ToArray())];
        sums = new ulong[1 << pieces];
        sums[0] = 1;
        for (int s = 1; s < sums.Length; s++)
        {
            int p = BitOperations.TrailingZeroCount(s);
            sums[s] = sums[s & (s - 1)] | sums[s & (s - 1)] << set[p].defaultPositions.Length;
        }
    }

    /// <summary>Pieces that he puts down until the comb is full, on average.</summary>
    public double Effort(int games, Random random)
    {
        placed = 0;
        for (int i = 0; i < games; i++) Fill((1ul << cells) - 1, (1 << pieces) - 1, random);
        return (double)placed / games;
    }

    bool Fill(ulong free, int waiting, Random random)
    {
        if (free == 0) return true;
        int cell = Tightest(free, random);
        List<(int Piece, ulong Way)> options = [];
        for (int p = 0; p < pieces; p++)
            if ((waiting >> p & 1) != 0)
                foreach (ulong way in ways[p])
                    // a second piece of the same shape is no new idea
                    if ((way >> cell & 1) != 0 && (way & ~free) == 0 && options.All(o => o.Way != way)) options.Add((p, way));
        foreach (var (p, way) in Shuffled(options, random))
        {
            int left = waiting & ~(1 << p);
            if (!CanBeFilled(free & ~way, sums[left])) continue;
            placed++;
            if (Fill(free & ~way, left, random)) return true;
        }
        return false;
    }

    int Tightest(ulong free, Random random)
    {
        int best = -1, fewest = 99, equal = 0;
        for (ulong rest = free; rest != 0; rest &= rest - 1)
        {
            int c = BitOperations.TrailingZeroCount(rest), n = BitOperations.PopCount(near[c] & free);
            if (n < fewest) (best, fewest, equal) = (c, n, 1);
            else if (n == fewest && random.Next(++equal) == 0) best = c;
        }
        return best;
    }

    bool CanBeFilled(ulong free, ulong sizes)
    {
        while (free != 0)
        {
            ulong hole = free & (~free + 1), edge = hole;
            while (edge != 0)
            {
                ulong next = 0;
                for (ulong rest = edge; rest != 0; rest &= rest - 1) next |= near[BitOperations.TrailingZeroCount(rest)];
                edge = next & free & ~hole;
                hole |= edge;
            }
            if ((sizes >> BitOperations.PopCount(hole) & 1) == 0) return false;
            free &= ~hole;
        }
        return true;
    }

    /// <summary>Share of games that are won by legal moves at random, without ever taking back.</summary>
    public double Careless(int games, Random random) => Enumerable.Range(0, games).Average(_ =>
    {
        ulong free = (1ul << cells) - 1;
        int waiting = (1 << pieces) - 1;
        while (free != 0)
        {
            (int, ulong)[] moves = [.. from p in Enumerable.Range(0, pieces) where (waiting >> p & 1) != 0 from w in ways[p] where (w & ~free) == 0 select (p, w)];
            if (moves.Length == 0) return 0.0;
            var (piece, way) = moves[random.Next(moves.Length)];
            (free, waiting) = (free & ~way, waiting & ~(1 << piece));
        }
        return 1;
    });

    static List<T> Shuffled<T>(List<T> list, Random random)
    {
        random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));
        return list;
    }
}
