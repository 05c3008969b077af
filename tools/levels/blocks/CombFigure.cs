using Tessarine.Games.Blocks.Hexagon;

namespace Tessarine.Levels;

/// <summary>A comb in the shape of something.</summary>
sealed record CombFigure(string Name, HexCell[] Open, HexCell[] Lids)
{
    /// <summary>A line such as "cat: 1-3 0-4 0-3,5 / 2,2": the rows of each column from the left, then cells that are closed.</summary>
    public static CombFigure Read(string line)
    {
        string[] parts = line.Split([": ", " / "], StringSplitOptions.None);
        HexCell[] lids = [.. parts.Skip(2).SelectMany(p => p.Split(' ')).Select(c => HexCell.Read(c)!.Value)];
        var all = parts[1].Split(' ').SelectMany((rows, column) => rows.Split(',').SelectMany(Rows).Select(row => new HexCell(column, row)));
        return new(parts[0], [.. all.Except(lids)], lids);
    }

    static IEnumerable<int> Rows(string text)
    {
        int[] ends = [.. text.Split('-').Select(int.Parse)];
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    }
}
