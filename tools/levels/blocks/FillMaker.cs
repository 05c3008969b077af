using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Levels for one line through every cell: the figures and waves of Join the Pairs. Where a figure can't be walked in one
/// line, sweets take a few of its inner cells, or another board takes its place. The first ten levels stay as they are.
/// </summary>
static class FillMaker
{
    const int First = 10, MostSweets = 3, Walks = 100, Careless = 400;
    /// <summary>Ways tried for a figure, and until it counts as one that can't be walked.</summary>
    const int Ways = 300, Unwalkable = 40;
    /// <summary>What it costs that a hard board can be filled by keeping to a wall.</summary>
    const double Trick = .5;

    /// <summary>How many walks may finish that always take the cell with the fewest ways on: in the fifth ten, and so much less with each ten.</summary>
    static double Wish(int level) => Waves.Place(level) switch
    {
        Waves.Easy => .8 - .025 * ((level - 1) / 10 - 4),
        Waves.Middle => .37 - .02 * ((level - 1) / 10 - 4),
        Waves.Hard => .16 - .01 * ((level - 1) / 10 - 4),
        _ => .09 - .008 * ((level - 1) / 10 - 4),
    };

    static readonly (int Columns, int Rows)[] plain = [(5, 8), (6, 8), (7, 7), (6, 9), (7, 8), (5, 9), (7, 9), (8, 8), (6, 7), (5, 7), (8, 7), (6, 10), (5, 10)];

    /// <param name="As">The level whose place in its ten it has: in a written ten the places go to the letters, not the letters to the places.</param>
    sealed record Made(LineLevel Level, double Finish, bool[] Tricks, string Figure, int As = 0);

    [Makes("linefill")]
    public static string Make(Wanted wanted)
    {
        const string file = "blocks/linefill/levels/linefill.txt";
        string[] names = Waves.Figures(wanted);
        List<LineLevel> trays = [.. LineLevel.All("blocks/pairlines/levels/pairlines.txt")], first = [.. LineLevel.All(file).Take(First)];
        var found = trays.Select((tray, i) => (tray, i)).Skip(First).AsParallel().AsOrdered().WithDegreeOfParallelism(3)
            .Select(t => Search(t.tray.Columns, t.tray.Rows, [.. t.tray.Cells], names[t.i], new(wanted.Seed + t.i))).ToList();
        int missing = found.Count(f => f.Count == 0);

        // those that nobody can walk give way to the game's own figures, then to plain boards
        HashSet<string> taken = [.. first.Concat(found.SelectMany(f => f).Select(m => m.Level)).SelectMany(l => Looks(l))];
        List<List<Made>> others = [];
        foreach (var other in Others(wanted))
        {
            if (other.Exists(m => taken.Overlaps(Looks(m.Level)))) continue;
            taken.UnionWith(other.SelectMany(m => Looks(m.Level)));
            if (other.Count > 0) others.Add(other);
        }
        // a smile for a smile, then the rest
        foreach (bool same in new[] { true, false }) for (int i = 0; i < found.Count; i++)
        {
            if (found[i].Count > 0 || others.FindIndex(o => !same || o[0].Figure == names[First + i]) is not (>= 0 and var other)) continue;
            found[i] = others[other];
            others.RemoveAt(other);
        }

        List<Made> made = [.. first.Select((l, i) => new Made(l, Share(l, new(i), Walks, true), TricksOf(l), i == 5 ? "house" : "", i + 1))];
        foreach (var ten in found.Chunk(10))
        {
            // a mirrored S is a 2: it begins elsewhere
            var begun = made.SelectMany(m => Looks(m.Level, start: true)).ToHashSet();
            made.AddRange(Arrange([.. ten.Select(f => f.Where(m => !begun.Overlaps(Looks(m.Level, start: true))).ToList())], made.Count + 1));
        }
        File.WriteAllLines(wanted.Game(file), made.Select(m => $"{m.Level}"));

        LevelTable table = new("linefill", "place", "wish", "cells", "figure");
        // one in four of the 140; the careful walk may also win the 42 easy ones
        Tricks tricks = new("linefill", First + 1, ("Left wall", 35), ("Right wall", 35), ("Straight on", 35), ("Fewest ways", 66));
        for (int n = 1; n <= made.Count; n++)
        {
            var m = made[n - 1];
            table.Add(Share(m.Level, new(n), Careless, false), m.Finish, Waves.Place(m.As), n > First ? Math.Round(Wish(m.As), 2) : "", m.Level.Ways[0].Count, m.Figure);
            tricks.Add(n, [.. m.Tricks, m.Finish >= .5]);
        }
        table.Save(wanted.Beside("blocks/linefill.txt"));
        tricks.Save(wanted, "blocks/linefill");
        return $"{made.Count} boards to fill; {missing} figures can't be walked";
    }

    // ------------------------------------------------------------------ boards

    /// <summary>One for each start, and for each choice of sweets. What no walk finishes gives way to what a few do.</summary>
    static List<Made> Search(int columns, int rows, Cell[] cells, string figure, Random random)
    {
        Dictionary<string, Made> made = [];
        for (int i = 0; i < Ways && (made.Count > 0 || i < Unwalkable); i++)
        {
            if (WithSweets(cells, random) is not { } rest || RandomWay.Through(rest, random) is not { } way) continue;
            LineLevel level = new(columns, rows, [way]);
            string look = $"{way[0]} {string.Join(' ', cells.Except(rest))}";
            if (!made.ContainsKey(look)) made[look] = new(level, Share(level, random, Walks, true), TricksOf(level), figure);
        }
        return [.. made.Values.Where(m => m.Finish > 0)];
    }

