/*
 * Checks three building parts of the picture game apart from its levels: the queue of sound
 * sources, the sound switch and the outline that makes a line solid.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Missing;

namespace Tessarine.Tests.Games.Drawing;

public class ShellTests
{
    static readonly Clip clip = new("ShellTest", s => s.Wood("C4", 1));

    [Fact]
    public void AQueueTakesTheNextIdleSourceAndDropsWhatFindsNone()
    {
        using var stage = Stage.Open("DrawPuzzle", "KSQ");
        var audio = stage.Find<KSQGameAudio>();
        AudioSource[] sources = [audio.soundSource1!, audio.soundSource2!, audio.soundSource3!];
        // The fourth pass finds all three sources busy, so the count stays at 3 and no playing
        // clip is cut off.
        for (int busy = 1; busy <= 4; busy++)
        {
            audio.QueueSoundClip(clip, true);
            Assert.Equal(Math.Min(busy, 3), sources.Count(s => s.IsPlaying));
        }
        audio.StopAllSoundSources();
        Assert.DoesNotContain(sources, s => s.IsPlaying || s.Loop);
    }

    /// <summary>
    /// A stored 5 is switched to 0, so anything but 0 is taken as on, not just 1.
    /// </summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(0, 1)]
    public void ASwitchStoresTheOppositeAndMutesAtOnce(int before, int after)
    {
        using var stage = Stage.Open("DrawPuzzle", "KSQ", store => store.Section("DrawPuzzle").Set("SoundState", before));
        stage.Run(.1f);
        stage.Find<SettingsManager>().SoundPressed();
        Assert.Equal((after, after == 0), (Preferences.SoundState, stage.Find<KSQGameAudio>().soundSource2!.Mute));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(4, 0)]
    [InlineData(3, -4)]
    public void EveryPieceOfALineIsSolidUprightOnesToo(float x, float y)
    {
        var way = new Vector2(x, y);
        var outline = Assert.Single(LineCollision.Paths([default, way, way], 1));
        Assert.All(outline, p => Assert.Equal(.5f, MathF.Abs(x * p.Y - y * p.X) / way.Length(), .001f));
    }
}
