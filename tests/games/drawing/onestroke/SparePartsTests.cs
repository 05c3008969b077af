/*
 * Checks three helpers of the one-stroke drawing game: the pools of the audio engine, the
 * shortening of a path and the two level orders. Only the audio test opens a stage, and it lets
 * the stage run briefly between adding the engine and calling it. The other two work on plain
 * data, and no test hands state to another.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.OneStroke;

namespace Tessarine.Tests.Games.Drawing;

public class SparePartsTests
{
    [Fact]
    public void APoolGrowsWhenAllItsSourcesAreBusyAndStopsWhatItIsTold()
    {
        using var stage = Stage.Open("OneLineDraw", "OneLine");
        var engine = stage.Session.Scene.Stage.Add("engine").Add<ZOZAudioEngine>();
        stage.Run(.1f);
        Clip a = new("PoolA", s => s.Wood("C4", 1)), b = new("PoolB", s => s.Wood("D4", 1));
        // The order a, b, a keeps three sources busy, two of them with a, so stopping a must
        // silence both and leave b alone.
        foreach (var clip in new[] { a, b, a }) engine.PlaySoundClip(clip, true);
        Assert.Equal((3, 2), (engine.soundSources.Count(s => s.IsPlaying), engine.musicSources.Count));
        engine.StopSound(a);
        Assert.Equal([b], engine.soundSources.Where(s => s.IsPlaying).Select(s => s.Clip));
        ZOZPreferences.SoundState = 0;
        engine.CheckPreferences();
        Assert.True(engine.soundSources.All(s => s.Mute) && !engine.musicSources.Any(s => s.Mute));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(1.2f, 0)]
    public void AShortenedPathKeepsItsMiddle(float bulge, float length)
    {
        var path = new LinePath(0, 1, new(-20, 0), new(20, 0), bulge);
        var kept = path.Shortened();
        // A length of 0 in the data means that the expected value is reckoned here, as the whole
        // path less twice its first piece.
        Assert.Equal(length > 0 ? length : path.Length - 2 * Vector2.Distance(path.Points[0], path.Points[1]), kept.Length, .01f);
        Assert.Equal(path.Middle.X, kept.Middle.X, .01f);
    }

    [Fact]
    public void BothOrdersHaveTheSameFigures()
    {
        // Sorting takes the order out of the comparison, so only the names themselves must match.
        Assert.Equal(LevelInfo.new_lvlInfo.Select(l => l.level.Name).Order(), LevelInfo.old_levelInfo.Select(l => l.level.Name).Order());
        Assert.NotEqual(LevelInfo.new_lvlInfo.Select(l => l.level.Name), LevelInfo.old_levelInfo.Select(l => l.level.Name));
    }
}
