/*
 * Pins down the array helpers, the random draws and the vibration patterns. Each test runs on a
 * bare stage or with its own seeded Random, and compares exact results, including what comes back
 * for indexes and counts that don't fit.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Common;

public class HelperTests
{
    [Fact]
    public void ArrayHelpersAnswerBadIndexesWithTheArrayItself()
    {
        using var stage = Stage.Of(_ => { });
        int[] a = [1, 2, 3], none = [];
        // An index equal to the length appends and one beyond it returns the same array. An empty
        // array comes back unchanged even for index 0.
        Assert.Equal([1, 2, 3, 4], a.AddArrayElementAt(3, 4));
        Assert.Same(a, a.AddArrayElementAt(4, 4));
        Assert.Same(none, none.AddArrayElementAt(0, 4));
        Assert.Equal([1, 3], a.RemoveArrayElementAt(1));
        Assert.Same(a, a.RemoveArrayElementAt(3));
        Assert.Equal([1, 2, 3], a.RandomElementsArray(3)!.Order());
        // Four different elements can't be had from three, which gives null; with repeats allowed
        // any count will do.
        Assert.Null(a.RandomElementsArray(4));
        Assert.Equal(5, a.RandomElementsArray(5, mayRepeat: true)!.Count(a.Contains));
    }

    /// <summary>A level is dealt by its seed: with it the same things are drawn in the same order.</summary>
    [Fact]
    public void DrawsWithChanceOfTheirOwnComeAgain()
    {
        int[] Draw()
        {
            var random = new Random(7);
            List<int> rest = [.. Enumerable.Range(0, 20)];
            return [.. rest.ToArray().RandomElementsArray(20, random: random)!, .. rest.ToArray().RandomElementsArray(21, mayRepeat: true, random)!,
                rest.RandomElementAndRemove(random), .. rest.RandomElementsOnce(5, random), .. Enumerable.Range(0, 99).Select(_ => 50.PercentChance(random) ? 1 : 0)];
        }
        var drawn = Draw();
        Assert.Equal(drawn, Draw());
        // The first 20 places hold the draw without repeats, the next 21 the one with them, place
        // 41 the single element, and 42 to 46 the five drawn once.
        Assert.Equal((20, 5), (drawn[..20].Distinct().Count(), drawn[42..47].Distinct().Count()));
    }

    [Fact]
    public void ABuzzingPatternGoesOnUntilItIsCancelled()
    {
        List<long> buzzes = [];
        using var stage = Stage.Of(_ => { }, platform: new() { Vibrate = buzzes.Add });
        VovaZarudVibration.Vibrate([100, 50, 100, 30], -1);
        stage.Run(1);
        // Waits and buzzes take turns, in milliseconds, and -1 plays the pattern once.
        Assert.Equal([50, 30], buzzes);
        VovaZarudVibration.Vibrate([100, 50, 100, 30], 2);
        stage.Run(.5f);
        VovaZarudVibration.Cancel();
        stage.Run(1);
        // From index 2 on it repeats: buzzes begin at 100, 250 and 380, and the next would come at
        // 510, after the cancel at 500.
        Assert.Equal([50, 30, 50, 30, 30], buzzes);
    }
}
