/*
 * Checks the shipped bottle levels as data, without a stage. Fault returns null or says what is
 * wrong, and Shelf reduces a level to how full its bottles are.
 */
using Tessarine.Games.Sorting.Bottles;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Tests.Games.Sorting.Bottles;

public sealed class BottleLevelTests
{
    [Fact]
    public void EveryShippedLevelIsSoundAndWonByItsSolution()
    {
        Assert.True(BottleLevels.All.Count >= 60);
        var faults = BottleLevels.All.Select((level, i) => (i, fault: Fault(level))).Where(f => f.fault != null);
        Assert.Empty(faults);
    }

    /// <summary>
    /// Compares level 11 with 12, 12 with 13 and so on.
    /// </summary>
    [Fact]
    public void AfterTheFirstLevelsNoShelfLooksLikeTheOneBefore() =>
        Assert.All(BottleLevels.All.Skip(10).Zip(BottleLevels.All.Skip(11)), pair => Assert.NotEqual(Shelf(pair.First), Shelf(pair.Second)));

    static string Shelf(BottleLevel level) => string.Join(' ', level.Bottles.Select(b => b.Length));

    static string? Fault(BottleLevel level)
    {
        var layers = level.Bottles.SelectMany(b => b).GroupBy(c => c).ToList();
        if (layers.Any(c => c.Count() != BottleLevel.Layers || c.Key is < 0 or >= BottleLevels.Colours)) return "four layers a colour";
        // The solution is tried only when the stacks alone show no fault.
        return StackCheck.Fault(level.ToStacks()) ?? StackCheck.Fault(level.ToStacks(), level.Steps);
    }
}
