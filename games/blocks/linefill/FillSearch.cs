namespace Tessarine.Games.Blocks.LineFill;

/// <summary>Finishes a line that somebody has begun, if that is found soon.</summary>
static class FillSearch
{
    /// <summary>Cells laid for trial until it gives up: some milliseconds.</summary>
    const int Patience = 300;

    /// <summary>A way through all cells that begins like this line; null when there is none, or none was found in time.</summary>
    /// <param name="otherwise">Of cells with as many ways on the last one is tried first: that finds what the usual order misses.</param>
    public static IReadOnlyList<Cell>? Finish(IReadOnlyList<Cell> cells, IEnumerable<Cell> line, bool otherwise)
    {
        int[][] near = [.. cells.Select(a => Enumerable.Range(0, cells.Count).Where(i => CellGrid.AreNeighbours(a, cells[i])).ToArray())];
        List<int> way = [.. line.Select(c => cells.ToList().IndexOf(c))];
        var taken = new bool[cells.Count];
        foreach (int i in way) taken[i] = true;
        var seen = new int[cells.Count];
        Stack<int> open = new();
        int tried = 0;
        return Go() ? [.. way.Select(i => cells[i])] : null;

        int Ways(int cell) => near[cell].Count(n => !taken[n]);

        bool Go()
        {
            if (way.Count == cells.Count) return true;
            if (tried++ > Patience || !HangTogether()) return false;
            foreach (int next in near[way[^1]].Where(n => !taken[n]).OrderBy(Ways).ThenBy(n => otherwise ? -n : n).ToArray())
            {
                way.Add(next);
                taken[next] = true;
                if (Go()) return true;
                way.RemoveAt(way.Count - 1);
                taken[next] = false;
            }
            return false;
        }

        // all free cells can be reached, and at most one of them is a dead end
        bool HangTogether()
        {
            int end = way[^1], found = 0, dead = 0;
            open.Push(end);
            seen[end] = tried;
            while (open.TryPop(out int at))
            {
                int ways = 0;
                foreach (int n in near[at])
                {
                    if (n == end) ways++;
                    if (taken[n]) continue;
                    ways++;
                    if (seen[n] == tried) continue;
                    seen[n] = tried;
                    open.Push(n);
                    found++;
                }
                if (at != end && ways < 2 && ++dead > 1) return false;
            }
            return found == cells.Count - way.Count;
        }
    }
}
