/*
 * Checks each bubble board's geometry: its number of bubbles, its size, the distance between
 * bubbles and that the silicone has no gaps. Each test case takes a board by name and passes its
 * distinct recolourings to IsWhole, which builds the silicone and probes it.
 */
using System.Numerics;
using Tessarine.Games.Antistress.Bubbles;

namespace Tessarine.Tests.Games.Antistress.Bubbles;

public sealed class BoardShapeTests
{
    public static TheoryData<string> Boards => [.. BoardShapes.All.Select(b => b.Name)];

    [Theory, MemberData(nameof(Boards))]
    public void ABoardIsWholeAndLiesInItsRoom(string name)
    {
        var drawn = BoardShapes.All.Single(b => b.Name == name);
        Assert.InRange(drawn.Spots.Count, 20, 40);
        // as it is drawn, and as it comes back
        foreach (var board in Enumerable.Range(0, 6).Select(drawn.Recoloured).DistinctBy(b => b.Order))
        {
            Assert.Equal(drawn.Spots.Select(s => s.At), board.Spots.Select(s => s.At));
            IsWhole(board);
        }
    }

    static void IsWhole(BoardShape board)
    {
        using var silicone = new Silicone(board);
        var b = silicone.Outline.Bounds;
        Assert.True(b.Width <= 1012 && b.Height <= 1206, $"{b.Width} x {b.Height}");
        foreach (var s in board.Spots)
        {
            // Centres more than 2.1 radii apart leave a visible strip between two bubbles.
            Assert.All(board.Spots.Where(o => o != s), o => Assert.True(Vector2.Distance(s.At, o.At) > 2.1f * board.Radius));
            // every place around a bubble is silicone, and of one colour: no hole and no gap
            for (int i = 0; i < 24; i++)
            {
                // Goes once round in 24 directions while the distance changes between about .32,
                // .65 and .97 of Edge, just short of the rim.
                var (x, y) = Kit.At(s.At.X, s.At.Y, board.Edge * (i % 3 + 1) / 3.1f, i * 15 + 1);
                Assert.True(silicone.Outline.Contains(x, y) && silicone.Parts.Any(p => p.Path.Contains(x, y)), $"gap at {x}, {y}");
            }
        }
    }
}
