/*
 * Checks the boards of the scene NumberBoards, first by their rules alone, then played in the
 * scene. Boxes, Walk and Rings each build a rules object from a compact picture, which Read must
 * accept; a test then makes a move and compares cells and score. The scene tests go through Open,
 * which fills the store before the stage starts. What one stage has stored can be handed to a
 * second, to see that a game is taken up where it was left.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.Boxes;
using Tessarine.Games.Numbers.Rings;
using Tessarine.Games.Numbers.Walk;

namespace Tessarine.Tests.Games.Numbers;

public class BoardTests
{
    /// <summary>
    /// The board's name is also the key of its document; with no document nothing is stored for it,
    /// and a new game begins.
    /// </summary>
    static Stage Open(string board = "", string progress = "{}", string? document = null) => Stage.Open("FillNumber", "NumberBoards", store =>
    {
        var s = store.Section("Numbers");
        s.Set("BoardPlayedLast", board);
        s.Set("UserProgress", progress);
        if (document != null) s.Set(board, document);
    });

    // ------------------------------------------------------------------ boxes

    static BoxRules Boxes(int size, Func<int, int, bool> full)
    {
        BoxRules rules = new(new(1), size);
        int[] field = new int[size * size];
        // The field is stored column by column: at size 9 the cell (4, 0) has index 36.
        for (int x = 0; x < size; x++) for (int y = 0; y < size; y++) field[x * size + y] = full(x, y) ? 1 : 0;
        Assert.True(rules.Read(new() { Field = field, Figures = [0, 3, -1], FigureRotations = [0, 90, 0], FigureIndexes = [2, 3, 0] }));
        return rules;
    }

    [Fact]
    public void RowColumnAndSquareAreClearedTogetherAndCountEachBoxOnce()
    {
        // Row, column and middle square have 9 cells each, 27 less 6 for the overlaps, so 21 are
        // cleared. The figure of one cell that fills the hole at (4, 4) adds the other point.
        var rules = Boxes(9, (x, y) => (x == 4 || y == 4 || x is > 2 and < 6 && y is > 2 and < 6) && (x, y) != (4, 4));
        rules.Place(0, new(4, 4));
        Assert.Equal((0, 1 + 21), (rules.Field.Bricks.Count(), rules.Score));
    }

    [Fact]
    public void TheBoardOfTenHasNoSquares()
    {
        // On the board of nine this would be a full square; here all nine bricks stay.
        var rules = Boxes(10, (x, y) => x < 3 && y < 3 && (x, y) != (1, 1));
        rules.Place(0, new(1, 1));
        Assert.Equal(9, rules.Field.Bricks.Count());
        // four in a row, turned, stand above each other
        Assert.Equal([new(0, 0), new(0, 1), new(0, 2), new(0, 3)], rules.Figures[1]!.Cells.OrderBy(c => c.Y));
    }

    // ------------------------------------------------------------------ walking

    [Fact]
    public void NobodyWalksFromACellThatABoosterHasEmptied()
    {
        using var stage = Open("PowerPath", "{\"purchasedItems\":[\"PowerPath\"]}");
        var game = stage.Find<GameController>();
        var cells = game.Rules.Field;
        // Cells are 162 apart, and Y is subtracted because it grows upwards on the board but
        // downwards on the screen.
        void Press(Spot s) { stage.Press(135 + s.X * 162, 1386 - s.Y * 162); stage.Run(.2f); }
        var (brick, free) = (cells.Bricks.First(), cells.Free.First());
        Press(brick);
        stage.Press("Hammer");
        Press(brick);
        stage.RunUntil(() => game.IsOpen, 3);
        int left = cells.Bricks.Count();
        Press(free);
        stage.Run(2);
        // The hammer leaves four of five bricks. Had the walk from the emptied cell still been
        // made, the count would have changed, as a walk without a merge brings three more.
        Assert.Equal((4, 4), (left, cells.Bricks.Count()));
    }

    static WalkRules Walk(string board)
    {
        string[] rows = board.Split(' ');
        WalkRules rules = new(new(1), rows[0].Length, rows.Length, false);
        Assert.True(rules.Read(new() { Field = ChainTests.Of(rows).ToArray(), NextBricks = [1, 1, 1] }));
        return rules;
    }

    /// <summary>
    /// The 2 from (0, 0) walks to (2, 0), below the other three, and the merged brick stays there.
    /// In the second board that 8 touches the eights in column 3 and merges again: 8 + 32 = 40
    /// points.
    /// </summary>
    [Theory]
    // four twos make an eight, and that eight with three others thirty-two
    [InlineData("..2. ..2. ..2. 2...", 8, 8)]
    [InlineData("..2. ..28 ..28 2..8", 32, 40)]
    public void FourBecomeOneOfFourTimesTheNumber(string board, int number, int score)
    {
        var rules = Walk(board);
        Assert.NotNull(rules.Go(new(0, 0), new(2, 0)));
        Assert.Equal((number, score, 1), (rules.Field[new(2, 0)], rules.Score, rules.Field.Bricks.Count()));
    }

    [Fact]
    public void WithoutAMergeThreeMoreComeAndWithoutAWayNothingChanges()
    {
        var rules = Walk("4.8. 88.. .... 2...");
        Assert.Null(rules.Go(new(0, 0), new(0, 0)));
        // Five bricks and three new ones make 8.
        Assert.NotNull(rules.Go(new(0, 0), new(3, 3)));
        Assert.Equal(8, rules.Field.Bricks.Count());
        // The row at Y 1 is full, so no way leads from (0, 0) to (1, 3), although that cell is
        // free.
        var blocked = Walk("4.8. 88.8 8888 2...");
        Assert.Null(blocked.Go(new(0, 0), new(1, 3)));
        Assert.Equal(10, blocked.Field.Bricks.Count());
    }

    // ------------------------------------------------------------------ rings

    static RingRules Rings(string cells, params int[] piece)
    {
        RingRules rules = new(new(1));
        // A cell is written as three characters, one for each ring; a dot becomes -1, which stands
        // for no ring.
        int[] Cell(string s) => [.. s.Select(c => c == '.' ? -1 : c - '0')];
        Assert.True(rules.Read(new() { Rings = [.. cells.Split(' ').Select(s => new RingState { State = Cell(s) })], NextRing = piece }));
        return rules;
    }

    /// <summary>
    /// In the first case the placed 1 completes .11 at (0, 0); the ones in two other cells go too,
    /// and only the 2 stays. In the last, column and row share the placed ring: 5 rings times 2
    /// make 10.
    /// </summary>
    [Theory]
    // a cell of one colour takes it off the whole board and scores nothing
    [InlineData(".11 1.. ... ... 21. ... ... ... ...", 0, 0, 1, 0)]
    // a column of three scores three; with a row through the same cell five rings count twice
    [InlineData("... 1.. 1.. ... ... ... ... ... ...", 0, 0, 0, 3)]
    [InlineData("... 1.. 1.. 1.. ... ... 1.. ... ...", 0, 0, 0, 10)]
    public void ColoursLeaveTheBoard(string cells, int x, int y, int left, int score)
    {
        var rules = Rings(cells, 1, -1, -1);
        rules.Place(new(x, y));
        Assert.Equal((left, score), (RingRules.Cells.Sum(s => rules[s].Count(c => c != -1)), rules.Score));
    }

    [Fact]
    public void EveryPieceFitsSomewhereUntilTheBoardIsFull()
    {
        for (int seed = 0; seed < 30; seed++)
        {
            Random chance = new(seed);
            RingRules rules = new(chance);
            rules.Begin();
            for (int i = 0; i < 2000 && !rules.IsOver; i++)
            {
                // While the game is not over, at least one cell must take the waiting piece. The
                // limit of 2000 moves ends a game that would go on too long.
                Spot[] places = [.. RingRules.Cells.Where(rules.CanMerge)];
                Assert.NotEmpty(places);
                rules.Place(places[chance.Next(places.Length)]);
                Assert.InRange(rules.Next.Count(c => c != -1), 1, 2);
            }
        }
    }

    // ------------------------------------------------------------------ the scene

    [Fact]
    public void OnePagesThroughTheBoardsAndBuysALockedOneOnce()
    {
        using var stage = Open(progress: "{\"coins\":60}");
        stage.Press("next");
        stage.Run(.5f);
        Assert.True(stage.Session.Time.IsHeld);
        stage.Press("buy");
        stage.Run(.5f);
        Assert.Equal((10, "PowerPath", false), (UserProgress.Current.Coins, stage.Find<GameSelector>().Preset.Name, stage.Session.Time.IsHeld));
        stage.Press("previous");
        stage.Run(.5f);
        stage.Press("previous");
        stage.Run(.5f);
        // PowerPath took 50 of the 60 coins. The 10 left do not pay for PowerHexagonal, so this
        // press must leave the purse as it is.
        stage.Press("buy");
        Assert.Equal(("PowerHexagonal", 10), (stage.Find<GameSelector>().Preset.Name, UserProgress.Current.Coins));
    }

    [Fact]
    public void RingsWaitWhereTheyWereLeftAndUndoTakesThePieceBack()
    {
        const string owned = "{\"purchasedItems\":[\"Rings\"]}";
        using var stage = Open("Rings", owned);
        // Read before the drag, because Next holds another piece once this one is placed.
        int[] piece = stage.Find<GameControllerRings>().Rules.Next;
        stage.Drag((540, 1512), (540, 912), .2f, release: false);
        Assert.True(Tessarine.Services.UserInactivityChecker.instance.isItemDraging);
        stage.Release(540, 912);
        stage.Run(.6f);
        Assert.False(Tessarine.Services.UserInactivityChecker.instance.isItemDraging);
        // The second stage gets only the texts the first has stored, so the rings on the board and
        // the snapshot that Undo needs must both be in them.
        using var again = Open("Rings", stage.Store.Section("Numbers").GetText("UserProgress"), stage.Store.Section("Numbers").GetText("Rings"));
        var game = again.Find<GameControllerRings>();
        Assert.Equal(piece, game.Rules[new(1, 1)]);
        again.Run(.3f);
        again.Press("Undo");
        Assert.Equal(piece, game.Rules.Next);
        Assert.All(game.Rules[new(1, 1)], c => Assert.Equal(-1, c));
    }

    [Fact]
    public void ABoardWaitsWhereItWasLeftAndABrokenOneBeginsAnew()
    {
        using var stage = Open();
        stage.Drag((200, 1520), (500, 900), .2f);
        stage.Run(.5f);
        var (board, score) = (stage.Find<GameControllerNineByNine>().Rules.Field.ToArray(), stage.Find<GameControllerNineByNine>().Rules.Score);
        string document = stage.Store.Section("Numbers").GetText("NineByNine");
        using var again = Open("NineByNine", document: document);
        Assert.Equal(board, again.Find<GameControllerNineByNine>().Rules.Field.ToArray());
        Assert.Equal((true, score), (score > 0, again.Find<GameControllerNineByNine>().Round.Score));
        // A text cut short, an array instead of an object, a field of 82 cells, a fourth figure,
        // and no indexes, their array being moved to the name x. Each must lead to a new game,
        // known by its nine bricks, with the coins kept and no error logged.
        foreach (string broken in new[] { "{", "[]", document.Replace("\"field\":[", "\"field\":[99,"), document.Replace("\"figures\":[", "\"figures\":[77,"),
            document.Replace("\"figureIndexes\":[", "\"figureIndexes\":null,\"x\":[") })
        {
            using var anew = Open("NineByNine", "{\"coins\":7}", broken);
            Assert.Equal((9, 7), (anew.Find<GameControllerNineByNine>().Rules.Field.Bricks.Count(), UserProgress.Current.Coins));
            Assert.Empty(anew.Log.Errors);
        }
    }
}
