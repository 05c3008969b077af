namespace Tessarine.Levels;

/// <summary>Colours of the stack games that are easily mixed up: they meet only when no clear one is left.</summary>
static class LookAlikes
{
    /// <summary>By their numbers: greens, blues, yellows, warm ones, pinks.</summary>
    static readonly int[][] groups = [[3, 7, 8], [2, 9], [1, 10], [0, 5, 11], [4, 6]];

    /// <summary>The same colours: first one of each group, then the second ones.</summary>
    public static int[] Last(IEnumerable<int> colours)
    {
        var met = new int[groups.Length];
        return [.. colours.Select(c => (c, Rank: met[Array.FindIndex(groups, g => g.Contains(c))]++)).OrderBy(c => c.Rank).Select(c => c.c)];
    }
}
