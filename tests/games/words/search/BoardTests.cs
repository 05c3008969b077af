/*
 * Checks the finished boards of all categories and of the daily puzzle for order, sound words and
 * lists that fit, then lets WordLayout build boards from given words. Traces.AreSound judges both
 * kinds, so a built board meets the same measure as a stored one.
 */
using Tessarine.Games.Words.Search;

namespace Tessarine.Tests.Games.Words;

public class BoardTests
{
    /// <summary>
    /// Pairs each board with its category, the daily ones included. It is a property that is walked
    /// anew on each use.
    /// </summary>
    static IEnumerable<(CategoryInfo Category, WordBoard Board)> All => WordBoards.Categories.Append(WordBoards.Daily).SelectMany(c => c.Boards.Select(b => (c, b)));

    [Fact]
    public void EveryCategoryHasItsBoardsFromSmallToLarge()
    {
        Assert.True(WordBoards.Categories.Count >= 8);
        foreach (var c in WordBoards.Categories)
        {
            Assert.Equal(15, c.Boards.Length);
            Assert.Equal((3, 7), (c.Boards[0].size, c.Boards[^1].size));
            // Equal sizes may follow each other, but no board may be smaller than the one before
            // it.
            Assert.Equal(c.Boards.Select(b => b.size).Order(), c.Boards.Select(b => b.size));
            Assert.Equal(Enumerable.Range(0, 15).Select(i => WordBoards.Id(c.name, i)), c.Boards.Select(b => b.id));
        }
        Assert.Equal(31, WordBoards.Daily.Boards.Length);
        Assert.All(WordBoards.Daily.Boards, b => Assert.InRange(b.size, 5, 7));
        // The letters read tile by tile serve as the key, so the same grid may not occur twice,
        // even in two categories.
        Assert.Equal(All.Count(), All.Select(b => string.Concat(b.Board.wordTiles.Select(t => t.letter))).Distinct().Count());
    }

    [Fact]
    public void NoBoardCanBeSpoiltOrReadsBadly()
    {
        string[] never = WordLists.Lines("never");
        Assert.All(All, b =>
        {
            Assert.True(Traces.AreSound(b.Board), b.Board.id);
            // The words fill the board with no cell left over or shared: three words of three
            // letters make 3 × 3 = 9.
            Assert.Equal(b.Board.size * b.Board.size, b.Board.words.Sum(w => w.Length));
            Assert.DoesNotContain(Traces.Lines(b.Board), line => never.Any(line.Contains));
            Assert.DoesNotContain(b.Board.words, never.Contains);
        });
    }

    /// <summary>Another animal between the letters would look like a find and be none.</summary>
    [Fact]
    public void WordsBelongToTheCategoryAndItsOthersAreNotOnTheBoard()
    {
        // Each line is a name, a colon with a space, and the words; only the words are kept.
        string[][] categories = [.. WordLists.Lines("categories").Select(l => l.Split(": ")[1].Split(' '))];
        Assert.All(All, b =>
        {
            // Single fails for none as well as for several, so the words of a board must all fit
            // one category and no second one.
            string[] own = Assert.Single(categories, c => b.Board.words.All(c.Contains));
            // Shorter words are let pass: up to size 5 those under three letters, on larger boards
            // those under four. The search of the board comes last, after the cheap tests.
            Assert.DoesNotContain(own, w => w.Length >= (b.Board.size <= 5 ? 3 : 4) && !b.Board.words.Contains(w) && Traces.Of(b.Board, w, 1).Count > 0);
        });
    }

    /// <summary>A board that a player can make unsolvable: the T of "TEA" also ends "BAT".</summary>
    [Fact]
    public void ASecondWayOfAWordIsFound() =>
        Assert.False(Traces.AreSound(WordBoard.Read("x,3,BAT_TEA_SOT,11B11A11T11T11E11A11S11O11T")));

    /// <summary>
    /// The numbers 0 to 14 are the places of the fifteen boards in a category.
    /// </summary>
    [Fact]
    public void EveryBoardHidesAPictureThatExists() =>
        Assert.All(WordBoards.Categories.Append(WordBoards.Daily), c => Assert.All(Enumerable.Range(0, 15), i => Assert.Contains(HiddenPicture.Of(c, i), Common.Catalogue.All)));

    /// <summary>Rows stay readable and inside the card.</summary>
    [Fact]
    public void EveryListFits() => Assert.All(All, b => Assert.InRange(WordGrid.Fit(b.Board.words), .6f, 1.4f));

    /// <summary>
    /// The board is the smallest square that holds the letters: 16 fit into 4 × 4, while 17 need 5
    /// × 5 and leave 8 cells unused.
    /// </summary>
    [Theory]
    [InlineData("ABCDEFGHIJKLMNOP", 4, 16)]
    [InlineData("ABCDEFGHIJ KLMNOPQ", 5, 17)]
    [InlineData("ABC DEF GHI", 3, 9)]
    public void TheBuilderGivesEachLetterACellOfItsOwn(string text, int size, int used)
    {
        string[] words = text.Split(' ');
        for (int seed = 0; seed < 20; seed++)
        {
            // Fixed seeds make a failure repeatable, and twenty of them try different layouts of
            // the same words.
            var board = new WordBoard { words = words, rand = new(seed) };
            WordLayout.ProcessBoard(board, words);
            Assert.Equal((WordBoard.BoardState.DoneSuccess, size), (board.boardState, board.size));
            // Fewer tiles than letters would mean a shared cell; a difference between the two
            // counts, a used cell without a letter or the reverse.
            Assert.Equal((used, used), (board.wordTiles.Count(t => t.used), board.wordTiles.Count(t => t.hasLetter)));
            Assert.True(Traces.AreSound(board));
            // the corner is never part of a larger shape
            Assert.Equal(used == size * size, board.wordTiles[^1].used);
        }
    }
}
