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
        Assert.Equal([1, 2, 3, 4], a.AddArrayElementAt(3, 4));
        Assert.Same(a, a.AddArrayElementAt(4, 4));
        Assert.Same(none, none.AddArrayElementAt(0, 4));
        Assert.Equal([1, 3], a.RemoveArrayElementAt(1));
        Assert.Same(a, a.RemoveArrayElementAt(3));
        Assert.Equal([1, 2, 3], a.RandomElementsArray(3)!.Order());
        Assert.Null(a.RandomElementsArray(4));
        Assert.Equal(5, a.RandomElementsArray(5, mayRepeat: true)!.Count(a.Contains));
    }

    [Fact]
    public void ABuzzingPatternGoesOnUntilItIsCancelled()
    {
        List<long> buzzes = [];
        using var stage = Stage.Of(_ => { }, platform: new() { Vibrate = buzzes.Add });
        VovaZarudVibration.Vibrate([100, 50, 100, 30], -1);
        stage.Run(1);
        Assert.Equal([50, 30], buzzes);
        VovaZarudVibration.Vibrate([100, 50, 100, 30], 2);
        stage.Run(.5f);
        VovaZarudVibration.Cancel();
        stage.Run(1);
        Assert.Equal([50, 30, 50, 30, 30], buzzes);
    }
}
