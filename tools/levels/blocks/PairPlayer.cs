using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Joins the pairs of a tray as people do who know one trick and don't think. He walks from cell to cell, never through a
/// friend of another colour; among ways of equal length chance decides.
/// </summary>
sealed class PairPlayer
{
    const int Free = -1, Step = 64, Hugging = 40, Tries = 6;
    /// <summary>More than any way round.</summary>
    const int Crossing = 1_000_000;
    /// <summary>A redrawer gives up after so many lines.</summary>
    public const int GivesUp = 60;

    readonly (int From, int To)[] pairs;
    readonly int[][] near;
    readonly int[] owner, ends, cost, before, dear;
    readonly PriorityQueue<int, int> open = new();
    readonly Random random;

    public PairPlayer(LineLevel level, Random random)
    {
        this.random = random;
        List<Cell> cells = [.. level.Cells];
        pairs = [.. level.Ways.Select(w => (cells.IndexOf(w[0]), cells.IndexOf(w[^1])))];
        near = [.. cells.Select(a => Enumerable.Range(0, cells.Count).Where(i => CellGrid.AreNeighbours(a, cells[i])).ToArray())];
        (owner, ends, cost, before, dear) = (new int[cells.Count], new int[cells.Count], new int[cells.Count], new int[cells.Count], new int[cells.Count]);
        Array.Fill(ends, Free);
        for (int k = 0; k < pairs.Length; k++) ends[pairs[k].From] = ends[pairs[k].To] = k;
    }

    // ------------------------------------------------------------------ round the lines that lie there

    public bool AnyOrder() => Join(Shuffled(), false) == null;
    public bool ShortFirst() => Join([.. Shuffled().OrderBy(Shortest)], false) == null;
    public bool LongFirst() => Join([.. Shuffled().OrderByDescending(Shortest)], false) == null;
    /// <summary>Pairs with two friends at the rim first, then those with one.</summary>
    public bool RimFirst() => Join([.. Shuffled().OrderBy(k => IsInside(pairs[k].From) + IsInside(pairs[k].To))], true) == null;

    /// <summary>Who finds no way begins the next try.</summary>
    public bool Learner(bool hugs = false)
    {
        int[] order = Shuffled();
        for (int i = 0; i < Tries; i++)
        {
            if (Join(order, hugs) is not { } shut) return true;
            order = [shut, .. order.Where(k => k != shut)];
        }
        return false;
    }

    int[] Shuffled()
    {
        int[] order = [.. Enumerable.Range(0, pairs.Length)];
        random.Shuffle(order);
        return order;
    }

    int IsInside(int cell) => near[cell].Length == 4 ? 1 : 0;

    int Shortest(int k)
    {
        Array.Fill(owner, Free);
        Draw(k, false, false);
        return owner.Count(o => o == k);
    }

    /// <summary>The pair that found no way, if any.</summary>
    int? Join(int[] order, bool hugs)
    {
        Array.Fill(owner, Free);
        foreach (int k in order) if (!Draw(k, false, hugs)) return k;
        return null;
    }

    // ------------------------------------------------------------------ through them

    /// <summary>Draws through lines, and what is cut waits to be drawn anew. Gives the lines that he draws.</summary>
    /// <param name="learns">Where he has cut, a step costs him one more for each time.</param>
    /// <param name="polite">Goes round lines as long as there is a way.</param>
    public int Redraw(bool learns, bool polite = false, bool hugs = false)
    {
        Array.Fill(owner, Free);
        Array.Clear(dear);
        Queue<int> waiting = new(Shuffled());
        int drawn = 0;
        while (waiting.TryDequeue(out int k) && drawn++ < GivesUp)
        {
            int[] had = [.. owner];
            Draw(k, true, hugs, polite ? Crossing : 0);
            HashSet<int> cut = [];
            for (int i = 0; i < owner.Length; i++)
            {
                if (had[i] == Free || had[i] == k || owner[i] != k) continue;
                if (learns) dear[i]++;
                cut.Add(had[i]);
            }
            foreach (int other in cut)
            {
                for (int i = 0; i < owner.Length; i++) if (owner[i] == other) owner[i] = Free;
                waiting.Enqueue(other);
            }
        }
        return drawn;
    }

    bool Draw(int k, bool through, bool hugs, int crossing = 0)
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
                int price = paid + Step * (1 + dear[next]) + random.Next(3);
                if (owner[next] != Free) price += crossing;
                if (hugs) foreach (int n in near[next]) if (owner[n] == Free && ends[n] == Free) price += Hugging;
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
