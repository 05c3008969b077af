/*
 * Checks four in a row in two ways: the rules and the bot on a bare board, and the handling of
 * fingers on a simulated stage. The bare tests lay out a position, ask LineThrough, WinningColumns
 * or Choose, and compare the answer. The stage tests open the game through MatchTests.Open and let
 * the match begin, by a press or by waiting, before they touch the board; the length of each run
 * then decides whose turn a press falls into.
 */
using Tessarine.Games.Duels;
using Tessarine.Games.Duels.FourInARow;
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Tests.Games.Duels;

public class FourInARowTests
{
    /// <summary>Rows from above; r is the player, y the bot.</summary>
    static FourInARowBoard Board(params string[] rows)
    {
        // The strings read from above but the board counts rows from below, so the last string
        // becomes row 0; of four strings the first fills row 3. Rows without a string stay empty.
        var b = new FourInARowBoard();
        for (int i = 0; i < rows.Length; i++)
            for (int c = 0; c < 7; c++)
                b[rows.Length - 1 - i, c] = rows[i][c] switch { 'r' => Player1, 'y' => AI, _ => None };
        return b;
    }

    [Theory]
    [InlineData(0, 2, 5, "rrrrr.y")]
    [InlineData(3, 0, 4, "r......", "r......", "r......", "ryyy...")]
    [InlineData(3, 3, 4, "...r...", "..ry...", ".ryy...", "ryyy...")]
    [InlineData(3, 0, 4, "r......", "yr.....", "yyr....", "yyyr...")]
    // two lines at once: the upright one counts
    [InlineData(3, 3, 4, "rrrr...", "yyyr...", "yyyr...", "yyyr...")]
    public void ALineHoldsAllItsDiscs(int row, int column, int length, params string[] rows)
    {
        var line = Board(rows).LineThrough(row, column)!;
        Assert.Equal((Player1, length), (line.Winner, line.Cells.Count));
        Assert.Contains(new(row, column), line.Cells);
        // Here row 3 and column 3 both hold four red discs, so the length alone cannot tell which
        // line came back; the columns can.
        if (rows[0] == "rrrr...") Assert.All(line.Cells, c => Assert.Equal(column, c.Column));
    }

    [Fact]
    public void ThreeWithBothEndsFreeIsATrap()
    {
        var board = new FourInARowBoard();
        foreach (int c in new[] { 2, 3 }) board[0, c] = PlayerEnum.Player1;
        Assert.Equal(0, board.WinningColumns(PlayerEnum.Player1));
        // With 2, 3 and 4 taken, both column 1 and column 5 complete four.
        board[0, 4] = PlayerEnum.Player1;
        Assert.Equal((2, 0), (board.WinningColumns(PlayerEnum.Player1), board.WinningColumns(PlayerEnum.AI)));
    }

    [Fact]
    public void TheBotWinsRatherThanBlocksAndBlocksRatherThanPlaysAnywhere()
    {
        var bot = new FourInARowBot(new Random(1));
        // Column 3 would block the red row, but a fourth disc on column 4 wins at once.
        Assert.Equal(4, bot.Choose(Board("....y..", "....y..", "rrr.y..")));
        Assert.Equal(3, bot.Choose(Board("rrr..yy")));
    }

    [Fact]
    public void AFingerPutDownDuringTheRobotsTurnTakesTheDiscWhenItComes()
    {
        using var stage = MatchTests.Open("FourInARow");
        stage.Press(540, 700);
        stage.Run(.8f);
        var game = stage.Find<FourInARowController>();
        stage.Press(540, 700);
        stage.Run(.3f);
        stage.Stroke([new(250, 700)], .02f, release: false);
        Assert.True(stage.RunUntil(() => game.Ball is { isRed: true, isDrag: true }, 6));
        stage.Run(.4f);
        Assert.Equal(250, game.Ball!.Object.X, 5f);
    }

    [Fact]
    public void ATapCountsOnceTheRobotsDropIsSeen()
    {
        using var stage = MatchTests.Open("FourInARow");
        stage.Press(540, 700);
        stage.Run(.8f);
        var game = stage.Find<FourInARowController>();
        // Counts the player's discs over 6 rows of 7, so i = 10 is row 1, column 3.
        int Discs() => Enumerable.Range(0, 42).Count(i => game.Board[i / 7, i % 7] == Player1);
        stage.Press(540, 700);
        stage.Run(.4f);
        stage.Press(250, 700);
        Assert.True(stage.RunUntil(() => game.Ball is { isRed: false, isPlaced: true }, 6));
        // The press made while the robot was busy has left no disc and is not kept for later; only
        // a held finger is, as the test above shows.
        Assert.Equal(1, Discs());
        stage.Press(250, 700);
        stage.Run(2);
        Assert.Equal(2, Discs());
    }

    /// <summary>It drops its disc while the player's still falls.</summary>
    [Fact]
    public void TheRobotsPointIsSeenWhenItsDiscLies()
    {
        using var stage = MatchTests.Open("FourInARow");
        stage.Run(4);
        var game = stage.Find<FourInARowController>();
        // The player's disc goes to column 6, which leaves column 3 open for the bot's fourth in
        // row 0.
        foreach (int c in new[] { 0, 1, 2 }) game.Board[0, c] = AI;
        stage.Press(FourInARowScene.X(6), 700);
        Assert.True(stage.RunUntil(() => game.Manager.BluePointsTxt!.Text == "1", 5));
        Assert.Equal(FourInARowScene.Y(0), game.Ball!.Object.Y, 60f);
    }

    [Theory, InlineData(DifficultyEnum.Easy), InlineData(DifficultyEnum.Medium), InlineData(DifficultyEnum.Hard)]
    public void AThousandMatchesEnd(DifficultyEnum strength)
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            var (board, chance) = (new FourInARowBoard(), new Random(seed));
            var bots = new[] { new FourInARowBot(chance) { currentDifficulty = DifficultyEnum.Easy }, new FourInARowBot(chance) { currentDifficulty = strength } };
            int moves = 0;
            for (Line? line = null; line == null && !board.IsBoardFull(); moves++)
            {
                int column = bots[moves % 2].Choose(board), row = board.GetValidMoveRow(column);
                Assert.InRange(row, 0, 5);
                board[row, column] = moves % 2 == 0 ? Player1 : AI;
                line = board.LineThrough(row, column);
            }
            // The loop also counts the winning move. The first side's fourth disc is move 7, the
            // earliest possible win, and 42 discs fill the board.
            Assert.InRange(moves, 7, 42);
        }
    }
}
