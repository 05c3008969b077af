namespace Tessarine.Games.Blocks;

/// <summary>
/// A board of cells and the ways that solve it. In the file it is a line such as "5x6 0,0RRDD 3,1DDL": columns and rows, then
/// for each way its first cell and the steps from there.
/// </summary>
public sealed record LineLevel(int Columns, int Rows, IReadOnlyList<IReadOnlyList<Cell>> Ways)
{
    const string Letters = "RDLU";
    static readonly Cell[] steps = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    /// <summary>What no way crosses is no cell: the board is a figure.</summary>
    public IReadOnlySet<Cell> Cells { get; init; } = Ways.SelectMany(w => w).ToHashSet();

    public static IReadOnlyList<LineLevel> All(string file) => [.. LevelFile.ReadLines(file).Select(Read)];

    public static LineLevel Read(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var size = Pair(words[0], 'x');
        return new(size.Column, size.Row, [.. words.Skip(1).Select(Way)]);
    }

    static Cell Pair(string text, char between) => new(int.Parse(text[..text.IndexOf(between)]), int.Parse(text[(text.IndexOf(between) + 1)..]));

    static IReadOnlyList<Cell> Way(string word)
    {
        int first = word.IndexOfAny([.. Letters]);
        List<Cell> way = [Pair(word[..first], ',')];
        foreach (char c in word[first..]) way.Add(way[^1] + steps[Letters.IndexOf(c)]);
        return way;
    }

    public override string ToString() => string.Join(' ', Ways.Select(w =>
        $"{w[0].Column},{w[0].Row}{string.Concat(w.Zip(w.Skip(1), (a, b) => Letters[Array.IndexOf(steps, b - a)]))}").Prepend($"{Columns}x{Rows}"));
}
