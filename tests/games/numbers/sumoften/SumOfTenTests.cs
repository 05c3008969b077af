/*
 * Checks the sum-of-ten game, in which a row or column is cleared when its bricks add up to ten.
 * The first tests work on SumRules: they read a text board with chosen figures, or deal with
 * Begin, and look at the field, the steps and the score. The others drag figures from the tray on
 * a Stage and compare the rules with what the board and the tray show. Several act during an
 * animation, a pause or an undo, so the waits between the inputs are part of what is tested.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.SumOfTen;

namespace Tessarine.Tests.Games.Numbers;

public class SumOfTenTests
{
    /// <summary>A board with a single figure of one brick in the first slot.</summary>
    static SumRules Rules(string board, int brick)
    {
        SumRules rules = new(new(1));
        // The second slot gets three ones and the third has no bricks. The ones add up to 3, so
        // beside the single 4 of the hand test they reach 7 and can't make a ten of their own.
        GameStateSumOfTen state = new()
        {
            Field = ChainTests.Of(board.Split(' ')).ToArray(), Figures = [0, 3, -1], FigureRotations = [0, 90, 0],
            FigureStates = [new() { State = [brick] }, new() { State = [1, 1, 1] }, new()],
        };
        Assert.True(rules.Read(state));
        return rules;
    }

    /// <summary>
    /// In the second case row and column are both 10 and go in a single step, so one clear is
    /// counted. In the third the row 3 + 4 + 3 goes although the column is 14, and the 5 and 6 left
    /// in it make 11. In the last 6 + 5 + 1 is 12 and nothing goes.
    /// </summary>
    [Theory]
    // one line; both lines through the placed brick at once; a chain that a crossing clear makes possible; eleven stays
    [InlineData("..... ..... 4.... ..... .....", 6, 2, 2, ".....", 1)]
    [InlineData("..3.. ..4.. 43... ..... .....", 3, 2, 2, ".....", 1)]
    [InlineData("..... ..5.. 34... ..6.. .....", 3, 2, 2, ".....", 1)]
    [InlineData("..... ..... 65... ..... .....", 1, 2, 2, "651..", 0)]
    public void ALineOfTenIsCleared(string board, int brick, int x, int y, string row, int clears)
    {
        var rules = Rules(board, brick);
        var steps = rules.Place(0, new(x, y))!;
        Assert.Equal((row, clears), (ChainTests.Seen(rules.Field).Split(' ')[2], steps.OfType<SumRules.Ten>().Count()));
        // The placed brick gives one point and each clearing step one more.
        Assert.Equal(1 + clears, rules.Score);
    }

    /// <summary>
    /// The hint looks one placement ahead: 4 + 6 makes ten, but 4 + 5 stops at nine and gives null.
    /// When a place is offered, it is played to prove that it really clears.
    /// </summary>
    [Theory]
    [InlineData("..... ..... ..... ..... 4....", 6, true)]
    [InlineData("..... ..... ..... ..... 4....", 5, false)]
    public void TheHandCarriesAFigureToWhereItMakesTen(string board, int brick, bool can)
    {
        var rules = Rules(board, brick);
        var next = rules.NextTen();
        Assert.Equal(can, next != null);
        if (next is var (slot, at)) Assert.Contains(rules.Place(slot, at)!, s => s is SumRules.Ten);
    }

    [Fact]
    public void NoDealtFigureMakesALineByItself()
    {
        SumRules rules = new(new(5));
        for (int i = 0; i < 400; i++)
        {
            rules.Begin();
            foreach (var f in rules.Figures)
            {
                Assert.All(f!.Numbers, n => Assert.InRange(n, 1, 6));
                // Numbers are summed per column and per row of the figure. A sum of ten inside one
                // figure would clear on an empty board, so nine is the most a line may hold.
                Assert.All(f.Cells.Zip(f.Numbers).GroupBy(c => c.First.X).Concat(f.Cells.Zip(f.Numbers).GroupBy(c => 10 + c.First.Y)), line => Assert.InRange(line.Sum(c => c.Second), 1, 9));
            }
        }
    }

    [Fact]
    public void WhatIsDealtAfterTheBinWaitsInAllSlots()
    {
        using var stage = Stage.Open("CrossSum", "CrossSum", s => s.Section("Numbers").Set("UserProgress", "{\"coins\":50}"));
        var game = stage.Find<GameControllerSumOfTen>();
        stage.Drag((200, 1520), (311, 1180), .2f);
        stage.Run(.8f);
        stage.Drag((540, 1520), (803, 700), .2f);
        stage.Run(.8f);
        // Two slots are empty by now, so throwing away the third figure at (880, 1520) empties the
        // tray and a whole new set has to come.
        BoostersController.OnBoosterPurchased(BoosterPreset.Bin);
        stage.Press("Bin");
        stage.Press(880, 1520);
        stage.Run(1);
        Assert.All(game.Rules.Figures, Assert.NotNull);
        // The tray has to show the same figures in the same order as the rules hold them.
        Assert.Equal(game.Rules.Figures, stage.Find<FigureTray>().All.Select(f => f.Figure));
    }

    [Fact]
    public void ADroppedFigureLiesOnTheBoardAndUndoBringsItBack()
    {
        using var stage = Stage.Open("CrossSum", "CrossSum");
        var game = stage.Find<GameControllerSumOfTen>();
        var figure = game.Rules.Figures[0]!;
        stage.Drag((200, 1520), (475, 900), .2f);
        stage.Run(.6f);
        Assert.Equal((null, figure.Cells.Count), (game.Rules.Figures[0], game.Board.All.Count()));
        stage.Press("Undo");
        Assert.Equal(figure.Numbers, game.Rules.Figures[0]!.Numbers);
        Assert.Empty(game.Rules.Field.Bricks);
        // outside the board it flies home
        stage.Drag((200, 1520), (475, 260), .2f);
        stage.Run(.5f);
        Assert.NotNull(game.Rules.Figures[0]);
        // This flag is shared beyond the stage; a figure that flies home must clear it just as a
        // placed one does.
        Assert.False(Tessarine.Services.UserInactivityChecker.instance.isItemDraging);
    }

    [Fact]
    public void AFigureOnALineThatAHammerHasMadeTenStays()
    {
        using var stage = Stage.Open("CrossSum", "CrossSum");
        var game = stage.Find<GameControllerSumOfTen>();
        // 4, 5 and 6: without the five they are ten
        foreach (var (slot, x) in new[] { (0, 0), (2, 1), (1, 2) }) { Drop(slot, new(x, 2)); stage.Run(.6f); }
        Assert.Equal(15, game.Rules.RowSum(2));
        stage.Press("Hammer");
        stage.Press(game.Board[new(1, 2)]!.Object);
        // No time runs between the hammer and this drag, so the new figure arrives in the row that
        // has just become 4 + 6.
        Drop(0, new(0, 2));
        stage.Run(2);
        Assert.NotEmpty(game.Rules.Field.Bricks);
        // Rules and shown bricks must name the same cells. The shown ones are sorted by X and then
        // Y, the order in which the field lists its own.
        Assert.Equal(game.Rules.Field.Bricks, game.Board.All.Select(b => b.Key).OrderBy(s => s.X).ThenBy(s => s.Y));

        // Drops a figure so that its lower left brick comes to the given cell. The first term
        // moves from that cell to the figure's middle, half a pitch right for two columns; the
        // second puts the finger below it, because the figure is carried above the finger.
        void Drop(int slot, Spot at)
        {
            var f = stage.Find<FigureTray>().All.First(f => f.Slot == slot);
            var to = game.Board.Place(at) + new System.Numerics.Vector2(f.Figure.Columns - 1, 1 - f.Figure.Rows) * f.Pitch / 2;
            stage.Drag((200 + 340 * slot, 1520), ((int)to.X, (int)(to.Y + f.VerticalOffset + f.Figure.Rows * f.Pitch * .54f)), .35f);
        }
    }

    [Fact]
    public void ATenThatWasTakenBackDoesntCount()
    {
        using var stage = Stage.Open("CrossSum", "CrossSum");
        var game = stage.Find<GameControllerSumOfTen>();
        stage.Drag((200, 1520), (371, 980), .2f);
        stage.Run(.8f);
        stage.Drag((540, 1520), (540, 980), .2f);
        // The prize is counted on the drop itself, before the clearing has been shown, so the undo
        // has something to take back.
        Assert.Equal(1, game.Prizes);
        stage.Run(1.2f);
        stage.Press("Undo");
        Assert.Equal((0, 1), (game.Prizes, game.Rules.Field.Bricks.Count()));
    }

    [Fact]
    public void AFigureLetGoOverAPausedBoardFliesHome()
    {
        using var stage = Stage.Open("CrossSum", "CrossSum");
        var game = stage.Find<GameControllerSumOfTen>();
        // The finger stays down while the pause begins, so the release comes to a game that must
        // not accept it.
        stage.Drag((200, 1520), (475, 900), .2f, release: false);
        stage.Session.Input.KeyDown(Tessarine.Engine.Key.Escape);
        stage.Run(.3f);
        stage.Session.Input.KeyUp(Tessarine.Engine.Key.Escape);
        stage.Release(475, 900);
        Assert.Empty(game.Rules.Field.Bricks);
        stage.PressWhenReady("go on");
        stage.Run(.5f);
        // The same drag has to work after the pause, which shows that the interrupted one left
        // nothing behind.
        stage.Drag((200, 1520), (475, 900), .2f);
        Assert.NotEmpty(game.Rules.Field.Bricks);
    }
}
