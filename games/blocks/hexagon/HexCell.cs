namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>
/// A cell of the comb. Hexagons lie flat side up; every odd column stands half a cell higher than the even ones, rows count upwards.
/// </summary>
public readonly record struct HexCell(int Column, int Row)
{
    /// <summary>Height of a cell whose edge is 1.</summary>
    public const float Height = 1.7320508f;

    /// <summary>Its middle, measured in cell edges, with y up.</summary>
    public Vector2 Centre => new(1.5f * Column + 1, Height * (Row + .5f + .5f * Odd));

    public int Odd => Column & 1;

    public IEnumerable<HexCell> Neighbours
    {
        get
        {
            int low = Row - 1 + Odd;
            return [new(Column, Row + 1), new(Column, Row - 1), new(Column - 1, low), new(Column - 1, low + 1), new(Column + 1, low), new(Column + 1, low + 1)];
        }
    }

    /// <summary>
    /// Where this cell of a piece comes to lie when the piece's first cell moves from one place to another: a piece keeps its
    /// shape, so between odd and even columns its rows shift by one.
    /// </summary>
    public HexCell Moved(HexCell from, HexCell to)
    {
        var (column, row) = (Column - from.Column, Row - from.Row);
        return new(to.Column + column, to.Row + row + ((column & 1) == 1 ? to.Odd - from.Odd : 0));
    }

    public override string ToString() => FormattableString.Invariant($"{Column},{Row}");

    public static HexCell? Read(string? text) =>
        text?.Split(',', StringSplitOptions.RemoveEmptyEntries) is [var c, var r, ..] && int.TryParse(c, out int column) && int.TryParse(r, out int row) ? new(column, row) : null;
}
