/*
 * Pins down the number and order helpers by small examples, with ties, an empty array and a
 * negative number among them.
 */
using Tessarine.Common;

namespace Tessarine.Tests.Common;

public class NumbersTests
{
    [Fact]
    public void TheFirstOfEqualsCountsAndNothingIsToldByItsPlace()
    {
        Assert.Equal((1, 1), new List<int> { 3, 1, 1 }.SmallestIndexAndValueList());
        // Nothing to compare gives index -1.
        Assert.Equal((-1, float.MaxValue), Array.Empty<float>().SmallestIndexAndValueArray());
        Assert.Equal((0, 7f), new[] { 7f, 2, 7 }.LargestIndexAndValueArray());
        Assert.Equal([(1, 9), (0, 4), (2, 4)], new[] { 4, 9, 4 }.DescendingIndexAndValueArray());
        // Digits are cut off, not rounded to -1.24.
        Assert.Equal(-1.23f, (-1.239f).GetWithDecimalPlaces(2));
        // Places count from 1: the third comes first.
        Assert.Equal(["c", "a", "b"], new[] { "a", "b", "c" }.ReorderArray([3, 1, 2]));
    }
}
