/*
 * Checks the rules of the stacking board without any scene: moves, undo, bombs, locks, the solver
 * and the layout of posts. The small helpers build posts, bombs and locks, so that a level fits on
 * a line. Colours in a post are listed from the bottom up, while an obstacle's place counts down
 * from the top, starting at 0. Posts, pieces and obstacles are known by their index in the level.
 * A refused move returns null and leaves the board as it was.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Tests.Games.Sorting.Stacks;

public sealed class StackBoardTests
{
    const int Red = 0, Blue = 1, Green = 2;

    /// <summary>
    /// Four pieces make a post full, and four of one colour make it complete.
    /// </summary>
    static StackPost Post(params int[] colours) => new(4, colours);
    static StackObstacle Bomb(int post, int fromTop, int moves) => new(StackObstacleKind.Bomb, post, fromTop, moves);
    static StackObstacle Lock(int post, int fromTop, int key) => new(StackObstacleKind.Lock, post, fromTop, key);
    static int[] Colours(StackBoard b, int post) => [.. b.Pieces(post).ToArray().Select(p => b.Colour(p))];

    public static TheoryData<string, int[], int[], int> Moves => new()
    {
        { "the whole run", [Blue, Red, Red], [Green, Red], 2 },
        { "what there is room for", [Red, Red, Red], [Blue, Blue, Red], 1 },
        { "any colour onto an empty post", [Red, Blue, Blue], [], 2 },
        { "not onto another colour", [Red], [Blue], 0 },
        { "not onto a full post", [Red], [Blue, Blue, Blue, Red], 0 },
        { "not from an empty post", [], [Red], 0 },
        { "not from a complete post", [Red, Red, Red, Red], [], 0 },
    };

    [Theory, MemberData(nameof(Moves))]
    public void AMoveTakes(string what, int[] from, int[] to, int count)
    {
        // the third post keeps the level open
        var board = new StackBoard(new StackLevel(Post(from), Post(to), Post(Green, Blue)));
        var move = board.Move(0, 1);
        // A refused move counts as 0 pieces. The ranges below then leave the source whole and add
        // nothing to the target, so the same checks prove that nothing changed.
        Assert.True(count == (move?.Count ?? 0), what);
        Assert.Equal(from[..^count], Colours(board, 0));
        Assert.Equal([.. to, .. from[^count..]], Colours(board, 1));
    }

    [Fact]
    public void TakingBackRestoresEveryPieceAndReopensACompletePost()
    {
        var board = new StackBoard(new StackLevel(Post(Blue, Red, Red), Post(Red, Red), Post(Blue, Green)));
        Assert.True(board.Move(0, 1)!.Completed);
        // AddPost returns the index of the new post, so the blue piece has a place to go.
        Assert.NotNull(board.Move(0, board.AddPost()));
        // The newest move comes back first: the single blue piece, then the two red ones.
        Assert.Equal(1, board.TakeBack()!.Count);
        Assert.Equal(2, board.TakeBack()!.Count);
        Assert.Null(board.TakeBack());
        // Piece numbers are compared, not colours, so two swapped red pieces would show.
        Assert.Equal([0, 1, 2], board.Pieces(0).ToArray());
        Assert.False(board.IsComplete(1));
    }

    [Fact]
    public void ABombCountsEveryMoveButTheOneThatCompletesItsColour()
    {
        // both bombs sit on red; a third on blue runs out
        StackLevel level = new([Post(Red, Red), Post(Red, Red, Blue), Post(Blue), Post(Green)], [Bomb(0, 0, 3), Bomb(1, 2, 3), Bomb(2, 0, 3)]);
        var board = new StackBoard(level);
        Assert.Null(board.Move(0, 2)); // refused: nobody counts
        // Blue goes onto blue and completes nothing, so all three bombs drop from 3 to 2.
        Assert.Equal([0, 1, 2], board.Move(1, 2)!.TickedBombs);
        // This brings the four red pieces together: the bombs on red are defused without counting,
        // while the one on blue drops to 1.
        var completing = board.Move(0, 1)!;
        Assert.Equal([0, 1], completing.DefusedBombs);
        Assert.Equal([2], completing.TickedBombs);
        board.TakeBack();
        Assert.Equal((1, false), (board.MovesLeft(2), board.IsActive(0))); // neither count nor bomb comes back
        // The third counted move takes the blue bomb to 0. Adding the post doesn't count, and
        // after the loss neither a move nor an undo is allowed.
        var last = board.Move(3, board.AddPost())!;
        Assert.Equal([2], last.ExplodedBombs);
        Assert.Equal(StackOutcome.Lost, board.Outcome);
        Assert.Null(board.Move(0, 1));
        Assert.False(board.CanTakeBack);
    }

    [Fact]
    public void TheWinningMoveBeatsABombThatEndsWithIt()
    {
        // undo can leave a live bomb on a board whose last move wins: here it sits on a colour that was complete from the start
        StackLevel level = new([Post(Blue, Blue, Blue, Blue), Post(Red, Red), Post(Red, Red)], [Bomb(0, 0, 1)]);
        var board = new StackBoard(level);
        // The four red pieces complete the last open post in the same move that takes the bomb
        // from 1 to 0; the win is decided first.
        Assert.Equal(StackOutcome.Won, board.Move(1, 2)!.Outcome);
    }

    [Fact]
    public void ALockHoldsItsPieceUntilEveryKeyColourIsComplete()
    {
        // Two locks hold the same piece, the middle one of post 0, so that one can be removed by
        // hand and the other opened by its key colour.
        StackLevel level = new([Post(Blue, Green, Green), Post(Red, Red), Post(Red, Red), Post(Green), Post()], [Lock(0, 1, Red), Lock(0, 1, Red)]);
        var board = new StackBoard(level);
        Assert.Equal(1, board.TopRun(0)); // the run ends above the lock
        Assert.Equal(1, board.Move(0, 3)!.Count);
        // The locked green piece is now on top and can't be lifted.
        Assert.False(board.CanLift(0));
        Assert.Equal(2, board.Move(3, 0)!.Count); // its own colour may lie on it
        Assert.True(board.Remove(board.FirstActive(StackObstacleKind.Lock)));
        // The second lock still holds, so the run stays at the two green pieces above it.
        Assert.Equal(2, board.TopRun(0));
        // Completing red opens lock 1 only, since lock 0 is already gone. The run then grows to
        // all three green pieces.
        Assert.Equal([1], board.Move(1, 2)!.OpenedLocks);
        Assert.Equal((3, -1), (board.TopRun(0), board.FirstActive(StackObstacleKind.Lock)));
        Assert.False(board.Remove(0));
    }

    [Fact]
    public void TheSolverProvesWhatCanAndCantBeWon()
    {
        // the last piece of the key colour lies under the lock
        StackLevel closed = new([Post(Red, Blue, Blue, Blue), Post(Blue, Red, Red, Red), Post(), Post()], [Lock(0, 2, Red)]);
        // Each call gets a new board, so no search starts from what another left behind.
        Assert.Null(StackSolver.Solve(new(closed)));
        var open = closed with { Obstacles = [] };
        Assert.Null(StackCheck.Fault(open, StackSolver.Solve(new(open))!));
        Assert.Equal((true, false), (StackSolver.IsDeadEnd(new(closed)), StackSolver.IsDeadEnd(new(open))));
    }

    [Fact]
    public void ABombThatADetourWouldSetOffMakesNoDeadEnd()
    {
        // Four moves are just enough: 0 to 2, 1 to 0 and 1 to 2 leave the bomb at 1, then both
        // blue pieces go from 0 to 1 and complete the colour, which doesn't count. Gathering blue
        // on an empty post takes five moves and sets it off.
        StackLevel level = new([new(3, Red, Blue, Red), new(3, Blue, Red, Blue), new(3), new(3)], [Bomb(1, 0, 4)]);
        Assert.NotNull(StackSolver.Solve(new(level)));
        Assert.False(StackSolver.IsDeadEnd(new(level)));
    }

    [Fact]
    public void EveryPostHasAPlaceOfItsOwn()
    {
        for (int posts = 1; posts <= StackLayout.MostPosts; posts++)
        {
            var places = StackLayout.Places(posts);
            // Two posts on the same spot would lower the distinct count.
            Assert.Equal(posts, places.Distinct().Count());
            Assert.All(places, p => Assert.True(p.Shelf < 3 && Math.Abs(p.X) <= 2.5f));
        }
    }
}
