/*
 * Checks tic-tac-toe, first its board alone and then the scene around it. On the board, Play is
 * the user's move and AiTurn the answer, and the two alternate until isGameFinished. Dealt
 * replaces the random numbers, so the bot's places can be written down in a test. The scene tests
 * play real rounds with taps and check what a win, a loss, a retry and a skip leave behind.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji.TicTacToe;

namespace Tessarine.Tests.Emoji;

public class TicTacToeTests
{
    /// <summary>Draws these numbers, one after the other.</summary>
    sealed class Dealt(params int[] numbers) : Random
    {
        int at;
        /// <summary>
        /// Ignores the limit and starts over at the end: numbers 3 and 4 come as 3, 4, 3. A test
        /// must therefore deal valid places itself.
        /// </summary>
        public override int Next(int most) => numbers[at++ % numbers.Length];
    }

    [Theory]
    [InlineData("0 1 2", "3 4", true, 0)]
    [InlineData("0 1 5", "6 7 8", false, 2)]
    // a full board is lost, unless the fifth move completes a line
    [InlineData("0 1 5 6 8", "2 3 4 7", false, -1)]
    [InlineData("0 1 5 6 2", "3 4 7 8", true, 0)]
    public void TheFirstLineDecides(string user, string bot, bool wins, int line)
    {
        var board = new TicTacBoard(new Dealt([.. bot.Split(' ').Select(int.Parse)]));
        foreach (int place in user.Split(' ').Select(int.Parse))
        {
            Assert.True(board.Play(place));
            // After the user's move it is the bot's turn or the game is over, so a second move is
            // refused even where place 8 is free.
            Assert.False(board.Play(8));
            if (!board.isGameFinished) board.AiTurn();
        }
        Assert.Equal((true, wins), (board.isGameFinished, board.hasUserWin));
        // -1 in the data means that no line decided. In the third case the board is full without
        // one, which counts as lost.
        Assert.Equal(line < 0 ? null : TicTacBoard.Lines[line], board.Line);
    }

    [Theory]
    [InlineData("0 8", "2 6", true, true)]
    [InlineData("0 4", "8 1", false, false)]
    [InlineData("0 1", "8", true, false)]
    public void WhoHasTwoInALineWithTheThirdFreeIsClose(string user, string bot, bool userIsClose, bool botIsClose)
    {
        var board = new TicTacBoard(new Dealt([.. bot.Split(' ').Select(int.Parse)]));
        int left = bot.Split(' ').Length;
        // The bot may have fewer moves: with "0 1" against "8" it answers once and the user moves
        // last. In the second case the bot's 8 blocks 0 4 8, so the user is not close.
        foreach (int place in user.Split(' ').Select(int.Parse)) { board.Play(place); if (left-- > 0) board.AiTurn(); }
        Assert.Equal((userIsClose, botIsClose), (board.IsClose(Mark.User), board.IsClose(Mark.Ai)));
    }

    [Fact]
    public void AfterTenFailuresTheBotTakesTheFirstFreePlace()
    {
        // Ten draws hit the taken place 0. The 5 would be free, but the bot has stopped drawing by
        // then and takes place 1.
        var board = new TicTacBoard(new Dealt(0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 5));
        board.Play(0);
        Assert.Equal(1, board.AiTurn());
    }

    [Fact]
    public void AWinLeadsOnByItself()
    {
        // The bot plays by chance, so seeds are tried in turn until the user wins; the return
        // after the checks is the way out.
        for (int seed = 1; ; seed++)
        {
            using var stage = Stage.Open("EmojiPuzzle", "MiniGame3", s =>
            {
                s.Common.Set("AgePanelPuzzle", 1);
                s.Section("EmojiPuzzle").Set("Level1SubLevel", 2);
                s.Section("EmojiPuzzle").Set("MatchGameLevel", 40);
            }, seed);
            var game = stage.Find<TickTackToe>()!;
            stage.Run(.5f);
            stage.Press("face 1");
            stage.Run(1);
            // Goes through all nine places in a fixed order. Taps on taken places or out of turn
            // must simply do nothing.
            foreach (int place in (int[])[0, 4, 8, 2, 6, 1, 3, 5, 7])
            {
                // also while the other one thinks
                stage.Press(game.PlaceOf(place).X, game.PlaceOf(place).Y);
                stage.Run(place == 0 ? .2f : .7f);
            }
            if (!game.Board.hasUserWin) continue;
            var saved = stage.Store.Section("EmojiPuzzle");
            Assert.Equal((3, 1, 0), (saved.GetInt("Level1SubLevel"), saved.GetInt("MatchAndMiniGames"), saved.GetInt("coins")));
            stage.Run(8);
            // Nothing was pressed after the win. The section is read again here: matching has
            // opened with level 40, past its last, and begun again at 0.
            Assert.Equal(("MiniGameMatch", 0), (stage.SceneName, saved.GetInt("MatchGameLevel")));
            return;
        }
    }

    /// <summary>
    /// Plays until the game is lost and hands over the open stage, which the caller has to dispose
    /// of.
    /// </summary>
    static Stage Lost()
    {
        var stage = Stage.Open("EmojiPuzzle", "MiniGame3", s =>
        {
            s.Common.Set("AgePanelPuzzle", 1);
            s.Section("EmojiPuzzle").Set("Level1SubLevel", 2);
            s.Section("EmojiPuzzle").Set("IsQuizLevel", 1);
        });
        var game = stage.Find<TickTackToe>()!;
        stage.Run(.5f);
        stage.Press("face 1");
        stage.Run(1);
        // Ranks the free places by how many lines of two they would complete: with the user on 0
        // and 1, place 2 comes after those that complete none. Ties go to the lowest number, as
        // OrderBy keeps the order.
        while (!game.Board.isGameFinished)
        {
            // never where a line of three would stand
            int place = Enumerable.Range(0, 9).Where(p => game.Board[p] == Mark.None)
                .OrderBy(p => TicTacBoard.Lines.Count(l => l.Contains(p) && l.Count(c => game.Board[c] == Mark.User) == 2)).First();
            stage.Press($"place {place}");
            stage.Run(.8f);
        }
        Assert.False(game.Board.hasUserWin);
        return stage;
    }

    /// <summary>Nobody picks his face twice; the gear's "again" begins with the choice.</summary>
    [Fact]
    public void AfterALossTheSameFacesMeetAgain()
    {
        using var stage = Lost();
        stage.PressWhenReady("retry");
        stage.Run(.5f);
        // Open for moves without a face being pressed, unlike after the reload below.
        Assert.True(stage.Find<TickTackToe>()!.IsOpen);
        stage.Press("place 4");
        Assert.Equal(Mark.User, stage.Find<TickTackToe>()!.Board[4]);
        stage.Session.Reload();
        stage.Run(.5f);
        Assert.False(stage.Find<TickTackToe>()!.IsOpen);
    }

    /// <summary>Nobody has to stay with it who keeps losing.</summary>
    [Fact]
    public void ALossCanBeSkipped()
    {
        using var stage = Lost();
        stage.PressWhenReady("second");
        stage.Run(4);
        var saved = stage.Store.Section("EmojiPuzzle");
        // The skip moves the place from 2 to 3 and clears the quiz that was due, but it isn't
        // counted as a level done.
        Assert.Equal(("MiniGameMatch", 3, 0, 0), (stage.SceneName, saved.GetInt("Level1SubLevel"), saved.GetInt("IsQuizLevel"), saved.GetInt("MatchAndMiniGames")));
    }
}
