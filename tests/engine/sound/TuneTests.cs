/*
 * Checks that the finished tunes have a sensible length and loudness and loop without a click, and
 * that a badly written table is reported with its bar.
 */
namespace Tessarine.Tests.Engine.Sound;

public class TuneTests
{
    public static TheoryData<string, Clip> All => new() { { "Menu", Tunes.Menu }, { "Calm", Tunes.Calm }, { "Playful", Tunes.Playful }, { "Thinking", Tunes.Thinking } };

    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void ATuneLoopsWithoutASeam(string name, Clip tune)
    {
        Assert.InRange(tune.Seconds, 30, 100);
        var s = tune.Samples;
        int frames = s.Length / 2;
        Assert.InRange(s.Max(Math.Abs), .1f, .5f);
        // a bend in the wave is what an ear calls a click
        float Bend(int i) => Math.Abs(s[(i + frames - 1) % frames * 2] - 2 * s[i % frames * 2] + s[(i + 1) % frames * 2]);
        float seam = Enumerable.Range(frames - 2, 4).Max(Bend);
        float usual = Enumerable.Range(frames - 1200, 1000).Max(Bend);
        Assert.True(seam < 2 * usual + 1e-5f, $"{name} bends by {seam} at its seam, by {usual} before");
    }

    [Fact]
    public void ATableThatDoesNotAddUpSaysWhichBar()
    {
        // The second bar has three places instead of eight. Clip accepts it; the error comes when
        // Seconds is read.
        var clip = new Tune { Tempo = 80, Chords = "C | F", Melody = "C5 . . . E5 . . . | F5 . ." }.Clip("short");
        Assert.Contains("Bar 2", Assert.Throws<FormatException>(() => clip.Seconds).Message);
    }
}
