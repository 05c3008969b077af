using static Tessarine.Games.Duels.FourInARow.FourInARowBoard;
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.FourInARow;

/// <summary>How the bot picks its column.</summary>
public sealed class FourInARowBot(Random random, Action<string>? log = null)
{
    /// <summary>What a window of four cells is worth with two, three and four discs of one colour and nothing else.</summary>
    const int Two = 5, Three = 10, Four = 100;

    public DifficultyEnum currentDifficulty { get; set; } = DifficultyEnum.Medium;

    public int Choose(FourInARowBoard board) => currentDifficulty switch
    {
        DifficultyEnum.Easy => MakeRandomMove(board),
        DifficultyEnum.Medium => MakeMediumMove(board),
        _ => Opens(board) ? MakeRandomMove(board) : MakeHardMove(board, GivesAway),
    };

    /// <summary>Its first disc falls anywhere, so that no two matches are alike.</summary>
    static bool Opens(FourInARowBoard board) => !Enumerable.Range(0, Columns).Any(c => Enumerable.Range(0, Rows).Any(r => board[r, c] == AI));

    /// <summary>The player could win on top of that disc.</summary>
    static bool GivesAway(FourInARowBoard board, int column, int row) => row + 1 < Rows && board.isCheckWin(row + 1, column, Player1);

    public int MakeRandomMove(FourInARowBoard board)
    {
        while (true) if (random.Next(Columns) is var c && board.IsValidMove(c)) return c;
    }

    /// <summary>Wins where it can, else blocks where it must, else anywhere.</summary>
    public int MakeMediumMove(FourInARowBoard board) => Forced(board) ?? MakeRandomMove(board);

    int? Forced(FourInARowBoard board)
    {
        if (board.WinningColumn(AI) is { } win) { log?.Invoke("AI Win Step"); return win; }
        if (board.WinningColumn(Player1) is { } block) { log?.Invoke("AI Player Block"); return block; }
        return null;
    }

    /// <param name="leavesOut">Columns that it takes only when no other is free.</param>
    public int MakeHardMove(FourInARowBoard board, Func<FourInARowBoard, int, int, bool>? leavesOut = null)
    {
        if (Forced(board) is { } forced) return forced;
        int best = -1, most = int.MinValue;
        bool all = leavesOut == null || Enumerable.Range(0, Columns).All(c => board.GetValidMoveRow(c) is var r && (r < 0 || leavesOut(board, c, r)));
        for (int c = 0; c < Columns; c++)
        {
            int row = board.GetValidMoveRow(c);
            if (row < 0 || !all && leavesOut!(board, c, row)) continue;
            board[row, c] = AI;
            int score = EvaluateLines(board, AI) - EvaluateLines(board, Player1);
            board[row, c] = None;
            if (score > most) (best, most) = (c, score);
        }
        log?.Invoke($"Best Move COl{best}");
        return best;
    }

    public static int EvaluateLines(FourInARowBoard board, PlayerEnum piece)
    {
        int sum = 0;
        for (int r = 0; r < Rows; r++)
            for (int c = 0; c < Columns; c++)
                foreach (var (dr, dc) in new[] { (0, 1), (1, 0), (1, 1), (-1, 1) })
                    if (r + 3 * dr is >= 0 and < Rows && c + 3 * dc < Columns) sum += EvaluateLine(board, r, c, dr, dc, piece);
        return sum;
    }

    public static int EvaluateLine(FourInARowBoard board, int row, int column, int rowStep, int columnStep, PlayerEnum piece)
    {
        int own = 0, free = 0;
        for (int i = 0; i < Needed; i++)
        {
            var cell = board[row + i * rowStep, column + i * columnStep];
            if (cell == piece) own++; else if (cell == None) free++;
        }
        return (own, free) switch { (4, _) => Four, (3, 1) => Three, (2, 2) => Two, _ => 0 };
    }
}
