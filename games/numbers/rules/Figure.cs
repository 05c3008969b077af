namespace Tessarine.Games.Numbers;

/// <summary>A waiting piece of several bricks: a shape of its game's table, turned, with a number on each brick.</summary>
/// <param name="Rotation">Degrees against the clock, in quarters.</param>
/// <param name="Numbers">In the order of the cells: the lowest row of the unturned shape first, from the left.</param>
public sealed record Figure(int Shape, int Rotation, IReadOnlyList<int> Numbers, IReadOnlyList<Spot> Cells)
{
    public int Columns => Cells.Max(c => c.X) + 1;
    public int Rows => Cells.Max(c => c.Y) + 1;

    /// <param name="shape">Rows from the top; # is a brick.</param>
    public static IEnumerable<Spot> CellsOf(string[] shape) =>
        from y in Enumerable.Range(0, shape.Length) from x in Enumerable.Range(0, shape[0].Length) where shape[shape.Length - 1 - y][x] == '#' select new Spot(x, y);

    /// <summary>Turned, and moved to the corner again.</summary>
    public static Spot[] Turned(IEnumerable<Spot> cells, int degrees)
    {
        Spot[] all = [.. cells.Select(c => ((degrees / 90 % 4 + 4) % 4) switch { 0 => c, 1 => new Spot(-c.Y, c.X), 2 => new(-c.X, -c.Y), _ => new(c.Y, -c.X) })];
        Spot corner = new(all.Min(c => c.X), all.Min(c => c.Y));
        return [.. all.Select(c => c - corner)];
    }
}
