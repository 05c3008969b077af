namespace Tessarine.Games.Duels.TicTacToe;

public static class BotCalls
{
    /// <summary>Its cell, by its strength.</summary>
    public static (int X, int Y) MakeMove(this TicTacToeBot bot, TicTacToeBoard board) => bot.Choose(board);

    /// <summary>Wins at once for that side where it can.</summary>
    public static bool TryToCompleteLine(this TicTacToeBoard board, PlayerEnum side)
    {
        if (board.WinningCell(side) is not { } cell) return false;
        board[cell.X, cell.Y] = side;
        return true;
    }
}
