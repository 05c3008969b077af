/*
 * Plays the block-placing game on a test stage, mostly by dragging tray pieces, and checks grid,
 * score, tray and panels after measured stretches of time. Open starts a game with a known best
 * score, Fill prepares the board directly through its blocks, and Put drags a piece so that its
 * first cell lands on a chosen cell. Cleared lines vanish gradually, so what a block or piece
 * reports depends on how long the stage has run. The Run calls between the steps are therefore
 * part of each scenario and can't be shortened freely.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks.Placing;

namespace Tessarine.Tests.Games.Blocks;

public class BlockTests
{
    static Stage Open()
    {
        // A best score of 5 is less than the 10 points of a single line, so a test can see it
        // being replaced.
        var stage = Stage.Open("Quorbel", "Block Game", s => s.Section("Quorbel").Set("BlockBestScore", 5));
        stage.Run(.6f);
        return stage;
    }

    /// <summary>Puts a piece of the tray with its first cell there, as a finger would.</summary>
    static bool Put(Stage stage, Shape piece, int row, int column)
    {
        var c = piece.Cells;
        // x and y lead from the first cell to the middle of the piece, counted in cells; high is
        // half the distance between its outermost rows.
        float x = (c.Min(k => k.Column) + c.Max(k => k.Column)) / 2f - c[0].Column, high = (c.Max(k => k.Row) - c.Min(k => k.Row)) / 2f, y = (c.Min(k => k.Row) + c.Max(k => k.Row)) / 2f - c[0].Row;
        // A cell measures 120 and rows grow against y. The finger must end 110 plus high cells
        // further along y than the middle of the piece. For cells (0,0), (1,0), (2,0) x is 0 while
        // y and high are 1, so the offset from the first cell is -120 + 110 + 120 = 110.
        Vector2 from = piece.Object.Position, to = Grid.Place(row, column) + new Vector2(x * 120, -y * 120 + 110 + high * 120);
        stage.Drag((from.X, from.Y), (to.X, to.Y), .1f);
        // A piece that has landed is no longer alive. False means that it went home or still waits
        // for a vanishing line.
        return !piece.Object.Alive;
    }

    /// <summary>
    /// Fills cells without a drag, so no tray piece is used up. SetReady comes before ApplyShape,
    /// as in the test that refills a cell by hand.
    /// </summary>
    static void Fill(Stage stage, Func<int, int, bool> which)
    {
        foreach (var b in stage.Find<Grid>().blocks) if (which(b.position.Row, b.position.Column)) { b.SetReady(); b.ApplyShape(); }
    }

    [Fact]
    public void ThereAre79EntriesAndNoPieceIsLargerThanItsBox()
    {
        // Counts entries, not different shapes: the same cells may be listed more than once, which
        // is why the landing test filters with DistinctBy.
        Assert.Equal(79, Shapes.All.Length);
        Assert.All(Shapes.All, s => Assert.True(s.Length is >= 1 and <= 9 && s.Distinct().Count() == s.Length && s.All(c => c.Row is >= 0 and < 4 && c.Column is >= 0 and < 4)));
    }

    [Fact]
    public void APressOnTheBoardMakesTheWaitingPiecesShowThemselves()
    {
        using var stage = Open();
        stage.Press(540, 800);
        Assert.All(stage.Find<ShapeManager>().shapes, s => Assert.True(s.Object.Swell.X > 1));
    }

    [Fact]
    public void ADropThatFillsARowAndAColumnScoresTwentyAndEmptiesBoth()
    {
        using var stage = Open();
        var (grid, tray, manager) = (stage.Find<Grid>(), stage.Find<ShapeManager>(), stage.Find<QuorbelManager>());
        // The set-up is worked out from whatever shape lies first in the tray, so the test needs
        // no particular piece.
        var piece = tray.shapes[0];
        // all of row 3 and column 5 but what the piece will cover
        var covered = piece.Cells.Select(c => (3 + c.Row - piece.Cells[0].Row, 5 + c.Column - piece.Cells[0].Column)).ToHashSet();
        Fill(stage, (r, c) => (r == 3 || c == 5) && !covered.Contains((r, c)));
        Assert.True(Put(stage, piece, 3, 5));
        // Two lines at 10 each; the cell where they cross is not paid for separately.
        Assert.Equal(20, manager.score);
        Assert.Equal(20, stage.Session.Progress.GetInt("BlockBestScore"));
        // one line has passed the cell that they share, the other hasn't: it is taken, and neither line counts as full again
        stage.Run(.36f);
        var shared = grid.GetBlock(3, 5)!;
        Assert.Equal((true, false, false), (shared.isFilled, grid.IsRowReady(3), grid.IsColumnReady(5)));
        // Refills the shared cell as soon as it is empty, while the lines may still be vanishing.
        // It must survive the rest of the clearing: a line may take a cell's old content, but not
        // what is put there afterwards.
        stage.RunUntil(() => !shared.isFilled, 1);
        shared.SetReady();
        shared.ApplyShape();
        stage.Run(.7f);
        // Looks at row 3 and column 5 only, because other cells of the piece may lie outside both
        // and stay filled.
        Assert.Equal([shared], grid.blocks.Where(b => b.isFilled && (b.position.Row == 3 || b.position.Column == 5)));
    }

    [Fact]
    public void EveryPieceLandsOnTheCellsOverWhichItIsSeenAndAPanelSendsItHome()
    {
        using var stage = Open();
        var (grid, tray) = (stage.Find<Grid>(), stage.Find<ShapeManager>());
        foreach (var cells in Shapes.All.DistinctBy(s => string.Join(' ', s)))
        {
            foreach (var b in grid.blocks) b.ResetBlock();
            // Fetched anew in each round, since the piece of the round before has landed and left
            // the tray.
            var piece = tray.shapes[0];
            piece.Cells = cells;
            // Where cell (0,0) of the shape is seen, whether or not the shape uses it. The
            // object's position is the middle of the piece, so half a cell (60) counts for each
            // step of min + max. A piece two columns wide has 0 + 1, which puts that cell 60 to
            // the left of the middle.
            Vector2 Lowest() => piece.Object.Position + new Vector2(-(cells.Max(c => c.Column) + cells.Min(c => c.Column)) * 60, (cells.Max(c => c.Row) + cells.Min(c => c.Row)) * 60);
            Vector2 from = piece.Object.Position, at = new(540, 900);
            stage.Drag((from.X, from.Y), (at.X, at.Y), .05f, release: false);
            // The piece needs time to catch up with the finger before its visible position is
            // measured.
            stage.Run(.2f);
            // Moves the finger by exactly the distance that the seen cell is away from (2,3), so
            // the test holds without knowing how far the piece floats from the finger.
            at += Grid.Place(2, 3) - Lowest();
            stage.Release(at.X, at.Y);
            Assert.Equal(cells.Select(c => (c.Row + 2, c.Column + 3)).Order(), grid.blocks.Where(b => b.isFilled).Select(b => b.position).Order());
            stage.Run(.4f);
        }
        foreach (var b in grid.blocks) b.ResetBlock();
        var last = tray.shapes[0];
        var home = last.Object.Position;
        stage.Drag((home.X, home.Y), (540, 900), .1f, release: false);
        // Makes sure that the piece would land if it were let go now; otherwise the empty board
        // below would prove nothing.
        Assert.True(last.readyToFill);
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.3f);
        stage.Release(540, 900);
        Assert.DoesNotContain(grid.blocks, b => b.isFilled || b.isReadyToFill);
        stage.Session.Input.KeyUp(Key.Escape);
        // The key goes up and a step passes, so that the next KeyDown is a new press and not the
        // old one still held.
        stage.Steps(1);
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.5f);
        Assert.Equal(home, last.Object.Position);
    }

    [Fact]
    public void APieceThatIsLetGoAboveAVanishingLineLandsWhenItHasGone()
    {
        using var stage = Open();
        var (grid, tray) = (stage.Find<Grid>(), stage.Find<ShapeManager>());
        var (first, second) = (tray.shapes[0], tray.shapes[1]);
        first.Cells = second.Cells = [(0, 0)];
        Fill(stage, (r, c) => r == 3 && c != 0);
        Put(stage, first, 3, 0);
        // The drag takes only .1 s, so row 3 is still vanishing at the release and the piece has
        // to wait.
        Assert.False(Put(stage, second, 3, 6));
        stage.Run(.7f);
        Assert.False(second.Object.Alive);
        Assert.Equal([grid.GetBlock(3, 6)], grid.blocks.Where(b => b.isFilled));
        Assert.Equal(10, stage.Find<QuorbelManager>().score);
    }

    [Fact]
    public void AQuickHandThatTakesTheNextPieceLosesNoneAboveAVanishingLine()
    {
        using var stage = Open();
        var (grid, tray) = (stage.Find<Grid>(), stage.Find<ShapeManager>());
        // Copied before the first drop, so the indices keep naming the same pieces whatever
        // happens to the tray's own list.
        Shape[] pieces = [.. tray.shapes];
        foreach (var p in pieces) p.Cells = [(0, 0)];
        Fill(stage, (r, c) => r == 3 && c != 0);
        Put(stage, pieces[0], 3, 0);
        Assert.False(Put(stage, pieces[1], 3, 6));
        Put(stage, pieces[2], 5, 5);
        // Taking the third piece must not cancel the second, which was still waiting for its
        // place.
        Assert.True(grid.GetBlock(3, 6)!.isFilled);
        stage.Run(1);
        Assert.Equal([grid.GetBlock(3, 6), grid.GetBlock(5, 5)], grid.blocks.Where(b => b.isFilled));
        // the line on its way out isn't full once more
        Assert.Equal(10, stage.Find<QuorbelManager>().score);
    }

    [Fact]
    public void APieceWithoutAPlaceGoesHomeAndChangesNothing()
    {
        using var stage = Open();
        var piece = stage.Find<ShapeManager>().shapes[1];
        var home = piece.Object.Position;
        Fill(stage, (r, c) => r < 4);
        Assert.False(Put(stage, piece, 1, 1));
        stage.Run(.4f);
        Assert.Equal(home, piece.Object.Position);
        // Filled blocks are left out, as only an empty one that is still marked would be a
        // forgotten preview.
        Assert.All(stage.Find<Grid>().blocks, b => Assert.False(b.isReadyToFill && !b.isFilled));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(5, 5, false)]
    public void APieceInASnugPlaceIsPraised(int row, int column, bool praised)
    {
        using var stage = Open();
        var piece = stage.Find<ShapeManager>().shapes[0];
        piece.Cells = [(0, 0)];
        // Fills (0,1) and (1,0), which closes in the corner (0,0), while (5,5) keeps free
        // neighbours.
        Fill(stage, (r, c) => r + c == 1);
        Put(stage, piece, row, column);
        Assert.Equal(praised, stage.Scene.Stage.Children.Any(o => o.Name == "praise"));
    }

    /// <summary>Rooms and pieces share colours: on the strict stage a picture shown for another one is an error.</summary>
    [Fact]
    public void AnEmptyCellIsntTakenForThePreviewOfAPiece()
    {
        using var stage = Open();
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(90, 160));
        stage.Session.Resize(90, 160);
        var cell = stage.Find<Grid>().blocks[0];
        for (int i = 0; i < GridBlock.Hues.Length; i++)
        {
            cell.SetColorIndex(i);
            cell.SetReady();
            // There is no assertion: the test fails when drawing throws. The cell is drawn as a
            // preview in each hue first, then as an empty cell in the rooms for scores 0 to 500.
            stage.Session.Draw(surface.Canvas);
            cell.SetNotReady();
        }
        for (int score = 0; score < 600; score += 100)
        {
            cell.Paint(Rooms.At(score), 0);
            stage.Run(.4f);
            stage.Session.Draw(surface.Canvas);
        }
    }

    [Fact]
    public void TheGameEndsOnceWhenNothingFits()
    {
        using var stage = Open();
        var tray = stage.Find<ShapeManager>();
        var piece = tray.shapes[0];
        var covered = piece.Cells.Select(c => (c.Row - piece.Cells[0].Row, 2 + c.Column - piece.Cells[0].Column)).ToHashSet();
        // a net in which only single cells are free, and no line is full
        Fill(stage, (r, c) => (r + c) % 2 == 0 && !covered.Contains((r, c)));
        // Single cells still fit into the net, so the end is expected only if none is left in the
        // tray.
        var others = tray.shapes.Skip(1).Where(s => s.Cells.Length == 1).ToArray();
        Assert.True(Put(stage, piece, 0, 2));
        stage.Run(1);
        Assert.Equal(others.Length == 0, stage.Find<QuorbelManager>().isEnded);
        // Once the game is over, asking again must not open a second panel.
        tray.CheckForSpaces();
        stage.Run(4);
        Assert.Single(Panel.OpenIn(stage.Scene));
    }
}
