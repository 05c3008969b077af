/*
 * Lets two decorations run on a test stage and reads back what they did to their objects: the
 * pulsing scale of five stars, and the picture a title takes when it is shown.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class DecorationTests
{
    [Fact]
    public void SparklesPulseWithinTheirSizes()
    {
        using var stage = Stage.Of(s =>
        {
            var stars = Enumerable.Range(0, 5).Select(_ => s.Stage.Add("star")).ToList();
            s.Stage.Add("sparkles").Add<sparkleAnim>(a => a.objectsToScale = stars);
        });
        var seen = stage.All<sparkleAnim>().Single().objectsToScale.Select(_ => new List<float>()).ToArray();
        for (int i = 0; i < 300; i++)
        {
            stage.Steps(1);
            for (int k = 0; k < seen.Length; k++) seen[k].Add(stage.Find<sparkleAnim>().objectsToScale[k].Scale.X);
        }
        Assert.All(seen, sizes => Assert.True(sizes.Min() >= .8f && sizes.Max() <= 1.2f && sizes.Max() > sizes.Min()));
        // Sizes noted in the same step, the 101st, must all differ, so stars that pulse in unison
        // fail here though each keeps within its range.
        Assert.Equal(seen.Length, seen.Select(s => s[100]).Distinct().Count());
    }

    [Fact]
    public void EachShowingPicksOneOfTheTitles()
    {
        Picture[] titles = [.. Enumerable.Range(0, 3).Select(i => new Picture($"title {i}", Kit.Box(0, 0, 9, 9), _ => { }))];
        using var stage = Stage.Of(s => s.Stage.Add("title", o => o.Add(new WinText { title = o.Add<Sprite>(), sprites = [.. titles] })));
        var text = stage.Find<WinText>();
        HashSet<Picture?> shown = [];
        for (int i = 0; i < 40; i++)
        {
            // Off and on again makes a new showing. If the picks are even, 40 of them miss one of
            // three titles about three times in ten million.
            text.Object.SetActive(false);
            text.Object.SetActive(true);
            shown.Add(text.title.Picture);
            Assert.Equal(titles[text.sel], text.title.Picture);
        }
        Assert.Equal(3, shown.Count);
    }
}
