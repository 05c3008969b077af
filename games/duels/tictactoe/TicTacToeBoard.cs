using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.TicTacToe;

/// <summary>The plain rules: nine cells, eight lines.</summary>
public sealed class TicTacToeBoard
{
    public const int Size = 3;

    /// <summary>The rows, the columns, the falling and the rising diagonal.</summary>
    public static readonly (int X, int Y)[][] Lines =
    [
        .. Enumerable.Range(0, Size).Select(y => Enumerable.Range(0, Size).Select(x => (x, y)).ToArray()),
        .. Enumerable.Range(0, Size).Select(x => Enumerable.Range(0, Size).Select(y => (x, y)).ToArray()),
        [(0, 0), (1, 1), (2, 2)],
        [(0, 2), (1, 1), (2, 0)],
    ];

    readonly PlayerEnum[,] board = new PlayerEnum[Size, Size];
    public PlayerEnum this[int x, int y] { get => board[x, y]; set => board[x, y] = value; }

    public IEnumerable<(int X, int Y)> Free()
    {
        for (int x = 0; x < Size; x++)
            for (int y = 0; y < Size; y++)
                if (board[x, y] == None) yield return (x, y);
    }
    public bool IsBoardFull() => !Free().Any();

    /// <summary>Numbers of the lines that one side holds; one move can complete two.</summary>
    public IEnumerable<int> FullLines() => Enumerable.Range(0, Lines.Length).Where(i => Owner(i) != None);

    public PlayerEnum GetWinner() => FullLines().Select(Owner).FirstOrDefault();

    PlayerEnum Owner(int line)
    {
        var cells = Lines[line];
        var first = board[cells[0].X, cells[0].Y];
        return cells.All(c => board[c.X, c.Y] == first) ? first : None;
    }

    /// <summary>The first free cell in which that side would win.</summary>
    public (int X, int Y)? WinningCell(PlayerEnum side)
    {
        foreach (var (x, y) in Free().ToArray()) if (Wins(x, y, side)) return (x, y);
        return null;
    }
    /// <summary>With two of them it can't be stopped.</summary>
    public int WinningCells(PlayerEnum side) => Free().ToArray().Count(c => Wins(c.X, c.Y, side));

    bool Wins(int x, int y, PlayerEnum side)
    {
        board[x, y] = side;
        bool wins = GetWinner() == side;
        board[x, y] = None;
        return wins;
    }
}
