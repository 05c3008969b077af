using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Counts the drawings that win a tray and in which no line touches itself; cells may stay empty. Every drawing can be
/// shortened to such a one: if there is one alone and it fills all cells, nothing else wins.
/// </summary>
static class PairAnswers
{
    /// <summary>For each column the colour of its last cell (0: none) and how many links that cell still lacks.</summary>
    const int Bits = 5;

    public static long Count(LineLevel level)
    {
        var ends = level.Ways.SelectMany((w, k) => new[] { (Cell: w[0], Pair: k + 1), (Cell: w[^1], Pair: k + 1) }).ToDictionary(e => e.Cell, e => e.Pair);
        int Has(int column, int row) => level.Cells.Contains(new(column, row)) ? 1 : 0;
        Dictionary<ulong, long> rows = new() { [0] = 1 }, next = [];
        for (int r = 0; r < level.Rows; r++) for (int c = 0; c < level.Columns; c++)
        {
            Cell cell = new(c, r);
            int friend = ends.GetValueOrDefault(cell), below = Has(c, r + 1), right = Has(c + 1, r), underLeft = Has(c - 1, r + 1);
            // friends in rows and columns that are still to come
            int coming = ends.Where(e => e.Key.Row > r || e.Key.Row == r && e.Key.Column > c).Aggregate(0, (all, e) => all | 1 << e.Value);
            next.Clear();
            foreach (var (row, ways) in rows)
            {
                var (up, upLacks) = Read(row, c);
                var (left, leftLacks) = c > 0 ? Read(row, c - 1) : default;
                void Put(int colour, int lacks, int newLeft)
                {
                    ulong made = Write(row, c, colour, lacks);
                    if (c > 0) made = Write(made, c - 1, left, newLeft);
                    next[made] = next.GetValueOrDefault(made) + ways;
                }
                if (friend == 0 && upLacks == 0 && leftLacks <= underLeft) Put(0, 0, leftLacks);
                if (Has(c, r) == 0) continue;
                for (int k = friend > 0 ? friend : 1; k <= (friend > 0 ? friend : level.Ways.Count); k++)
                {
                    // neighbours of one colour are always linked
                    int fromUp = up == k ? 1 : 0, fromLeft = left == k ? 1 : 0;
                    int lacks = (friend > 0 ? 1 : 2) - fromUp - fromLeft, newLeft = leftLacks - fromLeft;
                    if (upLacks != fromUp || newLeft < 0 || newLeft > underLeft || lacks < 0 || lacks > below + right) continue;
                    // a line that begins in its middle is a ring, unless an end is still to be reached
                    if (lacks == 2 && (coming >> k & 1) == 0 && !Enumerable.Range(0, level.Columns).Any(i => Read(row, i) is var (colour, open) && colour == k && open > 0)) continue;
                    Put(k, lacks, newLeft);
                }
            }
            (rows, next) = (next, rows);
        }
        return rows.Where(r => Enumerable.Range(0, level.Columns).All(c => Read(r.Key, c).Lacks == 0)).Sum(r => r.Value);
    }

    static (int Colour, int Lacks) Read(ulong row, int column) => ((int)(row >> Bits * column & 7), (int)(row >> Bits * column + 3 & 3));
    static ulong Write(ulong row, int column, int colour, int lacks) => row & ~(31ul << Bits * column) | (ulong)(colour | lacks << 3) << Bits * column;
}
