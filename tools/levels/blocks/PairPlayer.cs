using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>Joins the pairs of a board as people do who don't think far.</summary>
sealed class PairPlayer
{
    const int Free = -1, GivesUp = 60;

    readonly int columns, size;
    readonly (int From, int To)[] pairs;
    readonly int[][] near;
    readonly int[] owner, ends, cost, before, dear;
    readonly PriorityQueue<int, int> open = new();
    readonly Random random;

    public PairPlayer(LineLevel level, Random random)
    {
        (columns, size, this.random) = (level.Columns, level.Columns * level.Rows, random);
        pairs = [.. level.Ways.Select(w => (Index(w[0]), Index(w[^1])))];
        near = [.. Enumerable.Range(0, size).Select(i => new[] { (1, 0), (-1, 0), (0, 1), (0, -1) }.Select(d => new Cell(i % columns + d.Item1, i / columns + d.Item2))
            .Where(c => c.Column >= 0 && c.Row >= 0 && c.Column < columns && c.Row < level.Rows).Select(Index).ToArray())];
        (owner, ends, cost, before, dear) = (new int[size], new int[size], new int[size], new int[size], new int[size]);
        Array.Fill(ends, Free);
        for (int k = 0; k < pairs.Length; k++) ends[pairs[k].From] = ends[pairs[k].To] = k;
    }

    int Index(Cell c) => c.Row * columns + c.Column;

    /// <summary>Shortest ways in random order, around what lies there: how many of so many tries join all.</summary>
    public int Straight(int tries, int most = int.MaxValue)
    {
        int joined = 0;
        int[] order = [.. Enumerable.Range(0, pairs.Length)];
        for (int i = 0; i < tries && joined <= most; i++)
        {
            random.Shuffle(order);
            Array.Fill(owner, Free);
            if (order.All(k => Draw(k, through: false))) joined++;
        }
        return joined;
    }

    /// <summary>Goes through whatever is in his way, then draws the cut line anew; where he has cut he goes less gladly. Gives the lines that he draws.</summary>
    public int Stubborn()
    {
        Array.Fill(owner, Free);
        Array.Clear(dear);
        int[] order = [.. Enumerable.Range(0, pairs.Length)];
        random.Shuffle(order);
        var waiting = new Queue<int>(order);
        int drawn = 0;
        while (waiting.TryDequeue(out int k))
        {
            if (++drawn > GivesUp) break;
            var had = owner.ToArray();
            Draw(k, through: true);
            foreach (int cut in Enumerable.Range(0, size).Where(i => had[i] != Free && had[i] != k && owner[i] == k).Select(i => { dear[i]++; return had[i]; }).Distinct())
            {
                for (int i = 0; i < size; i++) if (owner[i] == cut) owner[i] = Free;
                waiting.Enqueue(cut);
            }
        }
        return drawn;
    }

    bool Draw(int k, bool through)
    {
        var (from, to) = pairs[k];
        Array.Fill(cost, int.MaxValue);
        open.Clear();
        open.Enqueue(from, cost[from] = 0);
        while (open.TryDequeue(out int at, out int paid))
        {
            if (at == to) break;
            if (paid > cost[at]) continue;
            foreach (int next in near[at])
            {
                if (ends[next] != Free && next != to || !through && owner[next] != Free) continue;
                // a little chance chooses among equal ways
                int price = paid + 64 * (1 + dear[next]) + random.Next(3);
                if (price >= cost[next]) continue;
                (cost[next], before[next]) = (price, at);
                open.Enqueue(next, price);
            }
        }
        if (cost[to] == int.MaxValue) return false;
        for (int at = to; at != from; at = before[at]) owner[at] = k;
        owner[from] = k;
        return true;
    }
}
