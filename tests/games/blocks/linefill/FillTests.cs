/*
 * Checks the one-line filling game at two levels: BoardFill is driven directly with strokes
 * written as text, and whole scenes are played through a Stage with touches, keys and time. In the
 * text form a cell is two digits, column then row; Play turns it into OnDown, Draw and OnUp, and
 * Text writes lineBlocks back for comparison. The stage tests seed the store before the scene
 * opens, take touch points from the game's own grid and let time run as far as the checked
 * behaviour needs. Each test makes its own board or stage, so their order does not matter.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks;
using Tessarine.Games.Blocks.LineFill;

namespace Tessarine.Tests.Games.Blocks;

public class FillTests
{
    /// <summary>
    /// Reads one digit each for column and row, so "02" is column 0, row 2, and a column or row
    /// above 9 cannot be written.
    /// </summary>
    static Cell[] Cells(string text) => [.. text.Split(' ').Select(s => new Cell(s[0] - '0', s[1] - '0'))];
    static string Text(IEnumerable<Cell> cells) => string.Join(' ', cells.Select(c => $"{c.Column}{c.Row}"));

    /// <summary>
    /// The first cell goes to OnDown and then to Draw as well, so a stroke of one cell is a tap.
    /// OnUp ends each stroke before the next begins.
    /// </summary>
    static void Play(BoardFill board, string strokes)
    {
        foreach (string stroke in strokes.Split('|', StringSplitOptions.TrimEntries))
        {
            board.OnDown(Cells(stroke)[0]);
            foreach (var c in Cells(stroke)) board.Draw(c);
            board.OnUp();
        }
    }

    /// <summary>A bridge: the middle and the cell below it are holes.</summary>
    static BoardFill Board() => new(LineLevel.Read("3x3 0,2UURRDD"));

    /// <summary>
    /// The line holds its start cell 02 before anything is drawn, so a refused stroke leaves "02"
    /// and not an empty text. Touching a cell already in the line cuts it back to that cell: after
    /// 02 01 00 10 20, a press on 00 leaves 02 01 00, and drawing 10 makes it 02 01 00 10.
    /// </summary>
    [Theory]
    [InlineData("02 01 00 10 20 21 22", "02 01 00 10 20 21 22")]
    [InlineData("02 11 01 12 11", "02 01")]                    // no diagonals, and nothing over a hole
    [InlineData("01 00", "02")]                                // a line begins at its end
    [InlineData("02 01 00 10 00", "02 01 00")]
    [InlineData("02 01 00 10 02", "02")]                       // the start is reached from anywhere
    [InlineData("02 01 00 10 20 | 00 10", "02 01 00 10")]
    public void OneLineGrowsAndIsTakenBack(string strokes, string line)
    {
        var board = Board();
        Play(board, strokes);
        Assert.Equal(line, Text(board.lineBlocks));
    }

    [Fact]
    public void AHintTakesBackWhatGoesAstrayLaysFourCellsAndSettlesThem()
    {
        // The level's own way is 00 10 20 21 11 01 02 12 22; the line drawn next leaves it after
        // 00 10.
        BoardFill board = new(LineLevel.Read("3x3 0,0RRDLLDRR"));
        Play(board, "00 10 11 12 22");
        board.GetHint();
        // The hint is pending here, so this stroke is ignored; 21 lies next to 22 and would
        // otherwise make six cells.
        Play(board, "22 21");
        Assert.Equal(5, board.lineBlocks.Count);
        // HintStep is called until it returns false. By then 11 12 22 are gone, the shared
        // beginning 00 10 has stayed, and 20 21 11 01 are laid.
        while (board.HintStep()) { }
        Assert.Equal("00 10 20 21 11 01", Text(board.lineBlocks));
        // only its last cell can be taken up
        Play(board, "20 10 | 00 | 01 11");
        Assert.Equal("00 10 20 21 11 01", Text(board.lineBlocks));
        Play(board, "01 02 12 22");
        Assert.True(board.IsFull);
    }

    [Fact]
    public void AHintKeepsWhatCanStillBeFinishedAndRemembersTheWay()
    {
        BoardFill board = new(LineLevel.Read("3x3 0,0RRDLLDRR"));
        Play(board, "00 10 11 12 22");
        board.GetHint();
        // Think runs to its end before the steps and looks for a finish of the player's own line.
        // From 00 10 11 the board can still be filled by 01 02 12 22 21 20, but once 12 is drawn
        // the free cells on the left and right are cut apart. So three cells stay and four are
        // laid.
        while (board.Think()) { }
        while (board.HintStep()) { }
        Assert.Equal("00 10 11 01 02 12 22", Text(board.lineBlocks));
        board.GetHint();
        // The way found for the first hint still fits the line, so there is nothing left to think
        // about. The two free cells, 21 and 20, finish the board.
        Assert.False(board.Think());
        while (board.HintStep()) { }
        Assert.Equal("00 10 11 01 02 12 22 21 20", Text(board.lineBlocks));
    }

    [Theory]
    [InlineData("02 01 00 10 20 | 00 10", "02 01 00 10 20")]
    [InlineData("02 01 00 | 00 10 20", "02 01 00 10 20")]
    public void AStrokeThatAPanelTakesCostsNothing(string strokes, string line)
    {
        var board = Board();
        string[] all = strokes.Split(" | ");
        Play(board, all[0]);
        board.OnDown(Cells(all[1])[0]);
        foreach (var c in Cells(all[1])) board.Draw(c);
        // Drop ends the stroke in place of OnUp: it gives back what the stroke took away and keeps
        // what it added. In the first case the press on 00 had cost the line its 20, which
        // returns; in the second, 10 and 20 stay.
        board.Drop();
        Assert.Equal((line, false), (Text(board.lineBlocks), board.isUpdating));
    }

    [Fact]
    public void AFullBoardThatAPanelTakesWinsWhenItHasClosed()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz");
        var game = stage.Find<LissandreManagerFill>();
        stage.Run(1);
        var way = game.currentLevel.boardForHint.Select(game.View.Grid.Place).ToArray();
        // The finger still rests on the last cell when Escape opens the panel, so it lifts while
        // the panel is up. The win has to wait until "go on" has closed it.
        stage.Stroke(way, .4f, release: false);
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.1f);
        stage.Session.Input.KeyUp(Key.Escape);
        stage.Release(way[^1].X, way[^1].Y);
        stage.Run(1);
        Assert.False(game.isCompleted);
        stage.Press("go on");
        stage.Run(1);
        Assert.True(game.isCompleted);
    }

    [Fact]
    public void TheMintsEdgeIsTheRopesEndWhateverLiesBeneath()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz", store => store.Section("DudovUraz").Set("DudovUrazLevel", 20));
        var game = stage.Find<LissandreManagerFill>();
        stage.Run(1);
        var way = game.currentLevel.boardForHint.Take(20).ToArray();
        stage.Stroke([.. way.Select(game.View.Grid.Place)], 1);
        stage.Run(.5f);
        var mint = game.View.Grid.Place(way[^1]);
        foreach (var side in new Vector2[] { new(1, 0), new(-1, 0), new(0, 1), new(0, -1) })
        {
            // Half a pitch reaches the cell's border, and 6 more lands inside the neighbouring
            // cell. One of the four neighbours is the 19th cell of the line, and a tap counted for
            // that one would cut the line to 19.
            var edge = mint + side * (game.View.Grid.Pitch / 2 + 6);
            stage.Stroke([edge, edge], .1f);
            Assert.Equal(20, game.currentLevel.lineBlocks.Count);
        }
    }

    [Fact]
    public void TheRopeFollowsAFingerThatCutsACorner()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz");
        var game = stage.Find<LissandreManagerFill>();
        stage.Run(1);
        // the last cell lies aslant of the seventh, and the finger brushes the rope on its way there
        Vector2[] way = [.. game.currentLevel.boardForHint.Select(game.View.Grid.Place)];
        // No point is given for the eighth cell; the path goes from the seventh past the middle of
        // the diagonal to the ninth. The lists can be equal only if the eighth was put in between,
        // in its proper place.
        stage.Stroke([.. way[..7], (way[6] + way[8]) / 2 + new Vector2(8, -8), way[8]], 1, release: false);
        Assert.Equal(game.currentLevel.boardForHint, game.currentLevel.lineBlocks);
    }

    [Theory]
    [InlineData(false, 20)]
    [InlineData(true, 6)] // in a dead end
    public void WhoDoesNothingForLongIsOfferedTheHint(bool stuck, int after)
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz", store => store.Section("DudovUraz").Set("DudovUrazLevel", 34));
        var game = stage.Find<LissandreManagerFill>();
        var board = game.currentLevel;
        // Walks to the first free neighbour again and again until there is none, which on this
        // level ends in a dead end. The stuck case draws the whole walk, the other just three
        // cells.
        List<Cell> way = [board.startBlock];
        while (board.boardBlocks.Where(c => CellGrid.AreNeighbours(c, way[^1]) && !way.Contains(c)).ToArray() is [var next, ..]) way.Add(next);
        board.OnDown(way[0]);
        foreach (var cell in way.Take(stuck ? way.Count : 3)) board.Draw(cell);
        board.OnUp();
        Assert.Equal(stuck, board.IsStuck);
        int Offers() => stage.Session.Mixer.Played.Count(p => p.Name == Sounds.Pop.Name);
        // The two runs bracket the moment: for 20 there is no offer after 19 seconds and one after
        // 21, for 6 none after 5 and one after 7. The offer is counted by its sound.
        stage.Run(after - 1);
        Assert.Equal(0, Offers());
        stage.Run(2);
        Assert.Equal(1, Offers());
    }

    [Fact]
    public void TheFirstVisitBringsTwoHintsAndOneIsSpentAsItStarts()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz", store => store.Section("DudovUraz").Set("DudovUrazLevel", 10));
        var game = stage.Find<LissandreManagerFill>();
        int Free() => stage.Session.Store.Common.GetInt(LissandreManagerFill.HintKey);
        int first = Free();
        Assert.InRange(first, 2, 3);
        stage.Press("Hint");
        // This press meets a hint that has already started and must not cost another. The count is
        // read again after Reload to show that the spending was stored.
        stage.Press("Hint");
        Assert.Equal(first - 1, Free());
        stage.Run(1.5f);
        // The 1 is the start cell, which belongs to the line from the beginning.
        Assert.Equal(1 + BoardFill.HintCells, game.currentLevel.lineBlocks.Count);
        stage.Session.Reload();
        stage.Run(.5f);
        Assert.Equal(first - 1, Free());
    }

    [Fact]
    public void NoBoardComesTwiceNotEvenMirrored()
    {
        Assert.True(LissandreManagerFill.Levels.Count >= 150);
        HashSet<string> seen = [];
        // Each level is looked up in four mirrorings, but just its plain look is stored. That is
        // enough because a mirroring undoes itself: whichever of two twins comes second finds the
        // first. The lookup comes before the Add, so a symmetrical level does not collide with
        // itself.
        foreach (var level in LissandreManagerFill.Levels)
        {
            string[] looks = [.. from x in new[] { 0, level.Columns - 1 } from y in new[] { 0, level.Rows - 1 } select Look(level, x, y)];
            Assert.True(looks.All(l => !seen.Contains(l)) && seen.Add(looks[0]), $"{level}");
        }
    }

    /// <summary>The start and all cells by rows, mirrored where the last column or row is given.</summary>
    static string Look(LineLevel level, int x, int y)
    {
        // An x or y of 0 leaves the coordinate as it is, and the last index turns it round: with 3
        // columns, 0 becomes 2 and 2 becomes 0. Sorting the cells afterwards makes two different
        // ways over the same cells from the same start count as one board.
        Cell[] cells = [.. level.Ways[0].Select(c => new Cell(Math.Abs(x - c.Column), Math.Abs(y - c.Row)))];
        return $"{cells[0]} {string.Join(' ', cells.OrderBy(c => (c.Row, c.Column)))}";
    }

    [Fact]
    public void ASkipPassesTheLevelAndItsColourOnce()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz", store => store.Section("DudovUraz").Set("DudovUrazLevel", 10));
        var game = stage.Find<LissandreManagerFill>();
        // With 10 levels passed, level 11 is being played. One skip stores 11 and opens level 12;
        // if the second call counted too, the numbers would go further.
        game.skipAfterReward();
        game.skipAfterReward();
        stage.Run(.5f);
        Assert.Equal((12, 11, 1), (stage.Find<LissandreManagerFill>().LevelRun.Number, stage.Session.Progress.GetInt("DudovUrazLevel"), stage.Session.Progress.GetInt("Selcolor")));
    }

    [Fact]
    public void AQuickStrokePlaysNoTwoNotesAtOnce()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz");
        var game = stage.Find<LissandreManagerFill>();
        stage.Run(1);
        var mixer = stage.Session.Mixer;
        // Sounds from before the stroke are left out of the count. Three cells join the line, so
        // three notes would mean that none was held back.
        int before = mixer.Played.Count;
        stage.Stroke([.. game.currentLevel.boardForHint.Take(3).Select(game.View.Grid.Place)], .01f, release: false);
        Assert.Equal(3, game.currentLevel.lineBlocks.Count);
        Assert.InRange(mixer.Played.Skip(before).Count(p => p.Name.StartsWith("Fill")), 1, 2);
    }

    [Fact]
    public void AFullBoardWinsWhenTheFingerLiftsAndTheColourMovesOn()
    {
        using var stage = Stage.Open("DudovUraz", "DudovUraz", store => store.Section("DudovUraz").Set("Selcolor", 6));
        var game = stage.Find<LissandreManagerFill>();
        var way = game.currentLevel.boardForHint.Select(game.View.Grid.Place).ToArray();
        stage.Stroke(way, .4f, release: false);
        Assert.False(game.isCompleted);
        stage.Release(way[^1].X, way[^1].Y);
        stage.Run(.05f);
        Assert.True(game.isCompleted);
        // The colour wraps from 6 to 0, and the default of -1 tells a stored 0 from a missing key.
        Assert.Equal((1, 0), (stage.Session.Progress.GetInt("DudovUrazLevel"), stage.Session.Progress.GetInt("Selcolor", -1)));
        // Splitting at the quotes puts the quoted strings at odd places, so 3 and 11 are the
        // second and the sixth of them in the body.
        Assert.Equal(["start Level1", "complete Level1"], stage.Events.Where(e => e.Name == "progression").Select(e => e.Body.Split('"')).Select(b => $"{b[3]} {b[11]}"));
        // the same again raises nothing
        stage.PressWhenReady("replay");
        stage.Run(.5f);
        stage.Stroke(way, .4f);
        stage.Run(.1f);
        Assert.True(stage.Find<LissandreManagerFill>().isCompleted);
        Assert.Equal((1, 0), (stage.Session.Progress.GetInt("DudovUrazLevel"), stage.Session.Progress.GetInt("Selcolor", -1)));
    }

    [Theory, InlineData(0, 2), InlineData(1, 0)]
    public void ALossIsToldOfUpToTheFirstLevelBehindTheList(int behind, int reports)
    {
        int passed = LissandreManagerFill.Levels.Count + behind;
        using var stage = Stage.Open("DudovUraz", "DudovUraz", store => store.Section("DudovUraz").Set("DudovUrazLevel", passed));
        stage.Find<LissandreManagerFill>().LevelFail(passed + 1);
        // The closing quote keeps longer numbers out, as Level15 would otherwise match Level151.
        // With the whole list passed, the next number is the first behind it and is still
        // reported; the one after that is not.
        Assert.Equal(reports, stage.Events.Count(e => e.Body.Contains($"Level{passed + 1}\"")));
    }
}
