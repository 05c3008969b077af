using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.TicTacToe;

public static class BotCalls
{
    /// <summary>Its cell, by its strength.</summary>
    public static (int X, int Y) MakeMove(this TicTacToeBot bot, TicTacToeBoard board) => bot.Choose(board);

    /// <summary>Whether that side could win at once; the bot does so.</summary>
    public static bool TryToCompleteLine(this TicTacToeBoard board, PlayerEnum side) => side == AI ? board.Take(board.WinningCell(side)) : board.WinningCell(side) != null;
    public static bool TryToWin(this TicTacToeBoard board) => board.TryToCompleteLine(AI);
    /// <summary>The bot takes the cell in which the player would win.</summary>
    public static bool TryToBlockOpponent(this TicTacToeBoard board) => board.Take(board.WinningCell(Player1));

    static bool Take(this TicTacToeBoard board, (int X, int Y)? cell)
    {
        if (cell is not var (x, y)) return false;
        board[x, y] = AI;
        return true;
    }
}
