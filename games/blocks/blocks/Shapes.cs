namespace Tessarine.Games.Blocks.Placing;

/// <summary>
/// The pieces that can come. They never turn, so each lie is an entry of its own, and entries repeat: the mix is the difficulty.
/// Simulated: who packs tightly without looking ahead places some 200 of them, a newcomer about 50, a hasty one 20.
/// </summary>
public static class Shapes
{
    /// <summary>How often, and the piece: rows from above, parted by slashes.</summary>
    static readonly (int Times, string Rows)[] mix =
    [
        (4, "#"), (5, "##"), (5, "#/#"), (7, "###"), (7, "#/#/#"), (9, "##/##"), (3, "####"), (3, "#/#/#/#"),
        (3, "##/#"), (3, "##/.#"), (3, "#/##"), (3, ".#/##"), (2, "###/###"), (2, "##/##/##"), (2, "###/###/###"),
        (1, "#/#/##"), (1, "###/#"), (1, "##/.#/.#"), (1, "..#/###"), (1, ".#/.#/##"), (1, "#/###"), (1, "##/#/#"), (1, "###/..#"),
        (1, ".##/##"), (1, "#/##/.#"), (1, "##/.##"), (1, ".#/##/#"), (1, "###/.#"), (1, ".#/##/.#"), (1, ".#/###"),
        (1, "#/##/#"), (1, "#/#/###"), (1, "###/..#/..#"),
    ];

    public static (int Row, int Column)[][] All { get; } = [.. mix.SelectMany(m => Enumerable.Repeat(Cells(m.Rows), m.Times))];

    /// <summary>Row 0 is the lowest, as on the board.</summary>
    static (int, int)[] Cells(string rows)
    {
        string[] lines = rows.Split('/');
        return [.. from r in Enumerable.Range(0, lines.Length) from c in Enumerable.Range(0, lines[^(r + 1)].Length) where lines[^(r + 1)][c] == '#' select (r, c)];
    }
}
