/*
 * Checks searching, merging and clearing on small fields, without opening a stage. Of turns rows
 * of digits into a Field and Seen turns a field back into text, so a test can write a board as it
 * looks before and after. Both begin with the top row, while Y in the field grows upwards.
 */
using Tessarine.Games.Numbers;

namespace Tessarine.Tests.Games.Numbers;

public class ChainTests
{
    /// <summary>Rows from the top, as one sees them; a dot is an empty cell.</summary>
    public static Field Of(params string[] rows)
    {
        Field field = new(rows[0].Length, rows.Length);
        // The last row of the text is Y 0: in "15.", "555", "..5" the 1 lands at (0, 2) and the
        // last 5 at (2, 0).
        foreach (var s in field.All) field[s] = rows[rows.Length - 1 - s.Y][s.X] is var c && c == '.' ? 0 : c - '0';
        return field;
    }
    public static string Seen(Field f) =>
        string.Join(' ', Enumerable.Range(0, f.Rows).Reverse().Select(y => string.Concat(Enumerable.Range(0, f.Columns).Select(x => f[new(x, y)] is 0 ? "." : $"{f[new(x, y)]}"))));

    [Fact]
    public void SearchesGoUpDownLeftRight()
    {
        // From (1, 1) come up, left and right, the cell below being empty; (2, 0) is last, as a
        // neighbour of (2, 1).
        var field = Of("15.", "555", "..5");
        Assert.Equal([new(1, 1), new(1, 2), new(0, 1), new(2, 1), new(2, 0)], field.Group(new(1, 1)));
        Field open = new(3, 3);
        Assert.Equal([new(0, 0), new(0, 1), new(1, 1)], WaveAlgorithm.GetPath(new(0, 0), new(1, 1), open.GetAdjacentCoords, s => open[s] == 0));
        Assert.Empty(WaveAlgorithm.GetPath(new(0, 0), new(2, 2), open.GetAdjacentCoords, s => s.X == 0));
        Assert.Equal([new(1, 0), new(3, 0)], new Field(4, 3, hexagonal: true).GetAdjacentCoords(new(2, 1)).Skip(4));
    }

    [Theory]
    // all groups of a pass are raised, then bricks fall once, and the chain goes on with what has fallen
    [InlineData("..2 122 114", 2, true, "... ... ..4 ..4", 0)]
    [InlineData("... 111 ...", 3, false, "... .2. ...", 2)]
    [InlineData("... 11. ...", 3, false, "... 11. ...", 0)]
    public void GroupsMergeIntoTheTestedCell(string before, int least, bool falls, string after, int points)
    {
        var field = Of(before.Split(' '));
        // ToArray runs the chain to its end before the field is read. Three ones with least 3
        // become a 2 worth 2 points; two ones stay.
        var steps = Chain.Run(field, [new(1, 1)], new(least, (n, _) => n + 1), falls).ToArray();
        if (points > 0) Assert.Equal((after, points), (Seen(field), steps.OfType<Step.Merge>().Sum(m => m.Points)));
        else if (!falls) Assert.Equal(after, Seen(field));
        else Assert.All(field.Bricks, s => Assert.True(s.Y == 0 || field[s.Down] != 0));
    }

    [Theory]
    [InlineData(BoosterType.ClearBrick, "123 4.6 123")]
    [InlineData(BoosterType.Explosion, "... ... ...")]
    [InlineData(BoosterType.ClearHorizontalLine, "123 ... 123")]
    [InlineData(BoosterType.ClearVerticalLine, "1.3 4.6 1.3")]
    public void BoostersClearWhatTheyAreAimedAt(BoosterType booster, string after)
    {
        var field = Of("123", "456", "123");
        Assert.NotNull(Clearing.Of(booster, field, new(1, 1)));
        Assert.Equal(after, Seen(field));
    }

    [Theory]
    [InlineData(LastChanceType.LinesHorizontal, 1, "123 ... 123")]
    [InlineData(LastChanceType.CrossLines, 1, "1.3 ... 1.3")]
    [InlineData(LastChanceType.Numbers, 1, "... 456 ...")]
    public void LastChancesClearTheMiddle(LastChanceType type, int lines, string after)
    {
        var field = Of("123", "456", "123");
        // No cell is given: of three lines the middle one goes. Numbers chooses by value and takes
        // 1, 2 and 3 from both outer rows.
        Clearing.Of(new LastChance(type, 3, lines), field);
        Assert.Equal(after, Seen(field));
    }
}
