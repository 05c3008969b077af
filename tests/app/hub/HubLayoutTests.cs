/*
 * Checks the geometry of the hub's card list as plain arithmetic, without a stage. Each test turns
 * a window size into a view with HubLayout.Frame, builds a layout from the number of games on each
 * shelf, and compares columns and rectangles.
 */
using Tessarine.App;

namespace Tessarine.Tests.App;

public class HubLayoutTests
{
    [Theory]
    [InlineData(1080, 1920, 3)]
    [InlineData(1600, 1000, 6)]
    [InlineData(1000, 1000, 4)]
    [InlineData(2560, 1080, 9)]
    [InlineData(3840, 1080, 9)]
    [InlineData(600, 600, 3)]
    [InlineData(400, 900, 3)]
    public void EveryWindowShapeShowsWholeCardsSideBySide(int width, int height, int columns)
    {
        var layout = new HubLayout(HubLayout.Frame(width, height).View, [7, 9, 5]);
        Assert.Equal(columns, layout.Columns);
        // The middle shelf has nine cards, enough to fill a row even at nine columns.
        var cards = Enumerable.Range(0, 9).Select(i => layout.Card(1, i)).ToArray();
        Assert.All(cards, c => Assert.True(c.Left >= 0 && c.Right <= layout.View.Width));
        Assert.All(cards, a => Assert.DoesNotContain(cards, b => a != b && a.IntersectsWith(b)));
        var last = Enumerable.Range(0, 5).Select(i => layout.Card(2, i)).ToArray();
        // The last shelf's five cards may not lie under anything the layout reports as free.
        Assert.All(layout.Free, free => Assert.DoesNotContain(last, free.IntersectsWith));
        Assert.True(layout.Tab(2).Right <= layout.View.Width);
    }

    [Theory]
    [InlineData(1080, 1920, 2)]
    [InlineData(1600, 1000, 5)]
    public void AFewGamesGetLargerCardsThatFitTheWindow(int width, int height, int columns)
    {
        var layout = new HubLayout(HubLayout.Frame(width, height).View, [0, 5, 0]);
        Assert.Equal(columns, layout.Columns);
        // Five games must fit without scrolling, the first row must end at the right edge, and a
        // single filled shelf needs no tabs.
        Assert.True(layout.Length <= layout.List.Height);
        Assert.Equal(layout.Right, layout.Card(1, columns - 1).Right, 1f);
        Assert.Empty(layout.Tabs);
    }
}
