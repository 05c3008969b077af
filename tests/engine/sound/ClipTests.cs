/*
 * Checks the samples of the sound effects, the names of notes and the ladder of match sounds.
 * Effects gathers the clips, EveryEffect hands them to the theory by name, and Level measures how
 * much of a clip lies above a given frequency. No mixer is needed except where a wrong note has to
 * show up on playing.
 */
using System.Reflection;

namespace Tessarine.Tests.Engine.Sound;

public class ClipTests
{
    /// <summary>
    /// Reflection brings in a new public static property of Sounds by itself, but it must be a Clip
    /// or the cast throws. Clips at another rate than the mixer's are left out.
    /// </summary>
    static IEnumerable<Clip> Effects() =>
        typeof(Sounds).GetProperties(BindingFlags.Public | BindingFlags.Static).Select(p => (Clip)p.GetValue(null)!).Where(c => c.Rate == Mixer.Rate)
            .Concat(Enumerable.Range(1, 8).Select(Sounds.Match)).Concat(Enumerable.Range(1, 3).Select(Sounds.Star));

    public static TheoryData<string, Clip> EveryEffect() { var d = new TheoryData<string, Clip>(); foreach (var c in Effects()) d.Add(c.Name, c); return d; }

    [Theory, MemberData(nameof(EveryEffect), DisableDiscoveryEnumeration = true)]
    public void AnEffectIsSoftAtBothEndsAndHasNothingSharp(string name, Clip clip)
    {
        var s = clip.Samples;
        float peak = s.Max(Math.Abs);
        Assert.InRange(peak, .08f, .2512f);
        Assert.True(Math.Abs(s[0]) < .002f && Math.Abs(s[^1]) < .002f, $"{name} starts at {s[0]} and ends at {s[^1]}");
        // nothing jumps: a sine of 6 kHz at full height would rise by 0.79 of its peak in one sample
        float steepest = s.Skip(1).Zip(s, (b, a) => Math.Abs(b - a)).Max();
        Assert.True(steepest < .4f * peak, $"{name} jumps by {steepest / peak:p0} of its peak");
        float high = Level(s, 6000), all = Level(s, 20);
        Assert.True(high < .03f * all, $"{name} keeps {high / all:p1} above 6 kHz");
    }

    [Fact]
    public void TheLadderOfMatchesClimbsAndStaysOnItsEighthStep()
    {
        Assert.Equal(8, Enumerable.Range(1, 12).Select(i => Sounds.Match(i).Name).Distinct().Count());
        Assert.Same(Sounds.Match(8), Sounds.Match(30));
        Assert.Same(Sounds.Match(1), Sounds.Match(0));
    }

    [Theory]
    [InlineData("A4", 440)]
    [InlineData("C5", 523.25)]
    [InlineData("Bb3", 233.08)]
    [InlineData("F#4", 369.99)]
    public void NotesHaveNames(string name, double hertz) => Assert.Equal(hertz, ((Pitch)name).Hertz, .01);

    [Theory]
    [InlineData("")]
    [InlineData("C")]
    [InlineData("H4")]
    [InlineData("c5")]
    [InlineData("C##4")]
    public void AWrongNoteIsNamedWhereItIsPlayed(string name)
    {
        // Making the clip throws nothing: its recipe, and with it the note's name, is read only
        // when the clip is played.
        var clip = new Clip("broken", s => s.Bell(name));
        var e = Assert.Throws<FormatException>(() => new Mixer().PlayOnce(clip));
        Assert.Contains($"\"{name}\"", e.Message);
    }

    /// <summary>How strong the part above a height is: what three simple filters in a row leave of it.</summary>
    static float Level(float[] s, float above)
    {
        // The share a filter keeps from sample to sample: about .56 for 6000 Hz and .997 for 20
        // Hz, which takes away little but a constant offset. The clips must have 48000 samples a
        // second for this to hold.
        double keep = 1 / (1 + Math.Tau * above / 48000), sum = 0;
        double[] x = new double[3], y = new double[3];
        foreach (float sample in s)
        {
            double v = sample;
            for (int i = 0; i < 3; i++) { double o = keep * (y[i] + v - x[i]); (x[i], y[i]) = (v, o); v = o; }
            sum += v * v;
        }
        return (float)Math.Sqrt(sum / s.Length);
    }
}
