/*
 * Picks a free cell for the bot but leaves placing it to the caller. The first Choose takes the
 * middle or a corner; later ones go by currentDifficulty to a random, a one-move or a full search.
 * Nothing sets isFirstMove back, so a new match needs a new bot. The searches try marks on the
 * caller's own board and take them off again, so nobody else may use it meanwhile.
 */
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.TicTacToe;

/// <summary>How the bot picks its cell.</summary>
public sealed class TicTacToeBot(Random random, Action<string>? log = null)
{
    static readonly (int X, int Y)[] corners = [(0, 0), (0, 2), (2, 0), (2, 2)];
    /// <summary>Worth of a won game; each move on the way costs one.</summary>
    const int Won = 10;

    public DifficultyEnum currentDifficulty { get; set; } = DifficultyEnum.Medium;
    /// <summary>Its first move of the match is done.</summary>
    public bool isFirstMove { get; private set; }

    public (int X, int Y) Choose(TicTacToeBoard board)
    {
        if (!isFirstMove)
        {
            isFirstMove = true;
            var corner = corners[random.Next(corners.Length)];
            // late in a match that others began, the corner may be taken
            return board[1, 1] == None ? (1, 1) : board[corner.X, corner.Y] == None ? corner : MakeRandomMove(board);
        }
        return currentDifficulty switch
        {
            DifficultyEnum.Easy => MakeRandomMove(board),
            DifficultyEnum.Medium => MakeMediumMove(board),
            _ => MakeHardMove(board),
        };
    }

    /// <summary>
    /// Needs a free cell: on a full board Next(0) gives 0 and the index throws.
    /// </summary>
    public (int X, int Y) MakeRandomMove(TicTacToeBoard board)
    {
        var free = board.Free().ToArray();
        return free[random.Next(free.Length)];
    }

    public (int X, int Y) MakeMediumMove(TicTacToeBoard board)
    {
        log?.Invoke("Try To Win");
        // Winning is tried before blocking, because a win ends the game and makes the block
        // needless.
        if (board.WinningCell(AI) is { } win) return win;
        log?.Invoke("Try To Win False");
        log?.Invoke("Try To Block");
        if (board.WinningCell(Player1) is { } block) return block;
        log?.Invoke("Try To Block False");
        return MakeRandomMove(board);
    }

    /// <summary>Can't be beaten.</summary>
    public static (int X, int Y) MakeHardMove(TicTacToeBoard board) => board.Free().ToArray().MaxBy(c => Try(board, c, AI, 0, false));

    /// <summary>
    /// The cell must be free, since it is set to None afterwards whatever it held.
    /// </summary>
    static int Try(TicTacToeBoard board, (int X, int Y) c, PlayerEnum side, int depth, bool maximizing)
    {
        board[c.X, c.Y] = side;
        int score = Minimax(board, depth, maximizing);
        board[c.X, c.Y] = None;
        return score;
    }

    public static int Minimax(TicTacToeBoard board, int depth, bool maximizing)
    {
        // Seen from the bot's side: a win with the cell being tried scores 10, one two moves later
        // 8, a loss to the player's next move -9. So it wins early and loses late. The winner is
        // checked before the full board, as the last mark can still complete a line.
        switch (board.GetWinner())
        {
            case Player1: return depth - Won;
            case AI: return Won - depth;
        }
        var free = board.Free().ToArray();
        if (free.Length == 0) return 0;
        return maximizing ? free.Max(c => Try(board, c, AI, depth + 1, false)) : free.Min(c => Try(board, c, Player1, depth + 1, true));
    }
}
