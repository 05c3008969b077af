using Tessarine.Common;

namespace Tessarine.Levels;

/// <summary>A random way that visits every cell of a board once. Its ends can be bitten off: those cells become holes.</summary>
sealed class RandomWay
{
    /// <summary>Turns for each cell until nothing is left of the first, orderly way, and between two holes.</summary>
    const int Stirs = 20, LittleStirs = 4;

    readonly Random random;
    readonly int columns, rows;
    readonly List<Cell> way = [];

    RandomWay(int columns, int rows, Random random)
    {
        (this.columns, this.rows, this.random) = (columns, rows, random);
        for (int r = 0; r < rows; r++) for (int c = 0; c < columns; c++) way.Add(new(r % 2 == 0 ? c : columns - 1 - c, r));
        Stir(Stirs);
    }

    public static List<Cell> Over(int columns, int rows, Random random, int holes = 0)
    {
        var made = new RandomWay(columns, rows, random);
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

    /// <summary>The end is tied to another of its neighbours, and what lay between runs the other way round.</summary>
    void Stir(int times)
    {
        for (int i = times * way.Count; i > 0; i--)
        {
            if (random.Next(2) == 0) way.Reverse();
            var near = way[^1] + random.Next(4) switch { 0 => new Cell(1, 0), 1 => new(-1, 0), 2 => new(0, 1), _ => new(0, -1) };
            if (near.Column < 0 || near.Row < 0 || near.Column >= columns || near.Row >= rows) continue;
            int at = way.IndexOf(near);
            if (at >= 0 && at < way.Count - 2) way.Reverse(at + 1, way.Count - at - 1);
        }
    }
}
