/*
 * Checks the liquid in a leaning bottle by measuring it. PointsBelow lays a grid over the inner
 * outline, turns each point by the lean and counts those whose turned Y exceeds the level. The
 * upright count is the yardstick for each lean, within 1.5 percent, and a second test checks how
 * far a bottle tilts.
 */
using System.Numerics;
using Tessarine.Games.Sorting.Bottles;

namespace Tessarine.Tests.Games.Sorting.Bottles;

public sealed class LiquidTests
{
    /// <summary>Counts points of a grid instead of trusting the formula that found the level.</summary>
    static int PointsBelow(float lean, float level)
    {
        var turn = Matrix3x2.CreateRotation(lean * MathF.PI / 180);
        int count = 0;
        // With a step of 2 each point stands for 4 square units, so counts compare like areas.
        for (float x = -80; x < 80; x += 2)
            for (float y = -525; y < 5; y += 2)
                if (BottleShape.Inner.Contains(x, y) && Vector2.Transform(new(x, y), turn).Y > level) count++;
        return count;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2.5f)]
    [InlineData(4)]
    public void LiquidKeepsItsAreaHoweverTheBottleLeans(float layers)
    {
        int upright = PointsBelow(0, new BottleShape.Lying(0, BottleShape.Room()).Level(layers));
        foreach (float lean in new[] { -95f, -60, -3, 20, 68, 88 })
            Assert.InRange(PointsBelow(lean, new BottleShape.Lying(lean, BottleShape.Room()).Level(layers)), upright * .985f, upright * 1.015f);
    }

    [Fact]
    public void TheLessThereIsTheFurtherABottleLeans()
    {
        float[] tilts = [.. new[] { 4f, 3, 2, 1, 0 }.Select(BottleShape.TiltFor)];
        Assert.Equal(tilts.Order(), tilts);
        Assert.InRange(tilts[0], 55, 75);
        Assert.InRange(tilts[4], 92, 110);
    }
}
