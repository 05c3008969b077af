namespace Tessarine.Common;

/// <summary>A cell by column and row, row 0 on top.</summary>
public readonly record struct Cell(int Column, int Row)
{
    public static Cell operator +(Cell a, Cell b) => new(a.Column + b.Column, a.Row + b.Row);
    public static Cell operator -(Cell a, Cell b) => new(a.Column - b.Column, a.Row - b.Row);
}

/// <summary>A board of square cells on the stage: which place belongs to which cell.</summary>
public sealed class CellGrid(int columns, int rows)
{
    public int Columns => columns;
    public int Rows => rows;
    public float Pitch { get; private set; } = 100;
    /// <summary>The middle of the whole board.</summary>
    public Vector2 Centre { get; private set; }

    /// <summary>As large as the zone allows, in its middle.</summary>
    public CellGrid Fit(float left, float top, float right, float bottom, float most = 999)
    {
        Pitch = MathF.Min(most, MathF.Min((right - left) / columns, (bottom - top) / rows));
        Centre = new((left + right) / 2, (top + bottom) / 2);
        return this;
    }

    public bool Has(Cell c) => c.Column >= 0 && c.Row >= 0 && c.Column < columns && c.Row < rows;
    public IEnumerable<Cell> All => from r in Enumerable.Range(0, rows) from c in Enumerable.Range(0, columns) select new Cell(c, r);

    public Vector2 Place(Cell c) => Centre + new Vector2(c.Column - (columns - 1) / 2f, c.Row - (rows - 1) / 2f) * Pitch;

    /// <summary>The cell under a place; with a <paramref name="share"/> below 1 only its middle counts, so that a slanting stroke catches no neighbour.</summary>
    public Cell? At(Vector2 place, float share = 1)
    {
        var at = (place - Centre) / Pitch + new Vector2(columns, rows) / 2;
        var cell = new Cell((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
        var off = Vector2.Abs(at - new Vector2(cell.Column + .5f, cell.Row + .5f));
        return Has(cell) && MathF.Max(off.X, off.Y) <= share / 2 ? cell : null;
    }

    public static bool AreNeighbours(Cell a, Cell b, bool diagonal = false)
    {
        int x = Math.Abs(a.Column - b.Column), y = Math.Abs(a.Row - b.Row);
        return diagonal ? Math.Max(x, y) == 1 : x + y == 1;
    }
}
