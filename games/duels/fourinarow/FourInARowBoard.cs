using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.FourInARow;

/// <summary>A cell; row 0 is the bottom.</summary>
public readonly record struct Cell(int Row, int Column);

/// <summary>Four or more of one colour in a line.</summary>
public sealed record Line(PlayerEnum Winner, IReadOnlyList<Cell> Cells);

/// <summary>The plain rules: six rows, seven columns, a disc takes the lowest free row of its column.</summary>
public sealed class FourInARowBoard
{
    public const int Rows = 6, Columns = 7, Needed = 4;
    /// <summary>In the order in which a line is looked for: upright, level, rising, falling.</summary>
    static readonly (int Row, int Column)[] axes = [(1, 0), (0, 1), (1, 1), (1, -1)];

    readonly PlayerEnum[,] board = new PlayerEnum[Rows, Columns];

    public PlayerEnum this[int row, int column] { get => board[row, column]; set => board[row, column] = value; }

    /// <summary>The lowest free row, or -1.</summary>
    public int GetValidMoveRow(int column)
    {
        for (int r = 0; r < Rows; r++) if (board[r, column] == None) return r;
        return -1;
    }
    public bool IsValidMove(int column) => GetValidMoveRow(column) >= 0;
    public bool IsBoardFull() => !Enumerable.Range(0, Columns).Any(IsValidMove);

    /// <summary>How many cells in a row hold the piece, beginning beside the cell.</summary>
    public int CheckDirection(int row, int column, PlayerEnum piece, int rowStep, int columnStep)
    {
        int n = 0;
        for (int r = row + rowStep, c = column + columnStep; r is >= 0 and < Rows && c is >= 0 and < Columns && board[r, c] == piece; r += rowStep, c += columnStep) n++;
        return n;
    }

    /// <summary>Would that piece in that cell make four?</summary>
    public bool isCheckWin(int row, int column, PlayerEnum piece) => axes.Any(a => Both(row, column, piece, a) >= Needed - 1);

    int Both(int row, int column, PlayerEnum piece, (int Row, int Column) a) =>
        CheckDirection(row, column, piece, a.Row, a.Column) + CheckDirection(row, column, piece, -a.Row, -a.Column);

    /// <summary>The line through a cell; of two lines only the first, all its discs included.</summary>
    public Line? LineThrough(int row, int column)
    {
        var piece = board[row, column];
        foreach (var a in axes)
        {
            if (piece == None || Both(row, column, piece, a) < Needed - 1) continue;
            int back = CheckDirection(row, column, piece, -a.Row, -a.Column), ahead = CheckDirection(row, column, piece, a.Row, a.Column);
            return new(piece, [.. Enumerable.Range(-back, back + ahead + 1).Select(i => new Cell(row + i * a.Row, column + i * a.Column))]);
        }
        return null;
    }

    /// <summary>With two of them it can't be stopped.</summary>
    public int WinningColumns(PlayerEnum piece) => Enumerable.Range(0, Columns).Count(c => GetValidMoveRow(c) is >= 0 and var r && isCheckWin(r, c, piece));

    /// <summary>Where that side would make four at once; looked for row by row from below.</summary>
    public int? WinningColumn(PlayerEnum piece)
    {
        for (int r = 0; r < Rows; r++)
            for (int c = 0; c < Columns; c++)
                if (GetValidMoveRow(c) == r && isCheckWin(r, c, piece)) return c;
        return null;
    }
}
