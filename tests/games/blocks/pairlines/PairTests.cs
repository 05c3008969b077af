/*
 * Checks the game of joining pairs by lines, mostly on a bare Board and at the end in the running
 * scene. Play feeds strokes written as column and row digits to OnDown, Draw and OnUp, then writes
 * filledPairs as text, so that one comparison covers the whole position. Most cases use the small
 * level from Rows, whose ends are 00 and 40 for the first pair and 02 and 42 for the second. A
 * board keeps its lines between calls, so a test can play on in several steps.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks;
using Tessarine.Games.Blocks.PairLines;

namespace Tessarine.Tests.Games.Blocks;

/// <summary>
/// Rows replaces Cells with the full grid of 15, because a level read from text has cells just
/// where a way runs, and the middle row would be missing.
/// </summary>
public class PairTests
{
    /// <summary>Two straight lines with a free row between them.</summary>
    static LineLevel Rows() => LineLevel.Read("5x3 0,0RRRR 0,2RRRR") with { Cells = new CellGrid(5, 3).All.ToHashSet() };

    /// <summary>Strokes through cells named by column and row; gives the lines, with a "!" where friends have met.</summary>
    /// <param name="last">How the last stroke ends.</param>
    static string Play(Board board, string strokes, Action? last = null)
    {
        foreach (string stroke in strokes.Split('|', StringSplitOptions.TrimEntries))
        {
            Cell[] cells = [.. stroke.Split(' ').Select(s => new Cell(s[0] - '0', s[1] - '0'))];
            board.OnDown(cells[0]);
            foreach (var c in cells) board.Draw(c);
            // The last stroke is recognised by its text, so an earlier stroke must not read like
            // the tail of the whole string, or it would end with last too.
            if (last != null && strokes.EndsWith(stroke)) last(); else board.OnUp();
        }
        // A pair without a line gives an empty part: "00 10 | " is two cells for the first pair
        // and none for the second.
        return string.Join(" | ", board.filledPairs.Select(p => string.Join(' ', p.pathBlocks.Select(c => $"{c.Column}{c.Row}")) + (p.isCompleted ? "!" : "")));
    }

    [Theory]
    [InlineData("00 10 20 30 40", "00 10 20 30 40! | ")]
    [InlineData("40 30 20 10 00", "40 30 20 10 00! | ")]
    [InlineData("00 11 20 10", "00 10 | ")]                                      // neither diagonals nor jumps
    [InlineData("00 10 20 30 20", "00 10 20 | ")]
    [InlineData("00 10 20 21 00", "00 | ")]
    [InlineData("00 10 20 30 40 41", "00 10 20 30 40! | ")]                      // the rest of the touch draws nothing
    [InlineData("00 01 02 12", "00 01 | ")]                                      // nobody goes through another's end
    [InlineData("11 10", " | ")]
    [InlineData("00 10 20 30 40 | 20", "00 10 20 | ")]
    [InlineData("00 10 20 30 40 | 20 30 40", "00 10 20 30 40! | ")]
    [InlineData("00 10 20 30 40 | 40", "00 10 20 30 40! | ")]                    // a tap on somebody who has a line costs nothing
    [InlineData("00 10 20 30 40 | 40 41", "40 41 | ")]
    [InlineData("00 01 11 21 31 30 40 | 02 12 22 21", "00 01 11 | 02 12 22 21")]
    [InlineData("40 30 31 21 11 01 00 | 02 12 22 21", "40 30 31 | 02 12 22 21")] // what was drawn after the cut goes
    public void LinesGrowShrinkMeetAndCut(string strokes, string lines) =>
        Assert.Equal(lines, Play(new(Rows()), strokes));

    /// <summary>A finger that cuts a corner brushes past whatever lies there.</summary>
    [Theory]
    [InlineData(1, 2, "11")]    // not by the friend of another colour
    [InlineData(0, 2, "")]      // nor to him
    [InlineData(2, 2, "")]
    public void TheLineGoesRoundACornerByTheCellThatIsFree(int column, int row, string by)
    {
        Board board = new(Rows());
        board.OnDown(new(0, 0));
        board.Draw(new(0, 1));
        // The line ends at 01. Towards 12 it could go by 11 or 02, but 02 is an end of the other
        // pair, so 11 is left. 02 itself is a straight neighbour and 22 is two columns away, so
        // neither has a corner to fill.
        Assert.Equal(by, board.Corner(new(column, row)) is { } c ? $"{c.Column}{c.Row}" : "");
    }

    [Theory]
    [InlineData("00 10 20 30 40 | 02 12 11 10", "00 10 20 30 40! | ")]           // what it has cut is whole again
    [InlineData("00 10 20 30 40 | 10", "00 10 20 30 40! | ")]
    [InlineData("00 10 20 30 40 | 02 12 22", "00 10 20 30 40! | 02 12 22")]
    public void AStrokeThatAPanelTakesCostsNothing(string strokes, string lines)
    {
        Board board = new(Rows());
        // Drop takes the place of the last OnUp. A stroke that cut something is undone, its own
        // line included, as with 02 12 11 10; one that did no harm, as 02 12 22, keeps its cells.
        Assert.Equal(lines, Play(board, strokes, board.Drop));
        Assert.False(board.isUpdating);
    }

    [Fact]
    public void WhatNoWayCrossesIsNoCell()
    {
        // The ways cover 00 10 20 21 22 and 01 02 12, which leaves out 11. A press there starts
        // nothing, and a line from 10 cannot enter it.
        Board board = new(LineLevel.Read("3x3 0,0RRDD 0,1DR"));
        Assert.Equal("00 10 | ", Play(board, "11 | 00 10 11"));
    }

    [Fact]
    public void AnEndOfAnotherColourBlocksOnlyTheLineRightBeforeIt()
    {
        Board board = new(Rows());
        board.OnDown(new(0, 0));
        // The line is still at 00, two cells away from 02. Drawing 01 brings it next to that end,
        // and lifting the finger lifts the block again.
        Assert.False(board.Blocks(new(0, 2)));
        board.Draw(new(0, 1));
        Assert.True(board.Blocks(new(0, 2)));
        Assert.False(board.Blocks(new(0, 0)));
        board.OnUp();
        Assert.False(board.Blocks(new(0, 2)));
    }

    [Fact]
    public void InTheFirstLevelAPairSleepsUntilTheOneBeforeHasMet()
    {
        Board board = new(Rows(), isTutorialOn: true);
        Assert.Equal(" | ", Play(board, "02 12 22"));
        // Same board as before: once the first pair has met, the stroke that was just refused
        // draws its line.
        Assert.Equal("00 10 20 30 40! | 02 12 22", Play(board, "00 10 20 30 40 | 02 12 22"));
    }

    [Fact]
    public void EveryBoardGivesItsPairsRoom()
    {
        Assert.True(LissandreManager.Levels.Count >= 150);
        Assert.All(LissandreManager.Levels, level =>
        {
            Cell[] cells = [.. level.Ways.SelectMany(w => w)];
            // Equal counts mean that no cell is used twice, neither within a way nor by two of
            // them.
            Assert.Equal(cells.Length, cells.Distinct().Count());
            Assert.InRange(level.Ways.Count, 3, 7);
            Assert.All(level.Ways, w => Assert.True(w.Count >= 3 && !CellGrid.AreNeighbours(w[0], w[^1])));
        });
    }

    [Fact]
    public void AQuickStrokeSkipsNothingAndTheWinIsStoredAtOnce()
    {
        using var stage = Stage.Open("Lissandre", "Lissandre", store => store.Section("Lissandre").Set("LissandreLevel", 1));
        var game = stage.Find<LissandreManager>();
        // Corners are the first and last cell and those where the step changes direction: 00 10 20
        // 21 becomes 00 20 21. The ends are tested first, which keeps the look at the cells before
        // and after inside the list.
        foreach (var way in game.View.Level.Ways)
        {
            // from corner to corner in two steps each
            Vector2[] corners = [.. way.Where((c, i) => i == 0 || i == way.Count - 1 || way[i + 1] - c != c - way[i - 1]).Select(game.View.Grid.Place)];
            stage.Stroke(corners, .035f * corners.Length);
        }
        Assert.True(game.isCompleted);
        // Read straight after the last stroke, without running the stage any further.
        Assert.Equal(2, stage.Session.Progress.GetInt("LissandreLevel"));
    }

    [Fact]
    public void AgainEmptiesTheBoard()
    {
        using var stage = Stage.Open("Lissandre", "Lissandre");
        // Looks the manager up on each call, so that after "retry" the board of the current scene
        // is read and not one held from before.
        Board Now() => stage.Find<LissandreManager>().currentLevel;
        stage.Run(1);
        // A level drag that has to join one pair of the first level, so these points depend on
        // that level's layout. Without a finished line the check after "retry" would prove
        // nothing.
        stage.Drag((175, 640), (900, 640), .5f);
        Assert.Contains(Now().filledPairs, p => p.isCompleted);
        stage.Press("retry");
        stage.Run(1);
        Assert.All(Now().filledPairs, p => Assert.Empty(p.pathBlocks));
    }
}
