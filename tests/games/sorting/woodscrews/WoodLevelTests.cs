/*
 * Proves for each level in WoodLevels.All that its planks are drilled properly, that it rests
 * until touched and that its stored solution wins it. A new level is picked up without a change
 * here.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.WoodScrews;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting.WoodScrews;

public sealed class WoodLevelTests
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(0, WoodLevels.All.Count)];

    [Fact]
    public void EveryPlankHasOpenHolesInSolidWood() => Assert.All(WoodLevels.All, level => Assert.All(level.Planks, p =>
    {
        using var outline = Kit.Svg(p.Shape);
        using var drilled = Timber.Drilled(outline, p.Holes);
        // The middle of a hole must be open, and a point 2 beyond its rim on the right must be
        // wood.
        Assert.All(p.Holes, h => Assert.True(!drilled.Contains(h[0], h[1]) && drilled.Contains(h[0] + Timber.HoleRadius + 2, h[1]), $"{level.Name}: {h[0]} {h[1]}"));
    }));

    [Theory]
    [MemberData(nameof(Levels))]
    public void EveryLevelStandsStillAndIsWonByItsTapsWellInsideTheTime(int index)
    {
        using var stage = Stage.Open(nameof(GameName.WoodScrew), WoodScene.Name, store => store.Section(nameof(GameName.WoodScrew)).Set("Levle", index));
        var level = stage.Find<WoodScrewLevelManager>();
        var places = level.woods.Select(w => (w.Object.Position, w.Object.Turn)).ToArray();
        stage.Run(3);
        Assert.All(level.woods, (w, i) => Assert.True(Vector2.Distance(w.Object.Position, places[i].Position) < .02f && MathF.Abs(w.Object.Turn - places[i].Turn) < .5f, $"plank {i} moved"));

        Assert.True(WoodReplay.Play(stage, WoodLevels.All[index].Solution));
        // timeSeconds counts the time used, so a solution may take at most 70 percent of what the
        // player has.
        Assert.InRange(stage.Find<NutBoltManager>().timeSeconds, 1, WoodLevels.Seconds * .7f);
        Assert.Equal(index + 1, stage.Session.Progress.GetInt("Levle"));
    }
}