    /// <summary>A way changes colour with each step, as on a chessboard: of neither colour there may be too many. Null when sweets can't mend that.</summary>
    static Cell[]? WithSweets(Cell[] cells, Random random)
    {
        static int Colour(Cell c) => (c.Column + c.Row) % 2;
        int dark = cells.Count(c => Colour(c) == 1), light = cells.Length - dark, sweets = Math.Abs(dark - light) - 1;
        if (sweets <= 0) return cells;
        Cell[] inner = [.. cells.Where(c => Colour(c) == (dark > light ? 1 : 0) && cells.Count(n => CellGrid.AreNeighbours(c, n, diagonal: true)) == 8)];
        if (sweets > MostSweets || inner.Length < sweets) return null;
        random.Shuffle(inner);
        return [.. cells.Except(inner.Take(sweets))];
    }

    static IEnumerable<List<Made>> Others(Wanted wanted)
    {
        // a name, then its rows, the cells as #
        foreach (string[] f in File.ReadAllText(wanted.Beside("blocks/boards.txt")).Trim().Split("\n\n").Select(f => f.Split('\n')))
            yield return Search(f[1].Length, f.Length - 1,
                [.. from r in Enumerable.Range(1, f.Length - 1) from c in Enumerable.Range(0, f[1].Length) where f[r][c] == '#' select new Cell(c, r - 1)], f[0], new(wanted.Seed));
        foreach (int holes in new[] { 4, 2 }) foreach (var (columns, rows) in plain)
        {
            Random random = new(wanted.Seed + columns * rows + holes);
            yield return Search(columns, rows, [.. RandomWay.Over(columns, rows, random, holes)], "", random);
        }
    }

    /// <summary>Its cells, as they are and mirrored.</summary>
    static IEnumerable<string> Looks(LineLevel l, bool start = false) =>
        from x in new[] { false, true }
        from y in new[] { false, true }
        let way = l.Ways[0].Select(c => new Cell(x ? l.Columns - 1 - c.Column : c.Column, y ? l.Rows - 1 - c.Row : c.Row)).ToList()
        select string.Join(' ', way.OrderBy(c => (c.Row, c.Column)).Prepend(start ? way[0] : default));

    // ------------------------------------------------------------------ the waves

    /// <summary>
    /// Within their ten the figures change places as long as that brings them nearer to what is wished there. What is written
    /// keeps its order all the same.
    /// </summary>
    static IEnumerable<Made> Arrange(List<Made>[] ten, int from)
    {
        double Off(Made m, int level) => Math.Abs(m.Finish - Wish(level))
            + (Waves.Place(level) is Waves.Hard or Waves.Top && m.Tricks.Contains(true) ? Trick : 0);
        var off = ten.Select(figure => Enumerable.Range(from, ten.Length).Select(level => figure.Min(m => Off(m, level))).ToArray()).ToArray();
        int[] order = [.. Enumerable.Range(0, ten.Length)];
        for (bool better = true; better;)
        {
            better = false;
            for (int a = 0; a < ten.Length; a++) for (int b = 0; b < a; b++)
            {
                if (off[order[a]][b] + off[order[b]][a] >= off[order[a]][a] + off[order[b]][b] - 1e-9) continue;
                (order[a], order[b]) = (order[b], order[a]);
                better = true;
            }
        }
        var placed = order.Select((figure, i) => (figure, Made: ten[figure].MinBy(m => Off(m, from + i))! with { As = from + i }));
        return (Waves.IsWritten(from) ? placed.OrderBy(p => p.figure) : placed).Select(p => p.Made);
    }

    // ------------------------------------------------------------------ players

    /// <summary>Keeping to the left wall, to the right one, going straight on: does it fill the board, whichever way he sets out?</summary>
    static bool[] TricksOf(LineLevel level) => [Keeps(level, [3, 0, 1]), Keeps(level, [1, 0, 3]), Keeps(level, [0, 1, 3]) || Keeps(level, [0, 3, 1])];

    /// <param name="turns">Quarter turns to the right, the dearest first.</param>
    static bool Keeps(LineLevel level, int[] turns) => Enumerable.Range(0, 4).Any(heading =>
    {
        var free = level.Cells.ToHashSet();
        var at = level.Ways[0][0];
        free.Remove(at);
        while (turns.Select(t => (heading + t) % 4).Where(h => free.Contains(at + ways[h])).Append(-1).First() is >= 0 and var next)
        {
            heading = next;
            free.Remove(at += ways[next]);
        }
        return free.Count == 0;
    });

    static readonly Cell[] ways = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    /// <summary>A clever walk takes the free neighbour that has the fewest free neighbours itself; a careless one takes any.</summary>
    static double Share(LineLevel level, Random random, int walks, bool clever)
    {
        int finished = 0;
        Cell[] sides = [.. ways];
        for (int i = 0; i < walks; i++)
        {
            var free = level.Cells.ToHashSet();
            var at = level.Ways[0][0];
            free.Remove(at);
            while (true)
            {
                random.Shuffle(sides);
                var open = sides.Select(w => at + w).Where(free.Contains).ToList();
                if (open.Count == 0) break;
                at = clever ? open.MinBy(c => sides.Count(w => free.Contains(c + w))) : open[0];
                free.Remove(at);
            }
            if (free.Count == 0) finished++;
        }
        return (double)finished / walks;
    }
}
