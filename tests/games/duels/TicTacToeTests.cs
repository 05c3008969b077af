/*
 * Checks tic-tac-toe: the bot's choices, the finding of full lines, the faces of the two players,
 * and whole matches between bots. Positions are written as text and turned into a board by the
 * helper, whose cells are addressed by column first and row second.
 */
using Tessarine.Common;
using Tessarine.Games.Duels;
using Tessarine.Games.Duels.TicTacToe;
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Tests.Games.Duels;

public class TicTacToeTests
{
    /// <summary>Rows from above; x is the player, o the bot.</summary>
    static TicTacToeBoard Board(string rows)
    {
        var b = new TicTacToeBoard();
        // The spaces only part the rows. Sign 5 of the nine becomes column 2, row 1.
        for (int i = 0; i < 9; i++) b[i % 3, i / 3] = rows.Replace(" ", "")[i] switch { 'x' => Player1, 'o' => AI, _ => None };
        return b;
    }

    [Fact]
    public void TheBotOpensInTheMiddleOrACornerThenWinsThenBlocks()
    {
        Assert.Equal((1, 1), new TicTacToeBot(new(1)).Choose(Board("x.. ... ...")));
        var bot = new TicTacToeBot(new(1));
        Assert.Contains(bot.Choose(Board("... .x. ...")), new[] { (0, 0), (2, 0), (0, 2), (2, 2) });
        // Both sides could complete a row here; the bot takes its own at (2, 0) and leaves the
        // block at (2, 1).
        Assert.Equal((2, 0), bot.Choose(Board("oo. xx. ...")));
        Assert.Equal((2, 1), bot.Choose(Board("o.. xx. ...")));
    }

    [Fact]
    public void OneMarkCanCompleteTwoLines()
    {
        // Rows come first in the numbering and columns after them, so 0 is the top row and 3 the
        // left column.
        Assert.Equal([0, 3], Board("xxx xoo xoo").FullLines());
    }

    [Theory, InlineData("xx. ... ..o", Feel.Happy, Feel.Worried), InlineData("oo. ... x.x", Feel.Happy, Feel.Happy), InlineData("oo. x.. ..x", Feel.Worried, Feel.Happy)]
    public void OnlyWhoCannotWinHimselfWorries(string rows, Feel girl, Feel robot)
    {
        using var stage = MatchTests.Open("TicTacToe");
        var view = stage.Find<TicTacToeView>();
        // The position goes straight to the view, without a move being played. In the second case
        // both can win with one mark, so neither worries.
        view.Breathe(Board(rows));
        Assert.Equal((girl, robot), (view.Players.Red.Feel, view.Players.Blue.Feel));
    }

    [Fact]
    public void AThousandMatchesEndAndTheStrongestBotNeverLoses()
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            var (board, chance) = (new TicTacToeBoard(), new Random(seed));
            var bot = new TicTacToeBot(chance) { currentDifficulty = seed < 50 ? DifficultyEnum.Hard : DifficultyEnum.Medium };
            var player = new TicTacToeBot(chance) { currentDifficulty = DifficultyEnum.Easy };
            for (int i = 0; board.GetWinner() == None && !board.IsBoardFull(); i++)
            {
                var (x, y) = i % 2 == 0 ? player.Choose(board) : bot.Choose(board);
                Assert.Equal(None, board[x, y]);
                board[x, y] = i % 2 == 0 ? Player1 : AI;
            }
            // The weaker bot of the other seeds may lose; there only the end of the match and the
            // legal moves are checked.
            if (seed < 50) Assert.NotEqual(Player1, board.GetWinner());
        }
    }
}
