using System.Collections.Concurrent;
using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Levels for one line through every cell: a random way, and holes where its ends were. Every sixth board shows something: a
/// house, a heart, a bear.
/// </summary>
static class FillMaker
{
    const int Levels = 150, Attempts = 5000, Walks = 50, Careless = 400, FigureEvery = 6, FigureAttempts = 300;

    /// <summary>How many walks may finish that always take the cell with the fewest ways on; between the levels it falls evenly.</summary>
    static readonly (int Level, float Finish)[] wishes = [(1, 1), (10, 1), (30, .5f), (60, .2f), (100, .05f), (Levels, .03f)];
    static readonly (int Columns, int Rows, int Holes)[] first = [(3, 3, 0), (3, 4, 1), (4, 4, 0), (3, 4, 0), (4, 5, 2), (4, 6, 0), (4, 6, 3), (4, 6, 2), (5, 7, 0), (5, 7, 4)];
    static readonly (int Columns, int Rows)[][] sizes = [[(5, 7), (4, 6), (5, 7), (5, 8)], [(5, 8), (6, 8), (5, 7), (6, 9)], [(6, 9), (7, 10), (6, 8), (7, 10)]];

    sealed record Made(LineLevel Level, float Careless, float Finish, string Figure)
    {
        public int Holes => Level.Columns * Level.Rows - Level.Ways[0].Count;
    }

    [Makes("linefill")]
    public static string Make(Wanted wanted)
    {
        HashSet<string> taken = [];
        // a name, then its rows
        string[][] figures = [.. File.ReadAllText(wanted.Beside("blocks/boards.txt")).Trim().Split("\n\n").Select(f => f.Split('\n'))];
        var made = Partitioner.Create(Enumerable.Range(1, Levels).Reverse().ToArray(), true).AsParallel().AsOrdered().WithDegreeOfParallelism(4)
            .Select(n => Search(n, n % FigureEvery == 0 ? figures[n / FigureEvery - 1] : [], wanted.Seed)).ToList()
            .AsEnumerable().Reverse().Select(found => found.First(m => Looks(m.Level).All(l => !taken.Contains(l)) && taken.Add(Looks(m.Level).First()))).ToList();
        File.WriteAllLines(wanted.Game("blocks/linefill/levels/linefill.txt"), made.Select(m => $"{m.Level}"));
        var table = new LevelTable("linefill", "holes", "size", "figure");
        foreach (var m in made) table.Add(m.Careless, m.Finish, m.Holes, $"{m.Level.Columns}x{m.Level.Rows}", m.Figure);
        table.Save(wanted.Beside("blocks/linefill.txt"));
        return $"{made.Count} boards to fill";
    }

    /// <summary>The fitting ones, the best first: another level may be the same.</summary>
    static Made[] Search(int n, string[] figure, int seed)
    {
        int k = 1;
        while (wishes[k].Level < n) k++;
        var (a, b) = (wishes[k - 1], wishes[k]);
        float wish = a.Finish + (b.Finish - a.Finish) * (n - a.Level) / (b.Level - a.Level);
        List<(float Off, LineLevel Level, float Finish)> found = [];
        for (int i = 0; i < (figure.Length > 0 ? FigureAttempts : Attempts) && found.Count(f => f.Off < .025f) < 4; i++)
        {
            var random = new Random(seed * 1000 + n * 100_000 + i);
            if ((figure.Length > 0 ? Show(figure[1..], random) : Board(n, random)) is not { } level) continue;
            float finish = Share(level, random, Walks, true);
            found.Add((MathF.Abs(finish - wish), level, finish));
        }
        return [.. found.OrderBy(f => f.Off).Take(20).Select(f => new Made(f.Level, Share(f.Level, new(n), Careless, false), f.Finish, figure.FirstOrDefault("")))];
    }

    static LineLevel? Board(int n, Random random)
    {
        var (columns, rows) = n <= first.Length ? (first[n - 1].Columns, first[n - 1].Rows) : sizes[n <= 30 ? 0 : n <= 70 ? 1 : 2][n % 4];
        int holes = n <= first.Length ? first[n - 1].Holes : 2 + random.Next(columns * rows / 8);
        LineLevel level = new(columns, rows, [RandomWay.Over(columns, rows, random, holes)]);
        return IsWhole(level) ? level : null;
    }

    /// <summary>The cells are drawn as #.</summary>
    static LineLevel? Show(string[] rows, Random random) =>
        RandomWay.Through([.. from r in Enumerable.Range(0, rows.Length) from c in Enumerable.Range(0, rows[r].Length) where rows[r][c] == '#' select new Cell(c, r)], random) is { } way
            ? new(rows[0].Length, rows.Length, [way]) : null;

    /// <summary>No edge of the board is all holes.</summary>
    static bool IsWhole(LineLevel l) => l.Ways[0].Any(c => c.Column == 0) && l.Ways[0].Any(c => c.Column == l.Columns - 1) && l.Ways[0].Any(c => c.Row == 0) && l.Ways[0].Any(c => c.Row == l.Rows - 1);

    /// <summary>Holes and start, as they are and mirrored.</summary>
    static IEnumerable<string> Looks(LineLevel l) =>
        from x in new[] { false, true }
        from y in new[] { false, true }
        let way = l.Ways[0].Select(c => new Cell(x ? l.Columns - 1 - c.Column : c.Column, y ? l.Rows - 1 - c.Row : c.Row)).ToList()
        select $"{l.Columns}x{l.Rows} {way[0]} {string.Join(' ', way.OrderBy(c => c.Row).ThenBy(c => c.Column))}";

    /// <summary>A clever walk takes the free neighbour that has the fewest free neighbours itself; a careless one takes any.</summary>
    static float Share(LineLevel level, Random random, int walks, bool clever)
    {
        int finished = 0;
        Cell[] ways = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];
        for (int i = 0; i < walks; i++)
        {
            var free = level.Ways[0].ToHashSet();
            var at = level.Ways[0][0];
            free.Remove(at);
            while (true)
            {
                random.Shuffle(ways);
                var open = ways.Select(w => at + w).Where(free.Contains).ToList();
                if (open.Count == 0) break;
                at = clever ? open.MinBy(c => ways.Count(w => free.Contains(c + w))) : open[0];
                free.Remove(at);
            }
            if (free.Count == 0) finished++;
        }
        return (float)finished / walks;
    }
}
