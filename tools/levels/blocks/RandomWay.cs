using Tessarine.Common;

namespace Tessarine.Levels;

/// <summary>A random way that visits every cell of a board once. Its ends can be bitten off: those cells become holes.</summary>
sealed class RandomWay
{
    /// <summary>Turns for each cell until nothing is left of the first, orderly way, and between two holes.</summary>
    const int Stirs = 20, LittleStirs = 4;
    /// <summary>Turns and steps until a way through a figure counts as not found.</summary>
    const int Patience = 4000;
    static readonly Cell[] sides = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    readonly Random random;
    readonly List<Cell> way = [];

    RandomWay(Random random) => this.random = random;

    public static List<Cell> Over(int columns, int rows, Random random, int holes = 0)
    {
        var made = new RandomWay(random);
        for (int r = 0; r < rows; r++) for (int c = 0; c < columns; c++) made.way.Add(new(r % 2 == 0 ? c : columns - 1 - c, r));
        made.Stir(Stirs);
        while (holes > 0)
        {
            // holes of two cells have room for a long sweet
            int bite = Math.Min(holes, random.Next(3) == 0 ? 1 : 2);
            made.way.RemoveRange(made.way.Count - bite, bite);
            holes -= bite;
            made.Stir(holes > 0 ? LittleStirs : Stirs);
        }
        return made.way;
    }

    /// <summary>A way through just these cells: it grows into the corners first, and turns where it is stuck.</summary>
    public static List<Cell>? Through(IReadOnlyList<Cell> cells, Random random)
    {
        var made = new RandomWay(random);
        made.way.Add(cells[random.Next(cells.Count)]);
        var free = cells.ToHashSet();
        free.Remove(made.way[0]);
        for (int i = 0; i < Patience && free.Count > 0; i++)
        {
            Cell[] on = [.. sides.Select(s => made.way[^1] + s).Where(free.Contains)];
            if (on.Length == 0) { made.Turn(); continue; }
            made.way.Add(on.MinBy(c => sides.Count(s => free.Contains(c + s)) + random.NextDouble()));
            free.Remove(made.way[^1]);
        }
        if (free.Count > 0) return null;
        made.Stir(Stirs);
        return made.way;
    }

    void Stir(int times) { for (int i = times * way.Count; i > 0; i--) Turn(); }

    /// <summary>The end is tied to another of its neighbours, and what lay between runs the other way round.</summary>
    void Turn()
    {
        if (random.Next(2) == 0) way.Reverse();
        int at = way.IndexOf(way[^1] + sides[random.Next(sides.Length)]);
        if (at >= 0 && at < way.Count - 2) way.Reverse(at + 1, way.Count - at - 1);
    }
}
